using System.Runtime.InteropServices;
using System.Text;

namespace Zelva.Sounds;

/// <summary>
/// Music written as text, played by fluidsynth with the free FluidR3 soundfont. Chords are given bar by bar ("F^7 | Gm7 C7 | ...");
/// patterns have one character a step and repeat every bar. All patterns take X (strong), x, o (soft) and . (nothing).
/// </summary>
sealed class Song(double beatsPerMinute, string chords, int beats = 4, double swing = .5)
{
    const int Tick = 480; // a quarter note
    const string SoundFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    readonly string[][] bars = [.. chords.Split('|').Select(b => b.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
    readonly List<(int At, byte[] Message)> events = [];
    readonly Random random = new(7);
    int channel = -1;

    public double BarSeconds => beats * 60 / beatsPerMinute;
    public double Seconds => bars.Length * BarSeconds;
    int Bar => beats * Tick;

    /// <summary>A new player: General MIDI instrument from 0, volume to 127, place from 0 (left) to 127, share of reverb.</summary>
    void Player(int instrument, int volume, int pan, int reverb = 40)
    {
        if (++channel == 9) channel++; // the drums' own
        Send(0, 0xC0 | channel, instrument);
        Controls(channel, volume, pan, reverb);
    }

    void Controls(int on, int volume, int pan, int reverb)
    {
        foreach (var (control, value) in new[] { (7, volume), (10, pan), (91, reverb), (93, 0) }) Send(0, 0xB0 | on, control, value);
    }

    void Send(int at, params int[] message) => events.Add((at, [.. message.Select(x => (byte)x)]));

    void Note(int on, double at, double length, int key, double strength)
    {
        (at, double end) = (Swung(at), Swung(at + length));
        if (on != 9) at = Math.Max(at + random.Next(-4, 5), 0); // players are not machines
        int velocity = (int)Math.Clamp(strength * 127 + random.Next(-5, 6), 1, 127);
        Send((int)at, 0x90 | on, key, velocity);
        Send((int)Math.Max(end - 1, at + 1), 0x80 | on, key, 0);
    }

    /// <summary>Moves the second eighth of each beat: 0.5 is straight, 0.66 a full swing.</summary>
    double Swung(double tick)
    {
        double beat = Math.Floor(tick / Tick), part = tick / Tick - beat;
        return (beat + (part < .5 ? part * 2 * swing : swing + (part - .5) * 2 * (1 - swing))) * Tick;
    }

    static double Strength(char step) => step switch { 'X' => .92, 'x' => .72, 'o' => .42, _ => 0 };

    IEnumerable<(double At, double Step, char Sign, int Bar)> Steps(string pattern, int from, int to)
    {
        double step = (double)Bar / pattern.Length;
        for (int bar = from; bar < Math.Min(to, bars.Length); bar++)
            for (int i = 0; i < pattern.Length; i++)
                if (pattern[i] != '.') yield return (bar * Bar + i * step, step, pattern[i], bar);
    }

    string ChordAt(double tick, int bar) => bars[bar][(int)((tick - bar * Bar) * bars[bar].Length / Bar)];

    /// <summary>The chord's notes, each put into the octave above the lowest key, which leads the voices smoothly.</summary>
    public Song Chords(int instrument, string pattern, int lowest = 55, double length = 1, int volume = 80, int pan = 40, int from = 0, int to = 999)
    {
        Player(instrument, volume, pan);
        foreach (var (at, step, sign, bar) in Steps(pattern, from, to))
        {
            var (root, tones) = Read(ChordAt(at, bar));
            foreach (int tone in tones) Note(channel, at, step * length, lowest + (root + tone - lowest % 12 + 24) % 12, Strength(sign));
        }
        return this;
    }

    /// <summary>A bass: r the chord's root, 3, 5 and 7 its other notes, 8 the octave.</summary>
    public Song Bass(int instrument, string pattern, double length = 1.5, int volume = 100, int from = 0, int to = 999)
    {
        Player(instrument, volume, 64, 10);
        foreach (var (at, step, sign, bar) in Steps(pattern, from, to))
        {
            var (root, tones) = Read(ChordAt(at, bar));
            int tone = sign switch { 'r' => 0, '3' => tones[1], '5' => tones[2], '7' => tones[^1], _ => 12 };
            Note(channel, at, step * length, 28 + (root + 8) % 12 + tone, sign == 'r' ? .85 : .7);
        }
        return this;
    }

    /// <summary>A tune, bar by bar: notes such as f#5 or bb4, "-" holds on, "." rests, c5+e5 sound together. The notes of a bar share it evenly.</summary>
    public Song Tune(int instrument, string notes, int volume = 100, int pan = 80, int from = 0, int shift = 0, double ring = 0)
    {
        Player(instrument, volume, pan, 60);
        (double At, int[] Keys)? held = null;
        double at = from * Bar, step = 0;
        void End()
        {
            foreach (int key in held?.Keys ?? [])
                Note(channel, held!.Value.At, Math.Max(at - held.Value.At, ring * beatsPerMinute / 60 * Tick), key + shift, held.Value.At % (2 * Tick) == 0 ? .82 : .7);
            held = null;
        }
        foreach (string bar in notes.Split('|'))
        {
            var tokens = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            step = (double)Bar / tokens.Length;
            foreach (string token in tokens)
            {
                if (token != "-") End();
                if (token is not ("-" or ".")) held = (at, [.. token.Split('+').Select(t => Pitch(t[..^1]) + 12 * (t[^1] - '0' + 1))]);
                at += step;
            }
        }
        End();
        return this;
    }

    /// <summary>One drum of General MIDI's kit: 36 bass drum, 38 snare, 37 rim, 42 and 46 hi-hats, 70 maracas, 39 claps...</summary>
    public Song Drum(int key, string pattern, double strength = 1, int from = 0, int to = 999)
    {
        if (key is 42 or 54 or 70) strength *= .8; // the kit's hi-hat and shakers are sharp
        foreach (var (at, step, sign, _) in Steps(pattern, from, to)) Note(9, at, step, key, Strength(sign) * strength);
        return this;
    }

    static int Pitch(string name) => "c d ef g a b".IndexOf(name[0]) + name.Count(c => c == '#') - name.Skip(1).Count(c => c == 'b');

    static (int Root, int[] Tones) Read(string chord)
    {
        int letters = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
        return (Pitch(chord[..letters].ToLower()), chord[letters..] switch
        {
            "" => [0, 4, 7], "m" => [0, 3, 7], "7" => [0, 4, 7, 10], "^7" => [0, 4, 7, 11], "m7" => [0, 3, 7, 10], "m7b5" => [0, 3, 6, 10],
            "6" => [0, 4, 7, 9], "m6" => [0, 3, 7, 9], "9" => [0, 4, 7, 10, 14], "m9" => [0, 3, 7, 10, 14], "o" => [0, 3, 6, 9], "sus" => [0, 5, 7, 10], "5" => [0, 7, 7],
            _ => throw new Exception("unknown chord " + chord),
        });
    }

    /// <summary>A few notes for an effect, one every so many seconds, each ringing on.</summary>
    public static Wave Notes(int instrument, string notes, double step = .1, double tail = .8, double ring = .5)
    {
        int count = notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        return new Song(60 / step, "C", count).Tune(instrument, notes, 110, 64, ring: ring).Once(tail).Mono().Peak(.9);
    }

    /// <summary>The song once, and what rings on after it, fading out.</summary>
    public Wave Once(double tail) => Render(1, tail).Cut(Seconds + tail, tail);

    /// <summary>The song as an endless loop: the second of three rounds, in which the first still rings.</summary>
    public Wave Loop() => Render(3, 0).Loop(Seconds, Seconds);

    Wave Render(int rounds, double tail)
    {
        Controls(9, 100, 64, 30);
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
        int tempo = (int)Math.Round(60e6 / beatsPerMinute);
        Write(0, 0xFF, 0x51, 3, (byte)(tempo >> 16), (byte)(tempo >> 8), (byte)tempo);
        foreach (var (at, message) in Enumerable.Range(0, rounds).SelectMany(r => events.Select(e => (At: e.At + r * bars.Length * Bar, e.Message))).OrderBy(e => e.At))
            Write(at, message);
        Write(rounds * bars.Length * Bar + (int)(tail * beatsPerMinute / 60 * Tick), 0xB0, 1, 0);
        Write(last, 0xFF, 0x2F, 0);

        string midi = Path.GetTempFileName(), raw = Path.GetTempFileName();
        using (var file = new BinaryWriter(File.Create(midi), Encoding.ASCII))
        {
            file.Write("MThd\0\0\0\x06\0\0\0\x01"u8);
            file.Write([Tick >> 8, Tick & 255]);
            file.Write("MTrk"u8);
            file.Write(System.Buffers.Binary.BinaryPrimitives.ReverseEndianness((int)track.Length));
            file.Write(track.ToArray());
        }
        Wave.Run("fluidsynth", $"-ni -q -g 0.5 -r {Wave.Rate} -T raw -O float -F {raw} {SoundFont} {midi}");
        var data = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(raw)).ToArray();
        File.Delete(midi);
        File.Delete(raw);
        return new(data, 2);
    }
}
