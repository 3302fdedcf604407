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

    const string unreadable = "unreadable";

    enum ServiceState { Unknown, Online, Offline }

    sealed class Request(Action<BackendAnswer> answered)
    {
        public bool IsOver { get; private set; }

        /// <summary>When it was last sent, or will be, in the stage's real time. The timeout begins then.</summary>
        public double SentAt;

        /// <summary>Whether the timeout also counts while the service is busy.</summary>
        public bool IsUrgent;

        /// <summary>Ignores all but the first.</summary>
        public void Answer(BackendAnswer answer)
        {
            if (IsOver) return;
            IsOver = true;
            answered(answer);
        }
    }

    readonly List<Request> open = [];
    readonly HashSet<Task> onTheWay = [];
    ServiceState reach = transport.IsLocal ? ServiceState.Online : ServiceState.Unknown;

    /// <summary>When the last answer came, in the stage's real time.</summary>
    double lastAnswer = -1;

    /// <summary>From when a failure is followed by a probe at once, in the stage's real time.</summary>
    double nextQuickProbe;

    public bool IsAvailable => reach == ServiceState.Online;

    /// <summary>Whether the player sees the loading screen. What is sent then is given up after the ordinary timeout, even by a busy service.</summary>
    public Func<bool> IsPlayerWaiting { get; init; } = static () => false;

    /// <summary>Called with the answer to "connect", which tells whether the stored session is still valid.</summary>
    public Action<BackendAnswer>? onConnected;

    protected override void OnAwake() => Run(ProbeRegularly());

    /// <summary>Waits for the last requests, often a cloud save, before the program ends.</summary>
    protected override void OnDestroyed() => Task.WhenAll(onTheWay).Wait(TimeSpan.FromSeconds(2));

    IEnumerator<Wait?> ProbeRegularly()
    {
        // Without a session, the local service need not start yet.
        if (!transport.IsLocal || session.Token is not null) Connect();
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenProbes);
            if (reach != ServiceState.Offline) continue;
            transport.Reconnect();          // the last probe's connection may be lost without an error
            Connect();
        }
    }

    public void ProbeNow(Action looked) => Run(ProbeAndWait(looked));

    IEnumerator<Wait?> ProbeAndWait(Action looked)
    {
        if (reach == ServiceState.Offline)
        {
            var probe = Connect();
            double end = Stage.Time.RealNow + FirstTimeoutSeconds;
            yield return Wait.Until(() => reach != ServiceState.Offline || probe.IsOver || Stage.Time.RealNow >= end);
        }
        looked();
    }

    /// <summary>Probes; even a late answer counts.</summary>
    Request Connect()
    {
        string? asked = session.Token;
        var probe = new Request(answer =>
        {
            // Something else has answered, such as a hotel's login page.
            if (answer.Error("ERROR") == unreadable) reach = ServiceState.Offline;
            else if (session.Token == asked) onConnected?.Invoke(answer);
        });
        Ask("connect", new(), probe, null);
        return probe;
    }

    public void Send(string name, DataTree attributes, Action<BackendAnswer> answered, float seconds = TimeoutSeconds, string? id = null)
    {
        if (reach == ServiceState.Offline)
        {
            answered(BackendAnswer.Failed("unavailable"));
            return;
        }
        Request request = null!;
        request = new(answer =>
        {
            open.Remove(request);
            if (answer.HasErrors && !IsOrdinary(answer.ErrorCode)) Log.Warning($"{name:public} failed: {answer.ErrorCode:public}");
            answered(answer);
        });
        open.Add(request);
        Ask(name, attributes, request, seconds, id);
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

    void Ask(string name, DataTree attributes, Request request, float? seconds, string? id = null)
    {
        string text = new DataTree { ["kind"] = name, ["id"] = id ?? Guid.NewGuid().ToString("N"), ["attributes"] = attributes }.ToJson();
        (request.SentAt, request.IsUrgent) = (Stage.Time.RealNow, IsPlayerWaiting());
        Run(Receive(request, text));
        Run(TimeOut(request, seconds));
    }

    IEnumerator<Wait?> Receive(Request request, string text)
    {
        string? token = session.Token;
        for (float pause = 1, busy = 0; ; pause = Math.Min(pause * 2, longestPause))
        {
            var work = Exchange(transport.Ask(token, text, GameContext.Current.UtcNow()));
            float latency = transport.SimulatedLatency;
            onTheWay.Add(work);
            yield return null;                      // never calls back before the caller returns
            yield return Wait.Until(work);
            onTheWay.Remove(work);
            if (latency > 0) yield return Wait.RealSeconds(latency);

            var answer = work.Result;
            bool isBusy = answer?.Error("ERROR") == IBackendTransport.Busy;
            if (!isBusy || busy > longestBusy)
            {
                if (answer is not null && !isBusy) (reach, lastAnswer) = (ServiceState.Online, Stage.Time.RealNow);
                else if (!request.IsOver) MarkOffline();
                request.Answer(answer ?? BackendAnswer.Failed("unavailable"));
                yield break;
            }

            float wait = pause * (.5f + Random.Shared.NextSingle());            // random, or all games of a school would return at once
            busy += wait;
            if (reach == ServiceState.Online && !request.IsUrgent) request.SentAt = Stage.Time.RealNow + wait;
            yield return Wait.RealSeconds(wait);
            if (request.IsOver) yield break;
        }
    }

    /// <summary>Null if there was no answer.</summary>
    static async Task<BackendAnswer?> Exchange(Task<string?> asked)
    {
        try
        {
            if (await asked.ConfigureAwait(false) is not { } text) return null;
            return BackendAnswer.Parse(text) ?? BackendAnswer.Failed(unreadable);
        }
        catch (Exception error)
        {
            Log.Warning($"the service cannot be reached: {error}");
            return null;
        }
    }

    /// <summary>
    /// Without a timeout, the request stays open; only the service counts as offline. Until the service's first answer, all timeouts are
    /// short.
    /// </summary>
    IEnumerator<Wait?> TimeOut(Request request, float? seconds)
    {
        bool isFirst = reach == ServiceState.Unknown;
        float Timeout() => isFirst && reach != ServiceState.Online ? FirstTimeoutSeconds : seconds ?? FirstTimeoutSeconds;
        yield return Wait.Until(() => request.IsOver || Stage.Time.RealNow >= request.SentAt + Timeout());
        if (request.IsOver) yield break;
        // If another request has just been answered, the line is only slow, or busy with an upload.
        bool isSlow = lastAnswer >= Math.Max(request.SentAt, Stage.Time.RealNow - FirstTimeoutSeconds);
        if (!isSlow) MarkOffline();
        if (seconds is not null) request.Answer(BackendAnswer.Failed("silence"));
    }

    /// <summary>
    /// A probe follows at once, over a new connection: often only one answer or the old connection was lost, and a retry would work.
    /// The next failure waits for the regular probe, as each success sends the pending scores again: a server that fails only on
    /// those would get them without a pause.
    /// </summary>
    void MarkOffline()
    {
        bool wasThere = reach == ServiceState.Online;
        reach = ServiceState.Offline;
        if (!wasThere) return;
        transport.Reconnect();
        if (Stage.Time.RealNow < nextQuickProbe) return;
        nextQuickProbe = Stage.Time.RealNow + SecondsBetweenProbes;
        Connect();
    }
}
