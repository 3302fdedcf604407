using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Svg.Skia;

namespace Zelva.Engine;

/// <summary>A vector image, before it is rasterized.</summary>
/// <param name="Main">The tinted layer.</param>
/// <param name="Plain">Layer on top with its own colours. Most images have none.</param>
sealed record VectorImage(ImageMetrics Measures, VectorLayer Main, VectorLayer? Plain = null) : IDisposable
{
    /// <summary>Striped image for a missing one.</summary>
    public static VectorImage Placeholder(ImageMetrics measures) => new(measures, VectorLayer.Of(measures.Size, canvas =>
    {
        using var paint = new SKPaint { Color = new(0xff, 0x2d, 0xd1) };
        canvas.DrawPaint(paint);
        (paint.Color, paint.StrokeWidth) = (new(0xff, 0xe6, 0x00), 6);
        for (float x = -measures.Size.Height; x < measures.Size.Width; x += 17)
            canvas.DrawLine(x, measures.Size.Height, x + measures.Size.Height, 0, paint);
    }));

    /// <summary>Parses an SVG, with the group "plain" as a layer. An invalid one may throw any exception.</summary>
    public static VectorImage FromSvg(string text)
    {
        using var head = new StringReader(text);
        var measures = ImageMetrics.Read(head);
        if (!text.Contains("id=\"plain\"")) return new(measures, PartOf(text, measures.Size));
        var (rest, plain) = Split(text);
        return new(measures, PartOf(rest, measures.Size), PartOf(plain, measures.Size));
    }

    static VectorLayer PartOf(string text, SKSize size)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("no SVG");
        return VectorLayer.Of(size, canvas => canvas.DrawPicture(picture));
    }

    /// <summary>Splits an SVG into the group "plain" and all others.</summary>
    static (string Tinted, string Plain) Split(string text)
    {
        XElement PlainOf(XDocument svg) => svg.Descendants().First(e => (string?)e.Attribute("id") == "plain");
        XDocument rest = XDocument.Parse(text), only = new(rest);
        PlainOf(rest).Remove();
        for (var kept = PlainOf(only); kept.Parent is { } parent; kept = parent)
            parent.Elements().Where(e => e != kept && e.Name.LocalName is "g" or "path" or "rect" or "circle" or "ellipse" or "line"
                or "polyline" or "polygon" or "use" or "image").Remove();
        return (rest.ToString(SaveOptions.DisableFormatting), only.ToString(SaveOptions.DisableFormatting));
    }

    public void Dispose()
    {
        Main.Picture.Dispose();
        Plain?.Picture.Dispose();
    }
}

/// <param name="Picture">Clipped to the image.</param>
/// <param name="Ink">Bounds of all that is not transparent.</param>
sealed record VectorLayer(SKPicture Picture, SKRect Ink)
{
    public static VectorLayer Of(SKSize size, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(size));
        canvas.ClipRect(SKRect.Create(size));
        draw(canvas);
        var lines = recorder.EndRecording();
        return new(lines, InkOf(lines, size));
    }

    /// <summary>Measured on a small bitmap, which is cheap.</summary>
    static SKRect InkOf(SKPicture lines, SKSize size)
    {
        const float longest = 512;
        float scale = Math.Min(1, longest / Math.Max(size.Width, size.Height));
        using var buffer = new ImageBuffer((int)MathF.Ceiling(size.Width * scale), (int)MathF.Ceiling(size.Height * scale));
        buffer.Surface.Canvas.Scale(scale);
        buffer.Surface.Canvas.DrawPicture(lines);
        var ink = buffer.Surface.Ink();
        if (ink.IsEmpty) return new(0, 0, 1, 1);
        // Margin for lines thinner than a pixel of the small bitmap.
        float spare = scale < 1 ? 1 : 0;
        var drawn = new SKRect(
            (ink.Left - spare) / scale,
            (ink.Top - spare) / scale,
            (ink.Right + spare) / scale,
            (ink.Bottom + spare) / scale);
        return SKRect.Intersect(SKRect.Create(size), drawn);
    }
}

/// <param name="Size">Size in its own units, transparent edges included.</param>
/// <param name="Pivot">Rotation centre, as fractions of width and height.</param>
/// <param name="View">The SVG's view box. For scenery, its units are the page's.</param>
readonly record struct ImageMetrics(SKSize Size, Vector2 Pivot, SKRect View)
{
    static readonly Vector2 middle = new(.5f);

    public static readonly ImageMetrics Unknown = new(new(64, 64), middle, default);

    /// <summary>Reads only the first lines.</summary>
    public static ImageMetrics Read(TextReader svg)
    {
        try
        {
            using var xml = XmlReader.Create(svg, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            xml.MoveToContent();
            float[] box = Numbers(xml.GetAttribute("viewBox")), pivot = Numbers(xml.GetAttribute("data-pivot"));
            float width = Number(xml.GetAttribute("width")), height = Number(xml.GetAttribute("height"));
            if (box.Length != 4 || box[2] <= 0 || box[3] <= 0) box = [0, 0, width, height];
            if (width <= 0 || height <= 0) (width, height) = (box[2], box[3]);
            if (width <= 0 || height <= 0) return Unknown;
            Vector2 centre = pivot.Length == 2 ? new((pivot[0] - box[0]) / box[2], (pivot[1] - box[1]) / box[3]) : middle;
            return new(new(width, height), centre, SKRect.Create(box[0], box[1], box[2], box[3]));
        }
        catch (XmlException) { return Unknown; }                    // logged when the image is read
    }

    static float[] Numbers(string? text) => [.. (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    static float Number(string? text) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;
}

static class InkExtensions
{
    /// <summary>Bounds of all pixels not transparent.</summary>
    public static SKRectI Ink(this SKSurface surface)
    {
        using var pixmap = surface.PeekPixels();
        var pixels = pixmap.GetPixelSpan<uint>();
        int left = pixmap.Width, right = -1, top = -1, bottom = -1;
        for (int y = 0; y < pixmap.Height; y++)
        {
            var row = pixels.Slice(y * pixmap.Width, pixmap.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            bottom = y;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
        }
        return top < 0 ? default : new(left, top, right + 1, bottom + 1);
    }

    /// <summary>Outline of the tiles in a part that hold or touch visible pixels, from its corner.</summary>
    public static SKPath Outline(this SKPixmap pixmap, SKRectI part)
    {
        int tile = Math.Max(8, Math.Max(part.Width, part.Height) / 32);
        var pixels = pixmap.GetPixelSpan<uint>();
        List<SKRectI> inked = [];
        for (int top = part.Top; top < part.Bottom; top += tile)
            for (int left = part.Left; left < part.Right; left += tile)
            {
                var place = SKRectI.Intersect(SKRectI.Create(left, top, tile, tile), part);
                var around = SKRectI.Intersect(SKRectI.Inflate(place, 1, 1), part);
                for (int y = around.Top; y < around.Bottom; y++)
                {
                    if (!pixels.Slice(y * pixmap.Width + around.Left, around.Width).ContainsAnyExcept(0u)) continue;
                    place.Offset(-part.Left, -part.Top);
                    inked.Add(place);
                    break;
                }
            }
        using var region = new SKRegion();
        region.SetRects([.. inked]);
        return region.GetBoundaryPath();
    }

    /// <summary>Whether it is opaque, apart from an edge of two pixels.</summary>
    public static bool IsSolid(this SKSurface surface)
    {
        using var pixmap = surface.PeekPixels();
        var pixels = pixmap.GetPixelSpan<uint>();
        if (pixmap.Width < 5 || pixmap.Height < 5) return false;
        for (int y = 2; y < pixmap.Height - 2; y++)
            if (pixels.Slice(y * pixmap.Width + 2, pixmap.Width - 4).ContainsAnyInRange(0u, 0xfeffffffu)) return false;
        return true;
    }
}
