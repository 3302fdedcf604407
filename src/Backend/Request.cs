using System.Text.Json;

namespace Zelva.Backend;

/// <summary>One thing that a game asks for.</summary>
/// <param name="Kind">The event's name, such as "GLOBAL_SCORE", or one of the requests that are no events (see the README).</param>
/// <param name="Id">Made by the sender, another one for each request. A request sent again under its old id counts once.</param>
public sealed record Request(string Kind, JsonObject Attributes, string Id = "")
{
    public JsonObject ToJson() => new() { ["kind"] = Kind, ["id"] = Id, ["attributes"] = Attributes.DeepClone() };

    /// <summary>Nothing when the text is no request.</summary>
    public static Request? Parse(string json)
    {
        try
        {
            return JsonNode.Parse(json) is JsonObject request && request["kind"]?.GetValue<string>() is { } kind
                ? new(kind, request["attributes"]?.DeepClone() as JsonObject ?? [], request["id"]?.GetValue<string>() ?? "")
                : null;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException) { return null; }
    }
}
