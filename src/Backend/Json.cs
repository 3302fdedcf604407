using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelva.Backend;

static class Json
{
    /// <summary>Half of the traffic is JSON inside JSON, where six characters a quote are a waste.</summary>
    static readonly JsonSerializerOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(JsonNode node) => node.ToJsonString(writing);

    /// <summary>Null if the text is no JSON.</summary>
    public static JsonNode? Parse(string? text, int deepest = 64) => text is null ? null : Parse(Encoding.UTF8.GetBytes(text), deepest);

    public static JsonNode? Parse(ReadOnlySpan<byte> text, int deepest = 64)
    {
        try
        {
            var node = JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false, MaxDepth = deepest });
            // A lone surrogate, escaped as "\ud800", only throws when the text is written.
            if (text.IndexOf(@"\ud"u8) >= 0 || text.IndexOf(@"\uD"u8) >= 0) node?.ToJsonString();
            return node;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { return null; }
    }

    /// <summary>Items of a list in a JSON file; empty if the file or the list is missing.</summary>
    public static JsonNode[] List(string? file, string name) => Parse(file)?[name] is JsonArray items ? [.. items.OfType<JsonNode>()] : [];

    /// <summary>Parses stored JSON. A text that the disk has damaged is an empty object, as the list around it is still good.</summary>
    public static JsonObject Object(string text) => Parse(text) as JsonObject ?? [];
}
