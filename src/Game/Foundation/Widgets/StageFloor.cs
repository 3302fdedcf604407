namespace Zelva.Game;

/// <summary>What a stage is built of, and how people stand on it. All of it reaches as far as the scenery does, in any window.</summary>
static class StageFloor
{
    static Rect Wide => Wings.Scenery;

    /// <summary>Painted once, in the page's own space, to the edge of the scenery.</summary>
    public static GameObject Set(this GameObject on, Action<Pen> draw, string name = "Set") => on.Paint(Wide, (pen, _) =>
    {
        pen.Canvas.Translate(-Wide.X, -Wide.Y);
        draw(pen);
    }, name);

    /// <summary>A strip from one side of the scenery to the other.</summary>
    public static void Strip(this Pen pen, float y, float height, SKColor colour, float outline = Pen.Outline) => pen.Box(Wide.X, y, Wide.Width, height, 0, colour, outline);

    /// <summary>A lit edge on which people stand.</summary>
    public static void Edge(this Pen pen, float y, float height = 13)
    {
        pen.Strip(y, height, Palette.Gold);
        pen.Glint(Wide.X, Wide.Right, y + 3.6f, Palette.GoldLight, 2);
    }

    /// <summary>Quilted velvet below a gold rail, down to the end.</summary>
    public static GameObject Rail(this GameObject on, float y) => on.Set(pen =>
    {
        pen.Strip(y, Wide.Bottom - y, Palette.VelvetDeep, 0);
        using var quilt = new SKPathBuilder();
        for (float x = Wide.X; x < Wide.Right; x += 28)
            for (float at = y + 30; at < Wide.Bottom; at += 28)
            {
                quilt.MoveTo(x, at);
                quilt.LineTo(x + 14, at - 14);
                quilt.LineTo(x + 28, at);
                quilt.LineTo(x + 14, at + 14);
                quilt.Close();
            }
        using var path = quilt.Detach();
        pen.Canvas.DrawPath(path, Pen.Fill(Palette.Velvet.WithAlpha(60)));
        pen.Edge(y);
    }, "Rail");

    /// <summary>Where whoever leans belongs: about the hips, mirrored to look the other way.</summary>
    public static void Lean(this UICharacterVisuals figure, float degrees, bool mirrored)
    {
        var it = figure.Owner.PivotAt(.5f, 1);
        (it.Rotation, it.Scale) = (degrees, new(mirrored ? -1 : 1, 1));
    }

    /// <summary>A figure as high as given, standing on its hips.</summary>
    public static Rect Figure(float middle, float bottom, float height) => new(middle - height * .375f, bottom - height, height * .75f, height);
}
