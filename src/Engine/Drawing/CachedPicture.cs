namespace Zelva.Engine;

/// <summary>
/// Raster cache of one vector drawing: once unchanged for a while, it is shown as an image of the same pixels, at a third of the
/// cost. Only windows use it, with or without a graphics card; elsewhere the vectors are drawn.
/// </summary>
public sealed class CachedPicture
{
    /// <summary>Frames without a change. Lamps that change every second are never cached.</summary>
    const int framesUntilCached = 70;

    sealed record Raster(SKImage Image, SKPointI Corner);

    SKPicture? lines;
    SKMatrix view;
    int frames;
    Task<Raster?>? rasterizing;

    /// <summary>Whether an image is shown.</summary>
    public bool IsRasterized => Pixels > 0;

    internal int LastFrame { get; private set; }
    internal long Pixels => rasterizing is { IsCompletedSuccessfully: true, Result.Image: { } image } ? (long)image.Width * image.Height : 0;

    public void Draw(SKCanvas canvas, SKPicture lines)
    {
        CurrentDraw.MotionCache?.Record(canvas, lines, lines.CullRect, SKColors.White);
        if (canvas is SKNoDrawCanvas) return;
        if (CurrentDraw.RasterCache is not { } rasterCache || CurrentDraw.IsRecordingLayers)
        {
            canvas.DrawPicture(lines);
            return;
        }
        var now = canvas.TotalMatrix;
        LastFrame = rasterCache.Frame;
        if (lines != this.lines || now != view)
        {
            Invalidate();
            (this.lines, view) = (lines, now);
        }
        else if (rasterizing is null && ++frames >= framesUntilCached && rasterCache.Accept(this)) rasterizing = Rasterize(rasterCache.Window);
        if (rasterizing is not { IsCompletedSuccessfully: true, Result: { } raster })
        {
            canvas.DrawPicture(lines);
            return;
        }
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(raster.Image, raster.Corner.X, raster.Corner.Y, default(SKSamplingOptions));
        canvas.Restore();
    }

    /// <summary>In the background.</summary>
    Task<Raster?> Rasterize(SKRectI window)
    {
        var place = SKRectI.Intersect(SKRectI.Ceiling(view.MapRect(lines!.CullRect), outwards: true), window);
        if (place.Width <= 0 || place.Height <= 0) return Task.FromResult<Raster?>(null);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(place.Width, place.Height));
        canvas.SetMatrix(view.PostConcat(SKMatrix.CreateTranslation(-place.Left, -place.Top)));
        canvas.DrawPicture(lines);              // keeps them alive, even if they are disposed
        var own = recorder.EndRecording();
        return Task.Run(() =>
        {
            using var played = own;
            using var buffer = new ImageBuffer(place.Width, place.Height);
            Paint(buffer.Surface.Canvas);
            var ink = buffer.Surface.Ink();
            if (ink.IsEmpty || BlendsWithBackground(buffer.Surface, Paint)) return null;
            return new Raster(buffer.CutOut(ink), new(place.Left + ink.Left, place.Top + ink.Top));
        });

        // Draws in strips like the window, since antialiased edges are rounded differently where a strip ends.
        void Paint(SKCanvas canvas)
        {
            foreach (var (top, bottom) in SoftwareRenderer.Rows(window.Height))
            {
                canvas.Save();
                canvas.ClipRect(new(0, top - place.Top, place.Width, bottom - place.Top));
                canvas.DrawPicture(own);
                canvas.Restore();
            }
        }
    }

    /// <summary>Whether it has a blend mode, as light does, that an image of it would lose. Tested by drawing it on grey.</summary>
    static bool BlendsWithBackground(SKSurface alone, Action<SKCanvas> paint)
    {
        const uint grey = 0x60, roundedOff = 4;
        using var image = alone.PeekPixels();
        using var buffer = new ImageBuffer(image.Width, image.Height);
        buffer.Surface.Canvas.Clear(new SKColor((byte)grey, (byte)grey, (byte)grey));
        paint(buffer.Surface.Canvas);
        using var together = buffer.Surface.PeekPixels();
        ReadOnlySpan<uint> seen = together.GetPixelSpan<uint>(), own = image.GetPixelSpan<uint>();
        for (int i = 0; i < own.Length; i++)
        {
            uint behind = grey * (255 - (own[i] >> 24)) / 255;
            for (int shift = 0; shift < 24; shift += 8)
                if (Math.Abs((int)((own[i] >> shift & 255) + behind) - (int)(seen[i] >> shift & 255)) > roundedOff) return true;
        }
        return false;
    }

    internal void Invalidate()
    {
        rasterizing?.ContinueWith(static task =>
        {
            if (task.IsCompletedSuccessfully) task.Result?.Image.Dispose();
        }, TaskContinuationOptions.ExecuteSynchronously);
        (lines, rasterizing, frames) = (null, null, 0);
    }
}

/// <summary>Raster cache of a window. Evicts pictures no longer shown.</summary>
sealed class RasterCache : IDisposable
{
    /// <summary>Cache budget, in windows full of pixels.</summary>
    const int most = 4;

    readonly HashSet<CachedPicture> all = [];
    long pixels;

    public int Frame { get; private set; }
    public SKRectI Window { get; private set; }

    public bool Accept(CachedPicture cached)
    {
        if (pixels > most * (long)Window.Width * Window.Height) return false;
        all.Add(cached);
        return true;
    }

    public void Begin(int frame, SKRectI window)
    {
        if (window != Window) Dispose();
        (Frame, Window) = (frame, window);
        if (frame % 20 != 0) return;
        all.RemoveWhere(cached =>
        {
            bool isGone = cached.LastFrame < Frame - 20;
            if (isGone) cached.Invalidate();
            return isGone;
        });
        pixels = all.Sum(static cached => cached.Pixels);
    }

    public void Dispose()
    {
        foreach (var cached in all) cached.Invalidate();
        all.Clear();
    }
}
