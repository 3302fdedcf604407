using System.Numerics;

namespace Zelva.Game;

// Showing messages, waiting for input, and hiding.
partial class TopZelvaMessage
{
    const float tapAfter = .75f, hideDuration = .35f, callbackAfter = .4f;
    const float buttonWidth = 168, buttonHeight = 54, buttonGap = 14, gapBetween = 12;

    GameObject zelvaParentRT = null!, buttons = null!;
    Dimmer background = null!;
    ZelvaMessage zelvaMessage = null!;
    TicketButton yesButton = null!, noButton = null!;

    /// <summary>Index of the current festival, from 0, or null. A festival may have its own voice line.</summary>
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
        DimBackground(currentUI.tapToContinue ? .25f : 0);
        if (currentUI.hideZelva) zelvaMessage.HideZelva();
        PlayVoice(voiceOverKey);
        Stage.Audio.Play("gui_zelva_popup");
    }

    /// <summary>Darkens the page behind the message. At strength 0 the page can be clicked.</summary>
    void DimBackground(float strength)
    {
        background.Owner.Touchable = strength > 0;
        background.Owner.Count("strength", background.Strength, strength, .3f, to => background.Strength = to);
    }

    IEnumerator<Wait?> CanTapTimeout()
    {
        yield return Wait.RealSeconds(tapAfter);
        if (!currentUI.tapToContinue) yield break;      // the next message needs an answer
        canTap = true;
        if (HasButtons) ShowButtonsNow();
        else zelvaMessage.SetTapToContinueVisible(true);
    }

    IEnumerator<Wait?> ButtonTimeout()
    {
        yield return Wait.RealSeconds(tapAfter);
        ShowButtonsNow();
    }

    // ---- buttons ----

    bool HasButtons => yesButton.Owner.ActiveSelf || noButton.Owner.ActiveSelf;
    bool HasBoth => yesButton.Owner.ActiveSelf && noButton.Owner.ActiveSelf;

    /// <summary>Adds buttons to the current message. An empty caption leaves its button out.</summary>
    public void ShowButtons(string? yesButtonStr, Action? onYesButtonClicked, string? noButtonStr, Action? onNoButtonClicked)
    {
        if (string.IsNullOrEmpty(yesButtonStr) && string.IsNullOrEmpty(noButtonStr)) return;
        Label(yesButton, yesButtonStr);
        Label(noButton, noButtonStr);
        (onYesButton, onNoButton) = (onYesButtonClicked, onNoButtonClicked);
        FindPlace();
        DimBackground(.6f);
        if (!currentUI.tapToContinue) Run(ButtonTimeout());

        static void Label(TicketButton button, string? caption)
        {
            button.Owner.SetActive(!string.IsNullOrEmpty(caption));
            button.Text = caption ?? "";
        }
    }

    public void ShowYesButton(string yesButtonText, Action? onYesButtonClicked) => ShowButtons(yesButtonText, onYesButtonClicked, null, null);

    /// <summary>Places the buttons below the message: "no" on the left, "yes" on the right.</summary>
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
        if (currentUI.staysOpen)
        {
            callback()?.Invoke();
            return;
        }
        onMessageFinished = null;
        Continue();
        if (sendCompleteCallbackOnHide) CallWhenGone(() => callback()?.Invoke());
        else callback()?.Invoke();
    }

    /// <summary>Blocks all input until then: a click could open another message, whose callback would be mixed up with this one.</summary>
    void CallWhenGone(Action callback)
    {
        background.Owner.Touchable = true;
        CoroutineUtils.AfterRealSecondsCoroutine(callbackAfter, callback);
    }

    public void SendYesButtonCallback() => onYesButton?.Invoke();
    public void SendNoButtonCallback() => onNoButton?.Invoke();

    // ---- progress ----

    /// <summary>A click anywhere.</summary>
    public void ContinueButtonPressed()
    {
        if (canTap) Continue();
    }

    /// <summary>Closes a message with buttons, as a click beside it does.</summary>
    public void LeaveOffer()
    {
        if (HasButtons) ContinueButtonPressed();
    }

    /// <summary>Turns to the next page, or ends the message.</summary>
    public void Continue()
    {
        Voices.StopZelvaSFX();
        if (multipartMessage.InProgress && multipartMessage.ContinueMessage())
        {
            // The last page counts as seen once it is shown.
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

    /// <summary>Clears it first: the callback may set the next one.</summary>
    void Finish()
    {
        var finished = onMessageFinished;
        onMessageFinished = null;
        finished?.Invoke();
    }

    /// <summary>Keeps the message until the screen ends it.</summary>
    public void CancelTapToContinue()
    {
        StopRoutines();
        canTap = false;
        zelvaMessage.SetTapToContinueVisible(false);
        DimBackground(0);
    }

    /// <summary>Aborts the message when its scene ends. A tutorial starts over next time.</summary>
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
        DimBackground(0);
        if (animate && Owner.IsActive) zelvaParentRT.PopDown(hideDuration, () => zelvaMessage.Outline).Then(Close);
        else Close();
    }

    void Close()
    {
        background.Strength = 0;
        zelvaMessage.Owner.SetActive(false);
        Owner.SetActive(false);
    }

    /// <summary>For the current message only.</summary>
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
