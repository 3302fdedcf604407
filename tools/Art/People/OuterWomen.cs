using static Zelva.Art.Curves;

namespace Zelva.Art.People;

sealed partial class OuterClothes
{
    void BikerJacket()
    {
        Coat([A(-.5, 386), A(-.5, 424), A(-.36, 500), C(-.34, 572)], [A(.56, 386), A(.62, 424), A(.5, 500), C(.46, 572)], 8, 572, cloth: Dyes.Leather, start: 0);
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt K(double u, double y) => C(s * u + .03, y);
            Part.Form(Loop(NC(s * .97, 338), A(s * .32 + .03, 392), K(.42, 452), K(.9, 412), K(.7, 398), K(.86, 382), N(s * 1.47, 349) with { Corner = true }), Dyes.Leather, (-4, -3), 2, (.8, 1));
        }
        Part.Inside(Fronts).Fill(Band(552, 30), Dyes.Grey.Base).End();
        Part.Ink([Body.OnArm(0, .3, .4), Body.OnArm(0, .46, .5), Body.OnArm(0, .62, .45)], 5, 0, 0, "#ffffff");
        Part.Ink([A(-.84, 452), A(-.8, 470), A(-.76, 486)], 4, 0, 0, "#ffffff");
        Part.Plain(() =>
        {
            Pt[] pocket = [A(-.92, 500), A(-.64, 516)];
            Part.Ink(pocket, 6, .9, .9).Ink(pocket, 2.6, .9, .9, Dyes.Silver.Base);
            Pt[] zip = [A(.49, 462), A(.43, 510), A(.41, 568)];
            Part.Ink(zip, 6, .9, .9).Ink(zip, 2.6, .9, .9, Dyes.Silver.Base);
            Stud(A(-.64, 424), 3.4, Dyes.Silver, 1.3);
            Stud(A(.72, 420), 3.4, Dyes.Silver, 1.3);
            Small(Loop(C(-.6, 557), C(-.42, 559), C(-.42, 574), C(-.6, 572)), Dyes.Silver, 2, 1.6);
        });
    }

    void LongCardigan()
    {
        Coat([A(-.3, 372), A(-.5, 430), A(-.42, 520), C(-.5, 650)], [A(.34, 372), A(.62, 430), A(.54, 520), C(.62, 650)], 8, flare: 12);
        Part.Ink([A(-.84, 470), A(-.78, 530), A(-.82, 600)], 3, .2, .2, Seam).Ink([A(.82, 500), A(.78, 550), A(.8, 610)], 3, .2, .2, Seam);
        FrontBands([(.32, 374), (.56, 430), (.47, 520), (.56, 660)], .06);
    }

    /// Short, with a bow.
    void Bolero()
    {
        const double hem = 494;
        Coat([A(-.2, 376), A(-.08, 408), A(-.3, 462), C(-.72, hem)], [A(.26, 376), A(.12, 408), A(.36, 462), C(.76, hem)], 8, hem, sleeve: .48, cuff: 2);
        for (int side = 0; side < 2; side++) Small(ArmBand(side, .42, .485, 12), Dyes.Grey, 3, 2);
        Part.Ink([A(-.76, 440), A(-.6, 458), A(-.62, 476)], 3, 0, .3, Seam);
        FrontBands([(.2, 378), (.09, 404)], .02, Dyes.Grey, 6);
        Bow(A(.02, 408), .78, Dyes.Grey);
    }

    /// Wide below, with a huge collar.
    void SwingCoat()
    {
        var (near, far) = Closed(398);
        Coat(near, far, 9, flare: 34, sleeve: .84, cuff: 5, armLoose: 2);
        Overlap(398);
        Part.Ink([A(-.5, 500), A(-.6, 570), A(-.76, 648)], 3.4, 0, .5, Seam).Ink([A(.5, 500), A(.62, 570), A(.8, 648)], 3.4, 0, .5, Seam).Ink([A(-.2, 540), A(-.24, 600), A(-.32, 648)], 3, 0, .5, Seam);
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .96, 332), N(s * .62, 360), C(.02, 392), A(s * .1 + .02, 420), A(s * .5 + .02, 436), A(s * .92, 420), A(s * .98, 392), N(s * 1.5, 346)), Dyes.Grey, (-6, -5), 2.2, (.8, 1));
        Part.Plain(() => { foreach (double y in new[] { 442, 492, 542 }) Stud(A(.05, y), 9, Dyes.Pearl, 1.8); });
    }

    /// Belted, with an open collar.
    void TrenchCoat()
    {
        Coat([A(-.3, 376), A(-.26, 430), C(.14, 494), C(.14, 650)], [A(.34, 376), A(.3, 430), C(-.08, 494), C(-.08, 650)], 8, flare: 12, armLoose: 1);
        Part.Ink([A(-.08, 494), A(-.08, 570), A(-.1, 650)], 3, .9, .9);
        Part.Form(Loop(C(.3, 400), A(.36, 450), C(.48, 484), A(.74, 470), C(1.04, 436), C(.8, 384)), Tone.Cloth, (-4, -4), 1.8, (.6, .8));
        Lapels(490, .04, 430, wide: 1.12);
        Part.Inside(Fronts).Form(Band(512, 19), Dyes.Grey, (0, -5), 2, (.6, .8)).End();
        Part.Form(Loop(C(-.34, 526), A(-.5, 560), C(-.58, 596), C(-.36, 600), A(-.28, 560), C(-.2, 530)), Dyes.Grey, (-4, -3), 2, (.8, 1));
        Part.Ink([A(.3, 556), A(.36, 600), A(.38, 648)], 3, .2, .5, Seam).Ink([A(-.74, 546), A(-.8, 596), A(-.84, 648)], 3, .2, .5, Seam);
        OnBothSleeves(.9, side => Small(ArmBand(side, .87, .91, 11), Dyes.Grey, 2, 1.6));
        Part.Plain(() =>
        {
            foreach (var (u, y) in new[] { (-.24, 560.0), (.12, 560), (-.26, 606), (.14, 606) }) Stud(A(u, y), 4.6, Dyes.Brown, 1.5);
            var at = A(-.26, 531);
            Part.Wire(Poly((at.X - 9, at.Y - 10), (at.X + 9, at.Y - 10), (at.X + 9, at.Y + 10), (at.X - 9, at.Y + 10)), Part.Ink0, 6.6).Wire(Poly((at.X - 9, at.Y - 10), (at.X + 9, at.Y - 10), (at.X + 9, at.Y + 10), (at.X - 9, at.Y + 10)), Dyes.Gold.Base, 3.4);
        });
    }

    /// Asymmetrical, one giant button.
    void GiantButtonCoat()
    {
        Coat([A(-.26, 370), C(.3, 404), C(.3, 650)], [A(.3, 370), C(.02, 396), C(-.5, 470), C(-.06, 650)], 11, flare: 26, armLoose: 5, sleeve: .9, cuff: 6);
        Part.Fill(Fronts[1], Dyes.Grey.Base).Inside(Fronts[1])
            .Fill(Loop((Body.Edge(440, 1) + 2, 430, "c"), (Body.Edge(520, 1) - 3, 520), (Body.Edge(650, 1) + 14, 660, "c"), (460, 660, "c"), (460, 430, "c")), Dyes.Grey.Shade).End();
        SleeveSeam(1, Tone.Cloth);
        Part.Ink([A(.02, 396), A(-.24, 434), A(-.5, 470)], 3.4, .9, .9).Ink([A(-.5, 470), A(-.27, 560), A(-.06, 650)], 3.4, .9, .9);
        Darts();
        Part.Form(Loop(NC(-1.0, 330), N(-.3, 352), N(.5, 350), NC(1.02, 326), NC(1.75, 352), A(.62, 412), C(.08, 420), A(-.3, 396), N(-1.5, 362)), Dyes.Deep, (-7, -6), 2.4);
        Part.Plain(() =>
        {
            var at = A(-.24, 470);
            Stud(at, 19, Dyes.Yellow, 2.4);
            Part.Wire(Oval(at.X, at.Y, 13.5, 13.5), Dyes.Yellow.Shade, 2);
            foreach (var (x, y) in new[] { (-4.0, -4.0), (4, -4), (-4, 4), (4, 4) }) Part.Fill(Oval(at.X + x, at.Y + y, 2.2, 2.2), Part.Ink0);
        });
    }

    /// Fake fur, and a lot of it.
    void FurJacket()
    {
        const double hem = 548;
        var (near, far) = Gap(.34, .42, .4, .5, hem);
        Open((near, far), hem, 11, armLoose: 5, fluffy: true, sleeve: .82);
        Tufts(hem);
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt[] rim = [N(s * 1.0, 340), N(s * 1.6, 350), A(s * .94, 392), A(s * .8, 440), A(s * .46 + .03, 474), A(s * .38 + .03, 420), A(s * .3 + .03, 376)];
            Part.Form(Fluffy(Loop(rim), rim, 10), Tone.Cloth, (-7, -6), 2.4);
            foreach (var (u, y) in new[] { (.5, 384.0), (.7, 396), (.52, 414), (.74, 424), (.5, 446) }) Part.Ink([A(s * u, y), A(s * u + .06, y + 7), A(s * u + .13, y + 2)], 3, .2, 0, Seam);
        }
    }

    void Tufts(double hem)
    {
        Print(() =>
        {
            foreach (var (at, row, column) in Grid(27, 21, 430))
                if (at.Y < hem - 8) Part.Ink([(at.X - 6, at.Y), (at.X, at.Y + 7 + column % 3), (at.X + 6, at.Y + 1)], 3, .2, 0, (row + column) % 3 == 0 ? "#ffffff" : Tone.Cloth.Shade);
        });
    }

    /// Sequins and big shoulders.
    void SparklingJacket()
    {
        const double hem = 580;
        var (near, far) = Gap(.3, .34, .2, .32, hem);
        Open((near, far), hem, 8, cloth: Dyes.Leather, armLoose: 1);
        Print(() =>
        {
            Sequins(14, 11, 3.6);
        });
        for (int side = 0; side < 2; side++)
        {
            double s = side == 0 ? -1 : 1;
            Pt tip = Body.Tip(side);
            Part.Form(Loop(Body.OnShoulder(side, .55, 5) with { Corner = true }, (tip.X + s * 8, tip.Y - 25), (tip.X + s * 27, tip.Y - 8), (tip.X + s * 30, tip.Y + 18, "c"), (tip.X + s * 4, tip.Y + 6)), Dyes.Grey, (-4, -5), 2.4);
            Part.Ink([(tip.X + s * 2, tip.Y - 11), (tip.X + s * 14, tip.Y - 8)], 4, 0, 0, "#ffffff");
        }
        Lapels(500, .04, 426, Dyes.Deep);
        Part.Plain(() =>
        {
            Part.Inside((string[])[.. Fronts]);
            foreach (var (u, y, r) in new[] { (-.7, 470.0, 11.0), (.7, 500, 10), (-.5, 552, 9), (.56, 556, 8) }) Part.Fill(Star(A(u, y), r, 4, .22), "#ffffff");
            Part.End();
            foreach (var (side, t, r) in new[] { (0, .34, 9.0), (1, .42, 8), (0, .62, 7), (1, .66, 9) }) Part.Fill(Star(Body.OnArm(side, t, .1), r, 4, .22), "#ffffff");
            Stud(A(-.0, 516), 6, Dyes.Gold);
        });
    }

    /// Buttoned cardigan with elbow patches and a badge.
    void PatchedCardigan()
    {
        Coat([A(-.3, 372), A(-.32, 430), A(-.03, 490), C(-.03, 650)], [A(.34, 372), A(.36, 430), A(.06, 490), C(.06, 650)], 8);
        ElbowPatches(Dyes.Brown);
        FrontBands([(.3, 374), (.32, 430), (0, 498), (0, 560), (0, 610), (0, 660)], .03, Dyes.Grey);
        double u = -.6;
        Small(Loop(C(u - .22, 562), C(u + .22, 564), C(u + .21, 606), A(u, 612), C(u - .21, 604)), Tone.Cloth, 4);
        Part.Fill(Loop(C(u - .22, 562), C(u + .22, 564), C(u + .22, 573), C(u - .22, 571)), Dyes.Grey.Base);
        Part.Plain(() =>
        {
            foreach (double y in new[] { 508, 544, 580, 616 }) Stud(A(.03, y), 4.6, Dyes.Brown, 1.4);
            // A small planet.
            var at = A(-.66, 448);
            Stud(at, 9, Dyes.Blue, 1.8);
            Part.Ink([(at.X - 15, at.Y + 5), (at.X, at.Y + 3), (at.X + 15, at.Y - 6)], 5, .5, .5).Ink([(at.X - 14, at.Y + 5), (at.X, at.Y + 3), (at.X + 14, at.Y - 6)], 2.4, .5, .5, Dyes.Yellow.Base);
        });
    }

    /// Oversized and checked.
    void Overshirt()
    {
        var (near, far) = Gap(.34, .44, .42, .5);
        Open((near, far), 650, 13, 12, armLoose: 5);
        Print(() =>
        {
            Checks(44, 20, Dyes.Deep.Base, .5);
            Checks(44, 3, "#ffffff", .6, 30);
        });
        FrontBands([(.36, 378), (.47, 430), (.45, 512), (.53, 660)], .03, Dyes.Grey, 5);
        double u = -.74;
        Small(Loop(C(u - .17, 456), C(u + .17, 458), C(u + .16, 492), A(u, 498), C(u - .16, 490)), Dyes.Grey, 4);
        PointedCollar(Dyes.Grey, 8);
        Part.Plain(() => { for (int y = 446; y < 650; y += 44) Stud(A(.5, y), 3.8, Dyes.Pearl, 1.3); });
    }
}
