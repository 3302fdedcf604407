namespace Zelva.Backend;

/// <summary>Rotation of yay-or-nay themes, with their names, the host's lines and the clothes that suit them.</summary>
sealed class Themes(Func<string, string?> readContent)
{
    readonly Lazy<JsonNode[]> themes = new(() => Json.List(readContent("Data/Week/themes.json"), "themes"));

    JsonNode? this[long theme] => themes.Value is { Length: > 0 } all ? all[(int)((theme % all.Length + all.Length) % all.Length)] : null;

    /// <summary>Without a list of themes, the players choose.</summary>
    public string Name(long theme, string language) => Text(theme, language, "name") ?? (language == "es" ? "A tu gusto" : "Free choice");

    public string? Opening(long theme, string language) => Text(theme, language, "opening");
    string? Text(long theme, string language, string what) => this[theme]?[language]?[what]?.GetValue<string>();

    /// <summary>Shows two residents dressed for it.</summary>
    public string? Picture(long theme) => this[theme]?["id"]?.GetValue<string>() is { } id ? $"theme_{id}.jpg" : null;

    public JsonArray Wear(long theme) => this[theme]?["wear"] as JsonArray ?? [];
}
