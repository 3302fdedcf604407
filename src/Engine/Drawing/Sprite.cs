namespace Zelva.Engine;

/// <summary>
/// A picture trimmed to its ink, with its place on the frame it was drawn in. Ask <see cref="Art"/> for it at each frame
/// and keep none: a released one draws nothing.
/// </summary>
public sealed class Sprite(string name, SKSize size, SKImage image, SKRect place, SKImage? plain = null, SKRect plainPlace = default) : IDisposable
{
    /// <summary>For images made at about the size shown.</summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>For images squeezed to half their length or less, whose edges would break up.</summary>
    static readonly SKSamplingOptions smoothWhenSqueezed = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    SKImage? image = image, plain = plain;
    (SKColor Tint, SKColorFilter Filter)? tinted;
    readonly SKPaint paint = new() { IsAntialias = true };

    public string Name { get; } = name;

    /// <summary>The whole frame in its own units, clear edges included.</summary>
    public SKSize Size { get; } = size;

    /// <summary>Where the ink lies on the frame.</summary>
    public SKRect Place { get; } = place;

    /// <summary>What a tint colours. Null once released.</summary>
    public SKImage? Image => image;

    /// <summary>What keeps its own colours, to be drawn over the rest. Most pictures have none.</summary>
    public SKImage? Plain => plain;
    public SKRect PlainPlace { get; } = plainPlace;

    /// <summary>How much of the frame was made at all: of scenery only what the window shows.</summary>
    public SKRect Part { get; init; } = SKRect.Create(size);

    internal long Pixels { get; } = PixelsOf(image) + PixelsOf(plain);
    static long PixelsOf(SKImage? image) => image is null ? 0 : (long)image.Width * image.Height;

    /// <summary>Where anything of it is drawn.</summary>
    public SKRect Reach => plain is null ? Place : SKRect.Union(Place, PlainPlace);

    /// <summary>Draws on the picture's own frame, tinted with the opaque colour; the canvas has been moved and scaled to the place wanted.</summary>
    public void Draw(SKCanvas canvas, SKColor? tint = null, float alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false) =>
        Draw(canvas, SKRect.Create(Size), tint, alpha, blend, squeezed);

    /// <summary>Stretches the whole frame over a rect.</summary>
    public void Draw(SKCanvas canvas, SKRect frame, SKColor? tint = null, float alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false)
    {
        if (image is null || alpha <= 0) return;
        paint.BlendMode = blend;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(Math.Min(1, alpha) * 255));
        paint.ColorFilter = tint?.WithAlpha(255) is { } colour && colour != SKColors.White ? FilterFor(colour) : null;
        var sampling = squeezed ? smoothWhenSqueezed : Smooth;
        canvas.DrawImage(image, OnWholePixels(canvas, image, On(frame, Place)), sampling, paint);
        if (plain is null) return;
        paint.ColorFilter = null;
        canvas.DrawImage(plain, OnWholePixels(canvas, plain, On(frame, PlainPlace)), sampling, paint);
    }

    SKRect On(SKRect frame, SKRect place)
    {
        float across = frame.Width / Size.Width, down = frame.Height / Size.Height;
        return new(frame.Left + place.Left * across, frame.Top + place.Top * down, frame.Left + place.Right * across, frame.Top + place.Bottom * down);
    }

    /// <summary>An image shown pixel for pixel is sharper on whole ones, and costs a third: nothing has to be mixed.</summary>
    static SKRect OnWholePixels(SKCanvas canvas, SKImage image, SKRect place)
    {
        var view = canvas.TotalMatrix;
        if (view.SkewX != 0 || view.SkewY != 0 || MathF.Abs(place.Width * view.ScaleX - image.Width) > .02f || MathF.Abs(place.Height * view.ScaleY - image.Height) > .02f) return place;
        float left = MathF.Round(place.Left * view.ScaleX + view.TransX) - view.TransX, top = MathF.Round(place.Top * view.ScaleY + view.TransY) - view.TransY;
        return SKRect.Create(left / view.ScaleX, top / view.ScaleY, image.Width / view.ScaleX, image.Height / view.ScaleY);
    }

    SKColorFilter FilterFor(SKColor tint)
    {
        if (tinted is { } known && known.Tint == tint) return known.Filter;
        tinted?.Filter.Dispose();
        var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        tinted = (tint, filter);
        return filter;
    }

    public void Dispose()
    {
        image?.Dispose();
        plain?.Dispose();
        tinted?.Filter.Dispose();
        paint.Dispose();
        (image, plain, tinted) = (null, null, null);
    }
}
