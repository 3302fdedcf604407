namespace Zelva.Rules;

/// <summary>Logging for developers, off in release builds.</summary>
public static class DebugUtils
{
    public const bool IsDebugBuild =
#if DEBUG
        true;
#else
        false;
#endif

    public static bool enableLogging = true;

    public static void Log(params object?[] args) => Write(Core.Log.Info, args);
    public static void LogWarning(params object?[] args) => Write(Core.Log.Warning, args);
    public static void LogError(params object?[] args) => Write(Core.Log.Error, args);

    static void Write(Action<string> log, object?[] args)
    {
        if (IsDebugBuild && enableLogging) log(string.Concat(args));
    }
}
