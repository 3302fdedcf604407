using System.Numerics;

namespace Zelva.Engine;

/// <summary>The mouse or a finger. What lies under it is looked up again in every frame, since things move under a resting pointer.</summary>
/// <remarks>
/// The second half of a double click, and any click that comes before its target could have been seen, is meant for what
/// was there before. It does nothing. Quick clicks on a button that stays as it is all count.
/// </remarks>
public sealed class Pointer(Stage stage)
{
    /// <summary>A press becomes a drag from this way on, in design units.</summary>
    public const float DragWay = 8;

    public static readonly Vector2 Nowhere = new(-10_000);

    /// <summary>So many seconds pass before anybody answers to something new.</summary>
    const double ReactionTime = .3;

    Vector2 pressedAt, restsAt;
    double restsSince, clickedWhen = double.MinValue;
    PointerTarget? clicked;
    bool dragging, isLeaving, isMeant;

    /// <summary>In the stage's units; far outside until it first moves.</summary>
    public Vector2 Position { get; private set; } = Nowhere;

    public bool IsDown { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }

    /// <summary>The frontmost object under the pointer that catches it.</summary>
    public GameObject? Under { get; private set; }

    public PointerTarget? Hovered { get; private set; }
    public PointerTarget? Pressed
    {
        get;
        private set
        {
            field?.PressedMatrix = null;
            field = value;
            field?.PressedMatrix = Matrix3x2.Invert(field.Owner.Matrix, out var grip) ? grip : null;
        }
    }

    public PointerTarget? Selected { get; private set; }

    public CursorShape Cursor => (Pressed ?? Hovered)?.Cursor ?? CursorShape.Arrow;

    /// <summary>Over something of an interface, and not just over the world or nothing.</summary>
    public bool IsOverInterface
    {
        get
        {
            if (Under is null) return false;
            for (var it = Under; it is not null; it = it.Parent)
                if (it == stage.Scenes.Current?.World) return false;
            return true;
        }
    }

    public void Move(Vector2 to)
    {
        var by = to - Position;
        Position = to;
        // A finger that comes back to its place has rested there.
        if (to != Nowhere && Vector2.Distance(to, restsAt) >= DragWay) (restsAt, restsSince) = (to, stage.Time.RealNow);
        UpdateHover();
        if (Pressed is null) return;
        if (!dragging && Vector2.Distance(to, pressedAt) >= DragWay)
        {
            dragging = true;
            by = to - pressedAt;
            for (var it = Pressed.Owner; it is not null; it = it.Parent)
                if (it.Get<PointerTarget>() is { IsRunning: true } taker && taker.TakesDrag(by))
                {
                    if (taker == Pressed) break;
                    Pressed.OnRelease(inside: false);
                    Pressed = taker;
                    taker.OnPress();
                    break;
                }
        }
        if (dragging) Pressed.OnDrag(by);
    }

    public void Press()
    {
        (IsDown, WasPressed, dragging, pressedAt) = (true, true, false, Position);
        UpdateHover();
        Pressed = Hovered;
        bool wasPassing = Pressed?.Owner.GetInParents<ScrollArea>()?.StopCoasting() == true;
        isMeant = Pressed is not null && !wasPassing && (Pressed.AcceptsEarlyClicks || IsMeant(Pressed));
        Select(Hovered);
        Pressed?.OnPress();
    }

    public void Release()
    {
        (IsDown, WasReleased) = (false, true);
        UpdateHover();
        if (Pressed is not { } it) return;
        Pressed = null;
        bool inside = it == Hovered;
        it.OnRelease(inside);
        if (!inside || !isMeant || dragging && it.TakesDrag(Position - pressedAt) || !it.IsRunning) return;
        (clicked, clickedWhen) = (it, stage.Time.RealNow);
        it.OnClick();
    }

    bool IsMeant(PointerTarget target)
    {
        double now = stage.Time.RealNow, newSince = target.Owner.NewSince;
        bool isOther = target != clicked && now < clickedWhen + ReactionTime && restsSince <= clickedWhen;
        bool isUnseen = now < newSince + ReactionTime && restsSince < newSince;
        return !isOther && !isUnseen;
    }

    /// <summary>Ends a press without a click: its object has gone, or the window no longer hears the pointer.</summary>
    public void CancelPress()
    {
        var it = Pressed;
        (IsDown, Pressed) = (false, null);
        if (it is { IsAlive: true }) it.OnRelease(inside: false);
    }

    /// <summary>The other button, which only the authoring tools use.</summary>
    public void PressRight()
    {
        UpdateHover();
        Hovered?.OnRightClick();
    }

    /// <param name="sideways">As fingers on a touchpad may go: that moves only what lies in a row.</param>
    public void Wheel(float lines, bool sideways = false)
    {
        for (var it = Under; it is not null; it = it.Parent)
            if (it.Get<PointerTarget>() is { IsRunning: true } target && (!sideways || target is ScrollArea { Horizontal: true }) && target.OnWheel(lines)) return;
    }

    public void Select(PointerTarget? target)
    {
        if (Selected == target) return;
        var old = Selected;
        Selected = target;
        if (old is { IsAlive: true }) old.OnDeselected();
        target?.OnSelected();
    }

    /// <summary>What a press there would meet.</summary>
    public PointerTarget? TargetAt(Vector2 place) => stage.Root.HitTest(place)?.GetInParents<PointerTarget>() is { IsRunning: true } target ? target : null;

    /// <summary>Whether a press in its middle would meet it: nothing lies over it.</summary>
    public bool CanReach(PointerTarget target) => TargetAt(target.Owner.StageCentre) == target;

    internal void UpdateHover()
    {
        Under = stage.Root.HitTest(Position);
        var target = Under?.GetInParents<PointerTarget>();
        if (target is { IsRunning: false }) target = null;
        if (Selected is { IsRunning: false }) Select(null);
        if (Pressed is { IsRunning: false }) CancelPress();
        if (target == Hovered) return;
        var old = Hovered;
        Hovered = target;
        if (old is { IsAlive: true }) old.OnExit();
        target?.OnEnter();
    }

    /// <summary>It has left the window. A finger does so as it lets go: until the frame ends, it is still known where.</summary>
    internal void Leave()
    {
        if (WasReleased) isLeaving = true;
        else Move(Nowhere);
    }

    internal void EndFrame()
    {
        WasPressed = WasReleased = false;
        if (isLeaving && !IsDown) Move(Nowhere);
        isLeaving = false;
    }
}
