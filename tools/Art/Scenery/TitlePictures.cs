using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// The agency at dusk: a narrow theatre whose dome is a tortoise shell. In layers, back to front.
static class TitlePictures
{
    public static IEnumerable<Picture> All()
    {
        yield return new("sky", Frame.Wide, Sky());
        yield return new("star", new(-12, -12, 24, 24), Twinkle(0, 0, 11, "#ffe9c2"));
        yield return new("cloud", new(0, 0, 190, 60), Cloud());
        yield return new("town_far", Frame.Wide, FarTown());
        yield return new("town", Frame.Wide, Town());
        yield return new("stage", new(126, 436, 180, 430), Stage());
        yield return new("curtain_left", new(130, 436, 90, 430), Curtains.Gathered(130, 218, 440, 420, 4));
        yield return new("curtain_right", new(212, 436, 90, 430), Curtains.Gathered(214, 302, 440, 420, 4));
        yield return new("house", Frame.Tall, House());
        yield return new("dome", new(80, 190, 272, 176), Dome());
        yield return new("cat", new(-26, -18, 42, 34), Cat());
        yield return new("dim", new(-484, 600, 1400, 264), Down(c => Patch(-484, 600, 1400, 264, c), (0, Night + "00"), (.3, Night + "e6"), (.62, Night), (1, Night)));
        yield return new("logo", new(50, 4, 332, 200), Logo());
    }

    static string Sky() =>
        Down(c => Patch(-484, -96, 1400, 960, c), (0, "#3a1752"), (.12, "#4a1d5c"), (.4, "#a8356f"), (.66, "#f4766f"), (1, "#ffc27a"))
        + Glow(216, 380, 500, "#ffa873", .85);

    static string Cloud() =>
        Fill("M14 46C2 46 2 30 18 30C20 16 44 12 54 22C64 4 100 4 108 20C126 12 144 20 144 30C168 26 184 34 180 42C178 46 172 46 168 46Z", "#ffb59a", .32);

    // The old town in three depths. Widths, roofs and lights repeat with different periods, so that no two neighbours match.
    static string Row(double from, double to, int shift, double eaves, double spread, double width, string colour, Func<int, double, double, double, string> windows)
    {
        string houses = "", lights = "";
        double x = from;
        for (int i = shift; x < to; i++)
        {
            double w = width + i * 17 % 31, top = eaves - i * 37 % 61 / 61.0 * spread, mid = x + w / 2, u = w / 8;
            string roof = (i % 6) switch
            {
                0 => $"L{mid} {top - w * .45}L{x + w} {top}",
                1 => $"V{top - 8}H{x + u}V{top - 18}H{x + 2 * u}V{top - 28}H{x + 3 * u}V{top - 38}H{x + 5 * u}V{top - 28}H{x + 6 * u}V{top - 18}H{x + 7 * u}V{top - 8}H{x + w}V{top}",
                2 => $"C{x} {top - w * .55} {x + w} {top - w * .55} {x + w} {top}",
                3 => $"L{mid} {top - w * .35}L{x + w * .7} {top - w * .21}V{top - w * .5}H{x + w * .84}V{top - w * .11}L{x + w} {top}",
                4 => $"Q{x + w * .2} {top} {x + w * .25} {top - 14}Q{mid} {top - 46} {x + w * .75} {top - 14}Q{x + w * .8} {top} {x + w} {top}",
                _ => $"L{x + w * .2} {top - 20}H{x + w * .8}L{x + w} {top}",
            };
            houses += $"M{x} 864V{top}{roof}V864Z";
            lights += windows(i, x, top, w);
            x += w - 1;
        }
        return Fill(houses, colour) + lights;
    }

    static string FarTown() => Row(-500, 930, 2, 372, 60, 36, "#c4526f", (_, _, _, _) => "");

    static string Town()
    {
        string Lit(int i) => (i % 4) switch { 0 or 1 => "#ffc97a", 2 => "#b14a74", _ => "#93346c" };
        string Panes(int i, double x, double top, double w) => Each(6, floor => Each(w > 55 ? 2 : 1, side =>
            Patch(w > 55 ? x + w * (.3 + .4 * side) - 5.5 : x + w / 2 - 5.5, top + 14 + floor * 38, 11, 16, Lit(i * 5 + floor * 3 + side * 2), 3)));
        // Near houses have arched windows with a cross.
        string Arches(int i, double x, double top, double w) => Each(3, floor => Each(w > 66 ? 2 : 1, side =>
        {
            double wx = w > 66 ? x + w * (.3 + .4 * side) : x + w / 2, wy = top + 20 + floor * 58;
            return Fill($"M{wx - 8} {wy + 26}V{wy + 6}A8 8 0 0 1 {wx + 8} {wy + 6}V{wy + 26}Z", (i + floor + side) % 3 == 1 ? "#7d2c68" : "#ffb765")
                + Line($"M{wx} {wy - 1}V{wy + 26}M{wx - 8} {wy + 11}H{wx + 8}", 2, "#5b1f5c");
        }));
        return Row(-500, 104, 1, 400, 66, 46, "#84306e", Panes) + Row(328, 930, 4, 384, 66, 46, "#84306e", Panes)
            + Row(-506, 84, 3, 560, 50, 58, "#5b1f5c", Arches) + Row(352, 930, 2, 552, 50, 58, "#5b1f5c", Arches);
    }

    static string Stage() => Patch(126, 436, 180, 440, "#5c1140") + Glow(216, 560, 130, "#ff9f7a", .7);

    // The front wall, with an arched opening for the stage.
    static string House()
    {
        const string arch = "V530A90 90 0 0 0 126 530V880";
        return $"""<path d="M104 880V352H328V880H306{arch}Z" fill="#ffd0b0" stroke="{Ink}" stroke-width="2.5" stroke-linejoin="round"/>"""
            + Fill("M296 353.3H326.7V880H306V530A90 90 0 0 0 296 488Z", "#e8a58f") + Patch(105.3, 352, 221.4, 14, "#e8a58f")
            + Line("M110 462h10M110 476h5M110 640h8M110 654h4M134 446h14M134 458h6M314 520h9M318 534h5M283 446h9", 2.5, "#e8a58f")
            + $"""<path d="M126 880V530A90 90 0 0 1 306 530V880H297V530A81 81 0 0 0 135 530V880Z" fill="{Gold}" stroke="{Ink}" stroke-width="2.5" stroke-linejoin="round"/>"""
            + Line("M130 600V530A86 86 0 0 1 190 449", 2.5, GoldLight);
    }

    static string Dome() => At(0, -24,
        Shape("M96 372C96 296 148 252 216 252C284 252 336 296 336 372Z", Teal) + Fill("M270 266C314 288 334 324 335 370H290C296 330 292 294 270 266Z", TealDeep)
        + Line("M118 330C128 300 150 280 176 272", 5, TealLight, .7)
        + Line("M190 286H242L264 326L242 364H190L168 326ZM190 286L176 262M242 286L256 262M264 326L328 328M168 326L104 328M190 364L186 371M242 364L246 371", 3.5, Gold)
        + Heart(216, 242, 30, Rose, 3.3) + Box(88, 366, 256, 16, Gold, 5) + Line("M95 370.5H337", 2.5, GoldLight));

    // The cat on the rim of the roof.
    static string Cat() =>
        Fill("M-11 14C-12 4 -8 -3 -4 -6L-5 -15L1 -11H6L12 -15L11 -5C14 0 13 9 13 14Z", Ink) + Line("M-8 12.5C-20 13 -17 0 -22 -3", 4, Ink) + Dot(1, -6, 1.5, Gold) + Dot(6.5, -6, 1.5, Gold);

    static string Logo()
    {
        string Letters(double y) => Lettering.Path("Zelva", 216, y, 112);
        return Turn(-4, 216, 120,
            Heart(216, 108, 236, Rose, 6)
            + Line("M140 46C146 34 158 28 170 27", 8, RoseLight)
            + Shape(Letters(128), Ink, 22) + $"""<path d="{Letters(123)}" fill="{Paper}" stroke="{Paper}" stroke-width="9" stroke-linejoin="round"/>""" + Fill(Letters(123), Gold));
    }
}
