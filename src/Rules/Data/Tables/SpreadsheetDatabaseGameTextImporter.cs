namespace Zelva.Rules;

/// <summary>Imports a table's English texts.</summary>
public abstract class SpreadsheetDatabaseGameTextImporter
{
    /// <summary>Importers by their name in `SpreadsheetConfig`.</summary>
    public static readonly IReadOnlyDictionary<string, SpreadsheetDatabaseGameTextImporter> ByName =
        new Dictionary<string, SpreadsheetDatabaseGameTextImporter>
        {
            ["multipleVoices"] = new MultipleVoiceTypesGameTextImporter(),
            ["interests"] = new InterestsGameTextImporter(),
            ["nameDescription"] = new NameDescriptionGameTextImporter(),
            ["variants"] = new VariantsGameTextImporter(),
            ["randomObjects"] = new RandomObjectsGameTextImporter(),
        };

    /// <param name="source">An importer's name, or the number of the text column. Anything else gives null.</param>
    public static SpreadsheetDatabaseGameTextImporter? Find(string source) =>
        ByName.GetValueOrDefault(source) ?? (int.TryParse(source, out int column) && column >= 1 ? new ColumnGameTextImporter(column) : null);

    public virtual void Process(SpreadsheetDatabase database, string tableName)
    {
        var table = database.GetTable(tableName);
        for (int i = 1; i < table.Length; i++)
            if (table[i] is [var key, ..] row) ProcessRow(database, table, key, row);
    }

    public abstract void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row);

    /// <summary>Stores the cells from <paramref name="column"/> on under key, key + "a", key + "b" ...</summary>
    protected static void AddVariants(SpreadsheetDatabase database, string key, string[] row, int column, int most = int.MaxValue)
    {
        for (int i = 0; i < most && column + i < row.Length; i++)
            database.AddGameText(i == 0 ? key : key + (char)('a' + i - 1), row[column + i]);
    }

    protected static int EitherColumn(SpreadsheetTable table, string name, string otherwise) =>
        table.GetColumnIndexByName(name) is >= 0 and int column ? column : table.GetColumnIndexByName(otherwise);
}

/// <summary>One text a row.</summary>
public sealed class ColumnGameTextImporter(int column) : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row) =>
        AddVariants(database, key, row, column, 1);
}

/// <summary>One line in five voices: normal, posh, earthy, trendy, nerdy.</summary>
public sealed class MultipleVoiceTypesGameTextImporter : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row)
    {
        if (EitherColumn(table, "dialogue1 - normal", "normal") is >= 0 and int column) AddVariants(database, key, row, column, 5);
    }
}

/// <summary>An interest, with its verb under key + "b".</summary>
public sealed class InterestsGameTextImporter : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row)
    {
        if (row.Length < 4) return;
        database.AddGameText(key, row[3]);
        database.AddGameText(key + "b", row[2]);
    }
}

/// <summary>Name, and description under key + "a".</summary>
public sealed class NameDescriptionGameTextImporter : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row)
    {
        int name = table.GetColumnIndexByName("name"), description = table.GetColumnIndexByName("description");
        if (name >= 0 && name < row.Length) database.AddGameText(key, row[name]);
        if (description >= 0 && description < row.Length) database.AddGameText(key + "a", row[description]);
    }
}

/// <summary>Variants of one text, of which one is picked at random.</summary>
public sealed class VariantsGameTextImporter : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row)
    {
        if (EitherColumn(table, "dialogue", "dialogue1") is >= 0 and int column) AddVariants(database, key, row, column);
    }
}

/// <summary>Things for letters to mention, one column per kind. A text's key is the row's key plus the column's name.</summary>
public sealed class RandomObjectsGameTextImporter : SpreadsheetDatabaseGameTextImporter
{
    public override void ProcessRow(SpreadsheetDatabase database, SpreadsheetTable table, string key, string[] row)
    {
        for (int column = 1; column < row.Length && table.GetCell(0, column) is { Length: > 0 } kind; column++)
            database.AddGameText((key + kind).Replace(' ', '_'), row[column]);
    }
}
