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

    [Theory, InlineData(.3f), InlineData(.95f)]
    public void A_star_that_fell_when_somebody_left_lies_in_its_place_the_next_time(float seconds)
    {
        State.player.stars = 10;
        Go("MainMenu");
        Look(4);
        var places = Places();
        Look(seconds);
        State.player.stars++;
        Look(4);
        Assert.Equal(places, Places());

        void Look(float seconds)
        {
            if (!Menu.profile.Owner.IsActive) Top.menuHeader.BackButtonClicked();
            stage.Run(1);
            stage.Click(Menu.profile.Owner.Find("Star bank")!);
            stage.Run(seconds);
        }

        IEnumerable<float> Places() => [.. stage.Root.Find("Heap")!.Children.Select(star => star.Position.X).Order()];
    }

    [Fact]
    public void The_menu_s_star_has_its_size_back_after_another_page()
    {
        State.player.stars = Player.MAX_STARS;
        Go("MainMenu");
        var star = Menu.profile.Owner.Children.Single(child => child.Get<Picture>()?.Name == "Icons/star");
        Assert.True(stage.RunUntil(() => star.Scale.X > 1.1f));
        Menu.ViewStarBank();
        stage.Run(1);
        Top.menuHeader.BackButtonClicked();
        stage.Run(1);
        Assert.Equal(1, star.Scale.X);
    }
}
