namespace Zelva.Game;

/// <summary>The festival's challenge: which dates count, and their scores. A date counts for the challenge in which it began, even after midnight.</summary>
public static class FestivalChallenge
{
    static bool IsOpenTo(GameState state, GameMode mode) => mode == GameMode.Regular && state.progression.IsSystemUnlocked(ProgressionSystem.Festivals);

    /// <summary>Prepares a date: clears the counters of one that was abandoned, and fetches the festival.</summary>
    public static void Begin(GameState state, GameMode mode, BackendManager online)
    {
        state.stats.ClearStatGroup(StatStrings.festivalGroupName);
        if (IsOpenTo(state, mode) && online.FestivalStatus != OnlineFestivalStatus.NoFestival) online.GetFestivalInfo(null);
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
