namespace Zelva.Engine;

/// <summary>
/// Moves pictures that stand still onto whole pixels, where they are sharpest. One that drifts, or is carried by something that
/// does, lies exactly where it is, or it would go in jerks. What goes by whole pixels, as under a mouse, stays sharp on its way.
/// Each component has one: from frame to frame it knows its pictures by their order.
/// </summary>
sealed class PixelSnapper
{
    /// <summary>Pixels a frame from one to the other: nobody sees it.</summary>
    const float Step = 1 / 16f;

    /// <summary>Pixels a frame. Less is no way: the slowest that drifts goes one in ten seconds.</summary>
    const float Slowest = 1 / 600f;

    /// <param name="Shift">How far from its place it is to be shown, in pixels of the window.</param>
    /// <param name="WasExact">Its image has been shown pixel for pixel: that it blurs as soon as it stirs would be seen.</param>
    public readonly record struct Picture(SKPoint Place, SKPoint Shift, bool WasExact, int Frame);

    /// <summary>That of the component which this thread draws for a window. A single picture has none: it is as sharp as can be.</summary>
    [ThreadStatic] public static PixelSnapper? Current;

    readonly List<Picture> pictures = [];
    int frame;

    /// <summary>How many have been drawn in this frame.</summary>
    public int Drawn { get; set; }

    public void Begin(int frame) => (this.frame, Drawn) = (frame, 0);

    /// <summary>The next picture that is drawn.</summary>
    /// <param name="isExact">Its image has as many pixels as it covers.</param>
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

    /// <summary>The way to the nearest whole pixel.</summary>
    public static SKPoint ToWholePixel(SKPoint place)
    {
        return new(WayFrom(place.X), WayFrom(place.Y));

        // Many lie exactly between two pixels. They must go the same way on the window and on an image of their own.
        static float WayFrom(float place) => MathF.Floor(place + .49f) - place;
    }

    static bool IsWhole(float way) => MathF.Abs(way - MathF.Round(way)) < Slowest;

    static float Approach(float from, float to) => from + Math.Clamp(to - from, -Step, Step);
}
