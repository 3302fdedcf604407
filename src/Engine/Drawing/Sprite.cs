namespace Zelva.Engine;

/// <summary>
/// A picture at a certain size, trimmed to its ink, with its place on the frame it was drawn in. Ask <see cref="SpriteCache"/> for it
/// at each frame and keep none: a released one draws nothing. Until its image has been made, on another thread, its lines
/// are drawn: nobody waits for it.
/// </summary>
public sealed class Sprite : IDisposable
{
    /// <summary>For images made at about the size shown.</summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>For images squeezed to half their length or less, whose edges would break up.</summary>
    static readonly SKSamplingOptions smoothWhenSqueezed = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>For small images that drift, or grow a little: otherwise they would blur as soon as they stir. It costs five times as much.</summary>
    static readonly SKSamplingOptions fine = new(SKCubicResampler.CatmullRom);

    /// <summary>So many pixels are a small image.</summary>
    const int Small = 160_000;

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

    /// <summary>The whole frame in its own units, clear edges included.</summary>
    public SKSize Size { get; }

    /// <summary>Where the ink lies on the frame.</summary>
    public SKRect Place => main.Place;

    /// <summary>What a tint colours: it is made now, if it is not there yet. Null once released.</summary>
    public SKImage? Image
    {
        get
        {
            Make();
            return isReleased ? null : main.Image;
        }
    }

    public bool IsRasterized => isMade;

    /// <summary>How much of the frame is made at all: of scenery only what the window shows.</summary>
    public SKRect Part { get; }

    /// <summary>Those of its images, as soon as they are there.</summary>
    internal long Pixels => isMade && !isReleased ? main.Pixels + (plain?.Pixels ?? 0) : 0;

    /// <summary>Where anything of it is drawn.</summary>
    public SKRect Reach => plain is null ? Place : SKRect.Union(Place, plain.Place);

    /// <summary>The part of the frame through which nothing behind it is seen; none while its image is not there.</summary>
    public SKRect Solid => isMade && !isReleased && main.IsSolid ? SKRect.Inflate(main.Place, -2 / main.Scale, -2 / main.Scale) : SKRect.Empty;

    /// <summary>Makes the images, on whatever thread this is.</summary>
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

    /// <summary>True once, when it is drawn for the second time: what is drawn a single time, into something larger, needs no image.</summary>
    internal bool ShouldRasterize() => !isMade && ++draws == 2;

    internal bool IsTransient => !isMade && draws == 1;

    /// <summary>Draws on the picture's own frame, tinted with the opaque colour; the canvas has been moved and scaled to the place wanted.</summary>
    public void Draw(SKCanvas canvas, SKColor? tint = null, float alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false) =>
        Draw(canvas, SKRect.Create(Size), tint, alpha, blend, squeezed);

    /// <summary>Stretches the whole frame over a rect.</summary>
    public void Draw(SKCanvas canvas, SKRect frame, SKColor? tint = null, float alpha = 1, SKBlendMode blend = SKBlendMode.SrcOver, bool squeezed = false)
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
        var known = LayerCache.IsRecording ? null : PixelSnapper.Current?.Next(corner, isExact);
        // An image shown pixel for pixel is sharper on whole ones, and costs a twentieth: nothing has to be mixed.
        var shift = known?.Shift ?? (isExact ? PixelSnapper.ToWholePixel(corner) : default);
        Show(main);
        if (plain is null) return;
        paint.ColorFilter = null;
        Show(plain);

        bool IsExact(SKImage image, SKRect place) => MathF.Abs(place.Width * view.ScaleX - image.Width) < .02f && MathF.Abs(place.Height * view.ScaleY - image.Height) < .02f;

        void Show(Layer part)
        {
            var (image, place) = (part.Image!, On(frame, part.Place));
            if (isUpright) place.Offset(shift.X / view.ScaleX, shift.Y / view.ScaleY);
            bool isFine = known is { WasExact: true } && isUpright && part.Pixels <= Small && place.Width * view.ScaleX > .9f * image.Width && place.Height * view.ScaleY > .9f * image.Height;
            MotionCache.Record(canvas, part, place, seenIn);
            canvas.DrawImage(image, place, squeezed ? smoothWhenSqueezed : isFine ? fine : Smooth, paint);
        }
    }

    void DrawLines(SKCanvas canvas, SKRect frame)
    {
        VectorFallback.WasUsed = true;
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
                canvas.DrawPicture(part.Lines);
                return;
            }
            canvas.Save();
            canvas.ClipRect(part.Place);
            canvas.SaveLayer(part.Place, paint);
            canvas.DrawPicture(part.Lines);
            canvas.Restore();
            canvas.Restore();
        }
    }

    SKRect On(SKRect frame, SKRect place)
    {
        float across = frame.Width / Size.Width, down = frame.Height / Size.Height;
        return new(frame.Left + place.Left * across, frame.Top + place.Top * down, frame.Left + place.Right * across, frame.Top + place.Bottom * down);
    }

    SKColorFilter FilterFor(SKColor tint)
    {
        if (tinted is { } known && known.Tint == tint) return known.Filter;
        tinted?.Filter.Dispose();
        var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        tinted = (tint, filter);
        return filter;
    }

    /// <summary>Nobody waits for an image that is just being made: who makes it throws it away.</summary>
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
            (Lines, Scale) = (drawn.Lines, scale);
            var ink = SKRect.Intersect(drawn.Ink, part);
            // A clear pixel stays around the ink: without it, turned edges are jagged.
            pixels = new((int)MathF.Floor(ink.Left * scale) - 1, (int)MathF.Floor(ink.Top * scale) - 1, (int)MathF.Ceiling(ink.Right * scale) + 1, (int)MathF.Ceiling(ink.Bottom * scale) + 1);
            Place = new(pixels.Left / scale, pixels.Top / scale, pixels.Right / scale, pixels.Bottom / scale);
        }

        public SKPicture Lines { get; }
        public SKRect Place { get; }
        public float Scale { get; }
        public SKImage? Image { get; set; }
        public bool IsSolid { get; private set; }
        public long Pixels => (long)pixels.Width * pixels.Height;

        public void Make()
        {
            using var buffer = new ImageBuffer(pixels.Width, pixels.Height);
            buffer.Surface.Canvas.SetMatrix(SKMatrix.CreateScaleTranslation(Scale, Scale, -pixels.Left, -pixels.Top));
            buffer.Surface.Canvas.DrawPicture(Lines);
            IsSolid = buffer.Surface.IsSolid();
            Image = buffer.ToImage();
        }
    }
}
