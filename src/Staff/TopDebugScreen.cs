namespace Zelva.Staff;

/// <summary>
/// Debug screen over any scene of the running game: unlocks systems, raises the level, shows adverts, loads saves, and sets the
/// debug switches.
/// </summary>
public sealed class TopDebugScreen : Component
{
    static readonly (string Text, ProgressionSystem System)[] unlocks =
    [
        ("Unlock missions", ProgressionSystem.Missions), ("Unlock lobby", ProgressionSystem.Lobby), ("Unlock online", ProgressionSystem.Online),
        ("Unlock heartscope", ProgressionSystem.Heartscope), ("Unlock map", ProgressionSystem.Locations),
    ];

    readonly List<TicketButton> unlockButtons = [];
    GameObject mainMenuRT = null!, switchesRT = null!, currentScreenRT = null!;
    LoadGameDebug loadGameDebug = null!;
    bool showingDebug;

    static GameState State => GameState.Current!;
    static MainMenu? Menu => (Top.Instance.sceneRoot as MainMenuSceneRoot)?.mainMenu;

    /// <summary>Creates a hidden screen.</summary>
    public static TopDebugScreen Create(GameObject on)
    {
        var screen = on.Place(on.Area, new TopDebugScreen());
        screen.Populate();
        screen.Owner.SetActive(false);
        return screen;
    }

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer());
        var page = Owner.Area.Inset(16, 60, 16, 16);
        mainMenuRT = MakePage(page, "Main");
        switchesRT = MakePage(page, "Switches");
        loadGameDebug = MakePage(page, "Load").Add(new LoadGameDebug(this));
        BuildMain();
        BuildSwitches();
    }

    GameObject MakePage(Rect area, string name)
    {
        var page = new GameObject(name, Owner) { Bounds = area };
        page.Add(new Panel());
        return page;
    }

    void BuildMain()
    {
        var rows = mainMenuRT.Area.Inset(24, 24).Rows(height: 35, gap: 7);
        mainMenuRT.Caption(rows.Next(28), "Debug", TextStyles.Title);
        foreach (var (text, system) in unlocks)
        {
            TicketButton button = null!;
            button = mainMenuRT.Press(rows.Next(), text, () => UnlockSystem(system, button));
            unlockButtons.Add(button);
        }
        mainMenuRT.Press(rows.Next(), "One level up", LevelUpButtonClicked);
        mainMenuRT.Press(rows.Next(), "Unlock all: level 90, all explained", UnlockAllButtonClicked);
        mainMenuRT.Press(rows.Next(), "Two clients for an empty lobby", SetupTestLobby);
        mainMenuRT.Press(rows.Next(), "Forget the account of this device", BackendManager.ClearPlayerPrefs);
        mainMenuRT.Press(rows.Next(), "Test rewarded advert", () => TestAd(AdManager.CreateFakeRewardAd));
        mainMenuRT.Press(rows.Next(), "Test plain advert", () => TestAd(AdManager.CreateFakeNoRewardAd));
        mainMenuRT.Press(rows.Next(), "Load a game", LoadDebugButtonPressed);
        mainMenuRT.Press(rows.Next(), "Switches", () => Show(switchesRT));
        mainMenuRT.Press(rows.Next(), "Close (F1)", OnShowDebugPressed, isMain: true);
    }

    void BuildSwitches()
    {
        var rows = switchesRT.Area.Inset(24, 24).Rows(height: 34, gap: 5);
        switchesRT.Caption(rows.Next(28), "Switches: kept for the next start", TextStyles.Title);
        foreach (var (name, value) in GameDebug.Flags) switchesRT.Switch(rows.Next(), name, value(), on => GameDebug.Keep(name, on));
        foreach (var (name, value) in GameDebug.Amounts) switchesRT.Number(rows.Next(), name, value(), number => GameDebug.Keep(name, number));
        var buttons = rows.Next(42).Columns(2, gap: 10);
        switchesRT.Press(buttons[0], "Apply now", GameDebug.Apply);
        switchesRT.Press(buttons[1], "Back", ReturnToMainMenu);
    }

    #region Pages

    public void Populate()
    {
        HideAll();
        currentScreenRT = mainMenuRT;
    }

    public void HideAll()
    {
        foreach (var page in new[] { mainMenuRT, switchesRT, loadGameDebug.Owner }) page.SetActive(false);
    }

    public void OnShowDebugPressed()
    {
        showingDebug = !showingDebug;
        Owner.SetActive(showingDebug);
        currentScreenRT.SetActive(showingDebug);
        if (!showingDebug) return;
        for (int i = 0; i < unlocks.Length; i++) unlockButtons[i].Interactable = (State.progression.unlockedSystems & unlocks[i].System) == 0;
    }

    public void ReturnToMainMenu() => Show(mainMenuRT);

    void Show(GameObject page)
    {
        HideAll();
        currentScreenRT = page;
        page.SetActive(true);
    }

    void LoadDebugButtonPressed()
    {
        Show(loadGameDebug.Owner);
        loadGameDebug.Populate();
    }

    #endregion

    #region Button actions

    static void UnlockSystem(ProgressionSystem system, Button button)
    {
        State.progression.UnlockSystem(system);
        Top.Instance.SaveGame();
        button.Interactable = false;
    }

    void LevelUpButtonClicked()
    {
        State.ReachNextLevel();
        Menu?.profile.Populate();
    }

    void UnlockAllButtonClicked()
    {
        State.ReachLevel(90);
        State.progression.tutorialDatesDone = Math.Max(3, State.progression.tutorialDatesDone);
        State.tutorial.SetAllTutorialsAsSeen();
        Menu?.profile.Populate();
    }

    static void SetupTestLobby()
    {
        if (State.mainLobbyQueue.Count > 0) return;
        State.progression.UnlockSystem(ProgressionSystem.Lobby);
        State.AddMainQueueClient();
        State.AddMainQueueClient();
        Top.Instance.SaveGame();
    }

    void TestAd(Action createOffer)
    {
        createOffer();
        OnShowDebugPressed();       // it would cover the advert
        if (Menu is { adsScreen: var adverts } menu)
        {
            menu.CloseCurrentScreen();
            adverts.ShowRewardOffer();
            adverts.StartRewardOffer();
            return;
        }
        Top.Instance.Zelva.ShowMessage(GameText.Hardcoded("This button only works on the main menu!"), ZelvaMessageUI.MakeDefault(), null);
    }

    #endregion
}
