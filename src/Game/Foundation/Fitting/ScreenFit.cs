using System.Numerics;

namespace Zelva.Game;

/// <summary>Something that depends on the window's shape: it is worked out at the start and whenever that changes.</summary>
public abstract class ScreenFit : Component
{
    Vector2 fitted;

    protected abstract void Fit(Rect screen);

    protected override void OnAwake() => Update();

    protected override void Update()
    {
        // The screen's shape is the root object's answer, and a scene may be there before it.
        if (Stage.Visible.Size == fitted || Top.Instance is null) return;
        fitted = Stage.Visible.Size;
        Fit(Stage.Visible);
    }
}

public static class ScreenSafeArea
{
    /// <summary>A window has no notches: all that it shows, in the column's units.</summary>
    public static Rect GetSafeArea() => GameContext.Current.Stage.Visible;
}

public readonly record struct AspectRatioPositionPair(AspectRatio aspectRatio, Vector2 position);

/// <summary>Another place for each shape of the screen.</summary>
public sealed class UIPositionForResolution(Vector2 defaultPosition, params AspectRatioPositionPair[] positionInfoArray) : ScreenFit
{
    protected override void Fit(Rect screen) => Owner.Position =
        positionInfoArray.Where(pair => pair.aspectRatio == Top.Instance.GetAspectRatio()).Select(pair => pair.position).FirstOrDefault(defaultPosition);
}

public readonly record struct AspectRatioScalePair(AspectRatio aspectRatio, Vector2 scale);

/// <summary>Another scale for each shape of the screen.</summary>
public sealed class UIScaleForResolution(Vector2 defaultScale, params AspectRatioScalePair[] scaleInfoArray) : ScreenFit
{
    protected override void Fit(Rect screen) => Owner.Scale =
        scaleInfoArray.Where(pair => pair.aspectRatio == Top.Instance.GetAspectRatio()).Select(pair => pair.scale).FirstOrDefault(defaultScale);
}

/// <summary>As large as the window allows. For scenery: what is to be read stays within the column.</summary>
public sealed class UIResizeCanvasToScreen : ScreenFit
{
    protected override void Fit(Rect screen)
    {
        Owner.Size = screen.Size;
        Owner.StagePosition = new(screen.X + Owner.Pivot.X * screen.Width, screen.Y + Owner.Pivot.Y * screen.Height);
    }
}

/// <summary>Keeps a picture's shape when its width changes.</summary>
public sealed class UIResizeImageHeightForWidth : Component
{
    protected override void Update()
    {
        if (Owner.Get<Picture>()?.Name is not { } name) return;
        var natural = Stage.Sprites.SizeOf(name);
        Owner.Size = new(Owner.Size.X, Owner.Size.X / natural.Width * natural.Height);
    }
}

/// <summary>Moves a whole group of pictures in the drawing order; the gaps between them stay.</summary>
public sealed class OrderInLayerAdjust : Component
{
    int previousOrder;

    public int orderInLayerAdjustment;

    protected override void OnStart() => UpdateOrder();

    protected override void Update()
    {
        if (orderInLayerAdjustment != previousOrder) UpdateOrder();
    }

    public void UpdateOrder()
    {
        previousOrder = orderInLayerAdjustment;
        GameObject[] pictures = [.. Owner.GetAllInChildren<Picture>().Select(picture => picture.Owner)];
        if (pictures.Length == 0) return;
        int by = orderInLayerAdjustment - pictures.Min(picture => picture.Depth);
        foreach (var picture in pictures) picture.Depth += by;
    }
}
