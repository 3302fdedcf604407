namespace Zelva.Rules;

/// <summary>Finds the outer type of a player-made character: a judge of each type scores it.</summary>
public sealed class CalculateCharacterType
{
    readonly int[] scoreArray = new int[10];

    public int bestTypeNumber { get; set; }
    public int maxScore { get; set; }
    public int minScore { get; set; }

    public void Calculate(Character character)
    {
        var scoring = new CharacterScoring();
        var judge = Character.Create();
        int gender = character.GetLikesGender() == LikesGender.Men ? (int)Gender.Male : (int)Gender.Female;
        for (int type = 0; type < scoreArray.Length; type++)
        {
            judge.NewSpecificCharacter(gender, type, character.sexualityNumber, 1);
            int score = scoring.ScoreAppearance(judge, character) + scoring.ScoreInterest(judge, character, 0) +
                scoring.ScoreInterest(judge, character, 1) + scoring.ScoreGuiltyPleasure(judge, character, 0) + scoring.ScoreOccupation(judge, character);
            for (int trait = 0; trait < 5; trait++)
                score += ScorePersonalityTrait(judge, character.personality?.GetTrait(trait) ?? false, trait);
            scoreArray[type] = score;
        }
        minScore = scoreArray.Min();
        bestTypeNumber = GetBestStereotype(out int best);
        maxScore = best;
    }

    public int GetBestStereotype(out int score) => Array.IndexOf(scoreArray, score = scoreArray.Max());

    /// <summary>Rules out this type.</summary>
    public void ClearScoreForType(int type) => scoreArray[type] = int.MinValue;

    /// <summary>Scores only traits that the judge's type fixes.</summary>
    public static int ScorePersonalityTrait(Character judge, bool subjectAnswer, int traitNumber) =>
        CharacterPersonalityHelper.GetTraitRestriction(judge, traitNumber) switch
        {
            PersonalityTraitRestriction.OnlyA => subjectAnswer ? 1 : -1,
            PersonalityTraitRestriction.OnlyB => subjectAnswer ? -1 : 1,
            _ => 0,
        };
}
