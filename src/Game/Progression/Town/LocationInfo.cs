namespace Zelva.Game;

/// <summary>A venue that the player owns.</summary>
public sealed class LocationInfo
{
    public string key = "";
    public int level = 1;

    /// <summary>Dates counted towards the next level.</summary>
    public int xpForLevel;

    /// <summary>1 to 5: chooses how long the venue's gift takes to be ready again.</summary>
    public int cooldownLevel = 1;

    /// <summary>The venue's gift is ready after this time.</summary>
    public DateTime effectCooldownTime;

    /// <summary>Until the town map has shown it.</summary>
    public bool hasLevelledUp;

    LocationInfo() { }
    public LocationInfo(string key) => this.key = key;
}
