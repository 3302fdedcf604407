using System.Collections.Concurrent;
using System.Numerics;
using System.Xml;

namespace Zelva.Engine;

/// <summary>
/// Sprite cache: rasterizes the SVG files below content/Art on demand, at the size shown. Their names are paths without extension.
/// In an SVG, a group with the id "plain" is never tinted, and the attribute "data-pivot" sets the pivot. A published game reads
/// them from an <see cref="ArtPack"/>. Use it on the stage's thread; only <see cref="Has"/>, <see cref="SizeOf"/>, <see
/// cref="PivotOf"/> and <see cref="Prepare"/> are thread-safe.
/// </summary>
public sealed class SpriteCache(ContentFolder content) : IDisposable
{
    /// <param name="Whole">Includes the off-screen parts.</param>
    readonly record struct Key(string Name, float Scale, bool Whole);

    sealed class Entry(Func<Sprite> make)
    {
        public readonly Lazy<Sprite> Sprite = new(make);
        public int LastFrame;

        volatile bool isReleased;

        public long Pixels => Sprite.IsValueCreated ? Sprite.Value.Pixels : 0;

        /// <summary>Drawn only once, as a size during an animation.</summary>
        public bool IsTransient => Sprite is { IsValueCreated: true, Value.IsTransient: true };

        /// <summary>Rasterizes in the background, unless evicted in the queue, as when the window is resized.</summary>
        public void Make()
        {
            if (isReleased) return;
            Sprite.Value.Make();
            if (isReleased) Sprite.Value.Dispose();
        }

        public void Release()
        {
            isReleased = true;
            if (Sprite.IsValueCreated) Sprite.Value.Dispose();
        }
    }

    /// <summary>Cache budget, in windows full of pixels. Beyond it the least recently used sprites are evicted.</summary>
    const int windowsKept = 16;

    const float smallest = .02f;

    /// <summary>Margin around the window, in units, so that scenery may lean and shake.</summary>
    const float margin = 16;

    /// <summary>Queue for sprites needed later, on half of the cores. Those on the screen do not wait behind it.</summary>
    static readonly TaskFactory backgroundTasks = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    readonly ArtPack? pack = ArtPack.TryOpen(content);
    readonly ConcurrentDictionary<Key, Entry> sprites = [];
    readonly ConcurrentDictionary<string, ImageMetrics> measures = [];
    readonly ConcurrentDictionary<string, bool> missing = [];
    readonly Dictionary<string, (float Scale, int Frame, bool IsGrowing)> newSizes = [];
    float baseScale = 1, nextScale;
    SKRect visible = Viewport.Column, nextVisible;
    int frame, steadyFrames, lookAgain;

    /// <summary>Pixels per design unit. A change clears the cache.</summary>
    public float BaseScale
    {
        get => baseScale;
        set
        {
            if (value == baseScale || value <= 0) return;
            baseScale = value;
            foreach (var key in sprites.Keys) Release(key);
        }
    }

    /// <summary>Visible area in design units. Scenery is wider than most windows, so only this part is rasterized.</summary>
    public SKRect Visible
    {
        get => visible;
        set
        {
            if (value == visible) return;
            visible = value;
            foreach (var key in sprites.Keys.Where(key => !key.Whole)) Release(key);
        }
    }

    /// <summary>Call it in every frame. While the player resizes the window, the old sprites are stretched.</summary>
    public void SetView(Viewport view) => SetView(view.Scale, view.Visible);

    public void SetView(float scale, SKRect visible)
    {
        bool first = nextScale == 0;
        if (scale != nextScale || visible != nextVisible) (nextScale, nextVisible, steadyFrames) = (scale, visible, 0);
        if (first || ++steadyFrames > 15) (BaseScale, Visible) = (scale, visible);
        // Scenery cut for the old window would leave the sides black. The spare room saves doing so in each frame of a drag.
        else if (!SKRect.Inflate(Visible, margin, margin).Contains(visible)) Visible = SKRect.Inflate(visible, 200, 100);
        if (++frame >= lookAgain) Evict();
    }

    float Room => windowsKept * visible.Width * visible.Height * baseScale * baseScale;

    /// <summary>Evicts by LRU, but nothing on the screen.</summary>
    void Evict()
    {
        lookAgain = frame + 30;
        foreach (var (key, entry) in sprites)
            if (entry.LastFrame < frame - 30 && entry.IsTransient) Release(key);
        long pixels = 0;
        foreach (var (_, entry) in sprites) pixels += entry.Pixels;
        if (pixels <= Room) return;
        foreach (var (key, entry) in sprites.Where(it => it.Value.Pixels > 0 && it.Value.LastFrame < frame - 2).OrderBy(it => it.Value.LastFrame))
        {
            if (pixels < Room * .9f) return;
            pixels -= entry.Pixels;
            Release(key);
        }
    }

    /// <summary>Icons may be named without their folder.</summary>
    public static string IconPath(string name) => name.Contains('/') ? name : "Icons/" + name;

    public bool Has(string name) => pack?.Has(name) ?? content.Has(PathOf(name));

    static string PathOf(string name) => $"Art/{name}.svg";

    /// <summary>Natural size. Reads only the first lines of the file.</summary>
    public SKSize SizeOf(string name) => MeasuresOf(name).Size;

    /// <summary>Rotation centre, as fractions of width and height. By default the middle.</summary>
    public Vector2 PivotOf(string name) => MeasuresOf(name).Pivot;

    ImageMetrics MeasuresOf(string name)
    {
        if (!measures.TryGetValue(name, out var known)) measures[name] = known = Measure(name);
        return known;
    }

    ImageMetrics Measure(string name)
    {
        if (!Has(name)) return ImageMetrics.Unknown;
        if (pack is not null) return pack.Measure(name);
        using var file = File.OpenText(content.PathOf(PathOf(name)));
        return ImageMetrics.Read(file);
    }

    /// <summary>
    /// Returns the sprite for a scale in pixels per unit of its own. A missing image gives a striped placeholder, a growing one a
    /// slightly larger sprite.
    /// </summary>
    /// <param name="whole">Includes the off-screen parts of scenery.</param>
    public Sprite Get(string name, float scale, bool whole = false)
    {
        var key = KeyOf(name, scale);
        if (whole) key = key with { Whole = true };
        return sprites.ContainsKey(key) || !IsGrowing(key) ? Get(key) : GetAtLeast(name, scale);
    }

    /// <summary>Whether the size changes every frame: caching an image for each would be wasted.</summary>
    bool IsGrowing(Key key)
    {
        var (before, seen, isGrowing) = newSizes.GetValueOrDefault(key.Name);
        if (seen == frame && before == key.Scale) return isGrowing;         // drawn twice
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

    /// <summary>For images drawn at changing sizes: returns a sprite of at least this scale, which serves a range of about 19 %.</summary>
    public Sprite GetAtLeast(string name, float scale) => Get(KeyOf(name, StepAbove(scale)));

    public float StepAbove(float scale) => baseScale * MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(scale, smallest) / baseScale) * 4 - .02f) / 4);

    Key KeyOf(string name, float scale)
    {
        const float fine = 1 << 18;                     // hides rounding errors between equal sizes
        scale = MathF.Round(Math.Clamp(scale, smallest, 16) * fine) / fine;
        return new(name, scale, MathF.Abs(scale - baseScale) > 1 / fine || !IsScenery(MeasuresOf(name).View));
    }

    /// <summary>Scenery is larger than the page on all sides, and has its units.</summary>
    static bool IsScenery(SKRect view) => view.Left < 0 && view.Top < 0 && view.Right > Viewport.Width && view.Bottom > Viewport.Height;

    Entry Of(Key key) => sprites.TryGetValue(key, out var known) ? known : sprites.GetOrAdd(key, Begin(key));

    // A separate method, so that only new sprites allocate a closure.
    Entry Begin(Key key) => new(() => Make(key)) { LastFrame = frame };

    /// <summary>False until the stage is first drawn, or its scale is set.</summary>
    internal bool IsSeen => nextScale != 0 || baseScale != 1;

    /// <summary>
    /// Rasterizes sprites in the background, ahead of the scene that shows them. The task ends when all are ready. On a stage that
    /// was never drawn, it does nothing.
    /// </summary>
    public Task Prepare(IEnumerable<string> names, float scale)
    {
        if (!IsSeen) return Task.CompletedTask;
        Entry[] wanted = [.. names.Where(Has).Distinct().Select(name => Of(KeyOf(name, scale)))];
        foreach (var entry in wanted) entry.LastFrame = frame;
        return Task.WhenAll(wanted.Select(entry => backgroundTasks.StartNew(entry.Make)));
    }

    /// <summary>Starts to rasterize a sprite that this frame will draw, so that all sprites of a new page are made in parallel.</summary>
    public void Prefetch(string name, float scale)
    {
        var key = KeyOf(name, scale);
        if (!IsSeen || sprites.ContainsKey(key) || !Has(name)) return;
        Task.Run(Of(key).Make);
    }

    /// <summary>Evicts a sprite; another thread frees its memory.</summary>
    void Release(Key key)
    {
        if (sprites.TryRemove(key, out var entry)) Task.Run(entry.Release);
    }

    public void Dispose()
    {
        foreach (var entry in sprites.Values) entry.Release();
        sprites.Clear();
        pack?.Dispose();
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
            try { return pack?.Read(name) ?? VectorImage.FromSvg(content.ReadText(PathOf(name))!); }
            catch (Exception error) when (error is XmlException or IOException or FormatException or InvalidOperationException or ArgumentException)
            {
                Log.Error($"picture '{name:public}' cannot be read: {error}");
            }
        return VectorImage.Placeholder(MeasuresOf(name));
    }

    /// <summary>In units of the image, on whole pixels.</summary>
    SKRect VisiblePart(SKRect view, float scale)
    {
        var part = SKRect.Intersect(SKRect.Inflate(visible, margin, margin), view);
        part.Offset(-view.Left, -view.Top);
        return new(MathF.Floor(part.Left * scale) / scale, MathF.Floor(part.Top * scale) / scale, part.Right, part.Bottom);
    }

    void Report(string name)
    {
        if (!missing.TryAdd(name, true)) return;
        var nearest = AllNames().MinBy(other => Distance(name.ToLowerInvariant(), other.ToLowerInvariant()));
        Log.Error($"no picture '{name:public}'; {(nearest is null ? "there are none at all" : $"the nearest is '{nearest}'")}");
    }

    IEnumerable<string> AllNames()
    {
        if (pack is not null) return pack.Names;
        string root = content.PathOf("Art");
        if (!Directory.Exists(root)) return [];
        return Directory.EnumerateFiles(root, "*.svg", SearchOption.AllDirectories).Select(file => ArtPack.NameOf(root, file));
    }

    /// <summary>Levenshtein distance of two names.</summary>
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
