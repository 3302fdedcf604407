namespace Zelva.Game.Tests;

public class RondivoTests
{
    readonly GameState state = new() { player = new Player() };

    public RondivoTests() => NewGame(seed: 7);

    void NewGame(int seed)
    {
        GameContext.Current = new();
        GameContext.Current.Random.Seed(seed);
        SpreadsheetDatabase.Instance.Initialise();
        AppearanceBundleHelper.Init();
        state.progression.tutorialDatesDone = 3;
        state.recentPeople.Clear();
        GameState.Set(state);
    }

    static Rondivo Start(PerkType perk1 = PerkType.None, PerkType perk2 = PerkType.None, PerkType venue = PerkType.None)
    {
        var round = new Rondivo(GameState.Current!);
        round.SetPerks(perk1, perk2, venue);
        round.StartDating(CreateCharacters.CreateClient(-1));
        return round;
    }

    /// <summary>
    /// A letter for each candidate, at two seconds each: "m" a good one accepted, "n" a bad one refused, "x" a good one refused.
    /// </summary>
    static Rondivo Play(Rondivo round, string decisions)
    {
        foreach (char decision in decisions)
        {
            round.ChooseNextCandidate(decision == 'n' ? Rondivo.ChooseCandidateCriteria.Bad : Rondivo.ChooseCandidateCriteria.Good);
            round.Update(2);
            round.CheckMatch(decision == 'm');
        }
        return round;
    }

    [Theory]
    //                                        boosters                                  multiplier score time bonus level insights xp
    [InlineData("mn", PerkType.None, PerkType.None,                                            3,   600, 56,  0, 1,  0,  60)]
    [InlineData("nnn", PerkType.None, PerkType.None,                                           4,  1200, 64, 10, 1,  0,   0)]    // no match: no XP
    [InlineData("mmx", PerkType.None, PerkType.None,                                           1,   600, 54,  0, 1,  0,  60)]
    [InlineData("mmxm", PerkType.SaveMultiplier, PerkType.None,                                4,  1200, 62, 10, 1,  0,  70)]    // forgives once
    [InlineData("mmxxm", PerkType.SaveMultiplier, PerkType.None,                               2,   800, 50,  0, 1,  0,  60)]
    [InlineData("mmmmmmmm", PerkType.None, PerkType.None,                                      9,  7200, 64, 20, 1,  3,  80)]
    [InlineData("mmmmmmmm", PerkType.ExtraInsights, PerkType.SoftBoosterInsights,              9,  7200, 64, 20, 1, 10,  80)]
    [InlineData("mmmmmmmmm", PerkType.None, PerkType.None,                                    10,  9000, 72, 30, 2,  4,  90)]
    [InlineData("mmmmmmmmm", PerkType.EasierDifficulty, PerkType.None,                        10,  9000, 72, 30, 1,  4,  90)]
    [InlineData("mmmmmmmmmmmmmmmmmmmmm", PerkType.None, PerkType.None,                        10, 33000, 78, 60, 3, 16, 120)]
    [InlineData("mmm", PerkType.MultiplierStartWithX3, PerkType.MultiplierSpeed,               9,  3000, 64, 10, 1,  0,  70)]
    [InlineData("mmm", PerkType.ExtraTime, PerkType.ComboTimeBonus,                            4,  1200, 76, 12, 1,  0,  72)]
    public void A_whole_round(string decisions, PerkType perk1, PerkType perk2,
        float multiplier, int score, float time, float bonus, int level, int insights, int xp)
    {
        var round = Play(Start(perk1, perk2), decisions);
        var results = round.GameOver();
        Assert.Equal((multiplier, score, time, bonus, level, insights, xp),
            (round.multiplier, results.score, round.timeLeft, results.timeAdded, round.difficultyLevel, results.numberOfInsights, results.xp));
        Assert.Equal(decisions.Count(d => d == 'm'), results.correctCandidatesList.Count);
        Assert.Equal(Math.Min(8, decisions.Count(d => d == 'm')), results.bestMatchesList.Count);
    }

    [Fact]
    public void Extra_time_is_counted_however_much_of_it_a_venue_gives()
    {
        var results = Play(Start(venue: PerkType.ComboTimeBonus), new('m', 17)).GameOver();
        Assert.Equal((60, 5), (results.timeAdded, results.timesAdded));
    }

    [Fact]
    public void The_same_seed_and_decisions_give_the_same_round()
    {
        (string, int, int) PlayByChance()
        {
            NewGame(seed: 42);
            var round = Start();
            string people = "";
            foreach (char right in "rrrrwrrrrrrrwrrrrrrrrrr")
            {
                people += round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default).GetDisplayName();
                round.RevealCandidateTopic(CharacterBioTopic.Romance);
                round.CheckMatch(round.IsCurrentCandidateAGoodMatch() == (right == 'r'));
            }
            return (people, round.score, round.numberOfCorrectCandidates);
        }
        Assert.Equal(PlayByChance(), PlayByChance());
    }

    [Fact]
    public void Nobody_has_a_namesake_that_evening()
    {
        var round = Start();
        var people = Candidates(round, 30).Append(round.clientCharacter);
        Assert.Equal(31, people.Select(person => person.firstName).Distinct().Count());
    }

    static IEnumerable<Character> Candidates(Rondivo round, int count) =>
        Enumerable.Range(0, count).Select(_ => round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default));

    /// <summary>The game is saved and loaded after each evening.</summary>
    [Fact]
    public void Heads_and_first_names_of_the_last_evenings_do_not_return()
    {
        var met = new List<Character>();
        int familiar = 0;
        for (int evening = 0; evening < 30; evening++)
        {
            GameState.Set(Cloner.DeepCopy(GameState.Current!));
            var round = new Rondivo(GameState.Current!);
            round.StartDating(CreateCharacters.CreateLobbyCharacter());
            var people = Candidates(round, 19).Prepend(round.clientCharacter).ToList();
            var before = met.TakeLast(60).ToList();
            Assert.Empty(people.Select(person => person.firstName).Intersect(before.Select(person => person.firstName)));
            var heads = before.Select(person => new FigureLook(person)).ToList();
            if (people.Any(person => heads.Any(head => LookSimilarity.BetweenHeads(head, new(person)) >= LookSimilarity.TooSimilar))) familiar++;
            met.AddRange(people);
            GameState.Current!.RemoveMainQueueClient(round.clientCharacter);        // the next ones are of other types
        }
        Assert.InRange(familiar, 0, 7);         // of 30 evenings
    }

    /// <summary>The perfect matches of an edgy client are all edgy, a type with few haircuts and beards.</summary>
    [Fact]
    public void Nobody_in_the_first_rehearsal_is_a_twin()
    {
        for (int seed = 1; seed <= 10; seed++)
        {
            NewGame(seed);
            state.progression.tutorialDatesDone = 0;
            var round = new Rondivo(GameState.Current!);
            round.StartDating(CreateCharacters.CreatePerfectCharacterForType((int)StereoType.Edgy, 1, (int)Sexuality.Straight));
            var looks = Enumerable.Range(0, 6).Select(_ => new FigureLook(round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Perfect))).ToList();
            foreach (var (place, look) in looks.Index())
                Assert.All(looks.Take(place), other =>
                    Assert.InRange(LookSimilarity.Between(look, other), 0, LookSimilarity.TooSimilar - 1));
            Assert.Equal(19, round.clientScore);
        }
    }

    [Fact]
    public void One_decision_tells_its_news_in_order()
    {
        var round = Start(PerkType.RevealInterest, PerkType.MultiplierSpeed);
        var news = new List<string>();
        Play(round, "nmmmmmmmn");              // the tenth candidate is the eighth match
        round.onEnterInsightsMode = () => news.Add("insights");
        round.onBonusTimeAdded = seconds => news.Add($"+{seconds}");
        round.onDifficultyLevelIncreased = level => news.Add($"level {level}");
        round.onPerkExpired = perk => news.Add(perk.ToString());
        (round.bonusTimeStreak, round.timeAdded) = (round.bonusTimeTarget - 1, 50);
        Play(round, "m");
        Assert.Equal(["insights", "+10", "level 3", "RevealInterest", "MultiplierSpeed"], news);
    }

    [Fact]
    public void Missions_and_the_festival_count_what_goes_well()
    {
        string[] counted =
        [
            StatStrings.candidatesCorrect, StatStrings.masterDateMode,
            StatStrings.maxMultiplierReached, StatStrings.maxMultiplierStreak, StatStrings.maxDifficulty,
            StatStrings.bonusTimeAdded, StatStrings.bonusTimeAddedAtStart, StatStrings.bonusTimeAddedAtEnd,
        ];
        foreach (string stat in counted) state.missions.missionList.Add(new() { key = stat, statName = stat });
        var round = Play(Start(), new('m', 21));
        // The streak counts from the third in a row, except when the highest multiplier is reached.
        Assert.Equal([21, 1, 1, 18, 1, 6, 1, 0], Counts());
        round.timeLeft = 12;
        Play(round, "mmmmm");                                           // the last one with two seconds left
        Assert.Equal([26, 1, 1, 23, 1, 7, 1, 1], Counts());
        Assert.Equal(7, state.stats.GetIntStatValue(StatStrings.bonusTimeAdded, StatStrings.festivalGroupName));

        IEnumerable<int> Counts() => counted.Select(stat => state.stats.GetIntStatValue(stat, StatStrings.missionsGroupName));
    }

    [Fact]
    public void A_mistake_brings_neither_the_points_nor_the_time_of_the_decision_before()
    {
        var round = Play(Start(), "mmm");
        Assert.Equal((600, true), (round.currentMatchResults.scorePoints, round.currentMatchResults.bonusTimeAdded));
        Play(round, "x");
        Assert.Equal((0, false), (round.currentMatchResults.scorePoints, round.currentMatchResults.bonusTimeAdded));
    }

    [Fact]
    public void A_streak_can_be_bought_back()
    {
        var round = Play(Start(), "mmmmx");
        round.RestorePreviousStreak();
        Assert.Equal((5, 4, 1, 1), (round.multiplier, round.streak, round.bonusTimeStreak, round.wrongChoices));
    }

    [Fact]
    public void Topics_are_told_once_and_the_second_interest_after_the_first()
    {
        var round = Start();
        round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
        Assert.DoesNotContain(CharacterBioTopic.Interest2, round.bioTopicsToDiscussList);
        int opinion = round.RevealCandidateTopic(CharacterBioTopic.Interest1);
        Assert.Equal(opinion, round.RevealCandidateTopic(CharacterBioTopic.Interest1));
        Assert.Equal([CharacterBioTopic.Interest1], round.bioTopicsDiscussed);
        Assert.Equal(1, round.bioTopicsToDiscussList.Count(topic => topic == CharacterBioTopic.Interest2));
    }

    [Fact]
    public void Rehearsals_have_no_bonus_and_clear_cases_only()
    {
        state.progression.tutorialDatesDone = 0;
        var round = Play(Start(), "mmmmn");
        Assert.Equal((1, 1000, 0, true), (round.multiplier, round.score, round.timeAdded, round.clientScore <= -17));     // not all can get -19
        Assert.Equal((0, 60), (round.GameOver().score, round.GameOver().xp));
    }

    [Fact]
    public void Only_the_best_eight_are_kept()
    {
        var results = new RondivoResults();
        foreach (int score in new[] { 12, 10, 10, 15, 14, 13, 11, 16, 10, 18 })
            results.correctCandidatesList.Add(new() { clientScore = score, candidateScore = score });
        results.CreateBestMatchesList();
        Assert.Equal([12, 10, 15, 14, 13, 11, 16, 18], results.bestMatchesList.Select(match => (int)match.clientScore));
    }

    [Fact]
    public void Pearls_come_at_most_twice_and_only_when_it_gets_harder()
    {
        var round = Start();
        var schedule = new PickupSchedule(state);
        schedule.Populate(round, default);
        schedule.canEarnPearls = true;
        var seen = new List<PickupSchedule.Pickup>();
        for (int candidate = 0; candidate < 200; candidate++)
        {
            if (candidate == 50) round.bonusTimeTarget = 4;
            var due = schedule.Due(round);
            schedule.Started(due);
            schedule.Finished(due, round);
            seen.Add(due);
            schedule.CountDown(round);
        }
        Assert.DoesNotContain(PickupSchedule.Pickup.Pearl, seen.Take(50));
        Assert.Equal(2, seen.Count(pickup => pickup == PickupSchedule.Pickup.Pearl));
        Assert.InRange(seen.Count(pickup => pickup == PickupSchedule.Pickup.Coin), 15, 30);
        round.timeLeft = 8;
        Assert.Equal(PickupSchedule.Pickup.None, schedule.Due(round));
    }
}
