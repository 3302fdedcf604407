namespace Zelva.Game;

/// <summary>A person in a list, a header or an editor: they look at the player and keep still unless asked to move.</summary>
public sealed class UICharacterVisuals : CharacterVisualsBase;
