using System.Text;

namespace Zelva.Game;

// Localisation of her texts: fills in names, pronouns, endings and capitals.
partial class TopZelvaMessage
{
    readonly StringBuilder finalStringSB = new(256);
    Gender customSubjectGender = Gender.Male;

    /// <summary>Fills a screen's own placeholders; reset it to null with the screen.</summary>
    public Func<string, string>? ProcessString;

    /// <summary>Characters of "@client..." and "@candidate..." placeholders.</summary>
    public Character? client, candidate;

    /// <summary>Other player's name, for "@playerName".</summary>
    public string? otherPlayer;

    public void ClearCharacters() => client = candidate = null;

    /// <summary>Gender for Spanish endings, when only the screen knows the subject.</summary>
    public void SetCustomSubjectGender(Gender gender) => customSubjectGender = gender;

    /// <param name="key">Key of the text, or empty; without it a Spanish text keeps its gender markers.</param>
    public string DoStringProcessing(string key, string text)
    {
        string s = ReplacePronouns(text);
        if (s.Length == 0) return "";
        if (Language.Current.HasGenderEndings) s = ToolBox.CheckSentences(ReplaceSubjectSymbols(key, s));
        if (ProcessString is not null) s = ProcessString(s);
        finalStringSB.Clear().Append(s);
        ToolBox.CheckSentences(finalStringSB);
        return ReplaceNames(finalStringSB.ToString());
    }

    public string ReplaceBasicSymbols(string? text) => ReplaceNames(ReplacePronouns(text));

    string ReplacePronouns(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        if (!text.Contains('@')) return text;
        var filled = new StringBuilder(text);
        if (client is not null) TranslationText.ReplacePronouns(filled, "@client", client);
        if (candidate is not null) TranslationText.ReplacePronouns(filled, "@candidate", candidate);
        return ZelvaUIHelper.ReplaceClickTapStrings(filled.ToString());
    }

    /// <summary>Names are filled in last, so that dots and placeholders in them have no effect.</summary>
    string ReplaceNames(string text)
    {
        if (!text.Contains('@')) return text;
        if (GameState.Current?.player is { } player)
            text = text.Replace("@playerFirstName", Plain(player.customFirstName) is { Length: > 0 } name ? name : "Player1");
        if (otherPlayer is not null) text = text.Replace("@playerName", Plain(otherPlayer));
        if (client is not null) text = ReplaceNames(text, "@client", client);
        return candidate is null ? text : ReplaceNames(text, "@candidate", candidate);
    }

    static string ReplaceNames(string text, string who, Character person) =>
        text.Replace(who + "FirstName", Plain(person.firstName)).Replace(who + "Name", Plain(person.GetDisplayName()));

    /// <summary>Strips tags and placeholders, as names may come from other players.</summary>
    static string Plain(string? name) => (name ?? "").Replace("<", "").Replace(">", "").Replace("@", "");

    /// <summary>Fits Spanish endings to the gender of the text's subject.</summary>
    public string ReplaceSubjectSymbols(string key, string text)
    {
        var subject = SpreadsheetDatabase.Instance.GetSubjectCharacterForKey(key);
        if (subject == ConversationSubjectCharacter.Unspecified) return text;
        var gender = subject switch
        {
            ConversationSubjectCharacter.Client => client?.GetGender() ?? Gender.Male,
            ConversationSubjectCharacter.Candidate => candidate?.GetGender() ?? Gender.Male,
            ConversationSubjectCharacter.Female => Gender.Female,
            ConversationSubjectCharacter.Custom => customSubjectGender,
            _ => Gender.Male,
        };
        return TranslationText.ReplaceGenderText(text, gender)!;
    }
}
