using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// What stands and hangs at both sides of the dressing table. x is its middle; y is the floor or its top.
static class DressingFurniture
{
    public static string Left =>
        Poster(-368, 106, 112, 150, -2, Teal, TealLight, At(-17, -6, 1.05, Furniture.Mask(Gold, true)) + At(20, 8, 1.05, Furniture.Mask(Paper, false)))
        + Poster(-244, 158, 84, 112, 3, PurpleDeep, Purple, Shape("M8 -26A27 27 0 1 0 24 16A23 23 0 0 1 8 -26Z", GoldLight, 2) + Star(17, -8, 18, GoldLight, 2))
        + Furniture.Sconce(-112, 244) + CostumeRail(-324, 692) + HatStand(-112, 660);

    public static string Right =>
        Poster(706, 122, 108, 146, 2, Rose, RoseLight, At(0, 38, 1.25, Furniture.Founder))
        + Poster(826, 168, 80, 106, -3, GoldDeep, Gold, Heart(0, -2, 46, Bad, 2) + Line("M-34 18L32 -22M24 -25L33 -23L30 -14M-34 18l-2 -7M-34 18l7 2", 3))
        + Furniture.Sconce(540, 244) + At(456, 390, .84, FestivalPictures.Dummy().Drawing) + FoldingScreen(768, 688) + HatBoxes(662, 704);

    static string Poster(double x, double y, double w, double h, double lean, string colour, string ray, string inside)
    {
        double left = x - w / 2, low = h - 34;
        return Turn(lean, x, y, Fill($"M{left + 4} {y + 5}h{w}v{h}h{-w}Z", Ink, .18) + Box(left, y, w, h, Paper, 2)
            + Clip($"M{left + 6} {y + 6}h{w - 12}v{low}h{12 - w}Z", Patch(left, y, w, h, colour) + Rays(x, y + low / 2, w, 14, ray, .5) + At(x, y + 6 + low / 2, inside))
            + Line($"M{x - w * .34} {y + h - 18}h{w * .68}", 6, colour) + Line($"M{x - w * .2} {y + h - 9}h{w * .4}", 3, InkSoft)
            + Disc(x, y + 3, 4, Gold, 2));
    }

    // The host's second shell hangs among the costumes.
    static string CostumeRail(double x, double floor)
    {
        double left = x - 124, right = x + 124, rail = floor - 344;
        string frame = $"M{left} {floor - 10}V{rail}H{right}V{floor - 10}M{left} {floor - 30}H{right}M{left - 9} {floor - 10}h18M{right - 9} {floor - 10}h18";
        return Line(frame, 11) + Line(frame, 6, Gold) + Each(new[] { left - 8, left + 8, right - 8, right + 8 }, wheel => Disc(wheel, floor - 4, 4.5, InkSoft, 2))
            + Hang(-80, Gown) + Hang(26, Harlequin) + Hang(-24, TailCoat) + Hang(76, Shell);

        string Hang(double at, string costume) => At(x + at, rail, Line("M0 28V14q0 -4 4 -6a7 7 0 1 0 -10 -7", 2.5) + Line("M-22 42L0 26L22 42", 7) + Line("M-22 42L0 26L22 42", 3, Wood) + costume);
    }

    static string Gown =>
        Each(new[] { -1, 1 }, side => Shape($"M{side * 15} 33C{side * 36} 28 {side * 42} 54 {side * 29} 64Q{side * 20} 60 {side * 17} 50Z", RoseLight))
        + Shape("M-15 34Q0 52 15 34L20 48C16 62 12 78 13 94C22 142 36 200 41 246Q31 258 20.5 248Q10 259 0 249Q-10 259 -20.5 248Q-31 258 -41 246C-36 200 -22 142 -13 94C-12 78 -16 62 -20 48Z", Rose)
        + Fill("M12 96C21 142 34.5 200 39.5 245.5Q31 255 21 246.5C20 200 10 140 3 96Z", RoseDeep)
        + Line("M-7 108C-12 152 -20 200 -22 236M0 108C2 152 2 200 1 236", 2.5, RoseDeep) + Shape("M-14 84H14V97H-14Z", Gold) + Heart(0, 91, 13, Paper, 2);

    static string TailCoat =>
        Each(new[] { -1, 1 }, side => Shape($"M{side * 18} 36C{side * 33} 40 {side * 35} 52 {side * 35} 64L{side * 38} 150H{side * 24}L{side * 20} 76Z", side < 0 ? Teal : TealDeep) + Shape($"M{side * 38.5} 150H{side * 23.5}V142H{side * 38}Z", Paper, 2))
        + Shape("M-19 35Q0 44 19 35C24 62 21 92 20 120L25 212H7L0 134L-7 212H-25L-20 120C-21 92 -24 62 -19 35Z", Teal)
        + Fill("M18 37C22.5 62 19.6 92 18.7 120L23.6 210.7H14L8 120V60Z", TealDeep)
        + Shape("M-9 38L0 82L9 38Z", Paper, 2) + Shape("M-9 37L0 84L-15 66L-18 36ZM9 37L0 84L15 66L18 36Z", TealDeep, 2) + Shape("M0 48L-9 43V54ZM0 48L9 43V54Z", Bad, 2)
        + Dot(-9, 98, 2.6, Gold) + Dot(9, 98, 2.6, Gold) + Dot(-9, 112, 2.6, Gold) + Dot(9, 112, 2.6, Gold);

    static string Harlequin
    {
        get
        {
            const string suit = "M-17 36Q0 44 17 36C21 62 17 92 18 118L26 238H7L0 146L-7 238H-26L-18 118C-17 92 -21 62 -17 36Z";
            return Shape("M17 37C32 42 33 56 34 70L38 140H26L19 78ZM-17 37C-32 42 -33 56 -34 70L-38 140H-26L-19 78Z", Purple)
                + Clip(suit, Patch(-30, 30, 60, 220, Gold) + Fill(Each(8, row => Each(4, i => $"M{-27 + i * 18} {28 + row * 36}l9 18l-9 18l-9 -18Z")), Purple))
                + Line(suit) + Each(3, i => Disc(0, 66 + i * 24, 5, Bad, 2))
                + Shape("M-21 40q2 -12 11 -7q3 -8 10 -4q7 -4 10 4q9 -5 11 7q-5 8 -11 4q-4 7 -10 3q-6 4 -10 -3q-6 4 -11 -4Z", Paper, 2);
        }
    }

    static string Shell =>
        Shape("M0 40C34 40 46 74 46 104C46 136 26 152 0 152C-26 152 -46 136 -46 104C-46 74 -34 40 0 40Z", "#a3265f")
        + Line("M-35 82C-31 66 -22 54 -10 50", 4, "#d0457f") + Line("M0 40V56M27 62L37 54M35 104H46M26 130L34 140M0 140V151M-26 130L-34 140M-35 104H-46M-27 62L-37 54", 3, Gold)
        + Shape("M0 54C26 54 35 80 35 104C35 128 20 140 0 140C-20 140 -35 128 -35 104C-35 80 -26 54 0 54Z", "#5c1140")
        + Line("M0 78L17 88V110L0 120L-17 110V88ZM0 78V56M17 88L29 74M17 110L30 122M0 120V138M-17 110L-30 122M-17 88L-29 74", 3, "#c2417c")
        + Line("M0 54C26 54 35 80 35 104C35 128 20 140 0 140C-20 140 -35 128 -35 104C-35 80 -26 54 0 54Z", 3, Gold);

    static string HatStand(double x, double floor)
    {
        const string wood = "M0 -4V-262M0 -232C-20 -230 -32 -236 -36 -250M0 -232C20 -230 32 -236 36 -250M0 -206C-14 -204 -22 -208 -26 -218M0 -206C14 -204 22 -208 26 -218M-32 0Q-8 -10 0 -34Q8 -10 32 0";
        const string scarf = "M22 -214Q32 -226 42 -214C46 -180 44 -140 52 -94L32 -90C26 -130 24 -170 22 -214Z";
        return At(x, floor, Line(wood, 10) + Line(wood, 5, Wood)
            // A scarf, a top hat, a boater and an umbrella.
            + Shape("M24 -210C22 -180 18 -160 16 -134L34 -132C36 -160 38 -180 40 -210Z", Purple) + Line("M19 -133v9M25 -132v9M31 -132v9M35 -90l1 10M41 -91l1 10M48 -92l1 10", 2.5)
            + Shape(scarf, PurpleLight) + Clip(scarf, Line("M18 -192L50 -196M18 -164L50 -168M20 -136L52 -140M24 -108L56 -113", 9, Paper)) + Line(scarf)
            + Shape("M-21 -268L-24 -312Q0 -318 24 -312L21 -268Z", Night) + Fill("M-20.5 -282H20.5L20 -270H-20Z", Rose) + Line("M-17 -304V-288", 3, "#8a4a7c") + Shape("M-34 -270Q0 -260 34 -270Q30 -258 0 -257Q-30 -258 -34 -270Z", Night)
            + Turn(-14, -40, -244, Shape("M-58 -246V-262Q-40 -267 -22 -262V-246Z", GoldLight) + Fill("M-56.7 -253H-23.3V-247H-56.7Z", Bad) + Shape("M-70 -246Q-40 -251 -10 -246Q-12 -238 -40 -238Q-68 -238 -70 -246Z", GoldLight))
            + Line("M-26 -216V-206q-2 6 -8 5", 5) + Shape("M-26 -196L-38 -104Q-32 -98 -26 -104Q-20 -98 -14 -104Z", Teal) + Line("M-26 -190V-106", 2, TealDeep) + Line("M-26 -98V-82", 4));
    }

    static string FoldingScreen(double x, double floor)
    {
        (double X, double Top, double Low)[] folds = [(-104, -252, -8), (-36, -270, 4), (34, -252, -8), (104, -270, 4)];
        return At(x, floor, Each(3, i =>
        {
            var (a, b) = (folds[i], folds[i + 1]);
            string Panel(double rim) => $"M{a.X + rim} {a.Top + rim}Q{(a.X + b.X) / 2} {Math.Min(a.Top, b.Top) - 16 + rim} {b.X - rim} {b.Top + rim}V{b.Low - rim}L{a.X + rim} {a.Low - rim}Z";
            double middle = (a.X + b.X) / 2;
            return Shape(Panel(0), i % 2 == 0 ? Gold : GoldDeep) + Shape(Panel(8), i % 2 == 0 ? TealLight : Teal, 2)
                // A branch in blossom.
                + Clip(Panel(9), Line($"M{a.X} {-60 - i * 38}C{middle - 10} {-66 - i * 44} {middle + 6} {-110 - i * 30} {b.X} {-98 - i * 38}M{middle} {-84 - i * 38}q2 -26 18 -34", 4, WoodDeep)
                    + Each(5, flower => Dot(a.X + 14 + flower * 11, -82 - i * 38 - flower * 29 % 44, 6.5, flower % 2 == 0 ? Blush : RoseLight) + Dot(a.X + 14 + flower * 11, -82 - i * 38 - flower * 29 % 44, 2, Rose)));
        })
            // A dressing gown, thrown over the top.
            + Shape("M-30 -272C-14 -284 12 -280 26 -264L30 -166Q19 -156 9 -167Q-2 -156 -13 -167Q-22 -158 -30 -166Z", PurpleLight) + Fill("M12 -274L24.8 -263L28.6 -166Q19 -158 12 -166Z", Purple) + Line("M-16 -268L-15 -178M2 -270L1 -180", 2.5, Purple));
    }

    static string HatBoxes(double x, double floor) => At(x, floor, Furniture.HatBox(0, 0, 66, 40, Gold, Paper, GoldDeep) + Furniture.HatBox(4, -46, 50, 32, Rose, RoseLight, RoseDeep));
}
