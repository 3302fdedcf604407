namespace Zelva.Game;

// One explanation at a time waits for the moment when the menu's body is shown.
partial class MainMenu
{
    string pendingTutorialKey = "";
    Func<string, string>? pendingTutorialProcessStringCallback;

    /// <summary>The last one set is the one that is heard.</summary>
    public void SetPendingTutorialKey(string key, Func<string, string>? filter) =>
        (pendingTutorialKey, pendingTutorialProcessStringCallback) = (key, filter);

    void ShowPendingTutorial()
    {
        var (key, filter) = (pendingTutorialKey, pendingTutorialProcessStringCallback);
        SetPendingTutorialKey("", null);
        if (!MainMenuButtonStateController.CanExplain(key)) return;
        Top.Zelva.ProcessString = filter;
        Top.ShowTutorial(key, static () => Top.Zelva.ProcessString = null, true);
        Top.SetLastGameMode(GameMode.Unknown);
    }

    void OnTutorialAction(string action)
    {
        if (action == "trainingButton") Top.tutorialController.SetupButton(trainingButton, false, true, null);
    }
}
