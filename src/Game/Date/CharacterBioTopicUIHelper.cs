namespace Zelva.Game;

/// <summary>The icons of topics, in general and for one person.</summary>
public static class CharacterBioTopicUIHelper
{
    public static string GetSpriteNameForItemType(CharacterBioTopic topic) => "";
    public static string GetSpriteNameForItemType(Character character, CharacterBioTopic topic) => "";
}
