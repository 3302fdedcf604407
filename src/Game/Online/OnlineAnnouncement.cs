namespace Zelva.Game;

/// <summary>What has happened to the player online since the last look. A list without entries is null.</summary>
public sealed class OnlineAnnouncement
{
    /// <summary>Kept in the same save as what it brings: the service repeats all that no save has confirmed.</summary>
    public string? answerId;

    public BetterList<OnlineReward>? rewardList;
    public BetterList<OnlineNews>? newsList;
    public BetterList<OnlineLeaderboardChange>? leaderboardChangeList;
}

public sealed class OnlineReward
{
    /// <summary>What it is for: "global", "cotd", "yon", "festival", "friend", "own" or "freebie".</summary>
    public string? type;

    /// <summary>Whom the host names with it.</summary>
    public string? playerName;

    /// <summary>Where the player ended, as a place and in percent of the board; 0 for none.</summary>
    public int rank, percentile;

    /// <summary>Players on the board.</summary>
    public int entries;

    public BetterList<OnlineRewardValue> rewardValueList = [];
}

public sealed class OnlineRewardValue
{
    /// <summary>"pearls", "coins", "spinTokens" or "premiumTokens"; others are only shown.</summary>
    public string? item;

    public int amount;
}

/// <summary>Something that the host tells, with pictures to some of the lines.</summary>
public sealed class OnlineNews
{
    public string titleText = "";
    public BetterList<string> zelvaTextList = [];
    public Dictionary<int, string?> textIndexToImageNameDict = [];
}

/// <summary>The player stands elsewhere on a board than before; -1 for a place that nobody knows.</summary>
public sealed class OnlineLeaderboardChange
{
    public int oldRank = -1, newRank = -1;
    public string tableName = "";
    public string? extraString;
}
