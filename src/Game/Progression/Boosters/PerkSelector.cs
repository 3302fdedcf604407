using System.Numerics;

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

    public UIPerkItem[] perkItemArray { get; private set; } = [];

    protected override void OnAwake()
    {
        perkItemArray = [.. Shelves.SelectMany(shelf => Enumerable.Range(0, shelf.Count).Select(i => new Vector2(shelf.First + i * apart, shelf.Y)))
            .Select((foot, i) => Owner.Place(new(foot.X - UIPerkItem.Width / 2, foot.Y - UIPerkItem.Height, UIPerkItem.Width, UIPerkItem.Height), new UIPerkItem(), order[i].ToString()))];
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
