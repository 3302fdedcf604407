namespace Zelva.Backend;

/// <summary>The most that a date can bring. Only the game knows: what lies beyond was never played.</summary>
/// <param name="Festival">By the name of the challenge.</param>
/// <param name="Shortest">So long the next one keeps its player busy, at least.</param>
public sealed record DateLimits(long Points, IReadOnlyDictionary<string, long> Festival, TimeSpan Shortest);
