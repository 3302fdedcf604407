namespace Zelva.Game;

/// <summary>
/// Colour that creeps in from the window's edges. It is kept as a picture of the window's own pixels: laying that over
/// everything costs a fraction of painting it.
/// </summary>
sealed class Vignette : Component
{
    readonly Dictionary<SKColor, Composer> pictures = [];
    readonly Action<SKCanvas, float> paint;
    SKRect window;

    public Vignette() => paint = (canvas, _) => Stage.Art.Get("Particles/vignette", Stage.Art.BaseScale).Draw(canvas, window, Color);

    public SKColor Color { get; set; } = SKColors.White;

    protected override bool FadesItself => true;

    protected override void Draw(Brush brush)
    {
        window = SKRect.Create(MathF.Ceiling(brush.Visible.Width * brush.Scale), MathF.Ceiling(brush.Visible.Height * brush.Scale));
        if (!pictures.TryGetValue(Color, out var picture)) pictures[Color] = picture = new();
        brush.Canvas.Save();
        brush.Canvas.SetMatrix(SKMatrix.Identity);
        picture.Draw(brush.Canvas, window, this, paint, brush.Alpha, scale: 1);
        brush.Canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in pictures.Values) picture.Dispose();
    }
}
