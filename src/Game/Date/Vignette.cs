namespace Zelva.Game;

/// <summary>
/// Colour that creeps in from the window's edges. It is kept as a picture of the window's own pixels: laying that over
/// everything costs a fraction of painting it.
/// </summary>
sealed class Vignette : Component
{
    readonly Dictionary<SKColor, SKImage> pictures = [];
    readonly SKPaint paint = new();

    public SKColor Color { get; set; } = SKColors.White;

    protected override bool FadesItself => true;

    protected override void Draw(Brush brush)
    {
        int width = (int)MathF.Ceiling(brush.Visible.Width * brush.Scale), height = (int)MathF.Ceiling(brush.Visible.Height * brush.Scale);
        if (!pictures.TryGetValue(Color, out var picture) || picture.Width != width || picture.Height != height)
        {
            picture?.Dispose();
            pictures[Color] = picture = Paint(width, height);
        }
        paint.Color = SKColors.White.WithAlpha((byte)(brush.Alpha * 255));
        brush.Canvas.Save();
        brush.Canvas.SetMatrix(SKMatrix.Identity);
        brush.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        brush.Canvas.Restore();
    }

    SKImage Paint(int width, int height)
    {
        var art = Stage.Art.Get("Particles/vignette", Stage.Art.BaseScale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        art.Draw(surface.Canvas, SKRect.Create(width, height), Color);
        return surface.Snapshot();
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in pictures.Values) picture.Dispose();
        paint.Dispose();
    }
}
