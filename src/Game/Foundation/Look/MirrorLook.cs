namespace Zelva.Game;

/// <summary>Round mirror with a ring of lamps, as the background of the host's portrait.</summary>
public sealed class MirrorLook
{
    readonly DrawingCache<bool> drawingCache = new(Draw);

    public void Draw(SKCanvas canvas, SKRect place, bool swapped) => drawingCache.Draw(canvas, place, swapped);

    static void Draw(Pen pen, SKSize size, bool swapped)
    {
        float r = size.Width / 2;
        pen.Disc(r, r + 4, r, Palette.Night);
        pen.Disc(r, r, r, Palette.Velvet);
        pen.Disc(r, r, r - 14, Palette.Blush);
        int count = 2 * (int)MathF.Round(MathF.PI * (r - 7) / 19);
        for (int i = 0; i < count; i++)
        {
            float turn = (i + .5f) * MathF.Tau / count;
            pen.Bulb(r + (r - 7) * MathF.Sin(turn), r - (r - 7) * MathF.Cos(turn), 4, i % 2 == 0 != swapped);
        }
    }
}
