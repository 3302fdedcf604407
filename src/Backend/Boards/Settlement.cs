namespace Zelva.Backend;

/// <summary>
/// Pays what boards have brought once they are closed. There is no clock that strikes: whoever asks next settles their own rows and
/// a few of the others'. A row is marked in the transaction that pays it, so that several servers can't pay it twice.
/// </summary>
sealed class Settlement(Store store, Boards boards, Town town, YayOrNay yayOrNay, Housekeeping housekeeping)
{
    /// <summary>Every board closes on the hour. Once nothing was due, nothing is until the next one.</summary>
    DateTime quietHour;

    sealed class Due
    {
        public string Board { get; init; } = "";
        public string Player { get; init; } = "";
        public long Closes { get; init; }
    }

    static DateTime HourOf(DateTime now) => now.Date.AddHours(now.Hour);

    /// <summary>Whether there is nothing to settle, as far as one knows.</summary>
    public bool IsQuiet(DateTime now) => HourOf(now) == quietHour;

    /// <returns>How many rows were settled.</returns>
    public int Settle(DateTime now, int most, string? player = null)
    {
        if (IsQuiet(now)) return 0;
        var due = store.Work(db =>
        {
            const string columns = "SELECT board, player, closes FROM scores WHERE settled = 0 AND closes <= @now";
            var values = new { now = Calendar.ToEpoch(now), player, most };
            var own = player is null ? [] : db.All<Due>($"{columns} AND player = @player ORDER BY closes, board", values);
            return own.Concat(db.All<Due>($"{columns} ORDER BY closes, board LIMIT @most", values)).DistinctBy(due => (due.Board, due.Player)).ToList();
        });
        foreach (var row in due) store.Work(db => Settle(db, row));
        if (due.Count > 0) return due.Count;
        housekeeping.Sweep(now);
        quietHour = HourOf(now);
        return 0;
    }

    void Settle(Db db, Due due)
    {
        LoveRanks.Lock(db, due.Player);
        if (db.Run("UPDATE scores SET settled = 1 WHERE board = @Board AND player = @Player AND settled = 0", due) == 0) return;

        var board = Board.Parse(due.Board)!;
        var closed = Calendar.FromEpoch(due.Closes);
        if (board.Kind == BoardKind.YayOrNay) yayOrNay.Close(db, Calendar.Theme(board.Start), closed);
        var row = boards.Find(db, board, due.Player)!;
        long rank = boards.RankOf(db, board, row.Place, closed), entries = boards.Entries(db, board, closed);

        if (board.Kind == BoardKind.Friends) PayBestDate(db, board, due.Player, rank, entries, closed);
        else PayPlace(db, board, due.Player, rank, entries, closed);
    }

    void PayPlace(Db db, Board board, string player, long rank, long entries, DateTime closed)
    {
        string mode = board.Kind switch { BoardKind.Global => "global", BoardKind.ClientOfTheDay => "cotd", BoardKind.Festival => "festival", _ => "yon" };
        int tier = Pay.Tier(board.Kind, rank, entries);
        var prizes = Pay.For(board.Kind, tier);
        long love = prizes.Where(prize => prize.Item == Prize.LoveRank).Sum(prize => prize.Amount);
        LoveRanks.Award(db, player, mode, tier, love);
        if (prizes.Length == 0) return;
        LoveRanks.Add(db, boards, player, love, closed);
        Parcels.Add(db, player, board.Code, Parcels.Reward, closed, new()
        {
            ["type"] = mode, ["rank"] = rank, ["percent"] = Pay.Percent(rank, entries), ["entries"] = entries, ["rewards"] = Prize.ToJson(prizes),
        });
    }

    /// <summary>The best date that a friend had all day.</summary>
    void PayBestDate(Db db, Board board, string player, long rank, long entries, DateTime closed)
    {
        if (rank > 1 || entries < 2 || player == board.Owner) return;
        string? friend = town.Find(board.Owner)?.Name ?? db.One<string>("SELECT name FROM players WHERE id = @Owner", board);
        if (friend is null) return;
        LoveRanks.Award(db, player, "friends", 0, 0);
        LoveRanks.AddFromFriends(db, boards, player, dates: 0, LoveRanks.BestDate, closed);
        Parcels.Add(db, player, board.Code, Parcels.Reward, closed, new()
        {
            ["type"] = "friend", ["player"] = friend, ["entries"] = entries, ["rewards"] = Prize.ToJson([new(Prize.LoveRank, LoveRanks.BestDate)]),
        });
    }
}
