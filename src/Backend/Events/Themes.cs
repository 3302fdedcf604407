namespace Zelva.Backend;

/// <summary>The yay-or-nay themes in their rotation: what they are called, how the host opens them, and what one wears.</summary>
sealed class Themes(Func<string, string?> readContent)
{
    readonly Lazy<JsonNode[]> themes = new(() => Json.Parse(readContent("Data/Week/themes.json"))?["themes"] is JsonArray all ? [.. all.OfType<JsonNode>()] : []);

    JsonNode? this[long theme] => themes.Value is { Length: > 0 } all ? all[(int)((theme % all.Length + all.Length) % all.Length)] : null;

    public string Name(long theme, string language) => Text(theme, language, "name") ?? $"{theme}";
    public string? Opening(long theme, string language) => Text(theme, language, "opening");
    string? Text(long theme, string language, string what) => this[theme]?[language]?[what]?.GetValue<string>();

    /// <summary>Two residents who have dressed for it.</summary>
    public string? Picture(long theme) => this[theme]?["id"]?.GetValue<string>() is { } id ? $"theme_{id}.jpg" : null;

    public JsonArray Wear(long theme) => this[theme]?["wear"] as JsonArray ?? [];
}
