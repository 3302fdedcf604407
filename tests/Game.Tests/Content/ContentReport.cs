using System.Text.Json;

namespace Zelva.Game.Tests;

/// <summary>All content as the game reads it, and the mistakes found in it, each with its file and line.</summary>
public sealed class ContentReport
{
    /// <summary>A text with the place where it is written.</summary>
    public sealed record Text(string Key, string Words, string File, int Line, string Subject = "");

    readonly List<string> mistakes = [];
    readonly Dictionary<string, string> fileOfTable = [];

    public ContentReport()
    {
        Log.Listener = (level, message) =>
        {
            if (level > LogLevel.Info) mistakes.Add("while loading: " + message);
        };
        Database.Initialise();
        Log.Listener = null;

        var config = ReadTable("SpreadsheetConfig")!;
        for (int i = 1; i < config.Length; i++)
        {
            if (config[i] is not [var name, var folder, ..] row) continue;
            string file = fileOfTable[name] = $"{folder}/{name}";
            if (row.Length < 4 || !Database.DoesTableExist(name)) continue;
            if (SpreadsheetDatabaseGameTextImporter.Find(row[3]) is { } importer) EnglishTexts.AddRange(TextsOf(name, file, importer));
            else if (row[3] is not ("" or "0")) Add("SpreadsheetConfig", i + 1, $"there is no importer '{row[3]}'");
        }

        foreach (string path in Directory.GetFiles(Content.PathOf("TextFiles/Translated/spanish"), "es_*.csv"))
        {
            string file = "Translated/spanish/" + Path.GetFileNameWithoutExtension(path);
            var rows = ReadTable(file)!;
            for (int i = 1; i < rows.Length; i++)
                if (rows[i] is [var key, ..] row)
                    SpanishTexts.Add(new(key, row.ElementAtOrDefault(1) ?? "", file, i + 1, row.ElementAtOrDefault(2) ?? ""));
        }
        Keys = EnglishTexts.Select(text => text.Key).ToHashSet();
    }

    public IReadOnlyList<string> Mistakes => mistakes;
    public ContentFolder Content => GameContext.Current.Content;
    public SpreadsheetDatabase Database => SpreadsheetDatabase.Instance;

    public List<Text> EnglishTexts { get; } = [];
    public List<Text> SpanishTexts { get; } = [];

    /// <summary>Every text key of the game.</summary>
    public IReadOnlySet<string> Keys { get; }

    /// <summary>All tables by name, with their files.</summary>
    public IReadOnlyDictionary<string, string> Tables => fileOfTable;

    /// <summary>All C# files of src/Rules, src/Game and src/Staff.</summary>
    public IEnumerable<string> SourceFiles => new[] { "Rules", "Game", "Staff" }
        .SelectMany(folder => Directory.GetFiles(Path.Combine(Source, folder), "*.cs", SearchOption.AllDirectories))
        .Where(path => !path.Split('/', '\\').Contains("obj"));

    public string PlaceOf(string sourceFile) => Path.GetRelativePath(Source, sourceFile);
    string Source => Path.Combine(Content.Root, "..", "src");

    /// <param name="file">Below content/TextFiles, without ending.</param>
    public void Add(string file, int line, string mistake) => mistakes.Add($"{file}.csv({line}): {mistake}");
    public void Add(Text text, string mistake) => Add(text.File, text.Line, $"{text.Key}: {mistake}");
    public void Add(string mistake) => mistakes.Add(mistake);

    /// <summary>Runs a check. Where a mistake stops it, that is reported, and the other checks go on.</summary>
    public void Try(string place, Action check)
    {
        try { check(); }
        catch (Exception error) { Add($"{place}: not readable to its end, as {error.Message}"); }
    }

    /// <summary>A JSON file. A broken one is a mistake, and empty.</summary>
    /// <param name="file">Below content, without ending.</param>
    public DataTree Json(string file)
    {
        string text = Content.ReadText(file + ".json") ?? "";
        if (DataTree.ParseJson(text) is { } tree) return tree;
        string place = "", fault = "is no valid JSON";
        try { using var _ = JsonDocument.Parse(text); }
        catch (JsonException error) { (place, fault) = ($"({error.LineNumber + 1})", error.Message.Split(" LineNumber")[0]); }
        string mistake = $"{file}.json{place}: {fault}";
        if (!mistakes.Contains(mistake)) Add(mistake);
        return new();
    }

    /// <summary>The rows of a table below its header. A table that is missing, or lacks one of the columns, is a mistake.</summary>
    public IEnumerable<CheckedRow> Rows(string tableName, params string[] columns)
    {
        if (!Database.DoesTableExist(tableName))
        {
            Add($"there is no table '{tableName}'");
            return [];
        }
        var table = Database.GetTable(tableName);
        string file = fileOfTable[tableName];
        string[] missing = [.. columns.Where(column => table.GetColumnIndexByName(column) < 0)];
        if (missing.Length > 0)
        {
            Add(file, 1, $"no column '{string.Join("', '", missing)}'");
            return [];
        }
        return Enumerable.Range(1, Math.Max(0, table.Length - 1)).Select(row => new CheckedRow(this, table, file, row));
    }

    /// <summary>Reports keys that have no text.</summary>
    public void NeedText(params string[] keys)
    {
        foreach (string key in keys)
            if (!Keys.Contains(key)) Add($"there is no text {key}");
    }

    static string[][]? ReadTable(string file) =>
        GameContext.Current.Content.ReadText($"TextFiles/{file}.csv") is { } text ? CSVHelper.LoadCSVFileAs2DArray(text, true) : null;

    /// <summary>Imports row by row, to know the line of each text.</summary>
    IEnumerable<Text> TextsOf(string tableName, string file, SpreadsheetDatabaseGameTextImporter importer)
    {
        var table = Database.GetTable(tableName);
        for (int i = 1; i < table.Length; i++)
        {
            if (table[i] is not [var key, ..] row) continue;
            var catcher = new SpreadsheetDatabase();
            importer.ProcessRow(catcher, table, key, row);
            foreach (var (name, words) in catcher.AllGameText) yield return new(name, words, file, i + 1);
        }
    }
}
