namespace Zelva.Game;

/// <summary>The game's connection to the service.</summary>
public interface IBackendClient
{
    /// <summary>Whether the service has answered lately. If not, requests fail at once.</summary>
    bool IsAvailable { get; }

    /// <summary>Sends a request. Calls back exactly once, on the game's thread, with the answer or, after a timeout, errors.</summary>
    /// <param name="seconds">The timeout.</param>
    /// <param name="id">Makes a retry safe: the request counts once under this id.</param>
    void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds = BackendClient.TimeoutSeconds, string? id = null);

    /// <summary>For a retry: probes an offline service, and calls back when it is online or has timed out.</summary>
    void ProbeNow(Action looked);

    /// <summary>Fails all open requests now. Late answers are dropped, as they belong to the last account.</summary>
    void FailOpenRequests();
}

/// <summary>Client without a service.</summary>
public sealed class OfflineClient : IBackendClient
{
    public bool IsAvailable => false;
    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds, string? id) =>
        answered(BackendAnswer.Failed("unavailable"));
    public void ProbeNow(Action looked) => looked();
    public void FailOpenRequests() { }
}
