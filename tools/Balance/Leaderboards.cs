using System.Text.Json.Nodes;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>In-process service with the town's leaderboards.</summary>
sealed class Leaderboards : IDisposable
{
    readonly InProcessTransport town = new(Store.InMemory, ContentFolder.Find());
    readonly string token;
    int sent;

    public Leaderboards(DateTime now) => token = (string)Ask("authenticateDevice", now, ("deviceId", new string('a', 32)), ("displayName", "Lola"))["token"]!;

    /// <summary>Gets the player's rank on a running board, and its number of players.</summary>
    public (long Rank, long Entries) Place(string board, DateTime now)
    {
        var answer = Ask("boardAroundPlayer", now, ("board", board), ("count", 1));
        return ((long)answer["rows"]![0]!["rank"]!, (long)answer["entries"]!);
    }

    public JsonObject Ask(string kind, DateTime now, params (string Name, JsonNode? Value)[] attributes)
    {
        var request = new Request(kind, new(attributes.Select(it => KeyValuePair.Create(it.Name, it.Value))), $"request{++sent}");
        return (JsonObject)JsonNode.Parse(town.Ask(token, request.ToString(), now).Result!)!["data"]!;
    }

    public void Dispose() => town.Dispose();
}
