namespace Zelva.Staff;

/// <summary>Colours of clothes by name, numbered by row.</summary>
static class ClothesColourTable
{
    static SpreadsheetTable Table => SpreadsheetDatabase.Instance.GetTable("colour_clothes");

    public static IReadOnlyList<string> Names => [.. Table.arrayData.Skip(1).Select(row => row[0])];

    /// <summary>Returns 0 if unknown.</summary>
    public static int NumberOf(string name) => Math.Max(0, Table.GetRowIndexByKey(name));

    public static SKColor ColourOf(string name)
    {
        int row = NumberOf(name);
        byte Part(int column) => (byte)ToolBox.StringToInt(Table.GetCell(row, column), 0);
        return new(Part(1), Part(2), Part(3));
    }

    /// <summary>Colour pairs of an accessory: each row has a colour of the clothes and one of the accessory.</summary>
    public static SpreadsheetTable? GetPairs(string accessoryKey) => GetOrNothing(accessoryKey + "_colours");

    public static SpreadsheetTable? GetOrNothing(string table) => SpreadsheetDatabase.Instance.DoesTableExist(table)
        ? SpreadsheetDatabase.Instance.GetTable(table)
        : null;
}
