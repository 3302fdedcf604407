using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelva.Backend;

static class Json
{
    /// <summary>Half of what travels is JSON inside JSON: every quote as six signs would be a waste.</summary>
    static readonly JsonSerializerOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(JsonNode node) => node.ToJsonString(writing);

    /// <summary>Nothing when the text is no JSON.</summary>
    public static JsonNode? Parse(string? text, int deepest = 64) => text is null ? null : Parse(Encoding.UTF8.GetBytes(text), deepest);

    public static JsonNode? Parse(ReadOnlySpan<byte> text, int deepest = 64)
    {
        try
        {
            var node = JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false, MaxDepth = deepest });
            // Half a letter, spelled "\ud800", is only noticed by whoever writes the text down again.
            if (text.IndexOf(@"\ud"u8) >= 0 || text.IndexOf(@"\uD"u8) >= 0) node?.ToJsonString();
            return node;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException) { return null; }
    }

    /// <summary>A text that was checked when it came.</summary>
    public static JsonObject Object(string text) => (JsonObject)JsonNode.Parse(text)!;
}
