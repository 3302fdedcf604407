using System.Globalization;
using System.Text;

namespace Zelva.Rules;

public static partial class ToolBox
{
    public static bool StringCompare(string? a, string? b) => string.Equals(a, b, StringComparison.Ordinal);

    /// <summary>Escapes markup tags, so that a name shows as the player typed it. The same as the engine's RichText.Escape.</summary>
    public static string EscapeTags(string? text) => (text ?? "").Replace("<", "<>");

    public static string UpperCaseFirst(string name) => name.Length == 0 ? name : char.ToUpperInvariant(name[0]) + name[1..];
    public static string LowerCaseFirst(string name) => name.Length == 0 ? name : char.ToLowerInvariant(name[0]) + name[1..];

    /// <summary>Lower case without accents, for searching and sorting.</summary>
    public static string Unaccented(string text) => string.Create(text.Length, text, static (plain, text) =>
    {
        const string accented = "áàâäãéèêëíìîïóòôöõúùûüñç", bare = "aaaaaeeeeiiiiooooouuuunc";
        for (int i = 0; i < plain.Length; i++)
        {
            char letter = char.ToLowerInvariant(text[i]);
            int at = letter < 128 ? -1 : accented.IndexOf(letter);
            plain[i] = at < 0 ? letter : bare[at];
        }
    });

    /// <summary>Ignores accents.</summary>
    public static int CompareNames(string? a, string? b) => string.CompareOrdinal(Unaccented(a ?? ""), Unaccented(b ?? ""));

    public static bool IsCharEndOfSentence(char c) => c is '.' or '!' or '?';

    /// <summary>Starts a placeholder, whose value keeps its case.</summary>
    public static bool IsCharReplaceSymbol(char c) => c is '@';

    public static bool IsCharVowel(char c) => "AEIOUaeiou".Contains(c);

    /// <summary>
    /// Capitalizes the start of sentences in Spanish messages. Skips the character right after a sentence's end, and letters after
    /// "@" or an apostrophe. It knows no markup, so the name of a tag may be capitalized, too.
    /// </summary>
    public static string CheckSentences(string text)
    {
        var result = new StringBuilder(text);
        int index = CapitaliseStart(result);
        while (index + 1 < result.Length)
        {
            int mark = ++index;
            if (!IsCharEndOfSentence(result[mark])) continue;

            int p = mark + 2;
            while (p < result.Length && !char.IsLetterOrDigit(result[p])) p++;
            if (p >= result.Length || IsCharReplaceSymbol(result[p - 1]) || result[p - 1] == '\'') continue;

            result[p] = char.ToUpperInvariant(result[p]);
            index = p;
        }
        return result.ToString();
    }

    /// <summary>Capitalizes the start of sentences, in place. Skips markup tags, and letters after "@".</summary>
    public static void CheckSentences(StringBuilder builder)
    {
        int index = CapitaliseStart(builder);
        while (index + 1 < builder.Length)
        {
            int mark = ++index;
            if (!IsCharEndOfSentence(builder[mark])) continue;

            bool inTag = false;
            for (int p = mark + 1; p < builder.Length; p++)
            {
                char c = builder[p];
                if (inTag) inTag = c != '>';
                else if (c == '<') inTag = true;
                else if (char.IsLetterOrDigit(c))
                {
                    if (IsCharReplaceSymbol(builder[p - 1])) break;
                    builder[p] = char.ToUpperInvariant(c);
                    index = p;
                    break;
                }
            }
        }
    }

    static int CapitaliseStart(StringBuilder text)
    {
        int start = text.Length > 1 && text[0] is '¿' or '¡' ? 1 : 0;
        if (start < text.Length) text[start] = char.ToUpperInvariant(text[start]);
        return start;
    }

    /// <summary>Removes a leading article: "el fútbol" without "el" is "fútbol", but "lasaña" keeps its "la".</summary>
    public static string RemoveFirstWordIfMatch(string text, string wordToRemove) =>
        !string.IsNullOrEmpty(text) && !string.IsNullOrEmpty(wordToRemove) && text.Length > wordToRemove.Length &&
        text.StartsWith(wordToRemove, StringComparison.Ordinal) && text[wordToRemove.Length] == ' '
            ? text[(wordToRemove.Length + 1)..]
            : text;

    public static string GetStringWithoutIndefiniteArticle(string text) =>
        text.StartsWith("an ", StringComparison.Ordinal) ? text[3..] : text.StartsWith("a ", StringComparison.Ordinal) ? text[2..] : text;

    /// <summary>
    /// Whole number with thousands separators: "12,500" in English, "12 500" in Spanish, where a comma is a decimal point and four
    /// digits stay together.
    /// </summary>
    public static string GetNumberInGroups(double num) =>
        num.ToString("N0", CultureInfo.InvariantCulture).Replace(",", Math.Abs(num) < Language.Current.SmallestGrouped - .5 ? "" : Language.Current.Thousands);

    public static string GetNumberAsOrdinal(int num) => Language.Current.Ordinal(num);

    public static void Clear(StringBuilder builder) => builder.Length = 0;
    public static bool Contains(StringBuilder builder, string text) => builder.ToString().Contains(text, StringComparison.Ordinal);
    public static bool CompareToString(StringBuilder builder, string text) => builder.Equals(text.AsSpan());

    public static bool IsOdd(int number) => (number & 1) != 0;

    public static bool TryParseFloat(string? text, out float value) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out value);

    public static float ParseFloat(string? text) =>
        TryParseFloat(text, out float value) ? value : throw new FormatException("Trying to parse string as float failed." + text);

    public static bool TryParseDouble(string? text, out double value) =>
        double.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out value);

    public static double ParseDouble(string? text) =>
        TryParseDouble(text, out double value) ? value : throw new FormatException("Trying to parse string as double failed.");

    public static int StringToInt(string? text, int defaultValue) => int.TryParse(text, out int value) ? value : defaultValue;
    public static uint StringToUInt(string? text, uint defaultValue) => uint.TryParse(text, out uint value) ? value : defaultValue;
}
