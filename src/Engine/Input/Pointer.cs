using System.Numerics;

namespace Zelva.Engine;

/// <summary>The mouse or a finger. A hit test in every frame finds the object under it, as objects may move while it rests.</summary>
/// <remarks>Ignores clicks meant for what was there before: the second half of a double click on another target, and a click too
/// soon after its target appeared. Quick clicks on the same button all count.</remarks>
public sealed class Pointer(Stage stage)
{
    /// <summary>Distance that turns a press into a drag, in design units.</summary>
    public const float DragWay = 8;

    public static readonly Vector2 Nowhere = new(-10_000);

    /// <summary>Shortest time in which a player reacts, in seconds.</summary>
    const double reactionTime = .3;

    Vector2 pressedAt, restsAt;
    double restsSince, clickedWhen = double.MinValue;
    PointerTarget? clicked;
    bool dragging, isLeaving, isDeliberate;

    /// <summary>In the stage's units; far outside until it first moves.</summary>
    public Vector2 Position { get; private set; } = Nowhere;

    public bool IsDown { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }

    /// <summary>The frontmost object found by the last hit test.</summary>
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

    /// <summary>Whether it is over the interface, not just over the world.</summary>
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
        // A finger that taps the same place counts as resting.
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
        isDeliberate = Pressed is not null && !wasPassing && (Pressed.AcceptsEarlyClicks || IsDeliberate(Pressed));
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
        if (!inside || !isDeliberate || dragging && it.TakesDrag(Position - pressedAt) || !it.IsRunning) return;
        (clicked, clickedWhen) = (it, stage.Time.RealNow);
        it.OnClick();
    }

    bool IsDeliberate(PointerTarget target)
    {
        double now = stage.Time.RealNow, changedAt = target.Owner.ChangedAt;
        bool isOther = target != clicked && now < clickedWhen + reactionTime && restsSince <= clickedWhen;
        bool isUnseen = now < changedAt + reactionTime && restsSince < changedAt;
        return !isOther && !isUnseen;
    }

    /// <summary>Ends a press without a click, as when its object or the window's focus is gone.</summary>
    public void CancelPress()
    {
        var it = Pressed;
        (IsDown, Pressed) = (false, null);
        if (it is { IsAlive: true }) it.OnRelease(inside: false);
    }

    /// <summary>Right click, used only by the authoring tools.</summary>
    public void PressRight()
    {
        UpdateHover();
        Hovered?.OnRightClick();
    }

    /// <param name="sideways">Horizontal scrolling, as on a touchpad: only for horizontal lists.</param>
    public void Wheel(float lines, bool sideways = false)
    {
        for (var it = Under; it is not null; it = it.Parent)
        {
            if (it.Get<PointerTarget>() is not { IsRunning: true } target) continue;
            if (sideways && target is not ScrollArea { Horizontal: true }) continue;
            if (target.OnWheel(lines)) return;
        }
    }

    public void Select(PointerTarget? target)
    {
        if (Selected == target) return;
        var old = Selected;
        Selected = target;
        if (old is { IsAlive: true }) old.OnDeselected();
        target?.OnSelected();
    }

    /// <summary>Hit test for a press there.</summary>
    public PointerTarget? TargetAt(Vector2 place) => stage.Root.HitTest(place)?.GetInParents<PointerTarget>() is { IsRunning: true } target ? target : null;

    /// <summary>Whether its centre can be clicked, with nothing in front.</summary>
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

    /// <summary>The pointer left the window. For a lifted finger, the position stays known until the end of the frame.</summary>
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
