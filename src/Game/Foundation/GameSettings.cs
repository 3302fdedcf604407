namespace Zelva.Game;

/// <summary>Switches in the flow between screens.</summary>
public static class GameSettings
{
    /// <summary>The booster screen counts as not there, even when boosters are unlocked.</summary>
    public static readonly bool skipBoostersScreen = false;

    /// <summary>The way to a date leads past the town map.</summary>
    public static readonly bool skipLocationsScreen = false;

    public static readonly bool skipTypeReveal = true;
    public static readonly bool skipClientChoice = false;
    public static readonly bool skipClientBio = true;

    /// <summary>The results ask for no name on the local score board.</summary>
    public static readonly bool skipLocalNameEntry = true;
}
