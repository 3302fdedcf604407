using static Zelva.Art.Palette;

namespace Zelva.Art;

/// Drawing functions for scenery and icons. Each returns a piece of SVG.
static class Sketch
{
    public const string HeartPath = "M32 57C10 42 5 30 7 20C9 9 25 5 32 18C39 5 55 9 57 20C59 30 54 42 32 57Z";
    public const string StarPath = "M32 6L39.5 22.5L57.5 24.5L44 36.5L48 54.5L32 45.3L16 54.5L20 36.5L6.5 24.5L24.5 22.5Z";

    /// A flat shape without outline.
    public static string Fill(string path, string colour, double opacity = 1) =>
        $"""<path d="{path}" fill="{colour}"{Opacity(opacity)}/>""";

    public static string Line(string path, double width = 2.5, string colour = Ink, double opacity = 1) =>
        $"""<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"{Opacity(opacity)}/>""";

    public static string Dashes(string path, double width, string colour, string pattern) =>
        $"""<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-dasharray="{pattern}"/>""";

    /// A shape with the ink outline.
    public static string Shape(string path, string colour, double width = 2.5) =>
        $"""<path d="{path}" fill="{colour}" stroke="{Ink}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"/>""";

    /// A shape whose inner outlines are holes.
    public static string Hollow(string shape) => shape.Replace("<path ", "<path fill-rule=\"evenodd\" ");

    public static string Dot(double x, double y, double r, string colour, double opacity = 1) =>
        $"""<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}"{Opacity(opacity)}/>""";

    public static string Disc(double x, double y, double r, string colour, double width = 2.5) =>
        $"""<circle cx="{x}" cy="{y}" r="{r}" fill="{colour}" stroke="{Ink}" stroke-width="{width}"/>""";

    public static string Ring(double x, double y, double r, double width, string colour = Ink) =>
        $"""<circle cx="{x}" cy="{y}" r="{r}" fill="none" stroke="{colour}" stroke-width="{width}"/>""";

    public static string Oval(double x, double y, double rx, double ry, string colour, double width = 0, double turn = 0, double opacity = 1)
    {
        string line = width > 0 ? $" stroke=\"{Ink}\" stroke-width=\"{width}\"" : "";
        string turned = turn != 0 ? $" transform=\"rotate({turn} {x} {y})\"" : "";
        return $"""<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{colour}"{line}{turned}{Opacity(opacity)}/>""";
    }

    public static string Patch(double x, double y, double width, double height, string colour, double radius = 0, double opacity = 1) =>
        $"""<rect {Area(x, y, width, height, radius)} fill="{colour}"{Opacity(opacity)}/>""";

    public static string Box(double x, double y, double width, double height, string colour, double radius = 0, double line = 2.5) =>
        $"""<rect {Area(x, y, width, height, radius)} fill="{colour}" stroke="{Ink}" stroke-width="{line}" stroke-linejoin="round"/>""";

    static string Area(double x, double y, double width, double height, double radius) =>
        $"""x="{x}" y="{y}" width="{width}" height="{height}"{(radius > 0 ? $" rx=\"{radius}\"" : "")}""";

    /// Limbs or fingers, drawn as thick lines with an outline; several merge into one shape.
    public static string Limbs(string colour, double outline, params (string Path, double Width)[] parts) =>
        string.Concat(parts.Select(p => Line(p.Path, p.Width + outline))) + string.Concat(parts.Select(p => Line(p.Path, p.Width, colour)));

    public static string Heart(double x, double y, double size, string colour, double line = 2.5) =>
        At(x - size / 2, y - size / 2, size / 64, line > 0 ? Shape(HeartPath, colour, line * 64 / size) : Fill(HeartPath, colour));

    public static string Star(double x, double y, double size, string colour, double line = 2.5) =>
        At(x - size / 2, y - size / 2, size / 64, line > 0 ? Shape(StarPath, colour, line * 64 / size) : Fill(StarPath, colour));

    /// A four-pointed twinkle.
    public static string Twinkle(double x, double y, double r, string colour, double opacity = 1)
    {
        double left = x - r, right = x + r, top = y - r, bottom = y + r, waist = r * .14;
        string upper = $"M{x} {top}Q{x + waist} {y - waist} {right} {y}Q{x + waist} {y + waist} {x} {bottom}";
        return Fill($"{upper}Q{x - waist} {y + waist} {left} {y}Q{x - waist} {y - waist} {x} {top}Z", colour, opacity);
    }

    public static string Rays(double x, double y, double r, int count, string colour, double opacity = 1) =>
        Fill(Each(count, i =>
        {
            double a = (i + .25) * 2 * Math.PI / count, b = a + Math.PI / count;
            return $"M{x} {y}L{x + r * Math.Sin(a)} {y - r * Math.Cos(a)}L{x + r * Math.Sin(b)} {y - r * Math.Cos(b)}Z";
        }), colour, opacity);

    public static string At(double x, double y, string inside) => $"""<g transform="translate({x} {y})">{inside}</g>""";
    public static string At(double x, double y, double scale, string inside) => $"""<g transform="translate({x} {y}) scale({scale})">{inside}</g>""";
    public static string Turn(double degrees, double x, double y, string inside) => $"""<g transform="rotate({degrees} {x} {y})">{inside}</g>""";
    /// Mirrored about the upright line at x.
    public static string Flip(double x, string inside) => $"""<g transform="translate({2 * x} 0) scale(-1 1)">{inside}</g>""";
    public static string Faint(double opacity, string inside) => $"""<g opacity="{opacity}">{inside}</g>""";

    public static string Clip(string path, string inside)
    {
        string id = "c" + Hash(path);
        return $"""<clipPath id="{id}"><path d="{path}"/></clipPath><g clip-path="url(#{id})">{inside}</g>""";
    }

    /// A colour that runs from top to bottom; `paint` receives it as a fill.
    public static string Down(Func<string, string> paint, params (double Offset, string Colour)[] stops)
    {
        string id = "d" + Hash(string.Join(",", stops));
        return $"""<linearGradient id="{id}" x2="0" y2="1">{Stops(stops)}</linearGradient>{paint($"url(#{id})")}""";
    }

    /// A round pool of light that fades to nothing.
    public static string Glow(double x, double y, double r, string colour, double strength = .6)
    {
        string id = "g" + Hash(colour + strength);
        string Stop(string offset, double opacity) => $"""<stop offset="{offset}" stop-color="{colour}" stop-opacity="{opacity}"/>""";
        string stops = Stop("0", strength) + Stop(".5", strength * .32) + Stop("1", 0);
        return $"""<radialGradient id="{id}">{stops}</radialGradient><circle cx="{x}" cy="{y}" r="{r}" fill="url(#{id})"/>""";
    }

    public static string Each(int count, Func<int, string> draw) => string.Concat(Enumerable.Range(0, count).Select(draw));
    public static string Each<T>(IEnumerable<T> things, Func<T, string> draw) => string.Concat(things.Select(draw));

    static string Stops((double Offset, string Colour)[] stops) =>
        Each(stops, s => s.Colour.Length == 9
            ? $"""<stop offset="{s.Offset}" stop-color="{s.Colour[..7]}" stop-opacity="{Convert.ToInt32(s.Colour[7..], 16) / 255.0}"/>"""
            : $"""<stop offset="{s.Offset}" stop-color="{s.Colour}"/>""");

    static string Opacity(double value) => value < 1 ? $" opacity=\"{value}\"" : "";

    // Ids are hashes of the content, so that drawing again changes no file.
    static string Hash(string text)
    {
        uint hash = 2166136261;
        foreach (char c in text)
            hash = (hash ^ c) * 16777619;
        return hash.ToString("x");
    }
}
