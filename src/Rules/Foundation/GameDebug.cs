namespace Zelva.Rules;

/// <summary>
/// Switches for developers. The game only reads them; in normal play each holds its default. A developer's choices are
/// stored under keys that begin with "debug_".
/// </summary>
public static partial class GameDebug
{
    sealed class Switches
    {
        public bool hasStarted, logUIDebugMessages, skipStartTutorial, skipMainMenuProgression;
        public bool testPostDate, skipPreDateIntro, skipToPlayerResults, skipToCouplesFuture;
        public bool enableTutorials = true, enableOnline = true, sendOnlineHighscores = true, useCloudSaves = true;
        public int startingBonusCoinAmount, startingSpinTokenAmount, startingPremiumTokenAmount, playerStartingLevel = 1;
        public string? screenshotFolder;
    }

    static Switches Now => GameContext.Current.Get<Switches>();

    /// <summary>Once true, switches are not loaded or applied.</summary>
    public static ref bool hasStarted => ref Now.hasStarted;

    /// <summary>Warns of labels whose key has no text.</summary>
    public static ref bool logUIDebugMessages => ref Now.logUIDebugMessages;

    public static ref string? screenshotFolder => ref Now.screenshotFolder;

    /// <summary>A new game begins with a ready-made avatar and the practice dates done.</summary>
    public static ref bool skipStartTutorial => ref Now.skipStartTutorial;

    /// <summary>A player without an avatar gets a random one.</summary>
    public static ref bool skipMainMenuProgression => ref Now.skipMainMenuProgression;

    /// <summary>If off, all tutorials count as seen.</summary>
    public static ref bool enableTutorials => ref Now.enableTutorials;

    // Given by Apply.
    public static ref int startingBonusCoinAmount => ref Now.startingBonusCoinAmount;
    public static ref int startingSpinTokenAmount => ref Now.startingSpinTokenAmount;
    public static ref int startingPremiumTokenAmount => ref Now.startingPremiumTokenAmount;
    public static ref int playerStartingLevel => ref Now.playerStartingLevel;

    public static ref bool enableOnline => ref Now.enableOnline;
    public static ref bool sendOnlineHighscores => ref Now.sendOnlineHighscores;
    public static ref bool useCloudSaves => ref Now.useCloudSaves;

    /// <summary>Where a date begins: at its intro, at the results, or at the couple's future.</summary>
    public static ref bool testPostDate => ref Now.testPostDate;
    public static ref bool skipPreDateIntro => ref Now.skipPreDateIntro;
    public static ref bool skipToPlayerResults => ref Now.skipToPlayerResults;
    public static ref bool skipToCouplesFuture => ref Now.skipToCouplesFuture;
}
