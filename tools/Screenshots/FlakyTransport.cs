using System.Text.RegularExpressions;

namespace Zelva.Screenshots;

/// <summary>The way to the town on its good and bad days.</summary>
sealed partial class FlakyTransport(IBackendTransport town) : IBackendTransport
{
    public enum Mood { Fine, Empty, Slow, Gone, Sour, SignedOut }

    public Mood Today { get; set; }

    /// <summary>What everybody is called instead, if not by their own names.</summary>
    public string? Everybody { get; set; }

    /// <summary>What the postman brings next, instead of the town's own letters.</summary>
    public string? Post { get; set; }

    public bool IsLocal => town.IsLocal;
    public string? Server => town.Server;

    public async Task<string?> Ask(string? token, string request, DateTime now)
    {
        if (Today == Mood.Gone) return null;
        if (Today == Mood.Sour && !request.Contains("\"connect\"")) return """{"data":{},"errors":{"ERROR":"soup"}}""";
        if (Today == Mood.SignedOut) return """{"data":{},"errors":{"authentication":"signed-out"}}""";
        if (Today == Mood.Empty)
            foreach (var (kind, nothing) in ((string, string)[])[("boardTop", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""), ("boardAroundPlayer", """{"data":{},"errors":{"leaderboardShortCode":"NO_ENTRY"}}"""),
                ("inbox", """{"data":{"messages":[]}}"""), ("GET_PLAYER_AWARDS", """{"data":{"score":0}}"""), ("FIND_PLAYERS", """{"data":{"playerList":[]}}""")])
                if (request.Contains($"\"{kind}\"")) return nothing;
        if (Post is { } post && request.Contains("\"CHECK_ANNOUNCEMENTS\""))
        {
            Post = null;
            return $$"""{"data":{{post}}}""";
        }
        string? answer = await town.Ask(token, request, now);
        return answer is null || Everybody is null ? answer : Name().Replace(answer, match => $"\"{match.Groups[1]}\":{System.Text.Json.JsonSerializer.Serialize(Everybody)}");
    }

    public void Dispose() => town.Dispose();

    [GeneratedRegex("\"(userName|displayName|player|extraString|firstName|lastName)\":\"[^\"]*\"")]
    private static partial Regex Name();
}
