using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Measures of one gender. Everything worn is built from these, so that it fits: change a body only here.
sealed class Body
{
    public required bool Woman { get; init; }
    /// Left and right edge of the bare neck.
    public required (double Near, double Far) Neck { get; init; }
    /// Where a collar lies round the neck: middle and half width.
    public required (double Middle, double Half) Collar { get; init; }
    /// Neck, middle and tip of each shoulder.
    public required (double X, double Y)[][] Shoulder { get; init; }
    /// Rows of the trunk: height, near edge, far edge.
    public required (double Y, double Near, double Far)[] Side { get; init; }
    /// Centre line of each arm, with half widths: shoulder to elbow as it hangs, then the forearm at its full length, straight down.
    /// A figure turns forearms about their elbows, so they are pictures of their own.
    public required (double X, double Y, double Half)[][] Arms { get; init; }
    /// Height of each armpit.
    public required (double Near, double Far) Armpit { get; init; }

    public static readonly Body Female = new()
    {
        Woman = true,
        Neck = (214, 264),
        Collar = (239, 32),
        Shoulder = [[(207, 346), (194, 361), (164, 372)], [(270, 346), (282, 359), (310, 370)]],
        Side = [(404, 160, 315), (430, 165, 313), (456, 166, 313), (494, 181, 301), (526, 187, 295), (580, 172, 309), (650, 160, 320)],
        Arms =
        [
            [(176, 387, 15), (158, 410, 18.5), (142, 454, 17.5), (132, 504, 16), (132, 560, 14), (132, 616, 10.5)],
            [(298, 385, 15), (316, 407, 17.5), (332, 452, 16.5), (342, 502, 15), (342, 558, 13.5), (342, 614, 10.5)],
        ],
        Armpit = (426, 424),
    };

    public static readonly Body Male = new()
    {
        Woman = false,
        Neck = (204, 272),
        Collar = (238, 42),
        Shoulder = [[(198, 344), (180, 360), (142, 371)], [(278, 344), (296, 359), (334, 370)]],
        Side = [(404, 140, 338), (438, 146, 334), (470, 150, 331), (540, 162, 320), (600, 163, 320), (650, 161, 322)],
        Arms =
        [
            [(158, 390, 20), (133, 414, 26), (114, 464, 25), (103, 522, 22), (103, 584, 19.5), (103, 646, 14.5)],
            [(318, 389, 20), (343, 412, 25), (361, 462, 23.5), (372, 520, 20), (372, 582, 18.5), (372, 644, 14.5)],
        ],
        Armpit = (436, 434),
    };

    /// Edge of the trunk at a height; side 0 is near, 1 far.
    public double Edge(double y, int side)
    {
        double Of((double Y, double Near, double Far) row) => side == 0 ? row.Near : row.Far;
        if (y <= Side[0].Y)
            return Of(Side[0]);
        for (int i = 1; i < Side.Length; i++)
        {
            if (y > Side[i].Y)
                continue;
            double t = (y - Side[i - 1].Y) / (Side[i].Y - Side[i - 1].Y);
            t = t * t * (3 - 2 * t);
            return Of(Side[i - 1]) + (Of(Side[i]) - Of(Side[i - 1])) * t;
        }
        return Of(Side[^1]);
    }

    /// Place on the chest: u = -1 near side, 0 middle, 1 far side. The middle lies to the right because the body is turned.
    public Pt At(double u, double y)
    {
        double near = Edge(y, 0), far = Edge(y, 1);
        return new Pt((near + far) / 2 + (far - near) / 2 * (u + .13 * (1 - u * u)), y);
    }

    /// Point of the shoulder line, 0 at the neck, 1 at the tip.
    public Pt OnShoulder(int side, double t, double lift = 0)
    {
        var (a, b, c) = (Shoulder[side][0], Shoulder[side][1], Shoulder[side][2]);
        double u = 1 - t;
        return new Pt(u * u * a.X + 2 * u * t * b.X + t * t * c.X, u * u * a.Y + 2 * u * t * b.Y + t * t * c.Y - lift);
    }

    /// Outline of one side from the armpit to the hem.
    public List<Pt> Flank(int side, double ease = 4, double hem = 650, double flare = 0)
    {
        double out_ = side == 0 ? -1 : 1;
        double X(double y) => Edge(y, side) + out_ * (ease + flare * Math.Max(0, (y - 520) / 120));
        var points = Side.Where(row => row.Y < hem - 12).Select(row => new Pt(X(row.Y), row.Y)).ToList();
        points.Add((X(hem), hem, "c"));
        return points;
    }

    public Pt Tip(int side) => (Shoulder[side][2].X + (side == 0 ? 9 : -9), Shoulder[side][2].Y + 9);

    /// Where forearms begin, as a share of the arm.
    public const double ElbowAt = .6;

    public (double X, double Y, double Half) Elbow(int side) => Arms[side][3];

    /// Place on an arm: t from 0 at the shoulder to 1, across from -1 at the trunk to 1 outside.
    public Pt OnArm(int side, double t, double across = 0, double ease = 4)
    {
        var (place, direction) = Along(Arms[side].Select(a => (Pt)(a.X, a.Y)), t);
        double n = t * (Arms[side].Length - 1);
        int i = Math.Min((int)n, Arms[side].Length - 2);
        double half = Arms[side][i].Half + (Arms[side][i + 1].Half - Arms[side][i].Half) * (n - i) + ease;
        double out_ = (side == 0 ? 1 : -1) * across * half;
        return (place.X - Math.Sin(direction) * out_, place.Y + Math.Cos(direction) * out_);
    }

    /// Sleeve down to 0.25 short, 0.5 elbow, 1 long. `cuff` widens its end.
    public string Sleeve(int side, double to = 1, double ease = 4, double cuff = 0)
    {
        var arm = Arms[side];
        double n = (arm.Length - 1) * to;
        int last = Math.Max(0, (int)Math.Ceiling(n) - 1);
        var end = Along(arm.Select(a => (Pt)(a.X, a.Y)), to).Place;
        double half = arm[last].Half + (arm[last + 1].Half - arm[last].Half) * (n - last);
        return Tube([.. arm.Take(last + 1).Select(a => (Pt)(a.X, a.Y)), end],
            [.. arm.Take(last + 1).Select((a, i) => a.Half + ease + cuff * i / (last + 1)), half + ease + cuff], true, false);
    }

    /// Rounds the shoulder off into the arm. Belongs to every outline that has a sleeve.
    public string Yoke(int side, double start = .1, double ease = 4, double lift = 3)
    {
        Pt p = OnShoulder(side, start * .6 + .3, lift), q = OnShoulder(side, start * .6 + .32, lift);
        var (a, b, c) = (Arms[side][0], Arms[side][1], Arms[side][2]);
        double w = Arms[side][1].Half + ease, dx = c.X - a.X, dy = c.Y - a.Y, d = Math.Sqrt(dx * dx + dy * dy), turn = side == 0 ? 1 : -1;
        static double Degrees(double x, double y) => Math.Atan2(y, x) * 180 / Math.PI;
        return Line((p.X, p.Y, Degrees(q.X - p.X, q.Y - p.Y)), (b.X - dy / d * w * turn, b.Y + dx / d * w * turn, Degrees(dx, dy)))
            + $"L{b.X:0.#} {b.Y:0.#}L{p.X:0.#} {p.Y + 22:0.#}Z";
    }

    /// Trunk of a garment. `neckline`: points from the near to the far shoulder, which it leaves at `start` of the shoulder line.
    /// `bare`: depth of the armholes of a garment without sleeves.
    public string Trunk(Pt[] neckline, double start = .3, double ease = 4, double flare = 0, double lift = 3, double bare = 0)
    {
        Pt[] left = [OnShoulder(0, start + .25, lift), Tip(0)], right = [Tip(1), OnShoulder(1, start + .25, lift)];
        var (near, away) = (Flank(0, ease, flare: flare), Flank(1, ease, flare: flare));
        if (bare > 0)
        {
            left = [Corner(OnShoulder(0, start + .34, lift)), (Edge(404, 0) + bare, 398), (Edge(432, 0) - ease + 1, 430, "c")];
            right = [(Edge(432, 1) + ease - 1, 430, "c"), (Edge(404, 1) - bare, 398), Corner(OnShoulder(1, start + .34, lift))];
            near.RemoveRange(0, 2);
            away.RemoveRange(0, 2);
        }
        away.Reverse();
        return Loop([Corner(OnShoulder(0, start, lift)), .. left, .. near, .. away, .. right, Corner(OnShoulder(1, start, lift)), .. neckline.Reverse()]);
    }

    /// Half of an open jacket. `front`: its front edge from the neck down to the hem.
    public string Panel(int side, Pt[] front, double start = .1, double ease = 8, double hem = 650, double flare = 0) =>
        Loop([Corner(OnShoulder(side, start, 6)), OnShoulder(side, start + .3, 6), Tip(side), .. Flank(side, ease, hem, flare), .. front.Reverse()]);

    /// Half of an open waistcoat, with an armhole.
    public string Vest(int side, Pt[] front, double ease, double hem, double wide)
    {
        double s = side == 0 ? -1 : 1, armpit = Woman ? 436 : 450;
        return Loop([Corner(OnShoulder(side, .1, 5)), Corner(OnShoulder(side, wide, 5)), At(s * .86, 412), (Edge(armpit, side) + s * ease, armpit, "c"),
            .. Flank(side, ease, hem).Where(p => p.Y > armpit + 12), .. front.Reverse()]);
    }

    static Pt Corner(Pt p) => p with { Corner = true };
}
