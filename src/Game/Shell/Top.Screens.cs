namespace Zelva.Game;

/// <summary>The screens that every scene shares, from the lowest to the topmost.</summary>
public sealed partial class Top
{
    GameObject screenBlocker = null!;

    public VocalTools vocalTools { get; private set; } = null!;
    public ShopScreen shopScreen { get; private set; } = null!;
    public UIMenuHeader menuHeader { get; private set; } = null!;
    public UILevelUpScreen levelUpScreen { get; private set; } = null!;

    /// <summary>The host's message popup, shared by all screens.</summary>
    public TopZelvaMessage Zelva { get; private set; } = null!;
    public TutorialController tutorialController { get; private set; } = null!;
    public LoadingScreen loadingScreen { get; private set; } = null!;

    OnlineAccountScreen? accountScreen;

    /// <summary>Created on first use; the header closes it.</summary>
    public OnlineAccountScreen onlineAccountScreen => accountScreen ??= Layer("Account", 5).Add<OnlineAccountScreen>();

    /// <summary>Drops the account screen after a change of language. Its next use creates a new one.</summary>
    public void ForgetAccountScreen()
    {
        accountScreen?.Owner.Destroy();
        accountScreen = null;
    }

    public OnlineCheckCloudSaveScreen checkCloudSaveScreen { get; private set; } = null!;

    public UIOnlineStatusFullscreenOverlay onlineStatusOverlay { get; private set; } = null!;

    void BuildScreens()
    {
        vocalTools = Owner.Add<VocalTools>();
        Owner.Add<GlobalKeys>();
        shopScreen = Layer("Shop", 10).Add<ShopScreen>();
        menuHeader = Layer("Header", 20).Add<UIMenuHeader>();
        levelUpScreen = Layer("Level up", 30).Add<UILevelUpScreen>();
        floatingCoinsTotal = Layer("Floating coins", 40).Place(floatingCoinsPlace, new Counter("coin"));
        checkCloudSaveScreen = Layer("Cloud save", 50).Add<OnlineCheckCloudSaveScreen>();
        var waiting = Layer("Online status", 55);
        waiting.SetActive(false);
        onlineStatusOverlay = waiting.Add<UIOnlineStatusFullscreenOverlay>();
        Zelva = TopZelvaMessage.Create(Owner, depth: 60);
        tutorialController = TutorialController.Create(Owner, depth: 70);
        var tables = SpreadsheetDatabase.Instance.Tables.Select(table => table.name!);
        Owner.Add(new ZelvaVOLoader { filesToLoad = [.. tables.Where(name => name.StartsWith("zelva"))], loadOnAwake = true });
        new GameObject("Advert exchange", Owner).Add<AdExchangeManager>();
        screenBlocker = Layer("Screen blocker", 80);
        screenBlocker.Add(new Dimmer { Strength = 0 });
        loadingScreen = Layer("Loading", 90).Add<LoadingScreen>();
        foreach (var hidden in (Component[])[shopScreen, menuHeader, floatingCoinsTotal, checkCloudSaveScreen]) hidden.Owner.SetActive(false);
        screenBlocker.SetActive(false);
    }

    /// <summary>Overlay of the page's size. It runs in real time, even while the game is paused.</summary>
    GameObject Layer(string name, int depth) => new(name, Owner) { Bounds = Owner.Area, Depth = depth, Clock = ClockKind.Real };

    public bool IsShopOpen() => shopScreen.Owner.ActiveSelf;
    public bool IsAccountOpen() => accountScreen is { Owner.ActiveSelf: true };
    public bool IsZelvaMessageOpen() => Zelva.IsOpen;
    public void ShowScreenBlocker() => screenBlocker.SetActive(true);
    public void HideScreenBlocker() => screenBlocker.SetActive(false);

    public void CloseAllTopScreens()
    {
        accountScreen?.Hide();
        shopScreen.Owner.SetActive(false);
        menuHeader.shopButton.Interactable = true;
    }

    /// <summary>Shows a tutorial once per game. False if it was shown before; then the callback is optional.</summary>
    public bool ShowTutorial(string key, Action? onFinished = null, bool alwaysFireCallback = true)
    {
        bool isNew = !GameState.Current!.tutorial.HasSeenMessage(key);
        if (isNew) Zelva.ShowTutorial(key, onFinished, true);
        else if (alwaysFireCallback) onFinished?.Invoke();
        return isNew;
    }

    void HideSharedScreens()
    {
        menuHeader.Owner.SetActive(false);
        levelUpScreen.Owner.SetActive(false);
    }
}
