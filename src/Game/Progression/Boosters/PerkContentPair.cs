namespace Zelva.Game;

/// <summary>Factory for a booster's icon, used on the shelf, in a slot and in the shop.</summary>
/// <param name="contentGO">Creates the icon on a parent, in its size.</param>
public sealed record PerkContentPair(PerkType perkType, Func<GameObject, GameObject> contentGO);
