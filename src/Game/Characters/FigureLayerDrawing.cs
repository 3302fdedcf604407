namespace Zelva.Game;

static class FigureLayerDrawing
{
    /// <summary>Clip area below the brim of a hat.</summary>
    static readonly SKPath belowHats = SKPath.ParseSvgPathData("M-1000 640V260L86 240Q106 176 130 155L245 138L352 151Q378 176 396 240L1480 260V640Z");

    public static SKColor ToSKColor(this Tint tint) => new(tint.Red, tint.Green, tint.Blue, tint.Alpha);
    public static Tint ToTint(this SKColor colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);

    public static void Draw(this FigureLayer layer, SpriteCache sprites, SKCanvas canvas, float scale, bool squeezed = false)
    {
        int saved = canvas.Save();
        if (layer.IsUnderHat) canvas.ClipPath(belowHats, antialias: true);
        var (sprite, tint) = (sprites.GetAtLeast(layer.Picture!, scale), layer.Tint.ToSKColor());
        if (layer.IsFlat) DrawFlat(sprite, tint, canvas);
        else sprite.Draw(canvas, tint.WithAlpha(255), tint.Alpha / 255f, squeezed: squeezed);
        canvas.RestoreToCount(saved);
    }

    static void DrawFlat(Sprite sprite, SKColor tint, SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.SrcIn);
        using var flat = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(flat);
        sprite.Draw(canvas);
        canvas.Restore();
    }
}
