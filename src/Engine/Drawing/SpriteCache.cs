using System.Collections.Concurrent;
using System.Numerics;
using System.Xml;

namespace Zelva.Engine;

/// <summary>
/// The pictures below content/Art, found by path without ending. Each is made from its SVG at the size shown, when first
/// asked for. An SVG may hold a group with the id "plain": a tint leaves it as it is. Its attribute "data-pivot" names the
/// point that the picture turns about. A published game has them all in an <see cref="ArtPack"/>.
/// </summary>
public sealed class SpriteCache(ContentFolder content) : IDisposable
{
    /// <param name="Whole">Also what lies beside the window.</param>
    readonly record struct Key(string Name, float Scale, bool Whole);

    sealed class Entry(Func<Sprite> make)
    {
        public readonly Lazy<Sprite> Sprite = new(make);
        public int LastFrame;

        volatile bool isDropped;

        public long Pixels => Sprite.IsValueCreated ? Sprite.Value.Pixels : 0;

        /// <summary>Drawn a single time: a size through which something went.</summary>
        public bool IsTransient => Sprite is { IsValueCreated: true, Value.IsTransient: true };

        /// <summary>On another thread. Many wait for their turn, and a window that changes its size drops them all.</summary>
        public void Make()
        {
            if (isDropped) return;
            Sprite.Value.Make();
            if (isDropped) Sprite.Value.Dispose();
        }

        public void Drop()
        {
            isDropped = true;
            if (Sprite.IsValueCreated) Sprite.Value.Dispose();
        }
    }

    /// <summary>How many windows full of pixels are kept. Whatever is over, goes: first what was not asked for the longest.</summary>
    const int WindowsKept = 16;

    const float smallest = .02f;

    /// <summary>Scenery may lean and shake by so many units before more of it is needed.</summary>
    const float Aside = 16;

    /// <summary>Half of the cores make what is shown later. What is on the screen already does not queue behind that.</summary>
    static readonly TaskFactory backgroundTasks = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    readonly ArtPack? book = ArtPack.TryOpen(content);
    readonly ConcurrentDictionary<Key, Entry> sprites = [];
    readonly ConcurrentDictionary<string, ImageMetrics> measures = [];
    readonly ConcurrentDictionary<string, bool> missing = [];
    readonly Dictionary<string, (float Scale, int Frame, bool IsGrowing)> newSizes = [];
    float baseScale = 1, nextScale;
    SKRect visible = Viewport.Column, nextVisible;
    int frame, steadyFrames, lookAgain;

    /// <summary>Pixels per design unit. A change drops all pictures.</summary>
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
    public void SetView(Viewport view) => SetView(view.Scale, view.Visible);

    public void SetView(float scale, SKRect visible)
    {
        bool first = nextScale == 0;
        if (scale != nextScale || visible != nextVisible) (nextScale, nextVisible, steadyFrames) = (scale, visible, 0);
        if (first || ++steadyFrames > 15) (BaseScale, Visible) = (scale, visible);
        if (++frame >= lookAgain) Evict();
    }

    float Room => WindowsKept * visible.Width * visible.Height * baseScale * baseScale;

    /// <summary>What is on the screen stays, however much it is.</summary>
    void Evict()
    {
        lookAgain = frame + 30;
        foreach (var (key, entry) in sprites)
            if (entry.LastFrame < frame - 30 && entry.IsTransient) Drop(key);
        long pixels = 0;
        foreach (var (_, entry) in sprites) pixels += entry.Pixels;
        if (pixels <= Room) return;
        foreach (var (key, entry) in sprites.Where(it => it.Value.Pixels > 0 && it.Value.LastFrame < frame - 2).OrderBy(it => it.Value.LastFrame))
        {
            if (pixels < Room * .9f) return;
            pixels -= entry.Pixels;
            Drop(key);
        }
    }

    /// <summary>Icons may be named without their folder.</summary>
    public static string IconPath(string name) => name.Contains('/') ? name : "Icons/" + name;

    public bool Has(string name) => book?.Has(name) ?? content.Has(PathOf(name));

    static string PathOf(string name) => $"Art/{name}.svg";

    /// <summary>The picture's natural size. Reads only the first lines of its file.</summary>
    public SKSize SizeOf(string name) => MeasuresOf(name).Size;

    /// <summary>What the picture turns about, in shares of its width and height: its middle, unless it names another point.</summary>
    public Vector2 PivotOf(string name) => MeasuresOf(name).Pivot;

    ImageMetrics MeasuresOf(string name)
    {
        if (!measures.TryGetValue(name, out var known)) measures[name] = known = Measure(name);
        return known;
    }

    ImageMetrics Measure(string name)
    {
        if (!Has(name)) return ImageMetrics.Unknown;
        if (book is not null) return book.Measure(name);
        using var file = File.OpenText(content.PathOf(PathOf(name)));
        return ImageMetrics.Read(file);
    }

    /// <summary>
    /// The picture for a scale in pixels per unit of its own: shown at that, it is only copied. A striped one stands in for
    /// what is missing, and what grows has another one.
    /// </summary>
    /// <param name="whole">Scenery, too, with all that lies beside the window.</param>
    public Sprite Get(string name, float scale, bool whole = false)
    {
        var key = KeyOf(name, scale);
        if (whole) key = key with { Whole = true };
        return sprites.ContainsKey(key) || !IsGrowing(key) ? Get(key) : GetAtLeast(name, scale);
    }

    /// <summary>It had another size a frame ago, which was new then. An image of each would be drawn a single time.</summary>
    bool IsGrowing(Key key)
    {
        var (before, seen, isGrowing) = newSizes.GetValueOrDefault(key.Name);
        if (seen == frame && before == key.Scale) return isGrowing;         // drawn once more
        isGrowing = seen == frame - 1 && before != key.Scale && key.Scale / before is > .8f and < 1.25f;
        newSizes[key.Name] = (key.Scale, frame, isGrowing);
        return isGrowing;
    }

    Sprite Get(Key key)
    {
        var entry = Of(key);
        entry.LastFrame = frame;
        var sprite = entry.Sprite.Value;
        if (sprite.ShouldRasterize()) Task.Run(entry.Make);
        return sprite;
    }

    /// <summary>
    /// For what changes its size, or is drawn into other pictures at many: an image that is a little too large serves for all
    /// of a quarter of an octave.
    /// </summary>
    public Sprite GetAtLeast(string name, float scale) => Get(KeyOf(name, StepAbove(scale)));

    public float StepAbove(float scale) => baseScale * MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(scale, smallest) / baseScale) * 4 - .02f) / 4);

    Key KeyOf(string name, float scale)
    {
        const float fine = 1 << 18;                     // the same size may have been worked out in two ways
        scale = MathF.Round(Math.Clamp(scale, smallest, 16) * fine) / fine;
        return new(name, scale, MathF.Abs(scale - baseScale) > 1 / fine || !IsScenery(MeasuresOf(name).View));
    }

    /// <summary>It holds the page, with room on all sides, and is drawn in its units.</summary>
    static bool IsScenery(SKRect view) => view.Left < 0 && view.Top < 0 && view.Right > Viewport.Width && view.Bottom > Viewport.Height;

    Entry Of(Key key) => sprites.TryGetValue(key, out var known) ? known : sprites.GetOrAdd(key, Begin(key));

    // On its own, since only a new picture should pay for the closure.
    Entry Begin(Key key) => new(() => Make(key)) { LastFrame = frame };

    /// <summary>False while a stage only plays: nobody has drawn it, or said how large it will be.</summary>
    internal bool IsSeen => nextScale != 0 || baseScale != 1;

    /// <summary>
    /// Makes pictures on other threads, so that the scene that shows them later does not wait. The task ends when all are there.
    /// On a stage that nobody looks at, nothing is made.
    /// </summary>
    public Task Prepare(IEnumerable<string> names, float scale)
    {
        if (!IsSeen) return Task.CompletedTask;
        Entry[] wanted = [.. names.Where(Has).Distinct().Select(name => Of(KeyOf(name, scale)))];
        foreach (var entry in wanted) entry.LastFrame = frame;
        return Task.WhenAll(wanted.Select(entry => backgroundTasks.StartNew(entry.Make)));
    }

    /// <summary>
    /// Begins to make a picture that this frame will draw: a page that opens has all of its own made side by side, and not one
    /// after the other.
    /// </summary>
    public void Prefetch(string name, float scale)
    {
        var key = KeyOf(name, scale);
        if (!IsSeen || sprites.ContainsKey(key) || !Has(name)) return;
        Task.Run(Of(key).Make);
    }

    /// <summary>To give memory back takes its time, too. No frame waits for that.</summary>
    void Drop(Key key)
    {
        if (sprites.TryRemove(key, out var entry)) Task.Run(entry.Drop);
    }

    public void Dispose()
    {
        foreach (var entry in sprites.Values) entry.Drop();
        sprites.Clear();
        book?.Dispose();
    }

    Sprite Make(Key key)
    {
        var drawing = Read(key.Name);
        return new(drawing, key.Scale, key.Whole ? SKRect.Create(drawing.Measures.Size) : VisiblePart(drawing.Measures.View, key.Scale));
    }

    VectorImage Read(string name)
    {
        if (!Has(name)) Report(name);
        else
            try { return book?.Read(name) ?? VectorImage.FromSvg(content.ReadText(PathOf(name))!); }
            catch (Exception error) when (error is XmlException or IOException or FormatException or InvalidOperationException or ArgumentException)
            {
                Log.Error($"picture '{name}' cannot be read: {error.Message}");
            }
        return VectorImage.Placeholder(MeasuresOf(name));
    }

    /// <summary>In the picture's frame, and on whole pixels.</summary>
    SKRect VisiblePart(SKRect view, float scale)
    {
        var part = SKRect.Intersect(SKRect.Inflate(visible, Aside, Aside), view);
        part.Offset(-view.Left, -view.Top);
        return new(MathF.Floor(part.Left * scale) / scale, MathF.Floor(part.Top * scale) / scale, part.Right, part.Bottom);
    }

    void Report(string name)
    {
        if (!missing.TryAdd(name, true)) return;
        string root = content.PathOf("Art");
        var names = book?.Names ?? (Directory.Exists(root) ? Directory.EnumerateFiles(root, "*.svg", SearchOption.AllDirectories).Select(file => ArtPack.NameOf(root, file)) : []);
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
