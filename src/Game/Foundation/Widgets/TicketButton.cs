namespace Zelva.Game;

/// <summary>Standard button. Gold marks a screen's main action; the others are paper.</summary>
public class TicketButton : GameButton, IShowsText
{
    readonly ButtonLook look = new();

    public TicketButton(string text, Action? clicked = null) : base(clicked) => Text = text;

    public string Text { get => look.Label; set => look.Label = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public string? Icon { get => look.Icon; set => look.Icon = value; }
    public float TextSize { get => look.TextSize; set => look.TextSize = value; }
    public string? Price { get => look.Price; set => look.Price = value; }
    public string? PriceIcon { get => look.PriceIcon; set => look.PriceIcon = value; }

    public string ShownText => Text;

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, State, Stage.Sprites);
}
