using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// What hangs on the wall beside the missions, dimmer than they are, as it cannot be clicked.
static class NoticeBoardPictures
{
    public static IEnumerable<Picture> All()
    {
        yield return new("missions_left", Frame.Wide, Dim(At(-252, 106, Matches) + At(-336, 420, Keys) + At(-176, 424, Rosette(Rose, RoseLight)) + At(-108, 416, Rosette(Teal, TealLight))
            + At(-390, 572, Bucket) + At(-288, 572, Bucket) + At(-146, 566, Coil)));
        yield return new("missions_right", Frame.Wide, Dim(At(592, 112, BoxOffice) + At(592, 424, Bells) + At(592, 604, Ladder) + At(812, 0, Ropes)));
    }

    static string Dim(string drawing) => Shade.Over(drawing, "#a5623c", .56);

    // Two cats, two snails, and a cactus with a balloon.
    static string Matches =>
        Box(-170, 0, 340, 262, Wood, 6) + Box(-157, 13, 314, 236, "#d9a06b", 3, 2) + Line("M-166 5H166", 2.5, Poor)
        + Photo(-104, 30, -4, Furniture.Sit(0, 1, Poor)) + Photo(0, 26, 2, Furniture.Snail(2, 1, Gold)) + Photo(104, 30, 3, Furniture.Cactus(0, 36, Good))
        + Photo(-104, 160, 3, Furniture.Snail(-2, -1, Rose)) + Photo(0, 164, -3, Furniture.Sit(0, -1, InkSoft)) + Photo(104, 158, -2, Balloon)
        + Line("M-102 94Q-46 138 0 166M0 90Q-46 138 -104 162M102 94Q112 130 104 160", 3, Bad) + Each(new[] { (-102, 94), (0, 90), (102, 94), (0, 166), (-104, 162), (104, 160) }, pin => Disc(pin.Item1, pin.Item2, 5, Rose, 2));

    static string Photo(double x, double y, double lean, string inside) =>
        Turn(lean, x, y, Fill($"M{x - 29} {y + 4}h64v72h-64Z", Ink, .2) + Box(x - 32, y, 64, 70, Paper, 2) + Patch(x - 26, y + 6, 52, 54, Blush) + At(x, y + 57, 1.25, inside));

    static string Balloon => Line("M0 -14Q6 -6 -2 3", 2) + Oval(0, -25, 10.5, 12.5, Bad, 2) + Line("M-5 -28q1 -3 3 -4", 2, RoseLight);

    static string Keys =>
        Board(88) + Each(new (double X, double Length, string Colour)[] { (-66, 40, Gold), (-33, 52, Off), (0, 36, GoldDeep), (66, 46, Gold) }, key =>
            Limbs(key.Colour, 4.5, ($"M{key.X} 37V{34 + key.Length}M{key.X} {32 + key.Length}h9M{key.X} {24 + key.Length}h9" + Loop(key.X, 28, 9, 9), 3.8)))
        + Each(5, i => Line($"M{-66 + i * 33} 13v6q5 3 6 -3", 3.5));

    static string Rosette(string colour, string light) =>
        Shape("M-12 24L-20 84L-9 76L0 86L4 30ZM12 24L20 84L9 76L0 86L-4 30Z", colour) + Each(10, i => Turn(i * 36, 0, 22, Disc(0, 1, 8, colour))) + Dot(0, 22, 22, colour) + Disc(0, 22, 15, light, 2) + Heart(0, 23, 15, colour, 0);

    static string Bucket =>
        Line("M0 0v10q8 4 9 -4", 4) + Line("M-33 52C-30 0 30 0 33 52", 4) + Shape("M-35 50H35L26 122Q0 130 -26 122Z", Bad) + Fill("M33.5 52H18L14 125Q22 124 25 121Z", BadInk) + Oval(0, 50, 35, 8, Night, 2.5) + Line("M-30 74Q0 82 31 74", 3, Paper);

    static string Coil => Box(-9, 0, 18, 26, Wood, 4) + Each(new[] { (0, 72), (3, 77), (-3, 81) }, loop => Rope(Loop(loop.Item1, loop.Item2, 42, 54))) + Rope("M-10 16Q0 40 12 18M28 122Q38 140 32 158");

    static string BoxOffice =>
        Shape("M-100 222V76C-100 -26 100 -26 100 76V222Z", Wood, 3) + Shape("M-84 222V78C-84 -6 84 -6 84 78V222Z", Night) + Glow(0, 190, 84, GoldLight, .55)
        + Shape("M-84 122V78C-84 -6 84 -6 84 78V122Q70 134 56 122Q42 134 28 122Q14 134 0 122Q-14 134 -28 122Q-42 134 -56 122Q-70 134 -84 122Z", Rose) + Line("M-56 120V34M-28 120V20M0 120V17M28 120V20M56 120V34", 3, RoseDeep) + Line("M0 128V146", 2.5) + Disc(0, 150, 5, Gold, 2)
        // A roll of tickets, and the bell for late guests.
        + Disc(-44, 200, 21, Gold) + Disc(-44, 200, 8, Night, 2) + Limbs(Gold, 4, ("M-24 206Q-18 222 2 218", 4))
        + Shape("M26 214C26 186 66 186 66 214Z", GoldLight) + Box(20, 213, 52, 8, Wood, 3) + Disc(46, 190, 4.5, Gold, 2)
        + Shape("M-90 230H-72V248Q-74 260 -90 262ZM90 230H72V248Q74 260 90 262Z", WoodDeep) + Box(-116, 221, 232, 15, Wood, 4) + Line("M-110 226H110", 2.5, Poor);

    static string Bells =>
        Board(108) + Each(4, i => At(-78 + i * 52, 12, Limbs(Off, 3.5, ("M0 0C22 -4 24 26 6 26C-8 26 -8 10 4 12C14 16 10 34 0 42", 2.5))
            + Disc(0, 76, 5, Night, 2) + Shape("M-19 72C-10 66 -14 40 0 40C14 40 10 66 19 72Q0 79 -19 72Z", Gold) + Line("M-6 62Q-6 50 -2 47", 2.5, GoldLight)));

    static string Ladder =>
        Each(7, i => Box(-94.5 + i * 30, 6, 9, 62, Poor, 0, 2)) + Box(-118, 0, 236, 13, Wood, 4) + Box(-118, 60, 236, 13, Wood, 4) + Line("M-75 -16V17q7 6 10 -4M75 -16V17q7 6 10 -4", 5);

    static string Ropes =>
        Limbs(PaperDeep, 4, ("M-48 -96V470M0 -96V470M48 -96V470", 4)) + At(-48, 214, Sandbag) + At(48, 282, Sandbag)
        + Each(new[] { (-48, 48), (0, 56), (48, 48) }, coil => Rope(Loop(coil.Item1, 552, 15, coil.Item2))) + At(0, 480, Board(80))
        + Each(new[] { -48, 0, 48 }, x => Box(x - 5, 456, 10, 66, GoldDeep, 5) + Limbs(PaperDeep, 3, ($"M{x - 8} 472L{x + 8} 464M{x - 8} 480L{x + 8} 472", 3)));

    static string Sandbag => Shape("M-9 4L-14 -10H14L9 4C26 20 30 58 20 72Q0 80 -20 72C-30 58 -26 20 -9 4Z", "#c9a27c") + Line("M-10 4H10", 5, Bad) + Line("M-14 30Q-18 46 -14 58", 2.5, PaperDeep);

    static string Board(double half) => Box(-half, 0, 2 * half, 26, Wood, 5) + Line($"M{6 - half} 5H{half - 6}", 2.5, Poor);

    static string Rope(string path) => Limbs(PaperDeep, 5, (path, 8));

    static string Loop(double x, double y, double rx, double ry) => $"M{x - rx} {y}a{rx} {ry} 0 1 0 {2 * rx} 0a{rx} {ry} 0 1 0 {-2 * rx} 0";
}
