using System.Threading.RateLimiting;

namespace Zelva.Server;

/// <summary>So many requests are worked on at once, half of them at most from one address: whoever sends a hundred waits for themselves.</summary>
sealed class WorkerSlots(int count)
{
    readonly SemaphoreSlim all = new(count);
    readonly PartitionedRateLimiter<string> shares = PartitionedRateLimiter.Create<string, string>(origin =>
        RateLimitPartition.GetConcurrencyLimiter(origin, _ => new() { PermitLimit = (count + 1) / 2, QueueLimit = int.MaxValue }));

    public async Task<T> Run<T>(string origin, Func<T> work)
    {
        using var share = await shares.AcquireAsync(origin);
        await all.WaitAsync();
        try { return await Task.Run(work); }
        finally { all.Release(); }
    }
}
