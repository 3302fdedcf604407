namespace Zelva.Rules;

/// <summary>Venues and their keys.</summary>
public static class LocationsHelper
{
    public static RondivoLocation GetLocationTypeForKey(string? key) => Venue.Of(key)?.Id ?? RondivoLocation.Unknown;
    public static string GetKeyForLocationType(RondivoLocation location) => Venue.Of(location)?.Key ?? "";
}
