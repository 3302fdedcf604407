namespace Zelva.Game;

// Scores and boards.
partial class BackendManager
{
    public void SendGlobalHighscore(int score, Action<bool, OnlineSendHighscoreResult?>? callback) => callback?.Invoke(false, null);

    /// <summary>Also tells whether this was the most compatible couple of the day.</summary>
    public void SendFriendHighscore(string friendId, int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?>? callback) =>
        callback?.Invoke(false, false, null);

    public void SendClientOfTheDayHighscore(int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?>? callback) =>
        callback?.Invoke(false, false, null);

    public void SendFestivalHighscore(int score, Action<bool, OnlineFestivalScoreResultInfo?>? callback) => callback?.Invoke(false, null);

    /// <param name="partitionId">Whose board, for a friend's; else empty.</param>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) =>
        GetHighscoreData(tableType, partitionId, entryCount, OnlineHighscoreRequestType.Any, date, callback);

    /// <summary>An empty board is a success without rows.</summary>
    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount, OnlineHighscoreRequestType requestType, DateTime date,
        Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>? callback) => callback?.Invoke(false, null, null);

    public static long GetLeaderboardTimestamp(DateTime date) => DateHelper.GetEpochTimestampFromDateTime(date);
}
