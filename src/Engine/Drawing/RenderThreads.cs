using System.Runtime.ExceptionServices;

namespace Zelva.Engine;

/// <summary>
/// Render threads, which draw the parts of a frame in parallel. The thread pool would be late: it is busy rasterizing images just
/// when a page opens.
/// </summary>
public static class RenderThreads
{
    /// <summary>At most four: each thread repeats some work, so with more a frame is hardly faster, but costs a third more.</summary>
    public static readonly int Size = Math.Clamp(Environment.ProcessorCount, 1, 4);

    static readonly Queue<Job> calls = [];

    static RenderThreads()
    {
        for (int i = 1; i < Size; i++) new Thread(Work) { IsBackground = true, Name = "Drawing" }.Start();
    }

    /// <summary>Runs all parts in parallel, the caller's thread included, and returns when done.</summary>
    public static void ForEach<T>(IReadOnlyList<T> parts, Action<T> act)
    {
        var job = new Job(parts.Count, i => act(parts[i]));
        lock (calls)
            for (int i = 1; i < Math.Min(Size, parts.Count); i++)
            {
                calls.Enqueue(job);
                Monitor.Pulse(calls);
            }
        job.RunParts();
        job.WaitUntilDone();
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
            job.RunParts();
        }
    }

    sealed class Job(int parts, Action<int> act)
    {
        ExceptionDispatchInfo? mistake;
        int taken, done;

        /// <summary>Runs parts until none is left.</summary>
        public void RunParts()
        {
            for (int i; (i = Interlocked.Increment(ref taken) - 1) < parts;)
            {
                try { act(i); }
                catch (Exception e) { mistake = ExceptionDispatchInfo.Capture(e); }
                lock (this)
                    if (++done == parts) Monitor.Pulse(this);
            }
        }

        public void WaitUntilDone()
        {
            lock (this)
                while (done < parts) Monitor.Wait(this);
            mistake?.Throw();
        }
    }
}
