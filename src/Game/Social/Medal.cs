namespace Zelva.Game;

/// <summary>A number of a player's profile: on a golden disc, with its name on a ribbon. Its object is 100 x 96.</summary>
/// <param name="icon">Shown over the number; without one the number is in a heart.</param>
public sealed class Medal(string caption, string? icon, Action? clicked = null) : GameButton(clicked), IShowsText
{
    /// <summary>For a number that could not be loaded.</summary>
    public const string Unknown = "?";

    const float textSize = 13.5f;

    readonly record struct Shown(string Caption, string Value, bool HasIcon, int Prestige, ControlState State);

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    readonly bool isForShow = clicked is null;

    public string Caption { get; set; } = caption;

    /// <summary>If empty, the icon fills the disc.</summary>
    public string Value { get; set; } = "";

    /// <summary>How often the number has restarted; 0 for never.</summary>
    public int Prestige { get; set; }

    public string ShownText => $"{Caption} {Value}".TrimEnd();
    public override CursorShape Cursor => isForShow ? CursorShape.Arrow : base.Cursor;
    public override bool Contains(System.Numerics.Vector2 local) => !isForShow && base.Contains(local);

    protected override void Draw(DrawContext context)
    {
        drawingCache.Draw(context.Canvas, Owner.Area, new(Caption, Value, icon is not null, Prestige, State));
        if (icon is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(icon), 50, Value == "" ? 36 : 25, Value == "" ? 42 : 30);
        if (Prestige <= 0) return;
        Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath("prestige"), 82, 12, 30);
        var digits = (TextStyles.Counter with { Size = 12 }).WithOutline(3, Palette.Ink);
        new Pen(context.Canvas).Label(Prestige.ToString(), digits, SKRect.Create(67, 2, 30, 20));
    }

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        pen.Disc(50, 40, 38, Palette.GoldDeep);
        pen.Disc(50, 36, 38, s.State.Has(ControlState.Hover) ? Palette.GoldLight : Palette.Gold);
        pen.Disc(50, 36, 30, Palette.Paper, 2);
        if (!s.HasIcon) pen.Shape("M50 62C16 38 20 12 36 12C45 12 50 20 50 24C50 20 55 12 64 12C80 12 84 38 50 62Z", Palette.Rose);
        var (number, place) = s.HasIcon
            ? (TextStyles.Display(19), SKRect.Create(22, 37, 56, 24))
            : (Tone.Rose.Write(TextStyles.Display(22)), SKRect.Create(26, 18, 48, 34));
        pen.Label(s.Value, number, place);
        float width = Math.Clamp(new RichText(s.Caption, TextStyles.Display(textSize)).Size.Width + 22, 80, 98);
        pen.Canvas.Translate((100 - width) / 2, 66);
        new RibbonLook { Tone = Tone.Velvet, TextSize = textSize, Tail = 8, Label = s.Caption }.Draw(pen.Canvas, SKRect.Create(0, 0, width, 22));
    }
}
