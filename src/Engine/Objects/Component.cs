using System.Reflection;

namespace Zelva.Engine;

/// <summary>
/// One behaviour of an object. The calls come in this order: <see cref="OnAwake"/> once, inside "add" (on an inactive object: when
/// it is first activated), then <see cref="OnEnabled"/>, <see cref="OnStart"/> before the first update, the updates, <see
/// cref="OnDisabled"/>, and at the end <see cref="OnDestroyed"/>. Unsubscribe events in OnDisabled.
/// </summary>
public abstract class Component
{
    bool enabled = true, running;
    internal bool Awake, Started, Listed;
    internal readonly Phases Phases;
    internal List<RunningRoutine>? Routines;

    protected Component() => Phases = PhasesOf(GetType());

    /// <summary>The object with this component. Set before OnAwake.</summary>
    public GameObject Owner { get; internal set; } = null!;

    public Stage Stage => Owner.Stage;

    /// <summary>False once destroyed, for code that still refers to it.</summary>
    public bool IsAlive { get; internal set; } = true;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (Owner is not null) Refresh();
        }
    }

    /// <summary>Whether it is enabled, on an active object.</summary>
    public bool IsRunning => running;

    /// <summary>Whether it applies the context's alpha itself. Otherwise it fades through a layer, which costs more.</summary>
    protected internal virtual bool AppliesAlpha => false;

    /// <summary>Whether it fills the whole window and hides all behind it.</summary>
    protected internal virtual bool CoversWindow => false;

    protected virtual void OnAwake() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Every frame.</summary>
    protected internal virtual void Update() { }

    /// <summary>Every frame, after all updates, routines and tweens.</summary>
    protected internal virtual void LateUpdate() { }

    /// <summary>Fifty times in a second of game time.</summary>
    protected internal virtual void FixedUpdate() { }

    /// <summary>Draws behind the owner's children, in its space: from (0, 0) to its size.</summary>
    protected internal virtual void Draw(DrawContext context) { }

    /// <summary>Draws over the owner's children.</summary>
    protected internal virtual void DrawOver(DrawContext context) { }

    /// <summary>Starts a coroutine; its first step runs at once. It ends when the object is inactive or destroyed.</summary>
    public RunningRoutine Run(IEnumerator<Wait?> steps)
    {
        var routine = new RunningRoutine(this, steps);
        if (!IsAlive || !Owner.IsActive)
        {
            Log.Warning($"a routine was started on '{Owner.Name}', which is not active");
            routine.Stop();
            return routine;
        }
        (Routines ??= []).Add(routine);
        Stage.Add(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (Routines is null) return;
        foreach (var routine in Routines.ToArray()) routine.Stop();
    }

    /// <summary>Removes the component at the end of the frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    /// <summary>Updates the running state after the component or its object was switched.</summary>
    internal void Refresh()
    {
        if (!IsAlive) return;
        bool active = Owner.IsActive;
        if (active && !Awake)
        {
            Awake = true;
            OnAwake();
        }
        if (!active) StopRoutines();
        bool wanted = active && enabled && Owner.IsActive;
        if (wanted == running || !IsAlive) return;
        running = wanted;
        if (running)
        {
            Stage.Register(this);
            OnEnabled();
        }
        else OnDisabled();
    }

    internal void StartOnce()
    {
        if (Started) return;
        Started = true;
        OnStart();
    }

    PixelSnapper? snapper;

    /// <summary>Disables the component after an exception, which would come back in every frame.</summary>
    internal void TryDraw(DrawContext context, Phases part)
    {
        if (!running || (Phases & part) == 0) return;
        CurrentDraw.PixelSnapper = context.IsForWindow ? snapper ??= new() : null;
        if (part == Phases.Draw) snapper?.Begin(context.Frame);
        try
        {
            if (part == Phases.Draw) Draw(context);
            else DrawOver(context);
        }
        catch (Exception e) when (!Stage.Strict)
        {
            Stage.Report($"{GetType().Name} on '{Owner.Name}' is no longer drawn", e);
            Enabled = false;
        }
    }

    internal void End()
    {
        if (!IsAlive) return;
        StopRoutines();
        if (running)
        {
            running = false;
            Stage.Try(this, static it => it.OnDisabled());
        }
        if (Awake) Stage.Try(this, static it => it.OnDestroyed());
        IsAlive = false;
    }

    // Cache of the methods that each type overrides, so that a frame skips components without an update.
    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Phases> known = [];

    /// <summary>Fills the cache for all components of an assembly. Call it early, on another thread.</summary>
    public static void WarmUp(Assembly program)
    {
        foreach (var type in program.GetTypes())
            if (type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(Component))) PhasesOf(type);
    }

    static Phases PhasesOf(Type type) => known.GetOrAdd(type, static t =>
        Overrides(t, nameof(Update), Phases.Update) | Overrides(t, nameof(LateUpdate), Phases.LateUpdate)
        | Overrides(t, nameof(FixedUpdate), Phases.FixedUpdate) | Overrides(t, nameof(OnStart), Phases.Start)
        | Overrides(t, nameof(Draw), Phases.Draw) | Overrides(t, nameof(DrawOver), Phases.DrawOver));

    static Phases Overrides(Type type, string method, Phases phase) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
            phase is Phases.Draw or Phases.DrawOver ? [typeof(DrawContext)] : Type.EmptyTypes)!.DeclaringType
            == typeof(Component) ? Phases.None : phase;
}

[Flags]
enum Phases { None = 0, Start = 1, Update = 2, LateUpdate = 4, FixedUpdate = 8, Draw = 16, DrawOver = 32 }
