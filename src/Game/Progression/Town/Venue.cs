namespace Zelva.Game;

/// <summary>
/// What is fixed about a venue, a row each. Its key is also its name's text key and its row in the table "locations", which
/// has prices and effects.
/// </summary>
/// <param name="Art">Its house on the map; with "_icon" behind it, its icon.</param>
/// <param name="Room">The scene in which a date there takes place.</param>
/// <param name="Stat">Counts the dates there, for missions.</param>
/// <param name="Air">What drifts through the room behind the guests.</param>
/// <param name="HasDrinks">Whoever waits there has a glass in their hand.</param>
public sealed record Venue(RondivoLocation Id, string Key, string Art, string Room, string Stat, ParticleStyle? Air, bool HasDrinks = false)
{
    /// <summary>Everybody's from the start. Its effect opens only with its fifth level.</summary>
    public const string FirstKey = "#location01";

    /// <summary>In the order of the table. Mind French and Spanish: the saved numbers of these two stand the other way round.</summary>
    public static readonly Venue[] All =
    [
        new(RondivoLocation.British, FirstKey, "british", "Background_British", StatStrings.britishVenue, DateEffects.Dust),
        new(RondivoLocation.American, "#location02", "usa", "Background_USA", StatStrings.usaVenue, DateEffects.Neon),
        new(RondivoLocation.Chinese, "#location03", "chinese", "Background_Chinese", StatStrings.chineseVenue, DateEffects.Petals),
        new(RondivoLocation.French, "#location04", "french", "Background_French", StatStrings.frenchVenue, DateEffects.Candles),
        new(RondivoLocation.Spanish, "#location05", "spanish", "Background_Spanish", StatStrings.spanishVenue, DateEffects.Petals),
        new(RondivoLocation.Cafe, "#location06", "cafe", "Background_Cafe", StatStrings.cafeVenue, DateEffects.Steam, HasDrinks: true),
        new(RondivoLocation.Bar, "#location07", "bar", "Background_Bar", StatStrings.barVenue, DateEffects.Bubbles, HasDrinks: true),
        new(RondivoLocation.VillageHall, "#location08", "village_hall", "Background_Village_Hall", StatStrings.villageHallVenue, DateEffects.Dust),
        new(RondivoLocation.Nightclub, "#location09", "club", "Background_Nightclub", StatStrings.nightclubVenue, DateEffects.Notes, HasDrinks: true),
        new(RondivoLocation.Gallery, "#location10", "gallery", "Background_Gallery", StatStrings.galleryVenue, Air: null),      // nothing may touch the pictures
    ];

    public string Icon => Art + "_icon";
    public string House => "Map/" + Art;

    /// <summary>Null for a place that is none.</summary>
    public static Venue? Of(RondivoLocation location) => Array.Find(All, venue => venue.Id == location);
    public static Venue? Of(string? key) => Array.Find(All, venue => venue.Key == key);
}
