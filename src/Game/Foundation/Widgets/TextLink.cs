namespace Zelva.Game;

/// <summary>Underlined text button.</summary>
public sealed class TextLink : GameButton, IShowsText
{
    readonly DrawingCache<(string Text, ControlState State, bool IsOnPaper)> drawingCache = new(Draw);

    public TextLink(string text, Action clicked) : base(clicked)
    {
        Text = text;
        Reach = 6;
    }

    public string Text { get; set; }
    public bool IsOnPaper { get; set; }
    public string ShownText => Text;

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (Text, State, IsOnPaper));

    static void Draw(Pen pen, SKSize size, (string Text, ControlState State, bool IsOnPaper) s)
    {
        bool isHovered = s.State.Has(ControlState.Hover);
        var color = s.IsOnPaper ? isHovered ? Palette.RoseDeep : Palette.Teal : isHovered ? Palette.GoldLight : Palette.Paper;
        var room = SKRect.Create(0, 0, size.Width, size.Height - 4);
        var words = Pen.Fitted(s.Text, TextStyles.Caption with { Color = color }, room);
        float x = (size.Width - words.Size.Width) / 2, y = (room.Height - words.Size.Height) / 2;
        words.Draw(pen.Canvas, x, y);
        pen.Glint(x, x + words.Size.Width, y + words.Size.Height + .5f, color, 1.5f);
    }
}
