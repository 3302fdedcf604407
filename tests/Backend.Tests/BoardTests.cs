namespace Zelva.Backend.Tests;

public sealed class BoardTests
{
    static readonly DateTime now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Enough rows to fill several blocks, many of them equal, most of them moved more than once.</summary>
    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Ranks_are_right_however_the_rows_have_moved(string database)
    {
        const int rows = 800, threads = 6;
        using var store = PostgresFactAttribute.Open(database);
        var boards = new Boards(new(new()));
        var board = Board.Week(now);
        Parallel.For(0, threads, new() { MaxDegreeOfParallelism = threads }, thread =>
        {
            var chance = new Random(thread);
            for (int i = 0; i < rows; i++) store.Work(db => boards.Post(db, board, $"player{thread}.{chance.Next(rows)}", now, _ => (chance.Next(2000) * (1 + i / 300), 0)));
        });

        store.Work(db =>
        {
            var all = db.All<Row>("SELECT player, '' AS name, place, score, compatibility FROM scores WHERE board = @Code ORDER BY place DESC", board);
            Assert.True(all.Count > 2500 && db.One<long>("SELECT COUNT(*) FROM blocks") > 2);
            Assert.Equal(all.Count, boards.Entries(db, board, now));
            Assert.Equal(all.Select(row => row.Score), all.Select(row => row.Score).OrderDescending());
            for (int i = 0; i < all.Count; i += 97) Assert.Equal(i + 1, boards.RankOf(db, board, all[i].Place, now));

            // The player stands in the middle of a page, or where the board begins or ends.
            foreach (var (rank, first) in new[] { (1, 1), (4, 1), (1500, 1485), (all.Count, all.Count - 29) })
            {
                var (firstRank, page) = boards.Around(db, board, all[rank - 1], 30, now);
                Assert.Equal(first, firstRank);
                Assert.Equal(all.Skip(first - 1).Take(30).Select(row => row.Player), page.Select(row => row.Player));
            }
        });
    }

    [Fact]
    public void Only_a_score_that_beats_the_last_one_is_told_its_place()
    {
        var anna = House.InMemory().Arrive("Anna");
        bool HasPlace(int score) => anna.Ask("GLOBAL_SCORE", ("SCORE", score)).ContainsKey("result");
        Assert.Equal([true, false, false, true], [HasPlace(900), HasPlace(800), HasPlace(900), HasPlace(1000)]);
    }

    /// <summary>Somebody who opens an account at level 15 may take days to reach the next one.</summary>
    [Fact]
    public void Others_see_a_level_that_was_reached_before_the_account()
    {
        var house = House.InMemory();
        var (anna, ben) = (house.Register("AnnaBell"), house.Register("BenByrne"));
        anna.Ask("CHECK_ANNOUNCEMENTS", ("playerLevel", 15));
        Assert.Equal(15, (long)ben.Ask("GET_PLAYER_INFO", ("player_id", anna.Id))["level"]!);
    }

    /// <summary>The vote is written down, and then the server is gone before the entry has its points.</summary>
    [Fact]
    public void A_vote_whose_points_were_left_behind_counts_when_the_theme_ends()
    {
        using var store = Store.InMemory();
        var house = new House(new Service(store, new PlainPeople(), House.Settings()).Handle, now);
        var (anna, ben) = (house.Register("AnnaBell"), house.Register("BenByrne"));
        anna.Ask("UPLOAD_CHARACTER_FOR_NEXT_YON", ("character", "{}"), ("expression", "happy player"));
        long theme = Calendar.Theme(now) + 1;
        store.Work(db => db.Run("INSERT INTO ballots (theme, voter, entry, votes_before, at, given) VALUES (@theme, @voter, @entry, 0, 0, 1000)", new { theme, voter = ben.Id, entry = anna.Id }));
        house.Now = Calendar.ThemeStart(theme + 1).AddHours(1);
        Assert.Equal(1, (long)anna.Ask("GET_YON_RESULTS")["playerRank"]!);
        Assert.Equal(1, (long)anna.Ask("GET_YON_RESULTS")["playerRank"]!);
        Assert.Equal(1, store.Work(db => db.One<long>("SELECT votes FROM entries WHERE theme = @theme AND player = @Id", new { theme, anna.Id })));
    }
}
