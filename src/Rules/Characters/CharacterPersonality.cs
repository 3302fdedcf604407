namespace Zelva.Rules;

/// <summary>A person's traits and tastes. Interests and habits are table keys.</summary>
public sealed class CharacterPersonality
{
    /// <summary>Active, or else relaxed.</summary>
    public bool pActive;
    /// <summary>Methodical, or else carefree.</summary>
    public bool pControl;
    /// <summary>Introvert, or else extrovert.</summary>
    public bool pIntro;
    /// <summary>Traditional, or else experimental.</summary>
    public bool pOld;
    /// <summary>Romantic, or else spicy.</summary>
    public bool pRom;

    /// <summary>Three interests; the first two count in a match.</summary>
    public string[] hobbies = new string[3];

    /// <summary>Three interests that the person's outer type dislikes.</summary>
    public string[] guiltyPleasures = new string[3];

    public string goodHabit = null!;
    public string badHabit = null!;
    public int hairColourPreference = 1;
    public int eyeColourPreference = 1;
    public bool isVegetarian;
    public bool horoscopeBelief;

    /// <summary>A trait by its number in <see cref="PersonalityType"/>.</summary>
    public bool GetTrait(int trait) => trait switch { 0 => pActive, 1 => pControl, 2 => pIntro, 3 => pOld, _ => pRom };

    public void SetTrait(int trait, bool value)
    {
        switch (trait)
        {
            case 0: pActive = value; break;
            case 1: pControl = value; break;
            case 2: pIntro = value; break;
            case 3: pOld = value; break;
            case 4: pRom = value; break;
        }
    }
}
