namespace Zelva.Backend.Tests;

/// <summary>Fact for PostgreSQL only. ZELVA_POSTGRES is its address; ".ci/postgres dotnet test" sets it.</summary>
sealed class PostgresFactAttribute : FactAttribute
{
    /// <summary>Databases for theories.</summary>
    public static IEnumerable<object[]> Databases => Address == "" ? [["SQLite"]] : [["SQLite"], ["PostgreSQL"]];

    public static Store Open(string database) => database == "SQLite" ? Store.InMemory() : Store.OnPostgres(NewDatabase());

    public static string Address => Environment.GetEnvironmentVariable("ZELVA_POSTGRES") ?? "";

    public PostgresFactAttribute()
    {
        if (Address == "") Skip = "no PostgreSQL";
    }

    /// <summary>An empty database for one test.</summary>
    public static string NewDatabase()
    {
        using var server = new Npgsql.NpgsqlConnection(Address);
        server.Open();
        string name = $"zelva_{Guid.NewGuid():N}";
        new Npgsql.NpgsqlCommand($"CREATE DATABASE {name}", server).ExecuteNonQuery();
        return new Npgsql.NpgsqlConnectionStringBuilder(Address) { Database = name }.ToString();
    }
}
