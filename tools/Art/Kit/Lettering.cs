using SkiaSharp;

namespace Zelva.Art;

/// Display letters as outlines, so that a picture needs no font.
static class Lettering
{
    /// The path of a text whose middle stands at x on the baseline y.
    public static string Path(string text, double x, double y, double size)
    {
        using var face = SKTypeface.FromFile(FindFont()) ?? throw new FileNotFoundException("Carter One is missing from content/Fonts");
        using var font = new SKFont(face, (float)size);
        using var path = font.GetTextPath(text, new SKPoint((float)x - font.MeasureText(text) / 2, (float)y));
        return path.ToSvgPathData();
    }

    static string FindFont()
    {
        for (string? folder = Environment.CurrentDirectory; folder is not null; folder = Directory.GetParent(folder)?.FullName)
            if (Directory.Exists(System.IO.Path.Combine(folder, "content", "Fonts")) && Directory.EnumerateFiles(System.IO.Path.Combine(folder, "content", "Fonts"), "CarterOne*.ttf").Any())
                return Directory.EnumerateFiles(System.IO.Path.Combine(folder, "content", "Fonts"), "CarterOne*.ttf").First();
        throw new DirectoryNotFoundException("no content/Fonts above the working directory");
    }
}
