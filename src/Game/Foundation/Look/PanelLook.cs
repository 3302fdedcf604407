namespace Zelva.Game;

/// <summary>Paper panel with a fine inner frame, whose corners curve inwards.</summary>
public sealed class PanelLook
{
    const float Radius = 18, Lip = 5, Inset = 7, Bite = 9;
    readonly DrawingCache<(Tone Tone, bool Keyline)> drawingCache = new(Draw);

    public Tone Tone { get; set; } = Tone.Paper;
    public bool Keyline { get; set; } = true;

    /// <summary>The place includes the lip.</summary>
    public void Draw(SKCanvas canvas, SKRect place) => drawingCache.Draw(canvas, place, (Tone, Keyline));

    static void Draw(Pen pen, SKSize size, (Tone Tone, bool Keyline) s)
    {
        float w = size.Width, h = size.Height - Lip;
        pen.Box(0, Lip, w, h, Radius, s.Tone.Lip);
        pen.Box(0, 0, w, h, Radius, s.Tone.Face);
        if (!s.Keyline) return;
        float left = Inset, top = Inset, right = w - Inset, bottom = h - Inset;
        pen.Line($"M{left + Bite} {top}H{right - Bite}A{Bite} {Bite} 0 0 0 {right} {top + Bite}"
            + $"V{bottom - Bite}A{Bite} {Bite} 0 0 0 {right - Bite} {bottom}"
            + $"H{left + Bite}A{Bite} {Bite} 0 0 0 {left} {bottom - Bite}"
            + $"V{top + Bite}A{Bite} {Bite} 0 0 0 {left + Bite} {top}Z", Palette.GoldDeep, 1.5f);
    }
}
