using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zelva.Sounds;

/// <summary>A sound in the making: 48 kHz samples, made mono; only rendered music is stereo.</summary>
sealed class Wave(float[] data, int channels = 1)
{
    public const int Rate = 48000;
    public readonly float[] Data = data;
    public double Seconds => (double)Data.Length / channels / Rate;

    // --- sources ---

    /// <summary>An oscillator whose pitch may change; the shape maps the phase (0 to 1) to a sample.</summary>
    public static Wave Tone(double seconds, Func<double, double> hz, Func<double, double>? shape = null)
    {
        double phase = 0;
        shape ??= Sine;
        return Of(seconds, t => shape((phase += hz(t) / Rate) % 1));
    }

    public static Wave Noise(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        return Of(seconds, _ => random.NextDouble() * 2 - 1);
    }

    /// <summary>Struck metal, glass or wood: partials (frequency ratio, level, decay in seconds), the higher the shorter.</summary>
    public static Wave Struck(double hz, double seconds, params (double Ratio, double Level, double Decay)[] partials) =>
        Of(seconds, t => partials.Sum(p => p.Level * Math.Exp(-t / p.Decay) * Sine(t * hz * p.Ratio)) * Math.Min(t * 1000, 1));

    public static Wave Bell(double hz, double decay = .35) => Struck(hz, decay * 5, (1, 1, decay), (2.76, .45, decay * .5), (5.4, .25, decay * .22), (8.93, .12, decay * .1));
    public static Wave Wood(double hz, double decay = .06) => Struck(hz, decay * 6, (1, 1, decay), (3.93, .3, decay * .35), (9.6, .12, decay * .15));

    public static Wave Of(double seconds, Func<double, double> at)
    {
        var data = new float[(int)(seconds * Rate)];
        for (int i = 0; i < data.Length; i++) data[i] = (float)at((double)i / Rate);
        return new(data);
    }

    public static double Sine(double phase) => Math.Sin(2 * Math.PI * phase);
    /// <summary>A triangle with softened corners, for a friendly electronic tone.</summary>
    public static double Soft(double phase) => Sine(phase) - Sine(phase * 3) / 9 + Sine(phase * 5) / 25;
    /// <summary>A hollow, reedy tone.</summary>
    public static double Reed(double phase) => Math.Tanh(3 * Sine(phase)) * .8;

    // --- changes: each gives a new sound ---

    public Wave Shape(Func<double, double> gain) => new([.. Data.Select((x, i) => (float)(x * gain((double)i / Rate)))]);

    /// <summary>A quick attack and an exponential decay, ending in silence.</summary>
    public Wave Hit(double attack, double decay) =>
        Shape(t => Math.Min(t / attack, 1) * Math.Exp(-Math.Max(t - attack, 0) / decay) * Math.Min((Seconds - t) * 100, 1));

    /// <summary>Rises and falls like half a sine, leaning to the start (below 1) or the end (above 1).</summary>
    public Wave Swell(double lean = 1) => Shape(t => Math.Sin(Math.PI * Math.Pow(t / Seconds, lean)));

    public enum Pass { Low, Band, High }

    /// <summary>A resonant filter whose frequency may move.</summary>
    public Wave Filter(Pass pass, Func<double, double> hz, double q = .7)
    {
        double s1 = 0, s2 = 0;
        return new([.. Data.Select((x, i) =>
        {
            double g = Math.Tan(Math.PI * Math.Min(hz((double)i / Rate), Rate * .45) / Rate), k = 1 / q;
            double high = (x - (g + k) * s1 - s2) / (1 + g * (g + k)), band = g * high + s1, low = g * band + s2;
            s1 = g * high + band;
            s2 = g * band + low;
            return (float)(pass == Pass.Low ? low : pass == Pass.High ? high : band * k);
        })]);
    }

    public Wave Add(Wave other, double at = 0, double gain = 1)
    {
        int start = (int)(at * Rate);
        var sum = new float[Math.Max(Data.Length, start + other.Data.Length)];
        Data.CopyTo(sum, 0);
        for (int i = 0; i < other.Data.Length; i++) sum[start + i] += (float)(other.Data[i] * gain);
        return new(sum);
    }

    /// <summary>A small room: four crossed echoes that lose their brightness.</summary>
    public Wave Room(double amount, double seconds = .5)
    {
        int[] length = [1423, 1777, 2137, 2549];
        var lines = length.Select(n => new float[n]).ToArray();
        var damp = new float[4];
        var sum = new float[Data.Length + (int)(seconds * Rate)];
        for (int i = 0; i < sum.Length; i++)
        {
            float dry = i < Data.Length ? Data[i] : 0, wet = 0;
            for (int k = 0; k < 4; k++) wet += damp[k] += (lines[k][i % length[k]] - damp[k]) * .45f;
            for (int k = 0; k < 4; k++)
                lines[k][i % length[k]] = dry + (damp[k] - wet / 2) * (float)Math.Pow(.001, length[k] / (seconds * Rate));
            sum[i] = dry + wet * (float)amount * .5f;
        }
        return new Wave(sum).Shape(t => Math.Min((sum.Length / (double)Rate - t) * 20, 1));
    }

    // --- finishing ---

    public Wave Mono() => channels == 1 ? this : new([.. Data.Chunk(channels).Select(frame => frame.Average())]);

    /// <summary>More presence: the soundfont's players sit behind a curtain.</summary>
    public Wave Brighten()
    {
        var sides = Enumerable.Range(0, channels).Select(c => new Wave([.. Data.Where((_, i) => i % channels == c)]))
            .Select(side => side.Add(side.Filter(Pass.Band, _ => 3200, .6), 0, .7).Data).ToArray();
        return new([.. Enumerable.Range(0, Data.Length).Select(i => sides[i % channels][i / channels])], channels);
    }

    /// <summary>Brings the highest sample to a level, so that the parts of a sound can be weighed against each other.</summary>
    public Wave Peak(double level)
    {
        double most = Math.Max(Data.Max(Math.Abs), 1e-9f);
        return Shape(_ => level / most);
    }

    /// <summary>Later parts first.</summary>
    public Wave Backwards() => new([.. Data.Reverse()]);

    /// <summary>What the ear makes of it: low rumble counts little, the bright range more.</summary>
    Wave Heard()
    {
        var low = Mono().Filter(Pass.High, _ => 60);
        return low.Add(low.Filter(Pass.High, _ => 1700), 0, .6);
    }

    /// <summary>Brings the loud parts to the given RMS level and holds peaks under the ceiling by turning them down in time.</summary>
    public Wave Level(double rmsDb, double ceilingDb = -2)
    {
        var powers = Heard().Data.Chunk(Rate / 20).Select(c => c.Sum(x => (double)x * x) / c.Length).ToArray();
        double loud = powers.Where(p => p > powers.Max() / 30).Average(); // silence and tails do not count
        float gain = (float)(Math.Pow(10, rmsDb / 20) / Math.Sqrt(loud)), ceiling = (float)Math.Pow(10, ceilingDb / 20);
        int ahead = Rate / 400, frames = Data.Length / channels;
        var need = new float[frames + ahead];
        Array.Fill(need, 1);
        for (int i = 0; i < frames; i++)
            for (int c = 0; c < channels; c++) need[i] = Math.Min(need[i], ceiling / Math.Max(Math.Abs(Data[i * channels + c] * gain), 1e-9f));
        var held = new float[frames + ahead]; // the lowest gain needed soon, coming back slowly
        for (int i = 0; i < frames; i++)
        {
            float low = 1;
            for (int k = 0; k <= ahead; k++) low = Math.Min(low, need[i + k]);
            held[i] = i == 0 ? low : Math.Min(low, held[i - 1] + (1 - held[i - 1]) * .0004f);
        }
        var data = new float[Data.Length];
        double sum = held[0] * ahead;
        for (int i = 0; i < frames; i++) // averaging over the look-ahead makes the way down smooth
        {
            sum += held[i] - held[Math.Max(i - ahead, 0)];
            for (int c = 0; c < channels; c++) data[i * channels + c] = Data[i * channels + c] * gain * (float)(sum / ahead);
        }
        return new(data, channels);
    }

    /// <summary>Drops the end that nobody hears.</summary>
    public Wave Trim()
    {
        float loudest = Data.Max(Math.Abs);
        return Cut((double)(Array.FindLastIndex(Data, x => Math.Abs(x) > loudest / 500) + 1) / channels / Rate, .005);
    }

    /// <summary>Cuts a loop out of a longer rendering: its end melts into what came before its start, so that no seam is left.</summary>
    public Wave Loop(double start, double seconds)
    {
        int from = (int)Math.Round(start * Rate) * channels, length = (int)Math.Round(seconds * Rate) * channels, melt = Rate / 50 * channels;
        var loop = Data[from..(from + length)];
        for (int i = 0; i < melt; i++)
        {
            float t = (i / channels + 1f) * channels / melt;
            loop[length - melt + i] += t * (Data[from - melt + i] - loop[length - melt + i]);
        }
        return new(loop, channels);
    }

    public Wave Cut(double seconds, double fade = .01)
    {
        int frames = (int)Math.Round(seconds * Rate);
        var data = Data[..(frames * channels)];
        for (int i = 0; i < data.Length; i++) data[i] *= (float)Math.Min((frames - i / channels) / (fade * Rate), 1);
        return new(data, channels);
    }

    /// <summary>Writes Ogg Vorbis with oggenc (Debian's vorbis-tools); the fixed serial keeps the file the same each time.</summary>
    public void Save(string path, int quality = 4)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var pcm = Data.Select(x => (short)Math.Round(Math.Clamp(x, -1, 1) * short.MaxValue)).ToArray();
        Run("oggenc", $"-Q -r -B 16 -C {channels} -R {Rate} -q {quality} --serial 1 -o \"{path}\" -", MemoryMarshal.AsBytes(pcm.AsSpan()).ToArray());
    }

    public static void Run(string program, string arguments, byte[]? input = null)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        if (input != null) process.StandardInput.BaseStream.Write(input);
        process.StandardInput.Close();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new Exception($"{program} {arguments} gave {process.ExitCode}");
    }
}
