namespace Zelva.Engine.Tests;

/// <summary>Everything here runs on the mixer's own exact clock, without a device.</summary>
public class MixerTests
{
    readonly Mixer mixer = new();
    readonly Bus bus;

    public MixerTests() => bus = mixer.AddBus("MusicBus");

    /// <summary>The level encodes the frame number, so the output shows which frame was played when.</summary>
    static Clip Counting(int seconds) => new("counting", [.. Enumerable.Range(0, seconds * Mixer.Rate).Select(i => (short)(100 + i / 16))]);
    static Clip Flat(double seconds, short level) => new("flat", [.. Enumerable.Repeat(level, (int)(seconds * Mixer.Rate))]);

    float[] Play(int frames, int step = 512)
    {
        var all = new float[frames * 2];
        for (int at = 0; at < frames; at += step)
        {
            mixer.Render(all.AsSpan(at * 2, Math.Min(step, frames - at) * 2));
            mixer.Update();
        }
        return [.. Enumerable.Range(0, frames).Select(i => all[i * 2] * 32768)];
    }

    [Theory]
    [InlineData(512)]
    [InlineData(1000)]
    [InlineData(17)]
    public void Fills_take_the_musics_place_to_the_frame(int step)
    {
        var music = mixer.Play(Counting(10), bus);
        Play(60000, step);
        music.Fill([Flat(1, 1000), Flat(.5, 2000)], thenFrom: 1); // 72,000 frames, then on from 48,000
        var x = Play(172000, step);

        Assert.All(Enumerable.Range(300, 47000), i => Assert.Equal(1000, x[i], .01f));
        Assert.All(Enumerable.Range(48256, 23000), i => Assert.Equal(2000, x[i], .01f));
        Assert.All(Enumerable.Range(72000, 100000), i => Assert.Equal(100 + (i - 24000) / 16, x[i], 1.01f));
        Assert.Equal(148000.0 / Mixer.Rate, music.Position);
    }

    [Fact]
    public void A_pause_within_a_fill_keeps_its_length()
    {
        var music = mixer.Play(Counting(10), bus);
        Play(24000);
        music.Fill([Flat(1, 1000)], thenFrom: 0);
        Play(24000, 480);
        bus.Paused = true;
        Play(50000, 480);
        Assert.True(music.IsFilling);
        bus.Paused = false;
        Play(24000, 480);
        Assert.InRange(music.Position * Mixer.Rate, 0, 600); // fading in and out of the pause took 5 ms each
    }

    [Fact]
    public void Nothing_clicks()
    {
        var voice = mixer.Play(Flat(20, 10000), bus, loop: true);
        Play(1000);
        float worst = 0, last = 10000;
        var levels = new List<int>();
        void Go(int frames)
        {
            foreach (float x in Play(frames, 441)) (worst, last) = (Math.Max(worst, Math.Abs(x - last)), x);
            levels.Add((int)MathF.Round(last / 100));
        }

        bus.Paused = true; Go(3000);
        bus.Paused = false; Go(3000);
        voice.Position = 3; Go(3000);
        voice.Paused = true; Go(3000);
        voice.Paused = false; Go(3000);
        bus.Fade(.5f, .1); Go(10000);
        bus.Volume = 1; Go(3000);
        voice.Stop(); Go(3000);

        Assert.Equal([0, 100, 100, 0, 100, 50, 100, 0], levels);
        Assert.True(worst < 41, $"a step of {worst} where the level is 10000");
        Assert.True(voice.HasEnded);
    }

    [Fact]
    public void Long_music_dies_away_where_it_breaks_off()
    {
        var music = mixer.Play(new Audio(ContentFolder.Find().PathOf("Sounds")).Pick("yay_or_nay_music")!, bus);
        mixer.Tap = (_, _) => { };          // waits until it is decoded
        float last;
        while (MathF.Abs(last = Play(64, 64)[^1]) < 2000) { }
        mixer.Tap = null;
        music.Position = 20;
        Assert.Equal(last, Play(64, 64)[0], 500f);
    }

    [Fact]
    public void Delay_volume_pitch_and_the_notice_of_the_end()
    {
        int ended = 0;
        mixer.Play(Flat(1, 8000), bus, volume: .5f, pitch: 2, delay: .25).Ended = () => ended++;
        var x = Play(48000, 100);
        Assert.Equal([0, 4000, 4000, 0], [x[11999], x[12000], x[35999], x[36000]]);
        Assert.Equal(1, ended);

        for (int i = 0; i < 40; i++) mixer.Play(Flat(1, 30000), bus);
        Assert.All(Play(1000), y => Assert.True(y < 32768));
    }

    /// <summary>A streamed clip loses no frame where its parts join, where it loops, and where it goes back a bar.</summary>
    [Fact]
    public void Long_music_plays_as_it_was_recorded()
    {
        string path = Directory.GetFiles(ContentFolder.Find().PathOf("Sounds"), "music_intensity_6.loop.ogg", SearchOption.AllDirectories)[0];
        using var file = new NVorbis.VorbisReader(path);
        int length = (int)file.TotalSamples, settled = 300;         // going back, it fades over 5 ms
        var recorded = new float[length * 2];
        for (int at = 0, n; (n = file.ReadSamples(recorded, at, recorded.Length - at)) > 0;) at += n;

        mixer.Tap = (_, _) => { };          // waits for what is not decoded yet
        var music = mixer.Play(new Clip(path), bus, loop: true);
        var heard = Play(length + 200_000);
        music.Fill([Flat(1, 0)], thenFrom: 2);
        Play(Mixer.Rate);
        heard = [.. heard, .. Play(150_000)];

        const float limited = .7f * 32768;
        bool IsRight(int i)
        {
            int frame = i < length + 200_000 ? i % length : i - (length + 200_000) + 2 * Mixer.Rate;
            float expected = recorded[frame * 2] * 32768;
            return Math.Abs(expected) > limited || Math.Abs(expected - heard[i]) < 3 || i - (length + 200_000) is >= 0 and var since && since < settled;
        }
        Assert.Equal(-1, Array.FindIndex([.. Enumerable.Range(0, heard.Length)], i => !IsRight(i)));
    }

    /// <summary>Its end is inside a decoded part.</summary>
    [Fact]
    public void Long_music_goes_on_elsewhere_and_round()
    {
        mixer.Tap = (_, _) => { };
        var clip = new Audio(ContentFolder.Find().PathOf("Sounds")).Pick("yay_or_nay_music")!;
        var first = mixer.Play(clip, bus, loop: true);
        Play(1000);
        first.Stop();
        first.Prefetch(63);
        Play(1000);
        mixer.Play(clip, bus, loop: true).Position = 63;
        Assert.All(Play(6 * Mixer.Rate).Chunk(Mixer.Rate / 4), part => Assert.Contains(part, x => MathF.Abs(x) > 50));
    }

    /// <summary>Even if a part for the next voice is already prefetched.</summary>
    [Fact]
    public void Long_music_fades_to_its_end()
    {
        var music = mixer.Play(new Audio(ContentFolder.Find().PathOf("Sounds")).Pick("yay_or_nay_music")!, bus);
        mixer.Tap = (_, _) => { };          // waits for the decoder
        Play(Mixer.Rate);
        music.Stop(3);
        music.Prefetch(40);
        Assert.All(Play(28 * Mixer.Rate / 10).Chunk(Mixer.Rate / 5), part => Assert.Contains(part, x => MathF.Abs(x) > 50));
    }

    /// <summary>Decoding takes time, but the beginning must not be cut off.</summary>
    [Theory]
    [InlineData("music_fill_1.1")]
    [InlineData("music_pregame_loop.loop")]     // decoded part by part
    public void A_sound_begins_with_its_first_sample_or_not_at_all(string name)
    {
        string path = ContentFolder.Find().PathOf($"Sounds/MusicBus/{name}.ogg");
        using var file = new NVorbis.VorbisReader(path);
        var recorded = new float[20000];
        file.ReadSamples(recorded, 0, recorded.Length);

        int ended = 0;
        var unheard = mixer.Play(new Clip(path), bus);
        unheard.Ended = () => ended++;
        unheard.Stop();
        var voice = mixer.Play(new Clip(path), bus);
        float[] heard;
        do heard = Play(256); while (voice.Position == 0);
        heard = [.. heard, .. Play(9000)];
        Assert.All(heard, (x, i) => Assert.Equal(recorded[i * 2] * 32768, x, 2f));
        Assert.Equal(1, ended);
    }

    [Fact]
    public void What_fills_the_musics_place_keeps_to_its_clock_while_it_is_decoded()
    {
        var music = mixer.Play(Counting(10), bus);
        music.Fill([new Clip(ContentFolder.Find().PathOf("Sounds/MusicBus/music_fill_1.1.ogg"))], thenFrom: 1);
        Play(3 * Mixer.Rate);
        Assert.Equal(2, music.Position);
    }

    [Fact]
    public void A_prepared_fill_is_heard_from_its_first_beat_each_time()
    {
        var audio = new Audio(ContentFolder.Find().PathOf("Sounds")) { IsHeard = true };
        audio.Prepare("music_fill_beat");
        var music = mixer.Play(Flat(20, 0), bus);
        for (int time = 0; time < 3; time++)
        {
            music.Fill([audio.Pick("music_fill_beat")!], thenFrom: 1);
            Assert.Contains(Play(2000), x => MathF.Abs(x) > 500);
            Play(Mixer.Rate);
            mixer.Play(Flat(60, 0), bus).Stop();            // more than the mixer keeps decoded
            GC.Collect();
        }
    }

    [Fact]
    public void A_file_is_as_long_as_its_decoder_says()
    {
        foreach (string path in Directory.GetFiles(ContentFolder.Find().PathOf("Sounds"), "*.ogg", SearchOption.AllDirectories))
        {
            using var file = new NVorbis.VorbisReader(path);
            Assert.Equal((path, (double)file.TotalSamples / Mixer.Rate), (path, new Clip(path).Seconds));
        }
    }
}
