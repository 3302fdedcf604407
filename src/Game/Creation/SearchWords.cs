namespace Zelva.Game;

/// <summary>Related search words for answers: typing "garden" also finds the potatoes.</summary>
static class SearchWords
{
    /// <summary>Shorter words match too much.</summary>
    const int shortest = 3;

    /// <summary>The keys of all answers with a search word that begins with the typed one, or the reverse ("gardener").</summary>
    /// <param name="typed">Lower case, without accents.</param>
    public static HashSet<string> Find(string typed)
    {
        var found = new HashSet<string>();
        if (typed.Length < shortest || typed.Contains(' ')) return found;
        var table = SpreadsheetDatabase.Instance.GetTable("search_words");
        for (int row = 1; row < table.Length; row++)
        {
            string[] words = ToolBox.Unaccented(GameText.GetString(table.GetCell(row, 0))).Split(' ');
            if (words.Any(IsMeant)) found.UnionWith(table.GetCell(row, 2).Split(','));
        }
        return found;

        bool IsMeant(string word) =>
            word.StartsWith(typed, StringComparison.Ordinal)
            || word.Length > shortest && typed.StartsWith(word, StringComparison.Ordinal);
    }
}
