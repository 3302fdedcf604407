using System.Runtime.InteropServices;

namespace Zelva.Desktop;

static class Thrift
{
    static readonly TimeSpan Sweep = TimeSpan.FromSeconds(20);
    static Timer? sweeper;

    /// <summary>
    /// On Linux each thread that makes pictures would get a heap of its own, from which hardly anything ever returns. Two
    /// for all are as fast here. And whatever is as large as a picture gets pages of its own, which go back to the system
    /// with it: the library would soon raise that limit by itself. What lies free between things still needed goes back now
    /// and then. To be called before anything else.
    /// </summary>
    public static void ShareHeaps()
    {
        const int arenasAtMost = -8, ownPagesFrom = -3, keepAtMost = -1;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(arenasAtMost, 2);
            SetOption(ownPagesFrom, 256 << 10);
            SetOption(keepAtMost, 4 << 20);
            Trim(0);
            sweeper = new(static _ => Trim(0), null, Sweep, Sweep);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }     // another C library
    }

    /// <summary>Throws away what nobody needs any more. For when a scene has gone and the curtain is closed: it takes a frame or two.</summary>
    public static void TidyUp() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    [DllImport("libc", EntryPoint = "malloc_trim")] public static extern int Trim(nint keep);
    [DllImport("libc", EntryPoint = "mallopt")] static extern int SetOption(int option, int value);
}
