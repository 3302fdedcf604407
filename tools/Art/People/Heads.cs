using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Heads with their near ear. The skull is the same on all, so that any hair fits; jaws, cheeks and ages differ.
static class Heads
{
    // Skull from the top to the far temple, and from the near ear back up.
    static readonly Pt[] Far = [(236, 96), (297, 113), (331, 168)], Near = [(148, 196), (157, 138)];

    // Ears from the upper root round to the lower one. The lobe stays where earrings hang.
    static readonly Pt[] Plain = [(170, 212), (158, 201), (143, 205), (141, 224), (150, 245), (162, 253), (172, 246)],
        Small = [(170, 216), (160, 208), (149, 211), (147, 227), (154, 245), (163, 252), (172, 247)],
        Broad = [(170, 208), (157, 196), (139, 200), (136, 220), (145, 240), (152, 255), (164, 256), (172, 246)],
        Slanted = [(170, 209), (156, 194), (144, 196), (141, 212), (150, 236), (160, 251), (172, 248)];

    public static IEnumerable<Part> Draw()
    {
        yield return Head("face_01", .5, [(327, 212), (330, 243), (315, 281), (284, 310), (254, 319), (216, 309), (181, 280), (164, 246)]);

        var square = Head("face_02", .35, [(327, 212), (331, 246), (324, 284), (299, 316), (262, 327), (234, 326), (198, 311), (174, 282), (163, 246)], Broad);
        yield return Chin(square, 261, 311);

        var older = Head("face_03", .5, [(328, 212), (335, 248), (322, 291), (288, 317), (254, 322), (212, 316), (174, 288), (160, 248)]);
        yield return Fold(older).Ink([(305, 270), (311, 278), (311, 288)], 2, 0, 0, Part.Soft, alpha: .45);

        // long and lean: the cheek falls in below a high cheekbone
        var lean = Head("face_04", .22, [(326, 208), (332, 234), (322, 270), (313, 300), (290, 328), (262, 336), (236, 334), (208, 316), (186, 286), (163, 246)], Slanted);
        lean.Ink([(186, 262), (200, 278), (207, 296)], 3, 0, 0, Part.Soft, alpha: .35);
        yield return Chin(lean, 264, 319);

        // broad and soft, with a second chin below the first
        var broad = Head("face_05", .45, [(328, 212), (338, 250), (334, 294), (306, 326), (262, 335), (214, 330), (173, 302), (158, 250)], Small);
        yield return broad.Ink([(226, 317), (256, 326), (290, 316)], 3, 0, 0, Part.Soft, alpha: .7);

        // long oval
        var oval = Head("face_06", .3, [(327, 208), (332, 236), (318, 276), (293, 312), (262, 328), (236, 322), (198, 292), (164, 246)], Slanted);
        yield return oval.Ink([(186, 262), (200, 274), (208, 289)], 2.6, 0, 0, Part.Soft, alpha: .3);

        // round cheeks, small chin
        yield return Head("face_07", .7, [(328, 210), (338, 246), (326, 286), (296, 308), (274, 318), (256, 321), (238, 318), (208, 309), (170, 286), (158, 246)], Small);

        // angular, firm jaw
        var firm = Head("face_08", .3, [(326, 210), (331, 244), (324, 282), (298, 312), (270, 325), (244, 324), (204, 305), (179, 284), (164, 246)]);
        yield return Chin(firm, 262, 309);

        // wide above, pointed below
        var heart = Head("face_09", .55, [(328, 208), (332, 234), (317, 270), (290, 304), (261, 323), (240, 317), (204, 290), (176, 268), (162, 244)], Small);
        yield return heart.Ink([(256, 311), (261, 313), (266, 311)], 2.2, 0, 0, Part.Soft, alpha: .45);

        // a lantern jaw: as wide at the mouth as at the eyes, and a cleft chin
        var lantern = Head("face_10", .2, [(328, 212), (333, 250), (330, 294), (306, 325), (264, 333), (226, 329), (189, 308), (170, 280), (162, 246)], Broad);
        yield return lantern.Ink([(262, 318), (261, 324), (262, 331)], 2.6, 0, 0, Part.Soft, alpha: .65)
            .Ink([(180, 284), (190, 304), (206, 316)], 2.6, 0, 0, Part.Soft, alpha: .3);

        // lean and old: lines on the forehead, hollow cheeks, folds round the mouth
        var old = Head("face_11", .3, [(326, 208), (331, 234), (320, 270), (314, 296), (290, 322), (260, 331), (232, 327), (206, 311), (184, 284), (163, 246)], Broad);
        old.Ink([(208, 164), (240, 160), (276, 164)], 2.2, 0, 0, Part.Soft, alpha: .4).Ink([(220, 153), (246, 150), (272, 153)], 2, 0, 0, Part.Soft, alpha: .35);
        old.Ink([(184, 258), (196, 276), (202, 294)], 3, 0, 0, Part.Soft, alpha: .4).Ink([(306, 268), (311, 278), (309, 290)], 2.2, 0, 0, Part.Soft, alpha: .45);
        yield return Chin(Fold(old), 261, 314);

        // full cheeks that hang a little, and a soft second chin
        var soft = Head("face_12", .75, [(329, 210), (340, 250), (336, 290), (308, 317), (260, 326), (212, 321), (168, 296), (156, 250)]);
        yield return soft.Ink([(232, 311), (257, 317), (284, 310)], 2.8, 0, 0, Part.Soft, alpha: .55);

        // short and broad with high round cheekbones
        yield return Head("face_13", .65, [(329, 208), (339, 236), (331, 270), (304, 300), (256, 313), (208, 301), (172, 274), (158, 244)], Slanted);
    }

    static Part Head(string name, double blush, Pt[] jaw, Pt[]? lobe = null)
    {
        var p = new Part(name);
        string head = Loop([.. Far, .. jaw, .. Near]), ear = Loop(lobe ?? Plain);
        p.Outline([head, ear]);
        p.Form(ear, Tone.Skin, (0, 0), 0);
        p.Form(head, Tone.Skin, (-8, -5), 0);
        p.Fill(Loop((172, 210), (166, 250), (178, 246), (184, 216)), Tone.Skin.Base);
        p.Inside(ear).Fill(Loop((164, 214), (152, 212), (150, 226), (158, 242), (166, 240)), Tone.Skin.Shade).End();
        p.Ink([(167, 211), (153, 209), (149, 222), (154, 236)], 2.6, .1, 0, Part.Soft);
        p.Ink([(159, 222), (163, 229), (158, 238)], 2.2, 0, 0, Part.Soft);
        p.Inside(head);
        p.Glow(199, 263, 27, 19, "#ffc0b6", blush);
        p.Glow(314, 262, 18, 17, "#ffc0b6", blush);
        return p.End();
    }

    static Part Chin(Part p, double x, double y) => p.Ink([(x - 7, y), (x, y + 3), (x + 7, y)], 2.4, 0, 0, Part.Soft, alpha: .6);

    static Part Fold(Part p) => p.Ink([(232, 264), (222, 274), (219, 287)], 2.4, 0, 0, Part.Soft, alpha: .55);
}
