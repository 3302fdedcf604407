namespace Zelva.Game;

/// <summary>The screens that every scene shares, from the lowest to the topmost.</summary>
public sealed partial class Top
{
    GameObject screenBlocker = null!;

    public VocalTools vocalTools { get; private set; } = null!;
    public LoadingScreen loadingScreen { get; private set; } = null!;

    void BuildScreens()
    {
        vocalTools = Owner.Add<VocalTools>();
        screenBlocker = Layer("Screen blocker", 80);
        screenBlocker.Add(new Dimmer { Strength = 0 });
        loadingScreen = Layer("Loading", 90).Add<LoadingScreen>();
        HideScreenBlocker();
    }

    /// <summary>An overlay as large as the page. It runs in real time: the game may stand still below.</summary>
    GameObject Layer(string name, int depth) => new(name, Owner) { Bounds = Owner.Area, Depth = depth, Clock = ClockKind.Real };

    public void ShowScreenBlocker() => screenBlocker.SetActive(true);
    public void HideScreenBlocker() => screenBlocker.SetActive(false);

    void HideSharedScreens() { }
}
