using System.Globalization;

namespace Zelva.Backend;

enum BoardKind { Global, Friends, ClientOfTheDay, Festival, YayOrNay, LoveRank }

/// <summary>A leaderboard: its kind, its start, and when it stops accepting scores.</summary>
sealed record Board(BoardKind Kind, DateTime Start, DateTime Closes, string Owner = "")
{
    const int pointBits = 24, coupleBits = 7;

    /// <summary>Range of starts, until the year 3000. If the clock was reset to 1970, the week began before that, below 0.</summary>
    const long earliestStart = -604_800_000, latestStart = 32_503_680_000_000;

    /// <summary>Kinds with prizes, by their names in requests and codes.</summary>
    static readonly Dictionary<string, BoardKind> kinds = new()
    {
        ["GLO"] = BoardKind.Global,
        ["FRIENDS"] = BoardKind.Friends,
        ["COTD"] = BoardKind.ClientOfTheDay,
        ["FESTIVAL"] = BoardKind.Festival,
        ["YON"] = BoardKind.YayOrNay,
    };

    public static readonly Board LoveRank = new(BoardKind.LoveRank, default, DateTime.MaxValue);

    public static Board Week(DateTime now) => new(BoardKind.Global, Calendar.Week(now), Calendar.Week(now).AddDays(7));
    public static Board Friends(DateTime day, string owner) => new(BoardKind.Friends, day.Date, day.Date.AddDays(1), owner);
    public static Board ClientOfTheDay(DateTime day) => new(BoardKind.ClientOfTheDay, day.Date, day.Date.AddDays(1) + Calendar.Grace);
    public static Board Festival(Challenge challenge) => new(BoardKind.Festival, challenge.Start, challenge.End + Calendar.Grace);
    public static Board YayOrNay(long theme) => new(BoardKind.YayOrNay, Calendar.ThemeStart(theme), Calendar.ThemeStart(theme + 1));

    /// <summary>Its name in requests.</summary>
    public string Code { get; } = Kind switch
    {
        BoardKind.Global => $"GLO.WEEK.{Calendar.ToEpoch(Start)}",
        BoardKind.Friends => $"FRIENDS.DAY.{Calendar.ToEpoch(Start)}.ID.{Owner}",
        BoardKind.ClientOfTheDay => $"COTD.DAY.{Calendar.ToEpoch(Start)}",
        BoardKind.Festival => $"FESTIVAL.DAY.{Calendar.ToEpoch(Start)}",
        BoardKind.YayOrNay => $"YON.THEME.{Calendar.ToEpoch(Start)}",
        _ => "LOVE_RANK",
    };

    /// <summary>Whether rows show the couple's compatibility.</summary>
    public bool HasCompatibility => Kind is BoardKind.Friends or BoardKind.ClientOfTheDay;

    /// <summary>SQL condition for the boards of this release. Those that only a newer one knows wait for its return.</summary>
    public static readonly string IsKnown = $"({string.Join(" OR ", kinds.Keys.Select(kind => $"board LIKE '{kind}.%'"))})";

    /// <summary>Null for an unknown name.</summary>
    public static BoardKind? KindOf(string name) => kinds.TryGetValue(name, out var kind) ? kind : null;

    /// <summary>Null for an invalid code.</summary>
    /// <param name="closes">For a board with scores: it keeps its dates, even if a release has moved the festival since.</param>
    public static Board? Parse(string code, DateTime? closes = null)
    {
        if (code == LoveRank.Code) return LoveRank;
        string[] parts = code.Split('.', 5);
        if (parts.Length < 3) return null;
        if (!long.TryParse(parts[2], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long start)) return null;
        if (start is < earliestStart or > latestStart) return null;
        var time = Calendar.FromEpoch(start);
        var board = KindOf(parts[0]) switch
        {
            BoardKind.Global => Week(time),
            BoardKind.ClientOfTheDay => ClientOfTheDay(time),
            BoardKind.Friends when parts.Length == 5 => Friends(time, parts[4]),
            BoardKind.YayOrNay => YayOrNay(Calendar.Theme(time)),
            BoardKind.Festival when closes is { } end => new(BoardKind.Festival, time, end),
            BoardKind.Festival when Challenge.At(time) is { } challenge => Festival(challenge),
            _ => null,
        };
        return board?.Code == code ? board : null;
    }

    /// <summary>Sort key of a row: higher is better, and of equal scores the earlier one wins.</summary>
    /// <param name="arrival">A unique number.</param>
    public long PlaceOf(long score, long compatibility, long arrival)
    {
        long merit = Math.Min(score, (1 << pointBits) - 1);
        int arrivalBits = 63 - pointBits;
        if (Kind == BoardKind.Friends)              // there compatibility comes before points
        {
            merit |= compatibility << pointBits;
            arrivalBits -= coupleBits;
        }
        long latest = (1L << arrivalBits) - 1;
        return (merit << arrivalBits) + latest - (arrival & latest);
    }
}
