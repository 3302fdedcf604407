using System.Globalization;

namespace Zelva.Game;

/// <summary>Countdown of seconds in a ring that empties. The last ten pulse.</summary>
public sealed class DateClock : Component, IShowsText
{
    const float lastSeconds = 10;

    static readonly TextStyle style = TextStyles.Clock with { Size = 33, Align = SKTextAlign.Center, MaxLines = 1, Fit = .6f };

    readonly DrawingCache<(string Text, bool Late, bool Endless)> face = new(DrawFace);
    int shown = -1;
    float time;

    /// <summary>Seconds of a full ring. Bonus time may raise it.</summary>
    public float FullTime { get; set; } = 60;

    /// <summary>True in the rehearsals.</summary>
    public bool IsEndless { get; set; }
    public string Text { get; set; } = "";
    public string ShownText => IsEndless ? "" : Text;

    public float Time
    {
        get => time;
        set
        {
            time = Math.Max(0, value);
            if (time > FullTime) FullTime = time;
            int whole = (int)MathF.Round(time);
            if (whole == shown) return;
            shown = whole;
            Text = whole.ToString("F0", CultureInfo.InvariantCulture);
        }
    }

    protected override void Draw(DrawContext context)
    {
        bool late = !IsEndless && time is > 0 and < lastSeconds;
        var canvas = context.Canvas;
        canvas.Save();
        if (late)
        {
            // A pulse with each new number, stronger towards the end.
            float since = 1 - (time + .5f) % 1;
            float size = 1 + MathF.Exp(-7 * since) * (.16f - .08f * time / lastSeconds);
            canvas.Scale(size, size, Owner.Size.X / 2, Owner.Size.Y / 2);
        }
        face.Draw(canvas, Owner.Area, (Text, late, IsEndless));
        if (IsEndless) Stage.Sprites.DrawIcon(canvas, "Icons/infinity", Owner.Size.X / 2, Owner.Size.Y / 2, 44);
        else if (time > 0)
        {
            SKRect ring = Owner.Area.Inset(7.5f);
            canvas.DrawArc(ring, -90, 360 * time / FullTime, false, Pen.Stroke(late ? Palette.Bad : Palette.Gold, 7));
        }
        canvas.Restore();
    }

    static void DrawFace(Pen pen, SKSize size, (string Text, bool Late, bool Endless) s)
    {
        float r = size.Width / 2;
        pen.Disc(r, r + 4, r - 1, Palette.Ink.WithAlpha(71), 0);
        pen.Disc(r, r, r - 2, Palette.VelvetDeep, 3);
        pen.Disc(r, r, r - 12, Palette.Night, 2.5f);
        if (s.Endless) return;
        var lit = style with { Color = s.Late ? Palette.GoldLight : SKColors.White };
        pen.Label(s.Text, lit, SKRect.Create(14, 0, size.Width - 28, size.Height));
    }
}
