namespace Zelva.Engine;

/// <summary>Scenes by name: loaded alone, or on top of the running one. A change asked for in a frame happens before the next.</summary>
public sealed class Scenes
{
    readonly Stage stage;
    readonly GameObject root;
    readonly Dictionary<string, Action<Scene>> builders = [];
    readonly List<Scene> loaded = [];
    readonly Queue<SceneLoad> asked = [];

    internal Scenes(Stage stage)
    {
        this.stage = stage;
        root = new("Scenes", stage.Root) { Bounds = stage.Root.Area };
    }

    /// <summary>The scene that was last loaded alone.</summary>
    public Scene? Current { get; private set; }
    public IReadOnlyList<Scene> Loaded => loaded;

    public void Register(string name, Action<Scene> build) => builders[name] = build;
    public bool Knows(string name) => builders.ContainsKey(name);

    /// <summary>Ends all loaded scenes and begins this one.</summary>
    public SceneLoad Load(string name) => Ask(new(name, alone: true));

    public SceneLoad LoadOnTop(string name) => Ask(new(name, alone: false));

    public void Unload(Scene scene)
    {
        if (loaded.Remove(scene)) scene.Root.Destroy();
    }

    SceneLoad Ask(SceneLoad load)
    {
        if (!Knows(load.Name)) Log.Error($"no scene '{load.Name}'; there are {string.Join(", ", builders.Keys)}");
        asked.Enqueue(load);
        return load;
    }

    /// <summary>Raised when one has been built, and another perhaps has gone.</summary>
    public event Action? Changed;

    internal void ChangeIfAsked()
    {
        while (asked.TryDequeue(out var load))
        {
            if (!builders.TryGetValue(load.Name, out var build))
            {
                load.End(null);
                continue;
            }
            if (load.Alone)
            {
                foreach (var old in loaded.ToArray()) old.Root.End();
                loaded.Clear();
            }
            var scene = new Scene(load.Name, root);
            loaded.Add(scene);
            if (load.Alone) Current = scene;
            try { build(scene); }
            catch (Exception e) when (!stage.Strict) { Log.Error($"scene '{load.Name}' is not complete: {e}"); }
            load.End(scene);
            Changed?.Invoke();
        }
    }
}

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    internal SceneLoad(string name, bool alone) => (Name, Alone) = (name, alone);

    public string Name { get; }
    internal bool Alone { get; }
    public bool IsDone { get; private set; }

    /// <summary>Null until it is done, and when there is no such scene.</summary>
    public Scene? Scene { get; private set; }

    internal void End(Scene? scene) => (Scene, IsDone) = (scene, true);
    protected internal override bool IsOver(RunningRoutine routine) => IsDone;
}
