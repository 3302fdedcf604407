namespace Zelva.Engine;

/// <summary>
/// A sound output that takes samples from the mixer. All calls of <see cref="SoundDeviceThread"/>, from a single thread, may block
/// for as long as the sound server hangs.
/// </summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>Whether it has taken samples within the last half second. Thread-safe, and never blocks.</summary>
    bool IsPlaying { get; }

    /// <summary>Opens it, or opens it again if it was lost. Called every few seconds.</summary>
    void Reconnect();
}

/// <summary>
/// Thread that opens, checks and closes the sound device, so that a hanging sound server never stops the picture. While a call
/// blocks, no other begins.
/// </summary>
sealed class SoundDeviceThread : IDisposable
{
    /// <summary>Longest wait for the device to close, in milliseconds. The program's end also ends a thread that still hangs.</summary>
    const int patience = 500;

    readonly ISoundDevice device;
    readonly AutoResetEvent wake = new(false);
    readonly Thread thread;
    volatile bool isClosing;

    public SoundDeviceThread(ISoundDevice device)
    {
        this.device = device;
        thread = new(Work) { IsBackground = true, Name = "Sound device" };
        thread.Start();
    }

    public bool IsPlaying => device.IsPlaying;

    /// <summary>Reopens a lost device in the background.</summary>
    public void Check() => wake.Set();

    void Work()
    {
        while (!isClosing)
        {
            device.Reconnect();
            wake.WaitOne();
        }
        device.Dispose();
    }

    public void Dispose()
    {
        isClosing = true;
        wake.Set();
        thread.Join(patience);
    }
}
