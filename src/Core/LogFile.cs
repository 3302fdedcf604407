using System.Text;

namespace Zelva.Core;

/// <summary>Log file beside the saves, for player support. The oldest half is dropped at its size limit. Thread-safe.</summary>
/// <param name="version">Version of the program, in each entry.</param>
public sealed class LogFile(string path, string version)
{
    public const int MaxBytes = 200_000;

    /// <summary>Of a stack trace, the first lines matter.</summary>
    const int longestEntry = 10_000;

    /// <summary>An error may repeat in every frame.</summary>
    static readonly TimeSpan pauseOfRepeats = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();
    readonly Dictionary<string, DateTime> written = [];

    /// <summary>Never fails: on a full disk or in a read-only folder, the entry is lost.</summary>
    public void Write(string text)
    {
        var now = DateTime.UtcNow;
        lock (gate)
        {
            if (written.TryGetValue(text, out var last) && now - last < pauseOfRepeats) return;
            if (written.Count > 100) written.Clear();
            written[text] = now;
            try { Append(Encoding.UTF8.GetBytes($"{now:u} {version} {text[..Math.Min(text.Length, longestEntry)]}\n")); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        }
    }

    void Append(byte[] entry)
    {
        var file = new FileInfo(path);
        if (file.Exists && file.Length + entry.Length > MaxBytes)
        {
            var newest = File.ReadAllBytes(path).AsSpan(^(MaxBytes / 2)..);
            File.WriteAllBytes(path, newest[(newest.IndexOf((byte)'\n') + 1)..]);
        }
        File.AppendAllBytes(path, entry);
    }
}
