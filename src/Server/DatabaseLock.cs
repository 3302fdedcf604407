namespace Zelva.Server;

/// <summary>Lock file for the SQLite database: one server uses it at a time, and no server while it is replaced.</summary>
sealed class DatabaseLock : IDisposable
{
    readonly FileStream? file;

    public DatabaseLock(ServerSettings settings)
    {
        if (settings.Database != "") return;            // several servers may share PostgreSQL
        try { file = new(Path.Combine(settings.Folder, "server.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose); }
        catch (IOException error) { throw new IOException($"Another server is running in {settings.Folder}. Stop it first. ({error.Message})", error); }
    }

    public void Dispose() => file?.Dispose();
}
