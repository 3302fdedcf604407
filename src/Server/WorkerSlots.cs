using System.Diagnostics;
using System.Threading.RateLimiting;

namespace Zelva.Server;

/// <summary>Limits how many requests run at once, with half of the slots at most for one address, so that nobody can block the others.</summary>
sealed class WorkerSlots(int count)
{
    readonly SemaphoreSlim all = new(count);
    readonly PartitionedRateLimiter<string> shares = PartitionedRateLimiter.Create<string, string>(origin =>
        RateLimitPartition.GetConcurrencyLimiter(origin, _ => new() { PermitLimit = (count + 1) / 2, QueueLimit = int.MaxValue }));

    /// <param name="leave">Leaves the queue. Work that has begun is finished.</param>
    /// <returns>Also how long it took, without the wait for other requests of the same address.</returns>
    public async Task<(T Result, TimeSpan Took)> Run<T>(string origin, Func<T> work, CancellationToken leave = default)
    {
        using var share = await shares.AcquireAsync(origin, cancellationToken: leave);
        long begun = Stopwatch.GetTimestamp();
        await all.WaitAsync(leave);
        try { return (await Task.Run(work), Stopwatch.GetElapsedTime(begun)); }
        finally { all.Release(); }
    }
}
