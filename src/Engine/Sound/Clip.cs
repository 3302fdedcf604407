using NVorbis;

namespace Zelva.Engine;

/// <summary>A recorded sound. Of a file only the length is read at first; it is decoded when somebody wants to hear it.</summary>
public sealed class Clip
{
    /// <summary>Longer clips are decoded part by part while they play.</summary>
    const int Short = 5 * Mixer.Rate;

    readonly string? path;
    readonly int channels;
    readonly WeakReference<Samples?> lately = new(null);
    Samples? kept, awaited;

    /// <summary>The name of its group.</summary>
    public string Name { get; }
    internal int Frames { get; }
    public double Seconds => (double)Frames / Mixer.Rate;

    /// <summary>A clip made by the program itself: 16-bit samples, channels interleaved.</summary>
    public Clip(string name, short[] samples, int channels = 1)
    {
        (Name, Frames) = (name, samples.Length / channels);
        kept = new WholeSamples(samples, channels);
    }

    /// <summary>An Ogg Vorbis file of 48 kHz; nothing is resampled here.</summary>
    public Clip(string path)
    {
        this.path = path;
        Name = Path.GetFileName(path).Split('.')[0];
        if (Open(path) is not { } file) return;
        using var reader = file;
        if (reader.SampleRate != Mixer.Rate) throw new InvalidDataException($"{path} has {reader.SampleRate} Hz instead of {Mixer.Rate}");
        (Frames, channels) = ((int)reader.TotalSamples, reader.Channels);
    }

    /// <summary>A damaged file costs its sound and nothing else.</summary>
    static VorbisReader? Open(string path)
    {
        try { return new(path); }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"{Path.GetFileName(path)} stays silent: {error.Message}");
            return null;
        }
    }

    /// <summary>Decodes it now and keeps it until it is played; of a long one only the part where it will begin.</summary>
    internal void Prepare(double from = 0)
    {
        awaited = Decode();
        awaited.Expect((int)(from * Mixer.Rate));
    }

    /// <summary>The sound itself; whoever plays it keeps it.</summary>
    internal Samples Decode()
    {
        lately.TryGetTarget(out var known);
        awaited = null;
        if ((kept ?? known) is { } ready and not Reel { IsTaken: true }) return ready;
        if (Frames > Short) known = new Reel(path!, Frames, channels);
        else if (Frames > 0 && Open(path!) is { } reader) known = new WholeSamples(ReadAll(reader), channels);
        else return kept = new WholeSamples([], 1);
        lately.SetTarget(known);
        return known;
    }

    short[] ReadAll(VorbisReader reader)
    {
        var all = new short[Frames * channels];
        using (reader)
        try
        {
            var part = new float[8192 * channels];
            for (int at = 0, n; at < all.Length && (n = reader.ReadSamples(part, 0, Math.Min(part.Length, all.Length - at))) > 0; at += n)
                Convert(part.AsSpan(0, n), all.AsSpan(at));
        }
        catch (Exception error) when (error is not OutOfMemoryException) { Log.Error($"a sound breaks off: {error.Message}"); }
        return all;
    }

    internal static void Convert(ReadOnlySpan<float> from, Span<short> to)
    {
        for (int i = 0; i < from.Length; i++) to[i] = (short)(Math.Clamp(from[i], -1, 1) * short.MaxValue);
    }
}
