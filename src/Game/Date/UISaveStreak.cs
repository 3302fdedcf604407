namespace Zelva.Game;

/// <summary>Offers a broken streak back for pearls.</summary>
public sealed class UISaveStreak : Component
{
    public DateController dateController = null!;

    public void Populate(int cost) { }
    public void AnimateIn() { }
    public void Hide() { }
}
