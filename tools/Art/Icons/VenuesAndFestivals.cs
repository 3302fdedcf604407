using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Icons of venues and festivals.
static partial class IconPictures
{
    static string CatFace => Form("M10 30L8 6L23 15C29 13 35 13 41 15L56 6L54 30C56 46 46 57 32 57C18 57 8 46 10 30Z", Poor) + Fill("M52 12L52.5 30C54 45 45 54.5 33 55C46 48 48 30 43 16Z", "#d56f26") + Wire("M29 16V24M35 16V24", 3.5, "#c8641e")
        + Oval(23, 33, 3.8, 5, Ink) + Oval(41, 33, 3.8, 5, Ink) + Fill("M28 41H36L32 45Z", Rose) + Wire("M25 47C28 50 31 49 32 46C33 49 36 50 39 47", 3.2) + Wire("M3 37L13 39M4 47L14 45M61 37L51 39M60 47L50 45", 3);

    static readonly Dictionary<string, string> Venues = new()
    {
        ["british_icon"] = Wire("M49 29C64 24 62 48 46 46", 5.5) + Form("M17 26C6 24 4 14 3 10L12 13C14 20 17 20 19 21Z", Teal) + Form("M15 24H49C54 38 48 54 40 56H24C16 54 10 38 15 24Z", Teal) + Fill("M47 26C51 38 46 52 39 54H31C42 48 44 36 42 26Z", TealDeep) + Form("M18 24C20 15 44 15 46 24Z", TealLight) + Ball(32, 12, 4.5, Gold) + Love(29, 39, 19, Paper),
        ["usa_icon"] = Form("M7 27C7 4 57 4 57 27Z", "#f0a04b") + Wire("M20 17V17.2M31 13V13.2M42 18V18.2", 4, Paper) + Form("M4 29C10 25 14 33 20 29C26 25 30 33 36 29C42 25 46 33 52 29C56 27 60 29 60 33H4Z", Good) + Form("M6 35H58V44H6Z", WoodDeep) + Fill("M12 34H40L32 41Z", Gold) + Form("M8 46H56C56 55 51 58 46 58H18C13 58 8 55 8 46Z", "#f0a04b"),
        ["chinese_icon"] = Wire("M42 4L30 26M52 7L38 26", 9) + Wire("M42 4L30 26M52 7L38 26", 3.6, Bad) + Form("M10 26C10 12 34 14 36 22C44 16 54 20 54 27Z", Paper) + Wire("M18 22C20 18 26 18 28 22M38 24C41 21 46 22 47 25", 3, GoldDeep) + Form("M4 27H60C60 44 50 52 42 54V59H22V54C14 52 4 44 4 27Z", "#3f78b5") + Fill("M58 29C57 42 49 50 40 52.5V57H33C46 48 50 38 50 29Z", "#2b5a8e") + Wire("M12 34C16 39 20 32 24 36C28 40 32 33 36 36", 3, Paper),
        ["spanish_icon"] = Turn(38, 32, 32, Form("M28 -2H36V27H28Z", WoodDeep) + Form("M26 -7H38V4H26Z", Wood) + Form("M32 24C42 22 46 29 42 36C40 40 50 42 49 53C47 66 17 66 15 53C14 42 24 40 22 36C18 29 22 22 32 24Z", Gold) + Fill("M40 40C48 43 49 58 36 61C44 54 42 46 36 40Z", GoldDeep) + Dot(32, 43, 5.5, Ink) + Wire("M32 5V54M26 54H38", 2.6, Ink)),
        ["french_icon"] = Form("M6 44C2 30 16 12 34 11C50 10 62 22 60 38C59 46 52 49 50 42C48 34 42 30 34 31C25 32 19 38 18 46C17 54 9 54 6 44Z", "#f0a04b") + Fill("M58.5 32C59 42 54 46 51.5 41C49 32 42 28.5 33 29C46 24 54 26 58.5 32Z", "#d07a2a") + Wire("M20 18L24 34M34 12L33 30M48 17L42 32M9 34L20 40", 3.6, "#a8561b"),
        ["cafe_icon"] = Form("M15 18H49L44 59H20Z", Paper) + Fill("M47 20L42.5 57H33C42 46 43 32 42 20Z", PaperDeep) + Form("M15 27H49L46.5 46H17.5Z", Wood) + Love(32, 36.5, 16, Paper) + Form("M12 11H52V19H12Z", Velvet) + Wire("M20 10L22 5H42L44 10", 4),
        ["bar_icon"] = Wire("M33 26L46 3L54 5", 8) + Wire("M33 26L46 3L54 5", 3.4, Rose) + Form("M12 17H46L41 59H17Z", "#e9f4f2") + Fill("M14.6 27H43.4L39.5 57H18.5Z", Gold) + Fill("M36 27H43.4L39.5 57H31C36 48 37 38 36 27Z", GoldDeep) + Wire("M22 36L29 33L32 40L25 43Z", 3, Paper) + Ball(14, 18, 10.5, Good, 3.6) + Wire("M14 10V26M7 14L21 22M21 14L7 22", 2.6, Paper),
        ["village_hall_icon"] = Form("M8 32H56V59H8Z", Paper) + Form("M3 33L32 12L61 33Z", Bad) + Fill("M32 14.5L57 32H40Z", "#a32a28") + Form("M25 59V46C25 38 39 38 39 46V59Z", Teal) + Shape("M13 39H20V47H13ZM44 39H51V47H44Z", GoldLight, 3) + Wire("M32 12V3", 4) + Form("M32 2H44L40 6L44 10H32Z", Gold),
        ["club_icon"] = Wire("M32 2V12", 5) + Ball(32, 34, 23, "#c9b7ea") + Fill("M50 22A21 21 0 0 1 20 52A27 27 0 0 0 50 22Z", "#8f79c4") + Fill("M18 26H26V33H18ZM28 17H36V24H28ZM28 35H36V42H28ZM38 26H45V33H38Z", "#fff", .85) + Line("M10 30C20 35 44 35 54 30M12 42C22 47 42 47 52 42M14 21C22 26 42 26 50 21M32 11V57M24 13C17 24 17 44 24 55M40 13C47 24 47 44 40 55", 2.4) + Twinkle(53, 13, 10, Gold),
        ["gallery_icon"] = Form("M5 11H59V55H5Z", Gold) + Fill("M57 13V53H7V50H54V13Z", GoldDeep) + Shape("M13 19H51V47H13Z", "#bfe6ea", 3.5) + Fill("M14.7 45.3V38L25 28L34 38L39 33L49.3 42V45.3Z", Leaf) + Dot(41, 26, 4.5, Poor) + Wire("M20 10L32 3L44 10", 3.5),
    };

    static readonly Dictionary<string, string> Festivals = new()
    {
        ["fireworks"] = Each(8, i => Turn(i * 45, 32, 32, Wire("M32 20V7", 9) + Wire("M32 20V7", 4.4, i % 2 == 0 ? Gold : Rose) + Ball(32, 5.5, 3.6, i % 2 == 0 ? Rose : Gold, 2.6))) + Star(32, 32, 24, Paper, 3.4),
        ["love"] = Wire("M4 50L60 14", 9) + HeartIcon(Rose, RoseDeep, "#ffc0cd") + Wire("M4 50L14 43.6M50 20.4L58 15.3", 4, Gold) + Form("M50 11L62 12L57 23Z", Gold) + Wire("M3 42L11 46M9 39L16 43", 3.5),
        ["lunar"] = Wire("M32 2V10M32 48V62M26 52V58M38 52V58", 4) + Form("M24 8H40V14H24ZM24 44H40V50H24Z", Gold) + Form("M18 13H46C60 20 60 38 46 45H18C4 38 4 20 18 13Z", Bad) + Fill("M46 15C57 21 57 37 46 43H38C48 34 48 24 38 15Z", "#a32a28") + Wire("M24 14C17 22 17 36 24 44M32 14V44M40 14C47 22 47 36 40 44", 3, GoldLight),
        ["egg"] = Form("M32 4C46 4 55 24 55 38C55 52 45 60 32 60C19 60 9 52 9 38C9 24 18 4 32 4Z", "#a9dcef") + Fill("M10.8 33L18 27L25 33L32 27L39 33L46 27L53.2 33V43L46 37L39 43L32 37L25 43L18 37L10.8 43Z", Rose) + Dot(32, 17, 3.6, Gold) + Dot(22, 20, 2.8, Gold) + Dot(42, 20, 2.8, Gold) + Dot(24, 50, 3.2, Gold) + Dot(40, 50, 3.2, Gold) + Dot(32, 53, 3.2, Gold),
        ["ribbon"] = Form("M24 34L12 58L22 55L27 62L34 42ZM40 34L52 58L42 55L37 62L30 42Z", Teal) + Each(10, i => Turn(i * 36, 32, 24, Ball(32, 8, 6.4, Rose, 3.4))) + Dot(32, 24, 17, Rose) + Ball(32, 24, 11, Paper, 3.4) + Love(32, 25, 14, Rose),
        // With sunglasses.
        ["sun"] = Form(Each(12, i => { double a = i * Math.PI / 6, b = a + Math.PI / 12; return $"{(i == 0 ? "M" : "L")}{32 + 30 * Math.Sin(a)} {32 - 30 * Math.Cos(a)}L{32 + 20 * Math.Sin(b)} {32 - 20 * Math.Cos(b)}"; }) + "Z", Poor) + Ball(32, 32, 18, Gold, 3.6) + Fill("M17 27H47L45 35C43 39 36 39 34 32H30C28 39 21 39 19 35Z", Ink) + Wire("M25 42C29 46 35 46 39 42", 3.4) + Wire("M22 30L24 34M38 30L40 34", 2.4, "#fff"),
        ["cat"] = CatFace,
        ["rainbow"] = Wire("M10 48C10 10 54 10 54 48", 23) + Wire("M4.5 47C4.5 3 59.5 3 59.5 47", 5, Bad) + Wire("M9 47C9 9 55 9 55 47", 5, Gold) + Wire("M13.5 47C13.5 15 50.5 15 50.5 47", 5, Good) + Wire("M18 47C18 21 46 21 46 47", 5, Purple) + Form("M4 54C-1 54 -1 45 6 46C8 40 17 40 19 46C26 46 26 54 20 54ZM44 54C38 54 38 46 45 46C47 40 56 40 58 46C65 45 65 54 60 54Z", Paper),
        ["unicorn"] = Form("M38 18L52 1L46 22Z", Gold) + Form("M12 60C6 40 14 18 32 14L34 6L42 15C50 22 58 36 60 42C61 48 54 52 50 49C46 46 42 44 38 45C36 50 38 56 40 60Z", Paper) + Form("M34 14C22 10 6 22 5 40C4 50 6 56 8 60H22C14 48 24 44 20 36C28 36 24 26 32 26C30 20 34 18 34 14Z", Rose) + Wire("M18 24C12 32 12 42 14 52", 4, PurpleLight) + Oval(43, 28, 2.8, 3.8, Ink) + Dot(54.5, 43.5, 1.6, Ink),
        ["spooky"] = Form("M10 58V28C10 10 20 4 32 4C44 4 54 10 54 28V58L46 51L39 59L32 52L25 59L18 51Z", Paper) + Fill("M42 8C49 12 52 18 52 28V53.5L46 48.5L40 55C46 40 48 22 42 8Z", PaperDeep) + Oval(24, 26, 4.6, 6.4, Ink) + Oval(40, 26, 4.6, 6.4, Ink) + Oval(32, 39, 4, 4.6, Ink) + Oval(18, 35, 4, 2.8, "#ffb3c4") + Oval(46, 35, 4, 2.8, "#ffb3c4"),
        ["harvest"] = Wire("M33 15C32 9 36 5 42 5", 7, LeafDeep) + Form("M32 16C46 10 61 20 60 37C59 52 48 59 32 58C16 59 5 52 4 37C3 20 18 10 32 16Z", Poor) + Fill("M50 17C62 26 62 50 44 56.5C52 44 54 28 46 15Z", "#d56f26") + Wire("M32 17C24 26 24 46 32 57M32 17C40 26 40 46 32 57M19 17C10 28 11 46 20 55M45 17C54 28 53 46 44 55", 3, "#c8641e") + Wire("M12 24C9 28 8 33 8 37", 4, "#ffc78a"),
        ["winter"] = Each(6, i => Turn(i * 60, 32, 32, Wire("M32 32V5M24 9L32 17L40 9", 11))) + Each(6, i => Turn(i * 60, 32, 32, Wire("M32 32V5M24 9L32 17L40 9", 4.6, "#c7ecf5"))) + Love(32, 33, 14, Paper),
    };
}
