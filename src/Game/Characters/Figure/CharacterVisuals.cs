namespace Zelva.Game;

/// <summary>A person who stands in a scene: they breathe, blink, glance and react.</summary>
public sealed class CharacterVisuals : CharacterVisualsBase;
