namespace Zelva.Game;

/// <summary>The topics just revealed, beside the candidate.</summary>
public sealed class UICandidateBioItemReveal : Component
{
    public void Reveal(Character character, CharacterBioTopic topic, bool clearRevealList) => Owner.SetActive(true);
    public UIBioListItem? GetItemForTopic(CharacterBioTopic topic) => null;
    public void ShowSparkleEffectForItem(UIBioListItem item) { }
    public void ClearSparkleEffects() { }
    public void Hide() => Owner.SetActive(false);
}
