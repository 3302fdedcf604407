using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Zelva.Engine;

/// <summary>
/// Does the parts of a frame side by side, on threads that do nothing else. The thread pool makes images for the next page just
/// when that opens: a frame that asked it for help would wait behind them.
/// </summary>
public static class Crew
{
    /// <summary>Each has its share of what is the same for all. With more of them a frame is hardly faster, and costs a third more.</summary>
    public static readonly int Size = Math.Clamp(Environment.ProcessorCount, 1, 4);

    static readonly BlockingCollection<Job> calls = [];

    static Crew()
    {
        for (int i = 1; i < Size; i++) new Thread(Work) { IsBackground = true, Name = "Drawing" }.Start();
    }

    static void Work()
    {
        foreach (var job in calls.GetConsumingEnumerable()) job.Help();
    }

    /// <summary>Whoever asks works along, alone if nobody else has time, and is back when all is done.</summary>
    public static void ForEach<T>(IReadOnlyList<T> parts, Action<T> act)
    {
        var job = new Job(parts.Count, i => act(parts[i]));
        for (int i = 1; i < Math.Min(Size, parts.Count); i++) calls.Add(job);
        job.Help();
        job.Finish();
    }

    sealed class Job(int parts, Action<int> act)
    {
        readonly ManualResetEventSlim isDone = new(parts == 0);
        ExceptionDispatchInfo? mistake;
        int taken, done;

        /// <summary>Who comes late finds nothing left to do.</summary>
        public void Help()
        {
            for (int i; (i = Interlocked.Increment(ref taken) - 1) < parts;)
            {
                try { act(i); }
                catch (Exception e) { mistake = ExceptionDispatchInfo.Capture(e); }
                if (Interlocked.Increment(ref done) == parts) isDone.Set();
            }
        }

        public void Finish()
        {
            isDone.Wait();
            mistake?.Throw();
        }
    }
}
