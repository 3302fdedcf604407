namespace Zelva.Rules;

/// <summary>Results of a round. The screens after the date read them and add the bonus.</summary>
public sealed record RondivoResults
{
    public const int maxNumberOfMatches = 8;

    /// <summary>XP of a date with at least one match; bonus time adds more.</summary>
    public const int baseXP = 60;

    public Character client = null!;

    /// <summary>Correct matches, in order. This is the round's own list.</summary>
    public BetterList<MatchedCharacterData> correctCandidatesList = [];

    /// <summary>The best of them, unordered. They share the records of the list above.</summary>
    public BetterList<MatchedCharacterData> bestMatchesList = [];

    public int score, bonusScore, correctChoices, xp, coins, pearls, pearlsSpent, numberOfInsights;
    public float timeAdded;

    /// <summary>How often bonus time was won, as its length varies.</summary>
    public int timesAdded;

    public int NumberOfInsights() => numberOfInsights;

    public void CreateBestMatchesList()
    {
        foreach (var candidate in correctCandidatesList)
        {
            if (bestMatchesList.Count >= maxNumberOfMatches)
            {
                var worst = bestMatchesList.MinBy(match => match.MeanScore)!;
                if (worst.MeanScore >= candidate.MeanScore) continue;
                bestMatchesList.Remove(worst);
            }
            bestMatchesList.Add(candidate);
        }
    }
}
