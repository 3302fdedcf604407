namespace Zelva.Game;

/// <summary>Every text that a player reads, by its key. A gap shows as "ERROR: " and the key, where it is seen and mended.</summary>
public static class GameText
{
    public static string GetString(string? key) => GetStringOrNull(key) ?? "ERROR: " + key;

    public static string? GetStringOrNull(string? key) =>
        string.IsNullOrEmpty(key) ? null : SpreadsheetDatabase.Instance.GetGameText(key);

    /// <summary>One of the ways to say it: the texts of the key, key + "a", key + "b" ... up to the first gap.</summary>
    public static string GetVariantString(string key)
    {
        if (GetStringOrNull(key) is not { } first) return "ERROR: " + key;
        int count = 1;
        while (GetStringOrNull(key + (char)('a' + count - 1)) is not null) count++;
        int picked = GameContext.Current.Get<HeardVariants>().Pick(key, count);
        return picked == 0 ? first : GetString(key + (char)('a' + picked - 1));
    }

    public static bool HasVariants(string key) => GetStringOrNull(key + "a") is not null;

    /// <summary>As <see cref="GetString"/>, for texts that once stood in code.</summary>
    public static string Updated(string key) => GetString(key);

    /// <summary>Marks a text that is shown as it stands, in every language.</summary>
    public static string Hardcoded(string text) => text;
    public static string HardcodedZelva(string text) => text;
    public static string HardcodedFormat(string text, params string[] values) => string.Format(text, values);
}
