using System.Numerics;

namespace Zelva.Game;

public enum SwipeDirection { None, Left, Right, Up, Down }

/// <summary>While selected, lets swipes begin on the interface.</summary>
public sealed class UIDontBlockGameInput : Component;

/// <summary>Swipe detection. A drag that begins on the interface, or rests for too long, is no swipe.</summary>
public sealed class GameInput : Component
{
    public Action<SwipeDirection>? onSwipe;

    /// <summary>Shortest swipe, in percent of the window's height.</summary>
    public float minDragPercent = 10;

    /// <summary>Total seconds of rest that cancel a swipe.</summary>
    public float swipeStationaryTimeout = .2f;

    /// <summary>Accepts mouse swipes.</summary>
    public bool swipeWithMouse;

    Vector2 startTouchPoint, lastTouchPoint;
    float stationaryTime;

    public bool IsPointerOverUI() =>
        Stage.Pointer.IsOverInterface && Stage.Pointer.Selected?.Owner.Get<UIDontBlockGameInput>() is null;

    protected override void Update()
    {
        var pointer = Stage.Pointer;
        if (!swipeWithMouse) return;
        if (pointer.WasPressed)
        {
            startTouchPoint = lastTouchPoint = pointer.Position;
            stationaryTime = IsPointerOverUI() ? swipeStationaryTimeout : 0;
        }
        else if (pointer.IsDown)
        {
            if (pointer.Position == lastTouchPoint) stationaryTime += Stage.Time.Delta;
            lastTouchPoint = pointer.Position;
        }
        if (!pointer.WasReleased || stationaryTime >= swipeStationaryTimeout) return;
        lastTouchPoint = pointer.Position;
        CheckSwipe();
    }

    void CheckSwipe()
    {
        float least = minDragPercent * Stage.Visible.Height / 100;
        var (x, y) = (lastTouchPoint.X - startTouchPoint.X, lastTouchPoint.Y - startTouchPoint.Y);
        if (Math.Abs(x) < least && Math.Abs(y) < least) return;
        onSwipe?.Invoke(Math.Abs(x) > Math.Abs(y) ? x > 0 ? SwipeDirection.Right : SwipeDirection.Left
            : y < 0 ? SwipeDirection.Up : SwipeDirection.Down);
    }
}
