namespace Zelva.Engine;

/// <summary>Offscreen surface that becomes an image without copying pixels.</summary>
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

    /// <summary>Also disposes the buffer.</summary>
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
