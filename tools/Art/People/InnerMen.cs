using static Zelva.Art.Curves;

namespace Zelva.Art.People;

sealed partial class InnerClothes
{
    void ChestStripe()
    {
        Top(Crew, .38, .08);
        Part.Inside(Trunk).Fill(Band(446, 34, 9), Dyes.Deep.Base, .95).End();
        Folds();
        NeckSeam(Crew);
    }

    void PlainShirt()
    {
        Top(ShirtNeck, 1, 0);
        Folds();
        Placket();
        ShirtCollar();
    }

    void HoodedTop()
    {
        Top(Crew, 1, 0, 7);
        Folds();
        Part.Form(Loop((199, 337, "c"), (208, 364), (240, 384), (270, 364), (278, 337, "c"), (298, 352), (303, 376), (290, 396), (246, 407), (194, 398), (176, 378), (179, 353)), Tone.Cloth, (-6, -7), 2.4);
        foreach (var (x, k) in new[] { (226, 0), (262, 4) })
        {
            Part.Ink([(x, 396 - k), (x - 2, 430), (x + 1, 458 - k)], 6.5, .9, .9);
            Part.Ink([(x, 396 - k), (x - 2, 430), (x + 1, 457 - k)], 3, .9, .9, "#ffffff");
        }
        Small(Loop(C(-.5, 560), C(.5, 560), C(.74, 622), C(.7, 650), C(-.7, 650), C(-.74, 622)), Tone.Cloth, 5);
    }

    void Waistcoat()
    {
        Top(ShirtNeck, .45, 0, 5, 2);
        Placket(400, 1);
        for (int side = 1; side >= 0; side--)
        {
            double s = side == 0 ? -1 : 1;
            Part.Form(Loop([Body.OnShoulder(side, .22, 4) with { Corner = true }, Body.OnShoulder(side, .6, 4) with { Corner = true }, A(s * .84, 420), (Body.Edge(452, side) + s * 5, 452, "c"),
                .. Body.Flank(side, 5).Where(p => p.Y > 500), C(0, 650), C(0, 480), A(s * .2, 430)]), Dyes.Deep, (-6, -3), 2);
        }
        Part.Ink([A(-.7, 548), A(-.36, 552)], 4.4, .9, .9);
        ShirtCollar();
        Part.Plain(() =>
        {
            foreach (double y in new[] { 498, 530, 562, 594, 626 }) Stud(A(-.07, y), 3.6, Dyes.Pearl, 1.2);
            Part.Ink([A(-.06, 546), A(-.24, 566), A(-.46, 550)], 4, .6, .6).Ink([A(-.06, 546), A(-.24, 566), A(-.46, 550)], 2, .7, .7, Dyes.Gold.Base);
        });
    }

    /// Vest top with a big star, arms bare.
    void StarVest()
    {
        Wear(Body.Trunk(RoundNeck(424, .3, .85), .3, bare: 22), []);
        Folds();
        var at = A(.02, 500);
        Part.Fill(Star(at, 52), Dyes.Deep.Base).Fill(Star(at, 38), Tone.Cloth.Base).Fill(Star(at, 28), Dyes.Deep.Base);
    }

    /// T-shirt over long striped sleeves.
    void LayeredTop()
    {
        Top(Crew, 1, .08, 5);
        OnSleeves(side =>
        {
            for (double t = .3; t < 1; t += .085) Part.Fill(ArmBand(side, t, t + .042), Dyes.Deep.Base);
        });
        Darts();
        for (int side = 0; side < 2; side++)
        {
            string sleeve = Sleeve(side, .36, 8);
            Part.Inside(Poly((0, 395), (480, 395), (480, 560), (0, 560))).Outline(sleeve).End().Fill(sleeve, Dyes.Grey.Base);
        }
        Part.Inside(Trunk).Fill(Trunk, Dyes.Grey.Base).End();
        for (int side = 0; side < 2; side++) Part.Fill(Body.Yoke(side, .1, 5, 3.7), Dyes.Grey.Base);
        Folds();
        Darts();
        NeckBand(Crew, 4, Dyes.Deep, .08);
        var at = A(.01, 478);
        Part.Plain(() =>
        {
            // A friendly skull.
            Small((string[])[Oval(at.X, at.Y - 8, 29, 26), Loop((at.X - 16, at.Y + 8, "c"), (at.X + 17, at.Y + 8, "c"), (at.X + 14, at.Y + 27), (at.X - 13, at.Y + 27))], Dyes.White, 4, 2);
            Part.Fill(Oval(at.X - 11, at.Y - 6, 7.5, 8.5), Part.Ink0).Fill(Oval(at.X + 12, at.Y - 6, 7.5, 8.5), Part.Ink0);
            Part.Fill(Loop((at.X, at.Y + 4, "c"), (at.X + 4, at.Y + 10), (at.X - 4, at.Y + 10)), Part.Ink0);
            foreach (int x in new[] { -7, 0, 7 }) Part.Ink([(at.X + x, at.Y + 17), (at.X + x, at.Y + 27)], 2.4, .7, .7);
        });
    }

    /// Striped shirt with braces and sleeve garters.
    void BracesShirt()
    {
        Top(ShirtNeck, 1, 0, 5);
        Print(() =>
        {
            for (double u = -1.2; u < 1.3; u += .15) Part.Ink([A(u, 340), A(u, 500), A(u, 660)], 3, 1, 1, Dyes.Grey.Base);
        }, true);
        OnSleeves(side =>
        {
            for (double a = -.75; a < 1; a += .38) Part.Ink([.. Enumerable.Range(0, 8).Select(i => Body.OnArm(side, i / 7.0, a))], 3, 1, 1, Dyes.Grey.Base);
        });
        Darts();
        Placket(400, 6);
        Part.Inside(Trunk).Form(Loop(C(-1.4, 584), A(0, 592), C(1.4, 584), C(1.4, 660), C(-1.4, 660)), Dyes.Deep, (-5, -4), 2.4).End();
        Braces(588, Dyes.Red);
        Part.Plain(() =>
        {
            for (int side = 0; side < 2; side++) Small(ArmBand(side, .35, .385, 6), Dyes.Red, 2, 1.8);
        });
        ShirtCollar();
    }

    void BowlingShirt()
    {
        Top(ShirtNeck, .42, 0, 7, 3);
        Part.Inside(Trunk);
        for (int s = -1; s <= 1; s += 2)
        {
            Part.Fill(Loop(C(s * .3, 340), A(s * .32, 430), A(s * .3, 540), C(s * .32, 660), C(s * .66, 660), A(s * .62, 540), A(s * .64, 430), C(s * .56, 340)), Dyes.Deep.Base);
        }
        Part.End();
        OnSleeves(side => Part.Fill(ArmBand(side, .35, .46, 10), Dyes.Deep.Base));
        Darts();
        Placket(400, 6);
        ShirtCollar(Dyes.Deep, 4);
        Part.Plain(() =>
        {
            var at = A(.48, 456);
            Stud(at, 9, Dyes.Red);
            foreach (var (x, y) in new[] { (-1.0, -3.0), (3, -2), (1, 2) }) Part.Fill(Oval(at.X + x, at.Y + y, 1.1, 1.1), Part.Ink0);
        });
    }

    /// Collarless linen shirt, open at the neck.
    void LinenShirt()
    {
        Pt[] neck = [A(-.09, 400), C(.03, 458), A(.12, 400)];
        Top(neck, .45, .04, 7, 3);
        Cuff(.455, .07, loose: 10);
        Folds();
        NeckBand(neck, 4.5, start: .04);
        Sew([A(.03, 470), A(.02, 560), A(.03, 650)], 2.6);
        Part.Ink([A(-.5, 410), A(-.44, 450), A(-.5, 490)], 3, 0, 0, Seam).Ink([A(.56, 410), A(.5, 446), A(.54, 480)], 3, 0, 0, Seam);
        Part.Plain(() =>
        {
            foreach (double y in new[] { 478, 516, 554, 592, 630 }) Stud(A(.03, y), 4, Dyes.Wood, 1.3);
        });
    }

    /// Woven tunic with an embroidered neckline.
    void WovenTunic()
    {
        Pt[] neck = [A(-.12, 396), C(.02, 440), A(.13, 396)];
        Top(neck, .9, .06, 8, 8);
        Folds();
        Print(() => { for (int y = 560; y < 660; y += 16) Part.Fill(Band(y, 5), Dyes.Grey.Base, .8); }, true);
        Part.Plain(() =>
        {
            Small(Cut(Loop(Body.OnShoulder(0, .06, 2) with { Corner = true }, Body.OnShoulder(0, .36, 2) with { Corner = true }, A(-.36, 420), A(-.2, 470), C(.02, 500), A(.26, 470), A(.42, 420), Body.OnShoulder(1, .36, 2) with { Corner = true },
                Body.OnShoulder(1, .06, 2) with { Corner = true }, A(.1, 340)), Loop([Body.OnShoulder(0, .06, 9) with { Corner = true }, .. neck, Body.OnShoulder(1, .06, 9) with { Corner = true }])), Dyes.Red, 3, 2);
            for (int s = -1; s <= 1; s += 2)
                for (int i = 0; i < 6; i++)
                {
                    var (at, _) = Along([A(s * .32 + .02, 384), A(s * .25 + .02, 430), A(.02 + s * .05, 478)], i / 5.3);
                    if (i % 2 == 0) Flower(at, 7.5, Dyes.Yellow, Dyes.Red, 6);
                    else Small(Poly((at.X, at.Y - 6), (at.X + 5, at.Y), (at.X, at.Y + 6), (at.X - 5, at.Y)), Dyes.Teal, 2, 1);
                }
            OnBothSleeves(.9, side => Small(ArmBand(side, .84, .9, 8.5), Dyes.Red, 3, 2));
        });
    }

    /// Dress shirt with a pleated front.
    void PleatedShirt()
    {
        Top(ShirtNeck, 1, 0);
        Part.Inside(Trunk).Form(Loop(C(-.42, 384), C(.46, 384), A(.44, 480), A(.36, 570), A(.02, 600), A(-.32, 570), A(-.4, 480)), Dyes.White, (0, 0), 1.6, (.6, .8)).End();
        for (int i = -4; i <= 4; i++)
            if (i != 0) Part.Ink([A(i * .085 + .02, 398), A(i * .085 + .02, 500), A(i * .075 + .02, 590 - i * i * 1.6)], 2.8, .7, .5, Tone.Cloth.Shade);
        Sew([A(-.06, 396), A(-.05, 500), A(-.05, 592)], 2.2);
        Sew([A(.1, 396), A(.09, 500), A(.09, 592)], 2.2);
        Folds();
        ShirtCollar();
        Part.Plain(() => { foreach (double y in new[] { 424, 464, 504, 544 }) Stud(A(.02, y), 4.4, Dyes.Dark, 1.4); });
    }

    /// Smock with paint splashes.
    void PainterSmock()
    {
        Top(ShirtNeck, .86, 0, 8, 5, 6, armLoose: 1);
        Part.Ink([A(-.9, 452), A(0, 462), A(.9, 452)], 3, .7, .7, Seam);
        for (int i = -4; i <= 4; i++) Part.Ink([A(i * .2, 461 - i * i * .4), A(i * .21, 490 + Math.Abs(i) % 2 * 12)], 3, .5, 0, Seam);
        Part.Plain(() =>
        {
            Part.Inside(Trunk);
            Splash(A(-.42, 510), 20, Dyes.Blue);
            Splash(A(.44, 540), 17, Dyes.Red);
            Splash(A(-.1, 592), 19, Dyes.Yellow);
            Splash(A(.56, 428), 11, Dyes.Teal);
            Splash(A(-.66, 600), 12, Dyes.Orange);
            Part.End();
        });
        ShirtCollar(long_: 8);
    }

    /// Work shirt with two chest pockets and a pencil.
    void WorkShirt()
    {
        Top(ShirtNeck, .45, 0, 6, 2);
        Cuff(.455, .08, loose: 8);
        Folds();
        Placket();
        Part.Plain(() =>
        {
            var at = A(-.62, 430);
            Part.At(at.X, at.Y, 6);
            Small(Poly((-4, -8), (4, -8), (4, 26), (-4, 26)), Dyes.Yellow, 2, 1.6);
            Small(Poly((-4, -8), (0, -18), (4, -8)), Dyes.Pearl, 0, 1.6);
            Part.Fill(Poly((-1.6, -14), (0, -18), (1.6, -14)), Part.Ink0).End();
        });
        foreach (var (from, to) in new[] { (-.76, -.28), (.32, .78) }) Pocket(from, to, 448, 498);
        Part.Plain(() => { foreach (double u in new[] { -.52, .55 }) Stud(A(u, 463), 3.4, Dyes.Pearl, 1.2); });
        ShirtCollar();
    }

    /// Chest pocket with a flap.
    void Pocket(double from, double to, double top, double bottom)
    {
        double m = (from + to) / 2;
        Small(Loop(C(from, top), C(to, top + 2), C(to, bottom - 4), A(m, bottom + 4), C(from, bottom - 5)), Tone.Cloth, 4);
        Small(Loop(C(from - .01, top), C(to + .01, top + 2), C(to + .01, top + 11), A(m, top + 19), C(from - .01, top + 10)), Tone.Cloth, 3);
    }

    /// Satin shirt, wide collar, open to the chest.
    void SatinShirt()
    {
        Pt[] neck = [C(.03, 486)];
        Top(neck, 1, .04, 6, cloth: Dyes.Leather);
        Part.Ink([A(-.8, 440), A(-.62, 500), A(-.74, 560)], 8, 0, 0, "#ffffff").Ink([A(.5, 470), A(.56, 520), A(.46, 570)], 6, 0, 0, "#ffffff");
        Part.Ink([Body.OnArm(0, .16, .4), Body.OnArm(0, .36, .5), Body.OnArm(0, .6, .45)], 8, 0, 0, "#ffffff");
        Part.Ink([A(-.5, 540), A(-.3, 556), A(.0, 540)], 4, 0, .3, Seam).Ink([A(.04, 494), A(.03, 570), A(.04, 650)], 3.2, .7, .7);
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .98, 332), N(s * .84, 356), A(s * .1 + .03, 428), C(s * .16 + .03, 452), C(s * .78 + .02, 424), A(s * .56 + .02, 384), N(s * 1.3, 346)), Dyes.Leather, (-5, -4), 2.2, (.8, 1));
        Part.Plain(() => { foreach (double y in new[] { 506, 544, 582, 620 }) Stud(A(.07, y), 4, Dyes.Gold, 1.3); });
    }

    /// Glittering T-shirt with a deep V.
    void GlitterTop()
    {
        Pt[] neck = [C(.03, 452)];
        Top(neck, .32, .08, 4, cloth: Dyes.Leather);
        Print(() =>
        {
            Sequins(15, 12, 4, true);
        });
        NeckBand(neck, 3.6, Dyes.Deep, .08);
        Part.Plain(() => Sparkles([(-.6, 452, 12), (.4, 446, 8), (.6, 520, 13), (-.3, 540, 9), (-.62, 600, 11), (.2, 610, 10), (.1, 500, 7)]));
    }

    /// Golden scrolls and leaves.
    void ScrollShirt()
    {
        Top(ShirtNeck, .46, 0, 6, 3);
        PlainPrint(() =>
        {
            foreach (var (at, row, column) in Grid(74, 58, 384))
            {
                double s = (row + column) % 2 == 0 ? 1 : -1;
                Part.At(at.X, at.Y, s * 20);
                Part.Ink([(-s * 24, 20), (-s * 20, -6), (s * 2, -18), (s * 15, -4), (s * 5, 9), (-s * 5, 2), (s * 1, -5)], 5.4, .1, .3, Dyes.Gold.Shade, .4);
                Part.Ink([(-s * 24, 19), (-s * 20, -7), (s * 2, -19), (s * 15, -5), (s * 5, 8)], 3.4, .1, .3, Dyes.Gold.Base, .4);
                foreach (var (x, y, dx, dy) in new[] { (-21.0, 2.0, -13.0, -10.0), (-12, -13, -6, -15), (8, -16, 13, -10), (-22, 12, -14, 4) })
                    Part.Fill(Drop((s * x, y), s * dx, dy, .3), Dyes.Gold.Base);
                Part.End();
            }
        });
        Placket(400, 0);
        Part.Plain(() =>
        {
            ShirtCollar(Dyes.Dark, 4);
            foreach (double y in new[] { 412, 454, 496, 538, 580, 622 }) Stud(A(.02, y), 3.8, Dyes.Gold, 1.3);
        });
    }

    /// Small checks, three pens in the pocket.
    void PenShirt()
    {
        Top(ShirtNeck, .42, 0, 6, 3);
        Print(() => Checks(13, 2.4, Dyes.Grey.Base, .85));
        Cuff(.425, .03, loose: 8);
        Placket();
        ShirtCollar();
        Part.Plain(() => Pens(A(.54, 444)));
        Small(Loop(C(.32, 452), C(.78, 450), C(.78, 500), A(.55, 508), C(.32, 500)), Tone.Cloth, 4);
    }

    void Pens(Pt at)
    {
        foreach (var (x, tone) in new[] { (-11.0, Dyes.Blue), (0, Dyes.Red), (11, Dyes.Green) })
        {
            Small(Loop((at.X + x - 3.6, at.Y + 9, "c"), (at.X + x - 3.6, at.Y - 12), (at.X + x, at.Y - 16), (at.X + x + 3.6, at.Y - 12), (at.X + x + 3.6, at.Y + 9, "c")), tone, 2, 1.6);
            Part.Ink([(at.X + x + 1, at.Y - 10), (at.X + x + 1, at.Y + 6)], 2, .8, .8, Dyes.Silver.Base);
        }
    }

    /// Fisherman's jumper with cables.
    void CableJumper()
    {
        Top(Throat, 1, 0, 9, armLoose: 2);
        foreach (double u in new[] { -.52, .02, .56 })
            for (double y = 404; y < 640; y += 30)
            {
                Part.Inside(Trunk);
                Part.Ink([A(u - .1, y), A(u - .02, y + 12), A(u + .1, y + 30)], 4.4, .4, .4, Seam);
                Part.Ink([A(u + .1, y), A(u + .06, y + 9)], 3.6, .5, 0, Seam).Ink([A(u - .06, y + 20), A(u - .1, y + 30)], 3.6, 0, .5, Seam);
                Part.End();
            }
        foreach (double u in new[] { -.76, -.28, .3, .8 }) Part.Ink([A(u, 410), A(u, 520), A(u, 650)], 2.4, .6, .6, Seam);
        for (int side = 0; side < 2; side++)
            for (double t = .22; t < .62; t += .07) Part.Ink([Body.OnArm(side, t, -.1), Body.OnArm(side, t + .03, .14), Body.OnArm(side, t + .07, .32)], 3.6, .3, .3, Seam);
        HighNeck(320, 364, 7, wide: 1.1);
    }

    /// Rolled sleeves and a round mountain badge.
    void BadgeTop()
    {
        Top(Crew, .33, .08, 5);
        Cuff(.335, .055, loose: 7);
        Folds();
        NeckBand(Crew, 4, start: .08);
        var at = A(.01, 470);
        string disc = Oval(at.X, at.Y, 36, 36);
        Part.Plain(() =>
        {
            Small(disc, Dyes.Pearl, 0, 2.2);
            string sky = Oval(at.X, at.Y, 30, 30);
            Part.Fill(sky, Dyes.Orange.Base).Inside(sky);
            Part.Fill(Oval(at.X + 8, at.Y - 8, 10, 10), Dyes.Yellow.Base);
            Part.Fill(Poly((at.X - 34, at.Y + 18), (at.X - 8, at.Y - 18), (at.X + 18, at.Y + 18)), Dyes.Teal.Shade).Fill(Poly((at.X - 4, at.Y + 18), (at.X + 15, at.Y - 6), (at.X + 36, at.Y + 18)), Dyes.Teal.Base);
            Part.Fill(Poly((at.X - 16, at.Y - 7), (at.X - 8, at.Y - 18), (at.X, at.Y - 7), (at.X - 5, at.Y - 9), (at.X - 9, at.Y - 4), (at.X - 12, at.Y - 9)), "#ffffff");
            Part.Fill(Poly((at.X - 40, at.Y + 14), (at.X + 40, at.Y + 14), (at.X + 40, at.Y + 40), (at.X - 40, at.Y + 40)), Dyes.Dark.Base).End();
        });
    }
}
