using System.Data;
using System.Data.Common;
using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Zelva.Backend;

/// <summary>Where everything is kept: SQLite for one player or a small server, PostgreSQL for many. Both read the same SQL.</summary>
public sealed class Store : IDisposable
{
    const int Attempts = 5;

    readonly SqliteConnection? file;
    readonly NpgsqlDataSource? server;

    static Store() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    Store(SqliteConnection? file, NpgsqlDataSource? server)
    {
        (this.file, this.server) = (file, server);
        if (file is not null)
        {
            file.Open();
            file.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA busy_timeout = 5000; PRAGMA foreign_keys = OFF");
        }
        Work(db =>
        {
            if (server is not null) db.Run("SELECT pg_advisory_xact_lock(1862)");        // several servers may start at once
            Schema.Update(db);
        });
    }

    /// <summary>Gone when it is closed.</summary>
    public static Store InMemory() => new(new SqliteConnection("Data Source=:memory:"), null);

    public static Store InFile(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        if (!OperatingSystem.IsWindows() && !File.Exists(path))
            new FileStream(path, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite }).Dispose();
        return new(new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString()), null);
    }

    /// <param name="connection">As Npgsql reads it, such as "Host=...;Database=...".</param>
    public static Store OnPostgres(string connection) => new(null, NpgsqlDataSource.Create(connection));

    /// <summary>Whether the database can be reached now.</summary>
    public bool Answers()
    {
        try { return Work(db => db.One<long>("SELECT 1")) == 1; }
        catch (DbException) { return false; }
    }

    /// <summary>All of the work or none of it. What collides with the work of others is done again.</summary>
    internal T Work<T>(Func<Db, T> work)
    {
        if (file is not null)
            lock (file) return Work(file, work);

        for (int attempt = 1; ; attempt++)
        {
            using var connection = server!.OpenConnection();
            try { return Work(connection, work); }
            catch (PostgresException collision) when (attempt < Attempts && collision.SqlState is PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.SerializationFailure or PostgresErrorCodes.UniqueViolation) { }
        }
    }

    internal void Work(Action<Db> work) => Work(db => { work(db); return 0; });

    static T Work<T>(DbConnection connection, Func<Db, T> work)
    {
        using var transaction = connection.BeginTransaction(IsolationLevel.ReadCommitted);
        var result = work(new(connection, transaction));
        transaction.Commit();
        return result;
    }

    public void Dispose()
    {
        file?.Dispose();
        server?.Dispose();
    }
}

/// <summary>One transaction.</summary>
sealed class Db(DbConnection connection, DbTransaction transaction)
{
    /// <returns>How many rows have changed.</returns>
    public int Run(string sql, object? values = null) => connection.Execute(sql, values, transaction);

    /// <summary>The first row, or nothing.</summary>
    public T? One<T>(string sql, object? values = null) => connection.QueryFirstOrDefault<T>(sql, values, transaction);

    public List<T> All<T>(string sql, object? values = null) => connection.Query<T>(sql, values, transaction).AsList();
}
