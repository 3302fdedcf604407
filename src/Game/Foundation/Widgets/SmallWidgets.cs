using System.Numerics;

namespace Zelva.Game;

/// <summary>Paper panel, the background of most things. It blocks the pointer.</summary>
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

    /// <summary>Relative to the bubble; null: no tail.</summary>
    public Vector2? Mouth { set => look.Mouth = value is { } at ? new(at.X, at.Y) : null; }
    public float LongestTail { get => look.LongestTail; set => look.LongestTail = value; }

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area);
}

/// <summary>Frame of lamps that swap each second, for a prize four times as often.</summary>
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

    /// <summary>Unrolls sideways after a delay.</summary>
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

/// <summary>Counter of coins and the like.</summary>
public sealed class Counter(string icon) : Component, IShowsText
{
    readonly CounterLook look = new() { Icon = icon };

    public string Text { get; set; } = "0";
    public SKColor Color { get => look.Color; set => look.Color = value; }
    public string ShownText => Text;

    protected override void Draw(DrawContext context) => look.Draw(context.Canvas, Owner.Area, Text, Stage.Sprites);
}

/// <summary>Notification badge on the upper right corner of its object; hidden without a sign.</summary>
public sealed class Badge : Component
{
    readonly BadgeLook look = new();

    public string Sign { get; set; } = "";

    /// <summary>Whether <see cref="AlertSequence"/> animates it.</summary>
    public bool IsAlert { get; init; }

    protected override void DrawOver(DrawContext context)
    {
        if (Sign != "") look.Draw(context.Canvas, Owner.Size.X - 3, 3, Sign);
    }
}

/// <summary>Velvet header of every screen, as wide as the window.</summary>
public sealed class Pelmet : Component
{
    readonly PelmetLook look = new();

    protected override void Draw(DrawContext context)
    {
        var corner = Owner.PointFromStage(new(context.Visible.X, context.Visible.Y));
        look.Draw(context.Canvas, SKRect.Create(corner.X, 0, context.Visible.Width, Owner.Size.Y));
    }
}

/// <summary>Dark overlay behind a popup. It blocks the pointer.</summary>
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
