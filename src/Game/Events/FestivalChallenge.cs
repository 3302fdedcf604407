namespace Zelva.Game;

/// <summary>
/// What dates earn for the festival. A date counts for the challenge in which it began, also past midnight. What it has
/// earned is saved with the date, and sent until the service has counted it.
/// </summary>
public static class FestivalChallenge
{
    /// <summary>Nobody counts a score that is older.</summary>
    static readonly TimeSpan late = TimeSpan.FromDays(1);

    static BackendManager Online => Top.Instance.onlineManager;
    static bool IsOpenTo(GameState state) => Top.Instance.LastGameMode == GameMode.Regular && state.progression.IsSystemUnlocked(ProgressionSystem.Festivals);

    /// <summary>A date begins: what one before it left unfinished is forgotten.</summary>
    public static void Begin(GameState state)
    {
        state.stats.ClearStatGroup(StatStrings.festivalGroupName);
        if (IsOpenTo(state) && Online.FestivalStatus != OnlineFestivalStatus.NoFestival) Online.GetFestivalInfo(null);
    }

    /// <summary>The festival that takes the score of a date of this player now.</summary>
    public static OnlineFestivalInfo? OpenTo(GameState state) =>
        GameDebug.sendOnlineHighscores && IsOpenTo(state) && Online.festivalInfo is { clientIsOutOfDate: false } festival ? festival : null;

    /// <summary>What the date has earned for this festival.</summary>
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

    /// <summary>Without an answer the score stays in the save, for the next time.</summary>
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

    /// <summary>Whatever a lost connection or a closed window has left.</summary>
    public static void SendWaiting(GameState state, DateTime now)
    {
        var waiting = state.online.festivalScores;
        foreach (var earned in waiting.ToArray())
            if (earned.challengeEndDate + late < now) waiting.Remove(earned);
            else Send(earned);
    }
}
