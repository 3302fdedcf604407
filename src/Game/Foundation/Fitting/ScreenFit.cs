using System.Numerics;

namespace Zelva.Game;

/// <summary>Base of components that adapt to the window: Fit() runs at the start and when its size changes.</summary>
public abstract class ScreenFit : Component
{
    Vector2 fitted;

    protected abstract void Fit(Rect screen);

    protected override void OnAwake() => Update();

    protected override void Update()
    {
        // Top computes the aspect ratio, and a scene may load before Top exists.
        if (Stage.Visible.Size == fitted || Top.Instance is null) return;
        fitted = Stage.Visible.Size;
        Fit(Stage.Visible);
    }
}

public static class ScreenSafeArea
{
    /// <summary>The whole window, as it has no notches, in design units.</summary>
    public static Rect GetSafeArea() => GameContext.Current.Stage.Visible;
}

public readonly record struct AspectRatioPositionPair(AspectRatio aspectRatio, Vector2 position);

/// <summary>Position for each aspect ratio.</summary>
public sealed class UIPositionForResolution(Vector2 defaultPosition, params AspectRatioPositionPair[] positionInfoArray) : ScreenFit
{
    protected override void Fit(Rect screen) => Owner.Position =
        positionInfoArray.Where(pair => pair.aspectRatio == Top.Instance.GetAspectRatio()).Select(pair => pair.position).FirstOrDefault(defaultPosition);
}

public readonly record struct AspectRatioScalePair(AspectRatio aspectRatio, Vector2 scale);

/// <summary>Scale for each aspect ratio.</summary>
public sealed class UIScaleForResolution(Vector2 defaultScale, params AspectRatioScalePair[] scaleInfoArray) : ScreenFit
{
    protected override void Fit(Rect screen) => Owner.Scale =
        scaleInfoArray.Where(pair => pair.aspectRatio == Top.Instance.GetAspectRatio()).Select(pair => pair.scale).FirstOrDefault(defaultScale);
}

/// <summary>Resizes its object to the whole window. For scenery only: text stays in the column.</summary>
public sealed class UIResizeCanvasToScreen : ScreenFit
{
    protected override void Fit(Rect screen)
    {
        Owner.Size = screen.Size;
        Owner.StagePosition = new(screen.X + Owner.Pivot.X * screen.Width, screen.Y + Owner.Pivot.Y * screen.Height);
    }
}

/// <summary>Keeps a picture's aspect ratio at any width.</summary>
public sealed class UIResizeImageHeightForWidth : Component
{
    protected override void Update()
    {
        if (Owner.Get<Picture>()?.Name is not { } name) return;
        var natural = Stage.Sprites.SizeOf(name);
        Owner.Size = new(Owner.Size.X, Owner.Size.X / natural.Width * natural.Height);
    }
}

/// <summary>Shifts the drawing order of all pictures in its branch, keeping their gaps.</summary>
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
