using System.Numerics;

namespace Zelva.Game;

/// <summary>Finds the place where the host hides least of a page.</summary>
public static class HostPlacement
{
    const float step = 6, farAway = 600;

    /// <summary>Area that she must stay within, so that her hat and her words are on the page.</summary>
    public static readonly Rect Room = new(6, 8, Stage.Width - 12, Stage.Height - 20);

    /// <param name="parts">Areas she covers, from her centre.</param>
    /// <param name="wish">Preferred position.</param>
    public static (Vector2 Place, float Cost) Find(IReadOnlyList<Rect> parts, Vector2 wish, IReadOnlyList<VisibleAreas.VisibleArea> sights)
    {
        float left = parts.Min(part => part.X), right = parts.Max(part => part.Right), top = parts.Min(part => part.Y), bottom = parts.Max(part => part.Bottom);
        float highest = Room.Y - top, lowest = Math.Max(highest, Room.Bottom - bottom);
        wish.Y = Math.Clamp(wish.Y, highest, lowest);
        var best = (Place: wish, Cost: Cost(parts, wish, sights));
        for (float y = highest; y <= lowest; y += step)
            foreach (float x in new[] { wish.X, Room.X - left, Room.Right - right })
            {
                var place = new Vector2(x, y);
                float way = Vector2.Distance(place, wish) / farAway;
                if (way < best.Cost && Cost(parts, place, sights) + way is var cost && cost < best.Cost) best = (place, cost);
            }
        return best;
    }

    /// <summary>Hiding any part costs at least half.</summary>
    public static float Cost(IReadOnlyList<Rect> parts, Vector2 place, IReadOnlyList<VisibleAreas.VisibleArea> sights)
    {
        float cost = 0;
        foreach (var sight in sights) cost += sight.Weight * Hidden(parts, place, sight.Place) is > 0 and var hidden ? (hidden + sight.Weight) / 2 : 0;
        return cost;
    }

    /// <summary>The share of an area that she hides.</summary>
    public static float Hidden(IReadOnlyList<Rect> parts, Vector2 place, Rect area)
    {
        float hidden = 0;
        foreach (var part in parts)
            if (VisibleAreas.Common(part.Offset(place.X, place.Y), area) is { Width: > 0, Height: > 0 } common) hidden += common.Width * common.Height;
        return Math.Min(1, hidden / (area.Width * area.Height));
    }
}
