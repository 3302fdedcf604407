namespace Zelva.Game;

/// <summary>How a topic of somebody's life reads.</summary>
public static class CharacterBioTopicHelper
{
    /// <summary>How many there are.</summary>
    public const int topics = (int)CharacterBioTopic.None;

    public static string GetStringForItemType(Character character, CharacterBioTopic topic)
    {
        var personality = character.Personality;
        string text = topic switch
        {
            CharacterBioTopic.Activity => Trait(personality.pActive, "#perscat01", "#perscat02"),
            CharacterBioTopic.Organisation => Trait(personality.pControl, "#perscat03", "#perscat04"),
            CharacterBioTopic.Social => Trait(personality.pIntro, "#perscat05", "#perscat06"),
            CharacterBioTopic.Tradition => Trait(personality.pOld, "#perscat07", "#perscat08"),
            CharacterBioTopic.Romance => Trait(personality.pRom, "#perscat09", "#perscat10"),
            CharacterBioTopic.Interest1 => InterestOccupationHelper.GetInterestStringWithoutArticle(personality.hobbies[0]),
            CharacterBioTopic.Interest2 => InterestOccupationHelper.GetInterestStringWithoutArticle(personality.hobbies[1]),
            CharacterBioTopic.Occupation => GameText.GetString(character.Occupation.occupationKey),
            _ => "",
        };
        return TranslationText.ReplaceGenderText(ToolBox.UpperCaseFirst(text), character.GetGender()) ?? "";
    }

    static string Trait(bool set, string yes, string no) => GameText.GetString(set ? yes : no);
}
