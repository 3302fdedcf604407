using System.Runtime.InteropServices;

namespace Zelva.Desktop;

static class Thrift
{
    /// <summary>
    /// On Linux each thread that makes pictures would get a heap of its own, from which hardly anything ever returns. Two
    /// for all are as fast here. And whatever is as large as a picture gets pages of its own, which go back to the system
    /// with it: the library would soon raise that limit by itself. To be called before anything else.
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
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }     // another C library
    }

    /// <summary>Gives back what lies free between things that are still needed. A good moment is when a scene has gone.</summary>
    public static void TidyUp()
    {
        if (!OperatingSystem.IsLinux()) return;
        Task.Run(() =>
        {
            try { Trim(0); }
            catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
        });
    }

    [DllImport("libc", EntryPoint = "malloc_trim")] static extern int Trim(nint keep);
    [DllImport("libc", EntryPoint = "mallopt")] static extern int SetOption(int option, int value);
}
