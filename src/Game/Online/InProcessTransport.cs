using Zelva.Backend;

namespace Zelva.Game;

/// <summary>Transport to a local service inside this program, for playing alone. The first request starts it.</summary>
public sealed class InProcessTransport(Func<Store> open, ContentFolder content, ServiceSettings? settings = null) : IBackendTransport
{
    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(2);

    readonly GameCharacterRules rules = new(content);
    readonly ServiceSettings settings = (settings ?? new()) with
    {
        ReadContent = content.ReadText,
        Note = static note => Log.Warning($"the local service: {note}"),
    };
    readonly Lock gate = new();
    Task last = Task.CompletedTask;
    Store? store;
    Service? service;

    /// <summary>The environment variable with the staff accounts, as "name:password".</summary>
    public const string StaffVariable = "ZELVA_PREVIEW_STAFF";

    /// <summary>Transport whose data and emails are stored in the player's folder.</summary>
    public static InProcessTransport In(string folder, ContentFolder content)
    {
        string town = Path.Combine(folder, "Town"), mails = Path.Combine(town, "Letters");
        var settings = new ServiceSettings
        {
            Mail = new MailFolder(mails), TownClock = DateTimeOffset.Now.Offset,
            Staff = ServiceSettings.ReadStaff(Environment.GetEnvironmentVariable(StaffVariable)),
        };
        return new(() => Store.InFile(Path.Combine(town, "town.db")), content, settings) { Mails = mails };
    }

    public bool IsLocal => true;
    public string? Server => null;
    public string? Mails { get; init; }

    public Task<string?[]> Ask(string? token, string[] requests, DateTime now) => Queue(() =>
    {
        if (service is null)
        {
            service = new(store = open(), rules, settings);
            service.PrepareLocal(now);
        }
        return Array.ConvertAll(requests, request => Handle(service, token, request, now));
    });

    /// <summary>One that fails, as a write on a full disk, changes nothing for the others.</summary>
    static string? Handle(Service service, string? token, string text, DateTime now)
    {
        try { return Request.Parse(text) is { } request ? service.Handle(token, request, now).ToString() : null; }
        catch (Exception error)
        {
            Log.Warning($"the local service has failed: {error}");
            return null;
        }
    }

    /// <summary>Runs requests in order, one at a time.</summary>
    Task<T> Queue<T>(Func<T> work)
    {
        lock (gate)
        {
            var next = last.ContinueWith(_ => work(), TaskScheduler.Default);
            last = next;
            return next;
        }
    }

    public void Dispose() => Queue(() =>
    {
        store?.Dispose();
        (store, service) = (null, null);
        return true;
    }).Wait(longestFarewell);
}
