namespace Zelva.Rules;

// The values are stored in saves and used as table columns.

public enum Gender { Male, Female }

public enum Sexuality { Straight, Gay, Bisexual }

public enum LikesGender { Men, Women, Both }

/// <summary>The outer type: a person's style at first sight.</summary>
public enum StereoType { Edgy, Vintage, Hippy, Chic, Arty, Practical, Sporty, Glam, Geeky, Hipster }

/// <summary>The origin of a character.</summary>
[ConvertedBy(typeof(EnumNameConverter))]
public enum CharacterType { Generated, Online, OnlineFriend, Player, Created }

public enum SpeechVoice { Normal, Posh, Earthy, Trendy, Nerdy }

public enum Horoscope
{
    Aries, Taurus, Gemini, Cancer, Leo, Virgo, Libra, Scorpio, Sagittarius, Capricorn, Aquarius, Pisces,
}

/// <summary>The five traits, in the order of all tables and arrays.</summary>
public enum PersonalityType { Activity, Organisation, Social, Tradition, Spiciness }

/// <summary>Whether an outer type leaves a trait open, or fixes its first or second pole.</summary>
public enum PersonalityTraitRestriction { None, OnlyA, OnlyB }

/// <summary>What one person can judge about another.</summary>
public enum CharacterInfoCategory
{
    None = -1, Horoscope, Occupation, EyeColour, HairColour, Hairstyle, Facial, Clothes, Interest1, Interest2, Interest3,
    GuiltyPleasure1, GuiltyPleasure2, GuiltyPleasure3, PersonalityActiveRelaxed, PersonalityMethodicalCarefree,
    PersonalityExtrovertIntrovert, PersonalityTraditionalExperimental, PersonalityRomanticSpicy, GoodHabit, BadHabit, Contact,
}

/// <summary>What a candidate tells about themselves on a date.</summary>
public enum CharacterBioTopic { Activity, Organisation, Social, Tradition, Romance, Interest1, Interest2, Occupation, None }

/// <summary>The parts of a look that can be edited.</summary>
public enum AppearanceCategory
{
    Unknown, SkinColour, Face, Nose, Mouth, Eyes, Eyebrows, Hairstyle, FacialHair, MakeUp, InnerClothes, OuterClothes, Earrings,
    Glasses, BodyAccessory, HairAccessory, ColourEyes, ColourHair, ColourClothesInner, ColourClothesOuter, ColourBodyAccessory,
    ColourHairAccessory, ColourGlasses, ColourEarrings, ClothingAccessory, ColourClothingAccessory,
}
