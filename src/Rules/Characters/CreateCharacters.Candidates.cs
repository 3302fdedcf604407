namespace Zelva.Rules;

// Creates candidates whom the client scores in a given range. First, one person of each outer type that can reach it is created;
// then features of the nearest one are redrawn until the score fits.
partial class CreateCharacters
{
    const int max = MatchScoring.MaxMatchPointsPerCharacter, min = MatchScoring.MinMatchPointsPerCharacter;

    /// <summary>One for each game, as it stores its last result.</summary>
    static CharacterScoring Scoring => GameContext.Current.Get<CharacterScoring>();

    public static Character CreateGoodMatch(Character client, MatchScoring matchScoring) =>
        CreateMatchCharacterInThreshold(client, matchScoring, max / 2, max);

    public static Character CreateBadMatch(Character client, MatchScoring matchScoring) =>
        CreateMatchCharacterInThreshold(client, matchScoring, min + 10, max / 2 - 1);

    /// <summary>Creates a character who gets the top score from their own type.</summary>
    /// <param name="sexuality">-1: random.</param>
    public static Character CreatePerfectCharacterForType(int stereoType, int genderNumber, int sexuality)
    {
        if (sexuality == -1) sexuality = (int)GetClientSexuality();
        bool isGay = sexuality == (int)Sexuality.Gay;
        var judge = Character.Create();
        int starRating = GetAffluenceLevel(true);
        judge.NewSpecificCharacter(isGay ? genderNumber : 1 - genderNumber, stereoType, (int)(isGay ? Sexuality.Gay : Sexuality.Straight), starRating);
        var candidate = CreateMatchCharacterInThreshold(judge, new MatchScoring(), max, max);
        candidate.sexualityNumber = sexuality;
        return candidate;
    }

    /// <summary>A candidate whom the client scores from <paramref name="minScore"/> to <paramref name="maxScore"/>; widened if impossible.</summary>
    public static Character CreateMatchCharacterInThreshold(Character client, MatchScoring matchScoring, int minScore, int maxScore)
    {
        var pairs = MakeOneOfEachType(client, matchScoring, minScore, maxScore);
        while (pairs.size == 0)
        {
            Widen(ref minScore, ref maxScore, "type validation");
            pairs = MakeOneOfEachType(client, matchScoring, minScore, maxScore);
        }
        int middle = (minScore + maxScore) / 2;
        pairs.Sort((one, other) => Math.Abs(one.matchScore - middle) - Math.Abs(other.matchScore - middle));

        var candidate = CreateMatchCharacterInThresholdFromTypes(client, minScore, maxScore, pairs);
        UnlockedAppearanceHelper.UpdateCharacterWithUnlockedItemsBasedOnJudgeScore(candidate, client);
        return candidate;
    }

    static void Widen(ref int minScore, ref int maxScore, string stage)
    {
        (minScore, maxScore) = (Math.Max(minScore - 1, min), Math.Min(maxScore + 1, max));
        Log.Info($"Adjusting threshold scores during {stage} as the request was not possible. Now {minScore} to {maxScore}");
    }

    static BetterList<CharacterScorePair> MakeOneOfEachType(Character client, MatchScoring matchScoring, int minScore, int maxScore)
    {
        var pairs = new BetterList<CharacterScorePair>();
        var likes = client.GetLikesGender();
        var sexuality = (int)likes == client.genderNumber ? Sexuality.Gay : Sexuality.Straight;
        for (int type = 0; type < 10; type++)
        {
            // A bad match is never of the client's own type, a perfect one always.
            if (minScore < 0 && type == client.outerTypeNumber || minScore >= max && type != client.outerTypeNumber) continue;
            int gender = likes == LikesGender.Both ? Dice.Range(0, 2) : (int)likes;
            if (!CanReach(client.outerTypeNumber, type, gender, minScore, maxScore)) continue;

            var candidate = Character.Create();
            int starRating = GetAffluenceLevel(false);
            candidate.NewSpecificCharacter(gender, type, (int)sexuality, starRating);
            pairs.Add(new() { character = candidate, matchScore = (int)matchScoring.JudgeCharacter(client, candidate) });
        }
        return pairs;
    }

    /// <summary>Whether a candidate of that type can reach the range, by the score limit tables.</summary>
    static bool CanReach(int clientType, int candidateType, int gender, int minScore, int maxScore)
    {
        if (minScore <= min && maxScore >= max) return true;
        string name = gender == 0 ? "type_scoring_male_" : "type_scoring_female_";
        int Limit(string which) =>
            ToolBox.StringToInt(SpreadsheetDatabase.Instance.GetTable(name + which).GetCell(1 + clientType, 1 + candidateType), 0);
        return minScore < 0 ? maxScore >= min + Limit("min") : maxScore <= 0 || max + Limit("max") >= minScore;
    }

    /// <summary>Adjusts the listed characters, nearest first, until one is in the range.</summary>
    public static Character CreateMatchCharacterInThresholdFromTypes(
        Character client, int minScore, int maxScore, BetterList<CharacterScorePair> charactersList)
    {
        while (true)
        {
            if (AdjustIntoRange(client, minScore, maxScore, charactersList) is { } candidate) return candidate;
            if (minScore <= min && maxScore >= max) return charactersList.MinBy(pair => Math.Abs(pair.matchScore))!.character;
            Widen(ref minScore, ref maxScore, "character adjustment");
        }
    }

    static Character? AdjustIntoRange(Character client, int minScore, int maxScore, BetterList<CharacterScorePair> pairs)
    {
        CharacterInfoCategory[]? order = null;
        bool ownType = pairs.size < 2 || !ToolBox.ProbabilityCheck(1, 3);
        for (int pass = 0; pass < 5; pass++)
            foreach (var pair in pairs)
            {
                if (pass == 0 && !ownType && pair.character.outerTypeNumber == client.outerTypeNumber) continue;
                if (pair.matchScore >= minScore && pair.matchScore <= maxScore) return pair.character;
                if (order is null)
                {
                    order = [.. MatchScoring.Categories];
                    ToolBox.Shuffle(order);
                }
                foreach (var category in order)
                {
                    int current = GetScoreForCharacterInfoCategory(category, Scoring, client, pair.character);
                    int need = pair.matchScore < minScore ? minScore - pair.matchScore : maxScore - pair.matchScore;
                    int target = Math.Clamp(current + need, -2, 2);
                    if (target == current) continue;
                    pair.matchScore += AdjustCharacterInfoCategoryForJudge(client, pair.character, category, target) - current;
                    if (pair.matchScore >= minScore && pair.matchScore <= maxScore) return pair.character;
                }
            }
        return null;
    }
}
