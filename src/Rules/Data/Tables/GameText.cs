namespace Zelva.Rules;

/// <summary>Texts for the player, by key. A missing one shows as "ERROR: " and its key, so that it is noticed.</summary>
public static class GameText
{
    public static string GetString(string? key) => GetStringOrNull(key) ?? "ERROR: " + key;

    public static string? GetStringOrNull(string? key) =>
        string.IsNullOrEmpty(key) ? null : SpreadsheetDatabase.Instance.GetGameText(key);

    /// <summary>Picks one of the variants: the texts of key, key + "a", key + "b" ... up to the first gap.</summary>
    public static string GetVariantString(string key) => GetVariant(key, GameContext.Current.Get<HeardVariants>().Pick(key, CountVariants(key)));

    /// <summary>Whether a variant is still unheard.</summary>
    public static bool HasUnheardVariant(string key) => GameContext.Current.Get<HeardVariants>().HasNews(key, CountVariants(key));

    /// <summary>Rotates daily.</summary>
    public static string GetVariantOfDay(string key, DateTime day) => GetVariant(key, (int)(day.Ticks / TimeSpan.TicksPerDay) % CountVariants(key));

    static string GetVariant(string key, int number) => GetString(number == 0 ? key : key + (char)('a' + number - 1));

    static int CountVariants(string key)
    {
        int count = 1;
        while (GetStringOrNull(key + (char)('a' + count - 1)) is not null) count++;
        return count;
    }

    /// <summary>
    /// Fills in placeholders, such as "@name". Values are escaped, since many come from players: tags and placeholders in them are
    /// shown as typed.
    /// </summary>
    public static string Fill(string key, params ReadOnlySpan<(string Name, object? Value)> values) => FillIn(GetString(key), null, values);

    /// <param name="about">The text's subject, for Spanish endings.</param>
    public static string Fill(string key, Character? about, params ReadOnlySpan<(string Name, object? Value)> values) => FillIn(GetString(key), about, values);

    /// <summary>The same for a text instead of a key, such as a variant.</summary>
    public static string FillIn(string text, Character? about, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        var filled = new System.Text.StringBuilder();
        int done = 0;
        for (int at = text.IndexOf('@'); at >= 0; at = text.IndexOf('@', at + 1))
        {
            // Longest wins: "@clientName", not "@client".
            string? name = null, value = null;
            foreach (var (candidate, content) in values)
                if (candidate.Length > (name?.Length ?? 0) && string.CompareOrdinal(text, at + 1, candidate, 0, candidate.Length) == 0)
                    (name, value) = (candidate, $"{content}");
            if (name is null) continue;
            filled.Append(Agree(text[done..at])).Append(ToolBox.EscapeTags(value));
            done = at + 1 + name.Length;
            at = done - 1;
        }
        return filled.Append(Agree(text[done..])).ToString();

        string Agree(string part) => about is null ? part : TranslationText.ReplaceGenderText(part, about.GetGender())!;
    }

    public static bool HasVariants(string key) => GetStringOrNull(key + "a") is not null;

    /// <summary>As <see cref="GetString"/>, for once hard-coded texts.</summary>
    public static string Updated(string key) => GetString(key);

    /// <summary>Marks a text that needs no translation.</summary>
    public static string Hardcoded(string text) => text;
    public static string HardcodedZelva(string text) => text;
    public static string HardcodedFormat(string text, params string[] values) => string.Format(text, values);
}
