namespace Zelva.Engine;

/// <summary>Plain English lines for developers. Where they go is decided by whoever starts the game.</summary>
public static class Log
{
    /// <summary>Gets every line with how bad it is. Per thread, so that tests side by side each read their own.</summary>
    [ThreadStatic] static Action<LogLevel, string>? listener;

    public static Action<LogLevel, string>? Listener { get => listener; set => listener = value; }

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);

    static void Write(LogLevel level, string message)
    {
        if (listener is { } heard) heard(level, message);
        else if (level > LogLevel.Info) Console.Error.WriteLine($"{level}: {message}");
    }
}

public enum LogLevel { Info, Warning, Error }
