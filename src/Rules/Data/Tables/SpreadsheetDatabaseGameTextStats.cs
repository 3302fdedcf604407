using System.Text;

namespace Zelva.Rules;

/// <summary>For developers: how much text the game has, written to "text-stats.txt".</summary>
public sealed class SpreadsheetDatabaseGameTextStats
{
    public int lineCount, wordCount, symbolCount;
    public string currentSpreadsheetName = "";
    public BetterList<SpreadsheetDatabaseGameTextSpreadsheetStats> spreadsheetStats = new();

    public void AddText(string text)
    {
        int words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        lineCount++;
        wordCount += words;
        symbolCount += text.Length;
        AddWordCountForCurrentSpreadsheet(words);
    }

    public void AddWordCountForCurrentSpreadsheet(int wordCount)
    {
        for (int i = 0; i < spreadsheetStats.size; i++)
            if (spreadsheetStats[i].name == currentSpreadsheetName)
            {
                spreadsheetStats[i].wordCount += wordCount;
                return;
            }
        spreadsheetStats.Add(new() { name = currentSpreadsheetName, wordCount = wordCount });
    }

    public void Write()
    {
        var text = new StringBuilder($"Total Lines = {lineCount}\nTotal Words = {wordCount}\nTotal Symbols = {symbolCount}\n\n");
        spreadsheetStats.Sort((one, other) => other.wordCount.CompareTo(one.wordCount));
        for (int i = 0; i < spreadsheetStats.size; i++)
            text.Append($"{spreadsheetStats[i].name} = {spreadsheetStats[i].wordCount}\n");
        File.WriteAllText("text-stats.txt", text.ToString());
    }
}

public sealed class SpreadsheetDatabaseGameTextSpreadsheetStats
{
    public string name = "";
    public int wordCount;
}
