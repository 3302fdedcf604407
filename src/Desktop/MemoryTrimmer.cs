using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zelva.Desktop;

static class MemoryTrimmer
{
    const double secondsBetweenTrims = 20;

    static bool canTrim;
    static long lastTrim;

    /// <summary>
    /// Limits glibc's malloc to two arenas: one for each thread is no faster here, and hardly returns memory. Window-sized buffers
    /// for fading stay in the heap, since new pages cost more than the fading. Automatic trimming is off, as it would stall all
    /// drawing threads in mid-frame. Call it first.
    /// </summary>
    public static void LimitHeaps()
    {
        const int arenasAtMost = -8, ownPagesFrom = -3, keepAtMost = -1;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(arenasAtMost, 2);
            mallopt(ownPagesFrom, 4 << 20);
            mallopt(keepAtMost, int.MaxValue);
            MallocTrim(0);
            canTrim = true;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }     // another C library
    }

    /// <summary>
    /// Collects garbage, and trims the heap if due. It takes a few frames: call it while none is seen. The GC keeps freed memory,
    /// as getting it from the system again is slow.
    /// </summary>
    public static void CollectAndTrim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
        TrimIfDue();
    }

    /// <summary>Trims the heap every 20 seconds. Call it while the screen is covered or idle, when a long frame is not seen.</summary>
    public static void TrimIfDue()
    {
        if (Stopwatch.GetElapsedTime(lastTrim).TotalSeconds > secondsBetweenTrims) TrimHeap();
    }

    /// <summary>Trims the heap: returns free memory to the system. All allocations wait meanwhile.</summary>
    public static void TrimHeap()
    {
        if (canTrim) MallocTrim(0);
        lastTrim = Stopwatch.GetTimestamp();
    }

    [DllImport("libc", EntryPoint = "malloc_trim")] static extern int MallocTrim(nint keep);
    [DllImport("libc", EntryPoint = "mallopt")] static extern int mallopt(int option, int value);
}
