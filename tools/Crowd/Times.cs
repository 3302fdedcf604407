using System.Collections.Concurrent;

namespace Zelva.Tools;

/// <summary>How long each kind of request took.</summary>
sealed class Times
{
    readonly ConcurrentDictionary<string, ConcurrentBag<double>> all = [];

    public void Add(string kind, TimeSpan time) => all.GetOrAdd(kind, _ => []).Add(time.TotalMilliseconds);

    public int Count => all.Values.Sum(times => times.Count);

    public void Print()
    {
        foreach (var (kind, times) in all.OrderBy(entry => entry.Key).Append(new("all", [.. all.Values.SelectMany(times => times)])))
        {
            double[] sorted = [.. times.Order()];
            Console.WriteLine($"{kind,-34} {sorted.Length,7}   median {sorted[sorted.Length / 2],7:0.00} ms   99 % {sorted[sorted.Length * 99 / 100],8:0.00} ms   longest {sorted[^1],8:0.00} ms");
        }
    }
}
