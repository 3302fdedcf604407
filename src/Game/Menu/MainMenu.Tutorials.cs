namespace Zelva.Game;

// Holds one tutorial message until the menu's body is shown.
partial class MainMenu
{
    string pendingTutorialKey = "";
    Func<string, string>? pendingTutorialProcessStringCallback;

    /// <summary>Replaces a message that still waits.</summary>
    public void SetPendingTutorialKey(string key, Func<string, string>? filter) =>
        (pendingTutorialKey, pendingTutorialProcessStringCallback) = (key, filter);

    void ShowPendingTutorial()
    {
        var (key, filter) = (pendingTutorialKey, pendingTutorialProcessStringCallback);
        SetPendingTutorialKey("", null);
        if (!MainMenuButtonStateController.CanShowTutorial(key)) return;
        Top.Zelva.ProcessString = filter;
        Top.ShowTutorial(key, static () => Top.Zelva.ProcessString = null, true);
        Top.SetLastGameMode(GameMode.Unknown);
    }

    void OnTutorialAction(string action)
    {
        if (action == "trainingButton") Top.tutorialController.SetupButton(trainingButton, false, true, null);
    }
}
