using System.Numerics;

namespace Zelva.Game;

// How a message comes, waits for the player and goes.
partial class TopZelvaMessage
{
    const float tapAfter = .75f, hideDuration = .35f, callbackAfter = .4f;
    const float buttonWidth = 168, buttonHeight = 54, buttonGap = 14, gapBetween = 12;

    GameObject zelvaParentRT = null!, buttons = null!;
    Dimmer background = null!;
    ZelvaMessage zelvaMessage = null!;
    TicketButton yesButton = null!, noButton = null!;

    /// <summary>Which festival she greets, counted from 0; null while there is none. It may have a voice line of its own.</summary>
    public Func<int?> FestivalIndex { get; set; } = () => null;

    protected override void OnAwake()
    {
        multipartMessage = new(this);

        background = Owner.Place(Owner.Area, new Dimmer(ContinueButtonPressed) { Strength = 0 }, "Background");

        zelvaParentRT = new("ZelvaParent", Owner);
        zelvaMessage = ZelvaMessage.Create(zelvaParentRT);
        buttons = new("Buttons", zelvaParentRT);
        yesButton = buttons.Place(default, new TicketButton("", YesButtonClicked), "Yes");
        noButton = buttons.Place(default, new TicketButton("", NoButtonClicked) { Tone = Tone.Paper }, "No");
    }

    void Setup()
    {
        MessageNumber++;
        Owner.SetActive(true);
        SetScale(1);
        zelvaMessage.Owner.SetActive(true);
        canTap = false;
        if (!multipartMessage.InProgress) sendCompleteCallbackOnHide = false;
        zelvaMessage.ResetText();
        buttons.SetActive(false);
        yesButton.Owner.SetActive(false);
        noButton.Owner.SetActive(false);

        zelvaMessage.Waits = currentUI.tapToContinue;
        string speech = DoStringProcessing(voiceOverKey, messageText);
        if (!zelvaMessage.ShowSpeechAndTitle(speech, titleText)) return;

        zelvaParentRT.CancelTweens();
        zelvaParentRT.Scale = Vector2.Zero;
        FindPlace();
        zelvaParentRT.PopUp(.5f, area: () => zelvaMessage.Outline);
        zelvaMessage.SetTapToContinueVisible(false);
        if (currentUI.tapToContinue) Run(CanTapTimeout());
        LowerTheLights(currentUI.tapToContinue ? .25f : 0);
        if (currentUI.hideZelva) zelvaMessage.HideZelva();
        PlayVoice(voiceOverKey);
        Stage.Audio.Play("gui_zelva_popup");
    }

    /// <summary>The darker the house, the more she wants an answer. With its lights on, all of it can be pressed.</summary>
    void LowerTheLights(float strength)
    {
        background.Owner.Touchable = strength > 0;
        background.Owner.Count("strength", background.Strength, strength, .3f, to => background.Strength = to);
    }

    IEnumerator<Wait?> CanTapTimeout()
    {
        yield return Wait.RealSeconds(tapAfter);
        if (!currentUI.tapToContinue) yield break;      // another message has come that wants an answer
        canTap = true;
        if (HasButtons) ShowButtonsNow();
        else zelvaMessage.SetTapToContinueVisible(true);
    }

    IEnumerator<Wait?> ButtonTimeout()
    {
        yield return Wait.RealSeconds(tapAfter);
        ShowButtonsNow();
    }

    // ---- answers ----

    bool HasButtons => yesButton.Owner.ActiveSelf || noButton.Owner.ActiveSelf;
    bool HasBoth => yesButton.Owner.ActiveSelf && noButton.Owner.ActiveSelf;

    /// <summary>Adds answers to the message just shown. An empty caption leaves its button out.</summary>
    public void ShowButtons(string? yesButtonStr, Action? onYesButtonClicked, string? noButtonStr, Action? onNoButtonClicked)
    {
        if (string.IsNullOrEmpty(yesButtonStr) && string.IsNullOrEmpty(noButtonStr)) return;
        Label(yesButton, yesButtonStr);
        Label(noButton, noButtonStr);
        (onYesButton, onNoButton) = (onYesButtonClicked, onNoButtonClicked);
        FindPlace();
        LowerTheLights(.6f);
        if (!currentUI.tapToContinue) Run(ButtonTimeout());

        static void Label(TicketButton button, string? caption)
        {
            button.Owner.SetActive(!string.IsNullOrEmpty(caption));
            button.Text = caption ?? "";
        }
    }

    public void ShowYesButton(string yesButtonText, Action? onYesButtonClicked) => ShowButtons(yesButtonText, onYesButtonClicked, null, null);

    /// <summary>Below everything she says; "no" on the left, "yes" on the right, where the hand is.</summary>
    void ShowButtonsNow()
    {
        if (!HasButtons) return;
        float middle = HasBoth ? (buttonWidth + gapBetween) / 2 : 0;
        yesButton.Owner.Bounds = Rect.Around(new(middle, 0), buttonWidth, buttonHeight);
        noButton.Owner.Bounds = Rect.Around(new(-middle, 0), buttonWidth, buttonHeight);
        buttons.Position = new(0, zelvaMessage.Outline.Bottom + buttonGap + buttonHeight / 2);
        buttons.SetActive(true);
        buttons.Scale = new(.8f);
        buttons.ScaleTo(1, .28f, Ease.OutBack);
    }

    public void YesButtonClicked() => Answer(() => onYesButton);
    public void NoButtonClicked() => Answer(() => onNoButton);

    void Answer(Func<Action?> callback)
    {
        onMessageFinished = null;
        Continue();
        if (sendCompleteCallbackOnHide) CallWhenGone(() => callback()?.Invoke());
        else callback()?.Invoke();
    }

    /// <summary>Nothing can be pressed until then: it might make her say something else, whose callback would be taken for this one.</summary>
    void CallWhenGone(Action callback)
    {
        background.Owner.Touchable = true;
        CoroutineUtils.AfterRealSecondsCoroutine(callbackAfter, callback);
    }

    public void SendYesButtonCallback() => onYesButton?.Invoke();
    public void SendNoButtonCallback() => onNoButton?.Invoke();

    // ---- going on ----

    /// <summary>A click anywhere.</summary>
    public void ContinueButtonPressed()
    {
        if (canTap) Continue();
    }

    /// <summary>Turns to the next page, or ends the message.</summary>
    public void Continue()
    {
        Voices.StopZelvaSFX();
        if (multipartMessage.InProgress && multipartMessage.ContinueMessage())
        {
            // Whoever leaves during the last page has seen it.
            if (!multipartMessage.HasAnotherMessage()) MarkTutorialSeen();
            return;
        }
        Hide(true);
        buttons.SetActive(false);
        MarkTutorialSeen();
        CurrentTutorialKey = "";
        if (sendCompleteCallbackOnHide && onMessageFinished is not null) CallWhenGone(Finish);
        else Finish();
    }

    void MarkTutorialSeen()
    {
        if (!string.IsNullOrEmpty(CurrentTutorialKey)) GameState.Current?.tutorial.SetMessageSeen(CurrentTutorialKey);
    }

    /// <summary>The callback may show the next message and set its own.</summary>
    void Finish()
    {
        var finished = onMessageFinished;
        onMessageFinished = null;
        finished?.Invoke();
    }

    /// <summary>The message stays, but only the screen can end it now.</summary>
    public void CancelTapToContinue()
    {
        StopRoutines();
        canTap = false;
        zelvaMessage.SetTapToContinueVisible(false);
        LowerTheLights(0);
    }

    /// <summary>Her scene has gone in the middle of a sentence. A tutorial begins anew next time.</summary>
    public void BreakOff()
    {
        multipartMessage.BreakOff();
        (CurrentTutorialKey, onMessageFinished) = ("", null);
        Hide();
    }

    public void Hide() => Hide(false);

    public void Hide(bool animate)
    {
        canTap = false;
        StopRoutines();
        LowerTheLights(0);
        if (animate && Owner.IsActive) zelvaParentRT.PopDown(hideDuration, () => zelvaMessage.Outline).Then(Close);
        else Close();
    }

    void Close()
    {
        background.Strength = 0;
        zelvaMessage.Owner.SetActive(false);
        Owner.SetActive(false);
    }

    /// <summary>Holds for the message on the screen.</summary>
    public void SetScale(float scale) => zelvaMessage.Owner.Scale = new(scale);

    // ---- voice ----

    static VocalTools Voices => Top.Instance.vocalTools;

    void PlayVoice(string key)
    {
        if (key == "#tutFestivals01" && FestivalIndex() is { } festival)
        {
            string own = $"{key}_alt{festival + 1:00}";
            if (Stage.Audio.Has(own)) key = own;
        }
        Voices.PlayZelvaVoice(key);
    }
}
