namespace Zelva.Game;

/// <summary>Loading indicator: a ring of lamps whose light goes round once a second.</summary>
public sealed class LoadingIndicator : Component
{
    const int lamps = 12;
    const float tail = 5, fade = .3f;

    /// <summary>Seconds before it shows, so that short waits don't flash.</summary>
    public const float patience = .25f;

    readonly DrawingCache<int> drawingCache = new(Draw);

    double shownAt;

    protected override void OnEnabled() => shownAt = Stage.Time.RealNow;

    protected override void Draw(DrawContext context)
    {
        double light = (Stage.Time.RealNow - shownAt - patience) / fade;
        if (light <= 0) return;
        // Fades in, as an answer may come right after the first lamp.
        var paint = Pen.Fill(SKColors.Black.WithAlpha((byte)(255 * Math.Min(light, 1))));
        int saved = light < 1 ? context.Canvas.SaveLayer(Owner.Area.Inset(-2), paint) : context.Canvas.Save();
        drawingCache.Draw(context.Canvas, Owner.Area, (int)(Stage.Time.RealNow % 1 * lamps));
        context.Canvas.RestoreToCount(saved);
    }

    static void Draw(Pen pen, SKSize size, int head)
    {
        float r = size.Width / 2;
        pen.Canvas.DrawCircle(r, r, r - 7, Pen.Stroke(Palette.Ink, 17));
        pen.Canvas.DrawCircle(r, r, r - 7, Pen.Stroke(Palette.Velvet, 12));
        for (int i = 0; i < lamps; i++)
        {
            float turn = i * MathF.Tau / lamps;
            pen.Bulb(r + (r - 7) * MathF.Sin(turn), r - (r - 7) * MathF.Cos(turn), 4, (head - i + lamps) % lamps < tail);
        }
    }
}
