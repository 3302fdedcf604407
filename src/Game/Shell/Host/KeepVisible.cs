namespace Zelva.Game;

/// <summary>
/// Marks an area that the host should not cover while she speaks. She avoids faces, texts and buttons without it. For decoration,
/// and buttons that can wait, use <see cref="FadeBehindHost"/> instead.
/// </summary>
/// <param name="part">Area in the object's own space; by default its picture, or else all of it.</param>
public sealed class KeepVisible(Rect? part = null) : Component
{
    public Rect Part => part ?? Owner.Get<Picture>()?.DrawnArea ?? Owner.Area;

    /// <summary>Weight of the area: 1 for a text, 20 for a face, 100 for what she points at.</summary>
    public float Weight { get; init; } = VisibleAreas.Face;
}

/// <summary>Fades its object out while the host stands before it.</summary>
public sealed class FadeBehindHost : Component
{
    /// <summary>Wherever she stands.</summary>
    public bool Always { get; init; }

    /// <summary>Alpha of the object. Below 0 it still waits, or it would flash between two messages.</summary>
    float shown = 1;

    protected override void Update()
    {
        float step = Stage.Time.RealDelta / .15f;
        bool isInTheWay = GameContext.Current.Find<Top>()?.Zelva is { IsOpen: true } host && (Always || host.Covers(Owner));
        shown = Math.Clamp(shown + (isInTheWay ? -step : step), -.5f, 1);
        Owner.Alpha = Math.Max(0, shown);
    }
}
