namespace Zelva.Engine;

/// <summary>
/// Layers drawn into one image that is kept until something changes. What the picture depends on goes into the key;
/// while that stays equal, a frame costs one image.
/// </summary>
public sealed class Composer : IDisposable
{
    SKImage? image;
    object? key;
    SKRect place;
    float scale;

    /// <param name="frame">The part of the canvas that the layers may cover, in its present units.</param>
    /// <param name="key">A value with equality, such as a record. An int or enum would be boxed at each frame: keep it as an object.</param>
    /// <param name="scale">Pixels per unit of the image, for things that stretch a little all the time; else the canvas's own.</param>
    public void Draw(SKCanvas canvas, SKRect frame, object key, Action<SKCanvas, float> layers, float alpha = 1, float? scale = null)
    {
        float wanted = StepAbove(scale ?? canvas.TotalMatrix.MapRadius(1));
        if (image is null || !key.Equals(this.key) || frame != place || wanted != this.scale)
        {
            image?.Dispose();
            (this.key, place, this.scale) = (key, frame, wanted);
            image = Compose(canvas.Context, frame, wanted, layers);
        }
        if (alpha >= 1) canvas.DrawImage(image, frame, Sprite.Smooth, null);
        else if (alpha > 0)
        {
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };
            canvas.DrawImage(image, frame, Sprite.Smooth, paint);
        }
    }

    /// <summary>In steps, so that a slow zoom does not compose anew at each frame.</summary>
    static float StepAbove(float scale) => MathF.Ceiling(Math.Clamp(scale, .1f, 8) * 8 - .01f) / 8;

    static SKImage Compose(GRRecordingContext? gpu, SKRect frame, float scale, Action<SKCanvas, float> layers)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(frame.Width * scale)), Math.Max(1, (int)MathF.Ceiling(frame.Height * scale)),
            SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = (gpu is null ? null : SKSurface.Create(gpu, true, info)) ?? SKSurface.Create(info);
        surface.Canvas.Scale(info.Width / frame.Width, info.Height / frame.Height);
        surface.Canvas.Translate(-frame.Left, -frame.Top);
        layers(surface.Canvas, scale);
        return surface.Snapshot();
    }

    public void Dispose()
    {
        image?.Dispose();
        image = null;
    }
}
