using System.Numerics;

namespace Zelva.Engine;

/// <summary>Scrolls and zooms its object, the world. Its centre is shown in the middle of the page.</summary>
public sealed class Camera : Component
{
    public Vector2 Centre { get; set; } = Middle;
    public float Zoom { get; set; } = 1;

    /// <summary>Part of the window for the world, from 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The part of the world that the window shows.</summary>
    public Rect View
    {
        get
        {
            var seen = Stage.Visible;
            var corner = ToWorld(new(seen.X, seen.Y));
            return new(corner.X, corner.Y, seen.Width / Zoom, seen.Height / Zoom);
        }
    }

    public Vector2 ToWorld(Vector2 onStage) => (onStage - Middle) / Zoom + Centre;
    public Vector2 ToStage(Vector2 inWorld) => (inWorld - Centre) * Zoom + Middle;

    static Vector2 Middle => new(Engine.Stage.Width / 2, Engine.Stage.Height / 2);

    protected internal override void Draw(DrawContext context)
    {
        if (Viewport == new Rect(0, 0, 1, 1)) return;
        var view = View;
        float left = view.X + Viewport.X * view.Width, top = view.Y + Viewport.Y * view.Height;
        context.Canvas.ClipRect(SKRect.Create(left, top, Viewport.Width * view.Width, Viewport.Height * view.Height));
    }

    protected override void OnAwake() => LateUpdate();

    protected internal override void LateUpdate()
    {
        Owner.Scale = new(Zoom);
        Owner.Position = Middle - Centre * Zoom;
    }
}
