using System.Collections.Concurrent;

namespace Zelva.Core;

/// <summary>Storage in memory, for tests and tools.</summary>
public sealed class MemoryStorage : Storage
{
    readonly Dictionary<string, string> settings = [];
    readonly ConcurrentDictionary<string, byte[]> files = [];

    /// <summary>Rejects files, like a full disk.</summary>
    public bool IsFull { get; set; }

    public override string? ReadSetting(string key) => settings.GetValueOrDefault(key);
    public override void WriteSetting(string key, string? value)
    {
        if (value is null) settings.Remove(key);
        else settings[key] = value;
    }

    public override byte[]? ReadFile(string name) => files.GetValueOrDefault(name);
    public override void WriteFile(string name, ReadOnlySpan<byte> content) => files[name] = IsFull ? throw new IOException("no room") : content.ToArray();
    public override void DeleteFile(string name) => files.TryRemove(name, out _);
    public override IReadOnlyList<string> FileNames => [.. files.Keys];
}
