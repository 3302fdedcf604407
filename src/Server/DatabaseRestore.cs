using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>
/// Replaces a server's database with a backup, even if it is damaged or missing. The old data is kept, and the backup is only read.
/// Killed at any moment, it leaves either the old data or the new.
/// </summary>
static class DatabaseRestore
{
    /// <summary>Endings of a file in the making, and of a complete one that must still take the database's place.</summary>
    const string unfinishedEnding = ".unfinished", completeEnding = ".restored";

    /// <summary>A database's file, its write-ahead log and the log's index. SQLite would add an old log to a new database.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    /// <param name="backup">Backup, or any SQLite file of a server.</param>
    /// <returns>Path of the old data; null if there was none.</returns>
    public static string? Run(ServerSettings settings, string backup)
    {
        if (!File.Exists(backup)) throw new FileNotFoundException($"There is no file {backup}.");
        Directory.CreateDirectory(settings.Folder);
        using var alone = new DatabaseLock(settings);
        Recover(settings);
        string old = NewName(settings), copy = $"{old}.backup{unfinishedEnding}";
        try
        {
            Copy(backup, copy);
            if (settings.Database == "") ReplaceFile(settings, copy, old);
            else ReplaceRows(settings, copy, old);
        }
        catch (SqliteException error) { throw new IOException($"{backup} cannot be read: {error.Message}", error); }
        finally { DeleteUnfinished(settings); }
        return File.Exists(old) ? old : null;
    }

    static string NewName(ServerSettings settings)
    {
        for (var time = DateTime.UtcNow; ; time = time.AddSeconds(1))
            if ($"{settings.OwnDatabase}.{time:yyyyMMdd-HHmmss}" is var name && !File.Exists(name)) return name;
    }

    /// <summary>Finishes a restore of the SQLite database that was killed. Call it before the database is opened.</summary>
    public static void Recover(ServerSettings settings)
    {
        foreach (string restored in Copies(settings, completeEnding)) Replace(settings, restored);
        DeleteUnfinished(settings);
    }

    static void DeleteUnfinished(ServerSettings settings)
    {
        foreach (string file in Copies(settings, $"{unfinishedEnding}*")) File.Delete(file);
    }

    static string[] Copies(ServerSettings settings, string ending) =>
        Directory.GetFiles(settings.Folder, $"{Path.GetFileName(settings.OwnDatabase)}.*{ending}");

    /// <summary>Copies the backup, which may be on a read-only disk, as opening it would bring it to this release's tables.</summary>
    static void Copy(string backup, string copy)
    {
        string[] files = [.. parts[..2].Select(part => backup + part).Where(File.Exists)];
        DateTime[] Times() => [.. files.Select(File.GetLastWriteTimeUtc)];
        var before = Times();
        foreach (string file in files)
        {
            using var source = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var target = PrivateFile.Create(copy + file[backup.Length..]);
            source.CopyTo(target);
        }
        if (!Times().SequenceEqual(before)) throw new IOException($"A server is writing to {backup}. Stop it first.");
    }

    static void ReplaceFile(ServerSettings settings, string copy, string old)
    {
        string restored = old + completeEnding;
        using (var source = Store.InFile(copy, replaceDamaged: false))
        {
            var admin = new StoreAdmin(source);
            admin.DeleteAgain(DeletedIn(settings.OwnDatabase));
            BackUp(admin, restored);
        }
        Replace(settings, restored);
    }

    /// <summary>Moves the old database away and the restored one into its place. Can be repeated from any step.</summary>
    static void Replace(ServerSettings settings, string restored)
    {
        string current = settings.OwnDatabase, old = restored[..^completeEnding.Length];
        try
        {
            foreach (string part in parts)
                if (File.Exists(current + part)) File.Move(current + part, old + part);
        }
        catch when (File.Exists(current))
        {
            File.Delete(restored);          // nothing has changed, and the next start must not change it either
            throw;
        }
        File.Move(restored, current);
    }

    /// <summary>Accounts deleted since the backup, which must not return with it. None if the data is damaged.</summary>
    static List<string> DeletedIn(string path)
    {
        try
        {
            // Read-only, SQLite leaves a crashed server's log as it is; but without a log, it would leave a new one behind.
            var mode = File.Exists(path + "-wal") ? SqliteOpenMode.ReadOnly : SqliteOpenMode.ReadWrite;
            var options = new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false };
            using var database = new SqliteConnection(options.ToString());
            return database.Query<string>("SELECT player FROM deleted").AsList();
        }
        catch (SqliteException) { return []; }
    }

    static void ReplaceRows(ServerSettings settings, string copy, string old)
    {
        using var store = settings.OpenStore();
        var admin = new StoreAdmin(store);
        if (admin.HasPlayers) BackUp(admin, old);
        using (var source = Store.InFile(copy, replaceDamaged: false)) new StoreAdmin(source).DeleteAgain(admin.Deleted);
        admin.Restore(copy);
    }

    /// <summary>Writes a file that gets its name once it is complete and, if root made it, belongs to the owner of its folder, who runs the server.</summary>
    static void BackUp(StoreAdmin admin, string path)
    {
        string unfinished = path + unfinishedEnding;
        admin.BackUp(unfinished);
        if (!OperatingSystem.IsWindows() && Environment.IsPrivilegedProcess)
        {
            using var chown = Process.Start("chown", [$"--reference={Path.GetDirectoryName(path)}", unfinished]);
            chown.WaitForExit();
        }
        File.Move(unfinished, path);
    }
}
