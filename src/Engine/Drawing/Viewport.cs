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

    /// <summary>The column's corner in the window, on a whole pixel.</summary>
    SKPoint Corner => new(Math.Max(0, MathF.Round((PixelWidth - Width * Scale) / 2)), Math.Max(0, MathF.Round((PixelHeight - Height * Scale) / 2)));

    /// <summary>Visible area in design units: the whole window, and at least the column.</summary>
    public SKRect Visible => SKRect.Create(-Corner.X / Scale, -Corner.Y / Scale, Math.Max(Width, PixelWidth / Scale), Math.Max(Height, PixelHeight / Scale));

    /// <summary>Design units to pixels.</summary>
    public SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale, Scale, Corner.X, Corner.Y);

    public SKPoint ToDesign(SKPoint pixel) => new((pixel.X - Corner.X) / Scale, (pixel.Y - Corner.Y) / Scale);

    public SKPoint ToPixels(SKPoint design) => Matrix.MapPoint(design);
}
