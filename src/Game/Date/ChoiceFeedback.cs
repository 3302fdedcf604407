using System.Numerics;

namespace Zelva.Game;

/// <summary>Effect after each choice: a coloured edge around the window, hearts that fly past, and speed lines. A new choice restarts it.</summary>
public sealed class ChoiceFeedback : Component
{
    const int hearts = 7;

    /// <summary>Heights of the hearts, above the head and below the chin, so that the face stays visible.</summary>
    static readonly float[] lanes = [470, 178, 512, 140, 442, 500, 160];

    public float backgroundAlpha = 1, heartSpritesScale = 1, delayBackgroundFadeInTime = .25f;
    public SKColor goodBackgroundColor = Palette.Rose, badBackgroundColor = Palette.Teal;

    /// <summary>Starts fast, then slows down, so that all hearts are seen.</summary>
    public Func<float, float> heartAnimationCurve = static t => Ease.OutCubic(t) * .72f + t * .28f;

    Vignette vignetteSR = null!;
    Picture[] heartsSRArray = [];
    Particles goodSpeedLinesPS = null!, badSpeedLinesPS = null!;
    GameObject show = null!;
    RunningRoutine? playing;

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        show = new("Feedback", Owner) { Bounds = Owner.Area };
        vignetteSR = show.Place(show.Area, new Vignette(), "Vignette");
        goodSpeedLinesPS = show.Place(new Rect(-160, 110, 60, 380), new Particles(DateEffects.GoodSpeedLines));
        badSpeedLinesPS = show.Place(new Rect(0, 70, 432, 60), new Particles(DateEffects.BadSpeedLines));
        heartsSRArray = [.. Enumerable.Range(1, hearts).Select(number =>
            show.Place(new Rect(0, 0, 58, 58), new Picture("Icons/heart"), $"Heart{number}"))];
        show.SetActive(false);
    }

    public void Show(bool choseGood, bool correct, bool delayBackgroundFadeIn)
    {
        playing?.Stop();
        show.SetActive(true);
        playing = Run(Play(correct, delayBackgroundFadeIn));
    }

    IEnumerator<Wait?> Play(bool correct, bool delayBackgroundFadeIn)
    {
        var vignette = vignetteSR.Owner;
        vignette.CancelTweens();
        vignetteSR.Color = correct ? goodBackgroundColor : badBackgroundColor;
        TweenHelper.TweenAlpha(vignette, 0, backgroundAlpha, .15f).After(delayBackgroundFadeIn ? delayBackgroundFadeInTime : 0);
        float side = Wings.SideWidth(Stage);
        goodSpeedLinesPS.Source = goodSpeedLinesPS.Owner.Area.Offset(-side, 0);
        badSpeedLinesPS.Source = badSpeedLinesPS.Owner.Area.Inset(-side, 0);
        (correct ? badSpeedLinesPS : goodSpeedLinesPS).Stop(clear: true);
        (correct ? goodSpeedLinesPS : badSpeedLinesPS).Play();

        for (int i = 0; i < hearts; i++)
        {
            var heart = heartsSRArray[i].Owner;
            heartsSRArray[i].Name = correct ? "Icons/heart" : "Icons/heart_broken";
            heart.CancelTweens();
            (heart.Alpha, heart.Scale) = (1, Vector2.Zero);
            heart.Rotation = (i * 53 % 40) - 20;
            heart.ScaleTo(heartSpritesScale, .35f, static t => Ease.Overshoot(t, 2.5f)).After(GameContext.Current.Flair.Range(0, .2f));
            float y = lanes[i];
            heart.Position = new(16 - side, y);
            heart.MoveTo(new Vector2(716 + side, correct ? y - 24 : y + 24), 2.5f, heartAnimationCurve).After(i * .05f);
        }

        yield return Wait.GameSeconds(.9f);
        goodSpeedLinesPS.Stop();
        badSpeedLinesPS.Stop();
        yield return Wait.GameSeconds(.25f);
        foreach (var heart in heartsSRArray) heart.Owner.FadeTo(0, .3f);
        yield return vignette.FadeTo(0, .3f);
        show.SetActive(false);
    }
}
