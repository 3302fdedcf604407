namespace Zelva.Engine;

/// <summary>
/// A drawing that is shown as an image of exactly the same pixels once it has stood still for a while: that costs a third of its
/// lines, and with a graphics card spares the processor as much. Only a window does this. Everywhere else the lines are drawn.
/// </summary>
public sealed class CachedPicture
{
    /// <summary>So many frames at one place. Lamps that change places each second never get there.</summary>
    const int FramesUntilCached = 70;

    sealed record Raster(SKImage Image, SKPointI Corner);

    SKPicture? lines;
    SKMatrix view;
    int frames;
    Task<Raster?>? taking;

    internal int LastFrame { get; private set; }
    internal long Pixels => taking is { IsCompletedSuccessfully: true, Result.Image: { } image } ? (long)image.Width * image.Height : 0;

    public void Draw(SKCanvas canvas, SKPicture lines)
    {
        if (RasterCache.OfWindow is not { } rasterCache || canvas is SKNoDrawCanvas || LayerCache.IsRecording)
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
        else if (++frames == FramesUntilCached && rasterCache.Accept(this)) taking = Take(rasterCache.Window);
        if (taking is not { IsCompletedSuccessfully: true, Result: { } taken })
        {
            canvas.DrawPicture(lines);
            return;
        }
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(taken.Image, taken.Corner.X, taken.Corner.Y, default(SKSamplingOptions));
        canvas.Restore();
    }

    /// <summary>On another thread.</summary>
    Task<Raster?> Take(SKRectI window)
    {
        var place = SKRectI.Intersect(SKRectI.Ceiling(view.MapRect(lines!.CullRect), outwards: true), window);
        if (place.IsEmpty) return Task.FromResult<Raster?>(null);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(place.Width, place.Height));
        canvas.SetMatrix(view.PostConcat(SKMatrix.CreateTranslation(-place.Left, -place.Top)));
        canvas.DrawPicture(lines);              // they live on in this, whoever drops them meanwhile
        var own = recorder.EndRecording();
        return Task.Run(() =>
        {
            using var played = own;
            using var buffer = new ImageBuffer(place.Width, place.Height);
            Paint(buffer.Surface.Canvas);
            var ink = buffer.Surface.Ink();
            return ink.IsEmpty || BlendsWithBackground(buffer.Surface, Paint) ? null : new Raster(buffer.CutOut(ink), new(place.Left + ink.Left, place.Top + ink.Top));
        });

        // As the window does it: edges that reach from one strip into the next are rounded in another way than whole ones.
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

    /// <summary>Whether it changes the colours behind it in another way than an image of it would, as light does. It is tried out.</summary>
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
        taking?.ContinueWith(static task =>
        {
            if (task.IsCompletedSuccessfully) task.Result?.Image.Dispose();
        }, TaskContinuationOptions.ExecuteSynchronously);
        (lines, taking, frames) = (null, null, 0);
    }
}

/// <summary>The prints that one window shows. What it no longer shows, goes.</summary>
sealed class RasterCache : IDisposable
{
    /// <summary>Together they may be as large as so many windows.</summary>
    const int most = 4;

    /// <summary>The window whose frame is being drawn on this thread.</summary>
    [ThreadStatic] public static RasterCache? OfWindow;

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
        (OfWindow, Frame, Window) = (this, frame, window);
        if (frame % 20 != 0) return;
        all.RemoveWhere(cached =>
        {
            bool isGone = cached.LastFrame < Frame - 20;
            if (isGone) cached.Invalidate();
            return isGone;
        });
        pixels = all.Sum(static cached => cached.Pixels);
    }

    public static void End() => OfWindow = null;

    public void Dispose()
    {
        foreach (var cached in all) cached.Invalidate();
        all.Clear();
    }
}
