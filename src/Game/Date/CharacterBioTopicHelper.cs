namespace Zelva.Game;

/// <summary>How a topic of somebody's life reads.</summary>
public static class CharacterBioTopicHelper
{
    public static string GetStringForItemType(Character character, CharacterBioTopic topic) => "";
}
