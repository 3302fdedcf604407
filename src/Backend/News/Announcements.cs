using System.Globalization;

namespace Zelva.Backend;

/// <summary>First request of the menu: love rank, festival, rewards, news, and lost places on boards.</summary>
sealed class Announcements(Boards boards, Town town, ResidentReplies replies, NewsCalendar yearsNews, string newsPictures)
{
    const int mostParcels = 12, longestAbsence = 7;

    sealed class OutboxItem
    {
        public string What { get; init; } = "";
        public string Kind { get; init; } = "";
        public string Content { get; init; } = "";
        public long At { get; init; }
    }

    public JsonObject Check(Call call)
    {
        long level = call.Attributes.Number("playerLevel", 0, 1_000_000);
        string language = call.Attributes.Language;
        long received = Confirm(call, call.Attributes.TextOrNothing("received"));
        PayOwnDates(call);
        yearsNews.Deliver(call, level);

        var pending = Next(call, received);
        var answer = new JsonObject
        {
            ["answerId"] = AnswerId(call.Player, call.Player.LastAnswer + 1),
            ["loveRank"] = call.Db.One<long>("SELECT love_rank FROM players WHERE id = @Id", call.Player),
            ["festival"] = Festival.At(call.Now) is not null,
        };
        JsonArray rewards = [.. pending.Where(item => item.Kind != Outbox.News)
            .Select((item, i) => new JsonObject { [$"r{i + 1}"] = Json.Object(item.Content) })];
        JsonArray news = [.. pending.Where(item => item.Kind == Outbox.News)
            .Select(item => yearsNews.Read(item.Content, language, call.Now)).OfType<JsonObject>()];
        if (rewards.Count > 0) answer["new-rewards"] = rewards;
        if (news.Count > 0) (answer["news-image-path"], answer["news-list"]) = (newsPictures, news);
        if (call.Attributes.TextOrNothing("checkBoards") == "yes" && Changes(call) is { Count: > 0 } changes)
            answer["board-changes"] = changes;

        var shown = pending.Find(item => item.Kind == Outbox.OwnDate);
        call.Db.Run("""
            UPDATE players SET last_answer = last_answer + 1, level = @level, language = @language, shown_day = @day
            WHERE id = @Id
            """, new { call.Player.Id, level, language, day = shown?.At ?? call.Player.ShownDay });
        return answer;
    }

    /// <summary>Includes the player's id: after a change of account the game must not confirm the wrong items.</summary>
    static string AnswerId(Player player, long number) => $"{player.Id}.{number}";

    /// <summary>Null for an answer to another account.</summary>
    static long? NumberOf(string answerId, Player player) =>
        answerId.Split('.') is [var id, var text] && id == player.Id
            && long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? number : null;

    /// <summary>
    /// Confirmed items get the negative number of their answer, and stay until they are a week old: another machine's save, which lacks
    /// them, may replace the one that confirmed them.
    /// </summary>
    /// <returns>Number of the last answer in the game's save. With one of another account, no confirmed item is sent again.</returns>
    static long Confirm(Call call, string? received)
    {
        if (string.IsNullOrEmpty(received)) return 0;
        if (NumberOf(received, call.Player) is not { } answer) return long.MaxValue;
        var values = new { call.Player.Id, answer, old = Calendar.ToEpoch(call.Now.AddDays(-longestAbsence)) };
        call.Db.Run("UPDATE parcels SET answer = -answer WHERE player = @Id AND answer BETWEEN 1 AND @answer", values);
        call.Db.Run("DELETE FROM parcels WHERE player = @Id AND answer < 0 AND at < @old", values);
        return answer;
    }

    /// <summary>Items that the game's save lacks, and new ones, with at most one new date with the player, as the game shows one couple.</summary>
    static List<OutboxItem> Next(Call call, long received)
    {
        const string items = "SELECT what, kind, content, at FROM parcels WHERE player = @Id";
        var next = call.Db.All<OutboxItem>($"{items} AND (answer > 0 OR answer < @confirmed)", new { call.Player.Id, confirmed = -received });
        // Some more than fit, as most of a week's dates with the player are skipped.
        var waiting = call.Db.All<OutboxItem>($"{items} AND answer IS NULL ORDER BY at, what LIMIT @most",
            new { call.Player.Id, most = mostParcels + longestAbsence });
        long answer = call.Player.LastAnswer + 1;
        foreach (var item in waiting)
        {
            if (next.Count >= mostParcels || item.Kind == Outbox.OwnDate && next.Any(other => other.Kind == Outbox.OwnDate)) continue;
            next.Add(item);
            call.Db.Run("UPDATE parcels SET answer = @answer WHERE player = @Id AND what = @What", new { answer, call.Player.Id, item.What });
        }
        return [.. next.OrderBy(item => item.At)];
    }

    /// <summary>Adds a reward for the best date with the player on each day that has ended since.</summary>
    void PayOwnDates(Call call)
    {
        var today = call.Now.Date;
        var first = Calendar.FromEpoch(call.Player.DatesUntil);
        if (first > today) first = today.AddDays(-1);           // the clock was set back
        if (first >= today) return;
        var earliest = today.AddDays(-longestAbsence);
        for (var day = first > earliest ? first : earliest; day < today; day = day.AddDays(1))
        {
            var board = Board.Friends(day, call.Player.Id);
            if (boards.Top(call.Db, board, 1, board.Closes) is not [var best]) continue;
            long stars = best.Compatibility switch { >= 80 => 3, >= 70 => 2, >= 60 => 1, _ => 0 };
            Outbox.Add(call.Db, call.Player.Id, board.Code, Outbox.OwnDate, day, new()
            {
                ["type"] = "own", ["player"] = best.Player == call.Player.Id ? "you" : best.Name,
                ["rewards"] = Prize.ToJson(stars > 0 ? [new("pearls", stars)] : []),
            });
        }
        call.Db.Run("UPDATE players SET dates_until = @today WHERE id = @Id", new { today = Calendar.ToEpoch(today), call.Player.Id });
    }

    /// <summary>Saves the rank shown to a player.</summary>
    public static void Remember(Db db, string player, Board board, long rank)
    {
        if (board.Kind == BoardKind.Friends) return;
        db.Run("""
            INSERT INTO known_ranks (player, board, rank) VALUES (@player, @Code, @rank)
            ON CONFLICT (player, board) DO UPDATE SET rank = excluded.rank
            """, new { player, board.Code, rank });
    }

    /// <summary>Boards on which the player was overtaken, and new friends.</summary>
    JsonArray Changes(Call call)
    {
        var changes = new JsonArray();
        var open = new List<Board> { Board.Week(call.Now), Board.ClientOfTheDay(call.Now) };
        if (Challenge.At(call.Now) is { } challenge) open.Add(Board.Festival(challenge));
        foreach (var board in open)
        {
            if (boards.Find(call.Db, board, call.Player.Id) is not { } row) continue;
            long known = call.Db.One<long>("SELECT rank FROM known_ranks WHERE player = @Id AND board = @Code", new { call.Player.Id, board.Code });
            long rank = boards.RankOf(call.Db, board, row.Place, call.Now);
            if (known > 0 && rank > known)
                changes.Add(new JsonObject { ["table"] = PrizeTable.ModeOf(board.Kind), ["oldRank"] = known, ["newRank"] = rank });
            if (rank != known) Remember(call.Db, call.Player.Id, board, rank);
        }
        call.Db.Run("DELETE FROM known_ranks WHERE player = @Id AND board <> @week AND board <> @day AND board <> @challenge",
            new { call.Player.Id, week = open[0].Code, day = open[1].Code, challenge = open[^1].Code });

        replies.Deliver(call);          // a resident may have accepted by now
        var newFriends = call.Db.All<(string Id, string? Name)>("""
            SELECT friend, name FROM friends LEFT JOIN players ON players.id = friend
            WHERE player = @Id AND since > @BoardsChecked AND since <= @Time AND lost IS NULL
            """, new { call.Player.Id, call.Player.BoardsChecked, call.Time });
        foreach (var (id, name) in newFriends.Where(friend => !town.IsAway(friend.Id)))
            changes.Add(new JsonObject { ["table"] = "friend", ["extraString"] = town.Find(id)?.Name ?? name });
        call.Db.Run("UPDATE players SET boards_checked = @Time WHERE id = @Id", new { call.Time, call.Player.Id });
        return changes;
    }

    public static JsonObject Rewards(Call call)
    {
        var kind = Board.KindOf(call.Attributes.TextOrNothing("leaderboard") ?? "") ?? BoardKind.LoveRank;           // which has no prizes
        JsonArray rewards = [.. PrizeTable.Of(kind).Select(prizes => new JsonObject { ["rewardList"] = Prize.ToJson(prizes) })];
        return PrizeTable.WithTiers(new() { ["rewards"] = rewards }, kind);
    }
}
