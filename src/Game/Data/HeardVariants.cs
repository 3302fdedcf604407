namespace Zelva.Game;

/// <summary>Picks among the variants of a text, and repeats none while there are others that have not been heard.</summary>
public sealed class HeardVariants
{
    readonly Dictionary<string, List<int>> heard = [];

    public int Pick(string key, int count)
    {
        if (count < 2) return 0;
        if (!heard.TryGetValue(key, out var known)) heard[key] = known = [];
        // All are new again, except the one still in everybody's ear.
        if (known.Count >= count) known.RemoveRange(0, known.Count - 1);
        int[] fresh = [.. Enumerable.Range(0, count).Except(known)];
        int picked = fresh[GameContext.Current.Flair.Range(0, fresh.Length)];
        known.Add(picked);
        return picked;
    }
}
