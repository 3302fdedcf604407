namespace Zelva.Game.Tests;

/// <summary>A player with an account and a friend, in a festival, on a line that answers late.</summary>
public sealed class SlowLineTests : TownGame
{
    /// <summary>Makes the local service look like a server, which the game has to find first.</summary>
    sealed class DistantTransport(IBackendTransport service) : IBackendTransport
    {
        public bool IsLocal => false;
        public string? Server => "town.example.org";

        /// <summary>Kind of the requests that this server fails on.</summary>
        public string? Broken { get; set; }

        public async Task<string?[]> Ask(string? token, string[] requests, DateTime now)
        {
            bool IsBroken(string request) => Broken is not null && request.Contains($"\"{Broken}\"");
            var answers = new Queue<string?>(await service.Ask(token, [.. requests.Where(request => !IsBroken(request))], now));
            return Array.ConvertAll(requests, request => IsBroken(request) ? null : answers.Dequeue());
        }

        public void Dispose() => service.Dispose();
    }

    const string friend = "Old_Norbert";

    DistantTransport? server;

    protected override IBackendTransport? Others => server ??= new(base.Others!);

    void Begin()
    {
        Network.Latency = 0;            // the slow line comes later
        now = FestivalDays.Of(2026, 3)[0].AddHours(66);
        State.UpdateXP(State.player.GetLevelXP(25));
        State.tutorial.SetAllTutorialsAsSeen();
        Online.CreateFullAccount("MartaQuill", "marta@example.org", "longenough", (_, _) => Online.UploadAvatar(true, true));
        WaitForAnswer(2);
        Online.FindPlayerByName(friend, (_, id, _) => Online.SendFriendRequest(id!, "Hello!", null));
        Online.SendGlobalHighscore(52000, null);
        WaitForAnswer(2);
        now = now.AddDays(2);           // the friend has accepted
        Online.CheckForAnnouncements(25, false, null);
        WaitForAnswer();
        Top.SaveGame("GameA");
    }

    /// <summary>A page signs the device in just as the player registers, so both make an account.</summary>
    [Theory, InlineData(NetworkFailure.None), InlineData(NetworkFailure.Lost)]
    public void Who_registers_gets_that_account_even_if_the_answer_is_lost(NetworkFailure failure)
    {
        Network.Latency = 0;
        stage.RunUntil(() => Online.IsOnline, 5);
        var outcomes = new List<OnlineCreateAccountResult>();
        Network.Next = failure;
        for (int tries = failure == NetworkFailure.None ? 1 : 2; tries > 0; tries--)
        {
            Online.CreateFullAccount("MartaQuill", "marta@example.org", "longenough", (result, _) => outcomes.Add(result));
            Online.LogPlayerIn(null);
            stage.Run(BackendClient.TimeoutSeconds + 2);
            Online.LogPlayerIn(null);
            WaitForAnswer();
        }
        Assert.Equal(OnlineCreateAccountResult.Success, outcomes[^1]);
        string? named = null;
        Online.FindPlayerByName("MartaQuill", (_, id, _) => named = id);
        WaitForAnswer();
        Assert.Equal((named, named), (State.online.id, Online.UserId));
    }

    [Fact]
    public void A_server_that_is_found_after_the_menu_has_opened_fills_it()
    {
        now = FestivalDays.Of(2026, 3)[0].AddHours(18);
        State.UpdateXP(State.player.GetLevelXP(25));
        State.tutorial.SetAllTutorialsAsSeen();
        Top.SaveGame("GameA");
        Network.Latency = 6;
        PlayAgain();
        Assert.False(Online.IsOnline);
        stage.Run(4 * Network.Latency);         // the first answer, the sign-in, then the client
        Assert.NotNull(Online.clientOfTheDay);
        stage.Run(4 * Network.Latency);         // the announcements, then the festival
        Assert.True(Menu.buttonStateController.festivalBanner.Owner.IsActive);
        Assert.False(stage.Shows(Text("#questionMarks")));
    }

    [Fact]
    public void A_server_that_is_found_by_another_answer_than_its_first_one_knows_the_player()
    {
        Begin();
        server!.Broken = "connect";
        Network.Latency = .5f;
        OpenAgain();
        Online.UpdatePlayerLevel(25, null);
        stage.Run(.2f);
        server.Broken = null;
        stage.Run(2);
        Assert.True(Online is { IsOnline: true, IsLoggedIn: true });
    }

    [Fact]
    public void A_page_whose_answer_was_lost_fills_when_the_line_is_back()
    {
        Begin();
        PlayAgain();
        stage.ReadAnnouncements("lost");
        Lose(Menu.ViewFriends, "#friendsLoadError", friend);
        Lose(() => Menu.ViewFriendInDetail(Online.onlineFriendList[0]), "#highscoreTableError", Text("#findThemADate"));

        void Lose(Action open, string error, string shown)
        {
            now = now.AddMinutes(6);            // expires cached answers
            Network.State = FlakyTransport.ServiceState.Offline;
            open();
            Assert.True(stage.RunUntil(() => stage.Shows(Text(error)), 5));
            Network.State = FlakyTransport.ServiceState.Fine;
            Assert.True(stage.RunUntil(() => stage.Shows(shown), BackendClient.SecondsBetweenProbes + 2));
        }
    }

    /// <summary>The page below the form fills when the line is back, and has its own way back.</summary>
    [Fact]
    public void Whoever_creates_an_account_on_a_bad_line_can_leave_the_form()
    {
        State.UpdateXP(State.player.GetLevelXP(25));
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        Menu.ViewFriends();
        WaitForPage();
        Click("#createAccount");
        Network.State = FlakyTransport.ServiceState.Offline;
        Online.FindPlayerByName(friend, (_, _, _) => { });
        Assert.True(stage.RunUntil(() => !Online.IsOnline, 5));
        Network.State = FlakyTransport.ServiceState.Fine;
        Assert.True(stage.RunUntil(() => Online.IsOnline, BackendClient.SecondsBetweenProbes + 2));
        stage.Run(1);
        Top.menuHeader.BackButtonClicked();
        Assert.False(Top.IsAccountOpen());
    }

    [Fact]
    public void The_festivals_page_keeps_its_countdown_when_the_line_is_back()
    {
        Begin();
        PlayAgain();
        stage.ReadAnnouncements("festival");
        now = now.AddMinutes(6);            // expires cached answers
        Network.State = FlakyTransport.ServiceState.Offline;
        Go("MainMenu");
        Menu.ViewFestival();
        Network.State = FlakyTransport.ServiceState.Fine;
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#notEntered")), 2 * BackendClient.SecondsBetweenProbes));
        stage.Run(3);                       // the announcements come
        Assert.False(stage.Shows(ZelvaUIHelper.ReplaceClickTapStrings(Text("#tapForInfo"))));
    }

    [Fact]
    public void Without_a_line_the_votes_do_not_claim_that_the_player_has_no_entry()
    {
        Begin();
        PlayAgain();
        stage.ReadAnnouncements("votes");
        Network.State = FlakyTransport.ServiceState.Offline;
        Menu.ViewYayOrNay();
        stage.Run(2);
        Assert.False(stage.Shows(Text("#yonNoCandidateEntry")));
        Network.State = FlakyTransport.ServiceState.Fine;
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#yonNoCandidateEntry")), BackendClient.SecondsBetweenProbes + 2));
    }

    [Fact]
    public void Votes_that_were_closed_while_the_line_was_lost_find_the_entry_at_the_next_visit()
    {
        Begin();
        PlayAgain();
        stage.ReadAnnouncements("closed");
        Network.Latency = 1;
        server!.Broken = "GET_CHARACTER_FOR_YON_THEME";
        Menu.ViewYayOrNay();
        stage.Run(.5f);
        Top.menuHeader.BackButtonClicked();
        stage.Run(5);
        server.Broken = null;
        Menu.ViewYayOrNay();
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#yonNoCandidateEntry")), BackendClient.SecondsBetweenProbes + 2));
    }

    /// <summary>The page tries again by itself, the menu looks for a later game, and each failure looks like a lost line.</summary>
    [Theory, InlineData("boardAroundPlayer"), InlineData("DOWNLOAD_CLOUD_SAVE")]
    public void A_server_that_fails_on_one_request_stays_online_for_all_others(string request)
    {
        Begin();
        server!.Broken = request;
        PlayAgain();
        stage.ReadAnnouncements("failing");
        Menu.ViewRondivo();
        int offline = 0;
        for (int second = 0; second < 100; second++)
        {
            if (request == "DOWNLOAD_CLOUD_SAVE" && second % 10 == 0) Menu.ReturnToMainMenu();
            stage.Run(1);
            if (!Online.IsOnline) offline++;
        }
        Assert.InRange(offline, 0, 30);
    }

    [Fact]
    public void Requests_that_arrive_when_the_line_is_back_leave_a_typed_name_alone()
    {
        Begin();
        PlayAgain();
        stage.ReadAnnouncements("typing");
        Menu.ViewFriends();
        stage.Run(1);
        now = now.AddMinutes(6);            // expires cached answers
        Network.State = FlakyTransport.ServiceState.Offline;
        Click("#addFriend");
        stage.Run(1);
        stage.Type("Somebody");
        var page = stage.Root.GetAllInChildren<MainMenuFriendRequests>().Single();
        page.ShowRequests();
        stage.Run(1);
        Assert.True(stage.Shows(Text("#friendsNoInternet")));
        Network.State = FlakyTransport.ServiceState.Fine;
        stage.Run(BackendClient.SecondsBetweenProbes + 2);
        Assert.False(stage.Shows(Text("#friendsNoInternet")));
        page.ShowSearch();
        Assert.True(stage.Shows("Somebody"));
    }

    [Fact]
    public void The_host_does_not_tell_of_a_festival_in_the_shop()
    {
        Begin();
        now = FestivalDays.Of(2026, 3)[0].AddHours(18);
        State.tutorial.ForgetMessage("#tutFestivals01");
        Top.SaveGame("GameA");
        server!.Broken = "CHECK_ANNOUNCEMENTS";
        PlayAgain();
        server.Broken = null;
        Top.menuHeader.ShopButtonClicked();
        Assert.True(stage.RunUntil(() => Online.festivalInfo is not null, 2 * BackendClient.SecondsBetweenProbes));
        stage.Run(1);
        Assert.False(Top.IsZelvaMessageOpen());
        Top.menuHeader.BackButtonClicked();
        Menu.ReturnToMainMenu();
        stage.Run(1);
        Assert.True(Top.IsZelvaMessageOpen());
    }

    [Fact]
    public void Letters_that_arrive_after_the_player_has_left_come_with_the_next_menu()
    {
        Begin();
        server!.Broken = "CHECK_ANNOUNCEMENTS";
        PlayAgain();
        server.Broken = null;
        Network.Latency = 3;
        stage.Run(1);                       // the menu asks again
        Top.ChangeScene("Lobby", false);
        stage.Run(10);
        Assert.Equal("Lobby", Scene);
        Assert.Equal(default, Online.LastCheckedAnnouncements);
    }

    /// <summary>Each page waits for one answer, with lamps. Meanwhile it doesn't claim to be empty or offline.</summary>
    [Theory, InlineData(.3f), InlineData(1), InlineData(3)]
    public void Every_page_opens_with_the_first_answer(float latency)
    {
        Begin();
        Network.Latency = latency;
        PlayAgain();
        stage.ReadAnnouncements("slow");
        Assert.NotNull(Online.clientOfTheDay);
        foreach (var (page, open, shown) in new (string, Action, string)[]
        {
            ("board", Menu.ViewRondivo, "MartaQuill"),
            ("love rank", Menu.ViewLoveRankLeaderboard, friend),
            ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global), "1st"),
            ("the board again", Menu.onlineLeaderboardInfo.OKButtonClicked, friend),
            ("friends", Menu.ViewFriends, friend),
            ("requests", () => Click("#friendRequests"), Text("#yes")),
            ("friend", () => Menu.ViewFriendInDetail(Online.onlineFriendList[0]), Text("#findThemADate")),
            ("yesterday", () => Click("#yesterday"), Text("#today")),
            ("player", () => Menu.ViewOnlinePlayerInDetail(Online.onlineFriendList[0].id, friend), Text("#bestScore")),
            ("awards", () => stage.Click(stage.Root.Find("Awards")!), Text("#awardsPrefix") + Text("#boardNameMain")),
            ("client of the day", Menu.ViewClientOfTheDay, Text("#play")),
            ("scores", () => stage.Click(stage.Root.Find("Scores")!), "GrannyTurbo"),
            ("festival", Menu.ViewFestival, Text("#notEntered")),
            ("festival board", () => Click("#boardNameFestival"), "GrannyTurbo"),
            ("votes", Menu.ViewYayOrNay, Text("#yonNoCandidateEntry")),
            ("winners", () => Click("#yonWinners"), "1st"),
            ("entry", () => Click("#yonMyEntry"), Text("#yonInvent")),
        })
        {
            now = now.AddMinutes(6);            // expires cached answers
            WaitForAnswer();                    // of a page that refreshes itself
            open();
            bool isOpen = stage.RunUntil(() =>
            {
                Assert.DoesNotContain(stage.Root.GetAllInChildren<Notice>(), notice => notice.Owner.IsActive);
                return !IsLoading && stage.Shows(shown);
            }, latency + 1);
            Assert.True(isOpen, $"{page}: {string.Join(" | ", stage.Texts())}");
        }
    }
}
