namespace Zelva.Rules;

/// <summary>Personality and star sign.</summary>
public static class CharacterPersonalityHelper
{
    const PersonalityTraitRestriction none = PersonalityTraitRestriction.None,
        onlyA = PersonalityTraitRestriction.OnlyA, onlyB = PersonalityTraitRestriction.OnlyB;

    /// <summary>The two traits that each outer type fixes. Rows are types, columns are traits.</summary>
    static readonly PersonalityTraitRestriction[][] restrictions =
    [
        // active  method. introv. tradit. romant.
        [none,     none,   none,   onlyB,  onlyB],  // edgy
        [none,     none,   none,   onlyA,  onlyA],  // vintage
        [onlyA,    onlyB,  none,   none,   none],   // hippy
        [none,     onlyA,  onlyA,  none,   none],   // chic
        [onlyB,    none,   none,   none,   onlyA],  // arty
        [none,     onlyA,  none,   onlyA,  none],   // practical
        [onlyA,    none,   onlyB,  none,   none],   // sporty
        [none,     none,   onlyB,  none,   onlyB],  // glam
        [onlyB,    none,   onlyA,  none,   none],   // geeky
        [none,     onlyB,  none,   onlyB,  none],   // hipster
    ];

    /// <summary>First day of each month's second star sign. The first sign is (month + 8) % 12.</summary>
    static readonly int[] signBoundaries = [21, 19, 21, 21, 21, 22, 23, 24, 24, 24, 23, 22];

    static GameRandom Dice => GameContext.Current.Random;

    public static PersonalityTraitRestriction GetTraitRestriction(Character character, int traitNumber) =>
        character.outerTypeNumber is >= 0 and < 10 && traitNumber is >= 0 and < 5
            ? restrictions[character.outerTypeNumber][traitNumber] : none;

    public static PersonalityTraitRestriction GetActivityPersonalityTraitRestriction(Character character) => GetTraitRestriction(character, 0);
    public static PersonalityTraitRestriction GetOrganisationPersonalityTraitRestriction(Character character) => GetTraitRestriction(character, 1);
    public static PersonalityTraitRestriction GetSocialPersonalityTraitRestriction(Character character) => GetTraitRestriction(character, 2);
    public static PersonalityTraitRestriction GetTraditionPersonalityTraitRestriction(Character character) => GetTraitRestriction(character, 3);
    public static PersonalityTraitRestriction GetRomancePersonalityTraitRestriction(Character character) => GetTraitRestriction(character, 4);

    public static void CreatePersonality(Character character)
    {
        for (int trait = 0; trait < 5; trait++)
            character.Personality.SetTrait(trait, GetTraitRestriction(character, trait) switch
            {
                onlyA => true,
                onlyB => false,
                _ => ToolBox.RandomBool(),
            });
    }

    public static void MakePersonalityPreferences(Character character)
    {
        int[][] preferences = CharacterTables.Instance.TypePreferences;
        int type = character.outerTypeNumber;
        character.Personality.horoscopeBelief = SpreadsheetValue(type >= 0 && type < preferences.Length ? preferences[type][11] : 0);
    }

    /// <summary>Random yes or no, for a score from -2 (never) to 2 (always).</summary>
    public static bool SpreadsheetValue(int score) => score switch
    {
        >= 2 => true,
        1 => Dice.Range(0, 100) < 81,
        0 => ToolBox.RandomBool(),
        -1 => Dice.Range(0, 100) > 80,
        _ => false,
    };

    public static int GetStereotypeScore(StereoType judgeSterotype, StereoType subjectStereotype)
    {
        int[][] preferences = CharacterTables.Instance.TypePreferences;
        return (int)judgeSterotype >= 0 && (int)judgeSterotype < preferences.Length && (int)subjectStereotype is >= 0 and < 10
            ? preferences[(int)judgeSterotype][(int)subjectStereotype] : 0;
    }

    public static void MakeBirthdayHoroscope(Character character)
    {
        character.birthdayMonth = Dice.Range(1, 13);
        // Never 29 February: birthday letters would come only every four years.
        character.birthdayDay = Dice.Range(1, DateTime.DaysInMonth(2015, character.birthdayMonth) + 1);
        SetHoroscopeNumber(character);
    }

    public static void SetHoroscopeNumber(Character character) =>
        character.horoscopeNumber = (int)(SignOf(character.birthdayDay, character.birthdayMonth) ?? Horoscope.Aries);

    /// <summary>Null for an invalid month.</summary>
    public static Horoscope? SignOf(int day, int month) =>
        month is < 1 or > 12 ? null : (Horoscope)((month + (day < signBoundaries[month - 1] ? 8 : 9)) % 12);
}
