namespace Zelva.Game;

/// <summary>Base of the painted buttons: they shrink when pressed, play a sound, and can be selected.</summary>
public abstract class GameButton : Button
{
    protected GameButton(Action? clicked = null)
    {
        if (clicked is not null) Clicked += clicked;
        this.ShrinkWhilePressed();
    }

    /// <summary>Shows the selection ring.</summary>
    public bool IsSelected { get; set; }

    /// <summary>Click sound; null for a silent button.</summary>
    public string? Sound { get; set; } = ButtonSounds.Click;

    /// <summary>Whether it buys something: a double click then counts as one purchase.</summary>
    public bool Pays { get; init; }

    /// <summary>Whether it leads on: Space and Enter press it, too.</summary>
    public bool Continues { get; init; }

    double paidAt = double.MinValue;

    protected ControlState State => this.Look(IsSelected);

    /// <summary>Clicks the button, with its sound, for a keyboard shortcut.</summary>
    public void PressByKey() => OnClick();

    protected override void OnClick()
    {
        if (Pays)
        {
            double now = Stage.Time.RealNow;
            if (now < paidAt + .5) return;
            paidAt = now;
        }
        if (Interactable) ButtonSounds.Play(Stage, Sound);
        base.OnClick();
    }
}
