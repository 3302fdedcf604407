namespace Zelva.Game;

/// <summary>A drawing kept until its size or what it shows changes. What it shows is a small record of everything that the drawing depends on.</summary>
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
            // Rims, glows and tails reach beyond the part's own room.
            draw(new(recorder.BeginRecording(new(-4000, -4000, 8000, 8000), true)), size, what);
            picture = recorder.EndRecording();
        }
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        cached.Draw(canvas, picture);
        canvas.Restore();
    }
}
