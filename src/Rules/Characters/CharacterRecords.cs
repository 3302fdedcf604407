namespace Zelva.Rules;

// Small records about people, not used yet.

public sealed class CharacterCouple
{
    public Character? character1, character2;
}

public sealed class CharacterIdCouple
{
    public int character1, character2;

    public CharacterIdCouple() { }
    public CharacterIdCouple(int character1, int character2) => (this.character1, this.character2) = (character1, character2);
}

public sealed class CharacterHistory
{
    public DateTime moveOutDateTime;
    public int occupationChanges, levelUpAttempts, problems;
    public bool happyEverAfter;
}

public sealed class CharacterInfoCategoryTracking;
