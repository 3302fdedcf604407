namespace Zelva.Backend;

/// <summary>Where everything is kept: SQLite for one player or a small server, PostgreSQL for many.</summary>
public sealed class Store : IDisposable
{
    Store() { }

    /// <summary>Gone when it is closed.</summary>
    public static Store InMemory() => new();

    public static Store InFile(string path) => new();

    /// <param name="connection">As Npgsql reads it, such as "Host=...;Database=...".</param>
    public static Store OnPostgres(string connection) => new();

    public void Dispose() { }
}
