/*
 * Runs one music track beside a countdown, to hear how the music bridges a pause in the game. Play
 * starts both; Update then copies the music's position to the page and counts gameTimeLeft down. A
 * bonus button, or the chosen test second, calls HandleGameplayPause, which halts the countdown
 * and asks the music controller to cover the pause. The controller calls OnMusicControllerResume
 * when the countdown may go on, and its onFinish leads to the same reset as the Stop button.
 */
using System.Numerics;

namespace Zelva.Staff;

/// <summary>Tests a date's music against a clock like the date's. Extra time pauses the clock, and drum fills cover the pause.</summary>
public sealed class AudioTestingFullTrack : StaffScene
{
    const string track = "music_full", rewind3secsSFXName = "time_added", rewind10secsSFXName = "insight_mode_activate";
    const float trackLength = 90;

    Label timerText = null!, gameTimeText = null!;
    TicketButton stopButton = null!, playButton = null!, pauseButton = null!, rewind3SecsButton = null!, rewind10SecsButton = null!;
    ProgressBar playbackSlider = null!;
    OnBeatMusicController musicController = null!;
    /// <summary>
    /// gameDuration is the length set on the page, and gameTimeLeft takes it over at the start of a
    /// run. A new length during a run changes the progress bar at once, but the countdown only at
    /// the next start.
    /// </summary>
    float gameDuration = 60, gameTimeLeft;
    readonly float pauseDuration = 4;
    int timeToTest = -1;
    /// <summary>
    /// gamePaused halts the countdown alone, while the controller's isPaused, set by the Pause
    /// button, makes Update skip everything. testTimeChecked keeps the automatic pause to one per
    /// run.
    /// </summary>
    bool gamePaused, testTimeChecked;

    protected override void Build(GameObject page)
    {
        musicController = page.Add(new OnBeatMusicController { onResume = OnMusicControllerResume });
        musicController.onFinish = StopButtonPressed;
        var rows = page.Area.Rows(height: 46, gap: 12);
        gameTimeText = page.Caption(rows.Next(90), "", TextStyles.Display(72).Centred());
        timerText = page.Caption(rows.Next(26), "", TextStyles.Caption.Centred());
        playbackSlider = page.Place(rows.Next(24), new ProgressBar());
        var buttons = rows.Next(50).Columns(2, gap: 10);
        stopButton = page.Press(buttons[1], "Stop", StopButtonPressed);
        pauseButton = page.Press(buttons[0], "Pause", PauseButtonPressed);
        playButton = page.Press(buttons[0], "Play", PlayButtonPressed, isMain: true);
        buttons = rows.Next(50).Columns(2, gap: 10);
        rewind3SecsButton = page.Press(buttons[0], "3 seconds", Rewind3SecsButtonPressed);
        rewind10SecsButton = page.Press(buttons[1], "10 seconds", Rewind10SecsButtonPressed);
        // At least 1, because Update divides by this length.
        page.Number(rows.Next(38), "Length of the date", (int)gameDuration, seconds => gameDuration = Math.Max(1, seconds));
        page.Number(rows.Next(38), "Pause by itself at second (-1: never)", timeToTest, second => timeToTest = second);
        // Brings the page into its idle state, which needs all the controls above to exist.
        StopButtonPressed();
    }

    void StopButtonPressed()
    {
        musicController.Stop();
        ShowPlaying(false);
        rewind3SecsButton.Owner.SetActive(false);
        rewind10SecsButton.Owner.SetActive(false);
        stopButton.Owner.SetActive(false);
        playbackSlider.Value = 0;
        gamePaused = testTimeChecked = false;
        gameTimeText.Color = null;
        UpdateTextForNotPlaying();
    }

    void UpdateTextForNotPlaying() => (timerText.Text, gameTimeText.Text) = ("Not Playing", "0");

    void PlayButtonPressed()
    {
        // Still playing means that the Pause button was used, so the run goes on with its
        // countdown untouched.
        if (musicController.isPlaying) musicController.Unpause();
        else
        {
            gameTimeLeft = gameDuration;
            musicController.Unpause();
            // Passes the part of the track that the date has no time for: 90 - 60 = 30 for a date
            // of 60 seconds, and 0 for one of 90 or more.
            musicController.Play(track, Math.Max(trackLength - gameDuration, 0));
            stopButton.Owner.SetActive(true);
            ShowBonusButtons(true);
        }
        ShowPlaying(true);
    }

    void PauseButtonPressed()
    {
        musicController.Pause();
        ShowPlaying(false);
    }

    void ShowPlaying(bool playing)
    {
        playButton.Owner.SetActive(!playing);
        pauseButton.Owner.SetActive(playing);
    }

    void ShowBonusButtons(bool visible)
    {
        rewind3SecsButton.Owner.SetActive(visible);
        rewind10SecsButton.Owner.SetActive(visible);
    }

    /// <summary>
    /// Halts the countdown but adds nothing to it, whereas the 10 second bonus also raises
    /// gameTimeLeft.
    /// </summary>
    void Rewind3SecsButtonPressed() => HandleGameplayPause(gameTimeLeft, rewind3secsSFXName);

    void Rewind10SecsButtonPressed()
    {
        gameTimeLeft += 10;
        gameTimeText.Text = gameTimeLeft.ToString("F0");
        HandleGameplayPause(gameTimeLeft, rewind10secsSFXName);
    }

    void HandleGameplayPause(float timeRemaining, string sfxName)
    {
        gamePaused = true;
        gameTimeText.Color = Palette.BadInk;
        // Hidden until OnMusicControllerResume, so that no second bonus is pressed during a pause.
        ShowBonusButtons(false);
        Stage.Audio.Play(sfxName);
        Say($"pause duration = {musicController.PauseForSeconds(timeRemaining, pauseDuration):0.00}");
    }

    void OnMusicControllerResume()
    {
        gamePaused = false;
        gameTimeText.Color = null;
        gameTimeText.Owner.Scale = new(1.15f);
        gameTimeText.Owner.ScaleTo(Vector2.One, .35f, Ease.InBack);
        ShowBonusButtons(true);
    }

    protected override void Update()
    {
        if (!musicController.isPlaying || musicController.isPaused) return;
        float elapsed = musicController.elapsed;
        playbackSlider.Value = Math.Clamp(elapsed / gameDuration, 0, 1);
        timerText.Text = $"{elapsed:F2} / {gameDuration:00}.00";
        // The bar and the elapsed time above follow the music even while the countdown is halted.
        if (!gamePaused)
        {
            gameTimeLeft -= Stage.Time.Delta;
            gameTimeText.Text = gameTimeLeft.ToString("F0");
        }
        // Measured against the music's elapsed time, not the countdown. With 20, the pause comes
        // in the first update at or after 20 seconds, and the flag holds it back until Stop clears
        // it.
        if (timeToTest < 0 || elapsed < timeToTest || testTimeChecked) return;
        testTimeChecked = true;
        HandleGameplayPause(gameTimeLeft, rewind3secsSFXName);
    }
}
