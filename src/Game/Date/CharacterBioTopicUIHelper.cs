namespace Zelva.Game;

/// <summary>The icons of topics: in general, as a question, and for one person, as an answer.</summary>
public static class CharacterBioTopicUIHelper
{
    public static string GetSpriteNameForItemType(CharacterBioTopic topic) => topic switch
    {
        CharacterBioTopic.Activity => "active_relaxed",
        CharacterBioTopic.Organisation => "control_carefree",
        CharacterBioTopic.Social => "intro_extro",
        CharacterBioTopic.Tradition => "old_new",
        CharacterBioTopic.Romance => "rom_spicy",
        CharacterBioTopic.Interest1 or CharacterBioTopic.Interest2 => "interests",
        CharacterBioTopic.Occupation => "occupation",
        _ => "",
    };

    public static string GetSpriteNameForItemType(Character character, CharacterBioTopic topic)
    {
        var personality = character.Personality;
        return topic switch
        {
            CharacterBioTopic.Activity => personality.pActive ? "active" : "relaxed",
            CharacterBioTopic.Organisation => personality.pControl ? "control" : "free",
            CharacterBioTopic.Social => personality.pIntro ? "introvert" : "extrovert",
            CharacterBioTopic.Tradition => personality.pOld ? "oldschool" : "experimental",
            CharacterBioTopic.Romance => personality.pRom ? "romantic" : "spicy",
            _ => GetSpriteNameForItemType(topic),
        };
    }
}
