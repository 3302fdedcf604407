using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Coordinates of the town. The world uses the page's units, and its origin until the view moves. The map's pictures are shown at
/// <see cref="Scale"/>.
/// </summary>
public static class TownPlan
{
    public const float Scale = .7f;

    /// <summary>Places along the road, the first venue's own included.</summary>
    public const int Places = 10;

    public static readonly Rect Land = new(Stage.Width / 2 - 1000 * Scale, -340 * Scale, 2000 * Scale, 2680 * Scale);
    public static readonly Vector2 Tower = FromMap(1000, 650);

    /// <summary>From map picture to world.</summary>
    public static Vector2 FromMap(float x, float y) => new(Stage.Width / 2 + (x - 1000) * Scale, y * Scale);

    /// <summary>Position of a place. Places alternate sides of the road, in building order.</summary>
    public static Vector2 Place(int number) => number % 2 == 0
        ? FromMap(842, 812 + number / 2 * 245)
        : FromMap(1158, 934 + number / 2 * 245);
}
