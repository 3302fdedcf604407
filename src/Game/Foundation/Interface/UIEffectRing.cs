namespace Zelva.Game;

/// <summary>Ring effect that spreads once and fades. Its object is inactive until Play().</summary>
public sealed class UIEffectRing : Picture
{
    public UIEffectRing() : base("Particles/ring") { }

    public void Play()
    {
        Owner.SetActive(true);
        (Owner.Alpha, Owner.Scale) = (1, new(.2f));
        Owner.ScaleTo(1.1f, .3f, Ease.OutCubic);
        Owner.FadeTo(0, .25f, Ease.InCubic).After(.05f).Then(Hide);
    }

    public void Hide() => Owner.SetActive(false);
}
