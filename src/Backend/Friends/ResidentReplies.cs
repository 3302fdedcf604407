namespace Zelva.Backend;

/// <summary>Residents' answers to friend requests, after a delay of their own, and requests that they send. Computed when the player looks.</summary>
sealed class ResidentReplies(Town town)
{
    /// <summary>Keeps the inbox short for a player who returns after a year.</summary>
    const int MostUnread = 3;

    /// <summary>Wait before a declined request may be repeated. Residents ask three times at most.</summary>
    static readonly TimeSpan patience = TimeSpan.FromDays(7);

    /// <summary>Whether a declined request may be repeated. Also true if the clock was set back.</summary>
    public static bool IsForgotten(long? declined, long now) => Math.Abs(now - declined ?? 0) >= patience.TotalMilliseconds;

    sealed class Request
    {
        public string Sender { get; init; } = "";
        public string Receiver { get; init; } = "";
        public long At { get; init; }
        public long? Declined { get; init; }
        public long Asked { get; init; }
    }

    public static string TextOf(Resident resident, long asked, string language)
    {
        var texts = language == "es" ? resident.Es : resident.En;
        return texts[Math.Clamp((int)asked - 1, 0, texts.Length - 1)];
    }

    public void Deliver(Call call)
    {
        if (town.Residents.Count == 0) return;
        var requests = call.Db.All<Request>("SELECT sender, receiver, at, declined, asked FROM requests WHERE pair > @first AND pair < @last",
            new { first = Friendships.Pair(call.Player.Id, Resident.FirstId), last = Friendships.Pair(call.Player.Id, Resident.LastId) });
        foreach (var request in requests)
            if (request.Declined is null && town.Find(request.Receiver) is { } resident) Answer(call, request, resident);
        Write(call, requests);
    }

    static void Answer(Call call, Request request, Resident resident)
    {
        var (least, most) = (resident.ReplyRules.Hours[0], resident.ReplyRules.Hours[1]);
        double hours = least + (most - least) * HashRandom.Value("answers", resident.Number, request.At);
        long answered = request.At + (long)TimeSpan.FromHours(hours).TotalMilliseconds;
        if (answered > call.Time && request.At <= call.Time) return;
        answered = Math.Min(answered, call.Time);           // the clock was set back
        if (request.Asked >= resident.ReplyRules.YesTo) Friendships.Join(call.Db, call.Player.Id, resident.Id, answered);
        else call.Db.Run("UPDATE requests SET declined = @answered WHERE sender = @Sender AND receiver = @Receiver",
            new { answered, request.Sender, request.Receiver });
    }

    void Write(Call call, List<Request> requests)
    {
        int unread = requests.Count(request => request.Declined is null && town.Find(request.Sender) is not null);
        if (unread >= MostUnread) return;
        // Residents do not ask former friends again.
        var friends = call.Db.All<string>("SELECT friend FROM friends WHERE player = @Id AND friend > @FirstId",
            new { call.Player.Id, Resident.FirstId }).ToHashSet();
        foreach (var resident in town.Residents.Where(resident => resident.WritesOnDay is not null).OrderBy(resident => resident.WritesOnDay))
        {
            double writesAt = call.Player.Born + TimeSpan.FromDays(resident.WritesOnDay!.Value).TotalMilliseconds;
            if (unread >= MostUnread || call.Time < writesAt) return;
            if (friends.Contains(resident.Id)) continue;
            var last = requests.Find(request => request.Sender == resident.Id || request.Receiver == resident.Id);
            bool mayAskAgain = last?.Sender == resident.Id && last.Asked < resident.En.Length && IsForgotten(last.Declined, call.Time);
            if (last is not null && !mayAskAgain) continue;
            if (Friendships.Send(call.Db, resident.Id, call.Player.Id, "", call.Time)) unread++;
        }
    }
}
