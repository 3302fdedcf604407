namespace Zelva.Rules;

/// <summary>Icons for topics, as a question or as one person's answer, and for the gender that a person likes.</summary>
public static class CharacterBioTopicUIHelper
{
    static readonly (string Question, string Yes, string No)[] traits =
    [
        ("active_relaxed", "active", "relaxed"),
        ("control_carefree", "control", "free"),
        ("intro_extro", "introvert", "extrovert"),
        ("old_new", "oldschool", "experimental"),
        ("rom_spicy", "romantic", "spicy"),
    ];

    static readonly string[] facts = ["interests", "occupation"];

    public static string[] AllQuestions { get; } = [.. traits.Select(trait => trait.Question), .. facts];
    public static string[] AllAnswers { get; } = [.. traits.SelectMany(trait => new[] { trait.Yes, trait.No }), .. facts];

    public static string GetSpriteNameForLikes(Character character) => character.GetLikesGender() switch
    {
        LikesGender.Men => "male",
        LikesGender.Women => "female",
        _ => "both_gender",
    };

    public static string GetSpriteNameForItemType(CharacterBioTopic topic) => topic switch
    {
        <= CharacterBioTopic.Romance => traits[(int)topic].Question,
        CharacterBioTopic.Interest1 or CharacterBioTopic.Interest2 => "interests",
        CharacterBioTopic.Occupation => "occupation",
        _ => "",
    };

    public static string GetSpriteNameForItemType(Character character, CharacterBioTopic topic)
    {
        if (topic > CharacterBioTopic.Romance) return GetSpriteNameForItemType(topic);
        var (_, yes, no) = traits[(int)topic];
        return character.Personality.GetTrait((int)topic) ? yes : no;
    }
}
