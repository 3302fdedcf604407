using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Icons of topics to ask about, and of opinions on the answers.
static partial class IconPictures
{
    const string active = "M5 40L7 24L22 23C28 32 42 34 56 38C61 41 60 50 56 51H8C5 50 4 46 5 40Z";
    static string Shoe => Form(active, Rose) + Form("M5 46H60V50C60 54 57 56 53 56H11C7 56 5 53 5 50Z", Paper) + Wire("M26 27L22 33M33 31L29 37M41 34L38 40", 4, Paper);
    static string Cup => ColdCup + Wire("M19 15C15 10 23 8 19 3M33 15C29 10 37 8 33 3", 4);
    static string ColdCup => Form("M8 24H46V40C46 52 38 56 27 56C16 56 8 52 8 40Z", Paper) + Wire("M46 29C60 26 60 46 44 44", 5) + Love(27, 39, 19, Rose);
    static string Diary => Form("M8 10H56V56H8Z", Paper) + Form("M8 10H56V23H8Z", Rose) + Wire("M20 5V14M44 5V14", 5) + Wire("M20 39L29 47L45 31", 6, Teal);
    static string Kite => Wire("M22 43C12 46 26 54 14 60", 4) + Form("M42 4L59 25L23 45L19 17Z", Gold) + Fill("M42 6L57 25L38.5 24.5Z", Rose) + Fill("M21 18.5L38.5 24.5L24.5 42Z", Teal) + Wire("M42 4L23 45M19 17L59 25", 3);
    // A tortoise at home.
    static string Hermit => Form("M4 52C3 26 16 12 32 12C48 12 61 26 60 52Z", Teal) + Fill("M45 16C56 23 59 37 58.5 50H46C50 38 50 26 45 16Z", TealDeep) + Wire("M24 14L20 24H10M40 14L44 24H54M20 24L23 32H41L44 24", 3, Gold)
        + Form("M17 52C17 32 47 32 47 52Z", "#3b1233") + Oval(26, 45, 4.6, 5.4, "#fff") + Oval(38, 45, 4.6, 5.4, "#fff") + Dot(27, 46, 2.4, Ink) + Dot(37, 46, 2.4, Ink);
    static string Megaphone => Form("M17 40H30L34 57H23Z", PaperDeep) + Form("M6 24H20L46 8V56L20 41H6Z", Rose) + Fill("M44 12V52L22 39.5C36 38 42 28 44 12Z", RoseDeep) + Wire("M20 25V40", 3.5) + Wire("M53 23L59 18M54 32H61M53 41L59 46", 4.5);
    static string TopHat => Form("M17 5H47L45 28H19Z", Purple) + Fill("M45 7L43.5 20H36V7Z", PurpleDeep) + Shape("M18 20H46L45 28H19Z", Gold, 3) + Form("M6 28H58V35H6Z", Purple)
        + Fill("M32 46C28 38 18 40 15 47C12 52 7 51 5 47C5 58 20 63 32 54C44 63 59 58 59 47C57 51 52 52 49 47C46 40 36 38 32 46Z", Ink);
    static string Flask => Form("M25 8H39V24L56 50C59 55 56 59 51 59H13C8 59 5 55 8 50L25 24Z", "#e9f4f2") + Fill("M17.5 40H46.5L54 51.5C55.5 55 54 57 50.5 57H13.5C10 57 8.5 55 10 51.5Z", Purple) + Fill("M41 40H46.5L54 51.5C55.5 55 54 57 50.5 57H40Z", PurpleDeep)
        + Wire("M21 7H43", 6) + Dot(26, 49, 3.6, PurpleLight) + Dot(36, 45, 2.8, PurpleLight) + Dot(31, 32, 3, PurpleLight) + Ball(47, 12, 3.5, PurpleLight, 3);
    static string RoseIcon => Wire("M32 34V60M32 52C24 52 20 48 19 42", 5, LeafDeep) + Form("M13 18C16 4 48 4 51 18C53 32 42 39 32 39C22 39 11 32 13 18Z", Rose) + Wire("M25 21C28 13 40 15 39 22C38 28 30 28 30 23M18 25C22 33 40 35 46 24", 4, RoseDeep);
    static string Chilli => Form("M42 17C58 26 54 50 10 58C26 48 26 36 28 26C30 18 36 14 42 17Z", Bad) + Wire("M34 30C35 26 37 24 40 24", 4.5, "#ff9b86") + Wire("M42 17C41 10 45 6 51 6", 7, LeafDeep);

    static string Face(string colour, string deep, string eyes, string mouth) => Ball(32, 32, 25, colour) + Fill("M52 20A23 23 0 0 1 20 51A27 27 0 0 0 52 20Z", deep) + eyes + mouth;
    static string DotEyes => Dot(23, 28, 4, Ink) + Dot(41, 28, 4, Ink);

    static readonly Dictionary<string, string> Topics = new()
    {
        ["active"] = Shoe, ["relaxed"] = Cup, ["active_relaxed"] = Either(Shoe, ColdCup),
        ["control"] = Diary, ["free"] = Kite, ["control_carefree"] = Either(Diary, Kite),
        ["introvert"] = Hermit, ["extrovert"] = Megaphone, ["intro_extro"] = Either(Hermit, Megaphone),
        ["oldschool"] = TopHat, ["experimental"] = Flask, ["old_new"] = Either(TopHat, Flask),
        ["romantic"] = RoseIcon, ["spicy"] = Chilli, ["rom_spicy"] = Either(RoseIcon, Chilli),
        ["interests"] = Form("M32 8C50 8 60 20 58 34C57 42 48 40 43 41C37 42 42 50 36 55C22 60 6 48 6 32C6 18 18 8 32 8Z", Paper) + Dot(19, 27, 5, Rose) + Dot(32, 19, 5, Gold) + Dot(46, 25, 5, Teal) + Dot(18, 41, 5, Purple),
        ["occupation"] = Wire("M23 20V11H41V20", 6) + Form("M5 19H59V54H5Z", Wood) + Fill("M57 21V52H36C50 44 50 30 50 21Z", WoodDeep) + Wire("M6 34H58", 3.5) + Shape("M26 30H38V39H26Z", Gold, 3.5),
        ["horoscope"] = Ball(32, 32, 26, PurpleDeep) + Fill("M36 12A20 20 0 1 0 52 38A17 17 0 0 1 36 12Z", GoldLight) + Twinkle(45, 24, 8, Paper),
        ["guilty_pleasure"] = Form("M14 36H50L44 59H20Z", Teal) + Wire("M26 38L28 57M38 38L36 57", 3.5, TealDeep) + Form("M9 35C6 26 15 23 17 23C17 12 30 8 36 14C46 12 49 20 47 24C56 24 59 33 55 37C47 40 17 40 9 35Z", "#ff9db8") + Wire("M20 29C26 32 32 30 34 26", 3.5, Rose) + Ball(33, 9, 6, Bad),
        // A banana skin.
        ["bad_habbits"] = Form("M30 8H37L38 20C48 24 56 34 60 50C50 46 46 42 43 37C44 46 41 54 34 60C29 54 26 46 26 38C20 44 12 47 4 46C10 34 18 24 29 20Z", Gold) + Fill("M38 22C47 26 54 35 57 46.5C50 43 45 37 42 31Z", GoldDeep) + Fill("M28 22C20 26 12 34 8.5 43.5C16 42 22 37 25 32Z", GoldLight) + Wire("M38 22L43 37M29 22L26 38", 3) + Fill("M30 8H37L37.5 13H29.7Z", Ink),
        ["good_habits"] = Small(HeartIcon(Rose, RoseDeep, "#ffc0cd"), 32, 39, .78) + $"""<ellipse cx="32" cy="11" rx="20" ry="6.5" fill="none" stroke="{Ink}" stroke-width="9"/><ellipse cx="32" cy="11" rx="20" ry="6.5" fill="none" stroke="{Gold}" stroke-width="3.6"/>""",
        ["vegetarian"] = Wire("M46 18C44 10 48 5 52 4M46 18C52 12 58 12 61 14M46 18C50 16 56 20 58 25", 6, LeafDeep) + Form("M38 17C47 17 50 24 47 29C40 44 24 56 6 60C9 42 22 22 38 17Z", Poor) + Wire("M30 26L35 31M20 37L25 42M36 40L32 37", 3.5, "#c8641e"),
        ["Question"] = Ball(32, 32, 26, Off) + Wire("M24 25C25 14 42 16 40 27C39 33 32 33 32 39M32 48V48.5", 7, Paper),
        ["male"] = Wire("M37 27L52 12M38 11H53V26", 14) + Wire("M37 27L52 12M38 11H53V26", 6, Teal) + Ring(25, 39, 15, 14) + Ring(25, 39, 15, 6, Teal),
        ["female"] = Wire("M32 37V57M22 48H42", 14) + Wire("M32 37V57M22 48H42", 6, Rose) + Ring(32, 22, 14.5, 14) + Ring(32, 22, 14.5, 6, Rose),
        ["both_gender"] = Wire("M42 19L53 8M43 7.5H54V18.5M25 42V59M17 51H33", 12) + Wire("M42 19L53 8M43 7.5H54V18.5", 5, Teal) + Wire("M25 42V59M17 51H33", 5, Rose)
            + Ring(36, 26, 11.5, 12) + Ring(25, 31, 11.5, 12) + Ring(36, 26, 11.5, 5, Teal) + Ring(25, 31, 11.5, 5, Rose),

        // Opinions from 2 to -2. Brow and mouth differ, not only colour.
        ["happy_2"] = Face(Great, "#cf3f78", Love(22, 28, 23, Ink) + Love(42, 28, 23, Ink), Fill("M17 38H47C45 52 19 52 17 38Z", Ink)),
        ["happy_1"] = Face(Good, Leaf, DotEyes, Wire("M19 38C24 47 40 47 45 38", 4.5)),
        ["neutral"] = Face(Neutral, "#e0a52c", DotEyes, Wire("M21 42H43", 4.5)),
        ["angry_1"] = Face(Poor, "#d56f26", DotEyes, Wire("M20 45C25 37 39 37 44 45", 4.5)),
        ["angry_2"] = Face(Bad, "#a32a28", DotEyes + Wire("M15 18L27 23M49 18L37 23", 4.5), Wire("M18 46C24 35 40 35 46 46Z", 4.5)),
    };
}
