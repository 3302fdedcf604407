namespace Zelva.Rules;

/// <summary>How far the player has come: tutorial dates, open systems, boosters and map plots. Saved by its field names.</summary>
public sealed partial class Progression
{
    /// <summary>Stops at 3.</summary>
    public int tutorialDatesDone;

    public bool doneDateAfterOnlineUnlocked;
    public ProgressionSystem unlockedSystems;

    /// <summary>Systems added after the first release that this save has been checked for.</summary>
    public ProgressionSystem checkedPostReleaseSystemUnlocks;

    /// <summary>Keys in the order they were unlocked; one may stand twice.</summary>
    public BetterList<string> unlockedBoosters = [];

    /// <summary>Plots for venues on the town map, the first venue's included.</summary>
    public int mapPlotsUnlocked = 1;

    public bool unlockedSecondBoosterSlot;
    public AppearanceUnlocks appearanceUnlocks = new();
    public ProgressionNotifications notifications = new();

    public sealed class ProgressionNotifications
    {
        /// <summary>Whether the town map must show the tower's growth.</summary>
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
