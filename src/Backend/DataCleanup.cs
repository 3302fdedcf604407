namespace Zelva.Backend;

/// <summary>Deletes expired rows, once an hour and in small batches.</summary>
sealed class DataCleanup(Store store)
{
    /// <summary>A festival score may be retried until its challenge closes, and counts once.</summary>
    static readonly TimeSpan answersKept = TimeSpan.FromDays(7);

    static readonly TimeSpan boardsKept = TimeSpan.FromDays(60), triesKept = TimeSpan.FromDays(1);

    /// <summary>Times that PrepareLocal may move back.</summary>
    static readonly (string Table, string Column)[] cappedTimes =
    [
        ("players", "born"), ("players", "news_until"), ("players", "dates_until"), ("players", "bonus_day"), ("players", "boards_checked"),
        ("friends", "since"), ("requests", "at"), ("requests", "declined"), ("ballots", "at"), ("tries", "since"),
    ];

    /// <summary>
    /// Repairs a local database whose clock was set forward: times in the future become tomorrow, so that nothing waits longer.
    /// Also renews all sessions, as a player at home needs no password.
    /// </summary>
    public void PrepareLocal(DateTime now) => store.Transact(db =>
    {
        long tomorrow = Calendar.ToEpoch(now.Date.AddDays(1));
        foreach (var (table, column) in cappedTimes)
            db.Run($"UPDATE {table} SET {column} = @tomorrow WHERE {column} > @tomorrow", new { tomorrow });
        db.Run("UPDATE sessions SET used = @now", new { now = Calendar.ToEpoch(now) });
    });

    /// <summary>Tables with expired rows, their key and the condition. Step handles boards itself.</summary>
    static readonly (string Table, string Key, string IsOld)[] expiringTables =
    [
        ("entries", "theme, player", "theme < @theme"),
        ("ballots", "theme, voter, entry", "theme < @theme"),
        ("opened_themes", "theme", "theme < @theme"),
        ("couples", "owner, day", "day < @old"),
        ("letters", "day, player", "day < @old"),
        ("answers", "player, request", "at < @answered"),
        ("tries", "who", "since < @tried"),
        ("codes", "player", "until < @now"),
        ("sessions", "token", "used < @session"),
        ("devices", "player, device", "used < @session"),
    ];

    /// <summary>Deletes a batch of rows. Call it last.</summary>
    /// <returns>False when nothing is left.</returns>
    public bool Step(DateTime now) => store.Transact(db =>
    {
        long Before(TimeSpan age) => Calendar.ToEpoch(now - age);
        var times = new
        {
            old = Before(boardsKept), theme = Calendar.Theme(now - boardsKept),
            answered = Before(answersKept), tried = Before(triesKept), session = Before(Accounts.SessionLife), now = Before(default),
            store.RowsAtOnce,
        };
        if (db.One<string>("SELECT board FROM scores WHERE closes < @old ORDER BY closes LIMIT 1", times) is not { } board)
            return expiringTables.Any(it => db.Run($"""
                DELETE FROM {it.Table} WHERE ({it.Key}) IN (
                    SELECT {it.Key} FROM {it.Table} WHERE {it.IsOld} LIMIT @RowsAtOnce)
                """, times) > 0);

        var gone = new { board, store.RowsAtOnce };
        db.Run("""
            DELETE FROM scores WHERE board = @board AND player IN (
                SELECT player FROM scores WHERE board = @board LIMIT @RowsAtOnce)
            """, gone);
        // Known ranks stay until their player returns: without an index for boards, each of the many friends' boards would scan them all.
        const string isGone = "board = @board AND NOT EXISTS (SELECT 1 FROM scores WHERE board = @board)";
        foreach (string table in new[] { "blocks", "moves" }) db.Run($"DELETE FROM {table} WHERE {isGone}", gone);
        return true;
    });
}
