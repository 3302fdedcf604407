namespace Zelva.Game.Tests;

public sealed class MissionsScreenTests : OpenGame
{
    void OpenWith(params (string Key, bool Complete)[] missions)
    {
        State.progression.UnlockSystem(ProgressionSystem.Missions);
        State.progression.unlockedBoosters.Add("#booster08");
        State.tutorial.SetMessageSeen("#tutMissions01");
        Top.SaveGame("ada");
        Go("MainMenu");
        State.missions.lastMissionUpdateTime = now.Date;
        State.missions.missionList.Clear();
        foreach (var (key, complete) in missions) State.missions.missionList.Add(new() { key = key, complete = complete, statName = key });
        Click("#missions");
        stage.Run(1);
    }

    [Fact]
    public void A_mission_is_paid_and_saved_once_whenever_the_game_ends()
    {
        OpenWith(("#mission001", true), ("#mission105", true), ("#mission201", false));
        Click("#claim");
        for (int step = 0; step < 20; step++, stage.Run(.1f))
        {
            Assert.Equal((700u, 80), (SavedGame().player.coins, SavedGame().player.GetXPTotal()));
            Assert.Equal(["#mission105"], SavedGame().missions.missionsClaimedList);
        }
        Assert.Equal("400", Top.menuHeader.coinsText.Text);
        // 80 points of experience are more than one level, which brings 300 coins.
        Assert.True(stage.RunUntil(() => Top.levelUpScreen.Owner.ActiveSelf));
    }

    [Fact]
    public void The_host_is_not_seen_twice_when_her_explanation_leads_here()
    {
        OpenWith(("#mission010", false));
        Click("#ok");
        Top.Zelva.ShowMessage("", "Read them!", ZelvaMessageUI.MakeDefault());
        stage.Run(1);
        Menu.ViewMissions();
        Assert.False(Top.IsZelvaMessageOpen());
    }

    [Fact]
    public void What_was_reached_outside_a_date_is_marked_in_the_menu_and_can_be_collected()
    {
        OpenWith(("#mission010", false));
        Click("#ok");
        Assert.False(HasMark());
        // Progress made outside a date.
        State.stats.UpdateStat("#mission010", StatStrings.missionsGroupName);
        Menu.ReturnToMainMenu();
        Assert.True(HasMark());
        Click("#missions");
        Assert.True(stage.Shows(Text("#claim")));

        static bool HasMark() => Menu.mainMenuRT.GetAllInChildren<Badge>().Any(badge => badge.IsAlert && badge.Owner.IsActive);
    }

    [Fact]
    public void Who_leaves_while_the_badges_fly_misses_nothing()
    {
        OpenWith(("#mission105", true));
        Click("#claim");
        stage.Run(.3f);
        Click("#ok");
        Assert.Equal("700", Top.menuHeader.coinsText.Text);
        Assert.True(Top.levelUpScreen.Owner.ActiveSelf);
        stage.Run(2);
        Assert.Equal(700u, State.player.coins);
    }

    [Fact]
    public void The_host_explains_nothing_over_a_new_level()
    {
        OpenWith(("#mission105", true));
        State.progression.UnlockSystem(ProgressionSystem.Heartscope);       // as the level may
        Click("#claim");
        Click("#ok");
        Assert.False(Top.IsZelvaMessageOpen());
        for (; Top.levelUpScreen.Owner.ActiveSelf; stage.Run(.5f)) stage.ClickAt(216, 740);
        Assert.Equal("#tutHeartscope01", Top.Zelva.CurrentTutorialKey);
    }

    [Fact]
    public void What_is_bought_meanwhile_counts_at_the_next_claim()
    {
        OpenWith(("#mission001", true), ("#mission003", true));
        State.player.AddCoins(1000);                // as if bought in the shop
        Click("#claim");
        stage.Run(2);
        Assert.Equal(ToolBox.GetNumberInGroups(State.player.coins), Top.menuHeader.coinsText.Text);
    }

    [Fact]
    public void A_claimed_mission_is_exchanged_for_a_video_and_an_unknown_one_is_passed_over()
    {
        var videos = new Videos();
        GameContext.Current.Set<IVideoNetwork>(videos);
        OpenWith(("#mission001", true), ("#missionFromTheFuture", true), ("#mission201", false));
        Click("#claim");
        stage.Run(1.5f);
        Click("#newMission");
        videos.Answer!(AdShowResult.Skipped);
        Assert.Equal("#mission001", State.missions.missionList[0].key);
        Click("#newMission");
        Assert.False(Menu.CanReloadScene());        // a daily reload waits for the video
        videos.Answer!(AdShowResult.Finished);
        Assert.True(Menu.CanReloadScene());
        stage.Run(1);
        string drawn = State.missions.missionList[0].key;
        Assert.NotEqual("#mission001", drawn);
        Assert.Equal([drawn, "#missionFromTheFuture", "#mission201"], SavedGame().missions.missionList.Select(mission => mission.key));
        Assert.True(stage.Shows(Text(drawn)));
        Assert.False(stage.Shows(Text("#newMission")));
    }

    [Fact]
    public void The_host_is_done_only_while_all_missions_are()
    {
        OpenWith(("#mission001", true));
        var host = Menu.Owner.GetInChildren<MainMenuMissionsScreen>()!.Owner.GetInChildren<HostFigure>()!;
        Assert.Equal(HostExpression.Delighted, host.Expression);
        Click("#ok");
        State.missions.missionList[0].complete = false;     // as after an exchange
        Click("#missions");
        stage.Run(1);
        Assert.Equal(HostExpression.Knowing, host.Expression);
    }

    sealed class Videos : IVideoNetwork, IVideoAdverts
    {
        public IVideoAdverts Rewarded => this;
        public IVideoAdverts Interstitial => this;
        public Action<AdShowResult>? Answer;
        public bool IsReady => true;
        public void Show(Action<AdShowResult> finished) => Answer = finished;
    }
}
