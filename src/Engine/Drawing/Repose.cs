namespace Zelva.Engine;

/// <summary>
/// Moves a picture that stands still onto whole pixels, where it is sharpest. One that drifts, or is carried by something that
/// does, lies exactly where it is, or it would go in jerks. What goes by whole pixels, as under a mouse, stays sharp on its way.
/// </summary>
struct Repose
{
    /// <summary>Pixels a frame from one to the other: nobody sees it.</summary>
    const float Step = .1f;

    /// <summary>Pixels a frame. Less is no way: the slowest that drifts goes one in ten seconds.</summary>
    const float Slowest = 1 / 600f;

    SKPoint place, shift;
    int frame;

    /// <summary>How far from its place it is to be shown, in pixels of the window. Null for a single picture, which is as sharp as can be.</summary>
    /// <param name="corner">Of the picture, on the canvas.</param>
    public SKPoint? In(Brush brush, SKPoint corner)
    {
        if (!brush.IsForWindow || Composer.IsRecording) return null;
        if (frame == brush.Frame) return shift;
        var now = brush.Canvas.TotalMatrix.MapPoint(corner);
        bool isNew = frame != brush.Frame - 1, isStill = IsWhole(now.X - place.X) && IsWhole(now.Y - place.Y);
        SKPoint wanted = isNew || isStill ? new(Nearest(now.X) - now.X, Nearest(now.Y) - now.Y) : default;
        shift = isNew ? wanted : new(Approach(shift.X, wanted.X), Approach(shift.Y, wanted.Y));
        (place, frame) = (now, brush.Frame);
        return shift;
    }

    /// <summary>Many lie exactly between two pixels. They must go the same way on the window and on an image of their own.</summary>
    public static float Nearest(float place) => MathF.Floor(place + .49f);

    static bool IsWhole(float way) => MathF.Abs(way - MathF.Round(way)) < Slowest;

    static float Approach(float from, float to) => from + Math.Clamp(to - from, -Step, Step);
}
