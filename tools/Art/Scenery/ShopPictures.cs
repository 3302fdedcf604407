using Zelva.Art.Icons;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Containers of the shop's offers, each named like its row of the table "shop". The amount is written on the plain front, around 82, 78.
static class ShopPictures
{
    public static IEnumerable<Picture> All()
    {
        var frame = new Frame(0, 0, 164, 96);
        yield return new("shopCoins01", frame, Pocket());
        yield return new("shopCoins02", frame, Hat());
        yield return new("shopCoins03", frame, ViolinCase());
        yield return new("shopCoins04", frame, Trunk());
        yield return new("shopCoins05", frame, BoxOffice());
        yield return new("shopCoins06", frame, RoyalBox());
    }

    static string Coin(double x, double y, double turn = 0, double scale = .5) => Turn(turn, x, y, At(x - 32 * scale, y - 32 * scale, scale, IconPictures.Drawing("coin")));

    /// A heap from above to below, so that the lower coins lie in front.
    static string Heap(double x, double y, double scale, params int[] rows) => Each(rows.Length, r => Each(rows[r], i =>
        Coin(x + (i - (rows[r] - 1) / 2.0) * 46 * scale, y + r * 30 * scale, (r * 5 + i * 7) % 5 * 8 - 16, scale)));

    static string Pocket() =>
        Coin(62, 38, -14) + Coin(100, 36, 12) + Coin(82, 28)
        + Shape("M26 44H138V77Q136 94 82 95Q28 94 26 77Z", Teal) + Fill("M136.5 60V77Q134 91 96 93.5Q128 84 128 60Z", TealDeep)
        + Dashes("M32 62V76Q35 88 82 89Q129 88 132 76V62", 2, TealLight, "5 4")
        + Shape("M21 41H143V57H21Z", TealLight) + Line("M26 45.5H136", 2.5, "#9fdcd2") + Disc(82, 49, 4.5, Gold, 2);

    static string Hat() =>
        Fill("M82 31m-62 10a62 14 0 1 0 124 0a62 14 0 1 0 -124 0", Ink)
        + Shape("M30 46L38 91Q82 98 126 91L134 46Z", Purple) + Fill("M132 48L124.6 90Q110 93 98 93.6Q120 80 120 48Z", PurpleDeep)
        + Oval(82, 42, 62, 14, Purple, 2.5) + Oval(82, 41, 44, 8.5, Night, 2)
        + Heap(82, 16, .47, 2, 3) + Coin(46, 37, -20, .4) + Coin(119, 37, 22, .4)
        + Shape("M37.5 40Q82 56 126.5 40Q142 41 143 43Q138 57 82 57Q26 57 21 43Q22 41 37.5 40Z", Purple) + Line("M29 46Q50 53 76 53", 2.5, PurpleLight);

    static string ViolinCase()
    {
        const string lid = "M12 56V40C12 12 44 8 60 20C70 27 76 27 84 22C98 10 118 16 120 32L146 35Q154 36 154 44V56Z";
        return Shape(lid, Wood)
            + Shape("M19 56V42C19 20 44 16 57 26C69 34 78 34 88 27C100 18 113 22 114 38L142 41Q147 42 147 47V56Z", Rose) + Line("M30 34Q36 27 46 28M94 32Q99 28 104 30", 3, RoseLight)
            + Line("M28 48H146", 7) + Line("M28 48H146", 3, PaperDeep)
            + Coin(45, 35, 4, .46) + Coin(89, 37, -10, .46) + Coin(30, 46, -12, .46) + Coin(56, 45, 8, .46) + Coin(78, 47, -6, .46) + Coin(101, 46, 12, .46) + Coin(122, 51, 6, .42)
            + Shape("M8 55H158V70Q158 80 148 81L120 83C110 95 96 95 84 89C76 85 70 85 60 89C44 96 8 94 8 72Z", Wood)
            + Fill("M156 66Q156 78 147 79L119 81C109 92 97 93 86 88C106 86 112 74 128 72Z", WoodDeep) + Line("M14 60.5H146", 2.5, "#dd9259")
            + Shape("M26 52h11v12h-11ZM130 52h11v12h-11Z", Gold, 2);
    }

    static string Trunk() =>
        Shape("M18 44V28Q18 8 38 8H126Q146 8 146 28V44Z", Velvet) + Shape("M26 44V29Q26 16 39 16H125Q138 16 138 29V44Z", Night, 2)
        // More contents: a sleeve, a feather boa.
        + Shape("M28 52C22 36 32 24 44 28L58 50Z", TealLight) + Shape("M25 42l18 -11l4 7l-17 13Z", Paper, 2)
        + Each(5, i => Disc(112 + i * 7, 27 + i * i * 2.2, 8, i % 2 == 0 ? RoseLight : Rose, 2))
        + Heap(82, 20, .46, 2, 3, 4)
        + Shape("M12 46H152V92H12Z", Velvet) + Fill("M150.5 60V90.5H112Q140 84 140 60Z", VelvetDeep) + Line("M18 51.5H140", 2.5, VelvetLight)
        + Shape("M12 46h15v13q-13 1 -15 -1ZM152 46h-15v13q13 1 15 -1ZM12 92h15v-13q-13 -1 -15 1ZM152 92h-15v-13q13 -1 15 1Z", Gold, 2)
        + Shape("M75 41H89V55Q82 60 75 55Z", Gold, 2) + Dot(82, 50, 2.2, Ink);

    static string BoxOffice() =>
        Shape("M24 24H140V94H24Z", VelvetDeep) + Shape("M38 62V36Q38 26 82 26Q126 26 126 36V62Z", "#ffe9a8")
        + Heap(82, 33, .4, 3, 4, 5)
        + Shape("M18 60H146V94H18Z", Velvet) + Fill("M144.5 68V92.5H112Q134 86 134 68Z", VelvetDeep) + Shape("M12 57H152V65H12Z", Gold, 2) + Line("M17 59.5H144", 1.8, GoldLight)
        // The awning.
        + Each(8, i => Shape($"M{22 + i * 15} 5H{37 + i * 15}L{38.6 + i * 17.4 - 8 + (i - 3.5) * .2} 22Q{30 + i * 17.4 - 8 + (i - 3.5) * .2} 31 {21.2 + i * 17.4 - 8 + (i - 3.5) * .2} 22Z", i % 2 == 0 ? Rose : Paper, 2))
        + Line("M20 5H144", 7) + Line("M20 5H144", 3, Gold);

    static string RoyalBox() =>
        Shape("M14 66V34Q14 10 82 10Q150 10 150 34V66Z", Night) + Fill("M82 14L34 64H130Z", "#ffd76a", .3)
        + Heap(82, 24, .38, 2, 3, 4, 5)
        + Each(2, i => { string half = Shape("M16 36Q22 12 80 11Q58 20 46 40Q38 54 20 60Q15 50 16 36Z", Rose, 2) + Line("M58 16Q36 26 26 50M44 19Q28 28 22 44", 2, RoseDeep) + Disc(20, 59, 4, Gold, 2); return i == 0 ? half : Flip(82, half); })
        + Line("M14 66V34Q14 10 82 10Q150 10 150 34V66", 8) + Line("M14 66V34Q14 10 82 10Q150 10 150 34V66", 4, Gold)
        + Shape("M5 63H159L152 92Q82 98 12 92Z", Velvet) + Fill("M157 64.5L150.6 90.6Q126 93 104 93.6Q140 84 144 64.5Z", VelvetDeep)
        + Shape("M2 58H162V66H2Z", Gold, 2) + Line("M8 60.5H152", 1.8, GoldLight)
        + Shape("M66 17L62 2L73 8L82 -1L91 8L102 2L98 17Q82 20 66 17Z", Gold, 2.2) + Dot(82, 11.5, 2.6, Rose);
}
