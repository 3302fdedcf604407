namespace Zelva.Rules;

/// <summary>The heartscope: scores two people by more categories than a date.</summary>
public sealed class CharactersCompatibility
{
    /// <summary>The points for 100 percent: the 19 of a date, and 6 of the 9.5 that the other categories can bring.</summary>
    public const int MaxMatchPointsPerCharacter = 25;

    readonly CharacterScoring scoring = new();

    public float JudgeCharacter(Character judge, Character subject)
    {
        float sum = 0;
        foreach (var category in MatchScoring.Categories)
            sum += AdjustScore(category is CharacterInfoCategory.Interest1 or CharacterInfoCategory.Interest2
                ? scoring.ScoreInterest(judge, subject, category - CharacterInfoCategory.Interest1, true)
                : scoring.ScoreInfoCategory(judge, subject, category));

        sum += AdjustScore(scoring.ScoreGuiltyPleasure(judge, subject, 0));
        sum += AdjustScore(scoring.ScoreGoodHabit(judge, subject));
        sum += AdjustScore(scoring.ScoreBadHabit(judge, subject));
        sum += AdjustScore(scoring.ScoreHoroscope(judge, subject));
        sum += AdjustScore(scoring.ScoreEyeColour(judge, subject));
        sum += AdjustScore(scoring.ScoreHairColour(judge, subject));
        return judge.personality?.isVegetarian == true && subject.personality?.isVegetarian == true ? sum + 1 : sum;
    }

    /// <summary>From -100 to 100, always whole: texts and faces change at whole percents.</summary>
    public float GetCompatibilityPercent(Character c1, Character c2, out float c1Score, out float c2Score)
    {
        c1Score = JudgeCharacter(c1, c2);
        c2Score = JudgeCharacter(c2, c1);
        return Math.Clamp((c1Score + c2Score) * 50 / MaxMatchPointsPerCharacter, -100, 100);
    }

    /// <summary>A neutral 0 counts as 0.5.</summary>
    public float AdjustScore(float score) => score == 0 ? 0.5f : score;
}
