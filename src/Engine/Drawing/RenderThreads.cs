using System.Runtime.ExceptionServices;

namespace Zelva.Engine;

/// <summary>
/// Does the parts of a frame side by side, on threads that do nothing else. The thread pool makes images for the next page just
/// when that opens: a frame that asked it for help would wait behind them.
/// </summary>
public static class RenderThreads
{
    /// <summary>Each has its share of what is the same for all. With more of them a frame is hardly faster, and costs a third more.</summary>
    public static readonly int Size = Math.Clamp(Environment.ProcessorCount, 1, 4);

    static readonly Queue<Job> calls = [];

    static RenderThreads()
    {
        for (int i = 1; i < Size; i++) new Thread(Work) { IsBackground = true, Name = "Drawing" }.Start();
    }

    /// <summary>Whoever asks works along, alone if nobody else has time, and is back when all is done.</summary>
    public static void ForEach<T>(IReadOnlyList<T> parts, Action<T> act)
    {
        var job = new Job(parts.Count, i => act(parts[i]));
        lock (calls)
            for (int i = 1; i < Math.Min(Size, parts.Count); i++)
            {
                calls.Enqueue(job);
                Monitor.Pulse(calls);
            }
        job.Help();
        job.Finish();
    }

    static void Work()
    {
        while (true)
        {
            Job job;
            lock (calls)
            {
                while (calls.Count == 0) Monitor.Wait(calls);
                job = calls.Dequeue();
            }
            job.Help();
        }
    }

    sealed class Job(int parts, Action<int> act)
    {
        ExceptionDispatchInfo? mistake;
        int taken, done;

        /// <summary>Who comes late finds nothing left to do.</summary>
        public void Help()
        {
            for (int i; (i = Interlocked.Increment(ref taken) - 1) < parts;)
            {
                try { act(i); }
                catch (Exception e) { mistake = ExceptionDispatchInfo.Capture(e); }
                lock (this)
                    if (++done == parts) Monitor.Pulse(this);
            }
        }

        public void Finish()
        {
            lock (this)
                while (done < parts) Monitor.Wait(this);
            mistake?.Throw();
        }
    }
}
