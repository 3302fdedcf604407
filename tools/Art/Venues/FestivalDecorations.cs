using Zelva.Art.Icons;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// Festival decorations, which go over any venue: a garland above the heads, strings between the bays, small things on the table.
static partial class VenuePictures
{
    static readonly (string Name, string Main, string Other, string Line)[] Festivals =
    [
        ("newyear", Icon("fireworks"), Popper, Gold), ("love", Icon("love"), Icon("heart"), Rose), ("lunar", Icon("lunar"), Mandarin, Gold),
        ("egg", Icon("egg"), Daisy, Good), ("ribbon", Icon("ribbon"), Icon("gift"), TealLight), ("sun", Icon("sun"), Seashell, Paper),
        ("whisker", Icon("cat"), Wool, Poor), ("rainbow", Icon("rainbow"), Pennant, Paper), ("unicorn", Icon("unicorn"), Icon("star"), PurpleLight),
        ("spooky", Icon("spooky"), Bat, Poor), ("harvest", Icon("harvest"), MapleLeaf, GoldDeep), ("winter", Icon("winter"), Bauble, "#c7ecf5"),
    ];

    static string Icon(string name) => IconPictures.Drawing(name);

    static string Popper => Each(5, i => Turn(-40 + i * 20, 32, 40, Line("M32 20V12", 5, new[] { Rose, Gold, Teal, Purple, Good }[i]))) + Shape("M20 34L46 34L33 62Z", Purple, 4) + Fill("M24 42H42L39 48H27Z", Gold) + Oval(33, 34, 13, 4, GoldLight, 3.4);
    static string Mandarin => Disc(32, 38, 22, Poor, 4) + Shape("M32 18C38 4 54 6 58 12C50 22 40 22 32 18Z", Leaf, 4) + Line("M19 34A14 14 0 0 1 26 25", 4, "#ffd0a0");
    static string Daisy => Each(8, i => Turn(i * 45, 32, 32, Oval(32, 14, 8, 12, Paper, 3.6))) + Disc(32, 32, 10, Gold, 3.6);
    static string Seashell => Shape("M32 58L24 54C4 40 2 16 32 6C62 16 60 40 40 54Z", "#ffb3a0", 4) + Line("M32 52V14M26 50L14 24M38 50L50 24", 4, "#e9806f") + Shape("M22 52H42V60H22Z", "#ffb3a0", 4);
    static string Wool => Disc(32, 32, 24, Teal, 4) + Line("M14 24C24 16 40 16 50 24M11 34C24 24 42 26 53 36M16 46C26 36 40 38 48 48M22 14C18 26 20 42 28 54", 3.6, TealLight) + Line("M50 48C60 52 54 60 62 61", 4, Teal);
    static string Pennant => Shape("M8 10H56L32 58Z", Rose, 4) + Fill("M12.6 16H51.5L47 25H17ZM19 30H45L41 38H23Z", Gold) + Fill("M17 25H47L45 30H19Z", Good);
    static string Bat => Shape("M32 22L27 12L24 24C18 14 8 14 2 20C10 22 10 32 12 38C18 32 24 36 25 44C28 40 30 42 32 48C34 42 36 40 39 44C40 36 46 32 52 38C54 32 54 22 62 20C56 14 46 14 40 24L37 12Z", "#5a4470", 4) + Dot(28, 28, 2.6, Gold) + Dot(36, 28, 2.6, Gold);
    static string MapleLeaf => Line("M32 44V62", 4.5, WoodDeep) + Shape("M32 4L38 18L48 12L46 26L60 26L50 36L54 44L32 46L10 44L14 36L4 26L18 26L16 12L26 18Z", "#d9673f", 4) + Line("M32 44V16M32 40L46 30M32 40L18 30", 3, "#a8441f");
    static string Bauble => Shape("M26 6H38V16H26Z", Gold, 4) + Disc(32, 37, 22, Bad, 4) + Fill("M11.5 33H52.5V41H11.5Z", Paper) + Line("M20 26A14 14 0 0 1 27 21", 4, "#ff9b86");

    static string Hung(string thing, double x, double y, double scale) => At(x - 32 * scale, y, scale, thing);

    static string Festoon(string main, string other, string line) =>
        Each(5, i => Line($"M{-510 + i * 400} 150Q{-310 + i * 400} 262 {-110 + i * 400} 150", 6.5) + Line($"M{-510 + i * 400} 150Q{-310 + i * 400} 262 {-110 + i * 400} 150", 3, line))
        + Each(5, i => Each(6, b =>
        {
            // Nothing hangs where the longer strings do.
            double t = (b + .5) / 6, x = -510 + i * 400 + t * 400, y = 150 + 224 * t * (1 - t);
            return b is 2 or 3 ? "" : Hung(b % 2 == 0 ? other : main, x, y - 3, .62);
        }))
        + Between((x, _) => Line($"M{x - 26} 206V250M{x + 22} 206V300", 4.6) + Line($"M{x - 26} 206V250M{x + 22} 206V300", 2, line) + Hung(main, x - 26, 246, .86) + Hung(other, x + 22, 298, .7));

    static string OnTable(string main, string other) =>
        Each(new[] { -330, 40, 548, 936, 1290 }, x => Shadow(x, 584, 60) + Hung(other, x, 542, .66)) + Each(new[] { -290, 1330 }, x => Shadow(x, 584, 70) + Hung(main, x, 526, .9));
}
