namespace Zelva.Game;

/// <summary>Ranks before and after a score was sent; -1 for none.</summary>
public sealed class OnlineSendHighscoreResult
{
    public int oldRank = -1, newRank = -1;
}
