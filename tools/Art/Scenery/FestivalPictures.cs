using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Props of festivals: a lantern, the audience, a hatbox and a tailor's dummy.
static class FestivalPictures
{
    public static IEnumerable<Picture> All() => [Lantern(), Audience(), HatboxBack(), HatboxFront(), Dummy()];

    /// White paper, for the tint of any festival. Caps, ribs and tassels keep their colours.
    static Picture Lantern()
    {
        const string paper = "M150 30C250 30 290 84 290 148C290 212 250 266 150 266C50 266 10 212 10 148C10 84 50 30 150 30Z";
        string cap(int y) => Box(92, y, 116, 20, Gold, 8) + Fill($"M188 {y + 1.5}H200Q206.5 {y + 1.5} 206.5 {y + 9}V{y + 12}Q206.5 {y + 18.5} 200 {y + 18.5}H184Q192 {y + 12} 188 {y + 1.5}Z", GoldDeep) + Line($"M102 {y + 6}H170", 3, GoldLight);
        return new("lantern", new(0, 0, 300, 320),
            Fill(paper, "#fff") + Fill("M150 266C250 266 290 212 290 148C290 104 272 66 232 46C262 90 262 200 150 266Z", "#d5c4d0")
            + $"""<g id="plain">{Line("M150 0V26", 6)}{Line("M150 30C214 40 238 96 238 148C238 200 214 256 150 266M150 30C86 40 62 96 62 148C62 200 86 256 150 266", 3, Ink, .3)}{Line("M26 116Q32 74 72 52", 6, "#fff", .75)}{Line(paper, 3)}"""
            + cap(20) + cap(256)
            + Each(new[] { (132, 304), (150, 314), (168, 304) }, t => Line($"M{t.Item1} 278V{t.Item2}", 8) + Line($"M{t.Item1} 279V{t.Item2 - 1}", 4, Rose)) + "</g>");
    }

    /// Two rows of heads in the dark, from one side of the scenery to the other.
    static Picture Audience() => new("audience", new(-484, 0, 1400, 130), Row(13, -460, 112, .85, 1, Night) + Row(14, -520, 112, 1, 4, "#35102d"));

    static string Row(int count, int x, int apart, double scale, int first, string colour) =>
        Each(count, i => At(x + i * apart, 130, scale, Shape("M-46 4Q-44 -24 0 -26Q44 -24 46 4Z", colour, 2.5 / scale) + Disc(0, -54, 28, colour, 2.5 / scale) + Worn((i * 5 + first) % 8, colour, 2.5 / scale)));

    /// Hairstyle or hat of a spectator, by number.
    static string Worn(int what, string colour, double line) => what switch
    {
        0 => Disc(0, -86, 13, colour, line),
        1 => Shape("M-40 -68Q0 -58 40 -68L24 -73L20 -108H-20L-24 -73Z", colour, line),
        2 => Disc(-20, -78, 15, colour, line) + Disc(20, -78, 15, colour, line),
        3 => Shape("M-26 -66L-28 -94L-8 -81H8L28 -94L26 -66Z", colour, line),
        4 => Shape("M-30 -56Q-34 -92 0 -90Q34 -92 30 -56Q44 -40 34 -26L28 -40Q24 -74 0 -74Q-24 -74 -28 -40L-34 -26Q-44 -40 -30 -56Z", colour, line),
        5 => Shape("M-20 -74L2 -118L22 -72Q0 -82 -20 -74Z", colour, line) + Disc(2, -118, 6, colour, line),
        6 => Shape("M-24 -70L-26 -98L-14 -84L0 -102L14 -84L26 -98L24 -70Z", colour, line),
        _ => "",
    };

    /// Back half of the hatbox; people stand between its halves.
    static Picture HatboxBack() => new("hatbox_back", new(0, 0, 250, 132), Shape("M10 26A115 20 0 0 1 240 26A115 20 0 0 1 10 26Z", Night));

    static Picture HatboxFront()
    {
        const string side = "M14 26A111 20 0 0 0 236 26V104A111 20 0 0 1 14 104Z";
        return new("hatbox_front", new(0, 0, 250, 132),
            Shape("M14 26A111 20 0 0 0 236 26V108A111 20 0 0 1 14 108Z", GoldDeep)
            + Clip(side, Fill("M0 0H250V140H0Z", Paper) + Each(8, i => Fill($"M{6 + 32 * i} 0h16V140h-16Z", i % 2 == 0 ? Rose : "#ff8fae")) + Fill("M196 0H250V140H180Z", Ink, .14))
            + Line(side)
            + Shape("M8 24A117 20 0 0 0 242 24V38A117 20 0 0 1 8 38Z", Gold) + Line("M20 38A117 20 0 0 0 90 48", 3, GoldLight)
            + Shape("M125 84C104 66 84 66 84 82C84 98 104 100 125 88C146 100 166 98 166 82C166 66 146 66 125 84Z", Teal)
            + Shape("M118 90L104 114L116 112L122 120L128 92Z", Teal) + Shape("M132 90L146 114L134 112L128 120L122 92Z", Teal)
            + Disc(125, 86, 9, "#4fb3a9"));
    }

    /// A tailor's dummy.
    public static Picture Dummy() => new("dummy", new(0, 0, 200, 330),
        Shape("M92 250H108V300H92Z", GoldDeep) + Shape("M100 292L150 322H50Z", GoldDeep) + Line("M60 318H140", 3, Gold)
        + Shape("M100 30C84 30 88 52 82 60C60 66 40 66 34 84C28 110 50 140 50 170C50 200 34 220 34 250Q100 268 166 250C166 220 150 200 150 170C150 140 172 110 166 84C160 66 140 66 118 60C112 52 116 30 100 30Z", "#ffd3cf")
        + Fill("M124 64C150 68 160 72 164 86C168 110 148 140 148 170C148 200 164 220 164 249Q140 256 116 257C140 190 120 150 140 110C146 92 136 78 124 64Z", "#f3b3ad")
        + Dashes("M100 66V256", 2, RoseDeep, "6 7")
        + Disc(100, 26, 11, Gold)
        + Shape("M70 58Q100 84 130 58L142 68Q150 130 138 176L126 174Q136 128 130 82Q100 96 70 82Q62 120 66 150L54 152Q50 100 58 68Z", Gold)
        + Line("M131 100L138 100M132 116H139M131 132H138M129 148H136M127 162H134M57 92H64M55 108H62M55 124H62M56 138H63", 2)
        + Disc(88, 120, 3, Rose, 1.5) + Disc(112, 200, 3, Teal, 1.5) + Disc(76, 206, 3, Gold, 1.5));
}
