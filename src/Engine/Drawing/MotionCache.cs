namespace Zelva.Engine;

/// <summary>
/// Something made of pictures that hardly ever stands still, such as a person who breathes. While nobody could see that it
/// has moved, the window is shown the same image again, which costs a tenth. For <see cref="Sprite"/> and
/// <see cref="LayerCache"/> only: what else is drawn, is not looked at.
/// </summary>
public sealed class MotionCache : IDisposable
{
    /// <summary>So many pixels of a way are not seen.</summary>
    const float unseen = 1 / 8f;

    /// <summary>A picture as it lies in the window: three of its corners tell everything.</summary>
    internal readonly record struct Part(object Picture, SKPoint Corner, SKPoint Right, SKPoint Below, SKColor Colour)
    {
        public bool IsLike(in Part other) => Picture == other.Picture && Colour == other.Colour
            && IsNear(Corner, other.Corner) && IsNear(Right, other.Right) && IsNear(Below, other.Below);

        static bool IsNear(SKPoint a, SKPoint b) => MathF.Abs(a.X - b.X) < unseen && MathF.Abs(a.Y - b.Y) < unseen;
    }

    /// <summary>Who only asks what would be drawn where.</summary>
    [ThreadStatic] static MotionCache? asking;

    List<Part> shown = [], now = [];
    SKRectI place, placeNow;
    SKImage? image;
    int timesShown;

    internal static void Record(SKCanvas canvas, object picture, SKRect frame, SKColor colour)
    {
        if (asking is null) return;
        var view = canvas.TotalMatrix;
        asking.now.Add(new(picture, view.MapPoint(frame.Location), view.MapPoint(frame.Right, frame.Top), view.MapPoint(frame.Left, frame.Bottom), colour));
        var seen = SKRectI.Intersect(SKRectI.Ceiling(view.MapRect(frame), outwards: true), canvas.DeviceClipBounds);
        if (!seen.IsEmpty) asking.placeNow = asking.placeNow.IsEmpty ? seen : SKRectI.Union(asking.placeNow, seen);
    }

    /// <param name="draw">It may be called twice for one frame.</param>
    public void Draw(DrawContext context, Action<DrawContext> draw)
    {
        var canvas = context.Canvas;
        // A picture that is drawn once must be exact, and a graphics card turns images for nothing.
        bool mayHelp = context.IsForWindow && !LayerCache.IsRecording && canvas is { Context: null } and not SKNoDrawCanvas;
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
            // Who moves in every frame is drawn as ever: an image would serve only once.
            bool isFast = hasMoved && timesShown == 0;
            image?.Dispose();
            (shown, now, place, timesShown) = (now, shown, SKRectI.Inflate(placeNow, 1, 1), 0);
            image = isFast ? null : Take(context, draw);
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

    /// <summary>Finds out what is to be drawn. False while images for it are still being made.</summary>
    bool Look(DrawContext context, Action<DrawContext> draw)
    {
        now.Clear();
        (asking, placeNow) = (this, default);
        try { return context.IsReady(draw); }
        finally { asking = null; }
    }

    SKImage Take(DrawContext context, Action<DrawContext> draw)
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

    /// <summary>Meanwhile the stage's thread waits, and nobody else lets go of an image. One that has gone before is not painted.</summary>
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
