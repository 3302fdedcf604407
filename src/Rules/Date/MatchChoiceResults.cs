namespace Zelva.Rules;

/// <summary>The result of one player decision.</summary>
public sealed class MatchChoiceResults
{
    public bool goodMatch;
    public bool playerIsCorrect;
    public bool bonusTimeAdded;
    public int scorePoints;
}
