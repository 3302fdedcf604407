namespace Zelva.Game.Tests;

/// <summary>A running game of a player who has done the rehearsals. The test sets the clock.</summary>
public abstract class OpenGame : IDisposable
{
    /// <summary>Seconds until each answer of the service. With instant answers, nobody sees what a page does meanwhile.</summary>
    const float ordinaryLatency = .3f;

    protected readonly MemoryStorage storage = new();
    protected Stage stage;
    protected DateTime now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    protected OpenGame()
    {
        stage = Open();
        State.progression.tutorialDatesDone = 3;
        State.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        State.player.avatar.characterType = CharacterType.Player;
        State.player.avatar.Personality.hobbies[0] = "#interest001";      // avoids the avatar flow at level 5
        (State.player.customFirstName, State.player.customLastName) = ("Ada", "Hill");
    }

    public virtual void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    /// <summary>The service used by this test.</summary>
    protected virtual IBackendTransport? Others => null;

    /// <summary>The connection to that service.</summary>
    protected FlakyTransport Network { get; private set; } = null!;

    Stage Open()
    {
        if (Others is { } others) Network = new(others) { Latency = Network?.Latency ?? ordinaryLatency };
        var opened = ZelvaGame.Open(storage, seed: 1, transport: Network, clock: () => now);
        opened.Strict = true;
        opened.Run(1);
        return opened;
    }

    protected void OpenAgain()
    {
        stage.Dispose();
        stage = Open();
    }

    /// <summary>Restarts the game, and continues with the same save.</summary>
    protected void PlayAgain()
    {
        OpenAgain();
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#play"))));
        stage.Run(1);
        Click("#play");
        Assert.True(stage.RunUntil(() => Scene != "Title", 20), "the title still loads");
        WaitForScene(3);
    }

    /// <summary>The last save, as after a crash at this moment.</summary>
    protected static GameState SavedGame()
    {
        Assert.True(SaveHelper.LoadGame(SaveHelper.GetLastSaveFile(), out var save));
        return save!.gameState;
    }

    protected static string Text(string key) => GameText.GetString(key);
    protected static GameState State => GameState.Current!;
    protected static Top Top => Top.Instance;
    protected static BackendManager Online => Top.onlineManager;
    protected static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    protected string? Scene => stage.Scenes.Current?.Name;
    protected void Click(string key) => stage.Click(Text(key));

    /// <summary>Clicks a button on each page, in this order.</summary>
    protected void ClickThrough(params ReadOnlySpan<string> keys)
    {
        foreach (string key in keys)
        {
            Click(key);
            stage.Run(.6f);
        }
    }

    /// <summary>Opens a scene, and waits until the player sees it.</summary>
    protected void Go(string scene)
    {
        Top.ChangeScene(scene, false);
        WaitForScene(1);
    }

    /// <summary>Waits so many seconds at least, and longer if the scene still loads.</summary>
    void WaitForScene(float seconds)
    {
        stage.Run(seconds);
        if (!Top.loadingScreen.Owner.IsActive) return;
        Assert.True(stage.RunUntil(() => !Top.loadingScreen.Owner.IsActive, 20), "the scene still loads");
        stage.Run(.5f);
    }

    /// <summary>Whether a page shows the loading lamps.</summary>
    protected bool IsLoading => stage.Root.GetAllInChildren<LoadingIndicator>().Any(lamps => lamps.Owner.IsActive);

    /// <summary>Waits as a player would until the page has its answers, and then so many seconds.</summary>
    protected void WaitForPage(float seconds = .5f)
    {
        stage.Run(.1f);
        Assert.True(stage.RunUntil(() => !IsLoading, 30), "the page still loads");
        stage.Run(seconds);
    }

    /// <summary>Waits for an answer that no page shows, or for several in a row.</summary>
    protected void WaitForAnswer(int inARow = 1) => stage.Run(inARow * (Network.Latency + .1f));
}
