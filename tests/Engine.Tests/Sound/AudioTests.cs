namespace Zelva.Engine.Tests;

public class AudioTests
{
    static SoundGroup Group(string name, int variations = 1, double seconds = 1)
    {
        return new(name, "SFXBus", [.. Enumerable.Range(0, variations).Select(Variation)]);

        Func<Clip> Variation(int i) => () => new($"{name} {i}", new short[(int)(seconds * Mixer.Rate)]);
    }

    [Fact]
    public void Without_a_device_time_goes_on()
    {
        var audio = new Audio();
        audio.Add(Group("laugh", 3));
        int ended = 0;
        var voice = audio.Play("laugh")!;
        voice.Ended = () => ended++;
        for (int i = 0; i < 50; i++) audio.Update(.01);
        Assert.Equal(.5, voice.Position, .01);
        Assert.True(audio.IsPlaying("laugh"));
        for (int i = 0; i < 60; i++) audio.Update(.01);
        Assert.False(audio.IsPlaying("laugh"));
        Assert.Equal(1, ended);
        Assert.Null(audio.Play("a sound that nobody made"));
    }

    /// <summary>Its calls block while the sound server hangs.</summary>
    sealed class HangingDevice : ISoundDevice
    {
        public readonly ManualResetEventSlim Server = new();
        public readonly SemaphoreSlim Called = new(0), Opened = new(0), Closed = new(0);

        public bool IsPlaying => false;

        public void Reconnect()
        {
            Called.Release();
            Server.Wait();
            Opened.Release();
        }

        public void Dispose()
        {
            Server.Wait();
            Closed.Release();
        }
    }

    [Fact]
    public void A_hanging_sound_server_stops_neither_the_game_nor_its_end()
    {
        var patience = TimeSpan.FromMinutes(1);
        var device = new HangingDevice();
        var audio = new Audio();
        audio.Add(Group("laugh"));
        audio.OpenDevice(device);
        Assert.True(device.Called.Wait(patience));
        var voice = audio.Play("laugh")!;
        for (int second = 0; second < 20; second++) audio.Update(1);
        Assert.True(voice.HasEnded);
        Assert.Equal(0, device.Called.CurrentCount);        // only one call hangs

        device.Server.Set();
        Assert.True(device.Opened.Wait(patience));
        Assert.True(device.Opened.Wait(patience), "it is not checked again");

        device.Server.Reset();
        audio.Dispose();
        Assert.Equal(0, device.Closed.CurrentCount);
        device.Server.Set();
        Assert.True(device.Closed.Wait(patience));
    }

    [Fact]
    public void A_minimised_window_is_silent()
    {
        using var stage = EmptyStage.Stage();
        stage.Audio.Add(new("music", "MusicBus", [() => new("music", [.. Enumerable.Repeat((short)9000, Mixer.Rate)])], loops: true));
        stage.Audio.IsHeard = true;
        stage.Audio.Play("music");
        float Loudness()
        {
            var mix = new float[Mixer.Rate];
            stage.Audio.Mixer.Render(mix);
            return mix[^1];
        }
        Assert.True(Loudness() > .2f);
        stage.HandleInput(new(InputKind.Minimised), new(432, 768));
        Assert.Equal(0, Loudness());
        stage.HandleInput(new(InputKind.Restored), new(432, 768));
        Assert.True(Loudness() > .2f);
    }

    [Fact]
    public void Variations_never_repeat_at_once_and_a_group_stops_as_one()
    {
        var audio = new Audio();
        audio.Add(Group("laugh", 3));
        var voices = Enumerable.Range(0, 40).Select(_ => audio.Play("laugh")!).ToList();
        Assert.All(voices.Zip(voices.Skip(1)), pair => Assert.NotEqual(pair.First.Clip.Name, pair.Second.Clip.Name));
        Assert.Equal(3, voices.DistinctBy(v => v.Clip.Name).Count());

        audio.Stop("laugh", fadeSeconds: .2);
        Assert.False(audio.IsPlaying("laugh"));
        audio.Update(.3);
        Assert.All(voices, v => Assert.True(v.HasEnded));
    }
}
