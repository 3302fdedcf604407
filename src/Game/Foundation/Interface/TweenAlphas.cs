namespace Zelva.Game;

public enum PlayStyle
{
    Once,
    /// <summary>Loops from the start.</summary>
    Clamp,
    /// <summary>Loops back and forth.</summary>
    PingPong,
}

/// <summary>Fades its object when created, and on every Play().</summary>
public class TweenImageAlpha : Component
{
    public float from, to = 1, duration = 1, delay;
    public PlayStyle playStyle;
    public Func<float, float> animationCurve = Ease.Linear;

    Tween? tween;

    protected override void OnAwake() => Play();

    public void Play()
    {
        tween?.Cancel();
        tween = TweenHelper.TweenAlpha(Owner, from, to, duration).After(delay).Eased(animationCurve);
        if (playStyle == PlayStyle.Clamp) tween.Loop();
        if (playStyle == PlayStyle.PingPong) tween.Swing();
    }
}

/// <summary>The same for a sprite in the world.</summary>
public sealed class TweenSpriteAlpha : TweenImageAlpha;
