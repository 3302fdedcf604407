namespace Zelva.Game;

/// <summary>How the candidates of a date rank for the client, and what the player's choice is worth.</summary>
public static class BestMatchRules
{
    /// <summary>The one whom the trapdoor booster takes away: the earlier on a tie.</summary>
    public static MatchedCharacterData? FindWorst(BetterList<MatchedCharacterData> matches) => matches.MinBy(match => match.MeanScore);

    /// <summary>Best first. Of two equals the chosen one wins.</summary>
    public static BetterList<MatchedCharacterData> Rank(BetterList<MatchedCharacterData> matches, MatchedCharacterData chosen)
    {
        var ranked = new BetterList<MatchedCharacterData>();
        ranked.AddRange(matches.OrderByDescending(match => match.MeanScore).ThenByDescending(match => match == chosen));
        return ranked;
    }

    /// <summary>Whether nobody would have suited the client better.</summary>
    public static bool IsBest(BetterList<MatchedCharacterData> matches, Character chosen) =>
        ToolBox.Find(matches, match => match.character == chosen) is { } data && matches.Max(match => match.MeanScore) <= data.MeanScore;

    /// <summary>The best of n doubles n; every place below counts one less than n.</summary>
    public static int GetMultiplier(int matches, int rank, bool boosted) => (rank == 0 ? 2 * matches : matches - rank) + (boosted ? 1 : 0);

    public static int GetCoins(int matches, int rank) => (matches - rank) * (int)RewardHelper.GetRewardFromTable("#rew_amountPerBestMatch");

    /// <summary>Spanish speaks of a group in the masculine as soon as one man is in it.</summary>
    public static Gender GetGender(IEnumerable<MatchedCharacterData> group) => group.Any(match => match.character.GetGender() == Gender.Male) ? Gender.Male : Gender.Female;

    /// <summary>What somebody thinks of one topic of another's life, from -2 to 2.</summary>
    public static int ScoreTopic(CharacterScoring scoring, Character judge, Character subject, CharacterBioTopic topic) => topic switch
    {
        <= CharacterBioTopic.Romance => scoring.ScorePersonality(judge, subject, (int)topic),
        CharacterBioTopic.Occupation => scoring.ScoreOccupation(judge, subject),
        _ => scoring.ScoreInterest(judge, subject, topic - CharacterBioTopic.Interest1),
    };
}
