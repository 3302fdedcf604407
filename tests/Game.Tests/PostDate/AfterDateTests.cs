namespace Zelva.Game.Tests;

/// <summary>Plays all screens from the end of a round to the menu, clicking at different speeds.</summary>
public class AfterDateTests
{
    readonly MemoryStorage storage = new();

    /// <summary>All rewards of a date.</summary>
    sealed record Wealth(uint Coins, uint Pearls, uint Tokens, uint Stars, uint StarBar, double Level, int Boosters, int Highscores, int VenueDates);

    static Wealth Of(GameState state) => new(state.player.coins, state.player.pearls, state.player.spinTokens, state.player.stars, state.player.starBarStars,
        state.player.levelAndProgress, Enumerable.Range(1, 24).Sum(type => state.perks.GetOwnedPerkAmount((PerkType)type)),
        state.highscoreList.highscoreList.size, state.locations.locationInfoList[0].xpForLevel);

    /// <summary>Loads the save, as after closing and restarting the game.</summary>
    Wealth Saved()
    {
        var running = GameContext.Current;
        GameContext.Current = new() { Storage = storage };
        SpreadsheetDatabase.Instance.Initialise();
        Assert.True(SaveHelper.LoadGame("GameA", out var save));
        GameContext.Current = running;
        return Of(save!.gameState);
    }

    Stage Open(int seed, int level)
    {
        var stage = ZelvaGame.Open(storage, seed: seed);
        stage.Strict = true;
        stage.Run(1);
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.UpdateXP(state.player.GetLevelXP(level) - 10);
        state.player.starBarStars = 9;
        state.player.starBarResetDate = GameContext.Current.UtcNow();
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(1, 0);
        Top.Instance.SaveGame("GameA");
        Top.Instance.ChangeScene("Dating", false);
        Assert.True(stage.RunUntil(() => Top.Instance.sceneRoot is DatingSceneRoot));
        stage.Run(.5f);
        return stage;
    }

    static void CloseWindow(Stage stage) => stage.HandleInput(new(InputKind.Quit), new(540, 960));

    [Theory]
    [InlineData(8, 16, .05f)]
    [InlineData(8, 9, 1.5f)]
    [InlineData(3, 30, 4)]
    [InlineData(1, 4, .4f)]
    [InlineData(0, 12, .4f)]
    public void Whoever_leaves_after_the_round_has_won_everything_once(int matches, int level, float clickEvery)
    {
        using var stage = Open(20 + matches, level);
        var state = GameState.Current!;
        var before = Saved();

        var results = DatingSceneRoot.CreateFakeDateResults(matches);
        if (matches == 0) results.xp = 0;
        ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(1, results);

        Wealth? won = null;
        float played = 0;
        for (; Top.Instance.sceneRoot is not MainMenuSceneRoot && played < 400; played += clickEvery)
        {
            stage.Run(clickEvery);
            if (stage.Shows(GameText.GetString("#choose")))
            {
                CloseWindow(stage);
                won = Saved();              // with the candidate in view, as by the button
                stage.Click(GameText.GetString("#choose"));
                Assert.Equal(won, Saved());
            }
            else if (stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true } picker) stage.Click(picker[matches / 2].Owner);
            else stage.ClickAt(216, 60);
            if (won is not null && played % 5 >= clickEvery) continue;
            CloseWindow(stage);
            var saved = Saved();
            Assert.Equal((before.Highscores + 1, matches > 0 ? level : (int)before.Level), (saved.Highscores, (int)saved.Level));
            if (won is not null) Assert.Equal(won, saved);
        }

        Assert.IsType<MainMenuSceneRoot>(Top.Instance.sceneRoot);
        Assert.Equal(Of(state), Saved());
    }

    [Theory]
    [InlineData(0, 2, nameof(UILevelUpScreenUnlockDetail))]
    [InlineData(3, 12, "Rating")]
    public void The_last_page_stays_whole_until_the_curtain_is_closed(int rehearsals, int level, string card)
    {
        using var stage = Open(seed: 3, level);
        GameState.Current!.progression.tutorialDatesDone = rehearsals;
        ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults(1));
        for (int clicks = 0; clicks < 300 && !Top.Instance.loadingScreen.Owner.IsActive; clicks++)
        {
            stage.ClickAt(216, 60);
            stage.Run(.2f);
        }
        Assert.True(Top.Instance.loadingScreen.Owner.IsActive);
        Assert.True(stage.Root.Find(card)!.IsActive);
    }

    [Fact]
    public void A_round_counts_from_its_last_second_on_even_if_the_game_is_killed()
    {
        using var stage = Open(seed: 3, level: 12);
        var before = Saved();
        var date = stage.Root.GetInChildren<DateController>()!;
        date.StartDating(CreateCharacters.CreateClient(0));
        Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        date.rondivo.AddCoins(70);
        GameState.Current!.player.AddPearls(1);
        CloseWindow(stage);
        Assert.Equal(before, Saved());

        date.rondivo.timeLeft = 0;
        string running = Text();
        stage.Run(.1f);
        Assert.Equal(before with { Coins = before.Coins + 70, Pearls = before.Pearls + 1, Highscores = before.Highscores + 1 }, Saved());
        Assert.Equal(running, Text());
        Assert.False(SaveHelper.UploadCloudSave(true));         // the player's choice may bring less XP, and the cloud would keep this

        static string Text()
        {
            new DataSerializer().TrySerialize(GameState.Current, out var tree);
            return tree.ToJson();
        }
    }
}
