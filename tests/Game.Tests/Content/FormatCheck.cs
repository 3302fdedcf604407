using System.Text.RegularExpressions;

namespace Zelva.Game.Tests;

/// <summary>Finds CSV lines that the table reader would silently misread, and broken JSON files.</summary>
sealed partial class FormatCheck : IContentCheck
{
    public void Check(ContentReport content)
    {
        string data = content.Content.PathOf("Data");
        foreach (string path in Directory.GetFiles(data, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            content.Json("Data/" + Path.ChangeExtension(Path.GetRelativePath(data, path), null).Replace('\\', '/'));

        string root = content.Content.PathOf("TextFiles");
        foreach (string path in Directory.GetFiles(root, "*.csv", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string file = Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/');
            if (file != "SpreadsheetConfig" && !file.StartsWith("Translated/") && !content.Tables.Values.Contains(file))
                content.Add($"{file}.csv stands in no row of SpreadsheetConfig.csv");

            string text = File.ReadAllText(path);
            if (text.Length == 0 || text[^1] != '\n') content.Add($"{file}.csv does not end with a line break");
            string[] lines = text.TrimEnd('\n').Split('\n');
            var keys = new HashSet<string>();
            for (int i = 0; i < lines.Length; i++)
            {
                if (lines[i].StartsWith(",,")) break;               // what follows are the authors' notes
                if (FaultOf(lines[i]) is { } fault) content.Add(file, i + 1, fault);
                else if (CSVHelper.SplitCsvLineFast(lines[i]) is [{ Length: > 0 } key, ..] && !keys.Add(key) && !file.EndsWith("_colours"))
                    content.Add(file, i + 1, $"a second row '{key}'");
            }
        }
    }

    static string? FaultOf(string line)
    {
        if (line.Length == 0) return "an empty line";
        if (line.Contains('\r')) return "a carriage return";
        if (line.Contains("\"\"")) return "two quotes in a row";
        foreach (string cell in CSVHelper.SplitCsvLineFast(line))
            if (cell != cell.Trim() && !cell.EndsWith(": ")) return $"blanks around '{cell}'";
        return QuotedLine().IsMatch(line) ? null : "quotes stand around whole cells only, and only around those with a comma";
    }

    [GeneratedRegex("""^(("[^"]*,[^"]*"|[^",][^,]*|)(,|$))*$""")]
    private static partial Regex QuotedLine();
}
