namespace Zelva.Rules;

/// <summary>The home town of the client of the day.</summary>
public static class TownNameGenerator
{
    public static string GenerateTownName()
    {
        var table = SpreadsheetDatabase.Instance.GetTable(Language.Current.TownNames);
        // Drawn in a fixed order: in each language, a seed gives every player the same town.
        string first = Draw(table, 0), start = Draw(table, 1), end = Draw(table, 2);
        return $"{first} {Join(start, end)}";
    }

    /// <summary>"Mil" and "lton" make "Milton".</summary>
    public static string Join(string start, string end) =>
        start != "" && end != "" && start[^1] == end[0] ? start[..^1] + end : start + end;

    static string Draw(SpreadsheetTable table, int column)
    {
        int count = 0;
        while (table.GetCell(count + 1, column) != "") count++;
        return table.GetCell(1 + GameContext.Current.Random.Range(0, count), column);
    }
}
