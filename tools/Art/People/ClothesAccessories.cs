using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Ties at the point of a shirt collar, and small things pinned to the near side of the chest.
sealed class ClothesAccessories(string name, Body body) : Garment(name, body)
{
    static readonly Dictionary<string, Action<ClothesAccessories>> all = new()
    {
        ["necktie_02"] = g => g.Tie(9, 15, 572, 0),
        ["skinnytie_03"] = g => g.Tie(5.4, 7.4, 560, 8),
        ["bowtie_04"] = g => g.BowTie(),
        ["bigbow_05"] = g => g.BigBow(),
        ["cravat_06"] = g => g.Cravat(),
        ["bolo_07"] = g => g.Bolo(),
        ["knittie_08"] = g => g.KnittedTie(),
        ["buttons_09"] = g => g.Badges(),
        ["rosette_10"] = g => g.Rosette(),
        ["flower_11"] = g => g.Daisy(),
        ["brooch_12"] = g => g.Cameo(),
        ["pens_13"] = g => g.Pens(),
        ["spanner_14"] = g => g.Ruler(),
        ["palette_15"] = g => g.Palette(),
        ["star_16"] = g => g.StarBrooch(),
    };

    public static IEnumerable<Part> Women() => Make(all, item => new ClothesAccessories(item, Body.Female));
    public static IEnumerable<Part> Men() => Make(all, item => new ClothesAccessories(item, Body.Male));

    /// Where the collar closes, and where a thing is pinned on.
    Pt Knot => A(.02, 374);
    Pt Chest => A(-.6, 452);
    /// Further out and up, clear of lapels.
    Pt Lapel => A(-.62, 436);

    /// The band round the neck, seen in the opening of the collar.
    void Around(Pt knot, double half)
    {
        Small(Tube([N(-.86, 331), N(-.52, 357), knot.Move(-5, -2)], [half, half, half], false, false), Tone.Cloth, 2, 1.9);
        Small(Tube([N(.9, 330), N(.7, 348), knot.Move(4, -2)], [half, half, half], false, false), Tone.Cloth, 2, 1.9);
    }

    /// `loosened`: how far the knot hangs below the collar.
    void Tie(double top, double wide, double end, double loosened)
    {
        var k = Knot.Move(0, loosened);
        Around(k, top * .42);
        string blade = Loop(k.Move(-top * .7, 8) with { Corner = true }, k.Move(top * .7, 8) with { Corner = true }, A(.02, 470).Move(wide * .84, 0), A(.02, end - 16).Move(wide, 0) with { Corner = true }, A(.02, end) with { Corner = true },
            A(.02, end - 16).Move(-wide, 0) with { Corner = true }, A(.02, 470).Move(-wide * .84, 0));
        Part.Form(blade, Tone.Cloth, (-wide * .34, -2), 2.2, (.8, 1));
        Part.Inside(blade);
        if (loosened == 0)
            for (double y = 380; y < end; y += 27) Part.Fill(Poly((k.X - 30, y + 22), (k.X + 30, y - 8), (k.X + 30, y + 1), (k.X - 30, y + 31)), Dyes.Deep.Base, .85);
        Part.End();
        Part.Form(Loop(k.Move(-top * 1.12, -11) with { Corner = true }, k.Move(top * 1.12, -11) with { Corner = true }, k.Move(top * .72, 11) with { Corner = true }, k.Move(-top * .72, 11) with { Corner = true }), Tone.Cloth, (-3, -2), 2.2, (.8, 1));
    }

    void BigBow()
    {
        Around(Knot, 3.4);
        Bow(Knot.Move(0, 6), .92, Tone.Cloth);
    }

    void KnittedTie()
    {
        var k = Knot;
        Pt end = A(.02, 540);
        Around(k, 3.8);
        string blade = Poly(k.Move(-7, 8), k.Move(7, 8), end.Move(11, 0), end.Move(-11, 0));
        Part.Form(blade, Tone.Cloth, (-4, -2), 2.2, (.8, 1)).Inside(blade);
        for (double y = 388; y < 540; y += 6.5) Part.Ink([(k.X - 12, y), (k.X, y + 3), (k.X + 12, y)], 1.9, .6, .6, Seam);
        foreach (double y in new[] { 492.0, 510 }) Part.Fill(Poly((k.X - 20, y), (k.X + 20, y), (k.X + 20, y + 9), (k.X - 20, y + 9)), Dyes.Deep.Base);
        Part.End();
        Part.Form(Loop(k.Move(-10, -10) with { Corner = true }, k.Move(10, -10) with { Corner = true }, k.Move(8, 11) with { Corner = true }, k.Move(-8, 11) with { Corner = true }), Tone.Cloth, (-3, -2), 2.2, (.8, 1));
        Part.Ink([k.Move(-8, -3), k.Move(0, 0), k.Move(8, -3)], 1.9, .6, .6, Seam).Ink([k.Move(-7, 4), k.Move(0, 7), k.Move(7, 4)], 1.9, .6, .6, Seam);
    }

    void BowTie()
    {
        var k = Knot.Move(0, 6);
        Around(k, 3.4);
        foreach (int s in new[] { -1, 1 })
        {
            Part.Form(Loop(k.Move(s * 2, -4) with { Corner = true }, k.Move(s * 17, -12), k.Move(s * 33, -15) with { Corner = true }, k.Move(s * 35, 0), k.Move(s * 33, 15) with { Corner = true }, k.Move(s * 17, 12), k.Move(s * 2, 5) with { Corner = true }), Tone.Cloth, (-4, -4), 2.2, (.8, 1));
            Part.Ink([k.Move(s * 7, 0), k.Move(s * 15, -2), k.Move(s * 22, -6)], 2.6, .4, 0, Seam);
        }
        Part.Form(Loop(k.Move(-6, -7), k.Move(6, -7), k.Move(6.5, 7), k.Move(-6, 7)), Tone.Cloth, (-3, -3), 2.2, (.8, 1));
        Part.Plain(() => { foreach (var (x, y) in new[] { (-25.0, -5.0), (-27, 7), (-15, 5), (25, -6), (28, 6), (16, 5) }) Part.Fill(Oval(k.X + x, k.Y + y, 2.3, 2.3), "#ffffff"); });
    }

    void Cravat()
    {
        Part.Form(Loop(NC(-.9, 333), N(.04, 350), NC(.93, 332), N(.7, 354), A(.13, 386), A(.21, 414), C(.03, 446), A(-.16, 414), A(-.1, 386), N(-.56, 360)), Tone.Cloth, (-6, -5), 2.4);
        Part.Ink([N(-.4, 354), A(-.05, 388), A(-.04, 428)], 3, .2, 0, Seam).Ink([N(.5, 352), A(.09, 388), A(.09, 424)], 3, .2, 0, Seam).Ink([A(-.1, 396), A(-.11, 410), A(-.06, 422)], 4, 0, 0, "#ffffff");
        Part.Plain(() =>
        {
            Stud(A(.03, 396), 5.4, Dyes.Pearl, 1.8);
            Part.Wire(Oval(A(.03, 0).X, 396, 7, 7), Dyes.Gold.Base, 1.8);
        });
    }

    void Bolo()
    {
        var k = Knot.Move(0, 16);
        foreach (var (s, end) in new[] { (-1, 506.0), (1, 520.0) })
        {
            Pt[] cord = [k, A(.02 + s * .05, 440), A(.02 + s * .1, end)];
            Part.Ink(cord, 6.6, .9, .9).Ink(cord, 3.2, .9, .9, Dyes.Grey.Base);
        }
        foreach (Pt[] cord in (Pt[][])[[N(-.86, 333), N(-.5, 360), k], [N(.9, 332), N(.66, 352), k]]) Part.Ink(cord, 6, .9, .9).Ink(cord, 3, .9, .9, Dyes.Grey.Base);
        Part.Plain(() =>
        {
            foreach (var (s, end) in new[] { (-1, 506.0), (1, 520.0) })
            {
                var tip = A(.02 + s * .1, end);
                Small(Poly(tip.Move(-3, -3), tip.Move(3, -3), tip.Move(1.6, 15), tip.Move(-1.6, 15)), Dyes.Silver, 2, 1.7);
            }
            Small(Oval(k.X, k.Y, 14, 17), Dyes.Silver, 3, 2.2);
        });
        Part.Plain(() => { Small(Oval(k.X, k.Y, 8.6, 11), Dyes.Teal, 3, 1.5); Part.Fill(Oval(k.X - 3, k.Y - 4, 2.4, 3), Dyes.Teal.Light); });
    }

    void Badges()
    {
        var c = Chest;
        Stud(c.Move(-8, -6), 11, Tone.Cloth, 2);
        Part.Plain(() =>
        {
            Part.Fill(Flash(c.Move(-8, -6), .2), Part.Ink0);
            Stud(c.Move(15, 1), 9, Dyes.Yellow, 2);
            Part.Fill(Oval(c.X + 12, c.Y - 1, 1.4, 1.8), Part.Ink0).Fill(Oval(c.X + 18, c.Y - 1, 1.4, 1.8), Part.Ink0).Ink([c.Move(11, 3), c.Move(15, 6), c.Move(19, 3)], 1.8, .3, .3);
            Stud(c.Move(0, 17), 8, Dyes.Dark, 2);
            Part.Fill(Star(c.Move(0, 17), 5), "#ffffff");
        });
    }

    void Rosette()
    {
        var c = Chest;
        foreach (int s in new[] { -1, 1 }) Small(Poly(c.Move(s * 2, 6), c.Move(s * 12, 8), c.Move(s * 15, 42), c.Move(s * 9, 36), c.Move(s * 3, 42)), Dyes.Grey, 3, 2);
        string[] frill = [.. Enumerable.Range(0, 12).Select(i => Oval(c.X + Math.Cos(i * Math.PI / 6) * 15, c.Y + Math.Sin(i * Math.PI / 6) * 15, 6, 6)), Oval(c.X, c.Y, 16, 16)];
        Part.Form(Join(frill), Tone.Cloth, (-4, -4), 2.2, (.8, 1));
        for (int i = 0; i < 12; i++) Part.Ink([(c.X + Math.Cos(i * .5236 + .26) * 11, c.Y + Math.Sin(i * .5236 + .26) * 11), (c.X + Math.Cos(i * .5236 + .26) * 18, c.Y + Math.Sin(i * .5236 + .26) * 18)], 2, .6, .3, Seam);
        Part.Plain(() =>
        {
            Stud(c, 10, Dyes.Gold, 1.8);
            Part.Fill(Star(c, 6), Dyes.Gold.Shade);
        });
    }

    void Daisy()
    {
        var c = Lapel;
        Part.Plain(() => { Small(Drop(c.Move(3, 6), 10, 22, .26), Dyes.Green, 2, 1.8); Small(Drop(c.Move(-3, 6), -13, 17, .28), Dyes.Green, 2, 1.8); });
        Part.Plain(() => { Flower(c, 18, Dyes.White, Dyes.Yellow, 9, .2, true); Stud(c, 6, Dyes.Yellow, 1.6); });
    }

    void Cameo()
    {
        var c = Lapel;
        Part.Plain(() => Small(Join([.. Enumerable.Range(0, 14).Select(i => Oval(c.X + Math.Cos(i * .4488) * 13, c.Y + Math.Sin(i * .4488) * 17, 4, 4)), Oval(c.X, c.Y, 14, 18)]), Dyes.Gold, 3, 2));
        Part.Plain(() =>
        {
            Part.Fill(Oval(c.X, c.Y, 11, 15), Dyes.Teal.Shade);
            Part.Fill(Loop((c.X - 6, c.Y + 12, "c"), (c.X - 3, c.Y + 5), (c.X - 6, c.Y - 4), (c.X - 2, c.Y - 10), (c.X + 4, c.Y - 7), (c.X + 5, c.Y - 2), (c.X + 7, c.Y + 1, "c"), (c.X + 3, c.Y + 4), (c.X + 6, c.Y + 12, "c")), Dyes.Pearl.Base);
            Part.Fill(Oval(c.X - 6, c.Y - 6, 3.6, 3.6), Dyes.Pearl.Base);
        });
    }

    void Pens()
    {
        var c = Chest;
        Part.Plain(() =>
        {
            foreach (var (x, tone) in new[] { (-12.0, Dyes.Blue), (0, Dyes.Red), (12, Dyes.Green) })
            {
                Small(Loop((c.X + x - 4, c.Y + 20, "c"), (c.X + x - 4, c.Y - 12), (c.X + x, c.Y - 17), (c.X + x + 4, c.Y - 12), (c.X + x + 4, c.Y + 20, "c")), tone, 2, 1.8);
                Part.Ink([(c.X + x + 1, c.Y - 11), (c.X + x + 1, c.Y + 8)], 2.4, .9, .9, Dyes.Silver.Base);
            }
        });
        Part.Plain(() => Small(Loop(c.Move(-21, 8) with { Corner = true }, c.Move(21, 8) with { Corner = true }, c.Move(20, 30), c.Move(0, 35), c.Move(-20, 30)), Dyes.White, 3, 2));
    }

    void Ruler()
    {
        var c = Chest;
        Part.Plain(() =>
        {
            Part.At(c.X - 6, c.Y, -5);
            Small(Poly((-6, -26), (5, -26), (5, 22), (-6, 22)), Dyes.Yellow, 2, 1.9);
            for (int i = 0; i < 8; i++) Part.Ink([(-6, -20 + i * 5), (i % 2 == 0 ? 0 : -3, -20 + i * 5)], 1.6, .9, .9, Part.Ink0);
            Part.End().At(c.X + 9, c.Y, 7);
            Small(Poly((-3.6, -14), (3.6, -14), (3.6, 22), (-3.6, 22)), Dyes.Red, 2, 1.8);
            Small(Poly((-3.6, -14), (0, -25), (3.6, -14)), Dyes.Pearl, 0, 1.6);
            Part.Fill(Poly((-1.4, -20), (0, -25), (1.4, -20)), Part.Ink0).End();
        });
        Part.Plain(() => Small(Loop(c.Move(-17, 6) with { Corner = true }, c.Move(18, 6) with { Corner = true }, c.Move(18, 18) with { Corner = true }, c.Move(-17, 18) with { Corner = true }), Dyes.Brown, 2, 2));
    }

    void Palette()
    {
        var c = Lapel;
        Part.Plain(() =>
        {
            Small(Cut(Loop(c.Move(-20, 2), c.Move(-10, -13), c.Move(10, -14), c.Move(21, -1), c.Move(13, 8), c.Move(6, 14), c.Move(-9, 15)), Oval(c.X + 6, c.Y + 5, 3.6, 3)), Dyes.Wood, 3, 2);
            foreach (var (x, y, dye) in new[] { (-12.0, -1.0, Dyes.Red), (-5, -8, Dyes.Yellow), (5, -8, Dyes.Blue), (13, -3, Dyes.Green), (-7, 8, Dyes.White) }) Part.Fill(Oval(c.X + x, c.Y + y, 3.5, 3.3), dye.Base);
        });
    }

    void StarBrooch()
    {
        var c = Lapel;
        Part.Form(Star(c, 22), Dyes.Leather, (-4, -4), 2.4, (.8, 1));
        for (int i = 0; i < 5; i++)
        {
            double a = (-90 + i * 72) * Math.PI / 180;
            Part.Ink([c, (c.X + Math.Cos(a) * 18, c.Y + Math.Sin(a) * 18)], 2, .8, 0, Dyes.Grey.Base);
        }
        Part.Plain(() =>
        {
            Part.Fill(Star(c.Move(-5, -7), 8, 4, .22), "#ffffff").Fill(Star(c.Move(9, 3), 6, 4, .22), "#ffffff").Fill(Star(c.Move(-8, 12), 5, 4, .22), "#ffffff");
            Stud(c, 4.4, Dyes.Pearl, 1.4);
        });
    }
}
