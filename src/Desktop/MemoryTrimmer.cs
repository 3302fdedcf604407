using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zelva.Desktop;

static class MemoryTrimmer
{
    const double SecondsBetweenTrims = 20;

    static bool canTrim;
    static long lastTrim;

    /// <summary>
    /// On Linux each thread that draws would get a heap of its own, from which hardly anything ever returns. Two for all are
    /// as fast here. What fades as one picture needs room as large as the window for a moment, in each frame: that stays in the
    /// heap, since new pages cost more than the fading. Nor does the heap give anything back by itself: it would do so in the
    /// midst of a frame, and all who draw would wait. To be called before anything else.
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
    /// Throws away what nobody needs any more. It takes a few frames: for when nobody sees them. The room stays for what comes
    /// next, which would otherwise wait for the system to find it again.
    /// </summary>
    public static void CollectAndTrim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
        TrimIfDue();
    }

    /// <summary>For when nobody sees a frame that takes long, and for a page on which hardly anything moves: it shows each for longer than this takes.</summary>
    public static void TrimIfDue()
    {
        if (Stopwatch.GetElapsedTime(lastTrim).TotalSeconds > SecondsBetweenTrims) TrimHeap();
    }

    /// <summary>What lies free between things still needed goes back to the system. Whoever wants memory waits meanwhile, on every thread.</summary>
    public static void TrimHeap()
    {
        if (canTrim) MallocTrim(0);
        lastTrim = Stopwatch.GetTimestamp();
    }

    [DllImport("libc", EntryPoint = "malloc_trim")] static extern int MallocTrim(nint keep);
    [DllImport("libc", EntryPoint = "mallopt")] static extern int mallopt(int option, int value);
}
