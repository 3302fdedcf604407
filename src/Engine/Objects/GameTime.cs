namespace Zelva.Engine;

/// <summary>Both clocks of a stage, in seconds since its start.</summary>
public sealed class GameTime
{
    /// <summary>Limit in seconds: after a hitch the game does not jump ahead.</summary>
    public const float LongestFrame = .1f;

    /// <summary>Limit while the stage is idle, when the window draws fewer frames.</summary>
    public const float LongestIdleFrame = .3f;
    public const float FixedStep = .02f;

    /// <summary>How fast game time runs: 0 in a pause, 3 in a fast-forward.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Length of this frame on each clock.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }

    public double Now { get; private set; }
    public double RealNow { get; private set; }
    public int Frame { get; private set; }

    public float DeltaOn(ClockKind clock) => clock == ClockKind.Game ? Delta : RealDelta;
    public double NowOn(ClockKind clock) => clock == ClockKind.Game ? Now : RealNow;

    internal void Advance(float seconds, bool isIdle)
    {
        RealDelta = Math.Clamp(seconds, 0, isIdle ? LongestIdleFrame : LongestFrame);
        Delta = RealDelta * Math.Max(Scale, 0);
        RealNow += RealDelta;
        Now += Delta;
        Frame++;
    }
}
