using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Both eyes and their mask come from one row of numbers. Heights are measured from the eye line, up is positive.
sealed record EyeShape
{
    public double Top = 23, Bottom = 21;          // edges of the opening
    public double Outer = 2, Inner = -4;          // height of the corners
    public double Peak = -.1;                     // highest point, -1 outer to 1 inner
    public double Lid = 6, Wing = 7, Crease = 8;  // upper lid's weight, its outer end, distance of the fold above it (0 none)
    public double Flat;                           // half shut: a straight lid at this height
    public double Wide = 1, Spread;               // share of the usual width; how far the eyes stand apart beyond the usual
    public double Low = 1;                        // weight of the lower lid
    public bool Bags, LaughLines;

    public (double X, double Half, int Side) Place((double X, double Half, int Side) eye) => (eye.X - eye.Side * Spread, eye.Half * Wide, eye.Side);
}

static class Eyes
{
    internal static readonly (double X, double Half, int Side)[] Both = [(216, 27, 1), (290, 22.5, -1)];
    internal const double Line = 222;
    const string fold = "#8a5470";

    static readonly EyeShape Man = new() { Wing = 1.5, Lid = 4.5, Top = 17, Bottom = 17, Crease = 6, Low = .8 }, Woman = new();

    public static IEnumerable<Part> Draw()
    {
        (int Number, EyeShape Shape)[] women =
        [
            (1, Woman),                                                                                                    // big and round
            (2, Woman with { Top = 19, Bottom = 17, Outer = 7, Inner = -6, Peak = -.3, Wing = 9 }),                         // cat
            (3, Woman with { Top = 18, Bottom = 19, Outer = -2, Inner = -2, Peak = .05, Lid = 5, Wing = 6 }),               // soft, drooping outside
            (4, Woman with { Top = 18, Bottom = 17, Outer = 1, Wing = 6, Bags = true }),                                    // grown-up
            (5, Woman with { Top = 14.5, Bottom = 14, Outer = 8, Inner = -6, Peak = -.25, Wing = 8, Lid = 5.5, Crease = 6 }),   // narrow, tilted up
            (6, Woman with { Top = 13, Bottom = 19, Outer = 0, Inner = -4, Peak = -.05, Lid = 7, Wing = 7, Crease = 5 }),   // heavy-lidded
            (7, Woman with { Top = 18, Bottom = 17, Outer = 4, Inner = -7, Peak = .05, Lid = 5, Wing = 5, Crease = 0, Spread = 3 }),    // no fold, wide apart
            (8, Woman with { Wide = .93, Top = 16, Bottom = 15, Outer = -2, Inner = -3, Peak = 0, Lid = 5, Wing = 4, Crease = 4.5, Bags = true, LaughLines = true }),   // deep-set
            (9, Woman with { Top = 17, Bottom = 17, Wide = .82, Wing = 5, Lid = 5, Crease = 6, Spread = 1 }),                // small and bright
            (10, Woman with { Top = 16, Bottom = 13, Wide = 1.1, Outer = 5, Inner = -5, Peak = -.2, Wing = 11, Lid = 7, Crease = 7 }),   // long almond
            (13, Woman with { Top = 27, Bottom = 24, Peak = 0, Crease = 5 }),                                               // wide
            (14, Woman with { Flat = 6, Crease = 10 }),                                                                     // half shut
            (15, Woman with { Top = 18, Bottom = 20, Outer = -5, Inner = 3, Peak = .3, Wing = 5 }),                         // sad
        ];
        (int Number, EyeShape Shape)[] men =
        [
            (1, Man),
            (2, Man with { Top = 15, Bottom = 16, Outer = 3, Wide = .9 }),
            (3, Man with { Outer = -3, Inner = -1, Peak = .1 }),
            (4, Man with { Top = 15, Bottom = 16, Outer = -1, Bags = true, Spread = -1.5 }),
            (5, Man with { Top = 12, Bottom = 12.5, Outer = 5, Inner = -5, Peak = -.2, Crease = 5 }),
            (6, Man with { Top = 11, Bottom = 16, Outer = -2, Peak = 0, Lid = 6, Crease = 4.5 }),
            (7, Man with { Top = 15, Bottom = 15, Outer = 3, Inner = -6, Peak = .1, Lid = 4.2, Crease = 0, Spread = 3 }),
            (8, Man with { Wide = .9, Top = 13, Bottom = 14, Outer = -3, Inner = -2, Peak = 0, Crease = 4, Bags = true, LaughLines = true }),
            (9, Man with { Top = 14, Bottom = 14, Wide = .8, Outer = 0, Inner = -2, Crease = 5, Spread = 1 }),    // small and round
            (10, Man with { Top = 11, Bottom = 17, Outer = -5, Inner = -2, Peak = .15, Lid = 6, Crease = 5, Bags = true, Spread = 2.5 }),    // sleepy hound
            (13, Man with { Top = 24, Bottom = 22, Peak = 0, Crease = 5 }),
            (14, Man with { Flat = 5, Crease = 9 }),
            (15, Man with { Top = 15, Bottom = 18, Outer = -5, Inner = 3, Peak = .3 }),
        ];
        foreach (var (stem, woman, shapes) in new[] { ("eyes01_", false, men), ("eyes02_", true, women) })
        {
            foreach (var (number, shape) in shapes)
            {
                yield return Open($"{stem}{number:00}", shape, woman);
                var mask = new Part($"{stem}{number:00}_mask");
                foreach (var eye in Both.Select(shape.Place))
                    mask.Fill(Loop([.. Upper(eye, shape), .. Lower(eye, shape)]), "#ffffff", more: " stroke=\"#ffffff\"");
                yield return mask;
            }
            yield return Shut(stem + "11", woman, laughing: false);
            yield return Shut(stem + "12", woman, laughing: true);
            yield return new Part(stem + "12_mask");      // empty, as no pupil shows
            var own = shapes[0].Shape;                    // a wink: the near eye laughs, the far one looks
            var wink = Open(stem + "16", own, woman, [Both[1]]);
            ShutEye(wink, Both[0], woman, laughing: true);
            yield return wink;
            yield return new Part(stem + "16_mask").Fill(Loop([.. Upper(Both[1], own), .. Lower(Both[1], own)]), "#ffffff", more: " stroke=\"#ffffff\"");
        }
        yield return Pupil("pupil_left", 16.5, 20.5);
        yield return Pupil("pupil_right", 15.5, 20.5);
    }

    static Pt At((double X, double Half, int Side) eye, double u, double up, bool corner = false) =>
        new(eye.X + eye.Side * u * eye.Half, Line - up, corner);

    static Pt[] Upper((double, double, int) eye, EyeShape e) => e.Flat > 0
        ? [At(eye, -1, e.Outer, true), At(eye, -.8, e.Flat - 1), At(eye, 0, e.Flat + 1), At(eye, .8, e.Flat - 2), At(eye, 1, e.Inner, true)]
        :
        [
            At(eye, -1, e.Outer, true), At(eye, -.72, e.Top * .66 + e.Outer * .34), At(eye, e.Peak, e.Top),
            At(eye, .72, e.Top * .58 + e.Inner * .42), At(eye, 1, e.Inner, true),
        ];

    static Pt[] Lower((double, double, int) eye, EyeShape e) => [At(eye, .62, -e.Bottom * .78), At(eye, 0, -e.Bottom), At(eye, -.68, -e.Bottom * .74)];

    static Part Open(string name, EyeShape e, bool woman, (double X, double Half, int Side)[]? eyes = null)
    {
        var p = new Part(name);
        foreach (var eye in (eyes ?? Both).Select(e.Place))
        {
            Pt Q(double u, double up, bool corner = false) => At(eye, u, up, corner);
            var upper = Upper(eye, e);
            string hole = Loop([.. upper, .. Lower(eye, e)]);
            p.Fill(hole, "#ddd3e6").Inside(hole).Fill(hole, "#ffffff", more: " transform=\"translate(0 7)\"").End();
            p.Ink([Q(.72, -e.Bottom * .72), Q(0, -e.Bottom - 1), Q(-.7, -e.Bottom * .76), Q(-1.02, e.Outer)], 2.6 * e.Low, 0, .8, "#6d3f5c", .8);

            // The upper lid is one heavy shape, thickest outside.
            double high = Math.Max(e.Flat > 0 ? e.Flat : e.Top, 1), wing = e.Wing / eye.Half, end = e.Outer + .36 * (high - e.Outer);
            Pt[] above = e.Flat > 0
                ?
                [
                    Q(-1 - wing, e.Outer + e.Wing * .3, true), Q(-.8, e.Flat + e.Lid * .9), Q(0, e.Flat + e.Lid + 1),
                    Q(.8, e.Flat + e.Lid * .5), Q(1.05, e.Inner - 1, true),
                ]
                :
                [
                    Q(-1 - wing, end + e.Wing * .75 - 2, true), Q(-1 - wing * .3, end + e.Lid * .5 + 1),
                    Q(-.74, high * .74 + e.Outer * .26 + e.Lid * .85), Q(e.Peak, high + e.Lid),
                    Q(.74, high * .6 + e.Inner * .4 + e.Lid * .72), Q(1.1, e.Inner - 2, true),
                ];
            p.Fill(Loop([.. above, .. upper.Reverse().SkipLast(1), Q(-1, e.Outer - 1.5, true)]), Part.Ink0);
            if (woman && e.Flat == 0)
                p.Ink([Q(-.72, high * .74 + e.Outer * .26 + 2), Q(-.95, high * .8 + e.Outer * .2 + 6), Q(-1.12, high + 7)], 4.6, .8, 0, bulge: .1);
            if (e.Crease > 0)
            {
                double c = high + e.Lid + e.Crease;
                p.Ink([Q(-.9, c * .74), Q(e.Peak, c), Q(.7, c * .78)], 2.2, 0, 0, fold, alpha: .75);
            }
            if (e.Bags) p.Ink([Q(.55, -e.Bottom - 6), Q(-.1, -e.Bottom - 9), Q(-.6, -e.Bottom - 6)], 2, 0, 0, fold, alpha: .55);
            if ((e.Bags || e.LaughLines) && eye.Side > 0)
            {
                p.Ink([Q(-1.2, -3), Q(-1.42, -5)], 2, 0, 0, fold, alpha: .6);
                p.Ink([Q(-1.18, -9), Q(-1.36, -13)], 2, 0, 0, fold, alpha: .6);
                if (e.LaughLines) p.Ink([Q(-1.21, 4), Q(-1.44, 5)], 2, 0, 0, fold, alpha: .6);
            }
        }
        return p;
    }

    static Part Shut(string name, bool woman, bool laughing)
    {
        var p = new Part(name);
        foreach (var eye in Both) ShutEye(p, eye, woman, laughing);
        return p;
    }

    static void ShutEye(Part p, (double X, double Half, int Side) eye, bool woman, bool laughing)
    {
        Pt Q(double u, double up) => At(eye, u, up);
        if (laughing)      // arches
        {
            p.Ink([Q(-1.04, -8), Q(-.1, 9), Q(1.02, -8)], woman ? 7 : 6, .3, .15, bulge: .4);
            if (woman) p.Ink([Q(-.9, -1), Q(-1.32, 2)], 4, .8).Ink([Q(-.7, 4), Q(-1.08, 11)], 3.6, .8);
        }
        else               // asleep or blinking: lashes hang down
        {
            p.Ink([Q(-1.02, -6), Q(-.1, -15), Q(1, -7)], woman ? 6.5 : 5.5, .3, .1, bulge: .4);
            if (woman) p.Ink([Q(-.9, -8), Q(-1.28, -13)], 4, .8).Ink([Q(-.62, -12), Q(-.9, -20)], 3.6, .8);
        }
    }

    static Part Pupil(string name, double rx, double ry)
    {
        var p = new Part(name, -20, -22, 40, 44);
        string iris = Oval(0, 0, rx - 2.4, ry - 2.4);
        p.Fill(Oval(0, 0, rx, ry), "#54405a").Fill(iris, "#b9a9bd");
        p.Inside(iris).Fill(Loop((0, 3), (rx, -1), (rx + 2, ry), (0, ry + 4), (-rx - 2, ry), (-rx, -1)), "#ffffff").End();
        p.Fill(Loop((0, -11.5), (rx * .57, -1), (0, 9.5), (-rx * .57, -1)), "#1c0d20");
        return p.Plain(() => p.Fill(Oval(-5.2, -7, 4.9, 5.6), "#ffffff").Fill(Oval(5.8, 8.6, 2.5, 2.9), "#ffffff"));
    }
}
