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

    public enum ServiceState { Fine, Empty, Slow, Offline, Failing, SignedOut }

    public ServiceState State { get; set; }

    /// <summary>Failure of the next request only.</summary>
    public NetworkFailure Next { get; set; }

    /// <summary>Name that replaces those of all players, if not null.</summary>
    public string? PlayerName { get; set; }

    /// <summary>Next answer to CHECK_ANNOUNCEMENTS, instead of the service's.</summary>
    public string? Post { get; set; }

    public bool IsLocal => service.IsLocal;
    public string? Server => service.Server;
    public Uri? Home => service.Home;
    public string? Letters => service.Letters;
    public TimeSpan ClockOffset => service.ClockOffset;
    public float SimulatedLatency { get; private set; }

    public async Task<string?> Ask(string? token, string request, DateTime now)
    {
        var failure = Next;
        Next = NetworkFailure.None;
        SimulatedLatency = failure == NetworkFailure.Lost ? float.PositiveInfinity : failure == NetworkFailure.Late || State == ServiceState.Slow ? late : 0;
        if (failure == NetworkFailure.Twice) await service.Ask(token, request, now);
        string? answer = State == ServiceState.Offline ? null : Pretend(request) ?? Rename(await service.Ask(token, request, now));
        return failure == NetworkFailure.Corrupted ? answer?[..(answer.Length / 2)] : answer;
    }

    /// <summary>The answer in place of the service's, or null.</summary>
    string? Pretend(string request)
    {
        if (State == ServiceState.Failing && !request.Contains("\"connect\"")) return """{"data":{},"errors":{"ERROR":"soup"}}""";
        if (State == ServiceState.SignedOut) return """{"data":{},"errors":{"authentication":"signed-out"}}""";
        if (State == ServiceState.Empty)
            foreach (var (kind, nothing) in ((string, string)[])[("boardTop", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""), ("boardAroundPlayer", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""),
                ("inbox", """{"data":{"messages":[]}}"""), ("GET_PLAYER_AWARDS", """{"data":{"score":0}}"""), ("FIND_PLAYERS", """{"data":{"playerList":[]}}""")])
                if (request.Contains($"\"{kind}\"")) return nothing;
        if (Post is not { } post || !request.Contains("\"CHECK_ANNOUNCEMENTS\"")) return null;
        Post = null;
        return $$"""{"data":{{post}}}""";
    }

    string? Rename(string? answer) => answer is null || PlayerName is null ? answer
        : Name().Replace(answer, match => $"\"{match.Groups[1]}\":{JsonSerializer.Serialize(PlayerName)}");

    public void Dispose() => service.Dispose();

    [GeneratedRegex("\"(userName|displayName|player|extraString|firstName|lastName)\":\"[^\"]*\"")]
    private static partial Regex Name();
}
