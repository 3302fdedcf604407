namespace Zelva.Game;

/// <summary>How far the player has come: tutorial dates, open systems, boosters and map plots. Saved by its field names.</summary>
public sealed partial class Progression
{
    /// <summary>Stops at 3.</summary>
    public int tutorialDatesDone;

    public bool doneDateAfterOnlineUnlocked;
    public ProgressionSystem unlockedSystems;

    /// <summary>Systems that came after the first release: whether this save has been asked to unlock them.</summary>
    public ProgressionSystem checkedPostReleaseSystemUnlocks;

    /// <summary>Keys in the order they were unlocked; one may stand twice.</summary>
    public BetterList<string> unlockedBoosters = [];

    /// <summary>Room for venues on the town map, that of the first venue included.</summary>
    public int mapPlotsUnlocked = 1;

    public bool unlockedSecondBoosterSlot;
    public AppearanceUnlocks appearanceUnlocks = new();
    public ProgressionNotifications notifications = new();

    public sealed class ProgressionNotifications
    {
        /// <summary>The host's tower has grown; the town map shows it once.</summary>
        public bool zelvaTowersExpanded;
    }

    public bool IsFirstTutorialDateDone() => tutorialDatesDone > 0;
    public bool IsSecondTutorialDateDone() => tutorialDatesDone > 1;
    public bool IsThirdTutorialDateDone() => tutorialDatesDone > 2;

    public bool IsSystemUnlocked(ProgressionSystem system) => (unlockedSystems & system) != 0;
    public bool HasCheckedPostReleaseSystemUnlock(ProgressionSystem system) => (checkedPostReleaseSystemUnlocks & system) != 0;

    public void UnlockSystem(ProgressionSystem system)
    {
        unlockedSystems |= system;
        SetPostReleaseSystemAsChecked(system);
    }

    public void SetPostReleaseSystemAsChecked(ProgressionSystem system) => checkedPostReleaseSystemUnlocks |= system;
}
