namespace Zelva.Game;

/// <summary>A few layers of a figure that always move together, kept as one image.</summary>
sealed class FigurePiece : IDisposable
{
    readonly Composer composer = new();
    FigureLayer[] layers = [];
    SKRect place;
    float placeScale;

    public void Show(IEnumerable<FigureLayer> shown)
    {
        FigureLayer[] next = [.. shown.Where(layer => layer.Picture is not null)];
        if (next.AsSpan().SequenceEqual(layers)) return;
        (layers, placeScale) = (next, 0);
    }

    public void Draw(Art art, SKCanvas canvas, float scale)
    {
        if (layers.Length == 0) return;
        if (placeScale != scale)
        {
            placeScale = scale;
            place = SKRect.Empty;
            foreach (var layer in layers) place = SKRect.Union(place.IsEmpty ? art.Get(layer.Picture!, scale).Place : place, art.Get(layer.Picture!, scale).Place);
        }
        // A list of layers is never changed, only replaced, so it is its own key.
        composer.Draw(canvas, place, layers, (on, _) =>
        {
            foreach (var layer in layers) art.Get(layer.Picture!, scale).Draw(on, layer.Tint.WithAlpha(255), layer.Tint.Alpha / 255f);
        }, scale: scale);
    }

    public void Dispose() => composer.Dispose();
}
