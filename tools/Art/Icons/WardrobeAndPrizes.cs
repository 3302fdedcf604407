using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Icons of clothes and prizes.
static partial class IconPictures
{
    const string peach = "#f3bd94", peachDeep = "#d99468";
    static string Hanger => Wire("M32 20V16C38 14 37 6 31 7", 4.5) + Wire("M32 21L57 41C60 45 57 48 53 48H11C7 48 4 45 7 41Z", 10) + Wire("M32 21L57 41C60 45 57 48 53 48H11C7 48 4 45 7 41Z", 4, Gold);
    static string Trophy(string face, string deep, string glint) => Wire("M16 12H5C4 26 12 32 20 32M48 12H59C60 26 52 32 44 32", 10) + Wire("M16 12H5C4 26 12 32 20 32M48 12H59C60 26 52 32 44 32", 3.6, face) + Form("M14 6H50C50 26 46 38 36 41V49H46V58H18V49H28V41C18 38 14 26 14 6Z", face) + Fill("M48 8C48 25 44 36 34 39V51H44V56H30V39C40 30 42 18 41 8Z", deep) + Wire("M20 13C20 20 21 25 23 28", 4, glint);

    static readonly Dictionary<string, string> Wardrobe = new()
    {
        ["hair"] = Form("M8 58C2 32 6 6 32 6C58 6 62 32 56 58C50 62 44 60 44 54C48 44 48 36 46 30C36 30 26 26 22 20C20 26 18 28 17 31C16 38 17 46 20 54C20 60 14 62 8 58Z", "#a4532a") + Wire("M30 12C20 13 14 20 13 30M40 12C48 15 52 24 52 36", 4, "#d98350"),
        ["facial"] = Form("M32 22C26 10 14 14 10 22C8 26 5 26 2 23C4 38 22 42 32 32C42 42 60 38 62 23C59 26 56 26 54 22C50 14 38 10 32 22Z", "#a4532a") + Form("M20 43C26 40 38 40 44 43C44 54 38 60 32 61C26 60 20 54 20 43Z", "#a4532a") + Wire("M14 26C18 31 23 32 27 29", 3.5, "#d98350"),
        ["inner"] = Form("M20 8C24 16 40 16 44 8L61 20L53 33L47 30V57H17V30L11 33L3 20Z", Rose) + Fill("M45.5 12L58.5 20.5L52.5 30.5L45 26.5V55H35C44 44 45 28 42 13Z", RoseDeep) + Love(30, 34, 17, Paper),
        ["outer"] = Form("M22 6L4 18L8 56H18V34V59H46V34V56H56L60 18L42 6Z", Teal) + Fill("M44 8L58 19L54.5 54H48V30L44 57H34V30Z", TealDeep) + Shape("M22 6L32 32L42 6L36 4H28Z", Paper, 3.5) + Wire("M32 32V58M18 34V26M46 34V26", 3.5) + Dot(27.5, 42, 2.4, Gold) + Dot(27.5, 50, 2.4, Gold),
        ["earrings"] = Each(new[] { 18, 46 }, x => Ring(x, 14, 6, 4.5) + Form($"M{x} 21L{x + 11} 42C{x + 11} 56 {x - 11} 56 {x - 11} 42Z", Purple) + Wire($"M{x - 5} 42C{x - 5} 46 {x - 3} 48 {x - 1} 48", 3.5, PurpleLight)),
        ["glasses"] = Wire("M5 26C4 18 10 14 14 16M59 26C60 18 54 14 50 16", 5) + Ball(18, 36, 14, "#bfe6ea", 7) + Ball(46, 36, 14, "#bfe6ea", 7) + Ring(18, 36, 14, 3, Rose) + Ring(46, 36, 14, 3, Rose) + Wire("M29 32C31 29 33 29 35 32", 5.5) + Wire("M11 36C11 32 14 29 17 29M39 36C39 32 42 29 45 29", 3.4, "#fff"),
        ["accessories"] = Each(new (double, double)[] { (6, 12), (9, 23), (15, 32), (23, 38), (41, 38), (49, 32), (55, 23), (58, 12) }, p => Ball(p.Item1, p.Item2, 5.2, Paper, 3)) + Heart(32, 46, 30, Rose, 4),
        ["hat"] = Form("M14 44C12 18 18 10 26 12C30 14 34 14 38 12C46 10 52 18 50 44Z", Gold) + Fill("M42 13C47 15 50 24 48.5 42H38C44 32 45 22 42 13Z", GoldDeep) + Form("M14 35C24 40 40 40 50 35V46H14Z", Velvet) + Form("M2 44C14 40 50 40 62 44C58 58 6 58 2 44Z", Gold),
        ["skin"] = Form("M10 16C22 8 42 8 54 16V40C54 52 42 59 32 60C22 59 10 52 10 40Z", "#ffd9b5") + Fill("M24.5 11.2L39.5 11.2V58.3Q32 61 24.5 58.3Z", "#c98a5a") + Fill("M39.5 11.2L52 17V40C52 50 46 55 39.5 57.2Z", "#7a4a30") + Wire("M10 16C22 8 42 8 54 16V40C54 52 42 59 32 60C22 59 10 52 10 40Z"),
        ["face"] = Form("M32 5C48 5 55 16 54 30C53 46 44 59 32 59C20 59 11 46 10 30C9 16 16 5 32 5Z", peach) + Fill("M44 9C58 22 52 48 33 57C46 42 48 24 44 9Z", peachDeep) + Dot(24, 30, 3.4, Ink) + Dot(40, 30, 3.4, Ink) + Wire("M25 43C29 47 35 47 39 43", 4),
        ["nose"] = Form("M32 5C39 18 56 32 56 45C56 56 45 58 41 52C37 60 27 60 23 52C19 58 8 56 8 45C8 32 25 18 32 5Z", peach) + Fill("M37 16C46 27 54 36 54 45C54 53 46 55 42 50C39 44 44 34 37 16Z", peachDeep) + Oval(18, 47, 4, 3, Ink) + Oval(46, 47, 4, 3, Ink) + Wire("M27 26C25 30 22 33 20 36", 4, "#ffe0c4"),
        ["mouth"] = Form("M3 30C14 18 24 14 32 21C40 14 50 18 61 30C52 46 42 52 32 52C22 52 12 46 3 30Z", Rose) + Fill("M10 31C22 28 42 28 54 31C46 39 18 39 10 31Z", Velvet) + Fill("M16 31.5C26 30 38 30 48 31.5L46 34H18Z", Paper) + Wire("M22 45C28 47 32 47 36 46", 4, RoseLight),
        ["eyes"] = Form("M3 36C12 16 52 16 61 36C50 52 14 52 3 36Z", Paper) + Ball(32, 35, 12, "#7a4a30", 3.5) + Dot(32, 35, 5.5, Ink) + Dot(28, 30, 3.4, "#fff") + Wire("M8 26L3 19M19 18L16 10M45 18L48 10M56 26L61 19", 4.5),
        ["eyebrows"] = Form("M3 36C8 22 20 18 29 26L27 33C19 27 11 30 6 38ZM61 36C56 22 44 18 35 26L37 33C45 27 53 30 58 38Z", "#7a3b1e"),
        ["make_up"] = Form("M20 30H44V59H20Z", Velvet) + Fill("M42 32V57H34V32Z", VelvetDeep) + Form("M23 20H41V31H23Z", Gold) + Form("M25 20V9L39 3V20Z", Rose) + Wire("M26 38V50", 3.5, VelvetLight),
        ["hanger"] = Hanger,
    };

    static string Parcel(string face, string deep, string ribbon) => Form("M8 26H56V58H8Z", face) + Fill("M54 28V56H38C48 48 50 38 50 28Z", deep) + Form("M4 16H60V28H4Z", face) + Form("M26 16H38V58H26Z", ribbon) + Form("M32 16C22 18 12 14 14 7C17 0 30 5 32 16ZM32 16C42 18 52 14 50 7C47 0 34 5 32 16Z", ribbon);

    /// The left half of a laurel wreath, leaf by leaf from below.
    static string Branch => Each(4, i => Turn(8 + i * 38, 32, 32, Shape("M38 56C33 46 23 46 14 52C20 63 32 65 38 56Z", i % 2 == 0 ? Good : Leaf, 3)));

    static readonly Dictionary<string, string> Prizes = new()
    {
        ["spin_token"] = Ball(32, 32, 26, Paper) + Each(8, i => Wedge(i, 8, 20.5, new[] { Rose, Gold, Teal, Paper }[i % 4])) + Ring(32, 32, 20.5, 3) + Ball(32, 32, 6.5, Paper, 3.5),
        ["premium_token"] = Form("M32 3L40 9L50 8L53 18L61 24L57 33L60 43L51 48L47 57L37 55L32 61L27 55L17 57L13 48L4 43L7 33L3 24L11 18L14 8L24 9Z", Gold) + Ball(32, 32, 18, Purple, 3.5) + Fill("M47 24A16.5 16.5 0 0 1 23 46A20 20 0 0 0 47 24Z", PurpleDeep) + Star(32, 31.5, 29, GoldLight, 0),
        ["gift"] = Parcel(Rose, RoseDeep, Gold),
        ["booster_pack"] = Parcel(Teal, TealDeep, Paper) + Small(Ball(32, 32, 28, Gold, 7) + Wire("M32 17V47M17 32H47", 10, Paper), 50, 50, .42),
        ["clothing_tier"] = Hanger + Small(StarIcon, 48, 49, .5),
        ["map_plot"] = Form("M4 44L32 32L60 44L32 58Z", Good) + Fill("M32 57L59 44L56 42L32 53Z", Leaf) + Wire("M32 46V26", 9) + Wire("M32 46V26", 4, Wood) + Form("M14 6H50V27H14Z", Gold) + Love(32, 17, 16, RoseDeep),
        ["prestige"] = Branch + $"""<g transform="matrix(-1 0 0 1 64 0)">{Branch}</g>""" + Star(32, 30, 38, Gold, 3),
        ["star_bank"] = Form("M18 48L15 58H24L26 50ZM40 50L42 58H51L48 48Z", skinGreen) + Form("M46 44V34C46 24 62 24 62 34C62 42 56 44 54 48Z", skinGreen) + Dot(56.5, 33, 2.4, Ink) + Form("M4 46C2 26 14 14 27 14C40 14 52 26 50 46C38 52 16 52 4 46Z", Rose) + Fill("M38 18C50 26 50 36 48.5 44.5C45 46.5 40 47.5 35 48C43 38 44 26 38 18Z", RoseDeep) + Wire("M19 21H35", 5.5) + Star(26, 36, 20, Gold, 2.8) + Small(StarIcon, 27, 8, .28),
        ["trophy_gold"] = Trophy(Gold, GoldDeep, "#fff3c4"),
        ["trophy_silver"] = Trophy("#dfe6ea", "#a9b6c2", "#fff"),
        ["trophy_bronze"] = Trophy("#e0935a", "#b8642f", "#ffd2ac"),
        ["coins_few"] = Small(CoinIcon, 22, 38, .66) + Small(CoinIcon, 43, 27, .66),
        ["coins_many"] = Each(3, i => Each(3, j => Oval(14 + i * 18, 54 - j * 8, 11, 6.5, Gold, 3.4))) + Oval(23, 30, 11, 6.5, Gold, 3.4) + Oval(41, 30, 11, 6.5, Gold, 3.4) + Oval(41, 22, 11, 6.5, GoldLight, 3.4) + Small(CoinIcon, 25, 16, .44),
        ["coins_chest"] = Form("M8 26C8 10 56 10 56 26V32H8Z", Wood) + Small(CoinIcon, 22, 30, .42) + Small(CoinIcon, 42, 30, .42) + Small(CoinIcon, 32, 25, .46) + Form("M6 34H58V58H6Z", Wood) + Fill("M56 36V56H38C50 50 51 42 51 36Z", WoodDeep) + Form("M26 31H38V44H26Z", Gold) + Wire("M14 36V57M50 36V57", 3.5),
        ["pearls_few"] = Small(PearlIcon, 21, 36, .66) + Small(PearlIcon, 44, 30, .66),
        ["rondivo_icon"] = Small(HeartIcon(Gold, GoldDeep, "#fff3c4"), 22, 24, .68) + Small(HeartIcon(Rose, RoseDeep, "#ffc0cd"), 40, 39, .76),
        ["client_of_the_day"] = Form("M6 9H58V59H6Z", Paper) + Form("M6 9H58V21H6Z", Rose) + Wire("M18 4V13M46 4V13", 5) + Small(Person(Gold, peach, "#5b2a1a"), 32, 40, .54),
        ["yay_or_nay"] = Small(ThumbIcon, 20, 21, .6) + Turn(180, 43, 43, Small(ThumbIcon, 43, 43, .6)),
        ["zelvabox_icon"] = Wire("M32 44V62", 10) + Wire("M32 44V62", 4, Wood) + Form("M4 46V26C4 16 10 11 18 11H46C54 11 60 16 60 26V46Z", Teal) + Form("M4 46V26C4 8 32 8 32 26V46Z", TealLight) + Wire("M11 30H25", 5) + Form("M44 28V6H56V15H48V28Z", Rose),
        ["letter"] = Form("M12 4H44L54 14V60H12Z", Paper) + Fill("M44 5V14H53Z", PaperDeep) + Wire("M20 18H34M20 27H45M20 36H45", 3.6, InkSoft) + Heart(40, 49, 22, Rose, 3),
        ["photo"] = Form("M20 14L24 7H40L44 14H58V54H6V14Z", Purple) + Fill("M56 16V52H42C52 42 53 28 52 16Z", PurpleDeep) + Ball(32, 34, 12.5, Paper) + Ball(32, 34, 6.5, Teal, 3.2) + Dot(13, 21, 2.6, GoldLight),
    };

    const string skinGreen = "#93d2a6";

    static string Wedge(int i, int n, double r, string colour)
    {
        double a = i * 2 * Math.PI / n, b = (i + 1) * 2 * Math.PI / n;
        return Fill($"M32 32L{32 + r * Math.Sin(a)} {32 - r * Math.Cos(a)}A{r} {r} 0 0 1 {32 + r * Math.Sin(b)} {32 - r * Math.Cos(b)}Z", colour);
    }
}
