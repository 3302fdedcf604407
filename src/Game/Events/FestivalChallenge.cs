namespace Zelva.Game;

/// <summary>
/// Scores that dates earn in the festival's challenge. A date counts for the challenge in which it began, even after midnight. Its
/// score is saved with it, and sent until the service confirms it.
/// </summary>
public static class FestivalChallenge
{
    /// <summary>How long the service takes late scores.</summary>
    static readonly TimeSpan late = TimeSpan.FromDays(1);

    static BackendManager Online => Top.Instance.onlineManager;
    static bool IsOpenTo(GameState state) => Top.Instance.LastGameMode == GameMode.Regular && state.progression.IsSystemUnlocked(ProgressionSystem.Festivals);

    /// <summary>Prepares a date: clears the counters of one that was abandoned.</summary>
    public static void Begin(GameState state)
    {
        state.stats.ClearStatGroup(StatStrings.festivalGroupName);
        if (IsOpenTo(state) && Online.FestivalStatus != OnlineFestivalStatus.NoFestival) Online.GetFestivalInfo(null);
    }

    /// <summary>The festival to which a date would count now, or null.</summary>
    public static OnlineFestivalInfo? FindOpenFestival(GameState state) =>
        GameDebug.sendOnlineHighscores && IsOpenTo(state) && Online.festivalInfo is { clientIsOutOfDate: false } festival ? festival : null;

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

    /// <summary>Sends a score. It stays in the save until the service confirms it.</summary>
    public static void Send(FestivalScore earned, Action<OnlineFestivalScoreResultInfo?>? answered = null)
    {
        var account = GameState.Current!.online;
        Online.LogPlayerIn((_, _) => Online.SendFestivalHighscore(earned, (success, result) =>
        {
            bool isKept = success && account.festivalScores.Remove(earned) && account == GameState.Current!.online;
            if (isKept && Top.Instance.sceneRoot?.IsUnfinished != true) Top.Instance.SaveGame();
            answered?.Invoke(result);
        }));
    }

    /// <summary>Retries unconfirmed scores, and drops those too old.</summary>
    public static void SendPending(GameState state, DateTime now)
    {
        var waiting = state.online.festivalScores;
        foreach (var earned in waiting.ToArray())
            if (earned.challengeEndDate + late < now) waiting.Remove(earned);
            else Send(earned);
    }
}
