namespace Zelva.Game;

// The parts of the menu, from back to front.
partial class MainMenu
{
    static MenuMusic Music => GameContext.Current.Get<MenuMusic>();

    /// <summary>The large ticket in front of the host.</summary>
    public static readonly Rect Desk = new(14, 474, 404, 172);

    static readonly Rect levelUpPlace = new(196, 116, 190, 40);

    GameObject canvas = null!, trainingRT = null!, screens = null!;
    MainMenuProgression progression = null!;
    ModeTicket trainingButton = null!;
    Label levelUpText = null!;

    public GameObject mainMenuRT { get; private set; } = null!;
    public MainMenuButtonStateController buttonStateController { get; private set; } = null!;
    public UIMenuProfile profile { get; private set; } = null!;
    public CustomiseCharacterFlow customiseCharacterFlow { get; private set; } = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        canvas = new("Canvas", Owner) { Bounds = Owner.Area };
        profile = canvas.Place(new(14, 78, 404, 90), new UIMenuProfile());
        profile.Owner.Add<FadeBehindHost>();

        mainMenuRT = new("Body", canvas) { Bounds = Owner.Area };
        if (!State.progression.IsSystemUnlocked(ProgressionSystem.Online)) HostAtDesk.Place(mainMenuRT, Desk);
        buttonStateController = mainMenuRT.Add<MainMenuButtonStateController>();

        trainingRT = new("Training", canvas) { Bounds = Owner.Area };
        HostAtDesk.Place(trainingRT, Desk);
        trainingButton = trainingRT.Place(Desk, new ModeTicket("", "", GoToNextScene)
        {
            TextSize = 34, Words = new(20, 22, Desk.Width - 40, Desk.Height - 52), Rays = new(Desk.Width / 2, Desk.Height),
        });
        trainingRT.SetActive(false);

        levelUpText = Owner.Place(levelUpPlace, new Label(GameText.GetString("#levelUp"), TextStyles.Headline.Centred().WithOutline(6, Palette.Paper)));
        levelUpText.Owner.SetActive(false);
        levelUpText.Owner.Depth = 20;

        screens = new("Screens", canvas) { Bounds = Owner.Area };
        BuildOnline();
        customiseCharacterFlow = Owner.Place(Owner.Area, new CustomiseCharacterFlow());
        customiseCharacterFlow.Owner.SetActive(false);
        progression = Owner.Place(Owner.Area, new MainMenuProgression());
        progression.Owner.SetActive(false);
    }

    /// <summary>Creates a screen outside the stack, inactive until it is shown.</summary>
    T Overlay<T>(string name, int depth) where T : Component, new()
    {
        var it = new GameObject(name, Owner) { Bounds = Owner.Area, Depth = depth };
        it.SetActive(false);
        return it.Add<T>();
    }

    /// <summary>"Level up" rises from the player's card.</summary>
    public void PlayPlayerLevelUpAnimation(float delay) => CoroutineUtils.AfterSecondsCoroutine(delay, () =>
    {
        if (!IsAlive) return;
        levelUpText.Owner.Bounds = levelUpPlace;        // an earlier animation may still run
        LevelUpCaption.Rise(levelUpText, 1.5f, null, way: 50);
    });
}
