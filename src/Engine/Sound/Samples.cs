namespace Zelva.Engine;

/// <summary>Decoded samples of a clip, complete or streamed.</summary>
abstract class Samples(int channels)
{
    public int Channels { get; } = channels;

    /// <summary>Reads frames with interleaved channels: fewer at the clip's end, none until they are decoded. Valid until the next call.</summary>
    /// <param name="goesOn">Also decodes what follows.</param>
    public abstract ReadOnlySpan<short> Read(int from, int count, bool goesOn = true);

    public abstract int Bytes { get; }

    /// <summary>Whether a decoder is at work, so that more can be read soon.</summary>
    public abstract bool IsDecoding { get; }

    /// <summary>Whether playback from this frame must wait for the decoder, so that no beginning is cut off.</summary>
    public abstract bool IsBuffering(int from);

    /// <summary>Starts decoding from this frame on.</summary>
    public virtual void Prefetch(int from, int count = Mixer.Rate) { }
}

/// <summary>A short clip, decoded as a whole.</summary>
sealed class WholeSamples(Task<short[]> decoding, int frames, int channels) : Samples(channels)
{
    public override int Bytes => frames * Channels * sizeof(short);
    public override bool IsDecoding => !decoding.IsCompleted;
    public override bool IsBuffering(int from) => IsDecoding;
    public void Wait() => decoding.Wait();

    public override ReadOnlySpan<short> Read(int from, int count, bool goesOn)
    {
        if (!decoding.IsCompletedSuccessfully) return [];
        var data = decoding.Result;
        int start = Math.Min(from * Channels, data.Length);
        return data.AsSpan(start, Math.Min(count * Channels, data.Length - start));
    }
}
