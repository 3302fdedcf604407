using System.Numerics;

namespace Zelva.Game;

/// <summary>Clickable object on the map. Its position is the foot of the drawing.</summary>
public class MapSite(string picture, Action selected) : Component
{
    static readonly Vector2 size = new(280 * TownPlan.Scale, 290 * TownPlan.Scale), foot = new(.5f, 210 / 290f);

    readonly SceneButton button = new();

    /// <summary>The picture, which is scaled from its foot.</summary>
    public GameObject Body { get; private set; } = null!;

    /// <summary>Whether it can be clicked.</summary>
    public bool Selectable { get => button.Enabled; set => button.Enabled = value; }

    /// <summary>Height of the drawing above its foot.</summary>
    public float Height => size.Y * foot.Y - Body.Get<Picture>()!.DrawnArea.Y;

    public static T Build<T>(GameObject on, T site, string name) where T : MapSite =>
        new GameObject(name, on) { Size = size, Pivot = foot }.Add(site);

    protected override void OnAwake()
    {
        Body = new("Body", Owner) { Size = size, Pivot = foot, Position = size * foot };
        Body.Add(new Picture(picture));
        Body.Add(new KeepVisible());
        button.onClickEvent += selected;
        Owner.Add(button);
    }

    public void StandOn(Vector2 place)
    {
        Owner.Position = place;
        Owner.Depth = (int)place.Y;             // lower ones are drawn in front
    }

    /// <summary>Grows out of the ground.</summary>
    public Tween Rise(float seconds, Func<float, float>? ease = null)
    {
        Body.CancelTweens();
        Body.Scale = Vector2.Zero;
        return Body.ScaleTo(1, seconds, ease ?? Ease.OutBack);
    }
}

/// <summary>A venue's house, with the light of its windows around it.</summary>
public sealed class MapBuilding(Venue venue, Action<RondivoLocation> selected) : MapSite(venue.House, () => selected(venue.Id))
{
    public RondivoLocation location => venue.Id;
    public GameObject Light { get; private set; } = null!;

    protected override void OnAwake()
    {
        Light = Owner.Place(Rect.Around(Owner.Size * Owner.Pivot + new Vector2(0, 12), 300, 300), new Picture("Map/light"), "Light").Owner;
        base.OnAwake();
    }

    public void Selected() => selected(location);
}
