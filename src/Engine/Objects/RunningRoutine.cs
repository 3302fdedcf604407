namespace Zelva.Engine;

/// <summary>Handle of a coroutine, written as an iterator of waits. Each start has its own, so a late Stop() has no effect.</summary>
public sealed class RunningRoutine : Wait
{
    readonly Component owner;
    readonly Stack<IEnumerator<Wait?>> steps = [];
    Wait? waiting;
    double reachedGame, reachedReal;
    int restedSince;
    bool isStepping;

    internal RunningRoutine(Component owner, IEnumerator<Wait?> first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    /// <summary>False once ended or stopped.</summary>
    public bool IsRunning { get; private set; } = true;

    internal Stage Stage => owner.Stage;
    internal ClockKind Clock => owner.Owner.RunsOn;
    internal bool HasRested => Stage.Time.Frame > restedSince;
    internal bool WaitsForFixedStep => waiting == FixedStep;
    internal int FixedStepsAtWait { get; private set; }
    internal double ReachedOn(ClockKind clock) => clock == ClockKind.Game ? reachedGame : reachedReal;

    internal void Reach(ClockKind clock, double time)
    {
        CatchUp();
        if (clock == ClockKind.Game) reachedGame = time;
        else reachedReal = time;
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        owner.Routines?.Remove(this);
        if (!isStepping) Close();
    }

    void Close()
    {
        while (steps.TryPop(out var open)) open.Dispose();
    }

    internal void CatchUp() => (reachedGame, reachedReal) = (Stage.Time.Now, Stage.Time.RealNow);

    /// <summary>Runs up to the next open wait.</summary>
    internal void Step()
    {
        while (IsRunning)
        {
            if (waiting is not null)
            {
                if (!waiting.IsOver(this)) return;
                if (!waiting.KeepsTime) CatchUp();
                waiting = null;
                continue;
            }
            var current = steps.Peek();
            bool hasMore = MoveOn(current);
            if (!IsRunning) return;
            if (!hasMore)
            {
                steps.Pop().Dispose();
                if (steps.Count == 0) Stop();
                continue;
            }
            if (current.Current is Steps inner)
            {
                steps.Push(inner.Enumerator);
                continue;
            }
            waiting = current.Current ?? Frame;
            (restedSince, FixedStepsAtWait) = (Stage.Time.Frame, Stage.FixedSteps);
            waiting.Begin(this);
        }
    }

    /// <summary>A routine that stops itself still finishes this step: disposing the iterator while it runs would lose its variables.</summary>
    bool MoveOn(IEnumerator<Wait?> current)
    {
        isStepping = true;
        try { return current.MoveNext(); }
        finally
        {
            isStepping = false;
            if (!IsRunning) Close();
        }
    }

    protected internal override bool IsOver(RunningRoutine routine) => !IsRunning;
}
