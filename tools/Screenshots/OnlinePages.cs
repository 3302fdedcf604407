using Zelva.Backend;

namespace Zelva.Screenshots;

/// <summary>Screenshots of all online pages, for every state of the connection.</summary>
sealed partial class OnlinePages : IDisposable
{
    const int pictureWidth = 648, pictureHeight = 1152;

    static readonly string[] neighbours = ["Old_Norbert", "Hilde_K", "LateLudo", "Mr_Waffles", "OwlIris"];

    readonly string folder, language, title;
    readonly FlakyTransport network;
    readonly Stage stage;
    readonly AutoPlayer guest;
    readonly ContactSheet album;
    DateTime start = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    static Top Top => Top.Instance;
    static MainMenu Menu => ((MainMenuSceneRoot)Top.sceneRoot!).mainMenu;
    static string Text(string key) => GameText.GetString(key);

    public OnlinePages(string folder, string language, string title)
    {
        (this.folder, this.language, this.title) = (folder, language, title);
        album = new(Path.Combine(folder, $"{language}-{title}"), 390, 4, 2);
        network = new(new InProcessTransport(Store.InMemory, ContentFolder.Find()));
        stage = ZelvaGame.Open(new MemoryStorage(), seed: 5, deviceLanguage: language, transport: network);
        GameContext.Current.UtcNow = () => start.AddSeconds(stage.Time.RealNow);
        guest = new(stage, Photograph);
        stage.Run(1);
        ReadyPlayer.Create(GameState.Current!.player.GetLevelXP(12) + 20);
    }

    public static void Show(string folder, string language)
    {
        Directory.CreateDirectory(folder);
        foreach (var state in Enum.GetValues<FlakyTransport.ServiceState>())
            using (var others = new OnlinePages(folder, language, state.ToString())) others.Walk(state);
        foreach (var (title, name) in new[] { ("Longest", "Montgomery_Max"), ("Markup", "<b>@name</b>") })
            using (var others = new OnlinePages(folder, language, title)) others.Walk(FlakyTransport.ServiceState.Fine, name);
    }

    void ReadPost()
    {
        while (Menu.HasUnreadAnnouncements)
        {
            if (stage.Texts().Contains(Text("#no"))) guest.Click("#no");
            guest.GoOn();
            stage.Run(.3f);
        }
        stage.Run(1);
    }

    /// <summary>Opens all pages, as a player with an account and friends.</summary>
    public void Walk(FlakyTransport.ServiceState state, string? everybody = null)
    {
        var online = Top.onlineManager;
        string account = everybody is null || everybody.Contains('<') ? "MartaQuill" : everybody;
        online.CreateFullAccount(account, "marta@example.org", "longenough", (_, _) => online.UploadAvatar(true, true));
        stage.Run(.5f);
        if (state != FlakyTransport.ServiceState.Empty) MakeFriends();
        online.SendGlobalHighscore(52000, null);
        stage.Run(.3f);
        network.PlayerName = everybody;
        if (everybody is not null) online.onlineFriendList.Clear();
        Top.ChangeScene("MainMenu", false);
        stage.Run(2);
        ReadPost();
        online.GetFriendsList(null, false);
        stage.Run(.5f);
        var friend = online.onlineFriendList.Count > 0 ? online.onlineFriendList[0] : online.PlayersOnlinePlayer;
        start = start.AddMinutes(1);            // expires cached answers

        (string, Action)[] pages =
        [
            ("board", Menu.ViewRondivo),
            ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global)),
            ("love rank", Menu.ViewLoveRankLeaderboard),
            ("player", () => Menu.ViewOnlinePlayerInDetail(friend.id, friend.name)),
            ("awards", () => Press("Awards")),
            ("friends", Menu.ViewFriends),
            ("requests", Menu.Screen<MainMenuFriendsScreen>().ViewFriendRequestsClicked),
            ("search", () =>
            {
                guest.Click("#friendSearch");
                guest.Write("#userNameHint", "DinoDana");
                Press("Search for player");
            }),
            ("manage", () => stage.Click(Buttons().Last(button => button.Text == Text("#modeFriends")).Owner)),
            ("friend", () => Menu.ViewFriendInDetail(friend)),
            ("yesterday", () => guest.Click("#yesterday")),
            ("heartscope", () => Menu.Open<MainMenuHeartscopeScreen>(screen => screen.SelectCharacter(friend.character!))),
            ("whom", () => Menu.Screen<MainMenuHeartscopeScreen>().RightCharacterButtonClicked()),
            ("reading", () =>
            {
                stage.Click(stage.Root.GetAllInChildren<MainMenuHeartscopeCharacterItem>().Where(card => card.Owner.IsActive).ElementAt(1).Owner);
                stage.Run(1);
                guest.Click("#takeReading");
                stage.Run(5);
            }),
        ];
        foreach (var (name, open) in pages)
        {
            if (!HasPage(state, name)) continue;
            start = start.AddMinutes(1);
            network.State = state;
            // The game notices the failure.
            if (state is FlakyTransport.ServiceState.Offline or FlakyTransport.ServiceState.SignedOut) online.GetFriendsList(null, false);
            stage.Run(.2f);
            try { open(); }
            catch (Exception problem) when (problem is InvalidOperationException or NullReferenceException)
            {
                Console.WriteLine($"{state}, {name}: {problem.Message}");
                continue;
            }
            stage.Run(2);
            Photograph(name);
            network.State = FlakyTransport.ServiceState.Fine;
            if (state is FlakyTransport.ServiceState.Slow or FlakyTransport.ServiceState.Offline) stage.Run(BackendClient.SecondsBetweenProbes + 6);
            if (name is "board" or "friends" or "player" or "requests" or "search" or "friend" or "heartscope" or "whom") continue;
            for (int i = 0; i < 8 && !Menu.mainMenuRT.IsActive; i++)
            {
                if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Menu.onlineLeaderboardInfo.OKButtonClicked();
                if (Top.menuHeader.backButton.Owner is { IsActive: true } back) stage.Click(back);
                stage.Run(.5f);
            }
        }
        album.Finish();
    }

    /// <summary>Whether a page can be reached in this state of the service.</summary>
    static bool HasPage(FlakyTransport.ServiceState state, string name) => state switch
    {
        FlakyTransport.ServiceState.Offline => name is not ("awards" or "yesterday" or "search" or "whom" or "reading"),
        FlakyTransport.ServiceState.Empty => name != "reading",
        _ => true,
    };

    IEnumerable<TicketButton> Buttons() => stage.Root.GetAllInChildren<TicketButton>().Where(button => button.Owner.IsActive);

    void MakeFriends()
    {
        var online = Top.onlineManager;
        foreach (string name in neighbours) online.FindPlayerByName(name, (_, id, _) => { if (id is not null) online.SendFriendRequest(id, "Hello!", null); });
        stage.Run(1);
        start = start.AddDays(2);
        online.LogPlayerIn(null);
        stage.Run(.5f);
    }

    void Press(string name) => stage.Click(stage.Root.Find(name)!);

    void Photograph(string name)
    {
        stage.Save(Path.Combine(folder, $"{language}-{title}-{name}.png"), pictureWidth, pictureHeight);
        album.Add(stage.Photograph(pictureWidth, pictureHeight), name);
    }

    public void Dispose()
    {
        stage.Dispose();
        network.Dispose();
    }
}
