namespace Zelva.Game;

public enum OnlineHighscoreTableType { Global, Friends, ClientOfTheDay, LoveRank, YayOrNay, Festival }

public enum OnlineHighscoreRequestType { Any, AroundPlayer, TopOfBoard, TopOfBoardWithPlayer }

/// <summary>One row of a board.</summary>
public sealed class OnlineHighscoreEntry
{
    public string id = "";
    public int score;

    /// <summary>0 on boards without it.</summary>
    public int compatibility;

    public string name = "";

    /// <summary>1 at the top.</summary>
    public long rank;
}

public sealed class OnlineBoardInfo
{
    /// <summary>Players on the whole board.</summary>
    public int entries;

    /// <summary>Prize tiers after the first three places, in percent of the board. By default those of a service that tells none.</summary>
    public int[] tiers = [10, 25, 50];
}

/// <summary>Ranks before and after a score was sent; -1 for none.</summary>
public sealed class OnlineSendHighscoreResult
{
    public int oldRank = -1, newRank = -1;
}
