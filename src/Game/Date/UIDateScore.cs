using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>The final score on a beating heart, below the last candidate.</summary>
public sealed class UIDateScore : Component
{
    public Action? onAnimationComplete;

    /// <summary>The header, which slides away.</summary>
    public GameObject? mainUIHeaderRT;

    GameObject popup = null!, heartRT = null!, raysRT = null!;
    ScalingText scoreText = null!;
    Particles effectPS = null!;

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        popup = new("Popup", Owner) { Bounds = Rect.Around(new(Owner.Size.X / 2, 586), 320, 320) };
        var rays = new Picture("Particles/rays") { Tint = Palette.GoldLight.WithAlpha(170) };
        raysRT = popup.Place(popup.Area.Inset(-62), rays, "Rays").Owner;
        raysRT.CacheAsImage = true;
        effectPS = popup.Place(popup.Area.Inset(110), new Particles(DateEffects.Confetti));
        heartRT = popup.Place(popup.Area, new Picture("Date/score_heart"), "Heart").Owner;
        var digits = TextStyles.Score.Centred().Label(.4f) with { Size = 62 };
        scoreText = heartRT.Place(heartRT.Area.Inset(44, 96, 44, 112), new ScalingText(digits));
        popup.SetActive(false);
    }

    public void Show(RondivoResults results)
    {
        Owner.SetActive(true);
        scoreText.Text = results.score.ToString(CultureInfo.InvariantCulture);
        Run(Play());
    }

    IEnumerator<Wait?> Play()
    {
        popup.SetActive(true);
        mainUIHeaderRT?.MoveBy(new(0, -150), .65f, Ease.InBack);

        raysRT.TurnTo(360, 3.5f, Ease.Linear).Loop();
        raysRT.Scale = heartRT.Scale = Vector2.Zero;
        raysRT.ScaleTo(1, .5f, static t => Ease.Overshoot(t, 2)).After(.1f);
        Stage.Audio.Play("date_score_popup");
        yield return heartRT.ScaleTo(1, .85f, static t => 1 + (Ease.OutElastic(t) - 1) * .7f * Math.Min(1, t * 8) - Math.Max(0, 1 - t * 8) * .3f);

        effectPS.Play();
        heartRT.ScaleTo(1.035f, .4f, Ease.InOutSine).Swing();
        yield return Wait.GameSeconds(2.5f);

        Stage.Audio.Play("date_score_rotate");
        popup.ScaleTo(new Vector2(1.15f, .9f), .55f, static t => 1 - Ease.Overshoot(1 - t, 2));
        yield return popup.MoveBy(new(490 + Wings.SideWidth(Stage), 0), .65f, Ease.InBack);
        yield return Wait.GameSeconds(.1f);
        popup.SetActive(false);
        onAnimationComplete?.Invoke();
    }
}
