namespace Zelva.Engine;

/// <summary>Voices with a common volume and pause: the music, the effects, the host...</summary>
public sealed class Bus
{
    readonly Mixer mixer;
    Ramp volume = new(1), running = new(1);

    internal Bus(Mixer mixer, string name) => (this.mixer, Name) = (mixer, name);

    public string Name { get; }
    internal Mixer Mixer => mixer;

    /// <summary>Volume, or the target of a running fade.</summary>
    public float Volume { get => volume.Target; set => Fade(value, 0); }

    /// <summary>Pauses all voices at the same frame, so that they stay in sync.</summary>
    public bool Paused { get; set; }

    public void Fade(float to, double seconds)
    {
        lock (mixer.Gate) volume.To(Math.Clamp(to, 0, 1), seconds);
    }

    internal float Gain => volume.Value * running.Value * mixer.Gain;
    internal bool Frozen { get; private set; }

    internal void Advance(int frames)
    {
        volume.Advance(frames);
        Frozen = Paused && running.Value == 0;
        if (Paused == running.Target > 0) running.To(Paused ? 0 : 1, (double)Mixer.Smooth / Mixer.Rate);
        running.Advance(frames);
    }
}
