namespace Zelva.Backend;

/// <summary>Rate limit: counts recent actions by key, in memory, as addresses must not be stored.</summary>
sealed class RateLimit(long most, TimeSpan life)
{
    sealed class Count
    {
        public DateTime Since;
        public long Amount;
    }

    readonly Dictionary<string, Count> counts = [];
    DateTime swept;

    /// <summary>Call it before the work: parallel requests count, too.</summary>
    /// <returns>False above the limit.</returns>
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

    public void Reset(string who)
    {
        lock (counts) counts.Remove(who);
    }

    /// <summary>Also true if the clock was set back.</summary>
    bool IsOver(DateTime since, DateTime now) => (now - since).Duration() >= life;
}
