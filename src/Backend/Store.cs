using System.Data;
using System.Data.Common;
using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Zelva.Backend;

/// <summary>The database: SQLite for one player or a small server, PostgreSQL for many. Both run the same SQL.</summary>
public sealed class Store : IDisposable
{
    const int attempts = 5, preparedStatements = 200, pageBytes = 4096;

    /// <summary>Size up to which SQLite rewrites its file at once, while all wait: 100 MB take about a second.</summary>
    const int maxVacuumPages = 25_000;

    /// <summary>Size at which SQLite's write-ahead log starts anew: 64 MB.</summary>
    internal int MaxWalPages { get; set; } = 16_000;

    /// <summary>Batch size of payouts and cleanup; small for SQLite, where each write blocks all.</summary>
    internal int RowsAtOnce => file is null ? 500 : 20;

    /// <summary>Pause after a batch, as long as the batch itself, so that SQLite is mostly free.</summary>
    internal TimeSpan PauseAfter(TimeSpan step) => file is null ? TimeSpan.Zero : step;

    readonly SqliteConnection? file;
    readonly NpgsqlDataSource? server;
    SqliteConnection? checkpointer;
    int waiting;

    /// <summary>Whether requests wait for the SQLite file. Maintenance goes last.</summary>
    internal bool HasWaiters => Volatile.Read(ref waiting) > 0;

    static Store() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    Store(SqliteConnection? file, NpgsqlDataSource? server)
    {
        (this.file, this.server) = (file, server);
        if (file is not null)
        {
            file.Open();
            file.Execute("""
                PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA busy_timeout = 5000;
                PRAGMA foreign_keys = OFF; PRAGMA secure_delete = ON
                """);
        }
        Transact(db =>
        {
            db.LockExclusively();                 // several servers may start at once
            Schema.Update(db);
        });
    }

    public static Store InMemory() => new(new SqliteConnection("Data Source=:memory:"), null);

    /// <param name="replaceDamaged">Replaces a damaged file. Right for one player, who still has the game's save; wrong for a server.</param>
    public static Store InFile(string path, bool replaceDamaged = true)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        try { return Open(path, isChecked: replaceDamaged); }
        catch (SqliteException error) when (replaceDamaged && IsDamage(error))
        {
            foreach (string ending in new[] { "", "-wal", "-shm" })
                if (File.Exists(path + ending)) File.Move(path + ending, $"{path}.damaged{ending}", overwrite: true);
            using (var store = Open(path)) store.Salvage($"{path}.damaged");
            return Open(path);          // without the damaged file, which may still be attached to the other
        }
    }

    static bool IsDamage(SqliteException error) =>
        error.SqliteErrorCode is SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB;

    /// <summary>Tables that are copied from a damaged file, with a column of their key.</summary>
    static readonly (string Table, string Key)[] playersData =
        [("players", "id"), ("friends", "player"), ("avatars", "player"), ("awards", "player"), ("parcels", "player"), ("saves", "player")];

    /// <summary>
    /// Copies players' data from a damaged file, as far as it is readable: mostly a single page is broken. Boards and votes start
    /// empty.
    /// </summary>
    void Salvage(string damaged)
    {
        if (!Try(() => file!.Execute("ATTACH @damaged AS old", new { damaged }))) return;
        // The condition also matters for intact rows: without one, SQLite copies whole pages, and the damage with them.
        foreach (var (table, key) in playersData)
            Try(() =>
            {
                // An older or newer game may have written the file.
                string columns = string.Join(", ", file!.Query<string>("""
                    SELECT name FROM pragma_table_info(@table, 'main')
                    INTERSECT SELECT name FROM pragma_table_info(@table, 'old')
                    """, new { table }));
                file!.Execute($"INSERT OR IGNORE INTO {table} ({columns}) SELECT {columns} FROM old.{table} WHERE {key} IS NOT NULL");
            });
        Try(() => file!.Execute("DETACH old"));

        static bool Try(Action step)
        {
            try
            {
                step();
                return true;
            }
            catch (SqliteException) { return false; }
        }
    }

    /// <param name="isChecked">Checks the whole file first, and throws if it is damaged. Later each request could fail.</param>
    static Store Open(string path, bool isChecked = false)
    {
        if (!File.Exists(path)) CreateEmpty(path);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            var store = new Store(connection, null);
            if (isChecked && store.Transact(db => db.One<string>("PRAGMA integrity_check(1)")) != "ok")
                throw new SqliteException("damaged", SQLitePCL.raw.SQLITE_CORRUPT);
            return store;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Leaves a file that exists: two games may start at once.</summary>
    static void CreateEmpty(string path) => PrivateFile.Create(path, FileMode.OpenOrCreate).Dispose();

    /// <param name="connection">Connection string: "Host=...;Database=...".</param>
    public static Store OnPostgres(string connection)
    {
        var settings = new NpgsqlConnectionStringBuilder(connection) { MaxAutoPrepare = preparedStatements, AutoPrepareMinUsages = 2 };
        return new(null, NpgsqlDataSource.Create(settings));
    }

    /// <summary>
    /// WAL checkpoint: copies recent writes into the database file while others go on. Otherwise the write of the thousandth page
    /// does it, and all wait.
    /// </summary>
    internal void Checkpoint()
    {
        if (file is null or { DataSource: ":memory:" }) return;
        if (checkpointer is null)
        {
            checkpointer = new(file.ConnectionString);
            checkpointer.Open();
            // Requests then leave it to this method, unless the log is huge. What a long backup has added is cut off by the next write.
            lock (file) file.Execute($"PRAGMA wal_autocheckpoint = {20 * MaxWalPages}; PRAGMA journal_size_limit = {2L * MaxWalPages * pageBytes}");
        }
        var (_, pages, _) = checkpointer.QueryFirst<(long, long Pages, long)>("PRAGMA wal_checkpoint(PASSIVE)");
        if (pages < MaxWalPages) return;
        // Constant writes keep a passive checkpoint from finishing. The second one has little left to copy, and the last one next to nothing.
        checkpointer.Execute("PRAGMA wal_checkpoint(PASSIVE)");
        lock (file) checkpointer.Execute("PRAGMA wal_checkpoint(RESTART)");
    }

    /// <summary>
    /// Removes the copies of deleted rows that SQLite has left in unused parts of the file, if that is small enough to be rewritten at
    /// once, and in the write-ahead log.
    /// </summary>
    internal void Scrub()
    {
        if (file is null) return;
        lock (file)
        {
            if (file.QuerySingle<long>("PRAGMA page_count") <= maxVacuumPages)
                try { file.Execute("VACUUM"); }
                catch (SqliteException) { }                     // mostly for want of space: it needs as much again
        }
        TruncateWal();
    }

    /// <summary>Empties the write-ahead log, which still has what was just deleted. Waits until a running backup is complete.</summary>
    internal void TruncateWal()
    {
        if (file is null) return;
        lock (file)
        {
            // Tries again and again: SQLite would block all writers while it waits for a reader.
            int timeout = file.QuerySingle<int>("PRAGMA busy_timeout");
            file.Execute("PRAGMA busy_timeout = 0");
            while (file.QueryFirst<(long IsBusy, long, long)>("PRAGMA wal_checkpoint(TRUNCATE)").IsBusy != 0) Thread.Sleep(5);
            file.Execute($"PRAGMA busy_timeout = {timeout}");
        }
    }

    /// <summary>
    /// Makes room on PostgreSQL's full disk, where a deletion would fail, as it is logged, too: after a checkpoint PostgreSQL frees or
    /// reuses its log. Without the role "pg_checkpoint" that only happens every few minutes.
    /// </summary>
    internal void FreePostgresLog()
    {
        using var connection = server?.OpenConnection();
        try { connection?.Execute("CHECKPOINT", commandType: CommandType.Text); }
        catch (PostgresException error) when (error.SqlState == PostgresErrorCodes.InsufficientPrivilege) { }
    }

    /// <summary>Space of deleted rows in SQLite's file, which new ones fill first. PostgreSQL does not tell, so 0.</summary>
    public long ReusableBytes => file is null ? 0
        : Transact(db => db.One<long>("SELECT freelist_count * page_size FROM pragma_freelist_count, pragma_page_size"));

    /// <summary>Throws if the database cannot be written to.</summary>
    public void CheckWritable() => Transact(db => db.Run("UPDATE steps_taken SET step = step WHERE step = 0"));

    /// <summary>Runs the work in a transaction, with a retry if it conflicts with another.</summary>
    internal T Transact<T>(Func<Db, T> work)
    {
        var (result, afterwards) = RunTransaction(work);
        foreach (var later in afterwards) Transact(later);
        return result;
    }

    internal void Transact(Action<Db> work) => Transact(db => { work(db); return 0; });

    /// <summary>Reads a consistent snapshot, while others write.</summary>
    internal void ReadSnapshot(Action<Db> look)
    {
        using var visit = server?.OpenConnection();
        using DbTransaction moment = visit is null ? file!.BeginTransaction(deferred: true) : visit.BeginTransaction(IsolationLevel.RepeatableRead);
        look(new((DbConnection?)visit ?? file!, moment));
    }

    /// <summary>
    /// Copies the database to a new SQLite file, while others write. From SQLite, the tables of a newer release are copied as they are.
    /// </summary>
    internal void CopyTo(string path)
    {
        if (file is not null)
        {
            CreateEmpty(path);
            lock (file) file.Execute("VACUUM INTO @path", new { path });
            using var written = File.OpenWrite(path);
            written.Flush(flushToDisk: true);               // SQLite leaves that to the caller
            return;
        }
        using var copy = InFile(path, replaceDamaged: false);
        // A write-ahead log needs the space twice, and SQLite hides a full disk when it closes one.
        copy.file!.Execute("PRAGMA journal_mode = DELETE");
        ReadSnapshot(db => copy.Transact(other => other.CopyFrom(db)));
    }

    (T, List<Action<Db>>) RunTransaction<T>(Func<Db, T> work)
    {
        if (file is not null)
        {
            Interlocked.Increment(ref waiting);
            lock (file)
            {
                Interlocked.Decrement(ref waiting);
                return RunTransaction(file, work);
            }
        }

        for (int attempt = 1; ; attempt++)
        {
            using var connection = server!.OpenConnection();
            try { return RunTransaction(connection, work); }
            catch (PostgresException error) when (attempt < attempts && IsConflict(error)) { }
        }
    }

    /// <summary>Whether another transaction was in the way, so that a retry may succeed.</summary>
    static bool IsConflict(PostgresException error) => error.SqlState
        is PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.SerializationFailure or PostgresErrorCodes.UniqueViolation;

    static (T, List<Action<Db>>) RunTransaction<T>(DbConnection connection, Func<Db, T> work)
    {
        using var transaction = connection.BeginTransaction(IsolationLevel.ReadCommitted);
        var db = new Db(connection, transaction);
        var result = work(db);
        transaction.Commit();
        return (result, db.AfterCommit);
    }

    public void Dispose()
    {
        checkpointer?.Dispose();
        file?.Dispose();
        server?.Dispose();
    }
}

/// <summary>One transaction.</summary>
sealed class Db(DbConnection connection, DbTransaction transaction)
{
    readonly DbConnection connection = connection;
    readonly DbTransaction transaction = transaction;
    readonly bool isShared = connection is NpgsqlConnection;

    /// <summary>Low-priority work that runs after the commit, each item in its own transaction.</summary>
    public List<Action<Db>> AfterCommit { get; } = [];

    /// <returns>Number of changed rows.</returns>
    public int Run(string sql, object? values = null) => connection.Execute(sql, values, transaction);

    /// <summary>The first row, or null.</summary>
    public T? One<T>(string sql, object? values = null) => connection.QueryFirstOrDefault<T>(sql, values, transaction);

    public List<T> All<T>(string sql, object? values = null) => connection.Query<T>(sql, values, transaction).AsList();

    // SQL that differs between the databases.

    /// <summary>Global lock until the commit.</summary>
    public void LockExclusively()
    {
        if (isShared) Run("SELECT pg_advisory_xact_lock(1862)");
    }

    /// <summary>Lock for the payout of closed boards. False while another thread or server holds it.</summary>
    public bool TryLockSettlement() => !isShared || One<bool>("SELECT pg_try_advisory_xact_lock(1863)");

    /// <summary>
    /// Turns off PostgreSQL's statistics for a column. They are outdated for a new board, which each query would then scan in full.
    /// </summary>
    public void ResetStatistics(string table, string column, string type)
    {
        // Setting the type deletes old statistics.
        if (isShared) Run($"ALTER TABLE {table} ALTER COLUMN {column} TYPE {type}, ALTER COLUMN {column} SET STATISTICS 0");
    }

    public void CreateSequence() => Run(isShared ? "CREATE SEQUENCE IF NOT EXISTS arrivals" : """
        CREATE TABLE IF NOT EXISTS arrivals (one BIGINT PRIMARY KEY, last BIGINT NOT NULL);
        INSERT INTO arrivals VALUES (1, 0) ON CONFLICT (one) DO NOTHING
        """);

    /// <summary>Next number, without locking.</summary>
    public long NextNumber() => One<long>(isShared ? "SELECT nextval('arrivals')" : "UPDATE arrivals SET last = last + 1 RETURNING last");

    /// <summary>SQL expression that numbers each row a statement writes.</summary>
    public string NumberForEach(int rows)
    {
        if (isShared) return "nextval('arrivals')";
        Run("UPDATE arrivals SET last = last + @rows", new { rows });
        return "((SELECT last FROM arrivals) + 1 - ROW_NUMBER() OVER ())";
    }

    /// <summary>SQL condition for a value before it, which must be in the list of this parameter.</summary>
    public string In(string list) => isShared ? $"= ANY({list})" : $"IN {list}";

    /// <summary>
    /// Names of all tables with data, a newer release's included. Other programs may have theirs beside them in PostgreSQL: those are
    /// unknown here, or belong to another user.
    /// </summary>
    public IEnumerable<string> Tables
    {
        get
        {
            const string inSqlite = "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'";
            const string inPostgres = """
                SELECT quote_ident(tablename) FROM pg_tables WHERE schemaname = current_schema()
                    AND tableowner = (SELECT tableowner FROM pg_tables WHERE schemaname = current_schema() AND tablename = 'players')
                """;
            var tables = All<string>(isShared ? inPostgres : inSqlite).Except(["steps_taken", "arrivals"]);
            return isShared && !Schema.IsNewer(this) ? tables.Where(Schema.Has) : tables;
        }
    }

    /// <summary>
    /// Replaces all data with that of another database. Either may be of a newer release: what only one of them has starts with its
    /// defaults.
    /// </summary>
    public void CopyFrom(Db other)
    {
        if (isShared) Run("LOCK TABLE players IN ACCESS EXCLUSIVE MODE");           // requests begin with this table, so they wait
        var others = other.Tables.ToList();
        foreach (string table in Tables.ToList())
        {
            Run($"DELETE FROM {table}");
            if (others.Contains(table)) CopyFrom(other, table);
        }
        long last = Math.Max(1, other.One<long>(other.isShared ? "SELECT last_value FROM arrivals" : "SELECT last FROM arrivals"));
        One<long>(isShared ? "SELECT setval('arrivals', @last)" : "UPDATE arrivals SET last = @last RETURNING last", new { last });
    }

    public string[] ColumnsOf(string table)
    {
        using var rows = connection.ExecuteReader($"SELECT * FROM {table} LIMIT 0", transaction: transaction);
        return [.. Enumerable.Range(0, rows.FieldCount).Select(rows.GetName)];
    }

    void CopyFrom(Db other, string table)
    {
        string[] columns = [.. ColumnsOf(table).Intersect(other.ColumnsOf(table))];
        string names = string.Join(", ", columns);
        using var rows = other.connection.ExecuteReader($"SELECT {names} FROM {table}", transaction: other.transaction);
        object[] row = new object[columns.Length];
        if (connection is NpgsqlConnection server)
        {
            using var import = server.BeginBinaryImport($"COPY {table} ({names}) FROM STDIN (FORMAT BINARY)");
            for (; rows.Read(); import.WriteRow(row)) rows.GetValues(row);
            import.Complete();
            return;
        }
        using var insert = connection.CreateCommand();
        insert.CommandText = $"INSERT INTO {table} ({names}) VALUES (@{string.Join(", @", columns)})";
        insert.Transaction = transaction;
        foreach (string column in columns) insert.Parameters.Add(new SqliteParameter("@" + column, null));
        while (rows.Read())
        {
            rows.GetValues(row);
            for (int i = 0; i < row.Length; i++) insert.Parameters[i].Value = row[i];
            insert.ExecuteNonQuery();
        }
    }
}
