namespace Zelva.Game;

/// <summary>How a booster's icon is made wherever it is shown: on the shelf, in a slot, in the shop.</summary>
/// <param name="contentGO">Makes the icon on a parent, as large as that is.</param>
public sealed record PerkContentPair(PerkType perkType, Func<GameObject, GameObject> contentGO);
