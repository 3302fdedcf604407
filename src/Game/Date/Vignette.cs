namespace Zelva.Game;

/// <summary>
/// Coloured vignette at the window's edges, cached as an image at the window's resolution: drawing that costs a fraction of
/// painting it.
/// </summary>
sealed class Vignette : Component
{
    readonly Dictionary<SKColor, LayerCache> pictures = [];
    readonly Action<SKCanvas, float> paint;
    SKRect window;

    public Vignette() => paint = (canvas, _) => Stage.Sprites.Get("Particles/vignette", Stage.Sprites.BaseScale).Draw(canvas, window, Color);

    public SKColor Color { get; set; } = SKColors.White;

    protected override bool AppliesAlpha => true;

    protected override void Draw(DrawContext context)
    {
        float scale = context.Canvas.TotalMatrix.ScaleX;
        window = SKRect.Create(MathF.Ceiling(context.Visible.Width * scale), MathF.Ceiling(context.Visible.Height * scale));
        if (!pictures.TryGetValue(Color, out var picture)) pictures[Color] = picture = new();
        context.Canvas.Save();
        context.Canvas.SetMatrix(SKMatrix.Identity);
        picture.Draw(context.Canvas, window, this, paint, context.Alpha, scale: 1);
        context.Canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in pictures.Values) picture.Dispose();
    }
}
