namespace Zelva.Rules;

/// <summary>
/// Constants of a venue. The key is also the text key of its name and its row in the table "locations", which has prices and
/// effects.
/// </summary>
/// <param name="Art">Picture of its house; with "_icon" appended, its icon.</param>
/// <param name="Room">Background picture of dates there.</param>
/// <param name="Stat">Counts the dates there, for missions.</param>
/// <param name="HasDrinks">Whether guests hold a glass there.</param>
public sealed record Venue(RondivoLocation Id, string Key, string Art, string Room, string Stat, bool HasDrinks = false)
{
    /// <summary>The venue that all players start with. Its effect unlocks at level 5.</summary>
    public const string FirstKey = "#location01";

    /// <summary>In table order. The saved numbers of French and Spanish are in reverse order.</summary>
    public static readonly Venue[] All =
    [
        new(RondivoLocation.British, FirstKey, "british", "Background_British", StatStrings.britishVenue),
        new(RondivoLocation.American, "#location02", "usa", "Background_USA", StatStrings.usaVenue),
        new(RondivoLocation.Chinese, "#location03", "chinese", "Background_Chinese", StatStrings.chineseVenue),
        new(RondivoLocation.French, "#location04", "french", "Background_French", StatStrings.frenchVenue),
        new(RondivoLocation.Spanish, "#location05", "spanish", "Background_Spanish", StatStrings.spanishVenue),
        new(RondivoLocation.Cafe, "#location06", "cafe", "Background_Cafe", StatStrings.cafeVenue, HasDrinks: true),
        new(RondivoLocation.Bar, "#location07", "bar", "Background_Bar", StatStrings.barVenue, HasDrinks: true),
        new(RondivoLocation.VillageHall, "#location08", "village_hall", "Background_Village_Hall", StatStrings.villageHallVenue),
        new(RondivoLocation.Nightclub, "#location09", "club", "Background_Nightclub", StatStrings.nightclubVenue, HasDrinks: true),
        new(RondivoLocation.Gallery, "#location10", "gallery", "Background_Gallery", StatStrings.galleryVenue),
    ];

    public string Icon => Art + "_icon";
    public string House => "Map/" + Art;

    /// <summary>Null for an unknown venue.</summary>
    public static Venue? Of(RondivoLocation location) => Array.Find(All, venue => venue.Id == location);
    public static Venue? Of(string? key) => Array.Find(All, venue => venue.Key == key);
}
