namespace Zelva.Backend;

/// <summary>Highest scores that one date can bring, for cheat detection. Only the game knows them.</summary>
/// <param name="PlainPoints">Points without boosters and venues.</param>
/// <param name="Festival">Points by challenge name.</param>
/// <param name="Shortest">Shortest time from one date to the next.</param>
public sealed record DateLimits(long Points, long PlainPoints, IReadOnlyDictionary<string, long> Festival, TimeSpan Shortest)
{
    static readonly TimeSpan probation = TimeSpan.FromDays(30);

    /// <summary>
    /// Highest score that counts for an account of this age: at first what a beginner's game can bring, after a month everything. The
    /// level would be no help: a client can claim any, and an hour of play unlocks most boosters.
    /// </summary>
    public long PointsAt(TimeSpan age) => PlainPoints + (long)((Points - PlainPoints) * Math.Clamp(age / probation, 0, 1));
}
