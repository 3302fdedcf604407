namespace Zelva.Game;

public enum EasingMode { In, Out, InOut }
public enum EasingType { Step, Linear, Sine, Quadratic, Cubic, Quartic, Quintic }

/// <summary>Easing curves, also valid outside 0 to 1. For tweens see <see cref="Ease"/>.</summary>
public static class Easing
{
    public static class Sine
    {
        public static float EaseIn(float s) => MathF.Sin(s * MathF.PI / 2 - MathF.PI / 2) + 1;
        public static float EaseOut(float s) => MathF.Sin(s * MathF.PI / 2);
        public static float EaseInOut(float s) => .5f * (MathF.Sin(s * MathF.PI - MathF.PI / 2) + 1);
    }

    public static class Power
    {
        public static float EaseIn(float s, int power) => MathF.Pow(s, power);
        public static float EaseOut(float s, int power) => Sign(power) * (MathF.Pow(s - 1, power) + Sign(power));
        public static float EaseInOut(float s, int power) => 2 * s < 1
            ? .5f * MathF.Pow(2 * s, power)
            : Sign(power) / 2f * (MathF.Pow(2 * s - 2, power) + 2 * Sign(power));

        static int Sign(int power) => power % 2 == 0 ? -1 : 1;
    }

    public static float EaseIn(float linearStep, EasingType type) => type switch
    {
        EasingType.Sine => Sine.EaseIn(linearStep),
        >= EasingType.Quadratic and <= EasingType.Quintic => Power.EaseIn(linearStep, PowerOf(type)),
        _ => Straight(linearStep, type),
    };

    public static float EaseOut(float linearStep, EasingType type) => type switch
    {
        EasingType.Sine => Sine.EaseOut(linearStep),
        >= EasingType.Quadratic and <= EasingType.Quintic => Power.EaseOut(linearStep, PowerOf(type)),
        _ => Straight(linearStep, type),
    };

    public static float EaseInOut(float linearStep, EasingType type) => type switch
    {
        EasingType.Sine => Sine.EaseInOut(linearStep),
        >= EasingType.Quadratic and <= EasingType.Quintic => Power.EaseInOut(linearStep, PowerOf(type)),
        _ => Straight(linearStep, type),
    };

    public static float EaseInOut(float linearStep, EasingType easeInType, EasingType easeOutType) =>
        EaseInOut(linearStep, linearStep < .5f ? easeInType : easeOutType);

    public static float Ease(float linearStep, EasingMode mode, EasingType type) => mode switch
    {
        EasingMode.In => EaseIn(linearStep, type),
        EasingMode.InOut => EaseInOut(linearStep, type),
        _ => EaseOut(linearStep, type),
    };

    public static float Ease(float startTime, float currentTime, float duration, EasingMode mode, EasingType type) =>
        Ease((currentTime - startTime) / duration, mode, type);

    public static float EaseValue(float linearStep, float startValue, float goalValue, EasingMode mode, EasingType type) =>
        startValue + (goalValue - startValue) * Ease(linearStep, mode, type);

    public static float EaseValue(float startTime, float currentTime, float duration, float startValue, float goalValue, EasingMode mode, EasingType type) =>
        EaseValue((currentTime - startTime) / duration, startValue, goalValue, mode, type);

    /// <summary>Blends linear with eased motion; a negative acceleration eases out.</summary>
    public static float Ease(float linearStep, float acceleration, EasingType type) => MathHelper.Lerp(linearStep,
        acceleration > 0 ? EaseIn(linearStep, type) : acceleration < 0 ? EaseOut(linearStep, type) : linearStep, Math.Abs(acceleration));

    static int PowerOf(EasingType type) => type - EasingType.Quadratic + 2;

    static float Straight(float s, EasingType type) => type switch
    {
        EasingType.Step => s < .5f ? 0 : 1,
        EasingType.Linear => s,
        _ => throw new NotImplementedException($"no curve {type}"),
    };
}
