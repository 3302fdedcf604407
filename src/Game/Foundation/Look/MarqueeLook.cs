namespace Zelva.Game;

/// <summary>Velvet frame with lamps, for important things. The even and the odd lamps are lit in turns.</summary>
public sealed class MarqueeLook
{
    public const float Band = 15;
    const float bulbRadius = 4.2f, gap = 21;
    readonly DrawingCache<(Tone Tone, float Radius, bool Swapped, bool Sheet)> drawingCache = new(Draw);

    public Tone Tone { get; set; } = Tone.Velvet;
    public float Radius { get; set; } = 20;

    /// <summary>Fills the middle with paper.</summary>
    public bool Sheet { get; set; } = true;

    /// <summary>Whether the odd lamps are lit: they take turns with the even ones, faster for a prize.</summary>
    public static bool SwappedAt(double time, bool prize = false) => (long)(time * (prize ? 4 : 1)) % 2 == 1;

    public void Draw(SKCanvas canvas, SKRect place, bool swapped) => drawingCache.Draw(canvas, place, (Tone, Radius, swapped, Sheet));

    static void Draw(Pen pen, SKSize size, (Tone Tone, float Radius, bool Swapped, bool Sheet) s)
    {
        var (w, h) = (size.Width, size.Height);
        pen.Box(0, 4, w, h, s.Radius, Palette.Night);
        pen.Box(0, 0, w, h, s.Radius, s.Tone.Face);

        // The lamps lie on the band's centre line.
        float half = Band / 2, r = Math.Max(1, s.Radius - half);
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(SKRect.Create(half, half, w - Band, h - Band), r, r);
        using var wire = builder.Detach();
        using var measure = new SKPathMeasure(wire);
        int count = 2 * (int)MathF.Round(measure.Length / gap / 2);
        for (int i = 0; i < count; i++)
        {
            var at = measure.GetPosition((i + .5f) * measure.Length / count);
            pen.Bulb(at.X, at.Y, bulbRadius, i % 2 == 0 != s.Swapped);
        }
        if (s.Sheet) pen.Box(Band, Band, w - 2 * Band, h - 2 * Band, Math.Max(5, s.Radius - 12), Palette.Paper);
    }
}
