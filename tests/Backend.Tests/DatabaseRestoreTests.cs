using System.Diagnostics;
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
    }

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        File.Delete(backup);
    }

    static void SignIn(Store store, string name) => new TestBackend(new Service(store, new PlainCharacterRules(), new()).Handle, MonthTests.start).Arrive(name);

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

    /// <summary>Here the server has crashed: its last writes are in a second file, which SQLite would add to any database of that name.</summary>
    [Theory, InlineData("sound"), InlineData("damaged"), InlineData("missing")]
    public void A_backup_takes_the_place_of_whatever_is_there(string state)
    {
        using (var store = settings.OpenStore())
        {
            SignIn(store, "Ben");
            foreach (string ending in new[] { "", "-wal" }) File.Copy(Own(ending), Own(ending) + ".crashed");
        }
        foreach (string ending in new[] { "", "-wal" }) File.Move(Own(ending) + ".crashed", Own(ending), overwrite: true);
        if (state == "damaged") File.WriteAllText(Own(), "soup");
        if (state == "missing") File.Delete(Own());
        bool isRoot = OperatingSystem.IsLinux() && Environment.IsPrivilegedProcess;
        if (isRoot) Run("chown", "nobody", folder);

        string? old = DatabaseRestore.Run(settings, backup);
        if (isRoot) Assert.Equal("nobody", Run("stat", "-c", "%U", Own()));
        Assert.Equal("Anna", Players(settings.OpenStore()));
        if (state == "missing") Assert.Null(old);
        if (state == "damaged") Assert.Equal("soup", File.ReadAllText(old!));
        if (state == "sound") Assert.Equal("Ben", Players(Store.InFile(old!)));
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
