namespace Zelva.Game;

/// <summary>Waits for a click anywhere. However fast somebody clicks, each showing answers once.</summary>
public sealed class TapToContinue(Action clicked) : Component
{
    public const float Middle = 738;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Click) { Strength = 0 });
        var hint = Owner.Place(Rect.Around(new(Owner.Size.X / 2, Middle), ContinueHint.Width, ContinueHint.Height), new ContinueHint());
        hint.Owner.Touchable = false;
    }

    void Click()
    {
        Owner.SetActive(false);
        ButtonSounds.Play(Stage, "gui_continue");
        clicked();
    }

    /// <summary>Covers the page of its parent, switched off.</summary>
    public static TapToContinue Create(GameObject parent, Action clicked)
    {
        var it = new GameObject("Continue", parent) { Bounds = parent.Area, Depth = 100 }.Add(new TapToContinue(clicked));
        it.Owner.SetActive(false);
        return it;
    }
}
