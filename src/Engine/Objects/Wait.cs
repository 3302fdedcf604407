namespace Zelva.Engine;

/// <summary>
/// What a routine can wait for: a frame (<see cref="Frame"/> or null), <see cref="Seconds"/>, <see cref="RealSeconds"/>,
/// a <see cref="FixedStep"/>, a condition (<see cref="Until"/>), other steps (<see cref="For"/>), a <see cref="RunningRoutine"/>
/// or a <see cref="Tween"/>.
/// </summary>
public abstract class Wait
{
    public static readonly Wait Frame = new NextFrame();
    public static readonly Wait FixedStep = new NextFixedStep();

    /// <summary>Seconds on the clock of the routine's own branch.</summary>
    public static Wait Seconds(float seconds) => new Span(seconds, null);
    public static Wait GameSeconds(float seconds) => new Span(seconds, ClockKind.Game);
    public static Wait RealSeconds(float seconds) => new Span(seconds, ClockKind.Real);
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>Waits for a background task, such as <see cref="SpriteCache.Prepare"/>.</summary>
    public static Wait Until(Task work) => new Work(work);

    /// <summary>Runs other steps to their end within this routine.</summary>
    public static Wait For(IEnumerator<Wait?> steps) => new Steps(steps);

    protected internal virtual void Begin(RunningRoutine routine) { }
    protected internal abstract bool IsOver(RunningRoutine routine);

    /// <summary>Whether the next wait gets the rest of the frame.</summary>
    internal virtual bool KeepsTime => false;

    sealed class NextFrame : Wait
    {
        protected internal override bool IsOver(RunningRoutine routine) => routine.HasRested;
    }

    sealed class NextFixedStep : Wait
    {
        protected internal override bool IsOver(RunningRoutine routine) => routine.FixedStepsAtWait < routine.Stage.FixedSteps;
    }

    // Each span begins where the last one ended, not at the frame that noticed it: twenty waits of 0.1 s last 2 s.
    sealed class Span(float seconds, ClockKind? named) : Wait
    {
        double end;
        ClockKind clock;

        internal override bool KeepsTime => true;

        protected internal override void Begin(RunningRoutine routine)
        {
            clock = named ?? routine.Clock;
            end = routine.ReachedOn(clock) + Math.Max(seconds, 0);
        }

        protected internal override bool IsOver(RunningRoutine routine)
        {
            // Tolerance for rounding errors, which would cost a frame.
            if (routine.Stage.Time.NowOn(clock) < end - 1e-5) return false;
            routine.Reach(clock, end);
            return true;
        }
    }

    sealed class Condition(Func<bool> holds) : Wait
    {
        protected internal override bool IsOver(RunningRoutine routine) => holds();
    }

    sealed class Work(Task work) : Wait
    {
        protected internal override bool IsOver(RunningRoutine routine)
        {
            if (routine.Stage.WaitsForWork) work.Wait();
            return work.IsCompleted;
        }
    }

    internal sealed class Steps(IEnumerator<Wait?> steps) : Wait
    {
        internal readonly IEnumerator<Wait?> Enumerator = steps;
        protected internal override bool IsOver(RunningRoutine routine) => true;
    }
}
