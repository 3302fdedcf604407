namespace Zelva.Game;

/// <summary>One date in the list of the best.</summary>
public sealed class HighscoreData
{
    public string? name;
    public int score;
    public PerkType perk1, perk2;
    public RondivoLocation location;
}
