namespace Zelva.Game;

/// <summary>A candidate on a date, and what the two think of each other.</summary>
public sealed class MatchedCharacterData
{
    public Character character = null!;
    public BetterList<CharacterBioTopic> itemsRevealedList = new();
    public float clientScore;
    public float candidateScore;

    /// <summary>What pairs are ranked by: dislike counts, too.</summary>
    public float MeanScore => (clientScore + candidateScore) / 2;

    /// <summary>Percent. Somebody who dislikes the other counts as nothing, not as less.</summary>
    public int GetCompatibilityScore() => (int)((Share(clientScore) + Share(candidateScore)) * 100 * 0.5f);

    static float Share(float score) => Math.Max(0, score / MatchScoring.MaxMatchPointsPerCharacter);
}
