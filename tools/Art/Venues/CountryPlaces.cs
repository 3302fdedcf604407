using Zelva.Art.Scenery;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// The five venues named after a country.
static partial class VenuePictures
{
    // British restaurant, with a leaking roof.
    static string BritishBack()
    {
        string Night(double x, int i) =>
            Down(c => Patch(x - 170, 100, 340, 460, c), (0, "#2b1d5e"), (1, "#8a52a4"))
            + Each(9, s => Dot(x - 140 + (s * 83 + i * 40) % 280, 190 + s * 47 % 190, s % 3 == 0 ? 2.6 : 1.7, "#ffe9c2"))
            + (i == 2 ? Fill("M592 236A25 25 0 1 0 615 272A23 23 0 0 1 592 236Z", "#fff0c4") : "")
            + Fill($"M{x - 170} 540V{440 + i % 2 * 20}H{x - 126}V400H{x - 84}V460H{x - 50}V420L{x - 30} 398L{x - 10} 420V470H{x + 30}V{410 + i % 3 * 12}H{x + 74}V450H{x + 100}V390H{x + 112}V376H{x + 126}V390H{x + 138}V440H{x + 170}V540Z", "#4d2f7c")
            + Each(9, w => Patch(x - 150 + w * 67 % 290, 450 + w * 23 % 60, 6, 9, "#ffcf6e", 1));
        return Sky((0, "#5a2a6e"), (.62, "#b0406f"), (1, "#b0406f")) + Each(38, i => Patch(-410 + i * 48, 0, 24, 560, "#fff", 0, .05))
            + Bays((x, i) => Opening(Arch(x, 148, 308, 530), Gold, 9, Night(x, i)))
            + Between((x, i) => Glow(x, 266, 120, "#ffd37a", .6) + Line($"M{x} 0V240", 2.5) + Shape($"M{x - 26} 264C{x - 25} 245 {x - 12} 236 {x} 236C{x + 12} 236 {x + 25} 245 {x + 26} 264Z", Rose) + Line($"M{x - 18} 256q3 -9 10 -12", 3, RoseLight) + Shape($"M{x - 10} 265a10 10 0 0 0 20 0Z", "#fff0a8"))
            + Furniture.Picture(490, 316, 74, 78, Furniture.TwoCups) + Furniture.Picture(890, 310, 66, 86, At(0, 0, .95, Furniture.Founder), "#ffd9b0") + Furniture.Picture(90, 310, 66, 82, Furniture.TwoCats)
            + Band(514, 120, "#7a1f4f") + Each(26, i => Box(-396 + i * 70, 530, 56, 80, "#8f2a5e", 7).Replace(Ink, "#5c1140"));
    }

    static string BritishFront() =>
        Plain(620, 340, Velvet) + Band(580, 44, Paper) + Line("M-410 616H1390", 3, Gold) + Each(46, i => Shape($"M{-410 + i * 40} 624q20 26 40 0Z", Paper))
        + Mug(490, 584, Paper, PaperDeep) + Candle(142, 582) + Candle(816, 582) + Candle(-110, 582) + Candle(1110, 582)
        + Teapot(900, 584) + Goblet(84, 584) + Mug(-250, 584, Paper, PaperDeep) + Goblet(1250, 584);
    static string Goblet(double x, double y) => Shadow(x, y, 50) + Line($"M{x} {y - 4}V{y - 34}M{x - 15} {y - 2}H{x + 15}", 3) + Shape($"M{x - 20} {y - 84}C{x - 22} {y - 46} {x - 12} {y - 34} {x} {y - 34}C{x + 12} {y - 34} {x + 22} {y - 46} {x + 20} {y - 84}Z", "#ffe1ea") + Fill($"M{x - 18.8} {y - 64}C{x - 17} {y - 42} {x - 10} {y - 35.5} {x} {y - 35.5}C{x + 10} {y - 35.5} {x + 17} {y - 42} {x + 18.8} {y - 64}Z", RoseDeep) + Line($"M{x - 12} {y - 76}v16", 3, "#fff");
    // With a tea cosy.
    static string Teapot(double x, double y) => Shadow(x, y, 90) + Line($"M{x + 32} {y - 46}q34 -2 4 34", 11) + Line($"M{x + 32} {y - 46}q34 -2 4 34", 5, Paper) + Shape($"M{x - 30} {y - 18}C{x - 52} {y - 20} {x - 44} {y - 44} {x - 56} {y - 52}L{x - 42} {y - 54}C{x - 32} {y - 48} {x - 36} {y - 38} {x - 28} {y - 38}Z", Paper)
        + Shape($"M{x - 36} {y - 4}C{x - 42} {y - 70} {x - 20} {y - 74} {x} {y - 74}C{x + 20} {y - 74} {x + 42} {y - 70} {x + 36} {y - 4}Z", Teal) + Line($"M{x - 36} {y - 28}l9 -9 9 9 9 -9 9 9 9 -9 9 9 9 -9 9 9", 4, Gold) + Line($"M{x - 35} {y - 14}H{x + 35}M{x - 33} {y - 50}H{x + 33}", 4, TealLight) + Disc(x, y - 80, 10, Rose);

    // American diner, at sunset.
    static string DinerBack()
    {
        string Desert(double x, int i) => Down(c => Patch(x - 180, 170, 360, 330, c), (0, "#7a3f8f"), (.5, "#f4766f"), (1, "#ffd08a")) + (i == 2 ? Disc(x + 70, 400, 46, "#ffe28a", 0) : "")
            + Fill($"M{x - 180} 500V410H{x - 130}L{x - 118} 340H{x - 50}L{x - 34} 420H{x + 50}L{x + 60} 372H{x + 120}L{x + 132} 426H{x + 180}V500Z", "#b5485f") + Fill($"M{x - 180} 500V450Q{x} 430 {x + 180} 456V500Z", "#8a2f5a")
            + At(x + (i % 2 == 0 ? -128 : 118), 470, Line("M0 0V-70M-18 -56V-46Q-18 -34 -2 -34M18 -66V-58Q18 -46 2 -46", 11, "#2f6b4f"));
        return Sky((0, "#0f6b70"), (.3, "#2a9c96"), (1, "#bfe6da")) + Plain(496, 130, "#e9f4ee")
            + Bays((x, i) => Opening($"M{x - 146} 186H{x + 146}Q{x + 166} 186 {x + 166} 206V474H{x - 166}V206Q{x - 166} 186 {x - 146} 186Z", "#dfe6ea", 9, Desert(x, i)))
            + Line("M-410 128H1390", 15, "#ff5f98", .3) + Line("M-410 128H1390", 6, "#ffc0d6") + Line("M-410 152H1390", 13, "#ffd35a", .3) + Line("M-410 152H1390", 5, "#fff0b8")
            + Between((x, i) => At(x, 320, i % 3 == 2 ? Neon("M0 26C-26 8 -28 -8 -20 -16C-12 -22 -3 -18 0 -10C3 -18 12 -22 20 -16C28 -8 26 8 0 26Z", "#ff5f98") : i % 3 == 0 ? Neon("M-18 -20H18L11 28H-11ZM-22 -20H22M6 -20L14 -42M-12 -20C-12 -36 12 -36 12 -20", "#7fe3e0") : Neon("M-26 -2C-24 -28 24 -28 26 -2ZM-26 8q6 6 13 0t13 0t13 0t13 0M-24 20H24Q22 30 14 30H-14Q-22 30 -24 20", "#ffd35a")))
            + Each(6, i => Booth(-510 + i * 400));
    }

    static string Booth(double x)
    {
        string seams = $"M{x - 150} 500V610M{x - 90} 498V610M{x - 30} 498V610M{x + 30} 498V610M{x + 90} 498V610M{x + 150} 500V610";
        return Box(x - 190, 488, 380, 140, Bad, 24) + Line(seams, 3, "#a32a28") + Line($"M{x - 172} 502H{x + 172}", 6, Paper);
    }
    static string Neon(string path, string colour) => Line(path, 17, colour, .22) + Line(path, 9, colour, .5) + Line(path, 4, "#fff");

    static string DinerFront() =>
        Plain(626, 334, "#e9f4ee") + Each(3, r => Each(45, i => (i + r) % 2 == 0 ? Patch(-410 + i * 40, 634 + r * 40, 40, 40, Ink) : "")) + Band(580, 52, "#dfe6ea") + Line("M-410 594H1390", 5, "#fff") + Line("M-410 616H1390", 4, "#a9b6c2")
        + Shake(492, 582) + Sauce(858, 584, Bad, "#a32a28", 1) + Sauce(904, 584, Gold, GoldDeep, -1) + Line("M872 540q9 12 18 0", 3.4) + Heart(881, 484, 20, Rose) + Stack(92, 584) + Shake(-110, 582) + Stack(1120, 584);
    static string Shake(double x, double y) => Shadow(x, y, 60) + Line($"M{x - 6} {y - 96}L{x - 24} {y - 134}M{x + 6} {y - 96}L{x + 24} {y - 134}", 9) + Line($"M{x - 6} {y - 96}L{x - 24} {y - 134}M{x + 6} {y - 96}L{x + 24} {y - 134}", 4, Bad) + Shape($"M{x - 28} {y - 84}C{x - 34} {y - 108} {x - 12} {y - 104} {x - 8} {y - 112}C{x} {y - 122} {x + 14} {y - 114} {x + 14} {y - 106}C{x + 32} {y - 106} {x + 32} {y - 88} {x + 28} {y - 84}Z", Paper) + Disc(x + 2, y - 118, 7, Bad) + Shape($"M{x - 28} {y - 86}H{x + 28}L{x + 14} {y - 16}H{x - 14}Z", "#ff9db8") + Fill($"M{x + 26} {y - 84.6}L{x + 13} {y - 17}H{x}L{x + 12} {y - 84.6}Z", Rose) + Line($"M{x - 18} {y - 2}H{x + 18}M{x} {y - 14}V{y - 4}", 5);
    static string Sauce(double x, double y, string colour, string deep, int way) => Shadow(x, y, 42) + Shape($"M{x - 5} {y - 60}L{x} {y - 84}L{x + 5} {y - 60}Z", colour) + Box(x - 16, y - 62, 32, 62, colour, 8) + Patch(x + 6, y - 58, 8, 54, deep, 4) + Dot(x + way * 4 - 4, y - 40, 2.4, Ink) + Dot(x + way * 4 + 4, y - 40, 2.4, Ink) + Line($"M{x + way * 4 - 4} {y - 30}q4 4 8 0", 2.4);
    // A burger.
    static string Stack(double x, double y) => Shadow(x, y, 80) + Each(6, i => Box(x - 32 + i % 2 * 3, y - 26 - i * 16, 60, 15, i % 2 == 0 ? WoodDeep : Good, 4)) + Shape($"M{x - 32} {y - 108}C{x - 32} {y - 140} {x + 32} {y - 140} {x + 32} {y - 108}Z", "#f0a04b") + Line($"M{x - 14} {y - 120}v.2M{x + 2} {y - 126}v.2M{x + 16} {y - 118}v.2", 4, Paper) + Box(x - 34, y - 12, 68, 12, "#f0a04b", 5) + Line($"M{x} {y - 132}V{y - 152}", 3) + Shape($"M{x} {y - 154}h20l-6 6l6 6h-20Z", Rose);

    // Chinese tea house, with waving cats.
    static string TeaHouseBack()
    {
        string Garden(double x, int i) => Down(c => Patch(x - 170, 160, 340, 350, c), (0, "#123f5c"), (1, "#2f8a8a")) + (i == 2 ? Disc(x + 64, 250, 34, "#fff0c4", 0) : "")
            + Each(4, b => { double bx = x - 130 + b * 84 + i * 13 % 20; return Line($"M{bx} 520L{bx + 12} 170", 10, b % 2 == 0 ? "#2f7a55" : "#45986a") + Line(Each(6, n => $"M{bx - 4 + n * 2} {490 - n * 56}h12"), 3, "#1f5f4a") + Fill($"M{bx + 8} 300q34 -26 50 -2q-30 -2 -50 2ZM{bx + 6} 360q-34 -22 -48 4q28 -4 48 -4Z", "#5ab07c"); })
            + Fill($"M{x - 170} 470Q{x} 448 {x + 170} 470V520H{x - 170}Z", "#1c5d6b") + Line($"M{x - 60} 486h46M{x + 20} 494h60", 3, "#7fc4c4");
        return Sky((0, "#7a1424"), (.6, "#c2322f"), (1, "#c2322f")) + Line(Each(23, i => $"M{-400 + i * 80} 20h60v60h-60ZM{-384 + i * 80} 36h28v28h-28ZM{-370 + i * 80} 20v16M{-370 + i * 80} 64v16"), 3, "#e0792f", .8)
            + Bays((x, i) => Opening($"M{x} 172A158 158 0 1 1 {x - .1} 172Z", "#5c2412", 16, Garden(x, i)) + Ring(x, 330, 146, 3, Gold))
            + Between((x, i) => Box(x - 24, 96, 48, 480, "#8f1d24") + Patch(x + 8, 98, 14, 476, "#6b1018") + Box(x - 30, 96, 60, 20, Gold, 3) + Box(x - 30, 470, 60, 20, Gold, 3))
            + Between((x, i) => Glow(x, 210, 130, "#ff9a4a", .75) + Line($"M{x} 90V164M{x} 256V300", 3) + Shape($"M{x - 24} 172H{x + 24}C{x + 60} 186 {x + 60} 234 {x + 24} 248H{x - 24}C{x - 60} 234 {x - 60} 186 {x - 24} 172Z", Bad) + Line($"M{x - 14} 174C{x - 32} 196 {x - 32} 226 {x - 14} 246M{x} 174V246M{x + 14} 174C{x + 32} 196 {x + 32} 226 {x + 14} 246", 3, "#ffb04a") + Box(x - 18, 162, 36, 11, Gold, 2) + Box(x - 18, 247, 36, 11, Gold, 2) + Line($"M{x - 7} 262v24M{x + 7} 262v24", 3, Gold))
            + Band(500, 140, "#5c2412") + Line(Each(23, i => $"M{-396 + i * 80} 516h56v50h-56Z"), 3, "#8a3f1f")
            + Waving(470, 500, Gold) + Waving(522, 500, "#5a4470", .72);
    }
    static string Waving(double x, double y, string colour, double s = 1) => At(x, y, s,
        Shape("M14 -36C26 -42 26 -60 22 -70C14 -74 10 -66 12 -56Z", colour) + Shape("M-20 0C-26 -22 -18 -34 -16 -38L-20 -62L-8 -54H8L20 -62L16 -38C18 -34 26 -22 20 0Z", colour) + Dot(-7, -44, 2.4, Ink) + Dot(7, -44, 2.4, Ink) + Line("M-4 -37q2 3 4 0q2 3 4 0", 2) + Line("M-14 -28H14", 4, Bad) + Disc(0, -24, 4, GoldLight, 1.8));

    static string TeaHouseFront() =>
        Plain(620, 340, "#5c2412") + Line(Each(23, i => $"M{-400 + i * 80} 650h60v90h-60ZM{-370 + i * 80} 650v90M{-400 + i * 80} 695h60"), 4, "#8a3f1f") + Band(580, 44, "#8f1d24") + Line("M-410 592H1390", 3.5, Gold)
        + Basket(888, 582) + Pot(92, 582) + Pot(-230, 582) + Basket(1180, 582) + Bowl(-60, 584);
    static string Basket(double x, double y) => Shadow(x, y, 110) + Each(3, i => Dumpling(x - 26 + i * 26, y - 48)) + Shape($"M{x - 50} {y - 44}H{x + 50}V{y}H{x - 50}Z", "#e0b070") + Line($"M{x - 50} {y - 30}H{x + 50}M{x - 50} {y - 14}H{x + 50}", 3, Wood) + Dumpling(x - 74, y) + Line($"M{x - 82} {y}v4M{x - 68} {y}v4", 3);
    static string Dumpling(double x, double y) => Shape($"M{x - 17} {y}C{x - 20} {y - 16} {x - 8} {y - 18} {x} {y - 24}C{x + 8} {y - 18} {x + 20} {y - 16} {x + 17} {y}Z", Paper) + Dot(x - 5, y - 8, 1.8, Ink) + Dot(x + 5, y - 8, 1.8, Ink);
    static string Pot(double x, double y) => Shadow(x, y, 90) + Line($"M{x - 26} {y - 44}C{x - 26} {y - 86} {x + 26} {y - 86} {x + 26} {y - 44}", 5) + Shape($"M{x - 34} {y - 22}L{x - 52} {y - 44}L{x - 40} {y - 48}L{x - 26} {y - 36}Z", "#3f78b5") + Shape($"M{x - 36} {y - 20}C{x - 36} {y - 56} {x + 36} {y - 56} {x + 36} {y - 20}C{x + 34} {y} {x - 34} {y} {x - 36} {y - 20}Z", "#3f78b5") + Line($"M{x - 20} {y - 22}q6 -10 12 0t12 0t12 0", 3, Paper) + Disc(x, y - 50, 5, Gold);
    static string Bowl(double x, double y) => Shadow(x, y, 70) + Line($"M{x + 4} {y - 36}L{x + 44} {y - 84}M{x + 14} {y - 34}L{x + 56} {y - 76}", 7) + Line($"M{x + 4} {y - 36}L{x + 44} {y - 84}M{x + 14} {y - 34}L{x + 56} {y - 76}", 3, Bad) + Shape($"M{x - 34} {y - 38}H{x + 34}C{x + 34} {y - 8} {x + 16} {y} {x} {y}C{x - 16} {y} {x - 34} {y - 8} {x - 34} {y - 38}Z", Paper) + Line($"M{x - 28} {y - 26}H{x + 28}", 4, Bad);

    // Spanish patio, at siesta time.
    static string PatioBack()
    {
        string Sea(double x, int i) => Down(c => Patch(x - 170, 150, 340, 400, c), (0, "#3fa9dc"), (1, "#c4ecf0")) + Patch(x - 170, 400, 340, 150, "#2f8fb8") + Line($"M{x - 120} 424h60M{x + 30} 440h70M{x - 40} 460h40", 3, "#bfe6ea") + Boat(x + (i % 2 == 0 ? 80 : -90), 408)
            + Fill($"M{x - 170} 500C{x - 120} 470 {x - 60} 480 {x} 496C{x + 80} 470 {x + 130} 480 {x + 170} 500V560H{x - 170}Z", "#5f9e4f") + OrangeTree(x + (i % 2 == 0 ? -128 : 128), 500);
        return Sky((0, "#ffe9c4"), (1, "#f6c98a")) + Plain(0, 110, "#f3b36a") + Each(24, i => Shape($"M{-420 + i * 78} 92H{-342 + i * 78}V104A39 30 0 0 1 {-420 + i * 78} 104Z", i % 2 == 0 ? "#d9673f" : "#c65530"))
            + Bays((x, i) => Opening(Arch(x, 176, 296, 540), "#fff6e2", 15, Sea(x, i)))
            + Between((x, i) => i == 2 ? "" : Geranium(x, 330) + Geranium(x, 220))
            + Each(46, i => { double x = -410 + i * 40; return Patch(x, 500, 40, 100, i % 2 == 0 ? "#f4f8f6" : "#dceef0") + Fill($"M{x + 20} 506L{x + 36} 522L{x + 20} 538L{x + 4} 522Z", i % 2 == 0 ? "#2b6ea8" : Gold) + Dot(x + 20, 522, 5, "#fff") + Fill($"M{x + 20} 546L{x + 36} 562L{x + 20} 578L{x + 4} 562Z", i % 2 == 0 ? Gold : "#2b6ea8") + Dot(x + 20, 562, 5, "#fff"); })
            + Bull(490, 484) + Band(490, 14, "#fff6e2");
    }
    static string OrangeTree(double x, double y) => Line($"M{x} {y}V{y - 70}", 9, WoodDeep) + Dot(x, y - 96, 44, "#3f8a45") + Dot(x - 12, y - 106, 28, Leaf) + Each(6, i => Dot(x - 28 + i * 23 % 56, y - 122 + i * 17 % 54, 6.5, Poor));
    static string Geranium(double x, double y) => Fill($"M{x - 22} {y + 8}h48v36h-44Z", Ink, .14) + Dot(x - 16, y - 12, 13, Leaf) + Dot(x + 16, y - 12, 13, Leaf) + Dot(x, y - 18, 15, Good) + Each(5, i => Disc(x - 22 + i * 11, y - 18 - i * 7 % 15, 7.5, i % 2 == 0 ? Bad : Rose, 2)) + Shape($"M{x - 24} {y - 4}H{x + 24}L{x + 17} {y + 34}H{x - 17}Z", "#d9673f") + Line($"M{x - 20} {y + 6}H{x + 20}", 3, "#ffb08e");
    static string Bull(double x, double y) => At(x, y,
        Shape("M-36 -84C-66 -86 -70 -112 -58 -122C-54 -104 -42 -104 -26 -104ZM36 -84C66 -86 70 -112 58 -122C54 -104 42 -104 26 -104Z", Paper) + Shape("M-34 -82L-58 -78C-56 -64 -42 -62 -32 -66ZM34 -82L58 -78C56 -64 42 -62 32 -66Z", "#5c3226")
        + Shape("M-34 4C-40 -40 -44 -70 -34 -92C-22 -112 22 -112 34 -92C44 -70 40 -40 34 4Z", "#6d3c2c") + Shape("M-28 -24C-30 -48 30 -48 28 -24C28 -4 -28 -4 -28 -24Z", "#d9a07a") + Oval(-11, -28, 4, 5, Ink) + Oval(11, -28, 4, 5, Ink)
        + Disc(-15, -62, 7.5, "#fff", 2.2) + Disc(15, -62, 7.5, "#fff", 2.2) + Dot(-13, -61, 3.6, Ink) + Dot(17, -61, 3.6, Ink) + Line("M-24 -76q8 -6 16 -2M24 -76q-8 -6 -16 -2", 3.4) + Line("M-22 -10Q0 -2 40 -14", 4, LeafDeep) + Disc(44, -18, 10, Rose) + Line("M40 -20q5 -5 8 1t-6 4", 2, RoseDeep));

    static string PatioFront() =>
        Plain(620, 340, "#d9673f") + Line(Each(24, i => $"M{-410 + i * 78} 624V960"), 3, "#b34a2a") + Line("M-410 700H1390M-410 790H1390", 3, "#b34a2a") + Band(580, 44, Wood) + Line("M-410 592H1390", 3, "#e09a5a")
        + Paella(890, 584) + Jug(92, 584) + Jug(1200, 584) + Paella(-200, 584);
    static string Paella(double x, double y) => Shadow(x, y, 130) + Line($"M{x - 60} {y - 22}h-16M{x + 60} {y - 22}h16", 8) + Shape($"M{x - 62} {y - 28}H{x + 62}L{x + 50} {y}H{x - 50}Z", "#5a5f6e") + Oval(x, y - 28, 62, 13, Gold, 2.5) + Each(5, i => Disc(x - 40 + i * 20, y - 30 + i * 5 % 7, 5, i % 2 == 0 ? Bad : Good, 1.8)) + Line($"M{x - 24} {y - 36}q10 -16 22 -4", 6, Poor);
    static string Jug(double x, double y) => Shadow(x, y, 70) + Line($"M{x + 24} {y - 68}q34 4 2 44", 11) + Line($"M{x + 24} {y - 68}q34 4 2 44", 5, "#bfe0ea") + Shape($"M{x - 24} {y - 90}L{x - 34} {y - 96}L{x + 22} {y - 90}L{x + 28} {y - 30}C{x + 28} {y} {x - 30} {y} {x - 30} {y - 30}Z", "#d6eef2") + Fill($"M{x - 27} {y - 60}H{x + 24}L{x + 26.6} {y - 30}C{x + 26} {y - 2} {x - 28} {y - 2} {x - 28.6} {y - 30}Z", Poor) + Disc(x - 8, y - 48, 10, Gold, 2) + Disc(x + 11, y - 36, 9, Gold, 2);

    // French terrace above the roofs, at dusk.
    static string TerraceBack()
    {
        string roofs = Each(19, i => { double x = -420 + i * 98, t = 400 + i * 37 % 50; return Fill($"M{x} 600V{t}L{x + 12} {t - 44}H{x + 86}L{x + 98} {t}V600Z", i % 2 == 0 ? "#4a5a94" : "#56689f") + Patch(x + 60, t - 64, 12, 24, "#8a4a6f") + Patch(x + 74, t - 58, 9, 18, "#8a4a6f") + Fill($"M{x + 22} {t - 6}v-20a9 9 0 0 1 18 0v20Z", i % 3 == 0 ? "#39497f" : "#ffd98a") + Patch(x + 22, t + 18, 14, 24, i % 3 == 1 ? "#39497f" : "#ffcf7a", 1) + Patch(x + 56, t + 18, 14, 24, i % 4 == 1 ? "#ffcf7a" : "#39497f", 1); });
        const string tower = "M490 128L496 220C500 300 520 380 552 470H522C516 440 504 430 490 430C476 430 464 440 458 470H428C460 380 480 300 484 220Z";
        return Sky((0, "#26286b"), (.3, "#7a4a9c"), (.5, "#f08fa0"), (.6, "#ffd0a8"), (1, "#ffd0a8"))
            + Each(24, i => Dot(-400 + i * 173 % 1790, 150 + i * 71 % 170, i % 3 == 0 ? 2.6 : 1.7, "#fff0d8", .9))
            + Fill(tower, "#5a3a6e") + Line("M476 300H504M470 350H510M458 400H522M484 230L506 300L474 350L518 400M496 230L474 300L510 350L462 400", 2.4, "#b07a8f") + Glow(490, 130, 50, "#ffe9a8", 1) + Each(8, i => Dot(490 + (i % 2 == 0 ? -1 : 1) * (5 + i * 3.8), 190 + i * 32, 2, "#ffe9a8"))
            + roofs
            // Awning and lights
            + Each(23, i => Shape($"M{-420 + i * 80} -10H{-340 + i * 80}V92A40 26 0 0 1 {-420 + i * 80} 92Z", i % 2 == 0 ? Bad : Paper))
            + Each(5, i => Line($"M{-510 + i * 400} 120Q{-310 + i * 400} 210 {-110 + i * 400} 120", 2.5)) + Each(5, i => Each(7, b => { double t = (b + .5) / 7, x = -510 + i * 400 + t * 400, y = 120 + 180 * t * (1 - t) + 7; return Glow(x, y, 24, "#ffd97a", .8) + Disc(x, y, 6.5, "#fff0a8", 2); }))
            // Railing
            + Line("M-410 496H1390", 10) + Line("M-410 496H1390", 4.5, "#5f6f94") + Line(Each(45, i => $"M{-400 + i * 40} 498V590") + Each(45, i => $"M{-400 + i * 40} 560c0 -26 20 -30 20 -14s-16 12 -12 2M{-360 + i * 40} 560c0 -26 -20 -30 -20 -14s16 12 12 2"), 3.4, "#2d3460")
            + Pigeon(112, 490) + Escaping(492, 490) + Pigeon(1060, 490);
    }
    static string Pigeon(double x, double y) => At(x, y, Shape("M-26 -8L-38 -4L-20 -20C-14 -34 4 -36 6 -46C8 -58 24 -56 24 -46L32 -42L24 -40C24 -20 16 -4 0 -4Z", "#a9b6c8") + Fill("M-18 -10C-12 -26 4 -28 8 -22C6 -10 -6 -6 -18 -10Z", "#7c8aa8") + Dot(17, -47, 2.2, Ink) + Shape("M4 -53C6 -64 28 -62 25 -53Z", Bad, 2) + Line("M14 -62v-4", 3) + Line("M-4 -3v4M4 -4v5", 2.6));
    static string Escaping(double x, double y) => At(x, y, Shape("M-34 0C-34 -8 0 -8 10 -12L12 -30M20 -28L16 -12C26 -4 20 0 12 0Z", "#e8c9a0") + Disc(-8, -20, 17, Wood) + Line("M-8 -20q7 -6 7 2q-3 8 -12 3q-5 -11 6 -15", 2.6) + Dot(12, -31, 3.2, Ink) + Dot(20, -29, 3.2, Ink) + Box(24, -16, 22, 16, Rose, 3, 2.2) + Line("M30 -17v-4h10v4", 2.4) + Line("M-60 -8h14M-56 -18h10", 2.6, Paper));

    static string TerraceFront() =>
        Plain(620, 340, "#2f3a6b") + Line(Each(23, i => $"M{-400 + i * 80} 640C{-360 + i * 80} 660 {-360 + i * 80} 720 {-400 + i * 80} 740M{-340 + i * 80} 640C{-380 + i * 80} 660 {-380 + i * 80} 720 {-340 + i * 80} 740"), 5, "#4a5a94") + Band(580, 44, "#f2ece8") + Line("M-380 604q60 -14 120 4t150 -6M40 606q90 -16 170 0M330 602q70 12 140 0M620 606q90 -14 180 2M960 602q80 12 170 0", 2.6, "#cfc4cc")
        // A baguette
        + Fill("M-410 588H720V596H-410Z", Ink, .18) + Shape("M-460 590V556H706C742 556 742 590 706 590Z", "#e8a04e") + Line(Each(14, i => $"M{-380 + i * 80} 562l26 18"), 5, "#b8692a") + Line("M-410 561H700", 3, "#ffd08a")
        + Candle(890, 582, Rose) + Cheese(1160, 584);
    static string Cheese(double x, double y) => Shadow(x, y, 120) + Shape($"M{x - 50} {y}V{y - 34}L{x + 50} {y - 52}V{y}Z", Gold) + Fill($"M{x - 48} {y - 33}L{x + 49} {y - 50}V{y - 42}L{x - 48} {y - 24}Z", GoldLight) + Dot(x - 20, y - 12, 6, GoldDeep) + Dot(x + 14, y - 20, 8, GoldDeep) + Dot(x + 34, y - 8, 4, GoldDeep);
    static string Boat(double x, double y) => Fill($"M{x - 2} {y - 6}V{y - 44}L{x + 24} {y - 6}ZM{x - 6} {y - 6}V{y - 36}L{x - 22} {y - 6}Z", "#fff") + Fill($"M{x - 26} {y - 4}H{x + 28}L{x + 18} {y + 8}H{x - 18}Z", Bad);
}
