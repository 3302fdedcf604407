namespace Zelva.Game;

/// <summary>
/// A message of several pages. The first has the key K in its table, the next ones K + "a", K + "b" ... up to the first gap.
/// </summary>
public abstract class MultipartMessage
{
    const char firstPage = ' ';

    string currentKeyBase = "", currentTableName = "";
    char currentKeyChar = firstPage;

    /// <summary>Whether one of its pages is on the screen.</summary>
    public bool InProgress { get; private set; }

    /// <summary>Starts at the first page, even if a message was interrupted before.</summary>
    public void StartMessage(string key, string spreadsheetTableName)
    {
        (currentKeyBase, currentKeyChar, currentTableName, InProgress) = (key, firstPage, spreadsheetTableName, false);
        InProgress = ShowMultipartMessage(key);
    }

    /// <summary>Shows the next page, or ends and returns false.</summary>
    public bool ContinueMessage()
    {
        if (currentKeyBase == "") return false;
        string key = GetNextKey(out char letter);
        currentKeyChar = letter;
        InProgress = ShowMultipartMessage(key);
        if (!InProgress) currentKeyBase = "";
        return InProgress;
    }

    public void BreakOff() => (currentKeyBase, InProgress) = ("", false);

    public bool HasAnotherMessage() => currentKeyBase != "" && Table.GetRowIndexByKey(GetNextKey(out _)) >= 0;

    public string GetNextKey(out char nextChar)
    {
        nextChar = currentKeyChar == firstPage ? 'a' : (char)(currentKeyChar + 1);
        return currentKeyBase + nextChar;
    }

    SpreadsheetTable Table => SpreadsheetDatabase.Instance.GetTable(currentTableName);

    bool ShowMultipartMessage(string key)
    {
        if (Table.GetRowByKey(key) is not { } row) return false;
        OnShowMultipartMessage(key, GameText.GetString(key), row);
        return true;
    }

    protected abstract void OnShowMultipartMessage(string key, string text, SpreadsheetTableRow row);
}
