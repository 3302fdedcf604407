using System.Numerics;

namespace Zelva.Game;

/// <summary>Light effect behind something new: slowly turning rays with a golden centre.</summary>
static class RewardGlow
{
    public static void Place(GameObject on, Vector2 middle, float radius)
    {
        var light = on.Group(Rect.Around(middle, 2 * radius, 2 * radius), "Limelight");
        light.Touchable = false;
        // Cached: large glows are expensive.
        light.Burst(radius, radius, radius, new(0xb0f0447a), 14, SKBlendMode.SrcOver);
        light.Paint((pen, _) => pen.Glow(radius, radius, radius * .44f, new(0xe0ffa05a), SKBlendMode.SrcOver));
        light.CacheAsImage = true;
        light.TurnTo(360, 60, Ease.Linear).Loop();
    }
}
