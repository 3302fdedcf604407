namespace Zelva.Core;

/// <summary>Log in English, for developers. The program that starts the game decides where it goes.</summary>
public static class Log
{
    /// <summary>Receives every line with its level. One per thread, so that parallel tests read their own.</summary>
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
