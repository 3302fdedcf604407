namespace Zelva.Game;

/// <summary>The client whom all players match on the same day.</summary>
public sealed class OnlineClientOfTheDayInfo
{
    public Character? character;

    /// <summary>The player's place on today's board; 0 or less before the first date.</summary>
    public int playerRank = -1;
}
