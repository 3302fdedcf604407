namespace Zelva.Game;

/// <summary>A few layers of a figure that move together, cached as one image.</summary>
/// <param name="hem">The figure's lower edge. Below it the last rows are stretched, so that a jump shows no gap.</param>
sealed class FigurePiece(float? hem = null) : IDisposable
{
    const float below = 48;

    readonly LayerCache layerCache = new();
    FigureLayer[] layers = [];
    FigureBuild? build;
    SKRect place, drawn;
    float placeScale;

    /// <param name="shown">From back to front.</param>
    /// <param name="build">The build to warp them to; null for the plain one.</param>
    public void Show(IEnumerable<FigureLayer> shown, FigureBuild? build = null)
    {
        FigureLayer[] next = [.. shown.Where(layer => layer.Picture is not null)];
        if (next.AsSpan().SequenceEqual(layers) && build == this.build) return;
        (layers, this.build, placeScale) = (next, build, 0);
    }

    public void Draw(SpriteCache sprites, SKCanvas canvas, float scale)
    {
        if (layers.Length == 0) return;
        if (placeScale != scale)
        {
            placeScale = scale;
            place = SKRect.Empty;
            foreach (var layer in layers)
            {
                var reach = sprites.GetAtLeast(layer.Picture!, scale).Reach;
                place = place.IsEmpty ? reach : SKRect.Union(place, reach);
            }
            if (hem is { } line) place.Bottom = line + below;
            drawn = place;
            if (build is not null) place.Inflate(build.Reach, 0);
        }
        // The array is replaced, never changed, so it can be the cache key.
        layerCache.Draw(canvas, place, layers, (on, _) =>
        {
            if (build is null) DrawAll(on);
            else build.Draw(on, drawn, scale, DrawAll);
        }, scale: scale);

        void DrawAll(SKCanvas on)
        {
            if (hem is { } line) DrawBelow(sprites, on, scale, line);
            DrawLayers(sprites, on, scale);
        }
    }

    void DrawBelow(SpriteCache sprites, SKCanvas on, float scale, float line)
    {
        on.Save();
        on.ClipRect(new(drawn.Left, line - .5f, drawn.Right, drawn.Bottom));
        on.Translate(0, line - .5f);
        on.Scale(1, 40);
        on.Translate(0, 3 - line);
        DrawLayers(sprites, on, scale);
        on.Restore();
    }

    void DrawLayers(SpriteCache sprites, SKCanvas canvas, float scale)
    {
        foreach (var layer in layers) layer.Draw(sprites, canvas, scale);
    }

    public void Dispose() => layerCache.Dispose();
}
