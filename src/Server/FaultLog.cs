namespace Zelva.Server;

/// <summary>
/// Log of faults that can last, such as a database that is down: each message is written once a minute at most, with the number of
/// its repetitions, so that it cannot fill the disk.
/// </summary>
sealed class FaultLog(ILogger<FaultLog> log)
{
    const int mostMessages = 1000;
    static readonly long pause = (long)TimeSpan.FromMinutes(1).TotalMilliseconds;

    readonly Dictionary<string, (long WrittenAt, int Repetitions)> messages = [];

    public void Write(LogLevel level, string message)
    {
        long now = Environment.TickCount64;
        int repetitions;
        lock (messages)
        {
            if (messages.TryGetValue(message, out var last) && now - last.WrittenAt < pause)
            {
                messages[message] = last with { Repetitions = last.Repetitions + 1 };
                return;
            }
            if (messages.Count == mostMessages) messages.Clear();
            messages[message] = (now, 0);
            repetitions = last.Repetitions;
        }
        log.Log(level, "{Message}{Repetitions}", message, repetitions == 0 ? "" : $" ({repetitions} more times before)");
    }
}
