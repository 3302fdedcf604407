namespace Zelva.Game;

/// <summary>
/// Everything that the game asks of the other players' side. Each operation answers once, on the game's thread, at the
/// latest after ten seconds, and maybe before it returns. A screen that may have closed by then asks itself whether it
/// <see cref="Component.IsAlive"/>. The small classes beside this one do the work, a family of requests each.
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

    public BackendManager(IBackendClient link, BackendSession session)
    {
        requests = new(link, session);
        accounts = new(requests);
        boards = new(requests, this);
        characters = new(requests);
        friends = new(requests, this, characters);
        news = new(requests, this);
        festivals = new(requests);
        yayOrNay = new(requests);
        saves = new(requests);
    }

    #region What is known

    /// <summary>Raised whenever the service has signed the player in.</summary>
    public Action? onAuthenticated;

    public OnlineDailyBonus? dailyBonus;

    /// <summary>Today's, once it has been fetched.</summary>
    public OnlineClientOfTheDayInfo? clientOfTheDay;

    public OnlineFestivalInfo? festivalInfo;

    public BetterList<OnlineFriend> onlineFriendList => friends.Friends;
    public BetterList<OnlineFriendRequest> onlineFriendRequestList => friends.Requests;

    /// <summary>Whether the service can be reached now.</summary>
    public bool IsOnline => requests.Link.IsAvailable;

    /// <summary>Looks for a service that has gone, without waiting for the next time that this is done anyway.</summary>
    public void LookAgain(Action looked) => requests.Link.LookAgain(looked);

    public bool IsLoggedIn => requests.Session.IsSignedIn;
    public BackendSession Session => requests.Session;

    /// <summary>Minus one while nobody knows it.</summary>
    public int LoveRank { get; internal set; } = -1;

    public OnlineFestivalStatus FestivalStatus { get; internal set; }
    public DateTime LastCheckedAnnouncements { get; internal set; }

    /// <summary>The player's own entry beside the friends, as the player looks now.</summary>
    public OnlineFriend PlayersOnlinePlayer => friends.GetOwnEntry();

    /// <summary>What requests say where the service may tell kinds of games apart. Every desktop says this, and is answered alike.</summary>
    public static string GetPlatformString() => "android";

    #endregion

    public void Init() => accounts.Begin(() => onAuthenticated?.Invoke());

    /// <summary>Another game is loaded: what belonged to the one before is forgotten, and its open requests fail.</summary>
    public void Reset()
    {
        requests.Link.FailOpenRequests();
        dailyBonus = null;
        friends.Reset();
        yayOrNay.Reset();
        (LoveRank, LastCheckedAnnouncements) = (-1, default);
    }

    #region Accounts

    /// <summary>Tells whether the player is signed in now, and whether for the first time.</summary>
    public void LogPlayerIn(Action<bool, bool>? callback) => accounts.LogPlayerIn(callback);

    /// <summary>These two also tell the player's name.</summary>
    public void LogPlayerInWithPassword(string password, Action<bool, string>? callback) => accounts.LogPlayerInWithPassword(password, callback);
    public void LogPlayerInWithUsernameAndPassword(string username, string password, Action<bool, string>? callback) =>
        accounts.LogPlayerInWithUsernameAndPassword(username, password, callback);

    public void CreateFullAccount(string username, string email, string password, Action<OnlineCreateAccountResult, string>? callback) =>
        accounts.CreateFullAccount(username, email, password, callback);

    public void SendPasswordRecovery(string email, Action<bool>? callback) => accounts.SendPasswordRecovery(email, callback);

    /// <param name="token">The code from the letter.</param>
    public void ChangePasswordAfterPasswordReset(string token, string newPassword, Action<bool>? callback) =>
        accounts.ChangePasswordAfterPasswordReset(token, newPassword, callback);

    public void LogOutOfPasswordAccount()
    {
        ClearPlayerPrefs();
        Disconnect();
    }

    /// <summary>The next sign-in begins afresh.</summary>
    public static void ClearPlayerPrefs() => Top.Instance.onlineManager.accounts.Forget();

    /// <summary>Nobody is signed in any more, and open requests fail.</summary>
    public static void Disconnect() => Top.Instance.onlineManager.accounts.Disconnect();

    /// <summary>Who is signed in, or was last.</summary>
    public string? UserId => requests.Session.UserId;

    /// <summary>Back to the player that this device was before somebody signed in with a password.</summary>
    public void LeaveAccount() => accounts.LeaveAccount();

    /// <summary>A game that was played without an account goes on inside the one that is signed in.</summary>
    public void TakeAccountOver(Online online) => accounts.TakeOver(online);

    /// <inheritdoc cref="Online.server"/>
    public string? Server => requests.Session.Server;

    /// <summary>A game that was last played with the people of another server goes on with the account that it has here, if any.</summary>
    public void FindAccount(Online online)
    {
        if (online.server != Server) accounts.TakeOver(online);
    }

    /// <inheritdoc cref="BackendAccounts.LeaveLostAccount"/>
    public void LeaveLostAccount(Online online) => accounts.LeaveLostAccount(online);

    #endregion

    #region Scores and boards

    /// <param name="id">For a date's score that may be sent again: it is answered alike, with the same places.</param>
    public void SendGlobalHighscore(int score, Action<bool, OnlineSendHighscoreResult?>? callback, string? id = null) => boards.SendGlobalHighscore(score, callback, id);

    /// <summary>Also tells whether this was the most compatible couple of the day.</summary>
    public void SendFriendHighscore(string friendId, int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id = null) =>
        boards.SendFriendHighscore(friendId, score, compatibility, callback, id);

    public void SendClientOfTheDayHighscore(int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id = null) =>
        boards.SendClientOfTheDayHighscore(score, compatibility, callback, id);

    /// <summary>Only with a <see cref="festivalInfo"/>.</summary>
    public void SendFestivalHighscore(int score, Action<bool, OnlineFestivalScoreResultInfo?>? callback)
    {
        if (festivalInfo is { } festival) SendFestivalHighscore(new FestivalScore(festival, score), callback);
        else callback?.Invoke(false, null);
    }

    /// <summary>The same score may be sent again and again: it counts once.</summary>
    public void SendFestivalHighscore(FestivalScore earned, Action<bool, OnlineFestivalScoreResultInfo?>? callback) => festivals.SendFestivalHighscore(earned, callback);

    /// <param name="partitionId">Whose board, for a friend's; else empty.</param>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) =>
        GetHighscoreData(tableType, partitionId, entryCount, OnlineHighscoreRequestType.Any, date, callback);

    /// <summary>An empty board is a success without rows.</summary>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount, OnlineHighscoreRequestType requestType, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) =>
        boards.GetHighscoreData(tableType, partitionId, entryCount, requestType, date, callback);

    public static long GetLeaderboardTimestamp(DateTime date) => DateHelper.GetEpochTimestampFromDateTime(date);

    #endregion

    #region Friends and other players

    /// <param name="useCached">The last answer will do.</param>
    public void GetFriendsList(Action<bool, BetterList<OnlineFriend>?>? callback, bool useCached) => friends.GetFriendsList(callback, useCached);

    /// <param name="useCached">The last answer will do.</param>
    public void GetFriendRequests(Action<bool, BetterList<OnlineFriendRequest>?>? callback, bool useCached) => friends.GetFriendRequests(callback, useCached);

    public void SendFriendRequest(string playerId, string message, Action<OnlineFriendRequestResult>? callback) => friends.SendFriendRequest(playerId, message, callback);

    public void AcceptOrRejectFriendRequest(string playerId, string messageId, bool accept, Action<FriendRequestResult>? callback) =>
        friends.AcceptOrRejectFriendRequest(playerId, messageId, accept, callback);

    public void RemoveFriend(string id, Action<bool>? callback) => friends.RemoveFriend(id, callback);

    /// <summary>Tells id and name; a success without them means that nobody is called that.</summary>
    public void FindPlayerByName(string? name, Action<bool, string?, string?>? callback) => friends.FindPlayerByName(name, callback);

    public void GetOnlinePlayerInfo(string id, Action<bool, OnlinePlayerInfo?>? callback) => friends.GetOnlinePlayerInfo(id, callback);

    public void GetOnlinePlayerAwardHistory(string id, bool loveRankOnly, Action<bool, OnlineAwardHistory?>? callback) =>
        friends.GetOnlinePlayerAwardHistory(id, loveRankOnly, callback);

    /// <summary>The friend whose avatar this very object is.</summary>
    public OnlineFriend? GetOnlineFriendForCharacter(Character character) => ToolBox.Find(onlineFriendList, friend => ReferenceEquals(friend.character, character));

    #endregion

    #region People

    public void UploadAvatar(bool updateBasicInfo, bool updatePersonality, Action<bool>? callback = null) =>
        characters.UploadAvatar(updateBasicInfo, updatePersonality, callback);

    /// <summary>Fetches what is asked for and fills it into the friend's character.</summary>
    public void GetCharacterForOnlineFriend(OnlineFriend onlineFriend, OnlineCharacterDataFlags dataFlags, Action<bool>? callback) =>
        characters.GetCharacterForOnlineFriend(onlineFriend, dataFlags, callback);

    /// <summary>After a date with a friend: the couple that the player has made of them.</summary>
    public void UploadBestPartnerCharacter(string playerId, Character client, Character character, Action<bool>? callback = null) =>
        characters.UploadBestPartnerCharacter(playerId, client, character, callback);

    /// <summary>The couple that somebody has made of this player: first the player, then the partner.</summary>
    public void GetBestPartnerCharacter(Action<bool, Character?, Character?>? callback) => characters.GetBestPartnerCharacter(callback);

    public void UploadClientOfTheDayBestMatchCharacter(Character client, Character character, int compatibility, Action<bool>? callback = null) =>
        characters.UploadClientOfTheDayBestMatchCharacter(clientOfTheDay, client, character, compatibility, callback);

    #endregion

    #region Client of the day, festivals, yay or nay

    /// <summary>Afterwards <see cref="clientOfTheDay"/> is today's, or null.</summary>
    public void GetClientOfTheDayData(Action<OnlineCharacterResult>? callback)
    {
        clientOfTheDay = null;
        characters.GetClientOfTheDayCharacterAndInfo((result, info) =>
        {
            clientOfTheDay = info;
            callback?.Invoke(result);
        });
    }

    /// <summary>Asks for one more date with today's client.</summary>
    public void ReplayClientOfTheDay(Action<bool>? callback) => characters.ReplayClientOfTheDay(clientOfTheDay, callback);

    /// <summary>Afterwards <see cref="festivalInfo"/> is the current one, or null.</summary>
    public void GetFestivalInfo(Action<OnlineCharacterResult>? callback) => festivals.GetFestivalData(festivalInfo, (result, info) =>
    {
        festivalInfo = info;
        callback?.Invoke(result);
    });

    public void GetBasicYayOrNayInfo(Action<OnlineYayOrNayBasicInfoResult, OnlineYayOrNayBasicInfo?>? callback) => yayOrNay.GetBasicYayOrNayInfo(callback);

    /// <summary>The player's own entry and its expression.</summary>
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

    /// <summary>What each placing on a board is paid, best first.</summary>
    public void GetRewardInfo(OnlineHighscoreTableType tableType, DateTime date, Action<bool, BetterList<OnlineReward>?>? callback) =>
        news.GetRewardInfo(tableType, date, callback);

    /// <summary>A success without a list means that nothing is cheaper today.</summary>
    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?>? callback) => news.CheckForShopSales(callback);

    /// <summary>The bonus itself is left in <see cref="dailyBonus"/>.</summary>
    public void CheckDailyBonus(Action<bool>? callback) => news.CheckDailyBonus(callback);

    public void UpdatePlayerLevel(int level, Action<bool>? callback = null) => news.UpdatePlayerLevel(level, callback);

    #endregion

    #region Copies of the game, for players with a full account

    public bool TakesCloudSaves => saves.CanUpload;

    public void UploadCloudSave(string filename, DataTree saveTree, SaveData saveData, Action<bool>? callback) =>
        saves.UploadCloudSave(filename, saveTree, saveData, callback);

    /// <summary>Hands over the record with "filename", "fileData", "xp", "prestige" and "timestamp".</summary>
    public void DownloadCloudSave(Action<bool, DataTree?>? callback) => saves.DownloadCloudSave(callback);

    #endregion
}
