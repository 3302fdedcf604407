namespace Zelva.Rules;

/// <summary>
/// Table of strings. Row 0 has the column names, cell 0 of each row its key. Missing cells give an empty string, -1 or null, so
/// that a gap in the content never stops the game.
/// </summary>
public sealed class SpreadsheetTable
{
    public string? name;

    /// <summary>Rows in the order of the file. They may differ in length.</summary>
    public string[][] arrayData = [];

    public int Length => arrayData.Length;
    public string[] this[int row] => arrayData[row];
    public bool IsValid => !string.IsNullOrEmpty(name) && Length > 0;

    public int GetColumnIndexByName(string columnName) => Length == 0 ? -1 : Array.IndexOf(arrayData[0], columnName);

    public int GetRowIndexByKey(string key) => FindRow(0, key);

    public int GetRowIndexWithColumnValue(string columnName, string columnValue) =>
        FindRow(GetColumnIndexByName(columnName), columnValue);

    public SpreadsheetTableRow? GetRowByKey(string key) => GetRowByIndex(GetRowIndexByKey(key));
    public bool TryGetRowByKey(string key, SpreadsheetTableRow row) => TryGetRowByIndex(GetRowIndexByKey(key), row);

    public SpreadsheetTableRow? GetRowByIndex(int index) =>
        index >= 0 && index < Length ? new SpreadsheetTableRow(index, this) : null;

    /// <summary>Points the given row view at this row; if there is none, returns false.</summary>
    public bool TryGetRowByIndex(int index, SpreadsheetTableRow row)
    {
        if (index < 0 || index >= Length) return false;
        row.Init(index, this);
        return true;
    }

    public string GetValue(string key, string columnName)
    {
        int row = GetRowIndexByKey(key);
        return row < 0 ? "" : GetCell(row, GetColumnIndexByName(columnName));
    }

    /// <summary>The cell, or an empty string outside the table.</summary>
    public string GetCell(int row, int column) =>
        row >= 0 && row < Length && column >= 0 && column < arrayData[row].Length ? arrayData[row][column] : "";

    public SpreadsheetTableRow? GetRowWithColumnValue(string columnName, string columnValue) =>
        GetRowByIndex(GetRowIndexWithColumnValue(columnName, columnValue));

    public bool TryGetRowWithColumnValue(string columnName, string columnValue, SpreadsheetTableRow row) =>
        TryGetRowByIndex(GetRowIndexWithColumnValue(columnName, columnValue), row);

    public BetterList<SpreadsheetTableRow> GetAllRowsWithColumnValue(string columnName, string columnValue)
    {
        var rows = new BetterList<SpreadsheetTableRow>();
        int column = GetColumnIndexByName(columnName);
        for (int row = FindRow(column, columnValue); row >= 0; row = FindRow(column, columnValue, row + 1))
            rows.Add(new SpreadsheetTableRow(row, this));
        return rows;
    }

    /// <summary>Fills <paramref name="returnList"/>, or a new list where none is given.</summary>
    public BetterList<string> GetAllRowKeysWithColumnValue(string columnName, string columnValue, BetterList<string>? returnList = null)
    {
        returnList ??= new();
        returnList.Clear();
        int column = GetColumnIndexByName(columnName);
        for (int row = FindRow(column, columnValue); row >= 0; row = FindRow(column, columnValue, row + 1))
            returnList.Add(GetCell(row, 0));
        return returnList;
    }

    int FindRow(int column, string value, int from = 0)
    {
        if (column < 0) return -1;
        for (int row = from; row < arrayData.Length; row++)
            if (column < arrayData[row].Length && arrayData[row][column] == value) return row;
        return -1;
    }
}
