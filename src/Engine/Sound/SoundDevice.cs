using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zelva.Engine;

/// <summary>The machine's sound output, which asks the mixer for more whenever it runs low.</summary>
sealed unsafe class SoundDevice : ISoundDevice
{
    /// <summary>Milliseconds without a request for samples, after which the device counts as silent, and as stuck.</summary>
    const int silent = 500, stuck = 2500;

    /// <summary>Milliseconds until a machine without sound is searched for a sound server again.</summary>
    const int nextSearch = 30_000;

    readonly Mixer mixer;
    readonly float[] block = new float[2048];
    readonly GCHandle self;
    SDL_AudioStream* stream;
    bool isStarted, hadOutput;
    long lastFed = Environment.TickCount64;     // from the start, so that the first sounds wait until it is open
    long lastOpened;

    public SoundDevice(Mixer mixer)
    {
        this.mixer = mixer;
        mixer.Render(new float[2]); // compiles it before the device waits for it
        self = GCHandle.Alloc(this);
    }

    public bool IsPlaying => Since(Volatile.Read(ref lastFed)) < silent;

    static long Since(long time) => Environment.TickCount64 - time;

    /// <summary>Whether the machine has any output, such as speakers or headphones.</summary>
    static bool HasOutput
    {
        get
        {
            using var outputs = SDL_GetAudioPlaybackDevices();
            return outputs is { Count: > 0 };
        }
    }

    void Open()
    {
        SoundSystemLock.Change(() => isStarted = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
        lastOpened = Environment.TickCount64;
        if (!isStarted) return;
        // A device buffer of 43 ms: shorter ones let garbage collections be heard.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        hadOutput = HasOutput;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null) return;
        // Keeps to this sound system: while its server restarts, SDL would choose another.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        Volatile.Write(ref lastFed, Environment.TickCount64);
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>
    /// Also opens it again after the only output was unplugged or connected, or the sound server has restarted. SDL itself only
    /// changes from one output to another.
    /// </summary>
    public void Reconnect()
    {
        bool isStuck = stream != null ? Since(lastFed) > stuck : Since(lastOpened) > nextSearch;
        if (isStarted && !isStuck && HasOutput == hadOutput) return;
        Close();
        Open();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int bytes, int total)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        Volatile.Write(ref device.lastFed, Environment.TickCount64);
        for (int floats = bytes / sizeof(float); floats > 0; floats -= device.block.Length)
        {
            var part = device.block.AsSpan(0, Math.Min(floats, device.block.Length));
            device.mixer.Render(part);
            fixed (float* data = part) SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }

    void Close()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (isStarted) SoundSystemLock.Change(() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
        isStarted = false;
    }

    public void Dispose()
    {
        Close();
        self.Free();
    }
}
