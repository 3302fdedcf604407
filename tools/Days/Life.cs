using Zelva.Backend;
using Zelva.Film;
using Zelva.Game.Tests;
using Zelva.Tools;

namespace Zelva.Days;

/// <summary>
/// One player from the first evening on. Every day has its date; the rest of the day goes to whatever the menu has to offer, in
/// turn, where they press this and that until they go home.
/// </summary>
sealed class Life : IDisposable
{
    const float longestDate = 900, longestWayHome = 400;
    const int picturesFrom = 10;

    readonly MemoryStorage storage = new();
    readonly OwnBackendLine town;
    readonly Findings findings;
    readonly string language, folder;
    readonly int seed;
    readonly HashSet<string> foreign;
    readonly Dictionary<string, int> visits = [];
    DateTime morning = new(2026, 3, 2, 17, 0, 0, DateTimeKind.Utc);
    double startedAt;
    Stage stage = null!;
    Guest guest = null!;
    RandomPlayer hands = null!;
    ContactSheet? album;
    string lastSight = "";
    int today, sameSight;

    public Life(string language, int seed, string folder, Findings findings)
    {
        (this.language, this.seed, this.folder, this.findings) = (language, seed, folder, findings);
        foreign = language == "es" ? Reader.TextsOnlyIn("en", "es") : Reader.TextsOnlyIn("es", "en");
        var content = ContentFolder.Find();
        town = new(Store.InMemory, new GamePeople(content), new() { ReadContent = content.ReadText });
        Log.Listener = (level, message) =>
        {
            if (level > LogLevel.Info && !message.StartsWith("Adjusting threshold")) findings.Add($"{level}: {message}");
        };
    }

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static string Text(string key) => GameText.GetString(key);
    static MainMenu? Menu => (Top.sceneRoot as MainMenuSceneRoot)?.mainMenu;
    DateTime Now => morning.AddSeconds(stage.Time.RealNow - startedAt);

    public int Level => State.player.GetLevel() + State.player.prestigeCount * 100;
    public string Visits => "Been to: " + string.Join(", ", visits.Select(visit => $"{visit.Key} {visit.Value}"));

    public void PlayDay(int day)
    {
        today = day;
        findings.Where = $"day {day}";
        if (day > 1) morning = morning.Date.AddDays(1).AddHours(9 + day % 12);
        album = day % picturesFrom == 0 || day == 1 ? new(Path.Combine(folder, $"{language}-{day:000}"), 260, 8, 4) : null;
        Attempt("morning", WakeUp);
        Attempt("date", PlayDate);
        foreach (var place in TodaysPlaces()) Attempt(place, () => Visit(place));
        Top.SaveGame();
        album?.Finish();
    }

    /// <summary>Somebody who cannot get on closes the window and opens it again.</summary>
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

    #region The day

    /// <summary>The window stays open overnight, and is closed once a week.</summary>
    void WakeUp()
    {
        if (stage is null || today % 7 == 1) Reopen();
        else
        {
            startedAt = stage.Time.RealNow;
            stage.Feed(new(InputKind.Restored), new(540, 960));
            stage.Run(1);
        }
        if (today == 1) BecomeSomebody();
        GoHome();
        Photograph("menu");
    }

    void Reopen()
    {
        stage?.Dispose();
        stage = ZelvaGame.Open(storage, seed: seed + today, deviceLanguage: language, others: town);
        startedAt = 0;
        GameContext.Current.UtcNow = () => Now;
        stage.Persistent.Add(new Reader(findings, foreign));
        guest = new(stage, Photograph);
        forbidden.UnionWith([Text("#languageEnglish"), Text("#languageSpanish"), Text("#resetProfile"), Text("#logIntoExistingAccount"), Text("#createAccount")]);
        hands = new(stage, seed * 1000 + today) { MayPress = button => !forbidden.Contains((button as IShowsText)?.ShownText ?? "") };
        guest.PlayUntil(() => stage.Shows(Text("#play")), "the title");
        Photograph("title");
        guest.Click("#play");
        stage.Run(2);
    }

    void BecomeSomebody()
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

    void PlayDate()
    {
        // A level a day, and sometimes two: a hundred days are to lead past the hundredth.
        var player = State.player;
        int level = player.GetLevel();
        if (today > 2) State.UpdateXP(Math.Max(0, player.GetLevelXP(Math.Min(level + 1 + today % 5 / 4, Player.MAX_LEVEL)) - player.GetXPTotal() - 30));
        GoToDate();
        ComeHomeFromDate();
        GoHome();
    }

    /// <summary>Past lobby, town and boosters, whatever of it there is.</summary>
    void GoToDate()
    {
        double end = stage.Time.RealNow + longestWayHome;
        string last = "";
        while (!stage.Shows(Text("#dateMatch")))
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"the date never begins. There is: {guest.Sees}");
            if (stage.Scenes.Current?.Name is { } scene && scene != last && !Top.loadingScreen.Owner.IsActive)
            {
                stage.Run(1);
                Photograph(last = scene);
            }
            // Something may call the player back to the menu on the way, such as a portrait that is due.
            if (IsHome) Click("#modeRegular");
            else if (Menu is { } menu && menu.Screen<MainMenuLeaderboardScreen>().Owner.IsActive && !Top.IsZelvaMessageOpen() && !Top.IsShopOpen() && !Top.loadingScreen.Owner.IsActive) Click("#play");
            else GoOn();
        }
        Photograph("date");
    }

    void ComeHomeFromDate()
    {
        guest.PlayUntil(() => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, "the end of the date");
    }

    #endregion

    #region All the rest of it

    /// <summary>Another language, another player: these would be another life.</summary>
    readonly HashSet<string> forbidden = [];

    static readonly string[] places = ["#modeYayOrNay", "#missions", "#modeFriends", "#prizeWheel", "#heartscope", "#modeClientOfTheDay", "#shop", "festival", "love rank", "stars", "avatar", "settings"];

    IEnumerable<string> TodaysPlaces() => album is not null ? places : places.Where((_, i) => (i + today) % 4 == 0);

    /// <summary>Some presses anywhere, and home.</summary>
    void Visit(string place)
    {
        if (WayTo(place) is not { IsActive: true } way || way.GetInParents<Button>() is { Interactable: false }) return;
        stage.Click(way);
        stage.Run(1.2f);
        visits[place] = visits.GetValueOrDefault(place) + 1;
        Photograph(place);
        for (int i = 0; i < 12; i++)
        {
            if (!hands.PressSomething()) guest.GoOn();
            stage.Run(.5f);
            if (i % 4 == 3) Photograph($"{place} {i + 1}");
        }
        GoHome();
    }

    GameObject? WayTo(string place) => place switch
    {
        "festival" => stage.Root.GetInChildren<MainMenuFestivalBanner>()?.Owner,
        "love rank" => Menu?.Owner.Find("Love rank"),
        "stars" => Menu?.profile.Owner.Find("Star bank"),
        "avatar" => Menu?.profile.Owner.Find("Edit avatar"),
        "settings" => Top.menuHeader.settingsButton.Owner,
        "#shop" => Top.menuHeader.shopButton.Owner,
        _ => stage.Root.GetAllInChildren<IShowsText>().Select(shown => (Component)shown).LastOrDefault(shown => shown.Owner.IsActive && ((IShowsText)shown).ShownText == Text(place))?.Owner,
    };

    bool IsHome => Menu is { mainMenuRT.IsActive: true, IsAlive: true } menu && !Top.loadingScreen.Owner.IsActive && !Top.IsZelvaMessageOpen() && !Top.IsShopOpen()
        && !Top.levelUpScreen.Owner.IsActive && menu.CanReloadScene() && !Top.tutorialController.Owner.IsActive;

    /// <summary>By the way back where there is one, through to the end where there is none.</summary>
    void GoHome()
    {
        double end = stage.Time.RealNow + longestDate;
        int quiet = 0;
        while (quiet < 3)
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"there is no way home. There is: {guest.Sees}");
            if (IsHome) quiet++;
            else
            {
                quiet = 0;
                GoOn();
            }
            stage.Run(.3f);
        }
    }

    /// <summary>One sensible press. Where that changes nothing for a while, anything else is tried.</summary>
    void GoOn()
    {
        if (Top.loadingScreen.Owner.IsActive)
        {
            stage.Run(.3f);
            return;
        }
        string sight = guest.Sees;
        (sameSight, lastSight) = (sight == lastSight ? sameSight + 1 : 0, sight);
        var back = Top.menuHeader.backButton.Owner;
        bool canGoBack = back.IsActive && !Top.IsZelvaMessageOpen() && IsFree(back);
        if (sameSight > 12 && !Top.IsShopOpen()) hands.PressSomething();
        else if (canGoBack && Top.IsShopOpen()) stage.Click(back);
        else if (guest.GoOn()) return;
        else if (canGoBack && Top.sceneRoot is MainMenuSceneRoot) stage.Click(back);
        else if (Top.sceneRoot is not DatingSceneRoot) hands.PressSomething();
        stage.Run(.3f);
    }

    bool IsFree(GameObject button)
    {
        stage.Pointer.Move(button.StageCentre);
        return stage.Pointer.Under == button;
    }

    #endregion

    void Click(string key)
    {
        stage.Click(Text(key));
        stage.Run(.3f);
    }

    void Photograph(string name) => album?.Add(stage.Photograph(390, 693), $"{today} {name.TrimStart('#')}");

    public void Dispose()
    {
        stage.Dispose();
        town.Dispose();
        Log.Listener = null;
    }
}
