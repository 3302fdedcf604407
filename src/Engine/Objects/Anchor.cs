using System.Numerics;

namespace Zelva.Engine;

/// <summary>
/// Ties the edges of an object to its parent's: 0 is the left or upper edge of the parent, 1 the right or lower one.
/// (0, 0) to (1, 1) grows with the parent; two equal corners move with that point and keep the size.
/// </summary>
public sealed record Anchor(Vector2 From, Vector2 To)
{
    public static readonly Anchor Stretch = new(Vector2.Zero, Vector2.One);

    internal void Follow(GameObject child, Vector2 old, Vector2 now)
    {
        var (bounds, grown) = (child.Bounds, now - old);
        child.Bounds = new(bounds.X + From.X * grown.X, bounds.Y + From.Y * grown.Y,
            bounds.Width + (To.X - From.X) * grown.X, bounds.Height + (To.Y - From.Y) * grown.Y);
    }
}
