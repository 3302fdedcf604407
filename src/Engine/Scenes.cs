namespace Zelva.Engine;

/// <summary>Loads scenes by name, one at a time. The change happens before the next frame.</summary>
public sealed class Scenes
{
    readonly Stage stage;
    readonly GameObject root;
    readonly Dictionary<string, Action<Scene>> builders = [];
    readonly Queue<SceneLoad> asked = [];

    internal Scenes(Stage stage)
    {
        this.stage = stage;
        root = new("Scenes", stage.Root) { Bounds = stage.Root.Area };
    }

    /// <summary>Null before the first.</summary>
    public Scene? Current { get; private set; }

    public void Register(string name, Action<Scene> build) => builders[name] = build;
    public bool Knows(string name) => builders.ContainsKey(name);

    /// <summary>Replaces the current scene.</summary>
    public SceneLoad Load(string name)
    {
        if (!Knows(name)) Log.Error($"no scene '{name}'; there are {string.Join(", ", builders.Keys)}");
        var load = new SceneLoad(name);
        asked.Enqueue(load);
        return load;
    }

    internal void ChangeIfAsked()
    {
        while (asked.TryDequeue(out var load))
        {
            if (!builders.TryGetValue(load.Name, out var build))
            {
                load.End(null);
                continue;
            }
            Current?.Root.End();
            var scene = Current = new Scene(load.Name, root);
            try { build(scene); }
            catch (Exception e) when (!stage.Strict) { stage.Report($"scene '{load.Name}' is not complete", e); }
            load.End(scene);
        }
    }
}

/// <summary>Loading of a scene. A routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }
    public bool IsDone { get; private set; }

    /// <summary>Null until it is done, and when there is no such scene.</summary>
    public Scene? Scene { get; private set; }

    internal void End(Scene? scene) => (Scene, IsDone) = (scene, true);
    protected internal override bool IsOver(RunningRoutine routine) => IsDone;
}
