namespace Zelva.Tools;

/// <summary>
/// Simulates the game's economy without a screen: coins and pearls earned and spent, by level or by day. The player asks each
/// candidate one question, catches four pickups in five, takes boosters they can afford, and builds on every free plot.
/// </summary>
/// <param name="skill">Share of right decisions.</param>
sealed partial class Economy(float skill)
{
    int datesAnEvening = 4;
    float skill = skill;
    const float question = 2.2f, look = 2, arrival = .5f, leaving = .45f;

    /// <summary>Earnings and costs by source, at one level.</summary>
    sealed class Book
    {
        public readonly Dictionary<string, (int Coins, int Pearls)> Entries = [];
        public int Evenings;
    }

    readonly SortedDictionary<int, Book> books = [];
    readonly RegularPrizeWheelDefinitionCreator wheel = new();
    DateTime now;
    Book book = new();
    int lives, evenings;
    long coinsLeft, pearlsLeft;

    static GameState State => GameState.Current!;
    static Player Player => State.player;
    static GameRandom Dice => GameContext.Current.Random;
    static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable(name);

    /// <summary>Plays one game, from after the rehearsals to a level.</summary>
    public void Play(int lastLevel)
    {
        Begin();
        int days = 0;
        for (; Player.GetLevel() <= lastLevel && days < 400; days++) PlayEvening();
        (lives, evenings, coinsLeft, pearlsLeft) = (lives + 1, evenings + days, coinsLeft + Player.coins, pearlsLeft + Player.pearls);
    }

    void Begin()
    {
        now = new(2026, 3, 2, 18, 0, 0, DateTimeKind.Utc);
        GameContext.Current.UtcNow = () => now;
        State.progression.tutorialDatesDone = 3;
    }

    void PlayEvening()
    {
        int level = Player.GetLevel();
        if (!books.TryGetValue(level, out book!)) books[level] = book = new();
        book.Evenings++;
        for (int i = 0; i < datesAnEvening; i++)
        {
            now = now.AddMinutes(32f / datesAnEvening);
            PlayDate();
            Track("missions", ClaimMissions);
        }
        Track("wheel", SpinAll);
        Track("venues", Build);
        now = now.Date.AddDays(1).AddHours(18);
    }

    void Track(string source, Action act)
    {
        var (coins, pearls) = ((int)Player.coins, (int)Player.pearls);
        act();
        var before = book.Entries.GetValueOrDefault(source);
        book.Entries[source] = (before.Coins + (int)Player.coins - coins, before.Pearls + (int)Player.pearls - pearls);
    }

    void PlayDate()
    {
        var round = new Rondivo(State);
        Track("boosters", ChooseBoosters);
        round.SetPerks(State.perks.currentPerk1, State.perks.currentPerk2, PerkType.None);
        round.StartDating(CreateCharacters.CreateClient(-1));
        var pickups = new PickupSchedule(State);
        pickups.Populate(round, now);
        while (round.timeLeft > 0) Meet(round, pickups);

        var results = new GameResults { rondivoResults = round.GameOver() };
        var matches = results.rondivoResults.bestMatchesList;
        if (matches.size > 0)
        {
            // Skilled players also choose the best match more often.
            int rank = Math.Min(matches.size - 1, Dice.Range(0f, 1f) < skill * skill ? 0 : Dice.Range(1, 4));
            results.Choose(matches.OrderByDescending(match => match.MeanScore).ElementAt(rank), rank, State.perks);
        }
        // Apply() also pays for levels and a full star bar, so the date's own coins are booked separately.
        var caught = (results.TotalCoins, 0);
        Track("levels and stars", () => DateSettlement.Apply(State, results, new(now)));
        var (coins, pearls) = book.Entries["levels and stars"];
        book.Entries["levels and stars"] = (coins - caught.TotalCoins, pearls);
        var dates = book.Entries.GetValueOrDefault("dates");
        book.Entries["dates"] = (dates.Coins + caught.TotalCoins, dates.Pearls);
        dateOver?.Invoke(results);
    }

    void Meet(Rondivo round, PickupSchedule pickups)
    {
        round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
        var pickup = pickups.Due(round);
        if (pickup != PickupSchedule.Pickup.None)
        {
            pickups.Started(pickup);
            if (Dice.Range(0f, 1f) < .8f) CollectPickup(round, pickup);
            pickups.Finished(pickup, round);
        }
        round.RevealCandidateTopic(CharacterBioTopic.Activity);
        StatHelper.UpdateMissionStat(State, StatStrings.questionsAsked);
        round.Update(arrival + look + question);
        bool isRight = Dice.Range(0f, 1f) < skill;
        round.CheckMatch(round.IsCurrentCandidateAGoodMatch() == isRight);
        pickups.CountDown(round);
        round.Update(leaving + (isRight ? .5f : 2));
    }

    void CollectPickup(Rondivo round, PickupSchedule.Pickup pickup)
    {
        if (pickup == PickupSchedule.Pickup.Pearl) Track("dates", () => Player.AddPearls(1));
        else round.AddCoins((int)RewardHelper.GetRewardFromTable(pickup == PickupSchedule.Pickup.Coin ? "#rew_dateFlyByCoin" : "#rew_dateClickCatCoin"));
        StatHelper.UpdateMissionStat(State, pickup == PickupSchedule.Pickup.Coin ? StatStrings.coinsCaught : "catsCaught");
    }

    /// <summary>Picks one or, from level 10, two; owned first.</summary>
    void ChooseBoosters()
    {
        var known = Enum.GetValues<PerkType>().Where(type => State.progression.unlockedBoosters.Contains(PerkManager.GetKeyForPerkType(type))).ToList();
        PerkType Take()
        {
            if (known.Count == 0) return PerkType.None;
            var type = known.OrderByDescending(it => State.perks.GetOwnedPerkAmount(it)).First();
            if (!State.perks.RemoveOwnedPerk(type))
            {
                type = known[Dice.Range(0, known.Count)];
                uint cost = uint.Parse(Table("boosters").GetValue(PerkManager.GetKeyForPerkType(type), "cost"));
                if (Player.coins < cost) return PerkType.None;
                Player.RemoveCoins(cost);
            }
            known.Remove(type);
            return type;
        }
        State.perks.currentPerk1 = Take();
        State.perks.currentPerk2 = Player.GetLevel() >= 10 ? Take() : PerkType.None;
    }

    void ClaimMissions()
    {
        if (!State.progression.IsSystemUnlocked(ProgressionSystem.Missions)) return;
        State.missions.CheckForNewMissions(State, now);
        var (missions, claimed) = (State.missions.missionList, State.missions.missionsClaimedList);
        foreach (var done in missions.Where(mission => mission.complete && !claimed.Contains(mission.key)).ToList())
        {
            int Bonus(string column) => ToolBox.StringToInt(Table("missions").GetValue(done.key, column), 0);
            State.missions.ClaimCompletedMission(done.key, State, now);
            Rewards.Grant(State,
                new Reward(RewardKind.Coins, Bonus("coin bonus")),
                new Reward(RewardKind.Pearls, Bonus("pearl bonus")),
                new Reward(RewardKind.Xp, Bonus("xp bonus")));
        }
    }

    void SpinAll()
    {
        for (; Player.spinTokens > 0; Player.RemoveSpinToken(now))
        {
            var definition = wheel.CreateDefinition(State, Dice.Range(0, int.MaxValue));
            var tier = WheelOutcome.TierOf(Dice.Range(0, 100), false);
            int place = Dice.Range(0, definition.definitionList.Count);
            var prize = definition.definitionList[WheelOutcome.FindSegment(definition, tier, place)];
            if (prize.contentKey == WheelOfFortuneSegmentData.coins) Player.AddCoins(prize.Amount);
            if (prize.contentKey == WheelOfFortuneSegmentData.pearls) Player.AddPearls(prize.Amount);
            if (prize.contentKey == WheelOfFortuneSegmentData.booster) State.perks.AddOwnedPerk(PerkManager.GetPerkTypeForKey((string)prize.data!), 1);
        }
    }

    void Build()
    {
        var table = Table("locations");
        for (int row = 1; row < table.Length && State.locations.locationInfoList.size < State.progression.mapPlotsUnlocked; row++)
        {
            string key = table.GetCell(row, 0);
            if (State.locations.DoesLocationExist(key) || uint.Parse(table.GetCell(row, 2)) is var cost && cost > Player.pearls) continue;
            Player.RemovePearls(cost);
            State.locations.AddLocation(key);
        }
    }

    public void Write()
    {
        string[] sources = ["dates", "missions", "levels and stars", "wheel", "boosters", "venues"];
        Console.WriteLine($"right {skill:P0} of the time: past level 30 after {(float)evenings / lives:0} evenings, "
            + $"with {coinsLeft / lives} coins and {pearlsLeft / lives} pearls left; below: coins / pearls for each evening");
        Console.WriteLine("level\tevenings\t" + string.Join("\t", sources) + "\tcoins in\tout\tpearls in\tout");
        foreach (var group in books.GroupBy(it => (First: Math.Max(1, it.Key / 5 * 5), Last: it.Key / 5 * 5 + 4)))
        {
            float evenings = group.Sum(it => it.Value.Evenings);
            var all = sources.Select(Of).ToArray();
            var (earned, spent) = (all.Take(4), all.Skip(4));
            Console.WriteLine($"{group.Key.First}-{group.Key.Last}\t{evenings / lives:0.0}\t"
                + string.Join("\t", all.Select(it => $"{it.Coins:0}/{it.Pearls:0.0}"))
                + $"\t{earned.Sum(it => it.Coins):0}\t{-spent.Sum(it => it.Coins):0}"
                + $"\t{earned.Sum(it => it.Pearls):0.0}\t{-spent.Sum(it => it.Pearls):0.0}");

            (float Coins, float Pearls) Of(string source)
            {
                var entries = group.Select(it => it.Value.Entries.GetValueOrDefault(source)).ToList();
                return (entries.Sum(it => it.Coins) / evenings, entries.Sum(it => it.Pearls) / evenings);
            }
        }
    }
}
