namespace Zelva.Game;

/// <summary>
/// Queue of requests for one connection. While some are on the way, others wait; then these travel together, in their order. So a
/// page with ten questions opens after one or two answers' time, and no request overtakes another.
/// </summary>
/// <param name="received">Called with each answer; null without one.</param>
sealed class RequestQueue(IBackendTransport transport, Action<ServiceRequest, BackendAnswer?> received) : Component
{
    /// <summary>In characters, which have up to three bytes. The service takes 64 KB.</summary>
    const int longestBundle = 20_000;

    readonly List<ServiceRequest> waiting = [];
    readonly HashSet<Task> onTheWay = [];

    /// <summary>The exchange for which others wait.</summary>
    Task? current;

    /// <summary>When the last answer came, in the stage's real time.</summary>
    public double LastAnswer { get; private set; } = -1;

    public void Add(ServiceRequest request) => waiting.Add(request);

    public bool Contains(ServiceRequest request) => waiting.Contains(request);

    /// <summary>Takes back a request that still waits.</summary>
    public void Remove(ServiceRequest request) => waiting.Remove(request);

    /// <summary>Sends what waits over a new connection, as the old one may be lost. Its late answers still count.</summary>
    public void Reconnect()
    {
        transport.Reconnect();
        current = null;
    }

    /// <summary>Sends all that waits, before the program ends.</summary>
    public void Flush(TimeSpan longest)
    {
        while (waiting.Count > 0) Send(NextBundle());
        Task.WhenAll(onTheWay).Wait(longest);
    }

    /// <summary>Sends after all others have asked, so that the questions of a page travel together.</summary>
    protected override void LateUpdate()
    {
        if (current is null && waiting.Count > 0) Run(Exchange(NextBundle()));
    }

    ServiceRequest[] NextBundle()
    {
        var first = waiting[0];
        int count = 1, length = first.Text.Length;
        while (transport.TakesBundles && count < waiting.Count && waiting[count].CanTravelWith(first))
        {
            length += waiting[count].Text.Length;
            if (length > longestBundle) break;
            count++;
        }
        ServiceRequest[] bundle = [.. waiting.Take(count)];
        waiting.RemoveRange(0, count);
        return bundle;
    }

    IEnumerator<Wait?> Exchange(ServiceRequest[] bundle)
    {
        var work = Send(bundle);
        float latency = transport.SimulatedLatency;
        current = work;
        yield return Wait.Until(work);
        onTheWay.Remove(work);
        if (latency > 0) yield return Wait.RealSeconds(latency);

        if (current == work) current = null;
        if (work.Result.Any(answer => answer is { IsBusy: false })) LastAnswer = Stage.Time.RealNow;
        foreach (var (request, answer) in bundle.Zip(work.Result)) Run(Pass(request, answer));
    }

    /// <summary>A routine for each answer, as an exception in a callback ends it and would lose the others' answers.</summary>
    IEnumerator<Wait?> Pass(ServiceRequest request, BackendAnswer? answer)
    {
        received(request, answer);
        yield break;
    }

    Task<BackendAnswer?[]> Send(ServiceRequest[] bundle)
    {
        foreach (var request in bundle) request.SentAt = Math.Min(request.SentAt, Stage.Time.RealNow);
        var work = Ask(bundle[0].Token, Array.ConvertAll(bundle, request => request.Text), GameContext.Current.UtcNow());
        onTheWay.Add(work);
        return work;
    }

    async Task<BackendAnswer?[]> Ask(string? token, string[] requests, DateTime now)
    {
        try { return Array.ConvertAll(await transport.Ask(token, requests, now).ConfigureAwait(false), BackendAnswer.Parse); }
        catch (Exception error)
        {
            Log.Warning($"the service cannot be reached: {error}");
            return new BackendAnswer?[requests.Length];
        }
    }
}
