using NVorbis;

namespace Zelva.Engine;

/// <summary>A recorded sound. Of a file only the length is read at first; it is decoded when somebody wants to hear it.</summary>
public sealed class Clip
{
    /// <summary>Longer clips decode in the background while they play.</summary>
    const int Short = 5 * Mixer.Rate;

    readonly string? path;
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
        kept = new(samples, channels) { Ready = Frames };
    }

    /// <summary>An Ogg Vorbis file of 48 kHz; nothing is resampled here.</summary>
    public Clip(string path)
    {
        this.path = path;
        Name = Path.GetFileName(path).Split('.')[0];
        if (Open(path) is not { } file) return;
        using var reader = file;
        if (reader.SampleRate != Mixer.Rate) throw new InvalidDataException($"{path} has {reader.SampleRate} Hz instead of {Mixer.Rate}");
        Frames = (int)reader.TotalSamples;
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

    /// <summary>Decodes it now and keeps it until it is played.</summary>
    internal void Prepare() => awaited = Decode();

    /// <summary>The sound itself; of a long one the beginning is there at once and the rest soon.</summary>
    internal Samples Decode()
    {
        lately.TryGetTarget(out var known);
        awaited = null;
        if ((kept ?? known) is { } ready) return ready;
        if (Frames == 0 || Open(path!) is not { } reader) return kept = new([], 1);
        var samples = new Samples(new short[Frames * reader.Channels], reader.Channels);
        if (Frames <= Short)
        {
            Fill(samples, reader);
            lately.SetTarget(samples);
            return samples;
        }
        lately.SetTarget(samples);
        Task.Run(() => Fill(samples, reader));
        return samples;
    }

    static void Fill(Samples into, VorbisReader reader)
    {
        using (reader)
        try
        {
            var part = new float[8192 * into.Channels];
            for (int at = 0, n; at < into.Data.Length && (n = reader.ReadSamples(part, 0, part.Length)) > 0;)
            {
                n = Math.Min(n, into.Data.Length - at);
                for (int i = 0; i < n; i++) into.Data[at + i] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
                into.Ready = (at += n) / into.Channels;
            }
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"a sound breaks off: {error.Message}");
            into.Ready = into.Data.Length / into.Channels;
        }
    }

    internal sealed class Samples(short[] data, int channels)
    {
        public readonly short[] Data = data;
        public readonly int Channels = channels;
        /// <summary>How many frames are decoded.</summary>
        public volatile int Ready;
    }
}
