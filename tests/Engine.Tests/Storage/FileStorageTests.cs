using System.Net.Sockets;

namespace Zelva.Engine.Tests;

public sealed class FileStorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Settings_and_files_outlive_the_program()
    {
        using (var storage = new FileStorage(folder))
        {
            storage.SetString("name", "Zoë \"Z\"");
            storage.SetFloat("volume", .7f);
            storage.SetInt("gone", 1);
            storage.WriteSetting("gone", null);
            storage.WriteFile("save_1.dat", [1, 2, 3]);
            storage.WriteFile("save_1.dat", [4]);
            storage.WriteFile("old.dat", [5]);
            storage.DeleteFile("old.dat");
        }
        using var again = new FileStorage(folder);
        Assert.Equal("Zoë \"Z\"", again.GetString("name"));
        Assert.Equal(.7f, again.GetFloat("volume"));
        Assert.False(again.HasKey("gone"));
        Assert.Equal([4], again.ReadFile("save_1.dat")!);
        Assert.Equal(["save_1.dat"], again.FileNames);
        if (OperatingSystem.IsWindows()) return;
        foreach (string file in Directory.GetFiles(folder, "s*")) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    /// <summary>After a power cut, or a mistake while editing them.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")]
    [InlineData("null")]
    [InlineData("{ \"device\": \"secret\", \"Server\": 5 }")]
    [InlineData(null)]
    public void Damaged_settings_are_restored(string? damaged)
    {
        Log.Listener = (_, _) => { };
        string path = Path.Combine(folder, "settings.json");
        using (var storage = new FileStorage(folder)) storage.SetString("device", "secret");
        File.Delete(path);
        if (damaged is not null) File.WriteAllText(path, damaged);
        using (var storage = new FileStorage(folder))
        {
            Assert.Equal("secret", storage.GetString("device"));
            storage.SetInt("volume", 3);
        }
        if (damaged is not (null or "null")) Assert.Equal(damaged, File.ReadAllText(path + ".broken"));
        File.WriteAllText(path + ".copy", "");
        using var again = new FileStorage(folder);
        Assert.Equal("secret", again.GetString("device"));
        Log.Listener = null;
    }

    [Theory]
    [InlineData("settings.json")]
    [InlineData("save")]
    public void A_game_whose_files_are_in_use_for_long_changes_nothing(string file)
    {
        Log.Listener = (_, _) => { };
        using (var storage = new FileStorage(folder))
        {
            storage.SetString("device", "secret");
            storage.WriteFile("save", [1]);
        }
        var backup = new FileStream(Path.Combine(folder, file), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using (var storage = new FileStorage(folder, wait: () => { }))
        {
            storage.SetString("device", "new");
            storage.WriteFile("save", [2]);
            Assert.Equal(StorageState.Unreadable, storage.State);
            Assert.Equal(StorageState.Unreadable, storage.TryAgain());
            storage.SetString("device", "new");
        }
        using var again = new FileStorage(folder, wait: () => { });
        backup.Dispose();
        Assert.Equal(StorageState.Writable, again.TryAgain());
        Assert.Equal("secret", again.GetString("device"));
        Assert.Equal([1], again.ReadFile("save")!);
        Log.Listener = null;
    }

    /// <summary>Without the settings, the player's account is lost.</summary>
    [Fact]
    public void Settings_survive_a_disk_that_was_full_and_a_file_that_was_in_use()
    {
        Log.Listener = (_, _) => { };
        string settings = Path.Combine(folder, "settings.json"), obstacle = settings + ".new";
        using (var storage = new FileStorage(folder))
        {
            Directory.CreateDirectory(obstacle);
            storage.SetString("device", "secret");
            Assert.ThrowsAny<Exception>(storage.Flush);
            Directory.Delete(obstacle);
        }
        var scanner = new FileStream(settings, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using (var storage = new FileStorage(folder, wait: scanner.Dispose)) storage.SetInt("volume", 3);
        string save = Path.Combine(folder, "save");
        using var again = new FileStorage(folder, wait: () => Directory.Delete(save));
        Assert.Equal("secret", again.GetString("device"));

        // The folder simulates a file that Windows does not replace while another program has it open.
        Directory.CreateDirectory(save);
        again.WriteFile("save", [1]);
        Assert.Equal([1], again.ReadFile("save")!);

        Directory.CreateDirectory(obstacle);
        again.SetInt("volume", 4);
        again.Dispose();                        // a full disk does not crash it
        Log.Listener = null;
    }

    [Theory]
    [InlineData("../save")]
    [InlineData("a/b")]
    [InlineData("")]
    [InlineData(".hidden")]
    [InlineData("settings.json")]
    public void A_name_is_never_a_path(string name)
    {
        using var storage = new FileStorage(folder);
        Assert.Throws<ArgumentException>(() => storage.WriteFile(name, [1]));
        Assert.Throws<ArgumentException>(() => storage.DeleteFile(name));
    }

    [Fact]
    public void A_second_program_writes_nothing_until_the_first_has_ended()
    {
        Log.Listener = (_, _) => { };
        var first = new FileStorage(folder);
        first.WriteFile("save", [1]);
        using var second = new FileStorage(folder);
        second.SetInt("volume", 1);
        Assert.Equal(StorageState.InUse, second.State);
        Assert.Equal([1], second.ReadFile("save")!);
        second.WriteFile("save", [2], "save.previous");
        Assert.Equal([2], second.ReadFile("save")!);
        Assert.Equal([1], second.ReadFile("save.previous")!);
        second.DeleteFile("save");
        Assert.Null(second.ReadFile("save"));
        Assert.Equal(["save.previous"], second.FileNames);
        Assert.Equal(StorageState.InUse, second.TryAgain());
        Assert.Equal([1], first.ReadFile("save")!);

        first.SetInt("volume", 3);
        first.Dispose();
        first.WriteFile("save", [9]);           // late write of another thread
        Assert.Equal(StorageState.Writable, second.TryAgain());
        Assert.Equal(3, second.GetInt("volume"));
        Assert.Equal([1], second.ReadFile("save")!);
        Assert.Equal(["save"], second.FileNames);
        second.WriteFile("save", [4], "save.previous");
        Assert.Equal([1], second.ReadFile("save.previous")!);
        for (int volume = 4; volume < 6; volume++)
        {
            second.SetInt("volume", volume);
            Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(Path.Combine(folder, "settings.json")).Contains($"{volume}"), TimeSpan.FromMinutes(1)));
        }
        Log.Listener = null;
    }

    [Fact]
    public void Without_a_folder_everything_lasts_as_long_as_the_program()
    {
        Log.Listener = (_, _) => { };
        File.WriteAllText(Path.Combine(folder, "file"), "");
        using var storage = new FileStorage(Path.Combine(folder, "file", "Zelva"));
        storage.SetInt("volume", 3);
        storage.WriteFile("save", [1], "save.previous");
        Assert.Equal(StorageState.Unavailable, storage.State);
        Assert.Equal([1], storage.ReadFile("save")!);
        Assert.Equal(3, storage.GetInt("volume"));
        Log.Listener = null;
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_not_another_program()
    {
        Log.Listener = (_, _) => { };
        using var notEvenAFile = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        notEvenAFile.Bind(new UnixDomainSocketEndPoint(Path.Combine(folder, ".in-use")));
        using var storage = new FileStorage(folder);
        Assert.Equal(StorageState.Unavailable, storage.State);
        Log.Listener = null;
    }

    /// <summary>As the game does at its start.</summary>
    [Fact]
    public void Memory_may_be_written_by_two_threads()
    {
        for (int i = 0; i < 20_000; i++)
        {
            var storage = new MemoryStorage();
            Parallel.Invoke(() =>
            {
                storage.WriteFile("warm-up", [0]);
                storage.DeleteFile("warm-up");
            }, () =>
            {
                storage.WriteFile("save", [1]);
                storage.WriteFile("note", [2]);
            });
            Assert.Equal(["note", "save"], storage.FileNames.Order());
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
