namespace Zelva.Engine;

/// <summary>
/// All sounds by name. The folder says everything: "MusicBus/Menu Music.loop.ogg" is the group "Menu Music", which
/// plays on the bus "MusicBus" without end; "VocalBus/poked_male.1.ogg" and "...2.ogg" are variations of one group.
/// Without a sound device everything runs silently and takes its time all the same.
/// </summary>
public sealed class Audio : IDisposable
{
    readonly Dictionary<string, SoundGroup> groups = [];
    readonly Dictionary<string, Bus> buses = [];
    readonly List<(string Group, Voice Voice)> playing = [];
    readonly HashSet<string> missed = [];
    readonly Random random;
    readonly float[] unheard = new float[Mixer.Smooth * 2];
    SoundDevice? device;
    double owed;

    public Audio(string? folder = null, Random? random = null)
    {
        this.random = random ?? new Random();
        if (!Directory.Exists(folder)) return;
        foreach (string bus in Directory.GetDirectories(folder))
            foreach (var group in Read(bus)) Add(group);
    }

    public Mixer Mixer { get; } = new();
    public IReadOnlyCollection<SoundGroup> Groups => groups.Values;

    /// <summary>Clips are decoded and mixed. Without it, they only take their time.</summary>
    public bool IsHeard { get; set; }

    /// <summary>The groups of a folder that is named like their bus.</summary>
    public static IEnumerable<SoundGroup> Read(string folder) =>
        Directory.GetFiles(folder, "*.ogg").Order(StringComparer.Ordinal)
            .GroupBy(file => Path.GetFileName(file).Split('.')[0])
            .Select(files => new SoundGroup(files.Key, Path.GetFileName(folder), [.. files.Select(file => (Func<Clip>)(() => new Clip(file)))],
                loops: files.First().EndsWith(".loop.ogg")));

    /// <summary>Groups may come and go while the game runs.</summary>
    public void Add(SoundGroup group) => groups[group.Name] = group;
    public void Remove(string group) => groups.Remove(group);
    public bool Has(string group) => groups.ContainsKey(group);
    public SoundGroup? Find(string group) => groups.GetValueOrDefault(group);

    /// <summary>A bus comes into being when it is first named.</summary>
    public Bus Bus(string name) => buses.TryGetValue(name, out var bus) ? bus : buses[name] = Mixer.AddBus(name);

    /// <summary>One of the group's variations, to be played by a voice that is already there.</summary>
    public Clip? Pick(string group) => Find(group)?.Next(random);

    /// <summary>Has a sound ready for the moment when it must start at once. Short ones are there when this returns, so that no frame should call it for them.</summary>
    /// <param name="from">The second at which a long one will begin.</param>
    public void Prepare(string group, double from = 0)
    {
        if (!IsHeard || Find(group) is not { } found) return;
        for (int i = 0; i < found.Count; i++) found[i].Prepare(from);
    }

    /// <summary>The moment for which a sound was made ready has passed.</summary>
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
            if (missed.Add(group)) Log.Warning($"There is no sound \"{group}\".");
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

    /// <summary>Lets the player hear the game, if the machine can.</summary>
    public void OpenDevice()
    {
        device ??= SoundDevice.Open(Mixer);
        IsHeard = device is not null;
    }

    /// <summary>Call it every frame with the player's time: it raises the notices and, without a device, moves the sounds on.</summary>
    public void Update(double seconds)
    {
        if (device is null)
            for (owed += seconds * Mixer.Rate; owed >= Mixer.Smooth; owed -= Mixer.Smooth) Mixer.Render(unheard);
        Mixer.Update();
    }

    public void Dispose() => device?.Dispose();
}
