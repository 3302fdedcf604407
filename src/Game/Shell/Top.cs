namespace Zelva.Game;

/// <summary>
/// Root singleton that outlives every scene. It starts the game, owns the screens that all scenes share, and notifies the root of
/// each new scene.
/// </summary>
public sealed partial class Top : Component
{
    const float pollInterval = .1f;

    static readonly (AspectRatio Ratio, float Value)[] aspectRatioLookup =
        [(AspectRatio.TwoByThree, .67f), (AspectRatio.ThreeByFour, .75f), (AspectRatio.NineBySixteen, .56f), (AspectRatio.TenBySixteen, .62f)];

    /// <summary>Part of a scene to begin with: always the first.</summary>
    const int innerFlow = 0;

    SceneRoot? currentSceneRoot;

    public static Top Instance => GameContext.Current.Find<Top>()!;

    public SceneRoot? sceneRoot => currentSceneRoot;
    public BackendManager onlineManager { get; private set; } = null!;
    public GameModeNotificationTracking gameModeNotifications { get; } = new();

    public GameMode LastGameMode { get; private set; }
    public void SetLastGameMode(GameMode mode) => LastGameMode = mode;

    public int YayOrNayVotingRoundsComplete { get; set; }

    /// <summary>True from Play on the title until the next scene.</summary>
    public bool IsNewSession { get; set; }
    public void SetNewSession() => IsNewSession = true;

    protected override void OnAwake()
    {
        var game = GameContext.Current;
        if (game.Find<Top>() is { IsAlive: true })
        {
            Owner.Destroy();
            return;
        }
        game.Set(this);
        AppearanceBundleHelper.Init();
        BuildScreens();
        ConnectToOthers(game);
        StartNewGame();
        Stage.InputReceived += OnInputReceived;
    }

    protected override void OnDestroyed() => Stage.InputReceived -= OnInputReceived;

    /// <summary>Starts the first scene, which gets no loading screen.</summary>
    public void Begin()
    {
        GameVolume.ApplyAll();
        var root = Stage.Scenes.Current?.Root.Get<SceneRoot>();
        NewSceneLoaded(root);
        if (root is null) NewSceneStart();
        else Run(BeginWhenReady(root));
    }

    IEnumerator<Wait?> BeginWhenReady(SceneRoot root)
    {
        while (!root.IsLoaded()) yield return Wait.GameSeconds(pollInterval);
        NewSceneStart();
    }

    /// <summary>Connects in the background. Callers check whether the service is online.</summary>
    void ConnectToOthers(GameContext game)
    {
        var transport = GameDebug.enableOnline ? game.Find<IBackendTransport>() : null;
        var session = new BackendSession(game.Storage, transport?.Server);
        IBackendClient client = transport is null ? new OfflineClient()
            : Owner.Add(new BackendClient(transport, session) { IsPlayerWaiting = () => loadingScreen.Owner.ActiveSelf });
        onlineManager = new(client, session);
        onlineManager.onAuthenticated += () => ScoreQueue.SendPending(GameState.Current!, game.UtcNow());
        onlineManager.onAuthenticated += checkCloudSaveScreen.LookIfDue;
        onlineManager.Init();
        game.Set<ICloudSaves>(onlineManager);
        Zelva.FestivalIndex = () => onlineManager.festivalInfo?.festivalIndex;
    }

    public void NewSceneLoaded(SceneRoot? root)
    {
        HideSharedScreens();
        currentSceneRoot = root;
        root?.SceneLoaded(innerFlow);
    }

    public void NewSceneStart()
    {
        IsNewSession = false;
        isChangingScene = false;
        currentSceneRoot?.SceneBegin();
        SaveHelper.UploadCloudSave(false);          // only now, as the menu would wait for it
    }

    public AspectRatio GetAspectRatio()
    {
        float ratio = (float)Math.Round(Stage.Visible.Width / (double)Stage.Visible.Height, 2);
        foreach (var (known, value) in aspectRatioLookup)
            if (value == ratio) return known;
        return ratio < .56f ? AspectRatio.NarrowerThanNineBySixteen : AspectRatio.Unknown;
    }

    /// <summary>Saves and uploads when the window is closed or minimised, as it may not come back.</summary>
    void OnInputReceived(InputKind notice)
    {
        if (notice is not (InputKind.Minimised or InputKind.Quit)) return;
        if (sceneRoot is { IsUnfinished: true }) sceneRoot.SaveUnfinished(isClosing: notice == InputKind.Quit);
        else if (LoadedFilename != "") SaveGame(isPlayed: false);
        SaveHelper.UploadCloudSave(true);
    }
}
