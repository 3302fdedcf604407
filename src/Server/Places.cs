using System.Threading.RateLimiting;

namespace Zelva.Server;

/// <summary>So many requests are worked on at once, half of them at most from one address: whoever sends a hundred waits for themselves.</summary>
sealed class Places(int count)
{
    readonly SemaphoreSlim all = new(count);
    readonly PartitionedRateLimiter<string> shares = PartitionedRateLimiter.Create<string, string>(home =>
        RateLimitPartition.GetConcurrencyLimiter(home, _ => new() { PermitLimit = (count + 1) / 2, QueueLimit = int.MaxValue }));

    public async Task<T> Work<T>(string home, Func<T> work)
    {
        using var share = await shares.AcquireAsync(home);
        await all.WaitAsync();
        try { return await Task.Run(work); }
        finally { all.Release(); }
    }
}
