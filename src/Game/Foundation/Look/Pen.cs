using System.Collections.Concurrent;

namespace Zelva.Game;

/// <summary>
/// Drawing helper for the basic shapes of all controls. Paths use SVG syntax. Each call creates its paths and texts anew, so use it
/// inside a <see cref="DrawingCache{T}"/>.
/// </summary>
public readonly struct Pen(SKCanvas canvas)
{
    public const float Outline = 2.5f;

    /// <summary>The path of a heart around (0, 0), about 96 wide and 90 high.</summary>
    public const string Heart = "M0 46C-58 4 -50 -44 -24 -44C-8 -44 0 -32 0 -24C0 -32 8 -44 24 -44C50 -44 58 4 0 46Z";

    static readonly ConcurrentDictionary<SKColor, SKPaint> Fills = [];
    static readonly ConcurrentDictionary<(SKColor, float), SKPaint> Strokes = [];

    public SKCanvas Canvas => canvas;

    /// <summary>Shared paint: never change it.</summary>
    public static SKPaint Fill(SKColor color) => Fills.TryGetValue(color, out var known) ? known
        : Fills.GetOrAdd(color, new SKPaint { Color = color, IsAntialias = true });

    public static SKPaint Stroke(SKColor color, float width = Outline) => Strokes.TryGetValue((color, width), out var known) ? known
        : Strokes.GetOrAdd((color, width), new SKPaint
        {
            Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
        });

    /// <summary>Formats an SVG path, or a part of one.</summary>
    public static string Path(PathText path) => path.ToString();

    /// <summary>Draws a filled path, usually with an ink outline.</summary>
    public void Shape(PathText path, SKColor fill, float outline = Outline) => Shape(path.ToString(), fill, outline);

    public void Shape(string path, SKColor fill, float outline = Outline)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        canvas.DrawPath(shape, Fill(fill));
        if (outline > 0) canvas.DrawPath(shape, Stroke(Palette.Ink, outline));
    }

    public void Line(PathText path, SKColor color, float width = Outline) => Line(path.ToString(), color, width);

    public void Line(string path, SKColor color, float width = Outline)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        canvas.DrawPath(shape, Stroke(color, width));
    }

    public void Box(float x, float y, float width, float height, float radius, SKColor fill, float outline = Outline)
    {
        var box = SKRect.Create(x, y, width, height);
        radius = Math.Min(radius, Math.Min(width, height) / 2);
        canvas.DrawRoundRect(box, radius, radius, Fill(fill));
        if (outline > 0) canvas.DrawRoundRect(box, radius, radius, Stroke(Palette.Ink, outline));
    }

    /// <summary>Golden rim around a selected box.</summary>
    public void Halo(float x, float y, float width, float height, float radius, float thickness)
    {
        canvas.DrawRoundRect(x, y, width, height, radius, radius, Stroke(Palette.Ink, thickness + 5));
        canvas.DrawRoundRect(x, y, width, height, radius, radius, Stroke(Palette.GoldLight, thickness));
    }

    public void Disc(float x, float y, float radius, SKColor fill, float outline = Outline)
    {
        canvas.DrawCircle(x, y, radius, Fill(fill));
        if (outline > 0) canvas.DrawCircle(x, y, radius, Stroke(Palette.Ink, outline));
    }

    /// <summary>Highlight along an upper edge.</summary>
    public void Glint(float from, float to, float y, SKColor color, float width = 3) => canvas.DrawLine(from, y, to, y, Stroke(color, width));

    /// <summary>Draws a centred label. It shrinks to fit, and wraps into two lines before it gets too small.</summary>
    public void Label(string text, TextStyle style, SKRect room)
    {
        var laid = Fitted(text, style.Centred(), room);
        laid.Draw(canvas, room.Left, room.MidY - laid.Size.Height / 2);
    }

    /// <param name="shrink">Smallest scale of a single line before it wraps into two. Where two lines fit, it hardly shrinks.</param>
    public static RichText Fitted(string text, TextStyle style, SKRect room, float shrink = .72f)
    {
        if (room.Height >= 1.85f * style.Size && text.Contains(' ')) shrink = Math.Max(shrink, .92f);
        var line = new RichText(text, style.Label(shrink), room.Width);
        if (!line.IsCut) return line;
        return room.Height >= style.Size * 1.5f && text.Contains(' ')
            ? new(text, style with { MaxLines = 2, Fit = .55f, Leading = 1 }, room.Width, room.Height)
            : new(text, style.Label(.5f), room.Width);
    }

    /// <summary>Lamp of a marquee, with a soft glow when lit.</summary>
    public void Bulb(float x, float y, float radius, bool lit)
    {
        if (lit)
        {
            SKColor[] fading = [new(0xbfffd76a), new(0xbfffd76a), new(0x00ffb03a)];
            using var glow = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new(x, y), radius * 2.6f, fading, [0, .3f, 1], SKShaderTileMode.Clamp),
            };
            canvas.DrawCircle(x, y, radius * 2.6f, glow);
        }
        Disc(x, y, radius, lit ? new(0xfffff0a8) : Palette.GoldDeep, 1.5f);
        if (lit) Disc(x - radius * .25f, y - radius * .3f, radius * .38f, SKColors.White, 0);
    }

    public void Rays(float x, float y, float radius, int count, SKColor color)
    {
        using var path = RayPath(x, y, radius, count);
        canvas.DrawPath(path, Fill(color));
    }

    public static SKPath RayPath(float x, float y, float radius, int count)
    {
        using var rays = new SKPathBuilder();
        for (int i = 0; i < count; i++)
        {
            float from = (i + .25f) * MathF.Tau / count, to = from + MathF.PI / count;
            rays.MoveTo(x, y);
            rays.LineTo(x + radius * MathF.Sin(from), y - radius * MathF.Cos(from));
            rays.LineTo(x + radius * MathF.Sin(to), y - radius * MathF.Cos(to));
            rays.Close();
        }
        return rays.Detach();
    }

    /// <summary>Path of a ticket: rounded corners, and a notch in both ends.</summary>
    public static string Ticket(float x, float y, float w, float h, float r, float bite)
    {
        float right = x + w, bottom = y + h, middle = y + h / 2;
        return Path($"M{x + r} {y}H{right - r}Q{right} {y} {right} {y + r}"
            + $"V{middle - bite}A{bite} {bite} 0 0 0 {right} {middle + bite}V{bottom - r}Q{right} {bottom} {right - r} {bottom}"
            + $"H{x + r}Q{x} {bottom} {x} {bottom - r}V{middle + bite}A{bite} {bite} 0 0 0 {x} {middle - bite}V{y + r}Q{x} {y} {x + r} {y}Z");
    }

    /// <summary>The same path, extended downwards by the lip, which narrows the notches.</summary>
    public static string TicketWithLip(float x, float y, float w, float h, float r, float bite, float lip)
    {
        float right = x + w, bottom = y + h + lip, middle = y + h / 2;
        string rightBite = "", leftBite = "";
        if (bite * 2 > lip && bite > 0)
        {
            float depth = MathF.Sqrt(Math.Max(0, bite * bite - lip * lip / 4));
            rightBite = Path($"V{middle + lip - bite}A{bite} {bite} 0 0 0 {right - depth} {middle + lip / 2}"
                + $"A{bite} {bite} 0 0 0 {right} {middle + bite}");
            leftBite = Path($"V{middle + bite}A{bite} {bite} 0 0 0 {x + depth} {middle + lip / 2}"
                + $"A{bite} {bite} 0 0 0 {x} {middle + lip - bite}");
        }
        return Path($"M{x + r} {y}H{right - r}Q{right} {y} {right} {y + r}{rightBite}V{bottom - r}Q{right} {bottom} {right - r} {bottom}"
            + $"H{x + r}Q{x} {bottom} {x} {bottom - r}{leftBite}V{y + r}Q{x} {y} {x + r} {y}Z");
    }
}
