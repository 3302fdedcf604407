using static Zelva.Art.Curves;

namespace Zelva.Art.People;

static class Glasses
{
    const string paleMetal = "#d9cddd";
    static readonly Pt[] Round = [(-1, 0), (0, -1), (1, 0), (0, 1)];
    static readonly Pt[] Square = [(-1, -.68), (-.86, -.96), (0, -1.02), (.86, -.96), (1, -.68), (.9, .36), (.55, .9), (0, 1), (-.55, .9), (-.9, .36)];
    static readonly Pt[] Flat = [(-1, 0), (-.87, -.84), (0, -1), (.87, -.84), (1, 0), (.84, .86), (0, 1), (-.84, .86)];
    static readonly Pt[] Cat = [(-1.28, -1.05, "c"), (-.5, -.92), (.4, -.86), (1, -.5), (.86, .5), (.1, 1), (-.7, .72), (-1, 0)];
    static readonly Pt[] Aviator = [(-1, -.6), (-.7, -.92), (0, -.96), (.8, -.9), (1, -.5), (.6, .45), (-.1, 1), (-.82, .6)];
    static readonly Pt[] Heart = [(0, -.5, "c"), (-.5, -1), (-1.05, -.5), (-.7, .35), (0, 1.1, "c"), (.7, .35), (1.05, -.5), (.5, -1)];

    /// Lens outlines are given from -1 (outer side) to 1 (towards the nose).
    static string[] Lenses(Pt[] shape, double w = 35, double h = 31, double y = 224) =>
        [Lens(shape, 216, 1, w, h, y), Lens(shape, 292, -1, w * .83, h * .97, y)];

    static string Lens(Pt[] shape, double x, int side, double w, double h, double y) =>
        Loop(shape.Select(p => p with { X = x + side * p.X * w, Y = y + p.Y * h }));

    /// `tone` and `veil`: what the lens does to the eyes behind it.
    static Part Frame(string name, string[] lenses, double wire, string tone = "#ffffff", double veil = .06, string metal = paleMetal, double inner = 252, double bridge = 214)
    {
        var p = new Part(name);
        foreach (string lens in lenses) p.Fill(lens, tone, veil);
        p.Plain(() =>
        {
            for (int i = 0; i < 2; i++)
            {
                double x = i == 0 ? 181 : 263;
                p.Inside(lenses[i]).Fill(Poly((x, 214), (x + 26, 186), (x + 36, 186), (x, 226)), "#ffffff", .35).End();
            }
        });
        string[] lines = [.. lenses, Line((inner, bridge + 2), (258, bridge - 1), (262, bridge + 2)), Line((181, 212), (176, 210), (171, 210))];
        return p.Wire(lines, Part.Ink0, wire + 3.2).Wire(lines, metal, wire);
    }

    public static IEnumerable<Part> Draw()
    {
        yield return Frame("glasses_01", Lenses(Round), 3.4);
        yield return Frame("glasses_02", Lenses(Square), 5.4);
        yield return Sparks(Frame("glasses_03", Lenses(Cat, w: 34, h: 28), 5.2), (176, 198), (325, 199));

        var narrow = Frame("glasses_04", Lenses(Flat, w: 36, h: 17, y: 221), 4, "#2b1d33", .86, "#8b7d92");
        yield return narrow;

        yield return Frame("glasses_05", Lenses(Round, w: 31, h: 28), 2.6, "#f2eaf2", .58);

        // slim frames with an upper rim only
        var half = new Part("glasses_06");
        var slim = Lenses(Flat, w: 33, h: 20, y: 226);
        foreach (string lens in slim) half.Fill(lens, "#ffffff", .08).Wire(lens, Part.Ink0, 1.3, .45);
        string[] rims = [Line((184, 222), (186, 209), (216, 206), (246, 209), (249, 222)), Line((264, 222), (267, 209), (292, 207), (317, 210), (319, 222)), Line((248, 214), (256, 210), (265, 214)), Line((184, 213), (176, 210), (171, 210))];
        yield return half.Wire(rims, Part.Ink0, 6.4).Wire(rims, paleMetal, 3.2);

        yield return Frame("glasses_07", [Lens(Round, 216, 1, 36, 34, 224), Lens(Flat, 292, -1, 28, 27, 223)], 7);
        yield return Frame("glasses_08", Lenses(Flat, w: 34, h: 22, y: 226), 3.8);

        // golden opera glasses with a bow
        var opera = Frame("glasses_09", Lenses(Round, w: 34, h: 31), 6, metal: "#ffd76a");
        string bow = Loop((257, 214, "c"), (246, 204), (234, 201, "c"), (233, 214), (236, 226, "c"), (247, 222), (257, 214, "c"), (267, 222), (278, 225, "c"), (281, 213), (279, 200, "c"), (267, 204));
        yield return opera.Plain(() => opera.Form(bow, new("#ef6f7f", "#b74358", "#ffffff"), (-2, -2), 2, (.8, 1)).Fill(Oval(257, 213, 4.5, 5), "#ffd76a"));

        // wrap-around
        var sport = new Part("glasses_10");
        string shield = Loop((178, 208, "c"), (214, 198), (258, 202), (298, 199), (326, 208, "c"), (327, 230), (306, 250), (280, 248), (262, 232), (250, 234), (226, 253), (190, 248), (179, 230));
        sport.Fill(shield, "#ffffff", .14);
        sport.Plain(() => sport.Inside(shield).Fill(Poly((190, 262), (226, 190), (240, 190), (204, 262)), "#ffffff", .4).Fill(Poly((280, 262), (312, 190), (319, 190), (287, 262)), "#ffffff", .35).End());
        sport.Wire(shield, Part.Ink0, 3);
        yield return sport.Form(Loop((168, 203, "c"), (214, 191), (258, 196), (298, 192), (330, 203, "c"), (328, 214, "c"), (296, 204), (258, 208), (214, 204), (170, 216, "c")), Tone.Cloth, (-3, -4), 2, (.8, 1.2));

        // giant sunglasses, darker above
        var giant = Lenses(Square, w: 42, h: 37, y: 226);
        var star = new Part("glasses_11");
        foreach (string lens in giant) star.Fill(lens, "#3a2a46", .55).Inside(lens).Fill("M150 180H350V222H150Z", "#3a2a46", .5).Fill("M150 180H350V204H150Z", "#3a2a46", .5).End();
        string[] frame = [.. giant, Line((256, 212), (260, 210), (263, 212))];
        star.Plain(() =>
        {
            star.Inside(giant).Fill(Poly((176, 232), (206, 190), (218, 190), (178, 246)), "#ffffff", .3).Fill(Poly((262, 226), (288, 190), (297, 190), (264, 238)), "#ffffff", .3).End();
        });
        yield return Sparks(star.Wire(frame, Part.Ink0, 9.6).Wire(frame, paleMetal, 6.2), (180, 203), (322, 205), (252, 204));

        // thick round lenses, mended with tape
        var thick = Frame("glasses_12", Lenses(Round, w: 34, h: 32), 6.4);
        foreach (var (x, r) in new[] { (216.0, 25.0), (292, 20) }) thick.Wire(Oval(x, 224, r, r * .95), "#ffffff", 1.6, .55);
        string tape = Loop((249, 206, "c"), (268, 204, "c"), (269, 221, "c"), (250, 223, "c"));
        yield return thick.Plain(() => thick.Form(tape, new("#fffaf0", "#dccfd0", "#ffffff"), (-2, -3), 1.8, (.8, 1)).Ink([(255, 208), (256, 214), (255, 220)], 1.6, colour: "#b9a5b0").Ink([(262, 207), (263, 213), (262, 219)], 1.6, colour: "#b9a5b0"));

        // big clear plastic: the frame itself is half clear
        var clear = new Part("glasses_13");
        var big = Lenses(Square, w: 40, h: 35, y: 226);
        string[] plastic = [.. big, Line((256, 211), (260, 209), (264, 211)), Line((177, 212), (173, 210), (170, 210))];
        foreach (string lens in big) clear.Fill(lens, "#ffffff", .08);
        yield return clear.Wire(plastic, Part.Ink0, 9).Wire(plastic, "#efe4ec", 6.4).Wire(plastic, "#ffffff", 1.6);

        var pilot = Frame("glasses_14", Lenses(Aviator, w: 37, h: 32, y: 228), 2.6, "#f2e6d8", .28);
        string brow = Line((244, 204), (258, 200), (272, 204));
        yield return pilot.Wire(brow, Part.Ink0, 5.4).Wire(brow, paleMetal, 2.6);

        yield return Frame("glasses_15", Lenses(Heart, w: 36, h: 29, y: 223), 5, "#f2eaf2", .5, inner: 246, bridge: 211);

        // safety glasses
        var safe = new Part("glasses_16");
        string box = Loop((178, 198, "c"), (215, 190), (258, 196), (296, 191), (325, 199, "c"), (326, 238), (308, 254), (276, 252), (261, 240), (250, 242), (228, 258), (192, 254), (179, 240));
        safe.Fill(box, "#ffffff", .16);
        safe.Plain(() => safe.Inside(box).Fill(Poly((192, 264), (222, 188), (230, 188), (200, 264)), "#ffffff", .45).Fill(Poly((206, 264), (236, 188), (240, 188), (210, 264)), "#ffffff", .45).End());
        safe.Wire(box, Part.Ink0, 6).Wire(box, "#efe4ec", 3);
        yield return safe.Form(Loop((170, 202, "c"), (186, 200), (188, 226, "c"), (180, 232), (170, 220, "c")), Tone.Cloth, (-3, -2), 2, (.8, 1));

        // monocle with a cord
        var one = new Part("glasses_17");
        string glass = Lens(Round, 217, 1, 34, 32, 224), cord = Line((186, 238), (178, 280), (192, 330), (214, 372));
        one.Fill(glass, "#ffffff", .1).Plain(() => one.Inside(glass).Fill(Poly((183, 214), (209, 186), (219, 186), (183, 226)), "#ffffff", .4).End());
        yield return one.Wire(cord, Part.Ink0, 2.4).Wire(glass, Part.Ink0, 7.4).Wire(glass, paleMetal, 4.2);
    }

    /// Small four-pointed stars of light.
    internal static Part Sparks(Part p, params (double X, double Y)[] places) => p.Plain(() =>
    {
        foreach (var (x, y) in places)
            p.Fill(Poly((x, y - 6), (x + 1.5, y - 1.5), (x + 6, y), (x + 1.5, y + 1.5), (x, y + 6), (x - 1.5, y + 1.5), (x - 6, y), (x - 1.5, y - 1.5)), "#ffffff");
    });
}
