using System.Numerics;

namespace Zelva.Game;

/// <summary>Debug console for an on-screen log. It accepts messages, but neither records nor draws them.</summary>
public sealed class DebugConsole : AutoSingletonBehaviour<DebugConsole>
{
    public enum LogType { Error, Assert, Warning, Log, Exception }

    public sealed class LogMessage(string message, string stack, LogType logType)
    {
        public readonly string message = message, stack = stack;
        public readonly LogType logType = logType;
        public bool expanded;
    }

    readonly List<LogMessage> _messages = [];
    bool _visible = true;
    float _height = 300;

    /// <summary>Scroll offset of the message list.</summary>
    public Vector2 scrollPosition;

    public static bool visible { get => instance._visible; set => instance._visible = value; }
    public static float height { get => instance._height; set => instance._height = value; }

    /// <summary>Subscribes to the log from now on.</summary>
    public static void CaptureAllLogs(bool display)
    {
        EnsureInstanceExists();
        if (display) Core.Log.Listener += static (level, line) => LogCallback(line, "", TypeOf(level));
    }

    static LogType TypeOf(LogLevel level) => level switch
    {
        LogLevel.Error => LogType.Error,
        LogLevel.Warning => LogType.Warning,
        _ => LogType.Log,
    };

    public static void LogCallback(string log, string trace, LogType type) { }
    public static void AddMessage(string message, string stack, LogType type) { }

    public static void Log(string message) => EnsureInstanceExists();
    public static void LogError(string message) => EnsureInstanceExists();
    public static void LogException(string message) => EnsureInstanceExists();
    public static void LogWarning(string message) => EnsureInstanceExists();

    public static void Clear() => instance._messages.Clear();
}
