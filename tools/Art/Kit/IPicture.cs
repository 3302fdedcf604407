namespace Zelva.Art;

/// Whatever becomes one SVG file.
public interface IPicture
{
    string Name { get; }
    string ToSvg();
}
