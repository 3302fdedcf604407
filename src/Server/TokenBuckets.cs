namespace Zelva.Server;

/// <summary>
/// Rate limit: a token bucket for each address. The cost of an answer is known afterwards, so a bucket can go into debt, and its
/// address then waits longer.
/// </summary>
sealed class TokenBuckets(double perSecond, double most)
{
    static readonly long sweepInterval = (long)TimeSpan.FromMinutes(1).TotalMilliseconds;

    sealed class Bucket
    {
        public double Tokens;
        public long FilledAt;
    }

    readonly Dictionary<string, Bucket> buckets = [];
    long sweptAt = Environment.TickCount64;

    /// <returns>False without a token. One is enough for any cost.</returns>
    public bool Take(string origin, double cost = 1)
    {
        lock (buckets)
        {
            var own = Fill(origin);
            if (own.Tokens < 1) return false;
            own.Tokens -= cost;
            return true;
        }
    }

    public void Charge(string origin, double cost)
    {
        lock (buckets) Fill(origin).Tokens -= cost;
    }

    Bucket Fill(string origin)
    {
        long now = Environment.TickCount64;
        if (now - sweptAt > sweepInterval)
        {
            foreach (var (address, old) in buckets) if (Level(old) >= most) buckets.Remove(address);
            sweptAt = now;
        }
        if (!buckets.TryGetValue(origin, out var own)) buckets[origin] = own = new() { Tokens = most };
        (own.Tokens, own.FilledAt) = (Level(own), now);
        return own;

        double Level(Bucket bucket) => Math.Min(most, bucket.Tokens + (now - bucket.FilledAt) / 1000.0 * perSecond);
    }
}
