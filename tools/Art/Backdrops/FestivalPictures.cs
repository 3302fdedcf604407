using Zelva.Art.Stage;
using static Zelva.Art.Stage.Palette;
using static Zelva.Art.Stage.Sketch;

namespace Zelva.Art.Backdrops;

/// What stands about at festivals: the light that counts for the town, and those who came to watch.
static class FestivalPictures
{
    public static IEnumerable<Picture> All() => [Lantern(), Audience()];

    /// White paper, for the tint of any festival. Caps, ribs and tassels keep their colours.
    static Picture Lantern()
    {
        const string paper = "M150 30C250 30 290 84 290 148C290 212 250 266 150 266C50 266 10 212 10 148C10 84 50 30 150 30Z";
        string cap(int y) => Box(92, y, 116, 20, Gold, 8) + Fill($"M188 {y + 1.5}H200Q206.5 {y + 1.5} 206.5 {y + 9}V{y + 12}Q206.5 {y + 18.5} 200 {y + 18.5}H184Q192 {y + 12} 188 {y + 1.5}Z", GoldDeep) + Line($"M102 {y + 6}H170", 3, GoldLight);
        return new("lantern", new(0, 0, 300, 320),
            Fill(paper, "#fff") + Fill("M150 266C250 266 290 212 290 148C290 104 272 66 232 46C262 90 262 200 150 266Z", "#d5c4d0")
            + $"""<g id="plain">{Line("M150 0V26", 6)}{Line("M150 30C214 40 238 96 238 148C238 200 214 256 150 266M150 30C86 40 62 96 62 148C62 200 86 256 150 266", 3, Ink, .3)}{Line("M26 116Q32 74 72 52", 6, "#fff", .75)}{Line(paper, 3)}"""
            + cap(20) + cap(256)
            + Each(new[] { (132, 304), (150, 314), (168, 304) }, t => Line($"M{t.Item1} 278V{t.Item2}", 8) + Line($"M{t.Item1} 279V{t.Item2 - 1}", 4, Rose)) + "</g>");
    }

    /// Two rows of heads in the dark, from one side of the scenery to the other.
    static Picture Audience() => new("audience", new(-484, 0, 1400, 130), Row(13, -460, 112, .85, 1, Night) + Row(14, -520, 112, 1, 4, "#35102d"));

    static string Row(int count, int x, int apart, double scale, int first, string colour) =>
        Each(count, i => At(x + i * apart, 130, scale, Shape("M-46 4Q-44 -24 0 -26Q44 -24 46 4Z", colour, 2.5 / scale) + Disc(0, -54, 28, colour, 2.5 / scale) + Worn((i * 5 + first) % 8, colour, 2.5 / scale)));

    /// Some dress their hair, some dress up; nobody behind them sees anything.
    static string Worn(int what, string colour, double line) => what switch
    {
        0 => Disc(0, -86, 13, colour, line),
        1 => Shape("M-40 -68Q0 -58 40 -68L24 -73L20 -108H-20L-24 -73Z", colour, line),
        2 => Disc(-20, -78, 15, colour, line) + Disc(20, -78, 15, colour, line),
        3 => Shape("M-26 -66L-28 -94L-8 -81H8L28 -94L26 -66Z", colour, line),
        4 => Shape("M-30 -56Q-34 -92 0 -90Q34 -92 30 -56Q44 -40 34 -26L28 -40Q24 -74 0 -74Q-24 -74 -28 -40L-34 -26Q-44 -40 -30 -56Z", colour, line),
        5 => Shape("M-20 -74L2 -118L22 -72Q0 -82 -20 -74Z", colour, line) + Disc(2, -118, 6, colour, line),
        6 => Shape("M-24 -70L-26 -98L-14 -84L0 -102L14 -84L26 -98L24 -70Z", colour, line),
        _ => "",
    };
}
