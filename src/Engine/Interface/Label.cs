using System.Numerics;

namespace Zelva.Engine;

/// <summary>A component with visible text. Tests search for it.</summary>
public interface IShowsText
{
    string ShownText { get; }

    /// <summary>Bounds of the text, in the object's own space.</summary>
    Rect TextArea => ((Component)this).Owner.Area;
}

/// <summary>Text on its object's area, wrapped to its width. The layout is cached until text, style, colour or size change.</summary>
public sealed class Label(string text, TextStyle style) : Component, IShowsText
{
    RichText? laidOut;
    (string, TextStyle, SKColor?, Vector2) laidOutFor;

    public string Text { get; set; } = text;
    public TextStyle Style { get; set; } = style;

    /// <summary>Replaces the style's colour.</summary>
    public SKColor? Color { get; set; }

    /// <summary>Vertical alignment: 0 is the top, 0.5 the middle, 1 the bottom.</summary>
    public float Upright { get; set; } = .5f;

    /// <summary>Number of visible characters; the others keep their room.</summary>
    public int Revealed { get; set; } = int.MaxValue;

    public string ShownText => Layout.Text;

    public Vector2 TextSize => new(Layout.Size.Width, Layout.Size.Height);

    public Rect TextArea
    {
        get
        {
            var (room, size) = (Owner.Size - TextSize, TextSize);
            float aside = Style.Align switch { SKTextAlign.Center => .5f, SKTextAlign.Right => 1, _ => 0 };
            return new(Owner.Size.X > 0 ? room.X * aside : 0, room.Y * Upright, size.X, size.Y);
        }
    }

    public RichText Layout
    {
        get
        {
            var wanted = (Text, Style, Color, Owner.Size);
            if (laidOut is null || laidOutFor != wanted)
            {
                float width = Owner.Size.X > 0 ? Owner.Size.X : float.PositiveInfinity;
                float height = Owner.Size.Y > 0 && Style.Fit < 1 ? Owner.Size.Y : float.PositiveInfinity;
                laidOut = new(Text, Color is { } colour ? Style with { Color = colour } : Style, width, height, Stage.Sprites);
                laidOutFor = wanted;
            }
            return laidOut;
        }
    }

    /// <summary>Sets the object's height to that of its text. Its width and top stay.</summary>
    public float FitHeight()
    {
        var bounds = Owner.Bounds;
        Owner.Bounds = bounds with { Height = 0 };
        float height = Layout.Size.Height;
        Owner.Bounds = bounds with { Height = height };
        return height;
    }

    protected internal override bool AppliesAlpha => true;

    protected internal override void Draw(DrawContext context)
    {
        if (Text.Length == 0) return;
        float y = (Owner.Size.Y - Layout.Size.Height) * Upright;
        Layout.Draw(context.Canvas, 0, y, Revealed, context.Alpha);
    }
}
