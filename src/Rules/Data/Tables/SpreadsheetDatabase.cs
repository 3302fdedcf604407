namespace Zelva.Rules;

/// <summary>
/// All data tables of the game, loaded once at the start and read-only afterwards. The table "SpreadsheetConfig" lists them, and
/// the columns of their English texts. For texts and languages, see the other file of this class.
/// </summary>
public sealed partial class SpreadsheetDatabase
{
    public const string configFilePath = "TextFiles/SpreadsheetConfig";

    public static SpreadsheetDatabase Instance => GameContext.Current.Get<SpreadsheetDatabase>();

    /// <summary>Stand-in for an optional table.</summary>
    public readonly SpreadsheetTable emptyTable = new();

    readonly Dictionary<string, SpreadsheetTable> tableDict = [];
    SpreadsheetDatabaseGameTextStats? gameTextStats;

    public IReadOnlyCollection<SpreadsheetTable> Tables => tableDict.Values;

    public void Initialise(bool writeStats = false)
    {
        if (tableDict.Count > 0) return;

        CurrentLanguage = GameLanguage.English;
        gameText = englishText;
        if (ReadTable(configFilePath) is not { } config)
        {
            Log.Error($"Could not load {configFilePath}: the game has no tables and no texts");
            return;
        }

        if (writeStats) gameTextStats = new();
        foreach (string[] row in config.Skip(1).Where(row => row.Length >= 2))
        {
            CreateNewTableFromFile(row[0], $"TextFiles/{row[1]}/{row[0]}");
            if (row.Length >= 4) AddGameTextFromTable(row[0], row[1], row[3]);
        }
        gameTextStats?.Write();
    }

    public bool DoesTableExist(string tableName) => tableDict.ContainsKey(tableName);

    public SpreadsheetTable GetTable(string tableName)
    {
        if (tableDict.TryGetValue(tableName, out var table)) return table;
        Log.Warning($"Tried to retrieve a spreadsheet table named {tableName:public} which does not exist.");
        return new();
    }

    /// <summary>For editors. Existing references see the new rows.</summary>
    public void SetRows(string tableName, string[][] rows)
    {
        if (!tableDict.TryGetValue(tableName, out var table)) tableDict[tableName] = table = new() { name = tableName };
        table.arrayData = rows;
    }

    void CreateNewTableFromFile(string tableName, string filepath)
    {
        if (DoesTableExist(tableName))
            Log.Info($"A table with the name {tableName} already exists.");
        else if (ReadTable(filepath) is { } rows)
            tableDict[tableName] = new() { name = tableName, arrayData = rows };
        else
            Log.Warning($"Could not load table {tableName:public}");
    }

    static string[][]? ReadTable(string path) =>
        GameContext.Current.Content.ReadText(path + ".csv") is { } text ? CSVHelper.LoadCSVFileAs2DArray(text, true) : null;
}
