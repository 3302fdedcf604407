namespace Zelva.Game;

public static class MathHelper
{
    /// <summary>Works beyond 0 to 1, too.</summary>
    public static float Lerp(float from, float to, float step) => (to - from) * step + from;
}
