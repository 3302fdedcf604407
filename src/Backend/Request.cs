namespace Zelva.Backend;

/// <summary>One thing that a game asks for.</summary>
/// <param name="Kind">The event's name, such as "GLOBAL_SCORE", or one of the requests that are no events (see the README).</param>
/// <param name="Id">Made by the sender, another one for each request. A request sent again under its old id counts once.</param>
public sealed record Request(string Kind, JsonObject Attributes, string Id = "")
{
    public override string ToString() => Json.Write(ToJson());

    public JsonObject ToJson() => new() { ["kind"] = Kind, ["id"] = Id, ["attributes"] = Attributes.DeepClone() };

    /// <summary>Nothing when the text is no request.</summary>
    public static Request? Parse(string json) =>
        Json.Parse(json) is JsonObject request && Text(request, "kind") is { } kind && request["attributes"] is null or JsonObject
            ? new(kind, request["attributes"]?.DeepClone() as JsonObject ?? [], Text(request, "id") ?? "")
            : null;

    static string? Text(JsonObject request, string name) => request[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;
}
