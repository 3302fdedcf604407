using System.Text;

namespace Zelva.Game;

/// <summary>
/// Spanish endings agree with the person spoken of. Its texts write both, the masculine one first: "cansad@oa" is read
/// as "cansado" or "cansada".
/// </summary>
public static class TranslationText
{
    /// <summary>In this order, since some markers begin with another.</summary>
    static readonly (string marker, string male, string female)[] markers =
    [
        ("@oa", "o", "a"),
        ("@alA_la", "al", "a la"),
        ("@a", "", "a"),
        ("@élella", "él", "ella"),
        ("@ella", "el", "la"),
        ("@osas", "os", "as"),
        ("@ea", "e", "a"),
        ("@ínina", "ín", "ina"),
        ("@eresson", "eres", "son"),
        ("@esas", "", "esas"),
        ("@sa", "", "sa"),
        ("@ánana", "án", "ana"),
        ("@orriz", "or", "riz"),
    ];

    public static string? ReplaceGenderText(string? text, Gender subjectGender) =>
        string.IsNullOrEmpty(text) || SpreadsheetDatabase.Instance.CurrentLanguage != GameLanguage.Spanish
            ? text
            : ReplaceSpanishGenderText(text, subjectGender);

    /// <summary>A text without markers comes back as it is, without a copy.</summary>
    public static string ReplaceSpanishGenderText(string text, Gender subjectGender)
    {
        foreach (var (marker, male, female) in markers)
            text = text.Replace(marker, subjectGender == Gender.Male ? male : female, StringComparison.Ordinal);
        return text;
    }

    /// <summary>In place, whatever the language: English texts hold no markers.</summary>
    public static void ReplaceGender(StringBuilder sb, Gender subjectGender) => ReplaceSpanishGender(sb, subjectGender);

    public static void ReplaceSpanishGender(StringBuilder sb, Gender subjectGender)
    {
        foreach (var (marker, male, female) in markers) sb.Replace(marker, subjectGender == Gender.Male ? male : female);
    }
}
