using System.Collections.Concurrent;

namespace Zelva.Engine;

/// <summary>
/// Threads that only decode sounds. The thread pool is busy with images when a page opens, and neither a click nor the music
/// can wait for those.
/// </summary>
static class DecoderThreads
{
    /// <summary>Two pieces of music may be looking for their place while a click wants to be heard.</summary>
    const int Count = 3;

    static readonly BlockingCollection<Task> waiting = [];

    static DecoderThreads()
    {
        for (int i = 0; i < Count; i++) new Thread(Work) { IsBackground = true, Name = "Decoding" }.Start();
    }

    public static T Start<T>(T decoding) where T : Task
    {
        waiting.Add(decoding);
        return decoding;
    }

    static void Work()
    {
        foreach (var decoding in waiting.GetConsumingEnumerable()) decoding.RunSynchronously();
    }
}
