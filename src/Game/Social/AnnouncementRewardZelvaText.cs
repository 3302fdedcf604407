namespace Zelva.Game;

/// <summary>What the host says to a present: by the board that it comes from, and by how well the player did there.</summary>
public static class AnnouncementRewardZelvaText
{
    static readonly ZelvaTextPair silence = new("", "");

    /// <summary>Without words for presents that nobody has written any for.</summary>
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

    /// <summary>What a date with the player was worth, after the word about whose it was.</summary>
    public static ZelvaTextPair GetSecondLineForOwnLeaderboardReward(OnlineReward reward) => reward.rewardValueList is not [{ amount: > 0 and var amount }, ..]
        ? Line("#zelvaResultsOwnDateBad")
        : reward.playerName == "you" ? Line("#zelvaResultsOwnBestDate02", ("numCurrency", amount))
        : Line($"#zelvaResultsOwnFriendReward0{amount}", ("numStars", amount), ("numPearls", amount));

    /// <summary>Null below the better half.</summary>
    static ZelvaTextPair? Placed(string board, OnlineReward reward)
    {
        if (reward.rank <= 3) return Position(board, reward);
        var (number, percent) = reward.percentile switch { <= 10 => (1, 10), <= 25 => (2, 25), <= 50 => (3, 50), _ => default };
        return number == 0 ? null : Line($"#zelvaResults{board}Percentile0{number}", ("rankPercent", percent));
    }

    static ZelvaTextPair Position(string board, OnlineReward reward) =>
        Line($"#zelvaResults{board}Position0{reward.rank}", ("rankNumber", ToolBox.GetNumberAsOrdinal(reward.rank)));

    /// <summary>What is often said has several ways to say it.</summary>
    public static ZelvaTextPair Line(string key, params ReadOnlySpan<(string, object?)> values) =>
        new(key, GameText.FillIn(GameText.GetVariantString(key), null, [.. values, ("playerFirstName", GameState.Current!.player.customFirstName)]));
}
