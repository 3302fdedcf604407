namespace Zelva.Rules;

/// <summary>
/// All that the code knows about a language. English is the original, whose texts are in the tables themselves; those of others are in a
/// folder of their own. The settings have a button for each, and the backend's texts are in both.
/// </summary>
public sealed record Language(GameLanguage Id, string Code)
{
    public static readonly Language English = new(GameLanguage.English, "en")
    {
        Ordinal = static number => number + ((number % 100) is 11 or 12 or 13 ? "th" : (number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" }),
        JobsHaveArticles = true,
    };

    public static readonly Language Spanish = new(GameLanguage.Spanish, "es")
    {
        Folder = "spanish", TownNames = "town_names_spanish",
        Thousands = "\u00A0", SmallestGrouped = 10_000, BeforeUnit = "\u00A0", Ordinal = static number => number + ".º",
        ArticlesOfInterests = ["los", "las", "la", "el"], HasGenderEndings = true,
    };

    /// <summary>By number, as in the player's settings.</summary>
    public static readonly IReadOnlyList<Language> All = [English, Spanish];

    public static Language Current => All[(int)SpreadsheetDatabase.Instance.CurrentLanguage];

    /// <param name="code">As of a request or a system: "es" or "es-MX". English for all that the game does not speak.</param>
    public static Language Of(string code) => All.FirstOrDefault(language => code.StartsWith(language.Code, StringComparison.OrdinalIgnoreCase)) ?? English;

    /// <summary>Folder of the translated texts in "TextFiles/Translated", and the column with them.</summary>
    public string Folder { get; private init; } = "";

    /// <summary>Table of the parts from which towns are named.</summary>
    public string TownNames { get; private init; } = "town_names";

    /// <summary>Between groups of three digits.</summary>
    public string Thousands { get; private init; } = ",";

    /// <summary>Smaller numbers have no groups.</summary>
    public int SmallestGrouped { get; private init; }

    /// <summary>Between a number and its unit.</summary>
    public string BeforeUnit { get; private init; } = "";

    public required Func<int, string> Ordinal { get; init; }

    /// <summary>"a teacher".</summary>
    public bool JobsHaveArticles { get; private init; }

    /// <summary>Left out in lists: "tenis" in place of "el tenis".</summary>
    public string[] ArticlesOfInterests { get; private init; } = [];

    /// <summary>Whether words follow the gender of a person: see <see cref="TranslationText"/>.</summary>
    public bool HasGenderEndings { get; private init; }
}
