namespace Zelva.Rules;

/// <summary>Texts for the topics of a bio.</summary>
public static class CharacterBioTopicHelper
{
    /// <summary>Number of topics.</summary>
    public const int topics = (int)CharacterBioTopic.None;

    /// <summary>Heading without an article.</summary>
    public static string GetStringForItemType(Character character, CharacterBioTopic topic)
    {
        string text = topic switch
        {
            <= CharacterBioTopic.Romance => GetTraitString(character, topic),
            CharacterBioTopic.Interest1 => InterestOccupationHelper.NameInList(character.Personality.hobbies[0]),
            CharacterBioTopic.Interest2 => InterestOccupationHelper.NameInList(character.Personality.hobbies[1]),
            CharacterBioTopic.Occupation => InterestOccupationHelper.NameOf(character.Occupation.occupationKey),
            _ => "",
        };
        return TranslationText.ReplaceGenderText(ToolBox.UpperCaseFirst(text), character.GetGender()) ?? "";
    }

    /// <summary>Adjective for one of the five traits. Each has two: "#perscat01" is active, "#perscat02" relaxed, and so on.</summary>
    public static string GetTraitString(Character character, CharacterBioTopic trait) => GameText.GetString($"#perscat{GetTraitNumber(character, trait):00}");

    /// <summary>From 1 (active) to 10 (spicy).</summary>
    public static int GetTraitNumber(Character character, CharacterBioTopic trait) => 2 * (int)trait + (character.Personality.GetTrait((int)trait) ? 1 : 2);
}
