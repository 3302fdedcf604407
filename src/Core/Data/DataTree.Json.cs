using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zelva.Core;

public sealed partial class DataTree
{
    static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = MaxDepth + 1 };
    static readonly JsonWriterOptions Pretty = Compact with { Indented = true, NewLine = "\n" };
    static readonly JsonReaderOptions Reading = new() { MaxDepth = MaxDepth, CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public string ToJson(bool pretty = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, pretty ? Pretty : Compact)) Write(writer, this);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Parses a JSON text. Null if it is broken or nested too deep.</summary>
    public static DataTree? ParseJson(string? text) => text is null ? null : ParseJson(Encoding.UTF8.GetBytes(text));

    public static DataTree? ParseJson(ReadOnlySpan<byte> text)
    {
        if (text.StartsWith("\uFEFF"u8)) text = text[3..];
        var reader = new Utf8JsonReader(text, Reading);
        try
        {
            if (!reader.Read()) return null;
            var tree = Read(ref reader);
            return reader.Read() ? null : tree;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)   // the second: half a surrogate pair in a text
        {
            return null;
        }
    }

    static void Write(Utf8JsonWriter writer, DataTree? node)
    {
        switch (node?.Kind ?? DataKind.Null)
        {
            case DataKind.Array:
                writer.WriteStartArray();
                foreach (var item in node!.Items) Write(writer, item);
                writer.WriteEndArray();
                break;
            case DataKind.Object:
                writer.WriteStartObject();
                foreach (var (name, value) in node!.Members)
                {
                    writer.WritePropertyName(name);
                    Write(writer, value);
                }
                writer.WriteEndObject();
                break;
            case DataKind.Double: WriteReal(writer, node!.AsDouble!.Value); break;
            case DataKind.Int64: writer.WriteNumberValue(node!.bits); break;
            case DataKind.Boolean: writer.WriteBooleanValue(node!.bits != 0); break;
            case DataKind.String: writer.WriteStringValue(node!.Text); break;
            default: writer.WriteNullValue(); break;
        }
    }

    // Floats keep a decimal point even when whole: without it, 2.0 would be read back as the integer 2.
    static void WriteReal(Utf8JsonWriter writer, double number)
    {
        if (!double.IsFinite(number))
        {
            writer.WriteNullValue();
            return;
        }
        string text = number.ToString("R", CultureInfo.InvariantCulture);
        writer.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0", skipInputValidation: true);
    }

    static DataTree Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                var items = new List<DataTree?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Read(ref reader));
                return new(items);
            case JsonTokenType.StartObject:
                var members = new OrderedDictionary<string, DataTree?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string name = reader.GetString()!;
                    reader.Read();
                    members[name] = Read(ref reader);
                }
                return new(members);
            case JsonTokenType.Number:
                bool isReal = reader.ValueSpan.ContainsAny(".eE"u8);
                return !isReal && reader.TryGetInt64(out long whole) ? new(whole) : new(reader.GetDouble());
            case JsonTokenType.String: return new(reader.GetString()!);
            case JsonTokenType.True: return new(true);
            case JsonTokenType.False: return new(false);
            default: return Null;
        }
    }
}
