namespace Zelva.Backend;

/// <summary>Friends and friend requests. Two players have at most one request between them.</summary>
sealed class Friendships(Town town, NameFilter names, ResidentReplies replies, Limits limits)
{
    const int mostSent = 50, mostReceived = 50, mostFriends = 200;

    readonly RateLimit sentFromAddress = new(limits.FriendRequestsPerDay, TimeSpan.FromDays(1));

    sealed class Friend
    {
        public string Id { get; init; } = "";
        public string? Name { get; init; }
        public string? Character { get; init; }
        public string? Names { get; init; }
        public long? Best { get; init; }
        public long? Own { get; init; }
        public long Entries { get; init; }
    }

    public JsonObject List(Call call)
    {
        replies.Deliver(call);
        // Includes a row for the player.
        // A friend's board is counted up to mostFriends: with ever new friends it could have thousands of rows.
        string day = Board.Friends(call.Now, "").Code;
        var all = call.Db.All<Friend>("""
            SELECT who.id AS id, players.name, character, names, best.score AS best, own.score AS own,
                (SELECT COUNT(*) FROM (SELECT 1 FROM scores WHERE board = @day || who.id LIMIT @mostFriends) AS dates) AS entries
            FROM (SELECT friend AS id FROM friends WHERE player = @Id AND lost IS NULL UNION ALL SELECT @Id) AS who
            LEFT JOIN players ON players.id = who.id
            LEFT JOIN avatars ON avatars.player = who.id
            LEFT JOIN scores AS best ON best.board = @week AND best.player = who.id
            LEFT JOIN scores AS own ON own.board = @day || who.id AND own.player = @Id
            """, new { call.Player.Id, day, week = Board.Week(call.Now).Code, mostFriends }).FindAll(friend => !town.IsAway(friend.Id));
        if (all.Count == 1) throw new RequestException("empty-document");

        var week = town.On(call.Db, Board.Week(call.Now), call.Now).ToDictionary(row => row.Player, row => row.Score);
        var friends = new JsonObject();
        JsonObject? ownData = null;
        foreach (var friend in all)
        {
            var data = new JsonObject
            {
                ["takenOnDate"] = friend.Own is not null,
                ["numPlayersOnBoard"] = friend.Entries + town.On(call.Db, Board.Friends(call.Now, friend.Id), call.Now).Count,
                ["globalScore"] = friend.Best ?? week.GetValueOrDefault(friend.Id),
            };
            if (friend.Id == call.Player.Id) ownData = data;
            else
            {
                var resident = town.Find(friend.Id);
                data["displayName"] = resident?.Name ?? friend.Name;
                var avatar = resident is null ? Avatars.ToJson(friend.Character, null, friend.Names) : Avatars.Of(resident, personality: false);
                if (avatar.Count > 0) data["avatar"] = avatar;
                friends[friend.Id] = data;
            }
        }
        return new() { ["friendsList"] = friends, ["ownData"] = ownData };
    }

    public JsonObject Ask(Call call)
    {
        string other = call.Attributes.Text("player_id"), message = NameFilter.RemoveHidden(call.Attributes.TextOrNothing("message") ?? "");
        if (other == call.Player.Id || !Players.Exists(call.Db, town, other)) throw new RequestException("no-player");
        if (!names.IsPolite(message)) throw new RequestException("bad-message");
        string? status = StatusOf(call, other);
        if (status == "accepted") throw new RequestException("already-friends");
        if (status is "pending" or "declined") throw new RequestException("request-made");
        long unanswered = call.Db.One<long>("SELECT COUNT(*) FROM requests WHERE sender = @Id AND declined IS NULL", call.Player);
        if (unanswered >= mostSent) throw new RequestException("too-many-requests");
        bool isResident = town.Find(other) is not null;
        if (!isResident && HasHalfFullInbox(call.Db, other) && !sentFromAddress.Add($"{call.Origin} {other}", call.Now))
            throw new RequestException("too-many-requests");
        if (!Send(call.Db, call.Player.Id, other, message, call.Time)) throw new RequestException("request-made");
        if (!isResident) DropOldRequests(call.Db, other);
        return [];
    }

    /// <summary>Whether senders are limited by their address, so that none can drive out the requests of others.</summary>
    static bool HasHalfFullInbox(Db db, string player) =>
        db.One<long>("SELECT COUNT(*) FROM requests WHERE receiver = @player AND declined IS NULL", new { player }) >= mostReceived / 2;

    /// <summary>Keeps the newest requests in a player's inbox. The senders of the others may ask again.</summary>
    static void DropOldRequests(Db db, string receiver) => db.Run("""
        DELETE FROM requests WHERE receiver = @receiver AND declined IS NULL AND at <
            (SELECT at FROM requests WHERE receiver = @receiver AND declined IS NULL ORDER BY at DESC LIMIT 1 OFFSET @last)
        """, new { receiver, last = mostReceived - 1 });

    /// <summary>False if either player has already sent an open request.</summary>
    public static bool Send(Db db, string sender, string receiver, string message, long time) => db.Run("""
        INSERT INTO requests (pair, id, sender, receiver, message, at, asked)
        VALUES (@pair, @id, @sender, @receiver, @message, @time, 1)
        ON CONFLICT (pair) DO UPDATE SET
            id = excluded.id, sender = excluded.sender, receiver = excluded.receiver, message = excluded.message, at = excluded.at,
            asked = CASE WHEN requests.sender = excluded.sender THEN requests.asked + 1 ELSE 1 END, declined = NULL
        WHERE requests.declined IS NOT NULL
        """, new { pair = Pair(sender, receiver), id = Secrets.NewId(), sender, receiver, message, time }) == 1;

    /// <summary>Key of the request between two players.</summary>
    public static string Pair(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one} {other}" : $"{other} {one}";

    public JsonObject Accept(Call call)
    {
        string sender = TakeRequest(call);
        if (HasManyFriends(call.Db, call.Player.Id) || HasManyFriends(call.Db, sender)) throw new RequestException("too-many-friends");
        Join(call.Db, call.Player.Id, sender, call.Time);
        return [];
    }

    /// <summary>Limits the friends list. Residents have no limit, as they read no list.</summary>
    bool HasManyFriends(Db db, string player) =>
        town.Find(player) is null && db.One<long>("SELECT COUNT(*) FROM friends WHERE player = @player AND lost IS NULL", new { player }) >= mostFriends;

    public JsonObject Decline(Call call)
    {
        TakeRequest(call);
        return [];
    }

    /// <summary>Closes a request, which must be in the player's inbox and from this sender. Those of deleted players are gone.</summary>
    string TakeRequest(Call call)
    {
        string sender = call.Attributes.Text("userId");
        if (!Players.Exists(call.Db, town, sender)) throw new RequestException("player-deleted");
        int taken = call.Db.Run("""
            UPDATE requests SET declined = @Time, message = ''
            WHERE id = @message AND receiver = @Id AND sender = @sender AND declined IS NULL
            """, new { call.Time, message = call.Attributes.Text("messageId"), call.Player.Id, sender });
        return taken > 0 ? sender : throw new RequestException("no-request");
    }

    public static void Join(Db db, string one, string other, long time)
    {
        foreach (var (player, friend) in new[] { (one, other), (other, one) })
            db.Run("""
                INSERT INTO friends (player, friend, since) VALUES (@player, @friend, @time)
                ON CONFLICT (player, friend) DO UPDATE SET since = excluded.since, lost = NULL
                """, new { player, friend, time });
        db.Run("DELETE FROM requests WHERE pair = @pair", new { pair = Pair(one, other) });
    }

    public JsonObject Remove(Call call)
    {
        string friend = call.Attributes.Text("userId");
        int lost = call.Db.Run("""
            UPDATE friends SET lost = @Time
            WHERE lost IS NULL AND (player = @Id AND friend = @friend OR player = @friend AND friend = @Id)
            """, new { call.Time, call.Player.Id, friend });
        return lost > 0 ? [] : throw new RequestException("no-friend");
    }

    sealed class Message
    {
        public string Id { get; init; } = "";
        public string Sender { get; init; } = "";
        public string? Name { get; init; }
        public string Text { get; init; } = "";
        public long Asked { get; init; }
    }

    public JsonObject Inbox(Call call)
    {
        replies.Deliver(call);
        long count = call.Attributes.Has("count") ? call.Attributes.Number("count", 1, mostReceived) : mostReceived;
        var messages = call.Db.All<Message>("""
            SELECT requests.id, sender, name, message AS text, asked FROM requests LEFT JOIN players ON players.id = sender
            WHERE receiver = @Id AND declined IS NULL ORDER BY at DESC LIMIT @count
            """, new { call.Player.Id, count }).Where(message => !town.IsAway(message.Sender));
        return new() { ["messages"] = new JsonArray([.. messages.Select(message => ToJson(message, call.Player.Language))]) };
    }

    JsonObject ToJson(Message message, string language)
    {
        var resident = town.Find(message.Sender);
        return new()
        {
            ["extCode"] = "FriendRequestMessage", ["messageId"] = message.Id,
            ["data"] = new JsonObject
            {
                ["senderId"] = message.Sender, ["displayName"] = resident?.Name ?? message.Name,
                ["message"] = resident is null ? message.Text : ResidentReplies.TextOf(resident, message.Asked, language),
            },
        };
    }

    static bool IsFriend(Call call, string other) =>
        call.Db.One<string>("SELECT friend FROM friends WHERE player = @Id AND friend = @other AND lost IS NULL", new { call.Player.Id, other }) is not null;

    /// <summary>
    /// Status as the player sees it. Null for strangers, or if a new request is allowed: at once to residents, after a week to
    /// players.
    /// </summary>
    public static string? StatusOf(Call call, string other)
    {
        if (IsFriend(call, other)) return "accepted";
        var request = call.Db.One<(string Sender, long? Declined)?>(
            "SELECT sender, declined FROM requests WHERE pair = @pair", new { pair = Pair(call.Player.Id, other) });
        if (request is not var (sender, declined)) return null;
        if (declined is null) return "pending";
        bool isOwn = sender == call.Player.Id;
        if (ResidentReplies.IsForgotten(declined, call.Time) || isOwn && Resident.IsOne(other)) return null;
        return isOwn ? "declined" : "you-declined";
    }
}
