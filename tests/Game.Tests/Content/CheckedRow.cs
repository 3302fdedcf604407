namespace Zelva.Game.Tests;

/// <summary>A table row that reports invalid cells.</summary>
public sealed class CheckedRow(ContentReport report, SpreadsheetTable table, string file, int row)
{
    public string Key => table.GetCell(row, 0);

    /// <summary>Row number as in the game: the header is 0.</summary>
    public int Index => row;

    public int Length => table[row].Length;

    /// <summary>All cells after the key.</summary>
    public IEnumerable<string> Values => table[row].Skip(1);
    public string this[string column] => table.GetCell(row, table.GetColumnIndexByName(column));
    public string this[int column] => table.GetCell(row, column);

    public void Add(string mistake) => report.Add(file, row + 1, $"{Key}: {mistake}");

    public int Integer(string column, int least = int.MinValue, int most = int.MaxValue) => Integer(this[column], column, least, most);
    public int Integer(int column, int least = int.MinValue, int most = int.MaxValue) => Integer(this[column], $"column {column}", least, most);

    public void OneOf(string column, params IEnumerable<string> allowed)
    {
        if (!allowed.Contains(this[column])) Add($"{column} '{this[column]}' is none of '{string.Join("', '", allowed)}'");
    }

    /// <summary>Checks that the row's key + ending has a text.</summary>
    public void HasText(string ending = "")
    {
        if (!report.Keys.Contains(Key + ending)) Add($"no text {Key + ending}");
    }

    int Integer(string text, string column, int least, int most)
    {
        if (!int.TryParse(text, out int value)) Add($"{column} '{text}' is no whole number");
        else if (value < least || value > most) Add($"{column} {value} is not from {least} to {most}");
        return value;
    }
}
