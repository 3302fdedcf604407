namespace Zelva.Rules;

/// <summary>The twelve festivals of the year, by index.</summary>
public static class FestivalHelper
{
    /// <summary>Clothes bundle, text key of the title, icon.</summary>
    static readonly (string Bundle, string Title, string Icon)[] festivals =
    [
        ("newyear", "#festivalNewYear", "fireworks"),
        ("love", "#festivalLove", "love"),
        ("lunar", "#festivalLunar", "lunar"),
        ("egg", "#festivalEgg", "egg"),
        ("ribbon", "#festivalRibbon", "ribbon"),
        ("sun", "#festivalSun", "sun"),
        ("whisker", "#festivalWhisker", "cat"),
        ("rainbow", "#festivalRainbow", "rainbow"),
        ("unicorn", "#festivalUnicorn", "unicorn"),
        ("spooky", "#festivalSpooky", "spooky"),
        ("harvest", "#festivalHarvest", "harvest"),
        ("winter", "#festivalWinter", "winter"),
    ];

    static bool Exists(int index) => index >= 0 && index < festivals.Length;

    public static string GetBundleNameFromFestivalIndex(int index) => Exists(index) ? festivals[index].Bundle : "";
    public static string GetSpriteNameFromFestivalIndex(int index) => Exists(index) ? festivals[index].Icon : "";
    public static string GetFestivalNameFromIndex(int index) => Exists(index) ? GameText.GetString(festivals[index].Title) : "Unknown Festival";
    public static int GetFestivalIndexFromBundleName(string? name) => Array.FindIndex(festivals, festival => festival.Bundle == name);
}
