using Zelva.Backend;

namespace Zelva.SoakTest;

/// <summary>
/// Simulated player, from the first evening on. Each day has a date, and visits to some of the menu's pages, where random buttons
/// are pressed.
/// </summary>
sealed partial class SimulatedPlayer : IDisposable
{
    const float longestDate = 900, longestWayThere = 400;
    const int picturesEvery = 10;

    /// <summary>A day with a festival.</summary>
    static readonly DateTime festival = FestivalDays.Of(2026, 3)[0].AddHours(65);

    readonly Storage storage;
    readonly InProcessTransport town;
    readonly Findings findings;
    readonly string language, folder;
    readonly int seed;
    readonly HashSet<string> foreign;
    readonly Dictionary<string, int> visits = [];
    DateTime morning = new(2026, 3, 2, 17, 0, 0, DateTimeKind.Utc);
    double startedAt;
    Stage stage = null!;
    AutoPlayer guest = null!;
    RandomPlayer monkey = null!;
    ContactSheet? album;
    string lastSight = "";
    int today, sameSight, lastBuilt;
    bool isOpening;

    /// <param name="keeps">Whether to save in the folder, not in memory.</param>
    public SimulatedPlayer(string language, int seed, string folder, Findings findings, bool keeps = false)
    {
        (this.language, this.seed, this.folder, this.findings) = (language, seed, folder, findings);
        morning = morning.AddDays(seed % 4 * 91);       // four runs cover a year's festivals
        storage = keeps ? new FileStorage(Path.Combine(folder, "data")) : new MemoryStorage();
        foreign = language == "es" ? TextChecker.TextsOnlyIn("en", "es") : TextChecker.TextsOnlyIn("es", "en");
        var content = ContentFolder.Find();
        town = keeps ? InProcessTransport.In(Path.Combine(folder, "data"), content) : new(Store.InMemory, content);
        Log.Listener = (level, message) =>
        {
            bool isLogged = Environment.GetEnvironmentVariable("SOAK_LOG") == "1";
            if (isLogged && message.Contains("rror", StringComparison.OrdinalIgnoreCase)) Console.WriteLine($"{findings.Where}: {message}");
            if (level > LogLevel.Info) findings.Add($"{level}: {message}");
        };
    }

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static string Text(string key) => GameText.GetString(key);
    static MainMenu? Menu => (Top.sceneRoot as MainMenuSceneRoot)?.mainMenu;
    DateTime Now => isOpening ? morning : morning.AddSeconds(stage.Time.RealNow - startedAt);

    /// <summary>Profiler that draws every frame, if any.</summary>
    public FrameProfiler? Meter { get; init; }

    /// <summary>Real window to play in, if any.</summary>
    public RealWindow? Window { get; init; }

    public int Level => State.player.GetLevel();
    public string Visits => "Visits: " + string.Join(", ", visits.Select(visit => $"{visit.Key} {visit.Value}"));

    public void PlayDay(int day)
    {
        today = day;
        findings.Where = $"day {day}";
        if (day == 1 && Meter is not null) morning = festival;
        if (day > 1) morning = morning.Date.AddDays(1).AddHours(9 + day % 12);
        album = Window is null && (day % picturesEvery == 0 || day == 1) ? new(Path.Combine(folder, $"{language}-{day:000}"), 260, 8, 4) : null;
        Attempt("morning", WakeUp);
        Attempt("date", PlayDate);
        foreach (var place in TodaysPlaces()) Attempt(place, () => Visit(place));
        Top.SaveGame();
        album?.Finish();
    }

    /// <summary>Runs a task. If it fails, notes the fault and restarts the game.</summary>
    void Attempt(string what, Action act)
    {
        findings.Where = $"day {today}, {what}";
        try { act(); }
        catch (Exception problem) when (problem is TimeoutException or InvalidOperationException or NullReferenceException)
        {
            findings.Add(problem is NullReferenceException ? $"{problem}" : problem.Message);
            Photograph("stuck");
            stage.Save(Path.Combine(folder, $"stuck-{language}-{today}-{what.TrimStart('#')}.png"));
            Reopen();
            GoHome();
        }
    }

    /// <summary>Keeps the game open overnight, and restarts it once a week.</summary>
    void WakeUp()
    {
        if (stage is null || today % 7 == 1) Reopen();
        else
        {
            startedAt = stage.Time.RealNow;
            stage.HandleInput(new(InputKind.Restored), new(540, 960));
            stage.Run(1);
        }
        if (today == 1 && Meter is null && Window is null) StartAsNewPlayer();
        else if (today == 1) CreateReadyPlayer();
        GoHome();
        // Enough to buy some of everything over time, but never all of it.
        Rewards.Grant(State, new Reward(RewardKind.Coins, 1500), new Reward(RewardKind.Pearls, 25));
        if (!State.online.hasFullAccount && State.progression.IsSystemUnlocked(ProgressionSystem.Online)) OpenAccount();
        Photograph("menu");
    }

    void Reopen()
    {
        if (stage is not null) morning = Now;
        isOpening = true;
        stage?.Dispose();
        stage = ZelvaGame.Open(storage, seed: seed + today, deviceLanguage: language, transport: town, clock: () => Now);
        if (Window is null) stage.ScreenCovered += Desktop.MemoryTrimmer.CollectAndTrim;        // as in the real window
        Meter?.Watch(stage);
        Window?.Watch(stage);
        startedAt = 0;
        isOpening = false;
        stage.Persistent.Add(new TextChecker(findings, foreign));
        guest = new(stage, Photograph);
        monkey = new(stage, seed * 1000 + today) { MayPress = MayPress };
        guest.PlayUntil(() => stage.Shows(Text("#play")), "the title");
        Photograph("title");
        string[] languagesAndAccounts = ["#languageEnglish", "#languageSpanish", "#resetProfile", "#logIntoExistingAccount", "#createAccount"];
        forbidden.UnionWith(languagesAndAccounts.Select(Text));
        guest.Click("#play");
        stage.Run(2);
    }

    void StartAsNewPlayer()
    {
        guest.PlayUntil(() => stage.Shows(Text("#firstName")), "the question for a name");
        guest.Write("#firstName", "Lola");
        guest.Write("#lastName", "Hillock");
        guest.Click("#next");
        for (int rehearsal = 0; rehearsal < 3; rehearsal++)
        {
            guest.PlayUntil(() => stage.Shows(Text("#dateMatch")), "a rehearsal");
            ComeHomeFromDate();
        }
    }

    /// <summary>Prepares a player with all unlocked and the town built.</summary>
    void CreateReadyPlayer()
    {
        var avatar = ReadyPlayer.Create(State.player.GetLevelXP(40)).player.avatar!;
        var mind = avatar.Personality;
        (mind.hobbies[1], mind.guiltyPleasures[0]) = ("#interest002", "#interest003");
        (mind.goodHabit, mind.badHabit, avatar.Occupation.occupationKey) = ("#goodHabit01", "#badHabit01", "#occupation001");
        for (int venue = 1; venue <= 10; venue++) State.locations.AddLocation($"#location{venue:00}");
        Top.SaveGame("GameA");
        Top.ChangeScene("MainMenu", false);
        stage.Run(3);
    }

    /// <summary>For friend pages.</summary>
    void OpenAccount()
    {
        Top.onlineManager.CreateFullAccount("Lola" + language, $"{language}@example.org", "longenough", (result, _) =>
        {
            if (result != OnlineCreateAccountResult.Success) findings.Add($"no account: {result}");
        });
        stage.Run(.5f);
        Top.onlineManager.UploadAvatar(true, true, null);
        stage.Run(.5f);
    }

    void PlayDate()
    {
        // Gains a level a day, sometimes two, so that 100 days lead past level 100.
        var player = State.player;
        int level = player.GetDisplayLevel();
        if (today > 2) State.UpdateXP(Math.Max(0, player.GetLevelXP(Math.Min(level + 1 + today % 5 / 4, Player.MAX_LEVEL)) - player.GetXPTotal() - 30));
        GoToDate();
        ComeHomeFromDate();
        GoHome();
    }

    /// <summary>Goes through lobby, town and boosters, if unlocked.</summary>
    void GoToDate()
    {
        double end = stage.Time.RealNow + longestWayThere;
        string last = "";
        while (!stage.Shows(Text("#dateMatch")))
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"the date does not begin. On the screen: {guest.ScreenText}");
            if (stage.Scenes.Current?.Name is { } scene && scene != last && !Top.loadingScreen.Owner.IsActive)
            {
                stage.Run(1);
                Photograph(last = scene);
            }
            // The game may lead back to the menu on the way, as when a portrait is due.
            if (IsHome) Click("#modeRegular");
            else if (IsCovered) GoOn();
            else if (Menu is { } menu && menu.Screen<MainMenuLeaderboardScreen>().Owner.IsActive) Click("#play");
            else if (!ChooseClientAndVenue()) GoOn();
        }
        string venue = $"venue {State.location}";
        Count(venue);
        Photograph("date");
    }

    /// <summary>Whether the host, the shop or the curtain is in front of the page.</summary>
    static bool IsCovered => Top.IsZelvaMessageOpen() || Top.IsShopOpen() || Top.loadingScreen.Owner.IsActive;
    /// <summary>Chooses a client and a venue, different ones each day.</summary>
    bool ChooseClientAndVenue()
    {
        string? wanted = null;
        if (Top.sceneRoot is LobbySceneRoot)
        {
            if (State.mainLobbyQueue.Count == 0) morning = morning.AddMinutes(25);      // waits until a client comes
            else wanted = stage.Shows(Text("#continue")) ? Text("#continue") : State.mainLobbyQueue[today % State.mainLobbyQueue.Count].firstName;
        }
        else if (Top.sceneRoot is LocationsMenuSceneRoot map && sameSight < 8)
        {
            if (stage.Shows(Text("#play"))) wanted = Text("#play");
            else if (today % 3 == 0 && lastBuilt != today && FindPlot() is { } plot) return Build(plot);
            else if (stage.Root.GetInChildren<MapController>() is { } town)
            {
                // Scrolls to alternate ends of the town, and enters a visible venue.
                stage.Drag(new(216, 400), new(216, sameSight % 2 == today % 2 ? 740 : 90));
                stage.Run(.8f);
                var open = Enum.GetValues<RondivoLocation>().Select(town.GetMapBuildingForLocation).OfType<MapBuilding>()
                    .Where(house => house.Owner.IsActive && house.Owner.StageCentre.Y is > 170 and < 740).ToList();
                return open.Count > 0 && Press(open[(today + sameSight) % open.Count].Owner);
            }
        }
        return wanted is not null && stage.Texts().LastOrDefault(text => text.Contains(wanted)) is not null && Press(null, wanted);
    }

    MapSite? FindPlot() =>
        stage.Root.GetAllInChildren<MapSite>().FirstOrDefault(site => site is not MapBuilding && site.Selectable && site.Owner.IsActive);

    bool Build(MapSite plot)
    {
        lastBuilt = today;
        if (!Press(plot.Owner)) return false;
        Photograph("venues for sale");
        if (stage.Shows(Text("#build"))) Press(null, Text("#build"));
        stage.Run(6);
        Photograph("built");
        return true;
    }

    bool Press(GameObject? target, string text = "")
    {
        sameSight++;
        try
        {
            if (target is null) stage.Click(text);
            else stage.Click(target);
        }
        catch (InvalidOperationException) { return false; }         // still moving, or covered
        stage.Run(.6f);
        return true;
    }

    void ComeHomeFromDate()
    {
        for (double end = stage.Time.RealNow + longestDate; Top is not { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false };)
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"the date does not end. On the screen: {guest.ScreenText}");
            GoOn();
        }
    }

    void Click(string key)
    {
        stage.Click(Text(key));
        stage.Run(.3f);
    }

    void Count(string visit) => visits[visit] = visits.GetValueOrDefault(visit) + 1;

    void Photograph(string name)
    {
        album?.Add(stage.Photograph(390, 693), $"{today} {name.TrimStart('#')}");
        if (name != "date") Window?.MeasureIdle(stage, name.TrimStart('#'));
    }

    public void Dispose()
    {
        stage.Dispose();
        town.Dispose();
        (storage as IDisposable)?.Dispose();
        Log.Listener = null;
    }
}
