using System.Text;

namespace Zelva.Core;

/// <summary>Log file beside the saves, for player support. At its size limit the older half is dropped. Thread-safe.</summary>
/// <param name="version">Version of the program, in each entry.</param>
public sealed class LogFile(string path, string version) : IDisposable
{
    public const int MaxBytes = 200_000;

    /// <summary>Of a stack trace, the first lines matter.</summary>
    const int longestEntry = 10_000;

    /// <summary>An error may repeat in every frame.</summary>
    static readonly TimeSpan pauseOfRepeats = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();
    readonly Dictionary<string, DateTime> lastTimes = [];

    /// <summary>Entries for a full disk or a read-only folder, which is often the very error: they are written once that works again.</summary>
    string unwritten = "";

    /// <summary>Never fails.</summary>
    public void Write(string text)
    {
        var now = DateTime.UtcNow;
        lock (gate)
        {
            if (lastTimes.TryGetValue(text, out var last) && now - last < pauseOfRepeats) return;
            if (lastTimes.Count > 100) lastTimes.Clear();
            lastTimes[text] = now;
            if (unwritten.Length < longestEntry) unwritten += $"{now:u} {version} {text[..Math.Min(text.Length, longestEntry)]}\n";
            Flush();
        }
    }

    void Flush()
    {
        if (unwritten == "") return;
        try
        {
            byte[] entries = Encoding.UTF8.GetBytes(unwritten);
            var file = new FileInfo(path);
            if (file.Exists && file.Length + entries.Length > MaxBytes)
            {
                var newest = File.ReadAllBytes(path).AsSpan(^(MaxBytes / 2)..);
                File.WriteAllBytes(path, newest[(newest.IndexOf((byte)'\n') + 1)..]);
            }
            File.AppendAllBytes(path, entries);
            unwritten = "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    public void Dispose()
    {
        lock (gate) Flush();
    }
}
