namespace Zelva.Game;

/// <summary>What a round has brought. The screens after the date read it, and put the bonus into it.</summary>
public sealed class RondivoResults
{
    public const int maxNumberOfMatches = 8;

    /// <summary>For any date that has found somebody; bonus time adds to it.</summary>
    public const int baseXP = 60;

    public Character client = null!;

    /// <summary>Everybody rightly accepted, in order: the round's own list.</summary>
    public BetterList<MatchedCharacterData> correctCandidatesList = [];

    /// <summary>The best of them, in no order: the records are those of the list above.</summary>
    public BetterList<MatchedCharacterData> bestMatchesList = [];

    public int score, bonusScore, correctChoices, xp, coins, pearls, pearlsSpent, numberOfInsights;
    public float timeAdded;

    /// <summary>How often time was won: not every venue is equally generous.</summary>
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
