namespace Zelva.Rules;

/// <summary>
/// A person: a client, a candidate, the player's avatar or a friend's. Field names and row numbers are saved and sent, so they must
/// never change. Random generation is in Character.Making.cs.
/// </summary>
public sealed partial class Character
{
    public string firstName = null!;
    public string lastName = null!;
    public int genderNumber;
    public int sexualityNumber;
    public int outerTypeNumber;

    /// <summary>Whether the player has been told the outer type.</summary>
    public bool outerTypeRevealed;

    public int speechVoice;
    public float speechPitch;
    public int birthdayDay;
    public int birthdayMonth;
    public int horoscopeNumber;
    public CharacterType characterType;
    public CharacterAppearances? appearances;
    public CharacterPersonality? personality;
    public CharacterOccupation? occupation;

    // Characters of other players may lack some of these. Then a warning is logged, and null returned.
    public CharacterAppearances Appearances => appearances ?? Missing<CharacterAppearances>("appearance");
    public CharacterPersonality Personality => personality ?? Missing<CharacterPersonality>("personality");
    public CharacterOccupation Occupation => occupation ?? Missing<CharacterOccupation>("occupation");

    /// <summary>The look worn now.</summary>
    public CharacterAppearance Appearance => Appearances.Current;

    public static Character Create() => new();

    public void AddAppearanceData() => appearances ??= new(new CharacterAppearance());
    public void AddPersonalityData() => personality ??= new();
    public void AddOccupationData() => occupation ??= new();

    /// <summary>Shallow copy in another look, for trying things on.</summary>
    public Character Wearing(CharacterAppearance look)
    {
        var tryingOn = (Character)MemberwiseClone();
        tryingOn.appearances = new(look);
        return tryingOn;
    }

    public Gender GetGender() => genderNumber == 0 ? Gender.Male : Gender.Female;

    public LikesGender GetLikesGender() => (Sexuality)sexualityNumber switch
    {
        Sexuality.Bisexual => LikesGender.Both,
        Sexuality.Gay => GetGender() == Gender.Male ? LikesGender.Men : LikesGender.Women,
        _ => GetGender() == Gender.Male ? LikesGender.Women : LikesGender.Men,
    };

    public string GetDisplayName() => firstName + " " + lastName;

    T Missing<T>(string data) where T : class
    {
        Log.Warning($"Character {GetDisplayName()} has not been set up with {data} data.");
        return null!;
    }
}
