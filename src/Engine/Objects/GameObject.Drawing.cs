using System.Numerics;

namespace Zelva.Engine;

// Drawing and hit test of a branch.
partial class GameObject
{
    /// <summary>Margin of a cached image, in units, so that it may lean and shake.</summary>
    const float margin = 16;

    /// <summary>Alpha below which a fade can be skipped.</summary>
    const float faint = .3f;

    LayerCache? imageCache;
    SKRect stillPart;

    /// <summary>Caches the branch as one image from now on. Its edge should be transparent, or it is jagged when rotated.</summary>
    public bool CacheAsImage
    {
        get => imageCache is not null;
        set
        {
            if (value == CacheAsImage) return;
            imageCache?.Dispose();
            imageCache = value ? new() : null;
            stillPart = default;
        }
    }

    MotionCache? motionCache;

    /// <summary>Redraws the branch only after a visible movement (see <see cref="MotionCache"/>).</summary>
    public bool CacheUntilMoved
    {
        get => motionCache is not null;
        set
        {
            if (value == CacheUntilMoved) return;
            motionCache?.Dispose();
            motionCache = value ? new() : null;
        }
    }

    /// <summary>Occlusion culling: finds the frontmost object of the branch that hides everything behind it.</summary>
    public GameObject? FindOccluder()
    {
        if (!IsActive || Alpha < 1 || Clip is not null || imageCache is not null) return null;
        var inOrder = InDepthOrder();
        for (int i = inOrder.Count - 1; i >= 0; i--)
            if (inOrder[i].FindOccluder() is { } cover) return cover;
        foreach (var component in components)
            if (component is { IsRunning: true, CoversWindow: true } && ToStage is { M11: 1, M22: 1, M12: 0, M21: 0 }) return this;
        return null;
    }

    internal void DrawBranch(DrawContext context)
    {
        if (!IsActive || Alpha <= 0 || Scale.X == 0 || Scale.Y == 0) return;
        if (context.Occluder == this) context.Occluder = null;
        if (context.Occluder is { } cover && !cover.IsIn(this)) context.DryRun(DrawSeen);
        else if (!IsFading || Alpha >= faint || context.IsReady(DrawSeen)) DrawSeen(context);
    }

    bool IsFading => Tweens?.Exists(static tween => tween.Property == "alpha") == true;

    bool IsIn(GameObject branch) => this == branch || Parent?.IsIn(branch) == true;

    /// <summary>Whether it may soon slide in, and needs its sprites.</summary>
    bool IsNearWindow(SKCanvas canvas)
    {
        if (canvas is not SKNoDrawCanvas) return false;
        SKRect window = canvas.DeviceClipBounds, nearby = SKRect.Inflate(window, window.Width, window.Height);
        return canvas.TotalMatrix.MapRect(SKRect.Create(size.X, size.Y)).IntersectsWith(nearby);
    }

    void DrawSeen(DrawContext context)
    {
        var canvas = context.Canvas;
        float alpha = context.Alpha;
        int saved = canvas.Save();
        canvas.Concat(Matrix.ToSkia());
        if (Clip is { } radius)
        {
            if (canvas.QuickReject(SKRect.Create(size.X, size.Y)) && !IsNearWindow(canvas))
            {
                canvas.RestoreToCount(saved);
                return;
            }
            if (radius > 0) canvas.ClipRoundRect(new(SKRect.Create(size.X, size.Y), radius), antialias: true);
            else canvas.ClipRect(SKRect.Create(size.X, size.Y));
        }
        // A single image can fade by itself; overlapping ones must fade as one layer.
        if (Alpha < 1 && imageCache is null && (children.Count > 0 || !AppliesAlpha()))
        {
            canvas.SaveLayer(context.Fade(alpha * Alpha));
            context.Alpha = 1;
        }
        else context.Alpha = alpha * Alpha;

        if (imageCache is not null) DrawStill(context, imageCache);
        else if (motionCache is not null) motionCache.Draw(context, DrawParts);
        else DrawParts(context);

        context.Alpha = alpha;
        canvas.RestoreToCount(saved);
    }

    void DrawParts(DrawContext context)
    {
        foreach (var component in components) component.TryDraw(context, Phases.Draw);
        foreach (var child in InDepthOrder()) child.DrawBranch(context);
        foreach (var component in components) component.TryDraw(context, Phases.DrawOver);
    }

    void DrawStill(DrawContext context, LayerCache imageCache)
    {
        var (canvas, alpha) = (context.Canvas, context.Alpha);
        // Scenery is larger than most windows: only its visible part is cached, and more once it moves.
        var all = SKRect.Create(size.X, size.Y);
        var seen = SKRect.Intersect(all, canvas.LocalClipBounds);
        if (seen.IsEmpty && IsNearWindow(canvas)) seen = all;
        if (seen.IsEmpty) return;
        if (!stillPart.Contains(seen))
        {
            bool isScenery = size.X * size.Y > 1.5f * context.Visible.Width * context.Visible.Height;
            bool isFirst = stillPart.IsEmpty;
            stillPart = isFirst && isScenery && Rotation == 0 ? SKRect.Intersect(all, SKRect.Inflate(seen, margin, margin)) : all;
        }
        imageCache.Draw(canvas, stillPart, this, (image, _) =>
        {
            (context.Canvas, context.Alpha) = (image, 1);
            DrawParts(context);
            (context.Canvas, context.Alpha) = (canvas, alpha);
        }, alpha, context.Scale);
    }

    bool AppliesAlpha()
    {
        foreach (var component in components)
            if ((component.Phases & (Phases.Draw | Phases.DrawOver)) != 0 && !component.AppliesAlpha) return false;
        return true;
    }

    /// <summary>Hit test: finds the frontmost object at a point of the parent's space.</summary>
    internal GameObject? HitTest(Vector2 point)
    {
        if (!IsActive || !Touchable || !Matrix3x2.Invert(Matrix, out var back)) return null;
        var local = Vector2.Transform(point, back);
        if (Clip is not null && !Area.Contains(local)) return null;
        var inOrder = InDepthOrder();
        for (int i = inOrder.Count - 1; i >= 0; i--)
            if (inOrder[i].HitTest(local) is { } hit) return hit;
        foreach (var component in components)
            if (component is PointerTarget { IsRunning: true } target && target.HitTest(local, point)) return this;
        return BlocksPointer && Area.Contains(local) ? this : null;
    }

    /// <summary>Whether a tween scales it or an ancestor.</summary>
    public bool IsResizing => Tweens?.Exists(static tween => tween.Property == "scale") == true || Parent is { IsResizing: true };

    internal List<GameObject> InDepthOrder()
    {
        if (sorted) return children;
        sorted = true;
        bool inOrder = true;
        for (int i = 1; i < children.Count && inOrder; i++) inOrder = children[i - 1].depth <= children[i].depth;
        if (!inOrder)
        {
            var ordered = children.OrderBy(child => child.depth).ToArray();        // keeps the order of equals
            children.Clear();
            children.AddRange(ordered);
        }
        return children;
    }
}
