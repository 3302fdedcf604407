namespace Zelva.Game;

/// <summary>Adaptive music: switches between loops of different intensity when a segment ends.</summary>
public sealed class DynamicAudioController : Component
{
    public readonly record struct IntensityClipNamePair(int minIntensity, string clipName);

    public Action<string>? onAudioChanged;

    /// <summary>In rising order.</summary>
    public IntensityClipNamePair[] intensityClipArray = [];
    public float segmentDuration = 2, volume = 1;

    int currentIntensity, nextIntensity;
    Voice? currentSound;

    /// <summary>Clip of the next segment; empty if nothing changes.</summary>
    public string NextClipName { get; private set; } = "";

    public void ChangeIntensity(int intensity)
    {
        if (intensityClipArray.Length == 0) return;
        int passed = Array.FindIndex(intensityClipArray, pair => pair.minIntensity > intensity);
        var chosen = intensityClipArray[passed < 0 ? ^1 : Math.Max(passed - 1, 0)];
        if (passed == 0 || chosen.clipName == "") chosen = new(-1, intensityClipArray[^1].clipName);

        if (currentSound is null)
        {
            (currentIntensity, NextClipName) = (chosen.minIntensity, "");
            currentSound = GameContext.Current.Audio.Play(chosen.clipName, volume);
            onAudioChanged?.Invoke(chosen.clipName);
            return;
        }
        // If the current clip is chosen again, a change that waits for the end of the segment is cancelled.
        (NextClipName, nextIntensity) = (chosen.minIntensity == currentIntensity ? "" : chosen.clipName, chosen.minIntensity);
        Update();
    }

    protected override void Update()
    {
        if (currentSound is not { } sound) return;
        sound.Volume = volume;
        float into = (float)(sound.Position % segmentDuration);
        if (NextClipName == "" || !MathToolbox.Approx(into, 0, .1f)) return;

        string name = NextClipName;
        sound.Stop();
        currentSound = GameContext.Current.Audio.Play(name, volume);
        if (currentSound is { } next) next.Position = into;
        (currentIntensity, NextClipName) = (nextIntensity, "");
        onAudioChanged?.Invoke(name);
    }

    public void Stop()
    {
        currentSound?.Stop();
        currentSound = null;
    }

    public void Pause() => SetPaused(true);
    public void Unpause() => SetPaused(false);

    void SetPaused(bool value)
    {
        if (currentSound is { } sound) sound.Paused = value;
    }

    protected override void OnDestroyed() => Stop();
}
