namespace Zelva.Backend;

/// <summary>A player's place on a board.</summary>
sealed class Row
{
    public string Player { get; init; } = "";
    public string Name { get; init; } = "";
    public long Place { get; init; }
    public long Score { get; init; }
    public long Compatibility { get; init; }
}

/// <summary>
/// Every board, with players from the store and residents worked out on the spot.
///
/// A rank is the number of better places, plus one. To count them among a million, the places of a board lie in blocks of at
/// most a thousand, each with its number of rows: whole blocks are added up, and only the player's own one is counted.
/// </summary>
sealed class Boards(Town town)
{
    const int FullBlock = 1000;

    /// <param name="mark">Told the row so far, returns the new score and compatibility, or nothing to leave it as it is.</param>
    public Posted Post(Db db, Board board, string player, DateTime now, Func<Row?, (long Score, long Compatibility)?> mark)
    {
        // This also keeps everybody else from writing to the board until we are done.
        var (arrival, bestCouple) = db.One<(long, long)>("""
            INSERT INTO boards (code, entries, arrivals, best_couple) VALUES (@Code, 0, 1, -1)
            ON CONFLICT (code) DO UPDATE SET arrivals = boards.arrivals + 1 RETURNING arrivals, best_couple
            """, board);
        var before = Find(db, board, player);
        var residents = town.On(db, board, now);
        long? oldRank = before is null ? null : RankOf(db, board, before.Place, residents);
        if (mark(before) is not var (score, compatibility)) return new(before, before, oldRank, oldRank ?? 0, false);

        long place = board.PlaceOf(score, compatibility, arrival);
        if (before is not null) Count(db, board, before.Place, -1);
        db.Run("""
            INSERT INTO scores (board, player, place, score, compatibility, closes, settled) VALUES (@Code, @player, @place, @score, @compatibility, @closes, @settled)
            ON CONFLICT (board, player) DO UPDATE SET place = excluded.place, score = excluded.score, compatibility = excluded.compatibility
            """, new { board.Code, player, place, score, compatibility, closes = Calendar.ToEpoch(board.Closes), settled = board.Kind == BoardKind.LoveRank || town.Find(player) is not null ? 1 : 0 });
        bool isBestCouple = compatibility > Math.Max(bestCouple, residents.Select(row => row.Compatibility).DefaultIfEmpty(-1).Max());
        if (before is null || isBestCouple)
            db.Run("UPDATE boards SET entries = entries + @more, best_couple = @best WHERE code = @Code", new { board.Code, more = before is null ? 1 : 0, best = Math.Max(bestCouple, compatibility) });
        Count(db, board, place, 1);
        return new(before, new Row { Player = player, Place = place, Score = score, Compatibility = compatibility }, oldRank, RankOf(db, board, place, residents), isBestCouple);
    }

    public Row? Find(Db db, Board board, string player) => db.One<Row>(
        "SELECT player, COALESCE(name, '') AS name, place, score, compatibility FROM scores LEFT JOIN players ON players.id = player WHERE board = @Code AND player = @player", new { board.Code, player });

    /// <summary>How many play, residents included.</summary>
    public long Entries(Db db, Board board, DateTime now) => Players(db, board) + town.On(db, board, now).Count;

    static long Players(Db db, Board board) => db.One<long>("SELECT entries FROM boards WHERE code = @Code", board);

    public long RankOf(Db db, Board board, long place, DateTime now) => RankOf(db, board, place, town.On(db, board, now));

    static long RankOf(Db db, Board board, long place, IReadOnlyList<Row> residents) => 1 + residents.Count(row => row.Place > place) + db.One<long>("""
        SELECT CAST(COALESCE((SELECT SUM(entries) FROM blocks WHERE board = @Code AND low > @place), 0) AS BIGINT) +
            (SELECT COUNT(*) FROM scores WHERE board = @Code AND place > @place AND place < COALESCE((SELECT MIN(low) FROM blocks WHERE board = @Code AND low > @place), 9223372036854775807))
        """, new { board.Code, place });

    public List<Row> Top(Db db, Board board, int count, DateTime now) => [.. Best(Near(db, board, long.MaxValue, "<", count).Concat(town.On(db, board, now))).Take(count)];

    /// <summary>The player's row among neighbours: in the middle, unless the board begins or ends before.</summary>
    /// <returns>The rank of the first of them, too.</returns>
    public (long FirstRank, List<Row> Rows) Around(Db db, Board board, Row player, int count, DateTime now)
    {
        var residents = town.On(db, board, now);
        List<Row> above = [.. Best(Near(db, board, player.Place, ">", count).Concat(residents.Where(row => row.Place > player.Place))).TakeLast(count - 1)];
        List<Row> below = [.. Best(Near(db, board, player.Place, "<", count).Concat(residents.Where(row => row.Place < player.Place))).Take(count - 1)];
        int over = Math.Clamp(count / 2, Math.Min(above.Count, count - 1 - below.Count), above.Count);
        List<Row> rows = [.. above.TakeLast(over), player, .. below.Take(count - 1 - over)];
        return (RankOf(db, board, player.Place, residents) - over, rows);
    }

    static List<Row> Near(Db db, Board board, long place, string side, int count) => db.All<Row>($"""
        SELECT player, COALESCE(name, '') AS name, place, score, compatibility FROM scores LEFT JOIN players ON players.id = player
        WHERE board = @Code AND place {side} @place ORDER BY place {(side == ">" ? "ASC" : "DESC")} LIMIT @count
        """, new { board.Code, place, count });

    static IEnumerable<Row> Best(IEnumerable<Row> rows) => rows.OrderByDescending(row => row.Place);

    static void Count(Db db, Board board, long place, int change)
    {
        var block = db.One<(long Low, long Entries)?>("""
            UPDATE blocks SET entries = entries + @change WHERE board = @Code AND low = (SELECT MAX(low) FROM blocks WHERE board = @Code AND low <= @place)
            RETURNING low, entries
            """, new { board.Code, place, change });
        if (block is not var (low, entries)) db.Run("INSERT INTO blocks (board, low, entries) VALUES (@Code, 0, 1)", board);
        else if (entries == 0 && low > 0) db.Run("DELETE FROM blocks WHERE board = @Code AND low = @low", new { board.Code, low });
        else if (entries > FullBlock)
        {
            long upper = entries / 2;
            long middle = db.One<long>("SELECT place FROM scores WHERE board = @Code AND place >= @low ORDER BY place LIMIT 1 OFFSET @skip", new { board.Code, low, skip = entries - upper });
            db.Run("UPDATE blocks SET entries = entries - @upper WHERE board = @Code AND low = @low", new { board.Code, low, upper });
            db.Run("INSERT INTO blocks (board, low, entries) VALUES (@Code, @middle, @upper)", new { board.Code, middle, upper });
        }
    }
}

/// <summary>What a score has changed.</summary>
/// <param name="OldRank">Nothing on a first entry.</param>
/// <param name="IsBestCouple">Nobody on this board has brought together two who suit each other so well.</param>
sealed record Posted(Row? Before, Row? After, long? OldRank, long NewRank, bool IsBestCouple);
