namespace Zelva.Game;

/// <summary>Notification badge: a number or sign on an upper right corner.</summary>
public sealed class BadgeLook
{
    public const float Radius = 11;
    readonly DrawingCache<string> drawingCache = new(Draw);

    public void Draw(SKCanvas canvas, float x, float y, string sign) =>
        drawingCache.Draw(canvas, SKRect.Create(x - Radius, y - Radius, 2 * Radius, 2 * Radius), sign);

    static void Draw(Pen pen, SKSize size, string sign)
    {
        pen.Disc(Radius, Radius, Radius, Palette.BadInk);
        pen.Label(sign, TextStyles.Counter with { Size = 14 }, SKRect.Create(2, 0, size.Width - 4, size.Height));
    }
}
