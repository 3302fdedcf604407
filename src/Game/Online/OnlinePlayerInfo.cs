namespace Zelva.Game;

/// <summary>Another player in five numbers, each -1 while nobody knows it.</summary>
public sealed class OnlinePlayerInfo
{
    public int bestGlobalScore = -1, currentGlobalRank = -1, level = -1, onlineLoveScore = -1, onlineAwardCount = -1;

    /// <summary>How it stands between the two.</summary>
    public FriendRequestResult friendRequestResult;
}

/// <summary>All that a player has won online.</summary>
public sealed class OnlineAwardHistory
{
    /// <summary>By board ("global", "cotd", "festival", "yon", "friends"), the best tier first.</summary>
    public readonly Dictionary<string, BetterList<OnlineAwardHistoryEntry>> awardDict = [];

    public int onlineLoveScore;
}

/// <summary>How often a place was taken on a board, and the love rank that it has brought.</summary>
public sealed class OnlineAwardHistoryEntry(int tier, int count, int points)
{
    public int tier = tier, count = count, points = points;

    public static int SortByTier(OnlineAwardHistoryEntry a, OnlineAwardHistoryEntry b) => a.tier.CompareTo(b.tier);
}
