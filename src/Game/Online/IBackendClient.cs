namespace Zelva.Game;

/// <summary>The one way from the game to the other players.</summary>
public interface IBackendClient
{
    /// <summary>Whether the service has answered lately. While it has not, requests fail at once.</summary>
    bool IsAvailable { get; }

    /// <summary>
    /// Answers exactly once, on the game's thread: with what the service says, or with errors when it says nothing in time.
    /// </summary>
    /// <param name="seconds">The longest wait for an answer.</param>
    /// <param name="id">For a request that may be sent again: it counts once under this id.</param>
    void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds = BackendClient.LongestAnswer, string? id = null);

    /// <summary>For somebody who wants to try again: looks for a service that has gone, and tells when it is there or given up.</summary>
    void LookAgain(Action looked);

    /// <summary>Fails every open request now. Their answers belong to an account that has gone, and are dropped when they come.</summary>
    void FailOpenRequests();
}

/// <summary>The game of somebody who plays without others.</summary>
public sealed class OfflineClient : IBackendClient
{
    public bool IsAvailable => false;
    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds, string? id) => answered(BackendAnswer.Failed("unavailable"));
    public void LookAgain(Action looked) => looked();
    public void FailOpenRequests() { }
}
