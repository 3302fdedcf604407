using System.Net;

namespace Zelva.Game.Tests;

/// <summary>Requests of the game, and how it reads the answers.</summary>
public sealed class RequestTests : OnlineGame
{
    public RequestTests() => SignIn();

    const string unwell = """{"ERROR":"no"}""";
    static long Time(int day, int hour = 0, int month = 1) => new DateTimeOffset(2019, month, day, hour, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    static string Names<T>(IEnumerable<T>? items, Func<T, object?> name) => items is null ? "none" : string.Join(",", items.Select(name));

    static string Values(OnlineReward reward) => Names(reward.rewardValueList, value => value.item + value.amount);

    static string Person() => CharacterData.Write(CreateCharacters.CreateDefaultCharacter(1, 0))!.ToJson();

    [Theory]
    [InlineData(OnlineHighscoreTableType.Global, "", "GLO.WEEK.1546819200000")]
    [InlineData(OnlineHighscoreTableType.Friends, "ann", "FRIENDS.DAY.1547337600000.ID.ann")]
    [InlineData(OnlineHighscoreTableType.ClientOfTheDay, "", "COTD.DAY.1547337600000")]
    [InlineData(OnlineHighscoreTableType.Festival, "", "FESTIVAL.DAY.1547393400000")]
    [InlineData(OnlineHighscoreTableType.LoveRank, "", "LOVE_RANK")]
    [InlineData(OnlineHighscoreTableType.Friends, "", null)]
    [InlineData(OnlineHighscoreTableType.Global, "ann", null)]
    [InlineData(OnlineHighscoreTableType.YayOrNay, "", null)]
    public void Every_board_has_its_name(OnlineHighscoreTableType table, string partition, string? board)
    {
        transport["boardAroundPlayer"] = """{"rows":[],"entries":0}""";
        var sunday = new DateTime(2019, 1, 13, 15, 30, 0);
        Assert.Equal($"{board is not null}", Hear(said => Online.GetHighscoreData(table, partition, 30, sunday, (success, _, _) => said($"{success}"))));
        Assert.Equal(board, transport.Asked.FirstOrDefault().Attributes?["board"]?.AsString);
    }

    [Fact]
    public void A_board_without_the_player_is_read_from_its_top()
    {
        string Board(OnlineHighscoreRequestType type, OnlineHighscoreTableType table = OnlineHighscoreTableType.Global)
        {
            string owner = table == OnlineHighscoreTableType.Friends ? "ann" : "";
            return Hear(said => Online.GetHighscoreData(table, owner, 3, type, now, (success, rows, info) =>
                said($"{success} {Names(rows, row => row.name + row.rank)} {info?.entries}")));
        }
        transport.Refuse("boardAroundPlayer", unwell);
        transport["boardTop"] = """
            {"entries":9,"player":{"userId":"me","userName":"Me","rank":8},
             "rows":[{"userId":"a","userName":"Ann","rank":1,"SCORE":5},{"oops":1},{"userId":"me","userName":"Me","rank":2,"SCORE":"x"}]}
            """;
        Assert.Equal("True Ann1,Me2,Me8 9", Board(OnlineHighscoreRequestType.Any));
        Assert.Equal("False none ", Board(OnlineHighscoreRequestType.AroundPlayer));
        transport["boardAroundPlayer"] = """{"entries":1,"rows":[{"userId":"me","userName":"Me","rank":1,"SCORE":44}]}""";
        Assert.Equal("True Me1 1", Board(OnlineHighscoreRequestType.AroundPlayer, OnlineHighscoreTableType.LoveRank));
        Assert.Equal(44, Online.LoveRank);

        transport.Refuse("boardTop", """{"leaderboardShortCode":"NO_ENTRY"}""");
        Assert.Equal("True none ", Board(OnlineHighscoreRequestType.TopOfBoard));
        transport.Refuse("boardTop", """{"leaderboardShortCode":"INVALID"}""");
        Assert.Equal("False none ", Board(OnlineHighscoreRequestType.TopOfBoard));
        Assert.Equal("True none ", Board(OnlineHighscoreRequestType.TopOfBoard, OnlineHighscoreTableType.Friends));
    }

    [Theory, InlineData("closed", true), InlineData("no", false)]
    public void A_couple_that_came_too_late_is_not_sent_again(string error, bool isSettled)
    {
        Online.clientOfTheDay = new() { date = now.Date };
        transport.Refuse("COTD_SCORE", $$"""{"ERROR":"{{error}}"}""");
        Assert.Equal($"{isSettled} False", Hear(said => Online.SendClientOfTheDayHighscore(900, 70, (success, isBest, _) => said($"{success} {isBest}"))));
    }

    [Fact]
    public void Friends_are_kept_known_and_forgotten_when_there_are_none()
    {
        string Friends() => Hear(said => Online.GetFriendsList((success, friends) =>
            said($"{success} {Names(friends, friend => $"{friend.name} {friend.character?.firstName} {friend.dailyDateStatus}")}"), false));
        transport["GET_PLAYER_FRIENDS"] = """
            {"friendsList":{"a":{"displayName":"Ann","takenOnDate":true,"avatar":{
                "character":{"firstName":"x","genderNumber":77},
                "personality":{"hobbies":["#interest001","Buy my book!"]},
                "player":{"firstName":"Anna","lastName":"Bell"}}},"b":7},
             "ownData":{"globalScore":12}}
            """;
        Assert.Equal("True Ann Anna Taken", Friends());
        var own = Online.PlayersOnlinePlayer;
        Assert.Equal((12, "Ada Hill", "Ada"), (own.globalScore, own.name, own.character!.firstName));
        var ann = Online.onlineFriendList[0];
        ann.character!.speechPitch = 7;
        transport["GET_PLAYER_FRIENDS"] = """
            {"friendsList":{"a":{"displayName":"Annie","takenOnDate":false,
                "avatar":{"character":{"genderNumber":1},"player":{"firstName":"Annika"}}}}}
            """;
        Assert.Equal("True Annie Annika NotTaken", Friends());
        Assert.Equal((ann, 1, 7), (Online.onlineFriendList[0], ann.character.genderNumber, ann.character.speechPitch));
        transport["GET_PLAYER_FRIENDS"] = """{"friendsList":{"a":{"avatar":{"character":{"genderNumber":0},"player":{"firstName":"Anna"}}}}}""";
        Assert.Equal("True Annie Anna NotTaken", Friends());
        Assert.Equal((0, CharacterType.OnlineFriend), (ann.character!.genderNumber, ann.character.characterType));
        Assert.Equal(["#interest001", "", ""], ann.character.Personality.hobbies);
        Assert.Same(ann, Online.GetOnlineFriendForCharacter(ann.character));

        transport["GET_CHARACTER"] = """{"data":{"personality":{"goodHabit":"#goodHabit01","occupation":{"occupationKey":"#occupation001"}}}}""";
        Assert.Equal("True", Hear(said => Online.GetCharacterForOnlineFriend(ann, OnlineCharacterDataFlags.Personality, success => said($"{success}"))));
        Assert.Equal(("Anna", "#goodHabit01"), (ann.character.firstName, ann.character.personality!.goodHabit));
        Assert.Equal("#occupation001", ann.character.occupation!.occupationKey);
        transport["GET_CHARACTER"] = """{"data":{"character":{"firstName":"Zoe","version":"99.1"}}}""";
        Assert.Equal("False", Hear(said => Online.GetCharacterForOnlineFriend(ann, (OnlineCharacterDataFlags)3, success => said($"{success}"))));
        Assert.Equal("Anna", ann.character.firstName);

        transport["GET_PLAYER_FRIENDS"] = """{"friendsList":{"c":{"displayName":"Cem"}}}""";
        Assert.Equal("True Cem  Unknown", Friends());
        transport["GET_PLAYER_FRIENDS"] = "{}";
        Assert.Equal("False none", Friends());
        transport.Refuse("GET_PLAYER_FRIENDS", """{"ERROR":"empty-document"}""");
        Assert.Equal("True ", Friends());
    }

    [Fact]
    public void Requests_of_one_player_are_one_and_go_when_they_are_answered()
    {
        string Inbox() => Hear(said => Online.GetFriendRequests((success, requests) =>
            said($"{success} {Names(requests, request => request.messageId + request.name)}"), false));
        string Answer(bool accept) => Hear(said => Online.AcceptOrRejectFriendRequest("a", "1", accept, result => said($"{result}")));
        transport.Refuse("inbox", unwell);
        Assert.Equal("False none", Inbox());
        transport["inbox"] = """
            {"messages":[{"extCode":"Other"},{"extCode":"FriendRequestMessage","messageId":"0"},
                {"extCode":"FriendRequestMessage","messageId":"1","data":{"senderId":"a","displayName":"Ann"}},
                {"extCode":"FriendRequestMessage","messageId":"2","data":{"senderId":"a"}}]}
            """;
        Assert.Equal("True 1Ann", Inbox());
        Assert.Equal("True 1Ann", Inbox());
        Assert.Equal("inbox inbox", transport.Kinds);      // cached for 30 seconds
        now = now.AddSeconds(31);
        transport["inbox"] = """
            {"messages":[{"extCode":"FriendRequestMessage","messageId":"5","data":{"senderId":"b","displayName":"Bo"}},
                {"extCode":"FriendRequestMessage","messageId":"1","data":{"senderId":"a","displayName":"Ann"}}]}
            """;
        Assert.Equal("True 5Bo,1Ann", Inbox());      // the newest first
        now = now.AddSeconds(31);                     // the request was declined elsewhere, then sent again
        transport["inbox"] = """{"messages":[{"extCode":"FriendRequestMessage","messageId":"3","data":{"senderId":"a","displayName":"Ann"}}]}""";
        Assert.Equal("True 3Ann", Inbox());
        transport.Refuse("ACCEPT_FRIEND_REQUEST", unwell);
        Assert.Equal("UnknownError", Answer(true));
        Assert.Single(Online.onlineFriendRequestList);
        transport.Asked.Clear();
        Inbox();
        Assert.Equal("inbox", transport.Kinds);            // it may have been accepted nevertheless
        transport.Refuse("DECLINE_FRIEND_REQUEST", """{"ERROR":"player-deleted"}""");
        Assert.Equal("PlayerDeleted", Answer(false));
        Assert.Empty(Online.onlineFriendRequestList);
    }

    [Fact]
    public void Other_players_are_found_by_name_and_shown_with_what_is_known()
    {
        string Find(string name) => Hear(said => Online.FindPlayerByName(name, (success, id, called) => said($"{success} {id} {called}")));
        transport["FIND_PLAYERS"] = """{"playerList":[{"Id":"a","displayName":"Ann"},{"Id":"b"}]}""";
        Assert.Equal("True a Ann", Find("ANN"));
        Assert.Equal("ann", transport.Last("FIND_PLAYERS")["userName"]!.Text);
        transport["FIND_PLAYERS"] = """{"playerList":[]}""";
        Assert.Equal("True  ", Find("ann"));
        Assert.Equal("False  ", Find(""));

        transport["GET_PLAYER_INFO"] = """{"rank":4,"friendStatus":"you-declined","onlineScore":{"score":9}}""";
        Assert.Equal("-1 4 9 -1 Declined", Hear(said => Online.GetOnlinePlayerInfo("a", (_, info) =>
            said($"{info!.level} {info.currentGlobalRank} {info.onlineLoveScore} {info.onlineAwardCount} {info.friendRequestResult}"))));
        transport["GET_PLAYER_AWARDS"] = """{"score":30,"yon":[{"tier":2,"count":1},{"tier":0},{"count":5},{"tier":1,"score":7}]}""";
        string Awards() => Hear(said => Online.GetOnlinePlayerAwardHistory("me", false, (_, history) =>
            said(Names(history!.awardDict, board => $"{board.Key}:{Names(board.Value, award => award.tier)}"))));
        Assert.Equal("yon:0,1,2", Awards());
        Assert.Equal(30, Online.LoveRank);
        transport["GET_PLAYER_AWARDS"] = """{"score":0,"yon":[{"tier":2}]}""";
        Assert.Equal("", Awards());
    }

    [Theory]
    [InlineData("content:News/{0}", true)]
    [InlineData("content:Art/../News/{0}", false)]
    public void A_server_can_only_name_the_games_own_news_pictures(string path, bool isFound)
    {
        FakeWeb.Use(_ => (HttpStatusCode.NotFound, []));
        OnlineNewsImagesHelper.newsImagePath = path;
        OnlineNewsImagesHelper.DownloadImage("01-02.jpg");
        stage.Run(.2f);
        Assert.Equal(isFound, OnlineNewsImagesHelper.GetImage("01-02.jpg") is not null);
    }

    [Fact]
    public void News_and_rewards_are_read_as_far_as_they_can_be()
    {
        var pictures = new List<string>();
        FakeWeb.Use(request =>
        {
            pictures.Add(request.RequestUri!.AbsoluteUri);
            return (HttpStatusCode.OK, pictures.Count == 1 ? SKImage.Create(new(3, 2)).Encode().ToArray() : "no picture"u8.ToArray());
        });
        transport["CHECK_ANNOUNCEMENTS"] = """
            {"answerId":"7","loveRank":0,"festival":true,"news-image-path":"https://news.example/{0}?x","board-changes":[],
             "new-rewards":[{
                "r1":{"type":"global","rank":2,"rewards":[{"item":"pearls","amount":3},{"amount":1}],"reward":{"item":"coins"}},
                "r2":{"reward":{"item":"coins","amount":5}},"r3":7}],
             "news-list":[{"title":"Fair","text":["one",2,"three"],"images":{"0":"a b.png","2":"../c","x":"d"}}]}
            """;
        string Ask() => Hear(said => Online.CheckForAnnouncements(9, true, (success, it) =>
        {
            string rewards = Names(it?.rewardList, reward => reward.type + Values(reward));
            string news = Names(it?.newsList, item => Names(item.zelvaTextList, text => text));
            said($"{success} {rewards} {news} {Names(it?.leaderboardChangeList, _ => 1)}");
        }));
        Assert.Equal("True globalpearls3,1,coins5 one,three none", Ask());
        Assert.Equal((0, OnlineFestivalStatus.InProgress, now), (Online.LoveRank, Online.FestivalStatus, Online.LastCheckedAnnouncements));
        Assert.Equal(["https://news.example/a%20b.png?x", "https://news.example/..%2Fc?x"], pictures);
        Assert.Equal(3, OnlineNewsImagesHelper.GetImage("a b.png")!.Width);
        Assert.Null(OnlineNewsImagesHelper.GetImage("../c"));

        transport["CHECK_ANNOUNCEMENTS"] = "{}";
        Assert.Equal("True none none none", Ask());
        Assert.Equal(OnlineFestivalStatus.InProgress, Online.FestivalStatus);
        transport.Refuse("CHECK_ANNOUNCEMENTS", unwell);
        Assert.Equal("False none none none", Ask());

        transport["CHECK_SHOP_SALE"] = """{"items":[{"shopKey":"pearls1","discount":20.5}]}""";
        string Sales() => Hear(said => Online.CheckForShopSales((success, sales) =>
            said($"{success} {Names(sales, sale => sale.shopKey + 2 * sale.discountPercent)}")));
        Assert.Equal("True pearls141", Sales());
        transport["CHECK_SHOP_SALE"] = "{}";
        Assert.Equal("True none", Sales());
        transport["GET_REWARD_INFO"] = """{"rewards":[{"rewardList":[{"item":"pearls","amount":10}]},{}]}""";
        Assert.Equal("pearls10,", Hear(said =>
            Online.GetRewardInfo(OnlineHighscoreTableType.Friends, now, (_, tiers) => said(Names(tiers, Values)))));
        Assert.Equal("", transport.Last("GET_REWARD_INFO")["leaderboard"]!.Text);
    }

    [Fact]
    public void A_reward_is_paid_once_however_often_the_answer_is_heard_or_lost()
    {
        transport["CHECK_ANNOUNCEMENTS"] = """{"answerId":"7","new-rewards":[{"r":{"type":"freebie","reward":{"item":"coins","amount":1000}}}]}""";
        uint before = State.player.coins;
        void Open()
        {
            now += TimeSpan.FromMinutes(6);
            Go("MainMenu");
            stage.Run(12);
        }
        Network.Next = NetworkFailure.Lost;
        Open();
        Assert.Equal(before, State.player.coins);
        stage.Run(20);
        Network.Next = NetworkFailure.Twice;
        Open();
        Assert.Equal(before + 1000, State.player.coins);
        Open();                                      // the service has no confirmation yet, and repeats the reward
        Assert.Equal(before + 1000, State.player.coins);
        Assert.Equal("7", transport.Last("CHECK_ANNOUNCEMENTS")["received"]!.Text);
        Assert.True(SaveHelper.LoadGame(Top.LoadedFilename == "" ? "Temp" : Top.LoadedFilename, out var saved));
        Assert.Equal((before + 1000, "7"), (saved!.gameState.player.coins, saved.gameState.online.lastAnswerId));

        // On a full disk nothing is saved, so no more rewards are accepted: the service would drop those that are in no save.
        transport["CHECK_ANNOUNCEMENTS"] = """{"answerId":"8","new-rewards":[{"r":{"type":"freebie","reward":{"item":"coins","amount":1000}}}]}""";
        storage.IsFull = true;
        Open();
        Open();
        Assert.Equal("7", transport.Last("CHECK_ANNOUNCEMENTS")["received"]!.Text);
        storage.IsFull = false;
        Top.SaveGame();
        Open();
        Assert.Equal("8", transport.Last("CHECK_ANNOUNCEMENTS")["received"]!.Text);
    }

    [Theory]
    [InlineData("""{"version":"1.2","seed":5}""", "Success 5 0 False no lines")]
    [InlineData("""
        {"version":"1.2","seed":5,"rank":3,"replay":true,"character":"{","introText":"[{\"character\":\"client\",\"text\":\"Hm\"}]"}
        """, "Success 5 3 True Hm")]
    [InlineData("""{"version":"1.2","introText":"[{}]"}""", "Success 0 0 False no lines")]
    [InlineData("""{"version":"99.1"}""", "VersionOutOfDateError none")]
    [InlineData("""{"version":"soon"}""", "UnknownError none")]
    [InlineData("{}", "UnknownError none")]
    public void The_client_of_the_day_is_the_one_of_the_day_asked_for(string answer, string expected)
    {
        transport["GET_COTD"] = answer;
        var asked = now;
        Assert.Equal(expected, Hear(said =>
        {
            Online.GetClientOfTheDayData(result => said($"{result} {Describe(Online.clientOfTheDay)}"));
            now += TimeSpan.FromHours(12);
        }));
        if (Online.clientOfTheDay is { } today) Assert.Equal(asked.Date, today.date);

        static string Describe(OnlineClientOfTheDayInfo? day)
        {
            if (day is null) return "none";
            string intro = day.introTextArray is { } lines ? Names(lines, line => line.text) : "no lines";
            return $"{day.seed} {day.playerRank} {day.canReplay} {intro}";
        }
    }

    [Fact]
    public void A_festival_is_asked_for_when_its_challenge_is_over()
    {
        string Festival() => Hear(said => Online.GetFestivalInfo(result => said($"{result} {Online.festivalInfo?.challengeMode}")));
        now = new(2019, 3, 9, 12, 0, 0, DateTimeKind.Utc);
        string Record(string version) => $$"""
            {"version":"{{version}}","festival":{"start":{{Time(8, month: 3)}},"end":{{Time(22, month: 3)}},
                "challengeStart":{{Time(8, month: 3)}},"challengeEnd":{{Time(12, month: 3)}},"challenge":"bonusTime","festivalIndex":2} }
            """;
        transport["GET_CURRENT_FESTIVAL"] = "{}";
        Assert.Equal("UnknownError ", Festival());
        transport["GET_CURRENT_FESTIVAL"] = Record("1.2");
        Assert.Equal("Success BonusTime", Festival());
        Festival();
        Assert.Equal(2, transport.Asked.Count);
        transport["FESTIVAL_SCORE"] = """{"newScore":30}""";
        Assert.Equal("True 0 30 -1", Hear(said => Online.SendFestivalHighscore(30, (success, result) =>
            said($"{success} {result!.previousTotal} {result.newTotal} {result.newRank}"))));
        Assert.Equal(Time(8, month: 3), transport.Last("FESTIVAL_SCORE")["DAY"]!.AsInt64);

        now += TimeSpan.FromDays(3);
        transport["GET_CURRENT_FESTIVAL"] = Record("99.0");
        Assert.Equal("VersionOutOfDateError BonusTime", Festival());
        transport.Asked.Clear();
        Assert.Equal("VersionOutOfDateError BonusTime", Festival());
        Assert.Empty(transport.Asked);
    }

    [Fact]
    public void A_vote_is_read_judged_and_its_results_are_kept_for_the_day()
    {
        string Info() => Hear(said => Online.GetBasicYayOrNayInfo((result, info) =>
            said($"{result} {info?.finishedVotingOnCurrentTheme} {info?.canVoteDate:yyyy}")));
        transport["GET_BASIC_YON_INFO"] = """{"version":"1.2","currentTheme":"Hats"}""";
        Assert.Equal("Success True 0001", Info());
        transport["GET_BASIC_YON_INFO"] = $$"""{"version":"1.2","canVoteTimestamp":{{Time(1)}}}""";
        Assert.Equal("Success False 2019", Info());
        transport["GET_BASIC_YON_INFO"] = """{"currentTheme":"Hats"}""";
        Assert.Equal("UnknownError  ", Info());

        BetterList<OnlineYayOrNayCharacterInfo>? entries = null;
        string Judge() => Hear(said => Online.GetCharactersToJudgeForYayOrNayTheme((result, list) =>
            said($"{result} {Names(entries = list, entry => entry.id)}")));
        string person = new DataTree(Person()).ToJson();
        transport["GET_CHARACTERS_TO_JUDGE_FOR_YON"] = $$"""
            {"characterList":[{"id":"1","character":{{person}}},{"id":"2","character":"{"},
                {"id":"3","character":{{person}}},{"id":"4","character":{{person}}}]}
            """;
        Assert.Equal("Success 1,3,4", Judge());
        entries![1].votedYay = entries[2].votedYay = true;
        entries[2].pointsToAward = 2;
        transport["SEND_YON_JUDGING_RESULTS"] = """{"voteCount":3}""";
        Assert.Equal("True 3", Hear(said => Online.SendYayOrNayJudgingResults(entries, (success, counts) => said($"{success} {counts!.newVoteCount}"))));
        string votes = transport.Last("SEND_YON_JUDGING_RESULTS")["results"]!.ToJson();
        Assert.Equal("""[{"id":"1"},{"id":"3","votedYay":true},{"id":"4","votedYay":true,"score":2}]""", votes);
        transport["GET_CHARACTERS_TO_JUDGE_FOR_YON"] = """{"characterList":[{"id":"2","character":"{"}]}""";
        Assert.Equal("UnknownError none", Judge());
        transport["GET_CHARACTERS_TO_JUDGE_FOR_YON"] = """{"characterList":[]}""";
        Assert.Equal("FinishedVoting none", Judge());
        transport.Refuse("GET_CHARACTERS_TO_JUDGE_FOR_YON", """{"ERROR":"finished-voting"}""");
        Assert.Equal("FinishedVoting none", Judge());

        string Results() => Hear(said => Online.GetPreviousYayOrNayThemeResults((success, results) =>
        {
            string people = Names(results?.topCharacters, top => top is null ? "-" : "x"), faces = Names(results?.topCharacterExpressions, name => name);
            said($"{success} {people} {results?.topCharactersUsernames.Length} {faces}");
        }));
        transport["GET_YON_RESULTS"] = $$"""
            {"theme":"Hats","topNames":["a","b","c"],"topCharacters":[{{person}},"?"],"topExpressions":["happy player","y","z"]}
            """;
        transport.Asked.Clear();
        Assert.Equal("True x,- 2 happy player,default player", Results());
        Assert.Equal("True x,- 2 happy player,default player", Results());
        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.Spanish);
        Results();
        Assert.Equal(2, transport.Asked.Count);
    }

    [Fact]
    public void Characters_travel_in_four_forms()
    {
        State.player.avatar!.AddPersonalityData();
        State.player.avatar.AddOccupationData();
        Online.UploadAvatar(true, true);
        Online.UploadCharacterForNextYayOrNayTheme(State.player.avatar, "happy", null);
        WaitForAnswer();
        var sent = transport.Last("UPLOAD_AVATAR");
        string Members(DataTree json) => string.Join(" ", DataTree.ParseJson(json.Text)!.Members.Keys);
        // All that others get to see of an avatar: add a new field here if it is meant for them.
        const string seen = "firstName lastName genderNumber sexualityNumber outerTypeNumber outerTypeRevealed "
            + "birthdayDay birthdayMonth horoscopeNumber appearances version";
        Assert.Equal(seen, Members(sent["character"]!));
        Assert.NotNull(DataTree.ParseJson(sent["personality"]!.Text)!["occupation"]!["successLevel"]);
        Assert.Equal("""{"firstName":"Ada","lastName":"Hill"}""", sent["player"]!.Text);
        var entry = transport.Last("UPLOAD_CHARACTER_FOR_NEXT_YON");
        Assert.Equal("firstName lastName genderNumber characterType appearances", Members(entry["character"]!));
        Online.UploadAvatar(false, false);
        WaitForAnswer();
        Assert.Empty(transport.Last("UPLOAD_AVATAR").Members);

        string Couple() => Hear(said => Online.GetBestPartnerCharacter((success, client, partner) =>
            said($"{success} {client?.firstName} {partner?.firstName}")));
        transport["GET_BEST_PARTNER"] = """{"version":"1.2","client":{"firstName":"A"},"character":{"firstName":"B"}}""";
        Assert.Equal("True A B", Couple());
        transport["GET_BEST_PARTNER"] = """{"version":"1.2","character":{"firstName":"B"}}""";
        Assert.Equal("False  ", Couple());
    }
}
