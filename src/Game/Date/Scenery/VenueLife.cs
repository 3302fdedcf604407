using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// What never stands still in a venue. Places are those on its picture, where the two guests sit at x 290 and 690. It is all
/// scenery: it stops in a pause, and nothing depends on its dice.
/// </summary>
public sealed record VenueLife
{
    /// <summary>Tips of wicks.</summary>
    public Vector2[] Flames { get; init; } = [];

    /// <summary>Where something hot stands on the table.</summary>
    public Vector2[] Steam { get; init; } = [];

    /// <summary>Where drops come from, and how deep they fall.</summary>
    public (Vector2 From, float Depth)[] Leaks { get; init; } = [];

    /// <summary>The middle of the scene, as large as it is drawn.</summary>
    static readonly Rect picture = new(-490, -460, 980, 960);

    static readonly Dictionary<RondivoLocation, VenueLife> all = new()
    {
        [RondivoLocation.British] = new() { Flames = [new(-110, 531), new(142, 531), new(816, 531), new(1110, 531)], Steam = [new(848, 530)], Leaks = [(new(490, 395), 152)] },
        [RondivoLocation.French] = new() { Flames = [new(890, 531)] },
    };

    public static VenueLife? Of(RondivoLocation location) => all.GetValueOrDefault(location);

    /// <summary>Behind the guests.</summary>
    public void FillBackground(GameObject layer)
    {
        var room = new GameObject("Life", layer) { Bounds = picture };
        foreach (var (from, depth) in Leaks) new GameObject("Leak", room) { Position = from }.Add(new Leak(depth));
    }

    /// <summary>On the table in front of them.</summary>
    public void FillForeground(GameObject layer)
    {
        var table = new GameObject("Life", layer) { Bounds = picture };
        foreach (var wick in Flames) new GameObject("Flame", table) { Position = wick }.Add<CandleFlame>();
        foreach (var place in Steam) table.Place(Rect.Around(place, 6, 2), new Particles(DateEffects.HotDrink)).Play();
    }

    /// <summary>Nothing here comes at regular times.</summary>
    internal static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}
