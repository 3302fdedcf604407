namespace Zelva.Engine;

/// <summary>
/// A value on its way. An object has one tween for each of its properties: a new one takes over from where the old one
/// is. A cancelled tween never calls its completion, but whoever waited for it in a routine goes on. When its object is
/// switched off on the way, the value arrives at once, and the completion is called when the object is back.
/// </summary>
public sealed class Tween : Wait
{
    readonly GameObject target;
    internal readonly string Property;
    readonly Action<float> apply;
    readonly float seconds;
    Func<float, float> ease;
    ClockKind? clock;
    float delay;
    double passed;          // a loop may run for days
    bool loops, swings, started, hasLanded, isCalm;
    Action? completed;
    Action? began;

    internal Tween(GameObject target, string property, float seconds, Func<float, float>? ease, Action<float> apply) =>
        (this.target, Property, this.seconds, this.ease, this.apply) = (target, property, seconds, ease ?? Engine.Ease.OutQuad, apply);

    public bool IsRunning { get; private set; } = true;

    public Tween After(float seconds) { delay = seconds; return this; }
    public Tween Eased(Func<float, float> by) { ease = by; return this; }
    public Tween On(ClockKind named) { clock = named; return this; }

    /// <summary>Starts again from its beginning, for ever.</summary>
    public Tween Loop() { loops = true; return this; }

    /// <summary>There and back, for ever.</summary>
    public Tween Swing() { loops = swings = true; return this; }

    /// <summary>Nobody waits for it: a page on which nothing else happens goes on with few frames.</summary>
    public Tween AllowIdle() { isCalm = true; return this; }

    /// <summary>Called once at the end; with a loop, never.</summary>
    public Tween Then(Action action) { completed += action; return this; }

    internal Tween Beginning(Action action) { began = action; return this; }

    public void Cancel()
    {
        IsRunning = false;
        target.Tweens?.Remove(this);
    }

    internal void Step()
    {
        if (!IsRunning) return;
        if (!target.IsActive)
        {
            if (passed > 0 && !loops && !hasLanded) JumpToEnd();
            return;
        }
        if (hasLanded)
        {
            Finish();
            return;
        }
        // The first step is made even so: what is quite clear would not be drawn, nor made ready.
        if (target.Stage.IsHeld && passed > 0) return;
        passed += target.Stage.Time.DeltaOn(clock ?? target.RunsOn);
        if (passed < delay) return;
        if (!loops && !isCalm) target.Stage.Wake();
        if (!started)
        {
            started = true;
            began?.Invoke();
        }
        double ways = seconds <= 0 ? 1 : (passed - delay) / seconds;
        bool over = !loops && ways >= 1 - 1e-5;
        float t = over ? 1 : (float)(loops ? ways % 1 : ways);
        if (swings && (int)ways % 2 == 1) t = 1 - t;
        apply(ease(t));
        if (over && IsRunning) Finish();
    }

    /// <summary>Leaves the object as it will be; whoever looks puts it back.</summary>
    internal void PeekAtEnd()
    {
        if (!loops && Property is "position" or "scale" or "rotation" or "alpha") apply(ease(1));
    }

    /// <summary>Going on when the object is back, it would spoil what the object has been filled with since.</summary>
    void JumpToEnd()
    {
        hasLanded = true;
        if (!started) began?.Invoke();
        apply(ease(1));
    }

    void Finish()
    {
        Cancel();
        completed?.Invoke();
    }

    protected internal override bool IsOver(RunningRoutine routine) => !IsRunning;
}
