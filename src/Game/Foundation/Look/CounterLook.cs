namespace Zelva.Game;

/// <summary>Counter of coins and the like: a dark well with an icon at its left end.</summary>
public sealed class CounterLook
{
    readonly DrawingCache<(string Value, SKColor Color)> drawingCache = new(Draw);
    string icon = "";

    public required string Icon { get => icon; set => icon = SpriteCache.IconPath(value); }
    public SKColor Color { get; set; } = SKColors.White;

    public void Draw(SKCanvas canvas, SKRect place, string value, SpriteCache art)
    {
        drawingCache.Draw(canvas, place, (value, Color));
        art.DrawIcon(canvas, icon, place.Left + 8, place.MidY, place.Height * 1.27f);
    }

    static void Draw(Pen pen, SKSize size, (string Value, SKColor Color) s)
    {
        pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Night);
        var style = TextStyles.Counter with { Color = s.Color, Size = size.Height * .6f };
        pen.Label(s.Value, style, SKRect.Create(26, 0, size.Width - 34, size.Height));
    }
}
