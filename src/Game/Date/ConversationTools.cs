using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Speech bubble of the date, with the speaker's animation. Each line is typed out in the same time, whatever its length; then it
/// ends after a pause or on a click.
/// </summary>
public sealed class ConversationTools : Component
{
    public enum AdvanceMode { AutoAdvance, Click }

    const float padding = BubbleLook.Padding, lowestOfIntroduction = 46;

    /// <summary>Raised when a line ends, by time or click.</summary>
    public event Action? onDialogueFinished;

    /// <summary>Seconds in which a line is typed out.</summary>
    public float typingTime = .5f;

    /// <summary>Seconds a line stays before it ends by itself.</summary>
    public float pause;

    /// <summary>Shifts the bubble upwards.</summary>
    public float raised;

    public float restrictedTextAreaHeight = 100, restrictedTextMinFontSize = 12;
    public AdvanceMode advanceMode = AdvanceMode.Click;

    GameObject speechBubbleRT = null!, clickToContinueTextButton = null!, hint = null!;
    Bubble bubble = null!;
    Label speechText = null!;
    RunningRoutine? typing;
    float narrowed = 24;
    bool isRestricted;

    static VocalTools? Voices => GameContext.Current.Find<Top>()?.vocalTools;

    protected override void OnAwake()
    {
        speechBubbleRT = new("Bubble", Owner) { Touchable = false };
        bubble = speechBubbleRT.Add<Bubble>();
        speechBubbleRT.Add(new FadeBehindHost { Always = true });            // hides while the host speaks
        speechText = speechBubbleRT.Place(default, new Label("", TextStyles.Speech), "Speech");
        // A click anywhere in the window continues.
        var page = DateLayout.Page.Offset(-Owner.Bounds.X, -Owner.Bounds.Y);
        clickToContinueTextButton = Owner.Place(page, new Button(AdvanceText) { Reach = 9999 }, "Continue").Owner;
        var hintPlace = Rect.Around(DateLayout.DateButton.Centre, ContinueHint.Width, ContinueHint.Height);
        hint = new("Hint", clickToContinueTextButton) { Bounds = hintPlace };
        hint.SetActive(false);
        hint.Add<ContinueHint>();
        ShowContinue(false);
    }

    public void Populate() => Hide();

    public void SayLine(CharacterVisualsBase characterVisuals, string dialogueText, string animationName)
    {
        ShowContinue(false);
        AnimateCharacter(characterVisuals, animationName);
        bool wasShown = Owner.ActiveSelf;
        Owner.SetActive(true);
        speechText.Text = dialogueText;
        Arrange();
        Pop(wasShown ? .94f : .8f);
        typing?.Stop();
        typing = Run(Type());
    }

    /// <summary>Fits the bubble to its text, in the upper right of its area.</summary>
    void Arrange()
    {
        float widest = Owner.Size.X - 2 * padding - (isRestricted ? 0 : narrowed);
        var style = isRestricted ? TextStyles.Speech with { Fit = restrictedTextMinFontSize / TextStyles.Speech.Size } : TextStyles.Speech;
        float highest = isRestricted ? restrictedTextAreaHeight - 2 * padding + 8 : float.PositiveInfinity;
        var laid = Lay(widest);

        // Balances the lines: the narrowest bubble with the same line count.
        float least = widest * .45f, width = widest;
        while (width - least > 4)
        {
            float tried = (width + least) / 2;
            var narrow = Lay(tried);
            if (narrow.LineCount <= laid.LineCount && narrow.Size.Height <= laid.Size.Height + .5f) width = tried;
            else least = tried;
        }
        var size = new Vector2(MathF.Ceiling(width) + 1, laid.Size.Height + 1);

        var box = new Rect(Owner.Size.X - size.X - 2 * padding, 0, size.X + 2 * padding, size.Y + 2 * padding - 6);
        if (isRestricted) box = box.Offset(0, Math.Max(0, (restrictedTextAreaHeight - 30 - box.Height) / 2));
        // A long introduction grows upwards, away from the face.
        else if (advanceMode == AdvanceMode.Click) box = box.Offset(0, lowestOfIntroduction - box.Height);
        box = box.Offset(0, -raised);
        speechBubbleRT.Pivot = new(.25f, 1);
        speechBubbleRT.Bounds = box;
        speechText.Style = style;
        speechText.Owner.Bounds = new(padding, padding - 4, size.X, size.Y);
        bubble.Mouth = new Vector2(box.Width * .2f - 14, box.Height + 60);

        RichText Lay(float width) => new(speechText.Text, style, width, highest, Stage.Sprites);
    }

    void Pop(float from)
    {
        speechBubbleRT.Scale = new(from);
        speechBubbleRT.ScaleTo(1, .28f, Ease.OutBack);
    }

    IEnumerator<Wait?> Type()
    {
        int total = speechText.ShownText.Length;
        speechText.Revealed = 0;
        for (float passed = 0; passed < typingTime - .001f && total > 0;)
        {
            yield return Wait.FixedStep;
            passed += GameTime.FixedStep;
            speechText.Revealed = (int)(total * passed / typingTime);
        }
        speechText.Revealed = int.MaxValue;
        if (advanceMode == AdvanceMode.Click) ShowContinue(true);
        else
        {
            if (pause > 0) yield return Wait.GameSeconds(pause);
            onDialogueFinished?.Invoke();
        }
    }

    void ShowContinue(bool show)
    {
        clickToContinueTextButton.SetActive(show);
        hint.SetActive(show);
    }

    /// <summary>Plays an animation and its voice.</summary>
    public void AnimateCharacter(CharacterVisualsBase characterVisuals, string animationName, int characterVoiceId = 0)
    {
        characterVisuals.Owner.Get<ClipAnimation>()?.Play(CharacterClips.Prefix + animationName);
        if (characterVisuals.character is { } character) Voices?.PlayCharacterVoice(character, animationName, characterVoiceId);
    }

    public void AdvanceText()
    {
        Stage.Audio.Play("gui_continue");
        Hide();
        onDialogueFinished?.Invoke();
    }

    /// <summary>Does not raise <see cref="onDialogueFinished"/>.</summary>
    public void Hide()
    {
        typing?.Stop();
        ShowContinue(false);
        Owner.SetActive(false);
    }

    public void RestrictSpeechBubbleHeight() => isRestricted = true;
    public void UseFullSpeechBubbleWidth() => narrowed = 0;
}
