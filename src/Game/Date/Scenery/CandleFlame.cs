namespace Zelva.Game;

/// <summary>A flickering flame with its light.</summary>
public sealed class CandleFlame : Component
{
    GameObject flame = null!, light = null!;
    float lean, height = 1, leanTo, heightTo = 1, untilNext;

    protected override void OnAwake()
    {
        light = Owner.Place(Rect.Around(new(0, -11), 130, 130), new Picture("Particles/glow") { Tint = new(0xb0ffd37a) }).Owner;
        flame = Owner.Place(new(-14, -36, 28, 36), new Picture("Venues/flame")).Owner.PivotAt(.5f, 1);
    }

    protected override void Update()
    {
        float seconds = Stage.Time.DeltaOn(Owner.RunsOn);
        untilNext -= seconds;
        if (untilNext <= 0)
        {
            // A rare draught bends the flame.
            bool isDraught = VenueLife.Flair.Range(0, 40) == 0;
            float most = isDraught ? 24 : 5;
            (leanTo, heightTo) = (VenueLife.Flair.Range(-most, most), isDraught ? .78f : VenueLife.Flair.Range(.93f, 1.1f));
            untilNext = isDraught ? .3f : VenueLife.Flair.Range(.08f, .3f);
        }
        float way = 1 - MathF.Exp(-8 * seconds);
        lean += (leanTo - lean) * way;
        height += (heightTo - height) * way;
        (flame.Rotation, flame.Scale) = (lean, new(2 - height, height));
        light.Alpha = Math.Clamp(4 * height - 3.2f, .5f, 1);
    }
}
