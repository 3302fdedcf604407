namespace Zelva.Rules;

/// <summary>The boosters that the player owns, and the two chosen for the next date.</summary>
public sealed class Perks
{
    public PerkType currentPerk1;
    public PerkType currentPerk2;
    [Saved] readonly Dictionary<PerkType, int> perksOwnedDict = [];

    public bool IsInUse(PerkType perkType) => currentPerk1 == perkType || currentPerk2 == perkType;

    public void AddOwnedPerk(PerkType perkType, int amount)
    {
        if (perkType != PerkType.None) perksOwnedDict[perkType] = GetOwnedPerkAmount(perkType) + amount;
    }

    public bool RemoveOwnedPerk(PerkType perkType)
    {
        if (perkType == PerkType.None || GetOwnedPerkAmount(perkType) <= 0) return false;
        perksOwnedDict[perkType]--;
        return true;
    }

    public int GetOwnedPerkAmount(PerkType perkType) => perksOwnedDict.GetValueOrDefault(perkType);
}
