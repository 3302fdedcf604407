namespace Zelva.Engine;

/// <summary>
/// How far something has come to rest in the window: 1 once it has stood still for a moment, 0 while it moves. Only what rests
/// may lie on whole pixels, where pictures are sharpest; what drifts, or is carried by something that does, would go in jerks.
/// </summary>
struct Repose
{
    /// <summary>It comes to rest in so many frames: too slowly for anybody to see it move on.</summary>
    const float Frames = 12;

    /// <summary>Pixels a frame. The slowest that drifts goes one in ten seconds.</summary>
    const float Slowest = 1 / 600f;

    SKPoint place;
    int frame;
    float share;

    public float In(Brush brush)
    {
        // A single picture is as sharp as can be.
        if (!brush.IsForWindow || Composer.IsRecording) return 1;
        if (frame == brush.Frame) return share;
        var view = brush.Canvas.TotalMatrix;
        var now = new SKPoint(view.TransX, view.TransY);
        bool isNew = frame != brush.Frame - 1, isStill = MathF.Abs(now.X - place.X) < Slowest && MathF.Abs(now.Y - place.Y) < Slowest;
        share = isNew ? 1 : isStill ? Math.Min(1, share + 1 / Frames) : 0;
        (place, frame) = (now, brush.Frame);
        return share;
    }
}
