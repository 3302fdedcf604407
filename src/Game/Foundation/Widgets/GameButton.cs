namespace Zelva.Game;

/// <summary>What all painted buttons have in common: they give way under the finger, are heard, and can be the chosen one.</summary>
public abstract class GameButton : Button
{
    protected GameButton(Action? clicked = null)
    {
        if (clicked is not null) Clicked += clicked;
        this.GiveWay();
    }

    /// <summary>Wears the ring of the chosen one.</summary>
    public bool IsSelected { get; set; }

    /// <summary>What is heard when it is clicked; null for a silent button.</summary>
    public string? Sound { get; set; } = ButtonSounds.Click;

    /// <summary>Pays for something of which more can be bought: a double click means one purchase.</summary>
    public bool Pays { get; init; }

    double paidAt = double.MinValue;

    protected PartState State => this.Look(IsSelected);

    /// <summary>As the player's click, with its sound, for a key that stands for it.</summary>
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
