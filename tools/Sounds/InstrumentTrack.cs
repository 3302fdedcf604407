using System.Runtime.InteropServices;
using System.Text;

namespace Zelva.Sounds;

/// <summary>
/// Renders one instrument's notes with natural phrasing: notes without a gap are slurred, a phrase is loudest in its middle, held
/// notes swell and get vibrato, and the last one fades. The soundfont gives the dry tone; <see cref="Song"/> adds the reverb.
/// </summary>
sealed class InstrumentTrack(Instrument instrument)
{
    /// <summary>Several keys are a chord. A slide begins a half tone below.</summary>
    public readonly record struct Note(double At, double Seconds, int[] Keys, double Strength, bool Slides);

    const string soundFont = "/usr/share/sounds/sf2/MuseScore_General_Full.sf2";
    const double ring = 4; // longest decay after a note, in seconds
    public readonly List<Note> Notes = [];

    /// <summary>Renders the dry mono sound and its start.</summary>
    public (double At, float[] Sound) Play()
    {
        Notes.Sort((a, b) => a.At.CompareTo(b.At));
        double start = Notes[0].At - .1;
        var played = instrument.IsWhistle ? WhistleSynth.Play(this, start) : Recorded(start);
        float level = (float)Math.Pow(10, (instrument.Key > 0 ? instrument.Level : -12 - new Wave(played).Loudness()) / 20);
        for (int i = 0; i < played.Length; i++) played[i] *= level;
        return (start - instrument.AttackDelay, played);
    }

    public double End => Notes.Max(n => n.At + n.Seconds);
    /// <summary>Whether a note is slurred to the last one.</summary>
    public bool IsSlurred(int i)
    {
        if (i <= 0 || i >= Notes.Count || !instrument.Sustains) return false;
        var (last, note) = (Notes[i - 1], Notes[i]);
        return note.At - last.At - last.Seconds < .03 && !note.Keys.SequenceEqual(last.Keys);
    }

    /// <summary>Pitch bend in cents and loudness in dB of a held note, `t` seconds after its start.</summary>
    public (double Cents, double Loud) Line(int i, double t)
    {
        var note = Notes[i];
        int first = i, last = i;
        while (IsSlurred(first)) first--;
        while (IsSlurred(last + 1)) last++;
        double phrase = Notes[last].At + Notes[last].Seconds - Notes[first].At;
        double through = (note.At + t - Notes[first].At) / phrase, part = Math.Clamp(t / note.Seconds, 0, 1);
        double held = Math.Clamp((t - .28) / .4, 0, 1), tremble = Math.Sin(2 * Math.PI * (5.1 * t + .15 * Math.Sin(2.3 * t + i)));

        double cents = instrument.Vibrato * held * tremble + 3 * Math.Sin(i * 2.4 + t);
        if (note.Slides) cents -= 100 * (1 - Smooth(t / .11));
        else if (i == first) cents -= instrument.Scoop * (1 - Smooth(t / .07));

        double loud = -8 * (1 - note.Strength) + 1.5 * Math.Sin(Math.PI * Math.Clamp(through, 0, 1)) + .5 * held * tremble * Math.Sign(instrument.Vibrato);
        if (note.Seconds > .4) loud -= (i == first ? 3 : 1) * (1 - Smooth(part / .45));
        if (i == first) loud += 3 * Math.Exp(-t / .04); // attack
        if (i == last) loud -= (note.Seconds > .4 ? 9 : 3) * Smooth((part - .55) / .45);
        return (cents, loud);
    }

    static double Smooth(double x) => (x = Math.Clamp(x, 0, 1)) * x * (3 - 2 * x);

    float[] Recorded(double start)
    {
        var events = new List<(int At, byte[] Message)>(); // four ticks a millisecond
        var random = new Random(Notes.Count + instrument.Program);
        void Send(double at, params int[] message) => events.Add(((int)Math.Round((at - start) * 4000), [.. message.Select(x => (byte)x)]));
        void Bend(double at, int channel, double cents)
        {
            int bend = Math.Clamp((int)Math.Round(8192 + cents * 40.96), 0, 16383);
            Send(at, 0xE0 | channel, bend & 127, bend >> 7);
        }

        // Notes rotate over four channels, so that one can bend while the last still rings.
        for (int channel = 0; channel < 4; channel++)
        {
            Send(start, 0xB0 | channel, 0, instrument.Bank >> 7);
            Send(start, 0xB0 | channel, 32, instrument.Bank & 127);
            Send(start, 0xC0 | channel, instrument.Program);
            Send(start, 0xB0 | channel, 7, 127);
        }
        for (int i = 0; i < Notes.Count; i++)
        {
            var note = Notes[i];
            int channel = i % 4, velocity = (int)Math.Clamp(note.Strength * 127, 1, 127);
            if (instrument.Sustains)
            {
                Attack(note.At - .002, channel, IsSlurred(i) ? 1600 : 0);
                for (double t = 0; t < note.Seconds + .05; t += .01)
                {
                    var (cents, loud) = Line(i, t);
                    Bend(note.At + t - .001, channel, cents);
                    Send(note.At + t - .001, 0xB0 | channel, 2, (int)Math.Clamp(Math.Round(127 * Math.Pow(10, loud / 33)), 1, 127));
                }
            }
            else Bend(note.At - .001, channel, (random.NextDouble() - .5) * (instrument.Key > 0 ? 40 : 5));
            double over = IsSlurred(i + 1) ? .06 : 0;
            foreach (int key in note.Keys)
            {
                Send(note.At, 0x90 | channel, key, velocity);
                Send(note.At + note.Seconds + over, 0x80 | channel, key, 0);
            }
        }
        Send(End + ring, 0xB0, 1, 0);

        // Slurred notes get a longer attack, in timecents (1200 double the time).
        void Attack(double at, int channel, int stretch)
        {
            int value = 8192 + stretch / 2;
            foreach (var (control, data) in new[] { (99, 120), (98, 34), (38, value & 127), (6, value >> 7) }) Send(at, 0xB0 | channel, control, data);
        }

        using var track = new MemoryStream();
        int last = 0;
        void Write(int at, params byte[] message)
        {
            int delta = at - last;
            for (int shift = 21; shift > 0; shift -= 7) if (delta >> shift > 0) track.WriteByte((byte)(delta >> shift & 127 | 128));
            track.WriteByte((byte)(delta & 127));
            track.Write(message);
            last = at;
        }
        Write(0, 0xFF, 0x51, 3, 240000 >> 16, 240000 >> 8 & 255, 240000 & 255);
        foreach (var (at, message) in events.OrderBy(e => e.At)) Write(at, message);
        Write(last, 0xFF, 0x2F, 0);

        string midi = Path.GetTempFileName(), raw = Path.GetTempFileName();
        try
        {
            using (var file = new BinaryWriter(File.Create(midi), Encoding.ASCII))
            {
                file.Write("MThd\0\0\0\x06\0\0\0\x01"u8);
                file.Write([960 >> 8, 960 & 255]);
                file.Write("MTrk"u8);
                file.Write(System.Buffers.Binary.BinaryPrimitives.ReverseEndianness((int)track.Length));
                file.Write(track.ToArray());
            }
            const string settings = "-o synth.midi-bank-select=mma -o synth.dynamic-sample-loading=1";
            Wave.Run("fluidsynth", $"-ni -q -R 0 -C 0 -g 1 -r {Wave.Rate} {settings} -T raw -O float -F {raw} {soundFont} {midi}");
            var stereo = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(raw));
            var sound = new float[stereo.Length / 2];
            for (int i = 0; i < sound.Length; i++) sound[i] = (stereo[2 * i] + stereo[2 * i + 1]) / 2;
            return sound;
        }
        finally
        {
            File.Delete(midi);
            File.Delete(raw);
        }
    }
}
