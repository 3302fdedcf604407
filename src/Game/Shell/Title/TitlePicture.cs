using System.Numerics;

namespace Zelva.Game;

/// <summary>Title picture: the agency in the evening. The town has a parallax effect, and a curtain opens for the host.</summary>
public sealed class TitlePicture : Component
{
    static readonly Vector2[] stars =
    [
        new(40, 40), new(24, 118), new(392, 56), new(412, 132), new(52, 196), new(372, 208),
        new(-70, 70), new(-150, 190), new(500, 90), new(590, 170),      // in wide windows
    ];
    static readonly Vector2 behindLedge = new(0, 300);
    const float hostWidth = 284, cloudSpeed = 4, cloudsFrom = -560, cloudsTo = 992;

    readonly List<GameObject> clouds = [];
    GameObject far = null!, near = null!, left = null!, right = null!, host = null!, logo = null!;
    Ribbon ribbon = null!;
    Vector2 hostPlace;
    bool isHostAway;
    float lean;

    /// <summary>Preloads the sprites on other threads before the scene exists.</summary>
    public static void Prepare(SpriteCache art, float scale)
    {
        art.Prepare(["Title/sky", "Title/house", "Title/town", "Title/town_far", "Title/logo", "Title/stage", "Title/curtain_left",
            "Title/curtain_right", "Title/dome", "Title/dim", "Title/cat", "Title/star", "Title/cloud"], scale);
        art.Prepare(HostFigure.FirstPictures, scale * hostWidth / HostFigure.Frame.X);
    }

    protected override void OnAwake()
    {
        var flair = GameContext.Current.Flair;
        Scenery.Place(Owner, "Title/sky");
        foreach (var place in stars)
        {
            var star = Owner.Place(Rect.Around(place, 24, 24), new Picture("Title/star")).Owner;
            star.FadeTo(.25f, flair.Range(1.1f, 2.2f), Ease.InOutSine).Swing().After(-flair.Range(0f, 2f));
        }
        foreach (var (x, y, scale) in new[] { (-330f, 196f, 1f), (20, 232, .8f), (330, 186, .7f), (640, 240, 1.1f) })
        {
            var cloud = Scenery.Place(Owner, "Title/cloud", x, y);
            cloud.Scale = new(scale);
            clouds.Add(cloud);
        }
        far = Scenery.Place(Owner, "Title/town_far");
        near = Scenery.Place(Owner, "Title/town");
        Scenery.Place(Owner, "Title/stage", 126, 436);
        left = Scenery.Place(Owner, "Title/curtain_left", 130, 436).PivotAt(0, 0);
        right = Scenery.Place(Owner, "Title/curtain_right", 212, 436).PivotAt(1, 0);
        Scenery.Place(Owner, "Title/house", 0, -96);
        Scenery.Place(Owner, "Title/dome", 80, 190);
        Scenery.Place(Owner, "Title/cat", 300, 310);
        Scenery.Place(Owner, "Title/dim", -484, 600);

        // The host rises behind the ledge, which hides her lower edge.
        var box = new GameObject("Box", Owner) { Bounds = new(0, 300, Engine.Stage.Width, 402), Clip = 0 };
        host = box.Place(new(74, 122, hostWidth, 0), new HostFigure(), "Zelva").Owner;

        Owner.Place(new(62, 674, 308, 54), new Panel { Tone = Tone.Velvet, Keyline = false }, "Ledge");

        var sign = Owner.Place(new(62, 366, 308, 66), new Marquee()).Owner;
        sign.Place(sign.Area.Inset(24, 16), new Label(GameText.GetString("#titleMarquee"), (TextStyles.Title with { Size = 20.5f }).Centred().Label()));
        logo = Scenery.Place(Owner, "Title/logo", 50, 4);
        ribbon = Owner.Place(new(94, 150, 244, 34), new Ribbon(GameText.GetString("#titleRibbon")) { Tone = Tone.Teal, TextSize = 20 });
        ribbon.Owner.Rotation = -4;
    }

    protected override void OnEnabled()
    {
        logo.Scale = new(.8f);
        logo.ScaleTo(1, .45f, Ease.OutBack);
        ribbon.Unroll(after: .2f);
        foreach (var curtain in new[] { left, right }) curtain.ScaleTo(new Vector2(.25f, 1), .9f, Ease.InOutCubic).After(.3f);
        hostPlace = host.Position;
        host.Position += behindLedge;
        host.MoveTo(hostPlace, .6f, static t => Ease.Overshoot(t, 1.1f)).After(.7f);
    }

    protected override void Update()
    {
        // Hides the host while her message popup shows her.
        if (isHostAway != Top.Instance.IsZelvaMessageOpen())
        {
            isHostAway = !isHostAway;
            host.MoveTo(isHostAway ? hostPlace + behindLedge : hostPlace, .3f, Ease.InOutCubic);
        }
        float wanted = Stage.Pointer.Position == Pointer.Nowhere ? 0 : Math.Clamp(Stage.Pointer.Position.X / Engine.Stage.Width - .5f, -1, 1);
        lean += (wanted - lean) * (1 - MathF.Exp(-4 * Stage.Time.RealDelta));
        float most = Wings.Leeway(Stage);
        far.Position = new(Engine.Stage.Width / 2 - Math.Min(5, most) * lean, far.Position.Y);
        near.Position = new(Engine.Stage.Width / 2 - Math.Min(12, most) * lean, near.Position.Y);
        foreach (var cloud in clouds)
        {
            float x = cloud.Position.X + cloudSpeed * Stage.Time.RealDelta;
            cloud.Position = new(x > cloudsTo ? cloudsFrom : x, cloud.Position.Y);
        }
    }
}
