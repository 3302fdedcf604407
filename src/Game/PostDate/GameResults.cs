namespace Zelva.Game;

/// <summary>A finished date on its way into the save.</summary>
public sealed class GameResults
{
    public RondivoResults rondivoResults = new();

    /// <summary>Whom the player chose, or the only one there was.</summary>
    public MatchedCharacterData? chosenMatch;

    /// <summary>Null when nobody was rightly accepted.</summary>
    public Character? chosenBestMatch => chosenMatch?.character;

    /// <summary>Coins for the best-match choice.</summary>
    public int chosenMatchCoinsBonus;

    /// <summary>What the choice counts in a festival: as many as there were matches for the best, one for the last.</summary>
    public int finalDecisionPoints;

    /// <summary>How often the choice counts the round's score.</summary>
    public int scoreMultiplier = 1;

    public int TotalCoins => rondivoResults.coins + chosenMatchCoinsBonus;

    /// <summary>The player picked one of several, rather than being left with the only one.</summary>
    public bool HadChoice => chosenMatch is not null && rondivoResults.correctCandidatesList.size > 1;

    /// <summary>The player's choice, and what its rank is worth in coins and points.</summary>
    /// <param name="rank">0 for the best.</param>
    /// <param name="perks">The boosters taken along.</param>
    public void Choose(MatchedCharacterData match, int rank, Perks perks)
    {
        int matches = rondivoResults.bestMatchesList.size;
        chosenMatch = match;
        finalDecisionPoints = matches - rank;
        chosenMatchCoinsBonus = BestMatchRules.GetCoins(matches, rank);
        scoreMultiplier = BestMatchRules.GetMultiplier(matches, rank, perks.IsInUse(PerkType.DecisionTimeBoostMultiplier));
        rondivoResults.bonusScore = rondivoResults.score * scoreMultiplier;
    }
}
