using System.Numerics;

namespace Zelva.Game;

/// <summary>Something that passes outside now and then. Its sprite faces right.</summary>
/// <param name="Speed">Units per second.</param>
/// <param name="Bob">Distance up and down, and the seconds for one way.</param>
/// <param name="Tilt">Degrees to either side.</param>
public sealed record Passer(string Picture, float Speed, (float Way, float Seconds) Bob, float Tilt, bool Flutters = false)
{
    public static readonly Passer[] All =
    [
        new("Venues/passing_plane", 74, (13, 1.3f), 9),
        new("Venues/passing_balloon", 44, (7, 2.1f), 7),
        new("Venues/passing_hat", 88, (26, .8f), 38),
        new("Venues/passing_moth", 42, (17, .7f), 16, Flutters: true),
    ];
}

/// <summary>Window with weather and passing things. Its object has the size of the glass.</summary>
/// <param name="radius">Of the arch.</param>
/// <param name="weather">What falls outside.</param>
public sealed class VenueWindow(float radius, ParticleStyle? weather) : Component
{
    /// <summary>Tint that makes distant things paler than the people.</summary>
    static readonly SKColor air = new(0xffd9cdee);

    GameObject outside = null!, way = null!;
    Picture passer = null!;

    protected override void OnAwake()
    {
        Owner.Clip = 0;
        outside = new("Outside", Owner) { Bounds = Owner.Area with { Height = Owner.Size.Y + radius }, Clip = radius };
        if (weather is not null) outside.Place(Owner.Area, new Particles(weather)).Play();
        way = new("Way", outside);
        passer = new GameObject("Passer", way).Add(new Picture { Tint = air });
        Show(false);
    }

    /// <summary>Without content, no clipping is needed.</summary>
    void Show(bool somethingPasses)
    {
        way.SetActive(somethingPasses);
        outside.SetActive(somethingPasses || weather is not null);
    }

    protected override void OnEnabled() => Run(Watch());

    IEnumerator<Wait?> Watch()
    {
        int last = 0;
        float wait = VenueLife.Flair.Range(3f, 16);
        while (true)
        {
            yield return Wait.Seconds(wait);
            last = (last + VenueLife.Flair.Range(1, Passer.All.Length)) % Passer.All.Length;
            Show(true);
            yield return Pass(Passer.All[last], toRight: VenueLife.Flair.Range(0, 2) == 0);
            Show(false);
            wait = VenueLife.Flair.Range(12f, 35);
        }
    }

    Tween Pass(Passer next, bool toRight)
    {
        var it = passer.Owner;
        it.CancelTweens();
        (passer.Name, passer.FlipX) = (next.Picture, !toRight);
        passer.TakeNaturalSize();
        it.Position = new(0, -next.Bob.Way / 2);
        it.MoveBy(new(0, next.Bob.Way), next.Bob.Seconds, Ease.InOutSine).Swing();
        it.Rotation = -next.Tilt;
        it.TurnTo(next.Tilt, next.Bob.Seconds * 1.37f, Ease.InOutSine).Swing();
        it.Scale = Vector2.One;
        if (next.Flutters) it.ScaleTo(new Vector2(.35f, 1), .09f, Ease.InOutSine).Swing();

        // Above the heads, which would hide it.
        float margin = it.Size.X, height = Owner.Size.Y;
        Vector2 left = new(-margin, height * VenueLife.Flair.Range(.12f, .4f));
        Vector2 right = new(Owner.Size.X + margin, height * VenueLife.Flair.Range(.12f, .4f));
        way.Position = toRight ? left : right;
        return way.MoveTo(toRight ? right : left, (right.X - left.X) / next.Speed, Ease.Linear);
    }
}
