using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Large messages on the table: plain ones, and dramatic ones framed by lamps, with an icon brought by the cat. A new message
/// replaces the old.
/// </summary>
public sealed class UIDatePopupMessages : Component
{
    const float enter = .4f, exit = .35f;
    static readonly Rect lamps = new(20, 562, 392, 130);

    GameObject sign = null!;
    ScalingText text = null!;
    Label upperText = null!, lowerText = null!;
    Particles confetti = null!;
    RunningRoutine? playing;

    public required MessengerCat Messenger { get; init; }
    public bool IsShowing => text.Owner.ActiveSelf;

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        confetti = Owner.Place(Rect.Around(new(216, 250), 200, 20), new Particles(DateEffects.Confetti));
        sign = Owner.Place(lamps, new Marquee { Radius = 28, IsPrize = true }, "Lamps").Owner;
        text = Owner.Place(lamps, new ScalingText(TextStyles.Score), "Message");
        upperText = Owner.Place(Rect.Around(lamps.Centre - new Vector2(0, 36), 340, 24), new Label("", Small), "Upper");
        lowerText = Owner.Place(Rect.Around(lamps.Centre + new Vector2(0, 34), 340, 24), new Label("", Small), "Lower");
        foreach (var part in Parts) part.SetActive(false);
    }

    static TextStyle Small => TextStyles.Display(19) with { Color = Palette.RoseDeep, Align = SKTextAlign.Center, MaxLines = 1, Fit = .75f };

    GameObject[] Parts => [sign, text.Owner, upperText.Owner, lowerText.Owner];

    public void ShowNormalMessage(string message, float duration)
    {
        if (!CanPlay(nameof(ShowNormalMessage), duration)) return;
        SetText(message, DateLayout.Desk.Centre, 54, 110);
        sign.SetActive(false);
        upperText.Owner.SetActive(false);
        lowerText.Owner.SetActive(false);
        playing = Run(Play(duration));
    }

    public void ShowDramaticMessage(string message, string spriteName, float duration) =>
        ShowDramaticMessage(message, "", "", spriteName, duration, false);

    public void ShowDramaticMessage(string message, string upperMessage, string lowerMessage, string spriteName, float duration,
        bool showBoosterBacking)
    {
        if (!CanPlay(nameof(ShowDramaticMessage), duration)) return;
        float aside = (upperMessage != "" ? 10 : 0) - (lowerMessage != "" ? 10 : 0);
        SetText(message, lamps.Centre + new Vector2(0, aside), 46, aside == 0 ? 88 : 56);
        Show(upperText, upperMessage);
        Show(lowerText, lowerMessage);
        playing = Run(Play(duration));
        (sign.Alpha, sign.Scale) = (1, new(.8f));
        sign.SetActive(true);
        sign.ScaleTo(1, .28f, Ease.OutBack);
        Messenger.Bring(spriteName, showBoosterBacking, duration);
        confetti.Play();
    }

    static void Show(Label label, string words)
    {
        label.Text = words;
        label.Owner.SetActive(words != "");
        label.Owner.Alpha = 0;
        label.Owner.FadeTo(1, .2f).After(.25f);
    }

    void SetText(string message, Vector2 centre, float size, float height)
    {
        text.Owner.Bounds = Rect.Around(centre, lamps.Width - 44, height);
        text.Style = TextStyles.Score with { Size = size, Align = SKTextAlign.Center, MaxLines = 2, Fit = .4f, Leading = 1 };
        text.Text = message;
        text.Owner.SetActive(true);
    }

    bool CanPlay(string what, float duration)
    {
        if (duration > enter + exit)
        {
            playing?.Stop();
            foreach (var part in Parts) part.CancelTweens();
            return true;
        }
        Log.Warning($"{what} - duration not long enough to playback");
        return false;
    }

    /// <summary>Shrinks into place, holds, then grows and fades out.</summary>
    IEnumerator<Wait?> Play(float duration)
    {
        var words = text.Owner;
        (words.Alpha, words.Scale) = (0, new(1.9f));
        words.FadeTo(1, .12f);
        yield return words.ScaleTo(1, enter, static t => Ease.Overshoot(t, .9f));
        yield return words.ScaleTo(1.05f, duration - enter - exit, Ease.Linear);
        foreach (var part in Parts)
            if (part.ActiveSelf) part.FadeTo(0, exit * .8f, Ease.InQuad);
        sign.ScaleTo(.9f, exit, Ease.InQuad);
        yield return words.ScaleTo(1.35f, exit, Ease.InQuad);
        foreach (var part in Parts) part.SetActive(false);
    }
}
