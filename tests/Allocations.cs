namespace Zelva.Tests;

/// <summary>What a piece of code leaves to the garbage collector.</summary>
static class Allocations
{
    /// <summary>The least of five tries: the runtime itself allocates now and then, never the same five times.</summary>
    public static long Of(Action action)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 5; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
