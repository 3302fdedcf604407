using Zelva.Art.Icons;
using static Zelva.Art.Map.Iso;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Map;

/// The town from above: ten places, each with its sign on the roof, the plots where they will stand, and the host's theatre.
static partial class MapPictures
{
    /// A building stands on 0, 0, the middle of its plot.
    static readonly Frame Plot = new(-140, -210, 280, 290);

    public static IEnumerable<Picture> All()
    {
        (string Name, string Drawing)[] places =
        [
            ("british", British()), ("usa", Diner()), ("chinese", TeaHouse()), ("french", French()), ("spanish", Patio()),
            ("cafe", Cafe()), ("bar", Bar()), ("village_hall", Hall()), ("club", Club()), ("gallery", Gallery()),
        ];
        foreach (var (name, drawing) in places)
            yield return new(name, Plot, Lawn() + drawing);
        yield return new("plot", Plot, EmptyPlot());
        yield return new("ground", Land, Ground());
        yield return new("clouds", new(0, 0, 2000, 900), CloudBank());
        yield return new("light", new(0, 0, 420, 420), WindowLight());
        yield return new("cloud1", new(0, 0, 260, 110), Cloud(1));
        yield return new("cloud2", new(0, 0, 260, 110), Cloud(-1));
        for (int tier = 1; tier <= 10; tier++)
        {
            yield return new($"zelva_tower_{tier}", new(-130, -520, 260, 580), Tower(tier));
            yield return new($"zelva_tower_{tier}_ground", new(-170, -100, 340, 200), TowerGround(tier));
        }
    }

    // Centres a block of w x d on the plot.
    static string Centred(Iso b, string drawing) => At(-(b.Width - b.Depth) / 2, -(b.Width + b.Depth) / 4, drawing);
    static string Diamond(double r, string colour) => Shape($"M0 {-r / 2}L{r} 0L0 {r / 2}L{-r} 0Z", colour);
    static string Lawn() => Fill("M0 -52L112 4L0 60L-112 4Z", Ink, .22) + Diamond(112, "#8fcf7a") + Fill("M-104 0L0 52L104 0L0 44Z", "#6fb062");
    /// A venue's sign; `posts` moves its posts.
    static string Sign(string icon, double y, double scale = .92, double x = 0, double posts = 0) => Line($"M{x + posts - 12} {y + 14}V{y + 42}M{x + posts + 12} {y + 14}V{y + 42}", 4) + At(x - 32 * scale, y - 32 * scale, scale, IconPictures.Drawing(icon));
    static string Bush(double x, double y, double r = 11) => Disc(x, y - r * .7, r, Leaf, 2.2) + Dot(x - r * .3, y - r, r * .4, Good);
    static string Door(double x, string colour = Teal) => Round(x, 0, 18, 32, colour) + Dot(x + 14, -14, 1.8, Gold);

    static string British()
    {
        var b = new Iso(112, 104, 66);
        return Bush(-88, 2) + Centred(b, b.Walls("#a04a8f", "#7a2f70") + b.Left(Round(10, 22, 20, 34) + Door(46, Gold) + Round(82, 22, 20, 34)) + b.Right(Round(12, 22, 20, 34) + Round(42, 22, 20, 34) + Round(72, 22, 20, 34)) + b.Hip(34, Velvet, VelvetDeep, 8, 16)) + Sign("british_icon", -142) + Bush(30, 50) + Bush(-34, 48, 9);
    }

    static string Diner()
    {
        var b = new Iso(134, 92, 46);
        return Centred(b, b.Walls("#dfe6ea", "#a9b6c2") + b.Left(Patch(1, -12, 132, 7, Bad) + Window(8, 16, 34, 20, "#bfe6ea") + Door(52, Bad) + Window(78, 16, 46, 20, "#bfe6ea")) + b.Right(Patch(1, -12, 90, 7, "#a32a28") + Window(10, 16, 70, 20, "#8fc4d0")) + b.Flat("#2a9c96", "#ff9db8")) + Sign("usa_icon", -104, 1.05) + Bush(-92, 8, 9);
    }

    static string TeaHouse()
    {
        var b = new Iso(108, 108, 44); var top = new Iso(64, 64, 30);
        return Centred(b, b.Walls(Bad, "#a32a28") + b.Left(Window(8, 10, 24, 24) + Door(45, "#5c2412") + Window(76, 10, 24, 24)) + b.Right(Window(10, 10, 36, 24) + Window(60, 10, 36, 24)) + b.Hip(24, "#2f8a6a", "#1f6650", 16, 30))
            + At(0, -66, Centred(top, top.Walls(Bad, "#a32a28") + top.Left(Window(10, 6, 18, 16) + Window(36, 6, 18, 16)) + top.Right(Window(10, 6, 44, 16)) + top.Hip(24, "#2f8a6a", "#1f6650", 12, 6))) + Sign("chinese_icon", -152, .84) + Bush(-86, 10);
    }

    static string French()
    {
        var b = new Iso(88, 88, 92);
        return Centred(b, b.Walls("#f2ece8", "#cfc4cc") + b.Left(Awning(6, 30, 76, Bad) + Window(10, 6, 20, 22) + Door(36, "#39497f") + Window(60, 6, 18, 22) + Each(3, i => Round(10 + i * 26, 50, 14, 26, "#bfd6ea"))) + b.Right(Each(3, i => Round(10 + i * 26, 50, 14, 26, "#9db6d0") + Window(10 + i * 26, 8, 14, 24, "#9db6d0"))) + b.Hip(26, "#56689f", "#3f4f86", 5, 26)) + Sign("french_icon", -166, .92) + Bush(70, 26, 9) + Bush(-74, 12, 9);
    }

    static string Patio()
    {
        var b = new Iso(116, 100, 54);
        return Centred(b, b.Walls("#fff6e2", "#ecd2ac") + b.Left(Each(3, i => Round(8 + i * 37, 0, 28, 38, i == 1 ? Wood : "#7a4a30"))) + b.Right(Round(12, 14, 20, 28, "#3fa9dc") + Round(46, 14, 20, 28, "#3fa9dc") + Patch(10, -12, 78, 4, Leaf)) + b.Gable(32, "#e07a48", "#b34a2a", "#ecd2ac")) + Sign("spanish_icon", -124, .96, -8, -8) + Bush(-84, 12, 9) + Disc(-84, 4, 3, Poor, 1.6) + Disc(-78, 8, 3, Poor, 1.6);
    }

    static string Cafe()
    {
        var b = new Iso(104, 96, 62);
        return Centred(b, b.Walls("#f6dfb4", "#dcbb86") + b.Left(Awning(4, 36, 96, Teal) + Window(8, 8, 34, 26, "#bfe6ea") + Door(50, "#6d4630") + Window(74, 8, 22, 26, "#bfe6ea")) + b.Right(Awning(4, 36, 88, Teal) + Window(10, 8, 74, 26, "#9fcbd0")) + b.Flat("#7fa08a", Paper)) + Sign("cafe_icon", -118) + Table(-76, 26) + Table(-50, 40);
    }
    static string Table(double x, double y) => Line($"M{x} {y}v-12", 3) + Oval(x, y - 12, 9, 4, Paper, 2) + Line($"M{x} {y - 12}v-12", 2) + Shape($"M{x - 14} {y - 24}L{x} {y - 34}L{x + 14} {y - 24}Z", Rose, 2);

    static string Bar()
    {
        var b = new Iso(100, 100, 74);
        return Centred(b, b.Walls("#1f6b62", "#124a46") + b.Left(Patch(1, -42, 98, 5, Gold) + Window(8, 10, 26, 24) + Door(42, WoodDeep) + Window(68, 10, 24, 24) + Each(3, i => Window(12 + i * 30, 50, 14, 16))) + b.Right(Patch(1, -42, 98, 5, GoldDeep) + Window(10, 10, 34, 24) + Window(56, 10, 34, 24) + Each(3, i => Window(14 + i * 28, 50, 14, 16))) + b.Hip(28, "#8a4f2a", "#62351b", 6, 20)) + Sign("bar_icon", -146) + Box(62, 12, 16, 20, Wood, 4, 2.2) + Line("M62 18h16M62 26h16", 2);
    }

    static string Hall()
    {
        var b = new Iso(120, 92, 50);
        return Centred(b, b.Walls(Paper, PaperDeep) + b.Left(Line("M0 -16H120M0 -32H120", 1.6, PaperDeep) + Each(4, i => Window(10 + i * 28, 12, 18, 24, "#bfe6ea"))) + b.Right(Door(26, Bad) + Door(46, Bad)) + b.Gable(40, Bad, "#a32a28", Paper)) + Sign("village_hall_icon", -132, .8, -14) + Disc(34, -46, 11, Paper, 2.2) + Line("M34 -53V-46L39 -43", 2) + Each(6, i => Shape($"M{-100 + i * 17} {6 + i * 8.5}l12 6l-8 8Z", new[] { Rose, Gold, Teal }[i % 3], 1.6));
    }

    static string Club()
    {
        var b = new Iso(112, 104, 68);
        return Centred(b, b.Walls("#4a2a8a", "#2f1a62") + b.Left(Each(4, r => Each(6, c => Patch(8 + c * 17, -62 + r * 12, 12, 8, new[] { "#ff4f9a", "#3fd0ff", Gold, "#8f5ac4" }[(r * 3 + c * 5) % 4], 2)))) + b.Right(Door(20, "#ff4f9a") + Line("M12 0V-40H46V0", 4, "#3fd0ff") + Line("M60 -10l14 -18l12 12l12 -26", 4, "#ff7fc4")) + b.Flat("#24104f", "#ff7fc4")) + Fill("M-12 -124L-100 -196L-72 -206ZM12 -124L100 -196L72 -206Z", "#ffd0ec", .5) + Sign("club_icon", -124, 1.04);
    }

    static string Gallery()
    {
        var b = new Iso(116, 100, 60);
        return Centred(b, b.Walls("#fff", "#d9cfe0") + b.Left(Fill("M6 0V-48H110V0Z", "#bcaecb") + Door(49, Purple) + Each(5, i => Box(6 + i * 23.5, -50, 10, 50, "#fff", 1, 2))) + b.Right(Box(12, -46, 30, 34, Rose, 0, 2) + Dot(27, -30, 8, Gold) + Box(58, -46, 30, 34, Teal, 0, 2) + Fill("M60 -14L72 -38L86 -14Z", Gold)) + b.Flat("#e9e2ee", "#fff")) + Sign("gallery_icon", -120) + Bush(-90, 8, 9);
    }

    static string EmptyPlot() => Fill("M0 -52L112 4L0 60L-112 4Z", Ink, .18) + Diamond(112, "#d9b07a") + Fill("M-104 0L0 52L104 0L0 44Z", "#b98c55")
        + Each(new (double, double)[] { (-86, 0), (0, 43), (86, 0), (0, -43) }, p => Line($"M{p.Item1} {p.Item2}V{p.Item2 - 22}", 6) + Line($"M{p.Item1} {p.Item2}V{p.Item2 - 22}", 2.6, Wood)) + Line("M-86 -18Q-43 10 0 25Q43 10 86 -18", 2.4, Rose) + Line("M-86 -18Q-43 -26 0 -61Q43 -26 86 -18", 2.4, Rose)
        + Line("M0 6V-40", 9) + Line("M0 6V-40", 4, Wood) + Box(-34, -82, 68, 46, Gold, 5, 3) + Heart(0, -59, 28, Rose, 2.4) + Line("M54 8L66 -22", 7) + Line("M54 8L66 -22", 3, Wood) + Shape("M46 4l16 6l-6 16q-12 2 -16 -8Z", "#a9b6c2", 2.4) + Fill("M-62 10q18 -18 34 0Z", "#8a6238");

    static string Cloud(int way) => $"""<g transform="translate({(way > 0 ? 0 : 260)} 0) scale({way} 1)">""" + Fill("M34 100C4 100 4 62 36 62C40 30 84 22 100 46C118 6 182 12 188 52C222 40 250 66 240 84C234 98 222 100 210 100Z", "#fff", .92) + Fill("M40 100C20 100 18 86 26 80C60 96 190 100 240 80C236 98 222 100 210 100Z", "#dfeaf2", .9) + "</g>";
}
