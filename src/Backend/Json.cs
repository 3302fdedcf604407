using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelva.Backend;

static class Json
{
    /// <summary>Half of what travels is JSON inside JSON: every quote as six signs would be a waste.</summary>
    static readonly JsonSerializerOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly JsonDocumentOptions reading = new() { AllowDuplicateProperties = false };

    public static string Write(JsonNode node) => node.ToJsonString(writing);

    /// <summary>Nothing when the text is no JSON.</summary>
    public static JsonNode? Parse(string? text)
    {
        try { return text is null ? null : JsonNode.Parse(text, documentOptions: reading); }
        catch (JsonException) { return null; }
    }

    /// <summary>A text that was checked when it came.</summary>
    public static JsonObject Object(string text) => (JsonObject)JsonNode.Parse(text)!;
}
