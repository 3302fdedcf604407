namespace Zelva.Game;

/// <summary>Floors and rails of painted stages, and the placing of people on them. They reach as far as the scenery.</summary>
static class StageFloor
{
    static Rect Wide => Wings.Scenery;

    /// <summary>Cached drawing in page coordinates, as large as the scenery.</summary>
    public static GameObject Set(this GameObject on, Action<Pen> draw, string name = "Set") => on.Paint(Wide, (pen, _) =>
    {
        pen.Canvas.Translate(-Wide.X, -Wide.Y);
        draw(pen);
    }, name);

    /// <summary>Strip across the whole scenery.</summary>
    public static void Strip(this Pen pen, float y, float height, SKColor colour, float outline = Pen.Outline) =>
        pen.Box(Wings.Foreground.X, y, Wings.Foreground.Width, height, 0, colour, outline);

    /// <summary>A lit edge on which people stand.</summary>
    public static void Edge(this Pen pen, float y, float height = 13)
    {
        pen.Strip(y, height, Palette.Gold);
        pen.Glint(Wide.X, Wide.Right, y + 3.6f, Palette.GoldLight, 2);
    }

    /// <summary>Gold rail with quilted velvet below it.</summary>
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

    /// <summary>Leans a figure about its hips; mirrored, it looks the other way.</summary>
    public static void Lean(this UICharacterVisuals figure, float degrees, bool mirrored)
    {
        var it = figure.Owner.PivotAt(.5f, 1);
        (it.Rotation, it.Scale) = (degrees, new(mirrored ? -1 : 1, 1));
    }

    /// <summary>Area of a figure from the hips up.</summary>
    public static Rect Figure(float middle, float bottom, float height) => new(middle - height * .375f, bottom - height, height * .75f, height);
}
