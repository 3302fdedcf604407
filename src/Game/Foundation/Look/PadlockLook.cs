namespace Zelva.Game;

/// <summary>Padlock with the level that unlocks it.</summary>
public sealed class PadlockLook
{
    readonly DrawingCache<int> plate = new(static (pen, size, level) =>
    {
        pen.Box(size.Width * .25f, size.Height * .52f, size.Width * .5f, size.Height * .3f, 3, Palette.Gold, 0);
        var style = TextStyles.Counter with { Size = size.Height * .36f, Color = Palette.Ink };
        pen.Label($"{level}", style, SKRect.Create(0, size.Height * .45f, size.Width, size.Height * .45f));
    });

    /// <summary>Fills a square. Levels above 0 and below 999 are shown.</summary>
    public void Draw(SKCanvas canvas, SKRect place, int level, SpriteCache art)
    {
        art.DrawIcon(canvas, "Icons/lock", place.MidX, place.MidY, place.Width);
        if (level is > 0 and < 999) plate.Draw(canvas, place, level);
    }
}
