using Zelva.Backend;

namespace Zelva.Screenshots;

/// <summary>
/// Plays seven evenings at level 12, without friends at first: post, dates, client of the day, friends, votes, festival and boards.
/// Saves a contact sheet for each evening, and a list of all texts.
/// </summary>
sealed class Week : IDisposable
{
    readonly Storage storage;
    readonly IBackendTransport service;
    readonly string folder, language;
    readonly int seed, evenings = 7;
    readonly StreamWriter words;
    readonly HashSet<string> read = [];
    readonly HostChecker? host;
    DateTime evening = new(2026, 3, 5, 17, 30, 0, DateTimeKind.Utc);
    ContactSheet album = null!;
    Stage stage = null!;
    AutoPlayer guest = null!;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    public Week(string folder, string language, int seed, string? server, HostChecker? host = null)
    {
        this.host = host;
        (this.folder, this.language, this.seed) = (Directory.CreateDirectory(folder).FullName, language, seed);
        if (server is null) (storage, service) = (new MemoryStorage(), new InProcessTransport(Store.InMemory, ContentFolder.Find()));
        else (storage, service, evenings, evening) = (new FileStorage(Path.Combine(folder, "game")), new HttpsTransport(server), 1, DateTime.UtcNow);
        words = new(Path.Combine(folder, $"words-{language}.txt"), append: server is not null);
        Open();
        if (!SaveHelper.DoesFileExist("GameA")) Arrive();
    }

    void Arrive()
    {
        ReadyPlayer.Create(State.player.GetLevelXP(12) + 20).location = RondivoLocation.British;
        if (host is not null)
        {
            // Tutorials that were not shown yet are shown now.
            foreach (string key in host.UnseenTutorials()) State.tutorial.ForgetMessage("#" + key);
            State.player.stars = Player.MAX_STARS - 1;
        }
        Top.onlineManager.CreateFullAccount("MartaQuill" + language, $"marta-{language}@example.org", "longenough", (_, _) =>
        {
            Top.onlineManager.UploadAvatar(true, true);
            Top.SaveGame();
        });
        stage.Run(1);
    }

    void Open()
    {
        double opened = 0;
        stage?.Dispose();
        stage = null!;
        DateTime Clock() => evening.AddSeconds(stage?.Time.RealNow - opened ?? 0);
        stage = ZelvaGame.Open(storage, seed: seed, deviceLanguage: language, transport: service, clock: Clock);
        host?.Watch(stage);
        guest = new(stage, Photograph);
        stage.Run(1);
    }

    public void Play()
    {
        for (int day = 1; day <= evenings; day++, evening = evening.Date.AddDays(1).AddHours(17.5))
        {
            album = new(Path.Combine(folder, $"{language}-{evening:MM-dd}"), 300, 5, 3);
            Open();
            stage.Click(Text("#play"));
            stage.Run(2);
            words.WriteLine($"--- {evening:ddd d MMMM}, level {State.player.GetLevel()}, {State.player.coins} coins, {State.player.pearls} pearls");
            ReadPost();
            GoHome();
            Look("menu");

            Menu.ViewClientOfTheDay();
            Look("client of the day");
            Menu.Screen<MainMenuClientOfTheDayScreen>().PlayButtonClicked();
            PlayDate("with today's client");
            Look("client, played");
            GoHome();

            MeetFriends();
            if (Menu.buttonStateController.festivalBanner.Owner.ActiveSelf)
            {
                Menu.ViewFestival();
                Look("festival");
                GoHome();
            }
            Vote();
            Top.SetLastGameMode(GameMode.Regular);
            PlayDate("a date");
            Look("this week's board");
            GoHome();
            Menu.ViewLoveRankLeaderboard();
            Look("love rank");
            GoHome();
            Photograph("good night");
            Top.SaveGame();
            album.Finish();
        }
    }

    void ReadPost()
    {
        int clicks = 0;
        double begun = stage.Time.RealNow;
        while (Menu.HasUnreadAnnouncements)
        {
            stage.RunUntil(() => stage.Shows(Text("#clickToContinue")) || stage.Texts().Contains(Text("#no")) || !Menu.HasUnreadAnnouncements, 15);
            if (!Menu.HasUnreadAnnouncements) break;
            stage.Run(.6f);
            Photograph("post");
            bool isAsked = stage.Texts().Contains(Text("#yes"));
            if (isAsked) stage.Click(Text("#yes"));
            else stage.ClickAt(216, 400);
            clicks++;
            stage.Run(.3f);
        }
        words.WriteLine($"  post: {clicks} clicks, {stage.Time.RealNow - begun:0} s");
    }

    /// <summary>Plays a date, without town map and boosters.</summary>
    void PlayDate(string name)
    {
        stage.Run(3);
        if (Top.sceneRoot is not DatingSceneRoot)
        {
            Top.Zelva.BreakOff();           // stops her speech on the town map, which this leaves
            Top.ChangeScene("Dating", false);
        }
        guest.PlayUntil(() =>
        {
            if (stage.Shows(Text("#dateMatch"))) return true;
            if (!stage.Texts().Any(text => IsSentence(text) && !read.Contains(text))) return false;
            stage.Run(1);
            Photograph("before it");
            return false;
        }, name);
        Photograph(name);
        guest.PlayUntil(() => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, "the way home");
        stage.Run(1);
    }

    /// <summary>Accepts all friend requests, and plays a date for one friend.</summary>
    void MeetFriends()
    {
        Menu.ViewFriends();
        Look("friends");
        var friends = Menu.Screen<MainMenuFriendsScreen>();
        friends.ViewFriendRequestsClicked();
        Look("who writes");
        foreach (var card in friends.Owner.GetAllInChildren<MainMenuFriendRequestItem>().Where(card => card.Owner.IsActive).ToArray()) card.Accept();
        stage.Run(1);
        GoHome();
        if (Top.onlineManager.onlineFriendList.Count == 0) return;
        Top.onlineManager.GetFriendsList(null, false);
        stage.Run(.5f);
        Menu.ViewFriendInDetail(Top.onlineManager.onlineFriendList[evening.Day % Top.onlineManager.onlineFriendList.Count]);
        Look("a friend");
        Menu.Screen<MainMenuFriendDetailScreen>().PlayButtonClicked();
        PlayDate("with a friend");
        Look("friend, afterwards");
        GoHome();
    }

    void Vote()
    {
        Menu.ViewYayOrNay();
        Look("votes");
        var screen = Menu.Screen<MainMenuYayOrNayScreen>();
        screen.ViewViewPage();
        Look("last winners");
        screen.ViewVotePage();
        stage.Run(.5f);
        var old = Menu;
        if (!screen.HasFinishedVoting) screen.VoteButtonClicked();
        bool IsVoting() => !screen.HasFinishedVoting
            && (Top.sceneRoot is not MainMenuSceneRoot || Menu == old || Top.loadingScreen.Owner.IsActive);
        for (float played = 0; played < 90 && IsVoting(); played += 1)
        {
            stage.Run(1);
            foreach (string name in new[] { "#yonYay", "Photograph 1", "Continue" })
                if (stage.Root.GetInChildren<YayOrNayGame>()?.Owner.Find(name) is { IsActive: true } found)
                {
                    try { stage.Click(found); }
                    catch (InvalidOperationException) { }
                }
            if (played is 9 or 40) Photograph("voting");
        }
        GoHome();
    }

    /// <summary>Goes back to the menu, past the host's messages.</summary>
    void GoHome()
    {
        for (int i = 0; i < 60 && !(Menu.mainMenuRT.IsActive && Menu.CanReloadScene() && !Top.IsZelvaMessageOpen()); i++)
        {
            if (Top.IsZelvaMessageOpen()) Photograph("host");
            if (!guest.GoOn() && Top.menuHeader.backButton.Owner is { IsActive: true } back)
                try { stage.Click(back); }
                catch (InvalidOperationException) { }
            stage.Run(.5f);
        }
    }

    void Look(string name)
    {
        stage.Run(2);
        Photograph(name);
        host?.TestMessageOn(name);
    }

    /// <summary>Skips names and numbers.</summary>
    static bool IsSentence(string text) => text.Length > 24;

    void Photograph(string name)
    {
        if (album is null) return;
        album.Add(stage.Photograph(540, 960), name);
        foreach (string text in stage.Texts().Where(text => IsSentence(text) && read.Add(text))) words.WriteLine($"  {name}: {text.Replace("\n", " / ")}");
    }

    public void Dispose()
    {
        words.Dispose();
        stage.Dispose();
        service.Dispose();
    }
}
