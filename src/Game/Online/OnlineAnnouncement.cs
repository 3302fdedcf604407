namespace Zelva.Game;

/// <summary>What has happened to the player online since the last look. A list without entries is null.</summary>
public sealed class OnlineAnnouncement
{
    public BetterList<OnlineReward>? rewardList;
}

public sealed class OnlineReward
{
    /// <summary>What it is for: a board, or a gift.</summary>
    public string? type;

    public BetterList<OnlineRewardValue> rewardValueList = [];
}

public sealed class OnlineRewardValue
{
    /// <summary>"pearls", "coins", "spinTokens" or "premiumTokens"; others are only shown.</summary>
    public string? item;

    public int amount;
}
