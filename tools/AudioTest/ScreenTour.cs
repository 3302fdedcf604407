namespace Zelva.AudioTest;

/// <summary>Visits every screen outside of dates, one after the other, as a player at level 12 with others online.</summary>
sealed class ScreenTour(Stage stage, AudioRecorder recording, Action nextDay)
{
    readonly AutoPlayer guest = new(stage, _ => { });

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    /// <summary>Prepares a game with all features unlocked, rewards to claim and tutorials seen.</summary>
    public void Prepare()
    {
        stage.Run(1);
        var state = ReadyPlayer.Create(State.player.GetLevelXP(12) + 20);
        state.progression.unlockedSystems = (ProgressionSystem)511;
        state.progression.mapPlotsUnlocked = 3;
        foreach (string booster in new[] { "#booster01", "#booster08", "#booster09" }) state.progression.unlockedBoosters.Add(booster);
        Rewards.Grant(state, new(RewardKind.Coins, 5000), new(RewardKind.Pearls, 120), new(RewardKind.SpinTokens, 4), new(RewardKind.PremiumTokens, 1));
        Top.SaveGame("GameA");
        Top.ChangeScene("MainMenu", false);
        stage.Run(2);
    }

    public void Play(string only)
    {
        (string, Action)[] rooms =
        [
            ("account", OpenAccount), ("post", ReadPost), ("advert", WatchAdvert), ("wheel", SpinWheels), ("missions", ClaimMissions),
            ("star bank", CountStars), ("dressing room", Dress), ("friends", MeetFriends), ("heartscope", Compare), ("boards", ReadBoards),
            ("client of the day", LookAtClient), ("festival", LookAtFestival), ("yay or nay", Vote), ("shop", Buy), ("town", GoToTown),
        ];
        foreach (var (room, visit) in rooms)
        {
            if (!room.Contains(only) && room != "account") continue;
            recording.BeginSection(room);
            visit();
            GoHome();
        }
    }

    #region One by one

    void ReadPost()
    {
        var before = Top.sceneRoot;
        Top.SetNewSession();
        Top.ChangeScene("MainMenu", false);
        stage.RunUntil(() => Top.sceneRoot != before && Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, 60);
        stage.Run(1);
        // A new day reloads the menu.
        while (Top.sceneRoot is not MainMenuSceneRoot || Menu.HasUnreadAnnouncements)
        {
            stage.RunUntil(() => IsAsked || Top.sceneRoot is MainMenuSceneRoot && !Menu.HasUnreadAnnouncements, 15);
            stage.Run(2);
            if (stage.Texts().Contains(Text("#yes"))) Press("#yes");
            else if (Top.sceneRoot is MainMenuSceneRoot && Menu.HasUnreadAnnouncements) stage.ClickAt(216, 400);
        }
        stage.Run(2);
    }

    bool IsAsked => stage.Shows(Text("#clickToContinue")) || stage.Texts().Contains(Text("#no"));

    void WatchAdvert()
    {
        ReadPost();                     // news come before an offer
        AdManager.currentAdRewardInfo = new() { name = "performance 1", coins = 30, pearls = 2, xp = 50 };
        Top.ChangeScene("MainMenu", false);
        stage.Run(4);
        Press("#watch");
        stage.RunUntil(() => Menu.mainMenuRT.IsActive && Menu.CanReloadScene(), 30);
        stage.Run(1);
    }

    void SpinWheels()
    {
        Press("#prizeWheel", 3);
        for (int spin = 0; spin < 4 && !Menu.mainMenuRT.IsActive; spin++)
        {
            if (stage.Shows(Text("#spin"))) Press("#spin");
            stage.RunUntil(() => stage.Shows(Text("#clickToContinue")), 25);
            stage.Run(1);
            stage.ClickAt(216, 721);
            stage.Run(2.5f);
            if (!stage.Shows(Text("#clickToContinue"))) continue;
            stage.ClickAt(216, 721);
            stage.Run(2.5f);
        }
        if (!Menu.mainMenuRT.IsActive) stage.Root.GetInChildren<MainMenuPrizeWheelScreen>()!.Close();
    }

    void ClaimMissions()
    {
        State.missions.missionList.Clear();
        State.missions.missionsClaimedList.Clear();
        State.missions.lastMissionUpdateTime = GameContext.Current.UtcNow().Date;
        foreach (string key in new[] { "#mission001", "#mission105", "#mission201" })
            State.missions.missionList.Add(new() { key = key, complete = key != "#mission201", statName = key });
        Press("#missions", 2);
        Press("#claim", 3);
        Press("#claim", 3);
        Press("#newMission", 12);
        Press("#ok", 1);
    }

    void CountStars()
    {
        State.player.AddStars(40);
        Press(Menu.profile.Owner.Find("Star bank"), 5);
    }

    void Dress()
    {
        Press(Menu.profile.Owner.Find("Edit avatar"), 2);
        stage.ClickAt(150, 300);            // the portrait
        stage.Run(2);
        AppearanceCategory[] categories =
        [
            AppearanceCategory.Nose, AppearanceCategory.Mouth, AppearanceCategory.Hairstyle, AppearanceCategory.OuterClothes, AppearanceCategory.Glasses,
        ];
        foreach (var category in categories)
        {
            var tabs = stage.Root.GetAllInChildren<CustomiseCharacterAppearanceCategoryItem>();
            Press(tabs.FirstOrDefault(it => it.category == category && it.Owner.IsActive)?.Owner, 1.5f);
            for (int choice = 3; choice < 6 && CardAt(choice) is { } chosen; choice++)
            {
                Press(chosen.Owner, 1.5f);
                if (stage.Root.Find("Buy") is { IsActive: true } buy) Press(buy, 1.5f);
            }
            while (stage.Root.GetInChildren<CustomiseCharacterAppearance>() is { Owner.IsActive: true }) Press("#back", 2);
        }
        Press("#next", 3);

        CustomiseCharacterAppearanceItem? CardAt(int place) =>
            stage.Root.GetAllInChildren<CustomiseCharacterAppearanceItem>().Where(it => it.Owner.IsActive).ElementAtOrDefault(place);
    }

    void MeetFriends()
    {
        for (int days = 0; days < 4; days++) nextDay();
        ReadPost();
        Press("#modeFriends", 2);
        var friends = Menu.Screen<MainMenuFriendsScreen>();
        if (!friends.Owner.IsActive) return;
        friends.ViewFriendRequestsClicked();
        stage.Run(2);
        foreach (var card in friends.Owner.GetAllInChildren<MainMenuFriendRequestItem>().Where(card => card.Owner.IsActive).ToArray())
        {
            card.Accept();
            stage.Run(1);
        }
        GoHome();
        Press("#modeFriends", 2);
        Press(stage.Root.GetAllInChildren<MainMenuFriendsItem>().FirstOrDefault(friend => friend.Owner.IsActive)?.Owner, 3);
    }

    void Compare()
    {
        foreach (string name in new[] { "Zoë", "Álvaro" })
        {
            var invented = Character.Create();
            invented.NewRandomCharacter();
            (invented.firstName, invented.characterType) = (name, CharacterType.Created);
            State.createdCharacters.Add(invented);
        }
        Press("#heartscope", 2);
        foreach (string window in new[] { "Left", "Right" })
        {
            Press(Menu.Screen<MainMenuHeartscopeScreen>().Owner.Find(window), 1);
            Press(stage.Root.GetAllInChildren<MainMenuHeartscopeCharacterItem>().FirstOrDefault(it => it.Owner.IsActive)?.Owner, 1);
        }
        Press("#takeReading", 7);
        Press("#continue", 1);
    }

    void ReadBoards()
    {
        Menu.ViewLoveRankLeaderboard();
        stage.Run(4);
        GoHome();
        Press("#modeRegular", 3);
    }

    void LookAtClient()
    {
        Press("#modeClientOfTheDay", 4);
    }

    void LookAtFestival()
    {
        Press(stage.Root.GetInChildren<MainMenuFestivalBanner>()?.Owner, 4);
    }

    void Vote()
    {
        Press("#modeYayOrNay", 3);
        var screen = Menu.Screen<MainMenuYayOrNayScreen>();
        screen.ViewViewPage();
        stage.Run(3);
        screen.ViewVotePage();
        stage.Run(1);
        var old = Menu;
        screen.VoteButtonClicked();
        int votes = 0;
        for (int half = 0; half < 240 && (Top.sceneRoot is not MainMenuSceneRoot || Menu == old || Top.loadingScreen.Owner.IsActive); half++)
        {
            stage.Run(.5f);
            if (stage.Root.GetInChildren<YayOrNayGame>() is not { } round) continue;
            if (stage.Shows(Text("#clickToContinue"))) stage.ClickAt(216, 740);
            else if (stage.Shows(Text("#yonThisOne"))) Press("#yonThisOne");
            else foreach (string name in new[] { votes % 3 == 0 ? "#yonNay" : "#yonYay", "Photograph 1", "Continue" })
                if (round.Owner.Find(name) is { IsActive: true, Alpha: > .5f } found)
                {
                    stage.Run(1.2f);
                    Press(found, .1f);
                    votes++;
                }
        }
        stage.Run(2);
    }

    void OpenAccount()
    {
        Menu.ViewSettings();
        stage.Run(.5f);
        Menu.Screen<MainMenuSettings>().GoToNextScreen();
        stage.Run(.5f);
        Press("#account", 2);
        var page = Top.onlineAccountScreen.Owner;
        (string, string)[] fields =
            [("#username", "MartaQuill"), ("#email", "marta@example.org"), ("#password", "longenough"), ("#repeatPassword", "longenough")];
        foreach (var (field, text) in fields)
        {
            Press(page.GetAllInChildren<TextField>().First(it => it.Owner.IsActive && it.Owner.Name == field).Owner, .3f);
            foreach (char letter in text)
            {
                stage.Type($"{letter}");
                stage.Run(.12f);
            }
        }
        Press(page.Find("Policy"), .5f);
        Press("#createAccount", 4);
        Press("#ok", 2);
        Top.onlineManager.UploadAvatar(true, true);
    }

    void Buy()
    {
        Press(Top.menuHeader.shopButton.Owner, 2);
    }

    void GoToTown()
    {
        State.progression.notifications.zelvaTowersExpanded = true;
        State.locations.GetKnownVenues().First().hasLevelledUp = true;
        Top.ChangeScene("Lobby", false);
        stage.Run(6);
        Press(State.mainLobbyQueue.First().firstName, 2);
        Press("#continue", 4);
        for (int click = 0; click < 30 && !Plots().Any(plot => plot.Owner.IsActive); click++) Continue();
        for (int click = 0; click < 8; click++) Continue();
        Press(Plots().FirstOrDefault()?.Owner, 2);
        Press("#build", 6);
        Press(stage.Root.GetInChildren<MapController>()!.GetMapBuildingForLocation(RondivoLocation.British)?.Owner, 2);
        Press("#play", 4);
        Press(stage.Root.GetAllInChildren<UIPerkItem>().FirstOrDefault(it => it is { Owner.IsActive: true, Interactable: true })?.Owner, 2);
        Top.ChangeScene("MainMenu", false);
        stage.Run(3);

        IEnumerable<MapSite> Plots() => stage.Root.GetAllInChildren<MapSite>().Where(site => site is not MapBuilding && site.Selectable);

        void Continue()
        {
            if (Top.IsZelvaMessageOpen() || stage.Shows(Text("#clickToContinue"))) stage.ClickAt(216, 740);
            stage.Run(1);
        }
    }

    #endregion

    void Press(string text, float then = .3f)
    {
        text = GameText.GetStringOrNull(text) ?? text;
        if (!stage.Shows(text)) Console.WriteLine($"        '{text}' is not there: {guest.ScreenText}");
        else Try(() => stage.Click(text), then);
    }

    void Press(GameObject? target, float then)
    {
        if (target is not { IsActive: true }) Console.WriteLine($"        nothing to press: {guest.ScreenText}");
        else Try(() => stage.Click(target), then);
    }

    void Try(Action click, float then)
    {
        try { click(); }
        catch (InvalidOperationException problem) { Console.WriteLine($"        {problem.Message}"); }
        stage.Run(then);
    }

    /// <summary>Goes back to the menu from any screen.</summary>
    void GoHome()
    {
        for (int i = 0; i < 60 && !IsAtHome; i++)
        {
            if (!Top.IsZelvaMessageOpen() && Top.menuHeader.backButton.Owner is { IsActive: true } back) Try(() => stage.Click(back), 0);
            else if (!guest.GoOn() && stage.Root.GetInChildren<MainMenuSettings>() is { Owner.IsActive: true } settings) settings.Back();
            stage.Run(.5f);
        }
        stage.Run(1);
    }

    static bool IsAtHome => Top.sceneRoot is MainMenuSceneRoot && Menu.mainMenuRT.IsActive && Menu.CanReloadScene()
        && !Top.IsZelvaMessageOpen() && !Top.IsShopOpen();
}
