namespace Zelva.Rules;

/// <summary>Results of a date, before settlement.</summary>
public sealed class GameResults
{
    public RondivoResults rondivoResults = new();

    /// <summary>The player's choice, or the only match.</summary>
    public MatchedCharacterData? chosenMatch;

    /// <summary>Null when the date had no match.</summary>
    public Character? chosenBestMatch => chosenMatch?.character;

    /// <summary>Coins for the best-match choice.</summary>
    public int chosenMatchCoinsBonus;

    /// <summary>Festival points for the choice: the number of matches for the best one, down to 1 for the last.</summary>
    public int finalDecisionPoints;

    /// <summary>Factor of the choice for the round's score.</summary>
    public int scoreMultiplier = 1;

    public int TotalCoins => rondivoResults.coins + chosenMatchCoinsBonus;

    /// <summary>Whether the player chose among several matches.</summary>
    public bool HadChoice => chosenMatch is not null && rondivoResults.correctCandidatesList.size > 1;

    /// <summary>Records the choice and computes its coins, points and score.</summary>
    /// <param name="rank">0 for the best.</param>
    /// <param name="perks">The boosters in use.</param>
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
