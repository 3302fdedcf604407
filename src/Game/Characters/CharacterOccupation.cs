namespace Zelva.Game;

public sealed class CharacterOccupation
{
    public string occupationKey = null!;

    /// <summary>Star rating of the job, 1 to 4.</summary>
    public int successLevel;
}
