using System.Runtime.InteropServices;

namespace Zelva.Engine;

/// <summary>A playing clip. After its end, calls do nothing.</summary>
public sealed class Voice
{
    /// <summary>Frames by which the clip returns before its fills end, so that its first beat has full volume.</summary>
    const int earlyFrames = 2 * Mixer.Smooth;

    readonly Bus bus;
    readonly bool silent;
    readonly Queue<Part> fills = [];
    readonly Part main;
    double position; // frame of the current clip
    double backTo; // where the clip resumes after fills
    float gain = -1; // volume of the last mixed frame; -1 before the first
    Ramp fade = new(1);
    bool stopping;

    readonly record struct Part(Clip Clip, Samples? Samples);

    internal Voice(Bus bus, Clip clip, bool silent)
    {
        (this.bus, this.silent) = (bus, silent);
        main = Prepare(clip);
        clip.Forget();          // this voice keeps it; fills stay prepared for their next time
        if (main.Samples is StreamedSamples reel) reel.IsInUse = true;
    }

    /// <summary>Fade-out tail of another voice, which shares its decoded samples.</summary>
    Voice(Voice whole, Part main) => (bus, silent, this.main) = (whole.bus, whole.silent, main);

    internal int Wait; // frames of silence before it goes on
    internal bool IsTail { get; private init; }
    Part Now => fills.Count > 0 ? fills.Peek() : main;

    public Clip Clip => main.Clip;
    public string Bus => bus.Name;
    public float Volume { get; set; } = 1;

    /// <summary>Speed and pitch together.</summary>
    public float Pitch { get; set => field = Math.Clamp(value, .25f, 4); } = 1;
    public bool Loop { get; init; }
    public bool Paused { get; set; }
    public bool HasEnded
    {
        get;
        private set
        {
            field = value;
            if (!IsTail && main.Samples is StreamedSamples reel) reel.IsInUse = false;
        }
    }

    /// <summary>Also true while paused, but not while stopping.</summary>
    public bool IsPlaying => !HasEnded && !stopping;

    /// <summary>Raised once on the main thread, whether it played out or was stopped.</summary>
    public Action? Ended { get; set; }

    /// <summary>Position of the next frame to be mixed, in seconds. Setting it seeks.</summary>
    public double Position
    {
        get { lock (bus.Mixer.Gate) return (fills.Count > 0 ? backTo : position) / Mixer.Rate; }
        set
        {
            lock (bus.Mixer.Gate)
            {
                LeaveTail(0);
                fills.Clear();
                position = FrameAt(value);
                main.Samples?.Prefetch((int)position);
            }
        }
    }

    /// <summary>Whether fills play in place of the clip.</summary>
    public bool IsFilling { get { lock (bus.Mixer.Gate) return fills.Count > 0; } }

    /// <summary>Decodes the clip ahead from here, for this voice or the next.</summary>
    public void Prefetch(double seconds) => main.Samples?.Prefetch((int)FrameAt(seconds));

    public void Fade(float to, double seconds) { lock (bus.Mixer.Gate) fade.To(to, seconds); }

    public void Stop(double fadeSeconds = 0)
    {
        lock (bus.Mixer.Gate)
        {
            fade.To(0, fadeSeconds);
            stopping = true;
            if (!HasEnded) Now.Samples?.Prefetch((int)position, (int)(fadeSeconds * Mixer.Rate));
        }
    }

    /// <summary>
    /// Interrupts the clip with the given ones, back to back, then resumes it at the given second, exact to the frame. Pause,
    /// volume and stop apply to all of them.
    /// </summary>
    public void Fill(IEnumerable<Clip> clips, double thenFrom)
    {
        var parts = clips.Where(c => c.Frames > 0).Select(Prepare).ToList();
        lock (bus.Mixer.Gate)
        {
            LeaveTail(0);
            fills.Clear();
            foreach (var part in parts) fills.Enqueue(part);
            backTo = FrameAt(thenFrom);
            main.Samples?.Prefetch((int)Math.Max(backTo - earlyFrames, 0));
            position = fills.Count > 0 ? 0 : backTo;
            if (fills.Count > 0) gain = -1; // the first beat of a fill has full volume
        }
    }

    Part Prepare(Clip clip) => new(clip, silent ? null : bus.Mixer.KeepDecoded(clip.Decode()));
    double FrameAt(double seconds) => Math.Clamp(Math.Round(seconds * Mixer.Rate), 0, main.Clip.Frames);

    internal void Render(Span<float> stereo)
    {
        int frames = stereo.Length / 2;
        fade.Advance(frames);
        float target = Paused ? 0 : Volume * fade.Value * bus.Gain;
        if (stopping && fade.Done && (gain <= 0 || bus.Frozen || Wait > 0))
        {
            HasEnded = true;
            return;
        }
        if (bus.Frozen || Paused && gain <= 0) return;
        for (int at = 0; at < frames;)
        {
            if (Wait > 0)
            {
                int wait = Math.Min(Wait, frames - at);
                Wait -= wait;
                at += wait;
                continue;
            }
            // Waits for the decoder: a clip may start late, but never cut off. Fills keep to the clock instead.
            if (fills.Count == 0 && bus.Mixer.Tap is null && main.Samples?.IsBuffering((int)position) == true) return;
            int early = fills.Count == 1 ? (int)Math.Min(earlyFrames, backTo) : 0;
            int run = Math.Min(frames - at, (int)Math.Ceiling((Now.Clip.Frames - early - position) / Pitch));
            if (run > 0)
            {
                if (gain < 0) gain = target;
                float to = gain + Math.Clamp(target - gain, -(float)run / Mixer.Smooth, (float)run / Mixer.Smooth);
                Mix(stereo.Slice(at * 2, run * 2), gain, (to - gain) / run);
                gain = to;
                at += run;
            }
            else if (fills.Count > 1) position -= fills.Dequeue().Clip.Frames;
            else if (fills.Count == 1)
            {
                LeaveTail(at);
                fills.Dequeue();
                position = backTo - early;
            }
            else if (Loop && main.Clip.Frames > 0) position -= main.Clip.Frames;
            else
            {
                HasEnded = true;
                return;
            }
        }
    }

    /// <summary>Avoids a click at a jump: a tail voice fades out the old sound in 5 ms, while this one fades in.</summary>
    void LeaveTail(int at)
    {
        if (gain <= 0) return;
        var tail = new Voice(this, Now)
        {
            position = position, gain = gain, Pitch = Pitch, Loop = Loop && fills.Count == 0,
            Wait = at, IsTail = true, stopping = true,
        };
        tail.fade.To(0, 0);
        bus.Mixer.Voices.Add(tail);
        gain = 0;
    }

    void Mix(Span<float> stereo, float gain, float slope)
    {
        int frames = stereo.Length / 2, first = Math.Min((int)position, Now.Clip.Frames - 1), count = (int)(frames * Pitch) + 2;
        var from = Now.Samples is { } samples ? Read(samples, first, count) : default;
        if (from.IsEmpty)
        {
            position += frames * Pitch; // not decoded yet: skips it, so that music stays in sync
            return;
        }
        const float unit = 1f / 32768;
        gain *= unit;
        slope *= unit;
        int channels = Now.Samples!.Channels, right = channels - 1, last = from.Length / channels - 1;
        var to = MemoryMarshal.Cast<float, (float L, float R)>(stereo);
        for (int i = 0; i < to.Length; i++, gain += slope, position += Pitch)
        {
            int a = Math.Min((int)position - first, last), b = Math.Min(a + 1, last);
            float t = (float)(position - first - a);
            a *= channels;
            b *= channels;
            to[i].L += gain * (from[a] + t * (from[b] - from[a]));
            to[i].R += gain * (from[a + right] + t * (from[b + right] - from[a + right]));
        }
    }

    ReadOnlySpan<short> Read(Samples samples, int first, int count)
    {
        // Only a recording can wait for decoders.
        if (bus.Mixer.Tap is not null) SpinWait.SpinUntil(() => !samples.Read(first, count, goesOn: !stopping).IsEmpty || !samples.IsDecoding);
        return samples.Read(first, count, goesOn: !stopping);
    }
}
