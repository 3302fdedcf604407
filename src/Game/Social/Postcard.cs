/*
 * Draws a postcard whose paper is cached, while the stamp is an object of its own on top. The
 * stamp can therefore be hidden, shown and animated without redrawing the card. OnAwake builds it,
 * so HasStamp and Stamp may be used only after that.
 */
namespace Zelva.Game;

/// <summary>A picture postcard, seen from its written side. The host is on the stamp.</summary>
public sealed class Postcard(string face) : Component
{
    const float stampWidth = 78, stampHeight = 84;

    /// <summary>
    /// The key is the same at each call, as nothing on the paper changes. Later boxes cover earlier
    /// ones: shadow, lower edge, then the front, which is 4 shorter so that the edge shows. The
    /// pale box marks the stamp's place while there is none.
    /// </summary>
    readonly DrawingCache<bool> drawingCache = new(static (pen, size, _) =>
    {
        float w = size.Width, h = size.Height;
        pen.Box(0, 6, w, h, 8, Palette.Ink.WithAlpha(70), 0);
        pen.Box(0, 4, w, h - 4, 8, Palette.PaperDeep);
        pen.Box(0, 0, w, h - 4, 8, Palette.Paper);
        pen.Line("M252 16V112", Palette.PaperDeep, 2);
        pen.Box(w - 96, 14, stampWidth, stampHeight, 4, Palette.Blush.WithAlpha(90), 0);
    });

    GameObject stamp = null!;

    public bool HasStamp { set => stamp.SetActive(value); }

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        stamp = Owner.Group(new(Owner.Size.X - 96, 14, stampWidth, stampHeight), "Stamp");
        stamp.Paint(static (pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 2, Palette.RoseDeep, 0);
            // Perforation all around.
            for (int i = 0; i <= 8; i++)
            {
                // Discs in the card's paper colour bite into the stamp's edge, 78 / 8 = 9.75 apart
                // across and 84 / 8 = 10.5 down.
                foreach (float y in (float[])[0, size.Height]) pen.Disc(i * size.Width / 8, y, 3, Palette.Paper, 0);
                foreach (float x in (float[])[0, size.Width]) pen.Disc(x, i * size.Height / 8, 3, Palette.Paper, 0);
            }
            pen.Box(7, 7, size.Width - 14, size.Height - 14, 3, Palette.Blush, 0);
        });
        var picture = new GameObject("Picture", stamp) { Bounds = new(7, 7, 64, 70), Clip = 3 };
        picture.Show("Host/portrait_" + face, 32, 34, 74);
        // Starts 38 left of the stamp, so the rings lie half on the card. As part of the stamp it
        // appears and moves with it.
        stamp.Paint(new(-38, 16, 64, 64), static (pen, _) =>
        {
            var mark = Palette.InkSoft.WithAlpha(170);
            pen.Canvas.DrawCircle(32, 32, 26, Pen.Stroke(mark));
            pen.Canvas.DrawCircle(32, 32, 18, Pen.Stroke(mark, 1.5f));
            for (int i = 0; i < 3; i++) pen.Line($"M56 {24 + i * 8}q6 -5 12 0t12 0t12 0", mark, 2);
        }, "Postmark");
    }

    public void Stamp()
    {
        HasStamp = true;
        stamp.Scale = new(1.6f, 1.6f);
        stamp.ScaleTo(1, .18f, Ease.InCubic);
        // The delay puts the sound just before the stamp lands at .18 seconds.
        Stage.Audio.Play("ticket_stamp", delay: .16);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);
}
