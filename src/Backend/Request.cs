using System.Text;
using System.Text.Json;

namespace Zelva.Backend;

/// <summary>One thing that a game asks for.</summary>
/// <param name="Kind">The event's name, such as "GLOBAL_SCORE", or one of the requests that are no events (see the README).</param>
/// <param name="Id">Made by the sender, another one for each request. A request sent again under its old id counts once.</param>
public sealed record Request(string Kind, JsonObject Attributes, string Id = "")
{
    /// <summary>Names and brackets count, too. A round of votes, the longest request, has some forty.</summary>
    const int MostValues = 500;

    /// <summary>How much was sent; nothing when it was not.</summary>
    public int Bytes { get; private init; }

    public override string ToString() => Json.Write(ToJson());

    public JsonObject ToJson() => new() { ["kind"] = Kind, ["id"] = Id, ["attributes"] = Attributes.DeepClone() };

    /// <summary>Nothing when the text is no request.</summary>
    public static Request? Parse(string json) => Parse(Encoding.UTF8.GetBytes(json));

    public static Request? Parse(ReadOnlySpan<byte> json)
    {
        if (!HasFewValues(json) || Json.Parse(json) is not JsonObject request || Text(request, "kind") is not { } kind) return null;
        request.Remove("attributes", out var attributes);
        return attributes is null or JsonObject ? new(kind, attributes as JsonObject ?? [], Text(request, "id") ?? "") { Bytes = json.Length } : null;
    }

    /// <summary>The kind, read from the first bytes. Nothing when something else comes first.</summary>
    public static string? KindOf(ReadOnlySpan<byte> beginning)
    {
        var reader = new Utf8JsonReader(beginning, isFinalBlock: false, default);
        try { return reader.Read() && reader.Read() && reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals("kind") && reader.Read() && reader.TokenType == JsonTokenType.String ? reader.GetString() : null; }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { return null; }
    }

    /// <summary>Looked at before anything is made of them: a million small values take as much memory as a thousand games.</summary>
    static bool HasFewValues(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        try
        {
            int count = 0;
            while (reader.Read()) if (++count > MostValues) return false;
            return true;
        }
        catch (JsonException) { return false; }
    }

    static string? Text(JsonObject request, string name) => request[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;
}
