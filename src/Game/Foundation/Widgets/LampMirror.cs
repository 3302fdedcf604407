namespace Zelva.Game;

/// <summary>Mirror in a frame of lamps. Add the figure in it to <see cref="Glass"/>.</summary>
public sealed class LampMirror(float radius, SKColor back, SKColor rays) : Component
{
    const float rounder = 14;

    public GameObject Glass { get; private set; } = null!;

    protected override void OnAwake()
    {
        Owner.Add(new Marquee { Radius = radius, Sheet = false });
        Glass = new("Glass", Owner) { Bounds = Owner.Area.Inset(MarqueeLook.Band), Clip = radius - rounder };
        Glass.Paint((pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(back));
            pen.Rays(size.Width / 2, size.Height * .4f, 420, 18, rays);
        });
    }

    protected override void DrawOver(DrawContext context) =>
        context.Canvas.DrawRoundRect(Glass.Bounds, radius - rounder, radius - rounder, Pen.Stroke(Palette.Ink));
}
