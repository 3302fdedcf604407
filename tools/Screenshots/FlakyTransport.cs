using System.Text.RegularExpressions;

namespace Zelva.Screenshots;

/// <summary>Transport with simulated failures, for tests.</summary>
sealed partial class FlakyTransport(IBackendTransport town) : IBackendTransport
{
    public enum ServiceState { Fine, Empty, Slow, Offline, Failing, SignedOut }

    public ServiceState State { get; set; }

    /// <summary>Name that replaces those of all players, if not null.</summary>
    public string? PlayerName { get; set; }

    /// <summary>Next answer to CHECK_ANNOUNCEMENTS, instead of the service's.</summary>
    public string? Post { get; set; }

    public bool IsLocal => town.IsLocal;
    public string? Server => town.Server;

    public async Task<string?> Ask(string? token, string request, DateTime now)
    {
        if (State == ServiceState.Offline) return null;
        if (State == ServiceState.Failing && !request.Contains("\"connect\"")) return """{"data":{},"errors":{"ERROR":"soup"}}""";
        if (State == ServiceState.SignedOut) return """{"data":{},"errors":{"authentication":"signed-out"}}""";
        if (State == ServiceState.Empty)
            foreach (var (kind, nothing) in ((string, string)[])[("boardTop", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""), ("boardAroundPlayer", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""),
                ("inbox", """{"data":{"messages":[]}}"""), ("GET_PLAYER_AWARDS", """{"data":{"score":0}}"""), ("FIND_PLAYERS", """{"data":{"playerList":[]}}""")])
                if (request.Contains($"\"{kind}\"")) return nothing;
        if (Post is { } post && request.Contains("\"CHECK_ANNOUNCEMENTS\""))
        {
            Post = null;
            return $$"""{"data":{{post}}}""";
        }
        string? answer = await town.Ask(token, request, now);
        return answer is null || PlayerName is null ? answer : Name().Replace(answer, match => $"\"{match.Groups[1]}\":{System.Text.Json.JsonSerializer.Serialize(PlayerName)}");
    }

    public void Dispose() => town.Dispose();

    [GeneratedRegex("\"(userName|displayName|player|extraString|firstName|lastName)\":\"[^\"]*\"")]
    private static partial Regex Name();
}
