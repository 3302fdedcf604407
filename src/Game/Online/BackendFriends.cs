namespace Zelva.Game;

/// <summary>The player's friends, friend requests, and data about other players.</summary>
sealed class BackendFriends(BackendRequests requests, BackendManager manager, BackendCharacterHelper characters)
{
    const int longestInbox = 50;
    public const double SecondsInboxIsCached = 30;

    static readonly string[] boardsWithAwards = ["global", "cotd", "festival", "yon", "friends"];

    OnlineFriend own = new();
    DateTime lastGetFriendRequestsDateTime;

    /// <summary>Shared lists, updated in place.</summary>
    public BetterList<OnlineFriend> Friends { get; } = [];
    public BetterList<OnlineFriendRequest> Requests { get; } = [];

    public void Reset()
    {
        Friends.Clear();
        Requests.Clear();
        (own, lastGetFriendRequestsDateTime) = (new(), default);
    }

    public OnlineFriend GetOwnEntry()
    {
        var (player, account) = (GameState.Current!.player, GameState.Current.online);
        own.id = account.id ?? "";
        own.name = string.IsNullOrEmpty(account.username) ? player.GetDisplayName() : account.username;
        if (player.avatar is not { } avatar) return own;
        own.character ??= new();
        Cloner.DeepCopy(avatar, ref own.character);
        (own.character!.firstName, own.character.lastName) = (player.customFirstName ?? "", player.customLastName ?? "");
        return own;
    }

    #region Friends

    public void GetFriendsList(Action<bool, BetterList<OnlineFriend>?>? callback, bool useCached)
    {
        if (useCached)
        {
            callback?.Invoke(true, Friends);
            return;
        }
        requests.Send("GET_PLAYER_FRIENDS", new(), answer =>
        {
            if (answer.Error("ERROR") == "empty-document")
            {
                DebugUtils.Log("Empty friends list document");
                Friends.Clear();
                callback?.Invoke(true, Friends);
            }
            else if (answer.Data["friendsList"]?.AsObject is not { } list)
            {
                DebugUtils.Log("Error getting friends list... \n ", answer.ErrorText);
                callback?.Invoke(false, null);
            }
            else
            {
                // Removes players who have ended the friendship.
                Keep(Friends, friend => list.GetValueOrDefault(friend.id) is not null);
                foreach (var (id, entry) in list)
                    if (entry is { Kind: DataKind.Object }) Merge(id, entry);
                UpdateOnlineFriendWithFriendBoardData(own, answer.Data["ownData"]);
                callback?.Invoke(true, Friends);
            }
        });
    }

    /// <summary>Known friends stay the same objects, as a page may show them.</summary>
    void Merge(string id, DataTree entry)
    {
        var friend = ToolBox.Find(Friends, known => known.id == id);
        if (friend is null) Friends.Add(friend = new() { id = id });
        friend.name = entry["displayName"]?.AsString ?? friend.name;
        if (entry["avatar"] is { Kind: DataKind.Object } avatar) characters.UpdateOnlineFriendWithCharacterData(friend, avatar);
        UpdateOnlineFriendWithFriendBoardData(friend, entry);
    }

    static void UpdateOnlineFriendWithFriendBoardData(OnlineFriend friend, DataTree? data)
    {
        if (data?["takenOnDate"]?.AsBoolean is { } taken)
            friend.dailyDateStatus = taken ? OnlineFriendDateStatus.Taken : OnlineFriendDateStatus.NotTaken;
        if (data?["numPlayersOnBoard"]?.AsInt is { } players) friend.numPlayersOnLeaderboard = players;
        if (data?["globalScore"]?.AsInt is { } score) friend.globalScore = score;
    }

    public void RemoveFriend(string id, Action<bool>? callback) => requests.Send("REMOVE_FRIEND", new() { ["userId"] = id }, answer =>
    {
        bool success = BackendRequests.Note(answer, "Error removing friend... \n ");
        if (success) Keep(Friends, friend => friend.id != id);
        callback?.Invoke(success);
    });

    static void Keep<T>(BetterList<T> list, Func<T, bool> which)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (!which(list[i])) list.RemoveAt(i);
    }

    #endregion

    #region Requests

    public void SendFriendRequest(string playerId, string message, Action<OnlineFriendRequestResult>? callback) =>
        requests.Send("FRIEND_REQUEST", new() { ["player_id"] = playerId, ["message"] = message }, answer =>
            callback?.Invoke(
                BackendRequests.Note(answer, "Error sending friend request... \n ", "Friend request sent") ? OnlineFriendRequestResult.Success
                : answer.Error("ERROR") == "request-made" ? OnlineFriendRequestResult.AlreadySent
                : OnlineFriendRequestResult.UnknownError));

    public void GetFriendRequests(Action<bool, BetterList<OnlineFriendRequest>?>? callback, bool useCached)
    {
        if (useCached || DateHelper.IsRecent(lastGetFriendRequestsDateTime, TimeSpan.FromSeconds(SecondsInboxIsCached)))
        {
            callback?.Invoke(true, Requests);
            return;
        }
        requests.Send("inbox", new() { ["count"] = longestInbox }, answer =>
        {
            if (answer.Data["messages"]?.AsArray is not { } messages)
            {
                DebugUtils.Log("Error checking friend requests... \n ", answer.ErrorText);
                callback?.Invoke(false, null);
                return;
            }
            DebugUtils.Log("Checked for friend requests");
            lastGetFriendRequestsDateTime = GameContext.Current.UtcNow();
            // Known requests stay the same objects, as a card may wait for the answer to one.
            OnlineFriendRequest[] known = [.. Requests];
            Requests.Clear();
            foreach (var message in messages)
                if (message?["extCode"]?.AsString == "FriendRequestMessage") AddRequest(message, known);
            callback?.Invoke(true, Requests);
        });
    }

    void AddRequest(DataTree message, OnlineFriendRequest[] known)
    {
        var data = message["data"];
        if (message["messageId"]?.AsString is not { } messageId || data?["senderId"]?.AsString is not { } sender) return;
        if (ToolBox.Find(Requests, request => request.playerId == sender) is not null) return;
        var request = Array.Find(known, request => request.messageId == messageId) ?? new() { messageId = messageId, playerId = sender };
        Requests.Add(request);
        // Residents write in the player's language, which may have changed.
        (request.name, request.message) = (data["displayName"]?.AsString ?? "", data["message"]?.AsString ?? "");
    }

    public void AcceptOrRejectFriendRequest(string playerId, string messageId, bool accept, Action<FriendRequestResult>? callback) =>
        requests.Send(accept ? "ACCEPT_FRIEND_REQUEST" : "DECLINE_FRIEND_REQUEST", new() { ["userId"] = playerId, ["messageId"] = messageId }, answer =>
        {
            string done = (accept ? "Accepted" : "Declined") + " friend request for " + playerId;
            bool success = BackendRequests.Note(answer, "Error sending accept / decline friend request...", done);
            var result = success ? accept ? FriendRequestResult.Accepted : FriendRequestResult.Declined
                : answer.Error("ERROR") == "player-deleted" ? FriendRequestResult.PlayerDeleted : FriendRequestResult.UnknownError;
            if (result != FriendRequestResult.UnknownError) Keep(Requests, request => request.playerId != playerId);
            else lastGetFriendRequestsDateTime = default;       // the answer may have been lost: reloads the inbox next time
            callback?.Invoke(result);
        });

    #endregion

    #region Other players

    public void FindPlayerByName(string? name, Action<bool, string?, string?>? callback)
    {
        if (string.IsNullOrEmpty(name))
        {
            callback?.Invoke(false, null, null);
            return;
        }
        name = name.ToLowerInvariant();
        requests.Send("FIND_PLAYERS", new() { ["userName"] = name }, answer =>
        {
            if (answer.Data["playerList"]?.AsArray is not { } players)
            {
                DebugUtils.Log("Error searching for player... \n ", answer.ErrorText);
                callback?.Invoke(false, null, null);
                return;
            }
            var found = players.FirstOrDefault();
            DebugUtils.Log(found is null ? "No player found with name " : "Player found with name ", name);
            callback?.Invoke(true, found?["Id"]?.AsString, found?["displayName"]?.AsString);
        });
    }

    public void GetOnlinePlayerInfo(string id, Action<bool, OnlinePlayerInfo?>? callback) =>
        requests.Send("GET_PLAYER_INFO", new() { ["player_id"] = id }, answer =>
        {
            var info = answer.Read(data => new OnlinePlayerInfo
            {
                bestGlobalScore = data["bestGlobalScore"]?.AsInt ?? -1,
                currentGlobalRank = data["rank"]?.AsInt ?? -1,
                level = data["level"]?.AsInt ?? -1,
                onlineLoveScore = data["onlineScore"]?["score"]?.AsInt ?? -1,
                onlineAwardCount = data["onlineScore"]?["awards"]?.AsInt ?? -1,
                friendRequestResult = data["friendStatus"]?.AsString switch
                {
                    "accepted" => FriendRequestResult.Accepted,
                    "declined" or "you-declined" => FriendRequestResult.Declined,
                    "pending" => FriendRequestResult.Pending,
                    _ => FriendRequestResult.NotSent,
                },
            });
            callback?.Invoke(info is not null, info);
        });

    public void GetOnlinePlayerAwardHistory(string id, bool loveRankOnly, Action<bool, OnlineAwardHistory?>? callback) =>
        requests.Send("GET_PLAYER_AWARDS", new() { ["player_id"] = id, ["scoreOnly"] = loveRankOnly ? "yes" : "no" }, answer =>
        {
            var history = answer.Read(ReadAwards);
            if (history is not null && id == GameState.Current!.online.id) manager.LoveRank = history.onlineLoveScore;
            callback?.Invoke(history is not null, history);
        });

    static OnlineAwardHistory ReadAwards(DataTree data)
    {
        var history = new OnlineAwardHistory { onlineLoveScore = data["score"]?.AsInt ?? 0 };
        if (history.onlineLoveScore <= 0) return history;
        foreach (string board in boardsWithAwards)
            if (data[board]?.AsArray is { } awards) AddOnlinePlayerAwardsToAwardHistory(history, awards, board);
        return history;
    }

    static void AddOnlinePlayerAwardsToAwardHistory(OnlineAwardHistory history, IEnumerable<DataTree?> awards, string tableId)
    {
        var entries = new BetterList<OnlineAwardHistoryEntry>();
        foreach (var award in awards)
            if (award?["tier"]?.AsInt is >= 0 and var tier) entries.Add(new(tier, award["count"]?.AsInt ?? 0, award["score"]?.AsInt ?? 0));
        entries.Sort(OnlineAwardHistoryEntry.SortByTier);
        history.awardDict[tableId] = entries;
    }

    #endregion
}
