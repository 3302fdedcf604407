using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// Venues for dates, each in two pictures: the background, and the table in front of the couple. The middle 980 x 960 is the scene
/// itself; the rest is for wide windows. The client sits at x 290, the candidate at 690, each before a bay of the wall that frames
/// the head; details of interest stand between the bays.
static partial class VenuePictures
{
    static readonly Frame Scene = new(-410, 0, 1800, 960);
    static readonly Frame Table = new(-410, 400, 1800, 560);

    public static IEnumerable<Picture> All()
    {
        (string Name, Func<string> Back, Func<string> Front)[] places =
        [
            ("British", BritishBack, BritishFront), ("USA", DinerBack, DinerFront), ("Chinese", TeaHouseBack, TeaHouseFront),
            ("Spanish", PatioBack, PatioFront), ("French", TerraceBack, TerraceFront), ("Cafe", CafeBack, CafeFront), ("Bar", BarBack, BarFront),
            ("Village_Hall", HallBack, HallFront), ("Nightclub", ClubBack, ClubFront), ("Gallery", GalleryBack, GalleryFront),
        ];
        foreach (var (name, back, front) in places)
        {
            yield return new("Background_" + name, Scene, back());
            yield return new($"Background_{name}_front", Table, front());
        }
        // Moving details.
        yield return new("flame", new(-14, -36, 28, 36), Shape("M0 -1C-13 -9 -5 -21 0 -33C5 -21 13 -9 0 -1Z", Gold) + Fill("M0 -4q-6 -7 0 -14q6 7 0 14Z", "#fff0a8"));
        yield return new("drop", new(-12, -18, 24, 33), Shape("M0 -15C4 -6 9 -1 9 5A9 9 0 0 1 -9 5C-9 -1 -4 -6 0 -15Z", "#bfe6ea") + Line("M-4 4q0 4 3 5", 2.4, "#fff"));
        yield return new("passing_plane", new(0, 0, 46, 28), Shape("M3 4L43 13L18 17Z", Paper, 2.2) + Shape("M18 17L43 13L21 25Z", PaperDeep, 2.2) + Heart(19, 11.4, 6.5, Rose, 0));
        yield return new("passing_balloon", new(0, 0, 40, 84), Line("M18 42q6 10 0 18t1 10", 1.8) + Shape("M14 44L22 44L18 38Z", Teal, 2.2) + Shape("M18 40C6 34 3 24 4 17C6 -1 30 -1 32 17C33 24 30 34 18 40Z", Teal, 2.2) + Line("M10 18q0 -7 6 -9", 2.6, TealLight) + Box(8, 68, 22, 14, Paper, 1.5, 2.2) + Line("M9 69L19 76L29 69", 1.8));
        yield return new("passing_hat", new(0, 0, 44, 28), Shape("M10 20C8 0 36 0 34 20Z", TealDeep, 2.2) + Fill("M10.6 14H33.4L34 20H10Z", Gold) + Shape("M2 19Q22 25 42 19Q40 26 22 26.5Q4 26 2 19Z", Teal, 2.2));
        yield return new("passing_moth", new(0, 0, 28, 22), Shape("M14 11C8 0 0 2 2 8C2 13 8 14 14 12C20 14 26 13 26 8C28 2 20 0 14 11Z", PaperDeep, 1.8) + Shape("M14 12C8 13 5 17 8 20C11 21 13 17 14 14C15 17 17 21 20 20C23 17 20 13 14 12Z", Paper, 1.8) + Line("M14 8V16", 3));
        foreach (var (name, main, other, line) in Festivals)
        {
            yield return new("Background_Fest_" + name, Scene, Festoon(main, other, line));
            yield return new($"Background_Fest_{name}_front", Table, OnTable(main, other));
        }
    }

    static string Bays(Func<double, int, string> draw) => Each(5, i => draw(-110 + i * 400, i));
    static string Between(Func<double, int, string> draw) => Each(5, i => draw(-310 + i * 400, i));
    static string Sky(params (double, string)[] stops) => Down(c => Patch(-410, 0, 1800, 960, c), stops);
    static string Band(double y, double h, string colour) => Box(-430, y, 1840, h, colour);
    static string Plain(double y, double h, string colour) => Patch(-410, y, 1800, h, colour);
    static string Arch(double x, double top, double w, double bottom) => $"M{x - w / 2} {bottom}V{top + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {top + w / 2}V{bottom}Z";
    static string Opening(string path, string frame, double width, string view) => Clip(path, view) + Line(path, width + 5) + Line(path, width, frame);
    static string Shadow(double x, double y, double w) => Oval(x, y, w / 2, 5, Ink, opacity: .22);
    static string Candle(double x, double y, string colour = Paper) =>
        Line($"M{x} {y - 48}v-7", 2.6) + Box(x - 9, y - 48, 18, 48, colour, 3) + Line($"M{x - 4} {y - 46}v12", 3, "#fff");
    static string Mug(double x, double y, string colour, string deep) => Shadow(x, y, 70) + Line($"M{x + 20} {y - 34}q22 2 0 24", 10) + Line($"M{x + 20} {y - 34}q22 2 0 24", 4.5, colour) + Shape($"M{x - 24} {y - 44}H{x + 24}C{x + 24} {y - 8} {x + 14} {y} {x} {y}C{x - 14} {y} {x - 24} {y - 8} {x - 24} {y - 44}Z", colour) + Fill($"M{x + 22.7} {y - 42}C{x + 22} {y - 8} {x + 12} {y - 1.5} {x} {y - 1.5}C{x + 12} {y - 14} {x + 14} {y - 26} {x + 12} {y - 42}Z", deep);
}
