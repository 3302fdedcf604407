namespace Zelva.Rules;

/// <summary>The festival's challenge: which dates count, and their scores. A date counts for the challenge in which it began, even after midnight.</summary>
public static class FestivalChallenge
{
    readonly record struct Texts(string Title, string Description, string Icon);

    static readonly Dictionary<ChallengeMode, Texts> texts = new()
    {
        [ChallengeMode.PostDateStars] = new("#challengeStars", "#challengeStarsDesc", "getting_stars"),
        [ChallengeMode.CollectCatsAndFlyByCoins] = new("#challengeCatsAndCoins", "#challengeCatsAndCoinsDesc", "cats_coins"),
        [ChallengeMode.FinalDecisionPoints] = new("#challengeDecisionMaking", "#challengeDecisionMakingDesc", "good_decisions"),
        [ChallengeMode.BonusTime] = new("#challengeBonusTime", "#challengeBonusTimeDesc", "getting_time"),
    };

    public static string NameOf(ChallengeMode mode) => GameText.GetString(texts[mode].Title);

    /// <summary>How to score in it.</summary>
    public static string Describe(ChallengeMode mode) => GameText.GetString(texts[mode].Description);

    public static string IconOf(ChallengeMode mode) => texts[mode].Icon;

    /// <param name="challenge">As named by the service.</param>
    public static ChallengeMode ModeOf(string? challenge) => challenge switch
    {
        "catsAndCoins" => ChallengeMode.CollectCatsAndFlyByCoins,
        "finalDecision" => ChallengeMode.FinalDecisionPoints,
        "bonusTime" => ChallengeMode.BonusTime,
        _ => ChallengeMode.PostDateStars,
    };

    static bool IsOpenTo(GameState state, GameMode mode) => mode == GameMode.Regular && state.progression.IsSystemUnlocked(ProgressionSystem.Festivals);

    /// <summary>Prepares a date: clears the counters of one that was abandoned. Returns whether it can count for a festival.</summary>
    public static bool Begin(GameState state, GameMode mode)
    {
        state.stats.ClearStatGroup(StatStrings.festivalGroupName);
        return IsOpenTo(state, mode);
    }

    /// <summary>The festival, if a date in this mode counts for it now.</summary>
    public static OnlineFestivalInfo? FindOpenFestival(GameState state, GameMode mode, OnlineFestivalInfo? festival) =>
        GameDebug.sendOnlineHighscores && IsOpenTo(state, mode) && festival is { clientIsOutOfDate: false } ? festival : null;

    /// <summary>Computes and stores the festival score.</summary>
    public static FestivalScore? Settle(GameState state, GameResults results, PostDateCoupleLetter? letter, OnlineFestivalInfo? festival)
    {
        var counted = state.stats.DetachStatGroup(StatStrings.festivalGroupName);
        if (results.HadChoice) counted.UpdateStat(StatStrings.finalDecisionPoints, results.finalDecisionPoints);
        if (letter is not null) counted.UpdateStat(StatStrings.starsEarnt, (int)letter.stars);
        if (festival is null) return null;

        int amount = GetAmount(festival.challengeMode, counted);
        if (amount <= 0) return null;
        var earned = new FestivalScore(festival, amount);
        state.online.festivalScores.Add(earned);
        return earned;
    }

    public static int GetAmount(ChallengeMode mode, StatGroup counted) => mode switch
    {
        ChallengeMode.PostDateStars => counted.GetIntStat(StatStrings.starsEarnt),
        ChallengeMode.CollectCatsAndFlyByCoins => counted.GetIntStat(StatStrings.coinsCaught) + counted.GetIntStat(StatStrings.catsCaught),
        ChallengeMode.FinalDecisionPoints => counted.GetIntStat(StatStrings.finalDecisionPoints),
        ChallengeMode.BonusTime => counted.GetIntStat(StatStrings.bonusTimeAdded),
        _ => 0,
    };
}
