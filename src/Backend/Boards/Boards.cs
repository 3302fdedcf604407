namespace Zelva.Backend;

/// <summary>Row of a leaderboard.</summary>
sealed class Row
{
    public string Player { get; init; } = "";
    public string Name { get; init; } = "";
    public long Place { get; init; }
    public long Score { get; init; }
    public long Compatibility { get; init; }
}

/// <summary>
/// Leaderboards, with players from the store and residents computed on demand.
///
/// A rank is the number of better places, plus one. To count them among a million, a board is divided into blocks of some hundred
/// rows, each with its row count: whole blocks are added up, and only the player's own one is counted. A new score does not update
/// the blocks, which would lock out the others: it is added to the table "moves", merged into the blocks now and then.
/// </summary>
sealed class Boards(Town town)
{
    const int fullBlock = 1000, movesBetweenMerges = 200;

    const string selectRows = """
        SELECT player, COALESCE(name, '') AS name, place, score, compatibility
        FROM scores LEFT JOIN players ON players.id = player
        """;

    /// <param name="mark">Gets the old row, returns the new score and compatibility, or null to leave it unchanged.</param>
    public ScoreChange Post(Db db, Board board, string player, DateTime now, Func<Row?, (long Score, long Compatibility)?> mark)
    {
        var before = FindAndLock(db, board, player);
        var residents = town.On(db, board, now);
        long? oldRank = before is null ? null : RankOf(db, board, before.Place, residents);
        if (mark(before) is not var (score, compatibility)) return new(before, before, oldRank, oldRank ?? 0, false);

        bool isBestCouple = board.HasCompatibility && compatibility > BestCompatibility(db, board, residents);
        long place = Move(db, board, player, before, score, compatibility);
        var after = new Row { Player = player, Place = place, Score = score, Compatibility = compatibility };
        return new(before, after, oldRank, RankOf(db, board, place, residents), isBestCouple);
    }

    /// <summary>-1 for an empty board.</summary>
    static long BestCompatibility(Db db, Board board, IReadOnlyList<Row> residents)
    {
        const string best = "SELECT MAX(compatibility) FROM scores WHERE board = @Code AND compatibility > 0";
        return Math.Max(db.One<long?>(best, board) ?? -1, residents.Select(row => row.Compatibility).DefaultIfEmpty(-1).Max());
    }

    /// <summary>Adds points to an existing row, without computing its rank.</summary>
    public static void AddPoints(Db db, Board board, string player, long points)
    {
        if (FindAndLock(db, board, player) is { } before) Move(db, board, player, before, before.Score + points, before.Compatibility);
    }

    /// <summary>Posts a batch of winners.</summary>
    public static void PostLoveRanks(Db db, PayoutBatch batch)
    {
        var board = Board.LoveRank;
        long first = board.PlaceOf(0, 0, 0), point = board.PlaceOf(1, 0, 0) - first;
        var values = new
        {
            love = board.Code, point, first, closes = Calendar.ToEpoch(board.Closes),
            batch.Code, batch.Best, batch.Last, batch.Marker,
        };
        const string winners = $"(SELECT player FROM {PayoutBatch.Rows})";
        const string theirPlaces = $"FROM scores WHERE board = @love AND player IN {winners}";
        db.Run($"INSERT INTO moves (board, place, change) SELECT board, place, -1 {theirPlaces}", values);
        db.Run($"""
            INSERT INTO scores (board, player, place, score, compatibility, closes, settled)
            SELECT @love, id, love_rank * @point + @first - {db.NumberForEach(batch.Count)}, love_rank, 0, @closes, 1
            FROM players WHERE id IN {winners}
            ON CONFLICT (board, player) DO UPDATE SET place = excluded.place, score = excluded.score
            """, values);
        db.Run($"INSERT INTO moves (board, place, change) SELECT board, place, 1 {theirPlaces}", values);
        if (batch.Marker % movesBetweenMerges <= batch.Count) db.AfterCommit.Add(later => MergeMoves(later, board));
    }

    /// <summary>Finds a row and locks it, as several may vote for the same entry at once.</summary>
    static Row? FindAndLock(Db db, Board board, string player) => db.One<Row>("""
        UPDATE scores SET settled = settled WHERE board = @Code AND player = @player
        RETURNING player, place, score, compatibility
        """, new { board.Code, player });

    static long Move(Db db, Board board, string player, Row? before, long score, long compatibility)
    {
        long arrival = db.NextNumber(), place = board.PlaceOf(score, compatibility, arrival), closes = Calendar.ToEpoch(board.Closes);
        bool isNeverPaid = board.Kind == BoardKind.LoveRank || Resident.IsOne(player);
        db.Run("""
            INSERT INTO scores (board, player, place, score, compatibility, closes, settled)
            VALUES (@Code, @player, @place, @score, @compatibility, @closes, @settled)
            ON CONFLICT (board, player) DO UPDATE
                SET place = excluded.place, score = excluded.score, compatibility = excluded.compatibility
            """, new { board.Code, player, place, score, compatibility, closes, settled = isNeverPaid ? 1 : 0 });
        const string arrives = "INSERT INTO moves (board, place, change) VALUES (@Code, @place, 1)";
        db.Run(before is null ? arrives : $"{arrives}, (@Code, @left, -1)", new { board.Code, place, left = before?.Place });
        if (arrival % movesBetweenMerges == 0) db.AfterCommit.Add(later => MergeMoves(later, board));
        return place;
    }

    /// <summary>Deletes players' rows, and the friends' boards about them with their rewards in the outbox.</summary>
    /// <param name="players">Ids of the same length.</param>
    public static void DeletePlayers(Db db, IReadOnlyList<string> players)
    {
        DeleteRows(db, $"player {db.In("@players")}", new { players });
        foreach (var (table, board) in new[] { ("scores", "board"), ("blocks", "board"), ("moves", "board"), ("parcels", "what") })
            db.Run($"""
                DELETE FROM {table} WHERE {board} LIKE 'FRIENDS.%'
                    AND SUBSTR({board}, LENGTH({board}) - @length + 1) {db.In("@players")}
                """, new { players, length = players[0].Length });
    }

    /// <summary>Deletes players' scores, but neither love ranks nor votes.</summary>
    /// <param name="who">Condition for the table of players.</param>
    public static void DeleteScores(Db db, string who, object values) =>
        DeleteRows(db, $"player IN (SELECT id FROM players WHERE {who}) AND board <> 'LOVE_RANK' AND board NOT LIKE 'YON.%'", values);

    static void DeleteRows(Db db, string which, object values)
    {
        db.Run($"INSERT INTO moves (board, place, change) SELECT board, place, -1 FROM scores WHERE {which}", values);
        db.Run($"DELETE FROM scores WHERE {which}", values);
    }

    /// <summary>When a board closes; null if it has no scores.</summary>
    public static DateTime? ClosingTime(Db db, string code)
    {
        long? closes = db.One<long?>("SELECT closes FROM scores WHERE board = @code LIMIT 1", new { code });
        return closes is { } time ? Calendar.FromEpoch(time) : null;
    }

    public Row? Find(Db db, Board board, string player) =>
        db.One<Row>($"{selectRows} WHERE board = @Code AND player = @player", new { board.Code, player });

    /// <summary>Row count, residents included.</summary>
    public long Entries(Db db, Board board, DateTime now) => town.On(db, board, now).Count + db.One<long>("""
        SELECT CASE WHEN EXISTS (SELECT 1 FROM blocks WHERE board = @Code)
            THEN CAST((SELECT SUM(entries) FROM blocks WHERE board = @Code)
                + (SELECT COALESCE(SUM(change), 0) FROM moves WHERE board = @Code) AS BIGINT)
            ELSE (SELECT COUNT(*) FROM scores WHERE board = @Code) END
        """, board);

    public long RankOf(Db db, Board board, long place, DateTime now) => RankOf(db, board, place, town.On(db, board, now));

    static long RankOf(Db db, Board board, long place, IReadOnlyList<Row> residents)
    {
        // One statement, so that its counts are consistent.
        long betterPlayers = db.One<long>("""
            WITH own AS (SELECT COALESCE(
                (SELECT MIN(low) FROM blocks WHERE board = @Code AND low > @place), 9223372036854775807) AS next)
            SELECT CAST(COALESCE((SELECT SUM(entries) FROM blocks WHERE board = @Code AND low > @place), 0)
                + COALESCE((SELECT SUM(change) FROM moves WHERE board = @Code AND place >= (SELECT next FROM own)), 0)
                + (SELECT COUNT(*) FROM scores WHERE board = @Code AND place > @place AND place < (SELECT next FROM own)) AS BIGINT)
            """, new { board.Code, place });
        return 1 + betterPlayers + residents.Count(row => row.Place > place);
    }

    public List<Row> Top(Db db, Board board, int count, DateTime now)
    {
        var players = Near(db, board, long.MaxValue, "<", count);
        return [.. Best(players.Concat(town.On(db, board, now))).Take(count)];
    }

    /// <summary>Page around a player's row, which is in the middle unless the board ends before.</summary>
    /// <returns>Also the rank of the first row.</returns>
    public (long FirstRank, List<Row> Rows) Around(Db db, Board board, Row player, int count, DateTime now)
    {
        var residents = town.On(db, board, now);
        var (playersAbove, playersBelow) = (Near(db, board, player.Place, ">", count), Near(db, board, player.Place, "<", count));
        List<Row> above = [.. Best(playersAbove.Concat(residents.Where(row => row.Place > player.Place))).TakeLast(count - 1)];
        List<Row> below = [.. Best(playersBelow.Concat(residents.Where(row => row.Place < player.Place))).Take(count - 1)];
        int over = Math.Clamp(count / 2, Math.Min(above.Count, count - 1 - below.Count), above.Count);
        List<Row> rows = [.. above.TakeLast(over), player, .. below.Take(count - 1 - over)];
        return (RankOf(db, board, player.Place, residents) - over, rows);
    }

    /// <param name="side">"&gt;" for better places, "&lt;" for worse ones.</param>
    static List<Row> Near(Db db, Board board, long place, string side, int count)
    {
        string nearestFirst = side == ">" ? "place ASC" : "place DESC";
        return db.All<Row>($"""
            {selectRows} WHERE board = @Code AND place {side} @place
            ORDER BY {nearestFirst} LIMIT @count
            """, new { board.Code, place, count });
    }

    static IEnumerable<Row> Best(IEnumerable<Row> rows) => rows.OrderByDescending(row => row.Place);

    sealed class Block
    {
        public long Low { get; init; }
        public long Entries { get; set; }
    }

    static void MergeMoves(Db db, Board board)
    {
        db.LockExclusively();
        var moves = db.All<(long Place, long Change)>("DELETE FROM moves WHERE board = @Code RETURNING place, change", board);
        var blocks = db.All<Block>("SELECT low, entries FROM blocks WHERE board = @Code ORDER BY low", board);
        if (blocks.Count == 0)
        {
            blocks.Add(new());
            db.Run("INSERT INTO blocks (board, low, entries) VALUES (@Code, 0, 0)", board);
        }
        foreach (var group in moves.GroupBy(move => blocks.FindLastIndex(block => block.Low <= move.Place)))
        {
            var block = blocks[group.Key];
            block.Entries += group.Sum(move => move.Change);
            db.Run("UPDATE blocks SET entries = @Entries WHERE board = @Code AND low = @Low", new { board.Code, block.Low, block.Entries });
            long next = group.Key + 1 < blocks.Count ? blocks[group.Key + 1].Low : long.MaxValue;
            if (block.Entries > fullBlock) Split(db, board, block, next);
            else if (block.Entries == 0 && block.Low > 0)
                db.Run("DELETE FROM blocks WHERE board = @Code AND low = @Low", new { board.Code, block.Low });
        }
    }

    static void Split(Db db, Board board, Block block, long next)
    {
        long middle = db.One<long>("""
            SELECT place FROM scores WHERE board = @Code AND place >= @Low
            ORDER BY place LIMIT 1 OFFSET @half
            """, new { board.Code, block.Low, half = block.Entries / 2 });
        if (middle <= block.Low || middle >= next) return;
        // Subtracts recent scores, which are still in "moves" and merged later.
        long upper = db.One<long>("""
            SELECT CAST((SELECT COUNT(*) FROM scores WHERE board = @Code AND place >= @middle AND place < @next)
                - COALESCE((SELECT SUM(change) FROM moves WHERE board = @Code AND place >= @middle AND place < @next), 0) AS BIGINT)
            """, new { board.Code, middle, next });
        db.Run("UPDATE blocks SET entries = entries - @upper WHERE board = @Code AND low = @Low", new { board.Code, block.Low, upper });
        db.Run("INSERT INTO blocks (board, low, entries) VALUES (@Code, @middle, @upper)", new { board.Code, middle, upper });
    }
}

/// <summary>Effect of a new score.</summary>
/// <param name="OldRank">Null on a first entry.</param>
/// <param name="IsBestCouple">Whether the couple has the highest compatibility on the board.</param>
sealed record ScoreChange(Row? Before, Row? After, long? OldRank, long NewRank, bool IsBestCouple);
