namespace Zelva.Game;

/// <summary>A figure in a list, header or editor. It looks at the player, and keeps still unless told to move.</summary>
public sealed class UICharacterVisuals : CharacterVisualsBase;
