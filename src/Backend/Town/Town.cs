using System.Collections.Concurrent;
using System.Text.Json;

namespace Zelva.Backend;

/// <summary>
/// Some sixty simulated players, so that no board is empty. Nothing runs in the background: when a board is requested, their scores
/// so far are computed from the calendar and hashed random numbers.
/// </summary>
sealed class Town(ServiceSettings settings, ICharacterRules rules)
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    /// <summary>Relations that lead to dates.</summary>
    static readonly HashSet<string> fond = ["friend", "couple", "crush", "neighbour", "club", "family"];

    readonly Lazy<Dictionary<string, Resident>> residents = new(() => Read(settings, rules));

    static Dictionary<string, Resident> Read(ServiceSettings settings, ICharacterRules rules)
    {
        const string characters = "Data/Week/resident_people.json";
        var residents = new Dictionary<string, Resident>();
        if (Json.Parse(settings.ReadContent(characters)) is not JsonObject people) return residents;
        int number = 0;
        settings.ReadWeek("residents", entry =>
        {
            number++;
            var resident = entry.Deserialize<Resident>(options)!;
            T Habit<T>(string kind, string name) => entry.Root[kind]![name]!.AsObject().Deserialize<T>(options)!;
            if (people[resident.Name] is not JsonObject person || !rules.IsWhole(Json.Write(person)))
            {
                settings.Note?.Invoke($"content/{characters} lacks a part of {resident.Name}, who is left out");
                return;
            }
            resident.Init(number, person, Habit<PlaySchedule>("plays", resident.Plays), Habit<ReplyRules>("answers", resident.Answers));
            residents.Add(resident.Id, resident);
        });
        return residents;
    }

    public IReadOnlyCollection<Resident> Residents => residents.Value.Values;

    /// <summary>Null if the id is no resident's.</summary>
    public Resident? Find(string id) => residents.Value.GetValueOrDefault(id);

    /// <summary>Whether a stored id is that of a resident who has been left out, or whom only a newer release has.</summary>
    public bool IsAway(string id) => Resident.IsOne(id) && Find(id) is null;

    public Resident? FindByName(string name) => Find(Resident.IdOf(name));

    /// <summary>Cache of the last rows for each kind of board; most players request the same.</summary>
    readonly ConcurrentDictionary<BoardKind, (string Board, DateTime Minute, IReadOnlyList<Row> Rows)> last = [];

    /// <summary>Rows of the residents on a board, updated each minute.</summary>
    public IReadOnlyList<Row> On(Db db, Board board, DateTime now)
    {
        if (board.Kind == BoardKind.Friends) return Visits(db, board, now);
        var minute = new DateTime(now.Ticks - now.Ticks % TimeSpan.TicksPerMinute, DateTimeKind.Utc);
        if (last.TryGetValue(board.Kind, out var known) && known.Board == board.Code && known.Minute == minute) return known.Rows;
        var rows = Play(board, minute);
        last[board.Kind] = (board.Code, minute, rows);
        return rows;
    }

    List<Row> Play(Board board, DateTime now) => board.Kind switch
    {
        BoardKind.Global => PlayWeek(board, Earlier(now, board.Closes)),
        BoardKind.ClientOfTheDay => PlayClientOfTheDay(board, Earlier(now, board.Start.AddDays(1))),
        BoardKind.Festival => PlayFestival(board, Earlier(now, board.Closes - Calendar.Grace)),
        BoardKind.LoveRank => Rows(board, resident => (LoveRankOf(resident, now), 0)),
        _ => [],                            // these rows are stored
    };

    List<Row> PlayWeek(Board board, DateTime end) => Rows(board, resident =>
        Dates(resident, board.Start, end).MaxBy(date => date.Points) is { } best ? (best.Points, 0) : null);

    /// <summary>The first date of the day may be with the client.</summary>
    List<Row> PlayClientOfTheDay(Board board, DateTime end) => Rows(board, resident =>
        Dates(resident, board.Start, end).FirstOrDefault() is { } date
            && HashRandom.Value("client of the day", resident.Number, date.Number) < .6 ? (date.Points, date.Compatibility) : null);

    List<Row> PlayFestival(Board board, DateTime end)
    {
        string challenge = Challenge.Near(board.Start).Name;
        long PointsOf(Played date) => Skill.FestivalPoints(challenge, HashRandom.Value(challenge, date.Number, date.Points));
        return Rows(board, resident => Dates(resident, board.Start, end).Sum(PointsOf) is > 0 and var sum ? (sum, 0) : null);
    }

    static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;

    List<Row> Rows(Board board, Func<Resident, (long Score, long Compatibility)?> scoreOf)
    {
        var rows = new List<Row>();
        foreach (var resident in Residents)
            if (scoreOf(resident) is var (score, compatibility))
                rows.Add(new()
                {
                    Player = resident.Id, Name = resident.Name, Score = score, Compatibility = compatibility,
                    Place = board.PlaceOf(score, compatibility, ~resident.Number),          // players win ties
                });
        return rows;
    }

    /// <summary>A date played by a resident.</summary>
    sealed record Played(long Number, long Points, long Compatibility);

    IEnumerable<Played> Dates(Resident resident, DateTime from, DateTime to)
    {
        var habit = resident.PlaySchedule;
        // Playing times may go past midnight.
        for (var day = (from + settings.TownClock).Date.AddDays(-1); day <= to + settings.TownClock; day = day.AddDays(1))
        {
            long date = day.Ticks / TimeSpan.TicksPerDay;
            char weekday = (char)('1' + ((int)day.DayOfWeek + 6) % 7);
            if (!habit.Days.Contains(weekday) || HashRandom.Value("stays in", resident.Number, date) < .15) continue;
            for (int i = 0; i < habit.Dates; i++)
            {
                double hour = habit.From + habit.Hours * (i + HashRandom.Value("time", resident.Number, date, i)) / habit.Dates;
                var at = day.AddHours(hour) - settings.TownClock;
                if (at < from || at >= to) continue;
                long number = date * 10 + i;
                long points = Skill.Points(resident.Judges, HashRandom.Value("points", resident.Number, number));
                yield return new(number, points, Skill.Compatibility(resident.Judges, HashRandom.Value("couple", resident.Number, number)));
            }
        }
    }

    /// <summary>Residents' rows on a friends' board: a random part of the owner's friends and, for a resident, the owner too.</summary>
    List<Row> Visits(Db db, Board board, DateTime now)
    {
        var since = FriendsOfOwner(db, board);
        return since.Count == 0 ? [] : Rows(board, resident =>
        {
            if (!since.TryGetValue(resident.Id, out long friends) || HashRandom.Value(board.Code, resident.Number) > .4) return null;
            var from = Calendar.FromEpoch(friends) is var start && start > board.Start ? start : board.Start;
            return Dates(resident, from, Earlier(now, board.Closes)).FirstOrDefault() is { } date ? (date.Points, date.Compatibility) : null;
        });
    }

    /// <summary>Residents who know a board's owner, by id, and since when.</summary>
    Dictionary<string, long> FriendsOfOwner(Db db, Board board)
    {
        if (Find(board.Owner) is { } owner)
        {
            bool IsFond(Resident other) => owner.Knows.TryGetValue(other.Name, out string? how) && fond.Contains(how);
            return Residents.Where(other => other == owner || IsFond(other)).ToDictionary(other => other.Id, _ => 0L);
        }
        return db.All<(string Id, long Since)>("""
            SELECT friend, since FROM friends WHERE player = @Owner AND lost IS NULL AND friend LIKE 'town-%'
            """, board).ToDictionary(friend => friend.Id, friend => friend.Since);
    }

    /// <summary>Grows every week.</summary>
    public static long LoveRankOf(Resident resident, DateTime now)
    {
        long first = 10 + (resident.Judges - 55) * 6 + (long)(HashRandom.Value("love", resident.Number) * 20);
        long weeks = Calendar.Theme(now) / 2;
        return first + weeks * (resident.Judges - 48) / 24;
    }
}
