using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Checks that texts are translated, not empty, keep their placeholders, and fit the game's fonts.</summary>
sealed partial class TextCheck : IContentCheck
{
    static readonly string[] subjects = ["", "client", "candidate", "candidates", "male", "female", "custom"];

    public void Check(ContentReport content)
    {
        var spanish = SingleTexts(content, content.SpanishTexts);
        var english = SingleTexts(content, content.EnglishTexts);

        foreach (var text in english.Values.Where(text => !spanish.ContainsKey(text.Key))) content.Add(text, $"no Spanish for “{text.Words}”");
        foreach (var text in spanish.Values)
        {
            // English needs no plain verb for an interest: "tennis" does where Spanish says "practicar el tenis".
            if (text.Key.StartsWith("#interest") && text.Key.EndsWith('a')) continue;
            if (!english.TryGetValue(text.Key, out var original)) content.Add(text, "Spanish for a text that is not there");
            else CheckPlaceholders(content, original, text);
            if (!subjects.Contains(text.Subject)) content.Add(text, $"nobody is called '{text.Subject}'");
        }

        CheckPlaceholdersExist(content);
        CheckVariants(content, english);

        string[] fontFiles = Directory.GetFiles(content.Content.PathOf("Fonts"), "*.ttf");
        var fonts = fontFiles.Select(file => (name: Path.GetFileName(file), font: new FontFile(file))).ToArray();
        foreach (var text in content.EnglishTexts.Concat(content.SpanishTexts))
        {
            if (text.Words.Length == 0) content.Add(text, "an empty text");
            if (!text.Key.StartsWith('#')) content.Add(text, "a text's key begins with #");
            if (HasUnknownTag(text.Words)) content.Add(text, $"an unknown tag in “{text.Words}”");
            if (!text.Words.IsNormalized()) content.Add(text, "letters and accents written apart");
            if (SaidByHost().IsMatch(text.File) && text.Words.Length > 2)
            {
                string shown = ToolBox.CheckSentences(text.Words);
                if (shown[2..] != text.Words[2..]) content.Add(text, $"the host begins a sentence too many: “{shown}”");
            }
            foreach (var (name, font) in fonts)
                if (text.Words.EnumerateRunes().FirstOrDefault(rune => !font.Has(rune.Value)) is { Value: > 0 } missing)
                    content.Add(text, $"{name} has no '{missing}'");
        }

        content.Database.SetLanguage(GameLanguage.Spanish);
        if (content.Database.CurrentLanguage != GameLanguage.Spanish) content.Add("the game cannot load its Spanish texts");
        else foreach (var text in content.SpanishTexts.Where(text => content.Database.GetGameText(text.Key) is null))
            content.Add(text, "the game does not load this file");
        content.Database.SetLanguage(GameLanguage.English);
    }

    static bool HasUnknownTag(string words) =>
        words.Contains('<') && new RichText(Placeholder().Replace(words, "fff"), TextStyles.Body).Text.Contains('<');

    /// <summary>Placeholders are filled by the code, by name. Letters tell of a judge and a subject, who are the client and the candidate.</summary>
    static void CheckPlaceholdersExist(ContentReport content)
    {
        string code = string.Concat(content.SourceFiles.Select(File.ReadAllText));
        var names = new Dictionary<string, bool>();
        foreach (var text in content.EnglishTexts)
            foreach (string name in Placeholder().Matches(text.Words).Select(match => match.Value))
            {
                if (!names.TryGetValue(name, out bool isKnown))
                {
                    string filled = name.Replace("@judge", "@client").Replace("@subject", "@candidate");
                    names[name] = isKnown = code.Contains($"\"{filled[1..]}\"") || code.Contains(filled, StringComparison.OrdinalIgnoreCase);
                }
                if (!isKnown) content.Add(text, $"nothing fills in {name}");
            }
    }

    /// <summary>Variants are used up to the first gap: #key, #keya, #keyb ...</summary>
    static void CheckVariants(ContentReport content, Dictionary<string, ContentReport.Text> english)
    {
        foreach (var text in english.Values.Where(text => text.Key.Length > 1 && text.Key[^1] is > 'a' and <= 'z'))
        {
            string key = text.Key[..^1], before = key + (char)(text.Key[^1] - 1);
            if (english.ContainsKey(key) && english.ContainsKey(key + 'a') && !english.ContainsKey(before))
                content.Add(text, $"never used, as there is no {before}");
        }
    }

    static Dictionary<string, ContentReport.Text> SingleTexts(ContentReport content, List<ContentReport.Text> texts)
    {
        var single = new Dictionary<string, ContentReport.Text>();
        foreach (var text in texts)
            if (!single.TryAdd(text.Key, text)) content.Add(text, $"written before, in {single[text.Key].File}.csv({single[text.Key].Line})");
        return single;
    }

    /// <summary>Both languages must have the same placeholders, except pronouns, which Spanish often omits.</summary>
    static void CheckPlaceholders(ContentReport content, ContentReport.Text english, ContentReport.Text spanish)
    {
        string marked = TranslationText.ReplaceSpanishGenderText(spanish.Words, Gender.Male);
        var wanted = Placeholder().Matches(english.Words).Select(match => match.Value).ToHashSet();
        foreach (string name in Placeholder().Matches(marked).Select(match => match.Value).Distinct())
            if (!wanted.Contains(name) && !IsSpanishOnly(name)) content.Add(spanish, $"{name} is not in the English text");
        bool followsPerson = spanish.Subject != "" || spanish.File.EndsWith("es_letters");
        foreach (string name in wanted.Where(name => !(followsPerson ? marked : spanish.Words).Contains(name) && !Pronoun().IsMatch(name)))
            content.Add(spanish, $"{name} of the English text is missing, or its beginning is taken for an ending");
        if (marked != spanish.Words && spanish.Subject == "" && spanish.File.EndsWith("es_zelva"))
            content.Add(spanish, "endings that follow a person, but no subject");

        static bool IsSpanishOnly(string name) =>
            name.EndsWith("ÉlElla") || name is "@sn" or "@EresSon" || name.StartsWith("@click", StringComparison.OrdinalIgnoreCase);
    }

    [GeneratedRegex("^(Zelva|Letters)/|es_(zelva|letters)$")]
    private static partial Regex SaidByHost();

    [GeneratedRegex(@"@\p{L}+")]
    private static partial Regex Placeholder();

    [GeneratedRegex("(HeShe|HimHer|HisHer|FirstName|Name|aAn|youThey|lick(ing)?)$")]
    private static partial Regex Pronoun();
}
