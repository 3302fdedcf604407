namespace Zelva.Game;

/// <summary>Coroutine that starts on construction and can be stopped anywhere.</summary>
public sealed class Routine
{
    RoutineRunner? _behaviour;

    public Routine(IEnumerator<Wait?>? function)
    {
        if (function is null) return;
        _behaviour = RoutineHolder.instance.Owner.Add<RoutineRunner>();
        RoutineHolder.instance.RegisterRoutine(this);
        var started = _behaviour.Run(Wrap(function));
        if (isRunning) handle = started;
    }

    public bool isRunning => _behaviour is { IsAlive: true };
    public RunningRoutine? handle { get; private set; }

    IEnumerator<Wait?> Wrap(IEnumerator<Wait?> body)
    {
        yield return Wait.For(body);
        Kill();
    }

    public void Kill()
    {
        if (_behaviour is not { } behaviour) return;
        (_behaviour, handle) = (null, null);
        RoutineHolder.instance.DeregisterRoutine(this);
        behaviour.StopRoutines();
        behaviour.Destroy();
    }

    public static void KillAllRoutines() => RoutineHolder.instance.KillAllRoutines();
}

public sealed class RoutineHolder : AutoSingletonBehaviour<RoutineHolder>
{
    readonly List<Routine> _activeRoutines = [];

    public void RegisterRoutine(Routine r)
    {
        if (!_activeRoutines.Contains(r)) _activeRoutines.Add(r);
    }

    public void DeregisterRoutine(Routine r) => _activeRoutines.Remove(r);

    public void KillAllRoutines()
    {
        foreach (var routine in _activeRoutines.ToArray()) routine.Kill();
    }
}
