namespace Zelva.Game.Tests;

public class BestMatchRulesTests
{
    static BetterList<MatchedCharacterData> Matches(params (float Client, float Candidate)[] scores) =>
        [.. scores.Select(pair => new MatchedCharacterData { clientScore = pair.Client, candidateScore = pair.Candidate })];

    [Fact]
    public void Equals_rank_by_the_choice_and_the_worst_is_never_the_best()
    {
        var matches = Matches((10, 10), (19, -9), (12, 8), (-4, 10));
        Assert.Same(matches[3], BestMatchRules.FindWorst(matches));
        Assert.Equal([matches[2], matches[0], matches[1], matches[3]], BestMatchRules.Rank(matches, matches[2]));

        // Despite a negative score the first has the better mean: it is not worst.
        matches = Matches((19, -1), (8, 8));
        Assert.NotSame(BestMatchRules.FindWorst(matches), BestMatchRules.Rank(matches, matches[1])[0]);
    }

    [Theory]
    [InlineData(2, 0, false, 4)]
    [InlineData(3, 1, false, 2)]
    [InlineData(8, 7, false, 1)]
    [InlineData(8, 7, true, 2)]
    [InlineData(8, 0, true, 17)]
    public void A_choice_multiplies_the_score(int matches, int rank, bool boosted, int multiplier) =>
        Assert.Equal(multiplier, BestMatchRules.GetMultiplier(matches, rank, boosted));
}
