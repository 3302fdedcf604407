namespace Zelva.Game;

/// <summary>
/// The game's interface to the service. Each operation calls back once, on the game's thread and possibly before it returns. Without
/// an answer it fails ten seconds after it was sent. A screen that may have closed by then should check <see
/// cref="Component.IsAlive"/>. Each helper class handles one family of requests.
/// </summary>
public sealed class BackendManager : ICloudSaves
{
    readonly BackendRequests requests;
    readonly BackendAccounts accounts;
    readonly BackendBoards boards;
    readonly BackendFriends friends;
    readonly BackendNews news;
    readonly BackendCharacterHelper characters;
    readonly BackendFestivalHelper festivals;
    readonly BackendYayOrNayHelper yayOrNay;
    readonly BackendCloudSaveHelper saves;

    public BackendManager(IBackendClient client, BackendSession session)
    {
        requests = new(client, session);
        accounts = new(requests);
        boards = new(requests, this);
        characters = new(requests);
        friends = new(requests, this, characters);
        news = new(requests, this);
        festivals = new(requests);
        yayOrNay = new(requests);
        saves = new(requests);
    }

    #region Cached data

    /// <summary>Raised after each sign-in to the service.</summary>
    public Action? onAuthenticated;

    public OnlineDailyBonus? dailyBonus;

    /// <summary>Null until fetched.</summary>
    public OnlineClientOfTheDayInfo? clientOfTheDay;

    public OnlineFestivalInfo? festivalInfo;

    public BetterList<OnlineFriend> onlineFriendList => friends.Friends;
    public BetterList<OnlineFriendRequest> onlineFriendRequestList => friends.Requests;

    /// <summary>Whether the service can be reached now.</summary>
    public bool IsOnline => requests.Client.IsAvailable;

    /// <summary>Probes an offline service now, instead of waiting for the next regular probe.</summary>
    public void ProbeNow(Action looked) => requests.Client.ProbeNow(looked);

    public bool IsLoggedIn => requests.Session.IsSignedIn;
    public BackendSession Session => requests.Session;

    /// <summary>-1 if unknown.</summary>
    public int LoveRank { get; internal set; } = -1;

    public OnlineFestivalStatus FestivalStatus { get; internal set; }
    public DateTime LastCheckedAnnouncements { get; internal set; }

    /// <summary>The player's entry beside the friends, with the current avatar.</summary>
    public OnlineFriend PlayersOnlinePlayer => friends.GetOwnEntry();

    /// <summary>Platform sent in requests. All desktops send this one, and get the same answers.</summary>
    public static string GetPlatformString() => "android";

    #endregion

    public void Init() => accounts.Begin(() =>
    {
        characters.UploadMissedAvatar();
        onAuthenticated?.Invoke();
    });

    /// <summary>Called when another game is loaded: clears the data of the last one and fails its open requests.</summary>
    public void Reset()
    {
        requests.Client.FailOpenRequests();
        dailyBonus = null;
        friends.Reset();
        yayOrNay.Reset();
        saves.Reset();
        accounts.Reset();
        (LoveRank, LastCheckedAnnouncements) = (-1, default);
    }

    #region Accounts

    /// <summary>Returns whether the player is signed in, and whether as a new one.</summary>
    public void LogPlayerIn(Action<bool, bool>? callback) => accounts.LogPlayerIn(callback);

    /// <summary>Both also return the player's name.</summary>
    public void LogPlayerInWithPassword(string password, Action<bool, string>? callback) => accounts.LogPlayerInWithPassword(password, callback);
    public void LogPlayerInWithUsernameAndPassword(string username, string password, Action<bool, string>? callback) =>
        accounts.LogPlayerInWithUsernameAndPassword(username, password, callback);

    public void CreateFullAccount(string username, string email, string password, Action<OnlineCreateAccountResult, string>? callback) =>
        accounts.CreateFullAccount(username, email, password, callback);

    public void SendPasswordRecovery(string email, Action<bool>? callback) => accounts.SendPasswordRecovery(email, callback);

    /// <param name="token">The code from the email.</param>
    public void ChangePasswordAfterPasswordReset(string token, string newPassword, Action<bool>? callback) =>
        accounts.ChangePasswordAfterPasswordReset(token, newPassword, callback);

    public void LogOutOfPasswordAccount()
    {
        ClearPlayerPrefs();
        Disconnect();
    }

    /// <summary>Deletes session and device id.</summary>
    public static void ClearPlayerPrefs() => Top.Instance.onlineManager.accounts.Forget();

    /// <summary>Signs the player out and fails open requests.</summary>
    public static void Disconnect() => Top.Instance.onlineManager.accounts.Disconnect();

    /// <summary>The current or last player.</summary>
    public string? UserId => requests.Session.UserId;

    /// <summary>Signs out of a full account, back to the device's own.</summary>
    public void LeaveAccount() => accounts.LeaveAccount();

    /// <summary>Links a game played without an account to the one signed in.</summary>
    public void LinkAccount(Online online) => accounts.LinkAccount(online);

    /// <inheritdoc cref="Online.server"/>
    public string? Server => requests.Session.Server;

    /// <summary>Switches a game last played on another server to the account on this one, if any.</summary>
    public void FindAccount(Online online)
    {
        if (online.server != Server) accounts.LinkAccount(online);
    }

    /// <inheritdoc cref="BackendAccounts.CheckAccount"/>
    public void CheckAccount(Online online) => accounts.CheckAccount(online);

    /// <inheritdoc cref="BackendAccounts.IsLost"/>
    public bool IsAccountLost => accounts.IsLost;

    #endregion

    #region Scores and boards

    /// <param name="id">Makes a date's score safe to retry: the answer is the same, with the same ranks.</param>
    public void SendGlobalHighscore(int score, Action<bool, OnlineSendHighscoreResult?>? callback, string? id = null) =>
        boards.SendGlobalHighscore(score, callback, id);

    /// <summary>Also returns whether they were the most compatible couple today.</summary>
    public void SendFriendHighscore(string friendId, int score, int compatibility,
        Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id = null) =>
        boards.SendFriendHighscore(friendId, score, compatibility, callback, id);

    public void SendClientOfTheDayHighscore(int score, int compatibility,
        Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id = null, DateTime? day = null) =>
        boards.SendClientOfTheDayHighscore(score, compatibility, callback, id, day ?? clientOfTheDay?.date);

    /// <summary>Requires a <see cref="festivalInfo"/>.</summary>
    public void SendFestivalHighscore(int score, Action<bool, OnlineFestivalScoreResultInfo?>? callback)
    {
        if (festivalInfo is { } festival) SendFestivalHighscore(new FestivalScore(festival, score), callback);
        else callback?.Invoke(false, null);
    }

    /// <summary>Safe to retry: the same score counts once.</summary>
    public void SendFestivalHighscore(FestivalScore earned, Action<bool, OnlineFestivalScoreResultInfo?>? callback) =>
        festivals.SendFestivalHighscore(earned, callback);

    /// <param name="partitionId">The friend whose board it is, or empty.</param>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) =>
        GetHighscoreData(tableType, partitionId, entryCount, OnlineHighscoreRequestType.Any, date, callback);

    /// <summary>An empty board is a success without rows.</summary>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount,
        OnlineHighscoreRequestType requestType, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) =>
        boards.GetHighscoreData(tableType, partitionId, entryCount, requestType, date, callback);

    public static long GetLeaderboardTimestamp(DateTime date) => DateHelper.GetEpochTimestampFromDateTime(date);

    #endregion

    #region Friends and other players

    /// <param name="useCached">Returns the last answer.</param>
    public void GetFriendsList(Action<bool, BetterList<OnlineFriend>?>? callback, bool useCached) => friends.GetFriendsList(callback, useCached);

    /// <param name="useCached">Returns the last answer.</param>
    public void GetFriendRequests(Action<bool, BetterList<OnlineFriendRequest>?>? callback, bool useCached) =>
        friends.GetFriendRequests(callback, useCached);

    public void SendFriendRequest(string playerId, string message, Action<OnlineFriendRequestResult>? callback) =>
        friends.SendFriendRequest(playerId, message, callback);

    public void AcceptOrRejectFriendRequest(string playerId, string messageId, bool accept, Action<FriendRequestResult>? callback) =>
        friends.AcceptOrRejectFriendRequest(playerId, messageId, accept, callback);

    public void RemoveFriend(string id, Action<bool>? callback) => friends.RemoveFriend(id, callback);

    /// <summary>Returns id and name; without them, a success means no such player.</summary>
    public void FindPlayerByName(string? name, Action<bool, string?, string?>? callback) => friends.FindPlayerByName(name, callback);

    public void GetOnlinePlayerInfo(string id, Action<bool, OnlinePlayerInfo?>? callback) => friends.GetOnlinePlayerInfo(id, callback);

    public void GetOnlinePlayerAwardHistory(string id, bool loveRankOnly, Action<bool, OnlineAwardHistory?>? callback) =>
        friends.GetOnlinePlayerAwardHistory(id, loveRankOnly, callback);

    /// <summary>Finds a friend by their avatar's instance.</summary>
    public OnlineFriend? GetOnlineFriendForCharacter(Character character) =>
        ToolBox.Find(onlineFriendList, friend => ReferenceEquals(friend.character, character));

    #endregion

    #region Characters

    public void UploadAvatar(bool updateBasicInfo, bool updatePersonality, Action<bool>? callback = null) =>
        characters.UploadAvatar(updateBasicInfo, updatePersonality, callback);

    /// <inheritdoc cref="BackendCharacterHelper.UploadMissedAvatar"/>
    public void UploadMissedAvatar() => characters.UploadMissedAvatar();

    /// <summary>Fetches the requested parts into the friend's character.</summary>
    public void GetCharacterForOnlineFriend(OnlineFriend onlineFriend, OnlineCharacterDataFlags dataFlags, Action<bool>? callback) =>
        characters.GetCharacterForOnlineFriend(onlineFriend, dataFlags, callback);

    /// <summary>After a date with a friend: uploads the couple made for them. A refusal for good counts as a success, as a retry is useless.</summary>
    /// <param name="day">Day of the date. Default: the last one.</param>
    public void UploadBestPartnerCharacter(string playerId, Character client, Character character, Action<bool>? callback = null, DateTime? day = null) =>
        characters.UploadBestPartnerCharacter(playerId, client, character, callback, day);

    /// <summary>The couple that another player has made for this one: the player, then the partner.</summary>
    public void GetBestPartnerCharacter(Action<bool, Character?, Character?>? callback) => characters.GetBestPartnerCharacter(callback);

    /// <inheritdoc cref="UploadBestPartnerCharacter"/>
    public void UploadClientOfTheDayBestMatchCharacter(Character client, Character character, int compatibility,
        Action<bool>? callback = null, DateTime? day = null) =>
        characters.UploadClientOfTheDayBestMatchCharacter(day ?? clientOfTheDay?.date, client, character, compatibility, callback);

    #endregion

    #region Client of the day, festivals, yay or nay

    /// <summary>Numbers of the latest requests. A failure of an older one does not erase a newer answer.</summary>
    int lastClientRequest, lastFestivalRequest;

    /// <summary>Updates <see cref="clientOfTheDay"/>, or sets it to null.</summary>
    public void GetClientOfTheDayData(Action<OnlineCharacterResult>? callback)
    {
        clientOfTheDay = null;
        int request = ++lastClientRequest;
        characters.GetClientOfTheDayCharacterAndInfo((result, info) =>
        {
            if (info is not null || request == lastClientRequest) clientOfTheDay = info;
            callback?.Invoke(result);
        });
    }

    /// <summary>Requests one more date with today's client.</summary>
    public void ReplayClientOfTheDay(Action<bool>? callback) => characters.ReplayClientOfTheDay(clientOfTheDay, callback);

    /// <summary>Updates <see cref="festivalInfo"/>, or sets it to null.</summary>
    public void GetFestivalInfo(Action<OnlineCharacterResult>? callback)
    {
        int request = ++lastFestivalRequest;
        festivals.GetFestivalData(festivalInfo, (result, info) =>
        {
            if (info is not null || request == lastFestivalRequest) festivalInfo = info;
            callback?.Invoke(result);
        });
    }

    public void GetBasicYayOrNayInfo(Action<OnlineYayOrNayBasicInfoResult, OnlineYayOrNayBasicInfo?>? callback) =>
        yayOrNay.GetBasicYayOrNayInfo(callback);

    /// <summary>The player's own entry, with expression.</summary>
    public void GetCharacterForYayOrNayTheme(bool getCharacterForNextTheme, Action<bool, Character?, string?>? callback) =>
        yayOrNay.GetCharacterForYayOrNayTheme(getCharacterForNextTheme, callback);

    public void UploadCharacterForNextYayOrNayTheme(Character characterToSubmit, string expression, Action<bool>? callback, DateTime? themeBegins = null) =>
        yayOrNay.UploadCharacterForNextYayOrNayTheme(characterToSubmit, expression, callback, themeBegins);

    public void GetCharactersToJudgeForYayOrNayTheme(Action<OnlineYayOrNayStartJudgingResult, BetterList<OnlineYayOrNayCharacterInfo>?>? callback) =>
        yayOrNay.GetCharactersToJudgeForYayOrNayTheme(callback);

    public void SendYayOrNayJudgingResults(BetterList<OnlineYayOrNayCharacterInfo> resultsList, Action<bool, OnlineYayOrNayVoteResultsInfo?>? callback) =>
        yayOrNay.SendYayOrNayJudgingResults(resultsList, callback);

    public void GetPreviousYayOrNayThemeResults(Action<bool, OnlineYayOrNayPreviousThemeResultsInfo?>? callback) =>
        yayOrNay.GetPreviousYayOrNayThemeResults(callback);

    #endregion

    #region News, sales, and the player's level

    public void CheckForAnnouncements(int playerLevel, bool checkForLeaderboardChanges, Action<bool, OnlineAnnouncement?>? callback) =>
        news.CheckForAnnouncements(playerLevel, checkForLeaderboardChanges, callback);

    /// <summary>Rewards for the ranks of a board, best first.</summary>
    public void GetRewardInfo(OnlineHighscoreTableType tableType, DateTime date, Action<bool, BetterList<OnlineReward>?>? callback) =>
        news.GetRewardInfo(tableType, date, callback);

    /// <summary>A success without a list means that there are no sales today.</summary>
    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?>? callback) => news.CheckForShopSales(callback);

    /// <summary>Stores the result in <see cref="dailyBonus"/>.</summary>
    public void CheckDailyBonus(Action<bool>? callback) => news.CheckDailyBonus(callback);

    public void UpdatePlayerLevel(int level, Action<bool>? callback = null) => news.UpdatePlayerLevel(level, callback);

    #endregion

    #region Cloud saves, for players with a full account

    public bool TakesCloudSaves => saves.CanUpload;

    /// <inheritdoc cref="BackendCloudSaveHelper.Refusal"/>
    public string? CloudSaveRefusal => saves.Refusal;

    public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback) =>
        saves.UploadCloudSave(filename, saveTree, saveData, callback);

    /// <summary>Returns the record with "filename", "fileData", "xp", "prestige" and "timestamp".</summary>
    public void DownloadCloudSave(Action<bool, DataTree?>? callback) => saves.DownloadCloudSave(callback);

    #endregion
}
