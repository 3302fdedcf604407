using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Heads with their near ear.
static class Heads
{
    public static IEnumerable<Part> Draw()
    {
        yield return Head("face_01", [(236, 96), (297, 113), (331, 168), (327, 212), (330, 243), (315, 281), (284, 310), (254, 319),
            (216, 309), (181, 280), (164, 246), (148, 196), (157, 138)]);
    }

    static Part Head(string name, Pt[] shape)
    {
        var p = new Part(name);
        string head = Loop(shape), ear = Loop((170, 212), (158, 201), (143, 205), (141, 224), (150, 245), (162, 253), (172, 246));
        p.Outline(new[] { head, ear });
        p.Form(ear, Tone.Skin, (0, 0), 0);
        p.Form(head, Tone.Skin, (-8, -5), 0);
        p.Fill(Loop((172, 210), (166, 250), (178, 246), (184, 216)), Tone.Skin.Base);
        p.Inside(ear).Fill(Loop((164, 214), (152, 212), (150, 226), (158, 242), (166, 240)), Tone.Skin.Shade).End();
        p.Ink([(167, 211), (153, 209), (149, 222), (154, 236)], 2.6, .1, 0, Part.Soft);
        p.Ink([(159, 222), (163, 229), (158, 238)], 2.2, 0, 0, Part.Soft);
        p.Inside(head);
        p.Glow(199, 263, 27, 19, "#ffc0b6", .5);
        p.Glow(314, 262, 18, 17, "#ffc0b6", .5);
        p.End();
        return p;
    }
}
