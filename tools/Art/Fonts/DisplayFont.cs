using SkiaSharp;

namespace Zelva.Art.Fonts;

/// The game's display font: Carter One with a flag on its 1, which is a bare stroke there, so that 11 reads as a pause sign.
/// Its licence asks a changed font to bear another name, and to stay under the same licence.
static class DisplayFont
{
    /// In the font's own units, 2048 to its size, y up; the other figures stand 1450 high.
    const string One = """
        M 835 1443  Q 886 1455 886 1404
        L 827 167   Q 822 105 779 80
        L 466 -12   Q 400 -24 400 30
        Q 412 400 438 930
        Q 345 880 245 858  Q 213 851 199 880
        L 139 1030  Q 127 1064 157 1082
        Q 325 1180 460 1322  Q 497 1362 545 1374 Z
        """;
    const int Width = 940;

    public static string Make()
    {
        using var original = SKTypeface.FromFile(Path.Combine(Content.Project, "tools", "Art", "Fonts", "CarterOne.ttf"));
        using var letters = new SKFont(original);
        using var one = SKPath.ParseSvgPathData(One);
        var font = new TrueType(original);
        font.Redraw(letters.GetGlyph('1'), one, Width);
        font.Rename("Zelva Display", "Carter One by Vernon Adams, with a flag on its 1.");

        string file = Path.Combine(Content.Folder, "Fonts", "ZelvaDisplay.ttf");
        File.WriteAllBytes(file, font.ToBytes());
        return file;
    }
}
