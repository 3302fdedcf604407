namespace Zelva.Engine;

/// <summary>Draws without a graphics card: a frame is recorded once, then up to four cores draw a strip of it each.</summary>
public sealed class SoftwareRenderer : IDisposable
{
    readonly SKPictureRecorder recorder = new();
    readonly SKSurface[] parts;
    readonly SKRect area;

    /// <param name="pixels">Where the picture goes: blue, green, red and a byte without meaning for each pixel. It must outlive the strips.</param>
    /// <param name="pitch">Bytes from one row to the next.</param>
    public SoftwareRenderer(nint pixels, int width, int height, int pitch)
    {
        area = SKRect.Create(width, height);
        parts = [.. Rows(height).Select(rows =>
        {
            var part = SKSurface.Create(new SKImageInfo(width, rows.Bottom - rows.Top, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels + rows.Top * pitch, pitch);
            part.Canvas.Translate(0, -rows.Top);
            return part;
        })];
    }

    /// <summary>Where each strip of a window begins and ends.</summary>
    public static IEnumerable<(int Top, int Bottom)> Rows(int height)
    {
        int count = Math.Min(RenderThreads.Size, height);
        return Enumerable.Range(0, count).Select(i => (height * i / count, height * (i + 1) / count));
    }

    /// <summary>What is recorded is sorted by its place: a strip plays only what touches it.</summary>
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
