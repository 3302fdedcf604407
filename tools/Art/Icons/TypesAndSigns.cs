using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// The ten types, each on a plate of a tortoise shell, and the twelve star signs.
static partial class IconPictures
{
    static string Plate(string colour, string deep, string sign) =>
        Form("M32 3L58 17V47L32 61L6 47V17Z", colour) + Fill("M56 18V46L32 58.7L20 52C40 48 50 34 50 14.5Z", deep) + sign;

    static readonly Dictionary<string, string> Types = new()
    {
        ["edgy_icon"] = Plate("#5a4470", "#3f2d55", Shape("M37 11L18 35H30L25 53L47 27H34Z", Gold, 3)),
        ["vintage_icon"] = Plate("#c98a5a", "#a56a3e", Shape("M19 38H45V49H19Z", Wood, 3) + Shape("M30 38C30 31 24 29 17 25C14 17 22 11 30 14C40 17 39 28 36 38Z", GoldLight, 3) + Oval(23, 19.5, 7.5, 4.4, Ink, turn: -38)),
        ["hippy_icon"] = Plate(Good, Leaf, Each(6, i => Turn(i * 60, 32, 32, Oval(32, 21, 6.3, 9, Paper, 3))) + Disc(32, 32, 6.5, Gold, 3)),
        ["chic_icon"] = Plate("#f7c9cf", "#e49aac", Shape("M32 32C26 22 17 20 14 22V42C17 44 26 42 32 32ZM32 32C38 22 47 20 50 22V42C47 44 38 42 32 32Z", "#3f2d55", 3) + Shape("M28 26H36V38H28Z", "#5a4470", 3)),
        ["arty_icon"] = Plate("#58b5d8", "#3689ad", Wire("M45 15L31 33", 9) + Wire("M45 15L31 33", 4, GoldLight) + Shape("M34 30C39 35 37 42 30 46C24 49 18 47 15 49C19 44 18 37 24 32C28 29 32 28 34 30Z", Rose, 3)),
        ["practical_icon"] = Plate(Poor, "#d56f26", Limbs("#dfe6ea", 6, ("M24 42L38 26", 7)) + Shape("M34 17C38 13 44 13 47 15L41 21L44 25L50 20C52 27 47 33 40 33C34 33 30 25 34 17Z", "#dfe6ea", 3) + Fill("M34.5 31L37 27L40 30L36 34Z", "#dfe6ea") + Dot(23.5, 42.5, 2, Ink)),
        ["sporty_icon"] = Plate("#d6ecdf", "#a4cfb6", Disc(32, 32, 16, "#c6e04a", 3) + Wire("M19 23C28 26 28 38 19 41M45 23C36 26 36 38 45 41", 3, Paper)),
        ["glam_icon"] = Plate(Great, "#cf3f78", Shape("M20 19H44L52 29L32 51L12 29Z", "#a9ecf2", 3) + Line("M12 29H52M24 29L32 50L40 29L36 20M24 29L28 20", 2.5) + Fill("M41 20.5H43.5L50 28H42.5L38 21Z", "#fff")),
        ["geeky_icon"] = Plate("#9ad1c4", "#6aa99b", Shape("M13 23H29V39H13ZM35 23H51V39H35Z", "#fff", 4.6) + Wire("M28 28H36", 5) + Shape("M28.5 23H35.5V34H28.5Z", Paper, 2.5)),
        ["hipster_icon"] = Plate(Gold, GoldDeep, Shape("M17 27V33C17 46 24 53 32 53C40 53 47 46 47 33V27C41 33 38 31 32 31C26 31 23 33 17 27Z", WoodDeep, 3) + Shape("M17 27C17 9 47 9 47 27Z", Teal, 3) + Shape("M15 22H49V29H15Z", TealDeep, 3) + Line("M27 40Q32 44 37 40", 3.5, "#ffd9b0")),
    };

    static string StarSign(string path) => Ball(32, 32, 27, PurpleDeep) + Ring(32, 32, 22.5, 3, Gold) + Wire(path, 4.6, GoldLight);

    static readonly Dictionary<string, string> Signs = new()
    {
        ["Horoscope-Aries"] = StarSign("M32 47V28C32 19 26 16 22 18C18 20 18 26 21 29M32 28C32 19 38 16 42 18C46 20 46 26 43 29"),
        ["Horoscope-Taurus"] = StarSign("M32 29A8.5 8.5 0 1 0 32.1 29M19 17C21 26 27 29 32 29C37 29 43 26 45 17"),
        ["Horoscope-Gemini"] = StarSign("M20 18C27 22 37 22 44 18M20 46C27 42 37 42 44 46M27 21V43M37 21V43"),
        ["Horoscope-Cancer"] = StarSign("M23 23A4.5 4.5 0 1 0 23.1 23M18 26C19 17 38 15 46 23M41 32A4.5 4.5 0 1 0 41.1 32M46 38C45 47 26 49 18 41"),
        ["Horoscope-Leo"] = StarSign("M24 31A5 5 0 1 0 24.1 31M28 33C24 24 25 17 32 17C39 17 41 24 38 31C35 38 33 46 39 47C42 47 44 45 44 43"),
        ["Horoscope-Virgo"] = StarSign("M17 21C20 19 21 22 21 26V42M21 26C21 19 28 19 28 26V42M28 26C28 19 35 19 35 26V40C35 45 38 47 42 48M35 29C39 24 45 26 44 32C43 38 37 43 31 47"),
        ["Horoscope-Libra"] = StarSign("M18 44H46M18 36H27C22 30 24 20 32 20C40 20 42 30 37 36H46"),
        ["Horoscope-Scorpio"] = StarSign("M17 21C20 19 21 22 21 26V42M21 26C21 19 28 19 28 26V42M28 26C28 19 35 19 35 26V39C35 45 40 46 45 43M42 38L46 42.5L42 47"),
        ["Horoscope-Sagittarius"] = StarSign("M19 45L44 20M32 19H45V32M23 31L33 41"),
        ["Horoscope-Capricorn"] = StarSign("M18 20C22 19 23 24 23 30V38M23 28C24 19 32 19 32 28V39C32 45 29 47 26 47M32 38C33 32 44 32 44 38.5C44 45 35 45 32 39"),
        ["Horoscope-Aquarius"] = StarSign("M17 28L22 22L27 28L32 22L37 28L42 22L47 28M17 42L22 36L27 42L32 36L37 42L42 36L47 42"),
        ["Horoscope-Pisces"] = StarSign("M21 17C28 25 28 39 21 47M43 17C36 25 36 39 43 47M19 32H45"),
    };
}
