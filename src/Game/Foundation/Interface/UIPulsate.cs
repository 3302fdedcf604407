namespace Zelva.Game;

/// <summary>Grows and shrinks while enabled.</summary>
public sealed class UIPulsate : Component
{
    public float time = .25f, scale = 1.25f;

    protected override void OnEnabled()
    {
        Owner.Scale = System.Numerics.Vector2.One;
        Owner.ScaleTo(scale, time, Ease.OutCubic).Swing();
    }

    protected override void OnDisabled() => Owner.CancelTweens();
}
