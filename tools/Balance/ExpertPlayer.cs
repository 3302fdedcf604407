using System.Text.Json.Nodes;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>
/// Simulates expert play, to test the server's cheat detection: 19 of 20 decisions are right, each after two to four seconds, with
/// the best boosters and venues of the level and broken streaks bought back. The server must accept the best of these dates.
/// </summary>
sealed class ExpertPlayer(int count)
{
    const int best = 1000, secondSlotLevel = 10, venueLevel = 9;

    /// <summary>Levels played, in groups. The last has all boosters.</summary>
    static readonly (int First, int Last)[] levels = [(2, 6), (7, 9), (10, 20), (21, 31)];

    static readonly PerkType[] strong =
    [
        PerkType.ExtraTime, PerkType.SmallExtraTime, PerkType.MultiplierSpeed, PerkType.MultiplierStartWithX3,
        PerkType.EasierDifficulty, PerkType.ComboTimeBonus, PerkType.DecisionTimeBoostMultiplier, PerkType.FlyingCoinValueBoost,
    ];

    sealed record Date(int Level, long Points, int Caught, int TimesAdded, int Matches, int Candidates);

    static GameRandom Dice => GameContext.Current.Random;

    public void Play()
    {
        var limits = DateLimitsFinder.Find(ContentFolder.Find());
        using var house = ZelvaGame.Open(new MemoryStorage(), seed: 1);
        house.Run(1);
        GameState.Current!.progression.tutorialDatesDone = 3;
        int lowest = levels[0].First, highest = levels[^1].Last;
        var dates = Enumerable.Range(0, count).Select(i => PlayOne(lowest + i % (highest - lowest + 1))).OrderByDescending(date => date.Points).ToList();
        Console.WriteLine($"""
            {count} dates       best    number {Math.Min(best, count)}    a server allows
            points      {dates[0].Points,10:N0} {dates.Take(best).Last().Points,10:N0} {limits.Points,10:N0}
            pickups     {dates.Max(date => date.Caught),10} {"",10} {limits.Festival["catsAndCoins"],10}
            bonus times {dates.Max(date => date.TimesAdded),10} {"",10} {limits.Festival["bonusTime"],10}
            candidates  {dates.Max(date => date.Candidates),10}
            """);
        foreach (var (first, last) in levels)
        {
            var played = dates.Where(date => date.Level >= first && date.Level <= last);
            Console.WriteLine($"level {first,2} - {last,2}{played.Max(date => (long?)date.Points),12:N0}");
        }
        foreach (int days in (int[])[0, 7, 30])
        {
            long most = limits.PointsAt(TimeSpan.FromDays(days));
            int above = dates.Take(best).Count(date => date.Points > most);
            Console.WriteLine($"An account of {days} days can claim {most:N0}: {above} of these {Math.Min(best, count)} dates would count for less.");
        }
        Send(dates.Take(best), limits);
    }

    static Date PlayOne(int level)
    {
        var unlocked = strong.Where(perk => PerkManager.GetUnlockLevelForPerk(perk) is > 0 and var unlock && unlock <= level);
        PerkType[] shelf = [PerkType.None, .. unlocked], effects = [.. strong.Except(PerkManager.OnShelves)];
        PerkType Draw(PerkType[] from, int since) => level >= since ? from[Dice.Range(0, from.Length)] : PerkType.None;
        var perks = GameState.Current!.perks;
        var round = new Rondivo(GameState.Current!);
        var pickups = new PickupSchedule(GameState.Current!);
        int caught = 0, saved = 0;
        (perks.currentPerk1, perks.currentPerk2) = (Draw(shelf, 0), Draw(shelf, secondSlotLevel));
        round.SetPerks(perks.currentPerk1, perks.currentPerk2, Draw(effects, venueLevel));
        round.StartDating(CreateCharacters.CreateClient(-1));
        pickups.Populate(round, GameContext.Current.UtcNow());
        while (round.timeLeft > 0)
        {
            round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
            if (pickups.Due(round) is not PickupSchedule.Pickup.None and var pickup)
            {
                pickups.Started(pickup);
                pickups.Finished(pickup, round);
                if (pickup != PickupSchedule.Pickup.Pearl) caught++;
            }
            round.Update(Rondivo.Arrival + Dice.Range(2f, 4f));
            bool isRight = Dice.Range(0, 20) > 0;
            round.CheckMatch(round.IsCurrentCandidateAGoodMatch() == isRight);
            if (!isRight && saved++ < 5) round.RestorePreviousStreak();
            pickups.CountDown(round);
            round.Update(Rondivo.Leaving + (isRight ? Rondivo.Farewell : 2));
        }
        var results = new GameResults { rondivoResults = round.GameOver() };
        var matches = results.rondivoResults.bestMatchesList;
        if (matches.size > 0) results.Choose(matches.MaxBy(match => match.MeanScore)!, 0, perks);
        return new(level, results.rondivoResults.bonusScore, caught, round.timesAdded, results.finalDecisionPoints, round.totalCandidates);
    }

    /// <summary>Sends the dates to a service: each twice, and some late, as after an hour offline.</summary>
    static void Send(IEnumerable<Date> dates, DateLimits limits)
    {
        using var store = Store.InMemory();
        var service = new Service(store, new PlainCharacterRules(), new() { Dates = limits, Note = Console.WriteLine });
        var now = new DateTime(2026, 3, 8, 0, 0, 0, DateTimeKind.Utc);
        var signIn = new Request("authenticateDevice", new() { ["deviceId"] = new string('a', 32), ["displayName"] = "Lola" });
        string token = (string)service.Handle(null, signIn, now).Data["token"]!;
        string[] challenges = ["stars", "catsAndCoins", "finalDecision", "bonusTime"];
        int refused = 0, sent = 0;
        var festival = new Queue<Request>();
        foreach (var date in dates)
        {
            now += limits.Shortest;
            bool isOffline = sent % 50 is > 30;
            if (sent % 50 == 49) now = now.AddHours(1);
            Ask(new("GLOBAL_SCORE", new() { ["SCORE"] = date.Points }, $"date {++sent}"));
            var running = (JsonObject?)service.Handle(token, new("GET_CURRENT_FESTIVAL", []), now).Data["festival"];
            if (running is null) continue;
            long amount = Array.IndexOf(challenges, (string)running["challenge"]!) switch { 0 => 3, 1 => date.Caught, 2 => date.Matches, _ => date.TimesAdded };
            var score = new JsonObject { ["SCORE"] = amount, ["DAY"] = (long)running["challengeStart"]! };
            festival.Enqueue(new("FESTIVAL_SCORE", score, $"festival {sent}"));
            while (!isOffline && festival.TryDequeue(out var waiting)) Ask(waiting);
        }
        Console.WriteLine($"{sent} dates sent, {refused} requests rejected");

        void Ask(Request request)
        {
            for (int time = 0; time < 2; time++) if (service.Handle(token, request, now).HasErrors) refused++;
        }
    }
}
