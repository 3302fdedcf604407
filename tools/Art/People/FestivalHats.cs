using static Zelva.Art.Curves;
using static Zelva.Art.People.Hats;

namespace Zelva.Art.People;

/// Festival headwear: four headbands, and a witch's hat.
static class FestivalHats
{
    static readonly Tone Pink = new("#ffb3bd", "#e07a92", "#ffffff"), Paper = new("#ee5a4f", "#b93a3c", "#ffffff");

    public static IEnumerable<Part> Draw() => [CatEars(), RabbitEars(), Horn(), Lanterns(), Witch()];

    static Part CatEars()
    {
        var ears = new Part("hat_26").Form(Loop((146, 134, "c"), (134, 82), (140, 40, "c"), (178, 58), (212, 88, "c")), Cloth, (-6, -5)).Form(Loop((270, 86, "c"), (300, 54), (336, 36, "c"), (344, 80), (336, 128, "c")), Cloth, (-6, -5));
        ears.Plain(() => ears.Form(Loop((158, 112, "c"), (149, 84), (151, 62, "c"), (174, 72), (192, 88, "c")), Pink, (-4, -3), 2, (.7, 1)).Form(Loop((290, 86, "c"), (306, 68), (326, 56, "c"), (330, 82), (324, 108, "c")), Pink, (-4, -3), 2, (.7, 1)));
        return ears.Ink([(148, 50), (146, 66), (148, 82)], 4, colour: "#ffffff", alpha: .8).Band(Deep);
    }

    /// One ear hangs down.
    static Part RabbitEars()
    {
        var ears = new Part("hat_27").Form(Loop((160, 112, "c"), (140, 66), (146, 18), (166, 6), (186, 24), (196, 62), (202, 94, "c")), Cloth, (-6, -5))
            .Form(Loop((274, 86, "c"), (282, 50), (300, 26), (330, 22), (340, 44), (328, 76), (318, 104, "c")), Cloth, (-6, -5));
        ears.Plain(() => ears.Form(Loop((170, 96, "c"), (156, 58), (160, 28), (168, 22), (178, 36), (186, 84, "c")), Pink, (-4, -3), 2, (.7, 1)));
        return ears.Form(Loop((300, 26, "c"), (330, 14), (370, 30), (392, 62), (396, 84), (378, 88), (352, 70), (334, 50, "c")), Cloth, (-6, -6)).Ink([(306, 32), (322, 40), (336, 50)], 2.6, colour: Seam).Band(Deep);
    }

    static Part Horn()
    {
        string horn = Loop((222, 88, "c"), (236, 48), (258, 4, "c"), (266, 48), (270, 88, "c"));
        var p = new Part("hat_28").Form(Loop((158, 116, "c"), (146, 84), (156, 56, "c"), (180, 72), (194, 96, "c")), White, (-4, -4)).Form(Loop((292, 92, "c"), (304, 68), (328, 54, "c"), (336, 84), (326, 112, "c")), White, (-4, -4))
            .Form(horn, Cloth, (-7, -3));
        p.Inside(horn);
        foreach (double y in (double[])[74, 56, 39, 24]) p.Ink([(216, y + 10), (248, y + 4), (276, y - 10)], 3.2, .8, .8, Seam);
        p.End().Band(Cloth);
        foreach (var (x, y, r, isGold) in new[] { (196.0, 92.0, 13.0, false), (216, 86, 15, true), (278, 88, 15, false), (298, 94, 12, true), (246, 86, 17, false) })
            p.Plain(() => Flower(p, x, y, r, isGold ? new("#ffe08a", "#e5a94c", "#ffffff") : Pink, isGold ? "#e5734d" : "#ffd76a"));
        return Glasses.Sparks(p, (260, 12), (236, 60));
    }

    /// Two paper lanterns on springs.
    static Part Lanterns()
    {
        var p = new Part("hat_29");
        foreach (var (foot, x, y, turn) in new[] { (188.0, 168.0, 40.0, -12.0), (296, 322, 36, 12) })
        {
            Pt[] spring = [.. Enumerable.Range(0, 8).Select(i => new Pt(foot + (x - foot) * i / 7 + (i % 2 == 0 ? -6 : 6), 94 - (94 - y - 22) * i / 7) { Corner = true })];
            p.Wire(Line(spring), Part.Ink0, 6).Wire(Line(spring), "#ffd76a", 2.4);
            p.Plain(() => p.At(x, y, turn)
                .Form(Loop((0, -22), (24, -14), (30, 2), (22, 18), (0, 24), (-22, 18), (-30, 2), (-24, -14)), Paper, (-7, -5))
                .Ink([(-2, -20), (-13, 0), (-2, 22)], 2.4, .8, .8, "#ffb84a").Ink([(2, -20), (13, 0), (2, 22)], 2.4, .8, .8, "#ffb84a")
                .Form(Poly((-12, -27), (12, -27), (12, -19), (-12, -19)), Gold, (-2, -2), 2.2, (.7, 1)).Form(Poly((-12, 20), (12, 20), (12, 28), (-12, 28)), Gold, (-2, -2), 2.2, (.7, 1))
                .Ink([(-21, -6), (-20, -12), (-14, -16)], 4, colour: "#ffffff", alpha: .8).End());
        }
        return p.Band(Cloth);
    }

    static Part Witch()
    {
        var hat = Brimmed("hat_30", Loop((127, 152, "c"), (136, 98), (166, 54), (220, 22), (282, 8), (334, 30, "c"), (304, 36), (304, 52), (342, 92), (355, 148, "c"), (246, 132)),
            Loop((62, 168, "c"), (134, 144), (246, 130), (350, 140), (432, 158, "c"), (396, 172), (330, 166), (246, 158), (150, 172), (92, 182)), Deep)
            .Ink([(290, 52), (272, 50), (254, 40)], 3, colour: Seam).Ink([(304, 72), (284, 76), (262, 70)], 2.6, colour: Seam);
        return hat.Plain(() => hat.Form(Poly((224, 104), (268, 103), (269, 139), (225, 140)), Gold, (-3, -3), 2.4).Form(Poly((235, 114), (258, 113), (259, 129), (236, 130)), new("#7c6a88", "#5c4a68", "#ffffff"), (-2, -2), 2, (.7, 1)));
    }
}
