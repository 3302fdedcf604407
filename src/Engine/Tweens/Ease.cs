namespace Zelva.Engine;

/// <summary>Easing functions, from 0 to 1. Pass them by name: <c>card.MoveTo(place, 0.3f, Ease.OutBack)</c>.</summary>
public static class Ease
{
    public static float Linear(float t) => t;
    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => 1 - InQuad(1 - t);
    public static float InOutQuad(float t) => InOut(InQuad, t);
    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => 1 - InCubic(1 - t);
    public static float InOutCubic(float t) => InOut(InCubic, t);
    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;

    /// <summary>Draws back before it goes.</summary>
    public static float InBack(float t) => 1 - OutBack(1 - t);

    /// <summary>Overshoots a little and comes back.</summary>
    public static float OutBack(float t) => Overshoot(t, 1.4f);
    public static float Overshoot(float t, float amount) => 1 + (t - 1) * (t - 1) * ((amount + 1) * (t - 1) + amount);

    /// <summary>To 1 and back to 0.</summary>
    public static float ThereAndBack(float t) => OutCubic(1 - MathF.Abs(2 * t - 1));

    /// <summary>Swings to a rest, like a spring.</summary>
    public static float OutElastic(float t) =>
        t <= 0 ? 0 : t >= 1 ? 1 : 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - .75f) * MathF.Tau / 3);

    public static float OutBounce(float t)
    {
        const float height = 7.5625f, width = 2.75f;
        return t < 1 / width ? height * t * t
            : t < 2 / width ? height * (t -= 1.5f / width) * t + .75f
            : t < 2.5f / width ? height * (t -= 2.25f / width) * t + .9375f
            : height * (t -= 2.625f / width) * t + .984375f;
    }

    static float InOut(Func<float, float> half, float t) => t < .5f ? half(2 * t) / 2 : 1 - half(2 - 2 * t) / 2;
}
