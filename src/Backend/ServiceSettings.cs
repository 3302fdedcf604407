namespace Zelva.Backend;

public sealed record ServiceSettings
{
    /// <summary>Reads a file below "content" as text; nothing when it is missing. Without it nobody lives in town and no news are told.</summary>
    public Func<string, string?> ReadContent { get; init; } = _ => null;

    /// <summary>Where the game finds the pictures of the news, with "{0}" for a file's name. Unless told otherwise it has them itself.</summary>
    public string NewsPictures { get; init; } = "content:News/{0}";

    public IMail? Mail { get; init; }

    public Limits Limits { get; init; } = new();

    /// <summary>Nothing where everybody may count what they like: in a game of one's own.</summary>
    public DateLimits? Dates { get; init; }

    /// <summary>Hears what whoever runs this should know.</summary>
    public Action<string>? Note { get; init; }

    /// <summary>The oldest game that can show what is answered.</summary>
    public string Version { get; init; } = "1.2";

    /// <summary>Who may publish clients of the day: names in small letters, with their passwords. Nobody else can take such a name.</summary>
    public IReadOnlyDictionary<string, string> Staff { get; init; } = new Dictionary<string, string>();

    /// <summary>Reads them from "name:password;name:password".</summary>
    public static IReadOnlyDictionary<string, string> ReadStaff(string? accounts) =>
        (accounts ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':', 2)).Where(entry => entry.Length == 2)
            .ToDictionary(entry => entry[0].Trim().ToLowerInvariant(), entry => entry[1]);

    /// <summary>How far the residents' clocks are ahead of UTC. They should dine when the player does.</summary>
    public TimeSpan TownClock { get; init; }

    /// <summary>Makes the ids of new players.</summary>
    internal Func<string> NewId { get; init; } = Secrets.NewId;

    /// <summary>No user name has this sign, so no player can become staff.</summary>
    internal const string StaffMark = "staff:";

    internal bool IsStaff(Player player) => player.UserKey?.StartsWith(StaffMark) == true && Staff.ContainsKey(player.UserKey[StaffMark.Length..]);
}
