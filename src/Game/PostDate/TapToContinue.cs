using System.Numerics;

namespace Zelva.Game;

/// <summary>Waits for a click anywhere. However fast somebody clicks, each showing answers once.</summary>
public sealed class TapToContinue(Action clicked) : Component
{
    public static readonly Vector2 Middle = new(216, 742), BesideHost = new(322, 742);

    /// <summary>Where the hint stands.</summary>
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

    /// <summary>Covers the page of its parent, switched off.</summary>
    public static TapToContinue Create(GameObject parent, Action clicked, Vector2? hint = null)
    {
        var it = new GameObject("Continue", parent) { Bounds = parent.Area, Depth = 100 }.Add(new TapToContinue(clicked) { Hint = hint ?? Middle });
        it.Owner.SetActive(false);
        new GameObject("Pace", parent).Add(new Pace(FastForward.Create(parent, -100), it.Owner));
        return it;
    }

    /// <summary>There is time again as soon as something waits for the player.</summary>
    sealed class Pace(FastForward fastForward, GameObject goal) : Component
    {
        protected override void Update()
        {
            if (goal.ActiveSelf) fastForward.Stop();
        }
    }
}
