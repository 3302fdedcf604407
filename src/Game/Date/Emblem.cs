namespace Zelva.Game;

/// <summary>The agency's emblem on the velvet, shown while the table is empty.</summary>
public sealed class Emblem : Component
{
    /// <summary>Patience: it must not flash in the short gaps between messages, candidates and buttons.</summary>
    const float fadeTime = .2f, patience = 1.2f;
    static readonly SKColor thread = Palette.Gold.WithAlpha(190), shade = Palette.VelvetDeep;

    readonly DrawingCache<bool> drawingCache = new(Draw);

    float waiting;

    public required Func<bool> IsCovered { get; init; }

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        Owner.Alpha = 0;
    }

    protected override void Update()
    {
        waiting = IsCovered() || Top.Instance.Zelva.Covers(Owner) ? patience : waiting - Stage.Time.Delta;
        float step = Stage.Time.Delta / fadeTime;
        Owner.Alpha = Math.Clamp(Owner.Alpha + (waiting > 0 ? -step : step), 0, 1);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);

    /// <summary>A heart with the host's initial, a twig on both sides, and the year of the first couple.</summary>
    static void Draw(Pen pen, SKSize size, bool _)
    {
        pen.Canvas.Save();
        pen.Canvas.Translate(size.Width / 2, size.Height / 2 - 8);
        const string heart = "M0 46C-26 24 -44 6 -44 -16C-44 -44 -12 -50 0 -28C12 -50 44 -44 44 -16C44 6 26 24 0 46Z";
        pen.Shape(heart, shade, 0);
        pen.Line(heart, thread, 3.5f);
        pen.Label("Z", TextStyles.Display(44) with { Color = thread }, SKRect.Create(-40, -36, 80, 54));
        for (int side = -1; side <= 1; side += 2)
        {
            pen.Canvas.Save();
            pen.Canvas.Scale(side, 1);
            pen.Line("M14 62C50 56 74 30 74 -14", thread, 3);
            foreach (var (x, y, turn) in ((float, float, float)[])[(38, 53, 20), (57, 38, 45), (69, 17, 65), (74, -6, 80)])
                foreach (int leaf in (int[])[-1, 1])
                {
                    pen.Canvas.Save();
                    pen.Canvas.Translate(x, y);
                    pen.Canvas.RotateDegrees(-turn + leaf * 42);
                    pen.Shape("M2 0Q9 -7 18 0Q9 7 2 0Z", thread, 0);
                    pen.Canvas.Restore();
                }
            pen.Canvas.Restore();
        }
        pen.Label("1862", TextStyles.Display(17) with { Color = thread }, SKRect.Create(-40, 68, 80, 22));
        pen.Canvas.Restore();
    }
}
