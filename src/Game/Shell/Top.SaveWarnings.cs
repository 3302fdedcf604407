namespace Zelva.Game;

/// <summary>Warnings of the host when the game cannot be saved.</summary>
public sealed partial class Top
{
    bool saidNothingIsKept;

    public bool LastSaveFailed { get; private set; }

    static Storage Storage => GameContext.Current.Storage;

    /// <summary>Warns once per session. Call it at a quiet moment.</summary>
    public void WarnIfNotSaving()
    {
        if (saidNothingIsKept || Storage.State != StorageState.Unavailable && !LastSaveFailed) return;
        saidNothingIsKept = true;
        ShowWarning("#zelvaNothingKept");
    }

    /// <summary>
    /// Asks to wait for another program: a second window would overwrite the saves, and a backup or virus scanner may have one open. The
    /// message stays until that program has finished.
    /// </summary>
    public bool AskToCloseOtherProgram(Action closed)
    {
        if (Storage.State is not (StorageState.InUse or StorageState.Unreadable)) return false;
        ShowWarning(Storage.State == StorageState.InUse ? "#zelvaOtherWindow" : "#zelvaBooksInUse", canBeClosed: false);
        Zelva.ShowYesButton(GameText.GetString("#tryAgain"), () =>
        {
            Storage.TryAgain();
            if (!AskToCloseOtherProgram(closed)) closed();
        });
        return true;
    }

    public void ShowWarning(string key, bool canBeClosed = true) =>
        Zelva.ShowMessage(key, GameText.GetString(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = canBeClosed }, null);
}
