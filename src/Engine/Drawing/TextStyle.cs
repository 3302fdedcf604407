namespace Zelva.Engine;

/// <summary>Font, colours and layout of a text.</summary>
public sealed record TextStyle(FontFile Font, float Size, SKColor Color)
{
    /// <summary>Font for &lt;b&gt;; by default the normal one.</summary>
    public FontFile? Bold { get; init; }

    /// <summary>Fallback font, used for the whole text if the main one lacks a letter.</summary>
    public FontFile? Substitute { get; init; }

    /// <summary>Lower colour of a vertical gradient in each line.</summary>
    public SKColor? ColorBelow { get; init; }

    /// <summary>Stroke width of the outline behind the text.</summary>
    public float OutlineWidth { get; init; }
    public SKColor OutlineColor { get; init; }

    /// <summary>A second, wider outline behind it.</summary>
    public float OuterOutlineWidth { get; init; }
    public SKColor OuterOutlineColor { get; init; }

    public SKTextAlign Align { get; init; }

    /// <summary>Line height, relative to the font size.</summary>
    public float Leading { get; init; } = 1.25f;

    /// <summary>Longer texts end with "…".</summary>
    public int MaxLines { get; init; } = int.MaxValue;

    /// <summary>Smallest scale to which a text shrinks before words are broken or cut off. 1: never shrinks.</summary>
    public float Fit { get; init; } = 1;

    /// <summary>Style for a single line that shrinks to fit.</summary>
    public TextStyle Label(float fit = .6f) => this with { MaxLines = 1, Fit = fit };
    public TextStyle Centred() => this with { Align = SKTextAlign.Center };
    public TextStyle WithOutline(float width, SKColor color) => this with { OutlineWidth = width, OutlineColor = color };
}
