namespace Zelva.Game;

/// <summary>Waits until a moment in real time that was fixed when this was made.</summary>
public sealed class WaitForSecondsRealtime(float seconds) : Wait
{
    public readonly float waitTime = (float)GameContext.Current.Stage.Time.RealNow + seconds;

    protected override bool IsOver(RunningRoutine routine) => GameContext.Current.Stage.Time.RealNow >= waitTime;
}
