namespace Zelva.Rules;

// Names and locations of jobs and interests.
partial class InterestOccupationHelper
{
    static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable(name);

    public static string GetOccupationTrait(string key) => Table("occupations").GetValue(key, "Trait");
    public static int GetOccupationLevel(string key) => ToolBox.StringToInt(Table("occupations").GetValue(key, "Success"), 0);
    public static int GetOccupationRarity(string key) => ToolBox.StringToInt(Table("occupations").GetValue(key, "Rarity"), 0);

    /// <summary>Each outer type's opinion of the job.</summary>
    public static IReadOnlyList<int>? GetOccupationStereotypeScores(string key) => Tables.Occupations.GetValueOrDefault(key)?.Opinions;

    public static BetterList<string> GetPotentialOccupationsAtLocation(string locationKey)
    {
        var keys = new BetterList<string>();
        var table = Table("occupations");
        int main = table.GetColumnIndexByName("Primary Location"), others = table.GetColumnIndexByName("Location");
        for (int row = 1; row < table.Length; row++)
        {
            string[] locations = table.GetCell(row, main) is { Length: > 0 } only ? [only.Trim()] : Locations(table.GetCell(row, others));
            if (locations.Contains(locationKey)) keys.Add(table[row][0]);
        }
        return keys;
    }

    public static BetterList<string> GetPotentialLocationsForActivity(string key)
    {
        var locations = new BetterList<string>();
        foreach (string name in (string[])["activities", "interests"])
            if (SpreadsheetDatabase.Instance.DoesTableExist(name) && Table(name).GetRowByKey(key) is { } row)
                locations.AddRange(Locations(row.GetValueFromColumn("Location")));
        return locations;
    }

    static string[] Locations(string cell) => cell.Split(',', StringSplitOptions.TrimEntries);

    /// <summary>A random interest of that location, or an empty text.</summary>
    public static string GetRandomInterestKeyForLocation(string locationKey, bool ignoreCommonInterests)
    {
        var table = Table("interests");
        int rows = table.Length - 1, start = Dice.Range(0, rows);
        for (int i = 0; i < rows; i++)
        {
            string key = table[1 + (start + i) % rows][0];
            var locations = GetPotentialLocationsForActivity(key);
            if (!(ignoreCommonInterests && locations.size > 4) && locations.Contains(locationKey)) return key;
        }
        return "";
    }

    public static BetterList<SpreadsheetTableRow> GetListOfActivitiesForCategory(string activityCategory) =>
        Table("activities").GetAllRowsWithColumnValue("Category", activityCategory);

    /// <summary>Name of an interest, job or habit: "???" for one that only a newer version knows.</summary>
    public static string NameOf(string? key) => GameText.GetStringOrNull(key) ?? GameText.GetString("#questionMarks");

    /// <summary>"playing tennis", or "play tennis".</summary>
    public static string GetActiveInterestString(string interestKey, bool usePresentParticiple)
    {
        string? verb = GameText.GetStringOrNull(interestKey + (usePresentParticiple ? "b" : "a"));
        string noun = GameText.GetString(interestKey);
        return string.IsNullOrEmpty(verb) ? noun : $"{verb} {noun}";
    }

    /// <summary>In Spanish "tenis" in place of "el tenis", for lists.</summary>
    public static string GetInterestStringWithoutArticle(string interestKey) =>
        string.IsNullOrEmpty(interestKey) ? interestKey : Language.Current.ArticlesOfInterests.Aggregate(NameOf(interestKey), ToolBox.RemoveFirstWordIfMatch);

    /// <summary>The same, with "???" for none.</summary>
    public static string NameInList(string? interest) => string.IsNullOrEmpty(interest) ? NameOf(null) : GetInterestStringWithoutArticle(interest);

    public static string GetOccupationString(string key, bool includeArticle)
    {
        string job = GameText.GetString(key);
        if (!includeArticle || !Language.Current.JobsHaveArticles) return job;
        return $"{GameText.GetString(Table("occupations").GetValue(key, "article") == "a" ? "#article01" : "#article02")} {job}";
    }
}
