using NVorbis;

namespace Zelva.Engine;

/// <summary>
/// Streams a long clip to one voice. Only the parts around its position are decoded, on another thread: a whole piece of music
/// would take as much memory as a scene's images.
/// </summary>
sealed class StreamedSamples(string path, int frames, int channels) : Samples(channels)
{
    /// <summary>Cached parts of half a second: enough for the next ones and the bar before, to which music returns after a pause.</summary>
    const int partFrames = Mixer.Rate / 2, parts = 10;

    readonly short[]?[] decoded = new short[parts][];      // allocated on first use: a voice that has not started needs few
    readonly int[] held = [.. Enumerable.Repeat(-1, parts)];
    readonly long[] lastRead = new long[parts];
    readonly List<int> wanted = [];
    readonly float[] some = new float[4096 * channels];
    readonly Lock gate = new();
    short[] answer = [];
    VorbisReader? file;
    long reads;
    int next = -1;          // next part in the reader
    bool decoding, isBroken, isHeard;

    /// <summary>In use by a voice; others need their own.</summary>
    public bool IsInUse { get; set => (field, isHeard) = (value, false); }

    public override int Bytes => parts * partFrames * Channels * sizeof(short);

    public override bool IsDecoding { get { lock (gate) return decoding; } }

    /// <summary>Only at the start: later, music stays in sync with its clock.</summary>
    public override bool IsBuffering(int from)
    {
        if (isHeard || from >= frames) return false;
        lock (gate)
        {
            Want(from, Mixer.Rate);
            isHeard = Holds(from) && Holds(from + partFrames / 4);
        }
        return !isHeard;

        bool Holds(int frame) => Array.IndexOf(held, Math.Min(frame, frames - 1) / partFrames) >= 0;
    }

    public override ReadOnlySpan<short> Read(int from, int count, bool goesOn)
    {
        count = Math.Min(count, frames - from);
        if (count <= 0) return [];
        if (answer.Length < count * Channels) answer = new short[count * Channels];
        lock (gate)
        {
            if (goesOn) Want(from, Mixer.Rate);
            for (int done = 0; done < count;)
            {
                int part = (from + done) / partFrames, start = (from + done) % partFrames, length = Math.Min(count - done, partFrames - start);
                int slot = Array.IndexOf(held, part);
                if (slot < 0) return [];
                lastRead[slot] = ++reads;
                decoded[slot].AsSpan(start * Channels, length * Channels).CopyTo(answer.AsSpan(done * Channels));
                done += length;
            }
        }
        return answer.AsSpan(0, count * Channels);
    }

    public override void Prefetch(int from, int count)
    {
        lock (gate) Want(from, count);
    }

    /// <summary>After the last part comes the first, as most long clips loop.</summary>
    void Want(int from, int count)
    {
        int all = (frames - 1) / partFrames + 1;
        for (int i = from / partFrames; i <= (from + count) / partFrames; i++)
            if (Array.IndexOf(held, i % all) is >= 0 and var slot) lastRead[slot] = ++reads;
            else if (!wanted.Contains(i % all)) wanted.Add(i % all);
        if (wanted.Count == 0 || decoding) return;
        decoding = true;
        DecoderThreads.Start(new Task(Decode));
    }

    void Decode()
    {
        while (true)
        {
            int part, slot;
            lock (gate)
            {
                if (wanted.Count == 0)
                {
                    decoding = false;
                    return;
                }
                part = wanted[0];
                slot = Array.IndexOf(lastRead, lastRead.Min());
                held[slot] = -1;
            }
            Fill(decoded[slot] ??= new short[partFrames * Channels], part);
            lock (gate)
            {
                (held[slot], lastRead[slot]) = (part, ++reads);
                wanted.RemoveAt(0);
            }
        }
    }

    /// <summary>Silent from the first damaged part on.</summary>
    void Fill(Span<short> to, int part)
    {
        to.Clear();
        if (isBroken) return;
        try
        {
            if (part != next) SeekTo(part);
            next = part + 1;
            // Not past the clip's end.
            to = to[..(Math.Min(partFrames, frames - part * partFrames) * Channels)];
            for (int at = 0, n; at < to.Length && (n = file!.ReadSamples(some, 0, Math.Min(some.Length, to.Length - at))) > 0; at += n)
                Clip.Convert(some.AsSpan(0, n), to[at..]);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"a sound breaks off: {error}");
            isBroken = true;
        }
    }

    /// <summary>Seeks by decoding all that lies before: the library's own seek is inexact, and sometimes never returns.</summary>
    void SeekTo(int part)
    {
        if (file is null || part < next)
        {
            file?.Dispose();
            (file, next) = (new(path), 0);
        }
        for (int left = (part - next) * partFrames * Channels, n; left > 0 && (n = file.ReadSamples(some, 0, Math.Min(some.Length, left))) > 0;) left -= n;
    }
}
