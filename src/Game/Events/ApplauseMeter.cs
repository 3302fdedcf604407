namespace Zelva.Game;

/// <summary>Gauge with a needle, for the way to the next prize.</summary>
public sealed class ApplauseMeter : Component
{
    const int lamps = 20;

    readonly DrawingCache<(bool Swapped, bool IsFull)> dial = new(static (pen, _, s) =>
    {
        const string box = "M8 232V200A192 192 0 0 1 392 200V232Q392 246 378 246H22Q8 246 8 232Z";
        pen.Canvas.Save();
        pen.Canvas.Translate(0, 6);
        pen.Shape(box, Palette.Night);
        pen.Canvas.Restore();
        pen.Shape(box, Palette.Velvet);
        pen.Shape("M36 212V200A164 164 0 0 1 364 200V212Q364 218 358 218H42Q36 218 36 212Z", Palette.Paper);
        SKColor[] colours = [Palette.Teal, Palette.TealLight, Palette.Gold, Palette.RoseLight, Palette.Rose];
        for (int i = 0; i < colours.Length; i++)
            using (var arc = new SKPathBuilder())
            {
                arc.ArcTo(SKRect.Create(56, 56, 288, 288), 181 + i * 36, 34, true);
                using var part = arc.Detach();
                using var context = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 24, Color = colours[i] };
                pen.Canvas.DrawPath(part, context);
            }
        for (int i = 0; i <= lamps; i++)
        {
            float turn = MathF.PI * i / lamps;
            pen.Bulb(200 - 178 * MathF.Cos(turn), 200 - 178 * MathF.Sin(turn), 5, s.IsFull || i % 2 == 0 != s.Swapped);
        }
    });

    readonly DrawingCache<bool> needle = new(static (pen, _, _) =>
    {
        pen.Shape("M4 -16L-144 -1.5V1.5L4 16Z", Palette.Ink);
        pen.Disc(0, 0, 18, Palette.Gold);
    });

    /// <summary>From 0 to 1. Higher values show as full.</summary>
    public float Value { get; set; }

    protected override void Draw(DrawContext context)
    {
        double now = Stage.Time.Now;
        bool isFull = Value >= 1;
        dial.Draw(context.Canvas, Owner.Area, (MarqueeLook.SwappedAt(now, isFull), isFull && now % .5 < .25));
        // The needle wavers, and trembles when full.
        float shake = isFull ? 1.6f * (float)Math.Sin(now * 55) : .8f * (float)Math.Sin(now * 3);
        context.Canvas.Save();
        context.Canvas.Translate(200, 200);
        context.Canvas.RotateDegrees(4 + 172 * Math.Clamp(Value, 0, 1) + shake);
        needle.Draw(context.Canvas, SKRect.Create(50, 50), true);
        context.Canvas.Restore();
    }
}
