using System.Text.RegularExpressions;

namespace Zelva.Art;

/// One SVG file: its name, the frame that it shows, and what is drawn.
sealed partial record Picture(string Name, Frame Frame, string Drawing) : IPicture
{
    /// Centre of rotation, if not the middle.
    public (double X, double Y)? Pivot { get; init; }

    public string ToSvg()
    {
        string body = Blanks().Replace(Drawing, "");
        body = LongNumber().Replace(body, m => double.Parse(m.Value).ToString("0.##"));
        string pivot = Pivot is { } at ? $" data-pivot=\"{at.X} {at.Y}\"" : "";
        string view = $"viewBox=\"{Frame.X} {Frame.Y} {Frame.Width} {Frame.Height}\" width=\"{Frame.Width}\" height=\"{Frame.Height}\"";
        return $"<svg xmlns=\"http://www.w3.org/2000/svg\" {view}{pivot}>{body}</svg>\n";
    }

    [GeneratedRegex(@"\s*\n\s*")] private static partial Regex Blanks();
    [GeneratedRegex(@"-?\d+\.\d{3,}(E-?\d+)?")] private static partial Regex LongNumber();
}

readonly record struct Frame(double X, double Y, double Width, double Height)
{
    public static readonly Frame Icon = new(0, 0, 64, 64);
    /// The page (432 x 768), with scenery around it for windows of any shape; both share their centre.
    public static readonly Frame Wide = new(-484, -96, 1400, 960);
    /// The page, extended above and below.
    public static readonly Frame Tall = new(0, -96, 432, 960);
}
