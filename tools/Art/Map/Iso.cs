using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Map;

/// A small block seen from above left. x runs down to the right, y down to the left, z up. Light falls on the left wall.
sealed record Iso(double Width, double Depth, double Height)
{
    public static string P(double x, double y, double z = 0) => $"{x - y} {(x + y) / 2 - z}";

    /// Projects a flat drawing (0 to Width right, 0 to -Height up) onto a wall.
    public string Left(string flat) => $"""<g transform="matrix(1 .5 0 1 {-Depth} {Depth / 2})">{flat}</g>""";
    public string Right(string flat) => $"""<g transform="matrix(1 -.5 0 1 {Width - Depth} {(Width + Depth) / 2})">{flat}</g>""";

    static string Path(params string[] points) => "M" + string.Join('L', points);
    static string Area(params string[] corners) => Path(corners) + "Z";

    public string Walls(string light, string dark) =>
        Shape(Area(P(0, Depth), P(Width, Depth), P(Width, Depth, Height), P(0, Depth, Height)), light)
        + Shape(Area(P(Width, Depth), P(Width, 0), P(Width, 0, Height), P(Width, Depth, Height)), dark);

    public string Flat(string colour, string rim)
    {
        return Shape(Inset(0), rim) + Shape(Inset(7), colour, 2);

        string Inset(double by) =>
            Area(P(by, by, Height), P(Width - by, by, Height), P(Width - by, Depth - by, Height), P(by, Depth - by, Height));
    }

    /// A ridge along x: tiles to the left, a gable to the right.
    public string Gable(double rise, string tiles, string line, string gable)
    {
        const double over = 8;
        double h = Height, r = h + rise;
        string edge = Path(P(Width + over, Depth + over, h - 5), P(Width + over, Depth / 2, r), P(Width + over, -over, h - 5));
        return Shape(Area(P(Width, Depth, h), P(Width, 0, h), P(Width, Depth / 2, r)), gable)
            + Shape(Area(P(-over, Depth + over, h - 5), P(Width + over, Depth + over, h - 5), P(Width + over, Depth / 2, r), P(-over, Depth / 2, r)), tiles)
            + Line(Each(3, RowOfTiles), 2, line)
            + Line(edge, 6) + Line(edge, 2.6, line);

        string RowOfTiles(int i)
        {
            double y = Depth + over - (i + 1) * (Depth / 2 + over) / 4, z = h - 5 + (i + 1) * (rise + 5) / 4;
            return Path(P(-over + 3, y, z), P(Width + over - 3, y, z));
        }
    }

    /// Four slopes to a point or to a smaller flat top.
    public string Hip(double rise, string light, string dark, double over = 8, double top = 0)
    {
        double h = Height, r = h + rise, w = Width, d = Depth;
        string front = P(w / 2 + top, d / 2 + top, r), left = P(w / 2 - top, d / 2 + top, r);
        string right = P(w / 2 + top, d / 2 - top, r), back = P(w / 2 - top, d / 2 - top, r);
        return Shape(Area(P(-over, d + over, h - 4), P(w + over, d + over, h - 4), front, left), light)
            + Shape(Area(P(w + over, d + over, h - 4), P(w + over, -over, h - 4), right, front), dark)
            + (top > 0 ? Shape(Area(back, right, front, left), light) : "");
    }

    public static string Window(double x, double bottom, double w, double h, string glass = "#ffe28a") =>
        Box(x, -bottom - h, w, h, glass, 1.5, 2) + Line($"M{x + w / 2} {-bottom - h}V{-bottom}", 1.6);

    public static string Round(double x, double bottom, double w, double h, string fill = "#ffe28a") =>
        Shape($"M{x} {-bottom}V{-bottom - h + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w} {-bottom - h + w / 2}V{-bottom}Z", fill, 2);

    public static string Awning(double x, double bottom, double w, string colour) => Each((int)(w / 9), i =>
        Shape($"M{x + i * 9} {-bottom - 12}h9v12a4.5 4 0 0 1 -9 0Z", i % 2 == 0 ? colour : Paper, 1.6));
}
