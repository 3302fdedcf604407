using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Svg.Skia;

namespace Zelva.Engine;

/// <summary>
/// The pictures below content/Art, found by path without ending. Each is made from its SVG at the size shown, when first
/// asked for. An SVG may hold a group with the id "plain": a tint leaves it as it is. Its attribute "data-pivot" names the
/// point that the picture turns about.
/// </summary>
public sealed class Art(ContentFolder content) : IDisposable
{
    readonly record struct Key(string Name, int Step);

    sealed class Entry(Func<Sprite> make)
    {
        public readonly Lazy<Sprite> Sprite = new(make);
        public int LastScene;
    }

    readonly ConcurrentDictionary<Key, Entry> sprites = [];
    readonly ConcurrentDictionary<string, (SKSize Size, Vector2 Pivot)> measures = [];
    readonly ConcurrentDictionary<string, bool> missing = [];
    int scene;
    float baseScale = 1, nextScale;
    int steadyFrames;

    /// <summary>
    /// Pixels per design unit. Pictures shown at their natural size are exact at this scale; others are made in steps of
    /// a quarter of an octave from it, at least as large as wanted. A change drops all pictures.
    /// </summary>
    public float BaseScale
    {
        get => baseScale;
        set
        {
            if (value == baseScale || value <= 0) return;
            baseScale = value;
            foreach (var key in sprites.Keys) Drop(key);
        }
    }

    /// <summary>Called at each frame with the window's scale. While the player drags the window's edge, the old pictures are stretched.</summary>
    public void Follow(float scale)
    {
        bool first = nextScale == 0;
        if (scale != nextScale) (nextScale, steadyFrames) = (scale, 0);
        if (first || ++steadyFrames > 15) BaseScale = scale;
    }

    /// <summary>Icons may be named without their folder.</summary>
    public static string IconPath(string name) => name.Contains('/') ? name : "Icons/" + name;

    public bool Has(string name) => Find(name) is not null;

    string? Find(string name)
    {
        string path = "Art/" + name;
        return content.Has(path + ".svg") ? path + ".svg" : content.Has(path + ".png") ? path + ".png" : null;
    }

    /// <summary>The picture's natural size. Reads only the first lines of its file.</summary>
    public SKSize SizeOf(string name) => MeasuresOf(name).Size;

    /// <summary>What the picture turns about, in shares of its width and height: its middle, unless it names another point.</summary>
    public Vector2 PivotOf(string name) => MeasuresOf(name).Pivot;

    (SKSize Size, Vector2 Pivot) MeasuresOf(string name)
    {
        if (!measures.TryGetValue(name, out var known)) measures[name] = known = Measure(name);
        return known;
    }

    (SKSize, Vector2) Measure(string name)
    {
        var middle = new Vector2(.5f);
        (SKSize, Vector2) unknown = (new(64, 64), middle);
        if (Find(name) is not { } path) return unknown;
        if (path.EndsWith(".png"))
        {
            using var png = SKCodec.Create(content.PathOf(path));
            return png is null ? unknown : (png.Info.Size, middle);
        }
        try
        {
            using var file = File.OpenRead(content.PathOf(path));
            using var xml = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            xml.MoveToContent();
            float[] box = Numbers(xml.GetAttribute("viewBox")), pivot = Numbers(xml.GetAttribute("data-pivot"));
            float width = Number(xml.GetAttribute("width")), height = Number(xml.GetAttribute("height"));
            if (box.Length != 4 || box[2] <= 0 || box[3] <= 0) box = [0, 0, width, height];
            if (width <= 0 || height <= 0) (width, height) = (box[2], box[3]);
            if (width <= 0 || height <= 0) return unknown;
            return (new(width, height), pivot.Length == 2 ? new((pivot[0] - box[0]) / box[2], (pivot[1] - box[1]) / box[3]) : middle);
        }
        catch (XmlException) { return unknown; }                    // making the picture reports it
    }

    static float[] Numbers(string? text) => [.. (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    static float Number(string? text) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;

    /// <summary>The picture for a scale in pixels per unit of its own. A striped one stands in for what is missing.</summary>
    public Sprite Get(string name, float scale)
    {
        var entry = Of(new(name, StepOf(scale)));
        entry.LastScene = scene;
        return entry.Sprite.Value;
    }

    int StepOf(float scale) => (int)MathF.Ceiling(MathF.Log2(Math.Clamp(scale, .02f, 16) / baseScale) * 4 - .02f);

    Entry Of(Key key) => sprites.TryGetValue(key, out var known) ? known : sprites.GetOrAdd(key, Begin(key));

    // On its own, since only a new picture should pay for the closure.
    Entry Begin(Key key) => new(() => Make(key.Name, baseScale * MathF.Pow(2, key.Step / 4f))) { LastScene = scene };

    /// <summary>False while a stage only plays: nobody has drawn it, or said how large it will be.</summary>
    bool IsSeen => nextScale != 0 || baseScale != 1;

    /// <summary>
    /// Makes pictures on other threads, so that the scene that shows them later does not wait. The task ends when all are there.
    /// On a stage that nobody looks at, nothing is made.
    /// </summary>
    public Task Prepare(IEnumerable<string> names, float scale)
    {
        if (!IsSeen) return Task.CompletedTask;
        Entry[] wanted = [.. names.Where(Has).Distinct().Select(name => Of(new(name, StepOf(scale))))];
        foreach (var entry in wanted) entry.LastScene = scene;
        return Task.Run(() => Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            entry => _ = entry.Sprite.Value));
    }

    /// <summary>
    /// Begins to make a picture that this frame will draw: a page that opens has all of its own made side by side, and not one
    /// after the other.
    /// </summary>
    public void Expect(string name, float scale)
    {
        var key = new Key(name, StepOf(scale));
        if (!IsSeen || sprites.ContainsKey(key) || !Has(name)) return;
        var entry = Of(key);
        Task.Run(() => _ = entry.Sprite.Value);
    }

    /// <summary>Call when a scene has gone: drops every picture that nobody has asked for since the call before.</summary>
    public void ReleaseUnused()
    {
        foreach (var (key, entry) in sprites)
            if (entry.LastScene < scene) Drop(key);
        scene++;
    }

    void Drop(Key key)
    {
        if (sprites.TryRemove(key, out var entry) && entry.Sprite.IsValueCreated) entry.Sprite.Value.Dispose();
    }

    public void Dispose()
    {
        foreach (var key in sprites.Keys) Drop(key);
    }

    Sprite Make(string name, float scale)
    {
        var size = SizeOf(name);
        if (Find(name) is not { } path)
        {
            Report(name);
            return StandIn(name, size, scale);
        }
        try
        {
            if (path.EndsWith(".png"))
            {
                using var file = SKImage.FromEncodedData(content.PathOf(path));
                var (image, place) = Trimmed(size, scale, canvas => canvas.DrawImage(file, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell)));
                return new(name, size, image, place);
            }
            string text = content.ReadText(path)!;
            var (rest, plain) = text.Contains("id=\"plain\"") ? Split(text) : (text, null);
            var (main, mainPlace) = FromSvg(rest, size, scale);
            if (plain is null) return new(name, size, main, mainPlace);
            var (own, ownPlace) = FromSvg(plain, size, scale);
            return new(name, size, main, mainPlace, own, ownPlace);
        }
        catch (Exception error) when (error is XmlException or IOException or FormatException or InvalidOperationException or ArgumentException)
        {
            Log.Error($"picture '{name}' cannot be read: {error.Message}");
            return StandIn(name, size, scale);
        }
    }

    static (SKImage, SKRect) FromSvg(string text, SKSize size, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("no SVG");
        return Trimmed(size, scale, canvas =>
        {
            canvas.ClipRect(SKRect.Create(size));
            canvas.DrawPicture(picture);
        });
    }

    /// <summary>Once without the plain group, and once with nothing else that draws.</summary>
    static (string Tinted, string Plain) Split(string text)
    {
        XElement PlainOf(XDocument svg) => svg.Descendants().First(e => (string?)e.Attribute("id") == "plain");
        XDocument rest = XDocument.Parse(text), only = new(rest);
        PlainOf(rest).Remove();
        for (var kept = PlainOf(only); kept.Parent is { } parent; kept = parent)
            parent.Elements().Where(e => e != kept && e.Name.LocalName is "g" or "path" or "rect" or "circle" or "ellipse" or "line"
                or "polyline" or "polygon" or "use" or "image").ToList().ForEach(e => { if (e != kept) e.Remove(); });
        return (rest.ToString(SaveOptions.DisableFormatting), only.ToString(SaveOptions.DisableFormatting));
    }

    static (SKImage Image, SKRect Place) Trimmed(SKSize size, float scale, Action<SKCanvas> draw)
    {
        // A clear pixel stays around the ink: without it, turned edges are jagged.
        var info = new SKImageInfo((int)MathF.Ceiling(size.Width * scale) + 2, (int)MathF.Ceiling(size.Height * scale) + 2, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"no memory for {info.Width} x {info.Height}");
        surface.Canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, 1, 1));
        draw(surface.Canvas);

        using var pixmap = surface.PeekPixels();
        var pixels = pixmap.GetPixelSpan<uint>();
        int left = info.Width, right = -1, top = -1, bottom = -1;
        for (int y = 0; y < info.Height; y++)
        {
            var row = pixels.Slice(y * info.Width, info.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            bottom = y;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
        }
        var ink = top < 0 ? new SKRectI(0, 0, 1, 1) : new SKRectI(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(info.Width, right + 2), Math.Min(info.Height, bottom + 2));
        return (surface.Snapshot(ink), new((ink.Left - 1) / scale, (ink.Top - 1) / scale, (ink.Right - 1) / scale, (ink.Bottom - 1) / scale));
    }

    static Sprite StandIn(string name, SKSize size, float scale)
    {
        var (image, place) = Trimmed(size, scale, canvas =>
        {
            using var paint = new SKPaint { Color = new(0xff, 0x2d, 0xd1) };
            canvas.ClipRect(SKRect.Create(size));
            canvas.DrawPaint(paint);
            (paint.Color, paint.StrokeWidth) = (new(0xff, 0xe6, 0x00), 6);
            for (float x = -size.Height; x < size.Width; x += 17) canvas.DrawLine(x, size.Height, x + size.Height, 0, paint);
        });
        return new(name, size, image, place);
    }

    void Report(string name)
    {
        if (!missing.TryAdd(name, true)) return;
        string root = content.PathOf("Art");
        var names = Directory.Exists(root)
            ? Directory.EnumerateFiles(root, "*.*", SearchOption.AllDirectories).Select(f => Path.ChangeExtension(Path.GetRelativePath(root, f), null).Replace('\\', '/'))
            : [];
        var nearest = names.MinBy(other => Distance(name.ToLowerInvariant(), other.ToLowerInvariant()));
        Log.Error($"no picture '{name}'; " + (nearest is null ? "there are none at all" : $"the nearest is '{nearest}'"));
    }

    /// <summary>How many letters must change to make one name the other.</summary>
    static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            (int corner, row[0]) = (row[0], i);
            for (int j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
