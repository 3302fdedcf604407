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

    /// <summary>Two windows would overwrite each other's saves. The message stays until one is closed.</summary>
    public bool AskToCloseOtherWindow(Action closed)
    {
        if (Storage.State != StorageState.InUse) return false;
        ShowWarning("#zelvaOtherWindow", canBeClosed: false);
        Zelva.ShowYesButton(GameText.GetString("#tryAgain"), () =>
        {
            Storage.TryAgain();
            if (!AskToCloseOtherWindow(closed)) closed();
        });
        return true;
    }

    public void ShowWarning(string key, bool canBeClosed = true) =>
        Zelva.ShowMessage(key, GameText.GetString(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = canBeClosed }, null);
}
