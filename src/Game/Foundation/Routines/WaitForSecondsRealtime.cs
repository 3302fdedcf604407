namespace Zelva.Game;

/// <summary>Waits in real time, counted from its construction.</summary>
public sealed class WaitForSecondsRealtime(float seconds) : Wait
{
    public readonly float waitTime = (float)GameContext.Current.Stage.Time.RealNow + seconds;

    protected override bool IsOver(RunningRoutine routine) => GameContext.Current.Stage.Time.RealNow >= waitTime;
}
