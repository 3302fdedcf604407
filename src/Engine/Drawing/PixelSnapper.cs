namespace Zelva.Engine;

/// <summary>
/// Pixel snapping: puts pictures at rest on whole pixels, where they are sharpest. Moving ones keep their exact position, or they
/// would jerk, unless they move by whole pixels. One per component; it knows pictures by their drawing order.
/// </summary>
sealed class PixelSnapper
{
    /// <summary>Largest invisible shift per frame, in pixels.</summary>
    const float step = 1 / 16f;

    /// <summary>Slowest drift, in pixels per frame. Below it, a picture is at rest.</summary>
    const float slowest = 1 / 600f;

    /// <param name="Shift">Offset that snaps the picture, in pixels of the window.</param>
    /// <param name="WasExact">Whether it has been shown pixel for pixel, so that any blur in motion would be seen.</param>
    public readonly record struct Picture(SKPoint Place, SKPoint Shift, bool WasExact, int Frame);

    readonly List<Picture> pictures = [];
    int frame;

    /// <summary>Number of pictures drawn in this frame.</summary>
    public int Drawn { get; set; }

    public void Begin(int frame) => (this.frame, Drawn) = (frame, 0);

    /// <summary>Tracks the next picture drawn.</summary>
    /// <param name="isExact">Whether image and window pixels match.</param>
    public Picture Next(SKPoint place, bool isExact)
    {
        if (Drawn == pictures.Count) pictures.Add(default);
        var before = pictures[Drawn];
        if (before.Frame != frame)
        {
            bool isNew = before.Frame != frame - 1, isStill = isNew || IsWhole(place.X - before.Place.X) && IsWhole(place.Y - before.Place.Y);
            var shift = isStill && isExact ? ToWholePixel(place) : default;
            if (!isNew) shift = new(Approach(before.Shift.X, shift.X), Approach(before.Shift.Y, shift.Y));
            pictures[Drawn] = before = new(place, shift, isExact || before.WasExact && !isNew, frame);
        }
        Drawn++;
        return before;
    }

    /// <summary>Offset to the nearest whole pixel.</summary>
    public static SKPoint ToWholePixel(SKPoint place)
    {
        return new(WayFrom(place.X), WayFrom(place.Y));

        // Many positions are exactly between two pixels. They must round alike in the window and in a cached image.
        static float WayFrom(float place) => MathF.Floor(place + .49f) - place;
    }

    static bool IsWhole(float way) => MathF.Abs(way - MathF.Round(way)) < slowest;

    static float Approach(float from, float to) => from + Math.Clamp(to - from, -step, step);
}
