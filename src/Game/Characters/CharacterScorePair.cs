namespace Zelva.Game;

/// <summary>Somebody who may become a candidate, and what the client thinks of them.</summary>
public sealed class CharacterScorePair
{
    public Character character = null!;
    public int matchScore;
}
