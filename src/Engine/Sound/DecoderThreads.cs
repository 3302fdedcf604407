using System.Collections.Concurrent;

namespace Zelva.Engine;

/// <summary>
/// Decoder threads of their own: the thread pool is busy rasterizing images when a page opens, and neither a click nor the music
/// can wait.
/// </summary>
static class DecoderThreads
{
    /// <summary>Enough for two pieces of music that seek while a click is decoded.</summary>
    const int count = 3;

    static readonly BlockingCollection<Task> waiting = [];

    static DecoderThreads()
    {
        for (int i = 0; i < count; i++) new Thread(Work) { IsBackground = true, Name = "Decoding" }.Start();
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
