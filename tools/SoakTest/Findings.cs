namespace Zelva.SoakTest;

/// <summary>Faults found: each one once, with its first day and its count.</summary>
sealed class Findings
{
    readonly Dictionary<string, (string Where, int Times)> all = [];

    /// <summary>Where the player is now.</summary>
    public string Where { get; set; } = "";
    public int Count => all.Count;

    public void Add(string what) => all[what] = all.TryGetValue(what, out var known) ? known with { Times = known.Times + 1 } : (Where, 1);

    public void Write()
    {
        foreach (var (what, (where, times)) in all) Console.WriteLine($"- {where}, {times} times: {what}");
        if (Count == 0) Console.WriteLine("Nothing went wrong.");
    }
}
