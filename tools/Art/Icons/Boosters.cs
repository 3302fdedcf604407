using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Icons of boosters and of their statistics. Some are used for topics and insight, too.
static partial class IconPictures
{
    static string PlusBadge => Small(Ball(32, 32, 28, Leaf, 7) + Wire("M32 17V47M17 32H47", 10, Paper), 49, 49, .44);
    static string Times(double x, double y, double r) => $"M{x - r} {y - r}L{x + r} {y + r}M{x + r} {y - r}L{x - r} {y + r}";

    static readonly Dictionary<string, string> Boosters = new()
    {
        ["insight"] = InsightIcon,
        ["extra_time_booster"] = Small(ClockIcon, 28, 29, .9) + PlusBadge,
        ["multiplier_up_booster"] = Form("M32 4L58 31H46V58H18V31H6Z", Rose) + Fill("M32 7L54 30H44V56H34C44 44 42 20 32 7Z", RoseDeep) + Wire(Times(32, 37, 7.5), 7, Paper),
        ["extra_multiplier_booster"] = Form("M32 3L39 12L50 8L51 20L62 24L55 33L61 43L50 46L47 57L37 53L29 61L23 51L11 53L13 42L3 36L11 28L6 18L18 16L20 5L30 11Z", Purple) + Wire(Times(22, 33, 5.5), 6, Paper) + Wire("M34 27C35 20 46 21 45 28C44 33 36 36 34 41H46", 6, Paper),
        // A heart with a plaster.
        ["truth"] = HeartIcon(Rose, RoseDeep, "#ffc0cd") + Turn(-38, 32, 33, Box(14, 26, 36, 14, "#ffd9b0", 7, 3.5) + Patch(26, 27.7, 12, 10.6, "#f0b58a") + Each(new[] { 29.5, 34.5 }, x => Dot(x, 31, 1.3, Ink) + Dot(x, 35.5, 1.3, Ink))),
        // A trapdoor.
        ["remove_worst_match_booster"] = Form("M3 41H61L54 59H10Z", Wood) + Fill("M12 44H52L48 56H16Z", Ink) + Limbs("#f0b58a", 7, ("M24 46L17 29", 5), ("M40 46L47 29", 5)) + Form("M20 50C20 40 44 40 44 50Z", Teal) + Ball(32, 32, 10.5, "#f0b58a", 3.5) + Fill("M21 30C21 17 43 17 43 30C36 27 28 27 21 30Z", "#5b2a1a") + Dot(28.5, 33, 1.8, Ink) + Dot(35.5, 33, 1.8, Ink) + Oval(32, 38, 2.4, 2.8, Ink) + Wire("M32 3V12M22 5L24 12M42 5L40 12", 4, RoseDeep),
        ["arrow_up_chart"] = Form("M6 42H18V58H6Z", Teal) + Form("M25 32H37V58H25Z", Gold) + Form("M44 22H56V58H44Z", Rose) + Wire("M6 30L22 17L31 22L45 8M34 6H47V18", 5),
        ["getting_stars"] = Small(StarIcon, 21, 24, .6) + Small(StarIcon, 44, 22, .56) + Small(StarIcon, 33, 44, .68),
        ["cats_coins"] = Small(CatFace, 26, 26, .78) + Small(CoinIcon, 47, 46, .5),
        ["good_decisions"] = Small(ThumbIcon, 29, 36, .84) + Small(HeartIcon(Rose, RoseDeep, "#ffc0cd"), 50, 16, .42),
        ["getting_time"] = Form("M12 5H52V13H12ZM12 51H52V59H12Z", Gold) + Form("M17 13H47C47 26 37 28 37 32C37 36 47 38 47 51H17C17 38 27 36 27 32C27 28 17 26 17 13Z", "#e9f4f2") + Fill("M22 23H42C40 27 34 28 32 32C30 28 24 27 22 23ZM19.5 49C20 42 28 42 32 36C36 42 44 42 44.5 49Z", Rose),
    };
}
