namespace Zelva.Rules;

/// <summary>A date in the highscore list.</summary>
public sealed class HighscoreData
{
    public string? name;
    public int score;
    public PerkType perk1, perk2;
    public RondivoLocation location;
}
