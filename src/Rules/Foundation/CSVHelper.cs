using System.Text;
using System.Text.RegularExpressions;

namespace Zelva.Rules;

/// <summary>
/// Reads and writes CSV tables in a simple dialect: a line that begins with two commas ends the table, a quote counts only at the
/// start of a field, quotes are never escaped, and an empty last field is not read.
/// </summary>
public static partial class CSVHelper
{
    /// <summary>Parses all rows. Without <paramref name="split"/> it only counts them: each row is null.</summary>
    public static string[][] LoadCSVFileAs2DArray(string text, bool split)
    {
        var rows = new List<string[]>();
        var reader = new StringReader(text);
        while (reader.ReadLine() is { } line && !line.StartsWith(",,", StringComparison.Ordinal))
            rows.Add(split ? SplitCsvLineFast(line) : null!);
        return [.. rows];
    }

    [ThreadStatic] static List<string>? workingSplitList;

    public static string[] SplitCsvLineFast(string line)
    {
        var fields = workingSplitList ??= [];
        fields.Clear();
        bool quoted = false;
        int p = 0;
        while (p < line.Length)
        {
            char c = line[p];
            if (c == ',' && !quoted)
            {
                if (p == 0 || (p + 1 < line.Length && line[p + 1] == ',')) fields.Add("");
                p++;
            }
            else if (c == '"')
            {
                quoted = true;
                p++;
            }
            else
            {
                int end = line.IndexOf(quoted ? '"' : ',', p);
                if (end < 0) end = line.Length;
                fields.Add(line[p..end]);
                p = quoted ? end + 1 : end;
                quoted = false;
            }
        }
        return [.. fields];
    }

    /// <summary>
    /// Parser for hand-written lines: it trims fields, accepts single and double quotes, and a backslash escapes the next
    /// character.
    /// </summary>
    public static string[] SplitCsvLine(string line) => [.. CsvValue().Matches(line).Select(match => match.Groups["value"].Value)];

    [GeneratedRegex("""
        (?!\s*$)                                        # an empty value at the end is none
        \s*
        (?: '(?<value> ( [^'\\] | \\[\s\S] )* )'
          | "(?<value> ( [^"\\] | \\[\s\S] )* )"
          | (?<value> [^,"\s\\]* ( \s+ [^,"\s\\]+ )* )  # white space inside belongs to the value
        )
        \s* (?: , | $ )
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.Multiline | RegexOptions.ExplicitCapture)]
    private static partial Regex CsvValue();

    public static void Write2DArrayToCSVFile(string filename, string[][] array2D)
    {
        var text = new StringBuilder();
        for (int row = 0; row < array2D.Length; row++)
        {
            if (row > 0) text.Append('\n');
            text.AppendJoin(',', array2D[row].Select(field => field.Contains(',') ? $"\"{field}\"" : field));
        }
        File.WriteAllText(filename, text.ToString());
    }
}
