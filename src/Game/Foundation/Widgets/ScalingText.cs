namespace Zelva.Game;

/// <summary>
/// Large outlined text that changes its scale. Drawing letters at a new size in every frame is slow, so while scaled it is a cached
/// image; at rest it is drawn sharply.
/// </summary>
public sealed class ScalingText(TextStyle style) : Component, IShowsText
{
    readonly SKPaint paint = new();
    RichText? laidOut;
    SKImage? image;
    (string, TextStyle, System.Numerics.Vector2) laidOutFor;
    float imageScale;

    public string Text { get; set; } = "";
    public TextStyle Style { get; set; } = style;
    public string ShownText => Text;

    float Margin => Math.Max(Style.OutlineWidth, Style.OuterOutlineWidth) + 4;

    protected override bool AppliesAlpha => true;

    protected override void Draw(DrawContext context)
    {
        if (Text == "" || Owner.Size.X <= 0) return;
        if (laidOut is null || laidOutFor != (Text, Style, Owner.Size))
        {
            laidOutFor = (Text, Style, Owner.Size);
            laidOut = new(Text, Style, Owner.Size.X, Owner.Size.Y, Stage.Sprites);
            Forget();
        }
        float y = (Owner.Size.Y - laidOut.Size.Height) / 2;
        if (IsAtRest)
        {
            laidOut.Draw(context.Canvas, 0, y, alpha: context.Alpha);
            return;
        }
        if (imageScale != context.Scale) Forget();
        image ??= TakePicture(laidOut, y, imageScale = context.Scale);
        paint.Color = SKColors.White.WithAlpha((byte)(context.Alpha * 255));
        context.Canvas.DrawImage(image, SKRect.Create(-Margin, -Margin, image.Width / imageScale, image.Height / imageScale), Sprite.Smooth, paint);
    }

    bool IsAtRest
    {
        get
        {
            for (var it = Owner; it is not null; it = it.Parent)
                if (it.Scale != System.Numerics.Vector2.One || it.Rotation != 0) return false;
            return true;
        }
    }

    SKImage TakePicture(RichText words, float y, float scale)
    {
        int width = (int)((Owner.Size.X + 2 * Margin) * scale) + 1, height = (int)((Owner.Size.Y + 2 * Margin) * scale) + 1;
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Scale(scale);
        words.Draw(surface.Canvas, Margin, Margin + y);
        return surface.Snapshot();
    }

    void Forget()
    {
        image?.Dispose();
        image = null;
    }

    protected override void OnDestroyed()
    {
        Forget();
        paint.Dispose();
    }
}
