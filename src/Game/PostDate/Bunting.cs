namespace Zelva.Game;

/// <summary>Garlands of pennants and lamps across the top. They fill the empty space when only a few candidates are shown.</summary>
public sealed class Bunting : Component
{
    const float bay = 216;
    static readonly SKColor[] cloths = [Palette.Rose, Palette.Gold, Palette.Teal, Palette.Paper, Palette.Purple];

    protected override void OnAwake() => Owner.Paint(Wings.Scenery with { Y = 0, Height = 150 }, (pen, size) =>
    {
        // Cords are aligned with the page, and continue beyond it.
        float first = -Wings.Scenery.X % bay - bay;
        for (float x = first - bay / 2; x < size.Width; x += bay) Lamps(pen, x, 0, 74);
        for (float x = first; x < size.Width; x += bay) Pennants(pen, x, 0, 50);
    }, "Cords");

    static (float X, float Y) Hang(float x, float y, float drop, float t) => (x + bay * t, y + 4 * drop * t * (1 - t));

    static void Cord(Pen pen, float x, float y, float drop) => pen.Line($"M{x} {y}Q{x + bay / 2} {y + 2 * drop} {x + bay} {y}", Palette.Ink, 2.2f);

    static void Lamps(Pen pen, float x, float y, float drop)
    {
        Cord(pen, x, y, drop);
        for (int i = 1; i < 8; i++)
        {
            var (at, below) = Hang(x, y, drop, i / 8f);
            pen.Glow(at, below + 7, 17, new(0x90fff0b0));
            pen.Bulb(at, below + 7, 5, lit: true);
        }
    }

    static void Pennants(Pen pen, float x, float y, float drop)
    {
        const int count = 6;
        for (int i = 0; i < count; i++)
        {
            var (left, leftY) = Hang(x, y, drop, (i + .1f) / count);
            var (right, rightY) = Hang(x, y, drop, (i + .9f) / count);
            var cloth = cloths[i % cloths.Length];
            pen.Shape($"M{left} {leftY}L{right} {rightY}L{(left + right) / 2 + (leftY - rightY) * .8f} {(leftY + rightY) / 2 + 34}Z", cloth, 2);
        }
        Cord(pen, x, y, drop);
    }
}
