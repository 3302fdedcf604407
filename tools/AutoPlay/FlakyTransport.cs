using System.Text.Json;
using System.Text.RegularExpressions;

namespace Zelva.AutoPlay;

/// <summary>What happens to one request on its way.</summary>
public enum NetworkFailure
{
    None,

    /// <summary>The service has worked on it, but its answer never arrives.</summary>
    Lost,

    /// <summary>The answer arrives after the client has given up.</summary>
    Late,

    /// <summary>The service gets the request twice.</summary>
    Twice,

    /// <summary>Half of the answer is missing.</summary>
    Corrupted,
}

/// <summary>Transport that fails on purpose, for tests and tools: once, or until another <see cref="State"/> is set.</summary>
public sealed partial class FlakyTransport(IBackendTransport service) : IBackendTransport
{
    const float late = BackendClient.TimeoutSeconds * 2;

    public enum ServiceState { Fine, Empty, Slow, Offline, Failing, SignedOut, Hostile }

    public ServiceState State { get; set; }

    /// <summary>Random numbers of a hostile service, for a reproducible test.</summary>
    public Random Chance { get; set; } = new(1);

    /// <summary>Failure of the next request only.</summary>
    public NetworkFailure Next { get; set; }

    /// <summary>Seconds until each answer arrives.</summary>
    public float Latency { get; set; }

    /// <summary>Name that replaces those of all players, if not null.</summary>
    public string? PlayerName { get; set; }

    /// <summary>Next answer to CHECK_ANNOUNCEMENTS, instead of the service's.</summary>
    public string? Post { get; set; }

    public bool IsLocal => service.IsLocal;
    public string? Server => service.Server;
    public Uri? Home => service.Home;
    public Task<string?>? GetConfiguration() => service.GetConfiguration();
    public string? Mails => service.Mails;
    public void Reconnect() => service.Reconnect();
    public TimeSpan ClockOffset => service.ClockOffset;
    public float SimulatedLatency { get; private set; }

    public bool TakesBundles => service.TakesBundles;

    public async Task<string?[]> Ask(string? token, string[] requests, DateTime now)
    {
        var failure = Next;
        Next = NetworkFailure.None;
        SimulatedLatency = failure switch
        {
            NetworkFailure.Lost => float.PositiveInfinity,
            NetworkFailure.Late => late,
            _ => State == ServiceState.Slow ? late : Latency,
        };
        if (State == ServiceState.Offline) return new string?[requests.Length];
        string?[] answers = Array.ConvertAll(requests, Pretend);
        string[] others = [.. requests.Where((_, i) => answers[i] is null)];
        if (failure == NetworkFailure.Twice) await service.Ask(token, others, now);
        var real = new Queue<string?>(others.Length > 0 ? await service.Ask(token, others, now) : []);
        return Array.ConvertAll(answers, answer => Damage(answer ?? Rename(real.Dequeue()), failure));
    }

    string? Damage(string? answer, NetworkFailure failure)
    {
        if (State == ServiceState.Hostile && DataTree.ParseJson(answer) is { } tree)
        {
            string distorted = Distort(tree)!.ToJson();
            if (distorted.Length < HttpsTransport.LargestAnswer) answer = distorted;
        }
        return failure == NetworkFailure.Corrupted ? answer?[..(answer.Length / 2)] : answer;
    }

    /// <summary>Answers of a service without any players.</summary>
    static readonly (string Kind, string Answer)[] emptyAnswers =
    [
        ("boardTop", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""),
        ("boardAroundPlayer", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""),
        ("inbox", """{"data":{"messages":[]}}"""),
        ("GET_PLAYER_AWARDS", """{"data":{"score":0}}"""),
        ("FIND_PLAYERS", """{"data":{"playerList":[]}}"""),
    ];

    /// <summary>The answer in place of the service's, or null.</summary>
    string? Pretend(string request)
    {
        if (State == ServiceState.Failing && !request.Contains("\"connect\"")) return """{"data":{},"errors":{"ERROR":"soup"}}""";
        if (State == ServiceState.SignedOut) return """{"data":{},"errors":{"authentication":"signed-out"}}""";
        if (State == ServiceState.Empty)
            foreach (var (kind, nothing) in emptyAnswers)
                if (request.Contains($"\"{kind}\"")) return nothing;
        if (Post is not { } post || !request.Contains("\"CHECK_ANNOUNCEMENTS\"")) return null;
        Post = null;
        return $$"""{"data":{{post}}}""";
    }

    string? Rename(string? answer) => answer is null || PlayerName is null ? answer
        : Name().Replace(answer, match => $"\"{match.Groups[1]}\":{JsonSerializer.Serialize(PlayerName)}");

    /// <summary>Replaces a third of all numbers and texts by extreme ones, and makes some lists very long.</summary>
    DataTree? Distort(DataTree? value)
    {
        bool isKept = Chance.Next(3) > 0;
        switch (value?.Kind)
        {
            case DataKind.Object:
                foreach (string name in value.Members.Keys.ToArray())
                    if (name is not ("token" or "userId")) value[name] = Distort(value[name]);
                return value;
            case DataKind.Array:
                for (int i = 0; i < value.Items.Count; i++) value.Items[i] = Distort(value.Items[i]);
                return isKept || value.Items.Count == 0 ? value : Repeat(value);
            case DataKind.String when DataTree.ParseJson(value.Text) is { Kind: DataKind.Object or DataKind.Array } inner:
                return Distort(inner)!.ToJson();
            case DataKind.String when !isKept:
                string accents = string.Concat(Enumerable.Repeat("a\u0301\n", 2000));
                return ((string[])["", "<b>{0}[#yes]", new('W', 20_000), accents])[Chance.Next(4)];
            case DataKind.Int64 or DataKind.Double when !isKept:
                return ((DataTree[])[int.MaxValue, int.MinValue, -1, 0, long.MaxValue, 253402300799999, 1e300])[Chance.Next(7)];
            default: return value;
        }
    }

    /// <summary>Repeats a list's items, up to 2000 of them or a quarter of the largest answer.</summary>
    static DataTree Repeat(DataTree list)
    {
        int times = Math.Min(2000 / list.Items.Count, HttpsTransport.LargestAnswer / 4 / list.ToJson().Length) + 1;
        return new([.. Enumerable.Repeat(list.Items, times).SelectMany(items => items)]);
    }

    public void Dispose() => service.Dispose();

    [GeneratedRegex("\"(userName|displayName|player|extraString|firstName|lastName)\":\"[^\"]*\"")]
    private static partial Regex Name();
}
