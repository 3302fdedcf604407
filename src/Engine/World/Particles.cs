using System.Numerics;

namespace Zelva.Engine;

/// <summary>
/// Particle system in its object's own space, on the clock of its branch. All particles are allocated at the start, so a running
/// effect creates no garbage.
/// </summary>
public sealed class Particles(ParticleStyle style) : Component, IPlayable
{
    struct Particle
    {
        public Vector2 Position, Speed;
        public float Age, Life, Size, Angle, Turning;
        public int Picture, Color;
    }

    readonly Particle[] live = new Particle[style.Most];
    SKPaint[]? paints;
    int count;
    float owed;

    public ParticleStyle Style { get; } = style;

    /// <summary>Area of new particles, in the object's own space; by default the whole object.</summary>
    public Rect? Source { get; set; }

    /// <summary>Whether particles are emitted or alive.</summary>
    public bool IsPlaying => IsEmitting || count > 0;
    public bool IsEmitting { get; private set; }
    public int Count => count;

    /// <summary>Restarts: the burst first, then the steady rate. Live particles fly on.</summary>
    public void Play()
    {
        (IsEmitting, owed) = (Style.Rate > 0, 0);
        Emit(Style.Burst);
    }

    /// <summary>Stops emitting. Live particles fly on, unless cleared.</summary>
    public void Stop(bool clear = false)
    {
        IsEmitting = false;
        if (clear) count = 0;
    }

    public void Emit(int more)
    {
        var from = Source ?? Owner.Area;
        for (; more > 0 && count < live.Length; more--)
        {
            float way = (Style.Direction + (Random.Shared.NextSingle() - .5f) * Style.Spread) * MathF.PI / 180;
            live[count++] = new()
            {
                Position = new(from.X + from.Width * Random.Shared.NextSingle(), from.Y + from.Height * Random.Shared.NextSingle()),
                Speed = new Vector2(MathF.Cos(way), MathF.Sin(way)) * Draw(Style.Speed),
                Life = Draw(Style.Life),
                Size = Draw(Style.Size),
                Angle = Style.Upright ? 0 : 360 * Random.Shared.NextSingle(),
                Turning = Style.Spin * (2 * Random.Shared.NextSingle() - 1),
                Picture = Random.Shared.Next(Style.Pictures.Length),
                Color = Random.Shared.Next(Style.Colors.Length),
            };
        }
    }

    static float Draw((float From, float To) range) => range.From + (range.To - range.From) * Random.Shared.NextSingle();

    protected override void OnDisabled() => Stop(clear: true);

    protected internal override void Update()
    {
        if (!IsPlaying) return;
        float seconds = Stage.Time.DeltaOn(Owner.RunsOn);
        float kept = MathF.Exp(-Style.Drag * seconds);
        for (int i = count - 1; i >= 0; i--)
        {
            ref var one = ref live[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                one = live[--count];
                continue;
            }
            one.Speed = one.Speed * kept + Style.Gravity * seconds;
            one.Position += one.Speed * seconds;
            one.Angle += one.Turning * seconds;
        }
        if (!IsEmitting) return;
        owed += Style.Rate * seconds;
        Emit((int)owed);
        owed -= (int)owed;
    }

    protected internal override bool AppliesAlpha => true;

    protected internal override void Draw(DrawContext context)
    {
        if (count == 0) return;
        FindWords();
        paints ??= [.. Style.Colors.Select(PaintOf)];
        for (int i = 0; i < count; i++) Draw(context, live[i]);
    }

    static SKPaint PaintOf(SKColor color) => new()
    {
        ColorFilter = color == SKColors.White ? null : SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate),
    };

    readonly List<Rect> words = [];

    void FindWords()
    {
        if (!Style.AvoidsText || Owner.Parent is not { } parent) return;
        words.Clear();
        Add(parent, default);
        foreach (var sibling in parent.Children) Add(sibling, sibling.Position - sibling.Pivot * sibling.Size);

        void Add(GameObject it, Vector2 corner)
        {
            if (!it.IsActive) return;
            var from = corner - Owner.Position + Owner.Pivot * Owner.Size;
            foreach (var component in it.Components)
                if (component is IShowsText { ShownText.Length: > 0 } text) words.Add(text.TextArea.Offset(from.X, from.Y));
        }
    }

    /// <summary>Opacity near text, 0 to 1.</summary>
    float ClearOfWords(Vector2 place, float size)
    {
        const float soft = 5;
        float clear = 1;
        foreach (var word in words)
        {
            var nearest = Vector2.Clamp(place, new(word.X, word.Y), new(word.Right, word.Bottom));
            clear = Math.Min(clear, Math.Clamp((Vector2.Distance(place, nearest) - size / 2) / soft, 0, 1));
        }
        return clear;
    }

    /// <summary>One sprite serves all sizes of a particle: it is made for the largest.</summary>
    public static float ScaleOf(SpriteCache art, ParticleStyle style, string picture) => style.Size.To * Math.Max(1, style.Growth) / art.SizeOf(picture).Height;

    void Draw(DrawContext context, in Particle one)
    {
        float age = one.Age / one.Life;
        float alpha = Math.Min(1, Math.Min(Style.FadeIn <= 0 ? 1 : age / Style.FadeIn, Style.FadeOut <= 0 ? 1 : (1 - age) / Style.FadeOut)) * context.Alpha;
        string name = Style.Pictures[one.Picture];
        var natural = Stage.Sprites.SizeOf(name);
        float size = one.Size * (1 + (Style.Growth - 1) * age) / natural.Height;
        if (words.Count > 0) alpha *= ClearOfWords(one.Position, size * natural.Height);
        if (alpha <= .01f || size <= 0) return;

        var sprite = Stage.Sprites.GetAtLeast(name, ScaleOf(Stage.Sprites, Style, name) * context.Scale);
        if (!sprite.IsRasterized) return;         // a particle may appear late
        var canvas = context.Canvas;
        var paint = paints![one.Color];
        paint.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        canvas.Save();
        canvas.Translate(one.Position.X, one.Position.Y);
        if (one.Angle != 0) canvas.RotateDegrees(one.Angle);
        canvas.Scale(size);
        canvas.Translate(-natural.Width / 2, -natural.Height / 2);
        canvas.DrawImage(sprite.Image, sprite.Place, Sprite.Smooth, paint);
        canvas.Restore();
    }

    protected override void OnDestroyed()
    {
        foreach (var paint in paints ?? [])
        {
            paint.ColorFilter?.Dispose();
            paint.Dispose();
        }
    }
}
