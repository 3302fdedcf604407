using System.Text;

namespace Zelva.Rules;

/// <summary>Gender endings for Spanish. Texts contain both, the masculine first: "cansad@oa" becomes "cansado" or "cansada".</summary>
public static class TranslationText
{
    /// <summary>Order matters: some markers begin with another.</summary>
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
        string.IsNullOrEmpty(text) || !Language.Current.HasGenderEndings
            ? text
            : ReplaceSpanishGenderText(text, subjectGender);

    /// <summary>Returns a text without markers unchanged, with no copy.</summary>
    public static string ReplaceSpanishGenderText(string text, Gender subjectGender)
    {
        foreach (var (marker, male, female) in markers)
            text = text.Replace(marker, subjectGender == Gender.Male ? male : female, StringComparison.Ordinal);
        return text;
    }

    /// <summary>In place, for any language: English texts have no markers.</summary>
    public static void ReplaceGender(StringBuilder sb, Gender subjectGender) => ReplaceSpanishGender(sb, subjectGender);

    public static void ReplaceSpanishGender(StringBuilder sb, Gender subjectGender)
    {
        foreach (var (marker, male, female) in markers) sb.Replace(marker, subjectGender == Gender.Male ? male : female);
    }

    /// <param name="who">The person's placeholder, as "@client" in "@clientHeShe".</param>
    public static void ReplacePronouns(StringBuilder text, string who, Character person)
    {
        bool isMale = person.GetGender() == Gender.Male;
        text.Replace(who + "ÉlElla", isMale ? "él" : "ella");
        text.Replace(who + "HimHer", GameText.GetString(isMale ? "#himPronoun" : "#herPronoun"));
        text.Replace(who + "HisHer", GameText.GetString(isMale ? "#hisPronoun" : "#herPronoun"));
        text.Replace(who + "HeShe", GameText.GetString(isMale ? "#hePronoun" : "#shePronoun"));
    }
}
