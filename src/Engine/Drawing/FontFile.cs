using HarfBuzzSharp;

namespace Zelva.Engine;

/// <summary>A bundled font, shaped by HarfBuzz and drawn by Skia. Thread-safe.</summary>
public sealed class FontFile
{
    /// <summary>Shaped text at size 1: glyphs, positions, and the index of each glyph's first character.</summary>
    internal sealed record Run(ushort[] Glyphs, SKPoint[] Places, int[] Characters, float Width);

    const int remembered = 4096;

    readonly SKTypeface typeface;
    readonly Font shaper;
    readonly Dictionary<string, Run> runs = [];
    readonly Dictionary<(float, bool), SKFont> fonts = [];
    readonly Dictionary<(ushort, bool), SKPath?> counters = [];

    public FontFile(string path)
    {
        typeface = SKTypeface.FromFile(path) ?? throw new FileNotFoundException("no font", path);
        shaper = new(new Face(Blob.FromFile(path), 0));
        using var font = new SKFont(typeface, 1000) { Hinting = SKFontHinting.None, LinearMetrics = true };
        CapHeight = font.Metrics.CapHeight / 1000;
    }

    /// <summary>Null for a file that is missing or damaged.</summary>
    public static FontFile? TryRead(string path)
    {
        try { return new(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidOperationException)
        {
            Log.Error($"the font {Path.GetFileName(path):public} cannot be read: {error}");
            return null;
        }
    }

    /// <summary>Height of a capital letter at size 1.</summary>
    public float CapHeight { get; }

    public bool Has(int character) => At(1, false).ContainsGlyph(character);

    /// <summary>Whether it has glyphs for a whole text, icons aside.</summary>
    public bool Has(string text) => text.All(letter => letter is < (char)128 or Markup.IconSign || Has(letter));

    /// <summary>No hinting, and subpixel positions: a text has the same layout at every scale.</summary>
    internal SKFont At(float size, bool slanted)
    {
        lock (fonts)
        {
            if (fonts.Count > remembered) fonts.Clear();
            if (!fonts.TryGetValue((size, slanted), out var font))
                fonts[(size, slanted)] = font = new(typeface, size)
                {
                    Subpixel = true,
                    LinearMetrics = true,
                    Hinting = SKFontHinting.None,
                    SkewX = slanted ? -.2f : 0,
                };
            return font;
        }
    }

    /// <summary>Font size of the cached counters.</summary>
    internal const float CounterSize = 100;

    /// <summary>Counters of a glyph: enclosed areas, as in an O. Null if none.</summary>
    internal SKPath? CountersOf(ushort glyph, bool slanted)
    {
        lock (counters)
        {
            if (!counters.TryGetValue((glyph, slanted), out var found))
                counters[(glyph, slanted)] = found = FindCounters(glyph, slanted);
            return found;
        }
    }

    SKPath? FindCounters(ushort glyph, bool slanted)
    {
        using var letter = At(CounterSize, slanted).GetGlyphPath(glyph);
        if (letter is null) return null;
        string[] contours = letter.ToSvgPathData().Split('M', StringSplitOptions.RemoveEmptyEntries);
        SKPath[] outlines = [.. contours.Select(static contour => SKPath.ParseSvgPathData("M" + contour))];
        using var counters = new SKPathBuilder();
        foreach (var outline in outlines)
            if (outlines.Any(around => around != outline && around.Bounds.Contains(outline.Bounds))) counters.AddPath(outline);
        foreach (var outline in outlines) outline.Dispose();
        return counters.Detach() is { IsEmpty: false } found ? found : null;
    }

    internal Run Shape(string text)
    {
        lock (runs)
        {
            if (runs.TryGetValue(text, out var known)) return known;
            if (runs.Count > remembered) runs.Clear();
            return runs[text] = ShapeNew(text);
        }
    }

    Run ShapeNew(string text)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var (infos, moves) = (buffer.GlyphInfos, buffer.GlyphPositions);
        var (glyphs, places, characters) = (new ushort[infos.Length], new SKPoint[infos.Length], new int[infos.Length]);
        float unit = 1f / typeface.UnitsPerEm, x = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            characters[i] = (int)infos[i].Cluster;
            places[i] = new(x + moves[i].XOffset * unit, -moves[i].YOffset * unit);
            x += moves[i].XAdvance * unit;
        }
        return new(glyphs, places, characters, x);
    }
}
