namespace Zelva.Engine;

/// <summary>
/// Maps the design, a column of 432 x 768 units, to a window or image in pixels. The whole column is always visible, and centred;
/// scenery fills the rest.
/// </summary>
public readonly record struct Viewport(int PixelWidth, int PixelHeight)
{
    public const float Width = 432, Height = 768;

    /// <summary>The column itself, in design units.</summary>
    public static SKRect Column => new(0, 0, Width, Height);

    /// <summary>Pixels per design unit. Never 0, even when minimised.</summary>
    public float Scale => Math.Max(1 / 64f, Math.Min(PixelWidth / Width, PixelHeight / Height));

    /// <summary>Visible area in design units: at least the column.</summary>
    public SKRect Visible
    {
        get
        {
            float width = Math.Max(Width, PixelWidth / Scale), height = Math.Max(Height, PixelHeight / Scale);
            return SKRect.Create((Width - width) / 2, (Height - height) / 2, width, height);
        }
    }

    /// <summary>Design units to pixels, with the column's corner on a whole pixel.</summary>
    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale,
        MathF.Round(-Visible.Left * Scale), MathF.Round(-Visible.Top * Scale));

    public SKPoint ToDesign(SKPoint pixel) => new(
        (pixel.X - MathF.Round(-Visible.Left * Scale)) / Scale,
        (pixel.Y - MathF.Round(-Visible.Top * Scale)) / Scale);

    public SKPoint ToPixels(SKPoint design) => Matrix.MapPoint(design);
}
