namespace Zelva.Game;

/// <summary>Queue of festival scores. Each is saved with its date, and sent until the service confirms it.</summary>
public static class FestivalScoreQueue
{
    /// <summary>How long the service takes late scores.</summary>
    static readonly TimeSpan late = TimeSpan.FromDays(1);

    public static void Send(GameState state, FestivalScore earned, Action<OnlineFestivalScoreResultInfo?>? answered = null)
    {
        var online = Top.Instance.onlineManager;
        online.LogPlayerIn((_, _) => online.SendFestivalHighscore(earned, (success, result) =>
        {
            // Another game may have been loaded since.
            bool isConfirmed = success && state.online.festivalScores.Remove(earned) && state == GameState.Current;
            if (isConfirmed && Top.Instance.sceneRoot?.IsUnfinished != true) Top.Instance.SaveGame(isPlayed: false);
            answered?.Invoke(result);
        }));
    }

    /// <summary>Retries unconfirmed scores, and drops those too old.</summary>
    public static void SendPending(GameState state, DateTime now)
    {
        var waiting = state.online.festivalScores;
        foreach (var earned in waiting.ToArray())
            if (now - earned.challengeEndDate > late) waiting.Remove(earned);
            else Send(state, earned);
    }
}
