namespace Zelva.Game;

/// <summary>What the player sees of a part's state. Disabled outweighs the others.</summary>
[Flags]
public enum PartState { Normal = 0, Hover = 1, Pressed = 2, Selected = 4, Disabled = 8 }
