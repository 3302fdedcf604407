using Zelva.Core;
using Zelva.Rules;

namespace Zelva.Backend.Tests;

/// <summary>After lost answers or wrong clocks, nothing is lost and nothing counts twice.</summary>
public sealed class MishapTests
{
    static long Epoch(DateTime time) => new DateTimeOffset(time).ToUnixTimeMilliseconds();

    static int CountOf(JsonObject announcement, string what) => announcement[what]?.AsArray().Count ?? 0;

    /// <summary>Replaces a content file.</summary>
    static ServiceSettings Replace(ServiceSettings settings, string name, string content, List<string> notes) => settings with
    {
        ReadContent = file => file.EndsWith($"/{name}") ? content : TestBackend.ReadContent(file), Note = notes.Add,
    };

    [Fact]
    public void A_festival_score_counts_once_as_long_as_it_may_be_sent()
    {
        var service = new Service(Store.InMemory(), new PlainCharacterRules(), TestBackend.Settings());
        var backend = new TestBackend(service.Handle, Festival.OfMonth(MonthTests.start).Start.AddHours(9));
        var anna = backend.Register("AnnaBell");
        var score = new Request("FESTIVAL_SCORE", new() { ["SCORE"] = 10, ["DAY"] = Epoch(backend.Now.Date) }, "once");
        string first = service.Handle(anna.Token, score, backend.Now).ToString();
        for (int hour = 0; hour < 88; hour++)               // until the last evening of the challenge
        {
            backend.Now = backend.Now.AddHours(1);
            anna.Ask("inbox");
        }
        Assert.Equal(first, service.Handle(anna.Token, score, backend.Now).ToString());
    }

    [Theory, InlineData(1970), InlineData(2000), InlineData(2023)]
    public void A_clock_that_has_stopped_stops_nothing_else(int year)
    {
        var backend = TestBackend.InMemory(new(year, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        var anna = backend.Arrive("Anna");
        for (int day = 0; day < 8; day++)
        {
            backend.Now = backend.Now.AddDays(1);
            anna.Ask("GLOBAL_SCORE", ("SCORE", day));
            anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 20), ("checkBoards", "yes"));
            anna.Ask("GET_YON_RESULTS");
            Assert.InRange((long)anna.Ask("GET_BASIC_YON_INFO")["votingEndTimestamp"]! - Epoch(backend.Now), 1, 4 * 86_400_000L);
        }
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_nobody_waiting()
    {
        var service = new Service(Store.InMemory(), new PlainCharacterRules(), TestBackend.Settings());
        var backend = new TestBackend(service.Handle, new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        var anna = backend.Arrive("Anna");
        var today = backend.Now;
        backend.Now = today.AddYears(1);
        anna = backend.Arrive("Anna");
        string received = (string)anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 20))["answerId"]!;
        anna.Ask("FRIEND_REQUEST", ("player_id", "town-hilde_k"), ("message", ""));
        var ben = backend.Arrive("Ben");

        backend.Now = today;
        service.PrepareLocal(today);
        var (news, rewards) = (0, 0);
        for (int day = 0; day < 5; day++)
        {
            anna.Ask("FRIEND_SCORE", ("SCORE", 1), ("COMPATIBILITY", 90), ("ID", anna.Id));
            backend.Now = backend.Now.AddDays(1);
            var told = anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 20), ("received", received));
            (news, rewards, received) = (news + CountOf(told, "news-list"), rewards + CountOf(told, "new-rewards"), (string)told["answerId"]!);
        }
        Assert.True(news > 0 && rewards > 2, $"{news} news, {rewards} rewards");
        Assert.NotNull(anna.Ask("GET_PLAYER_FRIENDS")["friendsList"]!["town-hilde_k"]);
        Assert.NotEmpty(ben.Ask("inbox")["messages"]!.AsArray());
    }

    /// <summary>A server repairs nothing when it starts, as its clock may be wrong just then.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void A_servers_clock_that_was_a_month_ahead_for_a_moment_keeps_nobody_waiting(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var backend = TestBackend.On(store);
        var (anna, ben) = (backend.Register("AnnaBell"), backend.Register("BenCole"));
        long Bonus() => (long?)anna.Ask("CHECK_DAILY_BONUS")["bonus"]?["days"] ?? 0;
        JsonObject Announce(string received) => anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 20), ("checkBoards", "yes"), ("received", received));
        string Forget() => (string)backend.Send(null, "authenticate",
            ("action", "requestPasswordRecovery"), ("email", "AnnaBell@example.org")).Errors!.First().Value!;
        Assert.Equal(1, Bonus());
        ben.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));

        var today = backend.Now;
        backend.Now = today.AddDays(30);
        Assert.Equal(1, Bonus());
        Announce("");
        anna.Ask("FRIEND_REQUEST", ("player_id", "town-hilde_k"), ("message", ""));
        anna.Ask("DECLINE_FRIEND_REQUEST", ("userId", ben.Id), ("messageId", anna.RequestFrom(ben)));
        while (Forget() == "recovery") { }

        backend.Now = today.AddHours(1);
        Assert.Equal("recovery", Forget());
        ben.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));
        anna.Ask("FRIEND_SCORE", ("SCORE", 1), ("COMPATIBILITY", 90), ("ID", anna.Id));
        Assert.Equal([2, 0], new[] { Bonus(), Bonus() });
        string received = (string)Announce("")["answerId"]!;
        var (news, rewards) = (0, 0);
        for (int day = 1; day < 5; day++)
        {
            backend.Now = today.AddDays(day);
            Assert.Equal([2 + day, 0], new[] { Bonus(), Bonus() });
            var told = Announce(received);
            (news, rewards, received) = (news + CountOf(told, "news-list"), rewards + CountOf(told, "new-rewards"), (string)told["answerId"]!);
        }
        Assert.True(news > 0 && rewards > 0, $"{news} news, {rewards} rewards");
        Assert.NotNull(anna.Ask("GET_PLAYER_FRIENDS")["friendsList"]!["town-hilde_k"]);
    }

    [Fact]
    public void Who_comes_home_after_a_year_is_still_known_there()
    {
        var service = new Service(Store.InMemory(), new PlainCharacterRules(), TestBackend.Settings());
        var backend = new TestBackend(service.Handle, new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        var anna = backend.Register("Anna");
        backend.Now = backend.Now.AddYears(1);
        Assert.Equal("signed-out", anna.Refused("connect"));
        service.PrepareLocal(backend.Now);
        anna.Ask("connect");
    }

    [Fact]
    public void Of_saves_with_equal_progress_the_one_played_last_is_the_accounts_game()
    {
        using var store = Store.InMemory();
        var backend = TestBackend.On(store);
        var anna = backend.Register("Anna");
        (string Game, int Hours, string First)[] saves =
        [
            ("wrong clock", 100_000, "wrong clock"),
            ("won", 3, "won"),
            ("stood open", 2, "won"),
            ("won, and got a reward", 3, "won, and got a reward"),
        ];
        foreach (var (game, hours, first) in saves)
        {
            long played = Epoch(backend.Now.AddHours(hours));
            anna.Ask("UPLOAD_CLOUD_SAVE", ("fileData", game), ("filename", "save1"), ("xp", 10), ("prestige", 0), ("timestamp", played));
            Assert.Equal(first, (string)anna.Ask("DOWNLOAD_CLOUD_SAVE")["fileData"]!);
        }
        var kept = store.Transact(db => db.All<string>("SELECT file_data FROM saves ORDER BY number"));
        Assert.Equal(["wrong clock", "stood open", "won, and got a reward"], kept);
    }

    [Fact]
    public void A_broken_content_file_is_reported_and_the_service_goes_on_without_it()
    {
        var notes = new List<string>();
        var backend = TestBackend.InMemory(settings: Replace(TestBackend.Settings(), "residents.json", "{", notes));
        var anna = backend.Arrive("Anna");
        anna.Ask("GLOBAL_SCORE", ("SCORE", 900));
        Assert.Equal(1, (long)anna.Ask("boardTop", ("board", Board.Week(backend.Now).Code), ("count", 5))["entries"]!);
        Assert.Equal("content/Data/Week/residents.json is no valid JSON, and is not used", Assert.Single(notes));
    }

    [Fact]
    public void A_story_without_a_date_is_reported_and_the_others_are_told()
    {
        const string news = """{"news": [{"en": {"title": "Lost"}, "es": {}}, {"date": "03-03", "en": {"title": "Ladder found"}, "es": {}}]}""";
        var notes = new List<string>();
        var backend = TestBackend.InMemory(settings: Replace(TestBackend.Settings(), "news.json", news, notes));
        var anna = backend.Arrive("Anna");
        backend.Now = backend.Now.AddDays(1);
        Assert.Equal("Ladder found", (string?)anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 1))["news-list"]![0]!["title"]);
        Assert.Contains("Lost", Assert.Single(notes));
    }

    /// <summary>Hilde has friends in town and among the players when a release damages her data.</summary>
    [Theory]
    [InlineData("resident_people", "personality")]
    [InlineData("resident_people", "occupation")]
    [InlineData("resident_people", "lastName")]
    [InlineData("residents", "en")]
    public void A_resident_who_lacks_a_part_is_named_in_the_log_and_left_out(string file, string part)
    {
        var content = JsonNode.Parse(TestBackend.ReadContent($"Data/Week/{file}.json")!)!;
        var hilde = content["Hilde_K"] ?? content["residents"]!.AsArray().Single(resident => (string)resident!["name"]! == "Hilde_K");
        hilde!.AsObject().Remove(part);
        var notes = new List<string>();
        var whole = TestBackend.Settings();
        var damaged = Replace(whole, $"{file}.json", content.ToJsonString(), notes);

        using var store = Store.InMemory();
        var rules = new GameCharacterRules(ContentFolder.Find());
        var service = new Service(store, rules, whole);
        var backend = new TestBackend((token, request, now) => service.Handle(token, request, now), MonthTests.start);
        var anna = backend.Arrive("Anna");
        foreach (string name in new[] { "hilde_k", "old_norbert" }) anna.Ask("FRIEND_REQUEST", ("player_id", "town-" + name), ("message", ""));
        backend.Now = backend.Now.AddDays(3);
        Assert.Equal(2, anna.Ask("GET_PLAYER_FRIENDS")["friendsList"]!.AsObject().Count);
        anna.Ask("GET_BASIC_YON_INFO");

        service = new(store, rules, damaged);
        Assert.Equal(["town-old_norbert"], anna.Ask("GET_PLAYER_FRIENDS")["friendsList"]!.AsObject().Select(friend => friend.Key));
        Assert.Contains("Hilde_K", Assert.Single(notes));
        Assert.Equal("no-character", anna.Refused("GET_CHARACTER", ("player_id", "town-hilde_k"), ("responseDataBitMask", 3)));
        anna.Ask("FRIEND_SCORE", ("SCORE", 900), ("COMPATIBILITY", 50), ("ID", "town-old_norbert"));
        for (; anna.Send("GET_CHARACTERS_TO_JUDGE_FOR_YON") is { Errors: null } votes; backend.Now = backend.Now.AddMinutes(10))
        {
            var entries = votes.Data["characterList"]!.AsArray();
            Assert.DoesNotContain("", entries.Select(entry => (string)entry!["character"]!));
            JsonArray yays = [.. entries.Select(entry => new JsonObject { ["id"] = (string)entry!["id"]!, ["votedYay"] = true })];
            anna.Ask("SEND_YON_JUDGING_RESULTS", ("results", yays));
        }
    }

    /// <summary>A restored backup has the account from before it got its name, and the answer to the next registration is lost.</summary>
    [Fact]
    public void A_registration_that_is_repeated_names_the_old_account_once()
    {
        var service = new Service(Store.InMemory(), new PlainCharacterRules(), TestBackend.Settings());
        var backend = new TestBackend(service.Handle, new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        string id = backend.Arrive("Anna").Id;
        var request = new Request("register", new()
        {
            ["userName"] = "AnnaBell", ["password"] = "12345678", ["deviceId"] = "the secret device of Anna", ["userId"] = id,
        }, "once");
        for (int i = 0; i < 2; i++) Assert.Equal(id, (string?)service.Handle(null, request, backend.Now).Data["userId"]);
    }

    /// <summary>One machine has got and confirmed it. Then the game goes on with the save of another.</summary>
    [Fact]
    public void A_reward_comes_again_for_a_save_that_lacks_it()
    {
        var backend = TestBackend.InMemory();
        var anna = backend.Arrive("Anna");
        string AnswerTo(string received, out int rewards)
        {
            var told = anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 20), ("received", received));
            rewards = CountOf(told, "new-rewards");
            return (string)told["answerId"]!;
        }

        string before = AnswerTo("", out _);
        anna.Ask("FRIEND_SCORE", ("SCORE", 1), ("COMPATIBILITY", 90), ("ID", anna.Id));
        backend.Now = backend.Now.AddDays(1);
        string after = AnswerTo(before, out int first);
        AnswerTo(after, out int second);
        string other = AnswerTo(before, out int third);
        AnswerTo(other, out int fourth);
        AnswerTo("another player.1", out int fifth);
        Assert.Equal((1, 0, 1, 0, 0), (first, second, third, fourth, fifth));
    }

    /// <summary>If a resident's date beats the player's own, the resident's couple is shown, not the player's upload.</summary>
    [Fact]
    public void The_couple_shown_is_that_of_the_best_date()
    {
        var backend = TestBackend.InMemory();
        var anna = backend.Arrive("Anna");
        anna.Ask("UPLOAD_AVATAR", ("character", """{"firstName":"Anna"}"""), ("personality", "{}"));
        foreach (var name in JsonNode.Parse(TestBackend.ReadContent("Data/Week/resident_people.json")!)!.AsObject().Select(person => person.Key).Take(45))
            anna.Send("FRIEND_REQUEST", ("player_id", "town-" + name.ToLowerInvariant()), ("message", ""));
        backend.Now = backend.Now.AddDays(3);
        anna.Send("inbox");
        string received = (string)anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 5))["answerId"]!;
        int overtaken = 0;
        for (int day = 0; day < 12; day++)
        {
            backend.Now = backend.Now.Date.AddDays(1).AddMinutes(5);
            anna.Ask("FRIEND_SCORE", ("SCORE", 10), ("COMPATIBILITY", 40), ("ID", anna.Id));
            bool isUploaded = anna.Send("UPLOAD_BEST_PARTNER",
                ("friend_id", anna.Id), ("client", """{"firstName":"Anna"}"""), ("character", """{"firstName":"Early"}""")).Errors is null;
            backend.Now = backend.Now.Date.AddDays(1);
            // Each answer has one such reward; the last is this day's.
            string? best = null;
            for (int i = 0; i < 5; i++)
            {
                var news = anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 5), ("received", received));
                received = (string)news["answerId"]!;
                best = (string?)MonthTests.Rewards(news).FirstOrDefault(reward => (string)reward["type"]! == "own")?["player"] ?? best;
            }
            if (isUploaded && best != "you") overtaken++;
            Assert.Equal(best == "you" ? "Early" : "Anna", (string)anna.Ask("GET_BEST_PARTNER")["character"]!["firstName"]!);
        }
        Assert.True(overtaken > 0);
    }

    /// <summary>Anna's game had no connection for some days. A later date with the same friend must not get the earlier couple.</summary>
    [Fact]
    public void A_late_couple_belongs_to_the_day_of_its_date()
    {
        var backend = TestBackend.InMemory(settings: new());
        var (anna, ben) = (backend.Register("AnnaBell"), backend.Register("BenCole"));
        anna.Ask("FRIEND_REQUEST", ("player_id", ben.Id), ("message", ""));
        ben.Ask("ACCEPT_FRIEND_REQUEST", ("userId", anna.Id), ("messageId", ben.RequestFrom(anna)));
        long firstDay = Calendar.ToEpoch(backend.Now.Date), day = 86_400_000;
        for (int i = 0; i < 2; i++, backend.Now = backend.Now.AddDays(1)) anna.Ask("FRIEND_SCORE", ("SCORE", 10), ("COMPATIBILITY", 70), ("ID", ben.Id));
        foreach (int i in new[] { 1, 0 }) anna.Ask("UPLOAD_BEST_PARTNER", Couple(i));
        Assert.Equal("no-best-date", anna.Refused("UPLOAD_BEST_PARTNER", Couple(2)));

        string received = "";
        foreach (string expected in new[] { "Day 0", "Day 1" })
        {
            received = (string)ben.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 5), ("received", received))["answerId"]!;
            Assert.Equal(expected, (string)ben.Ask("GET_BEST_PARTNER")["character"]!["firstName"]!);
        }

        (string, JsonNode?)[] Couple(int i) =>
            [("friend_id", ben.Id), ("date", firstDay + i * day), ("client", """{"firstName":"Ben"}"""), ("character", $$"""{"firstName":"Day {{i}}"}""")];
    }
}
