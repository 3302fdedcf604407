using System.Diagnostics;
using System.Globalization;

namespace Zelva.Benchmark;

/// <summary>Measures this version and another in turns, so that other load on the machine affects both.</summary>
static class Comparison
{
    const int turns = 3;

    /// <param name="other">Path of the other version's Benchmark.</param>
    public static void Measure(string other, string[] args)
    {
        (string Name, string Path)[] versions = [("other", other), ("this", Environment.ProcessPath!)];
        var rows = new Dictionary<string, List<double[]>>();
        for (int turn = 0; turn < turns; turn++)
            foreach (var (name, path) in versions)
                foreach (var (scene, numbers) in RowsOf(path, args))
                {
                    string row = $"{scene}, {name}";
                    if (!rows.ContainsKey(row)) rows[row] = [];
                    rows[row].Add(numbers);
                }
        foreach (var (name, all) in rows.OrderBy(row => row.Key))
            Console.WriteLine($"{name,-16}{string.Join("", all[0].Select((_, column) => $"{MedianOf(all, column),9:0.0}"))}");
    }

    static double MedianOf(List<double[]> rows, int column) => rows.Select(numbers => numbers[column]).Order().ElementAt(rows.Count / 2);

    static IEnumerable<(string Scene, double[] Numbers)> RowsOf(string program, string[] args)
    {
        using var run = Process.Start(new ProcessStartInfo(program, args) { RedirectStandardOutput = true })!;
        while (run.StandardOutput.ReadLine() is { } line)
        {
            string[] cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (cells.Length == 8 && cells.Skip(1).All(cell => double.TryParse(cell, CultureInfo.InvariantCulture, out _)))
                yield return (cells[0], [.. cells.Skip(1).Take(6).Select(cell => double.Parse(cell, CultureInfo.InvariantCulture))]);
        }
    }
}
