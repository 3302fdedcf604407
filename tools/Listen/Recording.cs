namespace Zelva.Listen;

/// <summary>Writes down all that sounds on a stage, in step with its time, and tells at the end what an engineer would ask about.</summary>
sealed class Recording : IDisposable
{
    const int Bin = Mixer.Rate / 2;

    sealed record Heard(Voice Voice, double Start, string Where, string Sees)
    {
        public double End, Power, Peak, Last;
        public long Frames;
        public double Level => 10 * Math.Log10(Power / Math.Max(Frames, 1) / 2 + 1e-9);
    }

    readonly Stage stage;
    readonly string folder;
    readonly BinaryWriter wave;
    readonly Dictionary<Voice, Heard> heard = [];
    readonly SortedDictionary<string, Loudness> buses = [];
    readonly Dictionary<string, float[]> sums = [];
    readonly Loudness all = new();
    readonly List<(double At, string Stop)> stops = [];
    long frames;
    int bent;
    string where = "start";

    public Recording(Stage stage, string folder)
    {
        (this.stage, this.folder) = (stage, folder);
        wave = new(File.Create(Path.Combine(folder, "evening.wav")));
        wave.Write(new byte[44]);
        stage.Audio.IsHeard = true;
        stage.Audio.Mixer.Tap = Hear;
        stage.Audio.Mixer.Mixed = Write;
    }

    double Now => (double)frames / Mixer.Rate;

    public void Enter(string stop)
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
        foreach (var (bus, sum) in sums)
        {
            if (!buses.TryGetValue(bus, out var loudness))
            {
                buses[bus] = loudness = new();
                for (long i = frames / Bin; i > 0; i--) loudness.Parts.Add(-70);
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

    public void Finish()
    {
        stage.Audio.Mixer.Tap = null;
        stage.Audio.Mixer.Mixed = null;
        var sounds = heard.Values.Where(s => s.End - s.Start > .01).OrderBy(s => s.Start).ToList();
        File.WriteAllLines(Path.Combine(folder, "sounds.tsv"), sounds.Select(s =>
            $"{s.Start:0.00}\t{s.End - s.Start:0.00}\t{s.Voice.Clip.Name}\t{s.Voice.Bus}\t{s.Level:0.0}\t{20 * Math.Log10(s.Peak):0.0}\t{s.Where}\t{s.Sees}").Prepend("at\tseconds\tsound\tbus\tdB\tpeak\tstop\tscreen"));
        File.WriteAllLines(Path.Combine(folder, "loudness.tsv"), Enumerable.Range(0, all.Parts.Count).Select(i =>
            $"{i / 2.0:0.0}\t{all.Parts[i]:0}\t{string.Join('\t', buses.Values.Select(b => i < b.Parts.Count ? $"{b.Parts[i]:0}" : ""))}\t{stops.LastOrDefault(s => s.At <= i / 2.0).Stop}").Prepend($"at\tall\t{string.Join('\t', buses.Keys)}\tstop"));

        Console.WriteLine($"{Now / 60:0.0} minutes, {all.Whole:0.0} LUFS; {string.Join(", ", buses.Select(b => $"{b.Key} {b.Value.Whole:0.0}"))}; {bent * 100.0 / Math.Max(frames * 2, 1):0.000}% of it bent by the limiter");
        foreach (var sound in sounds.GroupBy(s => s.Voice.Clip.Name).OrderByDescending(g => g.Count()).Take(25))
            Console.WriteLine($"{sound.Count(),5} x {sound.Key,-32} {sound.Average(s => s.Level),6:0.0} dB, closest {sound.Zip(sound.Skip(1), (a, b) => b.Start - a.Start).DefaultIfEmpty(99).Min():0.00} s");
        for (int i = 0, from = 0; i <= all.Parts.Count; i++)
        {
            if (i < all.Parts.Count && all.Parts[i] < -50) continue;
            if (i - from >= 4) Console.WriteLine($"silent from {from / 2.0:0.0} to {i / 2.0:0.0} ({stops.LastOrDefault(s => s.At <= from / 2.0).Stop})");
            from = i + 1;
        }
        foreach (var sound in sounds.Where(s => s.Last > s.Power / s.Frames / 8 && s.End < Now - .1 && s.Last > 1e-5))
            Console.WriteLine($"cut off: {sound.Voice.Clip.Name} at {sound.End:0.00} after {sound.End - sound.Start:0.00} s ({sound.Where})");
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
