using System.Numerics;

namespace Zelva.Game;

/// <summary>Extension methods to build painted scenery: drawings, sprites, light and labels.</summary>
public static class DrawingExtensions
{
    /// <summary>Drawing, cached until its size changes.</summary>
    sealed class Painting(Action<Pen, SKSize> draw) : Component
    {
        readonly DrawingCache<bool> drawingCache = new((pen, size, _) => draw(pen, size));

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, true);
    }

    public static GameObject Group(this GameObject on, Rect area, string name = "Group") => new(name, on) { Bounds = area };

    /// <summary>Adds a drawing, in the area's own coordinates. It is drawn again only when resized, and ignores the pointer.</summary>
    public static GameObject Paint(this GameObject on, Rect area, Action<Pen, SKSize> draw, string name = "Painting") =>
        on.Place(area, new Painting(draw), name).Owner;
    public static GameObject Paint(this GameObject on, Action<Pen, SKSize> draw) => on.Paint(on.Area, draw);

    /// <summary>Covers an area with one colour.</summary>
    public static GameObject Cover(this GameObject on, Rect area, SKColor colour) =>
        on.Paint(area, (pen, size) => pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(colour)));

    /// <summary>Ink outline around a picture with rounded corners.</summary>
    public static GameObject Outline(this GameObject on, Rect area, float radius) =>
        on.Paint(area, (pen, size) =>
            pen.Canvas.DrawRoundRect(0, 0, size.Width, size.Height, radius, radius, Pen.Stroke(Palette.Ink)));

    /// <summary>Sprite centred at (x, y). A name without a folder is an icon.</summary>
    public static Picture Show(this GameObject on, string name, float x, float y, float height, float turn = 0, SKColor? tint = null)
    {
        name = SpriteCache.IconPath(name);
        var size = on.Stage.Sprites.SizeOf(name);
        var area = Rect.Around(new(x, y), height * size.Width / size.Height, height);
        var picture = on.Place(area, new Picture(name) { Tint = tint ?? SKColors.White }, name);
        picture.Owner.Rotation = turn;
        return picture;
    }

    public static Label Write(this GameObject on, Rect area, string text, TextStyle style) => on.Place(area, new Label(text, style));

    /// <summary>Rays that fade towards their ends. Over a drawing use Overlay, which keeps the outlines dark.</summary>
    public static GameObject Burst(this GameObject on, float x, float y, float radius, SKColor colour, int count = 18,
        SKBlendMode blend = SKBlendMode.Screen) =>
        on.Paint(Rect.Around(new(x, y), 2 * radius, 2 * radius), (pen, _) =>
        {
            using var path = Pen.RayPath(radius, radius, radius, count);
            using var paint = Light(radius, radius, radius, blend, [colour, colour, colour.WithAlpha(0)]);
            pen.Canvas.DrawPath(path, paint);
        }, "Burst");

    /// <summary>Soft lamp light. Overlay keeps the outlines below it dark.</summary>
    public static void Glow(this Pen pen, float x, float y, float radius, SKColor colour, SKBlendMode blend = SKBlendMode.Screen)
    {
        using var paint = Light(x, y, radius, blend, [colour, colour.WithAlpha((byte)(colour.Alpha * .4f)), colour.WithAlpha(0)]);
        pen.Canvas.DrawCircle(x, y, radius, paint);
    }

    static SKPaint Light(float x, float y, float radius, SKBlendMode blend, SKColor[] colours) => new()
    {
        IsAntialias = true, BlendMode = blend,
        Shader = SKShader.CreateRadialGradient(new(x, y), radius, colours, [0, .45f, 1], SKShaderTileMode.Clamp),
    };

    /// <summary>Vertical colour gradient.</summary>
    public static void Fall(this Pen pen, SKRect area, params SKColor[] colours)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        pen.Canvas.DrawRect(area, paint);
    }

    public static void Shadow(this Pen pen, float x, float y, float width, float height) =>
        pen.Canvas.DrawOval(x, y, width / 2, height / 2, Pen.Fill(Palette.Ink.WithAlpha(71)));

    /// <summary>Speech bubble as high as its text. Its tail points at the mouth, in the parent's space.</summary>
    public static GameObject Say(this GameObject on, float x, float y, float width, string speech, Vector2 mouth, float size = 15)
    {
        var bubble = on.Place(new Rect(x, y, width, 60), new Bubble()).Owner;
        const float padding = BubbleLook.Padding;
        var words = bubble.Write(new(padding, padding - 2, width - 2 * padding, 0), speech, TextStyles.Speech with { Size = size });
        bubble.Bounds = new(x, y, width, words.FitHeight() + 2 * padding - 2);
        bubble.Get<Bubble>()!.Mouth = mouth - new Vector2(x, y);
        return bubble;
    }
}
