namespace Zelva.Game;

/// <summary>Online news for the player since the last check. A list without entries is null.</summary>
public sealed class OnlineAnnouncement
{
    /// <summary>Saved together with the rewards: the service repeats all that the game has not confirmed.</summary>
    public string? answerId;

    public BetterList<OnlineReward>? rewardList;
    public BetterList<OnlineNews>? newsList;
    public BetterList<OnlineLeaderboardChange>? leaderboardChangeList;
}

public sealed class OnlineReward
{
    /// <summary>Source: "global", "cotd", "yon", "festival", "friend", "own" or "freebie".</summary>
    public string? type;

    /// <summary>Player named by the host.</summary>
    public string? playerName;

    /// <summary>The player's final rank, and the same in percent of the board; 0 for none. For a prize tier, the percentage that wins it.</summary>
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

/// <summary>News told by the host, with pictures for some of the lines.</summary>
public sealed class OnlineNews
{
    public string titleText = "";
    public BetterList<string> zelvaTextList = [];
    public Dictionary<int, string?> textIndexToImageNameDict = [];
}

/// <summary>A change of the player's rank on a board; -1 for an unknown rank.</summary>
public sealed class OnlineLeaderboardChange
{
    public int oldRank = -1, newRank = -1;
    public string tableName = "";
    public string? extraString;
}
