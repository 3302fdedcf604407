namespace Zelva.Server;

/// <summary>
/// Limits what is open at once, such as connections, for each address and for all. An address may have as many as are still free,
/// and the last tenth is reserved for addresses without any, so that a few senders cannot lock out the others.
/// </summary>
sealed class ConcurrencyLimit(int most, int mostPerAddress)
{
    readonly Dictionary<string, int> counts = [];
    int all;

    public bool TryAcquire(string origin)
    {
        lock (counts)
        {
            int own = counts.GetValueOrDefault(origin), free = most - all;
            if (own == 0 ? free <= 0 : own >= Math.Min(mostPerAddress, free - most / 10)) return false;
            counts[origin] = own + 1;
            all++;
            return true;
        }
    }

    public void Release(string origin)
    {
        lock (counts)
        {
            if (--counts[origin] == 0) counts.Remove(origin);
            all--;
        }
    }
}
