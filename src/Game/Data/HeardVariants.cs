using System.Text.Json;

namespace Zelva.Game;

/// <summary>
/// Picks among the variants of a text, and repeats none while there are others that have not been heard. What was heard is
/// kept beside the saved games: tomorrow's evening begins with new words, too.
/// </summary>
public sealed class HeardVariants
{
    const string file = "heard.json";

    readonly Dictionary<string, List<int>> heard = Load();
    bool isKept = true;

    static Storage Storage => GameContext.Current.Storage;

    static Dictionary<string, List<int>> Load()
    {
        try
        {
            if (Storage.ReadFile(file) is { } content && JsonSerializer.Deserialize<Dictionary<string, List<int>>>(content) is { } known) return known;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) { }
        return [];
    }

    /// <summary>With every save. Nobody minds much when it fails.</summary>
    public void Keep()
    {
        if (isKept) return;
        isKept = true;
        try { Storage.WriteFile(file, JsonSerializer.SerializeToUtf8Bytes(heard)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    public bool HasNews(string key, int count) => !heard.TryGetValue(key, out var known) || known.Count < count;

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
        isKept = false;
        known.Remove(picked);
        known.Add(picked);
        return picked;
    }
}
