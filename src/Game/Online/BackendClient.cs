namespace Zelva.Game;

/// <summary>
/// Client of the service: answers each request once, in time, on the game's thread. After a timeout the service counts as offline;
/// it is probed at once, and then every 15 seconds. To a busy one, requests are sent again with growing pauses.
/// </summary>
public sealed class BackendClient(IBackendTransport transport, BackendSession session) : Component, IBackendClient
{
    public const float TimeoutSeconds = 10, FirstTimeoutSeconds = 3, SecondsBetweenProbes = 15;

    /// <summary>How long a request is sent again to a busy service, and the longest pause.</summary>
    const float longestBusy = 30, longestPause = 8;

    enum ServiceState { Unknown, Online, Offline }

    /// <summary>Random, or all games of a school would return at once. The same for all requests, so that they keep their order.</summary>
    readonly float pauseFactor = .5f + Random.Shared.NextSingle();

    readonly List<ServiceRequest> open = [];
    RequestQueue queue = null!;
    ServiceState reach = transport.IsLocal ? ServiceState.Online : ServiceState.Unknown;

    /// <summary>The last probe.</summary>
    ServiceRequest? probe;

    /// <summary>When a failure may be followed by a probe at once again, in the stage's real time.</summary>
    double nextQuickProbe;

    /// <summary>When the requests in the queue fail if the service is still lost, in the stage's real time.</summary>
    double lastChance;

    public bool IsAvailable => reach == ServiceState.Online;

    /// <summary>Whether the player sees the loading screen. What is sent then is given up after the ordinary timeout, even by a busy service.</summary>
    public Func<bool> IsPlayerWaiting { get; init; } = static () => false;

    /// <summary>Called with the answer to "connect", which tells whether the stored session is still valid.</summary>
    public Action<BackendAnswer>? onConnected;

    protected override void OnAwake()
    {
        queue = Owner.Add(new RequestQueue(transport, Receive));
        Run(ProbeRegularly());
    }

    /// <summary>Waits for the last requests, often a cloud save, before the program ends.</summary>
    protected override void OnDestroyed() => queue.Flush(TimeSpan.FromSeconds(2));

    IEnumerator<Wait?> ProbeRegularly()
    {
        // Without a session, the local service need not start yet.
        if (!transport.IsLocal || session.Token is not null) Connect();
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenProbes);
            if (reach != ServiceState.Offline) continue;
            queue.Reconnect();          // the last probe's connection may be lost without an error
            Connect();
        }
    }

    public void ProbeNow(Action looked) => Run(ProbeAndWait(looked));

    IEnumerator<Wait?> ProbeAndWait(Action looked)
    {
        if (reach == ServiceState.Offline)
        {
            // A probe that is still on its way will do: on a slow line, a new connection takes several seconds.
            if (probe is null or { IsOver: true })
            {
                queue.Reconnect();
                Connect();
            }
            double end = Stage.Time.RealNow + FirstTimeoutSeconds;
            yield return Wait.Until(() => reach != ServiceState.Offline || probe!.IsOver || Stage.Time.RealNow >= end);
        }
        looked();
    }

    void Connect()
    {
        string? asked = session.Token;
        probe = Ask("connect", new(), answer =>
        {
            // Something else has answered, such as a hotel's login page.
            if (answer.Error("ERROR") == BackendAnswer.Unreadable) reach = ServiceState.Offline;
            else if (session.Token == asked) onConnected?.Invoke(answer);
        });
        Run(TimeOutProbe(probe));
    }

    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds = TimeoutSeconds, string? id = null)
    {
        if (reach == ServiceState.Offline)
        {
            answered(BackendAnswer.Failed("unavailable"));
            return;
        }
        ServiceRequest request = null!;
        request = Ask(name, attributes, answer =>
        {
            open.Remove(request);
            if (answer.HasErrors && !IsOrdinary(answer.ErrorCode)) Log.Warning($"{name:public} failed: {answer.ErrorCode:public}");
            answered(answer);
        }, id);
        open.Add(request);
        Run(TimeOut(request, seconds));
    }

    /// <summary>
    /// Whether an error code is no failure: "no-entry" and the like, no friends, a password mail sent, a password changed, or another
    /// game loaded.
    /// </summary>
    static bool IsOrdinary(string code) =>
        code.StartsWith("no", StringComparison.OrdinalIgnoreCase)
        || code is "empty-document" or "recovery" or "reset" or "dropped";

    public void FailOpenRequests()
    {
        foreach (var request in open.ToArray()) request.Answer(BackendAnswer.Failed("dropped"));
    }

    ServiceRequest Ask(string name, DataTree attributes, Action<BackendAnswer> answered, string? id = null)
    {
        string text = new DataTree { ["kind"] = name, ["id"] = id ?? Guid.NewGuid().ToString("N"), ["attributes"] = attributes }.ToJson();
        var request = new ServiceRequest(text, session.Token, answered)
        {
            IsUrgent = IsPlayerWaiting(),
            TravelsAlone = name is "UPLOAD_CLOUD_SAVE" or "DOWNLOAD_CLOUD_SAVE",
        };
        queue.Add(request);
        return request;
    }

    void Receive(ServiceRequest request, BackendAnswer? answer)
    {
        bool isBusy = answer is { IsBusy: true };
        if (isBusy && request.Busy <= longestBusy)
        {
            Run(Repeat(request));
            return;
        }
        if (answer is null || isBusy)
        {
            if (!request.IsOver) MarkOffline(request);
        }
        else if (reach != ServiceState.Online)
        {
            reach = ServiceState.Online;
            // Only a probe confirms the stored session, and the last one was lost.
            if (!session.IsSignedIn && request != probe && probe is { IsOver: true }) Connect();
        }
        request.Answer(answer ?? BackendAnswer.Failed("unavailable"));
    }

    IEnumerator<Wait?> Repeat(ServiceRequest request)
    {
        float pause = request.Pause * pauseFactor;
        request.Busy += pause;
        request.Pause = Math.Min(request.Pause * 2, longestPause);
        if (reach == ServiceState.Online && !request.IsUrgent) request.SentAt = double.PositiveInfinity;
        yield return Wait.RealSeconds(pause);
        if (!request.IsOver) queue.Add(request);
    }

    /// <summary>Fails a request that takes too long, or that is still in the queue when the service has been lost for a while.</summary>
    IEnumerator<Wait?> TimeOut(ServiceRequest request, float seconds)
    {
        // The limit is short while the service is unknown or lost. A request that was made before keeps its full time, as it goes over
        // a new connection, which is slow. At the loading screen it does not: the player has waited long enough.
        float limit = reach == ServiceState.Online && !request.IsUrgent ? seconds : FirstTimeoutSeconds;
        while (true)
        {
            yield return null;
            if (request.IsOver) yield break;
            if (reach == ServiceState.Online && request.IsSent) limit = seconds;
            bool isLate = Stage.Time.RealNow >= request.SentAt + limit;
            bool isStuck = reach == ServiceState.Offline && Stage.Time.RealNow >= lastChance && queue.Contains(request);
            if (isLate || isStuck) break;
        }
        MarkOffline(request);
        queue.Remove(request);
        request.Answer(BackendAnswer.Failed("silence"));
    }

    /// <summary>Leaves the probe open, as even a late answer counts.</summary>
    IEnumerator<Wait?> TimeOutProbe(ServiceRequest probe)
    {
        yield return Wait.Until(() => probe.IsOver || Stage.Time.RealNow >= probe.SentAt + FirstTimeoutSeconds);
        if (!probe.IsOver) MarkOffline(probe);
    }

    /// <summary>
    /// Counts the service as lost, and probes it at once over a new connection, as often only one answer or the old connection was lost.
    /// If it soon fails again, only the regular probe follows: each success sends the pending scores again, and a server that fails on
    /// just those would get them without a pause.
    /// </summary>
    void MarkOffline(ServiceRequest failed)
    {
        if (queue.LastAnswer > failed.SentAt) return;          // others were answered meanwhile
        bool wasThere = reach == ServiceState.Online;
        reach = ServiceState.Offline;
        if (!wasThere) return;
        queue.Reconnect();
        lastChance = Stage.Time.RealNow + FirstTimeoutSeconds;
        if (Stage.Time.RealNow < nextQuickProbe) return;
        nextQuickProbe = Stage.Time.RealNow + SecondsBetweenProbes;
        Connect();
    }
}
