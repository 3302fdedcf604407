namespace Zelva.Rules;

/// <summary>Switches that skip screens.</summary>
public static class GameSettings
{
    /// <summary>Skips the booster screen, even when boosters are unlocked.</summary>
    public static readonly bool skipBoostersScreen = false;

    /// <summary>Skips the town map before a date.</summary>
    public static readonly bool skipLocationsScreen = false;

    public static readonly bool skipTypeReveal = true;
    public static readonly bool skipClientChoice = false;
    public static readonly bool skipClientBio = true;

    /// <summary>Skips the question for a name for the local board.</summary>
    public static readonly bool skipLocalNameEntry = true;
}
