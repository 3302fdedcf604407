using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Money, buttons and signs of the interface.
static partial class IconPictures
{
    static string Note(string colour) => Wire("M24 46V14L50 8V40", 6) + Shape("M24 14L50 8V17L24 23Z", Ink, 4) + Ball(17, 47, 8, colour) + Ball(43, 41, 8, colour);
    static string Speaker => Form("M6 23H17L32 9V55L17 41H6Z", Paper) + Fill("M30 14V50L20 41Z", PaperDeep);
    static string HeartIcon(string face, string deep, string glint) =>
        Form(HeartPath, face) + Fill("M55 19C58 30 52 41 32 54.5C44 42 50 32 50 15C53 16 54.5 17 55 19Z", deep) + Wire("M14 25C13 19 17 15 21 15", 4.5, glint);
    static string CoinIcon => Ball(32, 32, 26, Gold) + Fill("M53 20A24 24 0 0 1 19 52A28 28 0 0 0 53 20Z", GoldDeep) + Ring(32, 32, 18.5, 3, GoldDeep) + Love(32, 33, 23, GoldDeep) + Wire("M13 25A20 20 0 0 1 22 15", 4.5, "#fff3c4");
    static string PearlIcon => Form("M5 33C2 30 5 26 9 27C10 22 16 21 19 25H45C48 21 54 22 55 27C59 26 62 30 59 33C56 50 45 60 32 60C19 60 8 50 5 33Z", "#ff86a6")
        + Fill("M57 35C54 49 44 58 32 58C42 52 48 44 49 34Z", Rose) + Wire("M18 44L24 56M32 46V58M46 44L40 56", 3.5, RoseDeep)
        + Ball(32, 25, 20, "#fbeaf1") + Fill("M50 24A18 18 0 0 1 20 38.5A22 22 0 0 0 46 13Q50 18 50 24Z", "#d9b3d2") + Oval(25, 18, 6.5, 4.5, "#fff", turn: -35);
    static string StarIcon => Form(StarPath, Gold) + Fill("M38 23L56 25.5L43 36L47 53L32 44.5C40 40 42 32 38 23Z", GoldDeep) + Wire("M27 25L30 18", 4.5, "#fff3c4");
    static string ClockIcon => Wire("M32 6V12", 6) + Ball(32, 34, 24, Paper) + Fill("M51 22A22 22 0 0 1 20 52A26 26 0 0 0 51 22Z", PaperDeep) + Wire("M32 20V35L42 40", 5) + Wire("M26 5H38", 6);
    static string InsightIcon => Form("M22 44C22 36 12 34 12 22C12 10 21 4 32 4C43 4 52 10 52 22C52 34 42 36 42 44Z", Gold) + Fill("M50 20C50 32 40 34 40 42H32C34 34 44 28 42 10C47 12 50 16 50 20Z", GoldDeep)
        + Form("M23 45H41V52L36 59H28L23 52Z", PaperDeep) + Love(30, 23, 15, Paper);
    static string ThumbIcon => Form("M6 30H18V56H6Z", Teal) + Form("M18 32L30 8C38 7 39 14 36 24H52C59 25 58 33 54 34C58 37 57 43 52 43C55 47 52 51 48 51C49 55 46 57 42 57H26L18 53Z", "#ffd9b0");
    static string Person(string shirt, string skin, string hair) => Form("M8 61C8 44 18 38 32 38C46 38 56 44 56 61Z", shirt) + Ball(32, 23, 15, skin) + Form("M17 22C16 4 48 4 47 22C38 20 30 18 26 14C24 18 21 21 17 22Z", hair);

    static readonly Dictionary<string, string> Interface = new()
    {
        ["coin"] = CoinIcon,
        ["pearl"] = PearlIcon,
        ["star"] = StarIcon,
        ["star_half"] = Form(StarPath, "#f7dc93"),
        ["star_empty"] = Form(StarPath, PaperDeep),
        ["heart"] = HeartIcon(Rose, RoseDeep, "#ffc0cd"),
        ["heart_broken"] = HeartIcon(Teal, TealDeep, "#7fd0c4") + Shape("M32 18L25 29L36 36L28 46L32 57L30 46L41 35L30 28Z", Paper, 3),
        ["shop"] = Form("M10 24H54L50 57H14Z", Rose) + Fill("M52 26L48 55H34C42 46 44 36 44 26Z", RoseDeep) + Wire("M21 30V18C21 4 43 4 43 18V30", 5) + Love(32, 42, 17, Paper),
        ["settings"] = Cog(8) + Cog(0) + Dot(32, 32, 19, Paper) + Ball(32, 32, 8, Velvet),
        ["back"] = Form("M30 9L7 32L30 55V42H56V22H30Z", Paper),
        ["next"] = Form("M34 9L57 32L34 55V42H8V22H34Z", Paper),
        ["up"] = Form("M9 30L32 7L55 30H42V56H22V30Z", Paper),
        ["down"] = Form("M9 34L32 57L55 34H42V8H22V34Z", Paper),
        ["cancel"] = Sign("M16 16L48 48M48 16L16 48"),
        ["accept"] = Sign("M12 34L26 48L52 17"),
        ["plus"] = Sign("M32 13V51M13 32H51"),
        ["minus"] = Sign("M13 32H51"),
        ["lock"] = Wire("M20 30V20C20 4 44 4 44 20V30", 13) + Wire("M20 30V20C20 4 44 4 44 20V30", 5.5, PaperDeep) + Form("M11 29H53V57H11Z", Gold) + Fill("M51 31V55H32C42 48 44 40 44 31Z", GoldDeep) + Dot(32, 40, 4.5, Ink) + Wire("M32 40V48", 5),
        ["clock"] = ClockIcon,
        ["missions"] = Form("M14 8H50V57H14Z", Paper) + Form("M23 4H41V14H23Z", Gold) + Wire("M22 27L26 31L32 23M22 43L26 47L32 39", 4.5, Rose) + Wire("M38 28H44M38 44H44", 4.5),
        ["heartscope"] = Form("M8 20H56V57H8Z", Teal) + Fill("M54 22V55H34C46 46 47 34 47 22Z", TealDeep) + Wire("M18 20V10M46 20V10", 5) + Ball(18, 9, 5, Gold, 3.5) + Ball(46, 9, 5, Gold, 3.5)
            + Shape("M15 28H49V44H15Z", Paper, 3) + Wire("M18 36H24L28 31L33 41L37 36H46", 3.5, Rose) + Dot(20, 51, 2.5, Gold) + Dot(29, 51, 2.5, Gold) + Dot(38, 51, 2.5, Gold),
        ["friends"] = Friends,
        ["add_friend"] = Small(Person(Rose, "#f0b58a", "#7a3b1e"), 26, 34, .86) + Small(Sign("M32 13V51M13 32H51", 13), 49, 17, .46),
        ["crown"] = Form("M8 50L5 18L20 31L32 10L44 31L59 18L56 50Z", Gold) + Fill("M57 22L54.5 48H32C44 44 48 36 46 32Z", GoldDeep) + Dot(32, 39, 4.5, Rose),
        ["thumb"] = ThumbIcon,
        ["eye"] = Form("M3 32C14 14 50 14 61 32C50 50 14 50 3 32Z", Paper) + Ball(32, 32, 11, Teal, 3.5) + Dot(32, 32, 5, Ink) + Dot(28.5, 28, 3, "#fff"),
        ["pause"] = Form("M14 10H27V54H14ZM37 10H50V54H37Z", Paper),
        ["fast_forward"] = Form("M6 11L32 32L6 53ZM32 11L58 32L32 53Z", Paper),
        ["info"] = Wire("M32 28V48", 17) + Wire("M32 14V15", 18) + Wire("M32 28V48", 9, Paper) + Wire("M32 14V15", 10, Paper),
        ["help"] = Wire("M20 20C21 6 45 7 44 22C43 31 33 31 32 40M32 54V54.5", 18) + Wire("M20 20C21 6 45 7 44 22C43 31 33 31 32 40M32 54V54.5", 9.5, Paper),
        ["video"] = Form("M6 14H58V50H6Z", Teal) + Fill("M56 16V48H36C48 40 50 26 50 16Z", TealDeep) + Shape("M25 21L43 32L25 43Z", Paper, 3.5),
        ["edit"] = Form("M8 56L12 42L42 10L54 22L23 52Z", Gold) + Form("M42 10L47 5C51 2 62 12 58 17L54 22Z", Rose) + Form("M8 56L12 42L23 52Z", Paper),
        ["xp"] = Form("M32 4L58 32L32 60L6 32Z", Purple) + Fill("M56 32L32 57.5L26 52C40 44 44 30 36 8.5Z", PurpleDeep) + Star(32, 32, 29, GoldLight, 0),
        ["tap_hand"] = Limbs(Paper, 8, ("M38 50V40", 20), ("M22 36V8", 8.5), ("M22 38L38 44", 12), ("M32 38V28", 8.5), ("M41 39V30", 8.5), ("M49 42V34", 7.5), ("M24 46L12 34", 8))
            + Wire("M30 33V27M39 34V29", 2.5, "#e6c6bd") + Form("M24 49H52V61H24Z", Rose),
        ["sound"] = Speaker + Wire("M40 22C46 27 46 37 40 42M47 14C58 23 58 41 47 50", 5),
        ["music"] = Note(Rose),
        ["voice"] = Form("M32 8C50 8 59 17 59 29C59 42 48 49 34 49L17 59L20 47C10 44 5 37 5 29C5 17 14 8 32 8Z", Paper) + Fill("M17 24H47C45 43 19 43 17 24Z", Velvet) + Fill("M23 36C27 31 37 31 41 36C36 40 28 40 23 36Z", Rose),
        ["language"] = Ball(32, 32, 25, Teal) + Fill("M9 27C18 20 24 24 28 16C32 12 36 10 34 8.6C20 7 10 15 9 27ZM34 30C42 26 52 28 54.5 34C54 46 45 54 37 55C40 46 30 40 34 30Z", Good) + Wire("M14 22A20 20 0 0 1 22 14", 4, "#a8e0d4"),
        ["mail"] = Form("M5 13H59V51H5Z", Paper) + Fill("M57 15V49H40C52 40 54 26 53 15Z", PaperDeep) + Wire("M6 15L32 36L58 15", 4) + Love(32, 36, 20, Rose),
        ["search"] = Wire("M40 41L55 56", 14) + Wire("M40 41L55 56", 5.5, Gold) + Ball(26, 26, 20, "#bfe6ea") + Wire("M15 24A12 12 0 0 1 24 14", 4.5, "#fff"),
        ["bin"] = Form("M13 18H51L47 58H17Z", PaperDeep) + Wire("M25 29L26 48M39 29L38 48", 4) + Form("M8 11H56V19H8Z", Paper) + Wire("M25 10V5H39V10", 5),
        ["random"] = Form("M32 4L58 17V46L32 60L6 46V17Z", Rose) + Fill("M57 18V45.5L32 58.5V31Z", RoseDeep) + Wire("M7 18L32 31L57 18M32 31V58") + Oval(32, 17, 6, 3.5, Paper) + Oval(19, 38, 3.5, 5, Paper) + Oval(41, 35, 3.2, 4.6, Paper) + Oval(49, 45, 3.2, 4.6, Paper),
        ["person"] = Person(Teal, "#f0b58a", "#5b2a1a"),
        ["infinity"] = Sign("M32 32C24 20 10 20 10 32C10 44 24 44 32 32C40 20 54 20 54 32C54 44 40 44 32 32Z", 7),
        ["point_green"] = Point(Good, Wire("M32 20V44M20 32H44", 8, Paper)),
        ["point_red"] = Point(Bad, Wire("M23 23L41 41M41 23L23 41", 8, Paper)),
    };

    static string Friends => Ball(22, 22, 11, "#f0b58a") + Form("M4 56C4 40 12 34 22 34C32 34 40 40 40 56Z", Gold) + Ball(44, 26, 10, "#a4643c") + Form("M28 57C28 43 36 38 44 38C52 38 60 43 60 57Z", Rose);
    static string Point(string colour, string sign) => Ball(32, 32, 26, colour, 6) + sign;
    static string Cog(double line) => Each(4, i => $"""<rect x="25.5" y="4.5" width="13" height="55" rx="4" transform="rotate({i * 45} 32 32)" fill="{Paper}"{(line > 0 ? $" stroke=\"{Ink}\" stroke-width=\"{line}\"" : "")}/>""");
}
