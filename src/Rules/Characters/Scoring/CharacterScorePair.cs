namespace Zelva.Rules;

/// <summary>A possible candidate, and the client's score for them.</summary>
public sealed class CharacterScorePair
{
    public Character character = null!;
    public int matchScore;
}
