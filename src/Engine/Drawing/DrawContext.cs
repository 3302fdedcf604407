using System.Numerics;

namespace Zelva.Engine;

/// <summary>Canvas and drawing state.</summary>
public sealed class DrawContext
{
    readonly SKPaint fade = new();
    readonly List<Action> later = [];

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>Opacity of the object. Components apply it to their paints.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Pixels per design unit for sprites: the window's, without temporary zooms, and unchanged while it is resized.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>Visible area in design units; wider than the column in a wide window.</summary>
    public Rect Visible { get; internal set; }

    /// <summary>Object that hides all drawn before it; null once it is reached.</summary>
    internal GameObject? Occluder { get; set; }

    /// <summary>Whether another frame follows soon, so that this one may lack images.</summary>
    internal bool IsForWindow { get; set; }

    /// <summary>Number of the window's frame.</summary>
    internal int Frame { get; set; }

    /// <summary>
    /// Whether all sprites of a draw call are cached. What is new on the screen should wait for them, since drawing its vectors
    /// takes longer than a frame. Always true for a screenshot.
    /// </summary>
    public bool HasImagesFor(Action<DrawContext> draw) => !IsForWindow || CurrentDraw.IsRecordingLayers || IsReady(draw);

    /// <summary>Whether all sprites of a draw call are cached. If not, requests them.</summary>
    internal bool IsReady(Action<DrawContext> draw)
    {
        bool others = CurrentDraw.UsedVectors;
        CurrentDraw.UsedVectors = false;
        DryRun(draw);
        (bool isReady, CurrentDraw.UsedVectors) = (!CurrentDraw.UsedVectors, others);
        return isReady;
    }

    /// <summary>Dry run: requests all images needed, draws nothing.</summary>
    internal void DryRun(Action<DrawContext> draw)
    {
        var (canvas, cover, snapper, drawn) = (Canvas, Occluder, CurrentDraw.PixelSnapper, CurrentDraw.PixelSnapper?.Drawn ?? 0);
        var window = canvas.DeviceClipBounds;
        using var nowhere = new SKNoDrawCanvas(window.Right, window.Bottom);
        nowhere.SetMatrix(canvas.TotalMatrix);
        (Canvas, Occluder) = (nowhere, null);
        try { draw(this); }
        finally { (Canvas, Occluder, CurrentDraw.PixelSnapper) = (canvas, cover, snapper); }
        if (snapper is not null) snapper.Drawn = drawn;           // the dry run does not count
    }

    /// <summary>Queues the painting of an image: all run in parallel after the frame is recorded, before it is played back.</summary>
    internal void Defer(Action paint) => later.Add(paint);

    internal void PaintImages()
    {
        if (later.Count > 0) RenderThreads.ForEach(later, static paint => paint());
        later.Clear();
    }

    internal SKPaint Fade(float alpha)
    {
        fade.Color = SKColors.White.WithAlpha((byte)Math.Clamp(alpha * 255 + .5f, 0, 255));
        return fade;
    }
}

static class MatrixExtensions
{
    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
