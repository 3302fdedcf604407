namespace Zelva.Engine;

/// <summary>Draws without a graphics card: records a frame, then up to four threads draw a strip of it each.</summary>
public sealed class SoftwareRenderer : IDisposable
{
    readonly SKPictureRecorder recorder = new();
    readonly SKSurface[] parts;
    readonly SKRect area;

    /// <param name="pixels">Target buffer, four bytes per pixel: blue, green, red, unused. It must outlive the renderer.</param>
    /// <param name="pitch">Bytes from one row to the next.</param>
    public SoftwareRenderer(nint pixels, int width, int height, int pitch)
    {
        area = SKRect.Create(width, height);
        parts = [.. Rows(height).Select(rows =>
        {
            var strip = new SKImageInfo(width, rows.Bottom - rows.Top, SKColorType.Bgra8888, SKAlphaType.Opaque);
            var part = SKSurface.Create(strip, pixels + rows.Top * pitch, pitch);
            part.Canvas.Translate(0, -rows.Top);
            return part;
        })];
    }

    /// <summary>Rows of each strip of a window.</summary>
    public static IEnumerable<(int Top, int Bottom)> Rows(int height)
    {
        int count = Math.Min(RenderThreads.Size, height);
        return Enumerable.Range(0, count).Select(i => (height * i / count, height * (i + 1) / count));
    }

    /// <summary>Records with a spatial index, so that a strip draws only its own part.</summary>
    public SKCanvas Begin() => recorder.BeginRecording(area, true);

    public void End()
    {
        using var frame = recorder.EndRecording();
        RenderThreads.ForEach(parts, part => part.Canvas.DrawPicture(frame));
    }

    public void Dispose()
    {
        foreach (var part in parts) part.Dispose();
        recorder.Dispose();
    }
}
