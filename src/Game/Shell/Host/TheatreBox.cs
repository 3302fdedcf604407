namespace Zelva.Game;

/// <summary>The host's box: an arch of lamps behind her, and the balustrade in front that she leans on.</summary>
sealed class TheatreBox(bool front) : Component
{
    /// <summary>Height of the balustrade.</summary>
    public const float Rail = 34;

    readonly DrawingCache<bool> drawingCache = new(front ? DrawFront : DrawBack);

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, !front && MarqueeLook.SwappedAt(Stage.Time.RealNow));

    static void DrawBack(Pen pen, SKSize size, bool swapped)
    {
        const float band = 14, left = 18, top = 26;
        float right = size.Width - 8, bottom = size.Height - 8, radius = (right - left) / 2, middle = (left + right) / 2;
        pen.Shape(Arch(left, top + 4, right, bottom), Palette.Night);
        pen.Shape(Arch(left, top, right, bottom), Palette.Velvet);
        string inside = Arch(left + band, top + band, right - band, bottom);
        pen.Shape(inside, Palette.Blush, 0);
        using (var clip = SKPath.ParseSvgPathData(inside))
        {
            pen.Canvas.Save();
            pen.Canvas.ClipPath(clip, antialias: true);
            pen.Rays(middle, top + radius, 2 * radius, 14, Palette.Paper);
            pen.Canvas.Restore();
        }
        pen.Line(inside, Palette.Ink);

        // The lamps follow the band's middle: up one side, over the arch, down the other.
        float r = radius - band / 2, straight = bottom - 30 - (top + radius), way = 2 * straight + MathF.PI * r;
        int count = 2 * (int)MathF.Round(way / 38);
        for (int i = 0; i <= count; i++)
        {
            float turn = (i * way / count - straight) / r;
            var (x, y) = turn switch
            {
                < 0 => (middle - r, top + radius - turn * r),
                > MathF.PI => (middle + r, top + radius + (turn - MathF.PI) * r),
                _ => (middle - r * MathF.Cos(turn), top + radius - r * MathF.Sin(turn)),
            };
            pen.Bulb(x, y, 3.6f, i % 2 == 0 != swapped);
        }
    }

    static string Arch(float left, float top, float right, float bottom)
    {
        float radius = (right - left) / 2;
        return Pen.Path($"M{left} {bottom}V{top + radius}A{radius} {radius} 0 0 1 {right} {top + radius}V{bottom}Z");
    }

    static void DrawFront(Pen pen, SKSize size, bool _)
    {
        float w = size.Width, top = size.Height - Rail;
        pen.Box(6, top + 4, w - 12, Rail, 12, Palette.VelvetDeep);
        pen.Box(6, top + 4, w - 12, Rail - 5, 12, Palette.Velvet);

        // Two swags of gold under the rail, a heart where they meet.
        pen.Line($"M14 {top + 13}Q{w * .28f} {top + 32} {w / 2} {top + 14}Q{w * .72f} {top + 32} {w - 14} {top + 13}", Palette.Ink, 6);
        pen.Line($"M14 {top + 13}Q{w * .28f} {top + 32} {w / 2} {top + 14}Q{w * .72f} {top + 32} {w - 14} {top + 13}", Palette.Gold, 3);
        pen.Box(0, top, w, 11, 5.5f, Palette.Gold);
        pen.Glint(8, w - 8, top + 3.5f, Palette.GoldLight, 2);
        float x = w / 2, y = top + 13;
        pen.Shape($"M{x} {y + 14}C{x - 15} {y + 4} {x - 8} {y - 5} {x} {y + 2}C{x + 8} {y - 5} {x + 15} {y + 4} {x} {y + 14}Z", Palette.Rose, 2);
    }
}
