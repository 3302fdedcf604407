using System.Globalization;

namespace Zelva.Sounds;

/// <summary>
/// Formant synthesizer for voices: a pulse train (the vocal cords) and noise (breath) pass resonance filters (the mouth). Size
/// scales the resonances: 1 for a man, about 1.17 for a woman; Pitch is in Hz.
/// </summary>
sealed record VoiceSynth(double Pitch, double Size, double Breath = .12, double Bright = .5, double Pace = 1)
{
    /// Mouth resonances 1 to 3 in Hz, length in ms, then how strong voice, breath and hiss are.
    readonly record struct Phone(
        double F1, double F2, double F3, double Length,
        double Voice, double Breath = 0, double Hiss = 0, double HissHz = 0, double Damp = 1);

    static readonly Dictionary<char, Phone> Phones = new()
    {
        ['a'] = new(750, 1180, 2500, 120, 1), ['A'] = new(680, 1700, 2450, 120, 1), ['e'] = new(520, 1850, 2500, 110, 1), ['i'] = new(290, 2280, 3000, 100, 1),
        ['o'] = new(520, 880, 2450, 120, 1), ['u'] = new(320, 850, 2250, 110, 1), ['@'] = new(560, 1250, 2450, 90, .9),
        ['m'] = new(260, 1050, 2200, 75, .5, Damp: 4), ['n'] = new(260, 1550, 2500, 65, .5, Damp: 4),
        ['l'] = new(350, 1150, 2750, 60, .7), ['r'] = new(420, 1250, 1650, 60, .7), ['w'] = new(310, 650, 2200, 60, .7), ['y'] = new(270, 2250, 3000, 60, .7),
        ['b'] = new(220, 800, 2200, 60, .14), ['d'] = new(220, 1750, 2650, 55, .14), ['g'] = new(220, 2000, 2250, 60, .14),
        ['p'] = new(300, 800, 2200, 75, 0), ['t'] = new(300, 1800, 2700, 75, 0), ['k'] = new(300, 1950, 2300, 75, 0),
        ['z'] = new(280, 1600, 2550, 75, .4, 0, .10, 5600), ['v'] = new(280, 1100, 2300, 60, .4, 0, .03, 3500),
        ['s'] = new(300, 1600, 2550, 95, 0, 0, .2, 6200), ['f'] = new(300, 1100, 2300, 85, 0, 0, .06, 4500),
        ['h'] = new(0, 0, 0, 75, .03, 1.4), ['H'] = new(0, 0, 0, 200, 0, 7), ['.'] = new(0, 0, 0, 60, 0),
    };

    /// <summary>
    /// Speaks syllables such as "ha:9>5*1.5!0.8": phones, start and end pitch in half tones above the resting tone, length, and
    /// loudness at the end. 'H' is a strong breath, '@' the vowel of "the", '.' a short rest.
    /// </summary>
    public Wave Say(string text, int seed = 1)
    {
        var random = new Random(seed);
        // One row each millisecond: F1 F2 F3, voice, breath, hiss, its frequency, damping, half tones.
        var rows = new List<double[]>();
        double[] mouth = [560, 1250, 2450];
        double before = -1;
        foreach (string token in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string phones = token.Split(':', '*', '!')[0];
            double from = Part(token, ':', 0), to = Part(token, '>', from - .8), stretch = Part(token, '*', 1), loud = Part(token, '!', 1);
            int start = rows.Count;
            if (before < 0) before = loud;
            for (int i = 0; i < phones.Length; i++)
            {
                var p = Phones[phones[i]];
                if (p.F1 > 0) mouth = [p.F1, p.F2, p.F3];
                else if (phones.Skip(i).FirstOrDefault(c => Phones[c].F1 > 0) is var next and not '\0')
                    mouth = [Phones[next].F1, Phones[next].F2, Phones[next].F3];
                bool stop = "bdgptk".Contains(phones[i]), vowel = p.Voice >= .9 || phones.Length == 1;
                int length = (int)(p.Length * (vowel ? stretch : 1) / Pace * (.94 + random.NextDouble() * .12));
                for (int ms = 0; ms < length; ms++)
                {
                    // A stop opens with a short burst at its end, longer for p, t and k.
                    double burst = !stop || ms < length - (p.Voice > 0 ? 8 : 28) ? 0 : p.Voice > 0 ? .07 : .12;
                    rows.Add([.. mouth, p.Voice, p.Breath + burst * 4, p.Hiss + burst, p.HissHz > 0 ? p.HissHz : Math.Min(mouth[1] * 1.9, 5000), p.Damp, 0]);
                }
            }
            for (int i = start; i < rows.Count; i++)
            {
                double t = (double)(i - start) / (rows.Count - start);
                rows[i][8] = from + (to - from) * t;
                for (int k = 3; k < 6; k++) rows[i][k] *= before + (loud - before) * t;
            }
            before = loud;
        }
        rows.InsertRange(0, Enumerable.Repeat<double[]>([.. rows[0][..3], 0, 0, 0, .. rows[0][6..]], 15)); // fade-in, against a click
        for (int i = 0; i < 120; i++) rows.Add([.. mouth, 0, 0, 0, 4000, 1, rows[^1][8]]);
        int[] smooth = [40, 40, 40, 14, 14, 6, 6, 20, 50];
        var tracks = smooth.Select((width, k) => Smooth([.. rows.Select(r => r[k])], width)).ToArray();
        return Render(tracks, random).Reverb(.12, .35);
    }

    static double Part(string token, char sign, double otherwise)
    {
        int at = token.IndexOf(sign);
        return at < 0 ? otherwise : double.Parse(token[(at + 1)..].Split(':', '>', '*', '!')[0], CultureInfo.InvariantCulture);
    }

    /// <summary>A moving average, run twice: speech glides from one sound to the next.</summary>
    static double[] Smooth(double[] values, int width)
    {
        for (int pass = 0; pass < 2; pass++)
        {
            var sums = new double[values.Length + 1];
            for (int i = 0; i < values.Length; i++) sums[i + 1] = sums[i] + values[i];
            values = [.. values.Select((_, i) =>
            {
                int a = Math.Max(i - width / 2, 0), b = Math.Min(i + width / 2 + 1, values.Length);
                return (sums[b] - sums[a]) / (b - a);
            })];
        }
        return values;
    }

    Wave Render(double[][] tracks, Random random)
    {
        const int ms = Wave.Rate / 1000;
        var output = new float[tracks[0].Length * ms];
        var mouth = new Resonance[Math.Min(15, 3 + (int)((20000 / Size - 3450) / 1050))]; // only audible ones
        Resonance hiss = default;
        double phase = 0, wobble = 0, shimmer = 1, soft = 0, last = 0;
        for (int i = 0; i < output.Length; i++)
        {
            int row = i / ms;
            double Now(int k) => tracks[k][row] + (tracks[k][Math.Min(row + 1, tracks[k].Length - 1)] - tracks[k][row]) * (i % ms) / ms;
            double t = (double)i / Wave.Rate;
            if (i % 16 == 0)
            {
                wobble += (random.NextDouble() - .5) * .012 - wobble * .004; // slight random pitch drift
                double damp = Now(7);
                for (int k = 0; k < mouth.Length; k++) // those above the third are fixed, and add brightness
                    mouth[k].Tune((k < 3 ? Now(k) : 3450 + (k - 3) * 1050) * Size, (100 + k * 15) * Size * (k == 0 ? 1 : damp));
                hiss.Tune(Now(6), 1800);
            }
            double tone = Pitch * Math.Pow(2, (Now(8) + wobble * 8 + .12 * Wave.Sine(t * 5.3)) / 12);
            double pulse = 0, open = 0;
            for (int k = 0; k < 4; k++) // 4x oversampling against aliasing
            {
                phase += tone / Wave.Rate / 4;
                if (phase >= 1) { phase -= 1; shimmer = 1 + (random.NextDouble() - .5) * .12; }
                // Glottal pulse: the air flow rises, falls faster, then stops for a while.
                double flow = phase < .42 ? .5 - .5 * Math.Cos(Math.PI * phase / .42) : phase < .62 ? Math.Cos(Math.PI / 2 * (phase - .42) / .2) : 0;
                open += flow / 4;
            }
            pulse = (open - last) * Wave.Rate / tone * shimmer; // the flow's derivative
            last = open;
            soft += (pulse - soft) * .12;
            double noise = random.NextDouble() * 2 - 1;
            double x = (soft + (pulse - soft) * (1 + 5 * Bright)) * Now(3) * .12 + noise * (.35 + open) * (Now(4) * .10 + Now(3) * Breath * .12);
            for (int k = 0; k < mouth.Length; k++) x = mouth[k].Next(x);
            output[i] = (float)(x + hiss.Next(noise) * Now(5) * 3);
        }
        return new Wave(output).Filter(Wave.Pass.High, _ => 70);
    }

    struct Resonance
    {
        double a, b, c, y1, y2;
        public void Tune(double hz, double width)
        {
            c = -Math.Exp(-2 * Math.PI * width / Wave.Rate);
            b = 2 * Math.Exp(-Math.PI * width / Wave.Rate) * Math.Cos(2 * Math.PI * hz / Wave.Rate);
            a = 1 - b - c;
        }
        public double Next(double x)
        {
            double y = a * x + b * y1 + c * y2;
            (y2, y1) = (y1, y);
            return y;
        }
    }
}
