namespace Zelva.Art;

/// A source of one SVG file.
public interface IPicture
{
    string Name { get; }
    string ToSvg();
}
