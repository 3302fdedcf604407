namespace Zelva.Backend;

/// <summary>Highest scores that one date can bring, for cheat detection. Only the game knows them.</summary>
/// <param name="Festival">Points by challenge name.</param>
/// <param name="Shortest">Shortest time from one date to the next.</param>
public sealed record DateLimits(long Points, IReadOnlyDictionary<string, long> Festival, TimeSpan Shortest);
