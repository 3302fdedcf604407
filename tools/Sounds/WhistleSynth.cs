namespace Zelva.Sounds;

/// <summary>Whistle synthesizer: one tone that glides between slurred notes, and some breath noise.</summary>
static class WhistleSynth
{
    public static float[] Play(InstrumentTrack performance, double start)
    {
        var notes = performance.Notes;
        var sound = new float[(int)((performance.End - start + .3) * Wave.Rate)];
        var random = new Random(5);
        double phase = 0, loud = 0, key = notes[0].Keys[0], air = 0, cents = 0, wanted = 0;
        for (int i = 0, n = -1; i < sound.Length; i++)
        {
            double t = start + (double)i / Wave.Rate;
            if (n + 1 < notes.Count && t >= notes[n + 1].At)
            {
                n++;
                if (!performance.IsSlurred(n)) key = notes[n].Keys[0];
            }
            if (i % 48 == 0 && n >= 0)
            {
                double since = t - notes[n].At;
                (cents, wanted) = performance.Line(n, since);
                wanted = since > notes[n].Seconds ? 0 : Math.Pow(10, wanted / 20);
                key += (notes[n].Keys[0] - key) * .045; // glides to the new pitch
            }
            loud += (wanted - loud) * .0007;
            phase = (phase + 440 * Math.Pow(2, (key - 69) / 12 + cents / 1200) / Wave.Rate) % 1;
            air += (random.NextDouble() - .5 - air) * .3;
            sound[i] = (float)(loud * (.5 * Wave.Sine(phase) + .012 * loud * Wave.Sine(phase * 2) + .05 * air));
        }
        return sound;
    }
}
