namespace Zelva.Game;

/// <summary>Toggle switch with a heart on its knob. Best size 56 x 30.</summary>
public static class ToggleLook
{
    static readonly SKPath Heart = SKPath.ParseSvgPathData("M0 5C-7 0 -6 -6 -2.8 -6C-1 -6 0 -4.6 0 -3.6C0 -4.6 1 -6 2.8 -6C6 -6 7 0 0 5Z");

    /// <param name="on">0 is off, 1 is on; between them the knob slides.</param>
    public static void Draw(SKCanvas canvas, SKRect place, float on, ControlState state)
    {
        bool off = state.Has(ControlState.Disabled);
        float r = place.Height / 2, x = place.Left + r + (place.Width - 2 * r) * on, y = place.MidY;
        canvas.DrawRoundRect(place, r, r, Pen.Fill(off ? Palette.Off : Palette.OffDeep));
        if (!off && on > 0) canvas.DrawRoundRect(SKRect.Create(place.Left, place.Top, x + r - place.Left, place.Height), r, r, Pen.Fill(Palette.Rose));
        canvas.DrawRoundRect(place, r, r, Pen.Stroke(Palette.Ink));
        canvas.DrawCircle(x, y + 2.5f, r, Pen.Fill(off ? Palette.OffDeep : Palette.PaperDeep));
        canvas.DrawCircle(x, y + 2.5f, r, Pen.Stroke(Palette.Ink));
        canvas.DrawCircle(x, y - .5f, r, Pen.Fill(off ? Palette.Off : state.Has(ControlState.Hover) ? SKColors.White : Palette.Paper));
        canvas.DrawCircle(x, y - .5f, r, Pen.Stroke(Palette.Ink));
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(r / 11);
        canvas.DrawPath(Heart, Pen.Fill(off || on < .5f ? Palette.OffDeep : Palette.Rose));
        canvas.Restore();
    }
}
