namespace Zelva.Game;

/// <summary>Scroll bar; horizontal if its place is wider than high.</summary>
public static class ScrollBarLook
{
    /// <param name="share">Visible part of the content, 0 to 1.</param>
    /// <param name="at">Position, from 0 (start) to 1 (end).</param>
    public static void Draw(SKCanvas canvas, SKRect place, float share, float at, ControlState state = ControlState.Normal)
    {
        var thumb = Thumb(place, share, at);
        float r = Math.Min(place.Width, place.Height) / 2;
        canvas.DrawRoundRect(place, r, r, Pen.Fill(Well));
        var fill = state.Has(ControlState.Pressed) ? Palette.RoseDeep
            : state.Has(ControlState.Hover) ? Palette.RoseLight
            : Palette.Rose;
        canvas.DrawRoundRect(thumb, r, r, Pen.Fill(fill));
        canvas.DrawRoundRect(thumb, r, r, Pen.Stroke(Palette.Ink, 2));
    }

    static readonly SKColor Well = Palette.Ink.WithAlpha(56);

    public static SKRect Thumb(SKRect place, float share, float at)
    {
        bool upright = place.Height >= place.Width;
        float whole = upright ? place.Height : place.Width;
        float length = Math.Clamp(whole * share, Math.Min(28, whole), whole);
        float start = (whole - length) * Math.Clamp(at, 0, 1);
        return upright
            ? SKRect.Create(place.Left, place.Top + start, place.Width, length)
            : SKRect.Create(place.Left + start, place.Top, length, place.Height);
    }
}
