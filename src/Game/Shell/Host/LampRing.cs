using System.Numerics;

namespace Zelva.Game;

/// <summary>Positions and running light of the lamps in a festive frame. They are numbered anticlockwise from the lower left corner.</summary>
public static class LampRing
{
    /// <summary>Number of lamps in each row, and on each side between the rows.</summary>
    public static (int Row, int Side) CountFor(float width, float height)
    {
        int row = width switch { < 250 => 5, < 275 => 7, < 350 => 9, < 450 => 11, _ => 13 };
        int side = height switch { > 150 => 3, > 120 => 2, >= 100 => 1, _ => 0 };
        return (row, side);
    }

    /// <summary>Relative to the upper left corner.</summary>
    public static Vector2[] Places(float width, float height, float marginX, float marginY)
    {
        var (row, side) = CountFor(width, height);
        float left = marginX, right = width - marginX, top = marginY, bottom = height - marginY;
        float across = (right - left) / (row - 1), up = (bottom - top) / (side + 1);
        return
        [
            .. Enumerable.Range(0, row).Select(i => new Vector2(left + i * across, bottom)),
            .. Enumerable.Range(1, side).Select(i => new Vector2(right, bottom - i * up)),
            .. Enumerable.Range(0, row).Select(i => new Vector2(right - i * across, top)),
            .. Enumerable.Range(1, side).Select(i => new Vector2(left, top + i * up)),
        ];
    }

    /// <summary>Every third lamp from the active one on is lit. A remainder leaves a longer gap.</summary>
    public static bool IsLit(int lamp, int count, int active)
    {
        int after = ((lamp - active) % count + count) % count;
        return after % 3 == 0 && after / 3 < count / 3;
    }

    /// <summary>The pattern runs backwards.</summary>
    public static int Next(int active, int count) => active <= 1 ? count : active - 1;
}
