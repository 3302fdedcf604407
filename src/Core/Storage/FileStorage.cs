using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Zelva.Core;

/// <summary>
/// The player's data in a folder: a settings file with a backup copy, and the game's own files. Changed settings are written together
/// after a short delay; a file is on the disk when WriteFile returns. Only one process may write: a second one, or one without
/// permission, keeps its data in memory until it ends.
/// </summary>
public sealed class FileStorage : Storage, IDisposable
{
    const string settingsName = "settings.json", settingsCopy = settingsName + ".copy", unfinished = ".new", lockName = ".in-use";
    static readonly TimeSpan FlushDelay = TimeSpan.FromMilliseconds(200);
    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    readonly Lock gate = new();
    readonly Action wait;
    readonly Timer timer;
    Dictionary<string, string> settings = [];
    FileStream? lockFile;

    /// <summary>Files that cannot be written now; null for a deleted one.</summary>
    readonly ConcurrentDictionary<string, byte[]?> unsaved = [];
    StorageState state;
    bool changed, isGathering;

    public string Folder { get; }
    public override StorageState State => state;

    /// <param name="wait">Waits before the retry of a file that is in use.</param>
    public FileStorage(string folder, Action? wait = null)
    {
        this.wait = wait ?? (() => Thread.Sleep(attemptMilliseconds));
        Folder = Path.GetFullPath(folder);
        Load();
        timer = new(_ =>
        {
            lock (gate) isGathering = false;
            TryFlush();
        });
    }

    /// <summary>Data folder of a program on this system. For one called "Name", the environment variable NAME_DATA overrides it.</summary>
    public static string FolderOf(string program)
    {
        if (Environment.GetEnvironmentVariable($"{program.ToUpperInvariant()}_DATA") is { Length: > 0 } named) return named;
        // DoNotVerify: a missing folder would otherwise give an empty path, which means the working directory.
        static string Of(Environment.SpecialFolder folder) => Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
        string home = Of(Environment.SpecialFolder.UserProfile);
        string data = OperatingSystem.IsWindows() ? Of(Environment.SpecialFolder.ApplicationData)
            : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", "Application Support")
            : Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { } xdg && Path.IsPathRooted(xdg) ? xdg
            : Path.Combine(home, ".local", "share");
        return Path.Combine(data, program);
    }

    /// <summary>Locks the folder, and reads the settings.</summary>
    void Load()
    {
        state = lockFile is null ? AcquireLock() : StorageState.Writable;
        try
        {
            settings = ReadSettings(settingsName) ?? ReadSettings(settingsCopy) ?? [];
            if (state == StorageState.Writable && FileNames.FirstOrDefault(IsInUse) is { } save) throw new IOException($"{save} is in use");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"cannot read what is kept: {error}");
            if (state != StorageState.Unavailable) state = StorageState.Unreadable;
        }
    }

    /// <summary>Locks the folder. The system releases the lock file even after a crash.</summary>
    StorageState AcquireLock()
    {
        string path = Path.Combine(Folder, lockName);
        try
        {
            Directory.CreateDirectory(Folder);
            lockFile = new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return StorageState.Writable;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (IsHeld(error)) return StorageState.InUse;
            Log.Warning($"nothing can be kept: {error}");
            return StorageState.Unavailable;
        }
    }

    /// <summary>
    /// Whether another process holds the lock, by the error codes of Linux, macOS and Windows. Other errors do not pass by waiting.
    /// </summary>
    static bool IsHeld(Exception error) => error is IOException && (error.HResult & 0xffff) is 11 or 35 or 32;

    /// <summary>Whether another program keeps the file from being read.</summary>
    bool IsInUse(string name)
    {
        try { Retry(() => File.OpenRead(PathOf(name))).Dispose(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return IsHeld(error); }
        return false;
    }

    public override StorageState TryAgain()
    {
        if (state == StorageState.Writable) return state;
        lock (gate)
        {
            Load();
            if (state == StorageState.Writable) unsaved.Clear();
        }
        return state;
    }

    /// <summary>Null if the file is missing or damaged. Throws if it cannot be read now: it may be intact, and must not be replaced.</summary>
    Dictionary<string, string>? ReadSettings(string name)
    {
        string path = Path.Combine(Folder, name);
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(Read(path)); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { return null; }
        catch (JsonException error)
        {
            if (state != StorageState.Writable) return null;
            Log.Error($"{name:public} is damaged, and kept as {name:public}.broken: {error}");
            try { File.Move(path, path + ".broken", overwrite: true); }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException) { Log.Error($"{name:public} cannot be renamed: {trouble}"); }
            return null;
        }
    }

    /// <summary>Retries for a file that another program, such as a backup or a virus scanner, has open.</summary>
    const int attempts = 20, attemptMilliseconds = 50;

    byte[] Read(string path) => Retry(() => File.ReadAllBytes(path));

    T Retry<T>(Func<T> read)
    {
        for (int attempt = 1; ; attempt++)
        {
            try { return read(); }
            catch (IOException error) when (attempt < attempts && error is not (FileNotFoundException or DirectoryNotFoundException)) { wait(); }
        }
    }

    /// <summary>Retries, as Windows neither renames nor replaces an open file.</summary>
    void Rename(string path, string to)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                File.Move(path, to, overwrite: true);
                return;
            }
            catch (Exception error) when (attempt < attempts && error is IOException or UnauthorizedAccessException) { wait(); }
        }
    }

    public override string? ReadSetting(string key)
    {
        lock (gate) return settings.GetValueOrDefault(key);
    }

    public override void WriteSetting(string key, string? value)
    {
        lock (gate)
        {
            if (settings.GetValueOrDefault(key) == value) return;
            if (value is null) settings.Remove(key);
            else settings[key] = value;
            changed = true;
            if (isGathering) return;
            isGathering = true;
            timer.Change(FlushDelay, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Writes changed settings at once.</summary>
    public override void Flush()
    {
        lock (gate)
        {
            if (!changed || state != StorageState.Writable) return;
            byte[] content = JsonSerializer.SerializeToUtf8Bytes(settings, Readable);
            Replace(settingsName, content);
            Replace(settingsCopy, content);     // as new as the original, since an older one may lack the player's account
            changed = false;
        }
    }

    void TryFlush()
    {
        try { Flush(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"settings are not saved: {error}"); }
    }

    public override byte[]? ReadFile(string name)
    {
        string path = PathOf(name);
        return unsaved.TryGetValue(name, out byte[]? content) ? content : File.Exists(path) ? Read(path) : null;
    }

    public override void WriteFile(string name, ReadOnlySpan<byte> content)
    {
        PathOf(name);
        lock (gate)
        {
            if (state == StorageState.Writable) Replace(name, content);
            else unsaved[name] = content.ToArray();
        }
    }

    public override void WriteFile(string name, ReadOnlySpan<byte> content, string nameOfPrevious)
    {
        PathOf(name);
        string pathOfPrevious = PathOf(nameOfPrevious);
        lock (gate)
        {
            if (state == StorageState.Writable) Replace(name, content, pathOfPrevious);
            else base.WriteFile(name, content, nameOfPrevious);
        }
    }

    public override void DeleteFile(string name)
    {
        string path = PathOf(name);
        lock (gate)
        {
            if (state == StorageState.Writable) File.Delete(path);
            else unsaved[name] = null;
        }
    }

    public override IReadOnlyList<string> FileNames =>
        [.. (Directory.Exists(Folder) ? Directory.EnumerateFiles(Folder).Select(f => Path.GetFileName(f)!).Where(IsAllowed) : [])
            .Union(unsaved.Keys).Where(name => unsaved.GetValueOrDefault(name, []) is not null).Order(StringComparer.Ordinal)];

    /// <summary>Atomic write: the new file is complete on the disk before it is renamed.</summary>
    void Replace(string name, ReadOnlySpan<byte> content, string? pathOfPrevious = null)
    {
        string path = Path.Combine(Folder, name), fresh = path + unfinished;
        using (var file = new FileStream(fresh, Private()))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (pathOfPrevious is not null && File.Exists(path)) Rename(path, pathOfPrevious);
        Rename(fresh, path);
        FlushFolder();
    }

    /// <summary>Makes the file readable for its owner only. On Windows the folder's permissions do so.</summary>
    static FileStreamOptions Private()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    /// <summary>Except on Windows, a rename is only durable once its folder is flushed, too.</summary>
    void FlushFolder()
    {
        if (OperatingSystem.IsWindows()) return;
        int folder = Open(Folder, 0);
        if (folder < 0) return;
        Sync(folder);
        Close(folder);
    }

    [DllImport("libc", EntryPoint = "open")] static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);
    [DllImport("libc", EntryPoint = "fsync")] static extern int Sync(int file);
    [DllImport("libc", EntryPoint = "close")] static extern int Close(int file);

    string PathOf(string name) => IsAllowed(name) ? Path.Combine(Folder, name)
        : throw new ArgumentException($"'{name}' is no name for a file: letters, digits, '-', '_' and '.' only");

    static bool IsAllowed(string name) => name.Length is > 0 and < 120 && name[0] != '.' && !name.EndsWith(unfinished) && !name.StartsWith(settingsName)
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.');

    /// <summary>Releases the folder. Later writes of other threads go to memory, as another process may own it.</summary>
    public void Dispose()
    {
        timer.Dispose();
        lock (gate)
        {
            TryFlush();
            state = StorageState.InUse;
            lockFile?.Dispose();
        }
    }
}
