using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Neck, trunk and arms, bare.
static class Bodies
{
    public static IEnumerable<Part> Draw() => [.. Bare("body_01", Body.Male), .. Bare("body_02_female", Body.Female)];

    static IEnumerable<Part> Bare(string name, Body b)
    {
        var g = new Garment(name, b);
        var p = g.Part;
        var (near, far) = b.Neck;
        var flank = b.Flank(1, 0);
        flank.Reverse();
        g.Wear(Loop([(near, 290, "c"), (near, 328), b.OnShoulder(0, 0), b.OnShoulder(0, .4), b.Tip(0), .. b.Flank(0, 0), .. flank,
            b.Tip(1), b.OnShoulder(1, .4), b.OnShoulder(1, 0), (far, 328), (far, 290, "c")]),
            [Arm(b, 0), Arm(b, 1)], Tone.Skin, 0);
        // The head throws its shadow on the neck.
        p.Inside(g.Trunk)
            .Fill(Loop((near - 6, 290, "c"), (far + 6, 290, "c"), (far + 3, 332), ((near + far) / 2 + 12, 350), (near + 8, 330)), Tone.Skin.Shade)
            .End();
        double middle = g.A(0, 372).X;
        p.Ink([(middle - 9, 374), (middle - 28, 367), (middle - 50, 371)], 2.8, .2, 0, Part.Soft);
        p.Ink([(middle + 9, 374), (middle + 26, 367), (middle + 46, 370)], 2.8, .2, 0, Part.Soft);
        if (b.Woman) return g.Parts;
        p.Ink([g.A(-.78, 464), g.A(-.45, 480), g.A(-.06, 468)], 3, 0, 0, Part.Soft);
        p.Ink([g.A(.8, 462), g.A(.45, 478), g.A(.06, 468)], 3, 0, 0, Part.Soft);
        p.Ink([g.A(0, 500), g.A(0, 560), g.A(0, 590)], 2.4, 0, 0, Part.Soft);
        p.Ink([g.A(-.04, 604), g.A(0, 609), g.A(.04, 604)], 3, .2, .2, Part.Soft);
        return g.Parts;
    }

    static string Arm(Body b, int side) => Tube(b.Arms[side].Select(a => (Pt)(a.X, a.Y)), [.. b.Arms[side].Select(a => a.Half)], true, false);
}
