namespace Zelva.Backend;

/// <summary>
/// Contest: players dress a character for the next theme, and judge other entries for this one. The ranking is a board with the
/// entries' points. Residents enter when the theme is first requested, and are dressed only when shown.
/// </summary>
sealed class YayOrNay(Boards boards, Town town, ICharacterRules rules, CharacterValidator characters, Themes themes, ServiceSettings settings)
{
    const int round = 5, candidateCount = 60, lookedOver = 15, votesForLove = 40, voteSpread = 10, shown = 5, longestExpression = 40;

    static readonly TimeSpan pause = TimeSpan.FromMinutes(10), clockDifference = TimeSpan.FromMinutes(1), late = TimeSpan.FromDays(1);
    static readonly string[] expressions = ["happy player", "default player", "ecstatic player"];

    /// <summary>The player's votes for a theme, in SQL. Must end the query, as it ends with a condition.</summary>
    const string ownVotes = "ballots WHERE theme = @theme AND voter = @Id AND votes_before IS NOT NULL";

    /// <summary>SQL condition for a player's ballot about one entry.</summary>
    const string isBallot = "theme = @theme AND voter = @voter AND entry = @entry";

    sealed class Entry
    {
        public string Player { get; init; } = "";
        public string Character { get; init; } = "";
        public string Expression { get; init; } = "";
        public long Votes { get; init; }
    }

    /// <summary>Enters the residents, on the first request of a theme.</summary>
    public void Open(Db db, long theme, DateTime now)
    {
        if (town.Residents.Count == 0 || db.One<long>("SELECT COUNT(*) FROM opened_themes WHERE theme = @theme", new { theme }) > 0) return;
        if (db.Run("INSERT INTO opened_themes (theme) VALUES (@theme) ON CONFLICT (theme) DO NOTHING", new { theme }) == 0) return;
        var board = Board.YayOrNay(theme);
        foreach (var resident in town.Residents.Where(resident => HashRandom.Value("enters", resident.Number, theme) < .7))
        {
            string expression = expressions[(int)(HashRandom.Value("smiles", resident.Number, theme) * expressions.Length)];
            db.Run("INSERT INTO entries (theme, player, character, expression, votes) VALUES (@theme, @Id, '', @expression, 0)",
                new { theme, resident.Id, expression });
            int points = ResidentPoints(resident.Id, theme, 40 + (int)(HashRandom.Value("dresses", resident.Number, theme) * 60));
            boards.Post(db, board, resident.Id, now, _ => (points, 0));
        }
    }

    /// <summary>Points from residents' votes, stored at once but hidden until the theme ends. Suitable clothes get more.</summary>
    int ResidentPoints(string player, long theme, int suits) => town.Residents.Sum(resident =>
    {
        bool votes = resident.Id != player && HashRandom.Value("votes", resident.Number, theme) <= .6;
        bool saysYay = HashRandom.Value(player, resident.Number, theme) * 100 <= resident.Yays * (50 + suits) / 100.0;
        if (!votes || !saysYay) return 0;
        bool isFavourite = HashRandom.Value(player, theme, resident.Number) < .15;
        return isFavourite ? 2 : 1;
    });

    public JsonObject Info(Call call)
    {
        long theme = Calendar.Theme(call.Now);
        Open(call.Db, theme, call.Now);
        string language = call.Attributes.Language;
        var answer = new JsonObject
        {
            ["version"] = settings.Version,
            ["currentTheme"] = themes.Name(theme, language), ["nextTheme"] = themes.Name(theme + 1, language),
            ["votingEndTimestamp"] = Calendar.ToEpoch(Calendar.ThemeStart(theme + 1)),
            ["enteredNextTheme"] = Find(call.Db, theme + 1, call.Player.Id) is not null,
        };
        if (Unjudged(call, theme, 1).Count > 0) answer["canVoteTimestamp"] = Calendar.ToEpoch(NextRound(call, theme));
        return answer;
    }

    static DateTime NextRound(Call call, long theme)
    {
        long? lastVote = call.Db.One<long?>($"SELECT MAX(at) FROM {ownVotes}", new { theme, call.Player.Id });
        return lastVote is { } at ? Calendar.FromEpoch(at - at % 1000) + pause : Calendar.ThemeStart(theme);
    }

    static Entry? Find(Db db, long theme, string player) => db.One<Entry>(
        "SELECT player, character, expression FROM entries WHERE theme = @theme AND player = @player", new { theme, player });

    /// <summary>
    /// Entries handed to this player but not judged yet, then new ones: players' before residents', those with the fewest votes first,
    /// and no lookalikes in a round.
    /// </summary>
    List<Entry> Unjudged(Call call, long theme, long count)
    {
        var values = new { theme, call.Player.Id, candidateCount, Resident.FirstId, Resident.LastId };
        List<Entry> Read(string query) => call.Db.All<Entry>(query, values).FindAll(entry => !town.IsAway(entry.Player));
        var handedOut = Read("""
            SELECT entries.player, character, expression
            FROM ballots JOIN entries ON entries.theme = ballots.theme AND entries.player = entry
            WHERE ballots.theme = @theme AND voter = @Id AND votes_before IS NULL
            """);
        // Random order by player and theme. Otherwise all rounds would begin with the same five entries.
        double Turn(Entry entry) => HashRandom.Value(call.Player.Id + entry.Player, theme);
        if (handedOut.Count >= count) return [.. handedOut.OrderBy(Turn).Take((int)count)];
        const string unseen = """
            SELECT player, character, expression, votes FROM entries WHERE theme = @theme AND player <> @Id
                AND NOT EXISTS (SELECT 1 FROM ballots WHERE ballots.theme = entries.theme AND voter = @Id AND entry = entries.player)
            """;
        // Not strictly the fewest votes: the last entry behind the others would get those of all who vote at this moment.
        List<Entry> Pick(string query, int most) => [.. Read(query).OrderBy(entry => entry.Votes + voteSpread * Turn(entry)).Take(most)];
        int missing = (int)count - handedOut.Count, wanted = missing > 1 ? lookedOver : 1;
        // Two queries, each with an index: one would sort all entries.
        var next = Pick($"{unseen} AND player NOT LIKE 'town-%' ORDER BY votes LIMIT @candidateCount", wanted);
        if (next.Count < wanted) next.AddRange(Pick($"{unseen} AND player BETWEEN @FirstId AND @LastId", wanted - next.Count));
        var picked = missing > 1
            ? rules.PickDistinct([.. next.Select(entry => Dressed(entry, theme))], missing).Select(place => next[place])
            : next;
        return [.. handedOut.Concat(picked).OrderBy(Turn)];
    }

    public JsonObject OwnEntry(Call call)
    {
        long theme = Calendar.Theme(call.Now) + (call.Attributes.TextOrNothing("theme") == "next" ? 1 : 0);
        var entry = Find(call.Db, theme, call.Player.Id) ?? throw new RequestException("no-entry");
        return new() { ["character"] = entry.Character, ["expression"] = entry.Expression };
    }

    public Func<Call, JsonObject> Enter(Attributes attributes)
    {
        string character = characters.Read(attributes, "character"), expression = attributes.Text("expression", longestExpression);
        DateTime? begins = attributes.Has("themeBegins") ? attributes.Time("themeBegins") : null;
        return call =>
        {
            long theme = Calendar.Theme(call.Now) + 1;
            if (begins is not null && begins != Calendar.ThemeStart(theme)) throw new RequestException("theme-has-begun");
            call.Db.Run("""
                INSERT INTO entries (theme, player, character, expression, votes) VALUES (@theme, @Id, @character, @expression, 0)
                ON CONFLICT (theme, player) DO UPDATE SET character = excluded.character, expression = excluded.expression
                """, new { theme, call.Player.Id, character, expression });
            int points = ResidentPoints(call.Player.Id, theme, rules.Suits(character, themes.Wear(theme)));
            boards.Post(call.Db, Board.YayOrNay(theme), call.Player.Id, call.Now, _ => (points, 0));
            return [];
        };
    }

    static long Votes(Call call, long theme) =>
        call.Db.One<long>($"SELECT COUNT(*) FROM {ownVotes}", new { theme, call.Player.Id });

    /// <summary>
    /// Hands out a round of entries. It ends at a multiple of forty votes, when the prize is due. A repeated request gets the same
    /// entries.
    /// </summary>
    public JsonObject Entries(Call call)
    {
        long theme = Calendar.Theme(call.Now);
        Accounts.Lock(call.Db, call.Player.Id);            // parallel requests get the same round
        Open(call.Db, theme, call.Now);
        var entries = Unjudged(call, theme, Math.Min(round, votesForLove - Votes(call, theme) % votesForLove));
        if (entries.Count == 0) throw new RequestException("finished-voting");
        if (call.Now < NextRound(call, theme) - clockDifference) throw new RequestException("too-early");
        foreach (var entry in entries)
            call.Db.Run("""
                INSERT INTO ballots (theme, voter, entry, at) VALUES (@theme, @Id, @entry, @Time)
                ON CONFLICT (theme, voter, entry) DO NOTHING
                """, new { theme, call.Player.Id, entry = entry.Player, call.Time });
        JsonArray characters = [.. entries.Select(entry => new JsonObject
        {
            ["id"] = entry.Player, ["character"] = Dressed(entry, theme), ["expression"] = entry.Expression,
        })];
        return new() { ["characterList"] = characters };
    }

    string Dressed(Entry entry, long theme)
    {
        if (town.Find(entry.Player) is not { } resident) return entry.Character;
        // Residents without taste wear clothes for another theme.
        bool isLost = HashRandom.Value("dresses", resident.Number, theme) < .2;
        var wear = themes.Wear(isLost ? theme + 3 + resident.Number % 40 : theme);
        string person = Json.Write(resident.Person);
        if (wear.Count == 0) return person;
        var way = (JsonObject)wear[(int)(HashRandom.Value("wears", resident.Number, theme) * wear.Count)]!;
        if (HashRandom.Value("obeys", resident.Number, theme) < .6) way = VaryClothes(way);
        return rules.Dress(person, way, HashRandom.Seed("dresses", resident.Number, theme));
    }

    /// <summary>Lets residents choose their colours, or the cut if the theme is a colour, so that their clothes differ.</summary>
    static JsonObject VaryClothes(JsonObject way)
    {
        way = (JsonObject)way.DeepClone();
        foreach (var (_, worn) in way)
        {
            if (worn is not JsonObject things) continue;
            var colours = things["clothing_inner"]?["colors"] as JsonArray;
            bool isColour = colours is { Count: < 3 } && JsonNode.DeepEquals(colours, things["clothing_outer"]?["colors"]);
            foreach (var (name, thing) in things)
                (thing as JsonObject)?.Remove(isColour && name is ("clothing_inner" or "clothing_outer") ? "choices" : "colors");
        }
        return way;
    }

    /// <summary>Counts votes for entries that were handed to this player. A retry changes nothing and gets the same answer.</summary>
    public JsonObject Judge(Call call)
    {
        var results = call.Attributes.List("results", round).Select(result => (
            Id: result.Text("id"),
            Yay: result.Flag("votedYay"),
            IsBonus: result.Has("score") && result.Number("score", 0, 2) == 2)).ToList();
        bool isTwice = results.DistinctBy(result => result.Id).Count() < results.Count;
        var favourites = results.Where(result => result.IsBonus).ToList();
        if (results.Count == 0 || isTwice || favourites.Count > 1 || favourites.Any(favourite => !favourite.Yay))
            throw new RequestException("bad-results");

        long theme = ThemeOf(call, results[0].Id), before = Votes(call, theme);
        string voter = call.Player.Id;
        var judged = results.Select(result => call.Db.One<(string Entry, long? Before)?>(
            $"SELECT entry, votes_before FROM ballots WHERE {isBallot}", new { theme, voter, entry = result.Id })
            ?? throw new RequestException("not-handed-out")).ToList();
        if (judged.All(ballot => ballot.Before is not null) && judged[0].Before is { } then) return Counts(then, then + judged.Count);
        if (judged.Any(ballot => ballot.Before is not null)) throw new RequestException("judged-before");

        // Popular entries get many votes at once: a short transaction for each avoids long lock waits.
        bool isOpen = theme == Calendar.Theme(call.Now);
        foreach (var (id, yay, isBonus) in results)
        {
            var given = new PendingVote { Voter = voter, Entry = id, Points = !yay || !isOpen ? 0 : isBonus ? 2 : 1 };
            call.Db.Run($"UPDATE ballots SET votes_before = @before, at = @Time, given = @Points WHERE {isBallot}",
                new { before, call.Time, given.Points, theme, voter, entry = id });
            call.Db.AfterCommit.Add(db => AddUp(db, theme, given));
        }
        long after = before + results.Count;
        LoveRanks.Award(call.Db, call.Player.Id, "yon", PrizeTable.Played, 0, results.Count);
        if (before / votesForLove < after / votesForLove)
        {
            LoveRanks.Award(call.Db, call.Player.Id, "yon", PrizeTable.Played, LoveRanks.FortyVotes, 0);
            LoveRanks.Add(call.Db, boards, call.Player.Id, LoveRanks.FortyVotes, call.Now);
        }
        return Counts(before, after);
    }

    /// <summary>A vote whose points may not be added yet.</summary>
    sealed class PendingVote
    {
        public string Voter { get; init; } = "";
        public string Entry { get; init; } = "";
        public long Points { get; init; }
    }

    static void AddUp(Db db, long theme, PendingVote vote)
    {
        bool isPending = db.Run($"UPDATE ballots SET given = NULL WHERE {isBallot} AND given IS NOT NULL",
            new { theme, voter = vote.Voter, entry = vote.Entry }) > 0;
        if (!isPending) return;
        db.Run("UPDATE entries SET votes = votes + 1 WHERE theme = @theme AND player = @Entry", new { theme, vote.Entry });
        if (vote.Points > 0) Boards.AddPoints(db, Board.YayOrNay(theme), vote.Entry, vote.Points);
    }

    /// <summary>Makes the ranking final: adds points left over from a crash after the vote.</summary>
    public void Close(Db db, long theme, DateTime now)
    {
        Open(db, theme, now);
        var leftOver = db.All<PendingVote>("""
            SELECT voter, entry, given AS points FROM ballots WHERE theme = @theme AND given IS NOT NULL
            ORDER BY entry, voter
            """, new { theme });
        foreach (var vote in leftOver) AddUp(db, theme, vote);
    }

    /// <summary>Finds the theme of a vote, which may be the last one for a day after its end.</summary>
    static long ThemeOf(Call call, string entry)
    {
        long theme = Calendar.Theme(call.Now), earlier = Calendar.Theme(call.Now - late);
        if (earlier == theme) return theme;
        string? handedOut = call.Db.One<string>($"SELECT entry FROM ballots WHERE {isBallot}",
            new { theme, voter = call.Player.Id, entry });
        return handedOut is null ? earlier : theme;
    }

    static JsonObject Counts(long before, long after) => new() { ["previousVoteCount"] = before, ["voteCount"] = after };

    public JsonObject Results(Call call)
    {
        long theme = Calendar.Theme(call.Now) - 1;
        string language = call.Attributes.Language;
        Close(call.Db, theme, call.Now);
        var board = Board.YayOrNay(theme);
        var answer = new JsonObject { ["theme"] = themes.Name(theme, language), ["playerRank"] = 0 };
        if (Find(call.Db, theme, call.Player.Id) is { } own && boards.Find(call.Db, board, call.Player.Id) is { } row)
        {
            answer["playerRank"] = boards.RankOf(call.Db, board, row.Place, call.Now);
            (answer["playerCharacter"], answer["playerExpression"]) = (own.Character, own.Expression);
        }

        var best = boards.Top(call.Db, board, shown, call.Now);
        if (best.Count == 0) return answer;
        var entries = best.Select(place => Find(call.Db, theme, place.Player)!).ToList();
        answer["topNames"] = new JsonArray([.. best.Select(place => JsonValue.Create(town.Find(place.Player)?.Name ?? place.Name))]);
        answer["topCharacters"] = new JsonArray([.. entries.Select(entry => JsonValue.Create(Dressed(entry, theme)))]);
        answer["topExpressions"] = new JsonArray([.. entries.Select(entry => JsonValue.Create(entry.Expression))]);
        return answer;
    }
}
