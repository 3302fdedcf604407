using System.Numerics;

namespace Zelva.Game;

public enum SwipeDirection { None, Left, Right, Up, Down }

/// <summary>Lets swipes begin on an interface while this one is selected.</summary>
public sealed class UIDontBlockGameInput : Component;

/// <summary>Hears quick strokes of the pointer. One that begins on the interface, or rests on its way, is no swipe.</summary>
public sealed class GameInput : Component
{
    public Action<SwipeDirection>? onSwipe;

    /// <summary>Shortest way, in hundredths of the window's height.</summary>
    public float minDragPercent = 10;

    /// <summary>Seconds of rest, in all, that end the swipe.</summary>
    public float swipeStationaryTimeout = .2f;

    /// <summary>The mouse may swipe, too.</summary>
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
