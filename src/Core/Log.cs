using System.Diagnostics.CodeAnalysis;

namespace Zelva.Core;

/// <summary>
/// Log in English, for developers. Warnings and errors also go to the player's log file, where inserted texts are left out: see
/// <see cref="LogLine"/>.
/// </summary>
public static class Log
{
    /// <summary>Receives every line with its level, in place of the console and the file. One per thread, so that parallel tests read their own.</summary>
    [ThreadStatic] static Action<LogLevel, string>? listener;

    public static Action<LogLevel, string>? Listener { get => listener; set => listener = value; }

    /// <summary>Writes to the log file, from any thread; set by the program that starts the game.</summary>
    public static Action<string>? WriteToFile { get; set; }

    public static void Info(string message) => Write(LogLevel.Info, message, "");
    public static void Warning([ConstantExpected] string message) => Write(LogLevel.Warning, message, message);
    public static void Error([ConstantExpected] string message) => Write(LogLevel.Error, message, message);
    public static void Warning(LogLine line) => Write(LogLevel.Warning, line.Text, line.PublicText);
    public static void Error(LogLine line) => Write(LogLevel.Error, line.Text, line.PublicText);

    static void Write(LogLevel level, string text, string publicText)
    {
        if (listener is { } heard) heard(level, text);
        else if (level > LogLevel.Info)
        {
            Console.Error.WriteLine($"{level}: {text}");
            WriteToFile?.Invoke($"{level}: {publicText}");
        }
    }
}

public enum LogLevel { Info, Warning, Error }
