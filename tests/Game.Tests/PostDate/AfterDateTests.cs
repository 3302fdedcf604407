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

    [Theory]
    [InlineData(8, 16, .05f)]
    [InlineData(8, 9, 1.5f)]
    [InlineData(3, 30, 4)]
    [InlineData(1, 4, .4f)]
    [InlineData(0, 12, .4f)]
    public void Whoever_leaves_at_any_step_has_won_everything_once_or_not_played(int matches, int level, float clickEvery)
    {
        using var stage = ZelvaGame.Open(storage, seed: 20 + matches);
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
        var before = Saved();

        var results = DatingSceneRoot.CreateFakeDateResults(matches);
        if (matches == 0) results.xp = 0;
        // Caught in the date. Quitting early must not keep it.
        state.player.AddPearls(1);
        ((DatingSceneRoot)Top.Instance.sceneRoot!).Flow(1, results);

        var found = new List<Wealth> { before };
        float played = 0;
        for (; Top.Instance.sceneRoot is not MainMenuSceneRoot && played < 400; played += clickEvery)
        {
            stage.Run(clickEvery);
            if (stage.Shows(GameText.GetString("#choose")))
            {
                stage.Click(GameText.GetString("#choose"));
                Note();
                Assert.Equal(2, found.Count);       // the choice is saved at once, and is final
            }
            else if (stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true } picker) stage.Click(picker[matches / 2].Owner);
            else stage.ClickAt(216, 60);
            if (found.Count == 1 || played % 5 < clickEvery)
            {
                Note();
                // A regular window close saves once more.
                stage.HandleInput(new(InputKind.Quit), new(540, 960));
                Note();
            }
        }

        Assert.IsType<MainMenuSceneRoot>(Top.Instance.sceneRoot);
        Assert.Equal(2, found.Count);
        Assert.Equal(Of(state), found[^1]);
        Assert.Equal(before.Highscores + 1, found[^1].Highscores);
        if (matches > 0) Assert.Equal(level, (int)found[^1].Level);

        void Note()
        {
            if (Saved() is var now && now != found[^1]) found.Add(now);
        }
    }
}
