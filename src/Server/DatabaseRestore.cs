using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Replaces a server's database with a backup, even if it is damaged or missing. The old data is kept.</summary>
static class DatabaseRestore
{
    /// <param name="backup">Backup, or any SQLite file of a server.</param>
    /// <returns>Path of the old data; null if there was none.</returns>
    public static string? Run(ServerSettings settings, string backup)
    {
        if (!File.Exists(backup)) throw new FileNotFoundException($"There is no file {backup}.");
        Directory.CreateDirectory(settings.Folder);
        string old = $"{settings.OwnDatabase}.{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            if (settings.Database == "") ReplaceFile(settings, backup, old);
            else ReplaceRows(settings, backup, old);
        }
        catch (SqliteException error) { throw new IOException($"{backup} cannot be read: {error.Message}", error); }
        if (!File.Exists(old)) return null;
        using var store = settings.OpenStore();
        var admin = new StoreAdmin(store);
        foreach (string id in DeletedIn(old)) admin.Delete(id);
        return old;
    }

    /// <summary>Accounts deleted since the backup, which must not return with it. None if the old data is damaged.</summary>
    static List<string> DeletedIn(string old)
    {
        try
        {
            using var database = new SqliteConnection($"Data Source={old};Mode=ReadOnly;Pooling=False");
            return database.Query<string>("SELECT player FROM deleted").AsList();
        }
        catch (SqliteException) { return []; }
    }

    static void ReplaceFile(ServerSettings settings, string backup, string old)
    {
        string current = settings.OwnDatabase, restored = $"{current}.restored";
        using var alone = new DatabaseLock(settings);
        using (var source = Store.InFile(backup, replaceDamaged: false)) new StoreAdmin(source).BackUp(restored);
        GiveToOwner(restored);
        // SQLite would add the recent writes of the old database to the new one.
        foreach (string ending in new[] { "", "-wal", "-shm" })
            if (File.Exists(current + ending)) File.Move(current + ending, old + ending);
        File.Move(restored, current);
    }

    static void ReplaceRows(ServerSettings settings, string backup, string old)
    {
        using var store = settings.OpenStore();
        var admin = new StoreAdmin(store);
        if (admin.HasPlayers)
        {
            admin.BackUp(old);
            GiveToOwner(old);
        }
        admin.Restore(backup);
    }

    /// <summary>Gives a file made by root to the owner of its folder, who runs the server.</summary>
    static void GiveToOwner(string file)
    {
        if (OperatingSystem.IsWindows() || !Environment.IsPrivilegedProcess) return;
        using var chown = Process.Start("chown", [$"--reference={Path.GetDirectoryName(file)}", file]);
        chown.WaitForExit();
    }
}
