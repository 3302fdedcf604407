using System.Text.RegularExpressions;

namespace Zelva.SoakTest;

/// <summary>Checks the screen's texts twice a second: no raw keys, placeholders or untranslated texts.</summary>
sealed partial class TextChecker(Findings findings, HashSet<string> foreign) : Component
{
    double next;

    protected override void LateUpdate()
    {
        if (Stage.Time.RealNow < next) return;
        next = Stage.Time.RealNow + .5;
        foreach (string text in Stage.Texts())
            if (text.Contains("ERROR") || Unfilled().IsMatch(text)) findings.Add($"raw text on the screen: “{text}”");
            else if (foreign.Contains(text)) findings.Add($"is not translated: “{text}”");
    }

    /// <summary>Finds texts of one language that the other never uses.</summary>
    public static HashSet<string> TextsOnlyIn(string language, string otherwise)
    {
        var (own, other) = (TextsOf(language), TextsOf(otherwise));
        return [.. own.Where(IsTranslated).Select(text => text.Value).Except(other.Values)];

        bool IsTranslated(KeyValuePair<string, string> text) =>
            text.Value.Length > 3 && other.GetValueOrDefault(text.Key) is { } translated && translated != text.Value;
    }

    static Dictionary<string, string> TextsOf(string language)
    {
        GameContext.Current = new() { DeviceLanguage = language };
        var database = SpreadsheetDatabase.Instance;
        database.Initialise();
        database.SetLanguage(Language.Of(language).Id);
        return new(database.AllGameText);
    }

    [GeneratedRegex(@"@[a-zA-Z]{3}|(^|\s)#[a-z]{3}")]
    private static partial Regex Unfilled();
}
