using static Zelva.Art.Scenery.Furniture;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Rooms of the agency. The page covers the middle, so furniture stands at the sides, which wide windows show.
static class BackdropPictures
{
    public static IEnumerable<Picture> All()
    {
        yield return new("salon", Frame.Wide, Salon());
        yield return new("lobby", Frame.Wide, Lobby());
        yield return new("lobby_empty", new(0, 260, 432, 280), WaitingForSomebody());
        yield return new("lobby_rail", new(-484, 534, 1400, 330), LobbyRail());
        yield return new("results", Frame.Wide, Results());
        yield return new("beam", new(0, 0, 260, 640), Fill("M112 0H148L260 640H0Z", "#ffb3c0", .28));
        yield return new("loading", Frame.Wide, Loading());
        // Walls behind a couple's letter.
        yield return new("future_happy", Frame.Wide, Wall("#f0447a", "#f0447a", "#f9668f", 216, 220));
        yield return new("future_middling", Frame.Wide, Wall("#7c3fa6", "#7c3fa6", "#9054b8", 216, 220));
        yield return new("future_sad", Frame.Wide, Wall("#12787a", "#12787a", "#2a8b8a", 216, 220));
    }

    public static string Wall(string top, string low, string ray, double cx, double cy) =>
        Down(c => Patch(-484, -96, 1400, 960, c), (0, top), (1, low)) + Clip("M-484 -96H916V864H-484Z", Rays(cx, cy, 1200, 18, ray, .5));

    static string Salon() =>
        Wall("#ffae8c", "#ffd9b0", "#ffc7a0", 216, 300)
        + Each(Enumerable.Range(0, 14).Select(i => -472 + i * 100), x => Line($"M{x} 536h76v96h-76Z", 3, "#f3a27a"))
        + Line("M-484 518H916", 8, "#f3a27a") + Line("M-484 515H916", 3, "#ffd9b8")
        + Sconce(-92, 250) + Sconce(524, 250) + Sconce(-420, 250)
        + Picture(-330, 190, 104, 128, At(0, 0, 1.35, Founder), "#ffd9b0")
        + Picture(-196, 160, 96, 84, At(0, 0, 1.1, TwoCups)) + Picture(-196, 282, 84, 78, TwoCats)
        + Picture(640, 160, 96, 84, At(0, 0, 1.1, TwoCacti)) + Picture(640, 282, 84, 78, At(0, 0, 1.1, Snails))
        + Window(770, 160, 110, 230, Down(c => Patch(700, 150, 150, 260, c), (0, "#4a1d5c"), (.6, "#f4766f"), (1, "#ffc27a")) + Fill("M700 400V340H730V318L745 304L760 318V350H780V330H810V360H850V400Z", "#84306e") + Patch(741, 328, 7, 10, "#ffc97a", 2) + Patch(790, 342, 7, 10, "#ffc97a", 2))
        + Boards(656, "#c9683a", "#a94f2b") + Box(-500, 644, 1440, 14, Velvet)
        + Sofa(-290, 684) + LongClock(836, 680) + Palm(-80, 690, .9) + Palm(514, 690, .9) + Sofa(680, 686, Teal, TealDeep) + Sleeper(-300, 628);

    // The sleeping cat.
    static string Sleeper(double x, double y) =>
        Shape($"M{x - 30} {y}C{x - 34} {y - 22} {x - 6} {y - 28} {x + 14} {y - 22}C{x + 34} {y - 18} {x + 34} {y} {x + 26} {y}Z", "#5a4470") + Shape($"M{x - 38} {y}C{x - 46} {y - 10} {x - 40} {y - 16} {x - 38} {y - 22}L{x - 31} {y - 17}H{x - 24}L{x - 17} {y - 22}C{x - 12} {y - 10} {x - 14} {y} {x - 20} {y}Z", "#5a4470")
        + Line($"M{x - 35} {y - 8}q3 3 6 0M{x - 25} {y - 8}q3 3 6 0", 2, GoldLight) + Line($"M{x + 26} {y - 2}C{x + 44} {y + 4} {x + 38} {y + 16} {x + 30} {y + 16}", 6) + Line($"M{x + 26} {y - 2}C{x + 44} {y + 4} {x + 38} {y + 16} {x + 30} {y + 16}", 2.6, "#5a4470");

    static string Lobby() =>
        Wall("#ff9f8a", "#ffd0a8", "#ffbc9c", 216, 330)
        + Sconce(-60, 250) + Sconce(492, 250) + Sconce(-400, 250) + Sconce(832, 250)
        + Picture(-130, 150, 96, 84, At(0, 0, 1.1, TwoCups)) + Picture(-250, 130, 104, 128, At(0, 0, 1.35, Founder), "#ffd9b0") + Picture(-336, 300, 84, 78, TwoCats) + Picture(-196, 300, 96, 84, At(0, 0, 1.1, Snails))
        + Picture(576, 150, 96, 84, At(0, 0, 1.1, TwoCacti)) + Picture(576, 290, 84, 78, TwoCups) + Exit(712, 540) + Picture(836, 310, 84, 78, TwoCats);

    // The exit: a door with a heart and a cobweb.
    static string Exit(double x, double floor) =>
        Shape($"M{x - 56} {floor}V{floor - 200}A56 56 0 0 1 {x + 56} {floor - 200}V{floor}Z", Gold) + Shape($"M{x - 45} {floor}V{floor - 200}A45 45 0 0 1 {x + 45} {floor - 200}V{floor}Z", Teal) + Fill($"M{x + 43.7} {floor}V{floor - 200}A44 44 0 0 0 {x + 26} {floor - 235}V{floor}Z", TealDeep)
        + Line($"M{x} {floor - 244}V{floor}", 2.5) + Heart(x, floor - 186, 36, Rose) + Disc(x - 9, floor - 92, 4.5, Gold, 2) + Disc(x + 9, floor - 92, 4.5, Gold, 2)
        + Cobweb(x - 43, floor - 2);

    /// <summary>Spreads up and to the right.</summary>
    static string Cobweb(double x, double y) =>
        Line($"M{x} {y}L{x + 17} {y - 36}M{x} {y}L{x + 33} {y - 19}" + Each(3, i => $"M{x} {y - 14 - i * 12}Q{x + 3 + i * 2} {y - 12 - i * 10} {x + 5 + i * 5} {y - 11 - i * 10.6}Q{x + 6 + i * 5} {y - 7 - i * 6} {x + 10 + i * 10} {y - 6 - i * 5.8}Q{x + 10 + i * 9} {y - 3 - i * 2} {x + 13 + i * 11} {y}"), 1.4, "#dff0ec") + Dot(x + 25, y - 25, 2.6, Ink);

    /// <summary>Two chairs and a kettle, for an empty lobby. The rail hides their feet.</summary>
    static string WaitingForSomebody()
    {
        string Chair(double x) => Shape($"M{x - 58} 546V408C{x - 58} 362 {x - 34} 350 {x} 350C{x + 34} 350 {x + 58} 362 {x + 58} 408V546Z", GoldDeep, 3) + Line($"M{x - 53} 470V408C{x - 53} 370 {x - 36} 357 {x - 12} 355.5", 3, GoldLight)
            + Shape($"M{x - 47} 546V412C{x - 47} 374 {x - 28} 363 {x} 363C{x + 28} 363 {x + 47} 374 {x + 47} 412V546Z", Teal) + Fill($"M{x + 45.7} 546V412C{x + 45.7} 392 {x + 40} 378 {x + 30} 371C{x + 36} 400 {x + 34} 470 {x + 28} 546Z", TealDeep)
            + Line($"M{x - 24} 398L{x} 424L{x + 24} 398M{x - 24} 450L{x} 424L{x + 24} 450L{x} 476L{x - 24} 450", 2.4, TealDeep) + Each(new (double X, double Y)[] { (-24, 398), (24, 398), (0, 424), (-24, 450), (24, 450), (0, 476) }, b => Disc(x + b.X, b.Y, 3.6, Gold, 1.8))
            + Disc(x, 350, 15, Gold, 3) + Heart(x, 350, 16, Rose, 2)
            + Shape($"M{x - 50} 546V502Q{x} 486 {x + 50} 502V546Z", TealLight) + Line($"M{x - 40} 507Q{x - 16} 498 {x + 6} 498", 3, "#9fe0d4")
            + Each(new[] { -1, 1 }, side => Box(x + side * 60 - 13, 484, 26, 62, Teal, 6) + Disc(x + side * 60, 482, 15, Teal) + Ring(x + side * 60, 482, 7, 2.4, Gold));
        string steam = Each(new (double X, double Y, double S)[] { (206, 392, 1), (222, 376, 1.25), (238, 394, .9) }, s => At(s.X, s.Y, s.S, Line("M0 0C-12 -12 12 -20 0 -34C-8 -44 4 -50 2 -58", 6, "#fff", .8)));
        const string copper = "#e58a4c", shade = "#b95f2c";
        string kettle = Line("M188 452C184 404 252 404 248 452", 11) + Line("M188 452C184 404 252 404 248 452", 5.5, Ink) + Line("M190 446C190 410 246 410 246 446", 3, GoldDeep)
            + Shape("M250 470C272 466 266 440 284 432L290 440C280 450 282 484 252 492Z", copper) + Shape("M174 482C174 440 262 440 262 482C262 506 250 514 218 514C186 514 174 506 174 482Z", copper, 3)
            + Fill("M258 470C264 498 252 512.5 218 512.5C240 506 250 492 246 458C252 461 256 465 258 470Z", shade) + Line("M184 482C184 468 194 460 206 457", 4.5, "#ffd0a0") + Shape("M196 452C198 440 238 440 240 452Z", copper) + Disc(218, 440, 6, Gold) + Heart(216, 484, 22, Paper, 2);
        return Chair(80) + Chair(352) + At(0, -32, Box(211, 520, 14, 64, Wood) + Box(166, 512, 104, 12, Wood, 6, 3) + Line("M174 516H258", 2.5, "#e09a5c") + steam + kettle);
    }

    static string LobbyRail() => Box(-500, 552, 1440, 330, VelvetDeep) + Box(-500, 540, 1440, 14, Gold) + Line("M-484 544H916", 2.5, GoldLight) + Line(Each(24, i => $"M{-460 + i * 60} 580v270h36v-270Z"), 2.5, "#7d1b52");

    static string Results() =>
        Curtains.Gathered(-490, 922, -100, 700, 29)
        + Boards(596, "#d97a48", "#b95a31") + Box(-500, 584, 1440, 14, Gold) + Line("M-484 588H916", 2.5, GoldLight)
        + Each(new[] { -372, -256, -140, -24, 456, 572, 688, 804 }, x => Glow(x, 600, 60, "#ffd37a", .5) + Shape($"M{x - 20} 612C{x - 20} 592 {x + 20} 592 {x + 20} 612Z", Gold) + Shape($"M{x - 12} 611C{x - 12} 600 {x + 12} 600 {x + 12} 611Z", "#fff0a8", 2));

    static string Loading() =>
        Down(c => Patch(-484, -96, 1400, 960, c), (0, "#3a0f33"), (.55, VelvetDeep), (1, "#3a0f33")) + Glow(216, 384, 420, RoseDeep, .55)
        + Each(6, r => Each(13, i => { double x = -480 + i * 116 + r % 2 * 58, y = -40 + r * 168; return Math.Abs(x - 216) < 150 && Math.Abs(y - 384) < 200 ? "" : Heart(x, y, 30 + (i * 7 + r * 5) % 4 * 7, VelvetLight, 0).Replace("<path", "<path opacity=\".22\""); }));
}
