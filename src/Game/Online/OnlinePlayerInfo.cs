namespace Zelva.Game;

/// <summary>Statistics of another player, each -1 if unknown.</summary>
public sealed class OnlinePlayerInfo
{
    public int bestGlobalScore = -1, currentGlobalRank = -1, level = -1, onlineLoveScore = -1, onlineAwardCount = -1;

    /// <summary>State of their friendship.</summary>
    public FriendRequestResult friendRequestResult;
}

/// <summary>All online awards of a player.</summary>
public sealed class OnlineAwardHistory
{
    /// <summary>By board ("global", "cotd", "festival", "yon", "friends"), the best tier first.</summary>
    public readonly Dictionary<string, BetterList<OnlineAwardHistoryEntry>> awardDict = [];

    public int onlineLoveScore;
}

/// <summary>Number of awards in one tier of a board, and the points for the love rank.</summary>
public sealed class OnlineAwardHistoryEntry(int tier, int count, int points)
{
    public int tier = tier, count = count, points = points;

    public static int SortByTier(OnlineAwardHistoryEntry a, OnlineAwardHistoryEntry b) => a.tier.CompareTo(b.tier);
}
