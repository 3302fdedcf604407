namespace Zelva.Game.Tests;

public sealed class FlashTests : OpenGame
{
    [Fact]
    public void No_large_area_flashes_more_than_three_times_a_second()
    {
        Go("MainMenu");
        State.player.spinTokens = 1;
        Menu.ViewPrizeWheelScreen();
        stage.Run(4);
        Click("#spin");
        Watch("wheel", 3);

        Go("MainMenu");
        Top.levelUpScreen.Populate(11, 12, UILevelUpScreen.Mode.Standalone, 0);
        Top.levelUpScreen.Show();
        Watch("new level", 3);
        Top.levelUpScreen.Owner.SetActive(false);

        stage.Persistent.Place(stage.Persistent.Area, new UIDateScore()).Show(new() { score = 1080 });
        Watch("score of a date", 3);
    }

    void Watch(string what, float seconds)
    {
        var meter = new FlashMeter(stage);
        for (int frame = 0; frame < 30 * seconds; frame++)
        {
            stage.Advance(1 / 30f);
            Assert.True(meter.Measure() < FlashMeter.Limit, $"{what}, after {frame / 30f:0.0} s");
        }
    }
}
