/*
 * Plays adaptive music at a chosen intensity, to hear how it moves between 0, 15, 30, 45, 60 and
 * 75. Build gives the clips to a DynamicAudioController and lays out the page. The intensity
 * buttons and the number keys both end in UpdateAudio, which asks the controller for a level; the
 * controller answers through OnAudioChanged when the clip changes. ShowButtons then decides what
 * can be pressed in the new state.
 */
namespace Zelva.Staff;

/// <summary>Tests the adaptive music: six levels of intensity, and the changes between them.</summary>
public sealed class AudioTesting : StaffScene
{
    const int levels = 6, step = 15;

    Label statusText = null!, currentStatusText = null!, nextStatusText = null!;
    TicketButton stopButton = null!, pauseButton = null!, playButton = null!;
    DynamicAudioController audioController = null!;

    protected override void Build(GameObject page)
    {
        var clips = Enumerable.Range(0, levels)
            .Select(i => new DynamicAudioController.IntensityClipNamePair(i * step, $"music_intensity_{i + 1}"));
        audioController = page.Add(new DynamicAudioController { intensityClipArray = [.. clips] });
        audioController.onAudioChanged = OnAudioChanged;
        var rows = page.Area.Rows(height: 44, gap: 10);
        statusText = page.Caption(rows.Next(), "", TextStyles.Headline);
        currentStatusText = page.Caption(rows.Next(26), "");
        nextStatusText = page.Caption(rows.Next(26), "");
        for (int i = 0; i < levels; i++)
        {
            // Declared inside the loop so that each button keeps its own value; a lambda over i
            // would see 6 once the loop is over.
            int intensity = i * step;
            page.Press(rows.Next(), $"Intensity {intensity} ({i + 1})", () => UpdateAudio(intensity));
        }
        var buttons = rows.Next(50).Columns(2, gap: 10);
        stopButton = page.Press(buttons[1], "Stop", StopButtonPressed);
        // Pause and Play share one place, so ShowButtons must not get true for both.
        pauseButton = page.Press(buttons[0], "Pause", PauseButtonPressed);
        playButton = page.Press(buttons[0], "Play", PlayButtonPressed);
        // Comes last because it writes to the labels and buttons made above.
        StopButtonPressed();
    }

    protected override void OnKey(Key key)
    {
        // Key 3 gives (3 - 1) * 15 = 30, the same as the third button.
        if (key is >= Key.D1 and <= Key.D6) UpdateAudio((key - Key.D1) * step);
    }

    public void UpdateAudio(int intensity)
    {
        // A pause may still be on, and Play is hidden below, so it has to end here.
        audioController.Unpause();
        audioController.ChangeIntensity(intensity);
        statusText.Text = "PLAYING";
        nextStatusText.Text = audioController.NextClipName;
        ShowButtons(stop: true, pause: true, play: false);
    }

    void OnAudioChanged(string clipName) => (currentStatusText.Text, nextStatusText.Text) = (clipName, "");

    void StopButtonPressed()
    {
        audioController.Stop();
        // Play ends a pause but starts nothing, so it stays hidden until an intensity has been
        // chosen and paused.
        ShowButtons(stop: false, pause: false, play: false);
        UpdateTextForNotPlaying();
    }

    void PauseButtonPressed()
    {
        audioController.Pause();
        ShowButtons(stop: true, pause: false, play: true);
    }

    void PlayButtonPressed()
    {
        audioController.Unpause();
        ShowButtons(stop: true, pause: true, play: false);
    }

    void ShowButtons(bool stop, bool pause, bool play)
    {
        stopButton.Owner.SetActive(stop);
        pauseButton.Owner.SetActive(pause);
        playButton.Owner.SetActive(play);
    }

    void UpdateTextForNotPlaying() => (statusText.Text, currentStatusText.Text, nextStatusText.Text) = ("Not Playing", "", "");
}
