using System.Runtime.InteropServices;

namespace Zelva.Engine;

/// <summary>
/// A clear sheet to draw an image on. Its pixels are handed on, not copied. On Windows they have pages of their own, which go
/// back to the system with the image: among thousands of small things that come and go, images would leave the heap full of
/// holes, and those stay with the program. Elsewhere the system's own heap sees to that.
/// </summary>
sealed class Sheet : IDisposable
{
    const int reserveAndCommit = 0x3000, release = 0x8000, readAndWrite = 4;

    static readonly SKImageRasterReleaseDelegate free = static (pixels, _) => Free(pixels);

    readonly SKImageInfo info;
    nint pixels;

    public Sheet(int width, int height)
    {
        info = new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        pixels = Allocate(info.BytesSize64);
        Surface = SKSurface.Create(info, pixels) ?? throw new ArgumentException($"no sheet of {width} x {height}");
    }

    public SKSurface Surface { get; }

    /// <summary>The sheet is used up by this.</summary>
    public SKImage ToImage()
    {
        Surface.Dispose();
        using var pixmap = new SKPixmap(info, pixels);
        pixels = 0;
        return SKImage.FromPixels(pixmap, free);
    }

    public SKImage CutOut(SKRectI part)
    {
        using var smaller = new Sheet(part.Width, part.Height);
        Surface.ReadPixels(smaller.info, smaller.pixels, smaller.info.RowBytes, part.Left, part.Top);
        return smaller.ToImage();
    }

    public void Dispose()
    {
        Surface.Dispose();
        if (pixels != 0) Free(pixels);
        pixels = 0;
    }

    static unsafe nint Allocate(long size)
    {
        if (!OperatingSystem.IsWindows()) return (nint)NativeMemory.AllocZeroed((nuint)size);
        nint pages = VirtualAlloc(0, (nint)size, reserveAndCommit, readAndWrite);
        return pages != 0 ? pages : throw new OutOfMemoryException();
    }

    static unsafe void Free(nint pixels)
    {
        if (OperatingSystem.IsWindows()) VirtualFree(pixels, 0, release);
        else NativeMemory.Free((void*)pixels);
    }

    [DllImport("kernel32")] static extern nint VirtualAlloc(nint place, nint size, int kind, int access);
    [DllImport("kernel32")] static extern int VirtualFree(nint place, nint size, int kind);
}
