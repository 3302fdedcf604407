using System.Numerics;

namespace Zelva.Engine;

/// <summary>Scrolls by drag and wheel, with inertia. Put the scrolled objects into <see cref="Content"/>, and set its size.</summary>
public class ScrollArea : PointerTarget
{
    const float wheelStep = 60, friction = 6, spring = 14;

    /// <summary>Units per second at which a row can be aimed at.</summary>
    const float slowEnough = 100;

    Vector2 speed, wheelTo;
    bool dragged, wheeling;

    public bool Horizontal { get; init; }
    public bool Vertical { get; init; } = true;
    public GameObject Content { get; private set; } = null!;

    /// <summary>Largest scroll offset.</summary>
    public Vector2 Room => Vector2.Max(Content.Size - Owner.Size, Vector2.Zero) * Axes;

    /// <summary>Scroll offset. Setting it stops any movement.</summary>
    public Vector2 Offset
    {
        get => -Content.Position;
        set
        {
            (speed, wheeling) = (Vector2.Zero, false);
            Content.Position = -Vector2.Clamp(value, Vector2.Zero, Room);
        }
    }

    /// <summary>Relative offset, (0, 0) to (1, 1).</summary>
    public Vector2 Share
    {
        get => new(Room.X > 0 ? Offset.X / Room.X : 0, Room.Y > 0 ? Offset.Y / Room.Y : 0);
        set => Offset = value * Room;
    }

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    protected override void OnAwake()
    {
        Owner.Clip ??= 0;
        Content = new("Content", Owner) { Pivot = default, Size = Owner.Size };
    }

    /// <summary>Scrolls just enough to show an area of the content.</summary>
    public void Reveal(Rect area) => Offset = Vector2.Clamp(Offset, new(area.Right - Owner.Size.X, area.Bottom - Owner.Size.Y), new(area.X, area.Y));

    public override bool TakesDrag(Vector2 way) => Room != Vector2.Zero &&
        (Horizontal && Vertical || (Vertical ? Math.Abs(way.Y) >= Math.Abs(way.X) : Math.Abs(way.X) >= Math.Abs(way.Y)));

    /// <summary>Stops inertial scrolling. True if it was too fast for anyone to aim at what they touched.</summary>
    internal bool StopCoasting()
    {
        bool wasFast = speed.Length() > slowEnough;
        speed = Vector2.Zero;
        return wasFast;
    }

    protected internal override void OnPress() => (speed, wheeling) = (Vector2.Zero, false);
    protected internal override void OnRelease(bool inside) => dragged = false;

    protected internal override void OnDrag(Vector2 by)
    {
        dragged = true;
        by *= Axes;
        // Beyond its ends the content moves more slowly.
        var beyond = Offset - Vector2.Clamp(Offset, Vector2.Zero, Room);
        if (beyond != Vector2.Zero) by *= .4f;
        Content.Position += by;
        if (Stage.Time.RealDelta > 0) speed = Vector2.Lerp(speed, by / Stage.Time.RealDelta, .4f);
    }

    protected internal override bool OnWheel(float lines)
    {
        if (Room == Vector2.Zero) return false;
        var from = wheeling ? wheelTo : Offset;
        wheelTo = Vector2.Clamp(from - Axes * lines * wheelStep, Vector2.Zero, Room);
        (wheeling, speed) = (true, Vector2.Zero);
        return true;
    }

    protected internal override void Update()
    {
        float dt = Stage.Time.RealDelta;
        if (dragged)
        {
            speed *= MathF.Exp(-friction * dt);
            return;
        }
        if (wheeling)
        {
            var offset = Vector2.Lerp(Offset, wheelTo, 1 - MathF.Exp(-18 * dt));
            wheeling = Vector2.DistanceSquared(offset, wheelTo) > .25f;
            Content.Position = -(wheeling ? offset : wheelTo);
            return;
        }
        var end = Vector2.Clamp(Offset, Vector2.Zero, Room);
        if (end != Offset)
        {
            speed = Vector2.Zero;
            var back = Vector2.Lerp(Offset, end, 1 - MathF.Exp(-spring * dt));
            Content.Position = -(Vector2.DistanceSquared(back, end) < .25f ? end : back);
        }
        else if (speed.LengthSquared() > 1)
        {
            Content.Position += speed * dt;
            speed *= MathF.Exp(-friction * dt);
        }
    }
}
