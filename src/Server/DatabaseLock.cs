namespace Zelva.Server;

/// <summary>Lock file for the SQLite database: one server uses it at a time, and no server while it is replaced.</summary>
sealed class DatabaseLock : IDisposable
{
    readonly FileStream? file;

    public DatabaseLock(ServerSettings settings)
    {
        if (settings.Database != "") return;            // several servers may share PostgreSQL
        // Opened for reading only, and readable by all: root's file stays behind if a restore is killed, and must not stop the server's user.
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate, Access = FileAccess.Read, Share = FileShare.None,
            BufferSize = 0, Options = FileOptions.DeleteOnClose,
        };
        try { file = new(Path.Combine(settings.Folder, "server.lock"), options); }
        catch (IOException error)
        {
            throw new IOException($"Another server is running in {settings.Folder}. Stop it first. ({error.Message})", error);
        }
        if (!OperatingSystem.IsWindows() && Environment.IsPrivilegedProcess)
            File.SetUnixFileMode(file.SafeFileHandle, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
    }

    public void Dispose() => file?.Dispose();
}
