namespace Zelva.Game.Tests;

/// <summary>A running game of a player who has done the rehearsals. The test sets the clock.</summary>
public abstract class OpenGame : IDisposable
{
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
        var opened = ZelvaGame.Open(storage, seed: 1, transport: Others is { } others ? Network = new(others) : null, clock: () => now);
        opened.Strict = true;
        opened.Run(1);
        return opened;
    }

    /// <summary>Restarts the game, and continues with the same save.</summary>
    protected void PlayAgain()
    {
        stage.Dispose();
        stage = Open();
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#play"))));
        stage.Run(1);
        Click("#play");
        stage.Run(3);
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

    protected void Go(string scene)
    {
        Top.ChangeScene(scene, false);
        stage.Run(1);
    }
}
