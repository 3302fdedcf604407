namespace Zelva.Game;

/// <summary>Paper panel with a fine inner frame, whose corners curve inwards.</summary>
public sealed class PanelLook
{
    const float radius = 18, lip = 5, inset = 7, bite = 9;
    readonly DrawingCache<(Tone Tone, bool Keyline)> drawingCache = new(Draw);

    public Tone Tone { get; set; } = Tone.Paper;
    public bool Keyline { get; set; } = true;

    /// <summary>The place includes the lip.</summary>
    public void Draw(SKCanvas canvas, SKRect place) => drawingCache.Draw(canvas, place, (Tone, Keyline));

    static void Draw(Pen pen, SKSize size, (Tone Tone, bool Keyline) s)
    {
        float w = size.Width, h = size.Height - lip;
        pen.Box(0, lip, w, h, radius, s.Tone.Lip);
        pen.Box(0, 0, w, h, radius, s.Tone.Face);
        if (!s.Keyline) return;
        float left = inset, top = inset, right = w - inset, bottom = h - inset;
        pen.Line($"M{left + bite} {top}H{right - bite}A{bite} {bite} 0 0 0 {right} {top + bite}"
            + $"V{bottom - bite}A{bite} {bite} 0 0 0 {right - bite} {bottom}"
            + $"H{left + bite}A{bite} {bite} 0 0 0 {left} {bottom - bite}"
            + $"V{top + bite}A{bite} {bite} 0 0 0 {left + bite} {top}Z", Palette.GoldDeep, 1.5f);
    }
}
