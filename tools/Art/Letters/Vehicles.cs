using static Zelva.Art.Curves;
using static Zelva.Art.Letters.Photo;

namespace Zelva.Art.Letters;

/// Vehicles for the couple, in the order of the table of objects; "_back" lies behind them. Then the fallbacks for letters without
/// a vehicle: a garden wall, or luggage.
static class Vehicles
{
    public static IEnumerable<Part> Draw() =>
    [
        FireEngineBack(), FireEngine(), RowingBoat(), BumperCarBack(), BumperCar(), IceCreamVanBack(), IceCreamVan(), BalloonBack(), Balloon(), TramBack(), Tram(),
        Sidecar(), MilkFloatBack(), MilkFloat(), PedalBoatBack(), PedalBoat(), CamperVanBack(), CamperVan(), Wall(), Table(), Hedge(), Luggage(), Boxes(), SawnTable(),
    ];

    /// The vehicle's upper edge.
    static void Rail(Part p, string colour, double x = -8, double width = 416, double height = 13)
    {
        p.Put(Box(x, Edge, width, height, 5), colour, 3).Wires($"M{x + 12} {Edge + 4}H{x + width - 16}", 2.4, "#ffffff", .6);
    }

    static void Lamp(Part p, double x, double y, double r, string rim = "#e6a531")
    {
        p.Put(Oval(x, y, r, r), rim, 3).Put(Oval(x, y, r * .74, r * .74), "#fff3b8", 4).Ink([(x - r * .45, y + r * .1), (x - r * .35, y - r * .35), (x + r * .1, y - r * .45)], 3.4, .2, .2, "#ffffff");
    }

    static void Water(Part p, double y)
    {
        string wave = $"M-10 {y}" + Each(11, i => $"q10 {(i % 2 == 0 ? -7 : 7)} 20 0t20 0") + "V400H-10Z";
        p.Put(wave, "#4fa9c8", 2).Wires($"M30 {y + 12}h44M120 {y + 17}h30M206 {y + 11}h52M306 {y + 17}h40", 2.4, "#d4f0f6");
    }

    static Part FireEngineBack()
    {
        var p = Piece("vehicle_01_back");
        // The ladder.
        p.At(200, 150, -24);
        p.Wires(Each(19, i => $"M{-285 + i * 32} -17V17"), 8.5).Wires(Each(19, i => $"M{-285 + i * 32} -17V17"), 5, "#f6d7a0");
        p.Put((string[])[Box(-330, -25, 660, 9), Box(-330, 15, 660, 9)], "#e0a862", 2).End();
        p.Rod("M22 300V176", 6, "#e6a531").Put("M6 196Q8 164 22 162Q36 164 38 196L43 203H1Z", "#ffc53a", 4).Put(Oval(22, 206, 5, 5), "#b8703f", 1);
        p.Rod("M380 300V196", 6, "#e6a531").Put("M364 198V180Q364 164 380 164Q396 164 396 180V198Z", "#4a9fe8", 4).Wires("M380 154V143M362 159L354 150M398 159L406 150", 3.4, "#8fd8ff");
        return p;
    }

    static Part FireEngine()
    {
        var p = Piece("vehicle_01");
        p.Put(Box(-10, 304, 420, 100), "#e2473c", 6).Put("M104 310H296L284 400H116Z", "#e2473c", 6);
        p.Put(Box(136, 322, 128, 62, 12), "#e6a531", 4).Fill(Box(142, 328, 116, 50, 8), "#5a2a4a").Wires(Each(9, i => $"M{154 + i * 11.5} 330V376"), 3.4, "#ffd566").Heart(200, 352, 36, "#ffffff");
        Lamp(p, 74, 344, 24);
        Lamp(p, 326, 344, 24);
        Rail(p, "#ffc53a");
        // The hose, and a flower.
        p.Rod("M-4 330Q30 318 34 340T18 372", 7, "#f3e3cf").Put("M10 366L26 374L20 386L6 380Z", "#e6a531", 2);
        p.Put("M366 372H392L388 396H370Z", "#d68a45", 2).Ink([(379, 372), (378, 356)], 3.4, .7, .7, "#4f9257");
        foreach (int i in Enumerable.Range(0, 6)) p.Put(Oval(378 + 7 * Math.Cos(i * 1.05), 348 + 7 * Math.Sin(i * 1.05), 4.4, 4.4), "#ffffff", 0);
        return p.Put(Oval(378, 348, 5, 5), "#ffc53a", 1);
    }

    static Part RowingBoat()
    {
        var p = Piece("vehicle_02");
        p.Far(Box(-10, 322, 420, 80), "#7fc4d8").Wires("M-4 340h20M386 346h20", 2.4, "#d4f0f6");
        p.Put("M-6 300H406Q392 372 340 402H60Q8 372 -6 300Z", "#c97b45", 7).Wires("M6 326Q200 338 394 326M20 350Q200 362 380 350", 2.4, "#8f4f2c");
        Rail(p, "#f0b878", -12, 424);
        foreach (double s in (double[])[-1, 1])
        {
            double X(double x) => 200 + s * x;
            p.Rod($"M{X(66)} 303L{X(166)} 372", 6, "#f6d7a0").Put(Tube([(X(140), 352), (X(166), 370), (X(196), 392)], [6, 12, 13]), "#f0447a", 3).Put(Box(X(84) - 8, 302, 16, 20, 4), "#8d93a8", 2);
        }
        // A plaster, and a spiky fish.
        p.At(206, 344, -14).Put(Box(-27, -10, 54, 20, 9), "#ffc9a0", 3).Put(Box(-10, -10, 20, 20), "#f7b184", 0).Dot(-4, -4, 1.6, "#b9825e").Dot(4, -4, 1.6, "#b9825e").Dot(-4, 4, 1.6, "#b9825e").Dot(4, 4, 1.6, "#b9825e").End();
        Water(p, 370);
        p.Put(Loop((264, 378), (268, 360), (284, 350), (298, 360), (302, 378)), "#f79a4b", 3).Put("M281 352L288 338L294 354Z", "#f6c64f", 1).Eye(276, 364, 3.6).Eye(291, 364, 3.6).Fill(Oval(284, 373, 4, 3), "#7a2440");
        return p.Heart(310, 338, 12);
    }

    static Part BumperCarBack()
    {
        var p = Piece("vehicle_03_back");
        p.Wires("M-10 26Q90 66 200 40T410 30", 3.4);
        string[] colours = ["#ffd566", "#ff8fae", "#8fe0d0", "#ffffff"];
        for (int i = 0; i < 12; i++)
        {
            var (place, _) = Along([(-10, 26), (90, 50), (200, 40), (310, 28), (410, 30)], (i + .5) / 12);
            p.Glow(place.X, place.Y + 11, 20, 20, colours[i % 4], .7).Put(Oval(place.X, place.Y + 10, 6.5, 8), colours[i % 4], 2);
        }
        p.Rod("M368 300V6", 6, "#b4b9cc");
        return p.Put("M368 -6L376 8L392 2L384 16L398 26L380 26L374 42L366 28L350 34L356 18L342 8L360 8Z", "#ffe28a", 3);
    }

    static Part BumperCar()
    {
        var p = Piece("vehicle_03");
        p.Put("M10 300H390Q404 330 396 372H4Q-4 330 10 300Z", "#7c5fd0", 7);
        p.Put("M120 310H280L262 360H138Z", "#ffc53a", 5).Put("M200 314L206.5 329L222 330.5L210 341L213.5 356.5L200 348L186.5 356.5L190 341L178 330.5L193.5 329Z", "#ffffff", 3);
        Lamp(p, 72, 334, 20, "#f0447a");
        Lamp(p, 328, 334, 20, "#f0447a");
        Rail(p, "#f0447a", 0, 400);
        p.Put(Box(-12, 362, 424, 40, 18), "#4a4564", 6).Wires("M16 371H376", 3.4, "#8d86b0");
        // A plaster and a dent.
        p.At(300, 372, 20).Put(Box(-22, -7, 44, 14, 7), "#ffc9a0", 2).Put(Box(-7, -7, 14, 14), "#f7b184", 0).End();
        return p.Put("M40 380L47 366L30 362L46 354L40 340L54 348L64 336L66 352L82 352L70 364L78 378L62 372L52 386Z", "#ffe28a", 2).Heart(56, 361, 15);
    }

    static Part IceCreamVanBack()
    {
        var p = Piece("vehicle_04_back");
        p.Put((string[])[Box(-10, -10, 24, 320), Box(386, -10, 24, 320)], "#fff4e6", 4);
        string scallops = "M-10 -10H410V34" + Each(8, _ => $"q-3 24 -26 24t-26 -24") + "V-10Z";
        p.Put(scallops, "#ffffff", 3).Inside(scallops).Fill(Each(8, i => $"M{-6 + i * 52} -10h26v80h-26Z"), "#f0447a").Fill(Box(-10, -10, 420, 18), "#5a2063", .16).End();
        return p;
    }

    static Part IceCreamVan()
    {
        var p = Piece("vehicle_04");
        p.Put(Box(-10, 306, 420, 100), "#aee3dc", 6).Fill(Box(-10, 362, 420, 40), "#ff9db8").Wires("M-10 362H410", 2.4);
        p.Put(Box(-12, Edge, 424, 16, 6), "#ffffff", 4);
        // A dropped ice cream.
        p.At(200, 346, 180).Put("M-15 4H15L0 44Z", "#eeb566", 3).Wires("M-9 8L4 30M0 8L8 20M9 8L-4 30M0 8L-8 20", 1.8, "#b8703f").End();
        p.Put(Loop((176, 346), (178, 328), (200, 321), (222, 328), (224, 346), (240, 356), (232, 364), (168, 364), (160, 356)), "#ffc9d8", 5);
        p.Eye(191, 342, 4).Eye(209, 342, 4).Ink([(193, 350), (200, 354), (207, 350)], 2.4, .3, .3).Fill(Oval(182, 349, 4.5, 3), "#ff8fae").Fill(Oval(218, 349, 4.5, 3), "#ff8fae");
        foreach (var (x, top, low) in new[] { (66, "#ffe28a", "#b98ad0"), (104, "#ff9db8", "#8a5a48"), (296, "#8fe0d0", "#ffe28a"), (334, "#ffffff", "#ff9db8") })
        {
            p.Put($"M{x - 11} 344H{x + 11}L{x} 378Z", "#eeb566", 2).Put(Oval(x, 338, 13, 11), low, 3).Put(Oval(x, 325, 10.5, 10), top, 3);
            p.Dot(x, 314.5, 3.4, "#e2473c");
        }
        return p;
    }

    static Part BalloonBack()
    {
        var p = Piece("vehicle_05_back");
        p.Rod("M158 60L26 300M242 60L374 300", 3, "#f0d5bf");
        string balloon = "M-40 -142H440C430 -42 330 18 246 44H154C70 18 -30 -42 -40 -142Z";
        p.Put(balloon, "#f0447a", 10).Inside(balloon).Fill("M40 -142H140C140 -52 160 8 178 43H154C100 18 44 -42 40 -142ZM360 -142H260C260 -52 240 8 222 43H246C300 18 356 -42 360 -142Z", "#ffc53a").Fill("M140 -142H260C260 -52 240 8 222 43H178C160 8 140 -52 140 -142Z", "#2fa39a").End();
        return p.Put("M150 40H250L244 60H156Z", "#e6a531", 4);
    }

    static Part Balloon()
    {
        var p = Piece("vehicle_05");
        string basket = "M14 300H386L366 402H34Z";
        p.Put(basket, "#d98b4a", 7).Inside(basket);
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 18; i++)
                p.Fill($"M{2 + i * 24 - row % 2 * 12} {314 + row * 20}q11 -7 21 0v12q-10 -7 -21 0Z", (i + row) % 2 == 0 ? "#eda560" : "#b9662e");
        p.End();
        Rail(p, "#8a4a2c", 4, 392, 16);
        foreach (int x in (int[])[80, 320]) p.Wires($"M{x} 308V334", 3.4).Put($"M{x - 9} 336Q{x} 330 {x + 9} 336L{x + 17} 376Q{x} 384 {x - 17} 376Z", "#f0d5bf", 4).Wires($"M{x - 10} 341H{x + 10}", 2.4, "#a07a98");
        return p.Heart(200, 350, 58);
    }

    static Part TramBack()
    {
        var p = Piece("vehicle_06_back");
        p.Put((string[])[Box(-10, -10, 32, 320), Box(378, -10, 32, 320)], "#2f8f6a", 5).Put(Box(-10, -10, 420, 34), "#f6e3c0", 4).Wires("M-10 34H410", 7).Wires("M-10 34H410", 3.4, "#ffc53a");
        foreach (int x in (int[])[52, 110, 290, 348]) p.Wires($"M{x} 34V56M{x} 56L{x - 11} 76H{x + 11}Z", 7).Wires($"M{x} 34V56M{x} 56L{x - 11} 76H{x + 11}Z", 3.2, "#e0a862");
        return p;
    }

    static Part Tram()
    {
        var p = Piece("vehicle_06");
        p.Put(Box(-10, 304, 420, 100), "#2f8f6a", 6).Put("M-10 318H410V334Q200 372 -10 334Z", "#f6e3c0", 3);
        Rail(p, "#ffc53a");
        Lamp(p, 200, 352, 27);
        p.Put(Box(52, 316, 70, 30, 5), "#4a2a5a", 2).Heart(87, 331, 20).Wires("M62 331h8M104 331h8", 3.4, "#ffe28a");
        // A label on a string.
        p.Wires("M318 302Q316 318 322 326", 2.4);
        return p.At(326, 346, 9).Put("M-26 -10L-16 -21H26V25H-26Z", "#fffaf2", 3).Dot(-12, -12, 3).Wires("M-4 -11H19M-18 0H19M-18 9H10", 2.4, "#a07a98").At(8, 12, -16).Wires("M-13 -7H13V7H-13Z", 2.4, "#d9483b").Wires("M-7 0h14", 2.4, "#d9483b").End().End();
    }

    static Part Sidecar()
    {
        var p = Piece("vehicle_07");
        p.Far(Box(-10, 310, 420, 100), "#8d86a8").Wires("M-10 388H20M160 388H190M220 388H250M384 388H410", 5, "#ffe9b0");
        // Motorcycle left, sidecar right.
        p.Put(Oval(382, 372, 15, 22), "#4a4564", 3).Put("M196 300H404Q410 366 344 388H240Q196 366 196 300Z", "#2fa39a", 8).Wires("M214 330Q300 348 394 330", 7, "#fff4e6").Put(Oval(300, 352, 22, 22), "#fff4e6", 3).Heart(300, 353, 26);
        p.Put("M-8 300H190Q190 336 152 352H36Q0 340 -8 300Z", "#e2473c", 6);
        p.Put(Tube([(94, 340), (94, 400)], [17, 17]), "#4a4564", 4).Wires("M86 352l16 6M86 366l16 6M86 380l16 6", 2.4, "#8d86b0").Wires("M70 326V384M118 326V384", 10).Wires("M70 326V384M118 326V384", 5.5, "#d4d8e4");
        p.Put("M62 352Q62 316 94 316Q126 316 126 352L114 356Q112 336 94 336Q76 336 74 356Z", "#ffc53a", 3);
        Rail(p, "#ffc53a", -8, 200);
        Rail(p, "#b4f0e4", 194, 214);
        p.Rod("M26 284Q40 272 66 284Q94 300 122 284Q148 272 162 284", 5, "#d4d8e4").Wires("M26 284L14 292M162 284L174 292", 13).Wires("M26 284L14 292M162 284L174 292", 8, "#4a4564");
        Lamp(p, 94, 308, 23);
        // Wedding cans on strings.
        p.Wires("M150 352Q164 372 158 384M158 350Q182 364 184 378", 2.4).At(156, 386, 14).Put(Box(-9, -7, 18, 20, 2), "#d4d8e4", 3).End();
        return p.At(186, 382, -18).Put(Box(-9, -7, 18, 20, 2), "#d4d8e4", 3).End();
    }

    static void Bottle(Part p, double x, double foot, Action? dress = null)
    {
        p.At(x, foot);
        p.Put("M-10 0V-26Q-10 -34 -5 -38V-48H5V-38Q10 -34 10 -26V0Z", "#ffffff", 3).Put(Box(-6.5, -53, 13, 8, 2), "#c9d4e8", 1.5);
        dress?.Invoke();
        p.End();
    }

    static Part MilkFloatBack()
    {
        var p = Piece("vehicle_08_back");
        p.Put((string[])[Box(8, 20, 11, 290), Box(381, 20, 11, 290)], "#ffffff", 3).Put(Box(-14, -16, 428, 42, 12), "#4a9fe8", 4).Wires("M-4 16H404", 5, "#ffffff");
        foreach (double x in (double[])[32, 54, 346, 368])
        {
            Bottle(p, x, 248);
            Bottle(p, x, 300);
        }
        return p.Put((string[])[Box(18, 228, 50, 22, 3), Box(332, 228, 50, 22, 3)], "#e0a862", 3);
    }

    static Part MilkFloat()
    {
        var p = Piece("vehicle_08");
        p.Put(Box(-10, 304, 420, 100), "#ffffff", 6).Fill(Box(-10, 352, 420, 50), "#4a9fe8").Wires("M-10 352H410", 2.4);
        Lamp(p, 62, 342, 21, "#4a9fe8");
        Lamp(p, 338, 342, 21, "#4a9fe8");
        Rail(p, "#4a9fe8");
        // Milk bottles as bride and groom.
        Bottle(p, 182, 378, () => p.Put("M-10 -50H10V-46H-10Z", "#4a4564", 0).Put("M-7 -64H7V-49H-7Z", "#4a4564", 2).Put("M0 -26L-8 -31V-21ZM0 -26L8 -31V-21Z", "#4a4564", 1).Eye(-3.5, -36, 1.7).Eye(3.5, -36, 1.7).Dot(0, -16, 1.4).Dot(0, -10, 1.4));
        Bottle(p, 218, 378, () => p.Put(Loop((-7, -56), (0, -62), (7, -56), (15, -34), (18, -8, "c"), (11, -12), (9, -38), (0, -47), (-8, -44)), "#ffe6ee", 2).Eye(-3.5, -36, 1.7).Eye(3.5, -36, 1.7).Heart(0, -18, 9).Dot(-4, -59, 3, "#f0447a").Dot(2, -61, 3, "#ffc53a"));
        return p.Put(Box(160, 366, 80, 24, 3), "#e0a862", 4).Wires("M170 378H230", 3, "#8f4f2c");
    }

    static Part PedalBoatBack()
    {
        var p = Piece("vehicle_09_back");
        string neck = Tube([(44, 320), (18, 262), (16, 208), (44, 170), (46, 138)], [24, 21, 17, 15, 16]);
        p.Put((string[])[neck, Loop((22, 134), (32, 108), (60, 106), (74, 124), (66, 144), (42, 150))], "#fffdf7", 5);
        p.Put(Loop((64, 118), (86, 122), (100, 136), (94, 142), (70, 142)), "#f79a4b", 3).Ink([(66, 116), (69, 128), (68, 142)], 7, .4, .4);
        // A heart as the eye.
        p.Heart(46, 124, 16).Fill(Oval(42, 140, 6, 3.6), "#ffb3c4").Ink([(36, 111), (45, 106), (55, 109)], 2.6, .2, .2);
        return p.Put(Loop((340, 310), (372, 280), (396, 236), (404, 250), (420, 310)), "#fffdf7", 6).Ink([(364, 300), (386, 276), (398, 250)], 2.6, 0, 0, "#d9c3d4");
    }

    static Part PedalBoat()
    {
        var p = Piece("vehicle_09");
        p.Put("M-10 298H410Q412 366 344 394H64Q-8 372 -10 298Z", "#fffdf7", 8);
        p.Put(Loop((92, 318, "c"), (200, 308), (330, 318), (378, 310, "c"), (352, 340), (320, 338), (302, 358), (272, 350), (244, 368), (210, 356), (150, 352)), "#ffffff", 6);
        p.Ink([(140, 328), (230, 322), (320, 330)], 3, 0, 0, "#d9c3d4").Ink([(170, 342), (230, 337), (290, 342)], 3, 0, 0, "#d9c3d4").Heart(214, 338, 40);
        Rail(p, "#ff9db8");
        // Grass and daisies.
        p.Put(Each(36, i => $"M{i * 12 - 12} 400L{i * 12 - 4 + i % 3 * 3} {368 - i % 4 * 5}L{i * 12 + 5} 400Z"), "#5fae5a", 1);
        foreach (var (x, y) in new[] { (40, 378), (128, 382), (330, 376) }) p.Put((string[])[Oval(x - 5, y, 4, 4), Oval(x + 5, y, 4, 4), Oval(x, y - 5, 4, 4), Oval(x, y + 5, 4, 4)], "#ffffff", 1).Dot(x, y, 3, "#ffc53a");
        return p;
    }

    static Part CamperVanBack()
    {
        var p = Piece("vehicle_10_back");
        p.Put("M-10 -10H410V310H384V60Q384 30 350 30H50Q16 30 16 60V310H-10Z", "#f08a4b", 5);
        foreach (double s in (double[])[-1, 1])
        {
            double X(double x) => 200 + s * x;
            string curtain = Loop((X(186), 34, "c"), (X(130), 34, "c"), (X(138), 90), (X(164), 134), (X(180), 150, "c"), (X(176), 190), (X(186), 240, "c"));
            p.Put(curtain, "#ffffff", 4).Inside(curtain).Fill(Each(8, i => $"M{X(130 + i * 16) - 3.5} 20h7v240h-7Z") + Each(14, i => $"M0 {36 + i * 16}h400v7h-400Z"), "#f0447a", .35).End();
            p.Put(Box(X(176) - 10, 142, 20, 9, 3), "#ffc53a", 2);
        }
        return p.Wires("M200 32V52", 2.4).Heart(200, 62, 20);
    }

    static Part CamperVan()
    {
        var p = Piece("vehicle_10");
        p.Put(Box(-10, 304, 420, 100), "#f08a4b", 6).Put("M-10 304H410V318Q380 322 340 352Q300 384 200 384Q100 384 60 352Q20 322 -10 318Z", "#fff4e6", 5);
        Rail(p, "#ffffff");
        foreach (int x in (int[])[62, 338])
        {
            Lamp(p, x, 346, 24, "#d4d8e4");
            p.Ink([(x - 20, 330), (x - 27, 320)], 3.4, .7, 0).Ink([(x - 9, 323), (x - 12, 312)], 3.4, .7, 0).Ink([(x + 9, 323), (x + 12, 312)], 3.4, .7, 0).Ink([(x + 20, 330), (x + 27, 320)], 3.4, .7, 0);
        }
        // The spare wheel, in a crocheted cover.
        p.Put(Oval(200, 350, 37, 37), "#4a4564", 4).Put(Oval(200, 350, 30, 30), "#8fe0d0", 4);
        foreach (int i in Enumerable.Range(0, 7)) p.Fill(Oval(200 + 14 * Math.Cos(i * .9), 350 + 14 * Math.Sin(i * .9), 8.5, 8.5), "#ffffff");
        p.Put(Oval(200, 350, 9, 9), "#ffc53a", 2);
        p.At(276, 362, -8).Put(Box(-12, -8, 24, 16, 3), "#f0447a", 1.5).Dot(0, 0, 4, "#ffffff").End();
        return p.At(128, 364, 7).Put(Box(-10, -10, 20, 20, 10), "#7c5fd0", 1.5).Ink([(-5, 1), (0, 5), (5, 1)], 2, .3, .3, "#ffffff").Dot(-3.5, -3, 1.5, "#ffffff").Dot(3.5, -3, 1.5, "#ffffff").End();
    }

    static Part Wall()
    {
        var p = Piece("wall_1");
        p.Put(Box(-10, 304, 420, 100), "#e8a27c", 0).Inside(Box(-10, 304, 420, 100));
        for (int row = 0; row < 5; row++)
            for (int i = -1; i < 9; i++)
                p.Fill(Box(i * 52 + row % 2 * 26 + 2, 311 + row * 21, 47, 17, 4), (i * 5 + row * 3) % 4 == 0 ? "#f6bd98" : (i + row) % 3 == 0 ? "#dc8c66" : "#eeae88");
        p.End();
        p.Put(Box(-12, Edge, 424, 15, 5), "#f9dcc0", 4).Wires("M4 301H386", 2.4, "#ffffff", .7);
        // Ivy, and a carved heart.
        p.At(206, 346, -5).Wires("M0 19C-28 0 -23 -19 -11 -19C-4 -19 0 -14 0 -10C0 -14 4 -19 11 -19C23 -19 28 0 0 19ZM-30 10L30 -9M24 -13L31 -10L27 -3", 3.4, "#a5563f").End();
        foreach (var (x, y, turn, size) in new[] { (8, 322, 30, 1.3), (26, 316, -20, 1.0), (22, 342, 10, 1.2), (4, 352, 50, 1.0), (38, 330, -40, .9), (34, 364, 0, 1.1), (14, 372, -30, 1.2), (392, 318, -30, 1.2), (374, 314, 20, .9), (384, 340, 0, 1.1), (396, 360, 30, 1.2) })
            p.At(x, y, turn, size).Put("M0 10Q-13 6 -10 -5Q-4 -4 0 -11Q4 -4 10 -5Q13 6 0 10Z", "#5fae5a", 2).Wires("M0 8V-5", 1.4, "#2f7a4b").End();
        return p;
    }

    /// A table laid for two.
    static Part Table()
    {
        var p = Piece("wall_2");
        string cloth = Box(-10, 300, 420, 110);
        p.Put(cloth, "#fffdf7", 5).Inside(cloth).Fill(Each(13, i => $"M{-4 + i * 34} 290h17v110h-17Z"), "#f0447a", .38).Fill(Each(4, i => $"M-10 {312 + i * 26}h420v13h-420Z"), "#f0447a", .38).End();
        p.Put(Box(-12, Edge, 424, 12, 5), "#ffffff", 2).Fill(Each(13, i => $"M{-4 + i * 34} 297h17v10h-17Z"), "#f0447a", .45);
        return p.Put(Loop((186, 318), (200, 314), (214, 318), (217, 344), (200, 356), (183, 344)), "#ffffff", 3).Heart(200, 334, 20);
    }

    /// A hedge cut to a heart.
    static Part Hedge()
    {
        var p = Piece("wall_3");
        p.Put(Box(-10, 300, 420, 110), "#6fb86a", 0).Fill(Each(90, i => $"M{-6 + i * 61 % 412} {312 + i * 37 % 84}q6 -7 12 0q-6 5 -12 0Z"), "#4f9a58").Fill(Each(40, i => $"M{i * 83 % 404} {314 + i * 29 % 80}q5 -6 10 0q-5 4 -10 0Z"), "#93d285");
        p.Put(string.Concat(Enumerable.Range(0, 18).Select(i => Oval(-6 + i * 24.5, 304, 15, 8))), "#7fc97a", 2);
        foreach (var (x, y, colour) in new[] { (28, 336, "#ff9db8"), (74, 362, "#ffffff"), (112, 330, "#ffe28a"), (290, 338, "#ff9db8"), (330, 364, "#ffffff"), (372, 334, "#ffe28a"), (140, 370, "#ff9db8"), (262, 372, "#ffe28a") })
            p.Put(string.Concat(Enumerable.Range(0, 5).Select(i => Oval(x + 5.5 * Math.Cos(i * 1.257), y + 5.5 * Math.Sin(i * 1.257), 5, 5))), colour, 1).Dot(x, y, 3, "#e6a531");
        return p.Heart(200, 344, 52, "#93d285").Heart(200, 344, 30, "#6fb86a");
    }

    /// Removal boxes.
    static Part Boxes()
    {
        var p = Piece("luggage_2");
        void Crate(double x, double y, double width, string colour, string tape)
        {
            p.Put(Box(x, y, width, 124, 4), colour, 6).Fill(Box(x + width / 2 - 9, y + 1, 18, 122), tape, .85);
            p.Wires($"M{x + 6} {y + 13}H{x + width - 6}", 2.2).Put(Box(x + width * .16, y + 30, 30, 10, 5), "#7a4a2c", 0);
        }
        Crate(-16, Edge, 214, "#dcaa74", "#f4dcb4");
        Crate(202, Edge, 214, "#cf9a66", "#f4dcb4");
        Crate(116, 338, 168, "#e6bc8a", "#ff9db8");
        // The "this side up" label.
        p.Put(Box(168, 350, 64, 32, 3), "#fffaf2", 2).Heart(186, 368, 20, "#a992a0").Wires("M186 358L182 366L190 369L185 378", 2.4).Wires("M214 358V376M207 369L214 377L221 369", 3);
        return p.Wires("M330 330l14 -8M330 342l22 -12M40 352l18 -10", 2.2, "#7a4a2c");
    }

    /// A table sawn in two.
    static Part SawnTable()
    {
        var p = Piece("luggage_3");
        p.Fill(Box(180, Edge, 40, 110), "#4a3558");
        string left = "M-10 296H196L190 312L198 328L189 346L197 364L190 400H-10Z", right = "M410 296H210L204 312L212 328L203 346L211 364L204 400H410Z";
        p.Put(left, "#fffdf7", 5).Inside(left).Fill(Each(7, i => $"M{-4 + i * 34} 290h17v120h-17Z"), "#f0447a", .38).Fill(Each(4, i => $"M-10 {312 + i * 26}h220v13h-220Z"), "#f0447a", .38).End();
        p.Put(right, "#fffdf7", 5).Inside(right).Fill(Each(7, i => $"M{200 + i * 34} 290h17v120h-17Z"), "#2f9a98", .38).Fill(Each(4, i => $"M190 {312 + i * 26}h230v13h-230Z"), "#2f9a98", .38).End();
        p.Put(Box(-12, Edge, 206, 12, 5), "#ffffff", 2).Put(Box(212, Edge, 204, 12, 5), "#ffffff", 2);
        // The saw.
        p.At(250, 352, 24).Put("M0 0H92L78 16H0L6 12L0 8Z", "#c8d2dc", 3).Wires("M6 16l5 5l5 -5l5 5l5 -5l5 5l5 -5l5 5l5 -5l5 5l5 -5l5 5l5 -5", 2).Put(Loop((-30, -4), (0, -6), (2, 20), (-28, 22), (-36, 8)), "#b8642f", 4).Fill(Oval(-17, 9, 8, 6), "#fffdf7").End();
        return p;
    }

    static Part Luggage()
    {
        var p = Piece("luggage");
        void Case(double x, double y, double width, string colour, string strap)
        {
            double middle = x + width / 2;
            p.Rod($"M{middle - 17} {y}V{y - 10}H{middle + 17}V{y}", 4.5, strap).Put(Box(x, y, width, 120, 9), colour, 6).Put((string[])[Box(x + width * .16, y, 13, 120), Box(x + width * .77, y, 13, 120)], strap, 2);
            p.Wires($"M{x + 10} {y + 6}H{x + width - 12}", 2.6, "#ffffff", .5);
        }
        Case(-14, Edge, 208, "#f0447a", "#a82050");
        Case(206, Edge, 208, "#2f9a98", "#0b5157");
        Case(122, 334, 156, "#ffc53a", "#d9820f");
        // A tag with a broken heart.
        return p.Put(Box(174, 348, 52, 28, 3), "#fffaf2", 2).Heart(200, 363, 20, "#a992a0").Wires("M200 353L196 361L204 364L199 373", 2.6);
    }
}
