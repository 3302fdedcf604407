namespace Zelva.Game;

/// <summary>
/// Queue of scores for the leaderboards and the festival. Each is saved with its date, and sent until the service has counted it. A
/// score that is sent again counts once, as it keeps its id.
/// </summary>
public static class ScoreQueue
{
    static BackendManager Service => Top.Instance.onlineManager;

    /// <summary>Calls back without ranks if the score was not sent, or changed none.</summary>
    public static void Send(GameState state, DateScore won, Action<bool, OnlineSendHighscoreResult?>? answered = null) =>
        Send(state, state.online.dateScores, won, PostDateResultsDataUpdater.UpdateOnlineData, answered);

    public static void Send(GameState state, FestivalScore earned, Action<bool, OnlineFestivalScoreResultInfo?>? answered = null) =>
        Send(state, state.online.festivalScores, earned, Service.SendFestivalHighscore, answered);

    static void Send<TScore, TResult>(GameState state, BetterList<TScore> queue, TScore score, Action<TScore, Action<bool, TResult?>> send, Action<bool, TResult?>? answered) =>
        Service.LogPlayerIn((_, isNewPlayer) => send(score, (success, result) =>
        {
            bool isCounted = success && queue.Remove(score);
            // Another game may have been loaded since.
            if ((isCounted || isNewPlayer) && state == GameState.Current && Top.Instance.sceneRoot?.IsUnfinished != true) Top.Instance.SaveGame(isPlayed: false);
            answered?.Invoke(success, result);
        }));

    /// <summary>Sends all that the service has not counted yet, except scores that cannot count any more.</summary>
    public static void SendPending(GameState state, DateTime now)
    {
        var won = state.online.dateScores;
        foreach (var score in won.ToArray())
            if (!score.CanCount(now) || won.Any(score.IsOutdoneBy)) won.Remove(score);
        if (!Service.IsLoggedIn)
        {
            if (won.Count + state.online.festivalScores.Count > 0) Service.LogPlayerIn(null);       // the sign-in calls this again
            return;
        }
        foreach (var score in won.ToArray()) Send(state, score);
        foreach (var earned in state.online.festivalScores.ToArray())
            if (!earned.isTooLate) Send(state, earned);
    }
}
