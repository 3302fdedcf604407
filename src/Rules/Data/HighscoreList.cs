namespace Zelva.Rules;

/// <summary>The player's best dates, best first.</summary>
public sealed class HighscoreList
{
    public BetterList<HighscoreData> highscoreList = new();

    /// <summary>Equal scores keep their order: the new one goes last.</summary>
    public void AddNewEntry(HighscoreData data, int maxEntries)
    {
        highscoreList.Add(data);
        SortHighscores();
        while (highscoreList.size > maxEntries) highscoreList.RemoveAt(highscoreList.size - 1);
    }

    public void SortHighscores() => highscoreList.Sort((one, other) => other.score.CompareTo(one.score));
}
