using NVorbis;

namespace Zelva.Engine;

/// <summary>
/// A long sound for one listener. Only the parts around them are decoded, on another thread: a piece of music would otherwise
/// take as much memory as all pictures of a scene.
/// </summary>
sealed class StreamedSamples(string path, int frames, int channels) : Samples(channels)
{
    /// <summary>Half a second each. There is room for what comes next, and for the bar before: music goes back to it after a pause.</summary>
    const int PartFrames = Mixer.Rate / 2, Parts = 10;

    readonly short[]?[] decoded = new short[Parts][];      // each comes with its first part: who only waits to be heard needs few
    readonly int[] held = [.. Enumerable.Repeat(-1, Parts)];
    readonly long[] lastRead = new long[Parts];
    readonly List<int> wanted = [];
    readonly float[] some = new float[4096 * channels];
    readonly Lock gate = new();
    short[] answer = [];
    VorbisReader? file;
    long reads;
    int next = -1;          // the part where the file stands
    bool decoding, isBroken, isHeard;

    /// <summary>Whoever comes later needs one of their own.</summary>
    public bool IsInUse { get; set => (field, isHeard) = (value, false); }

    public override int Bytes => Parts * PartFrames * Channels * sizeof(short);

    /// <summary>Only at the beginning: from then on, music stays with its clock.</summary>
    public override bool IsBuffering(int from)
    {
        if (isHeard || from >= frames) return false;
        lock (gate)
        {
            Want(from, Mixer.Rate);
            isHeard = Holds(from) && Holds(from + PartFrames / 4);
        }
        return !isHeard;

        bool Holds(int frame) => Array.IndexOf(held, Math.Min(frame, frames - 1) / PartFrames) >= 0;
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
                int part = (from + done) / PartFrames, start = (from + done) % PartFrames, length = Math.Min(count - done, PartFrames - start);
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

    /// <summary>Behind the last part comes the first, as most long sounds go round.</summary>
    void Want(int from, int count)
    {
        int all = (frames - 1) / PartFrames + 1;
        for (int i = from / PartFrames; i <= (from + count) / PartFrames; i++)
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
            Fill(decoded[slot] ??= new short[PartFrames * Channels], part);
            lock (gate)
            {
                (held[slot], lastRead[slot]) = (part, ++reads);
                wanted.RemoveAt(0);
            }
        }
    }

    /// <summary>From a damaged part on, all is silent.</summary>
    void Fill(Span<short> to, int part)
    {
        to.Clear();
        if (isBroken) return;
        try
        {
            if (part != next) SeekTo(part);
            next = part + 1;
            // Never more than there is.
            to = to[..(Math.Min(PartFrames, frames - part * PartFrames) * Channels)];
            for (int at = 0, n; at < to.Length && (n = file!.ReadSamples(some, 0, Math.Min(some.Length, to.Length - at))) > 0; at += n)
                Clip.Convert(some.AsSpan(0, n), to[at..]);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"a sound breaks off: {error.Message}");
            isBroken = true;
        }
    }

    /// <summary>Passes over what lies before, by decoding it: the library's own way to seek is not exact, and sometimes never ends.</summary>
    void SeekTo(int part)
    {
        if (file is null || part < next)
        {
            file?.Dispose();
            (file, next) = (new(path), 0);
        }
        for (int left = (part - next) * PartFrames * Channels, n; left > 0 && (n = file.ReadSamples(some, 0, Math.Min(some.Length, left))) > 0;) left -= n;
    }
}
