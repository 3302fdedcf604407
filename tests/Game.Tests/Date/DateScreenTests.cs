namespace Zelva.Game.Tests;

public class DateScreenTests : DateStage
{
    [Fact]
    public void Points_count_when_they_land_and_only_so_many_fly()
    {
        int landed = 0;
        var scores = page.Place(DateLayout.Page, new UIFlyingScoreManager { onAddScore = points => landed += points });
        for (int i = 0; i < 10; i++) scores.SpawnNewItem(new(200, 400), 5);
        stage.Run(.85f);
        Assert.Equal(0, landed);
        stage.Run(.25f);
        Assert.Equal(40, landed);
    }

    [Fact]
    public void The_match_buttons_come_back_to_their_place()
    {
        var buttons = page.Place(DateLayout.MatchButtons, new UIDateMatchButtons());
        buttons.Hide(true);
        stage.Run(.1f);
        buttons.Show();
        stage.Run(1);
        Assert.Equal(DateLayout.MatchButtons, buttons.Owner.Bounds);
        Assert.True(buttons.goodMatchButton.IsRunning);
    }

    [Fact]
    public void The_popup_lists_whom_a_type_likes()
    {
        var popup = page.Place(DateLayout.Page, new UITypeInfoPopup());
        foreach (int type in (int[])[(int)StereoType.Vintage, (int)StereoType.Edgy])
        {
            popup.Populate(type);
            popup.Owner.SetActive(true);
            stage.Run(1);
            var shown = stage.Texts().ToList();
            Assert.True(shown.IndexOf(UITypeInfoPopup.NameOf(type)) >= 0);
            // Edgy people are indifferent to glamour; vintage ones to the practical and the geeky.
            Assert.Equal(type == (int)StereoType.Vintage, shown.Contains(UITypeInfoPopup.NameOf((int)StereoType.Glam)));
            Assert.Equal(type == (int)StereoType.Edgy, shown.Contains(UITypeInfoPopup.NameOf((int)StereoType.Practical)));
            popup.OKButtonClicked();
        }
    }

    [Theory]
    [InlineData(RondivoLocation.Gallery, GameMode.Regular, true, true)]
    [InlineData(RondivoLocation.Gallery, GameMode.Friend, true, false)]
    [InlineData(RondivoLocation.Unknown, GameMode.Regular, false, false)]
    public void A_place_is_always_ready_in_the_end(RondivoLocation location, GameMode mode, bool isThere, bool decorated)
    {
        GameState.Current!.location = location;
        Top.Instance.SetLastGameMode(mode);
        Top.Instance.Zelva.FestivalIndex = () => 9;
        GameObject background = new("Background", page), foreground = new("Foreground", page);
        var loader = page.Add(new DatingSceneBackgroundLoader { background = background, foreground = foreground });
        loader.Load();
        Assert.True(stage.RunUntil(() => loader.IsLoaded));
        Assert.NotNull(background.Find(isThere ? "Venues/Background_Gallery" : "Venues/Background_British"));
        Assert.Equal(decorated, background.Find("Venues/Background_Fest_spooky") is not null);
    }

    [Fact]
    public void A_venue_lives_without_the_dice_of_the_date_and_stops_in_a_pause()
    {
        GameObject background = new("Background", page), foreground = new("Foreground", page);
        ulong dice = GameContext.Current.Random.State;
        VenueLife.Of(RondivoLocation.British)!.FillBackground(background, weather: null);
        VenueLife.Of(RondivoLocation.British)!.FillForeground(foreground);
        var flame = foreground.Find("Flame")!.GetAllInChildren<Picture>().Last().Owner;
        var (drop, passer) = (background.Find("Leak")!.GetInChildren<Picture>()!.Owner, background.Find("Way")!);
        Assert.True(stage.RunUntil(() => passer.IsActive && drop.Position.Y > 0, 600));

        stage.Time.Scale = 0;
        var before = (flame.Rotation, drop.Position, passer.Position);
        stage.Run(3);
        Assert.Equal(before, (flame.Rotation, drop.Position, passer.Position));
        stage.Time.Scale = 1;
        stage.Run(.1f);
        Assert.NotEqual(before.Rotation, flame.Rotation);
        Assert.Equal(dice, GameContext.Current.Random.State);
    }
}
