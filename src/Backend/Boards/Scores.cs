namespace Zelva.Backend;

/// <summary>Receives the scores of dates, and returns pages of boards.</summary>
sealed class Scores(Boards boards, ScoreValidator validator)
{
    public JsonObject Global(Call call)
    {
        long score = validator.Points(call);
        call.Db.Run("UPDATE players SET best_score = @score WHERE id = @Id AND best_score < @score", new { call.Player.Id, score });
        return Result(Post(call, Board.Week(call.Now), before => score > before?.Score || before is null ? (score, 0) : null));
    }

    /// <summary>One date a day per friend, and one with oneself.</summary>
    public JsonObject Friend(Call call)
    {
        string friend = call.Attributes.Text("ID");
        var board = Board.Friends(call.Now, friend);
        bool isOwn = friend == call.Player.Id;
        if (!isOwn && !IsFriend(call, friend)) throw new RequestException("no-friend");

        var (score, compatibility) = Couple(call);
        var posted = Post(call, board, before => before is null ? (score, compatibility) : null);
        if (posted.Before is null && !isOwn)
            LoveRanks.AddFromFriends(call.Db, boards, call.Player.Id, dates: 1, LoveRanks.FriendDate, call.Now);
        return WithCouple(Result(posted), posted);
    }

    /// <summary>Also one lost today.</summary>
    static bool IsFriend(Call call, string other) => call.Db.One<long>("""
        SELECT COUNT(*) FROM friends WHERE player = @Id AND friend = @other AND (lost IS NULL OR lost >= @today)
        """, new { call.Player.Id, other, today = Calendar.ToEpoch(call.Now.Date) }) > 0;

    /// <summary>Accepts one date a day, and one more after a replay.</summary>
    public JsonObject ClientOfTheDay(Call call)
    {
        var day = call.Attributes.Time("DAY");
        var board = Board.ClientOfTheDay(day);
        if (day != day.Date || day > call.Now + Calendar.ClockDifference || call.Now >= board.Closes) throw new RequestException("closed");

        bool isReplay = call.Player.ReplayDay == Calendar.ToEpoch(day);
        if (isReplay) call.Db.Run("UPDATE players SET replay_day = 0 WHERE id = @Id", call.Player);
        var (score, compatibility) = Couple(call);
        var posted = Post(call, board, before => before is null || isReplay && score > before.Score ? (score, compatibility) : null);
        return WithCouple(Result(posted), posted);
    }

    /// <summary>Adds up a challenge's scores.</summary>
    public JsonObject Festival(Call call)
    {
        var board = FestivalBoard(call.Db, call.Attributes.Time("DAY"));
        if (board.Start > call.Now + Calendar.ClockDifference || call.Now >= board.Closes) throw new RequestException("closed");

        long score = validator.FestivalPoints(call, board, () => boards.Find(call.Db, board, call.Player.Id)?.Score ?? 0);
        var posted = Post(call, board, before => ((before?.Score ?? 0) + score, 0));
        var answer = Ranks(posted);
        answer["previousScore"] = posted.Before?.Score ?? 0;
        answer["newScore"] = posted.After!.Score;
        return answer;
    }

    /// <summary>
    /// Board of the challenge that began on a day, by the game's knowledge. If a release has moved it since, its scores count where the
    /// others are, or else for the moved one.
    /// </summary>
    static Board FestivalBoard(Db db, DateTime day)
    {
        var challenge = Challenge.Near(day);
        var known = Board.Festival(challenge with { Start = day });
        return Boards.ClosingTime(db, known.Code) is { } closes ? known with { Closes = closes } : Board.Festival(challenge);
    }

    (long, long) Couple(Call call) => (validator.Points(call), call.Attributes.Number("COMPATIBILITY", 0, 100));

    ScoreChange Post(Call call, Board board, Func<Row?, (long, long)?> mark)
    {
        var posted = boards.Post(call.Db, board, call.Player.Id, call.Now, mark);
        Announcements.Remember(call.Db, call.Player.Id, board, posted.NewRank);
        return posted;
    }

    /// <summary>Empty if the score was no better than the last one.</summary>
    static JsonObject Result(ScoreChange posted) => posted.After == posted.Before ? [] : new() { ["result"] = Ranks(posted) };

    static JsonObject Ranks(ScoreChange posted)
    {
        var ranks = new JsonObject { ["newRank"] = posted.NewRank };
        if (posted.OldRank is { } old) ranks["oldRank"] = old;
        return ranks;
    }

    static JsonObject WithCouple(JsonObject answer, ScoreChange posted)
    {
        answer["most-compatible"] = posted.IsBestCouple;
        return answer;
    }

    public JsonObject AroundPlayer(Call call)
    {
        var board = BoardOf(call);
        int count = (int)call.Attributes.Number("count", 1, 100);
        if (boards.Find(call.Db, board, call.Player.Id) is not { } own)
            return call.Attributes.TextOrNothing("orTop") == "yes" ? Top(call) : throw new RequestException("leaderboardShortCode", "NO_ROW");
        var (rank, rows) = boards.Around(call.Db, board, own, count, call.Now);
        return Rows(call, board, rank, rows);
    }

    public JsonObject Top(Call call)
    {
        var board = BoardOf(call);
        var rows = boards.Top(call.Db, board, (int)call.Attributes.Number("count", 1, 100), call.Now);
        if (rows.Count == 0) throw new RequestException("leaderboardShortCode", "NO_ENTRY");
        var answer = Rows(call, board, 1, rows);
        bool wantsOwn = call.Attributes.TextOrNothing("includePlayer") == "yes";
        if (wantsOwn && rows.All(row => row.Player != call.Player.Id) && boards.Find(call.Db, board, call.Player.Id) is { } own)
            answer["player"] = ToJson(board, own, boards.RankOf(call.Db, board, own.Place, call.Now));
        return answer;
    }

    Board BoardOf(Call call)
    {
        string code = call.Attributes.Text("board");
        var board = Board.Parse(code) ?? Board.Parse(code, Boards.ClosingTime(call.Db, code));
        if (board is null or { Kind: BoardKind.YayOrNay }) throw new RequestException("leaderboardShortCode", "NO_ENTRY");
        bool isOpenToPlayer = board.Kind != BoardKind.Friends || board.Owner == call.Player.Id || IsFriend(call, board.Owner);
        return isOpenToPlayer ? board : throw new RequestException("leaderboardShortCode", "INVALID");
    }

    JsonObject Rows(Call call, Board board, long firstRank, List<Row> rows) => PrizeTable.WithTiers(new()
    {
        ["rows"] = new JsonArray([.. rows.Select((row, i) => ToJson(board, row, firstRank + i))]),
        ["entries"] = boards.Entries(call.Db, board, call.Now),
    }, board.Kind);

    static JsonObject ToJson(Board board, Row row, long rank)
    {
        var json = new JsonObject { ["userId"] = row.Player, ["userName"] = row.Name, ["rank"] = rank, ["SCORE"] = row.Score };
        if (board.HasCompatibility) json["COMPATIBILITY"] = row.Compatibility;
        return json;
    }
}
