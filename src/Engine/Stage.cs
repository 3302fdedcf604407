using System.Diagnostics;

namespace Zelva.Engine;

/// <summary>
/// One running game without a window: its objects, clocks, routines, tweens and input. The desktop program passes time and input to
/// it and shows its frames; tests do so without a window.
/// </summary>
public sealed partial class Stage : IDisposable
{
    /// <summary>The design's page. Wider and taller windows keep this column and show more of the scenery around it.</summary>
    public const float Width = Viewport.Width, Height = Viewport.Height;

    readonly List<Component> components = [], newComponents = [];
    readonly List<RunningRoutine> routines = [];
    readonly List<Tween> tweens = [];
    readonly List<GameObject> destroyedObjects = [];
    readonly List<Component> destroyedComponents = [];
    readonly System.Collections.Concurrent.ConcurrentQueue<Action> posted = new();
    float fixedDebt;

    public Stage(ContentFolder content)
    {
        Content = content;
        Sprites = new(content);
        Audio = new(content.PathOf("Sounds"));
        Root = new("Stage", this) { Size = new(Width, Height), Pivot = default };
        Scenes = new(this);
        Persistent = new("Persistent", Root) { Bounds = Root.Area, Depth = 1 };
        Pointer = new(this);
        Keyboard = new(this);
    }

    public ContentFolder Content { get; }
    public SpriteCache Sprites { get; }

    /// <summary>Silent until its device is opened, but timed as usual.</summary>
    public Audio Audio { get; }

    public GameTime Time { get; } = new();
    public Scenes Scenes { get; }
    public Pointer Pointer { get; }
    public Keyboard Keyboard { get; }
    public GameObject Root { get; }

    /// <summary>Objects that outlive a scene, drawn in front of it.</summary>
    public GameObject Persistent { get; }

    // ---- a frame ----

    /// <summary>Number of fixed steps since the start.</summary>
    public int FixedSteps { get; private set; }

    /// <summary>Plays one frame of this length.</summary>
    public void Advance(float seconds)
    {
        Enter();
        begun = Stopwatch.GetTimestamp();
        Time.Advance(seconds, IsIdle);
        idleTime += Time.RealDelta;
        // Actions that these post wait for the next frame.
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var action); left--) Try("posted action", _ => action());
        Try("audio", static stage => stage.Audio.Update(stage.Time.RealDelta));
        Try("scene change", static stage => stage.Scenes.ChangeIfAsked());
        Try("hover", static stage => stage.Pointer.UpdateHover());

        components.AddRange(newComponents);
        int ready = components.Count;
        newComponents.Clear();
        for (int i = 0; i < ready; i++)
            if (components[i] is { Started: false, IsRunning: true } fresh) Try(fresh, static c => c.StartOnce());

        for (fixedDebt += Time.Delta; fixedDebt >= GameTime.FixedStep; fixedDebt -= GameTime.FixedStep)
        {
            FixedSteps++;
            Play(Phases.FixedUpdate, static c => c.FixedUpdate(), ready);
            for (int i = 0; i < routines.Count; i++)
                if (routines[i].WaitsForFixedStep) Step(routines[i]);
        }
        Play(Phases.Update, static c => c.Update(), ready);

        for (int i = 0, count = routines.Count; i < count; i++) Step(routines[i]);
        routines.RemoveAll(static routine => !routine.IsRunning);
        for (int i = 0, count = tweens.Count; i < count; i++) Step(tweens[i]);
        tweens.RemoveAll(static tween => !tween.IsRunning);

        Play(Phases.LateUpdate, static c => c.LateUpdate(), ready);
        Try("pointer", static stage => stage.Pointer.EndFrame());
        Keyboard.EndFrame();
        if (IsHeld) held--;
        RemoveDestroyed();
    }

    void Play(Phases phase, Action<Component> part, int ready)
    {
        for (int i = 0; i < ready; i++)
            if ((components[i].Phases & phase) != 0 && components[i].IsRunning) Try(components[i], part);
    }

    /// <summary>Also removes objects that others destroy as they end.</summary>
    void RemoveDestroyed()
    {
        for (int i = 0; i < destroyedComponents.Count; i++)
        {
            destroyedComponents[i].End();
            destroyedComponents[i].Owner.Remove(destroyedComponents[i]);
        }
        destroyedComponents.Clear();
        for (int i = 0; i < destroyedObjects.Count; i++) destroyedObjects[i].End();
        destroyedObjects.Clear();
        components.RemoveAll(static component => !(component.Listed = component.IsRunning));
    }

    internal void Register(Component component)
    {
        const Phases played = Phases.Start | Phases.Update | Phases.LateUpdate | Phases.FixedUpdate;
        if (component.Listed || (component.Phases & played) == 0) return;
        component.Listed = true;
        newComponents.Add(component);
    }

    internal void Add(RunningRoutine routine)
    {
        routine.CatchUp();
        Step(routine);
        if (routine.IsRunning) routines.Add(routine);
    }

    internal void Add(Tween tween) => tweens.Add(tween);
    internal void DestroyLater(GameObject it) => destroyedObjects.Add(it);
    internal void DestroyLater(Component it) => destroyedComponents.Add(it);

    /// <summary>Thread-safe: runs the action at the beginning of the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    // ---- errors ----

    /// <summary>Whether exceptions of components are thrown, for tests. Otherwise they are only logged.</summary>
    public bool Strict { get; set; }

    internal void Try(Component component, Action<Component> part)
    {
        try { part(component); }
        catch (Exception e) when (!Strict) { Report($"{component.GetType().Name} on '{component.Owner.Name}'", e); }
    }

    void Try(string what, Action<Stage> part)
    {
        try { part(this); }
        catch (Exception e) when (!Strict) { Report(what, e); }
    }

    internal void Report(string where, Exception mistake) => Log.Error($"{where}: {mistake:trace}");

    void Step(RunningRoutine routine)
    {
        try { routine.Step(); }
        catch (Exception e) when (!Strict)
        {
            routine.Stop();
            Report("routine stopped", e);
        }
    }

    void Step(Tween tween)
    {
        try { tween.Step(); }
        catch (Exception e) when (!Strict)
        {
            tween.Cancel();
            Report("tween stopped", e);
        }
    }

    // ---- integration ----

    /// <summary>Called whenever the stage is entered, for a frame, an input or a drawing. The game sets its context of the thread here.</summary>
    public Action? Entered { get; set; }

    internal void Enter() => Entered?.Invoke();

    /// <summary>Whether a routine that waits for a background task blocks its thread. For tests, which play a minute faster than such a task ends.</summary>
    public bool WaitsForWork { get; set; }

    /// <summary>
    /// Replaces <see cref="Advance"/> in <see cref="StageAutomation"/>, for tools that draw or measure each frame. As in a window,
    /// routines then do not block for background tasks.
    /// </summary>
    public Action<float>? PlayFrame { get; set; }

    public void Dispose()
    {
        Enter();
        Root.End();
        rasterCache.Dispose();
        Sprites.Dispose();
        Audio.Dispose();
    }
}
