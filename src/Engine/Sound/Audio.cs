using System.Collections.Concurrent;

namespace Zelva.Engine;

/// <summary>
/// All sounds by name. File names say how they play: "MusicBus/Menu Music.loop.ogg" is the group "Menu Music", which loops on the
/// bus "MusicBus"; "VocalBus/poked_male.1.ogg" and "...2.ogg" are variations of one group. Without a sound device everything is
/// timed as usual, but silent. Use it on the stage's thread; only <see cref="Has"/>, <see cref="Find"/> and <see cref="Prepare"/>
/// are thread-safe.
/// </summary>
public sealed class Audio : IDisposable
{
    readonly ConcurrentDictionary<string, SoundGroup> groups = [];
    readonly Dictionary<string, Bus> buses = [];
    readonly List<(string Group, Voice Voice)> playing = [];
    readonly HashSet<string> missed = [];
    readonly Random random;
    readonly float[] unheard = new float[Mixer.Smooth * 2];
    SoundDeviceThread? device;
    double owed, sinceCheck;

    public Audio(string? folder = null, Random? random = null)
    {
        this.random = random ?? new Random();
        if (!Directory.Exists(folder)) return;
        foreach (string bus in Directory.GetDirectories(folder))
            foreach (var group in Read(bus)) Add(group);
    }

    public Mixer Mixer { get; } = new();
    public IEnumerable<SoundGroup> Groups => groups.Values;

    /// <summary>Whether clips are decoded and mixed, not just timed.</summary>
    public bool IsHeard { get; set; }

    /// <summary>Reads the groups of a bus from its folder.</summary>
    public static IEnumerable<SoundGroup> Read(string folder) =>
        Directory.GetFiles(folder, "*.ogg").Order(StringComparer.Ordinal)
            .GroupBy(file => Path.GetFileName(file).Split('.')[0])
            .Select(files => new SoundGroup(files.Key, Path.GetFileName(folder), [.. files.Select(file => (Func<Clip>)(() => new Clip(file)))],
                loops: files.First().EndsWith(".loop.ogg")));

    /// <summary>Groups may change while the game runs.</summary>
    public void Add(SoundGroup group) => groups[group.Name] = group;
    public void Remove(string group) => groups.TryRemove(group, out _);
    public bool Has(string group) => groups.ContainsKey(group);
    public SoundGroup? Find(string group) => groups.GetValueOrDefault(group);

    /// <summary>Creates the bus at the first call.</summary>
    public Bus Bus(string name) => buses.TryGetValue(name, out var bus) ? bus : buses[name] = Mixer.AddBus(name);

    /// <summary>Picks one of the group's variations, for a voice that already plays.</summary>
    public Clip? Pick(string group) => Find(group)?.Next(random);

    /// <summary>
    /// Decodes a sound ahead of time, so that it can start at once. Blocks until a short one is ready, so do not call it within a
    /// frame.
    /// </summary>
    /// <param name="from">Start position of a long one, in seconds.</param>
    public void Prepare(string group, double from = 0)
    {
        if (!IsHeard || Find(group) is not { } found) return;
        for (int i = 0; i < found.Count; i++) found[i].Prepare(from);
    }

    /// <summary>Releases a prepared sound that is not needed now.</summary>
    public void Forget(string group)
    {
        if (Find(group) is not { } found) return;
        for (int i = 0; i < found.Count; i++) found[i].Forget();
    }

    /// <summary>Plays one of the group's variations; null when there is no such group.</summary>
    public Voice? Play(string group, float volume = 1, float pitch = 1, double delay = 0)
    {
        if (!groups.TryGetValue(group, out var found))
        {
            if (missed.Add(group)) Log.Warning($"There is no sound \"{group:public}\".");
            return null;
        }
        playing.RemoveAll(static p => !p.Voice.IsPlaying);
        var voice = Mixer.Play(found.Next(random), Bus(found.Bus), volume, pitch, delay, found.Loops, silent: !IsHeard);
        playing.Add((group, voice));
        return voice;
    }

    public bool IsPlaying(string group) => playing.Exists(p => p.Group == group && p.Voice.IsPlaying);

    /// <summary>Stops every playing sound of the group, at once or fading.</summary>
    public void Stop(string group, double fadeSeconds = 0)
    {
        foreach (var (name, voice) in playing)
            if (name == group && voice.IsPlaying) voice.Stop(fadeSeconds);
    }

    /// <summary>Opens the sound device in the background, soon or once there is one.</summary>
    /// <param name="other">Stands in for the machine's device.</param>
    public void OpenDevice(ISoundDevice? other = null)
    {
        device ??= new(other ?? new SoundDevice(Mixer));
        IsHeard = true;
    }

    /// <summary>
    /// Call it in every frame with real time. Raises the events of voices, and advances them while no device does. Reopens a lost
    /// one.
    /// </summary>
    public void Update(double seconds)
    {
        const double secondsBetweenChecks = 3;
        if (device is not null && (sinceCheck += seconds) > secondsBetweenChecks)
        {
            device.Check();
            sinceCheck = 0;
        }
        if (device is not { IsPlaying: true })
            for (owed += seconds * Mixer.Rate; owed >= Mixer.Smooth; owed -= Mixer.Smooth) Mixer.Render(unheard);
        Mixer.Update();
    }

    public void Dispose() => device?.Dispose();
}
