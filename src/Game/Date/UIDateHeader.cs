using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>Score, clock, multiplier and pearls, on the pelmet over the scene.</summary>
public sealed class UIDateHeader : Component
{
    static readonly SKColor alarm = new(0xffff3333);

    DateClock clock = null!;
    UIEffectRing multiplierEffectRing = null!;
    Counter pearlsText = null!;

    public Label scoreText { get; private set; } = null!;
    public Label multiplierText { get; private set; } = null!;
    public GameObject pearlsHeaderRT => pearlsText.Owner;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area with { Height = 52 }, new Pelmet());
        var well = Owner.Paint(new(11, 9, 122, 35), static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 9, Palette.Night), "Score");
        var digits = (TextStyles.Display(23) with { Color = Palette.Gold }).Centred().Label(.5f);
        scoreText = well.Place(well.Area.Inset(8, 0), new Label("0", digits));
        clock = Owner.Place(new Rect(174, 5, 84, 84), new DateClock(), "Clock");

        var multiplier = new GameObject("Multiplier", Owner) { Bounds = new(262, 4, 76, 46) };
        multiplierEffectRing = multiplier.Place(Rect.Around(multiplier.Size / 2, 96, 96), new UIEffectRing { Tint = Palette.GoldLight });
        multiplierEffectRing.Hide();
        multiplierText = multiplier.Place(multiplier.Area, new Label("x1", Tone.Rose.Write(TextStyles.Display(28), 6).Centred().Label()));
        pearlsText = Owner.Place(new Rect(348, 13, 74, 27), new Counter("pearl"), "Pearls");
    }

    static string Plain(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);
    static string Whole(float number) => number.ToString("F0", CultureInfo.InvariantCulture);

    public void Populate(Rondivo rondivo)
    {
        scoreText.Text = "0";
        UpdatePearlsText(GameState.Current!.player.pearls);
        bool hasClock = GameState.Current.progression.IsThirdTutorialDateDone();
        clock.IsEndless = !hasClock;
        clock.Text = hasClock ? Plain(rondivo.timeLeft) : "---";
        multiplierText.Owner.Parent!.SetActive(hasClock);
        pearlsHeaderRT.SetActive(hasClock);
    }

    public void SetupForStartOfDate(Rondivo rondivo)
    {
        clock.FullTime = rondivo.timeLeft;
        UpdateTimeText(rondivo.timeLeft);
        UpdateMultiplierText(rondivo.multiplier);
    }

    public void UpdateMultiplierText(float multiplier) => multiplierText.Text = "x" + Plain(multiplier);

    public void UpdateScore(int oldScore, int newScore)
    {
        var label = scoreText.Owner;
        label.Count("score", oldScore, newScore, .25f, value => scoreText.Text = Whole(value)).On(ClockKind.Real);
        label.Scale = new(1.5f);
        label.ScaleTo(1, .25f, Ease.InCubic).On(ClockKind.Real);
    }

    public void MultiplierIncrease(float newMultiplier) => Run(CoroutineUtils.AfterSeconds(.5f, () =>
    {
        UpdateMultiplierText(newMultiplier);
        multiplierText.Owner.Scale = new(2);
        multiplierText.Owner.ScaleTo(1, .25f, Ease.InCubic);
        multiplierEffectRing.Play();
    }));

    public void MultiplierDecrease(float newMultiplier)
    {
        UpdateMultiplierText(newMultiplier);
        var label = multiplierText.Owner;
        var home = label.Parent!.Size / 2;
        label.Animate("position", .5f, Ease.Linear, t => label.Position = home + new Vector2(-10, 2) * MathF.Sin(t * 6 * MathF.PI) * (1 - t));
        TweenHelper.TweenColor(multiplierText, alarm, .15f)
            .Then(() => TweenHelper.TweenColor(multiplierText, SKColors.White, .1f).After(.5f));
    }

    /// <summary>Pulses the pearls, which can restore the streak.</summary>
    public void PlayerIsShownSaveStreak()
    {
        PlayerEndedSaveStreak();
        pearlsHeaderRT.ScaleTo(new Vector2(1.05f, 1.15f), .3f, Ease.OutCubic).Swing();
    }

    public void PlayerEndedSaveStreak()
    {
        pearlsHeaderRT.CancelTweens();
        pearlsHeaderRT.Scale = Vector2.One;
    }

    public void TimeAdded(float originalTime, float newTime, float animationDuration, float delay)
    {
        clock.Owner.Count("time", originalTime, newTime, animationDuration, UpdateTimeText, Ease.Linear).After(delay);
        clock.Owner.ScaleTo(1.12f, .2f, Ease.OutBack).After(delay)
            .Then(() => clock.Owner.ScaleTo(1, .25f, Ease.InOutQuad).After(animationDuration - .2f));
    }

    public void UpdateTimeText(float time) => clock.Time = time;
    public void UpdatePearlsText(uint pearls) => pearlsText.Text = pearls.ToString(CultureInfo.InvariantCulture);
}
