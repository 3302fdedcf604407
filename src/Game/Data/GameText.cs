namespace Zelva.Game;

/// <summary>Every text that a player reads, by its key. A gap shows as "ERROR: " and the key, where it is seen and mended.</summary>
public static class GameText
{
    public static string GetString(string? key) => GetStringOrNull(key) ?? "ERROR: " + key;

    public static string? GetStringOrNull(string? key) =>
        string.IsNullOrEmpty(key) ? null : SpreadsheetDatabase.Instance.GetGameText(key);

    /// <summary>One of the ways to say it: the texts of the key, key + "a", key + "b" ... up to the first gap.</summary>
    public static string GetVariantString(string key) => GetVariant(key, GameContext.Current.Get<HeardVariants>().Pick(key, CountVariants(key)));

    /// <summary>Whether one of them has not been heard lately.</summary>
    public static bool HasUnheardVariant(string key) => GameContext.Current.Get<HeardVariants>().HasNews(key, CountVariants(key));

    /// <summary>One a day, in turn.</summary>
    public static string GetVariantOfDay(string key, DateTime day) => GetVariant(key, (int)(day.Ticks / TimeSpan.TicksPerDay) % CountVariants(key));

    static string GetVariant(string key, int number) => GetString(number == 0 ? key : key + (char)('a' + number - 1));

    static int CountVariants(string key)
    {
        int count = 1;
        while (GetStringOrNull(key + (char)('a' + count - 1)) is not null) count++;
        return count;
    }

    /// <summary>
    /// A text whose placeholders, such as "@name", take these values. Values are shown exactly as they are typed, since many
    /// come from players: whatever looks like a tag or a placeholder in them stays what it is.
    /// </summary>
    public static string Fill(string key, params ReadOnlySpan<(string Name, object? Value)> values) => FillIn(GetString(key), null, values);

    /// <param name="about">Whom the text is about: Spanish endings agree with them.</param>
    public static string Fill(string key, Character? about, params ReadOnlySpan<(string Name, object? Value)> values) => FillIn(GetString(key), about, values);

    /// <summary>The same for a text that is there already, such as one of several variants.</summary>
    public static string FillIn(string text, Character? about, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        var filled = new System.Text.StringBuilder();
        int done = 0;
        for (int at = text.IndexOf('@'); at >= 0; at = text.IndexOf('@', at + 1))
        {
            // "@clientName" is not "@client" with a tail.
            string? name = null, value = null;
            foreach (var (candidate, content) in values)
                if (candidate.Length > (name?.Length ?? 0) && string.CompareOrdinal(text, at + 1, candidate, 0, candidate.Length) == 0)
                    (name, value) = (candidate, $"{content}");
            if (name is null) continue;
            filled.Append(Agree(text[done..at])).Append(ToolBox.AsTyped(value));
            done = at + 1 + name.Length;
            at = done - 1;
        }
        return filled.Append(Agree(text[done..])).ToString();

        string Agree(string part) => about is null ? part : TranslationText.ReplaceGenderText(part, about.GetGender())!;
    }

    public static bool HasVariants(string key) => GetStringOrNull(key + "a") is not null;

    /// <summary>As <see cref="GetString"/>, for texts that once stood in code.</summary>
    public static string Updated(string key) => GetString(key);

    /// <summary>Marks a text that is shown as it stands, in every language.</summary>
    public static string Hardcoded(string text) => text;
    public static string HardcodedZelva(string text) => text;
    public static string HardcodedFormat(string text, params string[] values) => string.Format(text, values);
}
