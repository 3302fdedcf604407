using System.Numerics;

namespace Zelva.Game;

/// <summary>A playbill: the sheet that most things stand on. It catches the pointer.</summary>
public sealed class Panel : Component
{
    readonly PanelLook look = new();

    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public bool Keyline { get => look.Keyline; set => look.Keyline = value; }

    protected override void OnAwake() => Owner.BlocksPointer = true;
    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}

/// <summary>A speech bubble. Its tail points at <see cref="Mouth"/>.</summary>
public sealed class Bubble : Component
{
    readonly BubbleLook look = new();

    public SKColor Fill { get => look.Fill; set => look.Fill = value; }

    /// <summary>From the bubble's corner; null for none.</summary>
    public Vector2? Mouth { set => look.Mouth = value is { } at ? new(at.X, at.Y) : null; }
    public float LongestTail { get => look.LongestTail; set => look.LongestTail = value; }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}

/// <summary>A frame of lamps that swap each second, for a prize four times as often.</summary>
public sealed class Marquee : Component
{
    readonly MarqueeLook look = new();

    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float Radius { get => look.Radius; set => look.Radius = value; }
    public bool Sheet { get => look.Sheet; set => look.Sheet = value; }
    public bool IsPrize { get; set; }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, MarqueeLook.SwappedAt(Stage.Time.RealNow, IsPrize));
}

/// <summary>The ring of lamps around the host's portrait.</summary>
public sealed class Mirror : Component
{
    readonly MirrorLook look = new();

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, MarqueeLook.SwappedAt(Stage.Time.RealNow));
}

public sealed class Ribbon(string text) : Component, IShowsText
{
    readonly RibbonLook look = new() { Label = text };

    public string Text { get => look.Label; set => look.Label = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float TextSize { get => look.TextSize; set => look.TextSize = value; }
    public float Tail { get => look.Tail; set => look.Tail = value; }
    public string ShownText => Text;

    /// <summary>Unrolls sideways, after its panel.</summary>
    public Tween Unroll(float after = 0)
    {
        Owner.Scale = new(0, 1);
        return Owner.ScaleTo(Vector2.One, .3f, Ease.OutBack).After(after);
    }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}

/// <summary>A bar filled from 0 to 1.</summary>
public sealed class ProgressBar : Component, IShowsText
{
    readonly ProgressLook look = new();

    public float Value { get; set; }
    public string Text { get => look.Label; set => look.Label = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public string ShownText => Text;

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, Value);
}

/// <summary>What the player owns of something.</summary>
public sealed class Counter(string icon) : Component, IShowsText
{
    readonly CounterLook look = new() { Icon = icon };

    public string Text { get; set; } = "0";
    public SKColor Color { get => look.Color; set => look.Color = value; }
    public string ShownText => Text;

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, Text, Stage.Sprites);
}

/// <summary>A number or sign on the upper right corner of what it sits on. Without a sign there is none.</summary>
public sealed class Badge : Component
{
    readonly BadgeLook look = new();

    public string Sign { get; set; } = "";

    /// <summary>Calls for attention when it is its turn.</summary>
    public bool IsAlert { get; init; }

    protected override void DrawOver(DrawContext context)
    {
        if (Sign != "") look.Draw(context.Canvas, Owner.Size.X - 3, 3, Sign);
    }
}

/// <summary>The velvet over every screen's head, as wide as the window.</summary>
public sealed class Pelmet : Component
{
    readonly PelmetLook look = new();

    protected override void Draw(DrawContext context)
    {
        var corner = Owner.PointFromStage(new(context.Visible.X, context.Visible.Y));
        look.Draw(context.Canvas, SKRect.Create(corner.X, 0, context.Visible.Width, Owner.Size.Y));
    }
}

/// <summary>The dark between a popup and the screen behind it. Nothing behind it can be touched.</summary>
public sealed class Dimmer : Button
{
    public Dimmer(Action? clicked = null)
    {
        if (clicked is not null) Clicked += clicked;
    }

    public float Strength { get; set; } = 1;
    public override CursorShape Cursor => CursorShape.Arrow;
    public override bool Contains(Vector2 local) => true;
    protected override bool CoversWindow => Strength >= DimmerLook.Blackout;

    protected override void Draw(DrawContext context)
    {
        var corner = Owner.PointFromStage(new(context.Visible.X, context.Visible.Y));
        DimmerLook.Draw(context.Canvas, SKRect.Create(corner.X, corner.Y, context.Visible.Width, context.Visible.Height), Strength);
    }
}
