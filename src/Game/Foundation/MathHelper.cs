namespace Zelva.Game;

public static class MathHelper
{
    /// <summary>Goes on beyond both ends.</summary>
    public static float Lerp(float from, float to, float step) => (to - from) * step + from;
}
