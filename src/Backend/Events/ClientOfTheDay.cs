namespace Zelva.Backend;

/// <summary>Daily client, the same for all players: published by the staff, or from a random seed.</summary>
sealed class ClientOfTheDay(Boards boards, CharacterValidator characters, ServiceSettings settings)
{
    /// <summary>Random seeds start here. 0 means that there is no seed.</summary>
    const int leastSeed = 1000;

    const int longestIntro = 20_000;

    sealed class Published
    {
        public long Seed { get; init; }
        public string? Character { get; init; }
        public string? Intro { get; init; }
    }

    static DateTime DayOf(Call call) =>
        call.Attributes.Time("date") is var day && day == day.Date ? day : throw new RequestException("bad-date");

    static bool IsToday(DateTime day, DateTime now) =>
        now >= day - Calendar.ClockDifference && now < day.AddDays(1) + Calendar.ClockDifference;

    public JsonObject Get(Call call)
    {
        var day = DayOf(call);
        if (!IsToday(day, call.Now) && !settings.IsStaff(call.Player)) throw new RequestException("not-today");
        var published = call.Db.One<Published>("SELECT seed, character, intro FROM clients WHERE day = @day", new { day = Calendar.ToEpoch(day) });
        long randomSeed = leastSeed + (long)(HashRandom.Value("client of the day", day.Ticks) * (int.MaxValue - leastSeed));
        var board = Board.ClientOfTheDay(day);
        var answer = new JsonObject
        {
            ["version"] = settings.Version,
            ["seed"] = published?.Seed ?? randomSeed,
            ["rank"] = boards.Find(call.Db, board, call.Player.Id) is { } row ? boards.RankOf(call.Db, board, row.Place, call.Now) : 0,
            ["replay"] = call.Player.ReplayDay == Calendar.ToEpoch(day),
        };
        if (published?.Character is not null) (answer["character"], answer["introText"]) = (published.Character, published.Intro);
        return answer;
    }

    /// <summary>Grants full accounts a replay of today's client. Repeated requests do not add up.</summary>
    public JsonObject Replay(Call call)
    {
        var day = DayOf(call);
        if (!IsToday(day, call.Now)) throw new RequestException("not-today");
        if (!call.Player.HasFullAccount) throw new RequestException("no-full-account");
        if (boards.Find(call.Db, Board.ClientOfTheDay(day), call.Player.Id) is null) throw new RequestException("not-played");
        call.Db.Run("UPDATE players SET replay_day = @day WHERE id = @Id", new { call.Player.Id, day = Calendar.ToEpoch(day) });
        return [];
    }

    /// <summary>A day has a seed or a character: publishing one deletes the other.</summary>
    public JsonObject Publish(Call call)
    {
        if (!settings.IsStaff(call.Player)) throw new RequestException("not-allowed");
        var day = DayOf(call);
        if (day < call.Now.Date) throw new RequestException("too-late");
        string? character = call.Attributes.Has("character") ? characters.Read(call.Attributes, "character") : null, intro = null;
        if (character is not null)
        {
            intro = call.Attributes.Text("introText", longestIntro);
            if (Json.Parse(intro) is not JsonArray lines || !lines.All(line => line is JsonObject))
                throw new RequestException("bad-introText");
        }
        long seed = character is null ? call.Attributes.Number("seed", 1, int.MaxValue) : 0;
        call.Db.Run("""
            INSERT INTO clients (day, seed, character, intro) VALUES (@day, @seed, @character, @intro)
            ON CONFLICT (day) DO UPDATE SET seed = excluded.seed, character = excluded.character, intro = excluded.intro
            """, new { day = Calendar.ToEpoch(day), seed, character, intro });
        return [];
    }

    /// <summary>Saves the couple made with the day's client.</summary>
    public Func<Call, JsonObject> KeepLetter(Attributes attributes)
    {
        string client = characters.Read(attributes, "client"), partner = characters.Read(attributes, "partner");
        return call =>
        {
            var day = DayOf(call);
            long compatibility = call.Attributes.Number("compatibility", 0, 100);
            if (boards.Find(call.Db, Board.ClientOfTheDay(day), call.Player.Id) is null) throw new RequestException("not-played");
            call.Db.Run("""
                INSERT INTO letters (day, player, client, partner, compatibility)
                VALUES (@day, @Id, @client, @partner, @compatibility)
                ON CONFLICT (day, player) DO UPDATE
                    SET client = excluded.client, partner = excluded.partner, compatibility = excluded.compatibility
                """, new { day = Calendar.ToEpoch(day), call.Player.Id, client, partner, compatibility });
            return [];
        };
    }
}
