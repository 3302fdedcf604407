/*
 * Draws the envelope in a fixed space of 260 by 170 units, which Draw stretches to the size it is
 * given, so the coordinates are units and not pixels. Place hands Draw to the painter, and Draw
 * calls Stamp for each stamp. Later shapes cover earlier ones, so the order of the calls matters.
 */
namespace Zelva.Game;

/// <summary>Draws the letter's envelope: green, with stamps and a heart seal.</summary>
static class Envelope
{
    static readonly SKColor paper = new(0xffcfe8c4), shade = new(0xffa9cfa4);

    public static GameObject Place(GameObject on, Rect area) => on.Paint(area, Draw, "Envelope");

    static void Draw(Pen pen, SKSize size)
    {
        var canvas = pen.Canvas;
        canvas.Scale(size.Width / 260, size.Height / 170);
        // The shadow: the same box as the paper but 6 units lower, and drawn first so that only
        // its lower edge shows.
        pen.Box(3, 9, 254, 158, 12, Palette.Ink.WithAlpha(70), 0);
        pen.Box(3, 3, 254, 158, 12, paper);
        pen.Line("M12 153L104 84M248 153L156 84", shade, 3);
        pen.Shape("M6 8Q130 -2 254 8L148 92Q130 106 112 92Z", shade);
        pen.Line("M20 13Q130 6 240 13", SKColors.White.WithAlpha(150), 3);
        Stamp(pen, 188, 112, Palette.Rose, 6);
        Stamp(pen, 214, 108, Palette.Gold, -5);
        pen.Line("M30 128H92M30 141H74", Palette.Teal, 3.5f);
        pen.Line("M168 118Q178 112 188 118T208 118M168 127Q178 121 188 127T208 127", Palette.Ink.WithAlpha(120), 2);
        canvas.Save();
        canvas.Translate(130, 90);
        pen.Disc(0, 0, 25, Palette.RoseDeep);
        pen.Disc(0, -1, 19, Palette.Rose, 0);
        canvas.Scale(.24f);
        pen.Shape(Pen.Heart, Palette.RoseLight, 0);
        canvas.Restore();
    }

    static void Stamp(Pen pen, float x, float y, SKColor colour, float turn)
    {
        pen.Canvas.Save();
        // Moves the origin to the stamp's middle, so that it turns about itself. For 188, 112 the
        // middle is 202, 130.
        pen.Canvas.Translate(x + 14, y + 18);
        pen.Canvas.RotateDegrees(turn);
        pen.Box(-15, -19, 30, 38, 2, SKColors.White, 1.8f);
        pen.Box(-11, -15, 22, 30, 1, colour, 0);
        pen.Canvas.Scale(.16f);
        pen.Shape(Pen.Heart, SKColors.White, 0);
        pen.Canvas.Restore();
    }
}
