using Zelva.Backend;

namespace Zelva.Server;

/// <summary>
/// Limits open connections, for each address and for all. The last tenth is reserved for addresses without any, so that a few
/// senders cannot lock out the others.
/// </summary>
sealed class ConnectionLimit(Limits limits)
{
    readonly Dictionary<string, int> counts = [];
    int all;

    public bool TryOpen(string origin)
    {
        lock (counts)
        {
            int own = counts.GetValueOrDefault(origin);
            if (own >= limits.ConnectionsPerAddress || all >= (own == 0 ? limits.Connections : limits.Connections * 9L / 10)) return false;
            counts[origin] = own + 1;
            all++;
            return true;
        }
    }

    public void Close(string origin)
    {
        lock (counts)
        {
            if (--counts[origin] == 0) counts.Remove(origin);
            all--;
        }
    }
}
