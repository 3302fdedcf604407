using static Zelva.Art.Curves;
using static Zelva.Art.Letters.Photo;

namespace Zelva.Art.Letters;

/// Dogs by their breed and cats by their name, in the order of the table of objects.
static class Pets
{
    public static IEnumerable<Part> Draw() =>
    [
        Dachshund(), Poodle(), Greyhound(), Sheepdog(), DogOfOpinions(), Bulldog(), Husky(), Terrier(), Beagle(), DogLikeAPony(),
        // Duke, Tuesday, Nonsense, Mr Whisper, Marmalade, Her Majesty, Socks, Encore, Shadow, Velvet.
        Cat(1, "#8d93a8", "#ffffff", p => p.Put(Loop((-30, -70, "c"), (-33, -94), (33, -94), (30, -70, "c"), (0, -78)), "#4a4564", 4).Put(Box(-41, -75, 82, 8, 4), "#4a4564", 2).Fill(Box(-29, -83, 58, 7), "#f0447a")),
        Cat(2, "#f3d3a0", "#fff4e6", p => p.Put(Loop((-40, -36), (-20, -26), (20, -26), (40, -36), (37, -22), (0, -14), (-37, -22)), "#4fb3a9", 3).Put("M14 -22L30 -20L28 8L12 4Z", "#4fb3a9", 2).Wires("M16 -4L28 -2M17 -12L29 -10", 2.4, "#ffffff"), sleepy: true),
        Cat(3, "#f59a55", "#ffffff", p => p.Put("M-16 -66L4 -112L22 -68Z", "#7c5fd0", 4).Fill(Oval(4, -86, 4, 4), "#ffd566").Fill(Oval(10, -74, 4, 4), "#ff9db8").Fill(Oval(-3, -73, 4, 4), "#8fe0d0").Put(Oval(4, -113, 6, 6), "#ffd566", 1.5), patch: "#5a4564"),
        Cat(4, "#f4efe9", "#ffffff", p => p.Put(Loop((-6, 2), (-10, -18), (-4, -38, "c"), (2, -38, "c"), (4, -22), (12, -14), (10, 2)), "#ffffff", 3), hushed: true),
        Cat(5, "#f79a4b", "#fff4e6", p => p.Put("M14 -14H44V12Q44 16 40 16H18Q14 16 14 12Z", "#f58a2e", 3).Put(Box(11, -21, 36, 9, 3), "#fff4e6", 2).Put(Box(18, -7, 22, 14, 2), "#ffffff", 0).Put(Oval(29, 0, 5, 5), "#f79a4b", 0), stripes: "#c8641e"),
        Cat(6, "#ffffff", "#ffffff", p => p.Put("M-22 -66L-28 -94L-12 -82L0 -102L12 -82L28 -94L22 -66Q0 -74 -22 -66Z", "#ffc53a", 4).Dot(0, -80, 4, "#f0447a").Dot(-15, -76, 3, "#3fb6c4").Dot(15, -76, 3, "#3fb6c4").Put(Loop((-38, -8), (-28, -22), (0, -14), (28, -22), (38, -8), (30, 4, "c"), (-30, 4, "c")), "#c2305c", 3).Put(Loop((-38, -20), (-20, -20), (0, -12), (20, -20), (38, -20), (34, -10), (0, -3), (-34, -10)), "#ffffff", 2).Dot(-18, -13, 2).Dot(0, -8, 2).Dot(18, -13, 2), haughty: true),
        Cat(7, "#4d4a66", "#ffffff", p => p.Put("M-34 -14H-14V8Q-14 14 -22 14H-42Q-46 6 -34 2ZM16 -14H36V2Q46 6 44 14H24Q16 14 16 8Z", "#f0447a", 3).Wires("M-33 -9H-15M17 -9H35", 4.5, "#ffe28a").Wires("M-34 2H-15M17 2H35", 3, "#ffffff"), paws: false),
        Cat(8, "#b98a6a", "#f6e3cc", p => p.Put(Box(14, -46, 9, 48, 4), "#6b6080", 2).Put(Oval(18, -52, 12, 13), "#b9b2cc", 3).Wires("M8 -52H28M10 -59H26M10 -45H26M18 -64V-40", 1.4), stripes: "#8a5f44", singing: true),
        Cat(9, "#3a3350", "#544a70", _ => { }, shadow: true),
        Cat(10, "#7a5aa8", "#b79ad6", p => p.Put((string[])["M0 -16L-22 -27V-4ZM0 -16L22 -27V-4Z", Oval(0, -16, 6, 6)], "#f0447a", 3), haughty: true),
    ];

    /// A head that looks at the viewer: eyes at -62, the nose at -46.
    static void Face(Part p, double apart, double eye, double noseY)
    {
        p.Eye(-apart, noseY - 16, eye).Eye(apart, noseY - 16, eye);
        p.Fill(Loop((-8, noseY - 4), (0, noseY - 7), (8, noseY - 4), (0, noseY + 5)), Ink).Fill(Oval(-3, noseY - 3.5, 2.4, 1.5), "#ffffff", .8);
        p.Ink([(-12, noseY + 10), (-5, noseY + 12), (0, noseY + 4), (5, noseY + 12), (12, noseY + 10)], 2.6, .3, .3);
    }

    static void Paws(Part p, string colour, double apart = 22, double size = 1)
    {
        foreach (double x in (double[])[-apart, apart])
            p.Put(Loop((x - 11 * size, -6 * size), (x, -12 * size), (x + 11 * size, -6 * size), (x + 10 * size, 9 * size), (x, 12 * size), (x - 10 * size, 9 * size)), colour, 3).Wires($"M{x - 4 * size} {3 * size}v{5 * size}M{x + 4 * size} {3 * size}v{5 * size}", 1.8);
    }

    /// So long that he spans the photograph.
    static Part Dachshund()
    {
        var p = Piece("dog_01");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-24, 10), (-20, -34), (20, -34), (24, 10)), "#b5673a", 5).Put(Box(-22, -24, 44, 8, 4), "#4fb3a9", 2).Put(Oval(0, -13, 5, 5), "#ffc53a", 1.5);
            p.Put(Loop((-25, -62), (-14, -88), (14, -88), (25, -62), (16, -34), (0, -24), (-16, -34)), "#b5673a", 5);
            p.Put(Loop((-16, -46), (0, -58), (16, -46), (12, -30), (0, -25), (-12, -30)), "#e5a268", 3);
            p.Put((string[])[Loop((-18, -86, "c"), (-36, -74), (-40, -40), (-29, -31), (-22, -46)), Loop((18, -86, "c"), (36, -74), (40, -40), (29, -31), (22, -46))], "#8a4a2c", 4);
            Face(p, 11, 5, -46);
            p.Fill(Oval(-10, -73, 4, 2.6), "#e5a268").Fill(Oval(10, -73, 4, 2.6), "#e5a268");
        });
        p.On(Guest, () => Paws(p, "#e5a268", 17, .9));
        p.Behind(Thing, () =>
        {
            p.Put(Loop((8, -24), (-4, -44), (-24, -58), (-28, -54), (-14, -38), (-6, -18)), "#b5673a", 3);
            p.Put(Loop((-26, 10), (-24, -22), (0, -36), (30, -28), (38, 10)), "#b5673a", 6).Wires("M-36 -62q-6 -4 -6 -11M-27 -68q-3 -5 -1 -12", 2.4);
        });
        return p.On(Thing, () => p.Put(Loop((-22, -8), (-6, -12), (6, -4), (4, 10), (-14, 13), (-24, 6)), "#b5673a", 3));
    }

    /// A tiny poodle in a cup.
    static Part Poodle()
    {
        var p = Piece("dog_02");
        return p.On(Guest, () =>
        {
            string[] Curls(params (double X, double Y, double R)[] all) => [.. all.Select(c => Oval(c.X, c.Y, c.R, c.R))];
            p.Put(Curls((-17, -40, 7), (-20, -49, 7), (-15, -32, 6), (17, -40, 7), (20, -49, 7), (15, -32, 6)), "#f3b7c9", 2);
            p.Put(Loop((-12, -46), (0, -57), (12, -46), (9, -32), (0, -25), (-9, -32)), "#ffe6ec", 3);
            p.Put(Curls((0, -66, 10), (-10, -60, 8), (10, -60, 8), (0, -57, 7)), "#ffd0dc", 3);
            p.Eye(-6, -46, 3.2).Eye(6, -46, 3.2).Fill(Oval(0, -38, 3.8, 2.8), Ink).Ink([(-4, -33), (0, -31), (4, -33)], 1.8, .3, .3);
            p.Put("M6 -73L-5 -81V-67ZM6 -73L18 -80V-66Z", "#f0447a", 2).Put(Oval(6, -73, 3.5, 3.5), "#f0447a", 1);
            p.Put("M-26 -29H26Q26 -2 10 1H-10Q-26 -2 -26 -29Z", "#ffffff", 4).Wires("M25 -23Q39 -26 37 -14Q35 -6 21 -8", 5.5).Wires("M25 -23Q39 -26 37 -14Q35 -6 21 -8", 2.4, "#ffffff").Heart(0, -14, 12).Put(Loop((-34, 0), (0, -3), (34, 0), (24, 6), (-24, 6)), "#ffffff", 2);
            p.Put(Oval(-9, -28, 5, 4.5), "#ffe3ea", 1.5).Put(Oval(9, -28, 5, 4.5), "#ffe3ea", 1.5);
        });
    }

    /// In a polo-neck pullover.
    static Part Greyhound()
    {
        var p = Piece("dog_03");
        p.Behind(Guest + 4, () =>
        {
            p.Put(Loop((-32, 10), (-27, -26), (-12, -40), (12, -40), (27, -26), (34, 10)), "#8a3a5e", 5);
            p.Put(Loop((-11, -30), (-10, -92), (10, -92), (11, -30)), "#9298b0", 4);
            p.Put((string[])["M-13 -112L-25 -138Q-31 -128 -27 -113L-33 -106L-14 -98Z", "M13 -112L25 -138Q31 -128 27 -113L33 -106L14 -98Z"], "#8d93a8", 3).Wires("M-26 -113L-17 -110M26 -113L17 -110", 1.8);
            p.Put(Loop((-19, -104), (-10, -121), (10, -121), (19, -104), (12, -82), (9, -60), (0, -53), (-9, -60), (-12, -82)), "#b4b9cc", 5);
            p.Fill(Loop((-3, -119), (3, -119), (6, -84), (7, -64), (0, -56), (-7, -64), (-6, -84)), "#eef0f6");
            p.Fill(Loop((-6, -64), (0, -67), (6, -64), (4, -57), (0, -55), (-4, -57)), Ink).Fill(Oval(-2, -63.5, 1.8, 1.2), "#ffffff", .8);
            p.Eye(-10, -99, 4.2).Eye(10, -99, 4.2).Wires("M-20 -98a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M2 -98a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M-2 -99Q0 -102 2 -99", 2.2, "#8a3a5e");
            p.Put(Loop((-15, -46), (0, -42), (15, -46), (17, -28), (0, -23), (-17, -28)), "#8a3a5e", 3).Wires("M-9 -41v13M-3 -39v14M3 -39v14M9 -41v13", 1.8, "#5f2344");
            p.Wires("M-20 -12v18M-10 -14v20M0 -15v20M10 -14v20M20 -12v18", 1.8, "#5f2344");
        });
        return p;
    }

    /// His hair hides his eyes.
    static Part Sheepdog()
    {
        var p = Piece("dog_04");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-38, 12), (-40, -22), (-20, -40), (20, -40), (40, -22), (40, 12)), "#ffffff", 6);
            p.Put((string[])[Loop((-26, -88), (-44, -74), (-46, -46), (-34, -36), (-22, -56)), Loop((26, -88), (44, -74), (46, -46), (34, -36), (22, -56))], "#7f88a6", 4);
            p.Put(Loop((-32, -58), (-26, -86), (0, -98), (26, -86), (32, -58), (26, -30), (0, -18), (-26, -30)), "#ffffff", 5);
            p.Put(Loop((-9, -42), (9, -42), (8, -16), (0, -11), (-8, -16)), "#ff8fae", 2).Wires("M0 -36V-20", 1.8, "#d9577e");
            p.Put(Loop((-24, -44), (-16, -62), (0, -66), (16, -62), (24, -44), (13, -31), (0, -36), (-13, -31)), "#ffffff", 2).Fill(Loop((-9, -52), (0, -56), (9, -52), (0, -43)), Ink).Fill(Oval(-3, -52, 2.4, 1.5), "#ffffff", .8);
            p.Put(Loop((-36, -64, "c"), (-34, -92), (-10, -106), (0, -102), (12, -107), (34, -92), (37, -62, "c"), (27, -67), (22, -55, "c"), (13, -64), (6, -54, "c"), (0, -64), (-7, -54, "c"), (-13, -64), (-22, -54, "c"), (-27, -66)), "#ffffff", 4);
            p.Ink([(-4, -100), (-16, -84), (-19, -66)], 2.4, .2, 0, "#a9aec8").Ink([(3, -100), (2, -82), (3, -66)], 2.4, .2, 0, "#a9aec8").Ink([(10, -101), (21, -86), (24, -70)], 2.4, .2, 0, "#a9aec8");
        });
        return p.On(Guest, () => Paws(p, "#ffffff", 24));
    }

    static Part DogOfOpinions()
    {
        var p = Piece("dog_05");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-28, 10), (-24, -30), (24, -30), (30, 10)), "#f0c48a", 5);
            p.Put(Loop((-20, -82), (-34, -106), (-28, -114, "c"), (-14, -104), (-6, -88)), "#8a5a48", 3);
            p.Put(Loop((10, -86, "c"), (30, -96), (44, -74), (38, -60), (28, -66)), "#f0c48a", 3);
            p.Put(Loop((-27, -60), (-18, -88), (14, -90), (28, -62), (20, -32), (0, -22), (-20, -32)), "#f0c48a", 5);
            p.Inside(Loop((-27, -60), (-18, -88), (14, -90), (28, -62), (20, -32), (0, -22), (-20, -32))).Fill(Oval(-16, -66, 17, 20), "#8a5a48").End();
            p.Put(Loop((-17, -44), (0, -56), (17, -44), (13, -28), (0, -23), (-13, -28)), "#fff4e6", 3);
            p.Fill(Oval(-11, -62, 7, 8), "#ffffff").Fill(Oval(12, -62, 7, 8), "#ffffff").Eye(-13, -61, 4.5).Eye(10, -61, 4.5);
            p.Ink([(-20, -70), (-12, -71), (-4, -67)], 4, .5, .4).Ink([(4, -77), (12, -82), (20, -76)], 4, .4, .5);
            p.Fill(Loop((-8, -48), (0, -51), (8, -48), (0, -40)), Ink).Fill(Loop((-10, -37, "c"), (0, -35), (11, -39, "c"), (3, -27)), "#7a2440").Fill(Loop((-3, -31), (3, -33), (6, -31), (2, -28)), "#ff8fae");
        });
        // Speech bubbles.
        return p.On(Guest, () =>
        {
            Paws(p, "#f0c48a");
            p.Put(Loop((-16, 20, "c"), (-22, 30), (-58, 30), (-64, 48), (-50, 60), (-18, 60), (-4, 48), (-10, 34)), "#ffffff", 0).Put(Oval(-48, 45, 5, 5), "#f0447a", 0).Put("M-38 50L-32 39L-26 50Z", "#4fb3a9", 0).Put(Box(-19, 40, 9, 9, 1), "#ffc53a", 0);
            p.Put(Loop((18, -112), (8, -128), (20, -144), (38, -142), (44, -126), (36, -112), (30, -111), (20, -100, "c")), "#ffffff", 0).Wires("M27 -135V-124M27 -118V-117.5", 4.5, "#d9483b");
        });
    }

    static Part Bulldog()
    {
        var p = Piece("dog_06");
        p.Behind(Guest, () => p.Put(Loop((-52, 10), (-48, -30), (-20, -48), (30, -44), (52, -20), (54, 10)), "#e2b08a", 6));
        return p.On(Guest, () =>
        {
            p.Put((string[])[Loop((-30, -48), (-44, -58), (-46, -44), (-36, -34)), Loop((30, -48), (44, -58), (46, -44), (36, -34))], "#b9825e", 3);
            p.Put(Loop((-40, -20), (-30, -52), (0, -60), (30, -52), (40, -20), (34, 6), (0, 10), (-34, 6)), "#f0cba6", 6);
            p.Put("M-15 -2L-11 -13L-6 -2ZM15 -2L11 -13L6 -2Z", "#ffffff", 0);
            p.Put(Loop((0, -24), (-18, -24), (-35, -4), (-30, 14), (-14, 12), (0, -3, "c"), (14, 12), (30, 14), (35, -4), (18, -24)), "#fff1e0", 4);
            p.Shut(-19, -34, 8, true).Shut(19, -34, 8, true).Ink([(-10, -44), (0, -40), (10, -44)], 2.6, 0, 0, "#b9825e").Ink([(-8, -51), (0, -48), (8, -51)], 2.6, 0, 0, "#b9825e");
            p.Fill(Loop((-11, -27), (0, -31), (11, -27), (0, -17)), Ink).Fill(Oval(-4, -27, 3, 1.8), "#ffffff", .8);
            // Drool.
            p.Put(Loop((12, 8), (19, 7), (21, 22), (16, 28), (11, 22)), "#bfe6f4", 2);
            foreach (var (x, y, s) in new[] { (22.0, -66.0, 1.0), (36, -84, 1.4), (52, -108, 1.8) })
                p.At(x - 6, y, -8, s).Wires("M-4 -5H4L-4 5H4", 5).Wires("M-4 -5H4L-4 5H4", 2.2, "#ffffff").End();
        });
    }

    /// With a fan, against heat.
    static Part Husky()
    {
        var p = Piece("dog_07");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-34, 10), (-30, -30), (30, -30), (36, 10)), "#5f6b8c", 5).Fill(Loop((-16, 10), (-18, -28), (18, -28), (16, 10)), "#ffffff");
            p.Put("M-28 -70L-27 -112L-4 -88ZM28 -70L27 -112L4 -88Z", "#5f6b8c", 4).Fill("M-22 -82L-23 -100L-11 -88ZM22 -82L23 -100L11 -88Z", "#ffb3a0");
            string head = Loop((-34, -52), (-24, -86), (0, -94), (24, -86), (34, -52), (20, -30), (0, -22), (-20, -30));
            p.Put(head, "#5f6b8c", 5).Inside(head).Fill(Loop((-40, -44), (-28, -66), (-14, -78), (-3, -66), (0, -88), (3, -66), (14, -78), (28, -66), (40, -44), (20, -10), (-20, -10)), "#ffffff").End();
            p.Put(Loop((-7, -36), (7, -36), (8, -12), (0, -6), (-8, -12)), "#ff8fae", 2).Wires("M0 -32V-16", 1.8, "#d9577e");
            p.Fill(Loop((-15, -46), (15, -46), (12, -34), (0, -36), (-12, -34)), "#ffffff");
            foreach (int x in (int[])[-13, 13]) p.Put(Oval(x, -60, 6.5, 7), "#8fd8f4", 0).Eye(x + 1, -60, 3.4);
            p.Fill(Loop((-8, -51), (0, -54), (8, -51), (0, -42)), Ink).Fill(Oval(-3, -50, 2.4, 1.5), "#ffffff", .8).Ink([(-14, -38), (-6, -34), (0, -42), (6, -34), (14, -38)], 2.6, .3, .3);
        });
        // The electric fan.
        return p.On(Guest, () =>
        {
            Paws(p, "#ffffff", 24);
            p.Rod("M-44 6V-26", 4, "#fff4e6").Put(Oval(-44, -40, 16, 16), "#fff4e6", 3);
            foreach (int i in (int[])[0, 120, 240]) p.At(-44, -40, i + 20).Fill(Loop((0, 0, "c"), (-7, -8), (2, -13), (6, -5)), "#f0447a").End();
            p.Dot(-44, -40, 2.6).Wires("M-24 -48h9M-23 -40h13M-24 -32h9", 2.2, "#ffffff");
        });
    }

    static Part Terrier()
    {
        var p = Piece("dog_08");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-26, 10), (-22, -30), (22, -30), (28, 10)), "#c98d58", 5);
            p.Put("M-24 -72L-32 -96L-8 -100L-4 -84ZM24 -72L32 -96L8 -100L4 -84Z", "#a56a3e", 3);
            p.Put(Loop((-25, -58), (-18, -86), (18, -86), (25, -58), (18, -34), (-18, -34)), "#c98d58", 5);
            p.Eye(-10, -62, 4.8).Eye(10, -62, 4.8);
            p.Put(Loop((-24, -78, "c"), (-12, -84), (-2, -76, "c"), (-10, -73, "c"), (-16, -70, "c"), (-23, -71, "c")), "#f2d3a8", 2).Put(Loop((24, -78, "c"), (12, -84), (2, -76, "c"), (10, -73, "c"), (16, -70, "c"), (23, -71, "c")), "#f2d3a8", 2);
            p.Put(Loop((0, -58), (-18, -50), (-30, -28, "c"), (-20, -28, "c"), (-18, -16, "c"), (-9, -20, "c"), (0, -9, "c"), (9, -20, "c"), (18, -16, "c"), (20, -28, "c"), (30, -28, "c"), (18, -50)), "#f2d3a8", 4);
            p.Fill(Loop((-9, -55), (0, -59), (9, -55), (0, -45)), Ink).Fill(Oval(-3, -54, 2.4, 1.5), "#ffffff", .8).Ink([(-9, -36), (0, -33), (9, -36)], 2.6, .3, .3);
        });
        return p.On(Guest, () => { Paws(p, "#f2d3a8"); p.Put((string[])["M0 -6L-17 -15V4ZM0 -6L17 -15V4Z", Oval(0, -6, 4.5, 5)], "#12787a", 3).Dot(-10, -6, 2, "#ffffff").Dot(10, -6, 2, "#ffffff"); });
    }

    /// With a string of sausages.
    static Part Beagle()
    {
        var p = Piece("dog_09");
        p.Behind(Guest, () =>
        {
            p.Put(Loop((-30, 10), (-25, -30), (25, -30), (32, 10)), "#ffffff", 5);
            string head = Loop((-27, -60), (-17, -90), (17, -90), (27, -60), (18, -34), (0, -26), (-18, -34));
            p.Put(head, "#c9793f", 5).Inside(head).Fill(Loop((-4, -96), (4, -96), (7, -70), (24, -46), (16, -20), (-16, -20), (-24, -46), (-7, -70)), "#ffffff").End();
            p.Put((string[])[Loop((-17, -88, "c"), (-38, -78), (-44, -42), (-34, -28), (-24, -46)), Loop((17, -88, "c"), (38, -78), (44, -42), (34, -28), (24, -46))], "#8f4f2c", 4);
            Face(p, 12, 5, -48);
            p.Ink([(-18, -74), (-12, -77), (-6, -75)], 2.6, .3, .3).Ink([(6, -75), (12, -77), (18, -74)], 2.6, .3, .3);
        });
        return p.On(Guest, () =>
        {
            Paws(p, "#ffffff", 25);
            foreach (var (x, y, turn) in new[] { (-2.0, -31.0, 6.0), (-28, -26, -24), (-47, -8, -62), (-52, 18, -88), (-49, 44, -100), (-45, 70, -94) })
                p.At(x, y, turn).Put(Loop((-13, 0), (-9, -6), (0, -7), (9, -6), (13, 0), (9, 6), (0, 7), (-9, 6)), "#d9604a", 3).Ink([(-7, -3), (0, -4), (6, -3)], 2, 0, 0, "#ffc0a8").End();
        });
    }

    /// Too large for the picture.
    static Part DogLikeAPony()
    {
        var p = Piece("dog_10");
        p.Behind(Guest + 22, () =>
        {
            p.At(-2, 0, 0, .62);
            p.Put(Loop((-54, 10), (-46, -60), (46, -60), (60, 10)), "#6f7796", 8).Put(Loop((-49, -46), (0, -34), (52, -46), (54, -30), (0, -16), (-52, -30)), "#f0447a", 4).Put(Oval(0, -18, 12, 12), "#ffc53a", 4).Heart(0, -17, 11);
            p.Put(Loop((-50, -134), (-40, -190), (0, -206), (40, -190), (50, -134), (38, -74), (0, -52), (-38, -74)), "#7f88a6", 9);
            p.Put((string[])[Loop((-30, -196, "c"), (-66, -184), (-74, -128), (-60, -104), (-46, -140)), Loop((30, -196, "c"), (66, -184), (74, -128), (60, -104), (46, -140))], "#5f6687", 6);
            p.Put(Loop((-15, -50), (15, -50), (18, -16), (2, -4), (-15, -16)), "#ff8fae", 4).Wires("M0 -46V-20", 2.4, "#d9577e");
            p.Put(Loop((0, -126), (-26, -110), (-44, -74), (-30, -50), (-8, -60), (0, -70), (8, -60), (30, -50), (44, -74), (26, -110)), "#e6e8f2", 6);
            p.Fill(Loop((-19, -113), (0, -122), (19, -113), (0, -92)), Ink).Fill(Oval(-7, -112, 5, 3), "#ffffff", .8);
            p.Fill(Oval(-21, -140, 11, 12), "#ffffff").Fill(Oval(21, -140, 11, 12), "#ffffff").Eye(-22, -138, 7.5).Eye(20, -138, 7.5).Ink([(-34, -158), (-22, -162), (-12, -154)], 4, .3, .3).Ink([(12, -154), (22, -162), (34, -158)], 4, .3, .3).End();
        });
        return p;
    }

    /// Draws a cat; coat and things vary.
    static Part Cat(int number, string coat, string chest, Action<Part> wear, string? stripes = null, string? patch = null, bool sleepy = false, bool haughty = false, bool hushed = false, bool singing = false, bool shadow = false, bool paws = true)
    {
        var p = Piece($"cat_{number:00}");
        string head = Loop((-37, -48), (-33, -64), (-34, -88, "c"), (-18, -75), (18, -75), (34, -88, "c"), (33, -64), (37, -48), (26, -26), (0, -20), (-26, -26));
        p.Behind(Guest, () =>
        {
            p.Put(Tube([(28, -6), (46, -16), (42, -42), (50, -54)], [6, 6, 5.5, 5]), coat, 3);
            p.Put(Loop((-31, 10), (-29, -28), (29, -28), (33, 10)), coat, 6).Fill(Loop((-13, 10), (-15, -18), (15, -18), (13, 10)), chest);
            p.Put(head, coat, 5).Fill("M-30 -80L-28 -68L-21 -73ZM30 -80L28 -68L21 -73Z", "#ffb3a0");
            if (patch is not null) p.Inside(head).Fill(Oval(17, -58, 17, 18), patch).End();
            if (stripes is not null) p.Ink([(-7, -76), (-6, -64)], 4, .7, 0, stripes).Ink([(0, -76), (0, -61)], 4, .7, 0, stripes).Ink([(7, -76), (6, -64)], 4, .7, 0, stripes).Ink([(-36, -46), (-28, -45)], 3.5, .7, 0, stripes).Ink([(36, -46), (28, -45)], 3.5, .7, 0, stripes);
            if (!shadow) p.Fill(Loop((-12, -36), (0, -43), (12, -36), (8, -27), (0, -24), (-8, -27)), chest);
            bool light = coat is "#ffffff" or "#f4efe9";
            foreach (int x in (int[])[-16, 16])
            {
                if (singing || !IsAwake) { p.Shut(x, -51, 7, proud: !singing); continue; }
                p.Put(Oval(x, -51, 9, 10), light ? "#8fd8f4" : "#ffe28a", 0).Fill(Oval(x + 1, -50, shadow ? 7 : 4.6, 8), Ink).Dot(x - 1, -54, 2.4, "#ffffff");
                if (sleepy || haughty) p.Fill(Loop((x - 11, -50, "c"), (x - 8, -62), (x + 8, -62), (x + 11, -50, "c")), coat).Ink([(x - 10, -51), (x, -50.5), (x + 10, -51)], 3, .4, .4);
            }
            p.Fill(Loop((-5, -41), (5, -41), (0, -35, "c")), "#f0447a");
            if (singing) p.Fill(Oval(0, -28, 6, 6.5), "#7a2440").Fill(Oval(0, -25, 4, 3), "#ff8fae");
            else if (haughty) p.Ink([(-6, -30), (0, -32), (6, -30)], 2.4, .3, .3);
            else p.Ink([(-9, -32), (-5, -29), (0, -35), (5, -29), (9, -32)], 2.4, .3, .3);
            p.Wires("M-26 -38L-45 -41M-26 -34L-44 -31M26 -38L45 -41M26 -34L44 -31", 1.6, shadow ? "#8f86b0" : Ink);
        });
        return p.On(Guest, () =>
        {
            if (paws && !hushed) Paws(p, chest, 18, .85);
            wear(p);
            if (hushed) p.Put(Loop((-30, -6), (-19, -12), (-9, -6), (-10, 8), (-19, 11), (-29, 8)), "#ffffff", 3);
        });
    }
}
