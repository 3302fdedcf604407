namespace Zelva.Game.Tests;

public sealed class MainMenuTests : OpenGame
{
    const ProgressionSystem everything = (ProgressionSystem)511;

    /// <summary>Logs all calls to it.</summary>
    sealed class Page(string name, List<string> heard) : MainMenuScreenBase
    {
        public override void Populate() => Hear("fill");
        public override void Show() => Hear("show");
        public override void OnHide() => Hear("hide");
        void Hear(string what) => heard.Add($"{name} {what}");
    }

    readonly List<string> heard = [];

    Page Add(string name)
    {
        var page = Menu.Owner.Place(Menu.Owner.Area, new Page(name, heard));
        page.Owner.SetActive(false);
        page.Loaded = true;
        return page;
    }

    string Heard()
    {
        string all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void An_open_screen_takes_everything_above_it_away()
    {
        Go("MainMenu");
        var (board, friends, friend) = (Add("board"), Add("friends"), Add("friend"));
        foreach (var page in new[] { board, friends, friend, friends }) Menu.ViewScreen(page);
        const string visits = "board fill, board show, board hide, friends fill, friends show, friends hide, "
            + "friend fill, friend show, friend hide, friends fill, friends show";
        Assert.Equal(visits, Heard());
        friends.Back();
        Assert.Equal("board show", Heard());
        Assert.False(stage.Shows(Text("#modeRegular")));
        Assert.False(Top.menuHeader.settingsButton.Owner.IsActive);
        board.Back();
        Assert.True(stage.Shows(Text("#modeRegular")));
        Assert.True(Top.menuHeader.settingsButton.Owner.IsActive);
    }

    [Fact]
    public void Wide_hair_stays_behind_the_ticket_at_the_hosts_desk()
    {
        const int pigtails = 59;                    // the widest hair at this height
        Go("MainMenu");
        var figure = stage.Root.GetAllInChildren<DeskScenery>().Single(desk => desk.Owner.IsActive).Owner.Parent!.GetAllInChildren<CharacterVisuals>().First();
        var client = CreateCharacters.CreateDefaultCharacter(1, 0);
        client.Appearance.hairstyle = pigtails;
        figure.GenerateCharacter(client);
        stage.Run(.5f);
        var beside = Colours();
        figure.Owner.SetActive(false);
        Assert.Equal(Colours(), beside);

        // Right of the ticket, where the figure is cut.
        SKColor[] Colours()
        {
            using var page = SKBitmap.FromImage(stage.Photograph(432, 768));
            return [.. Enumerable.Range((int)MainMenu.Desk.Y - 10, 20).Select(y => page.GetPixel((int)MainMenu.Desk.Right + 2, y))];
        }
    }

    [Fact]
    public void A_click_on_a_page_does_not_reach_the_players_card_behind_it()
    {
        Go("MainMenu");
        var starBank = Menu.profile.Owner.Find("Star bank")!.StageCentre;
        Menu.ViewRondivo();
        stage.Run(1);
        stage.ClickAt(starBank.X, starBank.Y);
        Assert.False(Menu.Screen<MainMenuStarBankScreen>().Owner.IsActive);
    }

    [Fact]
    public void A_full_disk_is_spoken_of_even_when_a_lesson_comes_first()
    {
        storage.IsFull = true;
        State.progression.UnlockSystem(ProgressionSystem.Online);
        Top.SaveGame("save1");
        Go("MainMenu");
        Assert.Equal("#tutOnline01", Top.Zelva.CurrentTutorialKey);
        State.tutorial.SetMessageSeen("#tutOnline01");
        Top.Zelva.BreakOff();
        Top.tutorialController.UnblockInput();
        Menu.ReturnToMainMenu();
        stage.Run(.5f);
        Assert.True(stage.Says("#zelvaNothingKept"));
    }

    [Fact]
    public void Who_comes_back_from_the_shop_finds_the_settings_only_where_they_were()
    {
        State.UpdateXP(Player.MAX_XP_PER_LEVEL);
        Go("MainMenu");
        Visit();
        Assert.True(Top.menuHeader.settingsButton.Owner.IsActive);
        Menu.EditAvatarButtonClicked();
        stage.Run(1);
        Visit();
        Assert.False(Top.menuHeader.settingsButton.Owner.IsActive);

        void Visit()
        {
            Top.menuHeader.ShopButtonClicked();
            Top.menuHeader.BackButtonClicked();
        }
    }

    [Fact]
    public void Escape_closes_what_is_open_and_then_leads_out_of_the_page()
    {
        Go("MainMenu");
        Menu.ViewHeartscope();
        stage.Run(1);
        Top.menuHeader.ShopButtonClicked();
        Escape();
        Assert.False(Top.IsShopOpen());
        Assert.False(stage.Shows(Text("#modeRegular")));
        Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global);
        stage.Run(1);
        Escape();
        Assert.False(Menu.onlineLeaderboardInfo.Owner.IsActive);
        Escape();
        Assert.True(stage.Shows(Text("#modeRegular")));
        Top.TryToMakePearlsPurchase("", 99);
        stage.Run(1);
        Assert.True(stage.Shows(Text("#goToShop")));
        Escape();
        Assert.False(Top.IsZelvaMessageOpen() || Top.IsShopOpen());

        void Escape()
        {
            stage.Keyboard.Press(new(Key.Escape));
            stage.Run(1);
        }
    }

    [Fact]
    public void Escape_is_heard_while_the_menu_comes_in()
    {
        Go("MainMenu");
        Menu.ViewSettings();
        Top.ChangeScene("MainMenu", false);
        for (int frame = 0; frame < 30; frame++)
        {
            stage.Run(1 / 60f);
            stage.Keyboard.Press(new(Key.Escape));
        }
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Fact]
    public void Space_goes_on_in_what_the_host_says_and_presses_nothing_behind_her()
    {
        Go("MainMenu");
        stage.Pointer.Select(Top.menuHeader.shopButton);
        Top.Zelva.ShowMessage("#tutOnline01", "One line.", ZelvaMessageUI.MakeDefault());
        stage.Run(4);
        Assert.True(Top.IsZelvaMessageOpen());
        stage.Keyboard.Press(new(Key.Space));
        stage.Run(2);
        Assert.False(Top.IsZelvaMessageOpen() || Top.IsShopOpen());
    }

    [Fact]
    public void The_account_screen_leaves_no_screen_behind_and_its_pearls_are_not_talked_over()
    {
        Go("MainMenu");
        Menu.ViewSettings();
        State.progression.UnlockSystem(ProgressionSystem.Missions);
        Menu.AfterAccountScreenShown(OnlineAccountUIResult.NewAccount);
        stage.Run(1);
        Assert.False(Top.IsZelvaMessageOpen());
        Assert.True(stage.RunUntil(Top.IsZelvaMessageOpen, 8));
        Assert.True(Top.menuHeader.settingsButton.Owner.IsActive);
        Menu.CloseCurrentScreen();
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Fact]
    public void Who_skips_the_rehearsals_finds_the_menu_at_once()
    {
        State.progression.tutorialDatesDone = 1;
        Go("MainMenu");
        Assert.True(stage.Shows(Text("#continueTraining")));
        Menu.ViewSettings();
        stage.Click(stage.Root.Find("Next page")!);
        Click("#skipStartTutorial");
        Menu.CloseCurrentScreen();
        Assert.False(stage.Shows(Text("#finishTraining")));
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Fact]
    public void The_curtain_opens_on_the_page_that_stays()
    {
        Top.SetLastGameMode(GameMode.Regular);
        Top.ChangeScene("MainMenu", true);
        Assert.True(stage.RunUntil(() => Top.sceneRoot is MainMenuSceneRoot));
        stage.Run(.2f);
        Assert.True(Top.loadingScreen.Owner.IsActive);
        Assert.True(Menu.Screen<MainMenuLeaderboardScreen>().Owner.IsActive);
    }

    [Fact]
    public void After_a_date_with_a_friend_their_page_lies_over_the_list()
    {
        Top.SetCurrentOnlineClient(new() { id = "7", name = "Bianca77" });
        Go("MainMenu");
        Assert.True(stage.Shows("Bianca77"));
        Assert.Null(Top.CurrentOnlineClient);
        Menu.Screen<MainMenuFriendDetailScreen>().Back();
        Assert.True(stage.Shows(Text("#friendsNoInternet")));
        Menu.Screen<MainMenuFriendsScreen>().Back();
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Theory]
    [InlineData(ProgressionSystem.None, "Dating")]
    [InlineData(ProgressionSystem.Boosters, "Perks")]
    [InlineData(ProgressionSystem.Boosters | ProgressionSystem.Locations, "Locations")]
    [InlineData(everything, "Lobby")]
    public void The_way_to_a_date_leads_past_what_is_still_locked(ProgressionSystem unlocked, string scene)
    {
        foreach (string name in new[] { "Dating", "Perks", "Locations", "Lobby" }) stage.Scenes.Register(name, _ => { });
        Go("MainMenu");
        State.progression.unlockedSystems = unlocked;
        Click("#modeRegular");
        stage.Run(.5f);
        Click("#play");
        stage.Run(4);
        Assert.Equal(scene, Scene);
    }

    [Fact]
    public void Until_there_are_other_modes_the_host_has_all_the_room()
    {
        Go("MainMenu");
        Assert.Contains(stage.Root.GetAllInChildren<HostAtDesk>(), host => host.Owner.IsActive);
        foreach (string key in new[] { "#modeFriends", "#modeClientOfTheDay", "#playToUnlockMode" }) Assert.False(stage.Shows(Text(key)), key);
        State.UpdateXP(800);
        Go("MainMenu");
        Assert.DoesNotContain(stage.Root.GetAllInChildren<HostAtDesk>(), host => host.Owner.IsActive);
        stage.Run(1);
        stage.Save("out/menu6.png");
        Assert.True(stage.Shows(Text("#modeFriends")));
    }

    [Fact]
    public void Online_modes_open_with_their_explanation()
    {
        State.UpdateXP(800);
        State.tutorial.SetMessageSeen("#tutOnline01");
        Go("MainMenu");
        stage.Run(1);
        Assert.True(stage.Shows(Text("#tutOnlineModes01")));
        stage.ClickAt(216, 740);
        stage.Run(1);
        Assert.Contains(stage.Root.GetAllInChildren<ModeTicket>(), ticket => ticket.Interactable && ticket.Title == Text("#modeYayOrNay"));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    [InlineData(6 * 60 + 1, true)]
    public void Whoever_comes_back_after_a_while_finds_a_fresh_menu(int minutes, bool fresh)
    {
        Go("MainMenu");
        var before = Top.sceneRoot;
        Top.TryToMakePurchase("anything", 99_999);
        now = now.AddMinutes(minutes);
        stage.HandleInput(new() { Kind = InputKind.Restored }, new(432, 768));
        stage.Run(1);
        Assert.Equal((fresh, !fresh), (Top.sceneRoot != before, Top.IsZelvaMessageOpen()));
    }

    [Fact]
    public void Whoever_hides_the_window_on_the_way_to_a_date_still_plays_for_the_festival()
    {
        Go("MainMenu");
        Click("#modeRegular");
        stage.Run(.5f);
        Click("#play");
        now = now.AddMinutes(20);
        stage.HandleInput(new() { Kind = InputKind.Restored }, new(432, 768));
        Assert.Equal(GameMode.Regular, Top.LastGameMode);
    }

    [Fact]
    public void Whoever_hides_the_window_on_the_way_back_still_finds_the_page_of_the_last_date()
    {
        Top.SetLastGameMode(GameMode.Regular);
        Top.ChangeScene("MainMenu", true);
        Assert.True(stage.RunUntil(() => Top.sceneRoot is MainMenuSceneRoot));
        now = now.AddMinutes(20);
        stage.HandleInput(new() { Kind = InputKind.Restored }, new(432, 768));
        stage.Run(4);
        Assert.True(Menu.Screen<MainMenuLeaderboardScreen>().Owner.IsActive);
    }

    [Fact]
    public void Another_language_begins_at_the_menu_itself()
    {
        Top.SetLastGameMode(GameMode.ClientOfTheDay);
        Go("MainMenu");
        Menu.Screen<MainMenuSettings>().ChangeLanguageToSpanish();
        stage.Run(3);
        Assert.Equal(("Amistades", false), (Text("#modeFriends"), Menu.Screen<MainMenuClientOfTheDayScreen>().Owner.IsActive));
    }

    [Fact]
    public void The_longest_name_keeps_its_surname_on_the_card()
    {
        (State.player.customFirstName, State.player.customLastName) = ("Wilhelmina-Maria", "Wunderwald-Mommm");
        State.progression.UnlockSystem(ProgressionSystem.ClientOfTheDay);
        Go("MainMenu");
        Assert.False(Menu.profile.Owner.GetAllInChildren<Label>().Single(label => label.Text == State.player.GetDisplayName()).Layout.IsCut);
    }

    [Fact]
    public void A_new_day_interrupts_nothing()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        var before = Top.sceneRoot;
        now = now.AddHours(6);
        Menu.ViewSettings();
        stage.Run(3);
        Assert.False(Top.IsZelvaMessageOpen());
        Menu.CloseCurrentScreen();

        Top.TryToMakePearlsPurchase("", 99);
        stage.Run(3);
        Assert.True(stage.Shows(Text("#goToShop")));
        Click("#goToShop");
        stage.Run(3);
        Assert.False(Top.IsZelvaMessageOpen());
        Top.menuHeader.BackButtonClicked();

        Menu.ViewFriends();
        Menu.Screen<MainMenuFriendsScreen>().AddFriendButtonClicked();
        var requests = stage.Root.GetInChildren<MainMenuFriendRequests>()!;
        requests.Owner.GetInChildren<TextField>()!.Text = "Bea";
        stage.Run(3);
        Assert.False(Top.IsZelvaMessageOpen());
        requests.Back();
        stage.Run(2.5f);
        Assert.True(stage.Shows(Text("#zelvaNewDayReload")));
        stage.ClickAt(216, 700);
        stage.Run(2);
        Assert.NotSame(before, Top.sceneRoot);
    }

    [Fact]
    public void Announced_prizes_are_paid()
    {
        var announced = new OnlineReward
        {
            rewardValueList =
            [
                new() { item = "pearls", amount = 3 }, new() { item = "loveRank", amount = 9 },
                new() { item = "premiumTokens", amount = 2 }, new(),
            ],
        };
        MainMenuSceneRoot.Credit(new() { rewardList = [announced] });
        Assert.Equal((3u, 2u, 0u), (State.player.pearls, State.player.premiumTokens, State.player.coins));
    }

    /// <summary>The date would begin a moment after the host's message has closed.</summary>
    [Fact]
    public void Whoever_turns_back_in_time_takes_no_friend_on_a_date()
    {
        Go("MainMenu");
        State.online.id = "me";
        Menu.ViewFriendInDetail(Online.PlayersOnlinePlayer);
        stage.Run(1);
        Menu.Screen<MainMenuFriendDetailScreen>().PlayButtonClicked();
        Assert.True(Top.IsZelvaMessageOpen());
        for (stage.Run(1); Top.Zelva.CurrentTutorialKey != ""; stage.Run(.1f)) stage.ClickAt(216, 740);
        Assert.True(stage.RunUntil(() => !Top.IsZelvaMessageOpen()));
        stage.Click(Top.menuHeader.backButton.Owner);
        stage.Run(1);
        Assert.Equal("MainMenu", Scene);
    }

    [Fact]
    public void The_invitation_to_a_portrait_is_heard_when_the_curtain_is_open()
    {
        (State.player.levelAndProgress, State.player.avatar!.Personality.hobbies[0]) = (5, "");
        Top.ChangeScene("MainMenu", true);
        Assert.True(stage.RunUntil(Top.IsZelvaMessageOpen));
        Assert.False(Top.loadingScreen.Owner.IsActive);
    }

    [Theory, InlineData(4, false), InlineData(5, true)]
    public void At_level_5_a_face_is_due(int level, bool due)
    {
        State.player.levelAndProgress = level;
        State.player.avatar!.Personality.hobbies[0] = "";
        foreach (string key in new[] { "#tutAvatarCreation01", "#tutAvatarCreation02" }) State.tutorial.SetMessageSeen(key);
        Go("MainMenu");
        stage.Run(1);
        Assert.Equal((0u, due), (State.player.coins, Menu.customiseCharacterFlow.Owner.ActiveSelf));
    }
}
