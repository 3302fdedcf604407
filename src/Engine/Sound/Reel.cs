using System.Runtime.CompilerServices;
using NVorbis;

namespace Zelva.Engine;

/// <summary>
/// A long sound for one listener. Only the parts around them are decoded, on another thread: a piece of music would otherwise
/// take as much memory as all pictures of a scene.
/// </summary>
sealed class Reel(string path, int frames, int channels) : Samples(channels)
{
    /// <summary>Half a second each. There is room for what comes next, and for the bar before: music goes back to it after a pause.</summary>
    const int PartFrames = Mixer.Rate / 2, Parts = 10;

    /// <summary>So many parts are passed over by decoding them. Farther ones are sought, which may end up to 10 ms aside.</summary>
    const int Near = 40;

    /// <summary>What is then left out at the clip's end.</summary>
    const int Seam = 4096;

    readonly short[] decoded = new short[Parts * PartFrames * channels];
    readonly int[] held = [.. Enumerable.Repeat(-1, Parts)];
    readonly long[] lastRead = new long[Parts];
    readonly List<int> wanted = [];
    readonly float[] some = new float[4096 * channels];
    readonly Lock gate = new();
    short[] answer = [];
    VorbisReader? file;
    long reads;
    int next = -1;          // the part where the file stands
    bool decoding, isAside;

    public override ReadOnlySpan<short> Read(int from, int count)
    {
        count = Math.Min(count, frames - from);
        if (count <= 0) return [];
        if (answer.Length < count * Channels) answer = new short[count * Channels];
        lock (gate)
        {
            Want(from);
            for (int done = 0; done < count;)
            {
                int part = (from + done) / PartFrames, start = (from + done) % PartFrames, length = Math.Min(count - done, PartFrames - start);
                int slot = Array.IndexOf(held, part);
                if (slot < 0) return [];
                lastRead[slot] = ++reads;
                decoded.AsSpan((slot * PartFrames + start) * Channels, length * Channels).CopyTo(answer.AsSpan(done * Channels));
                done += length;
            }
        }
        return answer.AsSpan(0, count * Channels);
    }

    public override void Expect(int from)
    {
        lock (gate) Want(from);
    }

    /// <summary>This part and the next two; behind the last one comes the first, as most long sounds go round.</summary>
    void Want(int from)
    {
        int part = from / PartFrames, all = (frames - 1) / PartFrames + 1;
        Want(part, (part + 1) % all, (part + 2) % all);
        if (wanted.Count == 0 || decoding) return;
        decoding = true;
        Task.Run(Decode);
    }

    void Want(params ReadOnlySpan<int> parts)
    {
        foreach (int part in parts)
            if (Array.IndexOf(held, part) is >= 0 and var slot) lastRead[slot] = ++reads;
            else if (!wanted.Contains(part)) wanted.Add(part);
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
            Fill(decoded.AsSpan(slot * PartFrames * Channels, PartFrames * Channels), part);
            lock (gate)
            {
                (held[slot], lastRead[slot]) = (part, ++reads);
                wanted.RemoveAt(0);
            }
        }
    }

    /// <summary>A damaged part is silent.</summary>
    void Fill(Span<short> to, int part)
    {
        to.Clear();
        try
        {
            if (part != next) Wind(part);
            next = part + 1;
            // Asked for more than there is, the decoder may never answer.
            int left = frames - (isAside ? Seam : 0) - part * PartFrames;
            to = to[..(Math.Clamp(left, 0, PartFrames) * Channels)];
            for (int at = 0, n; at < to.Length && (n = file!.ReadSamples(some, 0, Math.Min(some.Length, to.Length - at))) > 0; at += n)
                Clip.Convert(some.AsSpan(0, n), to[at..]);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Error($"a sound breaks off: {error.Message}");
            next = -1;
        }
    }

    void Wind(int part)
    {
        bool wasAside = isAside;
        if (next < 0 || part < next)
        {
            file?.Dispose();
            (file, next, isAside) = (new(path), 0, false);
        }
        if (part - next <= Near)
        {
            for (int left = (part - next) * PartFrames * Channels, n; left > 0 && (n = file!.ReadSamples(some, 0, Math.Min(some.Length, left))) > 0;) left -= n;
        }
        else
        {
            file!.SeekTo((long)part * PartFrames);
            StepBack((StreamDecoder)file.Streams[0]);
            isAside = true;
        }
        if (!isAside && !wasAside) return;
        // What was decoded behind this place is no longer used: where both met, it would click.
        lock (gate)
            for (int slot = 0; slot < Parts; slot++)
                if (held[slot] > part) held[slot] = -1;
    }

    /// <summary>
    /// Near the end of a page the decoder lands behind the packet it has read, and then looks for the packet's rest without end.
    /// It is sent to the packet's end: the sound is some frames early, and goes on.
    /// </summary>
    static void StepBack(StreamDecoder decoder)
    {
        if (Start(decoder) > End(decoder)) Start(decoder) = End(decoder);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_prevPacketStart")] static extern ref int Start(StreamDecoder decoder);
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_prevPacketEnd")] static extern ref int End(StreamDecoder decoder);
}
