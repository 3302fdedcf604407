namespace Zelva.Game;

/// <summary>A speech bubble whose tail points at the speaker's mouth.</summary>
public sealed class BubbleLook
{
    const float radius = 18, halfRoot = 10;
    public const float Padding = 16;
    readonly DrawingCache<(SKColor Fill, SKPoint? Mouth, float Longest)> drawingCache = new(Draw);

    public SKColor Fill { get; set; } = Palette.Paper;

    /// <summary>Speaker's mouth, relative to the bubble's corner. Without it there is no tail.</summary>
    public SKPoint? Mouth { get; set; }

    /// <summary>Maximum length of the tail.</summary>
    public float LongestTail { get; set; } = 24;

    public void Draw(SKCanvas canvas, SKRect place) => drawingCache.Draw(canvas, place, (Fill, Mouth, LongestTail));

    static void Draw(Pen pen, SKSize size, (SKColor Fill, SKPoint? Mouth, float Longest) s)
    {
        var (w, h) = (size.Width, size.Height);
        string tail = s.Mouth is { } mouth ? Tail(w, h, mouth, s.Longest) : "";
        using var body = new SKPathBuilder();
        body.AddRoundRect(SKRect.Create(w, h), Math.Min(radius, h / 2), Math.Min(radius, h / 2));
        using var box = body.Detach();
        using var point = SKPath.ParseSvgPathData(tail);
        using var both = point is null || tail == "" ? new SKPath(box) : box.Op(point, SKPathOp.Union);

        pen.Canvas.Translate(0, 4);
        using var shadow = new SKPaint
        {
            Color = Palette.Ink.WithAlpha(71), IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 5, StrokeJoin = SKStrokeJoin.Round,
        };
        pen.Canvas.DrawPath(both, shadow);
        pen.Canvas.Translate(0, -4);
        pen.Canvas.DrawPath(both, Pen.Stroke(Palette.Ink, 5));
        pen.Canvas.DrawPath(both, Pen.Fill(s.Fill));
    }

    /// <summary>Path of the tail: slightly bent, from the side that faces the mouth.</summary>
    static string Tail(float w, float h, SKPoint mouth, float longest)
    {
        float left = -mouth.X, right = mouth.X - w, up = -mouth.Y, down = mouth.Y - h;
        float farthest = Math.Max(Math.Max(left, right), Math.Max(up, down));
        if (farthest <= 4) return "";
        bool upright = farthest == up || farthest == down;              // the tail points up or down
        float side = upright ? w : h, corner = Math.Min(radius + halfRoot, side / 2);
        float along = Math.Clamp((upright ? mouth.X : mouth.Y) + (upright ? (mouth.X < w / 2 ? 14 : -14) : 0), corner, side - corner);
        SKPoint root = upright ? new(along, farthest == up ? 2 : h - 2) : new(farthest == left ? 2 : w - 2, along);
        var way = mouth - root;
        float length = Math.Clamp(way.Length, 1, longest) / Math.Max(1, way.Length);
        float dx = way.X * length, dy = way.Y * length;
        SKPoint half = upright ? new(halfRoot, 0) : new(0, halfRoot), one = root - half, other = root + half;
        return Pen.Path($"M{one.X} {one.Y}Q{root.X + dx * .4f} {root.Y + dy * .4f} {root.X + dx} {root.Y + dy}"
            + $"Q{root.X + dx * .6f + (upright ? 6 : 0)} {root.Y + dy * .5f + (upright ? 0 : 6)} {other.X} {other.Y}Z");
    }
}
