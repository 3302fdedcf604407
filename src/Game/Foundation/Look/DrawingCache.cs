namespace Zelva.Game;

/// <summary>Drawing cache: replays a drawing until its size or data changes. The data is a record of all that the drawing depends on.</summary>
public sealed class DrawingCache<T>(Action<Pen, SKSize, T> draw) where T : IEquatable<T>
{
    readonly CachedPicture cached = new();
    SKPicture? picture;
    SKSize size;
    T? shown;

    public void Draw(SKCanvas canvas, SKRect place, T what)
    {
        if (picture is null || size != place.Size || !what.Equals(shown))
        {
            picture?.Dispose();
            (size, shown) = (place.Size, what);
            using var recorder = new SKPictureRecorder();
            // Rims, glows and tails reach beyond the given size.
            draw(new(recorder.BeginRecording(new(-4000, -4000, 8000, 8000), true)), size, what);
            picture = recorder.EndRecording();
        }
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        cached.Draw(canvas, picture);
        canvas.Restore();
    }
}
