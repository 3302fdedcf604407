namespace Zelva.Game;

/// <summary>A finished date on its way into the save.</summary>
public sealed class GameResults
{
    public RondivoResults rondivoResults = new();

    /// <summary>Null when nobody was rightly accepted.</summary>
    public Character? chosenBestMatch;

    /// <summary>Coins for the best-match choice.</summary>
    public int chosenMatchCoinsBonus;

    public int TotalCoins => rondivoResults.coins + chosenMatchCoinsBonus;
}
