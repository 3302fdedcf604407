using System.Text.Json;

namespace Zelva.Rules;

/// <summary>
/// Picks random variants of a text, without repeats until all have been heard. The heard ones are stored beside the saves, so that
/// the next session also starts with new texts.
/// </summary>
public sealed class HeardVariants
{
    const string file = "heard.json";

    Dictionary<string, List<int>> heard = Load();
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

    /// <summary>Called with each save. Errors are ignored.</summary>
    public void Keep()
    {
        if (isKept) return;
        isKept = true;
        try { Storage.WriteFile(file, JsonSerializer.SerializeToUtf8Bytes(heard)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Variants picked until it is disposed count as unheard.</summary>
    public Scope BeginScope() => new(this);

    public readonly struct Scope(HeardVariants variants) : IDisposable
    {
        readonly Dictionary<string, List<int>> before = variants.heard.ToDictionary(text => text.Key, text => text.Value.ToList());
        readonly bool wasKept = variants.isKept;

        public void Dispose() => (variants.heard, variants.isKept) = (before, wasKept);
    }

    public bool HasNews(string key, int count) => !heard.TryGetValue(key, out var known) || known.Count < count;

    public int Pick(string key, int count) => count < 2 ? 0 : Pick(key, Enumerable.Range(0, count));

    /// <summary>The same, but only from the variants with these numbers.</summary>
    public int Pick(string key, IEnumerable<int> choices)
    {
        int[] suitable = [.. choices];
        if (!heard.TryGetValue(key, out var known)) heard[key] = known = [];
        int[] fresh = [.. suitable.Except(known)];
        if (fresh.Length == 0)
        {
            // Starts over with the half heard longest ago.
            int[] heardFirst = [.. known.Where(suitable.Contains).Take(Math.Max(1, suitable.Length / 2))];
            known.RemoveAll(heardFirst.Contains);
            fresh = heardFirst;
        }
        int picked = fresh[GameContext.Current.Flair.Range(0, fresh.Length)];
        isKept = false;
        known.Remove(picked);
        known.Add(picked);
        return picked;
    }
}
