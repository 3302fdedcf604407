namespace Zelva.Game;

/// <summary>What the host says about a reward, by its leaderboard and the player's rank there.</summary>
public static class AnnouncementRewardZelvaText
{
    static readonly ZelvaTextPair silence = new("", "");

    /// <summary>Empty for rewards without a text of their own.</summary>
    public static ZelvaTextPair GetTextForReward(OnlineReward reward) => reward.type switch
    {
        "global" => Placed("Global", reward) ?? Line("#zelvaResultsGlobalDefault"),
        "cotd" => Placed("COTD", reward) ?? silence,
        "festival" => Placed("Festival", reward) ?? silence,
        "yon" when reward.rank <= 5 => Position("YON", reward),
        "yon" when reward.percentile <= 20 => Line("#zelvaResultsYONPercentile01"),
        "friend" => Line("#zelvaResultsFriendBestDate", ("playerName", reward.playerName), ("numPlayers", reward.entries - 1),
            ("playerPlayers", GameText.GetString(reward.entries > 2 ? "#players" : "#player"))),
        "own" when reward.playerName == "you" => Line("#zelvaResultsOwnBestDate01"),
        "own" => Line("#zelvaResultsOwnFriendDate01", ("playerName", reward.playerName)),
        "freebie" when reward.rewardValueList is [var gift, ..] =>
            Line(gift.item == "coins" ? "#zelvaResultsFreeCoins" : "#zelvaResultsFreePearls", ("numCurrency", gift.amount)),
        _ => silence,
    };

    /// <summary>The reward for a date with the player, said after who arranged it.</summary>
    public static ZelvaTextPair GetSecondLineForOwnLeaderboardReward(OnlineReward reward) =>
        reward.rewardValueList is not [{ amount: > 0 and var amount }, ..] ? Line("#zelvaResultsOwnDateBad")
        : reward.playerName == "you" ? Line("#zelvaResultsOwnBestDate02", ("numCurrency", amount))
        : Line($"#zelvaResultsOwnFriendReward0{Math.Min(amount, 3)}", ("numStars", amount), ("numPearls", amount));

    /// <summary>Null in the lower half.</summary>
    static ZelvaTextPair? Placed(string board, OnlineReward reward)
    {
        if (reward.rank <= 3) return Position(board, reward);
        var (number, percent) = reward.percentile switch { <= 10 => (1, 10), <= 25 => (2, 25), <= 50 => (3, 50), _ => default };
        return number == 0 ? null : Line($"#zelvaResults{board}Percentile0{number}", ("rankPercent", percent));
    }

    static ZelvaTextPair Position(string board, OnlineReward reward) =>
        Line($"#zelvaResults{board}Position0{reward.rank}", ("rankNumber", ToolBox.GetNumberAsOrdinal(reward.rank)));

    /// <summary>Fills in one of the text's variants.</summary>
    public static ZelvaTextPair Line(string key, params ReadOnlySpan<(string, object?)> values) =>
        new(key, GameText.FillIn(GameText.GetVariantString(key), null, [.. values, ("playerFirstName", GameState.Current!.player.customFirstName)]));
}
