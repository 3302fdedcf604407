namespace Zelva.Game.Tests;

public class ApplyingDateTests : IDisposable
{
    readonly MemoryStorage storage = new();
    readonly Stage stage;
    readonly GameState state;
    readonly GameResults results = new() { chosenMatchCoinsBonus = 30 };

    public ApplyingDateTests()
    {
        stage = ZelvaGame.Open(storage, seed: 5);
        state = GameState.Current!;
        results.rondivoResults = new() { client = new(), score = 900, bonusScore = 900, xp = 96, coins = 200, pearls = 2 };
    }

    public void Dispose() => stage.Dispose();

    void Apply(GameMode mode = GameMode.Regular) => DateSettlement.Apply(state, results, new(GameContext.Current.UtcNow(), mode));

    [Fact]
    public void Three_tutorial_dates_come_before_the_first_that_counts()
    {
        for (int date = 0; date < 4; date++) Apply();
        Assert.Equal((3, 1), (state.progression.tutorialDatesDone, state.highscoreList.highscoreList.size));
        Assert.Equal(1, state.stats.GetIntStatValue(StatStrings.datesComplete));
        Assert.Equal(("Player1", 900), (state.highscoreList.highscoreList[0].name, state.highscoreList.highscoreList[0].score));
        Assert.Equal(4 * 96, state.player.GetXPTotal());
        Assert.Equal(4, state.pearlRewardInfoList.size);
    }

    [Fact]
    public void A_date_counts_at_its_venue_and_for_missions()
    {
        Apply();
        Assert.Equal(0, state.locations.locationInfoList[0].xpForLevel);
        state.progression.UnlockSystem(ProgressionSystem.Locations);
        state.location = RondivoLocation.British;
        state.locationEffectData = new();
        state.missions.missionList.Add(new() { key = ToolBox.Find([.. Rows()], key => Score(key) is > 0)!, statName = StatStrings.scorePoints });
        results.rondivoResults.bonusScore = Score(state.missions.missionList[0].key);
        Apply();
        Assert.Equal(1, state.locations.locationInfoList[0].xpForLevel);
        Assert.Null(state.locationEffectData);
        Assert.True(state.missions.missionList[0].complete);

        static IEnumerable<string> Rows() =>
            SpreadsheetDatabase.Instance.GetTable("missions").GetAllRowKeysWithColumnValue("stat name", StatStrings.scorePoints);
        static int Score(string key) => Missions.GetTarget(new() { key = key }) ?? 0;
    }

    /// <summary>One date meets all conditions of the missions, the other just misses them.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Missions_count_what_an_evening_has_reached_and_coins_come_with_those_for_the_choice(bool isGrand)
    {
        string[] wanted =
        [
            StatStrings.britishVenue, StatStrings.locationEffects, "multiplierUpBooster", "streakSaverBooster",
            StatStrings.manyInsights, StatStrings.bestMatches, StatStrings.friendDates, StatStrings.goodClientOfTheDay,
        ];
        foreach (string stat in wanted) state.missions.missionList.Add(new() { key = stat, statName = stat });
        state.progression.tutorialDatesDone = 3;
        var round = results.rondivoResults = DatingSceneRoot.CreateFakeDateResults(matches: 3);
        for (int i = 0; i < 3; i++) (round.bestMatchesList[i].clientScore, round.bestMatchesList[i].candidateScore) = (19 - i, 19 - i);
        results.Choose(round.bestMatchesList[isGrand ? 0 : 1], isGrand ? 0 : 1, state.perks);
        (round.xp, round.numberOfInsights, round.bonusScore) = (0, isGrand ? 12 : 11, isGrand ? 150_001 : 150_000);
        round.client.characterType = CharacterType.Online;
        if (isGrand)
        {
            (state.location, state.locationEffectData) = (RondivoLocation.British, new() { locationPerk = PerkType.SmallExtraTime });
            (state.perks.currentPerk1, state.perks.currentPerk2) = (PerkType.MultiplierSpeed, PerkType.SaveMultiplier);
        }
        Apply(isGrand ? GameMode.Friend : GameMode.Regular);
        Assert.Equal(isGrand ? wanted : [], wanted.Where(stat => state.stats.GetIntStatValue(stat, StatStrings.missionsGroupName) == 1));
        Assert.True(results.chosenMatchCoinsBonus > 0);
        Assert.Equal((uint)(round.coins + results.chosenMatchCoinsBonus), state.player.coins);
    }

    [Fact]
    public void A_full_disk_takes_nothing_from_a_date()
    {
        state.progression.tutorialDatesDone = 3;
        Top.Instance.ChangeScene("Dating", false);
        Assert.True(stage.RunUntil(() => Top.Instance.sceneRoot is DatingSceneRoot));
        storage.IsFull = true;
        var round = DatingSceneRoot.CreateFakeDateResults(1);
        (round.bestMatchesList[0].clientScore, round.bestMatchesList[0].candidateScore) = (19, 19);
        ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(1, round);
        Assert.True(state.player.stars > 0);
        Assert.Equal(60, state.player.GetXPTotal());
    }

    [Theory]
    [InlineData(28, 9, 3, 0, 30, 10, StarBarReward.Pearls)]
    [InlineData(5, 8, 3, 2, 8, 10, StarBarReward.SpinTokens)]
    [InlineData(5, 10, 2, 2, 7, 10, null)]
    [InlineData(0, 0, 0, 0, 0, 0, null)]
    public void A_bar_that_fills_pays_at_once(uint bank, uint bar, uint stars, int boosters, uint newBank, uint newBar, StarBarReward? reward)
    {
        var player = state.player;
        state.progression.unlockedBoosters.AddRange(Enumerable.Repeat("#booster08", boosters));
        (player.stars, player.starBarStars, player.starBarResetDate) = (bank, bar, GameContext.Current.UtcNow());
        Assert.Equal(new StarTally((int)bank, (int)bar, reward), RewardHelper.AddStars(state, stars));
        Assert.Equal((newBank, newBar), (player.stars, player.starBarStars));
        Assert.Equal((reward == StarBarReward.Pearls ? 3u : 0, reward == StarBarReward.SpinTokens ? 2u : 0), (player.pearls, player.spinTokens));
    }
}
