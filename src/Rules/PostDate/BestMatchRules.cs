namespace Zelva.Rules;

/// <summary>Ranks the candidates of a date and computes the rewards for the player's choice.</summary>
public static class BestMatchRules
{
    /// <summary>False in the first two rehearsals.</summary>
    public static bool HasChoice(RondivoResults round, int tutorialDatesDone) => round.correctCandidatesList.size > 1 && tutorialDatesDone > 1;

    /// <summary>The match that the trapdoor booster removes; the first on a tie.</summary>
    public static MatchedCharacterData? FindWorst(BetterList<MatchedCharacterData> matches) => matches.MinBy(match => match.MeanScore);

    /// <summary>The match that the player cannot choose; null without the trapdoor booster.</summary>
    public static MatchedCharacterData? FindRemoved(BetterList<MatchedCharacterData> matches, Perks perks) =>
        perks.IsInUse(PerkType.DecisionTimeRemoveWorst) ? FindWorst(matches) : null;

    /// <summary>Sorts best first; the chosen one wins ties.</summary>
    public static BetterList<MatchedCharacterData> Rank(BetterList<MatchedCharacterData> matches, MatchedCharacterData chosen)
    {
        var ranked = new BetterList<MatchedCharacterData>();
        ranked.AddRange(matches.OrderByDescending(match => match.MeanScore).ThenByDescending(match => match == chosen));
        return ranked;
    }

    /// <summary>Whether no other candidate scores higher.</summary>
    public static bool IsBest(BetterList<MatchedCharacterData> matches, Character chosen) =>
        ToolBox.Find(matches, match => match.character == chosen) is { } data && matches.Max(match => match.MeanScore) <= data.MeanScore;

    /// <summary>Score multiplier: 2n for the best of n, below that n - rank.</summary>
    public static int GetMultiplier(int matches, int rank, bool boosted) => (rank == 0 ? 2 * matches : matches - rank) + (boosted ? 1 : 0);

    public static int GetCoins(int matches, int rank) => (matches - rank) * (int)RewardHelper.GetRewardFromTable("#rew_amountPerBestMatch");

    /// <summary>Grammatical gender of a group in Spanish: masculine if it has one man.</summary>
    public static Gender GetGender(IEnumerable<MatchedCharacterData> group) =>
        group.Any(match => match.character.GetGender() == Gender.Male) ? Gender.Male : Gender.Female;

    /// <summary>The judge's opinion of one topic of the subject, from -2 to 2.</summary>
    public static int ScoreTopic(CharacterScoring scoring, Character judge, Character subject, CharacterBioTopic topic) => topic switch
    {
        <= CharacterBioTopic.Romance => scoring.ScorePersonality(judge, subject, (int)topic),
        CharacterBioTopic.Occupation => scoring.ScoreOccupation(judge, subject),
        _ => scoring.ScoreInterest(judge, subject, topic - CharacterBioTopic.Interest1),
    };
}
