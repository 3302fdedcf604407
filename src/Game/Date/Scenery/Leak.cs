namespace Zelva.Game;

/// <summary>A drop of water that grows, falls and splashes, at random.</summary>
public sealed class Leak(float depth) : Component
{
    GameObject drop = null!;
    Particles splash = null!;

    protected override void OnAwake()
    {
        drop = Owner.Place(new(-12, -3, 24, 33), new Picture("Venues/drop")).Owner.PivotAt(.5f, .09f);
        splash = Owner.Place(Rect.Around(new(0, depth), 16, 2), new Particles(DateEffects.Splash));
    }

    protected override void OnEnabled() => Run(Drip());

    IEnumerator<Wait?> Drip()
    {
        while (true)
        {
            (drop.Position, drop.Scale) = (default, default);
            yield return Wait.Seconds(VenueLife.Flair.Range(.2f, 2.5f));
            yield return drop.ScaleTo(.8f, VenueLife.Flair.Range(1.5f, 4), Ease.InOutSine);
            yield return drop.ScaleTo(new System.Numerics.Vector2(.82f, 1.05f), .35f, Ease.InQuad);
            yield return drop.MoveTo(new(0, depth), .55f, Ease.InQuad);
            splash.Play();
        }
    }
}
