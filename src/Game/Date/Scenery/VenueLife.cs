using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Animated scenery of a venue. Positions are those on its picture, where the two people sit at x 290 and 690. Decorative: it stops
/// in a pause, and uses no random numbers of the game.
/// </summary>
public sealed record VenueLife
{
    /// <summary>Candle wicks.</summary>
    public Vector2[] Flames { get; init; } = [];

    /// <summary>Positions of hot drinks and food.</summary>
    public Vector2[] Steam { get; init; } = [];

    /// <summary>Origins of drops, and how far they fall.</summary>
    public (Vector2 From, float Depth)[] Leaks { get; init; } = [];

    /// <summary>The glass of a window, relative to the person before it, and the radius of its arch.</summary>
    public (Rect Glass, float Radius)? Window { get; init; }

    /// <summary>Bounds of the picture within the scene.</summary>
    static readonly Rect picture = new(-490, -460, 980, 960);

    static readonly Dictionary<RondivoLocation, VenueLife> all = new()
    {
        [RondivoLocation.British] = new()
        {
            Flames = [new(-110, 531), new(142, 531), new(816, 531), new(1110, 531)], Steam = [new(848, 530)],
            Leaks = [(new(490, 395), 152)], Window = (new(-147, 155, 294, 359), 147),
        },
        [RondivoLocation.American] = new() { Window = (new(-159, 193, 318, 274), 13) },
        [RondivoLocation.Chinese] = new()
        {
            Steam = [new(52, 530), new(894, 506), new(-270, 530), new(1186, 506)], Window = (new(-144, 186, 288, 288), 144),
        },
        [RondivoLocation.Spanish] = new() { Steam = [new(890, 544), new(-200, 544)], Window = (new(-138, 186, 276, 314), 138) },
        [RondivoLocation.French] = new() { Flames = [new(890, 531)] },
        [RondivoLocation.Cafe] = new() { Steam = [new(92, 530), new(-210, 530)] },
        [RondivoLocation.VillageHall] = new() { Steam = [new(-210, 464)] },
    };

    public static VenueLife? Of(RondivoLocation location) => all.GetValueOrDefault(location);

    /// <summary>Behind the people.</summary>
    /// <param name="weather">What falls outside the windows.</param>
    public void FillBackground(GameObject layer, ParticleStyle? weather)
    {
        var room = new GameObject("Life", layer) { Bounds = picture };
        if (Window is var (glass, radius))
            foreach (float guest in (float[])[290, 690]) room.Place(glass.Offset(guest, 0), new VenueWindow(radius, weather));
        foreach (var (from, depth) in Leaks) new GameObject("Leak", room) { Position = from }.Add(new Leak(depth));
    }

    /// <summary>On the table.</summary>
    public void FillForeground(GameObject layer)
    {
        var table = new GameObject("Life", layer) { Bounds = picture };
        foreach (var wick in Flames) new GameObject("Flame", table) { Position = wick }.Add<CandleFlame>();
        foreach (var place in Steam) table.Place(Rect.Around(place, 6, 2), new Particles(DateEffects.HotDrink)).Play();
    }

    /// <summary>Random numbers for effects only.</summary>
    internal static GameRandom Flair => GameContext.Current.Flair;
}
