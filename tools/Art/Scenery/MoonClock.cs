using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Clock in a moon for the client of the day, with two hands that turn about their lower ends.
static class MoonClock
{
    public static IEnumerable<Picture> All()
    {
        yield return new("moon_clock", new(0, 0, 360, 356),
            Disc(180, 184, 170, GoldDeep) + Disc(180, 178, 170, Gold) + Disc(180, 178, 150, "#fff0c4")
            + Fill("M262 52A150 150 0 1 1 66 274A158 158 0 0 0 262 52Z", "#ffdc8a")
            + Crater(108, 120, 20) + Crater(250, 250, 26) + Crater(88, 214, 11) + Crater(236, 96, 10) + Crater(150, 284, 14) + Crater(282, 178, 9)
            + Each(12, Hour)
            + Line("M44 100A158 158 0 0 1 120 30", 6, GoldLight)
            + Line("M180 28A150 150 0 1 1 179.9 28ZM180 8A170 170 0 1 1 179.9 8Z"));
        yield return new("hand_hour", new(0, 0, 30, 104), Line("M15 100V42", 9) + Shape("M15 4L27 26C31 38 20 46 15 40C10 46 -1 38 3 26Z", Rose)) { Pivot = (15, 100) };
        yield return new("hand_minute", new(0, 0, 30, 140), Line("M15 136V30", 7) + Shape("M15 4L25 30H5Z", Rose)) { Pivot = (15, 136) };
    }

    static string Crater(int x, int y, int r) => Dot(x, y, r, "#f7cf7c") + Line($"M{x - r} {y}A{r} {r} 0 0 1 {x} {y - r}", 3, "#e6b45c");

    static string Hour(int hour)
    {
        bool isQuarter = hour % 3 == 0;
        var (sin, cos) = Math.SinCos(hour * Math.PI / 6);
        string At(double r) => $"{180 + r * sin:0.#} {178 - r * cos:0.#}";
        return Line($"M{At(isQuarter ? 118 : 128)}L{At(140)}", isQuarter ? 9 : 5);
    }
}
