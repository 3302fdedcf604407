namespace Zelva.Rules;

/// <summary>View of one row. To avoid allocations, a loop can reuse one with the table's TryGet... lookups.</summary>
public sealed class SpreadsheetTableRow
{
    public SpreadsheetTable? table;
    public int tableRowIndex;

    public SpreadsheetTableRow() { }
    public SpreadsheetTableRow(int row, SpreadsheetTable table) => Init(row, table);

    public void Init(int row, SpreadsheetTable table) => (tableRowIndex, this.table) = (row, table);
    public void Reset() => (tableRowIndex, table) = (0, null);

    public int GetRowIndex() => tableRowIndex;
    public string GetValueFromColumnIndex(int index) => table?.GetCell(tableRowIndex, index) ?? "";
    public string GetValueFromColumn(string columnName) =>
        table?.GetCell(tableRowIndex, table.GetColumnIndexByName(columnName)) ?? "";

    public string[] GetRowArrayData()
    {
        if (table is not null) return table[tableRowIndex];
        Log.Warning("Tried to retrieve spreadsheet row array data for an object that has not been set up");
        return [];
    }
}
