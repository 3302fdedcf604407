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

    protected PartState State => this.Look(IsSelected);

    protected override void OnClick()
    {
        if (Interactable) ButtonSounds.Play(Stage, Sound);
        base.OnClick();
    }
}
