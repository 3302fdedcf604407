namespace Zelva.Game;

/// <summary>
/// Plays the date's music so that it ends with the date's clock. While the clock is paused, drum fills cover the time; then the
/// track resumes at the start of its bar, and is back at its position when the clock goes on. For a date longer than the track, the
/// opening is repeated.
/// </summary>
public sealed class OnBeatMusicController : Component
{
    public enum PauseState { None, Fill, WaitForStartPosition }

    public Action? onResume, onFinish;

    // Seconds, as in "music_full".
    public float barDuration = 2, openingDuration = 32, tailDuration = 1, minFillDuration = .5f;
    public Clip[] fillAudioClipArray = [];
    public string musicRestartSFXName = "music_restart";

    Voice? musicSound;
    float startOffset, musicPositionBeforePause;
    int openingsLeft;
    bool paused;

    static Audio Audio => GameContext.Current.Audio;

    public PauseState pauseState { get; private set; }
    public bool isPlaying => musicSound is { IsPlaying: true };
    public bool isPaused => paused;

    /// <summary>Seconds of music since its start.</summary>
    public float elapsed => musicSound is { } music ? (float)music.Position - openingsLeft * openingDuration - startOffset : 0;

    protected override void OnAwake()
    {
        Audio.Prepare("music_full", from: 30);
        if (fillAudioClipArray.Length > 0) return;
        string[] fills = ["music_fill_beat", "music_fill_half", "music_fill_1", "music_fill_2", "music_fill_4"];
        fillAudioClipArray = [.. fills.Select(Audio.Pick).OfType<Clip>()];
    }

    /// <summary>Volume of the music, below the voices.</summary>
    const float underVoices = .78f;

    /// <param name="startOffset">Seconds into the track; below 0 its opening repeats.</param>
    public void Play(string musicName, float startOffset)
    {
        this.startOffset = startOffset;
        if (isPlaying || Audio.Play(musicName, underVoices) is not { } music) return;
        musicSound = music;
        music.Position = PlaceInTrack(startOffset);
        music.Ended = () =>
        {
            if (musicSound != music) return;
            musicSound = null;
            if (IsAlive) onFinish?.Invoke();
        };
        DebugUtils.Log("Music plays for ", EndOf(music) - startOffset, " s");
    }

    /// <summary>Where the date's clock ends; applause follows.</summary>
    float EndOf(Voice music) => (float)music.Clip.Seconds - tailDuration;

    /// <summary>Maps a time before the track's start into a repeated opening.</summary>
    float PlaceInTrack(float position)
    {
        openingsLeft = Math.Max(0, (int)MathF.Ceiling(-position / openingDuration));
        return position + openingsLeft * openingDuration;
    }

    public void Stop()
    {
        StopRoutines();
        pauseState = PauseState.None;
        var music = musicSound;
        musicSound = null;
        music?.Stop(.3);
    }

    /// <summary>Pauses the music, or its drum fills.</summary>
    public void Pause() => SetPaused(true);
    public void Unpause() => SetPaused(false);

    void SetPaused(bool value)
    {
        paused = value;
        if (musicSound is { } music) music.Paused = value;
    }

    /// <summary>Call it when the date's clock stops. Returns the seconds until the music is back at its position.</summary>
    public float PauseForSeconds(float timeRemaining, float targetPauseDuration)
    {
        if (musicSound is not { } music) return targetPauseDuration;

        float position = PlaceInTrack(EndOf(music) - timeRemaining), intoBar = position % barDuration;
        musicPositionBeforePause = position;

        var fills = new List<Clip>();
        float filled = 0;
        for (float left = Math.Max(targetPauseDuration - intoBar, minFillDuration); left > 0;)
        {
            if (GetBestFillClip(left) is not { } best) break;
            // A fill's sound group may hold several of the same length.
            fills.Add(Audio.Pick(best.Name) ?? best);
            filled += (float)best.Seconds;
            left -= (float)best.Seconds;
        }
        music.Fill(fills, thenFrom: MathF.Floor(position / barDuration) * barDuration);
        pauseState = PauseState.Fill;
        return intoBar + filled;
    }

    /// <summary>Resumes the music early, when the date does.</summary>
    public void EndPause()
    {
        if (pauseState != PauseState.None) musicSound?.Fill([], thenFrom: musicPositionBeforePause);
    }

    /// <summary>Clip of the nearest length; the first of several.</summary>
    public Clip? GetBestFillClip(float timeToFill) =>
        fillAudioClipArray.Where(clip => clip.Seconds > 0).MinBy(clip => Math.Abs((float)clip.Seconds - timeToFill));

    public float GetFillClipDurationByName(string name) =>
        (float)(Array.Find(fillAudioClipArray, clip => clip.Name == name)?.Seconds ?? 0);

    protected override void LateUpdate()
    {
        if (paused) return;
        if (pauseState != PauseState.None) UpdatePause();
        else if (openingsLeft > 0 && musicSound is { } music && music.Position >= openingDuration)
        {
            music.Position -= openingDuration;
            openingsLeft--;
        }
    }

    void UpdatePause()
    {
        if (pauseState == PauseState.Fill && musicSound is not { IsFilling: true })
        {
            if (musicRestartSFXName != "") Audio.Play(musicRestartSFXName);
            pauseState = PauseState.WaitForStartPosition;
        }
        // Without music the pause ends at once, as the date must go on.
        if (pauseState != PauseState.WaitForStartPosition || musicSound is { } music && music.Position < musicPositionBeforePause) return;
        pauseState = PauseState.None;
        onResume?.Invoke();
    }

    protected override void OnDestroyed() => Stop();
}
