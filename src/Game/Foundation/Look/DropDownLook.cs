namespace Zelva.Game;

/// <summary>
/// Closed field of a drop-down list. The open list is a <see cref="PanelLook"/> without keyline, with a <see cref="ListRowLook"/>
/// for each row.
/// </summary>
public sealed class DropDownLook
{
    readonly DrawingCache<(PartState State, string Chosen, bool Open)> field = new(DrawField);

    public void Draw(SKCanvas canvas, SKRect place, string chosen, bool open, PartState state) => field.Draw(canvas, place, (state, chosen, open));

    static void DrawField(Pen pen, SKSize size, (PartState State, string Chosen, bool Open) s)
    {
        const float lip = 4;
        float w = size.Width, h = size.Height - lip, r = Math.Min(12, h / 3);
        var tone = s.State.Has(PartState.Disabled) ? Tone.Off : Tone.Paper;
        float drop = s.State.Has(PartState.Pressed) || s.Open ? 3 : 0;
        pen.Box(0, lip, w, h, r, tone.Lip);
        pen.Box(0, drop, w, h, r, s.State.Has(PartState.Hover) ? tone.Glint : tone.Face);
        var text = Pen.Fitted(s.Chosen, TextStyles.Body with { Color = tone.Ink, Font = TextStyles.ExtraBold }, SKRect.Create(w - 54, h));
        text.Draw(pen.Canvas, 14, drop + (h - text.Size.Height) / 2);
        float x = w - 22, y = drop + h / 2;
        pen.Line(s.Open ? Pen.Path($"M{x - 6} {y + 3}L{x} {y - 3}L{x + 6} {y + 3}") : Pen.Path($"M{x - 6} {y - 3}L{x} {y + 3}L{x + 6} {y - 3}"), tone.Ink, 3.5f);
    }
}

/// <summary>One row of an open list.</summary>
public sealed class ListRowLook
{
    readonly DrawingCache<(PartState State, string Text)> sketch = new(Draw);

    public void Draw(SKCanvas canvas, SKRect place, string text, PartState state) => sketch.Draw(canvas, place, (state, text));

    static void Draw(Pen pen, SKSize size, (PartState State, string Text) s)
    {
        bool chosen = s.State.Has(PartState.Selected);
        if (chosen || s.State.Has(PartState.Hover)) pen.Box(0, 0, size.Width, size.Height, 9, chosen ? Palette.Rose : Palette.Blush, 0);
        var style = TextStyles.Body with { Font = TextStyles.ExtraBold };
        if (chosen) style = style with { Color = SKColors.White, Rim = 3, RimColor = Palette.RoseDeep };
        var text = Pen.Fitted(s.Text, style, SKRect.Create(size.Width - 24, size.Height));
        text.Draw(pen.Canvas, 12, (size.Height - text.Size.Height) / 2);
    }
}
