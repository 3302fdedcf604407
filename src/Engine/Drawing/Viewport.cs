namespace Zelva.Engine;

/// <summary>
/// How the design (a column of 432 x 768 units) lies in a window or picture of some size in pixels. The column is always
/// wholly visible and centred; whatever room is left around it belongs to the scenery.
/// </summary>
public readonly record struct Viewport(int PixelWidth, int PixelHeight)
{
    public const float Width = 432, Height = 768;

    /// <summary>The column itself, in design units.</summary>
    public static SKRect Column => new(0, 0, Width, Height);

    /// <summary>Pixels per design unit. Sound for a minimised window too.</summary>
    public float Scale => Math.Max(1 / 64f, Math.Min(PixelWidth / Width, PixelHeight / Height));

    /// <summary>All that can be seen, in design units: at least the column.</summary>
    public SKRect Visible
    {
        get
        {
            float width = Math.Max(Width, PixelWidth / Scale), height = Math.Max(Height, PixelHeight / Scale);
            return SKRect.Create((Width - width) / 2, (Height - height) / 2, width, height);
        }
    }

    /// <summary>From design units to pixels, with whole pixels at the column's corner.</summary>
    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale,
        MathF.Round(-Visible.Left * Scale), MathF.Round(-Visible.Top * Scale));

    public SKPoint ToDesign(SKPoint pixel) => new(
        (pixel.X - MathF.Round(-Visible.Left * Scale)) / Scale,
        (pixel.Y - MathF.Round(-Visible.Top * Scale)) / Scale);

    public SKPoint ToPixels(SKPoint design) => Matrix.MapPoint(design);
}
