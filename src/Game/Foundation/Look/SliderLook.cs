namespace Zelva.Game;

/// <summary>A rail with a gold knob, for volumes and scores.</summary>
public static class SliderLook
{
    public const float Knob = 13;

    public static void Draw(SKCanvas canvas, SKRect place, float value, PartState state)
    {
        bool off = state.Has(PartState.Disabled);
        var rail = SKRect.Create(place.Left, place.MidY - 6, place.Width, 12);
        float x = KnobAt(place, value), y = place.MidY, r = state.Has(PartState.Pressed) ? Knob + 1 : Knob;
        canvas.DrawRoundRect(rail, 6, 6, Pen.Fill(off ? Palette.OffDeep : Palette.VelvetDeep));
        if (!off) canvas.DrawRoundRect(SKRect.Create(rail.Left, rail.Top, x - rail.Left, 12), 6, 6, Pen.Fill(Palette.Rose));
        canvas.DrawRoundRect(rail, 6, 6, Pen.Stroke(Palette.Ink));
        var tone = off ? Tone.Off : Tone.Gold;
        canvas.DrawCircle(x, y + 3, r, Pen.Fill(tone.Lip));
        canvas.DrawCircle(x, y + 3, r, Pen.Stroke(Palette.Ink));
        canvas.DrawCircle(x, y, r, Pen.Fill(state.Has(PartState.Hover) ? tone.Glint : tone.Face));
        canvas.DrawCircle(x, y, r, Pen.Stroke(Palette.Ink));
        canvas.DrawLine(x - 5, y - 6.5f, x + 1, y - 8, Pen.Stroke(tone.Glint, 2.5f));
    }

    public static float KnobAt(SKRect place, float value) => place.Left + Knob + (place.Width - 2 * Knob) * Math.Clamp(value, 0, 1);
}
