using SkiaSharp;

namespace Zelva.Art.Fonts;

/// The game's display font: Carter One with a flag on its 1, which is a bare stroke there, so that 11 reads as a pause sign,
/// and a narrower 0, which is as round there as the letter O.
/// Its licence asks a changed font to bear another name, and to stay under the same licence.
static class DisplayFont
{
    /// In the font's own units, 2048 to its size, y up; the other figures stand 1450 high.
    const string flaggedOne = """
        M 835 1443  Q 886 1455 886 1404
        L 827 167   Q 822 105 779 80
        L 466 -12   Q 400 -24 400 30
        Q 412 400 438 930
        Q 345 880 245 858  Q 213 851 199 880
        L 139 1030  Q 127 1064 157 1082
        Q 325 1180 460 1322  Q 497 1362 545 1374 Z
        """;
    const int width = 940, narrowerZero = 250;

    public static string Make()
    {
        using var original = SKTypeface.FromFile(Path.Combine(Content.Project, "tools", "Art", "Fonts", "CarterOne.ttf"));
        using var letters = new SKFont(original, original.UnitsPerEm) { Hinting = SKFontHinting.None };
        using var one = SKPath.ParseSvgPathData(flaggedOne);
        var font = new TrueType(original);
        font.Redraw(letters.GetGlyph('1'), one, width);
        ushort zero = letters.GetGlyph('0');
        using var narrow = Narrowed(letters.GetGlyphPath(zero), narrowerZero);
        font.Redraw(zero, narrow, (int)letters.GetGlyphWidths([zero])[0] - narrowerZero);
        font.Rename("Zelva Display", "Carter One by Vernon Adams, with a flag on its 1 and a narrower 0.");

        string file = Path.Combine(Content.Folder, "Fonts", "ZelvaDisplay.ttf");
        File.WriteAllBytes(file, font.ToBytes());
        return file;
    }

    /// Outline and hole lose as much, so that the stroke stays as strong as it was.
    static SKPath Narrowed(SKPath round, int by)
    {
        string narrow = "";
        float middle = round.TightBounds.MidX - by / 2f;
        foreach (string contour in round.ToSvgPathData().Split('M', StringSplitOptions.RemoveEmptyEntries))
        {
            using var part = SKPath.ParseSvgPathData("M" + contour);
            var bounds = part.TightBounds;
            float scale = 1 - by / bounds.Width;
            part.Transform(new SKMatrix(scale, 0, middle - bounds.MidX * scale, 0, -1, 0, 0, 0, 1));
            narrow += part.ToSvgPathData();
        }
        return SKPath.ParseSvgPathData(narrow);
    }
}
