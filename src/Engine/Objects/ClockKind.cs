namespace Zelva.Engine;

/// <summary>The two clocks of a game. Every wait and every tween runs on one of them.</summary>
public enum ClockKind
{
    /// <summary>Stands still in a pause and runs faster in a fast-forward.</summary>
    Game,

    /// <summary>Real time. Nothing in the game changes its pace.</summary>
    Real,
}
