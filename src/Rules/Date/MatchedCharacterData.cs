namespace Zelva.Rules;

/// <summary>A candidate on a date, with both scores.</summary>
public sealed class MatchedCharacterData
{
    public Character character = null!;
    public BetterList<CharacterBioTopic> itemsRevealedList = new();
    public float clientScore;
    public float candidateScore;

    /// <summary>The score for ranking pairs; may be negative.</summary>
    public float MeanScore => (clientScore + candidateScore) / 2;

    /// <summary>Compatibility in percent. A negative score counts as 0.</summary>
    public int GetCompatibilityScore() => (int)((Share(clientScore) + Share(candidateScore)) * 100 * 0.5f);

    static float Share(float score) => Math.Max(0, score / MatchScoring.MaxMatchPointsPerCharacter);
}
