namespace Zelva.Game;

/// <summary>
/// Marks a part of a page that players should see while the host speaks: she keeps off it, as she does of faces and words
/// without being told. What is only decoration gets <see cref="FadeBehindHost"/> instead.
/// </summary>
/// <param name="part">In the object's own space; without it, all of the object.</param>
public sealed class KeepVisible(Rect? part = null) : Component
{
    public Rect Part => part ?? Owner.Area;

    /// <summary>How much it matters. A face or a mark is worth ten texts; what she points at, ten faces.</summary>
    public float Worth { get; init; } = VisibleAreas.Face;
}

/// <summary>Lies where the host may stand, and fades out while she does.</summary>
public sealed class FadeBehindHost : Component
{
    /// <summary>Wherever she stands.</summary>
    public bool Always { get; init; }

    protected override void Update()
    {
        float step = Stage.Time.RealDelta / .15f;
        bool isInTheWay = GameContext.Current.Find<Top>()?.Zelva is { IsOpen: true } host && (Always || host.Covers(Owner));
        Owner.Alpha = Math.Clamp(Owner.Alpha + (isInTheWay ? -step : step), 0, 1);
    }
}
