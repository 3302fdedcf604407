namespace Zelva.Game;

/// <summary>Subjects under which somebody may look for an answer: whoever types "garden" also finds the potatoes.</summary>
static class SearchWords
{
    /// <summary>Shorter beginnings fit too much.</summary>
    const int Shortest = 3;

    /// <summary>The keys of everything that belongs to a subject which the typed word begins, or which it goes on from ("gardener").</summary>
    /// <param name="typed">In small letters without accents.</param>
    public static HashSet<string> Find(string typed)
    {
        var found = new HashSet<string>();
        if (typed.Length < Shortest || typed.Contains(' ')) return found;
        var table = SpreadsheetDatabase.Instance.GetTable("search_words");
        for (int row = 1; row < table.Length; row++)
            if (ToolBox.Unaccented(GameText.GetString(table.GetCell(row, 0))).Split(' ').Any(IsMeant)) found.UnionWith(table.GetCell(row, 2).Split(','));
        return found;

        bool IsMeant(string word) => word.StartsWith(typed, StringComparison.Ordinal) || word.Length > Shortest && typed.StartsWith(word, StringComparison.Ordinal);
    }
}
