namespace Zelva.Core;

/// <summary>
/// Random number generator: PCG-XSH-RR, 32 bits out of 64. People are rebuilt from seeds years later and on other machines, so
/// neither the algorithm nor the way to draw a range may change.
/// </summary>
public sealed class GameRandom
{
    const ulong multiplier = 6364136223846793005, increment = 1442695040888963407;

    /// <summary>The whole state: save and restore it, and the same numbers follow.</summary>
    public ulong State { get; set; }

    public GameRandom(int seed) => Seed(seed);

    public void Seed(int seed)
    {
        State = unchecked((uint)seed + increment);
        Next();
    }

    /// <summary>Uses this seed until the scope is disposed, then restores the old state.</summary>
    public Scope BeginScope(int seed)
    {
        var loan = BeginScope();
        Seed(seed);
        return loan;
    }

    /// <summary>Restores the state when disposed.</summary>
    public Scope BeginScope() => new(this);

    public readonly struct Scope(GameRandom dice) : IDisposable
    {
        readonly ulong before = dice.State;

        public void Dispose() => dice.State = before;
    }

    public uint Next()
    {
        ulong old = State;
        State = unchecked(old * multiplier + increment);
        uint mixed = (uint)(((old >> 18) ^ old) >> 27);
        int turn = (int)(old >> 59);
        return (mixed >> turn) | (mixed << (-turn & 31));
    }

    /// <summary>A whole number from <paramref name="from"/> up to, but never, <paramref name="to"/>; an empty range gives <paramref name="from"/>.</summary>
    public int Range(int from, int to) =>
        to <= from ? from : (int)(from + (long)((ulong)Next() * (ulong)((long)to - from) >> 32));

    /// <summary>A number from <paramref name="from"/> to <paramref name="to"/>, both possible.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A number from 0 to 1, both possible.</summary>
    public float Value => (Next() >> 8) / 16777215f;
}
