using System.Runtime.InteropServices;
using System.Text.Json;

namespace Zelva.Engine;

/// <summary>
/// The player's data in a folder of their own: one small file of settings, and the game's files. Settings are written
/// shortly after they change, together; a file is on the disk when <see cref="WriteFile"/> returns.
/// </summary>
public sealed class FileStorage : Storage, IDisposable
{
    const string SettingsName = "settings.json", Unfinished = ".new";
    static readonly TimeSpan Gather = TimeSpan.FromMilliseconds(200);

    readonly Dictionary<string, string> settings;
    readonly Lock gate = new();
    readonly Timer timer;
    bool changed;

    public string Folder { get; }

    public FileStorage(string folder)
    {
        Folder = Directory.CreateDirectory(folder).FullName;
        settings = ReadSettings();
        timer = new(_ =>
        {
            try { Flush(); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"settings are not saved: {error.Message}"); }
        });
    }

    /// <summary>Where this desktop keeps a program's data. The environment's ZELVA_DATA names another folder.</summary>
    public static string DefaultFolder
    {
        get
        {
            if (Environment.GetEnvironmentVariable("ZELVA_DATA") is { Length: > 0 } named) return named;
            string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
            string data = OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData)
                : OperatingSystem.IsMacOS() ? Path.Combine(home, "Library", "Application Support")
                : Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { } xdg && Path.IsPathRooted(xdg) ? xdg
                : Path.Combine(home, ".local", "share");
            return Path.Combine(data, "Zelva");
        }
    }

    Dictionary<string, string> ReadSettings()
    {
        string path = Path.Combine(Folder, SettingsName);
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? [] : [];
        }
        catch (JsonException error)
        {
            Log.Error($"the settings cannot be read and begin anew; the old ones are kept as {SettingsName}.broken: {error.Message}");
            File.Move(path, path + ".broken", overwrite: true);
            return [];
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
            if (changed) return;
            changed = true;
            timer.Change(Gather, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>Writes settings that are still waiting.</summary>
    public void Flush()
    {
        lock (gate)
        {
            if (!changed) return;
            changed = false;
            Replace(SettingsName, JsonSerializer.SerializeToUtf8Bytes(settings, new JsonSerializerOptions { WriteIndented = true }));
        }
    }

    public override byte[]? ReadFile(string name)
    {
        string path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public override void WriteFile(string name, ReadOnlySpan<byte> content)
    {
        PathOf(name);
        lock (gate) Replace(name, content);
    }

    public override void DeleteFile(string name) => File.Delete(PathOf(name));

    public override IReadOnlyList<string> FileNames =>
        [.. Directory.EnumerateFiles(Folder).Select(f => Path.GetFileName(f)!).Where(IsAllowed).Order(StringComparer.Ordinal)];

    /// <summary>The new content lies whole on the disk before it takes the old one's name.</summary>
    void Replace(string name, ReadOnlySpan<byte> content)
    {
        string path = Path.Combine(Folder, name), fresh = path + Unfinished;
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
        FlushFolder();
    }

    /// <summary>Elsewhere than on Windows, a new name is only sure to last once its folder is on the disk too.</summary>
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

    static bool IsAllowed(string name) => name.Length is > 0 and < 120 && name[0] != '.' && !name.EndsWith(Unfinished) && !name.StartsWith(SettingsName)
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.');

    public void Dispose()
    {
        timer.Dispose();
        Flush();
    }
}
