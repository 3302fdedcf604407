using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// What hangs beside the catwalk, in the dark. Nothing reaches the floor: the winners have a lower one.
static class CatwalkPictures
{
    public static IEnumerable<Picture> All()
    {
        yield return new("catwalk_left", Frame.Wide, Dim(Drape + Hung(-324, 346, Star(0, 26, 56, RoseLight)) + Hung(-180, 262, Moon) + Hung(-108, 322, Star(0, 18, 40, Blush))) + Lamps + Dim(At(-196, 132, Cat)));
        yield return new("catwalk_right", Frame.Wide, Dim(Flip(216, Drape) + Hung(540, 286, Star(0, 18, 40, Blush)) + Hung(612, 352, "") + Hung(684, 362, Cloud) + Hung(756, 262, Star(0, 26, 56, RoseLight))) + Flip(216, Lamps));
    }

    static string Dim(string drawing, double share = .58) => Shade.Over(drawing, "#5c2a80", share);

    static string Hung(double x, double y, string thing) => Line($"M{x} -96V{y + 6}", 2) + At(x, y, thing);

    /// Gathered up in steps, the longest fold outside.
    static string Drape => Each(6, i =>
    {
        double x = -352 - i * 27, hem = 178 + i * 54;
        return Shape($"M{x} -96V{hem}L{x - 36} {hem + 44}V-96Z", i % 2 == 0 ? Velvet : VelvetDeep) + Line($"M{x - 2} {hem - 9}L{x - 34} {hem + 30}", 5, Rose) + Line($"M{x - 12} -90V{hem - 8}", 2.5, i % 2 == 0 ? VelvetLight : Velvet);
    });

    static string Lamps => Dim(Line("M-304 -96V132M-88 -96V132", 4) + Box(-336, 126, 280, 11, Off, 5)) + Each(4, i => At(-304 + i * 72, 136, Turn(-24, 0, 14,
        Dim(Line("M0 -6V12", 6) + Shape("M-14 10Q0 2 14 10L20 50H-20Z", Night) + Line("M-8 20H8M-10 28H10", 2.5, InkSoft)) + Glow(0, 56, 36, GoldLight, .4) + Dim(Oval(0, 50, 20, 6, GoldLight, 2.5), .3))));

    /// Asleep where it is warm.
    static string Cat =>
        Line("M44 -10C62 -6 58 20 54 34Q52 46 60 48", 11) + Line("M44 -10C62 -6 58 20 54 34Q52 46 60 48", 6, Poor)
        + Shape("M-34 -6C-34 -34 34 -42 48 -14Q50 -6 42 -6Z", Poor) + Line("M4 -30q6 6 4 12M18 -30q6 6 4 12", 2.5, Wood)
        + Shape("M-52 -12C-54 -24 -50 -30 -48 -40L-36 -32H-26L-16 -40C-12 -30 -12 -20 -16 -12C-24 -4 -44 -4 -52 -12Z", Poor) + Line("M-44 -20q4 4 8 0M-30 -20q4 4 8 0", 2.5);

    static string Moon => Shape("M14 0C-50 -4 -66 100 22 108C-8 86 -12 30 14 0Z", Blush) + Line("M-26 44q7 6 13 0", 3);

    /// Hangs on two strings.
    static string Cloud => Shape("M-92 38C-116 36 -112 6 -86 10C-84 -16 -48 -26 -34 -4C-18 -18 10 -10 8 12C34 8 40 38 16 38Z", PurpleLight);
}
