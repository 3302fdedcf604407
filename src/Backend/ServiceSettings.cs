namespace Zelva.Backend;

public sealed record ServiceSettings
{
    /// <summary>Reads a text file below "content"; null if it is missing. Without this function there are no residents and no news.</summary>
    public Func<string, string?> ReadContent { get; init; } = _ => null;

    /// <summary>URL of the news pictures, with "{0}" for a file's name. By default they come from the game's own content.</summary>
    public string NewsPictures { get; init; } = "content:News/{0}";

    public IMail? Mail { get; init; }

    public Limits Limits { get; init; } = new();

    /// <summary>Whether the database has little space left. New accounts and cloud saves are then refused, so that the others can play on.</summary>
    public Func<bool> IsNearlyFull { get; init; } = () => false;

    /// <summary>For cheat detection. Null turns it off, as in a local game.</summary>
    public DateLimits? Dates { get; init; }

    /// <summary>Logs a warning for the operator.</summary>
    public Action<string>? Note { get; init; }

    /// <summary>Reads a content file, and logs one that is no valid JSON: the service would go on without it.</summary>
    internal string? ReadCheckedContent(string file)
    {
        string? text = ReadContent(file);
        if (text is not null && file.EndsWith(".json") && Json.Parse(text) is null)
            Note?.Invoke($"content/{file} is no valid JSON, and is not used");
        return text;
    }

    /// <summary>Reads a list in a file of "Data/Week". Logs an entry that lacks something, and leaves it out.</summary>
    internal void ReadWeek(string list, Action<JsonNode> read)
    {
        foreach (var entry in Json.Parse(ReadContent($"Data/Week/{list}.json"))?[list] as JsonArray ?? [])
            try { read(entry!); }
            catch (Exception)
            {
                string text = Json.Write(entry ?? "null"), start = text[..Math.Min(60, text.Length)];
                Note?.Invoke($"content/Data/Week/{list}.json has an entry that is incomplete or there twice, and is not used: {start}");
            }
    }

    /// <summary>Oldest game version that can show the answers.</summary>
    public string Version { get; init; } = "1.2";

    /// <summary>Accounts that may publish clients of the day: lower-case names with passwords. Players cannot take these names.</summary>
    public IReadOnlyDictionary<string, string> Staff { get; init; } = new Dictionary<string, string>();

    /// <summary>Parses "anna:password;ben:password".</summary>
    public static IReadOnlyDictionary<string, string> ReadStaff(string? accounts) =>
        (accounts ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => entry.Split(':', 2))
            .Where(entry => entry.Length == 2)
            .ToDictionary(entry => entry[0].Trim().ToLowerInvariant(), entry => entry[1]);

    /// <summary>UTC offset of the residents, so that they play at the player's time of day.</summary>
    public TimeSpan TownClock { get; init; }

    internal void CheckSpace()
    {
        if (IsNearlyFull()) throw new RequestException("server-full");
    }

    /// <summary>Makes the ids of new players.</summary>
    internal Func<string> NewId { get; init; } = Secrets.NewId;

    /// <summary>User names have no colon, so no player can become staff.</summary>
    internal const string StaffMark = "staff:";

    internal bool IsStaff(Player player) => player.UserKey?.StartsWith(StaffMark) == true && Staff.ContainsKey(player.UserKey[StaffMark.Length..]);
}
