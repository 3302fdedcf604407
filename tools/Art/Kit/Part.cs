using System.Text;
using static Zelva.Art.Curves;

namespace Zelva.Art;

/// Builder for one SVG picture, from back to front. Its outlines and shadows give all pictures the same style.
public sealed class Part(string name, double x = 0, double y = 0, double width = 480, double height = 640) : IPicture
{
    public const string Ink0 = "#3d1f3b";       // silhouettes, lids, mouth lines: dark plum
    public const string Soft = "#8d5566";       // lines inside skin: plum that lets the tint through
    public const double Thick = 2.7;            // outline outside the fill on the light side
    static readonly (double X, double Y) Heavy = (1.5, 2);   // second outline's offset: thin above left, thick below right

    // Each shape is written once and referenced by number, as most are used about five times.
    readonly List<(string Text, int Shape)> rest = [], plain = [];
    readonly List<string> shapes = [];
    readonly Dictionary<string, int> numbers = [];
    List<(string Text, int Shape)>? current;
    readonly List<int[]> clips = [];
    readonly Dictionary<string, int> clipNumbers = [];
    int glows;

    public string Name => name;
    public bool IsPlain => current == plain;
    List<(string Text, int Shape)> Out => current ?? rest;

    /// Any SVG text.
    public Part Add(string svg)
    {
        Out.Add((svg, -1));
        return this;
    }

    void Use(string shape, string attributes) => Out.Add((attributes, NumberOf(shape)));

    int NumberOf(string shape)
    {
        if (!numbers.TryGetValue(shape, out int n))
        {
            numbers[shape] = n = shapes.Count;
            shapes.Add(shape);
        }
        return n;
    }

    public Part Fill(string shape, string colour, double alpha = 1, string more = "")
    {
        Use(shape, $" fill=\"{colour}\"{(alpha < 1 ? $" fill-opacity=\"{Number(alpha)}\"" : "")}{more}");
        return this;
    }

    /// Line of even width: only for man-made things such as frames and wires.
    public Part Wire(Shapes lines, string colour, double width, double alpha = 1)
    {
        string opacity = alpha < 1 ? $" stroke-opacity=\"{Number(alpha)}\"" : "";
        string line = $"stroke=\"{colour}\" stroke-width=\"{Number(width)}\" stroke-linecap=\"round\" stroke-linejoin=\"round\"{opacity}";
        Add($"<g fill=\"none\" {line}>");
        foreach (string s in lines.All) Use(s, "");
        return Add("</g>");
    }

    /// Soft round patch (cheeks, light of a lamp).
    public Part Glow(double cx, double cy, double rx, double ry, string colour, double alpha)
    {
        string id = "g" + ++glows;
        return Add($"<radialGradient id=\"{id}\"><stop offset=\".35\" stop-color=\"{colour}\" stop-opacity=\"{Number(alpha)}\"/>"
            + $"<stop offset=\"1\" stop-color=\"{colour}\" stop-opacity=\"0\"/></radialGradient>"
            + $"<ellipse cx=\"{Number(cx)}\" cy=\"{Number(cy)}\" rx=\"{Number(rx)}\" ry=\"{Number(ry)}\" fill=\"url(#{id})\"/>");
    }

    /// The dark rim behind shapes; several melt into one. `heavy` (0, 0): the same width all round.
    public Part Outline(Shapes shapes, double w = Thick, (double X, double Y)? heavy = null)
    {
        var (hx, hy) = heavy ?? Heavy;
        Add($"<g fill=\"{Ink0}\" stroke=\"{Ink0}\" stroke-width=\"{Number(2 * w)}\" stroke-linejoin=\"round\">");
        foreach (string s in shapes.All) Use(s, "");
        if (hx != 0 || hy != 0)
            foreach (string s in shapes.All) Use(s, $" transform=\"translate({Number(hx)} {Number(hy)})\"");
        return Add("</g>");
    }

    /// Outlined shape (or several melted into one) with the one shadow tone on the side away from the light.
    /// `lit`: how far the light reaches in, (0, 0) for none; `w` 0: no outline.
    public Part Form(Shapes shapes, Tone tone, (double X, double Y)? lit = null, double w = Thick, (double X, double Y)? heavy = null)
    {
        if (w > 0) Outline(shapes, w, heavy);
        var (lx, ly) = lit ?? (-9, -7);
        if (lx == 0 && ly == 0)
        {
            foreach (string s in shapes.All) Fill(s, tone.Base);
            return this;
        }
        foreach (string s in shapes.All) Fill(s, tone.Shade);
        Inside(shapes);
        foreach (string s in shapes.All) Fill(s, tone.Base, more: $" transform=\"translate({Number(lx)} {Number(ly)})\"");
        return End();
    }

    /// What follows until End() shows only inside these shapes.
    public Part Inside(Shapes shapes)
    {
        string key = string.Join('|', shapes.All);
        if (!clipNumbers.TryGetValue(key, out int n))
        {
            clipNumbers[key] = n = clips.Count;
            clips.Add([.. shapes.All.Select(NumberOf)]);
        }
        return Add($"<g clip-path=\"url(#c{n})\">");
    }

    /// What follows until End() is moved, or turned in degrees about (0, 0) first.
    public Part At(double dx, double dy, double turn = 0, double scale = 1)
    {
        string turned = turn != 0 ? $"rotate({Number(turn)})" : "", scaled = scale != 1 ? $"scale({Number(scale)})" : "";
        return Add($"<g transform=\"translate({Number(dx)} {Number(dy)}){turned}{scaled}\">");
    }

    public Part End() => Add("</g>");

    /// Brush stroke that ends in points, the only kind of line inside a form.
    public Part Ink(Pt[] points, double width = 3, double start = 0, double end = 0, string colour = Ink0, double bulge = .5, double alpha = 1) =>
        Fill(Stroke(points, width, start, end, bulge), colour, alpha);

    /// What keeps its own colour (teeth, glints, buckles, buttons): drawn untinted over the tinted rest.
    /// Clips and groups begun outside don't reach in here.
    public Part Plain(Action draw)
    {
        current = plain;
        draw();
        current = null;
        return this;
    }

    public string ToSvg()
    {
        var uses = new int[shapes.Count];
        foreach (var (_, shape) in rest.Concat(plain)) if (shape >= 0) uses[shape]++;
        foreach (int shape in clips.SelectMany(c => c)) uses[shape]++;

        var svg = new StringBuilder("<svg xmlns=\"http://www.w3.org/2000/svg\"");
        svg.Append($" viewBox=\"{Number(x)} {Number(y)} {Number(width)} {Number(height)}\" width=\"{Number(width)}\" height=\"{Number(height)}\">\n");
        if (clips.Count > 0 || uses.Any(n => n > 1))
        {
            svg.Append("<defs>");
            for (int i = 0; i < shapes.Count; i++)
                if (uses[i] > 1) svg.Append($"<path id=\"s{i}\" d=\"{shapes[i]}\"/>");
            for (int i = 0; i < clips.Count; i++)
            {
                svg.Append($"<clipPath id=\"c{i}\">");
                Write([.. clips[i].Select(shape => ("", shape))]);
                svg.Append("</clipPath>");
            }
            svg.Append("</defs>\n");
        }
        Write(rest);
        svg.Append('\n');
        if (plain.Count > 0)
        {
            svg.Append("<g id=\"plain\">");
            Write(plain);
            svg.Append("</g>\n");
        }
        return svg.Append("</svg>\n").ToString();

        void Write(List<(string Text, int Shape)> items)
        {
            foreach (var (text, shape) in items)
                svg.Append(shape < 0 ? text : uses[shape] > 1 ? $"<use href=\"#s{shape}\"{text}/>" : $"<path d=\"{shapes[shape]}\"{text}/>");
        }
    }
}
