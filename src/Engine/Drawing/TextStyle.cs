namespace Zelva.Engine;

/// <summary>How a text looks and how it may use its room.</summary>
public sealed record TextStyle(FontFile Font, float Size, SKColor Color)
{
    /// <summary>For &lt;b&gt;. Without one, bold text keeps the font.</summary>
    public FontFile? Bold { get; init; }

    /// <summary>Writes a text for which the font lacks a letter: all of it, so that no name stands in two hands.</summary>
    public FontFile? Substitute { get; init; }

    /// <summary>With a second colour, each line is filled from top to bottom.</summary>
    public SKColor? ColorBelow { get; init; }

    /// <summary>The text itself, stroked this wide in all and drawn behind.</summary>
    public float Rim { get; init; }
    public SKColor RimColor { get; init; }

    /// <summary>A second, wider rim behind the first.</summary>
    public float OuterRim { get; init; }
    public SKColor OuterRimColor { get; init; }

    public SKTextAlign Align { get; init; }

    /// <summary>From baseline to baseline, as a part of the size.</summary>
    public float Leading { get; init; } = 1.25f;

    /// <summary>A text that would go on ends with "…".</summary>
    public int MaxLines { get; init; } = int.MaxValue;

    /// <summary>The smallest part of the size to which a text shrinks before it breaks words or is cut. 1: never shrinks.</summary>
    public float Fit { get; init; } = 1;

    /// <summary>A label of one line that shrinks to its room.</summary>
    public TextStyle Label(float fit = .6f) => this with { MaxLines = 1, Fit = fit };
    public TextStyle Centred() => this with { Align = SKTextAlign.Center };
    public TextStyle WithRim(float width, SKColor color) => this with { Rim = width, RimColor = color };
}
