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
    /// <param name="Whole">Also what lies beside the window.</param>
    readonly record struct Key(string Name, int Step, bool Whole);

    sealed class Entry(Func<Sprite> make)
    {
        public readonly Lazy<Sprite> Sprite = new(make);
        public int LastFrame;
    }

    /// <summary>How many windows full of pixels are kept. Whatever is over, goes: first what was not asked for the longest.</summary>
    const int WindowsKept = 32;

    /// <summary>Scenery may lean and shake by so many units before more of it is needed.</summary>
    const float Aside = 16;

    readonly ConcurrentDictionary<Key, Entry> sprites = [];
    readonly ConcurrentDictionary<string, (SKSize Size, Vector2 Pivot, SKRect View)> measures = [];
    readonly ConcurrentDictionary<string, bool> missing = [];
    float baseScale = 1, nextScale;
    SKRect visible = Viewport.Column, nextVisible;
    int frame, steadyFrames, lookAgain;
    long pixels;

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

    /// <summary>What the window shows of the design. Scenery is painted for the widest ones: only this part of it is made.</summary>
    public SKRect Visible
    {
        get => visible;
        set
        {
            if (value == visible) return;
            visible = value;
            foreach (var key in sprites.Keys.Where(key => !key.Whole)) Drop(key);
        }
    }

    /// <summary>Called at each frame with the window's view. While the player drags the window's edge, the old pictures are stretched.</summary>
    public void Follow(Viewport view) => Follow(view.Scale, view.Visible);

    public void Follow(float scale, SKRect visible)
    {
        bool first = nextScale == 0;
        if (scale != nextScale || visible != nextVisible) (nextScale, nextVisible, steadyFrames) = (scale, visible, 0);
        if (first || ++steadyFrames > 15) (BaseScale, Visible) = (scale, visible);
        if (++frame >= lookAgain && Volatile.Read(ref pixels) > Room) MakeRoom();
    }

    float Room => WindowsKept * visible.Width * visible.Height * baseScale * baseScale;

    /// <summary>What is on the screen stays, however much it is.</summary>
    void MakeRoom()
    {
        lookAgain = frame + 30;
        var idle = sprites.Where(it => it.Value.Sprite.IsValueCreated && it.Value.LastFrame < frame - 2).OrderBy(it => it.Value.LastFrame);
        foreach (var (key, _) in idle)
        {
            if (Volatile.Read(ref pixels) < Room * .9f) return;
            Drop(key);
        }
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

    (SKSize Size, Vector2 Pivot, SKRect View) MeasuresOf(string name)
    {
        if (!measures.TryGetValue(name, out var known)) measures[name] = known = Measure(name);
        return known;
    }

    (SKSize, Vector2, SKRect) Measure(string name)
    {
        var middle = new Vector2(.5f);
        (SKSize, Vector2, SKRect) unknown = (new(64, 64), middle, default);
        if (Find(name) is not { } path) return unknown;
        if (path.EndsWith(".png"))
        {
            using var png = SKCodec.Create(content.PathOf(path));
            return png is null ? unknown : (png.Info.Size, middle, default);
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
            return (new(width, height), pivot.Length == 2 ? new((pivot[0] - box[0]) / box[2], (pivot[1] - box[1]) / box[3]) : middle, SKRect.Create(box[0], box[1], box[2], box[3]));
        }
        catch (XmlException) { return unknown; }                    // making the picture reports it
    }

    static float[] Numbers(string? text) => [.. (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    static float Number(string? text) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;

    /// <summary>The picture for a scale in pixels per unit of its own. A striped one stands in for what is missing.</summary>
    /// <param name="whole">Scenery, too, with all that lies beside the window.</param>
    public Sprite Get(string name, float scale, bool whole = false)
    {
        var key = KeyOf(name, scale);
        var entry = Of(whole ? key with { Whole = true } : key);
        entry.LastFrame = frame;
        return entry.Sprite.Value;
    }

    Key KeyOf(string name, float scale)
    {
        int step = (int)MathF.Ceiling(MathF.Log2(Math.Clamp(scale, .02f, 16) / baseScale) * 4 - .02f);
        return new(name, step, step != 0 || !IsScenery(MeasuresOf(name).View));
    }

    /// <summary>It holds the page, with room on all sides, and is drawn in its units.</summary>
    static bool IsScenery(SKRect view) => view.Left < 0 && view.Top < 0 && view.Right > Viewport.Width && view.Bottom > Viewport.Height;

    Entry Of(Key key) => sprites.TryGetValue(key, out var known) ? known : sprites.GetOrAdd(key, Begin(key));

    // On its own, since only a new picture should pay for the closure.
    Entry Begin(Key key) => new(() =>
    {
        var sprite = Make(key);
        Interlocked.Add(ref pixels, sprite.Pixels);
        return sprite;
    }) { LastFrame = frame };

    /// <summary>False while a stage only plays: nobody has drawn it, or said how large it will be.</summary>
    bool IsSeen => nextScale != 0 || baseScale != 1;

    /// <summary>
    /// Makes pictures on other threads, so that the scene that shows them later does not wait. The task ends when all are there.
    /// On a stage that nobody looks at, nothing is made.
    /// </summary>
    public Task Prepare(IEnumerable<string> names, float scale)
    {
        if (!IsSeen) return Task.CompletedTask;
        Entry[] wanted = [.. names.Where(Has).Distinct().Select(name => Of(KeyOf(name, scale)))];
        foreach (var entry in wanted) entry.LastFrame = frame;
        return Task.Run(() => Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            entry => _ = entry.Sprite.Value));
    }

    /// <summary>
    /// Begins to make a picture that this frame will draw: a page that opens has all of its own made side by side, and not one
    /// after the other.
    /// </summary>
    public void Expect(string name, float scale)
    {
        var key = KeyOf(name, scale);
        if (!IsSeen || sprites.ContainsKey(key) || !Has(name)) return;
        var entry = Of(key);
        Task.Run(() => _ = entry.Sprite.Value);
    }

    void Drop(Key key)
    {
        if (!sprites.TryRemove(key, out var entry) || !entry.Sprite.IsValueCreated) return;
        Interlocked.Add(ref pixels, -entry.Sprite.Value.Pixels);
        entry.Sprite.Value.Dispose();
    }

    public void Dispose()
    {
        foreach (var key in sprites.Keys) Drop(key);
    }

    Sprite Make(Key key)
    {
        string name = key.Name;
        float scale = baseScale * MathF.Pow(2, key.Step / 4f);
        var size = SizeOf(name);
        var part = key.Whole ? SKRect.Create(size) : VisiblePart(MeasuresOf(name).View, scale);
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
                var (image, place) = Trimmed(part, scale, canvas => canvas.DrawImage(file, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell)));
                return new(name, size, image, place);
            }
            string text = content.ReadText(path)!;
            var (rest, plain) = text.Contains("id=\"plain\"") ? Split(text) : (text, null);
            var (main, mainPlace) = FromSvg(rest, part, scale);
            if (plain is null) return new(name, size, main, mainPlace) { Part = part };
            var (own, ownPlace) = FromSvg(plain, part, scale);
            return new(name, size, main, mainPlace, own, ownPlace) { Part = part };
        }
        catch (Exception error) when (error is XmlException or IOException or FormatException or InvalidOperationException or ArgumentException)
        {
            Log.Error($"picture '{name}' cannot be read: {error.Message}");
            return StandIn(name, size, scale);
        }
    }

    /// <summary>In the picture's frame, and on whole pixels.</summary>
    SKRect VisiblePart(SKRect view, float scale)
    {
        var part = SKRect.Intersect(SKRect.Inflate(visible, Aside, Aside), view);
        part.Offset(-view.Left, -view.Top);
        return new(MathF.Floor(part.Left * scale) / scale, MathF.Floor(part.Top * scale) / scale, part.Right, part.Bottom);
    }

    static (SKImage, SKRect) FromSvg(string text, SKRect part, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("no SVG");
        return Trimmed(part, scale, canvas => canvas.DrawPicture(picture));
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

    static (SKImage Image, SKRect Place) Trimmed(SKRect part, float scale, Action<SKCanvas> draw)
    {
        // A clear pixel stays around the ink: without it, turned edges are jagged.
        var info = new SKImageInfo((int)MathF.Ceiling(part.Width * scale) + 2, (int)MathF.Ceiling(part.Height * scale) + 2, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"no memory for {info.Width} x {info.Height}");
        surface.Canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, 1 - part.Left * scale, 1 - part.Top * scale));
        surface.Canvas.ClipRect(part);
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
        var place = new SKRect((ink.Left - 1) / scale, (ink.Top - 1) / scale, (ink.Right - 1) / scale, (ink.Bottom - 1) / scale);
        place.Offset(part.Location);
        return (surface.Snapshot(ink), place);
    }

    static Sprite StandIn(string name, SKSize size, float scale)
    {
        var (image, place) = Trimmed(SKRect.Create(size), scale, canvas =>
        {
            using var paint = new SKPaint { Color = new(0xff, 0x2d, 0xd1) };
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
