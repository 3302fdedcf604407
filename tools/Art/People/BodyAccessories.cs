using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Necklaces and things worn over a shoulder. Cut to each body, under the same name.
sealed class BodyAccessories(string name, Body body) : Garment(name, body)
{
    static readonly Dictionary<string, Action<BodyAccessories>> all = new()
    {
        ["pearls"] = g => g.Pearls(),
        ["choker"] = g => g.Choker(),
        ["beads"] = g => g.Beads(),
        ["pendant"] = g => g.Pendant(),
        ["chain"] = g => g.HeavyChain(),
        ["tattoo"] = g => g.Tattoo(),
        ["medal"] = g => g.Medal(),
        ["whistle"] = g => g.Whistle(),
        ["satchel"] = g => g.Satchel(),
        ["rucksack"] = g => g.Rucksack(),
        ["camera"] = g => g.Camera(),
        ["headphones"] = g => g.Headphones(),
        ["lanyard"] = g => g.Lanyard(),
        ["tape"] = g => g.TapeMeasure(),
        ["neckerchief"] = g => g.Neckerchief(),
        ["scarf"] = g => g.Scarf(),
        ["garland"] = g => g.Garland(),
        ["boa"] = g => g.Boa(),
        ["shawl"] = g => g.Shawl(),
        ["statement"] = g => g.Statement(),
    };

    public static IEnumerable<Part> Women() => Make(all, item => new BodyAccessories("body_" + item, Body.Female));
    public static IEnumerable<Part> Men() => Make(all, item => new BodyAccessories("body_" + item, Body.Male));

    /// Line of a necklace that hangs down to `bottom`.
    Pt[] Hanging(double bottom, double wide = .9)
    {
        double top = 334, deep = bottom - top;
        return [N(-wide * 1.04, top), N(-wide * .86, top + deep * .42), N(-wide * .5 + .03, top + deep * .82), N(.08, bottom), N(wide * .5 + .13, top + deep * .82), N(wide * .86 + .06, top + deep * .42), N(wide * 1.04, top)];
    }

    /// What goes round the neck vanishes behind the shoulders.
    string Shoulders(double lift) => Loop([.. new[] { 1, .6, .3, 0 }.Select(t => Body.OnShoulder(0, t, lift) with { Corner = true }),
        .. new[] { 0, .3, .6, 1 }.Select(t => Body.OnShoulder(1, t, lift) with { Corner = true }), (480, 400, "c"), (480, 660, "c"), (0, 660, "c"), (0, 400, "c")]);

    /// Two straight bands that meet in front.
    void Cord(double bottom, double width, Tone tone)
    {
        const double wide = .96;
        Part.Inside(Shoulders(6));
        foreach (int s in new[] { 1, -1 })
            Small(Tube([N(s * wide * 1.1, 326), N(s * wide * .72 + .04, 338 + (bottom - 338) * .42), A(.02, bottom)], [width, width, width], false, false), tone, 2, 1.7);
        Part.End();
    }

    void Pearls()
    {
        var line = Hanging(376);
        for (double t = .03; t <= .98; t += .062) Stud(Along(line, t).Place, 4.3, Tone.Cloth, 1.6);
    }

    void Choker()
    {
        var (near, far) = Body.Neck;
        Small(Loop((near - 3, 333, "c"), ((near + far) / 2, 342), (far + 3, 333, "c"), (far + 6, 344, "c"), ((near + far) / 2, 354), (near - 6, 344, "c")), Dyes.Deep, 2, 1.8);
        Part.Plain(() =>
        {
            for (int i = 0; i < 6; i++)
            {
                double t = i / 5.0, x = near + 3 + (far - near - 6) * t, y = 339.5 + 34 * t * (1 - t);
                Small(Poly((x - 4, y), (x, y - 4.4), (x + 4, y), (x, y + 4.4)), Dyes.Silver, 1.6, 1.1);
            }
        });
    }

    void Beads()
    {
        var line = Hanging(476, 1.04);
        Part.Inside(Shoulders(7));
        for (int i = 0; i <= 30; i++)
        {
            if (i == 15) continue;
            Stud(Along(line, .02 + i * .032).Place, i % 5 == 0 ? 5.2 : 3.9, i % 5 == 0 ? Dyes.Grey : Tone.Cloth, 1.5);
        }
        Part.End();
        var at = N(.08, 478);
        Part.Plain(() =>
        {
            Small(Loop((at.X, at.Y, "c"), (at.X + 13, at.Y + 15), (at.X + 2, at.Y + 40, "c"), (at.X - 12, at.Y + 16)), Dyes.Green, 3, 2);
            Part.Ink([(at.X, at.Y + 5), (at.X + 1, at.Y + 20), (at.X + 2, at.Y + 34)], 2, .6, 0, Dyes.Green.Shade);
            foreach (int s in new[] { -1, 1 }) Part.Ink([(at.X + 1, at.Y + 18), (at.X + s * 7, at.Y + 13)], 1.6, .6, 0, Dyes.Green.Shade).Ink([(at.X + 1, at.Y + 26), (at.X + s * 6, at.Y + 21)], 1.6, .6, 0, Dyes.Green.Shade);
            Stud(at, 4.4, Dyes.Wood, 1.5);
        });
    }

    void Pendant()
    {
        var line = Hanging(368, .86);
        Part.Plain(() => Part.Wire(Line(line), Part.Ink0, 3).Wire(Line(line), Dyes.Gold.Base, 1.5));
        var at = N(.08, 367);
        Small(Loop((at.X, at.Y, "c"), (at.X + 5.5, at.Y + 10), (at.X, at.Y + 15), (at.X - 5.5, at.Y + 10)), Tone.Cloth, 2, 1.7);
        Part.Plain(() => Part.Fill(Oval(at.X - 1.7, at.Y + 8, 1.5, 2), "#ffffff"));
    }

    void HeavyChain()
    {
        var line = Hanging(440, 1.02);
        Part.Plain(() =>
        {
            Part.Inside(Shoulders(7));
            for (int i = 0; i <= 22; i++)
            {
                var (at, way) = Along(line, .01 + i * .0445);
                Part.At(at.X, at.Y, way * 180 / Math.PI);
                if (i % 2 == 0) Part.Wire(Oval(0, 0, 7.4, 4.6), Part.Ink0, 6).Wire(Oval(0, 0, 7.4, 4.6), i % 4 == 0 ? Dyes.Gold.Base : "#f0b84e", 3.4);
                else Part.Ink([(-6, 0), (0, .4), (6, 0)], 6.4, .8, .8).Ink([(-6, 0), (0, .4), (6, 0)], 3.6, .8, .8, Dyes.Gold.Base);
                Part.End();
            }
            Part.End();
        });
    }

    /// A swallow and a rose on the near upper arm.
    void Tattoo()
    {
        var at = Body.OnArm(0, .52, .1, 0);
        double k = Woman ? .74 : 1;
        const double alpha = .66;
        Part.Inside(Body.Sleeve(0, 1, -1)).At(at.X, at.Y, -12, k);
        string[] bird = [Loop((-17, -24, "c"), (-4, -22), (4, -12), (16, -16), (21, -10, "c"), (10, -4), (2, 0), (-12, 6, "c"), (-7, -2), (-8, -6), (-20, -3, "c"), (-12, -11)), Loop((-3, -12, "c"), (6, -30, "c"), (9, -18), (6, -9, "c"))];
        foreach (string s in bird) Part.Fill(s, Part.Ink0, alpha);
        Part.Fill(Oval(1, 24, 11, 10.5), "#a3365a", alpha);
        Part.Ink([(-5, 22), (0, 17), (5, 21), (2, 27), (-3, 26)], 2.2, .4, .2, alpha: .75).Ink([(-9, 25), (-2, 32), (7, 30)], 2.2, .2, .2, alpha: .75);
        Part.Fill(Drop((-8, 31), -12, 5, .34), "#3a7a62", alpha).Fill(Drop((9, 31), 11, 6, .34), "#3a7a62", alpha);
        Part.End().End();
    }

    void Medal()
    {
        Cord(478, 7.5, Tone.Cloth);
        foreach (int s in new[] { 1, -1 }) Part.Ink([N(s * .97, 344), N(s * .69 + .04, 397), A(.02, 472)], 4, .9, .9, Dyes.Deep.Base);
        var at = A(.02, 494);
        Part.Plain(() =>
        {
            Stud(at, 20, Dyes.Gold, 2.3);
            Part.Wire(Oval(at.X, at.Y, 15, 15), Dyes.Gold.Shade, 1.8);
            Part.Fill(Star(at, 10), Dyes.Gold.Shade);
        });
    }

    void Whistle()
    {
        Cord(470, 2.6, Tone.Cloth);
        var at = A(.02, 476);
        Part.Plain(() =>
        {
            Small((string[])[Oval(at.X + 4, at.Y + 9, 10.5, 10.5), Poly((at.X - 16, at.Y + .5), (at.X + 5, at.Y - 1.5), (at.X + 5, at.Y + 10), (at.X - 16, at.Y + 10))], Dyes.Silver, 3, 2);
            Part.Fill(Oval(at.X + 4, at.Y + 9, 3.4, 3.4), Part.Ink0).Ink([(at.X - 4, at.Y + 1), (at.X - 2, at.Y + 6)], 3, .8, .8);
            Part.Wire(Oval(at.X + 3, at.Y - 4, 3.6, 3.6), Part.Ink0, 3.6).Wire(Oval(at.X + 3, at.Y - 4, 3.6, 3.6), Dyes.Silver.Base, 1.6);
        });
    }

    void Satchel()
    {
        Pt hip = (Body.Edge(560, 1) + 4, 560);
        Part.Inside(Shoulders(9));
        Small(Tube([Body.OnShoulder(0, .36, 20), A(-.24, 430), A(.4, 502), hip.Move(-6, 12)], [7.5, 8, 8, 8], false, false), Dyes.Leather, 3, 2.2);
        Part.End();
        double w = Woman ? 40 : 50;
        Part.Form(Loop((hip.X - w, 568, "c"), (hip.X + w * .62, 562, "c"), (hip.X + w * .7, 640), (hip.X + w * .5, 662, "c"), (hip.X - w * .9, 664, "c"), (hip.X - w * 1.05, 620)), Dyes.Leather, (-6, -5), 2.4);
        Part.Form(Loop((hip.X - w * 1.03, 566, "c"), (hip.X + w * .65, 560, "c"), (hip.X + w * .68, 600), (hip.X - w * .2, 616), (hip.X - w * 1.06, 606)), Dyes.Grey, (-5, -5), 2, (.8, 1));
        Part.Plain(() =>
        {
            var at = A(-.02, 456);
            Part.At(at.X, at.Y, 46);
            Part.Wire(Poly((-8, -10), (8, -10), (8, 10), (-8, 10)), Part.Ink0, 6).Wire(Poly((-8, -10), (8, -10), (8, 10), (-8, 10)), Dyes.Gold.Base, 3).End();
            Small(Poly((hip.X - w * .32, 604), (hip.X - w * .08, 603), (hip.X - w * .08, 624), (hip.X - w * .32, 625)), Dyes.Gold, 2, 1.8);
        });
    }

    void Rucksack()
    {
        Part.Inside(Body.Trunk(Crew, .08, 9, lift: 10));
        for (int side = 0; side < 2; side++)
        {
            double s = side == 0 ? -1 : 1;
            string strap = Tube([Body.OnShoulder(side, .46, 22), A(s * .7, 410), A(s * .78, 452), (Body.Edge(500, side) + s * 16, 506)], [8.5, 10, 9.5, 8], false, false);
            Part.Form(strap, Tone.Cloth, (-4, -3), 2.2, (.8, 1));
            Part.Inside(strap).Ink([Body.OnShoulder(side, .46, 20), A(s * .7, 410), A(s * .78, 452), (Body.Edge(500, side) + s * 6, 500)], 5, .9, .9, Dyes.Grey.Base).End();
        }
        Part.End();
        Small(Tube([A(-.73, 440), A(0, 446), A(.73, 440)], [3.6, 3.6, 3.6], false, false), Dyes.Deep, 2, 1.7);
        Part.Plain(() =>
        {
            var at = A(.02, 446);
            Small(Poly((at.X - 12, at.Y - 8), (at.X + 12, at.Y - 8), (at.X + 12, at.Y + 8), (at.X - 12, at.Y + 8)), Dyes.Dark, 3, 1.8);
            Part.Ink([(at.X, at.Y - 6), (at.X, at.Y + 6)], 2, .9, .9, Dyes.Dark.Light);
            foreach (int s in new[] { -1, 1 }) { var b = A(s * .78, 470); Small(Poly((b.X - 9, b.Y - 5), (b.X + 9, b.Y - 5), (b.X + 9, b.Y + 5), (b.X - 9, b.Y + 5)), Dyes.Silver, 2, 1.6); }
        });
    }

    void Camera()
    {
        Cord(498, 4.4, Dyes.Leather);
        var at = A(.02, 516);
        Part.Plain(() =>
        {
            Pt P(double x, double y) => (at.X + x, at.Y + y);
            Small(Poly(P(-14, -24), P(12, -24), P(15, -12), P(-17, -12)), Dyes.Silver, 2, 2);
            Small(Poly(P(22, -20), P(31, -20), P(31, -12), P(22, -12)), Dyes.Red, 2, 1.8);
            Part.Form(Loop(P(-38, -15) with { Corner = true }, P(38, -15) with { Corner = true }, P(40, 4), P(37, 25) with { Corner = true }, P(-37, 25) with { Corner = true }, P(-40, 4)), Dyes.Dark, (-4, -4), 2.4, (1, 1.4));
            Part.Fill(Poly(P(-38, -15), P(38, -15), P(38.5, -7), P(-38.5, -7)), Dyes.Silver.Base);
            Small(Oval(at.X, at.Y + 5, 18, 18), Dyes.Silver, 4, 2);
            Part.Fill(Oval(at.X, at.Y + 5, 13, 13), Part.Ink0).Fill(Oval(at.X, at.Y + 5, 9.5, 9.5), Dyes.Blue.Shade).Fill(Oval(at.X - 3.4, at.Y + 1.4, 3.6, 3), "#ffffff");
            Part.Fill(Oval(at.X + 28, at.Y - 2, 3, 3), Dyes.Yellow.Base);
        });
    }

    void Headphones()
    {
        foreach (int s in new[] { -1, 1 })
        {
            Pt cup = A(s * .34 + .03, 392);
            Small(Tube([N(s * .98, 334), N(s * 1.4, 352), cup.Move(s * 4, -8)], [4.6, 5.6, 5], false), Dyes.Deep, 2.4, 2.2);
            double w = Woman ? 14 : 16, h = Woman ? 21 : 24;
            Part.At(cup.X, cup.Y, s * -24);
            Part.Form(Oval(-s * 7, 0, w * .66, h * .9), Dyes.Deep, (-3, -3), 2.2, (.8, 1));
            Part.Form(Oval(s * 2, 0, w * .8, h), Tone.Cloth, (-4, -4), 2.2, (.8, 1));
            Part.Fill(Oval(s * 3, 0, w * .4, h * .54), Dyes.Grey.Base).Ink([(s * 2 - 6, -h * .56), (s * 2 - 8, -2), (s * 2 - 6, h * .4)], 3, 0, 0, "#ffffff");
            Part.End();
        }
    }

    void Lanyard()
    {
        Cord(486, 4.2, Tone.Cloth);
        var at = A(.02, 492);
        Part.Plain(() =>
        {
            Pt P(double x, double y) => (at.X + x, at.Y + y);
            Small(Poly(P(-4, -8), P(4, -8), P(4, 5), P(-4, 5)), Dyes.Silver, 2, 1.7);
            Small(Poly(P(-24, 5), P(24, 3), P(25, 40), P(-23, 42)), Dyes.White, 3, 2.2);
            Part.Fill(Poly(P(-22, 7), P(22, 5), P(22.4, 13), P(-21.8, 15)), Dyes.Blue.Base);
            Part.Fill(Oval(at.X - 11, at.Y + 23, 5, 5.4), Dyes.White.Shade).Fill(Loop(P(-19, 37) with { Corner = true }, P(-11, 29), P(-3, 36) with { Corner = true }), Dyes.White.Shade);
            Part.Ink([P(3, 22), P(18, 21)], 2.6, .9, .9, Dyes.White.Shade).Ink([P(3, 29), P(14, 28)], 2.6, .9, .9, Dyes.White.Shade);
            // The robot.
            Part.Ink([P(5, -3), P(26, -4), P(33, 8)], 2.4, .8, .8);
            Small(Poly(P(27, 8), P(41, 8), P(41, 19), P(27, 19)), Dyes.Teal, 2, 1.7);
            Small(Poly(P(29, 21), P(39, 21), P(39, 31), P(29, 31)), Dyes.Teal, 2, 1.7);
            Part.Fill(Oval(at.X + 31, at.Y + 13, 1.9, 1.9), "#ffffff").Fill(Oval(at.X + 37, at.Y + 13, 1.9, 1.9), "#ffffff");
        });
    }

    void TapeMeasure()
    {
        foreach (var (s, end) in new[] { (1, 486.0), (-1, 534.0) })
        {
            Pt[] line = [N(s * 1.06, 326), N(s * 1.14, 366), A(s * .36 + .02, 420), A(s * .33 + .02, end)];
            string tape = Tube(line, [6.4, 6.8, 6.8, 6.8], false, false);
            Part.Inside(Shoulders(8));
            Small(tape, Tone.Cloth, 2.4, 2);
            Part.Inside(tape);
            for (int i = 1; i < 24; i++)
            {
                var (at, way) = Along(line, i / 24.0);
                double nx = -Math.Sin(way), ny = Math.Cos(way), from = 7, to = i % 4 == 0 ? -3 : 1.5;
                Part.Ink([(at.X + nx * from, at.Y + ny * from), (at.X + nx * to, at.Y + ny * to)], 2, .9, .9, Dyes.Deep.Shade);
            }
            Part.End().End();
            var last = line[^1];
            Part.Plain(() => Small(Poly(last.Move(-7.4, -3), last.Move(7.4, -3), last.Move(7.4, 6), last.Move(-7.4, 6)), Dyes.Silver, 2, 1.7));
        }
    }

    void Neckerchief()
    {
        Part.Form((string[])[Loop(N(-.9, 362) with { Corner = true }, N(-1.3, 388), NC(-1.22, 414), NC(-.62, 404), N(-.66, 380)), Loop(N(-.8, 362) with { Corner = true }, N(-1.8, 374), NC(-2.06, 396), NC(-1.64, 408), N(-1.2, 384))], Tone.Cloth, (-4, -3), 2.2, (.8, 1));
        Part.Form(Loop(NC(-1.02, 328), N(0, 344), NC(1.02, 328), N(1.16, 346), N(.7, 362), N(-.1, 370), N(-1.0, 364), N(-1.16, 344)), Tone.Cloth, (-6, -5), 2.4);
        Part.Ink([N(.8, 340), N(.1, 352), N(-.6, 354)], 3, .2, 0, Seam).Ink([N(.7, 352), N(.1, 361), N(-.5, 361)], 3, .2, 0, Seam);
        Part.Form(Oval(N(-.96, 0).X, 364, 9.5, 9), Tone.Cloth, (-3, -3), 2.2, (.8, 1));
        Part.Plain(() =>
        {
            foreach (var (u, y) in new[] { (-.5, 349.0), (-.1, 362), (.24, 350), (.6, 356), (.86, 343), (-1.1, 392), (-.86, 398), (-1.58, 390), (-1.8, 398), (-.84, 342) }) Part.Fill(Oval(N(u, 0).X, y, 2.5, 2.5), "#ffffff");
        });
    }

    void Scarf()
    {
        Pt top = N(-.5, 372);
        string tail = Loop((top.X - 13, 372, "c"), (top.X + 14, 372, "c"), (top.X + 17, 450), (top.X + 15, 536, "c"), (top.X - 19, 538, "c"), (top.X - 17, 450));
        Fringe((top.X - 17, 536), (top.X + 14, 535), 22, 0, Tone.Cloth);
        Part.Form(tail, Tone.Cloth, (-6, -3), 2.4);
        Part.Inside(tail);
        for (double y = 418; y < 540; y += 28) Part.Fill(Loop((top.X - 30, y, "c"), (top.X, y + 3), (top.X + 30, y, "c"), (top.X + 30, y + 12, "c"), (top.X, y + 15), (top.X - 30, y + 12, "c")), Dyes.Deep.Base);
        for (int x = -10; x <= 12; x += 7) Part.Ink([(top.X + x, 396), (top.X + x, 534)], 1.8, .5, .5, Seam);
        Part.End();
        Part.Form(Loop(NC(-1.12, 324), N(0, 342), NC(1.1, 324), N(1.5, 348), N(1.24, 376), N(.1, 394), N(-1.2, 382), N(-1.52, 354)), Tone.Cloth, (-8, -7), 2.6);
        Part.Ink([N(1.3, 342), N(.3, 361), N(-.8, 354)], 3.4, .3, .1, Seam).Ink([N(1.2, 362), N(.2, 379), N(-1.0, 370)], 3.4, .3, .2, Seam);
        foreach (double u in new[] { -.9, -.45, 0, .45, .9 }) Part.Ink([N(u, 348 - u * u * 7), N(u * 1.06, 356 - u * u * 7)], 2.2, .4, .4, Seam);
    }

    void Garland()
    {
        var line = Hanging(452, 1.16);
        Part.Plain(() =>
        {
            var dyes = new[] { Dyes.Pink, Dyes.White, Dyes.Orange, Dyes.Yellow, Dyes.Purple };
            for (int i = 0; i <= 15; i++)
            {
                var (at, way) = Along(line, i / 15.5);
                double nx = -Math.Sin(way), ny = Math.Cos(way), s = i % 2 == 0 ? 1 : -1;
                Small(Drop(at, nx * 19 * s + 3, ny * 19 * s, .34), Dyes.Green, 2, 1.7);
            }
            for (int i = 0; i <= 13; i++) Flower(Along(line, .01 + i / 13.3).Place, 12.5, dyes[i % 5], i % 5 == 3 ? Dyes.Orange : Dyes.Yellow, 5, i * 1.3, true);
        });
    }

    void Boa()
    {
        foreach (int s in new[] { 1, -1 })
        {
            Pt[] line = [N(s * .9, 350), N(s * 1.55, 366), A(s * .52, 420), A(s * .46, 490), A(s * .56, s > 0 ? 552 : 584)];
            double[] widths = [12, 15, 14, 14, 11];
            Pt[] rim = [.. Enumerable.Range(0, 15).Select(i => Along(line, i / 14.0)).Select(p => new Pt(p.Place.X - Math.Sin(p.Direction) * 13, p.Place.Y + Math.Cos(p.Direction) * 13)),
                .. Enumerable.Range(0, 15).Reverse().Select(i => Along(line, i / 14.0)).Select(p => new Pt(p.Place.X + Math.Sin(p.Direction) * 13, p.Place.Y - Math.Cos(p.Direction) * 13))];
            Part.Form(Fluffy(Tube(line, widths), rim, 8), Tone.Cloth, (-7, -5), 2.4);
            for (int i = 1; i < 13; i++)
            {
                var (at, way) = Along(line, i / 13.0);
                double a = way + (i % 2 == 0 ? .9 : -.9);
                Part.Ink([at, (at.X + Math.Cos(a) * 7, at.Y + Math.Sin(a) * 7), (at.X + Math.Cos(a + .4) * 14, at.Y + Math.Sin(a + .4) * 14)], 3, .3, 0, i % 4 == 0 ? "#ffffff" : Seam);
            }
        }
    }

    void Shawl()
    {
        for (int side = 1; side >= 0; side--)
        {
            double s = side == 0 ? -1 : 1;
            Pt low = A(s * .2 + .02, side == 0 ? 520 : 500);
            string half = Loop(NC(s * .98, 334), N(s * 1.5, 350), Body.OnShoulder(side, 1.05, 14), Body.OnArm(side, .24, 1, 12), Body.OnArm(side, .42, 1, 13) with { Corner = true }, A(s * .86, 492), low with { Corner = true }, A(s * .3 + .02, 440), N(s * .96, 374));
            Fringe(side == 0 ? Body.OnArm(0, .42, .95, 12) : low, side == 0 ? low : Body.OnArm(1, .42, .95, 12), 20, 6, Tone.Cloth);
            Part.Form(half, Tone.Cloth, (-8, -7), 2.6);
            Part.Inside(half).Ink([N(s * 1.3, 352), A(s * .8, 410), A(s * .82, 470)], 3.4, 0, .2, Seam).Ink([N(s * 1.1, 356), A(s * .5, 420), A(s * .5, 480)], 3.4, 0, .2, Seam).End();
        }
    }

    void Statement()
    {
        var line = Hanging(432, 1.02);
        Part.Wire(Line(line), Part.Ink0, 4.4);
        Part.Plain(() =>
        {
            (double T, int Kind, double R, Tone Dye)[] shapes = [(.09, 0, 7, Dyes.Blue), (.2, 1, 10, Dyes.Yellow), (.32, 0, 13, Dyes.Red), (.5, 2, 19, Dyes.Teal), (.68, 0, 13, Dyes.Orange), (.8, 1, 10, Dyes.Purple), (.91, 0, 7, Dyes.Green)];
            foreach (var (t, kind, r, dye) in shapes)
            {
                var (at, _) = Along(line, t);
                string shape = kind switch
                {
                    0 => Oval(at.X, at.Y, r, r),
                    1 => Poly(at.Move(-r, -r), at.Move(r, -r * .8), at.Move(r * .9, r), at.Move(-r * .9, r * .9)),
                    _ => Poly(at.Move(-r, -r * .7), at.Move(r, -r * .7), at.Move(0, r)),
                };
                Small(shape, dye, r * .28, 2.2);
            }
        });
    }
}
