using System.Numerics;

namespace Zelva.Engine;

/// <summary>What components draw with.</summary>
public sealed class DrawContext
{
    readonly SKPaint fade = new();
    readonly List<Action> later = [];

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>How much of the object is to be seen; whoever draws applies it to its paints.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Pixels for a design unit, as the window shows it; passing zooms do not change it.</summary>
    public float Scale { get; internal set; } = 1;

    /// <summary>All that the window shows, in the column's units; wider than the column in a wide window.</summary>
    public Rect Visible { get; internal set; }

    /// <summary>What hides all that is drawn before it; null once it has been reached.</summary>
    internal GameObject? Occluder { get; set; }

    /// <summary>Another frame follows soon, so that this one need not show everything.</summary>
    internal bool IsForWindow { get; set; }

    /// <summary>Counts those that are for a window.</summary>
    internal int Frame { get; set; }

    /// <summary>
    /// Whether all images are there that something is drawn with. What has not been seen yet can wait for them: to paint its
    /// lines takes longer than a frame. A single picture is never kept waiting.
    /// </summary>
    public bool HasImagesFor(Action<DrawContext> draw) => !IsForWindow || LayerCache.IsRecording || IsReady(draw);

    /// <summary>Whether something can be drawn from images alone. If not, they are made from now on.</summary>
    internal bool IsReady(Action<DrawContext> draw)
    {
        bool others = VectorFallback.WasUsed;
        VectorFallback.WasUsed = false;
        DryRun(draw);
        (bool isReady, VectorFallback.WasUsed) = (!VectorFallback.WasUsed, others);
        return isReady;
    }

    /// <summary>Has all images made that it needs, and costs hardly anything.</summary>
    internal void DryRun(Action<DrawContext> draw)
    {
        var (canvas, cover, snapper, drawn) = (Canvas, Occluder, PixelSnapper.Current, PixelSnapper.Current?.Drawn ?? 0);
        var window = canvas.DeviceClipBounds;
        using var nowhere = new SKNoDrawCanvas(window.Right, window.Bottom);
        nowhere.SetMatrix(canvas.TotalMatrix);
        (Canvas, Occluder) = (nowhere, null);
        try { draw(this); }
        finally { (Canvas, Occluder, PixelSnapper.Current) = (canvas, cover, snapper); }
        if (snapper is not null) snapper.Drawn = drawn;           // it was only asked what would be drawn
    }

    /// <summary>For images that the frame already shows: they are painted side by side once it is recorded, and before it is played.</summary>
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

/// <summary>What is drawn from its lines, because its image is still being made.</summary>
static class VectorFallback
{
    /// <summary>Whether this thread has drawn any since somebody last looked.</summary>
    [ThreadStatic] public static bool WasUsed;
}
