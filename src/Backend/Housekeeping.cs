namespace Zelva.Backend;

/// <summary>Throws away what nobody will ask for again: once an hour, a little at a time.</summary>
sealed class Housekeeping(Store store)
{
    const int BoardsAtOnce = 50;

    /// <summary>A festival score may be sent again until its challenge closes, and counts once.</summary>
    static readonly TimeSpan answersKept = TimeSpan.FromDays(7);

    static readonly TimeSpan boardsKept = TimeSpan.FromDays(60), triesKept = TimeSpan.FromDays(1);

    /// <summary>Times that somebody or something waits for.</summary>
    static readonly (string Table, string Column)[] awaited =
    [
        ("players", "born"), ("players", "news_until"), ("players", "dates_until"), ("players", "bonus_day"), ("players", "boards_checked"),
        ("friends", "since"), ("requests", "at"), ("requests", "declined"), ("ballots", "at"), ("tries", "since"),
    ];

    /// <summary>
    /// While the player's clock was set forward, things have happened that lie far ahead now. Nobody waits for them longer than
    /// until tomorrow. And nobody needs a password at their own door, however long they were away.
    /// </summary>
    public void OpenAtHome(DateTime now) => store.Work(db =>
    {
        foreach (var (table, column) in awaited) db.Run($"UPDATE {table} SET {column} = @tomorrow WHERE {column} > @tomorrow", new { tomorrow = Calendar.ToEpoch(now.Date.AddDays(1)) });
        db.Run("UPDATE sessions SET used = @now", new { now = Calendar.ToEpoch(now) });
    });

    public void Sweep(DateTime now) => store.Work(db =>
    {
        long Before(TimeSpan age) => Calendar.ToEpoch(now - age);
        foreach (string board in db.All<string>("SELECT board FROM scores WHERE closes < @old AND settled = 1 ORDER BY closes LIMIT @BoardsAtOnce", new { old = Before(boardsKept), BoardsAtOnce }).Distinct())
            foreach (string table in new[] { "scores", "blocks", "moves" }) db.Run($"DELETE FROM {table} WHERE board = @board", new { board });

        var theme = new { oldest = Calendar.Theme(now - boardsKept) };
        foreach (string table in new[] { "entries", "ballots", "opened_themes" }) db.Run($"DELETE FROM {table} WHERE theme < @oldest", theme);
        foreach (string table in new[] { "couples", "letters" }) db.Run($"DELETE FROM {table} WHERE day < @old", new { old = Before(boardsKept) });
        db.Run("DELETE FROM answers WHERE at < @old", new { old = Before(answersKept) });
        db.Run("DELETE FROM tries WHERE since < @old", new { old = Before(triesKept) });
        db.Run("DELETE FROM codes WHERE until < @now", new { now = Calendar.ToEpoch(now) });
    });
}
