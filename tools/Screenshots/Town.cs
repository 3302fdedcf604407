namespace Zelva.Screenshots;

/// <summary>Takes screenshots of wheels, star bank, missions, boosters and the town in all their states, and film strips of what moves.</summary>
sealed class Town : IDisposable
{
    const float every = 1 / 12f;

    readonly DateTime evening = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
    readonly string folder, language, only;
    readonly Stage stage;
    readonly HostChecker? host;

    public Town(string folder, string language, string only, HostChecker? host = null)
    {
        this.host = host;
        (this.folder, this.language, this.only) = (folder, language, only);
        Directory.CreateDirectory(folder);
        stage = ZelvaGame.Open(new MemoryStorage(), seed: 5, deviceLanguage: language, clock: () => evening.AddSeconds(stage?.Time.RealNow ?? 0));
        host?.Watch(stage);
        stage.Run(2);
        ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(24));
        State.location = RondivoLocation.British;
        State.progression.notifications.zelvaTowersExpanded = false;
        State.player.starBarResetDate = evening;
        (State.player.coins, State.player.pearls) = (2300, 48);
    }

    static GameState State => GameState.Current!;
    static Top Top => Top.Instance;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    public void Show()
    {
        Part("wheel", Wheels);
        Part("prizes", Prizes);
        Part("rewards", FlyingRewards);
        Part("stars", Stars);
        Part("missions", Missions);
        Part("boosters", Boosters);
        Part("town", Map);
        Part("venues", Venues);
        Part("levels", VenueLevels);
        Part("tower", Tower);
        Part("first", FirstVisits);
    }

    void Part(string name, Action show)
    {
        if (only != "" && only != name) return;
        Go("MainMenu");
        show();
    }

    #region How it is looked at

    void Go(string scene)
    {
        Top.ChangeScene(scene, false);
        stage.Run(3);
    }

    void Shoot(string name, float after = 1.5f)
    {
        stage.Run(after);
        host?.TestMessageOn(name);
        stage.Save(Path.Combine(folder, $"{name}-{language}.png"), 810, 1440);
    }

    void Film(string name, float seconds, float pace = every)
    {
        var sheet = new ContactSheet(Path.Combine(folder, $"film-{name}-{language}"), 220, 8, 3);
        for (float played = 0; played < seconds; played += pace)
        {
            sheet.Add(stage.Photograph(440, 782), $"{played:0.00}");
            stage.Run(pace);
        }
        sheet.Finish();
    }

    void Click(string key) => stage.Click(Text(key));

    #endregion

    void Wheels()
    {
        (State.player.spinTokens, State.player.premiumTokens) = (3, 2);
        Menu.ViewPrizeWheelScreen();
        Film("wheel comes", 2);
        Shoot("wheel", 1);
        Click("#spin");
        Shoot("wheel turns", 1);
        stage.Run(2);
        Film("wheel slows", 6, .25f);
        GoHome();
        Top.onlineManager.festivalInfo = new() { festivalIndex = 9 };
        Menu.ViewPrizeWheelScreen();
        Shoot("grand wheel", 3);
        Click("#spin");
        Shoot("grand wheel turns", 2);
        Shoot("grand prize", 10);
        GoHome();
        Top.onlineManager.festivalInfo = null;
        State.player.spinTokens = 0;
        Menu.ViewPrizeWheelScreen();
        Shoot("wheel without tokens", 3);
    }

    void Prizes()
    {
        State.player.spinTokens = 1;
        Menu.ViewPrizeWheelScreen();
        stage.Run(3);
        Click("#spin");
        stage.Run(14);
        var hat = Prize(AppearanceCategory.HairAccessory, 12, gender: 1, colour: 5);
        var coat = Prize(AppearanceCategory.OuterClothes, 6, gender: 0, colour: 3);
        var hair = Prize(AppearanceCategory.Hairstyle, 20, gender: 1);
        var reveal = stage.Root.GetInChildren<MainMenuPrizeWheelUnlockDetail>()!;
        Reveal("coins", "coins", 500);
        Reveal("pearls", "pearls", 5);
        Reveal("tokens", "spinTokens", 2);
        Reveal("stars", "stars", 2, () => reveal.SetStartingStarBarCount(3));
        Reveal("stars full", "stars", 2, () => reveal.SetStartingStarBarCount(8));
        Reveal("booster", "booster", "#booster08", () => reveal.SetAddedBoosters(["#booster08"]));
        Reveal("pack", "boosterPack", null, () => reveal.SetAddedBoosters(["#booster08", "#booster01", "#booster17", "#booster06"]));
        Reveal("hat", "appearance", hat, () => reveal.SetAddedAppearanceItems([hat]));
        Reveal("coat", "appearance", coat, () => reveal.SetAddedAppearanceItems([coat]));
        Reveal("hair", "appearanceUnlock", hair, () => reveal.SetAddedAppearanceItems([hair]));

        void Reveal(string name, string kind, object? data, Action? granted = null)
        {
            granted?.Invoke();
            reveal.Hide();
            reveal.Populate(new(WheelOfFortuneSegmentType.Jackpot, kind, data));
            reveal.Show();
            if (name is "hat" or "coins" or "stars full") Film("prize " + name, 2.6f);
            Shoot("prize " + name, 3);
        }

        static WheelAppearanceUnlockItem Prize(AppearanceCategory category, int number, int gender, int colour = 1) => new()
        {
            colourNumber1 = colour,
            unlockableAppearanceItem = new() { category = category, appearanceNumber = number, genderNumber = gender },
        };
    }

    void FlyingRewards()
    {
        Menu.rewardsScreen.ShowRewards(250, 0, 0);
        Shoot("rewards", .8f);
        Film("rewards fly", 2);
        stage.Run(3);
        Menu.rewardsScreen.ShowRewards(0, 3, 0, 2);
        Shoot("rewards pearls", .8f);
        stage.RunUntil(() => stage.Root.Find("Spin tokens") is { IsActive: true });
        Shoot("rewards tokens", .6f);
        stage.Run(4);
        Menu.rewardsScreen.ShowRewards(0, 0, 60);
        Shoot("rewards xp", .8f);
        Film("rewards xp fly", 2);
        stage.Run(5);
        Menu.rewardsScreen.ShowClientRefillReward();
        Shoot("rewards clients", .8f);
        stage.Run(5);
    }

    void Stars()
    {
        foreach (var (bank, bar) in new[] { (0u, 0u), (17u, 4u), (30u, 10u) })
        {
            (State.player.stars, State.player.starBarStars) = (bank, bar);
            Menu.ViewStarBank();
            if (bank == 17) Film("star bank", 2);
            Shoot($"star bank {bank}", 3);
            Menu.Screen<MainMenuStarBankScreen>().Back();
            stage.Run(1);
        }
    }

    void Missions()
    {
        State.missions.missionList.Clear();
        State.missions.lastMissionUpdateTime = default;
        Menu.ViewMissions();
        Film("missions come", 1.3f);
        Shoot("missions new");
        Menu.Screen<MainMenuMissionsScreen>().Back();
        stage.Run(1);
        State.missions.missionList[0].complete = State.missions.missionList[2].complete = true;
        Menu.ViewMissions();
        Shoot("missions");
        Click("#claim");
        Film("mission pays", 2.6f);
        Shoot("mission claimed", 4);
    }

    void Boosters()
    {
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        State.progression.unlockedSecondBoosterSlot = false;
        Go("Perks");
        Shoot("boosters one place");
        State.progression.unlockedSecondBoosterSlot = true;
        Go("MainMenu");
        Go("Perks");
        Shoot("boosters");
        var items = stage.Root.GetAllInChildren<UIPerkItem>().ToList();
        var free = items.Where(item => State.perks.GetOwnedPerkAmount(item.perkType) > 0).ToList();
        stage.Click(free[0].Owner);
        Film("booster hops", 1);
        stage.Click(free[2].Owner);
        Shoot("boosters full");
        stage.Click(free[0].Owner);
        stage.Run(1);
        while (State.perks.RemoveOwnedPerk(free[1].perkType)) { }
        stage.Click(free[1].Owner);
        Shoot("booster shop");
        stage.Click("1");
        Film("booster bought", 1.3f);
        Top.menuHeader.BackButtonClicked();
        stage.Run(1);
        if (items.Find(item => !State.progression.unlockedBoosters.Contains(PerkManager.GetKeyForPerkType(item.perkType))) is not { } locked) return;
        stage.Click(locked.Owner);
        Shoot("booster locked");
    }

    static LocationsMenu Streets => ((LocationsMenuSceneRoot)Top.sceneRoot!).locationsMenu;

    void Map()
    {
        State.progression.mapPlotsUnlocked = 2;
        Go("Locations");
        Shoot("town 1");
        Own(5);
        State.progression.mapPlotsUnlocked = 7;
        Go("Locations");
        Shoot("town 5");
        Scroll(-500);
        Shoot("town 5 below");
        foreach (var venue in new[] { RondivoLocation.British, RondivoLocation.American, RondivoLocation.French })
        {
            Streets.LocationSelected(venue);
            if (venue == RondivoLocation.American) Film("card", 1);
            Shoot($"town card {venue}");
            Streets.ClosePopup();
        }
        State.locations.GetLocationInfoByKey("#location03")!.effectCooldownTime = evening.AddHours(1.2);
        Streets.LocationSelected(RondivoLocation.Chinese);
        Shoot("town card resting");
        Own(10);
        State.progression.mapPlotsUnlocked = 10;
        Go("Locations");
        Shoot("town 10");
        for (int i = 1; i <= 5; i++)
        {
            Scroll(-450);
            Shoot($"town 10 part {i}");
        }
    }

    void Scroll(float way)
    {
        stage.Drag(new(400, 560), new(400, 560 + way));
        stage.Run(.5f);
    }

    static void Own(int venues)
    {
        for (int i = 1; i <= venues; i++) State.locations.AddLocation($"#location{i:00}");
    }

    void Venues()
    {
        State.player.pearls = 90;
        State.locations.locationInfoList.Clear();
        Own(2);
        State.progression.mapPlotsUnlocked = 4;
        Go("Locations");
        stage.Click(stage.Root.GetAllInChildren<MapSite>().First(site => site is not MapBuilding && site.Selectable).Owner);
        Shoot("venue shop");
        Streets.Owner.GetInChildren<UILocationsShop>()!.ScrollLocationRight();
        Film("venue shop turns", .7f);
        Shoot("venue shop 2");
        Streets.Owner.GetInChildren<UILocationsShop>()!.ScrollCooldownRight();
        Shoot("venue shop later level");
        Click("#build");
        Film("venue is built", 3);
        Shoot("venue built", 2);
        Streets.LocationSelected(RondivoLocation.British);
        stage.Run(1);
        Streets.LocationInfoClicked();
        Shoot("venue about");
    }

    void VenueLevels()
    {
        Own(2);
        foreach (var (key, level) in new[] { ("#location02", 10), ("#location01", 5), ("#location02", 12) })
        {
            var venue = State.locations.GetLocationInfoByKey(key)!;
            (venue.level, venue.hasLevelledUp) = (level, true);
            Top.ChangeScene("Locations", false);
            stage.RunUntil(() => Top.sceneRoot is LocationsMenuSceneRoot && !Top.loadingScreen.Owner.IsActive);
            if (level == 10) Film("venue level", 6, .25f);
            Shoot($"venue level {level}", level == 10 ? 1 : 6.5f);
        }
    }

    void Tower()
    {
        State.progression.notifications.zelvaTowersExpanded = true;
        State.progression.mapPlotsUnlocked++;
        Top.ChangeScene("Locations", false);
        stage.RunUntil(() => Top.IsZelvaMessageOpen());
        Shoot("tower speech");
        stage.ClickAt(216, 740);
        Film("tower", 8, .25f);
        Shoot("tower grown", 2);
    }

    /// <summary>Films the tutorials of town and boosters, as a new player sees them.</summary>
    void FirstVisits()
    {
        State.tutorial = new();
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        State.locations.locationInfoList.Clear();
        Own(1);
        State.progression.mapPlotsUnlocked = 2;
        foreach (string scene in new[] { "Locations", "Perks" })
        {
            State.progression.notifications.zelvaTowersExpanded = true;
            Top.ChangeScene(scene, false);
            stage.RunUntil(() => Top.IsZelvaMessageOpen());
            var guest = new AutoPlayer(stage, _ => { });
            var sheet = new ContactSheet(Path.Combine(folder, $"film-first {scene}-{language}"), 300, 8, 3);
            for (float played = 0; played < (scene == "Locations" ? 24 : 8); played += .5f)
            {
                sheet.Add(stage.Photograph(600, 1067), $"{played:0.0}");
                stage.Run(.5f);
                if (played % 2.5f == 2) guest.GoOn();
            }
            sheet.Finish();
        }
    }

    /// <summary>Closes the prize wheel.</summary>
    void GoHome()
    {
        for (int i = 0; i < 60 && stage.Root.GetInChildren<MainMenuPrizeWheelScreen>() is { Owner.IsActive: true } wheel; i++)
        {
            stage.Run(.5f);
            if (stage.Shows(Text("#clickToContinue"))) stage.ClickAt(216, 600);
            else if (stage.Shows(Text("#spin"))) wheel.Close();
        }
        stage.Run(1);
    }

    public void Dispose() => stage.Dispose();
}
