namespace Zelva.Game.Tests;

public sealed class StarBankTests : OpenGame
{
    [Fact]
    public void The_bar_is_empty_again_at_midnight_also_while_somebody_looks_at_it()
    {
        (State.player.stars, State.player.starBarStars, State.player.starBarResetDate) = (30, 10, now.Date);
        now = now.Date.AddHours(23.999);
        Go("MainMenu");
        stage.Click(Menu.profile.Owner.Find("Star bank")!);
        Assert.True(stage.Shows(Text("#fullUpper")));
        Assert.True(stage.Shows(Text("#maxUpper")));
        now = now.AddMinutes(1);
        stage.Run(1.1f);
        Assert.True(stage.Shows("0/10"));
        Assert.Equal((30u, 0u), (State.player.stars, State.player.starBarStars));
        Top.menuHeader.BackButtonClicked();
        Assert.True(Menu.profile.Owner.IsActive);
    }
}
