using static Zelva.Art.Curves;

namespace Zelva.Art.People;

sealed partial class OuterClothes
{
    void LeatherJacket()
    {
        const double hem = 618;
        Coat([A(-.46, 388), A(-.44, 430), A(-.36, 520), C(-.36, hem)], [A(.46, 388), A(.5, 430), A(.46, 520), C(.44, hem)], 9, hem, cloth: Dyes.Leather, start: 0, armLoose: 1);
        Part.Inside(Fronts).Fill(Band(588, 50), Dyes.Grey.Base);
        for (int i = -12; i <= 12; i++) Part.Ink([A(i / 11.5, 592), A(i / 11.5, 622)], 2, .8, .8, Dyes.Deep.Base);
        Part.End();
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .93, 335), C(s * .32, 406), C(s * .56, 388), N(s * 1.45, 352), N(s * 1.3, 338)), Dyes.Grey, (-4, -3), 2, (.8, 1));
        Part.Ink([Body.OnArm(0, .28, .5), Body.OnArm(0, .46, .55), Body.OnArm(0, .6, .5)], 6, 0, 0, "#ffffff");
        Part.Ink([A(-.86, 440), A(-.88, 470), A(-.86, 500)], 5, 0, 0, "#ffffff");
        Part.Plain(() =>
        {
            foreach (Pt[] zip in (Pt[][])[[A(-.48, 424), A(-.42, 520), A(-.42, 586)], [A(-.84, 520), A(-.6, 548)], [A(.66, 548), A(.86, 522)]])
                Part.Ink(zip, 6, .9, .9).Ink(zip, 2.6, .9, .9, Dyes.Silver.Base);
        });
    }

    void ButtonedCardigan()
    {
        Coat([A(-.3, 372), A(-.32, 430), A(-.03, 520), C(-.03, 650)], [A(.32, 372), A(.36, 430), A(.03, 520), C(.03, 650)], 8);
        FrontBands([(.3, 374), (.34, 430), (0, 528), (0, 560), (0, 610), (0, 660)], .03);
        Small(Loop(C(-.82, 570), C(-.36, 574), C(-.38, 626), A(-.58, 634), C(-.8, 624)), Tone.Cloth, 4);
        Part.Fill(Loop(C(-.82, 570), C(-.36, 574), C(-.36, 586), C(-.82, 582)), Dyes.Grey.Base);
        Part.Plain(() => { foreach (double y in new[] { 532, 568, 604, 638 }) Stud(A(.005, y), 4.8, Dyes.Brown, 1.4); });
    }

    /// Herringbone, leather buttons, a handkerchief.
    void TweedJacket()
    {
        Jacket(print: () => Print(() =>
        {
            // Zigzag rows, each one line.
            Scatter(Enumerable.Range(0, 33).Select(row =>
            {
                Pt[] line = [.. Enumerable.Range(0, 31).Select(i => new Pt(54 + i * 12.5, 338 + row * 10 + i % 2 * 7))];
                return Poly([.. line, .. line.Reverse().Select(p => p.Move(0, 2.4))]);
            }), Dyes.Grey.Base, .7);
        }));
        Slit(-.84, 590, -.4, 596);
        Part.Plain(() =>
        {
            foreach (double y in new[] { 541, 584 }) Stud(A(-.05, y), 6, Dyes.Brown);
            Small(Poly(A(.52, 470), A(.56, 450), A(.63, 460), A(.68, 446), A(.74, 466)), Dyes.Red, 2, 1.8);
        });
        Part.Ink([A(.46, 472), A(.78, 466)], 5, .9, .9, Seam);
    }

    /// Double-breasted, anchor buttons.
    void SailorCoat()
    {
        Coat([A(-.3, 376), A(-.26, 430), C(.3, 500), C(.3, 650)], [A(.32, 376), A(.3, 430), C(-.24, 500), C(-.24, 650)], 9, armLoose: 2);
        Part.Ink([A(-.24, 500), A(-.23, 570), A(-.24, 650)], 3.2, .9, .9);
        Lapels(498, .02, 436, wide: 1.2);
        foreach (int s in new[] { -1, 1 }) Part.Ink([A(s * .62, 566), A(s * .66, 612)], 5, .9, .9, Seam);
        Part.Plain(() =>
        {
            foreach (double y in new[] { 514, 560, 606 })
                foreach (double u in new[] { -.14, .3 }) Stud(A(u, y), 7, Dyes.Gold, 1.8);
        });
    }

    /// Woven square with a hole for the head.
    void Poncho()
    {
        var b = Body;
        Pt near = (b.OnArm(0, .58, 1, 10).X, 536), far = (b.OnArm(1, .58, 1, 10).X, 536);
        string cloth = Loop([b.OnShoulder(0, .12, 6) with { Corner = true }, b.OnShoulder(0, .7, 8), b.OnArm(0, .22, 1, 9), b.OnArm(0, .42, 1, 9), near with { Corner = true }, A(-.5, 590), C(.02, 616), A(.54, 590),
            far with { Corner = true }, b.OnArm(1, .42, 1, 9), b.OnArm(1, .22, 1, 9), b.OnShoulder(1, .7, 8), b.OnShoulder(1, .12, 6) with { Corner = true }, C(.02, 428)]);
        Fringe((near.X + 2, 534), (A(.02, 612).X, 612), 30, 8, Dyes.Leather);
        Fringe((A(.02, 612).X, 612), (far.X - 2, 534), 30, 8, Dyes.Leather);
        Part.Form(cloth, Tone.Cloth, (-11, -8));
        Part.Inside(cloth);
        string Zigzag(double y, double h, double tall)
        {
            var top = new List<Pt>();
            for (int i = -14; i <= 14; i++) top.Add((A(.02, 0).X + i * 15, y + (14 - Math.Abs(i)) * 5.4 + (i % 2 == 0 ? 0 : tall)));
            return Poly([.. top, .. Enumerable.Reverse(top).Select(p => p.Move(0, h))]);
        }
        Part.Fill(Zigzag(398, 15, 10), Dyes.Deep.Base).Fill(Zigzag(492, 11, 0), Dyes.Grey.Base).End();
        Part.Plain(() =>
        {
            Part.Inside(cloth);
            Part.Fill(Zigzag(424, 8, 10), Dyes.Red.Base).Fill(Zigzag(442, 6, 10), Dyes.Yellow.Base).Fill(Zigzag(458, 9, 10), Dyes.Teal.Base);
            Part.End();
        });
        Part.Ink([b.OnArm(0, .24, .2), b.OnArm(0, .4, .2), (near.X + 26, 530)], 4, .1, .4, Seam).Ink([b.OnArm(1, .24, .1), b.OnArm(1, .4, .1), (far.X - 24, 530)], 4, .1, .4, Seam);
        NeckBand([C(.02, 428)], 5, Dyes.Deep, .12);
        // Where an arm comes forward it takes the cloth along.
        Bend([b.Sleeve(0, .7, 9), b.Sleeve(1, .7, 9)], Tone.Cloth);
    }

    /// Slim and long, collar up.
    void Overcoat()
    {
        Coat([A(-.3, 376), A(-.26, 430), C(.1, 520), C(.1, 650)], [A(.32, 376), A(.3, 430), C(-.02, 520), C(-.02, 650)], 8);
        Part.Ink([A(-.02, 520), A(-.02, 580), A(-.02, 650)], 3.2, .9, .9);
        Slit(-.8, 592, -.42, 600);
        Slit(.46, 600, .82, 592);
        Lapels(518, .03, 436, wide: 1.08);
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .9, 322), N(s * .84, 352), C(s * .22 + .03, 404), C(s * .46 + .03, 396), N(s * 1.24, 358), NC(s * 1.2, 318)), Tone.Cloth, (-4, -3), 2.2, (.8, 1));
        Part.Plain(() => { foreach (double y in new[] { 536, 586 }) Stud(A(.04, y), 5.4, Dyes.Dark); });
    }

    /// Velvet, with paint on the lapels.
    void DabbedVelvet()
    {
        Jacket(Dyes.Leather, Tone.Cloth);
        Part.Ink([Body.OnArm(0, .22, .4), Body.OnArm(0, .4, .5), Body.OnArm(0, .58, .45)], 8, 0, 0, "#ffffff", alpha: .7);
        Part.Ink([A(-.8, 470), A(-.74, 520), A(-.8, 570)], 7, 0, 0, "#ffffff", alpha: .7);
        Part.Plain(() =>
        {
            (double U, double Y, double R, Tone Dye)[] dabs = [(-.48, 400, 8, Dyes.Red), (-.36, 428, 7, Dyes.Yellow), (-.44, 452, 8, Dyes.Blue), (-.24, 468, 7, Dyes.Green), (-.14, 494, 6, Dyes.Pink),
                (.5, 398, 8, Dyes.Teal), (.42, 426, 8, Dyes.Orange), (.5, 452, 7, Dyes.Purple), (.3, 470, 7, Dyes.Red), (.2, 494, 6, Dyes.Yellow)];
            foreach (var (u, y, r, dye) in dabs)
            {
                var at = A(u + .03, y);
                string dab = Loop((at.X - r, at.Y + 2), (at.X - r * .3, at.Y - r * .8), (at.X + r, at.Y - r * .4), (at.X + r * .6, at.Y + r * .7));
                Part.Fill(dab, dye.Base).Ink([(at.X - r * .5, at.Y + r * .3), (at.X + r * .2, at.Y + r * .4), (at.X + r * .7, at.Y)], 2.4, 0, 0, dye.Shade);
            }
            Stud(A(-.05, 541), 6, Dyes.Gold);
        });
    }

    /// Satin with shiny lapels.
    void DinnerJacket()
    {
        Coat([A(-.3, 376), A(-.3, 430), A(0, 530), A(0, 590), C(-.12, 650)], [A(.32, 376), A(.34, 430), A(.08, 530), A(.1, 590), C(.22, 650)], 8, cloth: Dyes.Leather);
        Print(() =>
        {
            foreach (var (at, row, column) in Grid(30, 24, 350)) Part.Fill(Star(at, 5, 4, .3), (row + column) % 2 == 0 ? "#ffffff" : Dyes.Grey.Base, .8);
        });
        for (int s = 1; s >= -1; s -= 2)
        {
            Part.Form(Loop(NC(s * 1.0, 336), A(s * .34 + .03, 396), C(.04 + s * .02, 526), A(s * .5 + .03, 470), A(s * .68 + .03, 420), A(s * .6 + .03, 384), N(s * 1.46, 349) with { Corner = true }), Dyes.Deep, (-5, -4), 2.2, (.8, 1));
            Part.Ink([A(s * .48 + .0, 390), A(s * .52 + .0, 424), A(s * .38 + .01, 466)], 7, 0, 0, "#ffffff", alpha: .75);
        }
        Part.Plain(() =>
        {
            Stud(A(-.03, 542), 6.4, Dyes.Gold);
            Flower(A(-.6, 420), 10, Dyes.Red, Dyes.Yellow, 6, .3, true);
        });
    }

    void FluffyCollarCoat()
    {
        var (near, far) = Gap(.34, .4, .3, .34);
        Open((near, far), 650, 9, armLoose: 3, cloth: Dyes.Leather);
        Part.Ink([Body.OnArm(0, .36, .4), Body.OnArm(0, .5, .5), Body.OnArm(0, .64, .45)], 7, 0, 0, "#ffffff");
        Part.Ink([A(-.7, 510), A(-.66, 560), A(-.72, 610)], 6, 0, 0, "#ffffff");
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt[] rim = [N(s * 1.02, 332), N(s * 1.8, 338), A(s * .96, 374), A(s * .98, 424), A(s * .72, 486), A(s * .38 + .03, 540), A(s * .3 + .03, 470), A(s * .34 + .03, 400), N(s * 1.04, 360)];
            Part.Form(Fluffy(Loop(rim), rim, 12), Tone.Cloth, (-8, -7), 2.6);
            foreach (var (u, y) in new[] { (.5, 380.0), (.76, 388), (.54, 414), (.8, 424), (.52, 450), (.7, 464), (.46, 490), (.4, 516) })
                Part.Ink([A(s * u - .04, y), A(s * u + .02, y + 9), A(s * u + .1, y + 2)], 3.4, .2, 0, Seam);
        }
    }

    void CorduroyJacket()
    {
        Jacket(print: () =>
        {
            Print(() => { for (double u = -1.3; u < 1.4; u += .09) Part.Ink([A(u, 340), A(u, 500), A(u, 660)], 2.4, 1, 1, Tone.Cloth.Shade); }, true);
            OnSleeves(side => { for (double a = -.85; a < 1; a += .27) Part.Ink([.. Enumerable.Range(0, 9).Select(i => Body.OnArm(side, i / 8.0, a, 6))], 2.4, 1, 1, Tone.Cloth.Shade); });
            Darts();
        });
        ElbowPatches(Dyes.Brown);
        Slit(-.84, 590, -.4, 596);
        Part.Plain(() => { foreach (double y in new[] { 541, 584 }) Stud(A(-.05, y), 5.6, Dyes.Brown); });
    }
}
