using Microsoft.Data.Sqlite;

namespace Zelva.Backend;

/// <summary>Backup, restore, and deletion of accounts and scores, while the server runs. Needs its own <see cref="Store"/>.</summary>
/// <param name="mails">Folder of undeliverable mail.</param>
public sealed class StoreAdmin(Store store, MailFolder? mails = null)
{
    /// <summary>Accounts deleted in one transaction. With their cloud saves, it needs 24 MB of the disk until it is done.</summary>
    const int accountsAtOnce = 8;

    /// <summary>Columns with a player's id that are not called "player". Deleting the account deletes these rows, too.</summary>
    static readonly (string Table, string Column)[] otherColumns =
    [
        ("friends", "friend"), ("requests", "sender"), ("requests", "receiver"),
        ("couples", "owner"), ("ballots", "voter"), ("players", "id"),
    ];

    sealed class Account
    {
        public const string Columns = "id, name, user_key, email, born";

        public string Id { get; init; } = "";
        public string Name { get; init; } = "";
        public string? UserKey { get; init; }
        public string? Email { get; init; }
        public long Born { get; init; }
    }

    /// <param name="who">User name or id.</param>
    static Account? Find(Db db, string who) => db.One<Account>(
        $"SELECT {Account.Columns} FROM players WHERE user_key = @key OR id = @who",
        new { key = who.Trim().ToLowerInvariant(), who });

    /// <summary>Deletes an account and all data of its player.</summary>
    /// <param name="who">User name or id.</param>
    /// <returns>Name of the account; null if there is none.</returns>
    public string? Delete(string who)
    {
        if (store.Transact(db => Find(db, who)) is not { } account) return null;
        Delete([account]);
        return account.Name;
    }

    /// <summary>The same for all accounts made within an hour.</summary>
    /// <returns>Their number.</returns>
    public int Delete(DateTime hour)
    {
        var accounts = store.Transact(db => db.All<Account>($"SELECT {Account.Columns} FROM players WHERE {madeWithin}", TimesOf(hour)));
        Delete(accounts);
        return accounts.Count;
    }

    /// <summary>Ids of deleted accounts.</summary>
    public IReadOnlyList<string> Deleted => store.Transact(db => db.All<string>("SELECT player FROM deleted"));

    /// <summary>Deletes accounts that a backup still has.</summary>
    /// <param name="deleted">Ids of accounts deleted since.</param>
    public void DeleteAgain(IReadOnlyList<string> deleted) => Delete(store.Transact(db =>
    {
        foreach (string id in deleted) db.Run("INSERT INTO deleted (player) VALUES (@id) ON CONFLICT (player) DO NOTHING", new { id });
        return db.All<Account>($"SELECT {Account.Columns} FROM players WHERE id IN (SELECT player FROM deleted)");
    }));

    void Delete(List<Account> accounts)
    {
        if (accounts.Count == 0) return;
        var emails = accounts.Select(account => account.Email).OfType<string>().ToHashSet();
        // Mails go first, as the log may wait for a backup.
        if (emails.Count > 0) mails?.DeleteFor(address => emails.Contains(Secrets.Hash(Accounts.NormalizeEmail(address))));
        foreach (var some in accounts.Chunk(accountsAtOnce))
        {
            store.FreePostgresLog();
            long begun = System.Diagnostics.Stopwatch.GetTimestamp();
            store.Transact(db => Delete(db, some));
            var rest = store.PauseAfter(System.Diagnostics.Stopwatch.GetElapsedTime(begun));
            store.TruncateWal();            // may wait for a backup
            Thread.Sleep(rest);
        }
        store.Scrub();
    }

    static void Delete(Db db, Account[] accounts)
    {
        foreach (var account in accounts) Accounts.Lock(db, account.Id);
        string[] ids = [.. accounts.Select(account => account.Id)];
        Boards.DeletePlayers(db, ids);
        foreach (var account in accounts)
        {
            // Friends' announcements name the player: their best dates, and last week's answers, of which a retry would make a new one.
            const string toFriends = "player IN (SELECT friend FROM friends WHERE player = @Id)";
            // With its quotes, so that it is no part of another name.
            string named = Json.Write(new JsonObject { ["player"] = account.Name }).Trim('{', '}');
            db.Run($"DELETE FROM parcels WHERE {toFriends} AND kind = @OwnDate AND REPLACE(content, @named, '') <> content",
                new { Outbox.OwnDate, account.Id, named });
            db.Run($"DELETE FROM answers WHERE {toFriends} AND kind = 'CHECK_ANNOUNCEMENTS'", account);
            // Some type their e-mail address for their name.
            db.Run("DELETE FROM tries WHERE who = @name OR who = 'name ' || @Email OR who LIKE 'mail ' || @Email || ' %'",
                new { name = Accounts.TriesOf(account.UserKey ?? ""), account.Email });
            db.Run("INSERT INTO deleted (player) VALUES (@Id) ON CONFLICT (player) DO NOTHING", account);
        }
        // Also finds the tables of a newer release. Boards are done already.
        List<string> tables = [.. db.Tables.Where(table => table is not ("deleted" or "scores") && db.ColumnsOf(table).Contains("player"))];
        foreach (var (table, column) in tables.Select(table => (table, "player")).Concat(otherColumns))
            db.Run($"DELETE FROM {table} WHERE {column} {db.In("@ids")}", new { ids });
    }

    /// <summary>Removes a player's scores from all boards. Prizes already paid stay.</summary>
    /// <returns>The account's name and start; null if there is none.</returns>
    public (string Name, DateTime Born)? Unrank(string who) => store.Transact(db =>
    {
        if (Find(db, who) is not { } found) return default((string, DateTime)?);
        Unrank(db, "id = @Id", found);
        return (found.Name, Calendar.FromEpoch(found.Born));
    });

    /// <summary>The same for all accounts made within an hour.</summary>
    /// <returns>Their number.</returns>
    public int Unrank(DateTime hour) => store.Transact(db => Unrank(db, madeWithin, TimesOf(hour)));

    const string madeWithin = "born >= @from AND born < @to";
    static object TimesOf(DateTime hour) => new { from = Calendar.ToEpoch(hour), to = Calendar.ToEpoch(hour.AddHours(1)) };

    static int Unrank(Db db, string who, object values)
    {
        // Also locks them, so that no score comes in between.
        int players = db.Run($"UPDATE players SET best_score = -1 WHERE {who}", values);
        Boards.DeleteScores(db, who, values);
        return players;
    }

    public sealed record FoundPlayer(string Id, string Name, bool HasUserName, long Level, DateTime Born, DateTime LastSeen);

    /// <summary>
    /// Finds players by the beginning of their name on the boards: without a user name, Lola is "LolaM111" there. Full matches come
    /// first, then the players seen last.
    /// </summary>
    public IReadOnlyList<FoundPlayer> FindByName(string beginning)
    {
        if (beginning == "") return [];
        // The database only compares the first letter: SQLite knows no capitals but the English ones.
        string first = beginning[..1];
        var candidates = store.Transact(db => db.All<(string Id, string Name, string? UserKey, long Level, long Born, long Seen)>("""
            SELECT id, name, user_key, level, born, COALESCE((SELECT MAX(used) FROM sessions WHERE player = id), born)
            FROM players WHERE SUBSTR(name, 1, 1) IN (@small, @capital)
            """, new { small = first.ToLowerInvariant(), capital = first.ToUpperInvariant() }));
        return [.. candidates.Where(player => player.Name.StartsWith(beginning, StringComparison.OrdinalIgnoreCase))
            .OrderBy(player => player.Name.Length > beginning.Length).ThenByDescending(player => player.Seen)
            .Select(it => new FoundPlayer(it.Id, it.Name, HasUserName: it.UserKey is not null, it.Level,
                Calendar.FromEpoch(it.Born), Calendar.FromEpoch(it.Seen)))];
    }

    public bool HasPlayers => store.Transact(db => db.One<string>("SELECT id FROM players LIMIT 1")) is not null;

    /// <summary>Writes a backup file, which gets its name once it is complete.</summary>
    public void BackUp(string path)
    {
        string unfinished = path + ".new";
        DeleteUnfinished();
        try
        {
            store.CopyTo(unfinished);
            File.Move(unfinished, path, overwrite: true);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL)
        {
            throw new IOException($"The disk is full: there is no room for {path}.", error);
        }
        finally { DeleteUnfinished(); }

        // On a full disk, SQLite leaves its logs behind.
        void DeleteUnfinished()
        {
            foreach (string ending in new[] { "", "-journal", "-wal", "-shm" }) File.Delete(unfinished + ending);
        }
    }

    /// <summary>Replaces all data with a backup, or with any SQLite file of a server.</summary>
    public void Restore(string path)
    {
        using var copy = Store.InFile(path, replaceDamaged: false);
        copy.ReadSnapshot(db => store.Transact(other => other.CopyFrom(db)));
    }
}
