namespace Zelva.Engine;

/// <summary>
/// Mixes voices to 48 kHz stereo. It has no thread or clock: calls of <see cref="Render"/> advance its time, from the sound device,
/// the game loop (no device) or a test. Use all other members on the main thread.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>Frames that a change of gain from 0 to 1 takes at least (5 ms), so that nothing clicks.</summary>
    internal const int Smooth = 256;

    internal readonly Lock Gate = new();
    internal readonly List<Voice> Voices = [];
    readonly List<Bus> buses = [];
    readonly Queue<Voice> ended = [];
    readonly float[] alone = new float[Smooth * 2];
    Ramp loudness = new(1);

    /// <summary>Fades out the mix, or in again. Its sounds go on.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            lock (Gate) loudness.To(value ? 0 : 1, .3);
        }
    }

    /// <summary>Overall volume.</summary>
    internal float Gain => loudness.Value;

    /// <summary>Receives the finished mix in blocks.</summary>
    public Action<ReadOnlySpan<float>>? Mixed { get; set; }

    /// <summary>Receives each voice's samples, for recordings and tests. While set, the mixer waits for decoders.</summary>
    public Action<Voice, ReadOnlySpan<float>>? Tap { get; set; }

    const int remembered = 4 << 20;

    /// <summary>
    /// LRU cache of decoded clips. All others are decoded again when played, or half the sounds of the game would soon be in
    /// memory.
    /// </summary>
    readonly List<Samples> decodedClips = [];

    internal Samples KeepDecoded(Samples samples)
    {
        decodedClips.Remove(samples);
        decodedClips.Add(samples);
        int bytes = decodedClips.Sum(static sound => sound.Bytes);
        while (bytes > remembered && decodedClips.Count > 1)
        {
            bytes -= decodedClips[0].Bytes;
            decodedClips.RemoveAt(0);
        }
        return samples;
    }

    public Bus AddBus(string name)
    {
        var bus = new Bus(this, name);
        lock (Gate) buses.Add(bus);
        return bus;
    }

    /// <summary>Starts a clip. A silent voice is timed like any other, but its clip is never decoded.</summary>
    public Voice Play(Clip clip, Bus bus, float volume = 1, float pitch = 1, double delay = 0, bool loop = false, bool silent = false)
    {
        var voice = new Voice(bus, clip, silent) { Volume = volume, Pitch = pitch, Loop = loop, Wait = (int)(delay * Rate) };
        lock (Gate) Voices.Add(voice);
        return voice;
    }

    /// <summary>Raises <see cref="Voice.Ended"/>, once for each voice that ended. Call it every game frame.</summary>
    public void Update()
    {
        while (NextEnded() is { } voice) voice.Ended?.Invoke();
    }

    Voice? NextEnded()
    {
        lock (Gate) return ended.TryDequeue(out var voice) ? voice : null;
    }

    /// <summary>Fills a buffer of interleaved stereo floats and advances time by its length.</summary>
    public void Render(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
            for (; stereo.Length > 0; stereo = stereo[Math.Min(stereo.Length, Smooth * 2)..])
                RenderPart(stereo[..Math.Min(stereo.Length, Smooth * 2)]);
    }

    void RenderPart(Span<float> part)
    {
        loudness.Advance(part.Length / 2);
        foreach (var bus in buses) bus.Advance(part.Length / 2);
        for (int i = 0; i < Voices.Count; i++) // a voice may add others behind itself
            if (Tap is null) Voices[i].Render(part);
            else RenderTapped(Voices[i], part);
        foreach (var voice in Voices) if (voice.HasEnded && !voice.IsTail) ended.Enqueue(voice);
        Voices.RemoveAll(static voice => voice.HasEnded);
        foreach (ref float x in part) x = Limit(x);
        Mixed?.Invoke(part);
    }

    void RenderTapped(Voice voice, Span<float> part)
    {
        var own = alone.AsSpan(0, part.Length);
        own.Clear();
        voice.Render(own);
        Tap!(voice, own);
        for (int i = 0; i < part.Length; i++) part[i] += own[i];
    }

    /// <summary>Soft limiter: compresses samples above 0.7 towards 1.</summary>
    static float Limit(float x)
    {
        const float knee = .7f;
        float over = MathF.Abs(x) - knee;
        return over <= 0 ? x : MathF.CopySign(knee + over / (1 + over / (1 - knee)), x);
    }
}
