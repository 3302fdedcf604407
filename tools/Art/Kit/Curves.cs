using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Zelva.Art;

/// Round curves through few points. Every shape is the text of an SVG path.
/// Use it with `using static Zelva.Art.Curves`.
public static class Curves
{
    readonly record struct Seg(Complex A, Complex B, Complex C, Complex D)
    {
        public (Complex Place, Complex Way) At(double t)
        {
            double u = 1 - t;
            return (u * u * u * A + 3 * u * u * t * B + 3 * u * t * t * C + t * t * t * D,
                    3 * u * u * (B - A) + 6 * u * t * (C - B) + 3 * t * t * (D - C));
        }
    }

    /// Closed round shape through the points.
    public static string Loop(params IEnumerable<Pt> points) => Text(Segments([.. points], true), true);

    /// Open line through the points.
    public static string Line(params IEnumerable<Pt> points) => Text(Segments([.. points], false), false);

    /// Brush stroke, widest `width`. `start` and `end`: the share of the width left there (0: a point).
    /// `bulge`: place of the widest point, 0 to 1.
    public static string Stroke(IEnumerable<Pt> points, double width, double start = 0, double end = 0, double bulge = .5)
    {
        var segs = Segments([.. points], false);
        double length = segs.Sum(s => (s.D - s.A).Magnitude);
        int steps = (int)Math.Ceiling(Math.Clamp(length / 9, 4, 9) / segs.Count);
        var samples = Sample(segs, steps);
        var lengths = new double[samples.Count];
        for (int i = 1; i < samples.Count; i++)
            lengths[i] = lengths[i - 1] + (samples[i].Place - samples[i - 1].Place).Magnitude;
        var left = new List<Pt>();
        var right = new List<Pt>();
        for (int i = 0; i < samples.Count; i++)
        {
            double t = lengths[i] / lengths[^1];
            double rest = t < bulge ? start : end, x = t < bulge ? t / bulge : (1 - t) / (1 - bulge);
            double half = width / 2 * (rest + (1 - rest) * Math.Sin(x * Math.PI / 2));
            Side(samples[i], half, left, right);
        }
        var (first, last) = (samples[0].Place, samples[^1].Place);
        right.Reverse();
        if (start < .05) left[0] = new(first.Real, first.Imaginary);
        if (end < .05) left[^1] = new(last.Real, last.Imaginary);
        left[0] = left[0] with { Corner = true };
        left[^1] = left[^1] with { Corner = true };
        if (end < .05) right.RemoveAt(0); else right[0] = right[0] with { Corner = true };
        if (start < .05) right.RemoveAt(right.Count - 1); else right[^1] = right[^1] with { Corner = true };
        return Loop([.. left, .. right]);
    }

    /// Limb, band or roll along a centre line, one half width for each point. A cap is round, no cap cuts straight.
    public static string Tube(IEnumerable<Pt> points, double[] halfWidths, bool startCap = true, bool endCap = true)
    {
        const int steps = 3;
        var segs = Segments([.. points], false);
        var samples = Sample(segs, steps);
        var left = new List<Pt>();
        var right = new List<Pt>();
        for (int i = 0; i < samples.Count; i++)
        {
            int s = Math.Min(i / steps, segs.Count - 1);
            double t = (i - s * steps) / (double)steps, e = t * t * (3 - 2 * t);
            Side(samples[i], halfWidths[s] * (1 - e) + halfWidths[s + 1] * e, left, right);
        }
        right.Reverse();
        if (!endCap) { left[^1] = left[^1] with { Corner = true }; right[0] = right[0] with { Corner = true }; }
        if (!startCap) { left[0] = left[0] with { Corner = true }; right[^1] = right[^1] with { Corner = true }; }
        return Loop([.. left, .. right]);
    }

    /// Place and direction (in radians) on the line through the points; t runs from 0 to 1, the same share for each stretch.
    public static (Pt Place, double Direction) Along(IEnumerable<Pt> points, double t)
    {
        var segs = Segments([.. points], false);
        double n = Math.Clamp(t, 0, 1) * segs.Count;
        int i = Math.Min((int)n, segs.Count - 1);
        var (place, way) = segs[i].At(n - i);
        return ((place.Real, place.Imaginary), way.Phase);
    }

    public static string Oval(double x, double y, double rx, double ry) => Loop((x, y - ry), (x + rx, y), (x, y + ry), (x - rx, y));

    /// Straight-edged shape.
    public static string Poly(params IEnumerable<Pt> points) => Loop(points.Select(p => p with { Corner = true }));

    /// Boolean operations on paths, for true unions and holes.
    public static string Join(params string[] shapes) => shapes.Aggregate((a, b) => Op(a, b, SKPathOp.Union));
    public static string Cut(string shape, params string[] holes) => holes.Aggregate(shape, (a, b) => Op(a, b, SKPathOp.Difference));
    public static string Common(string a, string b) => Op(a, b, SKPathOp.Intersect);

    static string Op(string a, string b, SKPathOp op)
    {
        using var one = SKPath.ParseSvgPathData(a);
        using var two = SKPath.ParseSvgPathData(b);
        using var made = one.Op(two, op) ?? throw new InvalidOperationException($"these shapes can't be combined: {a} {op} {b}");
        return Compact(made);
    }

    /// Rounded relative path text of any Skia path.
    public static string Compact(SKPath path)
    {
        var text = new PathText();
        using var it = path.CreateRawIterator();
        var p = new SKPoint[4];
        for (SKPathVerb verb; (verb = it.Next(p)) != SKPathVerb.Done;)
        {
            switch (verb)
            {
                case SKPathVerb.Move: text.Move(p[0].X, p[0].Y); break;
                case SKPathVerb.Line: text.Curve('l', p[1].X, p[1].Y); break;
                case SKPathVerb.Quad: text.Curve('q', p[1].X, p[1].Y, p[2].X, p[2].Y); break;
                case SKPathVerb.Cubic: text.Curve('c', p[1].X, p[1].Y, p[2].X, p[2].Y, p[3].X, p[3].Y); break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(p[0], p[1], p[2], it.ConicWeight(), 1);
                    for (int i = 1; i + 1 < quads.Length; i += 2)
                        text.Curve('q', quads[i].X, quads[i].Y, quads[i + 1].X, quads[i + 1].Y);
                    break;
                case SKPathVerb.Close: text.Close(); break;
            }
        }
        return text.ToString();
    }

    public static string Number(double v) => Math.Round(v, 2).ToString("0.##");

    /// Writes relative steps between rounded points, so that errors do not add up.
    sealed class PathText
    {
        readonly StringBuilder text = new();
        long x, y, startX, startY;
        char verb;

        static long Tenths(double v) => (long)Math.Round(v * 10, MidpointRounding.AwayFromZero);

        public void Move(double px, double py)
        {
            (x, y) = (startX, startY) = (Tenths(px), Tenths(py));
            text.Append('M');
            verb = 'M';
            Put(x);
            Put(y);
        }

        public void Curve(char kind, params ReadOnlySpan<double> places)
        {
            if (verb != kind) text.Append(verb = kind);
            for (int i = 0; i < places.Length; i += 2)
            {
                Put(Tenths(places[i]) - x);
                Put(Tenths(places[i + 1]) - y);
            }
            (x, y) = (Tenths(places[^2]), Tenths(places[^1]));
        }

        public void Close()
        {
            text.Append('Z');
            verb = 'Z';
            (x, y) = (startX, startY);
        }

        void Put(long tenths)
        {
            string s = (tenths / 10m).ToString("#.#");
            if (tenths == 0) s = "0";
            if (text.Length > 0 && char.IsAsciiDigit(text[^1]) && s[0] != '-') text.Append(' ');
            text.Append(s);
        }

        public override string ToString() => text.ToString();
    }

    static string Text(List<Seg> segs, bool closed)
    {
        var text = new PathText();
        text.Move(segs[0].A.Real, segs[0].A.Imaginary);
        foreach (var s in segs)
        {
            // Two corners in a row give a straight edge.
            if (Straight(s)) text.Curve('l', s.D.Real, s.D.Imaginary);
            else text.Curve('c', s.B.Real, s.B.Imaginary, s.C.Real, s.C.Imaginary, s.D.Real, s.D.Imaginary);
        }
        if (closed) text.Close();
        return text.ToString();
    }

    static bool Straight(Seg s)
    {
        var way = s.D - s.A;
        if (way.Magnitude < .01) return true;
        double Off(Complex p) => Math.Abs(((p - s.A) * Complex.Conjugate(way)).Imaginary) / way.Magnitude;
        return Off(s.B) < .02 && Off(s.C) < .02;
    }

    static List<(Complex Place, Complex Way)> Sample(List<Seg> segs, int steps)
    {
        var made = new List<(Complex, Complex)>();
        foreach (var s in segs)
            for (int i = 0; i < steps; i++)
                made.Add(s.At(i / (double)steps));
        made.Add(segs[^1].At(1));
        return made;
    }

    static void Side((Complex Place, Complex Way) at, double half, List<Pt> left, List<Pt> right)
    {
        var across = Complex.ImaginaryOne * at.Way / Math.Max(at.Way.Magnitude, 1e-9) * half;
        var (l, r) = (at.Place + across, at.Place - across);
        left.Add(new(l.Real, l.Imaginary));
        right.Add(new(r.Real, r.Imaginary));
    }

    static List<Seg> Segments(List<Pt> points, bool closed)
    {
        if (closed)
        {
            int start = points.FindIndex(p => p.Breaks);
            if (start < 0) return Run([.. points.Select(Place), Place(points[0])], true, null, null);
            points = [.. points[start..], .. points[..start], points[start]];
        }
        var made = new List<Seg>();
        for (int from = 0, i = 1; i < points.Count; i++)
        {
            if (!points[i].Breaks && i < points.Count - 1) continue;
            made.AddRange(Run([.. points[from..(i + 1)].Select(Place)], false, Angle(points[from]), Angle(points[i])));
            from = i;
        }
        return made;

        static Complex Place(Pt p) => new(p.X, p.Y);
        static double? Angle(Pt p) => p.Direction * Math.PI / 180;
    }

    /// Hobby's spline: the roundest curve through the points.
    static List<Seg> Run(Complex[] z, bool cyclic, double? startAngle, double? endAngle)
    {
        int n = z.Length - 1;
        var chord = new Complex[n];
        var d = new double[n];
        var angle = new double[n];
        for (int i = 0; i < n; i++)
        {
            chord[i] = z[i + 1] - z[i];
            d[i] = Math.Max(chord[i].Magnitude, 1e-6);
            angle[i] = chord[i].Phase;
        }
        var turn = new double[n + 1];
        for (int i = cyclic ? 0 : 1; i < n; i++) turn[i] = Wrap(angle[i] - angle[(i + n - 1) % n]);
        if (cyclic) turn[n] = turn[0];

        double[] theta;
        if (cyclic)
        {
            var a = new double[n, n];
            var b = new double[n];
            for (int k = 0; k < n; k++)
            {
                int p = (k + n - 1) % n, q = (k + 1) % n;
                a[k, p] += 1 / d[p];
                a[k, k] += 2 / d[p] + 2 / d[k];
                a[k, q] += 1 / d[k];
                b[k] = -2 * turn[k] / d[p] - turn[q] / d[k];
            }
            var solved = Solve(a, b);
            theta = [.. solved, solved[0]];
        }
        else if (n == 1 && startAngle == null && endAngle == null)
        {
            theta = [0, 0];
        }
        else
        {
            var a = new double[n + 1, n + 1];
            var b = new double[n + 1];
            a[0, 0] = a[n, n] = 1;
            if (startAngle is { } s) b[0] = Wrap(s - angle[0]);
            else (a[0, 1], b[0]) = (1, -turn[1]);
            for (int k = 1; k < n; k++)
            {
                a[k, k - 1] = 1 / d[k - 1];
                a[k, k] = 2 / d[k - 1] + 2 / d[k];
                a[k, k + 1] = 1 / d[k];
                b[k] = -2 * turn[k] / d[k - 1] - turn[k + 1] / d[k];
            }
            if (endAngle is { } e) b[n] = Wrap(e - angle[n - 1]);
            else a[n, n - 1] = 1;
            theta = Solve(a, b);
        }

        var made = new List<Seg>(n);
        for (int k = 0; k < n; k++)
        {
            double t = theta[k], p = -turn[k + 1] - theta[k + 1];
            made.Add(new(z[k], z[k] + Complex.FromPolarCoordinates(1, t) * chord[k] * Pull(t, p),
                z[k + 1] - Complex.FromPolarCoordinates(1, -p) * chord[k] * Pull(p, t), z[k + 1]));
        }
        return made;
    }

    static double Pull(double t, double p)
    {
        var (st, ct) = Math.SinCos(t);
        var (sp, cp) = Math.SinCos(p);
        return (2 + Math.Sqrt(2) * (st - sp / 16) * (sp - st / 16) * (ct - cp))
            / (3 * (1 + .5 * (Math.Sqrt(5) - 1) * ct + .5 * (3 - Math.Sqrt(5)) * cp));
    }

    static double Wrap(double a) => a - 2 * Math.PI * Math.Floor((a + Math.PI) / (2 * Math.PI));

    static double[] Solve(double[,] a, double[] b)
    {
        int n = b.Length;
        for (int i = 0; i < n; i++)
        {
            int best = i;
            for (int r = i + 1; r < n; r++) if (Math.Abs(a[r, i]) > Math.Abs(a[best, i])) best = r;
            if (best != i)
            {
                for (int c = 0; c < n; c++) (a[i, c], a[best, c]) = (a[best, c], a[i, c]);
                (b[i], b[best]) = (b[best], b[i]);
            }
            for (int r = i + 1; r < n; r++)
            {
                double k = a[r, i] / a[i, i];
                if (k == 0) continue;
                for (int c = i; c < n; c++) a[r, c] -= k * a[i, c];
                b[r] -= k * b[i];
            }
        }
        for (int i = n - 1; i >= 0; i--)
        {
            for (int c = i + 1; c < n; c++) b[i] -= a[i, c] * b[c];
            b[i] /= a[i, i];
        }
        return b;
    }
}
