using System.Security.Cryptography;
using System.Text.Json;

namespace Zelva.Game;

/// <summary>Starts the game on a new stage, with any scene.</summary>
public static class ZelvaGame
{
    /// <summary>Scenes by name. Add a line for each new one.</summary>
    static readonly Dictionary<string, Func<SceneRoot>> scenes = new()
    {
        ["Title"] = () => new TitleSceneRoot(),
        ["MainMenu"] = () => new MainMenuSceneRoot(),
        ["Dating"] = () => new DatingSceneRoot(),
        ["Lobby"] = () => new LobbySceneRoot(),
        ["Perks"] = () => new PerksMenuSceneRoot(),
        ["Locations"] = () => new LocationsMenuSceneRoot(),
    };

    /// <param name="seed">Seed of the random numbers, for a reproducible game; null for a random one.</param>
    /// <param name="deviceLanguage">Language of the operating system, which the game uses if it can.</param>
    /// <param name="window">Size of a waiting window: the first sprites are then rasterized while the tables load.</param>
    /// <param name="transport">Transport to the service; null plays offline.</param>
    /// <param name="clock">Replaces the clock of the machine or the service.</param>
    /// <param name="join">Called before the game begins, to add scenes or listeners.</param>
    public static Stage Open(Storage storage, string firstScene = "Title", int? seed = null, ContentFolder? content = null,
        string deviceLanguage = "en", Viewport? window = null, IBackendTransport? transport = null, Func<DateTime>? clock = null, Action<Stage>? join = null)
    {
        var game = new GameContext { Content = content ?? ContentFolder.Find(), Storage = storage, DeviceLanguage = deviceLanguage };
        if (clock is not null) game.UtcNow = clock;
        else if (transport is not null) game.UtcNow = () => GameContext.MachineClock() + transport.ClockOffset;
        GameContext.Current = game;
        game.Random.Seed(seed ?? Environment.TickCount);
        game.Set(transport);
        Task.Run(() => WarmUp(storage));
        SpreadsheetDatabase.Instance.Initialise();
        var stage = game.Stage = new Stage(game.Content);
        if (window is { } view)
        {
            (stage.Sprites.BaseScale, stage.Sprites.Visible) = (view.Scale, view.Visible);
            if (firstScene == "Title") TitlePicture.Prepare(stage.Sprites, view.Scale);
        }
        foreach (var (name, make) in scenes) stage.AddScene(name, make);
        stage.Persistent.Place(stage.Persistent.Area, new Wings());
        join?.Invoke(stage);
        var top = new GameObject("Top", stage.Persistent) { Bounds = stage.Persistent.Area }.Add<Top>();
        stage.Scenes.Load(firstScene);
        top.Run(BeginFirstScene(top));
        return stage;
    }

    /// <summary>
    /// Warm-up of code that is slow when first run, so that no frame has to wait for it later. Runs on another thread while
    /// everything else loads.
    /// </summary>
    static void WarmUp(Storage storage)
    {
        Component.WarmUp(typeof(ZelvaGame).Assembly);
        RandomNumberGenerator.GetBytes(1);
        JsonSerializer.Serialize(new Dictionary<string, List<int>>());
        SaveHelper.WarmUp(storage);
    }

    /// <summary>Registers a scene, built by its root class when loaded.</summary>
    public static void AddScene(this Stage stage, string name, Func<SceneRoot> make) => stage.Scenes.Register(name, scene =>
    {
        var root = make();
        root.Scene = scene;
        scene.Root.Add(root);
    });

    static IEnumerator<Wait?> BeginFirstScene(Top top)
    {
        yield return null;
        top.Begin();
    }
}
