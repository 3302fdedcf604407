namespace Zelva.Engine;

/// <summary>
/// Layers drawn into one image that is kept until something changes. What the picture depends on goes into the key;
/// while that stays equal, a frame costs one image. It is made on another thread; until then the layers themselves are drawn.
/// </summary>
public sealed class LayerCache : IDisposable
{
    /// <summary>While the layers of some larger picture are drawn.</summary>
    [ThreadStatic] static bool isRecording;

    internal static bool IsRecording => isRecording;

    SKPicture? layers;
    Task<Image>? making;
    Image? image;
    object? key;
    SKRect place;
    float scale;

    /// <param name="frame">The part of the canvas that the layers may cover, in its present units.</param>
    /// <param name="key">A value with equality, such as a record. An int or enum would be boxed at each frame: keep it as an object.</param>
    /// <param name="scale">Pixels per unit of the image, for things that stretch a little all the time; else the canvas's own.</param>
    public void Draw(SKCanvas canvas, SKRect frame, object key, Action<SKCanvas, float> draw, float alpha = 1, float? scale = null)
    {
        float wanted = StepAbove(scale ?? canvas.TotalMatrix.MapRadius(1));
        bool isNew = !key.Equals(this.key) || frame != place || wanted != this.scale;
        if (isNew)
        {
            Dispose();
            (place, this.scale) = (frame, wanted);
            layers = Record(draw);
            this.key = key;
        }
        // What is drawn a single time, into something larger, needs no image.
        if (image is null && making is null && !(isNew && isRecording)) making = Make(layers!, Pixels, place);
        if (making is { IsCompletedSuccessfully: true })
        {
            image = making.Result;
            layers?.Dispose();
            (making, layers) = (null, null);
        }
        if (alpha <= 0) return;
        if (image is not null)
        {
            MotionCache.Record(canvas, image, place, SKColors.White.WithAlpha((byte)(alpha * 255)));
            image.Draw(canvas, alpha);
            return;
        }
        VectorFallback.WasUsed = true;
        // On their own: light in them must not shine on what is behind.
        using var paint = alpha < 1 ? new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) } : null;
        canvas.SaveLayer(frame, paint);
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(frame.Width / Pixels.Width, frame.Height / Pixels.Height);
        canvas.DrawPicture(layers);
        canvas.Restore();
    }

    /// <summary>In steps, so that a slow zoom does not compose anew at each frame.</summary>
    static float StepAbove(float scale) => MathF.Ceiling(Math.Clamp(scale, .1f, 8) * 8 - .01f) / 8;

    SKSizeI Pixels => new(Math.Max(1, (int)MathF.Ceiling(place.Width * scale)), Math.Max(1, (int)MathF.Ceiling(place.Height * scale)));

    SKPicture Record(Action<SKCanvas, float> draw)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Pixels));
        canvas.ClipRect(SKRect.Create(Pixels));
        canvas.Scale(Pixels.Width / place.Width, Pixels.Height / place.Height);
        canvas.Translate(-place.Left, -place.Top);
        (bool outer, isRecording) = (isRecording, true);
        try { draw(canvas, scale); }
        finally { isRecording = outer; }
        return recorder.EndRecording();
    }

    static Task<Image> Make(SKPicture layers, SKSizeI size, SKRect place) => Task.Run(() =>
    {
        using var buffer = new ImageBuffer(size.Width, size.Height);
        buffer.Surface.Canvas.DrawPicture(layers);
        return new Image(buffer, place);
    });

    public void Dispose()
    {
        var picture = layers;
        if (making is null) picture?.Dispose();
        else making.ContinueWith(made =>
        {
            picture?.Dispose();
            if (made.IsCompletedSuccessfully) made.Result.Dispose();
        });
        image?.Dispose();
        (image, layers, making, key) = (null, null, null, null);
    }

    /// <summary>Clear pixels cost as much as all others at each frame, so only those parts are drawn that hold something.</summary>
    sealed class Image : IDisposable
    {
        readonly SKPath shape;
        readonly SKPaint paint;

        /// <param name="place">What the whole sheet covers.</param>
        public Image(ImageBuffer buffer, SKRect place)
        {
            using var pixmap = buffer.Surface.PeekPixels();
            // One clear pixel stays around the ink, or turned edges are jagged.
            var ink = SKRectI.Intersect(SKRectI.Inflate(buffer.Surface.Ink(), 1, 1), pixmap.Rect);
            if (ink.IsEmpty) ink = new(0, 0, 1, 1);
            float across = place.Width / pixmap.Width, down = place.Height / pixmap.Height;
            var toPlace = SKMatrix.CreateScaleTranslation(across, down, place.Left + ink.Left * across, place.Top + ink.Top * down);

            using var image = buffer.CutOut(ink);
            using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Sprite.Smooth, toPlace);
            paint = new() { Shader = shader };
            shape = pixmap.Outline(ink);
            shape.Transform(toPlace);
        }

        public void Draw(SKCanvas canvas, float alpha)
        {
            paint.Color = SKColors.Black.WithAlpha((byte)(alpha * 255));
            canvas.DrawPath(shape, paint);
        }

        public void Dispose()
        {
            shape.Dispose();
            paint.Dispose();
        }
    }
}
