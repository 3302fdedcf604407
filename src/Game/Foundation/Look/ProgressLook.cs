namespace Zelva.Game;

/// <summary>Progress bar: gold for stars, rose for missions.</summary>
public sealed class ProgressLook
{
    readonly record struct Shown(Tone Tone, float Part, string Label);
    readonly DrawingCache<Shown> drawingCache = new(Draw);

    public Tone Tone { get; set; } = Tone.Rose;
    public string Label { get; set; } = "";

    public void Draw(SKCanvas canvas, SKRect place, float part) => drawingCache.Draw(canvas, place, new(Tone, Math.Clamp(part, 0, 1), Label));

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        var (w, h) = (size.Width, size.Height);
        float r = h / 2, filled = Math.Max(h - 5, (w - 5) * s.Part);
        pen.Box(0, 0, w, h, r, Palette.VelvetDeep);
        if (s.Part > 0)
        {
            pen.Box(2.5f, 2.5f, filled, h - 5, r - 2.5f, s.Tone.Face, 0);
            if (h > 11 && filled - r + 3 > r) pen.Glint(r, filled - r + 3, h * .34f, s.Tone.Glint, h * .14f);
        }
        if (s.Label != "")
            pen.Label(s.Label, (TextStyles.Counter with { Size = h * .78f }).WithOutline(3, Palette.Ink), SKRect.Create(r, 0, w - h, h));
    }
}
