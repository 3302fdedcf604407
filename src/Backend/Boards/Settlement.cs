namespace Zelva.Backend;

/// <summary>
/// Pays what boards have brought once they are closed. There is no clock that strikes: whoever asks next settles their own rows, and
/// some of the others' unless a server sees to that. Neighbours mostly win the same and are paid together, from the best place down:
/// so a million rows take minutes, and each step is so short that nobody has to wait for it.
/// </summary>
sealed class Settlement(Store store, Boards boards, Town town, YayOrNay yayOrNay, DataCleanup cleanup)
{
    /// <summary>Every board closes on the hour. Once nothing was due, nothing is until the next one.</summary>
    DateTime quietHour;

    sealed class UnpaidRow
    {
        public string Board { get; init; } = "";
        public string? Player { get; init; }
        public long Closes { get; init; }
    }

    static DateTime HourOf(DateTime now) => now.Date.AddHours(now.Hour);

    /// <summary>Whether there is nothing to settle, as far as one knows.</summary>
    public bool IsQuiet(DateTime now) => HourOf(now) == quietHour;

    /// <summary>Pays some rows or, when all are paid, throws away some that are old.</summary>
    /// <returns>False when nothing is left to do.</returns>
    public bool Step(DateTime now)
    {
        if (IsQuiet(now)) return false;
        bool isPaying = store.Transact(db =>
        {
            if (!db.TryLockSettlement()) return true;
            if (db.One<UnpaidRow>("SELECT board, closes FROM scores WHERE settled = 0 AND closes <= @now ORDER BY closes, board LIMIT 1", new { now = Calendar.ToEpoch(now) }) is not { } due) return false;
            Settle(db, due, store.RowsAtOnce);
            return true;
        });
        if (isPaying || cleanup.Step(now)) return true;
        quietHour = HourOf(now);
        return false;
    }

    const string own = "SELECT board, player, closes FROM scores WHERE player = @player AND settled = 0 AND closes <= @now ORDER BY closes, board";

    public static bool IsDue(Db db, string player, DateTime now) => db.One<UnpaidRow>($"{own} LIMIT 1", new { player, now = Calendar.ToEpoch(now) }) is not null;

    public void SettleOwn(string player, DateTime now)
    {
        foreach (var due in store.Transact(db => db.All<UnpaidRow>(own, new { player, now = Calendar.ToEpoch(now) }))) store.Transact(db => Settle(db, due, most: 1));
    }

    /// <param name="due">The row of a player, or a board of which the best rows are to be paid that are left.</param>
    void Settle(Db db, UnpaidRow due, int most)
    {
        var board = Board.Parse(due.Board)!;
        var closed = Calendar.FromEpoch(due.Closes);
        if (board.Kind == BoardKind.YayOrNay) yayOrNay.Close(db, Calendar.Theme(board.Start), closed);
        string whose = due.Player is null ? "" : "AND player = @Player";
        if (db.One<long?>($"SELECT place FROM scores WHERE board = @Board AND closes = @Closes AND settled = 0 {whose} ORDER BY place DESC LIMIT 1", due) is not { } best) return;

        var residents = town.On(db, board, closed);
        long rank = boards.RankOf(db, board, best, closed), entries = boards.Entries(db, board, closed);
        int tier = TierOf(board, rank, entries), alike = 1;
        while (alike < most && TierOf(board, rank + alike, entries) == tier) alike++;
        var batch = PayoutBatch.Mark(db, board, best, alike, below: residents.Select(row => row.Place).Where(place => place < best).DefaultIfEmpty(-1).Max());
        if (board.Kind != BoardKind.Friends) PayPlaces(db, batch, rank, entries, tier, closed);
        else if (tier == 0 && entries > 1) PayBestDate(db, batch, entries, closed);
    }

    /// <summary>Whoever is in the same one wins the same. With friends, only the best date wins anything.</summary>
    static int TierOf(Board board, long rank, long entries) => board.Kind == BoardKind.Friends ? Math.Sign(rank - 1) : PrizeTable.Tier(board.Kind, rank, entries);

    static void PayPlaces(Db db, PayoutBatch batch, long rank, long entries, int tier, DateTime closed)
    {
        string mode = batch.Board.Kind switch { BoardKind.Global => "global", BoardKind.ClientOfTheDay => "cotd", BoardKind.Festival => "festival", _ => "yon" };
        var prizes = PrizeTable.For(batch.Board.Kind, tier);
        long love = prizes.Where(prize => prize.Item == Prize.LoveRank).Sum(prize => prize.Amount);
        LoveRanks.Award(db, batch, mode, tier, love);
        if (love > 0) LoveRanks.Add(db, batch, love);
        if (prizes.Length > 0) Outbox.Add(db, batch, rank, entries, closed, new() { ["type"] = mode, ["rank"] = Outbox.Rank, ["percent"] = Outbox.Percent, ["entries"] = entries, ["rewards"] = Prize.ToJson(prizes) });
    }

    /// <summary>The best date that a friend had all day.</summary>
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
            ["type"] = "friend", ["player"] = friend, ["entries"] = entries, ["rewards"] = Prize.ToJson([new(Prize.LoveRank, LoveRanks.BestDate)]),
        });
    }
}
