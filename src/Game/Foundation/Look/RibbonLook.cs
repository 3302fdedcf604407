namespace Zelva.Game;

/// <summary>A ribbon with folded ends and a title.</summary>
public sealed class RibbonLook
{
    readonly DrawingCache<(Tone Tone, string Label, float Size, float Tail)> drawingCache = new(Draw);

    public Tone Tone { get; set; } = Tone.Rose;
    public string Label { get; set; } = "";

    /// <summary>Maximum font size; 0 derives it from the height.</summary>
    public float TextSize { get; set; }

    /// <summary>Length of the ends on both sides, from 9 to 18.</summary>
    public float Tail { get; set; } = 18;

    public void Draw(SKCanvas canvas, SKRect place) => drawingCache.Draw(canvas, place, (Tone, Label, TextSize, Tail));

    static void Draw(Pen pen, SKSize size, (Tone Tone, string Label, float Size, float Tail) s)
    {
        var (w, h, tail) = (size.Width, size.Height, s.Tail);
        pen.Shape($"M12 7H{-tail}L{9 - tail} {7 + h / 2}L{-tail} {7 + h}H12Z"
            + $"M{w - 12} 7H{w + tail}L{w + tail - 9} {7 + h / 2}L{w + tail} {7 + h}H{w - 12}Z", s.Tone.Lip);
        pen.Shape($"M0 {h}L12 {h + 7}V{h}ZM{w} {h}L{w - 12} {h + 7}V{h}Z", Palette.Ink);
        pen.Box(0, 0, w, h, 3, s.Tone.Face);
        pen.Label(s.Label, s.Tone.Write(TextStyles.Display(s.Size > 0 ? s.Size : h * .56f)), SKRect.Create(10, 0, w - 20, h));
    }
}
