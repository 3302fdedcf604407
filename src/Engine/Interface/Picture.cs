using System.Numerics;

namespace Zelva.Engine;

/// <summary>Shows a picture on its object's area. An object without a size takes the picture's own.</summary>
public class Picture : Component
{
    public Picture() { }
    public Picture(string name) => Name = name;

    /// <summary>The path below the art folder, without ending; null shows nothing.</summary>
    public string? Name { get; set; }

    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Keeps the aspect ratio, centred in the area.</summary>
    public bool KeepShape { get; set; } = true;
    public bool FlipX { get; set; }

    protected override void OnAwake()
    {
        if (Owner.Size == default) TakeNaturalSize();
    }

    public void TakeNaturalSize()
    {
        if (Name is null) return;
        var size = Stage.Sprites.SizeOf(Name);
        Owner.Size = new(size.Width, size.Height);
    }

    protected override void OnEnabled()
    {
        if (Name is null || Owner.Size.X <= 0 || Owner.Size.Y <= 0) return;
        var (_, stretch) = Fit(Name);
        Stage.Sprites.Prefetch(Name, Math.Max(stretch.X, stretch.Y) * Stage.Sprites.BaseScale);
    }

    (SKSize Natural, Vector2 Stretch) Fit(string name)
    {
        var natural = Stage.Sprites.SizeOf(name);
        var stretch = new Vector2(Owner.Size.X / natural.Width, Owner.Size.Y / natural.Height);
        return (natural, KeepShape ? new(Math.Min(stretch.X, stretch.Y)) : stretch);
    }

    /// <summary>Bounds of what is drawn, without transparent edges.</summary>
    public Rect DrawnArea
    {
        get
        {
            if (Name is null) return Owner.Area;
            var (natural, stretch) = Fit(Name);
            var frame = Owner.Area.Middle(natural.Width * stretch.X, natural.Height * stretch.Y);
            var drawn = Stage.Sprites.Get(Name, Math.Max(stretch.X, stretch.Y) * Stage.Sprites.BaseScale).Place;
            return new(frame.X + drawn.Left * stretch.X, frame.Y + drawn.Top * stretch.Y, drawn.Width * stretch.X, drawn.Height * stretch.Y);
        }
    }

    protected internal override bool AppliesAlpha => true;

    protected internal override bool CoversWindow
    {
        get
        {
            var window = Stage.Visible;
            if (Name is null || Tint.Alpha < 255 || Owner.Size.X < window.Width || Owner.Size.Y < window.Height) return false;
            var (natural, stretch) = Fit(Name);
            var solid = Stage.Sprites.Get(Name, Math.Max(stretch.X, stretch.Y) * Stage.Sprites.BaseScale).Solid;
            if (FlipX || solid.IsEmpty) return false;
            var corner = Owner.PointToStage(new((Owner.Size.X - natural.Width * stretch.X) / 2, (Owner.Size.Y - natural.Height * stretch.Y) / 2));
            return corner.X + solid.Left * stretch.X <= window.X && corner.Y + solid.Top * stretch.Y <= window.Y
                && corner.X + solid.Right * stretch.X >= window.Right && corner.Y + solid.Bottom * stretch.Y >= window.Bottom;
        }
    }

    protected internal override void Draw(DrawContext context)
    {
        if (Name is null || Owner.Size.X <= 0 || Owner.Size.Y <= 0) return;
        var (natural, stretch) = Fit(Name);
        float scale = Math.Max(stretch.X, stretch.Y) * context.Scale;
        var sprite = Stage.Sprites.Get(Name, scale);
        SKRect frame = Owner.Area.Middle(natural.Width * stretch.X, natural.Height * stretch.Y);
        if (sprite.Part.Size != natural && ShowsMore(context.Canvas, frame, sprite.Part)) sprite = Stage.Sprites.Get(Name, scale, whole: true);
        float alpha = context.Alpha * Tint.Alpha / 255f;
        if (!FlipX)
        {
            sprite.Draw(context.Canvas, frame, Tint, alpha);
            return;
        }
        int saved = context.Canvas.Save();
        context.Canvas.Scale(-1, 1, Owner.Size.X / 2, 0);
        sprite.Draw(context.Canvas, frame, Tint, alpha);
        context.Canvas.RestoreToCount(saved);
    }

    /// <summary>Whether more than the rasterized part is visible, as when scenery moves far.</summary>
    static bool ShowsMore(SKCanvas canvas, SKRect frame, SKRect part)
    {
        var shown = SKRect.Intersect(canvas.LocalClipBounds, frame);
        part.Offset(frame.Location);
        part.Inflate(1, 1);
        return !shown.IsEmpty && !part.Contains(shown);
    }
}
