using SkiaSharp;

namespace Zelva.Art;

/// Display letters as outlines, so that a picture needs no font.
static class Lettering
{
    /// The path of a text whose middle stands at x on the baseline y.
    public static string Path(string text, double x, double y, double size)
    {
        using var face = SKTypeface.FromFile(System.IO.Path.Combine(Content.Folder, "Fonts", "ZelvaDisplay.ttf"));
        using var font = new SKFont(face, (float)size);
        using var path = font.GetTextPath(text, new SKPoint((float)x - font.MeasureText(text) / 2, (float)y));
        return path.ToSvgPathData();
    }
}
