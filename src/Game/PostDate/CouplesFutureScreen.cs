using System.Numerics;

namespace Zelva.Game;

/// <summary>Screen with the couple's future: a photograph, their letter, and the stars it earns the player.</summary>
public sealed partial class CouplesFutureScreen : Component
{
    public Action? onFinished;

    // Layout, top to bottom. The letter overlaps the photograph.
    static readonly Rect picture = new(12, 12, CouplePhotograph.Size.X, CouplePhotograph.Size.Y), letter = new(22, 400, 388, 240),
        stars = new(118, 644, 196, 54), compatibility = new(66, 702, 300, 22);

    static readonly Vector2 hostPlace = new(216, 310), letterPlace = new(216, 528);

    GameObject sceneRT = null!, pictureRT = null!, messageRT = null!, coupleRatingRT = null!, transitionRT = null!, envelope = null!;
    Picture background = null!;
    CouplePhotograph photograph = null!;
    Label messageText = null!;
    ProgressBar compatibilitySlider = null!;
    GameObject[] filledStars = [], halfStars = [];
    TapToContinue continueButton = null!;
    ZelvaMessage zelvaMessage = null!;

    int compatibilityScore, numberOfStars;
    bool isEndOfRondivo = true, continueToStarsTallyUp;

    protected override void OnAwake()
    {
        sceneRT = new("Scene", Owner) { Bounds = Owner.Area };
        background = Scenery.Place(sceneRT, "Backdrops/future_happy").Get<Picture>()!;

        pictureRT = new("Picture", Owner) { Bounds = picture };
        photograph = pictureRT.Add(new CouplePhotograph());
        pictureRT.Add(new KeepVisible());
        messageRT = new("Letter", Owner) { Bounds = letter };
        messageRT.Add(new Panel { Keyline = false });
        messageText = messageRT.Place(messageRT.Area.Inset(20, 14, 20, 18), new Label("", TextStyles.Body with { Size = 18, Fit = .76f }));

        BuildRating();
        BuildStarTotals();
        transitionRT = new("Transition", Owner) { Bounds = Owner.Area };
        transitionRT.Place(transitionRT.Area, new Dimmer { Strength = DimmerLook.Blackout });
        var glow = new Picture("Particles/glow") { Tint = Palette.Rose.WithAlpha(120) };
        var spotlight = transitionRT.Place(Rect.Around(new(216, 420), 800, 760), glow, "Spotlight").Owner;
        (spotlight.Touchable, spotlight.CacheAsImage) = (false, true);
        envelope = Envelope.Place(transitionRT, Rect.Around(letterPlace, 300, 196));
        zelvaMessage = ZelvaMessage.Create(Owner, hostPlace);
        continueButton = TapToContinue.Create(Owner, ContinueButtonPressed, new(216, 748)); // clear of the bar above
    }

    void BuildRating()
    {
        coupleRatingRT = new("Rating", Owner) { Pivot = new(.5f, .89f), Bounds = Owner.Area, Touchable = false };
        var slots = stars.Columns(3, gap: 6);
        foreach (var slot in slots) coupleRatingRT.Place(slot, new Picture("Icons/star_empty"));
        halfStars = [.. slots.Select(slot => coupleRatingRT.Place(slot, new Picture("Icons/star_half")).Owner)];
        filledStars = [.. slots.Select(slot => coupleRatingRT.Place(slot, new Picture("Icons/star")).Owner)];
        compatibilitySlider = coupleRatingRT.Place(compatibility, new ProgressBar());
        coupleRatingRT.Add(new KeepVisible(stars) { Weight = VisibleAreas.Topic });
    }

    /// <param name="tally">Star bank and bar before the letter's stars.</param>
    public void Populate(PostDateCoupleLetter letter, bool isEndOfRondivo, StarTally tally)
    {
        (this.isEndOfRondivo, this.tally) = (isEndOfRondivo, tally);
        (compatibilityScore, numberOfStars) = (letter.compatibilityScore, (int)letter.stars);
        continueToStarsTallyUp = numberOfStars > 0 && isEndOfRondivo;

        background.Name = letter.mood switch
        {
            PostDateCoupleLetter.CharacterMood.VeryPositive => "Backdrops/future_happy",
            PostDateCoupleLetter.CharacterMood.Positive => "Backdrops/future_middling",
            _ => "Backdrops/future_sad",
        };
        photograph.Show(letter);
        pictureRT.Rotation = letter.mood == PostDateCoupleLetter.CharacterMood.Positive ? 1.2f : -1.5f;
        messageText.Text = letter.Text.Replace("\n\n", "\n<size=50%>\n</size>");

        compatibilitySlider.Tone = numberOfStars > 0 ? Tone.Gold : Tone.Rose;
        ShowCompatibility(0);
        foreach (var star in filledStars.Concat(halfStars)) star.SetActive(false);
        GameObject[] future = [sceneRT, messageRT, pictureRT, coupleRatingRT, zelvaMessage.Owner, continueButton.Owner];
        GameObject[] totals = [starsTotalRT, starBarRT, starBarCountdown.Owner, starBarRewards.Owner];
        foreach (var it in future.Concat(totals)) it.SetActive(false);
        transitionRT.Alpha = 0;
        UpdateStarsTotalText(tally.Bank);
        UpdateStarBarStars(tally.Bar);
    }

    void ShowCompatibility(float percent)
    {
        compatibilitySlider.Value = percent / 100;
        compatibilitySlider.Text = GameText.Fill("#percentCompatible", ("percent", $"{MathF.Round(percent)}"));
    }

    public void Show() => Run(ShowAnimation());

    IEnumerator<Wait?> ShowAnimation()
    {
        yield return Wait.For(DoTransition());

        messageText.Owner.Alpha = 0;
        yield return Wait.For(SlapDown(pictureRT, new(-100, -100), .25f));
        yield return Wait.GameSeconds(.5f);
        yield return Wait.For(SlapDown(messageRT, new(-150, -50), .3f));
        yield return Wait.GameSeconds(.35f);
        yield return messageText.Owner.FadeTo(1, .25f);
        yield return Wait.GameSeconds(.15f);

        coupleRatingRT.SetActive(true);
        coupleRatingRT.Scale = Vector2.Zero;
        yield return coupleRatingRT.ScaleTo(1, .5f, Ease.OutBack);
        yield return Wait.GameSeconds(.1f);
        yield return Wait.For(CountCompatibility());
        yield return Wait.GameSeconds(.5f);
        continueButton.Owner.SetActive(true);
    }

    IEnumerator<Wait?> SlapDown(GameObject card, Vector2 from, float seconds)
    {
        card.SetActive(true);
        var place = card.Position;
        card.Scale = new(2);
        card.ScaleTo(1, seconds, Ease.InQuad);
        yield return TweenHelper.TweenAnchoredPosition(card, place + from, place, seconds).Eased(Ease.InQuad);
        Stage.Audio.Play("letter_slapdown");
    }

    IEnumerator<Wait?> CountCompatibility()
    {
        int lit = 0;
        var sound = Stage.Audio.Play("letter_compatibility_up");
        yield return coupleRatingRT.Count("percent", 0, compatibilityScore, Math.Max(.25f, 2 * compatibilityScore / 100f), percent =>
        {
            ShowCompatibility(percent);
            if (lit < numberOfStars && percent >= 60 + 10 * lit) LightStar(lit++);
        }, Ease.OutCubic);
        ShowCompatibility(compatibilityScore);
        sound?.Stop(.25);
        while (lit < numberOfStars) LightStar(lit++);
    }

    void LightStar(int number)
    {
        var star = filledStars[number];
        var slot = star.Position;
        star.SetActive(true);
        star.Scale = new(2);
        star.ScaleTo(1, .3f, Ease.OutCubic);
        TweenHelper.TweenAnchoredPosition(star, slot - new Vector2(250 + Wings.SideWidth(Stage), 400), slot, .3f).Eased(Ease.OutCubic);
        PlayStar(number);
    }

    void PlayStar(int number) => Stage.Audio.Play($"letter_star_{Math.Min(number, 2) + 1}");

    /// <summary>Transition: fades to black, where the host says a line, then fades in on the future.</summary>
    IEnumerator<Wait?> DoTransition()
    {
        transitionRT.SetActive(true);
        envelope.SetActive(false);
        yield return transitionRT.FadeTo(1, .25f);
        yield return Wait.GameSeconds(.1f);
        sceneRT.SetActive(true);
        // Enabled in the dark, so that its image is rendered before it is shown.
        pictureRT.SetActive(true);
        if (isEndOfRondivo) yield return Wait.For(HostPassesBy());
        else yield return Wait.GameSeconds(.5f);
        pictureRT.SetActive(false);
        yield return transitionRT.FadeTo(0, .35f);
        transitionRT.SetActive(false);
    }

    IEnumerator<Wait?> HostPassesBy()
    {
        var lines = SpreadsheetDatabase.Instance.GetTable("zelva_couples_future");
        if (lines.Length < 2) yield break;
        string key = lines.GetCell(1 + GameContext.Current.Get<HeardVariants>().Pick("zelva_couples_future", lines.Length - 1), 0);

        var host = zelvaMessage.Owner;
        var wings = new Vector2(PostDateSet.Wings(Stage), 0);
        host.SetActive(true);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(GameText.GetString(key), null);
        zelvaMessage.HideBubble(0);
        Deliver(wings);
        yield return TweenHelper.TweenAnchoredPosition(host, hostPlace + wings, hostPlace, .35f).Eased(Ease.OutCubic);
        yield return Wait.GameSeconds(.05f);

        zelvaMessage.ShowSpeechAndTitle(GameText.GetString(key), null);
        Top.Instance.vocalTools.PlayZelvaVoice(key);
        yield return Wait.GameSeconds(1.25f);

        // The host twirls away.
        zelvaMessage.HideBubble(.25f);
        var face = zelvaMessage.zelvaFace!.Owner;
        yield return face.Animate("scale", .5f, Ease.InOutSine, t =>
            face.Scale = new Vector2(MathF.Cos(t * MathF.Tau), 1) * (1 + .1f * MathF.Sin(t * MathF.PI)));
        face.Scale = Vector2.One;
        yield return Wait.GameSeconds(.1f);
        yield return host.MoveTo(hostPlace - wings, .35f, Ease.InCubic);
        yield return Wait.GameSeconds(.05f);
        host.SetActive(false);
    }

    /// <summary>Lets the envelope slide in after the host and grow.</summary>
    void Deliver(Vector2 from)
    {
        envelope.SetActive(true);
        (envelope.Position, envelope.Rotation, envelope.Scale) = (letterPlace + from, 24, Vector2.One);
        envelope.MoveTo(letterPlace, .5f, Ease.OutCubic).After(.12f);
        envelope.TurnTo(-5, .6f, Ease.OutBack).After(.12f);
        envelope.ScaleTo(1.18f, 2.4f, Ease.InCubic).After(.7f);
    }

    void ContinueButtonPressed()
    {
        if (!continueToStarsTallyUp)
        {
            onFinished?.Invoke();
            return;
        }
        continueToStarsTallyUp = false;
        Run(CountStars());
    }

    /// <summary>Hides all cards, leaving the scene as backdrop.</summary>
    public void HideCards()
    {
        foreach (var it in new[] { messageRT, coupleRatingRT, starsTotalRT, starBarRT, starBarCountdown.Owner, starBarRewards.Owner }) it.SetActive(false);
    }
}
