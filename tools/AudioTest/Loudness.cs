namespace Zelva.AudioTest;

/// <summary>Loudness meter by the broadcast standard ITU-R BS.1770: the LUFS of each half second, and of the whole.</summary>
sealed class Loudness
{
    const double silence = -70;
    readonly Filter[] sides = [new(), new()];
    double power;
    int frames;

    public List<double> Parts { get; } = [];

    public void Add(ReadOnlySpan<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            double left = sides[0].Next(stereo[i]), right = sides[1].Next(stereo[i + 1]);
            power += left * left + right * right;
            if (++frames < Mixer.Rate / 2) continue;
            Parts.Add(Of(power / frames));
            (power, frames) = (0, 0);
        }
    }

    /// <summary>Integrated loudness, gated to skip silence.</summary>
    public double Whole
    {
        get
        {
            var heard = Parts.Where(p => p > silence).Select(p => Math.Pow(10, p / 10)).ToList();
            if (heard.Count == 0) return silence;
            double gate = heard.Average() / 10;
            return 10 * Math.Log10(heard.Where(p => p > gate).Average());
        }
    }

    static double Of(double power) => Math.Max(-.691 + 10 * Math.Log10(power + 1e-12), silence);

    /// <summary>K-weighting: a treble shelf and a high-pass filter, for 48 kHz.</summary>
    struct Filter()
    {
        double a1, a2, b1, b2;

        public double Next(double x)
        {
            double w = x + 1.69065929318241 * a1 - .73248077421585 * a2;
            double lifted = 1.53512485958697 * w - 2.69169618940638 * a1 + 1.19839281085285 * a2;
            (a2, a1) = (a1, w);
            w = lifted + 1.99004745483398 * b1 - .99007225036621 * b2;
            double cut = w - 2 * b1 + b2;
            (b2, b1) = (b1, w);
            return cut;
        }
    }
}
