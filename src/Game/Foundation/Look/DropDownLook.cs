namespace Zelva.Game;

/// <summary>
/// Closed field of a drop-down list. The open list is a <see cref="PanelLook"/> without keyline, with a <see cref="ListRowLook"/>
/// for each row.
/// </summary>
public sealed class DropDownLook
{
    readonly DrawingCache<(ControlState State, string Chosen, bool Open)> field = new(DrawField);

    public void Draw(SKCanvas canvas, SKRect place, string chosen, bool open, ControlState state) =>
        field.Draw(canvas, place, (state, chosen, open));

    static void DrawField(Pen pen, SKSize size, (ControlState State, string Chosen, bool Open) s)
    {
        const float lip = 4;
        float w = size.Width, h = size.Height - lip, r = Math.Min(12, h / 3);
        var tone = s.State.Has(ControlState.Disabled) ? Tone.Off : Tone.Paper;
        float drop = s.State.Has(ControlState.Pressed) || s.Open ? 3 : 0;
        pen.Box(0, lip, w, h, r, tone.Lip);
        pen.Box(0, drop, w, h, r, s.State.Has(ControlState.Hover) ? tone.Glint : tone.Face);
        var text = Pen.Fitted(s.Chosen, TextStyles.Body with { Color = tone.Ink, Font = TextStyles.ExtraBold }, SKRect.Create(w - 54, h));
        text.Draw(pen.Canvas, 14, drop + (h - text.Size.Height) / 2);
        float x = w - 22, y = drop + h / 2, tip = s.Open ? -3 : 3;
        pen.Line($"M{x - 6} {y - tip}L{x} {y + tip}L{x + 6} {y - tip}", tone.Ink, 3.5f);
    }
}

/// <summary>One row of an open list.</summary>
public sealed class ListRowLook
{
    readonly DrawingCache<(ControlState State, string Text)> drawingCache = new(Draw);

    public void Draw(SKCanvas canvas, SKRect place, string text, ControlState state) => drawingCache.Draw(canvas, place, (state, text));

    static void Draw(Pen pen, SKSize size, (ControlState State, string Text) s)
    {
        bool chosen = s.State.Has(ControlState.Selected);
        if (chosen || s.State.Has(ControlState.Hover)) pen.Box(0, 0, size.Width, size.Height, 9, chosen ? Palette.Rose : Palette.Blush, 0);
        var style = TextStyles.Body with { Font = TextStyles.ExtraBold };
        if (chosen) style = style with { Color = SKColors.White, OutlineWidth = 3, OutlineColor = Palette.RoseDeep };
        var text = Pen.Fitted(s.Text, style, SKRect.Create(size.Width - 24, size.Height));
        text.Draw(pen.Canvas, 12, (size.Height - text.Size.Height) / 2);
    }
}
