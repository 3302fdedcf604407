namespace Zelva.Game.Tests;

public sealed class RewardsScreenTests : OpenGame
{
    static UIRewardsScreen Screen => Menu.rewardsScreen;

    [Fact]
    public void Presents_are_the_players_before_they_fly_and_come_once()
    {
        Top.SaveGame("ada");
        Go("MainMenu");
        (State.player.coins, State.player.spinTokens) = (100, 2);
        int finished = 0;
        Screen.onFinished = () => finished++;
        Screen.ShowRewards(250, 3, 0, 2);
        Assert.Equal("100", Top.menuHeader.coinsText.Text);
        while (finished == 0)
        {
            Assert.Equal((350u, 3u, 4u), (State.player.coins, State.player.pearls, State.player.spinTokens));
            Assert.Equal((350u, 3u, 4u), (SavedGame().player.coins, SavedGame().player.pearls, SavedGame().player.spinTokens));
            Assert.False(Top.menuHeader.Owner.Touchable);
            stage.Run(.4f);
        }
        Assert.Equal(("350", "3"), (Top.menuHeader.coinsText.Text, Top.menuHeader.gemsText.Text));
        Assert.True(Top.menuHeader.Owner.Touchable);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void A_sequence_shows_from_total_to_total_and_grants_nothing()
    {
        Go("MainMenu");
        Screen.StartSequence();
        State.player.AddCoins(30);
        foreach (string total in new[] { "10", "30" })
        {
            Screen.ShowRewards(total == "10" ? 10 : 20, 0, 0);
            Assert.True(stage.RunUntil(() => !Screen.Owner.ActiveSelf));
            Assert.Equal(total, Top.menuHeader.coinsText.Text);
        }
        Assert.Equal(30u, State.player.coins);
    }

    [Theory, InlineData(20, false), InlineData(60, true)]
    public void A_new_level_is_celebrated_after_the_flight(int xp, bool rises)
    {
        Go("MainMenu");
        bool finished = false;
        Screen.onFinished = () => finished = true;
        Screen.ShowRewards(0, 0, xp);
        Assert.Equal(rises, stage.RunUntil(() => Top.levelUpScreen.Owner.ActiveSelf, atMost: 8));
        Assert.Equal(!rises, finished);
        if (rises) Assert.True(stage.RunUntil(() => Clicked() && finished, atMost: 20));

        bool Clicked()
        {
            stage.ClickAt(290, 742);
            return true;
        }
    }

    [Fact]
    public void Only_level_5_begins_the_menu_anew()
    {
        Go("MainMenu");
        foreach (int level in (int[])[5, 6])
        {
            var menu = Menu;
            bool isToldOf = false;
            Top.levelUpScreen.onComplete = () => isToldOf = true;
            Top.levelUpScreen.Populate(level - 1, level, UILevelUpScreen.Mode.Standalone, 0);
            Top.levelUpScreen.Show();
            while (Top.levelUpScreen.Owner.ActiveSelf)
            {
                stage.ClickAt(290, 742);
                stage.Run(.5f);
            }
            stage.Run(2);
            Assert.Equal((level == 6, level == 6), (isToldOf, menu.IsAlive));
        }
    }
}
