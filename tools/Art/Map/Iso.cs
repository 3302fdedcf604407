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

    public string Walls(string light, string dark) =>
        Shape($"M{P(0, Depth)}L{P(Width, Depth)}L{P(Width, Depth, Height)}L{P(0, Depth, Height)}Z", light) + Shape($"M{P(Width, Depth)}L{P(Width, 0)}L{P(Width, 0, Height)}L{P(Width, Depth, Height)}Z", dark);

    public string Flat(string colour, string rim) =>
        Shape($"M{P(0, 0, Height)}L{P(Width, 0, Height)}L{P(Width, Depth, Height)}L{P(0, Depth, Height)}Z", rim) + Shape($"M{P(7, 7, Height)}L{P(Width - 7, 7, Height)}L{P(Width - 7, Depth - 7, Height)}L{P(7, Depth - 7, Height)}Z", colour, 2);

    /// A ridge along x: tiles to the left, a gable to the right.
    public string Gable(double rise, string tiles, string line, string gable)
    {
        const double over = 8;
        double h = Height, r = h + rise;
        return Shape($"M{P(Width, Depth, h)}L{P(Width, 0, h)}L{P(Width, Depth / 2, r)}Z", gable)
            + Shape($"M{P(-over, Depth + over, h - 5)}L{P(Width + over, Depth + over, h - 5)}L{P(Width + over, Depth / 2, r)}L{P(-over, Depth / 2, r)}Z", tiles)
            + Line(string.Concat(Enumerable.Range(1, 3).Select(i => { double y = Depth + over - i * (Depth / 2 + over) / 4, z = h - 5 + i * (rise + 5) / 4; return $"M{P(-over + 3, y, z)}L{P(Width + over - 3, y, z)}"; })), 2, line)
            + Line($"M{P(Width + over, Depth + over, h - 5)}L{P(Width + over, Depth / 2, r)}L{P(Width + over, -over, h - 5)}", 6) + Line($"M{P(Width + over, Depth + over, h - 5)}L{P(Width + over, Depth / 2, r)}L{P(Width + over, -over, h - 5)}", 2.6, line);
    }

    /// Four slopes to a point or to a smaller flat top.
    public string Hip(double rise, string light, string dark, double over = 8, double top = 0)
    {
        double h = Height, r = h + rise, w = Width, d = Depth;
        return Shape($"M{P(-over, d + over, h - 4)}L{P(w + over, d + over, h - 4)}L{P(w / 2 + top, d / 2 + top, r)}L{P(w / 2 - top, d / 2 + top, r)}Z", light)
            + Shape($"M{P(w + over, d + over, h - 4)}L{P(w + over, -over, h - 4)}L{P(w / 2 + top, d / 2 - top, r)}L{P(w / 2 + top, d / 2 + top, r)}Z", dark)
            + (top > 0 ? Shape($"M{P(w / 2 - top, d / 2 - top, r)}L{P(w / 2 + top, d / 2 - top, r)}L{P(w / 2 + top, d / 2 + top, r)}L{P(w / 2 - top, d / 2 + top, r)}Z", light) : "");
    }

    public static string Window(double x, double bottom, double w, double h, string glass = "#ffe28a") => Box(x, -bottom - h, w, h, glass, 1.5, 2) + Line($"M{x + w / 2} {-bottom - h}V{-bottom}", 1.6);
    public static string Round(double x, double bottom, double w, double h, string fill = "#ffe28a") => Shape($"M{x} {-bottom}V{-bottom - h + w / 2}A{w / 2} {w / 2} 0 0 1 {x + w} {-bottom - h + w / 2}V{-bottom}Z", fill, 2);
    public static string Awning(double x, double bottom, double w, string colour) => Each((int)(w / 9), i => Shape($"M{x + i * 9} {-bottom - 12}h9v12a4.5 4 0 0 1 -9 0Z", i % 2 == 0 ? colour : Paper, 1.6));
}
