namespace Zelva.Engine;

/// <summary>Draws without a graphics card: a frame is recorded once, then up to four cores draw a strip of it each.</summary>
public sealed class Strips : IDisposable
{
    readonly SKPictureRecorder recorder = new();
    readonly SKSurface[] parts;
    readonly SKRect area;

    /// <param name="pixels">Where the picture goes: blue, green, red and a byte without meaning for each pixel. It must outlive the strips.</param>
    /// <param name="pitch">Bytes from one row to the next.</param>
    public Strips(nint pixels, int width, int height, int pitch)
    {
        area = SKRect.Create(width, height);
        parts = new SKSurface[Math.Min(Crew.Size, height)];
        for (int i = 0; i < parts.Length; i++)
        {
            int top = height * i / parts.Length, bottom = height * (i + 1) / parts.Length;
            parts[i] = SKSurface.Create(new SKImageInfo(width, bottom - top, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels + top * pitch, pitch);
            parts[i].Canvas.Translate(0, -top);
        }
    }

    /// <summary>What is recorded is sorted by its place: a strip plays only what touches it.</summary>
    public SKCanvas Begin() => recorder.BeginRecording(area, true);

    public void End()
    {
        using var frame = recorder.EndRecording();
        Crew.ForEach(parts, part => part.Canvas.DrawPicture(frame));
    }

    public void Dispose()
    {
        foreach (var part in parts) part.Dispose();
        recorder.Dispose();
    }
}
