using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// What the prop store keeps beside the boosters, in the shade, as it cannot be clicked. Two pictures need less memory than one,
/// which would hold the empty middle, too.
static class PropStorePictures
{
    /// Tops of the boards. The game draws them, except for the lowest.
    const double upperBoard = 214, middleBoard = 324, lowerBoard = 434, floor = 700;

    public static IEnumerable<Picture> All()
    {
        yield return new("props_left", Frame.Wide, Board(-500, -52)
            + Prop(-392, upperBoard, Gramophone) + Prop(-262, upperBoard, Swan) + Prop(-112, upperBoard, Books((14, 52, Teal), (18, 62, Velvet), (12, 46, GoldDeep), (20, 56, Purple), (13, 60, Leaf)))
            + Prop(-412, middleBoard, HatBoxes(Purple, PurpleLight, Gold)) + Prop(-300, middleBoard - 30, Masks) + Prop(-196, middleBoard, Drum) + Prop(-92, middleBoard, OilLamp)
            + Prop(-402, lowerBoard, Crown) + Prop(-272, lowerBoard, Wig) + Prop(-140, lowerBoard, OperaGlasses)
            + Prop(-350, floor, Moon) + Prop(-160, floor, Trunk));
        yield return new("props_right", Frame.Wide, Board(484, 932)
            + Prop(546, upperBoard, HatBoxes(Rose, RoseLight, Teal)) + Prop(664, upperBoard, Trumpet) + Prop(808, upperBoard, Ship)
            + Prop(540, middleBoard, Books((20, 50, Bad), (14, 60, Paper), (17, 44, TealDeep))) + Prop(648, middleBoard, Bottles) + Prop(814, middleBoard, Fan)
            + Prop(562, lowerBoard, Globe) + Prop(712, lowerBoard, Lute) + Prop(842, lowerBoard, Hourglass)
            + Prop(552, floor, Posters) + Prop(690, floor, Throne) + Prop(832, floor, Spotlight));
    }

    /// The farther from the middle, the darker.
    static string Prop(double x, double y, string drawing) => At(x, y, Shade.Over(drawing, "#4d2019", .44 + Math.Abs(x - 216) / 3200));

    static string Board(double left, double right)
    {
        string brackets = Each(new[] { left + 90, right - 90 }, x => Shape($"M{x - 8} {floor + 12}H{x + 8}V{floor + 34}Q{x} {floor + 46} {x - 8} {floor + 34}Z", "#8a4526"));
        return Patch(left, floor + 12, right - left, 16, Ink, 0, .31) + brackets + Box(left, floor, right - left, 13, "#d97a45", 2) + Line($"M{left + 4} {floor + 4}H{right - 4}", 2.5, "#f0a070");
    }

    static string Books(params (double Width, double Height, string Colour)[] books)
    {
        double right = -books.Sum(book => book.Width) / 2;
        return Each(books, book =>
        {
            right += book.Width;
            double x = right - book.Width;
            return Box(x, -book.Height, book.Width, book.Height, book.Colour, 2) + Line($"M{x + 4} {-book.Height + 10}h{book.Width - 8}M{x + 4} {-book.Height + 16}h{book.Width - 8}M{x + 4} -9h{book.Width - 8}", 2, GoldLight);
        });
    }

    static string HatBoxes(string lower, string upper, string lid) => Furniture.HatBox(0, 0, 72, 38, lower, upper, lid) + Furniture.HatBox(-3, -42, 52, 28, lid, Paper, lower);

    static string Gramophone =>
        Box(-40, -34, 80, 34, Wood, 4) + Line("M-32 -26H32M-32 -8H32", 2.5, WoodDeep) + Oval(-4, -37, 31, 5, Night, 2.5) + Line("M40 -16h9v-9", 3.5)
        + Shape("M28 -36C46 -48 42 -74 18 -82L0 -66C18 -62 26 -52 20 -38Z", GoldDeep)
        + Turn(-38, -2, -88, Oval(-2, -88, 44, 30, Gold, 2.5) + Oval(-2, -90, 34, 21, GoldDeep, 2) + Line("M-2 -90L-33 -96M-2 -90L-18 -108M-2 -90L14 -108M-2 -90L29 -96M-2 -90L-24 -78M-2 -90L20 -78", 2, Gold) + Dot(-2, -90, 6, Night));

    // A stuffed swan, in a tutu and ballet shoes.
    static string Swan =>
        Line("M-8 -2V-34M9 -2V-34", 7) + Line("M-8 -2V-34M9 -2V-34", 3, Poor) + Shape("M-13 -12H-3L-6 0H-10ZM4 -12H14L11 0H7Z", Rose, 2)
        + Shape("M-22 -42C-44 -60 -42 -74 -46 -84C-34 -82 -26 -88 -12 -86C18 -90 26 -66 18 -42Z", "#fff")
        + Line("M8 -80C22 -92 -6 -106 4 -122C10 -130 20 -128 23 -122", 13) + Line("M6 -72L8 -80C22 -92 -6 -106 4 -122C10 -130 20 -128 23 -122", 8, "#fff")
        + Shape("M25 -127L42 -119L25 -115Z", Poor, 2) + Dot(20, -123, 2, Ink) + Line("M-32 -74C-18 -58 -4 -60 6 -68M-24 -64C-14 -54 -6 -56 0 -58", 2.5, Off)
        + Shape("M-56 -34C-44 -54 -20 -56 0 -56C20 -56 44 -54 54 -34Q46 -24 38 -32Q29 -22 20 -31Q10 -22 0 -31Q-10 -22 -20 -31Q-30 -22 -38 -32Q-48 -24 -56 -34Z", RoseLight)
        + Line("M-38 -36L-18 -50M-18 -36L-8 -50M2 -36V-50M22 -36L12 -50M40 -37L22 -50", 2, Rose);

    static string Masks => Turn(-12, -22, 0, At(-22, -2, Furniture.Mask(Gold, true))) + Turn(10, 24, 0, At(26, 2, Furniture.Mask(Paper, false)));

    static string Drum => Shape("M-36 -44V-8Q0 6 36 -8V-44Z", Bad) + Line("M-34 -38L-22 -6L-10 -34L2 -3L14 -34L26 -7L34 -38", 3, Paper) + Oval(0, -45, 37, 9, Paper, 2.5) + Line("M-20 -52L14 -60M20 -50L-10 -64", 5) + Line("M-20 -52L14 -60M20 -50L-10 -64", 2, GoldLight);

    static string OilLamp =>
        Shape("M-20 0Q-18 -8 -6 -10V-18H6V-10Q18 -8 20 0Z", GoldDeep) + Shape("M-22 -30C-22 -16 22 -16 22 -30C22 -40 -22 -40 -22 -30Z", Teal) + Box(-10, -44, 20, 7, Gold, 2)
        + Shape("M-8 -44C-20 -56 -16 -66 -7 -72V-86H7V-72C16 -66 20 -56 8 -44Z", "#e9f1ee") + Line("M-9 -54q-2 -6 3 -12", 2.5, "#fff");

    static string Globe =>
        Shape("M-20 0Q-16 -9 -4 -10V-16H4V-10Q16 -9 20 0Z", Wood) + Line("M-12 -78A31 31 0 1 1 -28 -34", 7) + Line("M-12 -78A31 31 0 1 1 -28 -34", 3, Gold)
        + Disc(0, -46, 26, TealLight) + Fill("M-22 -54C-14 -66 0 -68 4 -62C6 -54 -6 -56 -6 -48C-4 -40 -14 -38 -18 -42ZM8 -50C16 -56 22 -52 23 -44C22 -34 14 -28 10 -34C6 -40 4 -46 8 -50Z", Leaf);

    static string Crown =>
        Shape("M-40 -4C-46 -14 -40 -22 -30 -20H30C40 -22 46 -14 40 -4C30 2 -30 2 -40 -4Z", Velvet) + Disc(-42, -6, 4, Gold, 2) + Disc(42, -6, 4, Gold, 2)
        + Shape("M-26 -20L-32 -54L-14 -38L0 -62L14 -38L32 -54L26 -20Z", Gold) + Each(new[] { (-32, -56), (0, -64), (32, -56) }, tip => Disc(tip.Item1, tip.Item2, 4, Rose, 2)) + Line("M-24 -28H24", 3, GoldDeep) + Disc(0, -30, 4, TealLight, 2);

    static string OperaGlasses =>
        Line("M26 -20L40 -2", 7) + Line("M26 -20L40 -2", 3, Gold) + Shape("M-30 0L-24 -34H-6L-3 0ZM30 0L24 -34H6L3 0Z", Purple) + Box(-8, -26, 16, 9, Gold, 2, 2) + Box(-26, -40, 22, 8, Gold, 3) + Box(4, -40, 22, 8, Gold, 3) + Line("M-23 -8L-20 -26M10 -8L11 -26", 2.5, PurpleLight);

    static string Wig =>
        Shape("M-16 0Q-12 -8 -5 -10V-24H5V-10Q12 -8 16 0Z", Wood) + Shape("M-14 -30C-20 -60 20 -60 14 -30C10 -18 -10 -18 -14 -30Z", PaperDeep)
        + Shape("M-16 -30C-30 -28 -32 -42 -26 -48C-32 -60 -22 -70 -16 -72C-14 -86 14 -86 16 -72C24 -70 32 -60 26 -48C32 -42 30 -28 16 -30C18 -44 12 -54 0 -54C-12 -54 -18 -44 -16 -30Z", Paper)
        + Line("M-22 -46q6 -4 10 2M12 -44q4 -6 10 -2M-16 -70q6 -2 8 6M16 -70q-6 -2 -8 6M0 -80V-58", 2.2, Off) + Shape("M0 -70L-10 -76V-64ZM0 -70L10 -76V-64Z", Rose, 2);

    static string Bottles =>
        Shape("M-40 0V-26C-40 -34 -30 -36 -30 -42V-54H-20V-42C-20 -36 -10 -34 -10 -26V0Z", Leaf) + Box(-31, -60, 12, 8, Wood, 2, 2) + Heart(-25, -16, 15, Paper, 0)
        + Shape("M10 0C-10 -4 -8 -32 5 -36V-48H15V-36C28 -32 30 -4 10 0Z", Rose) + Box(4, -54, 12, 8, Wood, 2, 2) + Line("M0 -22q2 -6 6 -7", 3, RoseLight)
        + Shape("M32 0V-40Q32 -46 36 -48V-66H44V-48Q48 -46 48 -40V0Z", Purple) + Line("M37 -38V-12", 3, PurpleLight);

    static string Trumpet => Line("M-54 -20H34M-20 -20C-44 -20 -44 -4 -20 -4H10C30 -4 30 -20 10 -20", 9) + Shape("M30 -25C44 -26 52 -34 58 -42V2C52 -6 44 -14 30 -15Z", Gold) + Line("M-54 -20H34M-20 -20C-44 -20 -44 -4 -20 -4H10C30 -4 30 -20 10 -20", 4.5, Gold) + Line("M-12 -24V-34M0 -24V-34M12 -24V-34", 5) + Box(-60, -25, 8, 10, GoldDeep, 2, 2);

    static string Fan =>
        Shape("M0 -4L-62 -30C-54 -62 -28 -78 0 -78C28 -78 54 -62 62 -30Z", Rose) + Fill("M-60 -30C-53 -60 -28 -76.5 0 -76.5C28 -76.5 53 -60 60 -30L47 -25C40 -46 22 -60 0 -60C-22 -60 -40 -46 -47 -25Z", RoseLight)
        + Line("M0 -4L-46 -54M0 -4L-25 -71M0 -4V-77M0 -4L25 -71M0 -4L46 -54", 2.5, RoseDeep) + Line("M0 -4L-62 -30M0 -4L62 -30", 4) + Disc(0, -5, 5, Gold, 2);

    static string Lute => Turn(62, 0, 0, At(-33, 22,
        Shape("M-5 -62L-3 -112H3L5 -62Z", WoodDeep) + Turn(-24, 0, -112, Box(-6, -132, 12, 22, Wood, 3) + Line("M-11 -127H11M-11 -118H11", 3)) + Shape("M0 -68C10 -62 30 -46 30 -24C30 -6 16 2 0 2C-16 2 -30 -6 -30 -24C-30 -46 -10 -62 0 -68Z", Poor)
        + Disc(0, -32, 8, Night, 2) + Box(-13, -13, 26, 5, WoodDeep, 1, 2) + Line("M-3 -108V-12M3 -108V-12", 1.5, GoldLight)));

    static string Hourglass =>
        Shape("M-17 -8C-17 -26 -4 -32 -4 -38C-4 -44 -17 -50 -17 -68H17C17 -50 4 -44 4 -38C4 -32 17 -26 17 -8Z", "#e9f1ee") + Fill("M-12 -58H12C10 -50 3 -46 0 -40C-3 -46 -10 -50 -12 -58ZM-15 -10C-12 -18 -4 -20 0 -24C4 -20 12 -18 15 -10Z", GoldDeep)
        + Line("M-22 -8V-68M22 -8V-68", 5) + Box(-27, -8, 54, 8, Wood, 3) + Box(-27, -76, 54, 8, Wood, 3);

    static string Ship =>
        Line("M-26 -30V-104M14 -30V-116M48 -34L70 -48", 4.5) + Shape("M-26 -98C-2 -92 -2 -48 -26 -42C-18 -60 -18 -80 -26 -98Z", Paper) + Shape("M14 -110C46 -102 46 -48 14 -42C22 -62 22 -90 14 -110Z", Paper) + Heart(29, -76, 18, Bad, 0)
        + Shape("M14 -124L34 -119L14 -113ZM-26 -112L-10 -107L-26 -102Z", Rose, 2) + Shape("M-62 -46L-50 -36H62C54 -18 46 -10 38 -8H-38C-50 -12 -58 -28 -62 -46Z", Wood) + Line("M-50 -26H52", 3, GoldLight) + Each(4, i => Disc(-30 + i * 20, -17, 3.4, Night, 1.8))
        + Shape("M-68 0Q-62 -14 -52 -8Q-44 -18 -34 -8Q-26 -18 -16 -8Q-8 -18 2 -8Q10 -18 20 -8Q28 -18 38 -8Q46 -18 56 -8Q66 -14 70 0Z", Teal);

    // A crescent of papier-mâché, asleep.
    static string Moon =>
        Line("M-8 0L26 -90", 10) + Line("M-8 0L26 -90", 5, Wood) + Shape("M36 -206C-40 -214 -88 -160 -84 -98C-80 -36 -24 6 50 -14C10 -22 -12 -54 -12 -74L2 -84L-12 -96C-16 -136 2 -182 36 -206Z", GoldLight, 3)
        + Fill("M-70 -56C-52 -14 -6 4 46 -13C10 -22 -8 -48 -10.5 -66C-24 -30 -54 -34 -70 -56Z", Gold) + Line("M-44 -110q10 9 20 0M-38 -62q8 9 20 2", 3.5) + Dot(-46, -84, 9, RoseLight, .7)
        + Line("M36 -204V-150", 2) + Star(36, -138, 30, Gold);

    static string Trunk =>
        Box(-78, -76, 156, 76, WoodDeep, 6) + Shape("M-82 -74C-82 -108 -60 -112 -44 -112H44C60 -112 82 -108 82 -74Z", Wood) + Each(new[] { -46, 34 }, x => Box(x, -111, 12, 110, GoldDeep, 2, 2)) + Box(-12, -84, 24, 26, Gold, 4) + Dot(0, -72, 3.5, Ink) + Line("M0 -71V-64", 3)
        // Somebody's sleeve has been shut in.
        + Shape("M50 -74H74L80 -34Q70 -28 60 -33Z", Rose) + Shape("M58 -36Q70 -30 82 -37L84 -28Q72 -20 60 -27Z", Paper, 2)
        + At(-4, -112, Shape("M-22 -2L-26 -44Q0 -50 26 -44L22 -2Z", Night) + Fill("M-21.5 -16H21.5L21 -4H-21Z", Rose) + Shape("M-38 -4Q0 6 38 -4Q32 6 0 7Q-32 6 -38 -4Z", Night));

    static string Posters =>
        Each(new (double X, double Height, double Lean, string Colour)[] { (-16, 136, -7, Paper), (16, 128, 9, PaperDeep), (0, 150, 1, RoseLight), (-8, 108, -3, TealLight), (12, 104, 4, GoldLight) }, roll =>
            Turn(roll.Lean, roll.X, 0, Box(roll.X - 9, -roll.Height, 18, roll.Height, roll.Colour, 2) + Oval(roll.X, -roll.Height, 9, 4, Paper, 2) + Line($"M{roll.X - 3} {-roll.Height}q3 -2 6 0", 1.8)))
        + Shape("M-36 -64H36L28 0H-28Z", Wood) + Line("M-32 -46H32M-30 -28H30M-28 -12H28M-18 -60L-14 -4M0 -60V-4M18 -60L14 -4", 3, WoodDeep) + Box(-40, -70, 80, 11, Poor, 5);

    static string Throne =>
        Shape("M-48 0V-178C-48 -206 -26 -204 -18 -220Q0 -238 18 -220C26 -204 48 -206 48 -178V0H34V-34H-34V0Z", GoldDeep, 3) + Shape("M-35 -84V-172C-35 -192 -16 -194 0 -206C16 -194 35 -192 35 -172V-84Z", Velvet)
        + Line("M-18 -180L0 -162L18 -180M-18 -144L0 -162L18 -144L0 -126L-18 -144M-18 -108L0 -126L18 -108", 2.5, VelvetDeep) + Each(new[] { (0, -162), (0, -126), (-18, -144), (18, -144) }, knob => Dot(knob.Item1, knob.Item2, 3, Gold))
        + Heart(0, -218, 17, Rose, 2) + Box(-42, -84, 84, 24, Velvet, 9) + Box(-46, -62, 92, 24, Gold, 3) + Line("M-36 -50H36", 3, GoldDeep)
        + Each(new[] { -1, 1 }, side => Shape($"M{side * 38} -62V-104H{side * 58}V-62Z", Gold) + Box(side * 48 - 15, -114, 30, 13, Rose, 6));

    static string Spotlight =>
        Line("M0 -96V-4M0 -70L-40 0M0 -70L40 0M-20 -34H20", 9) + Line("M0 -96V-4M0 -70L-40 0M0 -70L40 0M-20 -34H20", 4, Off)
        + Turn(-16, 0, -130, Shape("M-26 -162H26C46 -160 46 -100 26 -98H-26Z", Night) + Line("M-4 -156V-104M10 -156V-104M24 -154V-106", 3, InkSoft) + Shape("M-26 -166C-40 -150 -40 -110 -26 -94Z", GoldLight) + Shape("M-26 -164L-54 -182V-160L-32 -150ZM-26 -96L-54 -78V-100L-32 -110Z", InkSoft)) + Disc(0, -102, 6, Gold);
}
