using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Jackets, coats and waistcoats. Any of them goes over any inner garment. Their numbers are file names: only add.
/// This file has the lists and what both genders wear; OuterWomen and OuterMen have the rest.
sealed partial class OuterClothes(string name, Body body) : Garment(name, body)
{
    static readonly Dictionary<int, Action<OuterClothes>> women = new()
    {
        [2] = g => g.BikerJacket(),
        [3] = g => g.Blazer(),
        [4] = g => g.LongCardigan(),
        [5] = g => g.DenimWaistcoat(),
        [6] = g => g.Bolero(),
        [7] = g => g.SwingCoat(),
        [8] = g => g.FringedWaistcoat(),
        [9] = g => g.TrenchCoat(),
        [10] = g => g.Patchwork(),
        [11] = g => g.GiantButtonCoat(),
        [12] = g => g.BodyWarmer(),
        [13] = g => g.RainJacket(),
        [14] = g => g.TrackJacket(),
        [15] = g => g.CollegeJacket(),
        [16] = g => g.FurJacket(),
        [17] = g => g.SparklingJacket(),
        [18] = g => g.DuffelCoat(),
        [19] = g => g.PatchedCardigan(),
        [20] = g => g.FleeceDenim(),
        [21] = g => g.Overshirt(),
    };

    static readonly Dictionary<int, Action<OuterClothes>> men = new()
    {
        [2] = g => g.Blazer(),
        [3] = g => g.LeatherJacket(),
        [4] = g => g.ButtonedCardigan(),
        [5] = g => g.DenimWaistcoat(),
        [6] = g => g.TweedJacket(),
        [7] = g => g.SailorCoat(),
        [8] = g => g.FringedWaistcoat(),
        [9] = g => g.Poncho(),
        [10] = g => g.Overcoat(),
        [11] = g => g.Patchwork(),
        [12] = g => g.DabbedVelvet(),
        [13] = g => g.BodyWarmer(),
        [14] = g => g.RainJacket(),
        [15] = g => g.TrackJacket(),
        [16] = g => g.CollegeJacket(),
        [17] = g => g.DinnerJacket(),
        [18] = g => g.FluffyCollarCoat(),
        [19] = g => g.DuffelCoat(),
        [20] = g => g.CorduroyJacket(),
        [21] = g => g.FleeceDenim(),
    };

    public static IEnumerable<Part> Women() => Make(women, number => new OuterClothes($"clothing_outer_female{number:00}", Body.Female));
    public static IEnumerable<Part> Men() => Make(men, number => new OuterClothes($"clothing_outer_male{number:00}", Body.Male));

    double Short => Woman ? 566 : 612;

    /// Open jacket with the given gap.
    void Open((Pt[] Near, Pt[] Far) edges, double hem = 650, double loose = 8, double flare = 0, Tone? cloth = null, double armLoose = 0, double sleeve = 1, bool fluffy = false) =>
        Coat(edges.Near, edges.Far, loose, hem, flare, cloth, sleeve: sleeve, armLoose: armLoose, fluffy: fluffy);

    /// Where the far front of a closed jacket lies on the near one.
    void Overlap(double top) => Part.Ink([A(.02, top), A(.02, (top + 650) / 2), A(.02, 650)], 3, .9, .9);

    void Slit(double u1, double y1, double u2, double y2) => Part.Ink([A(u1, y1), A(u2, y2)], 5, .9, .9, Seam);

    void Blazer()
    {
        if (Woman)
        {
            Coat([A(-.3, 376), A(-.3, 430), A(-.02, 508), A(-.02, 570), C(-.2, 650)], [A(.34, 376), A(.36, 430), A(.1, 508), A(.12, 570), C(.3, 650)], 8, flare: 12);
            Lapels(504, .05);
            Slit(-.86, 566, -.46, 572);
            Slit(.52, 572, .86, 566);
            Part.Plain(() => Stud(A(-.02, 522), 5, Dyes.Dark));
            return;
        }
        Jacket();
        Slit(.48, 470, .78, 464);
        Part.Plain(() => { foreach (double y in new[] { 541, 584 }) Stud(A(-.05, y), 5, Dyes.Dark); });
    }

    /// A man's tailored jacket with lapels.
    void Jacket(Tone? cloth = null, Tone? lapels = null, Action? print = null)
    {
        Coat([A(-.3, 376), A(-.3, 430), A(0, 530), A(0, 590), C(-.12, 650)], [A(.32, 376), A(.34, 430), A(.08, 530), A(.1, 590), C(.22, 650)], 8, cloth: cloth);
        print?.Invoke();
        Lapels(522, .04, 430, lapels ?? cloth);
    }

    /// Sleeveless denim with studs and patches.
    void DenimWaistcoat()
    {
        double hem = Short;
        var (near, far) = Gap(.34, .4, .38, .4, hem);
        Vest(near, far, 7, hem, cloth: Dyes.Leather);
        // Frayed armholes.
        for (int side = 0; side < 2; side++)
        {
            double s = side == 0 ? -1 : 1;
            for (int i = 0; i < 11; i++)
            {
                var (at, _) = Along([Body.OnShoulder(side, .62, 5), A(s * .86, 412), (Body.Edge(438, side) + s * 7, Woman ? 436 : 450)], .06 + i * .088);
                Part.Ink([at.Move(-s * 2, 0), at.Move(s * (4 + i % 3 * 2), 3 - i % 2 * 5)], 3, .9, .2, i % 2 == 0 ? Dyes.Leather.Base : Dyes.Leather.Shade);
            }
        }
        Print(() =>
        {
            for (int s = -1; s <= 1; s += 2)
            {
                Stitches(A(s * .46, 440), A(s * .98, 436), 6);
                Stitches(A(s * .6, 446), A(s * .56, hem - 14), 6);
            }
            Part.Fill(Band(hem - 17, 22), Dyes.Grey.Base).Ink([A(-1.2, hem - 17), A(0, hem - 10), A(1.2, hem - 17)], 2.4, .9, .9);
        });
        PointedCollar(Dyes.Grey);
        Part.Plain(() =>
        {
            Part.Inside(Fronts);
            Small(Flash(A(.72, 478), .62), Dyes.Yellow, 2, 1.8);
            var heart = A(-.7, 474);
            Small(Loop((heart.X, heart.Y + 15, "c"), (heart.X - 15, heart.Y - 3), (heart.X - 7, heart.Y - 13), (heart.X, heart.Y - 6, "c"), (heart.X + 7, heart.Y - 13), (heart.X + 15, heart.Y - 3)), Dyes.Red, 3, 1.8);
            var star = A(-.74, 526);
            Small(Star(star, 12), Dyes.White, 2, 1.8);
            Part.End();
            for (int side = 0; side < 2; side++)
                for (double t = .3; t < .6; t += .11) Stud(Body.OnShoulder(side, t, -6), 3.6, Dyes.Silver, 1.2);
            for (double y = 452; y < hem - 20; y += 30) Stud(A(-.46, y), 3.2, Dyes.Gold, 1.2);
        });
    }

    /// Shirt-like collar of an open jacket.
    void PointedCollar(Tone cloth, double drop = 0)
    {
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .95, 335), A(s * .24 + .03, 372), C(s * .34 + .03, 412 + drop), C(s * .66 + .03, 396 + drop), N(s * 1.5, 354) with { Corner = true }, N(s * 1.2, 338)), cloth, (-4, -3), 2, (.8, 1));
    }

    /// Suede with fringes.
    void FringedWaistcoat()
    {
        double hem = Woman ? 556 : 592;
        var (near, far) = Gap(.3, .42, .44, .56, hem);
        Vest(near, far, 7, hem, cloth: Dyes.Leather);
        Print(() =>
        {
            for (int s = -1; s <= 1; s += 2) Part.Ink([A(s * .3, 380), A(s * .46 + .03, 440), A(s * .5 + .03, hem)], 3, .5, .5, Seam);
        });
        double y = Woman ? 444 : 458;
        Part.Inside((string[])[Fronts[0], Poly((0, y), (480, y), (480, 700), (0, 700))]);
        Fringe((Body.Edge(y, 0) - 6, y), A(-.4, y + 4), 38, 2, Dyes.Leather);
        Fringe(A(.47, y + 4), (Body.Edge(y, 1) + 6, y), 38, 2, Dyes.Leather);
        Part.End();
        Fringe((Body.Edge(hem, 0) - 6, hem - 3), A(-.53, hem - 1), 46, 1, Dyes.Leather);
        Fringe(A(.59, hem - 1), (Body.Edge(hem, 1) + 6, hem - 3), 46, 1, Dyes.Leather);
        Part.Plain(() =>
        {
            foreach (int s in new[] { -1, 1 })
                for (int i = 0; i < 4; i++) Stud(A(s * (.84 - i * .12) + .02, y - 10 + i * 1.2), 3.8, i % 2 == 0 ? Dyes.Teal : Dyes.Orange, 1.3);
        });
    }

    /// Patchwork.
    void Patchwork()
    {
        var (near, far) = Gap(.3, .34, .26, .34);
        Coat(near, far, 8);
        (Tone Cloth, int Kind)[] cloths = [(Dyes.Red, 0), (Dyes.Yellow, 1), (Dyes.Teal, 2), (Dyes.Purple, 1), (Dyes.Orange, 2), (Dyes.Blue, 0), (Dyes.Green, 1), (Dyes.Pink, 2), (Dyes.Pearl, 1)];
        double size = Woman ? 42 : 50;
        PlainPrint(() =>
        {
            // One shape for all patches of a cloth: there are a hundred.
            var patches = new List<(double X, double Y, int Cloth)>();
            for (int row = 0; 326 + row * size < 650; row++)
                for (double x = 30 + row % 2 * size * .4, i = 0; x < 425; x += size, i++) patches.Add((x, 326 + row * size, (row * 4 + (int)i * 7 + row * row) % cloths.Length));
            foreach (var patch in patches.GroupBy(patch => patch.Cloth))
            {
                var (cloth, kind) = cloths[patch.Key];
                Scatter(patch.Select(at => Poly((at.X, at.Y), (at.X + size, at.Y), (at.X + size, at.Y + size), (at.X, at.Y + size))), cloth.Base);
                if (kind == 0) Scatter(patch.SelectMany(at => Enumerable.Range(0, 4).Select(k => at.X + 4 + k * size / 4).Select(x => Poly((x, at.Y), (x + 4, at.Y), (x + 4, at.Y + size), (x, at.Y + size)))), cloth.Shade);
                if (kind == 1) Scatter(patch.SelectMany(at => Enumerable.Range(0, 8).Select(k => Oval(at.X + size * (.2 + k % 3 * .3), at.Y + size * (.2 + k / 3 * .3), 2.7, 2.7))), cloth.Shade);
            }
            Scatter(patches.SelectMany(at => (string[])[Poly((at.X - 1, at.Y - 1), (at.X + size, at.Y - 1), (at.X + size, at.Y + 1), (at.X - 1, at.Y + 1)), Poly((at.X - 1, at.Y), (at.X + 1, at.Y), (at.X + 1, at.Y + size), (at.X - 1, at.Y + size))]), Part.Ink0);
            // The shadow side, as on every cloth.
            Part.Fill(Loop((Body.Edge(440, 1) - 2, 440, "c"), (Body.Edge(520, 1) - 9, 520), (Body.Edge(600, 1) - 9, 600), (Body.Edge(660, 1) - 9, 660, "c"), (460, 660, "c"), (460, 440, "c")), Part.Ink0, .16);
        });
        FrontBands([(.32, 376), (.37, 430), (.29, Woman ? 512 : 530), (.37, 660)], .03, Dyes.Grey, 7);
    }

    /// Quilted, without sleeves.
    void BodyWarmer()
    {
        double hem = Woman ? 592 : 626;
        var (near, far) = Closed(376, hem);
        Vest(near, far, 11, hem, wide: .78);
        Print(() =>
        {
            for (double y = 400; y < hem; y += 31)
            {
                Part.Ink([A(-1.3, y), A(-.5, y + 9), A(.02, y + 5)], 3.4, .6, .6, Seam).Ink([A(.02, y + 5), A(.56, y + 9), A(1.3, y)], 3.4, .6, .6, Seam);
                Part.Ink([A(-.9, y + 13), A(-.66, y + 12), A(-.4, y + 15)], 4, 0, 0, "#ffffff");
                Part.Ink([A(-.6, y + 9), A(-.62, y + 15)], 2.2, .6, 0, Seam).Ink([A(.6, y + 9), A(.63, y + 15)], 2.2, .6, 0, Seam);
            }
        });
        HighNeck(328, 372, 0, wide: 1.24);
        Zip(352, hem);
        Part.Plain(() => { foreach (int s in new[] { -1, 1 }) Part.Ink([A(s * .44, hem - 56), A(s * .72, hem - 30)], 5, .9, .9).Ink([A(s * .44, hem - 56), A(s * .72, hem - 30)], 2, .9, .9, Dyes.Silver.Base); });
    }

    void Zip(double top, double hem, double u = .02)
    {
        Part.Plain(() =>
        {
            Part.Ink([A(u, top), A(u, (top + hem) / 2), A(u, hem)], 7, .95, .95).Ink([A(u, top), A(u, (top + hem) / 2), A(u, hem)], 3.2, .95, .95, Dyes.Silver.Base);
            var at = A(u, top + 2);
            Small(Poly((at.X - 3, at.Y), (at.X + 3, at.Y), (at.X + 4.4, at.Y + 19), (at.X - 4.4, at.Y + 19)), Dyes.Silver, 2, 1.6);
        });
    }

    /// Rain jacket, hood down.
    void RainJacket()
    {
        double hem = Woman ? 622 : 640;
        var (near, far) = Closed(392, hem);
        Coat(near, far, 10, hem, 10, armLoose: 2);
        string flap = Loop(C(-.06, 392), C(.16, 392), C(.15, 520), C(.16, hem), C(-.06, hem), C(-.05, 520));
        Part.Form(flap, Tone.Cloth, (-4, 0), 2, (.8, 1));
        for (int s = -1; s <= 1; s += 2)
        {
            double u = s * .56 + .02, y = Woman ? 566 : 580;
            Small(Loop(C(u - .24, y), C(u + .24, y), C(u + .23, y + 12), A(u, y + 17), C(u - .23, y + 12)), Tone.Cloth, 3);
        }
        Part.Ink([Body.OnArm(0, .18, .45), Body.OnArm(0, .36, .55), Body.OnArm(0, .56, .5)], 7, 0, 0, "#ffffff");
        Part.Ink([A(-.84, 446), A(-.8, 478), A(-.74, 506)], 6, 0, 0, "#ffffff").Ink([A(.36, 420), A(.38, 450), A(.36, 474)], 5, 0, 0, "#ffffff");
        Hood();
        Part.Plain(() =>
        {
            foreach (double y in new[] { 420, 464, 508, 552, 596 }) Stud(A(.05, y), 4.6, Dyes.Silver, 1.4);
            foreach (int s in new[] { -1, 1 })
            {
                Part.Ink([N(s * .42, 392), N(s * .5, 414), N(s * .44, 434)], 5, .9, .9).Ink([N(s * .42, 392), N(s * .5, 414), N(s * .44, 434)], 2.2, .9, .9, Dyes.White.Base);
                Stud(N(s * .44, 438), 4, Dyes.White, 1.3);
            }
        });
    }

    /// One broad stripe down the sleeves, and a thin one.
    void TrackJacket()
    {
        double hem = Woman ? 590 : 626;
        Pt[] near = [A(-.28, 376), A(-.2, 430), A(.04, 486), C(.06, hem)], far = [A(.34, 376), A(.28, 430), A(.04, 486), C(.02, hem)];
        Coat(near, far, 8, hem);
        OnSleeves(side =>
        {
            foreach (var (across, width) in new[] { (.1, 3.0), (.5, 13.0) }) Part.Ink([.. Enumerable.Range(0, 9).Select(i => Body.OnArm(side, .06 + i * .115, across, 6))], width, .95, .95, Dyes.Deep.Base);
        });
        Darts();
        Print(() =>
        {
            Part.Fill(Band(hem - 18, 24), Dyes.Deep.Base);
            foreach (int s in new[] { -1, 1 }) Part.Fill(Loop(C(s * .2, 350), C(s * 1.5, 350), C(s * 1.5, 426), A(s * .9, 430), C(s * .26, 440)), Dyes.Deep.Base);
        }, true);
        for (int s = 1; s >= -1; s -= 2)
            Part.Form(Loop(NC(s * .9, 330), A(s * .2 + .03, 384), C(s * .2 + .04, 424), A(s * .42 + .03, 392), N(s * 1.5, 358), NC(s * 1.26, 336)), Dyes.Deep, (-4, -3), 2, (.8, 1));
        Zip(486, hem, .03);
    }

    /// Contrasting sleeves, ribbed edges, one badge.
    void CollegeJacket()
    {
        double hem = Woman ? 584 : 620;
        var (near, far) = Gap(.3, .32, .26, .28, hem);
        Coat(near, far, 9, hem, cloth: Dyes.Grey, sleeveCloth: Tone.Cloth);
        SleeveSeam(0, Tone.Cloth);
        SleeveSeam(1, Tone.Cloth);
        Ribs(hem - 20, 26);
        for (int s = 1; s >= -1; s -= 2)
        {
            Part.Form(Loop(NC(s * .98, 328), N(s * .94, 352), C(s * .3 + .03, 392), A(s * .44 + .03, 384), N(s * 1.5, 356), NC(s * 1.34, 334)), Tone.Cloth, (-3, -3), 2, (.8, 1));
            Part.Ink([N(s * 1.16, 334), N(s * 1.2, 356), A(s * .35 + .03, 384)], 4, .9, .5, Dyes.Deep.Base);
        }
        foreach (int s in new[] { -1, 1 }) Part.Ink([A(s * .5 + .03, hem - 60), A(s * .78, hem - 32)], 6.4, .9, .9).Ink([A(s * .5 + .03, hem - 60), A(s * .78, hem - 32)], 3, .9, .9, Tone.Cloth.Base);
        Part.Plain(() =>
        {
            var at = A(-.62, 456);
            double r = Woman ? 15 : 19;
            Small(Star(at, r), Dyes.Yellow, 3, 2.2);
            for (double y = 402; y < hem - 24; y += 36) Stud(A(.35, y), 4.2, Dyes.Silver, 1.3);
        });
    }

    /// Where sleeve and front are of different cloths: the front reaches over the shoulder, so its end is covered again.
    void SleeveSeam(int side, Tone sleeve)
    {
        double s = side == 0 ? -1 : 1;
        Pt tip = Body.Tip(side);
        Pt[] seam = [Body.OnShoulder(side, .94, 9), (tip.X - s * 8, 402), (Body.Edge(430, side) + s * 4, 436)];
        Part.Inside(Fronts[side]).Fill(Loop([seam[0] with { Corner = true }, seam[1], seam[2] with { Corner = true }, (tip.X + s * 60, 436, "c"), (tip.X + s * 60, 340, "c")]), sleeve.Base).End();
        Part.Ink(seam, 3.2, .9, .7);
        Darts();
    }

    /// Ribbed hem with a stripe.
    void Ribs(double y, double height)
    {
        Part.Inside(Fronts).Fill(Band(y, height), Tone.Cloth.Base).Fill(Band(y + height * .3, height * .22), Dyes.Deep.Base);
        for (int i = -14; i <= 14; i++) Part.Ink([A(i / 12.0, y + 4), A(i / 12.0, y + height)], 2, .8, .8, Seam);
        Part.Ink([A(-1.2, y), A(0, y + 7), A(1.2, y)], 2.8, .9, .9).End();
    }

    /// Toggles and cords.
    void DuffelCoat()
    {
        var (near, far) = Closed(394);
        Coat(near, far, 10, flare: 12, armLoose: 3);
        Overlap(394);
        Part.Ink([A(-1.1, 428), A(-.5, 438), A(.0, 434)], 3, .6, .6, Seam).Ink([A(.04, 434), A(.56, 438), A(1.1, 428)], 3, .6, .6, Seam);
        for (int s = -1; s <= 1; s += 2)
        {
            double u = s * .58 + .02;
            Small(Loop(C(u - .27, 572), C(u + .27, 572), C(u + .27, 660), C(u - .27, 660)), Tone.Cloth, 4);
            Small(Loop(C(u - .29, 566), C(u + .29, 566), C(u + .29, 586), A(u, 593), C(u - .29, 586)), Tone.Cloth, 3);
        }
        Hood();
        Part.Plain(() =>
        {
            foreach (double y in new[] { 424, 470, 516 })
            {
                foreach (int s in new[] { -1, 1 })
                {
                    Pt[] cord = [A(.02 + s * .06, y), A(.02 + s * .2, y - 4), A(.02 + s * .34, y + 1)];
                    Part.Ink(cord, 6.6, .9, .9).Ink(cord, 3.4, .9, .9, Dyes.Pearl.Base);
                    var at = A(.02 + s * .37, y + 1);
                    Small(Poly((at.X - 6, at.Y - 7), (at.X + 6, at.Y - 7), (at.X + 6, at.Y + 7), (at.X - 6, at.Y + 7)), Dyes.Brown, 2, 1.6);
                }
                var toggle = A(.02, y);
                Small(Tube([(toggle.X - 12, toggle.Y + 2), (toggle.X, toggle.Y), (toggle.X + 12, toggle.Y - 2)], [3.4, 5.6, 3.4]), Dyes.Wood, 2.4, 1.8);
            }
        });
    }

    /// Denim with a fleece collar.
    void FleeceDenim()
    {
        double hem = Woman ? 580 : 616;
        var (near, far) = Gap(.34, .36, .34, .36, hem);
        Coat(near, far, 9, hem, cloth: Dyes.Leather);
        Print(() =>
        {
            for (int s = -1; s <= 1; s += 2)
            {
                Part.Ink([A(s * .4 + .03, 436), A(s * .7, 441), A(s * 1.1, 434)], 2.6, .8, .8);
                Stitches(A(s * .4 + .03, 441), A(s * 1.05, 439), 6, Dyes.Deep.Base);
                Stitches(A(s * .86, 446), A(s * .72, hem - 20), 6);
                Stitches(A(s * .54 + .02, 446), A(s * .54 + .02, hem - 20), 6);
                Stitches(A(s * .42 + .03, 400), A(s * .41 + .03, hem - 20), 6);
            }
            Part.Fill(Band(hem - 18, 22), Dyes.Grey.Base).Ink([A(-1.2, hem - 18), A(0, hem - 11), A(1.2, hem - 18)], 2.4, .9, .9);
        }, true);
        for (int s = -1; s <= 1; s += 2)
        {
            double u = s * .68 + .02;
            Small(Loop(C(u - .19, 452), C(u + .19, 452), C(u + .19, 466), C(u, 475), C(u - .19, 466)), Dyes.Leather, 3);
        }
        Part.Plain(() =>
        {
            for (int s = 1; s >= -1; s -= 2)
            {
                Pt[] rim = [N(s * 1.1, 344), N(s * 1.46, 358), A(s * .7 + .03, 402), A(s * .46 + .03, 428), A(s * .33 + .03, 404), A(s * .27 + .03, 374)];
                Part.Form(Fluffy(Loop([.. rim, N(s * .98, 350)]), rim, 7), Dyes.Pearl, (-5, -4), 2.2, (.8, 1));
                foreach (var (u, y) in new[] { (.42, 384.0), (.52, 398), (.44, 412) }) Part.Ink([A(s * u + .01, y), A(s * u + .05, y + 3), A(s * u + .08, y)], 2.2, .3, .3, Dyes.Pearl.Shade);
            }
            for (double y = 448; y < hem - 12; y += 32) Stud(A(-.38, y), 4, Dyes.Gold, 1.3);
            foreach (int s in new[] { -1, 1 }) Stud(A(s * .68 + .02, 467), 2.8, Dyes.Gold, 1.1);
        });
    }

    /// Oval patch on the elbow: half of it belongs to each part of the sleeve, so that it bends with the arm.
    void ElbowPatches(Tone tone)
    {
        Part.Plain(() =>
        {
            for (int side = 0; side < 2; side++)
            {
                Part.Inside(Body.Sleeve(side, Body.ElbowAt + .04, 6));
                Patch(side);
                Part.End();
            }
            OnForearms(Patch);
        });

        void Patch(int side)
        {
            double w = Woman ? 7.5 : 10;
            Small(Tube([Body.OnArm(side, .54, .42, 6), Body.OnArm(side, Body.ElbowAt, .5, 6), Body.OnArm(side, .7, .42, 6)], [w * .8, w, w * .8]), tone, 3, 2);
        }
    }
}
