namespace Zelva.Game;

/// <summary>Visible state of a control. Disabled overrides the others.</summary>
[Flags]
public enum ControlState { Normal = 0, Hover = 1, Pressed = 2, Selected = 4, Disabled = 8 }

public static class ControlStates
{
    /// <summary>Like HasFlag, which allocates in development builds.</summary>
    public static bool Has(this ControlState state, ControlState wanted) => (state & wanted) != 0;
}
