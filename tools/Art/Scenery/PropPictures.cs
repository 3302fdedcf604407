using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Larger things that screens are built around: the prize wheel, the voting window, the host's mirror, posters, stamps.
static class PropPictures
{
    static (double X, double Y) Round(double cx, double cy, double r, double degrees) => (cx + r * Math.Sin(degrees * Math.PI / 180), cy - r * Math.Cos(degrees * Math.PI / 180));
    static string Bulbs(double cx, double cy, double r, int count, double size, int phase) => Each(count, i =>
    {
        var (x, y) = Round(cx, cy, r, (i + .5) * 360 / count);
        return (i + phase) % 2 == 0 ? Glow(x, y, size * 2.6, "#ffd76a", .75) + Disc(x, y, size, "#fff0a8", 1.5) + Dot(x - size * .25, y - size * .3, size * .38, "#fff") : Disc(x, y, size, GoldDeep, 1.5);
    });

    public static IEnumerable<Picture> Wheel()
    {
        var all = new Frame(0, 0, 400, 400);
        // White, to be tinted; the first of twelve, with its middle on top.
        var (ax, ay) = Round(200, 200, 158, -15);
        var (bx, by) = Round(200, 200, 158, 15);
        yield return new("segment", all, Shape($"M200 200L{ax} {ay}A158 158 0 0 1 {bx} {by}Z", "#fff") + Fill($"M200 200L{bx} {by}A158 158 0 0 0 {Round(200, 200, 158, 10).X} {Round(200, 200, 158, 10).Y}Z", Ink, .13));
        yield return new("pegs", all, Each(12, i => { var (x, y) = Round(200, 200, 152, 15 + i * 30); return Disc(x, y, 5.5, Gold, 2) + Dot(x - 1.4, y - 1.6, 1.6, "#fff"); }));
        yield return new("jackpot", all, Glow(200, 90, 46, "#fffbe8", .95) + Line("M200 176L163 52A152 152 0 0 1 237 52Z", 4, GoldLight) + Twinkle(176, 84, 8, "#fff") + Twinkle(226, 92, 6, "#fff") + Twinkle(200, 134, 6, "#fff"));
        yield return new("rim", all, Ring(200, 205, 177, 39) + Ring(200, 205, 177, 34, Night) + Ring(200, 200, 177, 39) + Ring(200, 200, 177, 34, Velvet));
        yield return new("neon_on", all, Neon(161, 9, Rose, .3) + Neon(161, 5, Rose) + Neon(161, 2, "#ffe0ea"));
        yield return new("neon_off", all, Neon(161, 5, VelvetDeep) + Neon(161, 1.6, VelvetLight));
        // Single lamps, upright, with room for their glow.
        var lamp = new Frame(-20, -20, 40, 40);
        foreach (var (name, shape, lit, dark) in new[]
        {
            ("bulb", "M-5.6 0A5.6 5.6 0 1 1 5.6 0A5.6 5.6 0 1 1 -5.6 0Z", "#fff0a8", GoldDeep),
            ("arrow", "M0 -8L8 1V7L0 -.5L-8 7V1Z", "#fff6c8", "#8a4a52"),
            ("heart", "M0 7.5C-11 0 -9 -7 -4.6 -7C-1.6 -7 0 -4.6 0 -3C0 -4.6 1.6 -7 4.6 -7C9 -7 11 0 0 7.5Z", "#ff9db8", "#7a2a56"),
        })
        {
            yield return new(name + "_on", lamp, Glow(0, 0, 17, name == "heart" ? "#ff7fa6" : "#ffd76a", .8) + Shape(shape, lit, 1.5) + Dot(name == "arrow" ? 0 : -2, name == "arrow" ? -3.6 : -2.4, 1.7, "#fff"));
            yield return new(name + "_off", lamp, Shape(shape, dark, 1.5));
        }
        yield return new("hub", new(0, 0, 110, 110), Disc(55, 58, 49, GoldDeep) + Disc(55, 54, 49, Gold) + Disc(55, 54, 38, Paper) + Line("M20 42A38 38 0 0 1 44 17", 4, GoldLight));
        yield return new("hub_lamp", new(0, 0, 110, 110), Dot(55, 54, 36, "#fff") + Dot(55, 54, 27, "#fff", .5));
        // Lid that hides the prize until the wheel turns.
        yield return new("hub_lid", new(0, 0, 110, 110), Disc(55, 54, 39, Teal) + Fill("M86 31A39 39 0 0 1 40 90C70 88 88 66 86 31Z", TealDeep)
            + Line("M55 36L71 45V63L55 72L39 63V45ZM55 36V16M71 45L88 35M71 63L88 73M55 72V92M39 63L22 73M39 45L22 35", 3.2, Gold) + Line("M16 54A39 39 0 1 1 94 54A39 39 0 1 1 16 54")
            + Line("M23 42A34 34 0 0 1 42 23", 4.5, TealLight) + Heart(55, 54, 18, Rose, 2));
        yield return new("flapper", new(0, 0, 48, 64), Shape("M24 62L6 26C2 8 14 3 24 3C34 3 46 8 42 26Z", Rose, 3) + Fill("M30 5C38 8 42 14 40.4 26L24 58.5C32 40 36 20 30 5Z", RoseDeep) + Disc(24, 21, 7, Gold, 2.4));

        static string Neon(double r, double width, string colour, double alpha = 1) => $"""<circle cx="200" cy="200" r="{r}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-opacity="{alpha}"/>""";
    }

    public static IEnumerable<Picture> Voting()
    {
        const string opening = "M36 560V170A180 150 0 0 1 396 170V560Z";
        yield return new("room", new(36, 20, 360, 540), Down(c => Patch(36, 20, 360, 540, c), (0, "#ffb08e"), (1, "#ffe0b8")) + Clip("M36 20H396V560H36Z", Rays(216, 250, 520, 16, "#ffcda6", .8)) + Patch(36, 520, 360, 40, "#c9683a") + Line("M36 520H396", 3) + At(0, 96, Furniture.Sconce(84, 210) + Furniture.Sconce(348, 210)));
        yield return new("curtain_left", new(30, 16, 190, 550), Curtains.Gathered(32, 217, 10, 540, 6));
        yield return new("curtain_right", new(212, 16, 190, 550), Curtains.Gathered(215, 400, 10, 540, 6));
        // The front of the house at night: only the window is cut out.
        yield return new("front", Frame.Wide, $"""<path fill-rule="evenodd" d="M-484 -96H916V864H-484Z{opening}" fill="#5a2a6e"/>""" + Line(Each(40, i =>
            {
                double x = -470 + i * 353 % 1380, y = -70 + i * 167 % 920;
                return x is > -36 and < 434 ? "" : $"M{x} {y}h34m-30 14h26";
            }), 2.5, "#74408a")
            + Line(opening, 23) + Line(opening, 18, Gold) + Box(6, 552, 420, 26, Gold, 5) + Line("M14 558H418", 3, GoldLight)
            + Each(new[] { -330, -140, 572, 762 }, x => Shape($"M{x - 54} 500V250A54 54 0 0 1 {x + 54} 250V500Z", x % 4 == 0 ? "#ffc97a" : "#42205a") + Line($"M{x} 198V500M{x - 54} 350H{x + 54}", 4) + Box(x - 66, 498, 132, 16, "#74408a", 3)));
        for (int phase = 0; phase < 2; phase++)
            yield return new("lamps" + (phase + 1), new(0, -10, 432, 590), Each(22, i =>
            {
                // Up the left side, over the arch, down the right one.
                double t = i / 21.0;
                var (x, y) = t < .3 ? (36, 545 - t / .3 * 370) : t > .7 ? (396, 175 + (t - .7) / .3 * 370) : (216 - 180 * Math.Cos((t - .3) / .4 * Math.PI), 170 - 150 * Math.Sin((t - .3) / .4 * Math.PI));
                return (i + phase) % 2 == 0 ? Glow(x, y, 16, "#ffd76a", .8) + Disc(x, y, 6, "#fff0a8", 1.8) : Disc(x, y, 6, GoldDeep, 1.8);
            }));
    }

    public static IEnumerable<Picture> Parts()
    {
        for (int phase = 0; phase < 2; phase++)
            yield return new("mirror" + (phase + 1), new(0, 0, 140, 144), Disc(70, 80, 60, Night) + Disc(70, 76, 60, Velvet) + Disc(70, 76, 46, Blush) + Bulbs(70, 76, 53, 18, 4.2, phase));
        yield return new("stamp_yes", new(0, 0, 240, 130), Stamp(Leaf));
        yield return new("stamp_no", new(0, 0, 240, 130), Stamp(BadInk));
        yield return new("silhouette", new(0, 0, 200, 240), Fill("M14 240C14 186 46 170 78 164V148C48 134 40 108 40 84C40 40 66 16 100 16C134 16 160 40 160 84C160 108 152 134 122 148V164C154 170 186 186 186 240Z", "#b98aa5") + Line("M84 76C84 56 118 58 115 78C112 92 100 92 100 104M100 122V122.4", 10, Paper));
        yield return new("banner_pattern", new(0, 0, 404, 56), Faint(.22, Each(18, i => { double x = 12 + i * 23.4, y = 14 + i * 37 % 29; return (i % 3) switch { 0 => Heart(x, y, 20, "#fff", 0), 1 => Star(x, y, 20, "#fff", 0), _ => Dot(x, y, 5, "#fff") }; })));
        yield return new("divider", new(0, 0, 240, 20), Line("M6 10H98M142 10H234", 2.5, GoldDeep) + Heart(120, 10, 18, Rose, 2) + Dot(104, 10, 2.5, GoldDeep) + Dot(136, 10, 2.5, GoldDeep));
    }

    // Uneven print of a rubber stamp.
    static string Stamp(string colour) =>
        Turn(-4, 120, 65, Box(14, 18, 212, 94, "#fff", 16, 0).Replace("stroke-width=\"0\"", "stroke-width=\"0\" fill-opacity=\".92\"") + $"""<rect x="14" y="18" width="212" height="94" rx="16" fill="none" stroke="{colour}" stroke-width="9"/><rect x="26" y="30" width="188" height="70" rx="8" fill="none" stroke="{colour}" stroke-width="3"/>""" + Line("M30 19l14 2M150 111l22 -2M224 60l2 14", 4, "#fff", .9));

    public static IEnumerable<Picture> Adverts()
    {
        var poster = new Frame(0, 0, 380, 300);
        yield return new("ad_ostrevan", poster, Lighthouse());
        yield return new("ad_pellaquin", poster, GoatHotel());
    }

    // A lighthouse in fog with a long nose.
    static string Lighthouse() =>
        Down(c => Patch(0, 0, 380, 300, c), (0, "#14224a"), (1, "#3f6f8a")) + Disc(70, 60, 22, "#fff0c4", 0) + Each(12, i => Dot(20 + i * 97 % 350, 16 + i * 41 % 110, 1.8, "#fff"))
        + Fill("M262 84L0 20V150ZM262 84L380 40V130Z", "#ffe9a0", .35) + Patch(0, 226, 380, 74, "#1f4a66") + Fill("M170 300C180 236 220 214 262 214C310 214 346 240 352 300Z", "#2a2140") + Line("M170 300C180 236 220 214 262 214C310 214 346 240 352 300", 3)
        + Shape("M236 218L246 104H278L288 218Z", Paper, 3) + Fill("M243.5 134H280.5L283 164H241ZM238.5 192H285.5L287 216.5H237Z", Bad) + Box(238, 98, 48, 9, Ink, 2) + Box(248, 72, 28, 26, "#ffe28a", 2, 3) + Shape("M242 74L262 52L282 74Z", Bad, 3) + Dot(262, 50, 4, Ink)
        + Fill("M0 246C-10 200 40 196 52 206C66 176 118 180 124 206C150 196 170 214 160 236L206 240C214 242 214 252 206 252L150 254C110 270 40 270 0 262Z", "#cfe0e8", .94) + Dot(78, 220, 4, Ink) + Dot(106, 220, 4, Ink) + Line("M70 210l14 3M114 210l-12 3M80 240q14 8 28 0", 3)
        + Fill("M230 300C226 274 270 264 290 274C310 256 370 262 380 280V300Z", "#cfe0e8", .85)
        + Shape("M196 262V234C196 222 222 222 222 234V262Z", Teal, 2.5) + Disc(209, 214, 11, "#f0b58a", 2.5) + Shape("M196 212C198 198 220 198 222 212L228 213H194Z", TealDeep, 2.5) + Box(180, 236, 22, 15, Paper, 1, 2.2) + Line("M181 237l10 8l10 -8", 2) + Heart(191, 246, 7, Bad, 0);

    static string GoatHotel() =>
        Down(c => Patch(0, 0, 380, 300, c), (0, "#8fc8ec"), (1, "#eaf6f8")) + Fill("M0 300L70 170L120 220L180 130L300 250L340 200L380 240V300Z", "#b9cfe4") + Shape("M-10 310L150 120H236L400 310Z", "#8b94b8", 3) + Fill("M151 121.6H235L280 174L256 168L240 186L214 162L190 184L166 160L130 172L109 170Z", "#fff") + Fill("M236 122L396 308H290C270 240 250 170 226 122Z", Ink, .13)
        + Shape("M158 122V70H228V122Z", "#e0a05a", 3) + Shape("M146 74L193 34L240 74Z", Bad, 3) + Fill("M152 70L193 36L234 70L222 64L206 58L193 48L178 60L164 64Z", "#fff") + Shape("M166 82h14v16h-14ZM206 82h14v16h-14Z", "#ffe28a", 2) + Shape("M185 122V98A8 8 0 0 1 201 98V122Z", Teal, 2.2) + Line("M212 44V26", 3) + Shape("M213 26h20l-5 6l5 6h-20Z", Gold, 2)
        + Goat(92, 236, 1, Paper) + Goat(290, 226, -1, "#d9b48a") + Goat(214, 272, -1, Paper)
        + Box(26, 26, 104, 38, Paper, 10, 2.5) + Shape("M100 62L112 82L118 62Z", Paper, 2.5) + Patch(96, 56, 26, 6, Paper) + Star(42, 45, 18, Gold, 1.8) + Each(4, i => Star(60 + i * 17, 45, 18, PaperDeep, 1.8));
    static string Goat(double x, double y, int way, string wool) => $"""<g transform="translate({x} {y}) scale({way} 1)">""" + Line("M-20 0V22M-10 2V24M14 2V24M24 0V22", 6) + Shape("M-30 -8C-32 -26 -14 -28 0 -26C16 -28 28 -26 30 -14C32 4 20 8 0 8C-18 8 -28 6 -30 -8Z", wool, 2.6) + Line("M34 -42C28 -54 20 -54 16 -50M42 -42C40 -56 32 -60 28 -60", 4, "#8a6238") + Shape("M22 -16C20 -34 26 -44 38 -42C50 -40 56 -30 56 -24C54 -18 46 -18 42 -20C40 -10 34 -6 28 -8Z", wool, 2.6) + Line("M46 -18q1 8 -4 11", 3) + Dot(40, -32, 2.4, Ink) + Line("M36 -38l8 2", 2.2) + Box(-56, 8, 20, 16, Rose, 3, 2.2) + Line("M-50 8v-5h8v5", 2) + "</g>";
}
