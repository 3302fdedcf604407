/*
 * Draws two lamp decorations: a heart whose filling can change colour, and a row of footlights.
 * Light sets the colours and starts a tween of grown, which Draw reads in each frame to size the
 * new filling over the old one. Lamps alternate by their index, and the flag from MarqueeLook
 * swaps the two groups over time.
 */
namespace Zelva.Game;

/// <summary>Heart framed by lamps, behind the couple on the results screen. Its colour tells what is counted.</summary>
public sealed class HeartOfLamps : Component
{
    const float scale = 4.1f;
    const int lamps = 34;

    /// <summary>
    /// While the colour changes, both fillings are drawn in the same frame, each from its own
    /// cache.
    /// </summary>
    readonly DrawingCache<SKColor> inside = new(DrawInside), insideBefore = new(DrawInside);
    readonly DrawingCache<bool> frame = new(DrawFrame);
    SKColor colour = Palette.RoseLight, before;
    float grown = 1;

    protected override void OnAwake() => Owner.Touchable = false;

    /// <summary>Shows the heart. If it is visible, the new colour grows from the middle.</summary>
    public void Light(SKColor next)
    {
        if (!Owner.ActiveSelf)
        {
            // A hidden heart has no old colour to grow over, so it takes the new one at once and
            // pops up instead.
            colour = next;
            Owner.SetActive(true);
            Owner.Scale = new(.8f);
            TweenHelper.TweenAlpha(Owner, 0, 1, .2f);
            Owner.ScaleTo(1, .4f, Ease.OutBack);
            return;
        }
        (before, colour, grown) = (colour, next, 0);
        Owner.Count("colour", 0, 1, .35f, now => grown = now, Ease.OutCubic);
    }

    /// <summary>
    /// Deactivated only when the fade has ended, so that the next Light finds it hidden and lets it
    /// appear afresh.
    /// </summary>
    public void PutOut() => Owner.FadeTo(0, .3f).Then(() => Owner.SetActive(false));

    protected override void Draw(DrawContext context)
    {
        // The old filling is needed only until the new one has reached full size and covers it.
        if (grown < 1) insideBefore.Draw(context.Canvas, Owner.Area, before);
        context.Canvas.Save();
        context.Canvas.Scale(grown, grown, Owner.Size.X / 2, Owner.Size.Y / 2);
        inside.Draw(context.Canvas, Owner.Area, colour);
        context.Canvas.Restore();
        frame.Draw(context.Canvas, Owner.Area, MarqueeLook.SwappedAt(Stage.Time.RealNow));
    }

    static void DrawInside(Pen pen, SKSize size, SKColor colour)
    {
        pen.Canvas.Translate(size.Width / 2, size.Height / 2);
        pen.Canvas.Scale(scale);
        using var shape = SKPath.ParseSvgPathData(Pen.Heart);
        pen.Canvas.DrawPath(shape, Pen.Fill(colour));
        pen.Canvas.ClipPath(shape, antialias: true);
        pen.Rays(0, 6, 90, 22, SKColors.White.WithAlpha(70));
    }

    static void DrawFrame(Pen pen, SKSize size, bool swapped)
    {
        var (x, y) = (size.Width / 2, size.Height / 2);
        using var shape = SKPath.ParseSvgPathData(Pen.Heart);
        pen.Canvas.Save();
        pen.Canvas.Translate(x, y);
        pen.Canvas.Scale(scale);
        // Clips to the outer band; the inside is drawn separately.
        pen.Canvas.ClipPath(shape, SKClipOperation.Difference, antialias: true);
        // The clip leaves only the outer half of each stroke, so the band is 6.5 units wide. The
        // ink goes first and is wider by 5 / scale, which leaves a rim of 2.5 after scaling.
        pen.Canvas.DrawPath(shape, Pen.Stroke(Palette.Ink, 13 + 5 / scale));
        pen.Canvas.DrawPath(shape, Pen.Stroke(Palette.VelvetDeep, 13));
        pen.Canvas.Restore();
        pen.Canvas.Save();
        pen.Canvas.Translate(x, y);
        pen.Canvas.Scale(scale);
        // Drawn without the clip, so the line lies on both sides of the heart's edge. Dividing by
        // the scale keeps it 2.5 wide.
        pen.Canvas.DrawPath(shape, Pen.Stroke(Palette.Ink, 2.5f / scale));
        pen.Canvas.Restore();

        using var ring = new SKPathMeasure(shape, false, 4);
        // Spreads the lamps evenly along the outline, but leaves out those within 3 units of the
        // vertical axis.
        for (int i = 0; i < lamps; i++)
            if (ring.GetPosition(ring.Length * i / lamps, out var at) && MathF.Abs(at.X) > 3)
            {
                // Places the lamp in the middle of the band.
                float far = scale * (1 + 3.4f / MathF.Max(20, at.Length));
                // Pushes the lamp outwards by 3.4 heart units: at distance 40 the factor is 4.45
                // instead of 4.1, so it sits at 178 rather than 164. The minimum of 20 limits the
                // push near the centre.
                pen.Bulb(x + at.X * far, y + at.Y * far, 5.4f, i % 2 == 0 != swapped);
            }
    }
}

/// <summary>Row of lamps along the whole front of the stage.</summary>
public sealed class Footlights : Component
{
    const float gap = 29, radius = 6.5f;

    readonly DrawingCache<bool> drawingCache = new(static (pen, size, swapped) =>
    {
        int i = 0;
        // Starts half a gap from the edge: a width of 100 gets lamps at 14.5, 43.5 and 72.5.
        for (float x = gap / 2; x < size.Width; x += gap) pen.Bulb(x, 30, radius, i++ % 2 == 0 != swapped);
    });

    protected override void Draw(DrawContext context) =>
        drawingCache.Draw(context.Canvas, new(Wings.Scenery.X, 0, Wings.Scenery.Right, Owner.Size.Y), MarqueeLook.SwappedAt(Stage.Time.RealNow));
}
