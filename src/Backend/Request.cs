using System.Text;
using System.Text.Json;

namespace Zelva.Backend;

/// <summary>Request of a game.</summary>
/// <param name="Kind">Name of the event, such as "GLOBAL_SCORE", or of another request in the README.</param>
/// <param name="Id">Idempotency key, chosen by the sender: a retry with the same id counts once.</param>
public sealed record Request(string Kind, JsonObject Attributes, string Id = "")
{
    /// <summary>Limit of JSON tokens. The longest request, a round of votes, has about 40.</summary>
    const int mostValues = 500;

    /// <summary>Size as received; 0 if made here.</summary>
    public int Bytes { get; private init; }

    public override string ToString() => Json.Write(ToJson());

    public JsonObject ToJson() => new() { ["kind"] = Kind, ["id"] = Id, ["attributes"] = Attributes.DeepClone() };

    /// <summary>Null if the text is no request.</summary>
    public static Request? Parse(string json) => Parse(Encoding.UTF8.GetBytes(json));

    public static Request? Parse(ReadOnlySpan<byte> json)
    {
        if (!HasFewValues(json) || Json.Parse(json) is not JsonObject request || Text(request, "kind") is not { } kind) return null;
        request.Remove("attributes", out var attributes);
        return attributes is null or JsonObject ? new(kind, attributes as JsonObject ?? [], Text(request, "id") ?? "") { Bytes = json.Length } : null;
    }

    /// <summary>Reads the kind from the first bytes. Null if another property comes first.</summary>
    public static string? KindOf(ReadOnlySpan<byte> beginning)
    {
        var reader = new Utf8JsonReader(beginning, isFinalBlock: false, default);
        try
        {
            bool beginsWithKind = reader.Read() && reader.Read()
                && reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals("kind");
            return beginsWithKind && reader.Read() && reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { return null; }
    }

    /// <summary>Counts tokens before parsing: a million small values would take as much memory as a thousand saves.</summary>
    static bool HasFewValues(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        try
        {
            int count = 0;
            while (reader.Read()) if (++count > mostValues) return false;
            return true;
        }
        catch (JsonException) { return false; }
    }

    static string? Text(JsonObject request, string name) => request[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;
}
