using System.Numerics;

namespace Zelva.Game;

/// <summary>Adds, moves and destroys objects of a scene, and converts positions between them.</summary>
public static class SceneToolbox
{
    public static Vector2 UIVec3Zero() => Vector2.Zero;
    public static Vector2 UIVec3One() => Vector2.One;

    /// <summary>Ignores a null object.</summary>
    public static void SetActive(GameObject? go, bool active) => go?.SetActive(active);

    /// <summary>A null parent means the running scene. Objects of the world keep their position on the screen.</summary>
    public static void SetParent(GameObject go, GameObject? parent, bool keepWorldPosition)
    {
        var stage = go.Stage;
        go.SetParent(parent ?? stage.Scenes.Current?.Root ?? stage.Persistent, keepWorldPosition || IsInWorld(go));
    }

    static bool IsInWorld(GameObject go)
    {
        var world = go.Stage.Scenes.Current?.World;
        for (var it = go; it is not null; it = it.Parent)
            if (it == world) return true;
        return false;
    }

    public static GameObject AddChild(GameObject? parent, ObjectTemplate template)
    {
        var stage = GameContext.Current.Stage;
        var copy = template.Make(parent ?? stage.Scenes.Current?.Root ?? stage.Persistent);
        if (parent is null) return copy;
        (copy.Position, copy.Rotation, copy.Scale) = (Vector2.Zero, 0, Vector2.One);
        return copy;
    }

    /// <summary>Also detaches the object at once, so that it no longer counts as a child in this frame.</summary>
    public static void Destroy(GameObject? go)
    {
        if (go is not { IsAlive: true }) return;
        go.SetActive(false);
        go.SetParent(go.Stage.Persistent, keepPlace: true);
        go.Destroy();
    }

    /// <summary>For editors that work without a running game; here the same as Destroy().</summary>
    public static void EditorDestroy(GameObject? go) => Destroy(go);

    /// <summary>Sets the drawing order of one object or its whole branch.</summary>
    public static void SetLayer(GameObject go, int layer, bool recursive)
    {
        go.Depth = layer;
        if (!recursive) return;
        foreach (var child in go.Children.ToArray()) SetLayer(child, layer, true);
    }

    public static void SetSortingLayer(GameObject go, int sortingLayerID, bool recursive)
    {
        if (go.Get<Picture>() is not null) go.Depth = sortingLayerID;
        if (!recursive) return;
        foreach (var child in go.Children.ToArray()) SetSortingLayer(child, sortingLayerID, true);
    }

    /// <summary>Sets an image's pivot to that of its sprite.</summary>
    /// <param name="keepPosition">Whether the new pivot moves to the old one's position; otherwise the image stays in its place.</param>
    public static void UIUpdateImagePivotFromSprite(Picture image, bool keepPosition)
    {
        if (image.Name is null) return;
        var (it, place) = (image.Owner, image.Owner.Bounds);
        it.Pivot = it.Stage.Sprites.PivotOf(image.Name);
        if (!keepPosition) it.Bounds = place;
    }

    /// <summary>Corners of an object in another's space: lower left, upper left, upper right, lower right.</summary>
    public static Vector2[] GetCanvasSpaceCorners(GameObject rt, GameObject canvas, Vector2[]? cornerArray)
    {
        var corners = cornerArray is { Length: 4 } ? cornerArray : new Vector2[4];
        var size = rt.Size;
        Vector2[] own = [new(0, size.Y), Vector2.Zero, new(size.X, 0), size];
        for (int i = 0; i < 4; i++) corners[i] = canvas.PointFromStage(rt.PointToStage(own[i]));
        return corners;
    }

    /// <summary>Scrolls the target to the middle of the view, as far as possible.</summary>
    public static void CenterVerticalScrollRectOnTarget(ScrollArea scrollRect, GameObject target)
    {
        var way = GetWorldPointInUIElement(scrollRect.Owner, GetUIElementWorldPoint(target)) - scrollRect.Owner.Size / 2;
        scrollRect.Offset += way;
    }

    public static Vector2 GetUIElementWorldPoint(GameObject target) => target.StageCentre;
    public static Vector2 GetWorldPointInUIElement(GameObject target, Vector2 worldPoint) => target.PointFromStage(worldPoint);
    public static T? GetComponentInChildren<T>(GameObject go) where T : class => go.GetInChildren<T>();
}
