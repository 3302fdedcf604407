namespace Zelva.Tests;

/// <summary>Measures the memory that a piece of code allocates.</summary>
static class Allocations
{
    /// <summary>Returns the lowest of five runs, as the runtime itself sometimes allocates, too.</summary>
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
