namespace Zelva.Game;

/// <summary>The shelves from which boosters are picked for a date. They show what is taken; whoever holds them decides that. Their object is the page.</summary>
public sealed class PerkSelector : Component
{
    const float apart = 82;

    /// <summary>The boards, from the top, and how many stand on each: the cat needs a place, too.</summary>
    public static readonly (float Y, float First, int Count)[] Shelves = [(214, 52, 5), (324, 52 + apart, 4), (434, 52, 4)];

    static readonly PerkType[] order =
    [
        PerkType.ExtraTime, PerkType.DecisionTimeRemoveWorst, PerkType.RevealActivity, PerkType.RevealOrganisation, PerkType.RevealSocial,
        PerkType.RevealTradition, PerkType.RevealRomance, PerkType.RevealOccupation, PerkType.SaveMultiplier, PerkType.DecisionTimeBoostMultiplier,
        PerkType.RevealInterest, PerkType.ExtraInsights, PerkType.MultiplierSpeed,
    ];

    public Action<PerkType>? onPerkSelected;

    readonly PerkContentPair[] perkContentArray = [.. order.Select(type => new PerkContentPair(type, parent =>
        parent.Place(parent.Area, new Picture(Art.IconPath(PerkManager.GetSpriteNameForPerk(type))), "Icon").Owner))];

    public UIPerkItem[] perkItemArray { get; } = new UIPerkItem[order.Length];

    protected override void OnAwake()
    {
        int number = 0;
        foreach (var (y, first, count) in Shelves)
            for (int i = 0; i < count; i++, number++)
            {
                var place = new Rect(first + i * apart - UIPerkItem.Width / 2, y - UIPerkItem.Height, UIPerkItem.Width, UIPerkItem.Height);
                perkItemArray[number] = Owner.Place(place, new UIPerkItem(), order[number].ToString());
            }
    }

    public void Populate()
    {
        for (int i = 0; i < order.Length; i++) perkItemArray[i].Populate(order[i], GetContentPrefabForPerkType(order[i]));
    }

    /// <summary>Null for a booster that stands on no shelf.</summary>
    public Func<GameObject, GameObject>? GetContentPrefabForPerkType(PerkType perkType) => Array.Find(perkContentArray, pair => pair.perkType == perkType)?.contentGO;

    public void PerkSelected(PerkType perkType) => onPerkSelected?.Invoke(perkType);

    /// <summary>With every slot full, only what was taken can be pressed, to put it back.</summary>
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
