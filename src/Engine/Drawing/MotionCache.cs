namespace Zelva.Engine;

/// <summary>
/// Image cache for things that always move a little, such as a breathing person. It is invalidated once a part has visibly moved; a
/// hit costs a tenth. Sprites, texts and cached drawings report to it what they draw.
/// </summary>
public sealed class MotionCache : IDisposable
{
    /// <summary>Largest unseen movement, in pixels.</summary>
    const float unseen = 1 / 8f;

    /// <summary>A drawn picture, with its position in the window as three corners.</summary>
    /// <param name="Characters">Number of visible characters of a text.</param>
    readonly record struct Part(object Picture, SKPoint Corner, SKPoint Right, SKPoint Below, SKColor Colour, int Characters)
    {
        public bool IsLike(in Part other) => Picture == other.Picture && Colour == other.Colour && Characters == other.Characters
            && IsNear(Corner, other.Corner) && IsNear(Right, other.Right) && IsNear(Below, other.Below);

        static bool IsNear(SKPoint a, SKPoint b) => MathF.Abs(a.X - b.X) < unseen && MathF.Abs(a.Y - b.Y) < unseen;
    }

    List<Part> shown = [], now = [];
    SKRectI place, placeNow;
    SKImage? image;
    int timesShown;

    /// <summary>Records a part of the dry run.</summary>
    internal void Record(SKCanvas canvas, object picture, SKRect frame, SKColor colour, int characters = 0)
    {
        if (CurrentDraw.IsRecordingLayers) return;          // the layers are one part
        var view = canvas.TotalMatrix;
        SKPoint corner = view.MapPoint(frame.Location);
        SKPoint right = view.MapPoint(frame.Right, frame.Top);
        SKPoint below = view.MapPoint(frame.Left, frame.Bottom);
        now.Add(new(picture, corner, right, below, colour, characters));
        var seen = SKRectI.Intersect(SKRectI.Ceiling(view.MapRect(frame), outwards: true), canvas.DeviceClipBounds);
        if (!seen.IsEmpty) placeNow = placeNow.IsEmpty ? seen : SKRectI.Union(placeNow, seen);
    }

    /// <param name="draw">May be called twice in a frame.</param>
    public void Draw(DrawContext context, Action<DrawContext> draw)
    {
        var canvas = context.Canvas;
        // Not for screenshots, which must be exact, nor for graphics cards, which are fast enough.
        bool mayHelp = context.IsForWindow && !CurrentDraw.IsRecordingLayers && canvas is { Context: null } and not SKNoDrawCanvas;
        if (!mayHelp || !Look(context, draw))
        {
            draw(context);
            return;
        }
        if (placeNow.IsEmpty) return;
        bool hasMoved = !place.Contains(placeNow) || now.Count != shown.Count;
        for (int i = 0; i < now.Count && !hasMoved; i++) hasMoved = !now[i].IsLike(shown[i]);
        if (hasMoved || image is null)
        {
            // Moves in every frame: an image would be used only once.
            bool isFast = hasMoved && timesShown == 0;
            image?.Dispose();
            (shown, now, place, timesShown) = (now, shown, SKRectI.Inflate(placeNow, 1, 1), 0);
            image = isFast ? null : Rasterize(context, draw);
        }
        else timesShown++;
        if (image is null)
        {
            draw(context);
            return;
        }
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, place.Left, place.Top, default(SKSamplingOptions));
        canvas.Restore();
    }

    /// <summary>Records a dry run. False while sprites are still missing.</summary>
    bool Look(DrawContext context, Action<DrawContext> draw)
    {
        now.Clear();
        (CurrentDraw.MotionCache, placeNow) = (this, default);
        try { return context.IsReady(draw); }
        finally { CurrentDraw.MotionCache = null; }
    }

    SKImage Rasterize(DrawContext context, Action<DrawContext> draw)
    {
        var canvas = context.Canvas;
        using var recorder = new SKPictureRecorder();
        context.Canvas = recorder.BeginRecording(SKRect.Create(place.Width, place.Height));
        context.Canvas.SetMatrix(canvas.TotalMatrix.PostConcat(SKMatrix.CreateTranslation(-place.Left, -place.Top)));
        try { draw(context); }
        finally { context.Canvas = canvas; }
        var lines = recorder.EndRecording();
        using var buffer = new ImageBuffer(place.Width, place.Height);
        var taken = buffer.ToImage();
        context.Defer(() => Paint(taken, lines));
        return taken;
    }

    /// <summary>Skips an image that was disposed earlier. None is disposed meanwhile, as the stage's thread waits.</summary>
    static void Paint(SKImage image, SKPicture lines)
    {
        using var played = lines;
        if (image.Handle == 0) return;
        using var pixels = image.PeekPixels();
        using var surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        surface.Canvas.DrawPicture(lines);
    }

    public void Dispose()
    {
        image?.Dispose();
        image = null;
    }
}
