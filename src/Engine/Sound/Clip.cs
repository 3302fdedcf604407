using System.Buffers.Binary;
using NVorbis;

namespace Zelva.Engine;

/// <summary>A recorded sound. At first only a file's length is read; it is decoded when it is played.</summary>
public sealed class Clip
{
    /// <summary>
    /// Frames up to which a clip is decoded as a whole, not streamed. The host's longest lines are shorter: none may start cut off.
    /// </summary>
    const int longestWholeClip = 6 * Mixer.Rate;

    readonly string? path;
    readonly int channels;
    readonly WeakReference<Samples?> cached = new(null);
    readonly Samples? kept;
    Samples? prepared;

    /// <summary>The name of its group.</summary>
    public string Name { get; }
    internal int Frames { get; }
    public double Seconds => (double)Frames / Mixer.Rate;

    /// <summary>A clip made by the program itself: 16-bit samples, channels interleaved.</summary>
    public Clip(string name, short[] samples, int channels = 1)
    {
        (Name, Frames) = (name, samples.Length / channels);
        kept = new WholeSamples(Task.FromResult(samples), Frames, channels);
    }

    /// <summary>An Ogg Vorbis file of 48 kHz, as there is no resampling. A damaged file is silent.</summary>
    public Clip(string path)
    {
        this.path = path;
        Name = Path.GetFileName(path).Split('.')[0];
        try { (Frames, channels) = Measure(path); }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"{Path.GetFileName(path):public} stays silent: {error}");
            kept = new WholeSamples(Task.FromResult<short[]>([]), 0, 1);
        }
    }

    /// <summary>Reads only the first page, with channels and rate, and the last, with the length. The decoder would read all pages.</summary>
    static (int Frames, int Channels) Measure(string path)
    {
        const int longestPage = 65307;
        using var file = File.OpenHandle(path);
        long length = RandomAccess.GetLength(file);
        Span<byte> first = stackalloc byte[44], end = new byte[Math.Min(length, longestPage)];
        RandomAccess.Read(file, first, 0);
        RandomAccess.Read(file, end, length - end.Length);
        int channels = first[39], rate = BinaryPrimitives.ReadInt32LittleEndian(first[40..]), last = end.LastIndexOf("OggS"u8);
        if (!first[28..].StartsWith("\u0001vorbis"u8) || channels == 0 || last < 0) throw new InvalidDataException("it is no Ogg Vorbis file");
        if (rate != Mixer.Rate) throw new InvalidDataException($"it has {rate} Hz instead of {Mixer.Rate}");
        return (checked((int)BinaryPrimitives.ReadUInt64LittleEndian(end[(last + 6)..])), channels);
    }

    /// <summary>
    /// Decodes the clip and keeps it until played; one that fills another's pause, until released. Blocks for a short one; of a long
    /// one, decodes the start in the background.
    /// </summary>
    internal void Prepare(double from = 0)
    {
        var samples = Decode();
        samples.Prefetch((int)(from * Mixer.Rate));
        (samples as WholeSamples)?.Wait();
        prepared = samples;
    }

    /// <summary>Releases a prepared clip.</summary>
    internal void Forget() => prepared = null;

    /// <summary>Returns cached samples, or starts decoding. Voices keep them alive.</summary>
    internal Samples Decode()
    {
        cached.TryGetTarget(out var known);
        if ((kept ?? known) is { } ready and not StreamedSamples { IsInUse: true }) return ready;
        known = Frames > longestWholeClip
            ? new StreamedSamples(path!, Frames, channels)
            : new WholeSamples(DecoderThreads.Start(new Task<short[]>(ReadAll)), Frames, channels);
        cached.SetTarget(known);
        return known;
    }

    /// <summary>Silent from the first damaged part on.</summary>
    short[] ReadAll()
    {
        var all = new short[Frames * channels];
        try
        {
            using var reader = new VorbisReader(path!);
            var part = new float[8192 * channels];
            for (int at = 0, n; at < all.Length && (n = reader.ReadSamples(part, 0, Math.Min(part.Length, all.Length - at))) > 0; at += n)
                Convert(part.AsSpan(0, n), all.AsSpan(at));
        }
        catch (Exception error) when (error is not OutOfMemoryException) { Log.Error($"{Name:public} breaks off: {error}"); }
        return all;
    }

    internal static void Convert(ReadOnlySpan<float> from, Span<short> to)
    {
        for (int i = 0; i < from.Length; i++) to[i] = (short)(Math.Clamp(from[i], -1, 1) * short.MaxValue);
    }
}
