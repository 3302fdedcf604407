using System.Buffers.Binary;
using System.Text;

namespace Zelva.Backend.Tests;

/// <summary>Mallory's attacks must not affect Anna.</summary>
public sealed class HostileTests
{
    static readonly string[] sql = ["'; DROP TABLE players; --", "x' OR '1'='1", "town-%", "\0", "\ud800", "{0}@Id", new('x', 100_000)];

    static readonly Func<JsonNode?>[] odd =
    [
        .. sql.Select(text => (Func<JsonNode?>)(() => text)),
        () => null, () => long.MaxValue, () => -1, () => 0.5, () => true, () => new JsonArray(1, null), () => new JsonObject { ["a"] = 1 },
    ];

    /// <summary>Valid requests, each with all its parameters.</summary>
    static (string Kind, (string Name, JsonNode? Value)[] Attributes)[] ValidRequests(long today) =>
    [
        ("GLOBAL_SCORE", [("SCORE", 1)]),
        ("FRIEND_SCORE", [("SCORE", 1), ("COMPATIBILITY", 1), ("ID", "town-hilde_k")]),
        ("COTD_SCORE", [("SCORE", 1), ("COMPATIBILITY", 1), ("DAY", today)]),
        ("FESTIVAL_SCORE", [("SCORE", 1), ("DAY", today)]),
        ("CHECK_ANNOUNCEMENTS", [("playerLevel", 20), ("checkBoards", "yes"), ("language", "en"), ("received", "player01.1")]),
        ("GET_REWARD_INFO", [("leaderboard", "GLO"), ("date", today)]),
        ("UPDATE_PLAYER_LEVEL", [("level", 2)]),
        ("FRIEND_REQUEST", [("player_id", "town-hilde_k"), ("message", "Hello")]),
        ("ACCEPT_FRIEND_REQUEST", [("userId", "town-hilde_k"), ("messageId", "1")]),
        ("REMOVE_FRIEND", [("userId", "town-hilde_k")]),
        ("FIND_PLAYERS", [("userName", "AnnaBell")]),
        ("GET_PLAYER_INFO", [("player_id", "player01")]),
        ("GET_PLAYER_AWARDS", [("player_id", "player01"), ("scoreOnly", "no")]),
        ("UPLOAD_AVATAR", [("character", "{}"), ("personality", "{}"), ("player", "{}")]),
        ("GET_CHARACTER", [("player_id", "player01"), ("responseDataBitMask", 3)]),
        ("UPLOAD_BEST_PARTNER", [("friend_id", "player01"), ("client", "{}"), ("character", "{}")]),
        ("GET_COTD", [("date", today)]),
        ("UPLOAD_COTD", [("date", today), ("seed", 1)]),
        ("UPLOAD_COTD_LETTER", [("date", today), ("client", "{}"), ("partner", "{}"), ("compatibility", 1)]),
        ("GET_CHARACTER_FOR_YON_THEME", [("theme", "next")]),
        ("UPLOAD_CHARACTER_FOR_NEXT_YON", [("character", "{}"), ("expression", "happy player")]),
        ("SEND_YON_JUDGING_RESULTS", [("results", new JsonArray(new JsonObject { ["id"] = "player01" }))]),
        ("UPLOAD_CLOUD_SAVE", [("fileData", ""), ("filename", "save1"), ("xp", 1), ("prestige", 0), ("timestamp", 1)]),
        ("boardTop", [("board", "LOVE_RANK"), ("count", 3), ("includePlayer", "yes")]),
        ("boardAroundPlayer", [("board", "LOVE_RANK"), ("count", 3)]),
        ("inbox", [("count", 3)]),
    ];

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Nothing_that_others_send_touches_a_player(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var backend = TestBackend.On(store);
        var (anna, ben, mallory) = (backend.Register("AnnaBell"), backend.Register("BenCole"), backend.Register("Mallory"));
        anna.Ask("UPLOAD_AVATAR", ("character", """{"firstName":"Anna"}"""), ("personality", "{}"));
        anna.Ask("UPLOAD_CLOUD_SAVE", ("fileData", "Anna's game"), ("filename", "save1"), ("xp", 10), ("prestige", 0), ("timestamp", 1));
        anna.Ask("GLOBAL_SCORE", ("SCORE", 2000));
        ben.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", "Hello"));
        string message = anna.RequestFrom(ben);
        long today = new DateTimeOffset(backend.Now.Date).ToUnixTimeMilliseconds(), day = 86_400_000;

        string Anna() => string.Join("\n", new[] { "inbox", "DOWNLOAD_CLOUD_SAVE" }.Select(kind => anna.Ask(kind).ToJsonString())
            .Append(anna.Ask("GET_CHARACTER", ("player_id", anna.Id), ("responseDataBitMask", 3)).ToJsonString())
            .Append(anna.Ask("GET_PLAYER_AWARDS", ("player_id", anna.Id), ("scoreOnly", "no")).ToJsonString())
            .Append(anna.Ask("boardTop", ("board", $"FRIENDS.DAY.{today}.ID.{anna.Id}"), ("count", 3)) is var board ? board.ToJsonString() : ""));
        anna.Ask("FRIEND_SCORE", ("SCORE", 10), ("COMPATIBILITY", 50), ("ID", anna.Id));
        string before = Anna();

        // Invalid requests, with the expected error.
        (string Kind, (string, JsonNode?)[] Attributes, string Code)[] attempts =
        [
            ("ACCEPT_FRIEND_REQUEST", [("userId", ben.Id), ("messageId", message)], "no-request"),                       // a request to Anna
            ("DECLINE_FRIEND_REQUEST", [("userId", ben.Id), ("messageId", message)], "no-request"),
            ("REMOVE_FRIEND", [("userId", anna.Id)], "no-friend"),
            ("FRIEND_SCORE", [("SCORE", 1), ("COMPATIBILITY", 100), ("ID", anna.Id)], "no-friend"),
            ("UPLOAD_BEST_PARTNER", [("friend_id", anna.Id), ("client", "{}"), ("character", "{}")], "no-best-date"),
            ("FRIEND_REQUEST", [("player_id", anna.Id), ("message", "<size=99>look!")], "bad-message"),
            ("FRIEND_REQUEST", [("player_id", anna.Id), ("message", "what the FUCK")], "bad-message"),
            ("FRIEND_REQUEST", [("player_id", anna.Id), ("message", "what the F\u200DU\u202ECK")], "bad-message"),
            ("FRIEND_REQUEST", [("player_id", mallory.Id), ("message", "")], "no-player"),
            ("GLOBAL_SCORE", [("SCORE", -1)], "bad-SCORE"),
            ("GLOBAL_SCORE", [("SCORE", 2_000_000_000)], "bad-SCORE"),
            ("GLOBAL_SCORE", [("SCORE", "1e9")], "bad-SCORE"),
            ("GLOBAL_SCORE", [], "no-SCORE"),
            ("COTD_SCORE", [("SCORE", 1), ("COMPATIBILITY", 1), ("DAY", today - 2 * day)], "closed"),
            ("COTD_SCORE", [("SCORE", 1), ("COMPATIBILITY", 1), ("DAY", today + day)], "closed"),
            ("COTD_SCORE", [("SCORE", 1), ("COMPATIBILITY", 101), ("DAY", today)], "bad-COMPATIBILITY"),
            ("FESTIVAL_SCORE", [("SCORE", 1), ("DAY", today)], "closed"),
            ("GET_COTD", [("date", today + day)], "not-today"),
            ("UPLOAD_COTD", [("date", today), ("seed", 5)], "not-allowed"),
            ("REPLAY_COTD", [("date", today)], "not-played"),
            ("SEND_YON_JUDGING_RESULTS", [("results", new JsonArray(new JsonObject { ["id"] = "town-hilde_k", ["votedYay"] = true }))], "not-handed-out"),
            ("UPLOAD_CLOUD_SAVE", [("fileData", "x"), ("filename", "../save1"), ("xp", 1), ("prestige", 0), ("timestamp", 1)], "bad-filename"),
            ("UPLOAD_CLOUD_SAVE", [("fileData", new string('x', 9_000_000)), ("filename", "save1"), ("xp", 1), ("prestige", 0), ("timestamp", 1)], "too-large"),
            ("UPLOAD_AVATAR", [("character", "[" + new string('[', 5000))], "bad-character"),
            ("UPLOAD_AVATAR", [("character", """{"a":1,"a":2}""")], "bad-character"),
            ("UPLOAD_AVATAR", [("character", "{\"a\":\"" + new string('x', 70_000) + "\"}")], "bad-character"),
            ("UPLOAD_AVATAR", [("player", """{"firstName":"<b>Boss</b>"}""")], "bad-player"),
            ("UPLOAD_AVATAR", [("player", """{"firstName":"An\u200Bna"}""")], "bad-player"),
            ("UPLOAD_AVATAR", [("player", """{"firstName":"\u202EannA"}""")], "bad-player"),
            // Valid alone, but too deep once nested in a friends list.
            ("UPLOAD_AVATAR", [("player", "{\"a\":" + new string('[', 50) + new string(']', 50) + "}")], "bad-player"),
            ("UPLOAD_AVATAR", [("personality", """{"a":"\ud800"}""")], "bad-personality"),
            ("UPLOAD_CHARACTER_FOR_NEXT_YON", [("character", """{"firstName":"<size=99>"}"""), ("expression", "happy player")], "bad-character"),
            ("changeUserDetails", [("userName", "AnnaBell2"), ("password", "12345678")], "full-account"),
            ("DOWNLOAD_CLOUD_SAVE", [], "no-save"),
        ];
        foreach (var (kind, attributes, code) in attempts) Assert.Equal(code, mallory.Refused(kind, attributes));

        // Fuzzing: replaces each value of each request with odd ones.
        for (int request = 0; request < ValidRequests(today).Length; request++)
            for (int attribute = 0; attribute < ValidRequests(today)[request].Attributes.Length; attribute++)
                foreach (var value in odd)
                {
                    var (kind, attributes) = ValidRequests(today)[request];
                    attributes[attribute].Value = value();
                    mallory.Send(kind, attributes);
                }

        Assert.Equal(before, Anna());
    }

    [Fact]
    public void Doors_open_for_those_with_the_key()
    {
        var mail = new Letterbox();
        var staff = new Dictionary<string, string> { ["editor"] = "only the editor knows" };
        var backend = TestBackend.InMemory(settings: TestBackend.Settings() with { Mail = mail, Staff = staff });
        var anna = backend.Register("AnnaBell");
        string Code(string kind, params (string, JsonNode?)[] attributes) => (string?)backend.Send(null, kind, attributes).Errors?.First().Value ?? "welcome";

        Assert.Equal("TAKEN", Code("register", ("userName", "ANNABELL"), ("password", "12345678")));
        Assert.Equal("TAKEN", Code("register", ("userName", "old_norbert"), ("password", "12345678")));
        Assert.Equal("TAKEN", Code("register", ("userName", "Editor"), ("password", "12345678")));
        Assert.Equal("TAKEN", Code("register", ("userName", "Ann\u0430Bell"), ("password", "12345678")));           // with a Cyrillic a
        Assert.Equal("INVALID", Code("register", ("userName", "AnnaBell\u3164"), ("password", "12345678")));         // a letter without a shape
        Assert.Equal("USED", Code("register", ("userName", "AnnaBell2"), ("password", "12345678"), ("email", " annabell@EXAMPLE.org")));
        Assert.Equal("SHORT", Code("register", ("userName", "AnnaBell2"), ("password", "1234567")));
        Assert.Equal("welcome", Code("authenticate", ("userName", "annabell "), ("password", "open, AnnaBell!")));

        // After ten wrong passwords even the right one is rejected, for a quarter of an hour.
        for (int i = 0; i < 10; i++) Assert.Equal("UNRECOGNISED", Code("authenticate", ("userName", "AnnaBell"), ("password", $"guess {i}")));
        Assert.Equal("too-many-tries", Code("authenticate", ("userName", "AnnaBell"), ("password", "open, AnnaBell!")));
        backend.Now = backend.Now.AddMinutes(16);
        Assert.Equal("welcome", Code("authenticate", ("userName", "AnnaBell"), ("password", "open, AnnaBell!")));

        // An unknown address gets the same answer. The code works once, for half an hour, and signs out all devices.
        Assert.Equal("recovery", Code("authenticate", ("action", "requestPasswordRecovery"), ("email", "nobody@example.org")));
        Assert.Empty(mail.Codes);
        Assert.Equal("recovery", Code("authenticate", ("action", "requestPasswordRecovery"), ("email", "AnnaBell@example.org")));
        string first = mail.Codes.Single();
        backend.Now = backend.Now.AddMinutes(31);
        Assert.Equal("bad-code", Code("authenticate", ("action", "resetPassword"), ("token", first), ("newPassword", "brand new key")));
        Code("authenticate", ("action", "requestPasswordRecovery"), ("email", "AnnaBell@example.org"));
        for (int i = 0; i < 10; i++) Code("authenticate", ("userName", "AnnaBell"), ("password", $"or was it {i}"));
        string typed = mail.Codes[1].ToLowerInvariant().Replace("-", " ");
        Assert.Equal("reset", Code("authenticate", ("action", "resetPassword"), ("token", typed), ("newPassword", "brand new key")));
        Assert.Equal("bad-code", Code("authenticate", ("action", "resetPassword"), ("token", typed), ("newPassword", "another new key")));
        Assert.Equal("signed-out", anna.Refused("GLOBAL_SCORE", ("SCORE", 1)));
        Assert.Equal("welcome", Code("authenticate", ("userName", "AnnaBell"), ("password", "brand new key")));

        // Lower-casing the Kelvin sign gives an ASCII k. Its owner must not get mail for the ASCII address.
        backend.Register("Kim_Bell");
        Code("authenticate", ("action", "requestPasswordRecovery"), ("email", "\u212Aim_Bell@example.org"));
        Assert.Equal("kim_bell@example.org", mail.Address);

        // The staff's password comes from the settings, and allows publishing.
        Assert.Equal("UNRECOGNISED", Code("authenticate", ("userName", "editor"), ("password", "")));
        var editor = backend.Send(null, "authenticate", ("userName", "Editor"), ("password", "only the editor knows"));
        long today = new DateTimeOffset(backend.Now.Date).ToUnixTimeMilliseconds();
        Assert.Null(backend.Send((string)editor.Data["token"]!, "UPLOAD_COTD", ("date", today), ("seed", 77)).Errors);
        Assert.Equal(77, (long)backend.Arrive("Ben").Ask("GET_COTD", ("date", today))["seed"]!);

        // A token is invalid after signing out.
        var ben = backend.Arrive("Ben");
        Assert.Equal("Ben", (string)ben.Ask("connect")["displayName"]!);
        ben.Ask("disconnect");
        Assert.Equal("signed-out", ben.Refused("connect"));
        var again = backend.Arrive("Ben");
        Assert.Equal((ben.Id, false), (again.Id, again.IsNew));

        // Everybody sees an account's id, but only its own device gives it a name. A new password locks that device out, too.
        var mallory = backend.Send(null, "register",
            ("userName", "Mallory"), ("password", "12345678"), ("deviceId", "the secret device of Mallory"), ("userId", ben.Id));
        Assert.NotEqual(ben.Id, (string)mallory.Data["userId"]!);
        again.Ask("changeUserDetails", ("userName", "BenCole"), ("password", "12345678"), ("email", "ben@example.org"));
        Code("authenticate", ("action", "requestPasswordRecovery"), ("email", "ben@example.org"));
        Assert.Equal("reset", Code("authenticate", ("action", "resetPassword"), ("token", mail.Codes[^1]), ("newPassword", "brand new key")));
        Assert.NotEqual(ben.Id, backend.Arrive("Ben").Id);
    }

    [Theory]
    [InlineData("¡Hola! 👩🏽‍💻 ❤️ 🏳️‍🌈", "¡Hola! 👩🏽‍💻 ❤️ 🏳️‍🌈")]
    [InlineData("\u202Ea\u00ADb\uFE0F\u200Dc\u200D\u200Dd\u3164e\U000E0041f", "abcdef")]
    public void Messages_hide_nothing_and_emojis_stay_whole(string sent, string kept) => Assert.Equal(kept, NameFilter.RemoveHidden(sent));

    static readonly Dictionary<string, long> festivalPoints =
        new() { ["stars"] = 3, ["catsAndCoins"] = 28, ["finalDecision"] = 8, ["bonusTime"] = 33 };
    static readonly DateLimits dates = new(5_000_000, 3_000_000, festivalPoints, TimeSpan.FromMinutes(1));

    [Fact]
    public void What_nobody_can_have_played_counts_nowhere()
    {
        var notes = new List<string>();
        var morning = Festival.OfMonth(new(2026, 3, 1)).Start.AddHours(6);
        var backend = TestBackend.InMemory(morning, TestBackend.Settings() with { Dates = dates, Note = notes.Add });
        var mallory = backend.Arrive("Mallory");
        backend.Now = backend.Now.AddMinutes(30);
        long today = new DateTimeOffset(backend.Now.Date).ToUnixTimeMilliseconds();
        (string, (string, JsonNode?)[])[] tooMuch =
        [
            ("GLOBAL_SCORE", [("SCORE", 5_000_001)]),
            ("COTD_SCORE", [("SCORE", 16_000_000), ("COMPATIBILITY", 100), ("DAY", today)]),
            ("FRIEND_SCORE", [("SCORE", 16_000_000), ("COMPATIBILITY", 100), ("ID", mallory.Id)]),
            ("FESTIVAL_SCORE", [("SCORE", 4), ("DAY", today)]),
        ];
        foreach (var (kind, attributes) in tooMuch) Assert.Equal("impossible", mallory.Refused(kind, attributes));
        Assert.Contains(mallory.Id, Assert.Single(notes));                          // logged once a second

        // At one date a minute, the account's half an hour allows 30, and one begun before. Two hours allow 120.
        Assert.Equal(31, Enumerable.Range(0, 500).Count(_ => mallory.Send("FESTIVAL_SCORE", ("SCORE", 3), ("DAY", today)).Errors is null));
        Assert.Equal(120, Enumerable.Range(0, 500).Count(_ => mallory.Send("GLOBAL_SCORE", ("SCORE", 1)).Errors is null));
        backend.Now = backend.Now.AddMinutes(1);
        Assert.Equal(1, Enumerable.Range(0, 5).Count(_ => mallory.Send("GLOBAL_SCORE", ("SCORE", 1)).Errors is null));
    }

    [Fact]
    public void The_highest_scores_count_in_full_after_a_month()
    {
        var backend = TestBackend.InMemory(settings: TestBackend.Settings() with { Dates = dates });
        var anna = backend.Arrive("Anna");
        var start = backend.Now;
        (int Days, int Sent, int Counted)[] scores =
        [
            (0, 2_000_000, 2_000_000),
            (0, 5_000_000, 3_000_000),
            (15, 5_000_000, 4_000_000),
            (30, 5_000_000, 5_000_000),
            (60, 5_000_000, 5_000_000),
        ];
        foreach (var (days, sent, counted) in scores)
        {
            backend.Now = start.AddDays(days);
            anna.Ask("GLOBAL_SCORE", ("SCORE", sent));
            Assert.Equal(counted, (long)anna.Ask("GET_PLAYER_INFO", ("player_id", anna.Id))["bestGlobalScore"]!);
        }
    }

    [Fact]
    public void Whoever_was_away_from_the_net_for_days_is_believed()
    {
        var festival = Festival.OfMonth(MonthTests.start).Start;
        var backend = TestBackend.InMemory(festival.AddHours(-2), TestBackend.Settings() with { Dates = dates });
        var anna = backend.Arrive("Anna");
        backend.Now = backend.Now.AddDays(4);
        for (int i = 0; i < 150; i++) anna.Ask("FESTIVAL_SCORE", ("SCORE", 3), ("DAY", Calendar.ToEpoch(festival)));
        anna.Ask("GLOBAL_SCORE", ("SCORE", 5_000_000));
    }

    [Fact]
    public void A_friends_request_is_found_among_those_of_strangers()
    {
        var backend = TestBackend.InMemory(settings: new() { Limits = new() { FriendRequestsPerDay = 100 } });
        var anna = backend.Arrive("Anna");
        TestPlayer[] senders = [.. Enumerable.Range(0, 60).Select(i => backend.Arrive($"Stranger{i}")), backend.Arrive("Ben")];
        foreach (var sender in senders)
        {
            backend.Now = backend.Now.AddSeconds(1);
            sender.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));
        }
        string[] inbox = [.. anna.Ask("inbox")["messages"]!.AsArray().Select(message => (string)message!["data"]!["senderId"]!)];
        Assert.Equal(senders.Reverse().Take(50).Select(sender => sender.Id), inbox);
        senders[0].Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));          // dropped, so it may be repeated
    }

    [Fact]
    public void Nobody_has_more_friends_than_a_list_can_hold()
    {
        var backend = TestBackend.InMemory();
        var mallory = backend.Arrive("Mallory");
        string? refused = null;
        for (int i = 0; i <= 200; i++)
        {
            var friend = backend.Arrive($"Friend{i}");
            mallory.Ask("FRIEND_REQUEST", ("player_id", friend.Id), ("message", ""));
            refused = (string?)friend.Send("ACCEPT_FRIEND_REQUEST", ("userId", mallory.Id), ("messageId", friend.RequestFrom(mallory))).Errors?["ERROR"];
            Assert.Equal(i < 200, refused is null);
        }
        Assert.Equal("too-many-friends", refused);
    }

    [Fact]
    public void A_resident_may_know_everybody()
    {
        var backend = TestBackend.InMemory();
        for (int i = 0; i <= 200; i++)
        {
            var newcomer = backend.Arrive($"Newcomer{i}");
            var letter = newcomer.Ask("inbox")["messages"]![0]!;
            newcomer.Ask("ACCEPT_FRIEND_REQUEST", ("userId", (string)letter["data"]!["senderId"]!), ("messageId", (string)letter["messageId"]!));
        }
    }

    [Fact]
    public void Whoever_has_said_no_has_a_week_of_peace()
    {
        var backend = TestBackend.InMemory();
        var (anna, mallory) = (backend.Arrive("Anna"), backend.Arrive("Mallory"));
        mallory.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));
        string message = anna.RequestFrom(mallory);
        Assert.Equal("pending", (string?)anna.Ask("GET_PLAYER_INFO", ("player_id", mallory.Id))["friendStatus"]);
        anna.Ask("DECLINE_FRIEND_REQUEST", ("userId", mallory.Id), ("messageId", message));
        Assert.Equal("request-made", mallory.Refused("FRIEND_REQUEST", ("player_id", anna.Id), ("message", "")));
        string? Status() => (string?)mallory.Ask("GET_PLAYER_INFO", ("player_id", anna.Id))["friendStatus"];
        Assert.Equal("declined", Status());
        backend.Now = backend.Now.AddDays(8);
        Assert.Null(Status());              // a new request is allowed now
        mallory.Ask("FRIEND_REQUEST", ("player_id", anna.Id), ("message", ""));
    }

    sealed class Letterbox : IMail
    {
        public List<string> Codes { get; } = [];
        public string Address { get; private set; } = "";
        public void Send(string address, string subject, string text)
        {
            Address = address;
            Codes.Add(text.Split("Your code is ")[1].Split('.')[0]);
        }
    }

    [Fact]
    public void The_store_keeps_no_secret_in_the_clear()
    {
        string path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.db");
        try
        {
            using (var store = Store.InFile(path))
            {
                var backend = TestBackend.On(store);
                var anna = backend.Register("AnnaBell");
                backend.Arrive("Ben");
                string[] files = [path, path + "-wal"];
                string kept = string.Concat(files.Where(File.Exists).Select(file => Encoding.UTF8.GetString(File.ReadAllBytes(file))));
                Assert.Contains("AnnaBell", kept);
                foreach (string secret in new[] { anna.Token, "open, AnnaBell!", "example.org", "secret device" })
                    Assert.DoesNotContain(secret, kept, StringComparison.OrdinalIgnoreCase);
            }
        }
        finally { foreach (string file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(path) + "*")) File.Delete(file); }
    }

    /// <param name="page">Name of the table or index whose first page is damaged; empty for the whole file.</param>
    /// <param name="isOneRow">Whether only the page's last row is damaged.</param>
    [Theory]
    [InlineData("", false, true)]
    [InlineData("sessions", false, false)]
    [InlineData("sqlite_autoindex_players_1", true, false)]
    [InlineData("players", true, true)]
    public void A_damaged_file_is_put_aside(string page, bool isOneRow, bool isForgotten)
    {
        string path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.db");
        try
        {
            if (page == "") File.WriteAllText(path, "This was a database once. Then somebody opened it in a word processor.");
            else
            {
                long number;
                using (var good = Store.InFile(path))
                {
                    NextRelease.Migrate(good);
                    var before = TestBackend.On(good);
                    before.Arrive("Ben");
                    before.Arrive("Anna");
                    number = good.Transact(db => db.One<long>("SELECT rootpage FROM sqlite_master WHERE name = @page", new { page }));
                }
                byte[] content = File.ReadAllBytes(path);
                var damaged = content.AsSpan((int)(number - 1) * 4096, 4096);
                // A page's header says where its last row begins.
                if (isOneRow) damaged[BinaryPrimitives.ReadUInt16BigEndian(damaged[5..])] = 0;
                else damaged.Clear();
                File.WriteAllBytes(path, content);
            }
            using var store = Store.InFile(path);
            Assert.Equal(isForgotten, TestBackend.On(store).Arrive("Anna").IsNew);
            Assert.True(File.Exists(path + ".damaged"));
        }
        finally { foreach (string file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(path) + "*")) File.Delete(file); }
    }
}
