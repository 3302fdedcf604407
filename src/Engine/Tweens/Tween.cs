namespace Zelva.Engine;

/// <summary>
/// Animates a value. An object has one tween for each property: a new one replaces the old one, from the current value. A cancelled
/// tween never calls its completion, but routines that wait for it go on. If its object is deactivated, the value jumps to the end,
/// and the completion is called once the object is active again.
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
    bool loops, swings, started, isAtEnd, allowsIdle;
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

    /// <summary>Allows a low frame rate while nothing else moves.</summary>
    public Tween AllowIdle() { allowsIdle = true; return this; }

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
            if (passed > 0 && !loops && !isAtEnd) JumpToEnd();
            return;
        }
        if (isAtEnd)
        {
            Finish();
            return;
        }
        // Still takes the first step: at alpha 0 an object is not drawn, and gets no sprites.
        if (target.Stage.IsHeld && passed > 0) return;
        passed += target.Stage.Time.DeltaOn(clock ?? target.RunsOn);
        if (passed < delay) return;
        if (!loops && !allowsIdle) target.Stage.Wake();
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

    /// <summary>Sets the end value; the caller restores the old one.</summary>
    internal void PeekAtEnd()
    {
        if (!loops && Property is "position" or "scale" or "rotation" or "alpha") apply(ease(1));
    }

    /// <summary>Jumps to the end on an inactive object: going on later would spoil what it is reused for.</summary>
    void JumpToEnd()
    {
        isAtEnd = true;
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
