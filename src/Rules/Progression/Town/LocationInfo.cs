namespace Zelva.Rules;

/// <summary>A venue that the player owns.</summary>
public sealed class LocationInfo
{
    public string key = "";
    public int level = 1;

    /// <summary>Dates counted towards the next level.</summary>
    public int xpForLevel;

    /// <summary>1 to 5; a higher level shortens the cool-down of the effect.</summary>
    public int cooldownLevel = 1;

    /// <summary>Time at which the effect is ready again.</summary>
    public DateTime effectCooldownTime;

    /// <summary>Cleared by the town map.</summary>
    public bool hasLevelledUp;

    LocationInfo() { }
    public LocationInfo(string key) => this.key = key;
}
