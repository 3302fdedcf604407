namespace Zelva.Game;

/// <summary>What the host has to say when the game cannot be kept.</summary>
public sealed partial class Top
{
    bool saidNothingIsKept;

    /// <summary>What the game holds now would be gone if it ended.</summary>
    public bool LastSaveFailed { get; private set; }

    static Storage Storage => GameContext.Current.Storage;

    /// <summary>Once in an evening, and only where it disturbs nobody. False when there is nothing to say.</summary>
    public bool SayIfNothingIsKept(Action? finished = null)
    {
        if (saidNothingIsKept || Storage.State != StorageState.Impossible && !LastSaveFailed) return false;
        saidNothingIsKept = true;
        SayWhatIsWrong("#zelvaNothingKept", finished);
        return true;
    }

    /// <summary>Two windows would undo each other's evenings. She stays until the other one is closed.</summary>
    public bool AskToCloseOtherWindow(Action closed)
    {
        if (Storage.State != StorageState.InUse) return false;
        SayWhatIsWrong("#zelvaOtherWindow");
        Zelva.ShowYesButton(GameText.GetString("#tryAgain"), () =>
        {
            Storage.TryAgain();
            if (!AskToCloseOtherWindow(closed)) closed();
        });
        return true;
    }

    public void SayWhatIsWrong(string key, Action? finished = null) =>
        Zelva.ShowMessage(key, GameText.GetString(key), "negative", new() { position = ZelvaMessageScreenPosition.MiddleCenter, tapToContinue = key != "#zelvaOtherWindow" }, finished);
}
