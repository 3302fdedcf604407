using System.Numerics;

namespace Zelva.Game;

public static class MathToolbox
{
    public static bool Approx(float f1, float f2) => Approx(f1, f2, 0.001f);
    public static bool Approx(float f1, float f2, float threshold) => f1 < f2 + threshold && f2 - threshold < f1;

    public static bool Approx(Vector3 a, Vector3 b, float threshold) =>
        Approx(a.X, b.X, threshold) && Approx(a.Y, b.Y, threshold) && Approx(a.Z, b.Z, threshold);

    public static bool ColorApprox(SKColorF c1, SKColorF c2, float threshold) =>
        Approx(c1.Red, c2.Red, threshold) && Approx(c1.Green, c2.Green, threshold) &&
        Approx(c1.Blue, c2.Blue, threshold) && Approx(c1.Alpha, c2.Alpha, threshold);

    public static int RoundToIntAwayFromZero(float f) => (int)Math.Round((double)f, MidpointRounding.AwayFromZero);

    /// <summary>Nearest multiple; halves round to the even one.</summary>
    public static int RoundToNumber(float f, float roundToNearest) =>
        (int)((float)Math.Round((double)(f / roundToNearest), MidpointRounding.ToEven) * roundToNearest);

    public static int RoundToIntNumber(int n, int roundToNearest) => RoundToNumber(n, roundToNearest);

    /// <summary>0° is (-1, 0), 90° (0, 1).</summary>
    public static Vector2 AngleToVector2D(float angleDegrees)
    {
        float a = angleDegrees * 0.017453292f;
        return new(-MathF.Cos(a), MathF.Sin(a));
    }

    public static float CrossVector2D(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
