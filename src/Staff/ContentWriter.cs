namespace Zelva.Staff;

/// <summary>
/// Writes the editors' changes into the content folder: each file atomically, and only changed lines. The running game uses them at
/// once.
/// </summary>
public static class ContentWriter
{
    const string config = SpreadsheetDatabase.configFilePath + ".csv";

    static ContentFolder Content => GameContext.Current.Content;

    /// <summary>Writes a file, unless its text is unchanged.</summary>
    public static void WriteFile(string file, string text)
    {
        if (Content.ReadText(file) == text) return;
        string path = Content.PathOf(file), draft = path + ".new";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(draft, text);
            File.Move(draft, path, overwrite: true);
            StaffScene.Tell($"Written: {Path.GetFileName(file)}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StaffScene.Tell($"NOT written: {error.Message}");
        }
    }

    /// <summary>
    /// Replaces a table's rows. Changes made to the file by others since it was read are merged in. A new table gets a file in the
    /// folder, and a line in the list of tables.
    /// </summary>
    public static void Write(string table, string[][] rows, string folder = "Character_Data")
    {
        string[][] tables = CSVHelper.LoadCSVFileAs2DArray(Content.ReadText(config) ?? "", true);
        if (Array.Find(tables, row => row[0] == table) is { } known) folder = known[1];
        else
        {
            int last = Array.FindLastIndex(tables, row => row.Length > 1 && row[1] == folder);
            WriteRows(config, InsertAfter(tables, last, [table, folder, "", ""]));
        }

        string file = $"TextFiles/{folder}/{table}.csv";
        if (SpreadsheetDatabase.Instance.DoesTableExist(table) && Content.ReadText(file) is { } text)
        {
            var read = SpreadsheetDatabase.Instance.GetTable(table).arrayData.Select(Key);
            var inFile = CSVHelper.LoadCSVFileAs2DArray(text, true).Select(Key);
            var merged = Merge(read, rows.Select(Key), inFile, row => row.Split('\n')[0]);
            rows = [.. merged.Select(row => row.Split('\n'))];
        }
        WriteRows(file, rows);
        SpreadsheetDatabase.Instance.SetRows(table, rows);
        GameContext.Current.Set<CharacterTables>(null);
    }

    /// <summary>Three-way merge: applies our changes to the file's current content. In a conflict ours win.</summary>
    /// <param name="read">The file when it was read.</param>
    /// <param name="ours">Its rows with our changes.</param>
    public static List<T> Merge<T>(IEnumerable<T> read, IEnumerable<T> ours, IEnumerable<T> file, Func<T, string> nameOf)
    {
        var (wanted, gone, added, merged) = (ours.ToList(), read.ToList(), new List<T>(), file.ToList());
        foreach (var one in wanted)
            if (!gone.Remove(one)) added.Add(one);
        foreach (var one in gone)
            if (!merged.Remove(one) && added.Any(it => nameOf(it) == nameOf(one)) && merged.Count(it => nameOf(it) == nameOf(one)) == 1)
                merged.RemoveAll(it => nameOf(it) == nameOf(one));
        foreach (var one in added)
        {
            int before = wanted.IndexOf(one) - 1, place = before < 0 ? -1 : merged.IndexOf(wanted[before]);
            merged.Insert(before >= 0 && place < 0 ? merged.Count : place + 1, one);
        }
        return merged;
    }

    /// <summary>The table's rows, with one of them replaced.</summary>
    public static string[][] WithRow(SpreadsheetTable table, int number, string[] row) =>
        [.. table.arrayData[..number], row, .. table.arrayData[(number + 1)..]];

    static string[][] InsertAfter(string[][] rows, int last, string[] row) =>
        last < 0 ? [.. rows, row] : [.. rows[..(last + 1)], row, .. rows[(last + 1)..]];

    /// <summary>An unchanged row keeps its line exactly as it was written.</summary>
    static void WriteRows(string file, string[][] rows)
    {
        string[] before = (Content.ReadText(file) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var known = before.GroupBy(line => Key(CSVHelper.SplitCsvLineFast(line.TrimEnd('\r'))))
            .ToDictionary(group => group.Key, group => group.First());
        var lines = rows.Select((row, number) => known.GetValueOrDefault(Key(row)) ?? ToLine(row, before.ElementAtOrDefault(number)));
        WriteFile(file, string.Concat(lines.Select(line => line + "\n")));
    }

    static string Key(string[] row) => string.Join('\n', row);

    /// <summary>An empty last cell is not read, so the old line tells whether there is one.</summary>
    static string ToLine(string[] row, string? before)
    {
        string line = string.Join(',', row.Select(cell => cell.Contains(',') ? $"\"{cell}\"" : cell));
        bool hadEmptyCell = before?.TrimEnd('\r').EndsWith(',') == true;
        return hadEmptyCell && row[^1] != "" ? line + "," : line;
    }
}
