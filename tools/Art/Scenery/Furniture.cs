using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Furniture and decoration. x is their middle; y is the floor they stand on or the top they hang from.
static class Furniture
{
    public static string Picture(double x, double y, double w, double h, string inside, string paper = "#ffe6cf") =>
        Line($"M{x - w * .3} {y + 2}L{x} {y - 14}L{x + w * .3} {y + 2}", 2) + Dot(x, y - 14, 2.6, Ink)
        + Fill($"M{x - w / 2 + 4} {y + 5}h{w}v{h}h{-w}Z", Ink, .18)
        + Box(x - w / 2, y, w, h, GoldDeep, 4) + Patch(x - w / 2 + 2.5, y + 2.5, w - 5, 2.6, GoldLight, 1, .8) + Box(x - w / 2 + 7, y + 8, w - 14, h - 15, paper, 2, 2)
        + Clip($"M{x - w / 2 + 8} {y + 9}h{w - 16}v{h - 17}h{-w + 16}Z", At(x, y + h - 8, inside));

    /// Motifs of wall pictures, with the lower middle at 0, 0.
    public static string TwoCups => Cup(-14, Rose) + Cup(14, Teal) + Heart(0, -42, 13, Bad, 1.8);
    static string Cup(double x, string colour) => Shape($"M{x - 10} -26H{x + 10}V-14C{x + 10} -4 {x - 10} -4 {x - 10} -14Z", colour, 2) + Line($"M{x + (x < 0 ? -10 : 10)} -22q{(x < 0 ? -8 : 8)} 4 0 9", 2.4);
    public static string TwoCacti => Cactus(-13, 34, Good) + Cactus(14, 26, Leaf) + Heart(0, -46, 12, Bad, 1.8);
    public static string Cactus(double x, double h, string colour) => Shape($"M{x - 6} -8V{-h}C{x - 6} {-h - 9} {x + 6} {-h - 9} {x + 6} {-h}V-8Z", colour, 2) + Line($"M{x - 2} {-h + 5}v3M{x + 2} {-h + 11}v3M{x - 1} {-h + 17}v2", 1.5) + Shape($"M{x - 9} -12H{x + 9}L{x + 7} 2H{x - 7}Z", Poor, 2);
    public static string TwoCats => Sit(-12, 1, Poor) + Sit(13, -1, "#5a4470") + Heart(0, -44, 12, Bad, 1.8);
    public static string Sit(double x, int way, string colour) => Shape($"M{x - 9} 2C{x - 11} -12 {x - 6} -20 {x - 6} -22L{x - 8} -33L{x - 2} -29H{x + 2}L{x + 8} -33L{x + 6} -22C{x + 6} -20 {x + 11} -12 {x + 9} 2Z", colour, 2) + Line($"M{x - way * 8} -3q{-way * 8} -2 {-way * 6} -12", 3.4) + Dot(x - 2.6, -24, 1.2, GoldLight) + Dot(x + 2.6, -24, 1.2, GoldLight);
    public static string Snails => Snail(-16, 1, Gold) + Snail(16, -1, Rose) + Heart(0, -32, 12, Bad, 1.8);
    public static string Snail(double x, int way, string colour) => At(x, 0, $"""<g transform="scale({way} 1)">""" + Shape("M-16 1C-16 -4 4 -5 8 -7L9 -16M13 -15L11 -7C16 -2 12 1 8 1Z", "#e8c9a0", 2) + Disc(-3, -11, 9, colour, 2) + Line("M-3 -11q4 -4 4 1q-2 5 -7 2q-3 -6 3 -9", 1.6) + "</g>");
    /// Portrait of the founder, 1862.
    public static string Founder => Fill("M-30 4C-28 -20 -14 -28 0 -28C14 -28 28 -20 30 4Z", "#7a1745") + Shape("M-14 4C-12 -12 12 -12 14 4Z", Teal, 2) + Shape("M-6 -8V-24H6V-8Z", "#93d2a6", 2) + Shape("M0 -52C14 -52 16 -40 14 -34C12 -26 6 -22 0 -22C-6 -22 -12 -26 -14 -34C-16 -40 -14 -52 0 -52Z", "#93d2a6", 2) + Disc(-6, -38, 4.6, "#fff", 1.8) + Disc(6, -38, 4.6, "#fff", 1.8) + Dot(-5, -37, 1.8, Ink) + Dot(7, -37, 1.8, Ink) + Line("M-5 -28q5 3 10 0", 1.8) + Shape("M-12 -50L-8 -62H8L12 -50Z", Rose, 2) + Shape("M6 -60C8 -72 22 -70 20 -62C16 -66 12 -62 12 -58Z", Paper, 1.8);

    /// A theatre mask of 40 x 54, around 0, 0.
    public static string Mask(string colour, bool smiles) => Shape("M-20 -22Q0 -30 20 -22C23 4 14 25 0 27C-14 25 -23 4 -20 -22Z", colour, 2)
        + (smiles ? Line("M-14 -7q5 -7 10 0M4 -7q5 -7 10 0", 3) + Fill("M-11 5Q0 10 11 5Q9 19 0 19Q-9 19 -11 5Z", Ink) : Line("M-14 -9q6 6 10 -1M4 -10q4 7 10 1", 3) + Fill("M-10 18Q0 0 10 18Q0 11 -10 18Z", Ink));

    public static string HatBox(double x, double floor, double w, double h, string colour, string stripe, string lid) =>
        Box(x - w / 2, floor - h, w, h, colour, 4) + Line(Each((int)(w - 8) / 13, i => $"M{x - w / 2 + 11 + i * 13} {floor - h + 14}V{floor - 5}"), 4, stripe) + Box(x - w / 2 - 4, floor - h - 4, w + 8, 12, lid, 4);

    public static string Palm(double x, double floor, double s = 1) => At(x, floor, s,
        Each(new (int Turn, double L, string C)[] { (-62, 96, LeafDeep), (58, 100, LeafDeep), (-34, 124, Leaf), (32, 120, Leaf), (-6, 136, Good), (-84, 74, Leaf), (82, 76, Leaf) }, f =>
            Turn(f.Turn, 0, -58, Shape($"M0 -54C-17 {-70 - f.L * .3} -13 {-60 - f.L * .8} 0 {-58 - f.L}C13 {-60 - f.L * .8} 17 {-70 - f.L * .3} 0 -54Z", f.C) + Line($"M0 -64V{-46 - f.L}", 1.8, "#1f5f3a")))
        + Shape("M-26 -58H26L19 0H-19Z", "#d9673f") + Fill("M24.5 -56.7H10L8 -1.3H18Z", "#b34a2a") + Box(-30, -64, 60, 13, "#ea7f52", 3));

    public static string Sconce(double x, double y) =>
        Glow(x, y - 16, 84, "#ffe0a0", .75) + Line($"M{x} {y + 20}C{x - 16} {y + 16} {x - 14} {y + 4} {x} {y + 2}", 6) + Line($"M{x} {y + 20}C{x - 16} {y + 16} {x - 14} {y + 4} {x} {y + 2}", 2.4, Gold) + Disc(x, y + 22, 6, Gold)
        + Shape($"M{x - 17} {y + 2}L{x - 10} {y - 26}H{x + 10}L{x + 17} {y + 2}Z", "#ffefb8") + Line($"M{x - 10} {y - 4}L{x - 6} {y - 20}", 2.6, "#fff");

    public static string LongClock(double x, double floor) =>
        Shape($"M{x - 26} {floor}V{floor - 190}H{x + 26}V{floor}Z", Wood) + Fill($"M{x + 24.7} {floor - 1.3}V{floor - 188}H{x + 12}V{floor - 1.3}Z", WoodDeep)
        + Shape($"M{x - 36} {floor - 184}V{floor - 246}C{x - 36} {floor - 286} {x + 36} {floor - 286} {x + 36} {floor - 246}V{floor - 184}Z", Wood) + Disc(x, floor - 232, 27, Paper) + Line($"M{x} {floor - 250}V{floor - 232}L{x - 11} {floor - 224}", 3.4)
        + Each(12, i => Dot(x + 21 * Math.Sin(i * Math.PI / 6), floor - 232 - 21 * Math.Cos(i * Math.PI / 6), 1.5, InkSoft))
        + Box(x - 14, floor - 168, 28, 112, "#5c2a1a", 4, 2) + Line($"M{x} {floor - 166}L{x + 5} {floor - 92}", 2.4, Gold) + Disc(x + 5.6, floor - 86, 8, Gold, 2) + Box(x - 32, floor - 20, 64, 20, WoodDeep, 3);

    public static string Sofa(double x, double floor, string colour = Rose, string deep = RoseDeep) =>
        Shape($"M{x - 84} {floor - 50}C{x - 92} {floor - 108} {x - 40} {floor - 112} {x} {floor - 104}C{x + 40} {floor - 112} {x + 92} {floor - 108} {x + 84} {floor - 50}Z", colour)
        + Line($"M{x - 40} {floor - 98}V{floor - 58}M{x} {floor - 98}V{floor - 58}M{x + 40} {floor - 98}V{floor - 58}", 2.5, deep) + Each(new[] { -60, -20, 20, 60 }, d => Dot(x + d, floor - 82, 3, Gold))
        + Box(x - 82, floor - 58, 164, 34, colour, 8) + Fill($"M{x - 80} {floor - 34}H{x + 80}V{floor - 30}C{x + 80} {floor - 27} {x + 78} {floor - 25.3} {x + 75} {floor - 25.3}H{x - 75}C{x - 78} {floor - 25.3} {x - 80} {floor - 27} {x - 80} {floor - 30}Z", deep)
        + Box(x - 104, floor - 74, 30, 56, colour, 13) + Box(x + 74, floor - 74, 30, 56, deep, 13)
        + Shape($"M{x - 94} {floor - 18}h12l-3 18h-6ZM{x + 82} {floor - 18}h12l-3 18h-6Z", Gold);

    public static string Window(double x, double y, double w, double h, string view) =>
        Clip($"M{x - w / 2} {y + h}V{y + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y + w / 2}V{y + h}Z", view)
        + Line($"M{x - w / 2} {y + h}V{y + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y + w / 2}V{y + h}Z", 13) + Line($"M{x - w / 2} {y + h}V{y + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w / 2} {y + w / 2}V{y + h}Z", 8, Paper)
        + Line($"M{x} {y + 4}V{y + h - 4}M{x - w / 2 + 4} {y + h * .55}H{x + w / 2 - 4}", 7) + Line($"M{x} {y + 2}V{y + h - 2}M{x - w / 2 + 2} {y + h * .55}H{x + w / 2 - 2}", 3, Paper)
        + Box(x - w / 2 - 12, y + h - 4, w + 24, 12, Paper, 3);

    public static string Boards(double top, string wood, string seam) =>
        Patch(-484, top, 1400, 864 - top, wood) + Line(Each(9, i => top + i * i * 5 + i * 10 < 864 ? $"M-484 {top + i * i * 5 + i * 10}H916" : ""), 2.5, seam)
        + Line(Each(8, i => Each(4, j => $"M{-440 + j * 420 + i * 173 % 410} {top + i * i * 5 + i * 10}V{Math.Min(864, top + (i + 1) * (i + 1) * 5 + (i + 1) * 10)}")), 2, seam);
}
