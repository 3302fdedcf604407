namespace Zelva.Engine;

/// <summary>Shows a picture on its object's area. An object without a size takes the picture's own.</summary>
public class Picture : Component
{
    public Picture() { }
    public Picture(string name) => Name = name;

    /// <summary>The path below the art folder, without ending; null shows nothing.</summary>
    public string? Name { get; set; }

    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Keeps the picture's own shape, in the middle of the area.</summary>
    public bool KeepShape { get; set; } = true;
    public bool FlipX { get; set; }

    protected override void OnAwake()
    {
        if (Owner.Size == default) TakeNaturalSize();
    }

    public void TakeNaturalSize()
    {
        if (Name is null) return;
        var size = Stage.Art.SizeOf(Name);
        Owner.Size = new(size.Width, size.Height);
    }

    protected internal override bool FadesItself => true;

    protected internal override void Draw(Brush brush)
    {
        if (Name is null || Owner.Size.X <= 0 || Owner.Size.Y <= 0) return;
        var natural = Stage.Art.SizeOf(Name);
        float across = Owner.Size.X / natural.Width, down = Owner.Size.Y / natural.Height;
        if (KeepShape) across = down = Math.Min(across, down);
        var sprite = Stage.Art.Get(Name, Math.Max(across, down) * brush.Scale);
        var canvas = brush.Canvas;
        int saved = canvas.Save();
        canvas.Translate((Owner.Size.X - natural.Width * across) / 2, (Owner.Size.Y - natural.Height * down) / 2);
        if (FlipX)
        {
            canvas.Translate(natural.Width * across, 0);
            across = -across;
        }
        canvas.Scale(across, down);
        sprite.Draw(canvas, Tint, brush.Alpha * Tint.Alpha / 255f);
        canvas.RestoreToCount(saved);
    }
}
