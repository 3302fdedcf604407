namespace Zelva.Game;

/// <summary>Picks among the variants of a text, and repeats none while there are others that have not been heard.</summary>
public sealed class HeardVariants
{
    readonly Dictionary<string, List<int>> heard = [];

    public int Pick(string key, int count) => count < 2 ? 0 : Pick(key, Enumerable.Range(0, count));

    /// <summary>The same for variants that do not all suit every time, by their numbers.</summary>
    public int Pick(string key, IEnumerable<int> choices)
    {
        int[] suitable = [.. choices];
        if (!heard.TryGetValue(key, out var known)) heard[key] = known = [];
        int[] fresh = [.. suitable.Except(known)];
        if (fresh.Length == 0)
        {
            // All are new again, except the one still in everybody's ear.
            int last = known.FindLast(suitable.Contains);
            known.RemoveAll(it => it != last && suitable.Contains(it));
            fresh = suitable.Length > 1 ? [.. suitable.Where(it => it != last)] : suitable;
        }
        int picked = fresh[GameContext.Current.Flair.Range(0, fresh.Length)];
        known.Remove(picked);
        known.Add(picked);
        return picked;
    }
}
