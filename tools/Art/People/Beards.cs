using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Beards follow every jaw and leave the mouth free; the mouth is drawn above them.
static class Beards
{
    const string Strand = Hair.Strand;
    static readonly string MouthGap = Loop((232, 291, "c"), (241, 301), (255, 305), (269, 301), (276, 290, "c"), (255, 294));

    public static IEnumerable<Part> Draw()
    {
        // Upper edge from the near sideburn under the nose to the far one.
        Pt[] cheeks = [(165, 214, "c"), (177, 246), (194, 268), (220, 276), (240, 269), (257, 274), (274, 268), (296, 271), (318, 254), (331, 232, "c")];

        yield return Beard("beard_01", Cut(Loop([.. cheeks, (340, 278), (319, 322), (278, 346), (242, 347), (203, 331), (170, 292), (160, 250)]), MouthGap))
            .Ink([(228, 318), (236, 328), (250, 333)], 3, colour: Strand).Ink([(282, 318), (276, 327), (264, 332)], 3, colour: Strand).Ink([(190, 290), (200, 306), (214, 316)], 3, colour: Strand);

        // three-day stubble: inside the smallest jaw, so it needs no outline
        var stubble = new Part("beard_02").Fill(Cut(Loop((170, 226, "c"), (184, 256), (206, 274), (238, 272), (257, 276), (276, 272), (304, 270), (322, 240, "c"), (320, 268), (309, 296), (284, 320), (258, 325), (232, 322), (208, 308), (188, 282)), MouthGap), "#8d7c95", .42);
        for (int i = 0; i < 44; i++)
        {
            double a = Math.PI * (.02 + .96 * (i % 22) / 21), r = i < 22 ? .93 : .74;
            double x = 253 + 66 * r * Math.Cos(a) + 2 * Hair.Wobble(1, i), y = 262 + 57 * r * Math.Sin(a) + 2 * Hair.Wobble(2, i);
            if (Math.Abs(x - 253) < 34 && y < 304) continue;
            stubble.Ink([(x - 1.2, y - 2.4), (x + 1.2, y + 2.4)], 1.7, colour: "#5f4b64", alpha: .7);
        }
        yield return stubble;

        // short and tidy, sharp edges
        yield return Beard("beard_03", Cut(Loop((164, 216, "c"), (176, 222, "c"), (184, 258), (212, 288, "c"), (224, 276), (242, 271), (257, 275), (272, 270), (288, 274), (296, 286, "c"), (316, 262), (323, 228, "c"), (332, 226, "c"),
            (336, 268), (320, 314), (282, 341), (240, 341), (202, 324), (172, 288), (162, 248)), Loop((226, 290, "c"), (240, 284), (257, 288), (272, 283), (285, 289, "c"), (284, 306), (272, 309), (256, 306), (238, 310), (228, 304))), .8)
            .Ink([(244, 318), (256, 324), (270, 318)], 2.6, colour: Strand);

        // goatee with a thin moustache
        yield return Beard("beard_04",
        [
            Loop((257, 277, "c"), (240, 274), (226, 280), (219, 294), (224, 312, "c"), (231, 298), (240, 285), (257, 283, "c"), (271, 284), (281, 296), (287, 310, "c"), (293, 294), (287, 279), (273, 273)),
            Loop((238, 307, "c"), (256, 312), (274, 306, "c"), (282, 324), (270, 344), (258, 358, "c"), (246, 345), (233, 326)),
        ], .9).Ink([(250, 320), (256, 334), (258, 348)], 2.6, colour: Strand);

        // very long and wild
        yield return Beard("beard_05", Cut(Loop([.. cheeks, .. Hair.Tufts(.08, (344, 274), (360, 318), (338, 322), (348, 368), (322, 360), (318, 408), (294, 392), (276, 440), (258, 412), (236, 444), (224, 404), (192, 420), (190, 378), (158, 382), (166, 338), (140, 330), (160, 284)), (160, 250)]), MouthGap), 2.4)
            .Ink([(226, 316), (220, 352), (232, 392)], 3.2, colour: Strand).Ink([(256, 322), (252, 366), (260, 400)], 3.2, colour: Strand).Ink([(286, 316), (292, 350), (280, 390)], 3.2, colour: Strand)
            .Ink([(192, 296), (186, 326), (196, 356)], 3, colour: Strand).Ink([(314, 296), (322, 322), (316, 350)], 3, colour: Strand);

        // long and square with a curled moustache
        var square = Beard("beard_06", Cut(Loop([.. cheeks, (341, 278), (336, 330), (330, 388), (314, 402), (252, 408), (192, 402), (177, 388), (172, 330), (162, 280), (161, 250)]), MouthGap), 2.4)
            .Ink([(216, 322), (212, 354), (214, 388)], 3, colour: Strand).Ink([(252, 330), (250, 360), (252, 394)], 3, colour: Strand).Ink([(290, 322), (296, 354), (294, 388)], 3, colour: Strand);
        yield return square.Form(Moustache(8, -15), Tone.Hair, (-3, -4), 1.8, (.8, 1.2));

        // chin fluff that tries its best
        var fluff = new Part("beard_07");
        foreach (var (x, y, dx, l) in new[] { (232.0, 312.0, -4.0, 14.0), (240, 316, -3, 16), (248, 318, -1, 18), (256, 318, 1, 19), (264, 317, 3, 17), (272, 314, 4, 15), (279, 309, 5, 12), (245, 311, -2, 11), (261, 311, 2, 11) })
            fluff.Ink([(x, y - 2), (x + dx * .7, y + l * .6), (x + dx * 1.6, y + l * 1.2)], 5, .5, 0, "#6d5a76", .2);
        foreach (var (x, dx) in new[] { (228.0, -4.0), (236, -3), (244, -2), (268, 2), (276, 3), (284, 4) }) fluff.Ink([(x, 276), (x + dx, 285)], 3, .5, 0, "#6d5a76", .2);
        yield return fluff;

        // narrow plaited chin beard with a bead
        var plaited = Beard("beard_08", Loop((236, 308, "c"), (256, 313), (277, 307, "c"), (283, 326), (272, 346), (256, 352), (241, 346), (232, 326)), 1.8);
        Hair.Plait(plaited, [(257, 340), (254, 372), (258, 402)], 12);
        plaited.Form(Loop((251, 408, "c"), (247, 426), (257, 444, "c"), (266, 426), (264, 408, "c")), Tone.Hair, (-2, -2), 2);
        yield return plaited.Plain(() => plaited.Form(Oval(257, 407, 9.5, 7.5), new("#ffc94d", "#d98a2b", "#ffffff"), (-2, -2), 2, (.8, 1)));

        // chin strap
        yield return Beard("beard_09", Loop((165, 216, "c"), (174, 220, "c"), (180, 252), (198, 288), (228, 313), (258, 320), (286, 312), (310, 282), (321, 250), (327, 222, "c"), (340, 262), (335, 294), (312, 329), (260, 345), (208, 334), (170, 298), (158, 256)), 1.2);

        // mutton chops joined by a moustache
        yield return Beard("beard_10", Loop([(164, 212, "c"), (178, 240), (204, 262), (232, 268), (257, 274), (280, 267), (304, 262), (322, 244), (332, 224, "c"), .. Hair.Tufts(.1, (344, 268), (340, 298), (326, 290), (316, 314), (304, 298)), (286, 288), (257, 285, "c"), (230, 289),
            .. Hair.Tufts(.1, (212, 300), (204, 324), (190, 308), (174, 314), (168, 290), (152, 284), (158, 256))]), 2.2)
            .Ink([(180, 262), (188, 280), (204, 290)], 3, colour: Strand).Ink([(322, 262), (318, 280), (306, 288)], 3, colour: Strand).Ink([(257, 274), (256, 279), (257, 284)], 2.6, colour: Strand);

        yield return new Part("moustache_01").Form(Moustache(0, 0), Tone.Hair, (-3, -4), 1.8, (.8, 1.2));

        yield return new Part("moustache_02")      // pencil
            .Form([Loop((255, 274, "c"), (238, 273), (214, 285, "c"), (236, 281), (255, 280, "c")), Loop((260, 274, "c"), (276, 272), (297, 284, "c"), (278, 280), (260, 280, "c"))], Tone.Hair, (0, -2), 1.5, (.5, .8));

        // broad honest brush
        yield return new Part("moustache_03").Form(Loop((257, 270, "c"), (240, 265), (220, 272), (208, 289), (212, 300, "c"), (234, 293), (257, 292), (280, 292), (301, 298, "c"), (304, 286), (293, 271), (274, 265)), Tone.Hair, (-3, -4), 2, (.8, 1.4))
            .Ink([(236, 272), (230, 280), (226, 292)], 2.6, colour: Strand).Ink([(257, 273), (256, 281), (257, 290)], 2.6, colour: Strand).Ink([(278, 272), (284, 280), (288, 291)], 2.6, colour: Strand);

        // horseshoe
        yield return new Part("moustache_04").Form(Loop((257, 271, "c"), (240, 267), (219, 275), (208, 296), (207, 332, "c"), (223, 334, "c"), (224, 306), (234, 291), (257, 286), (278, 290), (288, 304), (290, 332, "c"), (304, 329, "c"), (303, 294), (293, 274), (274, 267)), Tone.Hair, (-3, -4), 2, (.8, 1.4))
            .Ink([(216, 290), (214, 306), (215, 324)], 2.4, colour: Strand).Ink([(296, 290), (298, 306), (297, 322)], 2.4, colour: Strand);
    }

    static Part Beard(string name, Shapes shapes, double outline = 1.2) => new Part(name).Form(shapes, Tone.Hair, (-5, -9), outline, (1, 2.4));

    /// Two wings under the nose; the tips reach out and up.
    static string Moustache(double reach, double rise) => Loop((256, 271, "c"), (243, 267), (228, 272), (212 - reach * .4, 279), (197 - reach, 274 + rise, "c"), (205 - reach * .7, 286), (222, 286), (240, 282), (256, 279, "c"),
        (271, 282), (288, 285), (303 + reach * .6, 284), (311 + reach * .7, 272 + rise, "c"), (297 + reach * .2, 277), (284, 272), (270, 267));
}
