using System.Text;

namespace Zelva.Game;

/// <summary>Service that counts player events. It is optional.</summary>
public interface IAnalytics
{
    /// <summary>Identifies this session.</summary>
    long SessionId { get; }

    void Send(string name, IReadOnlyDictionary<string, object> parameters);

    /// <summary>Calls back on the game's thread when ready, with null or an error.</summary>
    void CheckDependencies(Action<string?> answered);
}

/// <summary>Second service, only for the progress of new players, with its own naming style.</summary>
public interface ICampaignAnalytics
{
    void Send(string name, IReadOnlyDictionary<string, object> parameters);
}

public static class Analytics
{
    /// <summary>If 1, all events are also logged to "analytics.log" beside the saves.</summary>
    public const string LogSetting = "AnalyticsLog";

    static IAnalytics? Service => GameContext.Current.Find<IAnalytics>();

    public static long SessionId => Service?.SessionId ?? 0;

    public static void Send(string name, params (string Name, object Value)[] parameters)
    {
        Service?.Send(name, parameters.ToDictionary(p => p.Name, p => p.Value));
        if (GameContext.Current.Storage.GetInt(LogSetting) == 1) WriteDown(name, parameters);
    }

    /// <summary>Sends to the second service: "Date Complete" is "date_complete".</summary>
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
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"'{name}' was not written down: {error}"); }
    }
}
