namespace Zelva.Rules;

// Redraws single features of a character until a judge gives them the target score. Each method returns the new score.
partial class CreateCharacters
{
    public static int GetScoreForCharacterInfoCategory(CharacterInfoCategory category, CharacterScoring scoring, Character judge, Character subject) =>
        MatchScoring.Categories.Contains(category) ? scoring.ScoreInfoCategory(judge, subject, category) : 0;

    public static int AdjustCharacterInfoCategoryForJudge(
        Character judge, Character subject, CharacterInfoCategory category, int targetScore) => category switch
    {
        CharacterInfoCategory.Clothes => AdjustCharacterClothesForJudge(judge, subject, targetScore),
        CharacterInfoCategory.Hairstyle => AdjustCharacterHairstyleForJudge(judge, subject, targetScore),
        CharacterInfoCategory.Facial => AdjustCharacterFacialForJudge(judge, subject, targetScore),
        CharacterInfoCategory.Interest1 => AdjustCharacterInterestForJudge(judge, subject, 0, subject.Personality.hobbies[1], targetScore),
        CharacterInfoCategory.Interest2 => AdjustCharacterInterestForJudge(judge, subject, 1, subject.Personality.hobbies[0], targetScore),
        CharacterInfoCategory.Occupation => AdjustCharacterOccupationForJudge(judge, subject, targetScore, true),
        >= CharacterInfoCategory.PersonalityActiveRelaxed and <= CharacterInfoCategory.PersonalityRomanticSpicy =>
            AdjustCharacterPersonalityTraitForJudge(judge, subject, category - CharacterInfoCategory.PersonalityActiveRelaxed, targetScore),
        _ => 0,
    };

    public static int AdjustCharacterHairstyleForJudge(Character judge, Character subject, int targetScore) =>
        RandomizeUntilScore(targetScore, () => Scoring.ScoreHairstyle(judge, subject), () =>
        {
            int hairstyle = subject.Appearance.hairstyle;
            subject.Appearance.MakeRandomHairstlye(subject);
            if (RemoveHatThatDoesNotFit(judge, subject)) return true;
            subject.Appearance.hairstyle = hairstyle;
            return false;
        });

    public static int AdjustCharacterFacialForJudge(Character judge, Character subject, int targetScore) =>
        RandomizeUntilScore(targetScore, () => Scoring.ScoreFace(judge, subject), () =>
        {
            subject.Appearance.MakeRandomFacial(subject);
            return true;
        });

    public static int AdjustCharacterClothesForJudge(Character judge, Character subject, int targetScore) =>
        RandomizeUntilScore(targetScore, () => Scoring.ScoreClothes(judge, subject), () =>
        {
            subject.Appearance.MakeRandomClothing(subject);
            return true;
        });

    /// <returns>True if the hat fits, or is removed without changing the judge's score.</returns>
    static bool RemoveHatThatDoesNotFit(Character judge, Character subject)
    {
        var look = subject.Appearance;
        if (look.IsHairAndHairAccessoryCompatible(subject)) return true;
        int before = Scoring.ScoreClothes(judge, subject), hat = look.accessories_hair;
        look.accessories_hair = 1;
        if (Scoring.ScoreClothes(judge, subject) == before) return true;
        look.accessories_hair = hat;
        return false;
    }

    /// <param name="redraw">Redraws; false if the look is impossible.</param>
    static int RandomizeUntilScore(int targetScore, Func<int> score, Func<bool> redraw)
    {
        int last;
        do
        {
            for (int attempt = 0; attempt < 100; attempt++)
                if (redraw() && score() == targetScore) return targetScore;
            last = score();
        }
        while (Relax(ref targetScore, last));
        return last;
    }

    /// <summary>Lowers a target of 2 to 1, and of -2 to -1. Returns whether to try again.</summary>
    static bool Relax(ref int targetScore, int score)
    {
        int relaxed = Math.Sign(targetScore);
        if (Math.Abs(targetScore) != 2 || score == relaxed) return false;
        targetScore = relaxed;
        return true;
    }

    public static int AdjustCharacterInterestForJudge(Character judge, Character subject, int interestIndex, string disabledInterest, int targetScore)
    {
        string[] hobbies = subject.Personality.hobbies;
        if (targetScore == int.MinValue)
        {
            hobbies[interestIndex] = "";
            return targetScore;
        }
        do
        {
            var options = InterestOccupationHelper.GetValidInterestsList(subject, 0, 2);
            options.RemoveAll(disabledInterest);
            if (DrawScored(options, key => Scoring.ScoreInterest(judge, key), targetScore) is { } key)
            {
                hobbies[interestIndex] = key;
                return targetScore;
            }
        }
        while (Relax(ref targetScore, Scoring.ScoreInterest(judge, hobbies[interestIndex])));
        return Scoring.ScoreInterest(judge, hobbies[interestIndex]);
    }

    /// <param name="useTargetAffluence">Whether to look for a job of the same level first.</param>
    public static int AdjustCharacterOccupationForJudge(Character judge, Character subject, int targetScore, bool useTargetAffluence)
    {
        var occupation = subject.Occupation;
        if (targetScore == int.MinValue)
        {
            occupation.occupationKey = "";
            return targetScore;
        }
        string? Find(int level) =>
            DrawScored(InterestOccupationHelper.GetValidOccupationsList(subject, level, 0, 2), key => Scoring.ScoreOccupation(judge, key), targetScore);

        string? job = useTargetAffluence ? Find(occupation.successLevel) : null;
        for (job ??= Find(-1); job is null; job = Find(-1))
        {
            int score = Scoring.ScoreOccupation(judge, occupation.occupationKey);
            if (!Relax(ref targetScore, score)) return score;
        }
        occupation.occupationKey = job;
        return targetScore;
    }

    /// <summary>A random option with the target score, by weight; null if there is none.</summary>
    static string? DrawScored(BetterList<string> options, Func<string, int> score, int targetScore)
    {
        while (options.size > 0)
        {
            int drawn = Dice.Range(0, options.size);
            string key = options[drawn];
            if (score(key) == targetScore) return key;
            options.RemoveAt(drawn);
        }
        return null;
    }

    public static int AdjustCharacterPersonalityTraitForJudge(Character judge, Character subject, int traitNumber, int targetScore)
    {
        int score = Scoring.ScorePersonality(judge, subject, traitNumber);
        if (targetScore == 0 || Math.Sign(targetScore) == Math.Sign(score) ||
            CharacterPersonalityHelper.GetTraitRestriction(subject, traitNumber) != PersonalityTraitRestriction.None) return score;
        subject.Personality.SetTrait(traitNumber, !subject.Personality.GetTrait(traitNumber));
        return Scoring.ScorePersonality(judge, subject, traitNumber);
    }
}
