namespace Zelva.Sounds;

/// <summary>Stereo reverb of a small room: a feedback delay network of eight damped lines.</summary>
sealed class Reverb(double seconds = .85)
{
    static readonly int[] Lengths = [1031, 1327, 1523, 1871, 2053, 2371, 2713, 3061];
    readonly float[][] lines = [.. Lengths.Select(n => new float[n])];
    readonly float[] damped = new float[8], keep = [.. Lengths.Select(n => (float)Math.Pow(.001, n / (seconds * Wave.Rate)))];
    readonly int[] at = new int[8];

    /// <summary>Adds the reverb of `sent` to `sound`, if not null.</summary>
    public void Process(float[] sent, float[]? sound)
    {
        for (int i = 0; i < sent.Length; i += 2)
        {
            float sum = 0;
            for (int k = 0; k < 8; k++) sum += damped[k] += (lines[k][at[k]] - damped[k]) * .42f;
            if (sound != null)
            {
                sound[i] += (damped[0] - damped[2] + damped[4] - damped[6]) * .5f;
                sound[i + 1] += (damped[1] - damped[3] + damped[5] - damped[7]) * .5f;
            }
            for (int k = 0; k < 8; k++)
            {
                lines[k][at[k]] = sent[i + (k & 1)] * .5f + (damped[k] - sum / 4) * keep[k];
                if (++at[k] == Lengths[k]) at[k] = 0;
            }
        }
    }
}
