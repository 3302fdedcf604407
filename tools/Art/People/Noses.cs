using static Zelva.Art.Curves;

namespace Zelva.Art.People;

static class Noses
{
    public static IEnumerable<Part> Draw()
    {
        // small, turned up
        yield return Nose("nose_01", Loop((270, 250), (278, 259), (270, 267), (257, 266), (262, 261)), Loop((267, 251), (272, 255), (268, 258), (264, 255)))
            .Ink([(271, 246), (280, 259), (272, 266), (264, 264)], 3.2, 0, .2, Part.Soft);

        // straight and longer
        yield return Nose("nose_02", Loop((268, 250), (283, 258), (275, 271), (252, 270), (262, 262)), Loop((268, 248), (275, 255), (270, 259), (264, 254)))
            .Ink([(267, 240), (275, 249), (284, 260), (276, 269), (265, 267)], 3.8, 0, .2, Part.Soft, .65)
            .Ink([(256, 260), (251, 267), (256, 271)], 2.8, 0, 0, Part.Soft);

        // broad with a round tip
        yield return Nose("nose_03", Loop((268, 247), (288, 257), (281, 272), (262, 275), (246, 270), (258, 262)), Oval(269, 254, 6, 4.5))
            .Ink([(274, 243), (287, 253), (284, 268), (270, 272), (260, 269)], 4, 0, .2, Part.Soft, .5)
            .Ink([(252, 257), (244, 265), (250, 272)], 3.2, 0, 0, Part.Soft);

        // bold hooked bridge
        yield return Nose("nose_04", Loop((270, 228), (281, 242), (288, 262), (277, 271), (253, 269), (264, 260), (266, 240)), Loop((268, 230), (274, 240), (272, 245), (267, 238)))
            .Ink([(267, 224), (273, 230), (281, 242), (290, 262), (280, 270), (268, 266)], 4, 0, .2, Part.Soft, .6)
            .Ink([(258, 257), (251, 265), (257, 270)], 3, 0, 0, Part.Soft);

        // button with freckles
        var button = Nose("nose_05", Loop((268, 251), (277, 258), (271, 267), (258, 266), (261, 259)), Oval(267, 255, 3.6, 3))
            .Ink([(273, 249), (278, 259), (270, 266), (262, 263)], 3, 0, .2, Part.Soft);
        foreach (var (x, y, r) in new[] { (232.0, 252.0, 1.9), (222, 258, 1.6), (241, 259, 1.5), (212, 253, 1.5), (230, 264, 1.6), (203, 260, 1.3), (293, 253, 1.7), (302, 259, 1.5), (294, 264, 1.4), (310, 254, 1.2) })
            button.Fill(Oval(x, y, r, r * .85), "#a8604f", .75);
        yield return button;

        // flat and wide
        yield return Nose("nose_06", Loop((264, 256), (285, 260), (281, 271), (262, 273), (243, 269), (250, 261)), Loop((262, 255), (272, 256), (268, 260), (260, 259)))
            .Ink([(283, 254), (289, 262), (282, 270), (274, 267)], 3.6, 0, .2, Part.Soft)
            .Ink([(272, 269), (264, 273), (257, 269)], 3, 0, 0, Part.Soft)
            .Ink([(249, 256), (241, 264), (249, 270)], 3.2, 0, 0, Part.Soft);
    }

    static Part Nose(string name, string shade, string light) =>
        new Part(name).Fill(shade, Tone.Skin.Shade, .9).Fill(light, Tone.Skin.Light, .9);
}
