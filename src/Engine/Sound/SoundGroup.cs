namespace Zelva.Engine;

/// <summary>A named sound with one or more variations on a bus. Each play picks another one.</summary>
public sealed class SoundGroup(string name, string bus, IReadOnlyList<Func<Clip>> variations, bool loops = false)
{
    readonly Clip?[] clips = new Clip?[variations.Count];
    int last = -1;

    public string Name { get; } = name;
    public string Bus { get; } = bus;
    public bool Loops { get; } = loops;
    public int Count => variations.Count;

    /// <summary>Picks a variation, never the same twice in a row.</summary>
    public Clip Next(Random random)
    {
        last = last < 0 || Count == 1 ? random.Next(Count) : (last + random.Next(1, Count)) % Count;
        return this[last];
    }

    public Clip this[int variation] => LazyInitializer.EnsureInitialized(ref clips[variation], variations[variation]);

    /// <summary>The same sounds under another name.</summary>
    public SoundGroup Named(string other) => new(other, Bus, variations, Loops);
}
