namespace Zelva.Backend;

/// <summary>Public data of players.</summary>
sealed class Players(Boards boards, Town town)
{
    public static bool Exists(Db db, Town town, string id) =>
        town.Find(id) is not null || db.One<string>("SELECT id FROM players WHERE id = @id", new { id }) is not null;

    /// <summary>Finds a full account by its exact name, ignoring case. Other names are not unique.</summary>
    public JsonObject Find(Call call)
    {
        string key = (call.Attributes.TextOrNothing("userName") ?? call.Attributes.Text("displayName")).Trim().ToLowerInvariant();
        var found = town.FindByName(key) is { } resident ? (resident.Id, resident.Name)
            : call.Db.One<(string Id, string Name)>("SELECT id, name FROM players WHERE user_key = @key AND user_key NOT LIKE 'staff:%'", new { key });
        JsonArray players = found.Id is null ? [] : [new JsonObject { ["Id"] = found.Id, ["displayName"] = found.Name }];
        return new() { ["playerList"] = players };
    }

    sealed class Summary
    {
        public long Best { get; init; }
        public long Level { get; init; }
        public long Love { get; init; }
        public long Awards { get; init; }
        public long? Rank { get; set; }
    }

    public JsonObject Info(Call call)
    {
        string id = call.Attributes.Text("player_id");
        var week = Board.Week(call.Now);
        var summary = town.Find(id) is { } resident ? Summarise(call, resident) : call.Db.One<Summary>("""
            SELECT best_score AS best, level, love_rank AS love,
                (SELECT CAST(COALESCE(SUM(count), 0) AS BIGINT) FROM awards WHERE player = id AND tier < 6) AS awards
            FROM players WHERE id = @id
            """, new { id }) ?? throw new RequestException("no-player");
        if (boards.Find(call.Db, week, id) is { } row) summary.Rank = boards.RankOf(call.Db, week, row.Place, call.Now);

        var answer = new JsonObject
        {
            ["bestGlobalScore"] = summary.Best, ["rank"] = summary.Rank ?? -1, ["level"] = summary.Level,
            ["onlineScore"] = new JsonObject { ["score"] = summary.Love, ["awards"] = summary.Awards },
        };
        if (Friendships.StatusOf(call, id) is { } status) answer["friendStatus"] = status;
        return answer;
    }

    Summary Summarise(Call call, Resident resident)
    {
        var rows = town.On(call.Db, Board.Week(call.Now), call.Now);
        var own = rows.FirstOrDefault(row => row.Player == resident.Id);
        var awards = AwardsOf(resident, call.Now).Where(award => award.Tier < PrizeTable.Played);
        return new()
        {
            Best = Math.Max(own?.Score ?? 0, Skill.Points(resident.Judges, .97)), Level = 8 + (resident.Judges - 55) / 2,
            Love = Town.LoveRankOf(resident, call.Now), Awards = awards.Sum(award => award.Count),
            Rank = own is null ? null : boards.RankOf(call.Db, Board.Week(call.Now), own.Place, call.Now),
        };
    }

    sealed class Award
    {
        public string Mode { get; init; } = "";
        public long Tier { get; init; }
        public long Count { get; init; }
        public long Score { get; init; }

        public JsonObject ToJson() => new() { ["tier"] = Tier, ["count"] = Count, ["score"] = Score };
    }

    public JsonObject Awards(Call call)
    {
        string id = call.Attributes.Text("player_id");
        var resident = town.Find(id);
        long love = resident is not null ? Town.LoveRankOf(resident, call.Now)
            : call.Db.One<long?>("SELECT love_rank FROM players WHERE id = @id", new { id }) ?? throw new RequestException("no-player");
        var answer = new JsonObject { ["score"] = love };
        if (call.Attributes.TextOrNothing("scoreOnly") == "yes") return answer;

        var awards = resident is not null ? AwardsOf(resident, call.Now)
            : call.Db.All<Award>("SELECT mode, tier, count, score FROM awards WHERE player = @id ORDER BY mode, tier", new { id });
        foreach (var mode in awards.GroupBy(award => award.Mode))
            if (mode.Key != "friends" || mode.Any(award => award.Tier == PrizeTable.Played))
                answer[mode.Key] = new JsonArray([.. mode.Select(award => award.ToJson())]);
        return answer;
    }

    /// <summary>Invents awards that add up to a resident's love rank, on boards and with friends.</summary>
    static List<Award> AwardsOf(Resident resident, DateTime now)
    {
        long love = Town.LoveRankOf(resident, now), left = love;
        int tier = Math.Clamp((92 - resident.Judges) / 6, 0, 5);
        var awards = new List<Award>();
        (BoardKind, int)[] shares =
            [(BoardKind.Global, 4), (BoardKind.Festival, 12), (BoardKind.ClientOfTheDay, 8), (BoardKind.YayOrNay, 12)];
        foreach (var (board, share) in shares)
        {
            string mode = PrizeTable.ModeOf(board);
            long times = 0;
            // Better places are rarer.
            foreach (var (below, part) in new[] { (0, 6), (1, 3), (2, 2) })
            {
                if (tier + below >= PrizeTable.Played) break;
                long each = PrizeTable.Of(board)[tier + below].First(prize => prize.Item == Prize.LoveRank).Amount;
                long count = love / share / part / each;
                if (count == 0) continue;
                awards.Add(new() { Mode = mode, Tier = tier + below, Count = count, Score = count * each });
                left -= count * each;
                times += count;
            }
            if (times > 0) awards.Add(new() { Mode = mode, Tier = PrizeTable.Played, Count = 1 + times * (100 - resident.Judges) / 30 });
        }
        awards.Add(new() { Mode = "friends", Tier = PrizeTable.Played, Count = left, Score = left });
        return awards;
    }
}
