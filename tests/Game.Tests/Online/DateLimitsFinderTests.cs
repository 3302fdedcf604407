namespace Zelva.Game.Tests;

/// <summary>The limits for cheat detection must be above all real scores, but not far above.</summary>
public sealed class DateLimitsFinderTests : OpenGame
{
    [Fact]
    public void Somebody_who_is_always_right_is_believed()
    {
        var limits = DateLimitsFinder.Find(ContentFolder.Find());
        var best = Enumerable.Range(0, 5).Select(_ => Play()).MaxBy(date => date.bonusScore)!;
        // A server may be older than the game: a new booster may bring a quarter more.
        Assert.InRange(best.bonusScore * 5 / 4, limits.Points / 2, limits.Points);
        Assert.InRange(best.timesAdded * 5 / 4, 5, limits.Festival["bonusTime"]);
    }

    static RondivoResults Play()
    {
        var round = new Rondivo(GameState.Current!);
        round.SetPerks(PerkType.ComboTimeBonus, PerkType.MultiplierStartWithX3, PerkType.ExtraTime);
        round.StartDating(CreateCharacters.CreateClient(-1));
        while (round.timeLeft > 0)
        {
            round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
            round.Update(Rondivo.Arrival + 2.5f);
            round.CheckMatch(round.IsCurrentCandidateAGoodMatch());
            round.Update(Rondivo.Farewell + Rondivo.Leaving);
        }
        var results = new GameResults { rondivoResults = round.GameOver() };
        results.Choose(results.rondivoResults.bestMatchesList[0], 0, GameState.Current!.perks);
        return results.rondivoResults;
    }
}
