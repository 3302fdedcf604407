namespace Zelva.Game;

/// <summary>The menu's body and the screens that lie over it. Only the topmost is seen.</summary>
public sealed class MainMenu : Component
{
    readonly List<MainMenuScreenBase> screenStackList = [];
    GameObject mainMenuRT = null!;
    MainMenuSettings mainMenuSettings = null!;

    public UIMenuProfile profile { get; private set; } = null!;

    static UIMenuHeader Header => Top.Instance.menuHeader;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        mainMenuRT = new("Body", Owner) { Bounds = Owner.Area };
        profile = mainMenuRT.Place(new(14, 78, 404, 90), new UIMenuProfile());
        mainMenuSettings = Owner.Place(Owner.Area, new MainMenuSettings());
        mainMenuSettings.Owner.SetActive(false);
    }

    public void Populate()
    {
        Header.Owner.SetActive(true);
        Header.Populate(null);
        Header.onShopClosed = OnShopClosed;
        profile.UpdateLoveRank(Top.Instance.onlineManager.LoveRank);
        profile.Populate();
    }

    public void Show()
    {
        ReturnToMainMenu();
        if (!Stage.Audio.IsPlaying("Menu Music")) Stage.Audio.Play("Menu Music");
    }

    public void ViewSettings() => ViewScreen(mainMenuSettings);

    public void ViewScreen(MainMenuScreenBase screen)
    {
        if (screenStackList.Count > 0) Hide(screenStackList[^1]);
        int at = screenStackList.IndexOf(screen);
        if (at >= 0) screenStackList.RemoveRange(at, screenStackList.Count - at);
        screenStackList.Add(screen);
        mainMenuRT.SetActive(false);
        Header.ShowSettingsButton(null);
        screen.Populate();
        screen.Owner.SetActive(true);
        screen.Show();
    }

    public void CloseCurrentScreen()
    {
        if (screenStackList.Count == 0) return;
        screenStackList[^1].Owner.SetActive(false);
        screenStackList.RemoveAt(screenStackList.Count - 1);
        if (screenStackList.Count == 0)
        {
            ReturnToMainMenu();
            return;
        }
        screenStackList[^1].Owner.SetActive(true);
        screenStackList[^1].Show();
    }

    /// <summary>The shop has taken the settings button's place.</summary>
    void OnShopClosed()
    {
        if (screenStackList.Count == 0) Header.ShowSettingsButton(ViewSettings);
        profile.Populate();
    }

    public void AfterAccountScreenShown(OnlineAccountUIResult result) => ReturnToMainMenu();

    public void ReturnToMainMenu()
    {
        foreach (var screen in screenStackList) screen.Owner.SetActive(false);
        screenStackList.Clear();
        mainMenuRT.SetActive(true);
        Header.Owner.SetActive(true);
        Header.Populate(null);
        Header.ShowSettingsButton(ViewSettings);
        profile.Populate();
    }

    static void Hide(MainMenuScreenBase screen)
    {
        screen.OnHide();
        screen.Owner.SetActive(false);
    }
}
