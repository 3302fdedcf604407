namespace Zelva.Game;

/// <summary>News, rewards and sales from the service.</summary>
sealed class BackendNews(BackendRequests requests, BackendManager manager)
{
    /// <summary>
    /// Limits for any server: the player reads all letters before the menu opens, and the sum of all rewards must fit into an int.
    /// </summary>
    const int longestList = 30, longestNews = 10, largestAmount = 1_000_000;

    #region Announcements

    public void CheckForAnnouncements(int playerLevel, bool checkForLeaderboardChanges, Action<bool, OnlineAnnouncement?>? callback)
    {
        var account = GameState.Current!.online;
        var attributes = new DataTree
        {
            ["playerLevel"] = playerLevel,
            ["checkBoards"] = checkForLeaderboardChanges ? "yes" : "no",
            ["language"] = SpreadsheetDatabase.Instance.CurrentLanguageCode,
        };
        if (!string.IsNullOrEmpty(account.lastAnswerId)) attributes["received"] = account.lastAnswerId;
        bool isSent = requests.IsReady;
        requests.SendIfReady("CHECK_ANNOUNCEMENTS", attributes, "Error checking for new announcements - NOT LOGGED IN", answer =>
        {
            if (isSent) manager.LastCheckedAnnouncements = GameContext.Current.UtcNow();
            if (isSent && answer.HasErrors) DebugUtils.Log("Error checking for new announcements... \n ", answer.ErrorText);
            var announcement = answer.Read(data => Read(data, account.lastAnswerId));
            callback?.Invoke(announcement is not null, announcement);
        });
    }

    OnlineAnnouncement Read(DataTree data, string? lastAnswerId)
    {
        if (data["loveRank"] is { } loveRank) manager.LoveRank = loveRank.AsInt ?? 0;
        if (data["festival"] is { } festival)
            manager.FestivalStatus = festival.AsBoolean == true ? OnlineFestivalStatus.InProgress : OnlineFestivalStatus.NoFestival;
        if (manager.FestivalStatus == OnlineFestivalStatus.NoFestival) manager.festivalInfo = null;
        if (data["news-image-path"]?.AsString is { } path) OnlineNewsImagesHelper.newsImagePath = path;

        // The next request returns the id. The service refuses a longer one, and news would end for good.
        string? answerId = data["answerId"]?.AsString is { Length: <= 100 } id ? id : null;
        var announcement = new OnlineAnnouncement { answerId = answerId, leaderboardChangeList = ReadList(data["board-changes"], ReadChange) };
        // Rewards already in the save are not paid again, even if the service repeats them.
        if (announcement.answerId is not null && announcement.answerId == lastAnswerId) return announcement;
        announcement.rewardList = ReadList(Unbundle(data["new-rewards"]), ReadReward);
        announcement.newsList = ReadList(data["news-list"], ReadNews);
        return announcement;
    }

    /// <summary>Rewards come in bundles: each member of an element is a reward, whatever its name.</summary>
    static DataTree Unbundle(DataTree? bundles) =>
        new([.. (bundles?.AsArray ?? []).SelectMany(bundle => bundle?.AsObject?.Values ?? Enumerable.Empty<DataTree?>())]);

    /// <summary>Null if no item is readable.</summary>
    static BetterList<T>? ReadList<T>(DataTree? from, Func<DataTree, T?> read) where T : class
    {
        var list = new BetterList<T>();
        foreach (var item in (from?.AsArray ?? []).Take(longestList))
            if (item is { Kind: DataKind.Object } && read(item) is { } one) list.Add(one);
        return list.Count > 0 ? list : null;
    }

    static OnlineReward ReadReward(DataTree reward) => new()
    {
        type = reward["type"]?.AsString,
        playerName = reward["player"]?.AsString,
        rank = reward["rank"]?.AsInt ?? 0,
        percentile = reward["percent"]?.AsInt ?? 0,
        entries = reward["entries"]?.AsInt ?? 0,
        rewardValueList = ReadList(reward["rewards"] ?? new([reward["reward"]]), ReadValue) ?? [],
    };

    static OnlineRewardValue ReadValue(DataTree value)
    {
        string? item = value["item"]?.AsString;
        if (item is null) DebugUtils.LogError("Reward value does not have an 'item' type.");
        return new() { item = item, amount = Math.Clamp(value["amount"]?.AsInt ?? 0, 0, largestAmount) };
    }

    static OnlineNews ReadNews(DataTree news)
    {
        var read = new OnlineNews { titleText = news["title"]?.AsString ?? "" };
        read.zelvaTextList.AddRange((news["text"]?.AsArray ?? []).Take(longestNews).Select(line => line?.AsString).OfType<string>());
        foreach (var (line, file) in (news["images"]?.AsObject ?? []).Take(longestNews))
        {
            int index = int.TryParse(line, out int number) ? number : 0;
            if (!read.textIndexToImageNameDict.TryAdd(index, file?.AsString) || file?.AsString is not { } name) continue;
            DebugUtils.Log($"Added image {index} with name {name}");
            OnlineNewsImagesHelper.DownloadImage(name);
        }
        return read;
    }

    static OnlineLeaderboardChange ReadChange(DataTree change) => new()
    {
        tableName = change["table"]?.AsString ?? "",
        oldRank = change["oldRank"]?.AsInt ?? -1,
        newRank = change["newRank"]?.AsInt ?? -1,
        extraString = change["extraString"]?.AsString,
    };

    #endregion

    #region Rewards, sales, bonus, level

    public void GetRewardInfo(OnlineHighscoreTableType tableType, DateTime date, Action<bool, BetterList<OnlineReward>?>? callback)
    {
        string board = tableType switch
        {
            OnlineHighscoreTableType.Global => "GLO",
            OnlineHighscoreTableType.ClientOfTheDay => "COTD",
            OnlineHighscoreTableType.YayOrNay => "YON",
            OnlineHighscoreTableType.Festival => "FESTIVAL",
            _ => "",
        };
        requests.Send("GET_REWARD_INFO", new() { ["leaderboard"] = board, ["date"] = DateHelper.GetEpochTimestampFromDateTime(date) }, answer =>
        {
            BackendRequests.Note(answer, "Failed to get reward info");
            var rewards = answer.Read(ReadTiers);
            callback?.Invoke(rewards is not null, rewards);
        });
    }

    static BetterList<OnlineReward>? ReadTiers(DataTree data)
    {
        if (data["rewards"]?.AsArray is not { } tiers) return null;
        var rewards = new BetterList<OnlineReward>();
        foreach (var tier in tiers) rewards.Add(new() { rewardValueList = ReadList(tier?["rewardList"], ReadValue) ?? [] });
        // The last tiers are percentages.
        int[] percentages = BackendBoards.ReadTiers(data) ?? [];
        for (int i = 1; i <= percentages.Length && i <= rewards.Count; i++) rewards[^i].percentile = percentages[^i];
        return rewards;
    }

    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?>? callback)
    {
        var attributes = new DataTree { ["platform"] = BackendManager.GetPlatformString() };
        requests.SendIfReady("CHECK_SHOP_SALE", attributes, "Error checking for shop sales - NOT LOGGED IN", answer =>
        {
            bool success = BackendRequests.Note(answer, "Error checking for shop sales... \n ");
            callback?.Invoke(success, success && answer.Data["items"] is { } items ? ReadList(items, ReadSale) ?? [] : null);
        });
    }

    static OnlineShopSale? ReadSale(DataTree sale) => sale["shopKey"]?.AsString is not { } key ? null
        : new() { shopKey = key, discountPercent = (float)(sale["discount"]?.AsDouble ?? 0) };

    public void CheckDailyBonus(Action<bool>? callback) =>
        requests.SendIfReady("CHECK_DAILY_BONUS", new(), "Error checking daily bonus... not logged in", answer =>
        {
            bool success = BackendRequests.Note(answer, "Error checking daily bonus... \n ", "Received daily bonus information.");
            if (answer.Data["bonus"] is { Kind: DataKind.Object } bonus)
                manager.dailyBonus = new() { days = bonus["days"]?.AsInt ?? 0, coins = bonus["coins"]?.AsInt ?? 0 };
            callback?.Invoke(success);
        });

    public void UpdatePlayerLevel(int level, Action<bool>? callback) =>
        requests.Send("UPDATE_PLAYER_LEVEL", new() { ["level"] = level }, answer =>
            callback?.Invoke(BackendRequests.Note(answer, "Failed to update player level on server\n")));

    #endregion
}
