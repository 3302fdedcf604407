namespace Zelva.Game;

/// <summary>One topic of a bio: icon, text, and what somebody thinks of it.</summary>
public sealed class UIBioListItem : Component
{
    public CharacterBioTopic bioTopic = CharacterBioTopic.None;
    public string revealedString = "";
}
