using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zelva.Engine;

/// <summary>The machine's sound output, which asks the mixer for more whenever it runs low.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    readonly Mixer mixer;
    readonly float[] block = new float[2048];
    GCHandle self;
    SDL_AudioStream* stream;

    SoundDevice(Mixer mixer) => this.mixer = mixer;

    /// <summary>Null without a sound device.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        mixer.Render(new float[2]); // compiles it before the device waits for it
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        // A device buffer of 43 ms: shorter ones let garbage collections be heard.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var device = new SoundDevice(mixer);
        device.self = GCHandle.Alloc(device);
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(device.self));
        if (device.stream == null)
        {
            device.Dispose();
            return null;
        }
        SDL_ResumeAudioStreamDevice(device.stream);
        return device;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int bytes, int total)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        for (int floats = bytes / sizeof(float); floats > 0; floats -= device.block.Length)
        {
            var part = device.block.AsSpan(0, Math.Min(floats, device.block.Length));
            device.mixer.Render(part);
            fixed (float* data = part) SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }

    public void Dispose()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated) self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
