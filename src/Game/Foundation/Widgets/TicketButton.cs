namespace Zelva.Game;

/// <summary>The game's button. Gold is for the one thing to press on a screen; the others are paper.</summary>
public class TicketButton : Button, IShowsText, ISelectable
{
    readonly ButtonLook look = new();

    public TicketButton(string text, Action? clicked = null)
    {
        Text = text;
        if (clicked is not null) Clicked += clicked;
        Changed += () => this.Press();
    }

    public string Text { get => look.Label; set => look.Label = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public string? Icon { get => look.Icon; set => look.Icon = value; }
    public float TextSize { get => look.TextSize; set => look.TextSize = value; }
    public string? Price { get => look.Price; set => look.Price = value; }
    public string? PriceIcon { get => look.PriceIcon; set => look.PriceIcon = value; }

    /// <summary>Wears the ring of the chosen one.</summary>
    public bool IsSelected { get; set; }

    /// <summary>What is heard when it is clicked; null for a silent button.</summary>
    public string? Sound { get; set; } = ButtonSounds.Click;

    public string ShownText => Text;

    protected override void OnClick()
    {
        if (Interactable) ButtonSounds.Play(Stage, Sound);
        base.OnClick();
    }

    protected override void Draw(Brush brush) => look.Draw(brush.Canvas, Owner.Area, this.Look(IsSelected), Stage.Art);
}
