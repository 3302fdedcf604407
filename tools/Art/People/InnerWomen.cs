using static Zelva.Art.Curves;

namespace Zelva.Art.People;

sealed partial class InnerClothes
{
    /// The plain top that a woman wears when a look names none.
    void StrapTop()
    {
        Wear(Body.Trunk([A(-.58, 398), A(-.42, 420), A(0, 430), A(.42, 420), A(.58, 398)], .36, bare: 13), []);
        Folds();
    }

    void WrapDress()
    {
        Top([C(.04, 442)], .34, .1, 5, flare: 10);
        Part.Inside(Trunk);
        Bust();
        Part.Ink([A(.03, 440), A(-.22, 486), A(-.6, 518)], 3.6, .9, .3);
        string belt = Band(513, 19);
        Part.Outline(belt, 1.5, (0, 0)).Fill(belt, Dyes.Grey.Base).End();
        string knot = Loop(A(-.62, 513), A(-.4, 515), A(-.36, 534), A(-.6, 534)),
            tail = Loop(C(-.5, 530), A(-.42, 560), C(-.5, 592), C(-.7, 586), A(-.66, 556));
        Small((string[])[tail, knot], Dyes.Grey, 3, 1.6);
        Sew([A(-.1, 544), A(-.16, 600), A(-.12, 648)], 3, .4, .4);
        Sew([A(.4, 542), A(.5, 590), A(.56, 634)], 3, .4, 0);
    }

    /// Bodice with laces in front, mesh over shoulders and arms.
    void LacedBodice()
    {
        var neck = RoundNeck(378, .08);
        string mesh = Body.Trunk(neck, .08, 1, lift: 1), near = Body.Sleeve(0, 1, 1), far = Body.Sleeve(1, 1, 1);
        Part.Inside((string[])[.. Bend([near, far], null), mesh]);
        Net();
        Part.End();
        OnForearms(_ => Net());
        Part.Ink([Body.OnShoulder(0, .08, 1), .. neck, Body.OnShoulder(1, .08, 1)], 4.4, .8, .8);
        var near_ = Body.Flank(0, 4).Where(p => p.Y > 450).ToArray();
        var far_ = Body.Flank(1, 4).Where(p => p.Y > 450).Reverse().ToArray();
        string bodice = Loop([(Body.Edge(434, 0) - 2, 434, "c"), .. near_, .. far_, (Body.Edge(434, 1) + 2, 434, "c"), A(.62, 414), A(.3, 416), C(.02, 432), A(-.3, 416), A(-.64, 414)]);
        Wear(bodice, [], Dyes.Leather);
        string gap = Loop(C(-.13, 432), C(.17, 432), A(.11, 500), C(.13, 590), C(-.09, 590), A(-.07, 500));
        Part.Inside(bodice).Form(gap, Dyes.Deep, (-3, -2), 1.6, (.6, .8)).End();
        foreach (double u in new[] { -.56, .6 }) Part.Ink([A(u, 424), A(u * .92, 510), A(u, 640)], 3, .3, .3, Seam);
        Part.Ink([A(-.86, 440), A(-.82, 476), A(-.74, 504)], 5, 0, 0, "#ffffff");
        Part.Plain(() =>
        {
            for (int y = 444; y < 580; y += 22)
            {
                Part.Ink([A(-.2, y), A(.02, y + 9), A(.24, y + 18)], 4.6, .8, .8).Ink([A(.24, y), A(.02, y + 9), A(-.2, y + 18)], 4.6, .8, .8);
                Part.Ink([A(.24, y), A(.02, y + 9), A(-.2, y + 18)], 2.2, .9, .9, Dyes.Pearl.Base).Ink([A(-.2, y), A(.02, y + 9), A(.24, y + 18)], 2.2, .9, .9, Dyes.Pearl.Base);
                Stud(A(-.2, y), 2.4, Dyes.Silver, 1);
                Stud(A(.24, y), 2.4, Dyes.Silver, 1);
            }
        });

        void Net()
        {
            for (int way = 0; way < 2; way++)
                Scatter(Enumerable.Range(-12, 40).Select(i => 60 + i * 13.0 + way * 150).Select(x => Poly((x - 1, 330), (x + 1, 330), (x + 151 - way * 300, 650), (x + 149 - way * 300, 650))), Part.Ink0, .62);
        }
    }

    /// Sleeveless tartan dress with a studded belt.
    void TartanDress()
    {
        Top(RoundNeck(402, .22, .8), 0, .22, flare: 12);
        Print(() =>
        {
            Checks(40, 17, Dyes.Deep.Base, .6);
            Checks(40, 3, "#ffffff", .75, 27);
            Checks(40, 2.4, Dyes.Deep.Base, .8, 33);
        });
        Bust();
        Part.Plain(() =>
        {
            Part.Inside(Trunk).Form(Band(512, 20), Dyes.Dark, (0, -4), 2, (.6, .8)).End();
            for (double u = -.84; u < .95; u += .24)
            {
                var at = A(u, 522 + 7 * (1 - u * u));
                Small(Poly((at.X - 5, at.Y), (at.X, at.Y - 5), (at.X + 5, at.Y), (at.X, at.Y + 5)), Dyes.Silver, 2, 1.2);
            }
        });
    }

    /// Swing dress with a heart-shaped neckline.
    void DottedDress()
    {
        Top([C(-.38, 404), A(-.18, 407), C(.02, 424), A(.22, 406), C(.36, 403)], .27, .26, flare: 15);
        PlainPrint(() =>
        {
            Scatter(Grid(26, 22, 366).Select(g => Oval(g.At.X, g.At.Y, 5, 5)), "#ffffff", .95);
        });
        Bust();
        SkirtFolds();
        Part.Plain(() =>
        {
            Part.Inside(Trunk).Form(Band(516, 15), Dyes.Dark, (0, -3), 2, (.6, .8)).End();
            var buckle = A(.02, 531);
            Part.Wire(Oval(buckle.X, buckle.Y, 9, 8), Part.Ink0, 6.4).Wire(Oval(buckle.X, buckle.Y, 9, 8), Dyes.Gold.Base, 3.4);
        });
    }

    /// Blouse with a round collar and small buttons.
    void RoundCollarBlouse()
    {
        Top(ShirtNeck, .36, 0, 5, 4, armLoose: 4);
        Cuff(.365, .045, loose: 9);
        Folds();
        Sew([A(-.1, 392), A(-.09, 520), A(-.09, 650)], 2.4);
        Part.Plain(() =>
        {
            for (int s = 1; s >= -1; s -= 2) RoundCollar(s);
            foreach (double y in new[] { 420, 450, 480, 510, 540, 570, 600, 630 }) Stud(A(.02, y), 3.6, Dyes.Pearl, 1.3);
        });

        void RoundCollar(int s)
        {
            Pt W(double u, double y) => A(s * u + .02, y);
            Part.Form(Loop(NC(s * .98, 332), N(s * .6, 358), W(0, 378) with { Corner = true }, W(.08, 398), W(.34, 408), W(.6, 392), W(.62, 370), N(s * 1.26, 344)), Dyes.White, (-4, -4), 2, (.8, 1));
        }
    }

    /// Fine knitted jacket with pearl buttons and a row of pearls at the neck.
    void TwinSet()
    {
        Pt[] neck = RoundNeck(388, .14);
        Top(neck, .47, .14, 5);
        Cuff(.47, .05, loose: 6);
        Folds();
        for (int s = -1; s <= 1; s += 2) Part.Ink([A(.02 + s * .1, 398), A(.02 + s * .09, 520), A(.02 + s * .1, 650)], 2.6, .7, .7, Seam);
        NeckBand(neck, 4.4, start: .14);
        Part.Plain(() =>
        {
            Pt[] line = [.. ((Pt[])[Body.OnShoulder(0, .14, 2), .. neck, Body.OnShoulder(1, .14, 2)]).Select(p => p.Move(0, 13))];
            for (double t = .1; t < .95; t += .083) Stud(Along(line, t).Place, 3.2, Dyes.Pearl, 1.2);
            for (int y = 424; y < 650; y += 31) Stud(A(.02, y), 4.4, Dyes.Pearl, 1.4);
        });
    }

    /// Wide sleeves, gathered neckline, embroidery and tassels.
    void PeasantBlouse()
    {
        Pt[] neck = RoundNeck(409, .5);
        Wear(Body.Trunk(neck, .5, 6), [Sleeve(0, .47, 6, 3), Sleeve(1, .47, 6, 3)], loose: 6);
        Cuff(.48, .03, loose: 17);
        for (int i = -4; i <= 4; i++) Part.Ink([A(i * .16, 418 - i * i * .8), A(i * .19, 446 - i * i)], 2.6, .4, 0, Seam);
        for (int side = 0; side < 2; side++) Part.Ink([Body.OnArm(side, .2, .2), Body.OnArm(side, .36, .3), Body.OnArm(side, .48, .1)], 3, 0, .3, Seam);
        Bust();
        Part.Plain(() =>
        {
            Pt[] line = [Body.OnShoulder(0, .5, -1), .. neck.Select(p => p.Move(0, 6)), Body.OnShoulder(1, .5, -1)];
            Small(Tube(line, [.. line.Select(_ => 6.2)], false, false), Dyes.Teal, 2, 1.8);
            for (int i = 0; i < 12; i++)
            {
                var (at, _) = Along(line, .07 + i * .078);
                Flower(at, 4.6, i % 2 == 0 ? Dyes.Yellow : Dyes.Pink, i % 2 == 0 ? Dyes.Red : Dyes.Yellow);
            }
            foreach (var (u, y) in new[] { (-.07, 486.0), (.13, 478.0) })
            {
                Part.Ink([A(.02, 418), A(u * 1.3, 446), A(u, y)], 4, .8, .8).Ink([A(.02, 418), A(u * 1.3, 446), A(u, y)], 2, .8, .8, Dyes.Red.Base);
                Small(Loop(C(u - .02, y), C(u + .02, y), C(u + .07, y + 20), A(u, y + 22), C(u - .07, y + 20)), Dyes.Red, 2, 1.4);
            }
        });
    }

    void FlowerSmock()
    {
        Pt[] neck = Scoop;
        Wear(Body.Trunk(neck, .28, 6, flare: 15), [Sleeve(0, .44, 6, 3), Sleeve(1, .44, 6, 3)], loose: 6);
        Sew([A(-1, 446), A(0, 454), A(1, 446)], 3, .5, .5);
        for (int i = -4; i <= 4; i++) Part.Ink([A(i * .2, 454), A(i * .22, 476 + Math.Abs(i) % 2 * 8)], 2.6, .5, 0, Seam);
        PlainPrint(() =>
        {
            var dyes = new[] { Dyes.Orange, Dyes.Pink, Dyes.Yellow, Dyes.White };
            foreach (var (at, row, column) in Grid(58, 46, 400))
                Flower(at, 17 + (row + column) % 3 * 2, dyes[(row * 3 + column) % 4], (row * 3 + column) % 4 == 2 ? Dyes.Brown : Dyes.Yellow, 6, row + column, true);
        });
        Part.Ink([A(-.4, 560), A(-.5, 600), A(-.56, 648)], 3, .2, .5, Seam);
        NeckBand(neck, 3.6, start: .28);
    }

    /// Silk blouse with a soft bow at the throat.
    void BowBlouse()
    {
        Top([A(-.24, 362), A(0, 368), A(.24, 362)], 1, 0, 5, armLoose: 3);
        Folds();
        Part.Ink([Body.OnArm(0, .2, .5), Body.OnArm(0, .4, .55), Body.OnArm(0, .56, .5)], 5, 0, 0, "#ffffff");
        Sew([A(.06, 420), A(.04, 520), A(.05, 650)], 2.4);
        HighNeck(328, 354, 0);
        Part.Form((string[])[Loop(C(.0, 366), A(.16, 410), C(.24, 470), C(.04, 478), A(-.02, 420)), Loop(C(.02, 366), A(-.16, 404), C(-.3, 448), C(-.12, 462), A(.0, 410))], Tone.Cloth, (-5, -3), 2.2, (.8, 1));
        Part.Form(Loop(C(.0, 364), A(-.24, 346), A(-.5, 356), A(-.5, 388), A(-.26, 390)), Tone.Cloth, (-4, -5), 2.2, (.8, 1));
        Part.Form(Loop(C(.04, 364), A(.28, 344), A(.55, 354), A(.56, 386), A(.3, 388)), Tone.Cloth, (-4, -5), 2.2, (.8, 1));
        Part.Ink([A(-.1, 366), A(-.24, 364), A(-.36, 368)], 3, .4, 0, Seam).Ink([A(.14, 366), A(.28, 362), A(.4, 366)], 3, .4, 0, Seam);
        Part.Form(Loop(A(-.08, 354), A(.1, 353), A(.12, 376), A(-.07, 378)), Tone.Cloth, (-3, -4), 2.2, (.8, 1));
    }

    /// Sheath dress with cap sleeves and a slim belt.
    void SheathDress()
    {
        Pt[] neck = RoundNeck(388, .34);
        Top(neck, .2, .34, 4);
        Bust();
        Part.Ink([A(-.5, 460), A(-.44, 520), A(-.52, 648)], 2.6, .2, .6, Seam).Ink([A(.5, 458), A(.46, 520), A(.54, 648)], 2.6, .2, .6, Seam);
        Part.Plain(() =>
        {
            Part.Inside(Trunk).Form(Band(518, 9), Dyes.Dark, (0, -2), 1.8, (.5, .7)).End();
            Small(Loop(C(-.1, 519), C(.12, 519), C(.12, 536), C(-.1, 536)), Dyes.Gold, 3, 1.8);
        });
    }

    /// Shirt with a standing collar and turned cuffs, both white.
    void CrispShirt()
    {
        Top(ShirtNeck, .47, 0, 5, 1);
        Folds();
        Placket(404, 0);
        Part.Plain(() =>
        {
            Cuff(.47, .085, Dyes.White, 8);
            ShirtCollar(Dyes.White, 4);
            Buttons(.02, [426, 466, 506, 546, 586, 626], 3.2, Dyes.Dark.Base);
        });
    }

    /// Dungarees with paint splashes over a T-shirt.
    void PaintedDungarees()
    {
        Top(Crew, .36, .08, 5);
        NeckBand(Crew, 3.6, start: .08);
        Bib(Dyes.Grey);
        Part.Plain(() =>
        {
            Part.Inside(Trunk);
            Splash(A(-.3, 462), 15, Dyes.Pink);
            Splash(A(.36, 500), 13, Dyes.Yellow);
            Splash(A(-.52, 566), 17, Dyes.Teal);
            Splash(A(.1, 596), 12, Dyes.Orange);
            Splash(A(.62, 582), 10, Dyes.Pink);
            Part.End();
            foreach (double u in new[] { -.43, .47 }) Stud(A(u, 446), 5, Dyes.Gold);
        });
    }

    /// Bib, straps and waist of dungarees.
    void Bib(Tone cloth)
    {
        string bib = Loop(C(-.5, 438), C(.54, 438), A(.56, 478), C(.7, 508), C(1.4, 520), C(1.4, 660), C(-1.4, 660), C(-1.4, 520), C(-.68, 508), A(-.52, 478));
        string near = Tube([Body.OnShoulder(0, .32, 3), A(-.5, 404), A(-.43, 448)], [7, 7.5, 7.5], false, false),
            far = Tube([Body.OnShoulder(1, .32, 3), A(.54, 404), A(.47, 448)], [7, 7.5, 7.5], false, false);
        Part.Form((string[])[near, far], cloth, (-3, -2), 2, (.8, 1));
        Part.Inside(Trunk).Form(bib, cloth, (-6, -4), 2.2, (.8, 1));
        Stitches(A(-.44, 446), A(.48, 446), 7, Dyes.Deep.Base);
        Part.Form(Loop(C(-.28, 466), C(.32, 466), A(.3, 496), A(.02, 503), A(-.26, 496)), cloth, (-4, -3), 1.6, (.6, .8));
        Part.Ink([A(-1.1, 528), A(0, 537), A(1.1, 528)], 3, .8, .8, Dyes.Deep.Shade);
        Part.Ink([A(.02, 540), A(.0, 600), A(.02, 650)], 3, .8, .8, Dyes.Deep.Shade);
        Part.End();
    }

    void Splash(Pt at, double r, Tone dye)
    {
        string blot = Loop(Enumerable.Range(0, 10).Select(i =>
        {
            double a = i * 36 * Math.PI / 180, far = r * (i % 2 == 0 ? 1 + .32 * Math.Sin(at.X + i * 2.3) : .62);
            return (Pt)(at.X + Math.Cos(a) * far, at.Y + Math.Sin(a) * far);
        }));
        Part.Fill(blot, dye.Shade).Inside(blot).Fill(Oval(at.X - 2, at.Y - 2, r * .95, r * .95), dye.Base).End();
        Part.Fill(Oval(at.X + r * 1.35, at.Y + r * .5, r * .2, r * .2), dye.Base).Fill(Oval(at.X - r * .7, at.Y + r * 1.35, r * .16, r * .2), dye.Base);
        Part.Fill(Oval(at.X - r * .3, at.Y - r * .34, r * .2, r * .12), "#ffffff", .8);
    }

    void PoloShirt()
    {
        Top(ShirtNeck, .36, 0, 5);
        Folds();
        Cuff(.365, .035, Dyes.Grey, 6);
        Small(Loop(C(-.1, 384), C(.14, 384), C(.13, 448), C(-.09, 448)), Tone.Cloth, 3);
        ShirtCollar(Dyes.Grey);
        Part.Plain(() => Buttons(.02, [410, 432], 3.2, Dyes.Pearl.Base));
    }

    void BoilerSuit()
    {
        Top(ShirtNeck, .47, 0, 7, 3);
        Cuff(.475, .07, loose: 9);
        foreach (var (from, to) in new[] { (-.72, -.2), (.26, .76) })
        {
            double m = (from + to) / 2;
            Part.Form(Loop(C(from, 436), C(to, 438), C(to, 472), A(m, 479), C(from, 471)), Tone.Cloth, (-4, -3), 1.6, (.6, .8));
            Part.Fill(Loop(C(from, 436), C(to, 438), C(to, 447), A(m, 452), C(from, 446)), Dyes.Grey.Base);
        }
        Part.Inside(Trunk).Form(Band(516, 17), Tone.Cloth, (0, -5), 1.8, (.6, .8)).End();
        Part.Ink([A(-.6, 546), A(-.66, 580), A(-.62, 606)], 3, .3, 0, Seam).Ink([A(.66, 544), A(.7, 574), A(.68, 600)], 3, .3, 0, Seam);
        ShirtCollar(Dyes.Grey);
        Part.Plain(() =>
        {
            Part.Ink([A(.02, 388), A(.02, 500), A(.02, 650)], 7, .95, .95);
            Part.Ink([A(.02, 388), A(.02, 500), A(.02, 650)], 3.4, .95, .95, Dyes.Silver.Base);
            ZipPull(A(.02, 408));
            Stud(A(-.46, 448), 3, Dyes.Silver, 1.2);
            Stud(A(.51, 449), 3, Dyes.Silver, 1.2);
        });
    }

    void SequinHalter()
    {
        var near = Body.Flank(0, 4).Where(p => p.Y > 450).ToArray();
        var far = Body.Flank(1, 4).Where(p => p.Y > 450).Reverse().ToArray();
        string top = Loop([NC(-1.02, 338), (Body.Edge(404, 0) + 24, 392), (Body.Edge(434, 0) - 2, 434, "c"), .. near, .. far, (Body.Edge(434, 1) + 2, 434, "c"), (Body.Edge(404, 1) - 22, 391), NC(1.0, 338),
            N(.66, 352), A(.18, 398), C(.03, 436), A(-.14, 398), N(-.68, 352)]);
        Wear(top, [], Dyes.Leather);
        Bust();
        Part.Inside(Trunk);
        Sequins(13, 10, 3.4);
        Part.End();
        Part.Plain(() => Sparkles([(-.5, 440, 9), (.34, 426, 7), (.5, 492, 10), (-.2, 516, 7), (-.58, 574, 9), (.2, 600, 8), (.03, 466, 6)]));
    }

    /// Four-pointed glints at places on the chest: (u, y, size).
    void Sparkles((double U, double Y, double R)[] glints)
    {
        Part.Inside(Trunk);
        foreach (var (u, y, r) in glints) Part.Fill(Star(A(u, y), r, 4, .22), "#ffffff");
        Part.End();
    }

    void OneShoulder()
    {
        var near = Body.Flank(0, 4, flare: 8).Where(p => p.Y > 450).ToArray();
        var far = Body.Flank(1, 4, flare: 8).Where(p => p.Y > 450).Reverse().ToArray();
        Wear(Loop([Body.OnShoulder(0, .3, 4) with { Corner = true }, Body.OnShoulder(0, .86, 4) with { Corner = true }, (Body.Edge(404, 0) + 6, 402), (Body.Edge(434, 0) - 2, 434, "c"), .. near, .. far,
            (Body.Edge(434, 1) + 2, 434, "c"), A(.7, 418), A(.2, 412), A(-.26, 388)]), []);
        Part.Ink([A(-.74, 392), A(-.3, 430), A(.76, 446)], 3.4, .2, .2, Seam);
        Part.Ink([A(-.82, 410), A(-.4, 462), A(.7, 478)], 3.4, .2, .1, Seam);
        Part.Ink([A(-.86, 440), A(-.5, 492), A(.5, 506)], 3.4, .1, .1, Seam);
        Part.Ink([A(-.6, 528), A(-.1, 580), A(.1, 648)], 3.4, .3, .3, Seam).Ink([A(-.62, 536), A(-.46, 590), A(-.44, 648)], 3.2, .3, .3, Seam);
        Part.Ink([A(-.66, 424), A(-.3, 450), A(.1, 460)], 5, 0, 0, "#ffffff");
        Part.Plain(() =>
        {
            var at = A(-.62, 522);
            Flower(at, 17, Dyes.Gold, Dyes.White, 7, .2, true);
            Stud(at, 5, Dyes.White, 1.2);
        });
    }

    /// The host's own: velvet with stars.
    void StageDress()
    {
        Pt[] neck = Scoop;
        Top(neck, .4, .3, 5, 8, 20, Dyes.Leather, armLoose: 5);
        Bust();
        SkirtFolds();
        PlainPrint(() =>
        {
            foreach (var (at, row, column) in Grid(40, 34, 420)) Part.Fill(Star(at, (row + column) % 2 == 0 ? 8 : 5), Dyes.Gold.Base);
        });
        Part.Plain(() =>
        {
            Pt[] line = [Body.OnShoulder(0, .3, 0), .. neck.Select(p => p.Move(0, 3)), Body.OnShoulder(1, .3, 0)];
            Small(Tube(line, [.. line.Select(_ => 4.5)], false, false), Dyes.Gold, 2, 1.6);
        });
    }

    /// Huge chunky jumper with a patterned yoke.
    void YokeJumper()
    {
        Top(Throat, 1, 0, 9, flare: 2, armLoose: 3);
        Pt[] Ring(double y, double drop) => [.. Enumerable.Range(0, 17).Select(i => { double u = -2.08 + i * .26; return A(u, y + drop * (1 - u * u * .4)); })];
        Print(() =>
        {
            Part.Fill(Tube(Ring(384, 22), [.. Enumerable.Repeat(5.0, 17)], false, false), Dyes.Deep.Base);
            Part.Fill(Tube(Ring(420, 26), [.. Enumerable.Repeat(4.0, 17)], false, false), Dyes.Deep.Base);
            var middle = Ring(402, 24);
            for (int i = 0; i < 17; i++)
            {
                var p = middle[i];
                Part.Fill(Poly((p.X, p.Y - 9), (p.X + 6.5, p.Y), (p.X, p.Y + 9), (p.X - 6.5, p.Y)), Dyes.Deep.Base);
            }
            foreach (var p in Ring(438, 28)) Part.Fill(Poly((p.X - 5, p.Y), (p.X + 5, p.Y), (p.X, p.Y + 10)), Dyes.Grey.Base);
        });
        PlainPrint(() =>
        {
            foreach (var p in Ring(384, 22)) Part.Fill(Oval(p.X, p.Y, 2.2, 2.2), "#ffffff");
            foreach (var p in Ring(402, 24)) Part.Fill(Oval(p.X, p.Y, 2.2, 2.2), "#ffffff");
        });
        for (double u = -.75; u < .9; u += .3) Part.Ink([A(u, 498), A(u * 1.02, 560), A(u, 636)], 2.6, .2, .2, Seam);
        HighNeck(322, 364, 6, wide: 1.16);
    }

    /// T-shirt tucked into high trousers with braces.
    void HighTrousers()
    {
        Top(Crew, .36, .08, 5);
        Bust();
        NeckBand(Crew, 3.6, start: .08);
        Cuff(.365, .03, loose: 6);
        Part.Inside(Trunk).Form(Loop(C(-1.4, 510), A(0, 518), C(1.4, 510), C(1.4, 660), C(-1.4, 660)), Dyes.Deep, (-5, -4), 2.4);
        Part.Ink([A(-1.1, 530), A(0, 538), A(1.1, 530)], 2.4, .8, .8, Dyes.Deep.Shade);
        Part.Ink([A(-.42, 546), A(-.46, 590), A(-.44, 648)], 2.6, .4, .6, Dyes.Deep.Shade).Ink([A(.48, 546), A(.52, 590), A(.5, 648)], 2.6, .4, .6, Dyes.Deep.Shade).End();
        Braces(514, Dyes.Brown);
    }

    void Braces(double waist, Tone tone)
    {
        Part.Plain(() =>
        {
            foreach (int side in new[] { 0, 1 })
            {
                double s = side == 0 ? -1 : 1;
                Small(Tube([Body.OnShoulder(side, .36, 3), A(s * .5, 410), A(s * .42, waist)], [5.5, 6, 6], false, false), tone, 2, 2);
                Small(Loop(C(s * .42 - .09, waist - 34), C(s * .42 + .09, waist - 34), C(s * .42 + .09, waist - 20), C(s * .42 - .09, waist - 20)), Dyes.Gold, 2, 1.6);
                foreach (double d in new[] { -.09, .09 })
                {
                    Part.Ink([A(s * .42, waist - 2), A(s * .42 + d, waist + 14)], 6, .8, .8).Ink([A(s * .42, waist - 2), A(s * .42 + d, waist + 14)], 3, .8, .8, tone.Base);
                    Stud(A(s * .42 + d, waist + 16), 3.4, Dyes.Pearl, 1.2);
                }
            }
        });
    }
}
