using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Hats sit on a line from (134, 156) over (245, 138) to (350, 152), seen a little from below, and hide all hair above it.
static class Hats
{
    internal const string Seam = Dyes.Seam;
    internal static readonly Tone Cloth = Tone.Cloth, Deep = new("#a99bb0", "#7c6a88", "#ffffff"), Straw = new("#f7efe6", "#d3bdb4", "#ffffff"), Gold = new("#ffd76a", "#d9962f", "#ffffff"),
        Red = new("#f0717c", "#b94459", "#ffffff"), Leaf = new("#86c77c", "#4a8f5e", "#ffffff"), Wood = new("#d9a06b", "#a86d48", "#ffffff"), White = new("#fffaf5", "#dccbd6", "#ffffff");

    static readonly Pt[] arc = [(136, 194), (142, 142), (176, 98), (240, 79), (304, 92), (340, 138), (345, 176)];

    /// A headband over the crown.
    internal static Part Band(this Part on, Tone tone) => on.Form(Tube(arc, [4, 7, 8, 8, 8, 7, 4]), tone, (-3, -3), 2.4);

    public static IEnumerable<Part> Draw()
    {
        // 01 knitted hat with a fold
        var knit = Knitted("hat_01", out string fold);
        yield return Ribs(knit, fold);

        // 02 flat cap
        string flat = Loop((130, 152, "c"), (130, 108), (168, 66), (238, 50), (312, 58), (360, 96), (370, 138, "c"), (352, 148), (246, 142)), visor = Loop((236, 150, "c"), (292, 132), (358, 128), (392, 150, "c"), (368, 168), (318, 162), (276, 156));
        yield return new Part("hat_02").Outline([flat, visor]).Form(visor, Deep, (-4, -5), 0).Form(flat, Cloth, (-9, -9), 1.6, (.8, 1))
            .Ink([(252, 56), (218, 92), (196, 142)], 2.8, colour: Seam).Ink([(252, 56), (300, 84), (338, 136)], 2.8, colour: Seam).Ink([(146, 142), (178, 132), (214, 134)], 2.6, colour: Seam)
            .Ink([(160, 104), (180, 82), (214, 68)], 9, colour: "#ffffff", alpha: .9).Fill(Oval(252, 53, 8, 4), Cloth.Shade);

        // 03 felt hat with a ribbon
        yield return Brimmed("hat_03", Loop((127, 154, "c"), (142, 92), (170, 54), (204, 44), (240, 60), (282, 44), (318, 58), (342, 96), (354, 150, "c"), (246, 132)),
            Loop((78, 166), (96, 152), (146, 146), (246, 131), (340, 138), (396, 140), (414, 152), (392, 166), (330, 167), (246, 160), (160, 174), (100, 180)), Deep)
            .Ink([(240, 62), (236, 82), (222, 100)], 3.2, colour: Seam);

        // 04 beret, tilted
        string beret = Loop((98, 170), (84, 128), (112, 82), (176, 52), (252, 46), (318, 72), (352, 116), (348, 150, "c"), (246, 134), (146, 166), (122, 182)), edge = Tube([(140, 162), (192, 146), (246, 140), (302, 142), (346, 152)], [7, 8, 8, 8, 7]);
        yield return new Part("hat_04").Outline([beret, edge]).Form(beret, Cloth, (-11, -9), 0).Form(edge, Deep, (-4, -4), 1.6, (.8, 1))
            .Form(Loop((206, 52, "c"), (200, 30), (210, 27), (218, 50, "c")), Cloth, (-3, 0), 2.4).Ink([(206, 58), (160, 84), (130, 134)], 2.8, colour: Seam).Ink([(220, 56), (276, 72), (316, 112)], 2.8, colour: Seam)
            .Ink([(106, 136), (118, 100), (152, 76)], 10, colour: "#ffffff", alpha: .9);

        // 05 baseball cap
        yield return Cap("hat_05");

        // 06 towelling sweatband
        string towel = Tube([(133, 182), (141, 163), (190, 147), (245, 142), (300, 146), (338, 159), (346, 177)], [2, 10, 13, 13.5, 13, 10, 2]);
        var sweat = new Part("hat_06").Form(towel, Cloth, (-3, -6)).Inside(towel);
        for (int i = 0; i < 25; i++) sweat.Ink([(138 + i * 8.6, 133 + Math.Pow(i - 12.5, 2) * .1), (139 + i * 8.6, 154 + Math.Pow(i - 12.5, 2) * .1)], 1.6, .4, .4, Seam, alpha: .45);
        sweat.End();
        yield return sweat.Plain(() => sweat.Inside(towel).Fill(Tube([(131, 184), (141, 163), (190, 147), (245, 142), (300, 146), (338, 159), (348, 179)], [2.6, 2.6, 2.6, 2.6, 2.6, 2.6, 2.6]), "#f0717c").End());

        // 07 bandana, knotted at the near side
        string cloth = Loop((132, 146, "c"), (186, 122), (246, 114), (306, 119), (349, 136, "c"), (350, 160, "c"), (300, 150), (246, 148), (190, 154), (134, 172, "c"));
        var bandana = new Part("hat_07").Form(Loop((134, 158, "c"), (112, 172), (92, 206, "c"), (112, 208), (126, 198), (140, 168, "c")), Cloth, (-4, -3)).Form(Loop((134, 156, "c"), (106, 152), (80, 168, "c"), (94, 184), (122, 180), (140, 166, "c")), Cloth, (-4, -3))
            .Form(cloth, Cloth, (-4, -7)).Form(Loop((130, 148), (144, 150), (146, 168), (132, 172), (122, 160)), Cloth, (-3, -3), 2.2);
        yield return bandana.Ink([(156, 146), (196, 134), (240, 129)], 2.6, colour: Seam).Ink([(286, 142), (318, 144), (344, 150)], 2.4, colour: Seam)
            .Plain(() => { bandana.Inside(cloth); foreach (var (x, y) in new[] { (164.0, 156.0), (184, 136), (204, 148), (224, 128), (246, 140), (268, 126), (290, 136), (312, 128), (332, 144), (276, 145), (150, 142) }) bandana.Fill(Oval(x, y, 3.6, 3.4), "#fffaf5"); bandana.End(); });

        // 08 headband with little spikes
        var spikes = new Part("hat_08");
        var places = Hair.Walk(arc, 31);
        for (int i = 1; i + 1 < places.Count; i++)
        {
            var (a, b, c) = (places[i - 1], places[i], places[i + 1]);
            double dx = c.X - a.X, dy = c.Y - a.Y, l = Math.Sqrt(dx * dx + dy * dy);
            (dx, dy) = (dx / l, dy / l);
            spikes.Form(Poly((b.X - dx * 9, b.Y - dy * 9), (b.X + dy * 24, b.Y - dx * 24), (b.X + dx * 9, b.Y + dy * 9)), White, (-4, -1), 2.2, (.8, 1.2));
        }
        yield return spikes.Band(Deep);

        // 09 crown of fresh flowers
        var crown = new Part("hat_09");
        foreach (var (x, y, turn) in new[] { (150.0, 138.0, -60.0), (182, 118, -30), (214, 112, -10), (262, 108, 15), (296, 114, 35), (332, 130, 60), (170, 154, 200), (232, 140, 175), (280, 140, 165), (318, 148, 150) })
            crown.Plain(() => crown.At(x, y, turn).Form(Loop((0, 6, "c"), (-8, -6), (0, -20, "c"), (8, -6)), Leaf, (-3, 0), 2, (.8, 1)).End());
        foreach (var (x, y, r, own) in new[] { (146.0, 152.0, 14.0, false), (196, 132, 15, true), (300, 130, 14, true), (338, 148, 13, false), (170, 140, 17, false), (224, 126, 18, false), (276, 126, 18, false), (250, 130, 14, true), (320, 138, 15, false) })
        {
            crown.Plain(() => Flower(crown, x, y, r, own ? new("#ffe08a", "#e5a94c", "#ffffff") : new("#ffb3bd", "#e07a92", "#ffffff"), own ? "#e5734d" : "#ffd76a"));
        }
        yield return crown;

        // 10 spotted headscarf with the knot on top
        string scarf = Loop((132, 164, "c"), (140, 126), (178, 98), (242, 86), (306, 98), (342, 126), (350, 156, "c"), (300, 138), (246, 132), (190, 142));
        string earOne = Loop((240, 90, "c"), (206, 70), (194, 36, "c"), (226, 42), (248, 84, "c")), earTwo = Loop((244, 88, "c"), (256, 48), (292, 32, "c"), (292, 66), (256, 94, "c"));
        var rosie = new Part("hat_10").Form(earOne, Cloth, (-4, -3)).Form(earTwo, Cloth, (-5, -3)).Form(scarf, Cloth, (-6, -8)).Form(Loop((232, 80), (248, 74), (264, 82), (262, 100), (246, 106), (232, 98)), Cloth, (-4, -4), 2.3);
        yield return rosie.Ink([(226, 100), (196, 108), (166, 126)], 2.8, colour: Seam).Ink([(270, 100), (300, 110), (326, 128)], 2.8, colour: Seam)
            .Plain(() => { rosie.Inside([scarf, earOne, earTwo]); foreach (var (x, y) in new[] { (152.0, 146.0), (176, 128), (204, 126), (186, 110), (216, 104), (226, 122), (258, 122), (282, 108), (292, 126), (316, 120), (334, 140), (312, 106), (210, 54), (222, 66), (274, 54), (264, 72) }) rosie.Fill(Oval(x, y, 4.2, 4), "#fffaf5"); rosie.End(); });

        // 11 wide straw hat with a feather
        var straw = Brimmed("hat_11", Loop((127, 152, "c"), (146, 88), (194, 54), (246, 48), (300, 55), (340, 92), (354, 148, "c"), (246, 132)),
            Loop((52, 160, "c"), (134, 142), (246, 128), (350, 138), (438, 150, "c"), (404, 172), (330, 166), (246, 158), (150, 172), (86, 180)), Deep, Straw, weave: true);
        yield return straw.Plain(() => straw.Form(Loop((306, 138, "c"), (322, 96), (360, 58), (388, 48, "c"), (382, 88), (350, 124), (314, 146, "c")), new("#78c3bd", "#3f8a92", "#ffffff"), (-4, -3), 2.3).Ink([(310, 140), (340, 98), (378, 58)], 2.2, colour: "#2f5f6d").Ink([(344, 94), (346, 82), (344, 76)], 2, colour: "#2f5f6d").Ink([(340, 100), (356, 98), (366, 92)], 2, colour: "#2f5f6d"));

        // 12 broad silk headband
        string silk = Loop((133, 186, "c"), (141, 138), (178, 104), (242, 90), (302, 102), (338, 138), (345, 176, "c"), (332, 154), (298, 130), (240, 120), (190, 132), (160, 162));
        yield return new Part("hat_12").Form(silk, Cloth, (-6, -8)).Ink([(156, 148), (188, 118), (240, 102), (290, 110)], 7, colour: "#ffffff", alpha: .9).Ink([(148, 168), (178, 128), (236, 111)], 2.4, colour: Seam).Ink([(336, 150), (306, 122), (264, 112)], 2.4, colour: Seam);

        // 13 tiny elegant hat with a net
        var cocktail = new Part("hat_13").At(206, 88, -16);
        string pill = Loop((-50, 14, "c"), (-46, -18), (0, -30), (44, -20), (50, 12, "c"), (0, 22)), disc = Loop((-64, 14), (0, 2), (62, 12), (0, 28));
        cocktail.Form(disc, Cloth, (-4, -4)).Form(pill, Cloth, (-7, -6), 2.2).Form(Loop((-50, 14, "c"), (0, 22), (50, 12, "c"), (50, 1, "c"), (0, 10), (-50, 3, "c")), Deep, (-4, 0), 1.6, (.6, .8)).End();
        string net = Loop((150, 116, "c"), (210, 112), (262, 96, "c"), (302, 140), (320, 186, "c"), (262, 198), (206, 194), (160, 178, "c"));
        cocktail.Inside(net);
        for (int i = 0; i < 13; i++) cocktail.Wire([Line((100 + i * 20, 90), (190 + i * 20, 210)), Line((190 + i * 20, 90), (90 + i * 20, 210))], Part.Ink0, 1.1, .6);
        cocktail.End();
        foreach (var (x, y) in new[] { (190.0, 150.0), (220, 176), (250, 150), (280, 176), (262, 124) }) cocktail.Fill(Oval(x, y, 2.4, 2.4), Part.Ink0, .8);
        yield return cocktail.Plain(() => cocktail.Form(Loop((170, 92, "c"), (146, 70), (136, 38, "c"), (160, 50), (180, 84, "c")), White, (-4, -2), 2.2).Form(Oval(174, 90, 8, 8), Gold, (-2, -2), 2, (.8, 1)));

        // 14 tiara
        var tiara = new Part("hat_14").Form(Loop((152, 130, "c"), (174, 104), (182, 82, "c"), (196, 102), (212, 74, "c"), (228, 94), (248, 50, "c"), (266, 94), (286, 74, "c"), (300, 102), (314, 84, "c"), (322, 106), (338, 126, "c"), (300, 112), (246, 106), (194, 114)), Cloth, (-5, -4));
        foreach (var (x, y) in new[] { (182.0, 80.0), (212, 72), (286, 72), (314, 82) }) tiara.Form(Oval(x, y, 5, 5), Cloth, (-1, -1), 2, (.6, .9));
        tiara.Plain(() =>
        {
            tiara.Form(Loop((248, 76, "c"), (258, 90), (248, 102, "c"), (238, 90)), Red, (-3, -1), 1.8, (.6, .9));
            foreach (var (x, y) in new[] { (212.0, 96.0), (284, 96), (184, 104), (312, 104) }) tiara.Form(Oval(x, y, 4.6, 5.4), new("#8fd6ea", "#4b93b8", "#ffffff"), (-2, -1), 1.6, (.5, .7));
        });
        yield return Glasses.Sparks(tiara, (246, 52), (244, 84), (184, 80), (286, 72));

        // 15 cowboy hat covered in glitter
        var cowboy = Brimmed("hat_15", Loop((127, 150, "c"), (142, 90), (176, 42), (212, 34), (244, 54), (278, 34), (314, 44), (340, 88), (354, 146, "c"), (246, 130)),
            Loop((58, 104, "c"), (84, 140), (140, 148), (246, 130), (350, 144), (408, 134), (436, 96, "c"), (428, 148), (382, 172), (300, 162), (246, 156), (186, 164), (112, 178), (68, 152)), Deep)
            .Ink([(244, 56), (242, 78), (230, 98)], 3.2, colour: Seam);
        cowboy.Plain(() => { for (int i = 0; i < 46; i++) { double x = 150 + 190 * (i * .618 % 1), y = 62 + 56 * (i * .377 % 1); cowboy.Fill(Oval(x, y, 1.2 + i % 3 * .5, 1.2 + i % 3 * .5), "#ffffff", .95); } });
        yield return Glasses.Sparks(cowboy, (178, 66), (296, 76), (220, 92), (390, 152), (104, 158));

        // 16 paintbrushes behind the near ear
        var brushes = new Part("hat_16");
        foreach (var (x, y, turn, tip) in new[] { (150.0, 202.0, -58.0, "#63b7e0"), (146, 196, -38, "#f0717c") })
            brushes.Plain(() => brushes.At(x, y, turn).Form(Loop((-54, -3, "c"), (0, -4.6), (36, -4, "c"), (36, 4, "c"), (0, 4.6), (-54, 3, "c")), Wood, (0, -2.5), 2.2, (.8, 1)).Form(Poly((36, -5), (52, -6), (52, 6), (36, 5)), White, (0, -3), 2, (.8, 1))
                .Form(Loop((52, -6, "c"), (66, -9), (84, 0, "c"), (66, 9), (52, 6, "c")), new(tip, tip, "#ffffff"), (0, 0), 2.2, (.8, 1)).Fill(Loop((56, -4), (66, -5), (74, -2), (64, -1)), "#ffffff", .6).End());
        // the ear's tip and the hair before it hide the handles
        yield return brushes;

        // 17 canvas bucket hat
        string bucket = Loop((127, 148, "c"), (146, 76), (188, 56), (246, 50), (304, 56), (340, 76), (354, 146, "c"), (246, 128)), rim = Loop((129, 138, "c"), (190, 126), (246, 122), (302, 126), (353, 136, "c"), (378, 172, "c"), (312, 162), (246, 158), (178, 166), (108, 184, "c"));
        yield return new Part("hat_17").Outline([bucket, rim]).Form(bucket, Cloth, (-10, -6), 0).Form(rim, Cloth, (-5, -9), 1.8, (.8, 1)).Ink([(156, 82), (196, 72), (246, 68), (300, 72), (332, 82)], 2.6, colour: Seam)
            .Ink([(126, 168), (188, 150), (246, 144), (306, 150), (362, 160)], 2, colour: Seam, alpha: .8).Ink([(118, 176), (184, 158), (246, 152), (308, 156), (370, 168)], 2, colour: Seam, alpha: .8)
            .Fill(Oval(174, 104, 4, 4), Seam).Fill(Oval(192, 102, 4, 4), Seam).Ink([(160, 118), (164, 96), (176, 82)], 7, colour: "#ffffff", alpha: .9);

        // 18 home-knitted bobble hat
        var bobble = Knitted("hat_18", out fold);
        Ribs(bobble, fold).Plain(() =>
        {
            bobble.Inside(fold);
            for (int i = 0; i < 12; i++) { double x = 146 + i * 18, y = 141 + Math.Pow(x - 246, 2) / 640; bobble.Fill(Poly((x, y - 9), (x + 7, y), (x, y + 9), (x - 7, y)), i % 2 == 0 ? "#fffaf5" : "#f0717c"); }
            bobble.End();
        });
        var fluff = Hair.Curls(244, 34, 26, 24, 12, 6, 0, 360, 3)[..^1];
        yield return bobble.Form(Loop(fluff), White, (-6, -5)).Ink([(232, 36), (238, 30), (246, 32)], 2.4, colour: Seam).Ink([(248, 46), (256, 42), (260, 34)], 2.4, colour: Seam).Ink([(230, 50), (238, 50), (243, 45)], 2.4, colour: Seam);

        // 19 headset with microphone
        var headset = new Part("hat_19").Form(Tube([(140, 200), (140, 146), (174, 98), (240, 78), (306, 92), (340, 138), (342, 172)], [5, 6, 7, 7, 7, 6, 4]), Deep, (-3, -3), 2.4);
        string boom = Line((146, 246), (158, 284), (190, 304), (216, 304));
        headset.Wire(boom, Part.Ink0, 7).Wire(boom, "#a99bb0", 2.8).Form(Loop((208, 297), (224, 295), (232, 303), (224, 312), (209, 311)), Deep, (-2, -3), 2.2);
        headset.Form(Loop((146, 190), (168, 196), (174, 224), (168, 250), (146, 256), (130, 246), (126, 222), (131, 200)), Cloth, (-5, -4)).Form(Oval(149, 223, 11, 17), Deep, (-3, -3), 1.8, (.6, .9));
        yield return headset.Plain(() => headset.Fill(Oval(149, 238, 2.6, 2.6), "#8ff0b4"));

        // 20 cap with a propeller
        var propeller = Cap("hat_20", stripes: true);
        yield return propeller.Plain(() => propeller.Form(Poly((240, 24), (248, 24), (249, 48), (239, 48)), Gold, (-3, 0), 2.2).Form(Loop((244, 24, "c"), (214, 8), (186, 18, "c"), (200, 32)), Red, (-2, -4), 2.4).Form(Loop((244, 24, "c"), (274, 36), (302, 24, "c"), (286, 10)), new("#63b7e0", "#3a7fae", "#ffffff"), (-2, -4), 2.4).Form(Oval(244, 24, 7, 6), Gold, (-2, -2), 2.2, (.8, 1)));

        // 21 stiff wide-brimmed hat
        yield return Brimmed("hat_21", Loop((127, 150, "c"), (140, 72, "c"), (190, 58), (246, 52), (302, 56), (344, 68, "c"), (354, 148, "c"), (246, 130)),
            Loop((72, 158, "c"), (140, 142), (246, 130), (350, 140), (418, 150, "c"), (416, 160, "c"), (350, 158), (246, 150), (144, 162), (74, 170, "c")), Deep)
            .Ink([(160, 88), (200, 78), (246, 74), (296, 77), (330, 86)], 2.6, colour: Seam);

        // 22 big bow at the crown's near side
        var bow = new Part("hat_22").At(160, 104, -28);
        bow.Form(Loop((0, 2, "c"), (-14, 30), (-34, 52, "c"), (-8, 50), (8, 8, "c")), Cloth, (-4, -3)).Form(Loop((0, 2, "c"), (18, 28), (38, 46, "c"), (14, 50), (-6, 8, "c")), Cloth, (-4, -3));
        bow.Form(Loop((0, 0, "c"), (-30, -30), (-62, -22), (-62, 16), (-34, 24)), Cloth, (-7, -6)).Form(Loop((0, 0, "c"), (30, -30), (62, -22), (62, 16), (34, 24)), Cloth, (-7, -6)).Form(Loop((-10, -12), (10, -12), (12, 10), (0, 14), (-12, 10)), Cloth, (-4, -4), 2.3);
        yield return bow.Ink([(-14, -2), (-30, -10), (-44, -10)], 3, colour: Seam).Ink([(-14, 4), (-28, 8), (-42, 6)], 2.6, colour: Seam).Ink([(14, -2), (30, -10), (44, -10)], 3, colour: Seam).Ink([(14, 4), (28, 8), (42, 6)], 2.6, colour: Seam).End();

        // 23 two plain hair slides
        var slides = new Part("hat_23");
        foreach (var (x, y, turn) in new[] { (166.0, 142.0, -44.0), (158, 160, -50) })
            slides.At(x, y, turn).Form(Loop((-24, -5), (0, -6.5), (24, -5), (24, 5), (0, 6.5), (-24, 5)), Cloth, (-2, -4), 2.2, (.8, 1.2)).Fill(Loop((-18, -2.5), (0, -3.6), (8, -2.6), (-6, -1)), "#ffffff").End();
        yield return slides;

        // 24 one huge silk orchid
        var orchid = new Part("hat_24");
        foreach (var (turn, wide, l) in new[] { (0.0, 15.0, 44.0), (130, 15, 40), (230, 15, 40), (72, 25, 42), (288, 25, 42) })
            orchid.At(152, 164, turn).Form(Loop((0, 4, "c"), (-wide, -l * .45), (-wide * .6, -l), (0, -l - 5), (wide * .6, -l), (wide, -l * .45)), Cloth, (-5, -4)).Ink([(0, -8), (1, -l * .5), (0, -l * .85)], 2.6, colour: Seam).End();
        yield return orchid.Plain(() => orchid.Form(Loop((152, 158, "c"), (140, 164), (142, 180), (152, 190, "c"), (163, 180), (164, 164)), Red, (-3, -3), 2.2, (.8, 1)).Form(Oval(152, 162, 6, 5), Gold, (-2, -2), 1.8, (.6, .9)).Fill(Oval(147, 174, 1.4, 1.4), "#7a2b45").Fill(Oval(156, 176, 1.4, 1.4), "#7a2b45").Fill(Oval(152, 181, 1.3, 1.3), "#7a2b45"));

        // 25 small felt top hat with goggles
        var top = Brimmed("hat_25", Loop((127, 152, "c"), (136, 100), (136, 38, "c"), (190, 26), (246, 22), (304, 26), (354, 36, "c"), (351, 98), (356, 150, "c"), (246, 132)),
            Loop((96, 142, "c"), (146, 144), (246, 128), (346, 140), (396, 134, "c"), (386, 160), (336, 166), (246, 154), (156, 170), (106, 166)), Deep)
            .Ink([(148, 50), (194, 40), (246, 36), (302, 39), (344, 47)], 2.6, colour: Seam);
        yield return top.Plain(() =>
        {
            foreach (var (x, y, r) in new[] { (214.0, 114.0, 24.0), (270, 112, 22) })
                top.Form(Oval(x, y, r, r), Gold, (-4, -4), 2.5).Form(Oval(x, y, r - 8, r - 8), new("#8fd6ea", "#4b93b8", "#ffffff"), (-4, -4), 1.8, (.6, .9)).Fill(Loop((x - 9, y - 2), (x - 3, y - 10), (x + 3, y - 11), (x - 4, y - 3)), "#ffffff", .9);
            top.Form(Loop((236, 110, "c"), (243, 106), (250, 110, "c"), (243, 116)), Gold, (-1, -2), 1.8, (.6, .9));
        });
    }

    static Part Knitted(string name, out string fold)
    {
        string crown = Loop((134, 150), (142, 92), (186, 46), (244, 32), (304, 46), (344, 94), (352, 148), (244, 130));
        fold = Tube([(142, 154), (190, 141), (245, 136), (302, 139), (347, 149)], [21, 24, 25, 24, 20]);
        var p = new Part(name).Outline([crown, fold]).Form(crown, Cloth, (-12, -6), 0);
        foreach (var (from, to) in new[] { (166.0, 204.0), (200, 226), (236, 246), (272, 266), (308, 286), (334, 302) })
            p.Ink([(from, 120), ((from + to) / 2 - (244 - from) * .12, 76), (to, 42)], 3, .6, 0, Seam);
        return p.Form(fold, Cloth, (-8, -7), 2.2);
    }

    static Part Ribs(Part p, string fold)
    {
        p.Inside(fold);
        for (double x = 141; x < 352; x += 15)
        {
            double y = 141 + (x - 246) * (x - 246) / 640;
            p.Ink([(x, y - 22), (x + (x - 244) * .03, y + 12)], 2.8, .4, .4, Seam);
        }
        return p.End();
    }

    static Part Cap(string name, bool stripes = false)
    {
        string dome = Loop((132, 152, "c"), (138, 92), (180, 54), (244, 44), (308, 56), (342, 96), (350, 146, "c"), (246, 136)), peak = Loop((206, 150, "c"), (252, 132), (316, 126), (384, 138), (422, 164, "c"), (380, 172), (312, 160), (258, 158));
        var p = new Part(name).Outline([dome, peak]).Form(dome, Cloth, (-11, -7), 0);
        if (stripes) p.Inside(dome).Fill(Loop((244, 46, "c"), (206, 90), (190, 150, "c"), (246, 140, "c")), Deep.Base, .8).Fill(Loop((244, 46, "c"), (296, 84), (312, 146, "c"), (356, 150, "c"), (340, 76)), Deep.Base, .8).End();
        p.Ink([(244, 46), (206, 88), (190, 140)], 2.8, colour: Seam).Ink([(244, 46), (296, 84), (312, 132)], 2.8, colour: Seam).Ink([(150, 116), (162, 86), (194, 68)], 10, colour: "#ffffff", alpha: .9);
        p.Form(peak, stripes ? Deep : Cloth, (-5, -7), 2, (.8, 1)).Ink([(238, 152), (306, 140), (396, 160)], 2, colour: Seam, alpha: .8);
        return stripes ? p : p.Form(Oval(244, 45, 9, 5), Deep, (-2, -2), 2.2, (.8, 1));
    }

    /// Crown, ribbon and brim, the brim in front.
    public static Part Brimmed(string name, string crown, string brim, Tone ribbon, Tone? felt = null, bool weave = false)
    {
        var tone = felt ?? Cloth;
        var p = new Part(name).Outline([crown, brim]).Form(crown, tone, (-11, -7), 0);
        if (weave)
        {
            p.Inside(crown);
            for (int y = 62; y < 140; y += 11) p.Ink([(140, y + 14), (246, y), (350, y + 12)], 2, .6, .6, Seam, alpha: .5);
            p.End();
        }
        p.Ink([(164, 106), (170, 80), (188, 62)], 9, colour: "#ffffff", alpha: .9);
        p.Inside(crown).Form(Tube([(130, 140), (190, 125), (246, 120), (302, 123), (356, 136)], [14, 14, 14, 14, 14], false, false), ribbon, (0, -5), 1.6, (0, 0)).End();
        p.Form(brim, tone, (-5, -8), 1.8, (.8, 1));
        if (weave)
        {
            p.Inside(brim);
            foreach (double y in (double[])[0, 9, 18]) p.Ink([(70, 166 + y * .6), (150, 148 + y), (246, 136 + y), (346, 146 + y), (430, 156 + y * .4)], 2, .5, .5, Seam, alpha: .5);
            p.End();
        }
        return p;
    }

    public static void Flower(Part p, double x, double y, double r, Tone tone, string heart)
    {
        var petals = Enumerable.Range(0, 5).Select(i =>
        {
            double a = i * Math.Tau / 5 - .5;
            return Oval(x + r * .55 * Math.Cos(a), y + r * .55 * Math.Sin(a), r * .5, r * .5);
        }).ToArray();
        p.Outline(petals, 2.2, (.8, 1.2));
        foreach (string petal in petals) p.Form(petal, tone, (-2, -2), .8, (.3, .4));
        p.Fill(Oval(x, y, r * .3, r * .3), heart);
    }
}
