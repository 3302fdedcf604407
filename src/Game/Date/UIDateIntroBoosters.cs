namespace Zelva.Game;

/// <summary>The boosters chosen for this date, shown before it.</summary>
public sealed class UIDateIntroBoosters : Component
{
    public void Populate() { }
}
