namespace Zelva.Game;

// Full pauses, and the music, which must know of them.
partial class DateController
{
    /// <summary>Before the round and in the rehearsals; the round has its own music, which ends with the clock.</summary>
    Voice? musicSound;
    bool playTutorialMusic;

    bool IsPaused => Stage.Time.Scale == 0;

    /// <summary>Stops everything except the host and the menus.</summary>
    public void Pause() => SetPaused(true);
    public void ResumeFromPause() => SetPaused(false);

    void SetPaused(bool paused)
    {
        Stage.Time.Scale = paused ? 0 : 1;
        if (musicSound is not null) musicSound.Paused = paused;
        else if (paused) musicController.Pause();
        else musicController.Unpause();
        Stage.Audio.Bus("SFXPausableBus").Paused = paused;
    }

    /// <summary>Whoever leaves the date during a pause must not stop the next scene.</summary>
    void LiftPause()
    {
        Stage.Time.Scale = 1;
        Stage.Audio.Bus("SFXPausableBus").Paused = false;
    }

    public void ResumeFromTutorial()
    {
        ResumeFromPause();
        ProcessNextAction();
    }

    /// <summary>Not while the host speaks: she waits for the player anyway.</summary>
    public void ShowPauseScreen()
    {
        if (IsPaused || isOver || Top.Instance.IsZelvaMessageOpen()) return;
        pauseMenuRT.SetActive(true);
        Pause();
    }

    public void ResumeFromPauseScreen()
    {
        pauseMenuRT.SetActive(false);
        ResumeFromPause();
    }

    /// <summary>From the press on the date button on: the clock may start while nobody can see it.</summary>
    void OnNotice(InputKind notice)
    {
        if (notice == InputKind.Minimised && clientCharacter is not null) ShowPauseScreen();
    }

    /// <summary>The round's music is started so far in that it ends with the clock.</summary>
    void PlayMusic()
    {
        musicSound = playTutorialMusic ? Stage.Audio.Play("music_intensity_1") : null;
        if (!playTutorialMusic) musicController.Play("music_full", Math.Max(0, 90 - rondivo.timeLeft));
    }

    void StopMusic()
    {
        if (musicSound is not null) musicSound.Stop(2.5);
        else musicController.Stop();
    }

    public void CancelGameOver()
    {
        playingGame = true;
        PlayMusic();
    }
}
