namespace Zelva.Rules;

/// <summary>The score on a date: the sum of eleven categories.</summary>
public sealed class MatchScoring
{
    /// <summary>The sum of the highest points: 6 for the look, 6 for interests and occupation, and 7 for the traits, two of which count double.</summary>
    public const int MaxMatchPointsPerCharacter = 19, MinMatchPointsPerCharacter = -19;

    /// <summary>The categories that count on a date. The heartscope adds others.</summary>
    public static readonly IReadOnlyList<CharacterInfoCategory> Categories =
    [
        CharacterInfoCategory.Hairstyle, CharacterInfoCategory.Clothes, CharacterInfoCategory.Facial,
        CharacterInfoCategory.Interest1, CharacterInfoCategory.Interest2, CharacterInfoCategory.Occupation,
        CharacterInfoCategory.PersonalityActiveRelaxed, CharacterInfoCategory.PersonalityMethodicalCarefree,
        CharacterInfoCategory.PersonalityExtrovertIntrovert, CharacterInfoCategory.PersonalityTraditionalExperimental,
        CharacterInfoCategory.PersonalityRomanticSpicy,
    ];

    readonly CharacterScoring scoring = new();

    public float JudgeCharacter(Character judge, Character subject)
    {
        int sum = 0;
        foreach (var category in Categories) sum += scoring.ScoreInfoCategory(judge, subject, category);
        return sum;
    }

    public void ScoreCharacter(Character judge, Character subject, out float judgeScore) => judgeScore = JudgeCharacter(judge, subject);

    public void MatchCharacters(Character c1, Character c2, out float c1Score, out float c2Score) =>
        (c1Score, c2Score) = (JudgeCharacter(c1, c2), JudgeCharacter(c2, c1));
}
