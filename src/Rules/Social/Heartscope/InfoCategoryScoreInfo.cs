namespace Zelva.Rules;

/// <summary>One character's opinion on a detail of another, from -2 to 2.</summary>
public sealed record InfoCategoryScoreInfo(CharacterInfoCategory category, int score, Character judge, Character subject)
{
    bool IsShared => score > 0;
    CharacterPersonality Personality => subject.Personality;

    /// <summary>Index of the trait, or -1.</summary>
    int Trait => category is >= CharacterInfoCategory.PersonalityActiveRelaxed and <= CharacterInfoCategory.PersonalityRomanticSpicy
        ? category - CharacterInfoCategory.PersonalityActiveRelaxed : -1;

    static readonly (string Mismatch, string BothA, string BothB)[] traits =
    [
        ("#activityMismatch", "#bothActive", "#bothRelaxed"),
        ("#organisationMismatch", "#bothMethodical", "#bothCarefree"),
        ("#socialMismatch", "#bothIntrovert", "#bothExtrovert"),
        ("#traditionMismatch", "#bothTraditional", "#bothModern"),
        ("#spicinessMismatch", "#bothRomantic", "#bothSpicy"),
    ];

    /// <summary>Name of the icon, or null.</summary>
    public string? GetSprite() => category switch
    {
        CharacterInfoCategory.Horoscope => "horoscope",
        CharacterInfoCategory.Hairstyle => "hair",
        CharacterInfoCategory.Facial => "facial",
        CharacterInfoCategory.Clothes => "inner",
        CharacterInfoCategory.Interest1 or CharacterInfoCategory.Interest2 => "interests",
        CharacterInfoCategory.GuiltyPleasure1 => "guilty_pleasure",
        CharacterInfoCategory.BadHabit => "bad_habbits",
        _ when Trait < 0 => null,
        _ when IsShared => CharacterBioTopicUIHelper.GetSpriteNameForItemType(subject, (CharacterBioTopic)Trait),
        _ => CharacterBioTopicUIHelper.GetSpriteNameForItemType((CharacterBioTopic)Trait),
    };

    /// <summary>Texts about both agree with the gender of both, all others with that of the subject.</summary>
    public string GetDisplayText()
    {
        bool isAboutBoth = category == CharacterInfoCategory.Horoscope || Trait >= 0 && Trait != (int)PersonalityType.Social;
        var gender = subject.genderNumber != 0 && (!isAboutBoth || judge.genderNumber != 0) ? Gender.Female : Gender.Male;
        return TranslationText.ReplaceGenderText(Words(), gender)!;
    }

    string Words() => category switch
    {
        CharacterInfoCategory.Horoscope => GameText.GetString(IsShared ? "#starsAligned" : "#starsNotAligned"),
        CharacterInfoCategory.Hairstyle => Of("#subjectsHairstyle"),
        CharacterInfoCategory.Facial => Of("#subjectsFace"),
        CharacterInfoCategory.Clothes => Of("#subjectsClothing"),
        CharacterInfoCategory.Interest1 => InterestOccupationHelper.NameOf(Personality.hobbies[0]),
        CharacterInfoCategory.Interest2 => InterestOccupationHelper.NameOf(Personality.hobbies[1]),
        CharacterInfoCategory.GuiltyPleasure1 => InterestOccupationHelper.NameOf(Personality.guiltyPleasures[0]),
        CharacterInfoCategory.BadHabit => InterestOccupationHelper.NameOf(Personality.badHabit),
        _ when Trait < 0 => "",
        _ => GameText.GetString(!IsShared ? traits[Trait].Mismatch : Personality.GetTrait(Trait) ? traits[Trait].BothA : traits[Trait].BothB),
    };

    string Of(string key) => GameText.Fill(key, ("subject", subject.firstName));
}
