namespace Zelva.AudioTest;

/// <summary>Records a stage's sound to a WAV file, measures each voice and bus, and prints a report at the end.</summary>
sealed partial class AudioRecorder : IDisposable
{
    const int bin = Mixer.Rate / 2;

    sealed record PlayedSound(Voice Voice, double Start, string Where, string ScreenText)
    {
        public double End, Power, Peak, Last;
        public long Frames;
        public double Level => 10 * Math.Log10(Power / Math.Max(Frames, 1) / 2 + 1e-9);
    }

    readonly Stage stage;
    readonly string folder;
    readonly BinaryWriter wave;
    readonly Dictionary<Voice, PlayedSound> heard = [];
    readonly SortedDictionary<string, Loudness> buses = [];
    readonly Dictionary<string, float[]> sums = [];
    readonly Loudness all = new();
    readonly List<(double At, string Stop)> stops = [];

    /// <summary>Share of each half second that contains speech.</summary>
    readonly List<double> spoken = [];
    readonly MotionDetector movements;
    long frames;
    int bent;
    string where = "start";

    public AudioRecorder(Stage stage, string folder)
    {
        (this.stage, this.folder, movements) = (stage, folder, new(stage));
        stage.Persistent.Add(new EachFrame(() => movements.Look(Now)));
        wave = new(File.Create(Path.Combine(folder, "evening.wav")));
        wave.Write(new byte[44]);
        stage.Audio.IsHeard = true;
        stage.Audio.Mixer.Tap = Hear;
        stage.Audio.Mixer.Mixed = Write;
    }

    /// <summary>Lowest peak that counts as speech. Below it is only the reverb of a word.</summary>
    const float audible = .05f;

    static bool IsVoice(string bus) => bus.Contains("Vocal");

    double Now => (double)frames / Mixer.Rate;

    /// <summary>Sounds begun so far.</summary>
    public int Sounds => heard.Count;

    public void BeginSection(string stop)
    {
        stops.Add((Now, where = stop));
        Console.WriteLine($"{Now,7:0.0} {stop}");
    }

    void Hear(Voice voice, ReadOnlySpan<float> part)
    {
        float peak = 0;
        double power = 0;
        foreach (float x in part) (peak, power) = (Math.Max(peak, Math.Abs(x)), power + x * x);
        if (!sums.TryGetValue(voice.Bus, out var sum)) sums[voice.Bus] = sum = new float[part.Length];
        for (int i = 0; i < part.Length; i++) sum[i] += part[i];
        if (peak == 0) return;
        if (!heard.TryGetValue(voice, out var entry))
            heard[voice] = entry = new(voice, Now, where, string.Join(" | ", stage.Texts().Take(6)).ReplaceLineEndings(" "));
        entry.End = Now;
        entry.Peak = Math.Max(entry.Peak, peak);
        entry.Power += power;
        entry.Frames += part.Length / 2;
        entry.Last = power / part.Length;
    }

    void Write(ReadOnlySpan<float> part)
    {
        if (frames / bin >= spoken.Count) spoken.Add(0);
        int length = part.Length;
        if (sums.Any(bus => IsVoice(bus.Key) && bus.Value.AsSpan(0, length).ContainsAnyExceptInRange(-audible, audible))) spoken[^1] += length / 2.0 / bin;
        foreach (var (bus, sum) in sums)
        {
            if (!buses.TryGetValue(bus, out var loudness))
            {
                buses[bus] = loudness = new();
                for (long i = frames / bin; i > 0; i--) loudness.Parts.Add(-70);
            }
            loudness.Add(sum.AsSpan(0, part.Length));
            Array.Clear(sum);
        }
        all.Add(part);
        foreach (float x in part)
        {
            if (Math.Abs(x) > .7f) bent++;
            wave.Write((short)(x * short.MaxValue));
        }
        frames += part.Length / 2;
    }

    sealed class EachFrame(Action look) : Component
    {
        protected override void LateUpdate() => look();
    }

    public void Dispose()
    {
        long bytes = frames * 4;
        wave.Seek(0, SeekOrigin.Begin);
        wave.Write("RIFF"u8);
        wave.Write((int)(36 + bytes));
        wave.Write("WAVEfmt "u8);
        foreach (int x in new[] { 16, 1 | 2 << 16, Mixer.Rate, Mixer.Rate * 4, 4 | 16 << 16 }) wave.Write(x);
        wave.Write("data"u8);
        wave.Write((int)bytes);
        wave.Dispose();
    }
}
