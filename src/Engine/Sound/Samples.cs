namespace Zelva.Engine;

/// <summary>A clip's sound, decoded as far as somebody is listening.</summary>
abstract class Samples(int channels)
{
    public int Channels { get; } = channels;

    /// <summary>Frames from a given one on, channels interleaved: fewer at the clip's end, none while they are not decoded yet. Valid until the next call.</summary>
    /// <param name="goesOn">What follows will be wanted soon.</param>
    public abstract ReadOnlySpan<short> Read(int from, int count, bool goesOn = true);

    public abstract int Bytes { get; }

    /// <summary>Whether somebody who begins to listen at a frame must wait for it. Nobody misses the first syllable.</summary>
    public abstract bool IsBuffering(int from);

    /// <summary>Somebody will soon listen from here on.</summary>
    public virtual void Prefetch(int from, int count = Mixer.Rate) { }
}

/// <summary>A short sound, all of it at once.</summary>
sealed class WholeSamples(Task<short[]> decoding, int frames, int channels) : Samples(channels)
{
    public override int Bytes => frames * Channels * sizeof(short);
    public override bool IsBuffering(int from) => !decoding.IsCompleted;
    public void Wait() => decoding.Wait();

    public override ReadOnlySpan<short> Read(int from, int count, bool goesOn)
    {
        if (!decoding.IsCompletedSuccessfully) return [];
        var data = decoding.Result;
        int start = Math.Min(from * Channels, data.Length);
        return data.AsSpan(start, Math.Min(count * Channels, data.Length - start));
    }
}
