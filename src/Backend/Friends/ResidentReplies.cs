namespace Zelva.Backend;

/// <summary>Residents' answers to friend requests, after a delay of their own, and requests that they send. Computed when the player looks.</summary>
sealed class ResidentReplies(Town town)
{
    /// <summary>Keeps the inbox short for a player who returns after a year.</summary>
    const int mostUnread = 3;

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
        // Looks without a lock first: one for each page would halve PostgreSQL's throughput.
        if (!FindDue(call).Any()) return;
        Accounts.Lock(call.Db, call.Player.Id);
        // Looks again, as a parallel request may have delivered them, such as one from the player's second computer.
        foreach (var write in FindDue(call)) write();
    }

    /// <summary>Due answers and requests, as writes to the database.</summary>
    IEnumerable<Action> FindDue(Call call)
    {
        if (town.Residents.Count == 0) return [];
        var requests = call.Db.All<Request>("SELECT sender, receiver, at, declined, asked FROM requests WHERE pair > @first AND pair < @last",
            new { first = Friendships.Pair(call.Player.Id, Resident.FirstId), last = Friendships.Pair(call.Player.Id, Resident.LastId) });
        return FindAnswers(call, requests).Concat(FindNewRequests(call, requests));
    }

    IEnumerable<Action> FindAnswers(Call call, List<Request> requests)
    {
        foreach (var request in requests)
        {
            if (request.Declined is not null || town.Find(request.Receiver) is not { } resident) continue;
            var (least, most) = (resident.ReplyRules.Hours[0], resident.ReplyRules.Hours[1]);
            double hours = least + (most - least) * HashRandom.Value("answers", resident.Number, request.At);
            long answered = request.At + (long)TimeSpan.FromHours(hours).TotalMilliseconds;
            if (answered > call.Time && request.At <= call.Time) continue;
            answered = Math.Min(answered, call.Time);           // the clock was set back
            yield return () => Answer(call, request, resident, answered);
        }
    }

    static void Answer(Call call, Request request, Resident resident, long answered)
    {
        if (request.Asked >= resident.ReplyRules.YesTo) Friendships.Join(call.Db, call.Player.Id, resident.Id, answered);
        else call.Db.Run("UPDATE requests SET declined = @answered WHERE sender = @Sender AND receiver = @Receiver",
            new { answered, request.Sender, request.Receiver });
    }

    IEnumerable<Action> FindNewRequests(Call call, List<Request> requests)
    {
        int unread = requests.Count(request => request.Declined is null && town.Find(request.Sender) is not null);
        if (unread >= mostUnread) yield break;
        // Residents do not ask former friends again.
        var friends = call.Db.All<string>("SELECT friend FROM friends WHERE player = @Id AND friend > @FirstId",
            new { call.Player.Id, Resident.FirstId }).ToHashSet();
        foreach (var resident in town.Residents.Where(resident => resident.WritesOnDay is not null).OrderBy(resident => resident.WritesOnDay))
        {
            double writesAt = call.Player.Born + TimeSpan.FromDays(resident.WritesOnDay!.Value).TotalMilliseconds;
            if (unread >= mostUnread || call.Time < writesAt) yield break;
            if (friends.Contains(resident.Id)) continue;
            var last = requests.Find(request => request.Sender == resident.Id || request.Receiver == resident.Id);
            bool mayAskAgain = last?.Sender == resident.Id && last.Asked < resident.En.Length && IsForgotten(last.Declined, call.Time);
            if (last is not null && !mayAskAgain) continue;
            yield return () => Friendships.Send(call.Db, resident.Id, call.Player.Id, "", call.Time);
            unread++;
        }
    }
}
