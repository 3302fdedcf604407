namespace Zelva.Engine;

/// <summary>A clear sheet to draw an image on. Its pixels are handed on, not copied.</summary>
sealed class ImageBuffer : IDisposable
{
    static readonly SKImageRasterReleaseDelegate free = static (pixels, size) => PixelPool.Return(pixels, (long)size);

    readonly SKImageInfo info;
    readonly long size;
    nint pixels;

    public ImageBuffer(int width, int height)
    {
        info = new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        size = info.BytesSize64;
        pixels = PixelPool.Rent(ref size);
        Surface = SKSurface.Create(info, pixels) ?? throw new ArgumentException($"no sheet of {width} x {height}");
    }

    public SKSurface Surface { get; }

    /// <summary>The sheet is used up by this.</summary>
    public SKImage ToImage()
    {
        Surface.Dispose();
        using var pixmap = new SKPixmap(info, pixels);
        pixels = 0;
        return SKImage.FromPixels(pixmap, free, size);
    }

    public SKImage CutOut(SKRectI part)
    {
        using var smaller = new ImageBuffer(part.Width, part.Height);
        Surface.ReadPixels(smaller.info, smaller.pixels, smaller.info.RowBytes, part.Left, part.Top);
        return smaller.ToImage();
    }

    public void Dispose()
    {
        Surface.Dispose();
        if (pixels != 0) PixelPool.Return(pixels, size);
        pixels = 0;
    }
}
