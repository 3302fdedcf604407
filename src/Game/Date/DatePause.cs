namespace Zelva.Game;

/// <summary>Pauses the date and plays its music, which pauses, too.</summary>
public sealed class DatePause : Component
{
    public required OnBeatMusicController Music { get; init; }
    public required GameObject Menu { get; init; }

    /// <summary>Whether the menu may open: not after the date, nor while the host speaks.</summary>
    public Func<bool> MayOpen = () => true;

    /// <summary>Whether the date has started, so that losing the focus opens the menu.</summary>
    public Func<bool> HasBegun = () => false;

    /// <summary>Music before the round and in rehearsals. The round has its own, timed by the clock.</summary>
    Voice? plainMusic;
    double resumedAt = double.MinValue;

    public bool IsPaused => Stage.Time.Scale == 0;

    /// <summary>Stops everything except the host and the menus.</summary>
    public void Pause() => Set(paused: true);
    public void Resume()
    {
        resumedAt = Stage.Time.RealNow;
        Set(paused: false);
    }

    void Set(bool paused)
    {
        Stage.Time.Scale = paused ? 0 : 1;
        if (plainMusic is not null) plainMusic.Paused = paused;
        else if (paused) Music.Pause();
        else Music.Unpause();
        Stage.Audio.Bus("SFXPausableBus").Paused = paused;
    }

    public void OpenMenu()
    {
        if (IsPaused || !MayOpen()) return;
        Menu.SetActive(true);
        Pause();
    }

    public void CloseMenu()
    {
        Menu.SetActive(false);
        Resume();
    }

    void OnInputReceived(InputKind notice)
    {
        // The round must not run on behind another window.
        if (notice is InputKind.Minimised or InputKind.FocusLost && HasBegun()) OpenMenu();
    }

    void OnUnusedKey(KeyPress press)
    {
        if (press is not { Key: Key.Escape or Key.Space or Key.Enter, Repeat: false }) return;
        if (Menu.IsActive) CloseMenu();
        // The same key may just have closed the shop.
        else if (press.Key == Key.Escape && HasBegun() && Stage.Time.RealNow > resumedAt) OpenMenu();
    }

    // ---- music ----

    public void PlayPlain(string name) => plainMusic = Stage.Audio.Play(name);

    /// <summary>Seeks so that it ends with the clock.</summary>
    public void PlayRound(float timeLeft)
    {
        plainMusic = null;
        Music.Play("music_full", 90 - timeLeft);
    }

    public void StopMusic(float seconds)
    {
        if (plainMusic is not null) plainMusic.Stop(seconds);
        else Music.Stop();
    }

    protected override void OnEnabled()
    {
        Stage.InputReceived += OnInputReceived;
        Stage.Keyboard.Unused += OnUnusedKey;
    }

    /// <summary>Stops the music and ends a pause, as both would outlast the scene.</summary>
    protected override void OnDisabled()
    {
        Stage.InputReceived -= OnInputReceived;
        Stage.Keyboard.Unused -= OnUnusedKey;
        plainMusic?.Stop(.3);
        if (!IsPaused) return;
        Stage.Time.Scale = 1;
        Stage.Audio.Bus("SFXPausableBus").Paused = false;
    }
}
