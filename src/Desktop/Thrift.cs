using System.Runtime.InteropServices;

namespace Zelva.Desktop;

static class Thrift
{
    /// <summary>
    /// On Linux each thread that makes pictures would get a heap of its own, from which hardly anything ever returns. Two
    /// for all are as fast here. To be called before anything else.
    /// </summary>
    public static void ShareHeaps()
    {
        const int arenasAtMost = -8;
        if (!OperatingSystem.IsLinux()) return;
        try { SetOption(arenasAtMost, 2); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }     // another C library
    }

    [DllImport("libc", EntryPoint = "mallopt")] static extern int SetOption(int option, int value);
}
