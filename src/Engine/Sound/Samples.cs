namespace Zelva.Engine;

/// <summary>A clip's sound, decoded as far as somebody is listening.</summary>
abstract class Samples(int channels)
{
    public int Channels { get; } = channels;

    /// <summary>Frames from a given one on, channels interleaved: fewer at the clip's end, none while they are not decoded yet. Valid until the next call.</summary>
    /// <param name="goesOn">What follows will be wanted soon.</param>
    public abstract ReadOnlySpan<short> Read(int from, int count, bool goesOn = true);

    public abstract int Bytes { get; }

    /// <summary>Somebody will soon listen from here on.</summary>
    public virtual void Expect(int from) { }
}

/// <summary>A short sound, all of it.</summary>
sealed class WholeSamples(short[] data, int channels) : Samples(channels)
{
    public override int Bytes => data.Length * sizeof(short);

    public override ReadOnlySpan<short> Read(int from, int count, bool goesOn)
    {
        int start = Math.Min(from * Channels, data.Length);
        return data.AsSpan(start, Math.Min(count * Channels, data.Length - start));
    }
}
