namespace Zelva.Game.Tests;

public sealed class TownTests : OpenGame
{
    public TownTests()
    {
        State.progression.UnlockSystem(ProgressionSystem.Locations);
        State.player.pearls = 40;
        State.location = RondivoLocation.British;
    }

    LocationsMenu Map => ((LocationsMenuSceneRoot)Top.sceneRoot!).locationsMenu;
    IEnumerable<MapSite> Plots => stage.Root.GetAllInChildren<MapSite>().Where(site => site is not MapBuilding && site.Owner.IsActive);
    MapSite FreePlot => Plots.Single(plot => plot.Selectable);
    float View => stage.Scenes.Current!.Camera.Centre.Y;

    void Visit(int plots, params string[] venues)
    {
        State.progression.mapPlotsUnlocked = plots;
        foreach (string key in venues) State.locations.AddLocation(key);
        Go("Locations");
    }

    [Theory]
    [InlineData(1, 1, false, 0, false)]
    [InlineData(1, 2, false, 1, true)]
    [InlineData(1, 2, true, 0, false)]
    [InlineData(3, 5, false, 2, true)]
    [InlineData(10, 10, false, 0, false)]
    public void Only_the_next_free_plot_can_be_built_on(int venues, int plots, bool isNew, int shown, bool canBuild)
    {
        State.progression.notifications.zelvaTowersExpanded = isNew;
        Visit(plots, [.. Venue.All.Take(venues).Select(venue => venue.Key)]);
        Assert.Equal((shown, canBuild ? 1 : 0), (Plots.Count(), Plots.Count(plot => plot.Selectable)));
        if (canBuild) Assert.Equal(TownPlan.Place(venues), FreePlot.Owner.Position);
    }

    [Fact]
    public void A_new_plot_appears_with_the_tower_that_grew()
    {
        State.player.levelAndProgress = 10;
        State.progression.notifications.zelvaTowersExpanded = true;
        Visit(2);
        var tower = stage.Root.GetInChildren<ZelvaTowersMapManager>()!;
        Assert.Contains("9", stage.Texts());
        Assert.True(stage.Shows(Text("#tutLocationsUnlocked01")));
        stage.Run(1);
        stage.ClickAt(216, 740);
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#tutLocationsUnlocked02"))));
        Assert.Equal("Map/zelva_tower_2", tower.Owner.GetAllInChildren<Picture>().Single(picture => picture.Owner.Name == "Body").Name);
        Assert.Contains("10", stage.Texts());
        stage.Run(1);
        Assert.True(FreePlot.Owner.IsActive);
        for (int page = 0; page < 2; page++)
        {
            foreach (var body in stage.Root.GetAllInChildren<MapSite>().Where(site => site.Owner.IsActive).Select(site => site.Body))
                Assert.Equal(0, Top.Zelva.Hides(VisibleAreas.Placed(body.Get<Picture>()!.DrawnArea, body.ToStage)));
            stage.ClickAt(216, 740);
            stage.Run(1.5f);
        }
        stage.Click(FreePlot.Owner);
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#buildLocation")));
    }

    /// <summary>Checks after each frame that the save is consistent, in case the game ends there.</summary>
    void CheckSaveEachFrame(float seconds, Func<GameState, bool> isWhole)
    {
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            if (frame % 7 == 6) stage.HandleInput(new() { Kind = InputKind.Minimised }, new(432, 768));
            Assert.True(SaveHelper.LoadGame(SaveHelper.GetLastSaveFile(), out var save) && isWhole(save!.gameState), $"frame {frame}");
            stage.Advance(1 / 60f);
        }
    }

    [Fact]
    public void A_venue_is_paid_once_and_built_once_whenever_the_game_ends()
    {
        Top.SaveGame("A");
        Visit(3, "#location02");
        stage.Click(FreePlot.Owner);
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#location03")));                  // 12 pearls, the cheapest left
        stage.Drag(new(300, 250), new(120, 260), seconds: .1f);
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#location05")));
        stage.Click(stage.Root.Find("Previous venue")!);
        stage.Run(.5f);
        var build = stage.Root.GetAllInChildren<TicketButton>().Single(button => button.Text == Text("#build"));
        stage.Click(build.Owner);
        build.Click();
        CheckSaveEachFrame(3, state => (state.player.pearls, state.locations.locationInfoList.Count) is (28, 3));
        Assert.Equal(TownPlan.Place(2), Map.mapController.GetMapBuildingForLocation(RondivoLocation.Chinese)!.Owner.Position);
        Assert.Empty(Plots);

        State.progression.mapPlotsUnlocked++;
        State.player.pearls = 3;
        Go("Locations");
        stage.Click(FreePlot.Owner);
        stage.Run(.5f);
        Click("#build");
        stage.Run(1);
        Assert.True(stage.Says("#zelvaNotEnoughPearls01"));
        Assert.Equal((3u, 3), (State.player.pearls, State.locations.locationInfoList.Count));
    }

    [Theory]
    [InlineData("#location01", 5, 2, 0)]
    [InlineData("#location02", 10, 2, 0)]
    [InlineData("#location02", 4, 1, 1)]
    [InlineData("#location02", 21, 1, 3)]
    public void A_new_level_gives_its_reward_once_whenever_the_game_ends(string key, int level, int cooldownLevel, int tokens)
    {
        Top.SaveGame("A");
        State.locations.AddLocation(key);
        var info = State.locations.GetLocationInfoByKey(key)!;
        (info.level, info.hasLevelledUp, info.effectCooldownTime, State.player.spinTokens) = (level, true, now.AddHours(1), 4);
        Visit(3);
        CheckSaveEachFrame(7, state =>
        {
            var saved = state.locations.GetLocationInfoByKey(key)!;
            var isReadyAt = tokens > 0 ? now.AddHours(1) : now;
            return state.player.spinTokens == 4 + tokens && !saved.hasLevelledUp
                && saved.cooldownLevel == cooldownLevel && saved.effectCooldownTime == isReadyAt;
        });
        stage.ClickAt(216, 400);
        stage.Run(1);
        Assert.True(stage.Shows(Text("#townMap")));
        Assert.Equal(Top.menuHeader.Owner.IsActive, Top.menuHeader.shopButton.Interactable);
    }

    [Fact]
    public void A_new_level_is_read_below_the_header()
    {
        var info = State.locations.GetLocationInfoByKey(Venue.FirstKey)!;
        (info.level, info.hasLevelledUp) = (2, true);
        Visit(1);
        stage.Run(.6f);
        var words = Map.Owner.Find("Level up")!;
        Assert.True(words is { IsActive: true, Alpha: 1 } && words.Bounds.Y > UIMenuHeader.Height);
    }

    [Fact]
    public void A_venue_rises_with_the_dates_that_were_held_there()
    {
        State.locations.AddLocation("#location02");
        var venue = State.locations.GetLocationInfoByKey("#location02")!;
        foreach (int dates in new[] { 5, 6, 7, 10, 10 })
        {
            venue.hasLevelledUp = false;
            int level = venue.level;
            for (int date = 1; date <= dates; date++)
            {
                Assert.Equal((level, false), (venue.level, venue.hasLevelledUp));
                State.locations.AddXPToLocation("#location02", 1);
            }
            Assert.Equal((level + 1, 0, true), (venue.level, venue.xpForLevel, venue.hasLevelledUp));
        }
    }

    [Fact]
    public void Tower_and_venue_grow_one_after_the_other_also_for_somebody_in_a_hurry()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        State.locations.AddLocation("#location02");
        var info = State.locations.GetLocationInfoByKey("#location02")!;
        (info.level, info.hasLevelledUp, State.progression.notifications.zelvaTowersExpanded) = (21, true, true);
        Visit(3);
        int clicks = 0;
        for (; !stage.Shows(Text("#townMap")); clicks++)
        {
            Assert.False(Top.menuHeader.shopButton.Interactable);
            stage.ClickAt(216, 740);
            stage.Run(.3f);
        }
        Assert.InRange(clicks, 5, 20);
        Assert.Equal((3u, 1), (State.player.spinTokens, stage.Time.Scale));
        Assert.True(Top.menuHeader.shopButton.Interactable);
    }

    [Fact]
    public void The_town_is_dragged_and_wheeled_between_its_ends_and_a_drag_selects_nothing()
    {
        Visit(10, [.. Venue.All.Select(venue => venue.Key)]);
        stage.Run(1);
        float start = View;
        // Slow drag: two units a frame.
        stage.Drag(new(300, 500), new(300, 300), seconds: 1.6f);
        Assert.InRange(View - start, 190, 200);
        Assert.False(stage.Shows(Text("#play")));
        stage.Pointer.Wheel(2);
        stage.Run(1);
        Assert.InRange(View - start, 10, 20);
        for (int i = 0; i < 6; i++) stage.Drag(new(300, 700), new(300, 60));
        float end = View;
        stage.Pointer.Wheel(-5);
        stage.Run(1);
        Assert.Equal(end, View);

        stage.Pointer.Press();
        stage.Run(.1f);
        stage.Pointer.CancelPress();              // focus was lost
        stage.Pointer.Move(new(300, 400));
        stage.Run(1);
        Assert.Equal(end, View);

        stage.Click(Map.mapController.GetMapBuildingForLocation(RondivoLocation.Gallery)!.Owner);
        stage.Run(1);
        Assert.True(stage.Shows(Text("#location10")));
    }

    [Fact]
    public void An_effect_that_rests_counts_down_and_comes_back()
    {
        State.locations.AddLocation("#location02");
        State.locations.GetLocationInfoByKey("#location02")!.effectCooldownTime = now.AddSeconds(90);
        Visit(2);
        Map.LocationSelected(RondivoLocation.American);
        stage.Run(.5f);
        Assert.True(stage.Shows("1m 30s"));
        Assert.False(stage.Shows(Text("#booster14a")));
        now = now.AddSeconds(91);
        stage.Run(1.1f);
        Assert.True(stage.Shows(Text("#booster14a")));
    }

    [Fact]
    public void A_venue_of_a_later_version_is_kept_and_passed_over()
    {
        State.locations.AddLocation("#location77");
        State.locations.GetLocationInfoByKey("#location77")!.hasLevelledUp = true;
        Top.SaveGame("A");
        Assert.True(SaveHelper.LoadGame("A", out var save));
        Top.LoadSaveData(save, "A");
        Visit(3, "#location02");
        Assert.Equal(TownPlan.Place(2), FreePlot.Owner.Position);
        Assert.True(State.locations.DoesLocationExist("#location77"));
    }

    [Fact]
    public void From_the_menu_a_client_comes_along_to_a_venue_which_remembers_the_date()
    {
        State.UpdateXP(660);
        State.locations.AddLocation("#location02");
        foreach (string known in new[] { "#tutLobby01", "#tutLocationsUnlocked01", "#tutLocationsUnlocked02" }) State.tutorial.SetMessageSeen(known);
        var guest = new AutoPlayer(stage, _ => { });
        Go("Lobby");
        stage.Click(State.mainLobbyQueue[0].firstName);
        stage.Run(1);
        Click("#continue");
        guest.PlayUntil(() => stage.Shows(Text("#townMap")), "the town");
        stage.Run(1);
        stage.Click(Map.mapController.GetMapBuildingForLocation(RondivoLocation.American)!.Owner);
        stage.Run(1);
        State.progression.unlockedSystems &= ~ProgressionSystem.Boosters;
        Click("#play");
        guest.PlayUntil(() => stage.Shows(Text("#dateMatch")), "the date");
        Assert.NotNull(stage.Root.Find("Venues/Background_USA"));
        guest.PlayUntil(() => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, "the way home");
        Assert.Equal(1, State.locations.GetLocationInfoByKey("#location02")!.xpForLevel);
    }

    [Fact]
    public void Venues_can_be_bought_from_a_list()
    {
        var list = Top.Owner.Place(Top.Owner.Area, new UILocationsShopList());
        string bought = "";
        list.onLocationPurchased = key => bought = key;
        list.Populate();
        Assert.DoesNotContain(Text("#build"), stage.Texts());
        stage.Click(Text("#location03"));
        Click("#build");
        Assert.Equal(("#location03", 28u, false), (bought, State.player.pearls, list.Owner.ActiveSelf));
    }

    [Fact]
    public void The_house_in_the_light_is_the_one_for_sale_also_for_somebody_who_left_while_it_turned()
    {
        Visit(2);
        var roof = OpenShop();
        stage.Click(stage.Root.Find("Next venue")!);
        stage.Run(.1f);
        stage.Click(Top.menuHeader.backButton.Owner);
        Assert.Equal(roof, OpenShop());

        SKColor OpenShop()
        {
            stage.Run(1);
            stage.Click(FreePlot.Owner);
            stage.Run(1);
            using var picture = SKBitmap.FromImage(stage.Photograph());
            return picture.GetPixel(270, 440);
        }
    }

    [Fact]
    public void The_shop_tells_what_a_venue_is_like_at_higher_levels()
    {
        Visit(2);
        Map.LocationSelected(RondivoLocation.British);
        stage.Run(1);
        stage.Click(stage.Root.Find("Info")!);
        stage.Run(.5f);
        string At(int level) => Text("#cooldownAtLevel").Replace("@level", $"{level}");
        Assert.True(stage.Shows(Text("#effectLocked")));
        foreach (int level in new[] { 5, 10, 15, 20 })
        {
            stage.Click(stage.Root.Find("Higher level")!);
            Assert.True(stage.Shows(At(level)));
        }
        Assert.Contains("1h 0m", stage.Texts());
        stage.Click(stage.Root.Find("Higher level")!);
        Assert.True(stage.Shows(Text("#effectLocked")));
        stage.Click(stage.Root.Find("Lower level")!);
        Assert.True(stage.Shows(At(20)));
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#play")));

        stage.Click(FreePlot.Owner);
        stage.Run(.5f);
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#townMap")));
    }
}
