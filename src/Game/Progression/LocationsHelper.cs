namespace Zelva.Game;

/// <summary>Venues and their keys. Mind French and Spanish: their keys stand the other way round.</summary>
public static class LocationsHelper
{
    static readonly (string Key, RondivoLocation Location)[] venues =
    [
        ("#location01", RondivoLocation.British),
        ("#location02", RondivoLocation.American),
        ("#location03", RondivoLocation.Chinese),
        ("#location04", RondivoLocation.French),
        ("#location05", RondivoLocation.Spanish),
        ("#location06", RondivoLocation.Cafe),
        ("#location07", RondivoLocation.Bar),
        ("#location08", RondivoLocation.VillageHall),
        ("#location09", RondivoLocation.Nightclub),
        ("#location10", RondivoLocation.Gallery),
    ];

    public static RondivoLocation GetLocationTypeForKey(string? key) => Array.Find(venues, venue => venue.Key == key).Location;
    public static string GetKeyForLocationType(RondivoLocation location) => Array.Find(venues, venue => venue.Location == location).Key ?? "";
}
