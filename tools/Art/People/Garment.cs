using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// One piece of clothing while it is made: its picture, the body it is cut to, and the steps that all clothes share.
class Garment(string name, Body body)
{
    protected const string Seam = Dyes.Seam;

    public Part Part { get; private set; } = new(name);
    public Body Body => body;
    protected bool Woman => body.Woman;

    /// The trunk's outline, for prints and pockets.
    public string Trunk { get; private set; } = "";
    string[] sleeves = [], yokes = [];

    /// Sleeves below the elbows: outlines and pictures. Empty for short sleeves.
    string[] forearms = [];
    Part[] forearmParts = [];

    public IEnumerable<Part> Parts => [Part, .. forearmParts];

    /// Draws a list of garments. `begin` makes an empty one with name and body.
    protected static IEnumerable<Part> Make<TKey, T>(Dictionary<TKey, Action<T>> list, Func<TKey, T> begin) where TKey : notnull where T : Garment
    {
        return list.SelectMany(item =>
        {
            var garment = begin(item.Key);
            item.Value(garment);
            return garment.Parts;
        });
    }

    protected string[] Fronts { get; private set; } = [];
    double ease;

    // ---- places

    /// Place on the chest, see Body.At. C: the same as a corner.
    public Pt A(double u, double y) => body.At(u, y);
    protected Pt C(double u, double y) => body.At(u, y) with { Corner = true };
    /// Place round the neck: u = -1 and 1 are where a collar leaves the neck.
    protected Pt N(double u, double y) => (body.Collar.Middle + u * body.Collar.Half, y);
    protected Pt NC(double u, double y) => N(u, y) with { Corner = true };

    protected Pt[] Crew => RoundNeck(384, .08);
    protected Pt[] Wide => RoundNeck(383, .3);
    protected Pt[] Scoop => RoundNeck(410, .28, .8);

    /// Neckline down to `bottom`, for a garment that leaves the shoulders at `start`. `full`: .7 is shallow, .9 a deep U.
    protected Pt[] RoundNeck(double bottom, double start, double full = .7)
    {
        Pt a = body.OnShoulder(0, start, 3), b = body.OnShoulder(1, start, 3);
        double half = (b.X - a.X) / 2, middle = a.X + half + 2, top = (a.Y + b.Y) / 2, depth = bottom - top;
        return [(middle - half * .66, top + depth * full), (middle, bottom), (middle + half * .64, top + depth * full)];
    }
    /// Under a polo neck.
    protected Pt[] Throat => [A(-.2, 362), A(0, 368), A(.2, 362)];
    protected Pt[] ShirtNeck => [A(-.3, 366), C(.02, 384), A(.3, 366)];

    // ---- sewing

    /// The order of every garment and of the body: sleeves down to the elbow, then trunk. Forearms are drawn apart.
    public void Wear(string trunk, string[] arms, Tone? cloth = null, double loose = 4)
    {
        var tone = cloth ?? Tone.Cloth;
        (Trunk, ease) = (trunk, loose);
        arms = sleeves = Bend(arms, tone);
        yokes = [.. arms.Select((_, side) => body.Yoke(side, .1, loose, loose * .75))];
        Part.Outline((string[])[.. arms, .. yokes, trunk]);
        Arms(tone);
        Part.Form(trunk, tone, (0, 0), 0).Inside(trunk);
        FarShade(tone);
        Part.End();
        if (arms.Length > 0) Darts();
    }

    /// Top or dress with sleeves down to `sleeve` (0: none, with armholes).
    protected void Top(Pt[] neckline, double sleeve, double start = .1, double loose = 4, double cuff = 0, double flare = 0, Tone? cloth = null,
        double armLoose = 0)
    {
        loose = Math.Min(loose, room - 2.5);
        string trunk = body.Trunk(neckline, start, loose, flare, bare: sleeve > 0 ? 0 : 13);
        Wear(trunk, sleeve > 0 ? [Sleeve(0, sleeve, loose + 1 + armLoose, cuff), Sleeve(1, sleeve, loose + 1 + armLoose, cuff)] : [], cloth, loose);
    }

    /// Widest sleeve that fits under a jacket.
    const double room = 8.5;

    protected string Sleeve(int side, double to, double loose, double cuff = 0)
    {
        cuff = Math.Min(cuff, 3);
        return body.Sleeve(side, to, Math.Min(loose, room - cuff), cuff);
    }

    /// Open jacket: sleeves, then the two fronts. The inner clothes show between them.
    protected void Coat(Pt[] near, Pt[] far, double loose = 8, double hem = 650, double flare = 0, Tone? cloth = null, double start = .1,
        Tone? sleeveCloth = null, double sleeve = 1, double cuff = 0, double armLoose = 0, bool fluffy = false)
    {
        var tone = cloth ?? Tone.Cloth;
        Fronts = [body.Panel(0, near, start, loose, hem, flare), body.Panel(1, far, start, loose, hem, flare)];
        sleeves = [body.Sleeve(0, sleeve, room + .5 + armLoose, cuff), body.Sleeve(1, sleeve, room + .5 + armLoose, cuff)];
        if (fluffy)
        {
            Fronts = [Fluffy(Fronts[0], near), Fluffy(Fronts[1], far)];
            for (int side = 0; side < 2; side++)
                sleeves[side] = Fluffy(sleeves[side], [.. Enumerable.Range(1, 9).Select(i => body.OnArm(side, i * sleeve / 9, 1, 7 + armLoose))]);
        }
        yokes = [body.Yoke(0, .1, loose, 6), body.Yoke(1, .1, loose, 6)];
        ease = loose;
        sleeves = Bend(sleeves, sleeveCloth ?? tone);

        Part.Inside(Away(8)).Outline((string[])[.. sleeves, .. yokes]).End();
        Part.Outline(Fronts);
        Part.Inside(Away(8));
        Arms(sleeveCloth ?? tone);
        Part.End();
        // The sides of the fronts show again below the armpits.
        Part.Inside(Poly((0, body.Armpit.Far + 14), (480, body.Armpit.Far + 14), (480, 700), (0, 700))).Outline(Fronts).End();
        ShadeFronts(tone);
        Darts();
    }

    /// A shape with soft bumps along a line.
    protected static string Fluffy(string shape, Pt[] edge, double size = 11)
    {
        int n = Math.Max(2, (int)(edge.Zip(edge.Skip(1), (a, b) => Math.Sqrt((a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y))).Sum() / size / 1.25));
        return Join([shape, .. Enumerable.Range(0, n + 1).Select(i =>
        {
            var (at, _) = Along(edge.Select(p => p with { Corner = false }), i / (double)n);
            double r = size * (.85 + .3 * (i * 7 % 5) / 4);
            return Oval(at.X, at.Y, r, r);
        })]);
    }

    /// Front edges of an open jacket: half of the gap at neck, chest, waist and hem, and where its middle lies.
    protected (Pt[] Near, Pt[] Far) Gap(double neck, double chest, double waist, double low, double hem = 650)
    {
        const double middle = .03;
        Pt[] Edge(int s) => [A(s * neck + middle, 376), A(s * chest + middle, 430), A(s * waist + middle, Woman ? 512 : 530), C(s * low + middle, hem)];
        return (Edge(-1), Edge(1));
    }

    /// Front edges of a closed jacket; the far front lies on top. `top`: where the neck closes.
    protected (Pt[] Near, Pt[] Far) Closed(double top = 390, double hem = 650) =>
        ([A(-.26, top - 22), C(.1, top), C(.1, hem)], [A(.3, top - 23), C(.02, top), C(.02, hem)]);

    /// Waistcoat: two fronts with armholes.
    protected void Vest(Pt[] near, Pt[] far, double loose = 7, double hem = 650, Tone? cloth = null, double wide = .62)
    {
        Fronts = [body.Vest(0, near, loose, hem, wide), body.Vest(1, far, loose, hem, wide)];
        ease = loose;
        Part.Outline(Fronts);
        ShadeFronts(cloth ?? Tone.Cloth);
    }

    void ShadeFronts(Tone tone)
    {
        Part.Form(Fronts[0], tone, (-5, -3), 0).Form(Fronts[1], tone, (0, 0), 0).Inside(Fronts[1]);
        FarShade(tone);
        Part.End();
    }

    /// Everywhere but the trunk below the armpits. A jacket lies above the inner clothes, so its lower arms must end at their sides.
    string Away(double gap)
    {
        var heights = Enumerable.Range(0, 12).Select(i => 440.0 + 20 * i).ToArray();
        return Poly([(-50, 0), (530, 0), (530, 700), .. heights.Reverse().Select(y => (Pt)(body.Edge(y, 1) + gap, y)),
            .. heights.Select(y => (Pt)(body.Edge(y, 0) - gap, y)), (-50, 700)]);
    }

    void Arms(Tone tone)
    {
        if (sleeves.Length == 0) return;
        Part.Fill(yokes[1], tone.Base);
        foreach (string sleeve in sleeves) FillSleeve(sleeve, sleeve, tone);
        Part.Fill(yokes[0], tone.Base);
    }

    /// Draws what hangs below the elbows as pictures of its own, and returns the rest. Both end round at the elbow, and the
    /// lower one has no line there: turned by any angle, the two melt into one sleeve.
    protected string[] Bend(string[] arms, Tone? cloth)
    {
        string[] upper = [.. arms], lower = ["", ""], cloths = ["", ""];
        for (int side = 0; side < arms.Length; side++)
        {
            var (x, y, half) = body.Elbow(side);
            using var across = SkiaSharp.SKPath.ParseSvgPathData(Common(arms[side], Box(x, y + half + 4, 400, 1)));
            if (across.IsEmpty) continue;
            using var atElbow = SkiaSharp.SKPath.ParseSvgPathData(Common(arms[side], Box(x, y, 400, 1)));
            var joint = atElbow.TightBounds;
            string hanging = Common(arms[side], Box(x, y + 250, 400, 500));
            upper[side] = Rounded(Cut(arms[side], Box(x, y + 250, 400, 500)), joint.MidX, y, joint.Width / 2);
            lower[side] = Rounded(hanging, joint.MidX, y, joint.Width / 2);
            // A little smaller, so that no plain rim shows around a print.
            cloths[side] = Rounded(hanging, joint.MidX, y, joint.Width / 2 - .9);
        }
        if (lower.Any(shape => shape == "")) return upper;

        forearms = lower;
        forearmParts = [new(name + "_near", height: 720), new(name + "_far", height: 720)];
        if (cloth is { } tone) OnForearms(side => Limb(side, cloths[side], tone), false);
        return upper;
    }

    /// Adds the round end. Joining two shapes whose edges touch can lose one of them: then it is tried a hair larger.
    static string Rounded(string shape, double x, double y, double radius)
    {
        for (double more = 0; more < 1; more += .15)
        {
            string made = Join(shape, Oval(x, y, radius + more, radius + more));
            using var path = SkiaSharp.SKPath.ParseSvgPathData(made);
            using var before = SkiaSharp.SKPath.ParseSvgPathData(shape);
            var (all, old) = (path.TightBounds, before.TightBounds);
            if (all.Top <= Math.Min(old.Top, y - radius) + 1 && all.Bottom >= Math.Max(old.Bottom, y + radius) - 1) return made;
        }
        throw new InvalidOperationException($"no round end fits the sleeve at {x:0}, {y:0}");
    }

    void Limb(int side, string shape, Tone tone)
    {
        var (x, y, _) = body.Elbow(side);
        string below = Box(x, y + 250, 400, 500);
        Part.Inside(below).Outline(shape).End();
        FillSleeve(shape, Common(shape, below), tone);
    }

    /// Cloth of a sleeve. Its shade goes on top of the base: below it, it would shine through as a hairline where the sleeve melts into
    /// the shoulder.
    void FillSleeve(string sleeve, string shaded, Tone tone)
    {
        const string rest = "M-900-900H1400V1600H-900Z";
        Part.Fill(sleeve, tone.Base).Inside(shaded)
            .Fill(rest + sleeve, tone.Shade, more: " fill-rule=\"evenodd\" transform=\"translate(-7 -2)\"").End();
    }

    protected static string Box(double x, double y, double width, double height) =>
        Poly((x - width / 2, y - height / 2), (x + width / 2, y - height / 2), (x + width / 2, y + height / 2), (x - width / 2, y + height / 2));

    /// Draws on the sleeves below the elbows, if they reach so far.
    protected void OnForearms(Action<int> draw, bool inside = true)
    {
        var main = Part;
        for (int side = 0; side < forearmParts.Length; side++)
        {
            Part = forearmParts[side];
            if (main.IsPlain) Part.Plain(Draw); else Draw();

            void Draw()
            {
                if (inside) Part.Inside(forearms[side]);
                draw(side);
                if (inside) Part.End();
            }
        }
        Part = main;
    }

    /// Draws a detail of both sleeves, whose lower end is at `t`, where it belongs.
    protected void OnBothSleeves(double t, Action<int> draw)
    {
        if (t > Body.ElbowAt + .04) OnForearms(draw, false);
        else for (int side = 0; side < 2; side++) draw(side);
    }

    /// Shadow edge of the trunk: starts as a point under the far arm.
    void FarShade(Tone tone)
    {
        double top = body.Armpit.Far;
        var rows = Enumerable.Range(0, 9).Select(i => (Y: top + (660 - top) * i / 8, I: i)).ToArray();
        Pt[] outer = [.. rows.Select(r => new Pt(body.Edge(r.Y, 1) + ease + 16, r.Y, r.I is 0 or 8))];
        Pt[] inner = [.. rows.Select(r => new Pt(body.Edge(r.Y, 1) + ease - 12 * Math.Min(1, .2 + r.I / 2.5), r.Y, r.I is 0 or 8))];
        Part.Fill(Loop([.. outer, .. inner.Reverse()]), tone.Shade);
    }

    /// Crease from the armpit upwards, where trunk and arm part.
    protected void Darts()
    {
        double y = body.Armpit.Near + 12;
        for (int side = 0; side < 2; side++)
        {
            double s = side == 0 ? 1 : -1, x = body.Edge(y, side) - s * (ease + 1.6);
            Part.Ink([(x, y + 12), (x + .5 * s, y - 4), (x + 9 * s, y - 28)], 4.4, .7, 0, bulge: .25);
        }
    }

    // ---- prints

    /// Draws a print on the whole garment.
    protected void Print(Action draw, bool trunkOnly = false)
    {
        bool coat = Fronts.Length > 0;
        if (!trunkOnly && sleeves.Length > 0)
        {
            if (coat) Part.Inside(Away(ease + 3.2));
            Part.Inside((string[])[.. sleeves, .. yokes]);
            draw();
            Part.End();
            if (coat) Part.End();
            OnForearms(_ => draw());
        }
        Part.Inside(coat ? Fronts : [Trunk]);
        if (trunkOnly && sleeves.Length > 0) Part.Inside(Loop([.. ArmSeam(0), .. ArmSeam(1).Reverse()]));
        draw();
        if (trunkOnly && sleeves.Length > 0) Part.End();
        Part.End();
        if (sleeves.Length > 0) Darts();
    }

    /// A print in untinted colours.
    protected void PlainPrint(Action draw) => Part.Plain(() => Print(draw));

    /// Draws a print on each sleeve, down from its seam.
    protected void OnSleeves(Action<int> draw)
    {
        if (Fronts.Length > 0) Part.Inside(Away(ease + 3.2));
        for (int side = 0; side < 2; side++)
        {
            Part.Inside((string[])[sleeves[side], yokes[side]]);
            Part.Inside(Loop([.. ArmSeam(side), (side == 0 ? -20 : 500, 660, "c"), (side == 0 ? -20 : 500, 330, "c")]));
            draw(side);
            Part.End().End();
        }
        if (Fronts.Length > 0) Part.End();
        OnForearms(draw);
    }

    /// Where sleeve and trunk meet: over the shoulder, then down the side.
    IEnumerable<Pt> ArmSeam(int side)
    {
        double s = side == 0 ? -1 : 1, armpit = side == 0 ? body.Armpit.Near : body.Armpit.Far;
        Pt tip = body.Tip(side);
        return [(tip.X - s * 4, 330, "c"), (tip.X - s * 7, 385), (body.Edge(armpit, side) + s * ease, armpit + 4, "c"),
            .. Enumerable.Range(0, 11).Select(i => new Pt(body.Edge(armpit + 10 + i * 20, side) + s * ease, armpit + 10 + i * 20, i == 10))];
    }

    /// Piece of a sleeve between two places along the arm, with round edges.
    protected string ArmBand(int side, double from, double to, double loose = 10)
    {
        Pt Edge(double t, double across) => body.OnArm(side, t, across, loose);
        double sag = .022;
        return Loop(Edge(from, -1) with { Corner = true }, Edge(from + sag, 0), Edge(from, 1) with { Corner = true },
            Edge(to, 1) with { Corner = true }, Edge(to + sag, 0), Edge(to, -1) with { Corner = true });
    }

    /// Stripe, belt or hem that follows the roundness of the trunk.
    protected string Band(double y, double height, double sag = 7) =>
        Loop(C(-1.3, y), A(0, y + sag), C(1.3, y), C(1.3, y + height), A(0, y + height + sag), C(-1.3, y + height));

    /// A staggered grid of places over trunk and sleeves.
    protected IEnumerable<(Pt At, int Row, int Column)> Grid(double across, double down, double top = 352)
    {
        for (int row = 0; top + row * down < 655; row++)
            for (int i = -9; i <= 9; i++)
            {
                double x = body.Collar.Middle + 8 + (i + row % 2 * .5) * across;
                if (x is > 70 and < 410) yield return ((x, top + row * down + Math.Abs(x - 245) * .05), row, i + 9);
            }
    }

    /// Many small things of one colour as one shape, which keeps the files small.
    protected void Scatter(IEnumerable<string> shapes, string colour, double alpha = 1) => Part.Fill(string.Concat(shapes), colour, alpha);

    /// Sequins: discs, or squares on their corner.
    protected void Sequins(double across, double down, double r, bool square = false)
    {
        foreach (bool bright in new[] { false, true })
        {
            var places = Grid(across, down, 345).Where(g => (g.Row * 7 + g.Column * 3) % 5 == 0 == bright).Select(g => g.At);
            Scatter(places.Select(Sequin), bright ? "#ffffff" : Dyes.Grey.Base, .78);
        }

        string Sequin(Pt at) => square ? Poly(at.Move(0, -r), at.Move(r, 0), at.Move(0, r), at.Move(-r, 0)) : Oval(at.X, at.Y, r, r);
    }

    /// Warp and weft: checks and tartans. Widths and gaps in units.
    protected void Checks(double gap, double width, string colour, double alpha, double phase = 0)
    {
        for (double x = 60 + phase; x < 420; x += gap)
            Part.Fill(Loop((x, 330, "c"), (x + width, 330, "c"), (x + width - 3, 500), (x + width, 660, "c"), (x, 660, "c"), (x - 3, 500)), colour, alpha);
        for (double y = 340 + phase; y < 660; y += gap)
            Part.Fill(Loop((50, y, "c"), (240, y + 7), (430, y, "c"), (430, y + width, "c"), (240, y + 7 + width), (50, y + width, "c")), colour, alpha);
    }

    // ---- details

    /// Small thing with a thin outline: pocket, badge, knot.
    protected void Small(Shapes shapes, Tone tone, double lit = 3, double line = 1.8) =>
        Part.Form(shapes, tone, (-lit, -lit * .8), line, (line * .45, line * .6));

    protected void Sew(Pt[] points, double width = 2.6, double start = .6, double end = .6) => Part.Ink(points, width, start, end, Seam);

    /// A row of stitches.
    protected void Stitches(Pt from, Pt to, double gap = 7, string colour = Seam)
    {
        double length = Math.Sqrt(Math.Pow(to.X - from.X, 2) + Math.Pow(to.Y - from.Y, 2));
        int n = Math.Max(1, (int)(length / gap));
        for (int i = 0; i < n; i++) Part.Ink([Along((i + .2) / n), Along((i + .75) / n)], 1.8, .7, .7, colour);

        Pt Along(double t) => (from.X + (to.X - from.X) * t, from.Y + (to.Y - from.Y) * t);
    }

    /// The few folds that every top has.
    protected void Folds(bool bust = true)
    {
        if (Woman)
        {
            if (bust) Bust();
            Part.Ink([A(-1, 522), A(-.78, 531), A(-.52, 529)], 3, .3, 0, Seam);
            Part.Ink([A(1, 534), A(.8, 542), A(.62, 540)], 3, .3, 0, Seam);
            return;
        }
        Part.Ink([A(-1, 556), A(-.76, 570), A(-.5, 571)], 3.2, .3, 0, Seam);
        Part.Ink([A(1, 574), A(.8, 586), A(.58, 586)], 3.2, .3, 0, Seam);
        Part.Ink([A(-.95, 470), A(-.7, 478), A(-.5, 476)], 3, .3, 0, Seam);
    }

    protected void Bust()
    {
        Part.Ink([A(-.84, 452), A(-.5, 474), A(-.1, 462)], 5, 0, 0, Tone.Cloth.Shade);
        Part.Ink([A(.16, 462), A(.52, 472), A(.8, 452)], 5, 0, 0, Tone.Cloth.Shade);
    }

    /// Long falling folds of a skirt.
    protected void SkirtFolds()
    {
        Part.Ink([A(-.5, 540), A(-.56, 600), A(-.62, 648)], 3, .2, .5, Seam);
        Part.Ink([A(-.02, 546), A(-.06, 600), A(-.04, 648)], 3, .2, .5, Seam);
        Part.Ink([A(.46, 540), A(.54, 596), A(.6, 640)], 3, .2, .3, Seam);
    }

    protected void Buttons(double u, double[] heights, double r = 3.6, string colour = Seam)
    {
        foreach (double y in heights) Part.Fill(Oval(A(u, y).X, y, r, r), colour);
    }

    /// Round thing with a light: stud, pearl, press button. For Plain.
    protected void Stud(Pt at, double r, Tone tone, double line = 1.5)
    {
        Small(Oval(at.X, at.Y, r, r), tone, r * .45, line);
        if (r > 2.4) Part.Fill(Oval(at.X - r * .35, at.Y - r * .38, r * .3, r * .26), tone.Light);
    }

    /// The shirt collar that ties go under. Its point is the same on all shirts: A(.02, 384).
    protected void ShirtCollar(Tone? cloth = null, double long_ = 0)
    {
        var tone = cloth ?? Tone.Cloth;
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt K(double u, double y) => C(s * u + .02, y);
            string half = Loop(
                NC(s * .96, 330), N(s * .62, 358), K(0, 383), K(.27 + long_ * .004, 413 + long_),
                NC(s * 1.3 + .04, 377 + long_ * .3), N(s * 1.24, 345));
            Part.Form(half, tone, (-4, -4), 2, (.8, 1));
        }
    }

    /// Button strip of a shirt.
    protected void Placket(double from = 396, int buttons = 6)
    {
        Part.Ink([A(-.09, from), A(-.08, 520), A(-.08, 650)], 2.4, .7, .7, Seam);
        Part.Ink([A(.12, from), A(.11, 520), A(.11, 650)], 2.4, .7, .7, Seam);
        Buttons(.02, [.. Enumerable.Range(0, buttons).Select(i => from + 16 + i * 42.0)], 3.4);
    }

    /// Ribbed roll or funnel round the neck.
    protected void HighNeck(double top = 328, double bottom = 358, int ribs = 5, Tone? cloth = null, double wide = 1.08)
    {
        double h = bottom - top;
        string roll = Loop(
            NC(-wide + .06, top), N(0, top + 9), NC(wide - .06, top), N(wide + .06, top + h * .8),
            N(wide - .1, bottom), N(.05, bottom + 9), N(-wide + .08, bottom), N(-wide - .06, top + h * .8));
        Part.Form(roll, cloth ?? Tone.Cloth, (-7, -3));
        for (int i = 0; i < ribs; i++)
        {
            double u = ribs == 1 ? 0 : -.7 + 1.4 * i / (ribs - 1);
            Part.Ink([N(u, top + 14 - Math.Abs(u) * 5), N(u * 1.02, bottom + 1 - Math.Abs(u) * 5)], 2.2, .2, .2, Seam);
        }
    }

    /// Seam that follows a neckline.
    protected void NeckSeam(Pt[] neckline, double start = .08)
    {
        Pt[] line = [body.OnShoulder(0, start, 2), .. neckline, body.OnShoulder(1, start, 2)];
        Part.Ink([.. line.Select(p => p.Move((245 - p.X) * -.1, 8))], 2.4, .5, .5, Seam);
    }

    /// Band sewn round a neckline.
    protected void NeckBand(Pt[] neckline, double width = 5, Tone? cloth = null, double start = .1)
    {
        Pt[] line = [.. ((Pt[])[body.OnShoulder(0, start, 2), .. neckline, body.OnShoulder(1, start, 2)]).Select(p => p.Move(0, width * .6))];
        int point = Array.FindIndex(line, p => p.Corner);
        if (point < 0)
        {
            Small(Tube(line, [.. line.Select(_ => width)], false, false), cloth ?? Tone.Cloth, 2, 1.6);
            return;
        }
        Pt v = line[point].Move(0, -width * .6);
        Pt[] before = line[1..point], after = line[(point + 1)..^1];
        Pt[] inside =
        [
            line[0].Move(-width, 0) with { Corner = true }, .. before.Select(p => p.Move(-width, 1)),
            v.Move(0, width * 2.8),
            .. after.Select(p => p.Move(width, 1)), line[^1].Move(width, 0) with { Corner = true },
        ];
        Pt[] back =
        [
            line[^1].Move(-width, -2) with { Corner = true }, .. after.Reverse().Select(p => p.Move(-width, -1)),
            v,
            .. before.Reverse().Select(p => p.Move(width, -1)), line[0].Move(width, -2) with { Corner = true },
        ];
        Small(Loop([.. inside, .. back]), cloth ?? Tone.Cloth, 2, 1.6);
        Part.Ink([v, v.Move(width * .3, width * 2.6)], 2, .8, .8);
    }

    /// Turned-up or sewn-on end of a sleeve.
    protected void Cuff(double at, double width = .07, Tone? cloth = null, double loose = 7)
    {
        OnBothSleeves(at, side => Part.Form(ArmBand(side, at - width, at + .012, Math.Min(loose, room)), cloth ?? Tone.Cloth, (-4, -2), 2, (.8, 1)));
    }

    /// Hood that hangs on the back; its rim lies round the neck.
    protected void Hood()
    {
        string hood = Loop(
            NC(-.95, 326), N(-.72, 360), N(.05, 380), N(.78, 360), NC(.97, 326), N(1.44, 343),
            N(1.6, 374), N(1.28, 394), N(.1, 406), N(-1.1, 396), N(-1.55, 376), N(-1.42, 344));
        Part.Form(hood, Tone.Cloth, (-6, -7), 2.4);
    }

    /// Collar and lapels down to `y`; `notch` is the height of their corners.
    protected void Lapels(double y, double middle, double notch = 424, Tone? cloth = null, double wide = 1)
    {
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt W(double u, double at) => A(s * u + middle * (1 - s * .4), at);
            Pt K(double u, double at) => C(s * u + middle * (1 - s * .4), at);
            string lapel = Loop(
                NC(s * 1.0, 328), W(.34, 394), K(.02, y), W(.36 * wide, 470), K(.64 * wide, notch),
                K(.47 * wide, notch - 4), K(.6 * wide, notch - 24), K(.54, 378), N(s * 1.45, 349) with { Corner = true });
            Part.Form(lapel, cloth ?? Tone.Cloth, (-4, -3), 2, (.8, 1));
        }
    }

    /// Knitted band round the neck and down both fronts: half distances from the middle, with heights.
    protected void FrontBands((double U, double Y)[] edge, double middle = 0, Tone? cloth = null, double width = 8)
    {
        for (int s = 1; s >= -1; s -= 2)
        {
            Pt[] line = [N(s * 1.06, 328), .. edge.Select(e => A(s * e.U + middle, e.Y))];
            Part.Form(Tube(line, [width * .75, .. edge.Select(_ => width)], false, false), cloth ?? Tone.Cloth, (-4, -2), 2, (.8, 1));
        }
    }

    /// Fringe hanging from a line.
    protected void Fringe(Pt from, Pt to, double length, double sag, Tone tone)
    {
        var strings = new List<string>();
        int n = (int)(Math.Abs(to.X - from.X) / 5.6);
        for (int i = 0; i <= n; i++)
        {
            double t = i / (double)n, x = from.X + (to.X - from.X) * t, y = from.Y + (to.Y - from.Y) * t + sag * 4 * t * (1 - t);
            double end = y + length * (.86 + .2 * (i * 5 % 7) / 6), middle = y + (end - y) * .7, sway = Math.Sin(i);
            strings.Add(Loop(
                (x - 2.6, y - 2, "c"), (x + 2.6, y - 2, "c"), (x + 2 + sway * 1.5, middle), (x + sway * 2, end, "c"), (x - 2 + sway * 1.5, middle)));
        }
        Part.Outline(strings, 1.4, (.7, 1));
        for (int i = 0; i < strings.Count; i++) Part.Fill(strings[i], i % 3 == 2 ? tone.Shade : tone.Base);
    }

    protected void Bow(Pt at, double k, Tone tone)
    {
        Pt P(double x, double y) => (at.X + x * k, at.Y + y * k);
        Pt K(double x, double y) => P(x, y) with { Corner = true };
        string left = Loop(K(-3, 2), P(-16, 26), K(-22, 48), K(-6, 50), P(0, 26));
        string right = Loop(K(3, 2), P(16, 24), K(24, 44), K(8, 49), P(1, 26));
        Part.Form((string[])[left, right], tone, (-4, -3), 2, (.8, 1));
        Part.Form(Loop(K(0, 0), P(-20, -15), P(-36, -10), P(-36, 12), P(-18, 13)), tone, (-4, -5), 2, (.8, 1));
        Part.Form(Loop(K(0, 0), P(20, -16), P(36, -12), P(37, 11), P(18, 13)), tone, (-4, -5), 2, (.8, 1));
        Part.Ink([P(-7, 0), P(-17, -1), P(-25, 2)], 2.8, .4, 0, Seam).Ink([P(8, 0), P(18, -2), P(26, 1)], 2.8, .4, 0, Seam);
        Part.Form(Loop(P(-7, -7), P(7, -8), P(8, 7), P(-7, 8)), tone, (-3, -3), 2, (.8, 1));
    }

    // ---- motifs, for Plain or for prints

    protected void Flower(Pt at, double r, Tone petals, Tone heart, int count = 5, double turn = 0, bool outlined = false)
    {
        string[] made = [.. Enumerable.Range(0, count).Select(i =>
        {
            double a = turn + i * 2 * Math.PI / count, w = Math.PI / count * .92;
            Pt P(double angle, double far) => (at.X + Math.Cos(angle) * far * r, at.Y + Math.Sin(angle) * far * r);
            return Loop((at.X, at.Y, "c"), P(a - w, .72), P(a, 1), P(a + w, .72));
        })];
        string whole = string.Concat(made);
        if (outlined) Part.Outline(whole, 1.5, (.7, .9));
        Part.Fill(whole, petals.Base).Fill(string.Concat(made[..(count / 2)]), petals.Shade, .4);
        Part.Fill(Oval(at.X, at.Y, r * .3, r * .3), heart.Base);
    }

    protected static string Star(Pt at, double r, int points = 5, double inner = .46) =>
        Poly(Enumerable.Range(0, points * 2).Select(i =>
        {
            double a = (-90 + i * 180.0 / points) * Math.PI / 180, far = i % 2 == 0 ? r : r * inner;
            return (Pt)(at.X + Math.Cos(a) * far, at.Y + Math.Sin(a) * far);
        }));

    protected static string Flash(Pt at, double k)
    {
        return Poly(P(6, -34), P(-18, 4), P(-3, 3), P(-9, 34), P(17, -8), P(2, -7), P(17, -33));

        Pt P(double x, double y) => (at.X + x * k, at.Y + y * k);
    }

    protected static string Drop(Pt at, double dx, double dy, double w) =>
        Loop((at.X, at.Y, "c"), (at.X + dx * .6 - dy * w, at.Y + dy * .6 + dx * w), (at.X + dx, at.Y + dy), (at.X + dx * .6 + dy * w, at.Y + dy * .6 - dx * w));
}
