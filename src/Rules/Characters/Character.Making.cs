namespace Zelva.Rules;

// Random generation of a character. The order of the random draws must never change: every machine rebuilds the client of the day from a seed.
partial class Character
{
    /// <summary>Letter pairs not allowed where the halves of a surname join.</summary>
    static readonly (char End, char Start)[] invalidCharPairs = [('w', 'w'), ('a', 'a')];

    static GameRandom Dice => GameContext.Current.Random;

    /// <summary>Fills this character with new random data.</summary>
    /// <param name="starRating">Level of the job, 1 to 4; -1 for any.</param>
    /// <param name="createSimpleCharacter">Whether to skip personality, job and tastes.</param>
    public void NewSpecificCharacter(int requiredGender, int requiredOuterType, int requiredSexuality, int starRating, bool createSimpleCharacter = false)
    {
        AddAppearanceData();
        genderNumber = requiredGender;
        sexualityNumber = requiredSexuality;
        outerTypeNumber = requiredOuterType;
        MakeName();
        CharacterPersonalityHelper.MakeBirthdayHoroscope(this);
        Appearance.MakeRandomAppearance(this);
        SpeechType.CreateSpeechType(this);
        if (createSimpleCharacter) return;

        AddPersonalityData();
        AddOccupationData();
        InterestOccupationHelper.MakeOccupation(this, starRating, -1);
        InterestOccupationHelper.MakeInterests(this, -1);
        PhysicalPreferencesHelper.CreatePreferences(this);
        CharacterPersonalityHelper.CreatePersonality(this);
        CharacterPersonalityHelper.MakePersonalityPreferences(this);
        InterestOccupationHelper.MakeGuiltyPleasures(this);
        InterestOccupationHelper.MakeGoodHabit(this);
        InterestOccupationHelper.MakeBadHabit(this);
    }

    public void NewRandomCharacter(bool createSimpleCharacter = false)
    {
        int gender = Dice.Range(0, 2);
        int outerType = Dice.Range(0, 10);
        var sexuality = Dice.Range(0, 10) switch { < 7 => Sexuality.Straight, < 9 => Sexuality.Gay, _ => Sexuality.Bisexual };
        int starRating = Dice.Range(0, 4);
        NewSpecificCharacter(gender, outerType, (int)sexuality, starRating, createSimpleCharacter);
    }

    public void MakeName()
    {
        var firstNames = SpreadsheetDatabase.Instance.GetTable("first_names");
        var surnames = SpreadsheetDatabase.Instance.GetTable("surnames");
        int name = Dice.Range(1, SeededCharacters.CountRows(firstNames)), surnameRows = SeededCharacters.CountRows(surnames);
        int first = Dice.Range(1, surnameRows), second = Dice.Range(1, surnameRows);
        firstName = firstNames.GetCell(name, GetGender() == Gender.Male ? 0 : 1);
        lastName = JoinSurname(surnames.GetCell(first, 0), surnames.GetCell(second, 1));
    }

    /// <summary>"Hill" and "lock" make "Hillock": a doubled letter never becomes tripled.</summary>
    public static string JoinSurname(string first, string second)
    {
        if (first.Length < 2 || second.Length < 2) return first + second;

        char joint = first[^1];
        if (joint == second[0])
        {
            bool firstEndsDoubled = joint == first[^2], secondStartsDoubled = joint == second[1];
            if (firstEndsDoubled) first = first[..^1];
            if (secondStartsDoubled) second = second[1..];
        }
        return invalidCharPairs.Contains((first[^1], second[0])) ? first + second[1..] : first + second;
    }
}
