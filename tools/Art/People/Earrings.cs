using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// They hang from the near ear's lobe, at (157, 250).
static class Earrings
{
    static readonly Tone Metal = new("#f2eaf2", "#b7a4bd", "#ffffff");

    public static IEnumerable<Part> Draw()
    {
        yield return new Part("earring_01").Wire(Oval(157, 268, 11, 14), Part.Ink0, 7.5).Wire(Oval(157, 268, 11, 14), "#f2eaf2", 3.6);

        // studs up the ear, joined by a chain
        var studs = new Part("earring_02").Wire(Line((156, 250), (144, 262), (138, 246), (142, 232)), Part.Ink0, 3.6).Wire(Line((156, 250), (144, 262), (138, 246), (142, 232)), "#d9cddd", 1.6);
        foreach (var (x, y) in new[] { (156.0, 249.0), (149, 242), (142.5, 231) }) Ball(studs, x, y, 4.2);
        yield return studs;

        yield return Ball(Ball(Hook("earring_03"), 157, 252, 3.6), 157, 266, 8.5);

        // feather
        string feather = Loop((157, 262, "c"), (168, 282), (166, 308), (153, 328, "c"), (146, 306), (148, 280));
        yield return Ball(new Part("earring_04").Form(feather, Metal, (-3, -2), 2.2, (.8, 1.2)).Ink([(157, 262), (157, 290), (154, 322)], 2, colour: Dyes.Seam)
            .Ink([(158, 286), (163, 280), (166, 276)], 1.7, colour: Dyes.Seam).Ink([(157, 298), (162, 294), (166, 289)], 1.7, colour: Dyes.Seam).Ink([(156, 300), (152, 294), (148, 290)], 1.7, colour: Dyes.Seam).Wire(Line((157, 251), (157, 263)), Part.Ink0, 2), 157, 251, 3.4);

        var diamond = new Part("earring_05").Form(Poly((150, 249), (154, 244), (160, 244), (164, 249), (157, 258)), Metal, (-2, -1), 1.8, (.6, .9));
        yield return Glasses.Sparks(diamond, (154, 247));

        // mobile: triangle and dot
        var mobile = new Part("earring_06").Wire(Line((157, 250), (157, 262)), Part.Ink0, 2.2).Form(Poly((157, 260), (173, 288), (142, 288)), Metal, (-4, -3), 2.3, (.8, 1.2)).Wire(Line((157, 288), (157, 302)), Part.Ink0, 2.2);
        yield return Ball(Ball(mobile, 157, 250, 3.4), 157, 306, 8);

        yield return Ball(new Part("earring_07"), 157, 250, 4);
        yield return Ball(new Part("earring_08"), 157, 251, 6);

        // chandelier of crystals
        var crystals = new Part("earring_09").Form(Loop((144, 266, "c"), (157, 256), (170, 266, "c"), (157, 274)), Metal, (-3, -2), 2, (.8, 1));
        foreach (var (x, y, l) in new[] { (145.0, 270.0, 14.0), (151, 274, 19), (157, 276, 25), (163, 274, 19), (169, 270, 14) })
            crystals.Form(Poly((x, y), (x + 3.4, y + l * .6), (x, y + l), (x - 3.4, y + l * .6)), Metal, (-1.5, 0), 1.5, (.5, .7));
        yield return Glasses.Sparks(Ball(crystals, 157, 251, 4.4), (152, 262), (157, 292));

        // little planet with its ring
        var planet = Ball(Hook("earring_10"), 157, 270, 10.5);
        planet.Wire(Line((142, 277), (147, 281), (163, 273), (173, 263), (169, 261)), Part.Ink0, 4.6);
        yield return planet.Plain(() => planet.Wire(Line((142, 277), (147, 281), (163, 273), (173, 263), (169, 261)), "#ffd76a", 2.2));

        // wooden disc in the lobe
        yield return new Part("earring_11").Form(Oval(156, 249, 8.5, 9.5), new("#e3d3ca", "#b79a97", "#ffffff"), (-2, -2), 2, (.8, 1.2)).Wire(Oval(156, 249, 4.6, 5.4), "#8a6f6a", 1.3, .7).Wire(Oval(156, 249, 1.6, 2), "#8a6f6a", 1.2, .7);

        // safety pin
        string pin = Line((153, 250), (151, 276), (157, 282), (162, 276), (161, 252));
        yield return new Part("earring_12").Wire(pin, Part.Ink0, 5).Wire(pin, "#efe6ef", 2.2).Form(Loop((150, 248, "c"), (157, 243), (165, 248, "c"), (164, 258, "c"), (151, 258, "c")), Metal, (-2, -2), 1.7, (.6, .9));

        // crescent moon
        yield return Hook("earring_13").Form(Loop((164, 260, "c"), (146, 262), (143, 280), (158, 290), (172, 279, "c"), (158, 280), (154, 268)), Metal, (-3, -3), 2.2, (.8, 1.2));

        // tiny die
        var die = Hook("earring_14").Form(Poly((147, 264), (165, 261), (168, 279), (150, 282)), Metal, (-3, -2), 2.2, (.8, 1.2));
        yield return die.Plain(() => { foreach (var (x, y) in new[] { (152.5, 267.5), (157.5, 271.5), (162.5, 275.5), (161.5, 266), (153.5, 277) }) die.Fill(Oval(x, y, 1.7, 1.7), Part.Ink0); });

        // golden pineapple
        var fruit = Hook("earring_15").Form(Loop((157, 268), (166, 277), (164, 292), (157, 298), (150, 292), (148, 277)), Metal, (-3, -2), 2.2, (.8, 1.2));
        foreach (double y in (double[])[276, 283, 290]) fruit.Ink([(150, y), (157, y + 4), (164, y)], 1.5, colour: Dyes.Seam).Ink([(150, y + 3), (157, y - 1), (164, y + 3)], 1.5, colour: Dyes.Seam);
        yield return fruit.Plain(() => fruit.Form(Loop((157, 270, "c"), (148, 266), (149, 259, "c"), (155, 261), (157, 254, "c"), (160, 261), (166, 259, "c"), (165, 266)), new("#7cc47a", "#3f8a5a", "#ffffff"), (-2, -1), 1.7, (.5, .8)));

        // golden shell with a tassel
        var shell = new Part("earring_16").Form(Loop((157, 250, "c"), (172, 262), (169, 276), (157, 280), (145, 276), (142, 262)), Hats.Gold, (-3, -2), 2.2, (.8, 1.2));
        shell.Ink([(157, 254), (151, 264), (149, 274)], 1.8, colour: "#9a5f2c").Ink([(157, 254), (157, 266), (157, 277)], 1.8, colour: "#9a5f2c").Ink([(157, 254), (163, 264), (165, 274)], 1.8, colour: "#9a5f2c");
        yield return shell.Plain(() => shell.Form(Loop((154, 282, "c"), (148, 306, "c"), (157, 309), (166, 306, "c"), (160, 282, "c")), new("#ef6f7f", "#b74358", "#ffffff"), (-3, 0), 2, (.8, 1)).Ink([(156, 287), (154, 298), (153, 305)], 1.6).Ink([(159, 287), (160, 298), (161, 305)], 1.6));

        // button clip of the fifties
        yield return new Part("earring_17").Form(Oval(156, 249, 9.5, 10), Metal, (-3, -3), 2.2, (.8, 1.2)).Wire(Oval(156, 249, 5.4, 5.8), Dyes.Seam, 1.4, .8).Fill(Oval(153, 245, 2, 1.7), "#ffffff");
    }

    static Part Hook(string name) => Ball(new Part(name).Wire(Line((157, 250), (157, 264)), Part.Ink0, 2.2), 157, 250, 3.2);

    static Part Ball(Part p, double x, double y, double r)
    {
        p.Form(Oval(x, y, r, r), Metal, (-r * .28, -r * .28), Math.Min(2.2, 1.1 + r * .13), (.6, .9));
        return r < 4 ? p : p.Plain(() => p.Fill(Oval(x - r * .32, y - r * .34, r * .28, r * .24), "#ffffff", .95));
    }
}
