using System.Numerics;

namespace Zelva.Game;

/// <summary>A picture that twinkles now and then.</summary>
public sealed class UIShine : Component
{
    /// <summary>Defaults to the picture on the same object.</summary>
    public Picture? image;

    static GameRandom Flair => GameContext.Current.Flair;

    protected override void OnEnabled()
    {
        image ??= Owner.Get<Picture>();
        if (image is null) return;
        image.Enabled = false;
        Run(Twinkle(image));
    }

    IEnumerator<Wait?> Twinkle(Picture star)
    {
        yield return Wait.GameSeconds(Flair.Range(.5f, 2.5f));
        while (true)
        {
            Owner.CancelTweens();
            star.Enabled = true;
            (Owner.Alpha, Owner.Scale, Owner.Rotation) = (1, Vector2.Zero, 0);
            Owner.TurnTo(360, 5, Ease.Linear).Loop();
            Owner.ScaleTo(1, .35f);
            yield return Wait.GameSeconds(.7f);
            yield return Owner.FadeTo(0, .25f);
            yield return Wait.GameSeconds(Flair.Range(1.25f, 3));
        }
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        Owner.CancelTweens();
    }
}
