using System.Numerics;

namespace Zelva.Game;

/// <summary>Full-page button that waits for a click. It reports one click each time it is shown.</summary>
public sealed class TapToContinue(Action clicked) : Component
{
    public static readonly Vector2 Middle = new(216, 742), BesideHost = new(322, 742);

    /// <summary>Position of the hint.</summary>
    public Vector2 Hint { get; init; } = Middle;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Click) { Strength = 0 });
        var hint = Owner.Place(Rect.Around(Hint, ContinueHint.Width, ContinueHint.Height), new ContinueHint());
        hint.Owner.Touchable = false;
    }

    void Click()
    {
        Owner.SetActive(false);
        Stage.Audio.Play("gui_continue");
        clicked();
    }

    /// <summary>Creates it over the parent's page, disabled.</summary>
    public static TapToContinue Create(GameObject parent, Action clicked, Vector2? hint = null)
    {
        var it = new GameObject("Continue", parent) { Bounds = parent.Area, Depth = 100 }.Add(new TapToContinue(clicked) { Hint = hint ?? Middle });
        it.Owner.SetActive(false);
        new GameObject("Pace", parent).Add(new FastForwardStop(FastForward.Create(parent, -100), it.Owner));
        return it;
    }

    /// <summary>Ends fast-forward as soon as the button waits for a click.</summary>
    sealed class FastForwardStop(FastForward fastForward, GameObject goal) : Component
    {
        protected override void Update()
        {
            if (goal.ActiveSelf) fastForward.Stop();
        }
    }
}
