using System.Numerics;

namespace Zelva.Engine;

/// <summary>What can be read on the screen; tests and screen readers ask for it.</summary>
public interface IShowsText
{
    string ShownText { get; }

    /// <summary>Where the words stand, in the object's own space.</summary>
    Rect TextArea => ((Component)this).Owner.Area;
}

/// <summary>Text on its object's area, wrapped to its width. Laid out again only when the words, the style or the room change.</summary>
public sealed class Label(string text, TextStyle style) : Component, IShowsText
{
    RichText? laidOut;
    (string, TextStyle, SKColor?, Vector2) laidOutFor;

    public string Text { get; set; } = text;
    public TextStyle Style { get; set; } = style;

    /// <summary>Replaces the style's colour.</summary>
    public SKColor? Color { get; set; }

    /// <summary>0 is the upper edge of the area, 0.5 its middle, 1 the lower edge.</summary>
    public float Upright { get; set; } = .5f;

    /// <summary>How many characters are seen so far; the others keep their room.</summary>
    public int Revealed { get; set; } = int.MaxValue;

    public string ShownText => Layout.Text;

    /// <summary>The room that the words take.</summary>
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

    /// <summary>Makes the object just as high as its words, keeping its width and its top.</summary>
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
