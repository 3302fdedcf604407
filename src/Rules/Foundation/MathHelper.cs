namespace Zelva.Rules;

public static class MathHelper
{
    /// <summary>Not clamped to 0 to 1.</summary>
    public static float Lerp(float from, float to, float step) => (to - from) * step + from;
}
