using Zelva.Art.Icons;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// Pickups and particles for dates.
static class DatePictures
{
    const string white = "#fff";

    public static IEnumerable<Picture> All()
    {
        yield return new("cat", new(0, 0, 110, 96), Cat(false));
        yield return new("cat_caught", new(0, 0, 110, 96), Cat(true));
        // A turning coin: from the front, and narrower in three steps to its edge.
        for (int i = 0; i < 4; i++)
            yield return new($"coin{i + 1}", Frame.Icon, Coin(new[] { 1, .78, .42, .12 }[i]));
        yield return new("pearl_shut", Frame.Icon, Shut);
        yield return new("pearl", Frame.Icon, IconPictures.Drawing("pearl"));
        yield return new("score_heart", new(0, 0, 256, 256), At(0, 0, 4, Shape(HeartPath, Rose, 1.3) + Fill("M55 19C58 30 52 41 32 55.5C45 42 51 32 50.5 15C53 16 54.5 17 55 19Z", RoseDeep, .7) + Line("M13 25C12 18 17 14 22 14", 3, RoseLight)));
    }

    /// White, to be tinted by the effect.
    public static IEnumerable<Picture> Particles()
    {
        Picture Small(string name, string drawing) => new(name, new(0, 0, 32, 32), drawing);
        yield return Small("sparkle", Twinkle(16, 16, 15, white));
        yield return Small("star", At(0, 0, .5, Fill(StarPath, white)));
        yield return Small("heart", At(0, 0, .5, Fill(HeartPath, white)));
        yield return Small("glow", Glow(16, 16, 16, white, 1));
        yield return Small("ring", Ring(16, 16, 13, 3, white));
        yield return Small("dot", Dot(16, 16, 10, white));
        yield return Small("confetti1", Patch(8, 11, 16, 10, white, 1.5));
        yield return Small("confetti2", Line("M6 20q5 -12 10 -4t10 -4", 5, white));
        yield return Small("confetti3", Fill("M16 5L27 25H5Z", white));
        yield return Small("petal", Fill("M5 27C2 12 14 3 28 4C29 18 20 29 5 27Z", white) + Line("M8 24C14 19 19 13 24 8", 1.6, Ink, .18));
        yield return Small("puff", Fill("M8 25C1 25 1 15 8 15C8 6 20 4 22 12C31 11 32 24 24 25Z", white));
        yield return Small("note", Dot(10, 24, 5.5, white) + Line("M14.5 23V6Q23 8 23 15", 3.4, white));
        yield return new("streak", new(0, 0, 96, 8), $"""<linearGradient id="s"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#fff"/></linearGradient><path d="M0 4L92 1Q96 4 92 7Z" fill="url(#s)"/>""");
        yield return new("rays", new(0, 0, 512, 512), """<radialGradient id="r" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="256"><stop offset=".5" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>""" + Rays(256, 256, 270, 10, "url(#r)"));
        yield return new("vignette", new(0, 0, 432, 768), $"""<radialGradient id="v" r=".72"><stop offset=".55" stop-color="#fff" stop-opacity="0"/><stop offset=".8" stop-color="#fff" stop-opacity=".35"/><stop offset="1" stop-color="#fff" stop-opacity=".95"/></radialGradient><rect width="432" height="768" fill="url(#v)"/>""");
    }

    // The cat, looking over an edge.
    static string Cat(bool caught) =>
        Line("M92 92C112 84 98 60 104 46", 13) + Line("M92 92C112 84 98 60 104 46", 8, Poor) + Line("M103 52L104 46", 8, Paper)
        + Shape("M14 98C6 74 8 52 14 40L10 8L32 22C44 18 54 18 64 22L86 8L82 40C90 54 92 76 84 98Z", Poor, 3) + Fill("M78 26L84 13L80.5 40C88 56 90 78 83 96.5H66C78 76 80 48 70 24.5Z", "#d56f26") + Fill("M15 14L18 28L28 22ZM81 14L78 28L68 22Z", "#ffb3a0")
        + Line("M42 22V34M48 21V37M54 22V34", 3.6, "#c8641e")
        + (caught ? Line("M22 52q8 -10 16 0M58 52q8 -10 16 0", 4) + Heart(98, 16, 20, Rose, 2.4) : Oval(30, 50, 9, 10.5, GoldLight, 2.6) + Oval(66, 50, 9, 10.5, GoldLight, 2.6) + Oval(31, 50, 3.6, 8, Ink) + Oval(67, 50, 3.6, 8, Ink) + Dot(33, 46, 2, white) + Dot(69, 46, 2, white))
        + Fill("M43 60H53L48 65Z", Rose) + Line("M38 68C41 72 46 71 48 66C50 71 55 72 58 68", 2.8) + Line("M4 58L18 61M5 69L18 67M92 58L78 61M91 69L78 67", 2.2)
        + Box(14, 78, 24, 26, Paper, 11) + Box(58, 78, 24, 26, Paper, 11) + Line("M22 90v6M30 90v6M66 90v6M74 90v6", 2.2);

    static string Coin(double width)
    {
        double r = 26 * width;
        return width < .2 ? Box(26, 6, 12, 52, GoldDeep, 5, 4) + Line("M30 12V50", 3, GoldLight)
            : Oval(32 + (1 - width) * 5, 32, r, 26, GoldDeep, 3 + width) + Oval(32, 32, r, 26, Gold, 3 + width) + $"""<ellipse cx="32" cy="32" rx="{r * .71}" ry="18.5" fill="none" stroke="{GoldDeep}" stroke-width="3"/><g transform="translate({32 - 11.5 * width} 21.5) scale({.36 * width} .36)">{Fill(HeartPath, GoldDeep)}</g>""" + Line($"M{32 - r * .72} 25A{r * .8} 20 0 0 1 {32 - r * .36} 15", 4 * width + .6, "#fff3c4");
    }

    static string Shut =>
        Shape("M5 33C2 30 5 24 9 25C10 14 20 7 32 7C44 7 54 14 55 25C59 24 62 30 59 33C56 50 45 60 32 60C19 60 8 50 5 33Z", "#ff86a6", 4) + Fill("M57 35C54 49 44 58 32 58C42 52 50 40 50 16C53 20 54 24 55 27C58 28 59 32 57 35Z", Rose) + Line("M7 34Q32 44 57 34M20 14L24 36M32 10V38M44 14L40 36M20 44L25 55M32 45V57M44 44L39 55", 3.2, RoseDeep) + Line("M14 24A18 18 0 0 1 20 17", 4, "#ffd0dc");
}
