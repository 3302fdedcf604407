namespace Zelva.Engine;

/// <summary>
/// Cache that flattens layers into one image, invalidated when its key changes: put all that the picture depends on into the key.
/// Rasterized on another thread; until then the layers are drawn.
/// </summary>
public sealed class LayerCache : IDisposable
{
    SKPicture? layers;
    Task<Image>? making;
    Image? image;
    object? key;
    SKRect place;
    float scale;

    /// <param name="frame">Bounds of the layers, in the canvas's current units.</param>
    /// <param name="key">Cache key: a value with equality, such as a record. Box an int or enum once, not in every frame.</param>
    /// <param name="scale">Pixels per unit, for things that always stretch a little; by default the canvas's scale.</param>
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
        // Drawn only once, into another cache: needs no image.
        if (image is null && making is null && !(isNew && CurrentDraw.IsRecordingLayers)) making = Make(layers!, Pixels, place);
        if (making is { IsCompletedSuccessfully: true })
        {
            image = making.Result;
            layers?.Dispose();
            (making, layers) = (null, null);
        }
        if (alpha <= 0) return;
        if (image is not null)
        {
            CurrentDraw.MotionCache?.Record(canvas, image, place, SKColors.White.WithAlpha((byte)(alpha * 255)));
            image.Draw(canvas, alpha);
            return;
        }
        CurrentDraw.UsedVectors = true;
        // Isolated: their blend modes must not affect the background.
        using var paint = alpha < 1 ? new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) } : null;
        canvas.SaveLayer(frame, paint);
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(frame.Width / Pixels.Width, frame.Height / Pixels.Height);
        canvas.DrawPicture(layers);
        canvas.Restore();
    }

    /// <summary>Rounds up to steps: a slow zoom need not redraw every frame.</summary>
    static float StepAbove(float scale) => MathF.Ceiling(Math.Clamp(scale, .1f, 8) * 8 - .01f) / 8;

    SKSizeI Pixels => new(Math.Max(1, (int)MathF.Ceiling(place.Width * scale)), Math.Max(1, (int)MathF.Ceiling(place.Height * scale)));

    SKPicture Record(Action<SKCanvas, float> draw)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Pixels));
        canvas.ClipRect(SKRect.Create(Pixels));
        canvas.Scale(Pixels.Width / place.Width, Pixels.Height / place.Height);
        canvas.Translate(-place.Left, -place.Top);
        (bool outer, CurrentDraw.IsRecordingLayers) = (CurrentDraw.IsRecordingLayers, true);
        try { draw(canvas, scale); }
        finally { CurrentDraw.IsRecordingLayers = outer; }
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

    /// <summary>Image drawn without its transparent parts, which would cost as much as the others.</summary>
    sealed class Image : IDisposable
    {
        readonly SKPath shape;
        readonly SKPaint paint;

        /// <param name="place">Area covered by the buffer.</param>
        public Image(ImageBuffer buffer, SKRect place)
        {
            using var pixmap = buffer.Surface.PeekPixels();
            // Keeps a clear border of one pixel, or rotated edges are jagged.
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
