namespace Zelva.Game;

/// <summary>What came of one decision of the player.</summary>
public sealed class MatchChoiceResults
{
    public bool goodMatch;
    public bool playerIsCorrect;
    public bool bonusTimeAdded;
    public int scorePoints;
}
