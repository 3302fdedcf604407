using System.Numerics;

namespace Zelva.Game;

/// <summary>Waits for a click anywhere. However fast somebody clicks, each showing answers once.</summary>
public sealed class TapToContinue(Action clicked) : Component
{
    public static readonly Vector2 Middle = new(216, 742), BesideHost = new(290, 742);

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
        ButtonSounds.Play(Stage, "gui_continue");
        clicked();
    }

    /// <summary>Covers the page of its parent, switched off.</summary>
    public static TapToContinue Create(GameObject parent, Action clicked, Vector2? hint = null)
    {
        var it = new GameObject("Continue", parent) { Bounds = parent.Area, Depth = 100 }.Add(new TapToContinue(clicked) { Hint = hint ?? Middle });
        it.Owner.SetActive(false);
        new GameObject("Hurry", parent) { Bounds = parent.Area, Depth = -100 }.Add(new Hurry(it.Owner));
        return it;
    }

    /// <summary>Whoever clicks before anything waits for it gets there sooner.</summary>
    sealed class Hurry(GameObject goal) : Component
    {
        const float faster = 4;
        bool isOn;

        protected override void OnAwake() => Owner.Place(Owner.Area, new Dimmer(() => Set(true)) { Strength = 0 });

        protected override void Update()
        {
            if (goal.ActiveSelf) Set(false);
        }

        protected override void OnDisabled() => Set(false);

        void Set(bool on)
        {
            if (on == isOn) return;
            isOn = on;
            Stage.Time.Scale = on ? faster : 1;
        }
    }
}
