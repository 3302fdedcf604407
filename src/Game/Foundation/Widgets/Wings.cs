namespace Zelva.Game;

/// <summary>Velvet curtains beyond the scenery, in very wide and very tall windows.</summary>
public sealed class Wings : Component
{
    const float fold = 28, braidWidth = 4;

    /// <summary>Area of the backdrops, around the page.</summary>
    public static readonly Rect Scenery = new(-484, -96, 1400, 960);

    /// <summary>Area of what covers them. Its edges are under the curtains, or the backdrops would shine through there.</summary>
    public static readonly Rect Foreground = Scenery.Inset(-16);

    /// <summary>Lower edge of the upper curtain. It hangs over the backdrops, as the venue of a date is not as high.</summary>
    const float top = -76;

    /// <summary>Width of the scenery seen on each side of the page, 0 in a tall window. What leaves the page has to go this much farther.</summary>
    public static float SideWidth(Stage stage) => Math.Min((stage.Visible.Width - Engine.Stage.Width) / 2, -Scenery.X);

    /// <summary>How far scenery may move sideways before the window shows its edge, less a unit for rounding.</summary>
    public static float Leeway(Stage stage) => Math.Max(0, -Scenery.X - SideWidth(stage) - 1);

    readonly SKPaint paint = new();

    protected override void Draw(DrawContext context)
    {
        var (canvas, seen) = (context.Canvas, context.Visible);
        // Top and bottom first, as the sides overlap them.
        if (seen.Y < top)
            Hang(canvas, new(seen.X, seen.Y, seen.Right, top), new(seen.X, top - braidWidth, seen.Right, top));
        if (seen.Bottom > Scenery.Bottom)
            Hang(canvas, new(seen.X, Scenery.Bottom, seen.Right, seen.Bottom), new(seen.X, Scenery.Bottom, seen.Right, Scenery.Bottom + braidWidth));
        if (seen.X < Scenery.X)
            Hang(canvas, new(seen.X, seen.Y, Scenery.X, seen.Bottom), new(Scenery.X - braidWidth, seen.Y, Scenery.X, seen.Bottom));
        if (seen.Right > Scenery.Right)
            Hang(canvas, new(Scenery.Right, seen.Y, seen.Right, seen.Bottom), new(Scenery.Right, seen.Y, Scenery.Right + braidWidth, seen.Bottom));
    }

    void Hang(SKCanvas canvas, SKRect cloth, SKRect braid)
    {
        paint.Color = Palette.VelvetDeep;
        canvas.DrawRect(cloth, paint);
        paint.Color = Palette.Night;
        for (float x = MathF.Ceiling(cloth.Left / fold) * fold; x < cloth.Right; x += fold)
            canvas.DrawRect(new(x, cloth.Top, Math.Min(x + fold / 3, cloth.Right), cloth.Bottom), paint);
        paint.Color = Palette.Gold;
        canvas.DrawRect(braid, paint);
    }
}
