/*
 * Draws a rounded box with a label and a small downward chevron. The text is chosen each time the
 * hint is enabled; the drawing goes through a cache keyed by it, and only its offset changes from
 * frame to frame.
 */
namespace Zelva.Game;

/// <summary>Nodding click hint below a bubble that waits for it.</summary>
sealed class ContinueHint : Component, IShowsText
{
    public const float Width = 180, Height = 26;

    readonly DrawingCache<string> drawingCache = new(Draw);

    public string ShownText { get; private set; } = "";

    protected override void OnEnabled()
    {
        ShownText = GameText.GetString(OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? "#tapToContinue" : "#clickToContinue");
        Owner.Scale = new(.6f);
        Owner.ScaleTo(1, .28f, Ease.OutBack);
    }

    protected override void Draw(DrawContext context)
    {
        // One nod takes 1.6 seconds and moves 2 units each way: 0.4 seconds in, the sine is 1 and
        // the offset 2. The remainder is taken before the cast, so a large clock value costs no
        // precision.
        float nod = 2 * MathF.Sin((float)(Stage.Time.RealNow % 1.6 / 1.6) * MathF.Tau);
        drawingCache.Draw(context.Canvas, Owner.Area.Offset(0, nod), ShownText);
    }

    static void Draw(Pen pen, SKSize size, string text)
    {
        float w = size.Width, h = size.Height;
        pen.Box(0, 0, w, h, h / 2, Palette.GoldLight, 2.5f);
        // Starts at 12 and ends 30 before the right edge, which leaves room for the chevron.
        pen.Label(text, TextStyles.Caption with { Size = 13 }, SKRect.Create(12, 0, w - 42, h));
        pen.Line($"M{w - 24} {h / 2 - 2.5f}L{w - 18.5f} {h / 2 + 3}L{w - 13} {h / 2 - 2.5f}", Palette.Ink, 3);
    }
}
