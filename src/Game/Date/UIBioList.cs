namespace Zelva.Game;

/// <summary>The bio of one person: eight topics, hidden until they are asked about.</summary>
public sealed class UIBioList : Component
{
    public readonly BetterList<UIBioListItem> itemList = [];

    public void Populate(Character character, bool revealed) { }

    /// <summary>Marks a topic with the opinion about it, from -2 to 2.</summary>
    public void MatchItem(CharacterBioTopic topic, int score, bool reveal) { }
    public void MatchItem(UIBioListItem item, int score, bool reveal, bool addEffects) { }
}
