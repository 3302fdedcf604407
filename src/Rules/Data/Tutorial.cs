namespace Zelva.Rules;

/// <summary>Saved record of the tutorials that a player has seen.</summary>
public sealed partial class Tutorial
{
    /// <summary>Table of all tutorials, page by page.</summary>
    public const string Table = "zelva_tutorial";

    static bool supressTutorials => !GameDebug.enableTutorials;

    [Saved] readonly Dictionary<string, TutorialState> dict = [];

    public bool HasSeenMessage(string key)
    {
        if (supressTutorials) return true;
        if (!dict.TryGetValue(key, out var state)) return false;
        DebugUtils.Log(key, " - ", state);
        return state == TutorialState.Seen;
    }

    public void SetMessageSeen(string key) => dict[key] = TutorialState.Seen;

    /// <summary>It will be shown again.</summary>
    public void ForgetMessage(string key) => dict.Remove(key);

    /// <summary>A flagged message counts as not seen.</summary>
    public void SetMessageFlagged(string key) => dict[key] = TutorialState.Flagged;

    public bool IsMessageFlagged(string key) => dict.GetValueOrDefault(key) == TutorialState.Flagged;

    /// <summary>Null when there are none.</summary>
    public BetterList<string>? GetFlaggedMessageList()
    {
        var list = new BetterList<string>();
        foreach (var (key, state) in dict)
            if (state == TutorialState.Flagged) list.Add(key);
        return list.Count > 0 ? list : null;
    }

    /// <summary>Marks every page of every tutorial, for developers.</summary>
    public void SetAllTutorialsAsSeen()
    {
        var table = SpreadsheetDatabase.Instance.GetTable(Table);
        for (int row = 1; row < table.Length; row++) SetMessageSeen(table.GetCell(row, 0));
    }

    public void Setup() => dict.Clear();
    public void Reset() => dict.Clear();
}
