namespace Zelva.Backend;

/// <summary>Random numbers from a hash: the same question gives the same number, on every server.</summary>
static class HashRandom
{
    /// <summary>From 0 to below 1.</summary>
    public static double Value(string question, params ReadOnlySpan<long> details)
    {
        ulong hash = 14695981039346656037;
        foreach (char letter in question) hash = (hash ^ letter) * 1099511628211;
        foreach (long detail in details) hash = Mix(hash ^ (ulong)detail);
        return (Mix(hash) >> 11) * (1.0 / (1UL << 53));
    }

    public static int Seed(string question, params ReadOnlySpan<long> details) => (int)(Value(question, details) * int.MaxValue);

    static ulong Mix(ulong value)
    {
        value += 0x9E3779B97F4A7C15;
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;
        return value ^ value >> 31;
    }
}
