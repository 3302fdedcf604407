using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// The dressing room, and props for its questions: a cake, a frame, a balloon.
static class DressingPictures
{
    const string smallHeart = "M0 5C-7 0 -6 -6 -2.8 -6C-1 -6 0 -4.6 0 -3.6C0 -4.6 1 -6 2.8 -6C6 -6 7 0 0 5Z";

    /// On each corner of the gilded frame.
    static readonly string shell = Shape("M-14 16C-24 -4 -4 -24 16 -14C22 -8 22 4 14 14C4 22 -8 22 -14 16Z", Gold) + Line("M12 12L-10 8M12 12L-6 -6M12 12L8 -10", 2.5, GoldDeep);

    public static IEnumerable<Picture> All() => [Room(), Wardrobe(), Fingers("fingers", Rose, true), Fingers("fingers_man", "#fff", false), .. Things()];

    static string Down(string top, string bottom) => Sketch.Down(c => Patch(-484, -96, 1400, 960, c), (0, top), (1, bottom));

    static Picture Room() => new("room", Frame.Wide, Down("#f79a85", "#ffd0a6")
        + Fill(Each(24, i => $"M{-472 + i * 60} -96h30V640h-30Z"), "#ffd9b8", .45)
        + Fill(Each(23, column => Each(column % 2 == 0 ? 9 : 8, row =>
        {
            int x = -454 + column * 60, y = -63 + row * 76 + column % 2 * 38;
            return $"M{x} {y}c-10 -7 -8 -15 -4 -15c3 0 4 2 4 3c0 -1 1 -3 4 -3c4 0 6 8 -4 15Z";
        })), "#ee7f78", .4)
        + Fill("M-484 560H916V660H-484Z", "#c4506a") + Line("M-484 560H916", 3) + Fill("M-484 562H916V572H-484Z", Gold) + Line("M-484 573H916")
        + Line(Each(13, i => $"M{-478 + i * 108} 588h88v56h-88Z"), 3, "#a13a58")
        + Fill("M-484 660H916V864H-484Z", "#c8693f") + Line("M-484 660H916", 3)
        + Line("M-484 694H916M-484 734H916M-484 782H916" + Each(10, i => $"M{-460 + i * 150} 660v34M{-390 + i * 150} 694v40M{-440 + i * 150} 734v48"), 2.5, "#a04e2f")
        // Paler than what can be clicked.
        + Shade.Over(DressingFurniture.Left + DressingFurniture.Right, "#f9b093", .4));

    /// Behind the clothes rails.
    static Picture Wardrobe() => new("wardrobe", Frame.Wide, Down(VelvetDeep, Velvet) + Line(Each(32, i => $"M{-460 + i * 44} -96V864"), 3, "#5a1040", .6));

    /// White, to be tinted with a skin colour. Painted nails keep theirs.
    static Picture Fingers(string name, string nails, bool arePainted)
    {
        (double X, double Y, double Height)[] fingers = [(2, 5, 24), (13.5, 2, 28), (25, 3, 27), (36.5, 7, 22)];
        string skin = Each(fingers, f => Box(f.X, f.Y, 11.5, f.Height, "#f4f0f2", 5.75, 2.2) + Line($"M{f.X + 8.5} {f.Y + 5}V{f.Y + f.Height - 6}", 3, "#cdbcc4"));
        string tips = Each(fingers, f => Fill($"M{f.X + 2.4} {f.Y + f.Height - 7.5}q3.2 -2 6.4 0v4q-3.2 4 -6.4 0Z", nails));
        return new(name, new(0, 0, 50, 34), skin + (arePainted ? $"""<g id="plain">{tips}</g>""" : tips));
    }

    static IEnumerable<Picture> Things()
    {
        yield return new("frame", new(-8, -8, 336, 416),
            Hollow(Shape("M10 10H310V390H10ZM38 38V362H282V38Z", Gold, 3))
            + Fill("M26 26H294V374H26ZM38 38V362H282V38Z", GoldDeep)
            + Line("M16 372V16H300", 3.5, GoldLight)
            + Line("M38 38V362H282V38Z", 3)
            + Each(new[] { (18, 18, 0), (302, 18, 90), (302, 382, 180), (18, 382, 270) }, c => At(c.Item1, c.Item2, Turn(c.Item3, 0, 0, shell))));
        yield return new("drape", new(-6, 0, 372, 284),
            Shape("M250 26C300 10 350 20 352 40C362 120 346 190 356 262C340 270 326 262 314 270C300 276 290 262 276 264C282 200 262 150 264 96C262 66 256 44 250 26Z", Teal, 3)
            + Fill("M330 60C344 120 330 200 340 264L353 260C345 190 360 120 350 50Z", TealDeep)
            + Line("M284 84C296 140 290 200 296 258M312 78C322 140 312 200 320 258", 4, TealDeep)
            + Line("M276 264C290 262 300 276 314 270C326 262 340 270 356 262", 5, Gold)
            + Line("M275 268C290 266 300 280 314 274C326 266 340 274 357 266", 2)
            + Shape("M4 40C2 18 60 8 180 8C300 8 356 16 352 42C340 70 300 84 270 70C240 96 190 100 160 76C130 96 84 92 66 72C62 108 54 130 58 168C44 176 34 166 22 174C16 178 8 172 4 168C10 120 0 80 4 40Z", "#1b8f8c", 3)
            + Line("M40 24C30 60 36 110 32 160M66 72C62 50 76 34 92 24M160 76C150 56 160 34 176 22M270 70C270 50 256 36 246 26M110 82C108 64 116 48 126 38M214 88C216 66 210 50 202 38M312 74C318 56 312 40 300 30", 4, TealDeep)
            + Line("M22 28C60 18 120 15 200 15", 5, "#6fc9c0")
            + Line("M58 168C44 176 34 166 22 174C16 178 8 172 4 168", 5, Gold)
            + Line("M58 171C44 180 34 170 22 178C16 182 8 176 3 172", 2));
        yield return new("cat", new(0, 0, 90, 72),
            Fill("M8 70C4 44 16 36 20 30L16 6L32 18H46L62 6L58 30C64 38 74 46 70 70Z", Ink)
            + Line("M66 64C84 66 88 48 80 42", 7)
            + Fill("M25 27a6 5.5 0 1 0 12 0a6 5.5 0 1 0 -12 0ZM42 27a6 5.5 0 1 0 12 0a6 5.5 0 1 0 -12 0Z", Gold)
            + Fill("M30 22.5q2.5 4.5 0 9q-2.5 -4.5 0 -9ZM49 22.5q2.5 4.5 0 9q-2.5 -4.5 0 -9Z", Ink)
            + Fill("M37 35H42L39.5 38Z", Rose)
            + Shape("M26 46L39 51L26 57ZM52 46L39 51L52 57Z", Rose, 2)
            + Fill("M36 51a3.5 3.5 0 1 0 7 0a3.5 3.5 0 1 0 -7 0Z", RoseDeep));
        yield return new("balloon", new(0, 0, 120, 204),
            Line("M60 112Q52 140 62 160Q70 178 60 200", 2)
            + Shape("M60 4L76 38L114 43L86 69L93 107L60 88L27 107L34 69L6 43L44 38Z", Purple, 3)
            + Fill("M60 88L93 107L86 69L114 43L100 42Q84 62 82 74Q80 90 60 88Z", PurpleDeep)
            + Line("M60 4L76 38L114 43L86 69L93 107L60 88L27 107L34 69L6 43L44 38Z", 3)
            + Line("M22 47L46 45L54 26", 4, "#a873cc")
            + Shape("M54 90H66L70 102H50Z", PurpleDeep));
        yield return new("cake", new(0, -8, 432, 248),
            Shape("M20 196H412L404 208H28Z", Gold)
            + Shape("M176 208H256L268 236H164Z", Gold)
            + Fill("M236 209H255L266 235H240Z", GoldDeep)
            + Line("M30 200H300", 2.5, GoldLight)
            + Shape("M46 116V188Q46 196 56 196H376Q386 196 386 188V116Z", "#ff8fae")
            + Fill("M364 116H384.8V188Q384.8 194.8 376 194.8H352Q364 190 364 180Z", Rose)
            + Shape("M40 114Q40 102 54 102H378Q392 102 392 114V122Q392 130 372.4 130Q352.9 130 352.9 122V118V130Q352.9 138 333.3 138Q313.8 138 313.8 130V118V120Q313.8 128 294.2 128Q274.7 128 274.7 120V118V127Q274.7 135 255.1 135Q235.6 135 235.6 127V118V123Q235.6 131 216 131Q196.4 131 196.4 123V118V132Q196.4 140 176.9 140Q157.3 140 157.3 132V118V121Q157.3 129 137.8 129Q118.2 129 118.2 121V118V126Q118.2 134 98.7 134Q79.1 134 79.1 126V118V120Q79.1 128 59.6 128Q40 128 40 120Z", Paper)
            + Line("M54 108H233", 3.5, "#fff")
            + Shape("M96 30V100Q96 108 106 108H326Q336 108 336 100V30Z", "#ffd9a0")
            + Fill("M314 30H334.8V100Q334.8 106.8 326 106.8H302Q314 102 314 92Z", "#f0b070")
            + Shape("M90 28Q90 16 104 16H328Q342 16 342 28V36Q342 44 324 44Q306 44 306 36V32V44Q306 52 288 52Q270 52 270 44V32V34Q270 42 252 42Q234 42 234 34V32V41Q234 49 216 49Q198 49 198 41V32V37Q198 45 180 45Q162 45 162 37V32V46Q162 54 144 54Q126 54 126 46V32V35Q126 43 108 43Q90 43 90 35Z", Rose)
            + Line("M104 22H228", 3.5, "#fff")
            + Shape("M61 98a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z", Bad)
            + Line("M70 89Q72 80 79 77", 3, LeafDeep)
            + Line("M66 95Q67 92 70 92", 2, "#fff")
            + Shape("M353 98a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z", Bad)
            + Line("M362 89Q364 80 371 77", 3, LeafDeep)
            + Line("M358 95Q359 92 362 92", 2, "#fff")
            + Shape("M112 20Q122 6 136 14Q148 0 162 12Q178 -2 192 10Q206 -4 222 10Q238 -4 252 11Q268 0 282 13Q300 4 318 20Q300 32 216 32Q130 32 112 20Z", Paper));
        yield return new("brushes", new(-6, -30, 60, 88),
            Line("M14 26L6 2M20 26L22 -4M26 26L38 2", 7)
            + Line("M14 26L6 2M26 26L38 2", 3, GoldDeep)
            + Line("M20 26L22 -4", 3, Purple)
            + Shape("M2 4C-4 -6 0 -14 4 -16C10 -12 12 -4 9 2Z", Blush)
            + Shape("M17 -4C14 -14 18 -22 23 -25C28 -20 30 -10 26 -3Z", Rose)
            + Shape("M35 0C36 -8 42 -14 48 -13C50 -6 46 2 41 5Z", Blush)
            + Shape("M4 24H34L31 54H7Z", Paper)
            + Fill("M26 26H32L29.5 52.5H21C25 44 26 36 26 26Z", PaperDeep)
            + At(17, 38, 1.2, Fill(smallHeart, Rose)));
        yield return new("scents", new(-3, -3, 126, 60),
            Shape("M4 34H50V48C50 52 46 54 42 54H12C8 54 4 52 4 48Z", Rose)
            + Fill("M38 36H48V48C48 51 45 52.5 42 52.5H34C38 48 39 42 38 36Z", RoseDeep)
            + Shape("M1 28H53V36H1Z", Gold)
            + Shape("M10 28C6 14 16 8 27 8C38 8 48 14 44 28Z", Paper)
            + Line("M17 18C19 15 22 13 26 13", 3, "#fff")
            + Shape("M22 8C20 1 34 1 32 8Z", Rose)
            + Shape("M70 24H94C102 30 102 50 94 54H70C62 50 62 30 70 24Z", TealLight)
            + Fill("M90 26C99 32 99 48 92 52.5H84C91 44 92 34 90 26Z", Teal)
            + Shape("M76 24V16H88V24Z", Gold)
            + Shape("M82 16C74 12 76 3 82 3C88 3 90 12 82 16Z", Gold)
            + Line("M88 12C98 8 104 12 108 18")
            + Shape("M108 16C116 14 120 22 114 27C108 30 102 22 108 16Z", Rose)
            + At(79, 40, 1.1, Fill(smallHeart, Paper)));
        yield return new("kiss", new(0, 0, 40, 26),
            Fill("M2 12C8 4 13 1 17 4C19 5 21 5 23 4C27 1 32 4 38 12C30 11 26 12 20 12C14 12 10 11 2 12ZM4 15C12 14 28 14 36 15C30 26 10 26 4 15Z", Rose, 0.75)
            + Line("M12 5L13 10M20 7V11M28 5L27 10M14 17L15 21M20 17V22M26 17L25 21", 1.5, Blush));
        yield return new("pin", new(0, 0, 24, 28),
            Shape("M12 16L11 26", Ink, 3)
            + Shape("M4 10a8 8 0 1 0 16 0a8 8 0 1 0 -16 0Z", Bad)
            + Line("M8 8Q9 5 12 5", 2.5, "#ffb3a6"));
        yield return new("party_hat", new(0, -6, 60, 74),
            Shape("M4 60L30 4L56 60Q30 70 4 60Z", Teal)
            + Fill("M12 44Q30 52 48 43L43 32Q30 38 17 32Z", Gold)
            + Fill("M25 16Q30 19 35 16L30 6Z", Gold)
            + Line("M4 60L30 4L56 60Q30 70 4 60Z")
            + Shape("M30 6m-8 0a8 8 0 1 0 16 0a8 8 0 1 0 -16 0Z", Rose));
        yield return new("hair_colour", new(0, 0, 64, 64),
            Shape("M23 26H41L46 36V54C46 58 43 60 40 60H24C21 60 18 58 18 54V36Z", Purple, 4)
            + Fill("M38 28L44 37V54C44 56.5 42 58 40 58H34C40 50 41 40 36 28Z", PurpleDeep)
            + Shape("M26 26V16H38V26Z", Paper, 4)
            + Shape("M28 16L32 4L36 16Z", Gold, 4)
            + At(31, 45, 1.35, Fill(smallHeart, Paper)));
    }
}
