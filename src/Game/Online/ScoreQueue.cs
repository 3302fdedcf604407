namespace Zelva.Game;

/// <summary>
/// Queue of scores for the leaderboards and the festival. Each is saved with its date, and sent until the service has counted it
/// and has the couple of a best date. A score that is sent again counts once and gets the same answer, as it keeps its id.
/// </summary>
public static class ScoreQueue
{
    static BackendManager Service => Top.Instance.onlineManager;

    /// <summary>Calls back without ranks if the score was not sent, or changed none.</summary>
    public static void Send(GameState state, DateScore won, Action<bool, OnlineSendHighscoreResult?>? answered = null) =>
        SignIn(state, () => PostDateResultsDataUpdater.UpdateOnlineData(won, answered, () => Remove(state, state.online.dateScores, won)));

    public static void Send(GameState state, FestivalScore earned, Action<bool, OnlineFestivalScoreResultInfo?>? answered = null) =>
        SignIn(state, () => Service.SendFestivalHighscore(earned, (success, result) =>
        {
            if (success) Remove(state, state.online.festivalScores, earned);
            answered?.Invoke(success, result);
        }));

    /// <summary>Sends all that the service still lacks, except scores that cannot count any more.</summary>
    public static void SendPending(GameState state, DateTime now)
    {
        var won = state.online.dateScores;
        foreach (var score in won.ToArray())
            if (!score.CanCount(now) || won.Any(score.IsOutdoneBy)) won.Remove(score);
        var earned = state.online.festivalScores.Where(score => !score.isTooLate).ToList();
        if (won.Count + earned.Count == 0) return;
        if (!Service.IsLoggedIn)
        {
            Service.LogPlayerIn(null);       // the sign-in calls this again
            return;
        }
        foreach (var score in won.ToArray())
            if (score.IsOnlyCoupleLeft(now)) PostDateResultsDataUpdater.SendCouple(score, () => Remove(state, won, score), score.date);
            else Send(state, score);
        foreach (var score in earned) Send(state, score);
    }

    /// <summary>Signs in first. If that fails, so will the request.</summary>
    static void SignIn(GameState state, Action send) => Service.LogPlayerIn((_, isNewPlayer) =>
    {
        if (isNewPlayer) Save(state);
        send();
    });

    static void Remove<T>(GameState state, BetterList<T> queue, T score)
    {
        if (queue.Remove(score)) Save(state);
    }

    /// <summary>Another game may have been loaded since.</summary>
    static void Save(GameState state)
    {
        if (state == GameState.Current && Top.Instance.sceneRoot?.IsUnfinished != true) Top.Instance.SaveGame(isPlayed: false);
    }
}
