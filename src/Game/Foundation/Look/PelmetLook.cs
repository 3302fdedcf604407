namespace Zelva.Game;

/// <summary>Header of every screen: velvet with scallops and a gold braid, as wide as the window.</summary>
public sealed class PelmetLook
{
    const float scallop = 48, depth = 14, above = 95;
    readonly DrawingCache<bool> drawingCache = new(Draw);

    /// <summary>The scallops hang below the place.</summary>
    public void Draw(SKCanvas canvas, SKRect place) => drawingCache.Draw(canvas, place, true);

    static void Draw(Pen pen, SKSize size, bool _)
    {
        float h = size.Height;
        int count = 1 + 2 * (int)MathF.Ceiling((size.Width - scallop) / 2 / scallop - .01f);        // odd: one is central
        float left = (size.Width - count * scallop) / 2;
        string edge = "";
        for (int i = 0; i < count; i++) edge += Pen.Path($"Q{left + (i + .5f) * scallop} {h + depth * 2} {left + (i + 1) * scallop} {h}");
        string cloth = Pen.Path($"M{left} {-above}V{h}{edge}V{-above}Z");
        pen.Canvas.Translate(0, 5);
        pen.Shape(cloth, Palette.Ink.WithAlpha(77), 0);
        pen.Canvas.Translate(0, -5);
        pen.Shape(cloth, Palette.Velvet);
        for (int i = 1; i < count; i++) pen.Line($"M{left + i * scallop} {h}V{h - 24}", Palette.VelvetDeep);
        pen.Canvas.Translate(0, -5);
        pen.Line($"M{left} {h}{edge}", Palette.Gold, 3);
        pen.Canvas.Translate(0, 5);
        for (int i = 1; i < count; i++) pen.Disc(left + i * scallop, h + 1, 4, Palette.Gold, 2);
    }
}
