namespace Zelva.Engine;

/// <summary>
/// Keeps apart what SDL does not lock: reading events, on the window's thread, and starting or stopping the sound system, on another.
/// Side by side they crash. Read events only inside of this lock, and not while <see cref="IsChanging"/>: the window never waits.
/// </summary>
static class SoundSystemLock
{
    /// <summary>Longest delay of events, in milliseconds. After it the sound server hangs, and SDL's data stay as they are.</summary>
    const int patience = 500;

    public static readonly Lock Events = new();
    static long? changingSince;

    public static bool IsChanging => Environment.TickCount64 - changingSince < patience;

    /// <summary>Starts or stops the sound system.</summary>
    public static void Change(Action change)
    {
        lock (Events) changingSince = Environment.TickCount64;
        try { change(); }
        finally
        {
            lock (Events) changingSince = null;
        }
    }
}
