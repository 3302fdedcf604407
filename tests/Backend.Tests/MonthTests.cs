namespace Zelva.Backend.Tests;

/// <summary>Simulates March: four weeks, a festival, eight themes, friendships.</summary>
public sealed class MonthTests
{
    internal static readonly DateTime start = new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc);

    const string face = """{"firstName":"Anna","lastName":"Bell","genderNumber":1,"characterType":"Player","appearances":{"currentAppearanceName":"main"}}""";
    const string mind = """{"hobbies":["#interest001"],"occupation":{"occupationKey":"#occupation001"}}""";

    internal static Service Open(Store store) => new(store, new PlainCharacterRules(), TestBackend.Settings());

    /// <summary>Simulates two players who use all modes daily, and adds up Anna's rewards.</summary>
    internal static (TestBackend TestBackend, Dictionary<string, long> Purse) Live(TestBackend backend)
    {
        var anna = backend.Register("AnnaBell");
        var ben = backend.Arrive("BenC37");
        foreach (var player in new[] { anna, ben })
            player.Ask("UPLOAD_AVATAR", ("character", face), ("personality", mind), ("player", """{"firstName":"A","lastName":"B"}"""));

        anna.Ask("FRIEND_REQUEST", ("player_id", ben.Id), ("message", "Hello!"));
        ben.Ask("ACCEPT_FRIEND_REQUEST", ("userId", anna.Id), ("messageId", ben.RequestFrom(anna)));
        anna.Ask("FRIEND_REQUEST", ("player_id", "town-mr_waffles"), ("message", "Hello!"));

        var purse = new Dictionary<string, long>();
        string received = "";
        for (int day = 0; day < 31; day++, backend.Now = backend.Now.Date.AddDays(1).AddHours(9))
        {
            foreach (var (player, skill) in new[] { (anna, 1000), (ben, 400) })
            {
                long today = new DateTimeOffset(backend.Now.Date).ToUnixTimeMilliseconds();
                player.Ask("GLOBAL_SCORE", ("SCORE", skill * (50 + day)));
                player.Ask("COTD_SCORE", ("SCORE", skill * 240), ("COMPATIBILITY", 70), ("DAY", today));
                if (player.Ask("GET_CURRENT_FESTIVAL", ("platform", "android"))["festival"] is { } festival)
                    player.Ask("FESTIVAL_SCORE", ("SCORE", 60), ("DAY", (long)festival["challengeStart"]!));
                string friend = player == anna ? ben.Id : anna.Id;
                if ((bool)player.Ask("FRIEND_SCORE", ("SCORE", 900 + day), ("COMPATIBILITY", 60 + day), ("ID", friend))["most-compatible"]!)
                    player.Ask("UPLOAD_BEST_PARTNER", ("friend_id", friend), ("client", face), ("character", face));
                Vote(player);
                if (day % 3 == 0) player.Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", face), ("expression", "happy player"));
            }
            backend.Now = backend.Now.AddHours(9);
            var news = anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("checkBoards", "yes"), ("language", "en"), ("received", received));
            received = (string)news["answerId"]!;
            foreach (var value in Rewards(news).SelectMany(reward => reward["rewards"]!.AsArray()))
                purse[(string)value!["item"]!] = purse.GetValueOrDefault((string)value["item"]!) + (long)value["amount"]!;
            if (Rewards(news).Any(reward => (string)reward["type"]! == "own")) anna.Ask("GET_BEST_PARTNER", ("platform", "android"));
            anna.Ask("GET_PLAYER_FRIENDS");
            anna.Ask("boardAroundPlayer", ("board", "LOVE_RANK"), ("count", 10));
            anna.Ask("GET_YON_RESULTS", ("language", "es"));
        }
        purse["love now"] = (long)anna.Ask("GET_PLAYER_AWARDS", ("player_id", anna.Id), ("scoreOnly", "no"))["score"]!;
        return (backend, purse);
    }

    static void Vote(TestPlayer player)
    {
        var round = player.Send("GET_CHARACTERS_TO_JUDGE_FOR_YON");
        if (round.Errors is not null) return;
        JsonArray results = [.. round.Data["characterList"]!.AsArray().Select((entry, i) => new JsonObject
        {
            ["id"] = (string)entry!["id"]!, ["votedYay"] = true, ["score"] = i == 0 ? 2 : 1,
        })];
        player.Ask("SEND_YON_JUDGING_RESULTS", ("results", results));
    }

    [Fact]
    public void Whoever_was_away_is_called_only_to_what_still_runs()
    {
        var backend = TestBackend.InMemory(Festival.OfMonth(new(2026, 3, 1)).Start.AddDays(-2.25));
        var ann = backend.Arrive("AnnaBell");
        string received = (string)ann.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("language", "en"))["answerId"]!;
        backend.Now = backend.Now.AddDays(7);
        var announcement = ann.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14), ("language", "en"), ("received", received));
        var titles = announcement["news-list"]!.AsArray().Select(told => (string)told!["title"]!).ToList();
        Assert.Contains("catsAndCoins", titles);
        Assert.DoesNotContain("stars", titles);
    }

    [Fact]
    public void Stories_of_the_town_begin_on_the_second_day()
    {
        var backend = TestBackend.InMemory(new(2026, 12, 27, 20, 0, 0, DateTimeKind.Utc));
        var old = backend.Arrive("AnnaBell");
        backend.Now = backend.Now.AddDays(1);
        var newcomer = backend.Arrive("BenBell");
        Assert.Equal("The Ladder", Title(old));
        Assert.Null(Title(newcomer));
        backend.Now = new(2027, 1, 2, 8, 0, 0, DateTimeKind.Utc);
        Assert.Equal("The Year Is Open", Title(newcomer));

        static string? Title(TestPlayer player)
        {
            var announcement = player.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 1), ("language", "en"));
            return (string?)announcement["news-list"]?.AsArray().Single()!["title"];
        }
    }

    [Fact]
    public void A_resident_who_has_said_yes_is_announced_the_next_evening()
    {
        var backend = TestBackend.InMemory();
        var anna = backend.Arrive("Anna");
        string News() => anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 5), ("checkBoards", "yes"))["board-changes"]?.ToJsonString() ?? "";
        Assert.Equal("", News());
        anna.Ask("FRIEND_REQUEST", ("player_id", "town-mr_waffles"), ("message", ""));
        backend.Now = backend.Now.AddDays(2);
        Assert.Contains("Mr_Waffles", News());
        anna.Ask("inbox");
        backend.Now = backend.Now.AddDays(1);
        Assert.DoesNotContain("Mr_Waffles", News());
    }

    [Fact]
    public void Who_says_yes_to_the_second_request_can_be_asked_twice()
    {
        var backend = TestBackend.InMemory();
        var anna = backend.Arrive("Anna");
        string? Status() => (string?)anna.Ask("GET_PLAYER_INFO", ("player_id", "town-maestropim"))["friendStatus"];
        foreach (string? answer in new[] { null, "accepted" })
        {
            anna.Ask("FRIEND_REQUEST", ("player_id", "town-maestropim"), ("message", ""));
            Assert.Equal("pending", Status());
            backend.Now = backend.Now.AddDays(1);
            anna.Ask("inbox");
            Assert.Equal(answer, Status());
        }
    }

    internal static IEnumerable<JsonNode> Rewards(JsonObject announcement) =>
        (announcement["new-rewards"]?.AsArray() ?? []).SelectMany(element => element!.AsObject()).Select(reward => reward.Value!);

    [Fact]
    public void A_month_brings_what_the_boards_promise()
    {
        var (backend, purse) = Live(new(Open(Store.InMemory()).Handle, start));
        var announcements = backend.AnswerLog.Where(line => line.Contains("CHECK_ANNOUNCEMENTS"))
            .Select(line => (JsonObject)JsonNode.Parse(line[line.IndexOf('{')..])!["data"]!);
        string[] paid = [.. announcements.SelectMany(Rewards).Select(reward => (string)reward["type"]!)];
        Assert.Equal(4, paid.Count(type => type == "global"));
        Assert.Equal(30, paid.Count(type => type == "cotd"));
        Assert.Equal(4, paid.Count(type => type == "festival"));
        Assert.Equal(30, paid.Count(type => type == "own"));
        Assert.Single(paid, "freebie");
        Assert.True(purse["love now"] > 31 && purse["pearls"] > 60, string.Join(", ", purse));
        Assert.Contains(backend.AnswerLog, line => line.Contains("Mr_Waffles") && line.Contains("friendsList"));
    }

    [PostgresFact]
    public void Two_servers_at_one_PostgreSQL_tell_the_same_story()
    {
        var once = Live(new(Open(Store.InMemory()).Handle, start));
        string address = PostgresFactAttribute.NewDatabase();
        var settings = TestBackend.Settings();
        Service[] servers = [.. Enumerable.Range(0, 2).Select(_ => new Service(Store.OnPostgres(address), new PlainCharacterRules(), settings))];
        int requests = 0;
        var again = Live(new((token, request, now) => servers[requests++ % 2].Handle(token, request, now), start));
        Assert.Equal(once.TestBackend.AnswerLog, again.TestBackend.AnswerLog);
    }

    [Fact]
    public void Sending_everything_twice_changes_nothing()
    {
        var once = Live(new(Open(Store.InMemory()).Handle, start));
        var service = Open(Store.InMemory());
        var twice = Live(new((token, request, now) =>
        {
            var first = service.Handle(token, request, now);
            var second = service.Handle(token, request, now);
            if (!second.Data.ContainsKey("token")) Assert.Equal(first.ToJson().ToJsonString(), second.ToJson().ToJsonString());
            return second;
        }, start));
        Assert.Equal(once.TestBackend.AnswerLog, twice.TestBackend.AnswerLog);
    }
}
