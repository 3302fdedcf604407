namespace Zelva.Backend;

/// <summary>How much each has done of late. Kept in memory only, for what must not be written down.</summary>
sealed class RateLimit(long most, TimeSpan life)
{
    sealed class Count
    {
        public DateTime Since;
        public long Amount;
    }

    readonly Dictionary<string, Count> counts = [];
    DateTime swept;

    /// <summary>Counts before anything is done: many at once are many.</summary>
    /// <returns>False once it is too much.</returns>
    public bool Add(string who, DateTime now, long amount = 1)
    {
        lock (counts)
        {
            if (IsOver(swept, now))
            {
                foreach (var (old, count) in counts) if (IsOver(count.Since, now)) counts.Remove(old);
                swept = now;
            }
            if (!counts.TryGetValue(who, out var own) || IsOver(own.Since, now)) counts[who] = own = new() { Since = now };
            return (own.Amount += amount) <= most;
        }
    }

    public void Forget(string who)
    {
        lock (counts) counts.Remove(who);
    }

    /// <summary>A clock may have been set back, too.</summary>
    bool IsOver(DateTime since, DateTime now) => (now - since).Duration() >= life;
}
