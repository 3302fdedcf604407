using static Zelva.Art.Curves;
using static Zelva.Art.Letters.Photo;

namespace Zelva.Art.Letters;

/// Backgrounds of the photograph: three skies by mood, and countries in the order of the table of objects. Letters without a
/// country show the town. The couple covers the middle, so landmarks stand at the sides or hang from above.
static class Places
{
    const string sea = "#5fb4cc", snow = "#ffffff";

    public static IEnumerable<Part> Draw() =>
    [
        Sky("sky_morning", "#6cc6e0", "#c4ecea", "#ffe6b8"), Sky("sky_evening", "#54509a", "#c07aa8", "#ffb98e"), Sky("sky_rain", "#8fb0c0", "#c4d2cf", "#e0dccb"), Sky("sky_wind", "#93a9cc", "#dccdc6", "#f2d6a6"), Wind(), Air("air_evening", "#6a3f98", .24), Rain(),
        Garden(), Roofs(), Theatre(), Fair(),
        Portugal(), Iceland(), Mexico(), NewZealand(), Norway(), Morocco(), Japan(), Peru(), Scotland(), Greece(),
    ];

    static Part Sky(string name, string top, string middle, string low)
    {
        var p = Piece(name);
        p.Add($"<linearGradient id=\"sky\" x2=\"0\" y2=\"1\"><stop offset=\"0\" stop-color=\"{top}\"/><stop offset=\".42\" stop-color=\"{middle}\"/><stop offset=\".7\" stop-color=\"{low}\"/></linearGradient><rect width=\"400\" height=\"392\" fill=\"url(#sky)\"/>");
        if (name == "sky_morning") p.Glow(330, 92, 90, 90, "#fff7c8", .9).Dot(330, 92, 25, "#ffe28a").Fill(Cloud(22, 92, 1.1) + Cloud(226, 52, .8), snow, .9);
        if (name == "sky_evening")
        {
            p.Fill("M352 34A25 25 0 1 1 329 71A24 24 0 0 0 352 34Z", "#fff0c0");
            foreach (var (x, y, r) in new[] { (34, 40, 2.4), (84, 84, 1.6), (140, 28, 2.0), (214, 46, 1.6), (282, 26, 2.2), (384, 118, 1.8), (18, 130, 1.8) }) p.Dot(x, y, r, "#fff0c0");
        }
        return p;
    }

    static string Cloud(double x, double y, double s) => $"M{x} {y}q{-8 * s} {-16 * s} {12 * s} {-18 * s}q{8 * s} {-18 * s} {30 * s} {-8 * s}q{18 * s} {-6 * s} {22 * s} {10 * s}q{18 * s} {2 * s} {10 * s} {16 * s}Z";

    static Part Air(string name, string colour, double alpha) => Piece(name).Fill(Box(0, 0, 400, 392), colour, alpha);

    /// A cloud that rains on the couple only.
    static Part Rain()
    {
        var p = Air("air_rain", "#7f96b4", .3);
        p.Wires(Each(46, i => $"M{66 + i * 101 % 276} {86 + i * 67 % 207}l-5 17"), 2.4, snow, .75);
        p.Put(Loop((70, 84), (42, 62), (72, 36), (104, 12), (146, 16), (184, -8), (232, 10), (276, 6), (300, 32), (344, 40), (354, 70), (326, 86), (200, 80)), "#6b7490", 9);
        return p.Ink([(84, 46), (98, 30), (118, 24)], 5, .2, .2, "#9aa3bd").Ink([(160, 16), (178, 4), (200, 4)], 5, .2, .2, "#9aa3bd");
    }

    /// With a flying hat and leaves.
    static Part Wind()
    {
        var p = Air("air_wind", "#c98f6a", .14);
        p.Fill(Cloud(20, 70, 1.2) + Cloud(250, 44, 1.3), snow, .75);
        p.Wires("M8 112q70 -30 132 -6q26 14 8 28q-18 8 -18 -9M236 92q60 -24 112 0q22 12 6 24q-15 6 -15 -8M20 186q34 -12 62 -2M330 176q30 -10 58 0", 4, snow, .8);
        foreach (var (x, y, turn, colour) in new[] { (36, 150, 20, "#e2655a"), (84, 36, -30, "#f0a04b"), (196, 26, 50, "#e2655a"), (306, 132, -10, "#f0a04b"), (372, 66, 30, "#c98a3a"), (18, 232, 60, "#f0a04b") })
            p.At(x, y, turn).Far(Loop((-12, 0, "c"), (0, -7), (12, 0, "c"), (0, 7)), colour).Wires("M-16 0H9", 1.8, "#7a4a2c").End();
        return p.At(128, 66, -24).Put(Box(-26, 0, 52, 7, 3), "#54306a", 2).Put(Loop((-17, 1, "c"), (-16, -20), (0, -25), (16, -20), (17, 1, "c")), "#54306a", 4).Fill(Box(-17, -6, 34, 5), "#f0447a").End();
    }

    static Part Garden()
    {
        var p = Piece("home_1");
        p.Far(Loop((-40, 420, "c"), (-40, 220, "c"), (120, 196), (300, 214), (440, 200, "c"), (440, 420, "c")), "#a9dcae");
        p.Far("M-20 250V132L46 84L112 132V250Z", "#fff0dc", 8).Far("M-34 142L46 76L126 142L116 148L46 96L-24 148Z", "#e2655a").Far(Box(78, 74, 15, 34), "#c4574c").Fill(Cloud(84, 62, .5), snow, .8);
        p.Fill(Box(8, 154, 26, 30, 3), "#ffd98a").Wires("M21 154V184M8 169H34", 2.4, snow).Heart(46, 126, 15);
        p.Far(Tube([(364, 260), (362, 150)], [8, 6]), "#a56a4a").Far((string[])[Oval(364, 122, 42, 40), Oval(336, 146, 28, 25), Oval(392, 148, 30, 26)], "#6fb86a", 9);
        foreach (var (x, y) in new[] { (344, 122), (376, 104), (384, 146), (352, 152) }) p.Dot(x, y, 5, "#e2655a");
        p.Far(Box(-10, 244, 420, 160), "#7fc97a");
        return p.Fill(Each(14, i => $"M{i * 32 - 10} 262V222L{i * 32} 211L{i * 32 + 10} 222V262Z") + "M-10 234H410V242H-10Z", "#fffaf0");
    }

    static Part Roofs()
    {
        var p = Piece("home_2");
        p.Fill("M-10 392V190H30V160H70V196H110V150H150V186H196V140H240V192H282V164H330V200H410V392Z", "#a9b0d4", .8);
        p.Far("M-20 420V150L40 96L104 150V420Z", "#f2b48a", 8).Far("M-34 156L40 88L120 156L112 164L40 104L-28 164Z", "#7c5a8a").Far(Box(66, 84, 17, 40), "#c4574c");
        p.Far("M300 420V176L356 122L420 176V420Z", "#8fc4b8", 8).Far("M284 182L356 112L430 182L422 190L356 128L292 190Z", "#c4574c").Far(Box(318, 116, 15, 36), "#7c5a8a");
        foreach (var (x, y) in new[] { (12, 170), (50, 170), (12, 222), (50, 222), (318, 196), (360, 196), (318, 246), (360, 246) }) p.Fill(Box(x, y, 24, 32, 3), "#ffe28a").Wires($"M{x + 12} {y}v32M{x} {y + 14}h24", 2.4, snow);
        // Socks on a washing line.
        p.Wires("M92 122Q200 84 316 128", 2.4, "#6b5a72").At(118, 112).Far("M0 0H13V20Q24 22 22 30H3Q-2 30 0 22Z", "#f0447a").Fill(Box(0, 5, 13, 4), snow).End().At(282, 114).Far("M0 0H13V20Q24 22 22 30H3Q-2 30 0 22Z", "#3f9fd0").Fill(Box(0, 5, 13, 4), snow).End();
        return p.Far("M8 92Q6 74 14 72L12 62L19 67H25L32 62L30 72Q36 80 32 96ZM32 92Q48 92 46 74L50 72Q54 96 34 98Z", "#4a3a5a");
    }

    /// The agency.
    static Part Theatre()
    {
        var p = Piece("home_3");
        p.Far(Box(-10, 232, 420, 180), "#e6c3a4").Fill("M130 392V150H180V120H232V156H290V392Z", "#c9b6d4", .8);
        p.Far("M-20 420V98H112V420Z", "#c2305c", 8).Far("M-26 98H120V84H-26ZM-6 84Q46 34 98 84Z", "#ffc53a", 3).Heart(46, 70, 20, snow);
        p.Fill("M6 420V170Q46 118 86 170V420Z", "#5a1a44").Far("M6 420V170Q24 140 46 140Q40 200 12 250V420ZM86 420V170Q68 140 46 140Q52 200 80 250V420Z", "#e2476e", 3);
        foreach (int i in Enumerable.Range(0, 8)) p.Dot(-2 + i * 14, 108, 4, i % 2 == 0 ? "#fff3b8" : "#ffc53a");
        p.Wires("M354 392V118", 7, "#4a3a5a").Wires("M354 130Q336 128 334 112M354 130Q372 128 374 112", 4, "#4a3a5a").Glow(334, 100, 34, 34, "#ffe9a0", .9).Glow(374, 100, 34, 34, "#ffe9a0", .9);
        foreach (int x in (int[])[334, 374]) p.Far(Oval(x, 100, 11, 13), "#fff3c0").Far($"M{x - 10} 90L{x} 80L{x + 10} 90Z", "#4a3a5a");
        return p.Far("M330 164H378V196H330Z", "#ffc53a", 2).Heart(354, 180, 17);
    }

    static Part Fair()
    {
        var p = Piece("home_4");
        p.Far(Loop((-40, 420, "c"), (-40, 228, "c"), (160, 214), (300, 232), (440, 218, "c"), (440, 420, "c")), "#8fd0a0");
        p.Wires("M338 140L300 300M338 140L376 300", 6, "#7c5a8a").Wires("M266 140a72 72 0 1 0 144 0a72 72 0 1 0 -144 0", 5, "#f0447a").Wires(Each(4, i => $"M{338 - 72 * Math.Cos(i * .785 + .2)} {140 - 72 * Math.Sin(i * .785 + .2)}L{338 + 72 * Math.Cos(i * .785 + .2)} {140 + 72 * Math.Sin(i * .785 + .2)}"), 2.4, "#ffd566");
        string[] colours = ["#ffc53a", "#3fb6c4", "#7c5fd0", "#f58a3c"];
        for (int i = 0; i < 8; i++)
            p.At(338 + 72 * Math.Cos(i * .785 + .2), 140 + 72 * Math.Sin(i * .785 + .2)).Far("M-12 4H12Q12 20 0 20Q-12 20 -12 4Z", colours[i % 4], 3).Fill("M-14 4L0 -8L14 4Z", snow).End();
        p.Heart(338, 140, 20);
        string tent = "M-26 260V152L40 88L106 152V260Z";
        p.Far(tent, "#fff4e6", 6).Inside(tent).Fill("M40 80L-30 160V270H-8V156ZM40 80L14 156V270H34V156ZM40 80L54 156V270H76V156ZM40 80L98 156V270H120V156Z", "#f0447a").End();
        return p.Far("M-30 150H110V160" + Each(7, _ => $"q-10 14 -20 0") + "Z", "#ffc53a").Wires("M40 88V64", 3, "#7c5a8a").Fill("M41 64L62 71L41 78Z", "#3fb6c4");
    }

    static Part Portugal()
    {
        var p = Piece("country_01");
        p.Far(Box(-10, 206, 420, 200), sea).Wires("M90 222h44M240 232h40M120 244h30", 2.4, "#c9ecf2");
        p.Far("M300 420L306 226L330 206H420V420Z", "#d9a878", 8).Far("M344 208L350 106H378L384 208Z", "#fffaf2", 5).Fill("M348.5 132H379.5L381 156H347ZM345.5 180H382.5L384 204H344Z", "#e2574c").Far(Box(352, 84, 24, 22), "#ffe28a").Far("M346 86L364 68L382 86Z", "#e2574c");
        p.Far(Box(-10, 128, 76, 290), "#ffd566").Far("M-20 134L28 100L76 134Z", "#e2725a");
        p.Fill(Each(12, i => $"M{-6 + i % 4 * 18} {202 + i / 4 * 18}l8 -8l8 8l-8 8Z"), "#3f7fc0").Fill(Box(10, 150, 26, 34, 3), "#3f7fc0").Wires("M23 150V184", 2.4, snow);
        // Drying fish.
        p.Wires("M60 112Q200 70 350 96", 2.4, "#6b5a72");
        foreach (var (x, y) in new[] { (92, 103), (124, 97), (286, 89), (316, 92) })
            p.At(x, y).Far("M0 0Q9 12 5 26L10 37H-10L-5 26Q-9 12 0 0Z", "#b9cede", 3).Dot(-1, 9, 1.8).End();
        return p;
    }

    static Part Iceland()
    {
        var p = Piece("country_02");
        p.Far("M-40 250L34 96L66 92L150 250Z", "#5f6b8c", 12).Fill("M20 126L34 96L66 92L84 128L70 120L58 136L46 120L34 134Z", "#f0694f");
        p.Fill(Cloud(30, 78, .9), snow, .85).Heart(62, 46, 22, "#ff9db8");
        p.Far("M230 250L330 130L440 250Z", "#8d9cb8", 10).Fill("M330 130L352 152L338 162L326 152L312 166L306 158Z", snow);
        p.Far(Box(-10, 236, 420, 170), "#9cc9a0").Far("M338 240V206L356 190L374 206V240Z", "#fffaf2", 4).Far("M332 210L356 186L380 210L374 212L356 195L338 212Z", "#e2473c").Far("M352 188V164L356 156L360 164V188Z", "#e2473c");
        // A penguin.
        p.At(384, 262).Far(Oval(0, -14, 11, 18), "#3a3350").Fill(Oval(-2, -10, 7, 13), snow).Fill(Oval(-2, -25, 6, 6), snow).Fill("M-6 -28L-17 -24L-6 -20Z", "#f79a3c").Dot(-2, -26, 1.6).End();
        return p;
    }

    static Part Mexico()
    {
        var p = Piece("country_03");
        p.Far(Box(-10, 236, 420, 170), "#f0c07a");
        p.Far("M-30 246V220H-16V194H-2V168H12V142H26V118H66V142H80V168H94V194H108V220H122V246Z", "#e2955a", 8).Fill("M38 246V118H54V246Z", "#ffd9a0").Wires(Each(9, i => $"M38 {132 + i * 13}H54"), 2, "#c9783f");
        p.Far((string[])[Tube([(364, 262), (364, 128)], [15, 14]), Tube([(364, 212), (334, 206), (334, 168)], [9, 9, 9]), Tube([(364, 196), (392, 190), (392, 150)], [8, 8, 8])], "#5fae72", 5).Wires("M360 144v10M368 166v10M359 188v10M369 214v10M334 182v8M392 166v8", 2.4, "#c9ecc0");
        p.Heart(364, 110, 20).Heart(334, 154, 13, "#ffc53a");
        string[] colours = ["#f0447a", "#ffc53a", "#2fa39a", "#7c5fd0", "#f58a3c"];
        p.Wires("M-10 14Q200 44 410 14", 2.4, "#6b5a72");
        for (int i = 0; i < 10; i++)
        {
            double x = 4 + i * 40, y = 17 + 12 * Math.Sin(i / 9.0 * Math.PI);
            p.At(x, y).Far("M0 0H32V30L26.7 36L21.3 30L16 36L10.7 30L5.3 36L0 30Z", colours[i % 5]).Fill("M16 23C7 16 9 9 12.5 9C14.5 9 16 11 16 12C16 11 17.5 9 19.5 9C23 9 25 16 16 23Z", snow, .85).End();
        }
        return p;
    }

    static Part NewZealand()
    {
        var p = Piece("country_04");
        p.Far("M-30 220L58 92L120 168L180 120L300 230Z", "#93a8c8", 10).Fill("M58 92L82 122L70 132L58 120L44 136L36 124ZM180 120L204 142L190 152L178 142L166 150L160 137Z", snow);
        p.Far(Loop((-40, 420, "c"), (-40, 210, "c"), (60, 186), (180, 224), (440, 250, "c"), (440, 420, "c")), "#8cc97c").Far(Loop((140, 420, "c"), (250, 230), (360, 170), (440, 176, "c"), (440, 420, "c")), "#74b868");
        // Sheep.
        foreach (var (x, y, s, coat) in new[] { (26, 214, 1.0, snow), (70, 228, .9, snow), (352, 194, 1.0, snow), (386, 218, 1.2, "#5a4564"), (346, 236, 1.1, snow), (14, 252, 1.2, snow), (382, 176, .8, snow), (58, 262, 1.2, snow) })
            p.At(x, y, 0, s).Wires("M-7 6V15M7 6V15", 3.4, "#4a4564").Far((string[])[Oval(-8, 0, 9, 8), Oval(0, -4, 10, 9), Oval(8, 0, 9, 8), Oval(0, 3, 10, 7)], coat, 2).Fill(Oval(-15, -4, 5, 6), coat == snow ? "#4a4564" : "#f6e3cc").End();
        return p;
    }

    static Part Norway()
    {
        var p = Piece("country_05");
        p.Far("M120 236L190 110L250 160L300 236Z", "#a9b8d4", 8).Fill("M190 110L214 130L200 142L188 132L174 140Z", snow);
        p.Far(Box(-10, 228, 420, 180), "#4a8fb0").Wires("M110 242h40M236 250h52M150 262h30", 2.4, "#bfe6f0");
        p.Far("M-20 420V84L40 66L92 150L104 236L130 262L60 420Z", "#5f7f8c", 12).Far("M-20 120Q30 130 60 160L84 236L-20 250Z", "#6fa878").Far("M420 420V60L362 84L322 168L306 236L280 262L340 420Z", "#56757f", -8);
        p.Fill("M372 80Q366 150 374 236H386Q380 150 384 76Z", "#e6f6fa");
        foreach (var (x, y, colour) in new[] { (18, 210, "#e2473c"), (52, 226, "#ffc53a") }) p.Far($"M{x - 16} {y}V{y - 22}H{x + 16}V{y}Z", colour).Far($"M{x - 21} {y - 20}L{x} {y - 38}L{x + 21} {y - 20}Z", "#4a4564").Fill(Box(x - 5, y - 16, 10, 10), snow);
        // A longship.
        return p.At(330, 244).Far("M-24 0Q0 15 24 0L30 -16Q36 -18 34 -10L28 8Q0 20 -28 8L-34 -10Q-36 -18 -30 -16Z", "#a56a3e").Far("M-14 -34H14V-6H-14Z", snow).Fill("M-14 -34h7v28h-7ZM0 -34h7v28h-7Z", "#e2473c").End();
    }

    static Part Morocco()
    {
        var p = Piece("country_06");
        p.Far(Loop((-40, 420, "c"), (-40, 240, "c"), (60, 214), (160, 236), (300, 186), (440, 226, "c"), (440, 420, "c")), "#f2b56a", 0).Far(Loop((150, 420, "c"), (236, 250), (300, 186, "c"), (330, 230), (440, 262, "c"), (440, 420, "c")), "#dd9650");
        p.Far("M-14 270V100H2V86H18V100H34V86H50V100H66V86H82V100H98V270Z", "#e0805a", 8).Fill("M16 270V176Q8 150 42 130Q76 150 68 176V270Z", "#2f8f98").Fill("M24 270V178Q18 158 42 143Q66 158 60 178V270Z", "#f9d9a0").Fill(Each(7, i => $"M{-4 + i * 14} 112l6 -6l6 6l-6 6Z"), "#ffe28a");
        // Camels.
        foreach (var (x, y, s) in new[] { (352, 206, 1.0), (390, 218, .8) })
            p.At(x, y, 0, s).Fill("M-19 24V2Q-18 -6 -12 -7Q-6 -20 0 -9Q6 -22 12 -7Q18 -6 20 2V24H16V6H8V24H4V6H-8V24H-12V6L-15 24Z", "#7a4a5a").Fill(Tube([(-17, 2), (-26, -4), (-25, -20)], [4, 3.5, 3]), "#7a4a5a").Fill(Oval(-29, -22, 7, 4), "#7a4a5a").End();
        return p;
    }

    static Part Japan()
    {
        var p = Piece("country_07");
        p.Far("M60 250L186 72Q200 66 214 72L350 250Z", "#8d9cd0", 0).Fill("M146 128L186 72Q200 66 214 72L256 127L236 120L222 136L204 118L186 138L168 120Z", snow);
        p.Far(Box(-10, 232, 420, 170), "#9fd0b0").Far(Loop((240, 300), (300, 236), (440, 230, "c"), (440, 300, "c")), "#84bf9c");
        p.Far((string[])[Box(14, 132, 11, 130), Box(70, 132, 11, 130), Box(6, 150, 84, 9)], "#e2473c", 3).Far("M-10 116Q48 130 106 116L102 136Q48 146 -6 136Z", "#e2473c", 0).Fill("M-10 116Q48 130 106 116L105 122Q48 136 -9 122Z", "#4a2a4a");
        p.Fill(Stroke([(420, 10), (350, 44), (286, 30)], 13, 1, 0), "#7a4a5a").Fill(Stroke([(362, 40), (340, 74), (346, 108)], 8, 1, 0), "#7a4a5a");
        foreach (var (x, y, r) in new[] { (292, 30, 8), (310, 42, 10), (326, 26, 9), (346, 50, 11), (362, 28, 10), (384, 38, 12), (340, 76, 9), (352, 92, 8), (344, 112, 9), (392, 14, 10), (372, 58, 8) })
            p.Fill(string.Concat(Enumerable.Range(0, 5).Select(i => Oval(x + r * .55 * Math.Cos(i * 1.257), y + r * .55 * Math.Sin(i * 1.257), r * .52, r * .52))), (x + y) % 3 == 0 ? "#ffe3ec" : "#ffadc4").Dot(x, y, r * .22, "#e2577e");
        foreach (var (x, y) in new[] { (366, 140), (384, 178), (352, 196), (120, 100), (12, 92), (376, 228) }) p.At(x, y, x).Fill(Oval(0, 0, 5, 3), "#ffadc4").End();
        return p;
    }

    static Part Peru()
    {
        var p = Piece("country_08");
        p.Far("M200 250L300 120L340 150L380 92L440 180V250Z", "#8fb4b8", 8).Far(Loop((-40, 270, "c"), (-40, 150, "c"), (10, 120), (46, 58), (72, 66), (100, 150), (150, 270, "c")), "#5f9f72", 12);
        p.Far(Box(-10, 240, 420, 170), "#8cc97c");
        for (int i = 0; i < 5; i++) p.Far(Box(300 + i * 13, 236 - i * 17, 130, 19), i % 2 == 0 ? "#9fd088" : "#84bd74").Fill(Box(300 + i * 13, 236 - i * 17, 130, 5), "#e0cfae");
        p.Far("M348 168V132L362 118L376 132V168ZM380 168V142L391 130L402 142V168Z", "#d9c3a0", 4).Fill("M357 168V148H367V168Z", "#6b5a72");
        for (int i = 0; i < 4; i++) p.Fill(Box(-10, 176 + i * 18, 74 + i * 14, 5), "#e0cfae");
        // A condor.
        return p.Fill(Loop((120, 66, "c"), (146, 50), (166, 62), (186, 50), (214, 64, "c"), (186, 60), (170, 76), (162, 76), (146, 60)), "#4a4564").Dot(166, 58, 4, snow);
    }

    static Part Scotland()
    {
        var p = Piece("country_09");
        p.Far("M120 236L220 132L300 180L400 110L460 236Z", "#9a8fb8", 10).Far(Box(-10, 226, 420, 180), "#4f8fa8").Wires("M130 244h44M230 254h40M180 268h30", 2.4, "#bfe0ea");
        p.Far(Loop((-40, 420, "c"), (-40, 190, "c"), (30, 178), (92, 206), (130, 262), (110, 420, "c")), "#7fae6a").Fill(Each(7, i => $"M{i * 15 - 4} {214 + i * 37 % 34}a5 5 0 1 0 .1 0Z"), "#c08ad6");
        p.Far("M-10 196V116H0V108H8V116H16V108H24V116H32V138H52V92H60V84H68V92H76V84H84V92H92V196Z", "#a9a3b8", 8).Fill("M14 196V172Q22 160 30 172V196ZM66 118h10v16h-10Z", "#4a3a5a").Wires("M72 84V58", 2.4).Fill("M73 58H98L92 65L98 72H73Z", "#3f7fc0").Wires("M75 60L94 70M75 70L94 60", 2, snow);
        // A lake monster.
        p.Far((string[])[Tube([(352, 262), (350, 214), (356, 172)], [12, 10, 10]), Loop((344, 172), (350, 154), (372, 154), (388, 166), (382, 178), (358, 180))], "#4fa98c", 5).Far(Loop((368, 262, "c"), (384, 236), (404, 262, "c")), "#4fa98c", 4);
        p.Eye(364, 163, 3.6).Ink([(368, 173), (376, 173), (383, 169)], 2.2, .3, .3);
        p.Far(Loop((342, 158), (346, 142), (366, 138), (376, 150), (370, 156)), "#e2473c", 2).Wires("M346 150L372 148M354 141L358 156M364 139L367 155", 2, "#ffe28a").Dot(360, 137, 4.4, "#ffe28a");
        return p.Far(Box(336, 204, 30, 11, 5), "#e2473c").Wires("M342 204V215M352 204V215M338 210H364", 1.8, "#ffe28a");
    }

    static Part Greece()
    {
        var p = Piece("country_10");
        p.Far(Box(-10, 200, 420, 210), "#3f9fd0").Wires("M130 218h44M230 228h52M150 242h30", 2.4, "#c9ecf6").Far(Loop((150, 202, "c"), (200, 178), (250, 190), (290, 202, "c")), "#a9b8d4");
        p.Far(Loop((-40, 420, "c"), (-40, 190, "c"), (60, 196), (128, 262), (110, 420, "c")), "#e6cfae");
        p.Far("M-10 260V128H46V260Z", snow, 6).Far("M42 270V166H98V270Z", snow, 6).Far("M-8 128A26 26 0 0 1 44 128Z", "#3f7fc0", 5).Far("M50 166A20 20 0 0 1 90 166Z", "#3f7fc0", 4).Wires("M18 102V88M12 93H24M70 146V134M65 138H75", 3, snow);
        p.Fill("M8 190V160Q18 148 28 160V190ZM62 214V192Q70 182 78 192V214Z", "#3f7fc0").Fill(string.Concat(Enumerable.Range(0, 9).Select(i => Oval(44 + i % 3 * 9, 128 + i / 3 * 11 + i % 2 * 4, 6, 5))), "#e2479a");
        p.Far(Loop((310, 420, "c"), (320, 232), (370, 208), (440, 212, "c"), (440, 420, "c")), "#e6cfae").Far("M340 216L346 140H384L390 216Z", snow, 6).Far("M340 142L365 112L390 142Z", "#b8703f");
        foreach (int i in Enumerable.Range(0, 6)) p.At(362, 144, i * 60 + 12).Wires("M0 0V-40", 2.4, "#6b5a72").Fill("M2 -14L17 -38H2Z", "#fff4dc").End();
        return p.Dot(362, 144, 4, "#6b5a72");
    }
}
