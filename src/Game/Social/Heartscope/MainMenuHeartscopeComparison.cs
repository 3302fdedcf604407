namespace Zelva.Game;

/// <summary>
/// Compares two characters with the heartscope. A friend's personality may first be downloaded. The player can always go back: an
/// unreachable friend or incomplete data ends in an error message.
/// </summary>
public sealed partial class MainMenuHeartscopeComparison : Component
{
    int numCharactersBeingDownloaded, attempt;
    Voice? working;
    bool downloadError;

    /// <summary>Returns to the screen that opened this one.</summary>
    public Action? onContinue;

    static BackendManager Online => Top.Instance.onlineManager;
    static string Text(string key) => GameText.GetString(key);

    public void Populate(Character character1, string character1Name, Character character2, string character2Name)
    {
        Owner.SetActive(true);
        (downloadError, numCharactersBeingDownloaded) = (false, 0);
        attempt++;
        ShowCalculating(character1, character1Name, character2, character2Name);
        DownloadCharacterData(character1);
        DownloadCharacterData(character2);
    }

    /// <summary>Downloads the personality of a friend, if missing.</summary>
    void DownloadCharacterData(Character character)
    {
        if (character.characterType != CharacterType.OnlineFriend || character.personality is not null) return;
        if (Online.GetOnlineFriendForCharacter(character) is not { } friend)
        {
            downloadError = true;
            return;
        }
        int asked = attempt;
        numCharactersBeingDownloaded++;
        Online.GetCharacterForOnlineFriend(friend, OnlineCharacterDataFlags.Personality, ok =>
        {
            // The player may have started another comparison.
            if (asked != attempt) return;
            downloadError |= !ok;
            numCharactersBeingDownloaded--;
        });
    }

    public void StartAnimation()
    {
        Owner.SetActive(true);
        StopRoutines();
        Run(TakeReading());
    }

    IEnumerator<Wait?> TakeReading()
    {
        yield return Wait.GameSeconds(.2f);
        machine.IsWorking = true;
        working = Stage.Audio.Play("heartscope_working");
        yield return Wait.For(AnimateInCanvasGroup(calculatingCanvasGroup));
        yield return Wait.GameSeconds(.25f);
        const float pulse = .3f;
        var blinking = calculatingText.Owner.FadeTo(1, pulse).Swing();
        for (int pulses = 0; pulses < 3 || numCharactersBeingDownloaded > 0; pulses++) yield return Wait.GameSeconds(2 * pulse);
        blinking.Cancel();
        calculatingCanvasGroup.FadeTo(0, .25f);
        working?.Stop(.5);
        yield return Wait.GameSeconds(.5f);
        machine.IsWorking = false;

        string? error = null;
        var reading = downloadError ? null : Read(out error);
        if (reading is null)
        {
            errorText.Text = Text(error ?? "#compareFriendDownloadError");
            yield return Wait.For(AnimateInCanvasGroup(errorCanvasGroup));
            yield return Wait.GameSeconds(1);
            errorContinueButton.Owner.SetActive(true);
            yield break;
        }

        fullscreenOverlayImage.SetActive(true);
        fullscreenOverlayImage.Alpha = 0;
        yield return fullscreenOverlayImage.FadeTo(1, .2f);
        UpdateResultsUI(reading);
        Stage.Audio.Play(reading.IsGood ? "heartscope_good" : "heartscope_poor");
        yield return Wait.GameSeconds(.25f);
        fullscreenOverlayImage.FadeTo(0, .2f).Then(() => fullscreenOverlayImage.SetActive(false));
        PrintSlip();
        yield return Wait.GameSeconds(1.25f);
        resultContinueButton.Owner.SetActive(true);
    }

    /// <summary>Characters of other players may be incomplete.</summary>
    HeartscopeReading? Read(out string? error)
    {
        error = null;
        try { return new(leftCharacterVisuals.character!, rightCharacterVisuals.character!); }
        catch (Exception fault)
        {
            Log.Error($"the heartscope cannot read somebody: {fault}");
            error = "#compareCharacterBrokenError";
            return null;
        }
    }

    static IEnumerator<Wait?> AnimateInCanvasGroup(GameObject panel)
    {
        panel.SetActive(true);
        panel.Scale = System.Numerics.Vector2.Zero;
        TweenHelper.TweenAlpha(panel, 0, 1, .25f);
        yield return panel.ScaleTo(1, .5f, Ease.OutBack);
    }

    protected override void OnDisabled() => working?.Stop(.1);

    public void ContinueButtonClicked()
    {
        attempt++;
        Owner.SetActive(false);
        onContinue?.Invoke();
    }
}
