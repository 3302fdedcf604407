namespace Zelva.Backend.Tests;

public sealed class BoardTests
{
    static readonly DateTime now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Fills several blocks, with many equal scores and most rows moved more than once.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Ranks_are_right_however_the_rows_have_moved(string database)
    {
        const int rows = 800, threads = 6;
        using var store = PostgresFactAttribute.Open(database);
        var boards = new Boards(new(new(), new PlainCharacterRules()));
        var board = Board.Week(now);
        Parallel.For(0, threads, new() { MaxDegreeOfParallelism = threads }, thread =>
        {
            var chance = new Random(thread);
            for (int i = 0; i < rows; i++)
            {
                string player = $"player{thread}.{chance.Next(rows)}";
                store.Transact(db => boards.Post(db, board, player, now, _ => (chance.Next(2000) * (1 + i / 300), 0)));
            }
        });

        store.Transact(db =>
        {
            var all = db.All<Row>("SELECT player, '' AS name, place, score, compatibility FROM scores WHERE board = @Code ORDER BY place DESC", board);
            Assert.True(all.Count > 2500 && db.One<long>("SELECT COUNT(*) FROM blocks") > 2);
            Assert.Equal(all.Count, boards.Entries(db, board, now));
            Assert.Equal(all.Select(row => row.Score), all.Select(row => row.Score).OrderDescending());
            for (int i = 0; i < all.Count; i += 97) Assert.Equal(i + 1, boards.RankOf(db, board, all[i].Place, now));

            // The player is in the middle of a page, except at both ends of the board.
            foreach (var (rank, first) in new[] { (1, 1), (4, 1), (1500, 1485), (all.Count, all.Count - 29) })
            {
                var (firstRank, page) = boards.Around(db, board, all[rank - 1], 30, now);
                Assert.Equal(first, firstRank);
                Assert.Equal(all.Skip(first - 1).Take(30).Select(row => row.Player), page.Select(row => row.Player));
            }
        });
    }

    /// <summary>Two servers pay a board in turns, while some players request their own prizes in between.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void A_long_board_is_paid_once_and_gone_after_two_months(string database)
    {
        const int players = 1500;
        using var store = PostgresFactAttribute.Open(database);
        var settings = TestBackend.Settings();
        Service[] servers = [new(store, new PlainCharacterRules(), settings), new(store, new PlainCharacterRules(), settings)];
        var (boards, board) = (new Boards(new(settings, new PlainCharacterRules())), Board.Week(now));
        var backend = new TestBackend(servers[0].Handle, now);
        var early = Enumerable.Range(0, 5).Select(i => backend.Arrive($"Early{i}")).ToList();
        store.Transact(db =>
        {
            for (int i = 0; i < players; i++)
            {
                string id = i % 300 == 0 ? early[i / 300].Id : $"late{i}";
                db.Run("""
                    INSERT INTO players (id, name, made_by, born, news_until, dates_until, boards_checked)
                    VALUES (@id, @id, '', 0, 0, 0, 0)
                    ON CONFLICT (id) DO NOTHING
                    """, new { id });
                boards.Post(db, board, id, now, _ => (1000 * i % 70_001, 0));
            }
        });

        backend.Now = board.Closes.AddMinutes(1);
        for (int step = 0; servers[step % 2].RunMaintenance(backend.Now); step++)
            if (step % 10 == 3 && step / 10 < early.Count) early[step / 10].Ask("inbox");
        store.Transact(db =>
        {
            var rows = boards.Top(db, board, players + 100, board.Closes);
            var paid = db.All<(string Player, string Content)>("SELECT player, content FROM parcels WHERE what = @Code", board)
                .ToDictionary(parcel => parcel.Player, parcel => Json.Object(parcel.Content));
            Assert.Equal(players, paid.Count);
            foreach (var (row, i) in rows.Select((row, i) => (row, i)).Where(it => !Resident.IsOne(it.row.Player)))
            {
                long rank = i + 1, entries = rows.Count;
                var told = paid[row.Player];
                Assert.Equal(
                    (rank, PrizeTable.Percent(rank, entries), entries),
                    ((long)told["rank"]!, (long)told["percent"]!, (long)told["entries"]!));
                var prizes = PrizeTable.For(board.Kind, PrizeTable.Tier(board.Kind, rank, entries));
                long love = prizes.Where(prize => prize.Item == Prize.LoveRank).Sum(prize => prize.Amount);
                Assert.Equal((love, 1), db.One<(long, long)>("""
                    SELECT love_rank, (SELECT SUM(count) FROM awards WHERE player = id) FROM players WHERE id = @Player
                    """, row));
                Assert.Equal(love, boards.Find(db, Board.LoveRank, row.Player)?.Score ?? 0);
            }
            var loved = boards.Top(db, Board.LoveRank, players, backend.Now);
            for (int i = 0; i < loved.Count; i += 97) Assert.Equal(i + 1, boards.RankOf(db, Board.LoveRank, loved[i].Place, backend.Now));
        });

        backend.Now = board.Closes.AddDays(61);
        while (servers[0].RunMaintenance(backend.Now)) { }
        long RowsIn(string table) => store.Transact(db => db.One<long>($"SELECT COUNT(*) FROM {table} WHERE board = @Code", board));
        Assert.Equal([0, 0, 0], new[] { "scores", "blocks", "moves" }.Select(RowsIn));
    }

    /// <summary>Here the last release's festival began a day earlier. A newer release also had a board of its own.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void A_festival_that_another_release_has_moved_still_pays(string database)
    {
        using var store = PostgresFactAttribute.Open(database);
        var dayBefore = Festival.OfMonth(MonthTests.start).Start.AddHours(-15);
        var backend = new TestBackend(new Service(store, new PlainCharacterRules(), TestBackend.Settings()).Handle, dayBefore);
        var (anna, ben) = (backend.Arrive("Anna"), backend.Arrive("Ben"));
        long before = Calendar.ToEpoch(backend.Now.Date), now = Calendar.ToEpoch(backend.Now.Date.AddDays(1));
        long closes = Calendar.ToEpoch(backend.Now.Date.AddDays(4).AddHours(2));
        store.Transact(db =>
        {
            var board = new Board(BoardKind.Festival, Calendar.FromEpoch(before), Calendar.FromEpoch(closes));
            new Boards(new(TestBackend.Settings(), new PlainCharacterRules())).Post(db, board, anna.Id, backend.Now, _ => (1000, 0));
            Outbox.Add(db, anna.Id, $"challenge {backend.Now:yyyy-MM-dd}", Outbox.News, backend.Now, new() { ["kind"] = "challenge", ["day"] = before });
            db.Run("INSERT INTO scores (board, player, place, score, compatibility, closes) VALUES ('REGATTA.DAY.0', @Id, 1, 1, 0, 0)", anna);
        });

        backend.Now = backend.Now.AddDays(1);
        // A game that runs since yesterday knows the old day.
        Assert.Equal(1005, (long)anna.Ask("FESTIVAL_SCORE", ("SCORE", 5), ("DAY", before))["newScore"]!);
        Assert.Equal(700, (long)anna.Ask("FESTIVAL_SCORE", ("SCORE", 700), ("DAY", now))["newScore"]!);
        Assert.Equal(1005, (long)anna.Ask("boardAroundPlayer", ("board", $"FESTIVAL.DAY.{before}"), ("count", 1))["rows"]![0]!["SCORE"]!);
        // Nobody has a score on this day's board.
        Assert.Equal(900, (long)ben.Ask("FESTIVAL_SCORE", ("SCORE", 900), ("DAY", before - 86_400_000))["newScore"]!);
        Assert.Equal(900, (long)ben.Ask("boardAroundPlayer", ("board", $"FESTIVAL.DAY.{now}"), ("count", 1))["rows"]![0]!["SCORE"]!);

        backend.Now = backend.Now.AddDays(5);
        var prizes = anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14))["new-rewards"]!.ToJsonString();
        Assert.Equal(2, prizes.Split("festival").Length - 1);
        Assert.Contains("festival", ben.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 14))["new-rewards"]!.ToJsonString());
        Assert.Equal(0, store.Transact(db => db.One<long>("SELECT settled FROM scores WHERE board = 'REGATTA.DAY.0'")));
    }

    [Fact]
    public void Games_are_told_which_part_of_a_board_wins()
    {
        var anna = TestBackend.InMemory(now).Arrive("Anna");
        Assert.Equal("[10,25,50]", anna.Ask("boardTop", ("board", Board.Week(now).Code), ("count", 1))["tiers"]!.ToJsonString());
        Assert.Equal("[20]", anna.Ask("GET_REWARD_INFO", ("leaderboard", "YON"))["tiers"]!.ToJsonString());
        Assert.Null(anna.Ask("boardTop", ("board", Board.LoveRank.Code), ("count", 1))["tiers"]);
    }

    [Fact]
    public void A_player_without_a_score_can_get_the_top_at_once()
    {
        var backend = TestBackend.InMemory(now);
        var (anna, ben) = (backend.Arrive("Anna"), backend.Arrive("Ben"));
        ben.Ask("GLOBAL_SCORE", ("SCORE", 900));
        string board = Board.Week(now).Code, top = anna.Ask("boardTop", ("board", board), ("count", 5)).ToJsonString();
        Assert.Equal("NO_ROW", anna.Refused("boardAroundPlayer", ("board", board), ("count", 5)));
        Assert.Equal(top, anna.Ask("boardAroundPlayer", ("board", board), ("count", 5), ("orTop", "yes")).ToJsonString());
    }

    [Fact]
    public void Only_a_score_that_beats_the_last_one_is_told_its_place()
    {
        var anna = TestBackend.InMemory().Arrive("Anna");
        bool HasPlace(int score) => anna.Ask("GLOBAL_SCORE", ("SCORE", score)).ContainsKey("result");
        Assert.Equal([true, false, false, true], [HasPlace(900), HasPlace(800), HasPlace(900), HasPlace(1000)]);
    }

    [Fact]
    public void The_first_date_of_a_day_with_a_friend_counts()
    {
        var backend = TestBackend.InMemory();
        var anna = backend.Arrive("Anna");
        string Date(int score)
        {
            anna.Ask("FRIEND_SCORE", ("SCORE", score), ("COMPATIBILITY", score / 10), ("ID", anna.Id));
            var row = anna.Ask("boardTop", ("board", Board.Friends(backend.Now, anna.Id).Code), ("count", 1))["rows"]![0]!;
            return $"{row["SCORE"]} {row["COMPATIBILITY"]}";
        }
        Assert.Equal(["500 50", "500 50"], [Date(500), Date(900)]);
        backend.Now = backend.Now.AddDays(1);
        Assert.Equal("400 40", Date(400));
    }

    /// <summary>Somebody may begin the date just before midnight, or be offline for a while.</summary>
    [Fact]
    public void The_client_of_the_day_is_waited_for_until_two_at_night()
    {
        var backend = TestBackend.InMemory(now.Date.AddDays(1).AddHours(2).AddSeconds(-1));
        var anna = backend.Arrive("Anna");
        string? Date() => (string?)anna.Send("COTD_SCORE", ("SCORE", 500), ("COMPATIBILITY", 50), ("DAY", Calendar.ToEpoch(now.Date))).Errors?.First().Value;
        Assert.Null(Date());
        backend.Now = backend.Now.AddSeconds(1);
        Assert.Equal("closed", Date());
    }

    [Fact]
    public void A_replay_of_the_client_of_the_day_counts_once()
    {
        var anna = TestBackend.InMemory(now).Register("AnnaBell");
        long today = Calendar.ToEpoch(now.Date);
        bool Counts(int score) => anna.Ask("COTD_SCORE", ("SCORE", score), ("COMPATIBILITY", 50), ("DAY", today)).ContainsKey("result");
        Assert.Equal([true, false], [Counts(500), Counts(600)]);
        anna.Ask("REPLAY_COTD", ("date", today));
        Assert.Equal([true, false], [Counts(700), Counts(800)]);
    }

    /// <summary>Prizes of places 1, 2, 3, 4, 5, 6, 10, 11, 20, 21, 25, 26, 50 and 51 of 100.</summary>
    [Theory]
    [InlineData("Global", "pearls", "10 8 6 4 4 4 4 2 2 2 2 1 1 100")]
    [InlineData("ClientOfTheDay", "pearls", "5 4 3 2 2 2 2 1 1 1 1 1 1 0")]
    [InlineData("Festival", "premiumTokens", "5 4 3 2 2 2 2 1 1 1 1 1 1 0")]
    [InlineData("YayOrNay", "pearls", "5 4 3 2 2 1 1 1 1 0 0 0 0 0")]
    public void Each_place_has_its_prize(string board, string item, string amounts)
    {
        var kind = Enum.Parse<BoardKind>(board);
        int[] ranks = [1, 2, 3, 4, 5, 6, 10, 11, 20, 21, 25, 26, 50, 51];
        var prizes = ranks.Select(rank => PrizeTable.For(kind, PrizeTable.Tier(kind, rank, 100)).FirstOrDefault()).ToList();
        Assert.Equal(amounts, string.Join(' ', prizes.Select(prize => prize?.Amount ?? 0)));
        Assert.All(prizes.Take(9), prize => Assert.Equal(item, prize!.Item));
    }

    /// <summary>A player who signs up at level 15 may take days to reach the next level.</summary>
    [Fact]
    public void Others_see_a_level_that_was_reached_before_the_account()
    {
        var backend = TestBackend.InMemory();
        var (anna, ben) = (backend.Register("AnnaBell"), backend.Register("BenByrne"));
        anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 15));
        Assert.Equal(15, (long)ben.Ask("GET_PLAYER_INFO", ("player_id", anna.Id))["level"]!);
    }

    /// <summary>The server crashes after it has stored a vote, before it adds the points.</summary>
    [Fact]
    public void A_vote_whose_points_were_left_behind_counts_when_the_theme_ends()
    {
        using var store = Store.InMemory();
        var backend = TestBackend.On(store, now);
        var (anna, ben) = (backend.Register("AnnaBell"), backend.Register("BenByrne"));
        anna.Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", "{}"), ("expression", "happy player"));
        long theme = Calendar.Theme(now) + 1;
        store.Transact(db => db.Run("""
            INSERT INTO ballots (theme, voter, entry, votes_before, at, given)
            VALUES (@theme, @voter, @entry, 0, 0, 1000)
            """, new { theme, voter = ben.Id, entry = anna.Id }));
        backend.Now = Calendar.ThemeStart(theme + 1).AddHours(1);
        Assert.Equal(1, (long)anna.Ask("GET_YON_RESULTS")["playerRank"]!);
        Assert.Equal(1, (long)anna.Ask("GET_YON_RESULTS")["playerRank"]!);
        Assert.Equal(1, store.Transact(db => db.One<long>("SELECT votes FROM entries WHERE theme = @theme AND player = @Id", new { theme, anna.Id })));
    }
}
