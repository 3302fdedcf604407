namespace Zelva.Game;

/// <summary>Switches for developers. The game only reads them; in normal play each holds its default.</summary>
public sealed partial class GameDebug
{
    sealed class Switches
    {
        public bool logUIDebugMessages, skipStartTutorial, skipMainMenuProgression;
        public bool testPostDate, skipPreDateIntro, skipToPlayerResults, skipToCouplesFuture;
        public bool enableTutorials = true, enableOnline = true, sendOnlineHighscores = true, useCloudSaves = true;
    }

    static Switches Now => GameContext.Current.Get<Switches>();

    /// <summary>Warns of labels whose key has no text.</summary>
    public static ref bool logUIDebugMessages => ref Now.logUIDebugMessages;

    /// <summary>A new game begins with a ready-made avatar and the practice dates done.</summary>
    public static ref bool skipStartTutorial => ref Now.skipStartTutorial;

    /// <summary>A player without an avatar gets a random one.</summary>
    public static ref bool skipMainMenuProgression => ref Now.skipMainMenuProgression;

    /// <summary>Without them, every message of every tutorial counts as seen.</summary>
    public static ref bool enableTutorials => ref Now.enableTutorials;
    public static ref bool enableOnline => ref Now.enableOnline;
    public static ref bool sendOnlineHighscores => ref Now.sendOnlineHighscores;
    public static ref bool useCloudSaves => ref Now.useCloudSaves;

    /// <summary>Where a date begins: at its intro, at the results, or at the couple's future.</summary>
    public static ref bool testPostDate => ref Now.testPostDate;
    public static ref bool skipPreDateIntro => ref Now.skipPreDateIntro;
    public static ref bool skipToPlayerResults => ref Now.skipToPlayerResults;
    public static ref bool skipToCouplesFuture => ref Now.skipToCouplesFuture;
}
