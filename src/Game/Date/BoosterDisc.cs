namespace Zelva.Game;

/// <summary>Disc behind a booster's icon.</summary>
sealed class BoosterDisc : Component
{
    readonly DrawingCache<bool> drawingCache = new(static (pen, size, _) =>
    {
        float r = size.Width / 2;
        pen.Disc(r, r + 4, r, Palette.TealDeep);
        pen.Disc(r, r, r, Palette.Teal);
        pen.Line($"M{r * .4f} {r * .55f}A{r * .75f} {r * .75f} 0 0 1 {r * 1.1f} {r * .26f}", Palette.TealLight, 3);
    });

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);
}
