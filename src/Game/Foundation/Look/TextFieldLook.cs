namespace Zelva.Game;

/// <summary>Background of a text field, which draws its text, selection and cursor itself.</summary>
public sealed class TextFieldLook
{
    public const float Padding = 14;
    readonly DrawingCache<(ControlState State, bool Wrong)> drawingCache = new(Draw);

    /// <summary>Whether the text is invalid.</summary>
    public bool Wrong { get; set; }

    /// <param name="state">Selected while the player types.</param>
    public void Draw(SKCanvas canvas, SKRect place, ControlState state) => drawingCache.Draw(canvas, place, (state & ~ControlState.Pressed, Wrong));

    static void Draw(Pen pen, SKSize size, (ControlState State, bool Wrong) s)
    {
        var (w, h) = (size.Width, size.Height);
        float r = Math.Min(12, h / 3);
        bool off = s.State.Has(ControlState.Disabled);
        if (s.State.Has(ControlState.Selected) || s.Wrong)
        {
            pen.Canvas.DrawRoundRect(0, 0, w, h, r, r, Pen.Stroke(Palette.Ink, 10));
            pen.Canvas.DrawRoundRect(0, 0, w, h, r, r, Pen.Stroke(s.Wrong ? Palette.BadInk : Palette.Gold, 6));
        }
        bool isLit = s.State.Has(ControlState.Hover) || s.State.Has(ControlState.Selected);
        var face = off ? Palette.Off : isLit ? SKColors.White : new(0xfffffaf2);
        pen.Box(0, 0, w, h, r, off ? Palette.OffDeep : Palette.PaperDeep, 0);          // inner shadow at the upper edge
        pen.Box(0, 4, w, h - 4, r, face, 0);
        pen.Canvas.DrawRoundRect(0, 0, w, h, r, r, Pen.Stroke(Palette.Ink));
    }
}
