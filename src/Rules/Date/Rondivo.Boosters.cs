namespace Zelva.Rules;

// The boosters of the round. The venue's gift is a third one that never expires.
partial class Rondivo
{
    /// <summary>`None` once expired.</summary>
    public PerkType perk1, perk2;
    public PerkType locationPerk;

    public void SetPerks(PerkType perkType1, PerkType perkType2, PerkType locationPerkType) =>
        (perk1, perk2, locationPerk) = (perkType1, perkType2, locationPerkType);

    public bool IsPerkActive(PerkType type) => perk1 == type || perk2 == type || locationPerk == type;

    void CheckPerksExpiration()
    {
        CheckPerkExpiration(ref perk1);
        CheckPerkExpiration(ref perk2);
    }

    void CheckPerkExpiration(ref PerkType perk)
    {
        if (!HasExpired(perk)) return;
        onPerkExpired?.Invoke(perk);
        perk = PerkType.None;
    }

    bool HasExpired(PerkType perk) => perk == PerkType.SaveMultiplier
        ? streakSavedCount > 0
        : PerkManager.GetExpiration(perk) is > 0 and var last && totalCandidates >= last;
}
