using System.Globalization;
using static Zelva.Art.Curves;

namespace Zelva.Art.Letters;

/// Parts of the couple's photograph. All share one frame, so that the game only stacks them.
static class Photo
{
    /// Height at which the couple is cut off: the top edge of each vehicle, wall or suitcase.
    public const double Edge = 296;

    /// Centre x of a guest (right) and of a thing (left).
    public const double Guest = 343, Thing = 56;

    /// Scale at which both are shown.
    const double scale = 1.15;

    public const string Ink = Part.Ink0;

    public static Part Piece(string name) => new(AreEyesShut ? name + "_shut" : name, 0, 0, 400, 392);

    /// Whether to draw with shut eyes, for the blink.
    [ThreadStatic] static bool AreEyesShut;

    public static IEnumerable<Part> WithEyesShut(Func<IEnumerable<Part>> draw)
    {
        AreEyesShut = true;
        try { return [.. draw().Where(part => !part.Name.Contains("_back"))]; }
        finally { AreEyesShut = false; }
    }

    public static bool IsAwake => !AreEyesShut;

    /// Draws an outlined shape with a shadow. The outline is thin, as people are shown at half size.
    public static Part Put(this Part p, Shapes shapes, string colour, double lit = 4) => p.Form(shapes, Dye(colour), (-lit, -lit * .8), 1.6, (.9, 1.2));

    /// Draws something distant: flat, with a shadow, but no outline.
    public static Part Far(this Part p, Shapes shapes, string colour, double lit = 0) => p.Form(shapes, Dye(colour), (-lit, -lit * .4), 0);

    public static Part Wires(this Part p, string lines, double width = 2, string colour = Ink, double alpha = 1) => p.Wire(lines, colour, width, alpha);

    /// A rope, pole or stalk: a line with an outline.
    public static Part Rod(this Part p, string line, double width, string colour) => p.Wire(line, Ink, width + 3.4).Wire(line, colour, width);

    public static Part Dot(this Part p, double x, double y, double r, string colour = Ink) => p.Fill(Oval(x, y, r, r), colour);

    /// A dark shining eye that looks at the viewer.
    public static Part Eye(this Part p, double x, double y, double r = 4) => AreEyesShut
        ? p.Shut(x, y, r * 1.2, proud: true)
        : p.Fill(Oval(x, y, r, r * 1.15), Ink).Fill(Oval(x - r * .3, y - r * .45, r * .38, r * .38), "#ffffff");

    /// A shut eye, content or proud.
    public static Part Shut(this Part p, double x, double y, double r = 5, bool proud = false) =>
        p.Ink([(x - r, y), (x, y + (proud ? r * .7 : -r * .7)), (x + r, y)], 2.6, .3, .3);

    public const string HeartShape = "M0 14C-20 0 -17 -14 -8 -14C-3 -14 0 -10 0 -7C0 -10 3 -14 8 -14C17 -14 20 0 0 14Z";

    public static Part Heart(this Part p, double x, double y, double size, string colour = "#f0447a")
    {
        p.At(x, y, 0, size / 30);
        return p.Put(HeartShape, colour, 2.5).End();
    }

    /// Draws something behind the edge, with the origin on the edge at x.
    public static Part Behind(this Part p, double x, Action draw)
    {
        p.At(x, Edge, 0, scale).Inside("M-400 -300H400V2H-400Z");
        draw();
        return p.End().End();
    }

    /// Draws something on the edge, at x.
    public static Part On(this Part p, double x, Action draw)
    {
        p.At(x, Edge, 0, scale);
        draw();
        return p.End();
    }

    public static string Box(double x, double y, double width, double height, double r = 0)
    {
        double right = x + width, bottom = y + height;
        if (r == 0) return Poly((x, y), (right, y), (right, bottom), (x, bottom));
        return $"M{x + r} {y}H{right - r}Q{right} {y} {right} {y + r}V{bottom - r}Q{right} {bottom} {right - r} {bottom}"
            + $"H{x + r}Q{x} {bottom} {x} {bottom - r}V{y + r}Q{x} {y} {x + r} {y}Z";
    }

    public static string Each(int count, Func<int, string> draw) => string.Concat(Enumerable.Range(0, count).Select(draw));

    /// A colour with its shadow, which leans to plum.
    public static Tone Dye(string colour) => new(colour, Mix(colour, "#5a2063", .27), "#ffffff");

    public static string Mix(string one, string other, double share)
    {
        int a = int.Parse(one.AsSpan(1), NumberStyles.HexNumber), b = int.Parse(other.AsSpan(1), NumberStyles.HexNumber);
        int Channel(int shift) => (int)Math.Round((a >> shift & 255) * (1 - share) + (b >> shift & 255) * share);
        return $"#{Channel(16) << 16 | Channel(8) << 8 | Channel(0):x6}";
    }
}
