namespace Zelva.Game;

/// <summary>What the host has to say when the game cannot be kept.</summary>
public sealed partial class Top
{
    bool saidNothingIsKept;

    /// <summary>What the game holds now would be gone if it ended.</summary>
    public bool LastSaveFailed { get; private set; }

    static Storage Storage => GameContext.Current.Storage;

    /// <summary>Once in an evening, and only where it disturbs nobody.</summary>
    public void SayIfNothingIsKept()
    {
        if (saidNothingIsKept || Storage.State != StorageState.Unavailable && !LastSaveFailed) return;
        saidNothingIsKept = true;
        SayWhatIsWrong("#zelvaNothingKept");
    }

    /// <summary>Two windows would undo each other's evenings. She stays until the other one is closed.</summary>
    public bool AskToCloseOtherWindow(Action closed)
    {
        if (Storage.State != StorageState.InUse) return false;
        SayWhatIsWrong("#zelvaOtherWindow", canBeClosed: false);
        Zelva.ShowYesButton(GameText.GetString("#tryAgain"), () =>
        {
            Storage.TryAgain();
            if (!AskToCloseOtherWindow(closed)) closed();
        });
        return true;
    }

    public void SayWhatIsWrong(string key, bool canBeClosed = true) =>
        Zelva.ShowMessage(key, GameText.GetString(key), new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = canBeClosed }, null);
}
