using Zelva.Backend;

namespace Zelva.Rules;

/// <summary>
/// Finds the highest possible result of a date, for cheat detection. It simulates rounds by the real rules, with a player who is
/// always right, never asks, catches every pickup and decides in two and a quarter seconds, with all useful boosters. Real players
/// stay below: see `tools/Balance best`. Games may be newer than the server, with boosters that it does not know.
/// </summary>
public static class DateLimitsFinder
{
    const float look = 2.25f;

    /// <summary>Dates played with the same boosters, as pickups come at random.</summary>
    const int tries = 5;

    public static DateLimits Find(ContentFolder content)
    {
        using var rules = GameCharacterRules.ReadTables(content).Enter();
        var state = new GameState { player = new() };
        state.progression.tutorialDatesDone = 3;
        var client = CreateCharacters.CreateClient(0);
        var plain = Play(state, client, PerkType.None, PerkType.None, PerkType.None);
        var helpful = Enum.GetValues<PerkType>().Where(perk => Play(state, client, perk, PerkType.None, PerkType.None).IsBetterThan(plain)).ToList();
        // Two from the prop store, and the effect of a venue.
        PerkType[] boosters = [PerkType.None, .. helpful.Intersect(PerkManager.OnShelves)];
        PerkType[] effects = [PerkType.None, .. helpful.Except(boosters)];
        var dates = (
            from one in boosters
            from other in boosters
            where one < other || one == PerkType.None
            from effect in effects
            from seed in Enumerable.Range(1, tries)
            select Play(state, client, one, other, effect, seed)).ToList();
        return new(WithNewerBoosters(dates.Max(date => date.Points)), plain.Points, new Dictionary<string, long>
        {
            ["stars"] = PostDateCoupleLetter.Judge(100).Stars,
            ["catsAndCoins"] = WithNewerBoosters(dates.Max(date => date.Caught)),
            ["finalDecision"] = RondivoResults.maxNumberOfMatches,
            ["bonusTime"] = WithNewerBoosters(dates.Max(date => date.TimesAdded)),
        }, TimeSpan.FromSeconds(plain.Seconds));
    }

    /// <summary>Leaves a quarter for boosters of newer games.</summary>
    static long WithNewerBoosters(long best) => best * 5 / 4;

    sealed record Date(long Points, int Caught, int TimesAdded, float Seconds)
    {
        public bool IsBetterThan(Date other) => Points > other.Points || Caught > other.Caught || TimesAdded > other.TimesAdded;
    }

    static Date Play(GameState state, Character client, PerkType one, PerkType other, PerkType venue, int seed = 1)
    {
        GameContext.Current.Random.Seed(seed);
        var (round, pickups, caught) = (new Rondivo(state), new PickupSchedule(state), 0);
        round.SetPerks(one, other, venue);
        round.StartDating(client);
        pickups.Populate(round, default);
        round.candidateCharacter = client;
        round.clientScore = round.candidateScore = MatchScoring.MaxMatchPointsPerCharacter;
        while (true)
        {
            round.totalCandidates++;
            round.Update(Rondivo.Arrival);
            if (pickups.Due(round) is not PickupSchedule.Pickup.None and var pickup)
            {
                pickups.Started(pickup);
                pickups.Finished(pickup, round);
                if (pickup != PickupSchedule.Pickup.Pearl) caught++;
            }
            round.Update(look);
            if (round.timeLeft <= 0) break;
            round.CheckMatch(true);
            pickups.CountDown(round);
            round.Update(Rondivo.Farewell + Rondivo.Leaving);
        }
        bool isBoosted = PerkType.DecisionTimeBoostMultiplier == one || PerkType.DecisionTimeBoostMultiplier == other;
        int multiplier = BestMatchRules.GetMultiplier(RondivoResults.maxNumberOfMatches, 0, isBoosted);
        return new((long)round.score * multiplier, caught, round.timesAdded, round.startTime);
    }
}
