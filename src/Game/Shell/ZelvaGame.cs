using System.Security.Cryptography;
using System.Text.Json;

namespace Zelva.Game;

/// <summary>The whole game on a new stage. Any scene can be the first.</summary>
public static class ZelvaGame
{
    /// <summary>A new scene costs its root class and one line here.</summary>
    static readonly Dictionary<string, Func<SceneRoot>> scenes = new()
    {
        ["Title"] = () => new TitleSceneRoot(),
        ["MainMenu"] = () => new MainMenuSceneRoot(),
        ["Dating"] = () => new DatingSceneRoot(),
        ["Lobby"] = () => new LobbySceneRoot(),
        ["Perks"] = () => new PerksMenuSceneRoot(),
        ["Locations"] = () => new LocationsMenuSceneRoot(),
    };

    /// <param name="seed">The same seed and the same clicks give the same game; null throws real dice.</param>
    /// <param name="deviceLanguage">What the desktop speaks: the game begins in that language if it can.</param>
    /// <param name="window">The one that waits for the game: the first pictures are then made while the tables are read.</param>
    /// <param name="others">Where the other players are; null plays without them.</param>
    /// <param name="clock">Another time than the machine's, or that of the other players.</param>
    /// <param name="join">What a program adds before the game begins: more scenes, or something that listens.</param>
    public static Stage Open(Storage storage, string firstScene = "Title", int? seed = null, ContentFolder? content = null,
        string deviceLanguage = "en", Viewport? window = null, IBackendTransport? others = null, Func<DateTime>? clock = null, Action<Stage>? join = null)
    {
        var game = new GameContext { Content = content ?? ContentFolder.Find(), Storage = storage, DeviceLanguage = deviceLanguage };
        if (clock is not null) game.UtcNow = clock;
        else if (others is not null) game.UtcNow = () => DateTime.UtcNow + others.Ahead;
        GameContext.Current = game;
        game.Random.Seed(seed ?? Environment.TickCount);
        game.Set(others);
        Task.Run(() => Rehearse(storage));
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
    /// What takes longest when it is done for the first time: here nobody waits for it, later a frame would. To be done on a
    /// thread of its own, beside the loading of everything else.
    /// </summary>
    static void Rehearse(Storage storage)
    {
        Component.WarmUp(typeof(ZelvaGame).Assembly);
        RandomNumberGenerator.GetBytes(1);
        JsonSerializer.Serialize(new Dictionary<string, List<int>>());
        SaveHelper.WarmUp(storage);
    }

    /// <summary>A scene of the game, built by its root when it is loaded.</summary>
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
