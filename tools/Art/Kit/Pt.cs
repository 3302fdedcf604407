namespace Zelva.Art;

/// A point of a curve: (x, y) is passed smoothly, (x, y, "c") is a corner,
/// (x, y, 90) is passed in that direction in degrees (0 right, 90 down).
public readonly record struct Pt(double X, double Y, bool Corner = false, double? Direction = null)
{
    public static implicit operator Pt((double X, double Y) p) => new(p.X, p.Y);
    public static implicit operator Pt((double X, double Y, string Corner) p) => new(p.X, p.Y, p.Corner == "c");
    public static implicit operator Pt((double X, double Y, double Direction) p) => new(p.X, p.Y, false, p.Direction);

    public Pt Move(double dx, double dy) => this with { X = X + dx, Y = Y + dy };
    internal bool Breaks => Corner || Direction != null;
}
