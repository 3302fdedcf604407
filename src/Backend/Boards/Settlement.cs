namespace Zelva.Backend;

/// <summary>
/// Pays the prizes of closed boards. No timer runs it: a player's next request pays that player's rows, and a batch of others
/// unless the server runs maintenance. Neighbours mostly win the same and are paid together, from the best place down, so that a
/// million rows take minutes and each transaction is short.
/// </summary>
sealed class Settlement(Store store, Boards boards, Town town, YayOrNay yayOrNay, DataCleanup cleanup)
{
    /// <summary>Hour without unpaid rows. Boards close only on the hour, when the next check is due.</summary>
    DateTime quietHour;

    sealed class UnpaidRow
    {
        public string Board { get; init; } = "";
        public string? Player { get; init; }
        public long Closes { get; init; }
    }

    static DateTime HourOf(DateTime now) => now.Date.AddHours(now.Hour);

    /// <summary>Whether no unpaid rows are known for this hour.</summary>
    public bool IsQuiet(DateTime now) => HourOf(now) == quietHour;

    /// <summary>Pays a batch or, when all are paid, deletes expired rows.</summary>
    /// <returns>False when nothing is left to do, or while another server does it.</returns>
    public bool Step(DateTime now)
    {
        if (IsQuiet(now)) return false;
        bool? isPaying = store.Transact<bool?>(db =>
        {
            if (!db.TryLockSettlement()) return null;
            var due = db.One<UnpaidRow>($"SELECT board, closes FROM scores WHERE {unpaid} LIMIT 1", new { now = Calendar.ToEpoch(now) });
            if (due is null) return false;
            Settle(db, due, store.RowsAtOnce);
            return true;
        });
        if (isPaying is null) return false;             // another server pays
        if (isPaying.Value || cleanup.Step(now)) return true;
        quietHour = HourOf(now);
        return false;
    }

    /// <summary>SQL condition and order of the rows to be paid.</summary>
    static readonly string unpaid = $"settled = 0 AND closes <= @now AND {Board.IsKnown} ORDER BY closes, board";

    static readonly string unpaidOfPlayer = $"SELECT board, player, closes FROM scores WHERE player = @player AND {unpaid}";

    public static bool IsDue(Db db, string player, DateTime now) =>
        db.One<UnpaidRow>($"{unpaidOfPlayer} LIMIT 1", new { player, now = Calendar.ToEpoch(now) }) is not null;

    public void SettleOwn(string player, DateTime now)
    {
        var rows = store.Transact(db => db.All<UnpaidRow>(unpaidOfPlayer, new { player, now = Calendar.ToEpoch(now) }));
        foreach (var due in rows) store.Transact(db => Settle(db, due, most: 1));
    }

    /// <param name="due">Row of one player, or a board whose best unpaid rows are next.</param>
    void Settle(Db db, UnpaidRow due, int most)
    {
        var closed = Calendar.FromEpoch(due.Closes);
        var board = Board.Parse(due.Board, closed)!;
        if (board.Kind == BoardKind.YayOrNay) yayOrNay.Close(db, Calendar.Theme(board.Start), closed);
        if (BestUnpaidPlace(db, due) is not { } best) return;

        var residents = town.On(db, board, closed);
        long rank = boards.RankOf(db, board, best, closed), entries = boards.Entries(db, board, closed);
        int tier = TierOf(board, rank, entries), alike = 1;
        while (alike < most && TierOf(board, rank + alike, entries) == tier) alike++;
        long nextResident = residents.Select(row => row.Place).Where(place => place < best).DefaultIfEmpty(-1).Max();
        var batch = PayoutBatch.Mark(db, board, best, alike, below: nextResident);
        if (board.Kind != BoardKind.Friends) PayPlaces(db, batch, rank, entries, tier, closed);
        else if (tier == 0 && entries > 1) PayBestDate(db, batch, entries, closed);
    }

    static long? BestUnpaidPlace(Db db, UnpaidRow due)
    {
        string whose = due.Player is null ? "" : "AND player = @Player";
        return db.One<long?>($"""
            SELECT place FROM scores WHERE board = @Board AND closes = @Closes AND settled = 0 {whose}
            ORDER BY place DESC LIMIT 1
            """, due);
    }

    /// <summary>Rows in the same tier win the same. On friends' boards only the best date wins.</summary>
    static int TierOf(Board board, long rank, long entries) =>
        board.Kind == BoardKind.Friends ? Math.Sign(rank - 1) : PrizeTable.Tier(board.Kind, rank, entries);

    static void PayPlaces(Db db, PayoutBatch batch, long rank, long entries, int tier, DateTime closed)
    {
        string mode = PrizeTable.ModeOf(batch.Board.Kind);
        var prizes = PrizeTable.For(batch.Board.Kind, tier);
        long love = prizes.Where(prize => prize.Item == Prize.LoveRank).Sum(prize => prize.Amount);
        // Taking part in the vote is counted by votes.
        if (tier < PrizeTable.Played || batch.Board.Kind != BoardKind.YayOrNay) LoveRanks.Award(db, batch, mode, tier, love);
        if (love > 0) LoveRanks.Add(db, batch, love);
        if (prizes.Length == 0) return;
        Outbox.Add(db, batch, rank, entries, closed, new()
        {
            ["type"] = mode, ["rank"] = Outbox.Rank, ["percent"] = Outbox.Percent, ["entries"] = entries,
            ["rewards"] = Prize.ToJson(prizes),
        });
    }

    /// <summary>Pays the day's best date with a friend.</summary>
    void PayBestDate(Db db, PayoutBatch batch, long entries, DateTime closed)
    {
        string owner = batch.Board.Owner;
        if (batch.Players(db) is not [var player] || player == owner) return;
        string? friend = town.Find(owner)?.Name ?? db.One<string>("SELECT name FROM players WHERE id = @owner", new { owner });
        if (friend is null) return;
        LoveRanks.Award(db, player, "friends", 0, 0);
        LoveRanks.AddFromFriends(db, boards, player, dates: 0, LoveRanks.BestDate, closed);
        Outbox.Add(db, player, batch.Board.Code, Outbox.Reward, closed, new()
        {
            ["type"] = "friend", ["player"] = friend, ["entries"] = entries,
            ["rewards"] = Prize.ToJson([new(Prize.LoveRank, LoveRanks.BestDate)]),
        });
    }
}
