using System.Reflection;

namespace Zelva.Engine;

/// <summary>
/// One small ability of an object. The calls come in this order: <see cref="OnAwake"/> once, inside "add" (on an inactive
/// object: when it is first activated), then <see cref="OnEnabled"/>, <see cref="OnStart"/> before the first update, the
/// updates, <see cref="OnDisabled"/>, and at the end <see cref="OnDestroyed"/>. What OnEnabled subscribes, OnDisabled lets go.
/// </summary>
public abstract class Component
{
    bool enabled = true, running;
    internal bool Awake, Started, Listed;
    internal readonly Phases Phases;
    internal List<RunningRoutine>? Routines;

    protected Component() => Phases = PhasesOf(GetType());

    /// <summary>The object that this component sits on, from OnAwake on.</summary>
    public GameObject Owner { get; internal set; } = null!;

    public Stage Stage => Owner.Stage;

    /// <summary>False once it is destroyed, for anybody who still holds it.</summary>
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

    /// <summary>Enabled, on an object that is active with all its ancestors.</summary>
    public bool IsRunning => running;

    /// <summary>Whether it draws with the brush's alpha. What does not is faded as a finished picture, which costs more.</summary>
    protected internal virtual bool AppliesAlpha => false;

    /// <summary>Whether it fills the whole window, so that nothing behind it is seen.</summary>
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

    /// <summary>Draws in the owner's own space: from (0, 0) to its size. Below its children.</summary>
    protected internal virtual void Draw(DrawContext context) { }

    /// <summary>Draws over the owner's children.</summary>
    protected internal virtual void DrawOver(DrawContext context) { }

    /// <summary>Starts a routine: its first step runs at once. It stops when this object is switched off or destroyed.</summary>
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

    /// <summary>Takes this component off its object at the end of the frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    /// <summary>Brings the component to the state that its own switch and its object ask for.</summary>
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

    /// <summary>A mistake in drawing would come back at every frame, so the component is switched off.</summary>
    internal void TryDraw(DrawContext context, Phases part)
    {
        if (!running || (Phases & part) == 0) return;
        PixelSnapper.Current = context.IsForWindow ? snapper ??= new() : null;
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

    // Most components only draw or only react; asking once for each type keeps them out of the frame's lists.
    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Phases> known = [];

    /// <summary>Asks for all of a program's components at once: on another thread, before anybody waits for one.</summary>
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
