namespace Zelva.Engine;

/// <summary>
/// Vector image cached as a bitmap of one size, without its transparent edges. Get it from <see cref="SpriteCache"/> in every frame
/// and keep none: an evicted one draws nothing. Until another thread has rasterized it, its vectors are drawn.
/// </summary>
public sealed class Sprite : IDisposable
{
    /// <summary>Filter for images near their own size.</summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Mipmaps, for images at half their size or less, whose edges would alias.</summary>
    static readonly SKSamplingOptions smoothWhenSqueezed = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Bicubic filter, at five times the cost: keeps small images sharp while they drift or grow a little.</summary>
    static readonly SKSamplingOptions fine = new(SKCubicResampler.CatmullRom);

    /// <summary>Largest small image, in pixels.</summary>
    const int small = 160_000;

    readonly Layer main;
    readonly Layer? plain;
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Lock making = new();
    (SKColor Tint, SKColorFilter Filter)? tinted;
    VectorImage? drawing;
    int draws;
    volatile bool isMade, isReleased;

    internal Sprite(VectorImage drawing, float scale, SKRect part)
    {
        (Size, Part, this.drawing) = (drawing.Measures.Size, part, drawing);
        main = new(drawing.Main, scale, part);
        if (drawing.Plain is not null) plain = new(drawing.Plain, scale, part);
    }

    /// <summary>Size of the vector image, transparent edges included.</summary>
    public SKSize Size { get; }

    /// <summary>Bounds of its visible part.</summary>
    public SKRect Place => main.Place;

    /// <summary>Bitmap of the tinted layer, rasterized now if missing. Null after disposal.</summary>
    public SKImage? Image
    {
        get
        {
            Make();
            return isReleased ? null : main.Image;
        }
    }

    public bool IsRasterized => isMade;

    /// <summary>Rasterized part of the image: of scenery, only what the window shows.</summary>
    public SKRect Part { get; }

    /// <summary>Pixels in memory; 0 until rasterized.</summary>
    internal long Pixels => isMade && !isReleased ? main.Pixels + (plain?.Pixels ?? 0) : 0;

    /// <summary>Bounds of all layers.</summary>
    public SKRect Reach => plain is null ? Place : SKRect.Union(Place, plain.Place);

    /// <summary>Opaque part, which hides everything behind it. Empty until rasterized.</summary>
    public SKRect Solid => isMade && !isReleased && main.IsSolid
        ? SKRect.Inflate(main.Place, -2 / main.Scale, -2 / main.Scale)
        : SKRect.Empty;

    /// <summary>Rasterizes it on the calling thread.</summary>
    internal void Make()
    {
        lock (making)
        {
            if (isMade || isReleased) return;
            main.Make();
            plain?.Make();
            isMade = true;
        }
        if (isReleased) Free();
    }

    /// <summary>True once, at the second draw call: an image drawn only once, into another cache, needs no bitmap.</summary>
    internal bool ShouldRasterize() => !isMade && ++draws == 2;

    internal bool IsTransient => !isMade && draws == 1;

    /// <summary>Draws at the image's own size, tinted with the opaque colour. Move and scale the canvas first.</summary>
    public void Draw(SKCanvas canvas, SKColor? tint = null, float alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false) =>
        Draw(canvas, SKRect.Create(Size), tint, alpha, blend, squeezed);

    /// <summary>Stretches the image over a rect.</summary>
    public void Draw(
        SKCanvas canvas, SKRect frame, SKColor? tint = null, float alpha = 1,
        SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false)
    {
        if (isReleased || alpha <= 0) return;
        paint.BlendMode = blend;
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(Math.Min(1, alpha) * 255));
        paint.ColorFilter = tint?.WithAlpha(255) is { } colour && colour != SKColors.White ? FilterFor(colour) : null;
        if (!isMade)
        {
            DrawLines(canvas, frame);
            return;
        }
        drawing?.Dispose();
        drawing = null;
        var (view, seenIn) = (canvas.TotalMatrix, (tint ?? SKColors.White).WithAlpha(paint.Color.Alpha));
        bool isUpright = view is { SkewX: 0, SkewY: 0 }, isExact = isUpright && IsExact(main.Image!, On(frame, main.Place));
        var corner = view.MapPoint(frame.Location);
        var known = CurrentDraw.IsRecordingLayers ? null : CurrentDraw.PixelSnapper?.Next(corner, isExact);
        // Pixel snapping keeps unscaled images sharp, at a twentieth of the cost: they need no interpolation.
        var shift = known?.Shift ?? (isExact ? PixelSnapper.ToWholePixel(corner) : default);
        Show(main);
        if (plain is null) return;
        paint.ColorFilter = null;
        Show(plain);

        bool IsExact(SKImage image, SKRect place) =>
            MathF.Abs(place.Width * view.ScaleX - image.Width) < .02f
            && MathF.Abs(place.Height * view.ScaleY - image.Height) < .02f;

        void Show(Layer part)
        {
            var (image, place) = (part.Image!, On(frame, part.Place));
            if (isUpright) place.Offset(shift.X / view.ScaleX, shift.Y / view.ScaleY);
            bool isNearlyFullSize = place.Width * view.ScaleX > .9f * image.Width
                && place.Height * view.ScaleY > .9f * image.Height;
            bool isFine = known is { WasExact: true } && isUpright && part.Pixels <= small && isNearlyFullSize;
            CurrentDraw.MotionCache?.Record(canvas, part, place, seenIn);
            canvas.DrawImage(image, place, squeezed ? smoothWhenSqueezed : isFine ? fine : Smooth, paint);
        }
    }

    void DrawLines(SKCanvas canvas, SKRect frame)
    {
        CurrentDraw.UsedVectors = true;
        canvas.Save();
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(frame.Width / Size.Width, frame.Height / Size.Height);
        Draw(main);
        paint.ColorFilter = null;
        if (plain is not null) Draw(plain);
        canvas.Restore();

        void Draw(Layer part)
        {
            if (paint is { ColorFilter: null, Color.Alpha: 255, BlendMode: SKBlendMode.SrcOver })
            {
                canvas.DrawPicture(part.Picture);
                return;
            }
            canvas.Save();
            canvas.ClipRect(part.Place);
            canvas.SaveLayer(part.Place, paint);
            canvas.DrawPicture(part.Picture);
            canvas.Restore();
            canvas.Restore();
        }
    }

    SKRect On(SKRect frame, SKRect place)
    {
        float across = frame.Width / Size.Width, down = frame.Height / Size.Height;
        return new(
            frame.Left + place.Left * across,
            frame.Top + place.Top * down,
            frame.Left + place.Right * across,
            frame.Top + place.Bottom * down);
    }

    SKColorFilter FilterFor(SKColor tint)
    {
        if (tinted is { } known && known.Tint == tint) return known.Filter;
        tinted?.Filter.Dispose();
        var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        tinted = (tint, filter);
        return filter;
    }

    /// <summary>Frees the images. If one is being made, its thread frees it.</summary>
    public void Dispose()
    {
        isReleased = true;
        if (!making.TryEnter()) return;
        making.Exit();
        Free();
    }

    void Free()
    {
        lock (making)
        {
            main.Image?.Dispose();
            plain?.Image?.Dispose();
            tinted?.Filter.Dispose();
            drawing?.Dispose();
            paint.Dispose();
            (main.Image, drawing, tinted) = (null, null, null);
            if (plain is not null) plain.Image = null;
        }
    }

    sealed class Layer
    {
        readonly SKRectI pixels;

        public Layer(VectorLayer drawn, float scale, SKRect part)
        {
            (Picture, Scale) = (drawn.Picture, scale);
            var ink = SKRect.Intersect(drawn.Ink, part);
            // Adds a clear border of one pixel, or rotated edges are jagged.
            pixels = new(
                (int)MathF.Floor(ink.Left * scale) - 1,
                (int)MathF.Floor(ink.Top * scale) - 1,
                (int)MathF.Ceiling(ink.Right * scale) + 1,
                (int)MathF.Ceiling(ink.Bottom * scale) + 1);
            Place = new(pixels.Left / scale, pixels.Top / scale, pixels.Right / scale, pixels.Bottom / scale);
        }

        public SKPicture Picture { get; }
        public SKRect Place { get; }
        public float Scale { get; }
        public SKImage? Image { get; set; }
        public bool IsSolid { get; private set; }
        public long Pixels => (long)pixels.Width * pixels.Height;

        public void Make()
        {
            using var buffer = new ImageBuffer(pixels.Width, pixels.Height);
            buffer.Surface.Canvas.SetMatrix(SKMatrix.CreateScaleTranslation(Scale, Scale, -pixels.Left, -pixels.Top));
            buffer.Surface.Canvas.DrawPicture(Picture);
            IsSolid = buffer.Surface.IsSolid();
            Image = buffer.ToImage();
        }
    }
}
