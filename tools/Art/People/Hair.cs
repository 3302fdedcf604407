using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// What all hair is made of: clumps, strands, lights, curls, plaits, stubble.
static class Hair
{
    public const string Strand = "#6d5670";
    const string backTone = "#a293a8";

    /// A strand or a light: its widest width and its way.
    public readonly record struct Flow(double Width, Pt[] Way);
    public static Flow F(double width, params Pt[] way) => new(width, way);

    // Inside of the smallest face: hair throws its shadow only here.
    static readonly string Face = Loop((236, 98), (296, 115), (329, 168), (325, 212), (326, 236), (312, 274), (283, 308), (254, 317), (217, 307), (183, 279), (166, 246), (152, 196), (160, 139));

    /// Short hair goes round the near ear. From the sideburn round the ear and up to the crown.
    public static readonly Pt[] Ear = [(172, 242, "c"), (168, 216), (157, 199), (143, 204), (135, 222, "c"), (131, 180), (144, 130)];
    public static readonly Pt[] Temple = [(341, 148), (342, 180), (332, 212, "c")];

    /// Short hair: `top` leads over the skull, `line` is the hairline from the far temple back to the near sideburn.
    public static string Crop(Pt[] top, Pt[] line) => Loop([.. Ear, .. top, .. Temple, .. line]);

    /// Clumps from back to front, melted into one outline; strands follow the flow, lights cross it.
    public static Part Front(string name, string[] clumps, Flow[]? shine = null, Flow[]? strands = null, (double, double)? lit = null) =>
        Locks(new Part(name), clumps, shine, strands, lit);

    public static Part Locks(Part p, string[] clumps, Flow[]? shine = null, Flow[]? strands = null, (double, double)? lit = null, bool shadow = true)
    {
        if (shadow)
        {
            p.Inside(Face).Add("<g fill=\"#5a1f3c\" fill-opacity=\".24\" transform=\"translate(3 9)\">");
            foreach (string c in clumps) p.Fill(c, "#5a1f3c", .99);
            p.End().End();
        }
        p.Outline(clumps);
        for (int i = 0; i < clumps.Length; i++) p.Form(clumps[i], Tone.Hair, lit ?? (-8, -6), i > 0 ? 1.5 : 0, (.8, .8));
        if (shine != null)
        {
            p.Inside(clumps);
            foreach (var s in shine) p.Ink(s.Way, s.Width, colour: Tone.Hair.Light, alpha: .9);
            p.End();
        }
        foreach (var s in strands ?? []) p.Ink(s.Way, s.Width, colour: Strand);
        return p;
    }

    /// Back hair: one darker tone, it lies in the shadow of the head.
    public static Part Mass(Part p, Shapes shapes, double outline = Part.Thick)
    {
        p.Outline(shapes, outline);
        foreach (string s in shapes.All) p.Fill(s, backTone);
        return p;
    }

    public static Part Back(string name, Shapes shapes, params Flow[] strands)
    {
        var p = Mass(new Part(name), shapes);
        foreach (var s in strands) p.Ink(s.Way, s.Width, colour: Strand);
        return p;
    }

    /// Short hair seen behind the near ear and below the skull.
    public static Part Nape(string name) => Nape(new Part(name));
    public static Part Nape(Part p) => Mass(p, Loop((170, 170), (134, 196), (137, 230), (149, 256), (168, 268), (205, 256), (205, 180)), 2);

    /// Points of a curly outline: bumps along an ellipse from one angle to another (0 right, 90 down).
    public static Pt[] Curls(double cx, double cy, double rx, double ry, int count, double bump, double from, double to, int seed = 1)
    {
        var points = new List<Pt>();
        for (int i = 0; i < count; i++)
        {
            double a = Radians(from + (to - from) * i / count), b = Radians(from + (to - from) * (i + .5 + .08 * Wobble(seed, i)) / count);
            double high = bump * (1.02 + .22 * Wobble(seed + 50, i));
            points.Add((cx + rx * Math.Cos(a), cy + ry * Math.Sin(a), "c"));
            points.Add((cx + (rx + high) * Math.Cos(b), cy + (ry + high) * Math.Sin(b)));
        }
        double end = Radians(to);
        return [.. points, (cx + rx * Math.Cos(end), cy + ry * Math.Sin(end), "c")];
    }

    /// Bumps along a line, to its left when looking along it.
    public static Pt[] Bumps(double high, params Pt[] way)
    {
        var points = new List<Pt>();
        for (int i = 0; i + 1 < way.Length; i++)
        {
            var (a, b) = (way[i], way[i + 1]);
            double dx = b.X - a.X, dy = b.Y - a.Y, length = Math.Sqrt(dx * dx + dy * dy);
            points.Add(a with { Corner = true });
            points.Add(new((a.X + b.X) / 2 + dy / length * high, (a.Y + b.Y) / 2 - dx / length * high));
        }
        return [.. points, way[^1] with { Corner = true }];
    }

    /// Pointed locks: tips and valleys in turn, all edges bent the same way by a share of their length.
    public static Pt[] Tufts(double bend, params Pt[] corners)
    {
        var points = new List<Pt>();
        for (int i = 0; i + 1 < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[i + 1]);
            double k = i % 2 == 0 ? bend : -bend;
            points.Add(a with { Corner = true });
            points.Add(new((a.X + b.X) / 2 + (b.Y - a.Y) * k, (a.Y + b.Y) / 2 - (b.X - a.X) * k));
        }
        return [.. points, corners[^1] with { Corner = true }];
    }

    /// Small open rings that make a surface curly.
    public static Flow[] Rings(int seed, double radius, params (double X, double Y)[] places) =>
        [.. places.Select((c, i) =>
        {
            double a = 3.14 * (1 + Wobble(seed, i));
            Pt Q(double turn, double r) => (c.X + r * Math.Cos(a + turn), c.Y + r * Math.Sin(a + turn));
            return F(3.2, Q(0, radius), Q(1.4, radius), Q(2.8, radius * .92), Q(4, radius * .7));
        })];

    /// A plait: leaf after leaf, left and right in turn. Draw it last; it brings its own outline.
    public static Part Plait(Part p, Pt[] way, double half)
    {
        var path = Walk(way, half * 1.15);
        var leaves = new List<string>();
        for (int i = 0; i + 1 < path.Count; i++)
        {
            var (a, b) = (path[i], path[i + 1]);
            double dx = b.X - a.X, dy = b.Y - a.Y, l = Math.Max(.1, Math.Sqrt(dx * dx + dy * dy));
            (dx, dy) = (dx / l, dy / l);
            double h = half * (1 - .25 * i / path.Count), s = i % 2 == 0 ? 1 : -1;
            Pt Q(double along, double across) => (a.X + dx * along * h - dy * across * s * h, a.Y + dy * along * h + dx * across * s * h);
            leaves.Add(Loop(Q(-.7, .5), Q(.2, 1.05), Q(1.3, .6), Q(1.9, -.35), Q(.9, -.5)));
        }
        p.Outline(leaves, 2.4, (1, 1.4));
        foreach (string leaf in leaves) p.Form(leaf, Tone.Hair, (-2.5, -2), 1, (.5, .6));
        return p;
    }

    /// A rope of hair: dreadlock, thin braid or twist, with rings across.
    public static Part Rope(Part p, Pt[] way, double half, bool back = false, double rings = 15)
    {
        var path = Walk(way, rings);
        string rope = Tube(way, [.. way.Select((_, i) => half * (i == way.Length - 1 ? .72 : 1))]);
        if (back) Mass(p, rope, 2.2); else p.Form(rope, Tone.Hair, (-3, -2), 2.2, (1, 1.3));
        for (int i = 1; i + 1 < path.Count; i++)
        {
            var (a, b) = (path[i], path[i + 1]);
            double dx = b.X - a.X, dy = b.Y - a.Y, l = Math.Max(.1, Math.Sqrt(dx * dx + dy * dy));
            (dx, dy) = (dx / l * half, dy / l * half);
            p.Ink([(a.X - dy * .8, a.Y + dx * .8), (a.X + dx * .55, a.Y + dy * .55), (a.X + dy * .8 + dx * .3, a.Y - dx * .8 + dy * .3)], 1.9, colour: Strand);
        }
        return p;
    }

    /// Shaved hair: a veil that lets the skin and the head's own outline through.
    public static Part Stubble(Part p, string shape, double strength = .62)
    {
        return p.Fill(shape, "#8d7c95", strength);
    }

    /// The whole shaved skull, for hairlines cut into it: from the near sideburn over the top to the far temple.
    public static readonly Pt[] Skull = [(172, 226, "c"), (166, 208), (158, 200, "c"), (146.5, 202, "c"), (146.4, 180), (155.4, 137), (187, 106.5), (236, 94.5), (297, 113), (330, 168), (327.5, 204, "c")];

    /// Places along a way at equal distances.
    public static List<Pt> Walk(Pt[] way, double step)
    {
        using var path = SkiaSharp.SKPath.ParseSvgPathData(Line(way));
        using var measure = new SkiaSharp.SKPathMeasure(path);
        var places = new List<Pt>();
        int n = Math.Max(2, (int)Math.Round(measure.Length / step));
        for (int i = 0; i <= n; i++)
            if (measure.GetPosition(measure.Length * i / n, out var at)) places.Add((at.X, at.Y));
        return places;
    }

    static double Radians(double degrees) => degrees * Math.PI / 180;

    /// An irregular number from -1 to 1, always the same for the same place.
    public static double Wobble(int seed, int i)
    {
        uint h = (uint)(seed * 374761393 + i * 668265263);
        h = (h ^ (h >> 13)) * 1274126177;
        return ((h ^ (h >> 16)) & 0xffff) / 32767.5 - 1;
    }
}
