using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Zelva.Server;

namespace Zelva.Backend.Tests;

public sealed class DatabaseRestoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zelva-").FullName, backup = Path.GetTempFileName();
    readonly ServerSettings settings;

    public DatabaseRestoreTests()
    {
        settings = new() { Folder = folder };
        using var store = Store.InMemory();
        SignIn(store, "Anna");
        new StoreAdmin(store).BackUp(backup);
        using var file = new SqliteConnection($"Data Source={backup};Pooling=False");
        file.Execute("PRAGMA journal_mode = DELETE");           // opened by a server, the file would change
    }

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        File.Delete(backup);
    }

    static void SignIn(Store store, string name) => TestBackend.On(store, settings: new()).Arrive(name);

    /// <summary>Names of all players, after which the database is closed.</summary>
    static string Players(Store store)
    {
        using (store) return string.Join(' ', store.Transact(db => db.All<string>("SELECT name FROM players")));
    }

    string Own(string ending = "") => Path.Combine(folder, "players.db" + ending);

    static string Run(string program, params string[] words)
    {
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true })!;
        return process.StandardOutput.ReadToEnd().Trim();
    }

    /// <summary>Leaves the files of a crashed server: its last writes are in a second one, which SQLite would add to any database of that name.</summary>
    void Crash()
    {
        using (var store = settings.OpenStore())
        {
            SignIn(store, "Ben");
            foreach (string ending in new[] { "", "-wal" }) File.Copy(Own(ending), Own(ending) + ".crashed");
        }
        foreach (string ending in new[] { "", "-wal" }) File.Move(Own(ending) + ".crashed", Own(ending), overwrite: true);
    }

    [Theory, InlineData("sound"), InlineData("damaged"), InlineData("missing")]
    public void A_backup_takes_the_place_of_whatever_is_there(string state)
    {
        Crash();
        if (state == "damaged") File.WriteAllText(Own(), "soup");
        if (state == "missing") File.Delete(Own());
        bool isRoot = OperatingSystem.IsLinux() && Environment.IsPrivilegedProcess;
        if (isRoot) Run("chown", "nobody", folder);

        byte[] before = File.ReadAllBytes(backup);
        string? old = DatabaseRestore.Run(settings, backup);
        Assert.Equal(before, File.ReadAllBytes(backup));
        if (isRoot) Assert.Equal("nobody", Run("stat", "-c", "%U", Own()));
        Assert.Equal("Anna", Players(settings.OpenStore()));
        if (state == "missing") Assert.Null(old);
        if (state == "damaged") Assert.Equal("soup", File.ReadAllText(old!));
        if (state == "sound") Assert.Equal("Ben", Players(Store.InFile(old!)));
    }

    /// <param name="moved">How many of the old files have been moved away, of which one is the write-ahead log.</param>
    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void A_server_finishes_a_restore_that_was_killed(int moved)
    {
        Crash();
        foreach (string ending in new[] { "", "-wal" }.Take(moved)) File.Move(Own(ending), Own(".before" + ending));
        File.Copy(backup, Own(".before.restored"));
        File.WriteAllText(Own(".before.backup.unfinished-wal"), "unfinished");

        DatabaseRestore.Recover(settings);
        Assert.Equal("Anna", Players(settings.OpenStore()));
        Assert.Equal("Ben", Players(Store.InFile(Own(".before"))));
        Assert.Equal(2, Directory.GetFiles(folder).Length);
    }

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public void Players_deleted_since_the_backup_do_not_return(string database)
    {
        var own = settings with { Database = database == "SQLite" ? "" : PostgresFactAttribute.NewDatabase() };
        using (var store = own.OpenStore())
        {
            var admin = new StoreAdmin(store);
            admin.Restore(backup);
            SignIn(store, "Ben");
            admin.BackUp(backup);
            SignIn(store, "Cleo");
            foreach (string name in new[] { "Ben", "Cleo" }) admin.Delete(admin.FindByName(name).Single().Id);
        }
        DatabaseRestore.Run(own, backup);
        using (var store = own.OpenStore()) Assert.Equal(2, new StoreAdmin(store).Deleted.Count);
        Assert.Equal("Anna", Players(own.OpenStore()));
    }

    /// <summary>The operator's machine may be anywhere.</summary>
    [Fact]
    public void An_hour_whose_accounts_are_deleted_is_in_utc()
    {
        using (var store = settings.OpenStore()) SignIn(store, "Ben");
        Commands.Run(["delete", $"{MonthTests.start:yyyy-MM-ddTHH:mm}"], settings);
        Assert.Equal("", Players(settings.OpenStore()));
    }

    /// <summary>Anybody can show another player's user name on the boards, but not the id.</summary>
    [Fact]
    public void An_impostor_does_not_get_another_player_deleted()
    {
        using (var store = settings.OpenStore())
        {
            TestBackend.On(store, settings: new()).Register("AnnaBell");
            SignIn(store, "annabell");
        }
        Assert.Equal(1, Commands.Run(["delete", "AnnaBell"], settings));
        string impostor;
        using (var store = settings.OpenStore()) impostor = new StoreAdmin(store).FindByName("AnnaBell").Single(player => !player.HasUserName).Id;
        using (var store = settings.OpenStore()) SignIn(store, impostor);
        Assert.Equal(0, Commands.Run(["delete", impostor], settings));
        Assert.Equal("AnnaBell Matchmaker", Players(settings.OpenStore()));
        Assert.Equal(0, Commands.Run(["delete", "annabell"], settings));
    }

    [Fact]
    public void A_running_server_and_a_damaged_backup_change_nothing()
    {
        using (var store = settings.OpenStore()) SignIn(store, "Ben");
        using (new DatabaseLock(settings)) Assert.Throws<IOException>(() => DatabaseRestore.Run(settings, backup));
        File.WriteAllText(backup, "soup");
        Assert.Throws<IOException>(() => DatabaseRestore.Run(settings, backup));
        Assert.Equal("Ben", Players(settings.OpenStore()));
        Assert.Single(Directory.GetFiles(folder));
    }
}
