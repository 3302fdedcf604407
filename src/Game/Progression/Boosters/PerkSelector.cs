namespace Zelva.Game;

/// <summary>Shelves to pick boosters from, as large as the page. The parent component decides which are taken.</summary>
public sealed class PerkSelector : Component
{
    const float apart = 82;

    /// <summary>Shelves from the top: height, first place and capacity. One place is the cat's.</summary>
    public static readonly (float Y, float First, int Capacity)[] Shelves = [(214, 52, 5), (324, 52 + apart, 4), (434, 52, 5)];

    /// <summary>Bounds of the boosters, in order.</summary>
    static readonly Rect[] places = [.. Shelves.SelectMany(shelf => Enumerable.Range(0, shelf.Capacity).Select(i =>
        new Rect(shelf.First + i * apart - UIPerkItem.Width / 2, shelf.Y - UIPerkItem.Height, UIPerkItem.Width, UIPerkItem.Height)))];

    /// <summary>Largest number of boosters. While the last place is free, decoration fills it.</summary>
    public static int Capacity => places.Length;

    public Action<PerkType>? onPerkSelected;

    readonly PerkContentPair[] perkContentArray = [.. PerkManager.OnShelves.Take(places.Length).Select(type => new PerkContentPair(type, parent =>
        parent.Place(parent.Area, new Picture(SpriteCache.IconPath(PerkManager.GetSpriteNameForPerk(type))), "Icon").Owner))];

    public UIPerkItem[] perkItemArray { get; private set; } = [];

    protected override void OnAwake() =>
        perkItemArray = [.. perkContentArray.Select((pair, number) => Owner.Place(places[number], new UIPerkItem(), pair.perkType.ToString()))];

    public void Populate()
    {
        foreach (var (item, pair) in perkItemArray.Zip(perkContentArray)) item.Populate(pair.perkType, pair.contentGO);
    }

    /// <summary>Null for a booster that stands on no shelf.</summary>
    public Func<GameObject, GameObject>? GetContentPrefabForPerkType(PerkType perkType) =>
        Array.Find(perkContentArray, pair => pair.perkType == perkType)?.contentGO;

    public void PerkSelected(PerkType perkType) => onPerkSelected?.Invoke(perkType);

    /// <summary>With all slots full, only taken boosters are enabled, to be put back.</summary>
    public void UpdateButtonStates(PerkType perk1, PerkType perk2)
    {
        bool hasFreeSlot = perk1 == PerkType.None || perk2 == PerkType.None && GameState.Current!.progression.unlockedSecondBoosterSlot;
        foreach (var item in perkItemArray)
        {
            item.IsSelected = item.perkType == perk1 || item.perkType == perk2;
            item.Interactable = item.IsSelected || hasFreeSlot;
        }
    }
}
