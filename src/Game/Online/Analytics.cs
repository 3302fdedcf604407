using System.Text;

namespace Zelva.Game;

/// <summary>Who counts what players do. Without one, nobody does.</summary>
public interface IAnalytics
{
    /// <summary>Names this run of the game.</summary>
    long SessionId { get; }

    void Send(string name, IReadOnlyDictionary<string, object> parameters);

    /// <summary>Answers on the game's own thread once it can work: null, or what is wrong.</summary>
    void CheckDependencies(Action<string?> answered);
}

/// <summary>The second service only follows how far newcomers get, under names of its own form.</summary>
public interface ICampaignAnalytics
{
    void Send(string name, IReadOnlyDictionary<string, object> parameters);
}

public static class Analytics
{
    /// <summary>Set to 1, it has every event written to "analytics.log" beside the saves.</summary>
    public const string LogSetting = "AnalyticsLog";

    static IAnalytics? Service => GameContext.Current.Find<IAnalytics>();

    public static long SessionId => Service?.SessionId ?? 0;

    public static void Send(string name, params (string Name, object Value)[] parameters)
    {
        Service?.Send(name, parameters.ToDictionary(p => p.Name, p => p.Value));
        if (GameContext.Current.Storage.GetInt(LogSetting) == 1) WriteDown(name, parameters);
    }

    /// <summary>To the second service: "Date Complete" is "date_complete" there.</summary>
    public static void SendToSecond(string name, params (string Name, object Value)[] parameters)
    {
        name = name.ToLowerInvariant().Replace(' ', '_');
        GameContext.Current.Find<ICampaignAnalytics>()?.Send(name, parameters.ToDictionary(p => p.Name, p => p.Value));
        if (GameContext.Current.Storage.GetInt(LogSetting) == 1) WriteDown(name, parameters);
    }

    public static void SendToBoth(string name)
    {
        Send(name);
        SendToSecond(name);
    }

    public static void CheckDependencies(Action<string?> answered)
    {
        if (Service is { } service) service.CheckDependencies(answered);
        else answered(null);
    }

    static void WriteDown(string name, (string Name, object Value)[] parameters)
    {
        const string file = "analytics.log";
        string line = $"{GameContext.Current.UtcNow():s} {name} {string.Join(", ", parameters.Select(p => $"{p.Name}={p.Value}"))}".TrimEnd() + "\n";
        var storage = GameContext.Current.Storage;
        try { storage.WriteFile(file, [.. storage.ReadFile(file) ?? [], .. Encoding.UTF8.GetBytes(line)]); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"'{name}' was not written down: {error.Message}"); }
    }
}
