/*
 * Opens the pages about boards, friends, requests, profiles and awards against a fake transport
 * whose answers the tests replace. Begin signs in, prepares one good answer for each kind of
 * request and opens the menu; a test then changes answers, or lets the network lose or delay the
 * next one. WaitForPage and stage.Run give the answers time to arrive, while now is the calendar
 * time and is moved separately. Many tests leave a page while a request is under way, because late
 * answers must not change what the player has opened since.
 */
namespace Zelva.Game.Tests;

/// <summary>The screens about other players, with a service that gives odd answers or none.</summary>
public sealed class OtherPlayersScreenTests : OnlineGame
{
    /// <summary>
    /// The name contains markup and a placeholder, so a page that formats or fills in names instead
    /// of showing them would change it.
    /// </summary>
    const string strange = "<b>@playerName</b>", info = """{"bestGlobalScore":1200,"rank":12,"level":200,"onlineScore":{"score":7,"awards":1}}""";

    /// <summary>
    /// The score falls with the rank: rank 1 gets 99000 and rank 2 gets 49500. The rank must not be
    /// 0, since the score is divided by it.
    /// </summary>
    static string Row(string id, string name, int rank) =>
        $$"""{"userId":"{{id}}","userName":"{{name}}","rank":{{rank}},"SCORE":{{99000 / rank}},"COMPATIBILITY":80}""";
    /// <summary>
    /// The number of entries is that of the whole board, and may be far greater than the rows sent:
    /// 60 with two rows, for example.
    /// </summary>
    static string Board(int entries, params string[] rows) => $$"""{"rows":[{{string.Join(",", rows)}}],"entries":{{entries}}}""";

    /// <summary>Signs in a player with one friend, "f", and opens the menu.</summary>
    void Begin(string friendsName = "Bianca77")
    {
        // Tutorials would otherwise stand between the tests and the pages.
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        (State.online.hasFullAccount, State.online.username) = (true, "Lola");
        string avatar = CharacterData.Write(State.player.avatar)!.ToJson();
        // Three dollar signs make three braces the mark for a value, so the single and double
        // braces of the JSON can stay as they are.
        transport["GET_PLAYER_FRIENDS"] = $$$"""
            {"friendsList":{"f":{"displayName":"{{{friendsName}}}","avatar":{"character":{{{avatar}}}},"globalScore":900}},
             "ownData":{"globalScore":800}}
            """;
        transport["inbox"] = $$$"""
            {"messages":[{"extCode":"FriendRequestMessage","messageId":"m",
                "data":{"senderId":"q","displayName":"{{{friendsName}}}","message":"Hello {{{friendsName}}}"}}]}
            """;
        // Both requests get the same rows, so a test that needs to tell the top from the player's
        // surroundings has to replace one of them.
        foreach (string board in (string[])["boardAroundPlayer", "boardTop"]) transport[board] = Board(60, Row("f", friendsName, 1), Row("me", "x", 2));
        transport["GET_PLAYER_INFO"] = info;
        transport["GET_CHARACTER"] = $$$"""{"data":{"character":{{{avatar}}},"personality":{"hobbies":["#interest001","#interest002",""]} } }""";
        transport["GET_PLAYER_AWARDS"] = """{"score":9,"global":[{"tier":0,"count":150,"score":9},{"tier":6,"count":3}]}""";
        transport["GET_REWARD_INFO"] = """{"rewards":[{"rewardList":[{"item":"pearls","amount":10}]}]}""";
        Go("MainMenu");
    }

    OnlineFriend Friend => Online.onlineFriendList[0];
    MainMenuFriendsScreen Friends => Menu.Screen<MainMenuFriendsScreen>();

    /// <summary>All pages, with the calls that open them.</summary>
    (string Page, Action Open)[] Pages =>
    [
        ("board", Menu.ViewRondivo), ("love rank", Menu.ViewLoveRankLeaderboard),
        ("prizes", () => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global)),
        ("friends", Menu.ViewFriends),
        ("requests", () =>
        {
            // The requests are a part of the friends page, which must be open before its button is
            // used.
            Menu.ViewFriends();
            Friends.ViewFriendRequestsClicked();
        }),
        ("friend", () => Menu.ViewFriendInDetail(new() { id = "f", name = strange, character = State.player.avatar })),
        ("player", () => Menu.ViewOnlinePlayerInDetail("p", strange)),
        ("awards", () =>
        {
            Menu.ViewOnlinePlayerInDetail("p", strange);
            WaitForPage();
            // The medal is missing when the profile could not be loaded. The step then ends on the
            // profile, which lets the same list serve the tests with failing answers.
            if (stage.Root.Find("Awards") is { IsActive: true } medal) stage.Click(medal);
        }),
    ];

    [Fact]
    public void Names_and_messages_are_shown_exactly_as_typed()
    {
        Begin(strange);
        foreach (var (page, open) in Pages)
        {
            open();
            WaitForPage();
            // The name may be on show as typed or with its tags escaped. If the markup had been
            // obeyed or the placeholder filled in, neither form would be found.
            Assert.True(stage.Shows(strange) || stage.Shows(ToolBox.EscapeTags(strange)), $"{page}: {string.Join(" | ", stage.Texts())}");
            // The prizes lie over the menu and have no Back, so they are closed here before the
            // next page opens.
            if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Click("#ok");
        }
    }

    /// <summary>No answer, half an answer, an error, or an expired session: loading ends, and the player can go back.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("""{"data":{"ro""")]
    [InlineData("""{"data":{},"errors":{"ERROR":"soup"}}""")]
    [InlineData("""{"data":{},"errors":{"authentication":"signed-out"}}""")]
    public void No_page_is_stuck_when_the_service_fails(string? answer)
    {
        Begin();
        string[] requests =
        [
            "GET_PLAYER_FRIENDS", "inbox", "boardAroundPlayer", "boardTop", "GET_PLAYER_INFO",
            "GET_CHARACTER", "GET_PLAYER_AWARDS", "GET_REWARD_INFO", "connect",
        ];
        // Replaced only after Begin, so the menu opens normally and the failures meet the pages.
        // Signing in again with connect fails as well, so an expired session cannot be repaired on
        // the way.
        foreach (string kind in requests) transport.Say(kind, answer);
        foreach (var (page, open) in Pages)
        {
            now = now.AddMinutes(1);
            open();
            Assert.True(stage.RunUntil(() => !IsLoading, 30), page);
            if (Menu.onlineLeaderboardInfo.Owner.ActiveSelf) Click("#ok");
            // A page can lie over another, as the awards do over a profile, so Back is clicked
            // until none is left.
            while (stage.Root.Find("Back") is { IsActive: true } back)
            {
                stage.Click(back);
                stage.Run(.2f);
            }
            Assert.True(stage.Shows(Text("#modeRegular")), page);
        }
    }

    [Fact]
    public void What_was_asked_before_no_longer_matters()
    {
        Begin();
        // The delay meets the first player's request. The second player's answer arrives in time,
        // and the late one comes within the 25 s, when it must be ignored.
        Network.Next = NetworkFailure.Late;
        Menu.ViewOnlinePlayerInDetail("p", "Papageno");
        Menu.ViewOnlinePlayerInDetail("h", "Hilde");
        stage.Run(25);
        Assert.True(stage.Shows("Hilde") && stage.Shows("12th") && !stage.Shows("Papageno"));

        Menu.ViewFriendInDetail(Friend);
        WaitForPage();
        // The same for the two days of a friend: yesterday's list arrives after today's was
        // chosen.
        Network.Next = NetworkFailure.Late;
        Click("#yesterday");
        Click("#today");
        stage.Run(25);
        Assert.True(stage.Shows(GameText.Fill("#friendBestDatesToday", ("playerName", "Bianca77"))));
        Assert.True(stage.Shows("Lola"));       // from today's list

        // A player who leaves during the download of the friend stays where they are.
        transport["boardAroundPlayer"] = Board(60, Row("f", "Bianca77", 1));
        State.player.levelAndProgress = 30;
        var page = Menu.Screen<MainMenuFriendDetailScreen>();
        page.PlayButtonClicked();
        // Play starts a download, and the player opens the editor before it ends. Its arrival must
        // not pull them into a date.
        Menu.EditAvatarButtonClicked();
        stage.Run(3);
        Assert.True(Menu.customiseCharacterFlow.Owner.IsActive);
        Menu.customiseCharacterFlow.Cancel();
        page.PlayButtonClicked();
        page.Back();
        stage.Run(3);
        Assert.Equal("MainMenu", Scene);
        // After going back, the arriving friend must not remain as the next client either.
        Assert.Null(Top.CurrentOnlineClient);
    }

    #region Leaderboards

    /// <summary>
    /// A rank falls into a tier by its share of the entries: 5 of 20 is 25% and still tier 1, while
    /// 6 of 20 is 30% and tier 2. Rank 3 of 20 would be 15%, but it is in the best tier all the
    /// same. A rank beyond the number of entries, 21 of 20, gets the last tier.
    /// </summary>
    [Theory]
    [InlineData(1, 20, 0), InlineData(3, 20, 0), InlineData(100, 1000, 0)]
    [InlineData(5, 20, 1), InlineData(6, 20, 2)]
    [InlineData(11, 20, 3), InlineData(21, 20, 3), InlineData(4, 5, 3)]
    public void The_best_tenth_quarter_and_half_have_their_bookmarks(int rank, int entries, int tier) =>
        Assert.Equal(tier, UILeaderboardTier.Of(rank, new() { entries = entries }));

    [Fact]
    public void A_server_may_draw_the_line_elsewhere()
    {
        Begin();
        string rewards = string.Join(",", Enumerable.Repeat("""{"rewardList":[{"item":"pearls","amount":1}]}""", 6));
        transport["GET_REWARD_INFO"] = $$"""{"rewards":[{{rewards}}],"tiers":[15,25,60]}""";
        Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global);
        WaitForPage();
        // A limit with a text of its own keeps it, as 25 does. The others are written from their
        // number, and the usual 50 is gone.
        Assert.True(stage.Shows("Top 15%") && stage.Shows(Text("#top25Perc")) && stage.Shows("Top 60%") && !stage.Shows(Text("#top50Perc")));

        OnlineBoardInfo? board = null;
        transport["boardTop"] = """{"rows":[],"entries":100,"tiers":[15,25,60]}""";
        Online.GetHighscoreData(OnlineHighscoreTableType.Global, "", 3, OnlineHighscoreRequestType.TopOfBoard, now, (_, _, info) => board = info);
        stage.Run(.5f);
        // With 100 entries the rank is the percentage, so each limit can be checked on both sides:
        // 15 is still in the first tier and 16 is not, 60 is in the third and 61 is not.
        Assert.Equal([0, 1, 2, 3], new[] { 15, 16, 60, 61 }.Select(rank => UILeaderboardTier.Of(rank, board!)));
    }

    [Fact]
    public void A_board_can_be_turned_to_its_top_and_back()
    {
        Begin();
        Menu.ViewRondivo();
        WaitForPage();
        Assert.Null(Sort);                  // no button: the page shows the whole leaderboard
        // Two rows from the middle of 900 do not show the whole board, so now there is a top to
        // turn to.
        transport["boardAroundPlayer"] = Board(900, Row("a", "EpisodeOne", 499), Row("me", "x", 500));
        Menu.ViewRondivo();
        WaitForPage();
        transport["boardTop"] = Board(900, Row("f", "Bianca77", 1));
        stage.Click(Sort!);
        WaitForPage();
        Assert.True(stage.Shows("Bianca77") && !stage.Shows("Lola"));
        stage.Click(Sort!);
        WaitForPage();
        Assert.True(stage.Shows("Lola"));
        // The transport gives no answer at all, and 12 s are enough for the client to give up.
        transport.Say("boardTop", null);
        stage.Click(Sort!);
        stage.Run(12);
        Assert.True(stage.Shows("Lola") && Sort is not null);       // no answer, so the old page stays

        // The connection can be made again, and 20 s pass before the next page is asked for.
        transport["connect"] = """{"userId":"me"}""";
        stage.Run(20);
        stage.Click("Lola");
        WaitForPage();
        Click("#seeOwnDates");
        WaitForPage();
        Assert.True(stage.Shows(Text("#portrait")));
        // The way back has two steps, from the player's own dates to the profile and from there to
        // the board. The short run between them lets the first page change end.
        stage.Click(stage.Root.Find("Back")!);
        stage.Run(.4f);
        stage.Click(stage.Root.Find("Back")!);
        Assert.True(stage.Shows(Text("#boardNameMain")));
    }

    /// <summary>
    /// A hidden button counts as none, so the tests need not know whether it was removed or only
    /// switched off.
    /// </summary>
    GameObject? Sort => Menu.Screen<MainMenuLeaderboardScreen>().Owner.Find("Sort") is { IsActive: true } button ? button : null;

    #endregion

    [Fact]
    public void A_number_that_cannot_be_loaded_is_unknown_and_not_0()
    {
        Begin();
        transport.Refuse("GET_PLAYER_INFO", """{"ERROR":"soup"}""");
        Menu.ViewOnlinePlayerInDetail("f", "Bianca77");
        stage.Run(.5f);
        // A refused number is shown with the sign for unknown. A 0 would look like a real love
        // rank.
        Assert.True(stage.Shows($"{Text("#loveRank")} {Medal.Unknown}"));
    }

    [Fact]
    public void Awards_are_asked_for_once_and_again_after_a_failure()
    {
        Begin();
        Menu.ViewOnlinePlayerInDetail("p", "Papageno");
        WaitForPage();
        Assert.True(stage.Shows(Text("#awardCountOne")));
        transport.Refuse("GET_PLAYER_AWARDS", """{"ERROR":"soup"}""");
        // This turn shows the awards and fails, and the next goes back to the front, so that the
        // third can ask again.
        Turn();
        Assert.True(stage.Shows(Text("#highscoreTableError")));
        Turn();
        transport["GET_PLAYER_AWARDS"] = """{"score":9,"global":[{"tier":0,"count":150,"score":9}],"friends":[{"tier":0,"count":1}]}""";
        Turn();
        // The count of 150 is shown as 99+, and the 9 points follow as +9.
        Assert.True(stage.Shows("1st 99+ +9"));
        Turn();
        Turn();
        // The profile's front also uses this request, so only those for the full awards are
        // counted: the one that failed and the one that succeeded. The two turns after that ask
        // for nothing.
        Assert.Equal(2, transport.Asked.Count(asked => asked.Kind == "GET_PLAYER_AWARDS" && asked.Attributes["scoreOnly"]!.Text == "no"));
        stage.Click(stage.Root.Find("Previous awards")!);
        Assert.True(stage.Shows(Text("#noAwards")));        // invalid: first places without dates

        void Turn()
        {
            stage.Click(stage.Root.Find("Awards")!);
            stage.Run(.3f);
            WaitForPage();
        }
    }

    [Fact]
    public void A_page_that_was_left_while_it_turned_shows_its_front_to_the_next()
    {
        Begin();
        Menu.ViewOnlinePlayerInDetail("p", "Papageno");
        stage.Run(1);
        stage.Click(stage.Root.Find("Awards")!);
        // No time passes between the two clicks, so the page is left in the middle of its turn.
        // The next profile uses the same page and must not begin on its back.
        stage.Click(stage.Root.Find("Back")!);
        Menu.ViewOnlinePlayerInDetail("h", "Hilde");
        stage.Run(1);
        Assert.True(stage.Shows(Text("#bestScore")));
    }

    /// <summary>All pages share one message that tells why they are empty.</summary>
    [Fact]
    public void A_board_that_was_left_no_longer_takes_the_line_from_another_page()
    {
        Begin();
        (State.online.hasFullAccount, State.online.username) = (false, "");
        // The lost request belongs to the board, which is left before the client notices. Its
        // failure comes during the 20 s below, when the friends page needs the shared message for
        // its own text.
        Network.Next = NetworkFailure.Lost;
        Menu.ViewRondivo();
        stage.Run(.5f);
        stage.Click(stage.Root.Find("Back")!);
        Menu.ViewFriends();
        WaitForPage();
        Assert.True(stage.Shows(Text("#createAccount")));
        stage.Run(20);
        Assert.True(stage.Shows(Text("#createAccount")));
    }

    [Fact]
    public void A_request_that_got_lost_can_be_sent_again()
    {
        Begin();
        Menu.ViewOnlinePlayerInDetail("p", "Papageno");
        stage.Run(1);
        Network.Next = NetworkFailure.Lost;
        Click("#askToBeFriends");
        stage.Run(.5f);
        stage.Click(stage.Root.Find("Awards")!);
        // The request runs out while the front of the page is turned away, so the button has to
        // recover without being seen.
        stage.Run(11);
        stage.Click(stage.Root.Find("Awards")!);
        stage.Run(.6f);
        var button = Menu.Screen<MainMenuOnlinePlayerDetailScreen>().Owner.GetAllInChildren<TicketButton>().Single(button => button.Owner.IsActive);
        // The button must have its first text again and also its full height, since a button that
        // stayed shrunk could not be used.
        Assert.Equal((Text("#askToBeFriends"), 1), (button.Text, MathF.Round(button.Owner.Scale.Y)));
    }

    void OpenRequests()
    {
        Begin();
        Menu.ViewFriends();
        WaitForPage();
        Friends.ViewFriendRequestsClicked();
        WaitForPage();
    }

    /// <summary>
    /// Accepts the waiting request and returns without waiting for the answer, so that a test can
    /// stay on the page or leave it. The request itself carries the name Bianca77, so Zoe can only
    /// come from the friends list loaded afterwards.
    /// </summary>
    void AcceptZoe()
    {
        OpenRequests();
        transport["ACCEPT_FRIEND_REQUEST"] = "{}";
        transport["GET_PLAYER_FRIENDS"] = """{"friendsList":{"f":{"displayName":"Bianca77"},"q":{"displayName":"Zoe"}}}""";
        Click("#yes");
    }

    [Fact]
    public void Whoever_was_accepted_is_among_the_friends_at_once()
    {
        AcceptZoe();
        WaitForPage();
        Click("#modeFriends");
        WaitForPage();
        Assert.True(stage.Shows("Zoe"));
    }

    [Fact]
    public void Whoever_was_accepted_on_the_way_out_joins_the_friends_a_little_later()
    {
        AcceptZoe();
        stage.Click(stage.Root.Find("Back")!);
        Menu.ViewFriends();
        // The page opens with the friends known so far, and the new one appears when the list has
        // been loaded again, without another click.
        Assert.False(stage.Shows("Zoe"));
        WaitForAnswer(2);
        Assert.True(stage.Shows("Zoe"));
    }

    [Fact]
    public void A_page_that_found_no_line_opens_as_soon_as_there_is_one()
    {
        Begin();
        foreach (var open in new Action[] { Menu.ViewRondivo, Menu.ViewFriends, Menu.ViewLoveRankLeaderboard })
        {
            Network.State = FlakyTransport.ServiceState.Offline;
            // Going offline is noticed only when a request fails, so one is made before the page
            // opens.
            Online.GetFriendsList(null, false);         // notices it
            WaitForAnswer();
            open();
            WaitForPage();
            Assert.False(stage.Shows("Bianca77"));
            Network.State = FlakyTransport.ServiceState.Fine;
            // The client looks for the service at intervals. One second more than an interval
            // makes sure that a probe has found it, and the open page must then load by itself.
            stage.Run(BackendClient.SecondsBetweenProbes + 1);
            WaitForPage();
            Assert.True(stage.Shows("Bianca77"));
        }
    }

    [Fact]
    public void Friends_are_sorted_at_once()
    {
        Begin();
        Menu.ViewFriends();
        WaitForPage();
        // Forgets the requests that opened the page, so that the check below sees only what
        // sorting causes. The list is at hand and needs no answer.
        transport.Asked.Clear();
        now = now.AddMinutes(1);
        // By score the friend's 900 comes before the player's 800.
        Assert.Equal(["Bianca77", "Lola"], Names());
        Friends.SortFriendsByName();
        Assert.Equal(["Lola", "Bianca77"], Names());        // the player comes first
        Assert.Empty(transport.Asked);

        string[] Names() => [.. stage.Texts().Where(text => text is "Bianca77" or "Lola").Distinct()];
    }

    [Fact]
    public void A_request_that_arrives_while_the_page_is_open_joins_the_others()
    {
        OpenRequests();
        transport["ACCEPT_FRIEND_REQUEST"] = "{}";
        Click("#yes");
        transport["inbox"] = """{"messages":[{"extCode":"FriendRequestMessage","messageId":"n","data":{"senderId":"z","displayName":"Zoe"}}]}""";
        // Both clocks move on by 32 s: now for the calendar time, and the stage's for what happens
        // on the page.
        now = now.AddSeconds(32);
        stage.Run(32);
        // The new answer holds only Zoe, yet the line about the accepted request stays, so new
        // requests are added and the page is not built anew.
        Assert.True(stage.Shows("Zoe") && stage.Shows(Text("#friendRequestAccepted")));
        stage.Save("out/requests-later.png");
    }

    [Fact]
    public void A_rude_request_is_sent_politely_and_a_friend_can_be_taken_out_again()
    {
        Begin();
        // This answer is given for whatever is searched, so the name typed matters only for
        // whether a request is sent at all.
        transport["FIND_PLAYERS"] = """{"playerList":[{"Id":"z","displayName":"Zoe"}]}""";
        Menu.ViewFriends();
        WaitForPage();
        Click("#addFriend");
        Search("lola");
        // Lola is the player, and the different capital does not hide it.
        Assert.DoesNotContain("FIND_PLAYERS", transport.Kinds);       // the player's name
        Search("zoe");
        Search("lola");
        Assert.False(stage.Shows(Text("#sendFriendRequest")));   // or it would go to Zoe
        Search("zoe");
        stage.Click(Text("#friendRequestMessage02"));
        // Adds a banned word in capitals to the suggested message. The message sent must be the
        // suggestion alone, so the word is found in either case and its space goes too.
        stage.Type(" " + GameContext.Current.Content.ReadText("Data/bannedWords.txt")!.Split("\r\n")[0].ToUpperInvariant());
        Click("#sendFriendRequest");
        WaitForPage();
        Assert.Equal(Text("#friendRequestMessage02"), transport.Last("FRIEND_REQUEST")["message"]!.Text);

        Click("#modeFriends");
        stage.Click(stage.Root.Find("Remove")!);
        stage.Run(1);
        Click("#yes");
        stage.Run(1);
        Assert.Equal("f", transport.Last("REMOVE_FRIEND")["userId"]!.Text);
        // The removed friend was the only one, so the page changes to its text for having none.
        Assert.True(stage.Shows(Text("#friendsNoFriends")));

        void Search(string name)
        {
            var field = Friends.Owner.GetAllInChildren<TextField>().First();
            field.Text = name;
            stage.Click(stage.Root.Find("Search for player")!);
            // Waits for the answer, so that the next step meets the result of this search and not
            // of the one before.
            WaitForPage();
        }
    }
}
