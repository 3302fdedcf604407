namespace Zelva.Rules;

/// <summary>The venues that the player owns, in the order they were built. None is ever lost.</summary>
public sealed partial class Locations
{
    public BetterList<LocationInfo> locationInfoList = [];

    public void AddLocation(string key)
    {
        if (!DoesLocationExist(key)) locationInfoList.Add(new(key));
    }

    public LocationInfo? GetLocationInfoByKey(string key) => ToolBox.Find(locationInfoList, info => info.key == key);
    public bool DoesLocationExist(string key) => GetLocationInfoByKey(key) is not null;

    /// <summary>Venues that this version knows; a newer one may have added more.</summary>
    public IEnumerable<LocationInfo> GetKnownVenues() => locationInfoList.Where(info => Venue.Of(info.key) is not null);

    public DateTime GetTimeLocationEffectCanBeUsed(string key) => GetLocationInfoByKey(key)?.effectCooldownTime ?? DateTime.MaxValue;

    /// <summary>Counts one date at the venue, whatever the XP.</summary>
    public void AddXPToLocation(string key, int xp)
    {
        if (GetLocationInfoByKey(key) is not { } info || ++info.xpForLevel < GetXPForLevel(info.level + 1)) return;
        info.level++;
        info.xpForLevel = 0;
        info.hasLevelledUp = true;
    }

    /// <summary>Dates needed to reach this level from the one before.</summary>
    public static int GetXPForLevel(int level) => level < 5 ? level + 3 : 10;

    public static LocationLevelUpUnlock GetUnlockForLevel(LocationInfo info, int level) => level switch
    {
        5 => info.key == Venue.FirstKey ? LocationLevelUpUnlock.Effect : LocationLevelUpUnlock.Cooldown,
        10 or 15 or 20 => LocationLevelUpUnlock.Cooldown,
        < 10 => LocationLevelUpUnlock.SpinToken1,
        < 20 => LocationLevelUpUnlock.SpinToken2,
        _ => LocationLevelUpUnlock.SpinToken3,
    };

    /// <summary>0 for other rewards.</summary>
    public static int GetSpinTokens(LocationLevelUpUnlock unlock) => unlock switch
    {
        LocationLevelUpUnlock.SpinToken1 => 1,
        LocationLevelUpUnlock.SpinToken2 => 2,
        LocationLevelUpUnlock.SpinToken3 => 3,
        _ => 0,
    };
}
