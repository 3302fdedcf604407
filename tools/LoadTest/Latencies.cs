using System.Collections.Concurrent;

namespace Zelva.Tools;

/// <summary>Response times by kind of request.</summary>
sealed class Latencies
{
    readonly ConcurrentDictionary<string, ConcurrentBag<double>> all = [];
    int failures;

    public void Add(string kind, TimeSpan time, bool isAnswered = true)
    {
        all.GetOrAdd(kind, _ => []).Add(time.TotalMilliseconds);
        if (!isAnswered) Interlocked.Increment(ref failures);
    }

    public int Count => all.Values.Sum(times => times.Count);
    public int Failures => failures;

    public void Print()
    {
        foreach (var (kind, times) in all.OrderBy(entry => entry.Key)) Print(kind, times);
        PrintAll("all");
    }

    public void PrintAll(string name) => Print(name, all.Values.SelectMany(times => times));

    static void Print(string name, IEnumerable<double> times)
    {
        double[] sorted = [.. times.Order()];
        if (sorted.Length == 0) return;
        var (median, slow, longest) = (sorted[sorted.Length / 2], sorted[sorted.Length * 99 / 100], sorted[^1]);
        Console.WriteLine($"{name,-34} {sorted.Length,7}   median {median,7:0.00} ms   99 % {slow,8:0.00} ms   longest {longest,8:0.00} ms");
    }
}
