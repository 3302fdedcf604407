namespace Zelva.Game;

/// <summary>A padlock that tells the level which opens it.</summary>
public sealed class PadlockLook
{
    readonly DrawingCache<int> plate = new(static (pen, size, level) =>
    {
        pen.Box(size.Width * .25f, size.Height * .52f, size.Width * .5f, size.Height * .3f, 3, Palette.Gold, 0);
        pen.Label($"{level}", TextStyles.Counter with { Size = size.Height * .36f, Color = Palette.Ink }, SKRect.Create(0, size.Height * .45f, size.Width, size.Height * .45f));
    });

    /// <param name="canvas">Where to.</param>
    /// <param name="place">A square.</param>
    /// <param name="level">None for what no level opens.</param>
    /// <param name="art">Has the lock.</param>
    public void Draw(SKCanvas canvas, SKRect place, int level, SpriteCache art)
    {
        art.DrawIcon(canvas, "Icons/lock", place.MidX, place.MidY, place.Width);
        if (level is > 0 and < 999) plate.Draw(canvas, place, level);
    }
}
