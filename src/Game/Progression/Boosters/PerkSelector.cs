using System.Numerics;

namespace Zelva.Game;

/// <summary>The shelf from which boosters are picked for a date. It shows what is taken; whoever holds it decides that.</summary>
public sealed class PerkSelector : Component
{
    const int columns = 5;
    const float gap = 12;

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
        float size = (Owner.Size.X - (columns - 1) * gap) / columns;
        perkItemArray = [.. order.Select((type, i) =>
        {
            // The last row is shorter, and stands in the middle.
            int row = i / columns, inRow = Math.Min(columns, order.Length - row * columns);
            var corner = new Vector2((Owner.Size.X - inRow * (size + gap) + gap) / 2 + i % columns * (size + gap), row * (size + gap + 4));
            return Owner.Place(new(corner.X, corner.Y, size, size + 4), new UIPerkItem(), type.ToString());
        })];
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
