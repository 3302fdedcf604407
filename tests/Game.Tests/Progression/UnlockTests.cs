namespace Zelva.Game.Tests;

public class UnlockTests
{
    readonly GameState state = new() { player = new() };

    public UnlockTests()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        AppearanceBundleHelper.Init();
        GameState.Set(state);
    }

    const ProgressionSystem
        atLevel7 = ProgressionSystem.Boosters | ProgressionSystem.TypeReveal | ProgressionSystem.Lobby
            | ProgressionSystem.Online | ProgressionSystem.ClientOfTheDay,
        atLevel9 = atLevel7 | ProgressionSystem.Locations | ProgressionSystem.Missions;

    [Theory]
    [InlineData(4, 4, ProgressionSystem.TypeReveal)]
    [InlineData(0, 7, atLevel7)]
    [InlineData(0, 9, atLevel9)]
    public void Levels_open_systems(int previous, int next, ProgressionSystem open)
    {
        state.UpdateUnlocks(previous, next);
        Assert.Equal(open, state.progression.unlockedSystems);
        Assert.Equal(open.HasFlag(ProgressionSystem.Lobby) ? 3 : 0, state.mainLobbyQueue.size);
    }

    [Fact]
    public void A_clothing_tier_gives_clothes_and_offers_hair_once()
    {
        var unlocks = state.progression.appearanceUnlocks;
        state.UpdateUnlocks(4, 5);
        int items = AppearanceBundleHelper.GetUnlockListForTier(state, 1).size;
        state.UpdateUnlocks(4, 5);

        Assert.Equal(items, unlocks.notifications.size);
        Assert.All(AppearanceBundleHelper.GetUnlockListForTier(state, 1), item => Assert.True(item.alreadyOwned));
        Assert.Equal(2, unlocks.hairstylesMale.size);
        Assert.Single(unlocks.pearlUnlockedHairstylesMale);

        Assert.True(UnlockedAppearanceHelper.HasItemBeenUnlocked(AppearanceCategory.Hairstyle, 0, unlocks.pearlUnlockedHairstylesMale[0]));
        Assert.False(UnlockedAppearanceHelper.HasItemBeenUnlocked(AppearanceCategory.InnerClothes, 0, 1));
    }

    [Fact]
    public void Hair_that_was_bought_before_its_level_is_no_news_then()
    {
        var unlocks = state.progression.appearanceUnlocks;
        var hair = AppearanceBundleHelper.GetUnlockListForTier(state, 1)
            .First(item => item is { category: AppearanceCategory.Hairstyle, genderNumber: 0 });
        unlocks.hairstylesMale.Add(hair.appearanceNumber);
        state.UpdateUnlocks(4, 5);
        Assert.Empty(unlocks.pearlUnlockedHairstylesMale);
        Assert.DoesNotContain(unlocks.notifications, item => item.category == AppearanceCategory.Hairstyle && item.genderNumber == 0);
    }

    /// <summary>Here the last release knew neither the booster of level 18 nor a hat, and had one plot less.</summary>
    [Theory, InlineData(30, 0), InlineData(3, 1)]
    public void What_a_release_adds_to_passed_levels_reaches_players_once(int level, int prestige)
    {
        state.UpdateUnlocks(0, prestige > 0 ? 99 : level);
        (state.player.levelAndProgress, state.player.prestigeCount) = (level, prestige);
        var (progression, unlocks) = (state.progression, state.progression.appearanceUnlocks);
        int hat = unlocks.hairAccessories.Keys.First(), boosters = progression.unlockedBoosters.size, plots = progression.mapPlotsUnlocked;
        progression.unlockedBoosters.Remove("#booster10");
        unlocks.hairAccessories.Remove(hat);
        progression.mapPlotsUnlocked--;
        unlocks.notifications.Clear();
        static int Owned(GameState game) => game.perks.GetOwnedPerkAmount(PerkManager.GetPerkTypeForKey("#booster10"));
        var (game, owned) = (state, Owned(state));

        for (int update = 0; update < 2; update++)           // the last release may be used in between
        {
            SaveHelper.SaveGame("old", new() { gameState = game, version = "2.13" }, false);
            Assert.True(SaveHelper.LoadGame("old", out var save));
            (game, progression) = (save!.gameState, save.gameState.progression);
            Assert.Equal((boosters, plots, owned + 1), (progression.unlockedBoosters.size, progression.mapPlotsUnlocked, Owned(game)));
            Assert.Equal(hat, Assert.Single(progression.appearanceUnlocks.notifications).appearanceNumber);
            Assert.Equal((state.player.pearls, state.player.coins), (game.player.pearls, game.player.coins));
        }
    }

    /// <summary>Plays dates up to level 101 and compares all unlocks with the table.</summary>
    [Fact]
    public void Every_unlock_comes_once_on_the_way_to_prestige()
    {
        var levels = SpreadsheetDatabase.Instance.GetTable("level_progression");
        int Sum(int column) => Enumerable.Range(1, 100).Sum(row => ToolBox.StringToInt(levels.GetCell(row, column), 0));
        int Count(string unlock) => Enumerable.Range(1, 100).Count(row => levels.GetCell(row, 5).StartsWith(unlock));

        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 1);
        var state = GameState.Current!;
        int dates = 0;
        for (; state.player.prestigeCount == 0 && dates < 5000; dates++)
            DateSettlement.Apply(state, new() { rondivoResults = new() { client = new(), xp = 96, coins = 10 } }, new(GameContext.Current.UtcNow()));

        var progression = state.progression;
        Assert.Equal((101, 1), (state.player.GetLevel(), state.player.prestigeCount));
        Assert.Equal(((uint)(Sum(2) + 10 * dates), (uint)Sum(3), (uint)Sum(4)), (state.player.coins, state.player.pearls, state.player.spinTokens));
        Assert.Equal(1 + Count("location"), progression.mapPlotsUnlocked);
        Assert.Equal(Count("#booster") + 5, progression.unlockedBoosters.size);
        var clothes = Enumerable.Range(1, Count("clothing")).Select(tier => AppearanceBundleHelper.GetUnlockListForTier(state, tier));
        Assert.Equal(clothes.Sum(items => items.size), progression.appearanceUnlocks.notifications.size);

        int owned = Enum.GetValues<PerkType>().Sum(state.perks.GetOwnedPerkAmount);
        Assert.Equal(progression.unlockedBoosters.size + 3 * Count("booster pack"), owned);
        Assert.Equal(3, progression.GetBoosterPack(17).Distinct().Count());
    }

    [Fact]
    public void People_wear_what_is_unlocked_as_long_as_nobody_minds()
    {
        state.UpdateUnlocks(0, 99);
        var scoring = new CharacterScoring();
        int changed = 0;
        for (int i = 0; i < 200; i++)
        {
            var client = CreateCharacters.CreateClient(-1);
            int hair = scoring.ScoreHairstyle(client, client);
            if (UnlockedAppearanceHelper.UpdateClientWithUnlockedItems(client)) changed++;
            Assert.Equal(hair, scoring.ScoreHairstyle(client, client));
            Assert.True(client.Appearance.IsHairAndHairAccessoryCompatible(client));
        }
        Assert.InRange(changed, 10, 190);
    }
}
