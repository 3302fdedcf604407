using System.Numerics;

namespace Zelva.Game;

/// <summary>Lets the player drag the wheel and fling it into a spin. It is disabled by default, and again after every spin.</summary>
public sealed class WheelOfFortuneWheel(WheelOfFortune wheel) : PointerTarget
{
    // Lengths are in quarters of the wheel, speeds in those per second.
    const float unit = WheelOfFortune.Frame / 4;
    const float maxDragSpeed = 20, minDragSpeed = 8.5f, minDragSpeedToRegister = 1.5f, dragSpeedToWheelVelocity = 60;
    const float distanceFromCenterBeforeRelease = 2, distanceFromCenterBeforeCancel = .4f;
    const int remembered = 5;

    /// <summary>Recent speeds of hand and wheel, the newest first.</summary>
    readonly List<(float Hand, float Wheel)> history = [];
    Vector2 lastTouchPos;
    int framesWithoutDragging;

    public bool IsDragging { get; private set; }

    Vector2 Hand => (Owner.PointFromStage(Stage.Pointer.Position) - Owner.Size / 2) / unit;

    public override bool TakesDrag(Vector2 way) => true;

    /// <summary>A pause before the release means no spin.</summary>
    protected override void Update()
    {
        if (++framesWithoutDragging > remembered) history.Clear();
    }

    protected override void OnPress()
    {
        history.Clear();
        lastTouchPos = Hand;
        IsDragging = false;
    }

    protected override void OnDrag(Vector2 by)
    {
        var hand = Hand;
        if (!IsDragging && hand.Length() <= distanceFromCenterBeforeRelease) (IsDragging, lastTouchPos) = (true, hand);
        if (!IsDragging) return;
        if (hand.Length() > distanceFromCenterBeforeRelease) Release();
        else if (hand.Length() < distanceFromCenterBeforeCancel) IsDragging = false;
        else Turn(hand);
        lastTouchPos = hand;
    }

    void Turn(Vector2 hand)
    {
        float seconds = Stage.Time.Delta;
        if (seconds <= 0 || hand == lastTouchPos) return;
        float cross = lastTouchPos.X * hand.Y - lastTouchPos.Y * hand.X;
        float turned = -MathF.Atan2(cross, Vector2.Dot(lastTouchPos, hand)) * 180 / MathF.PI;      // positive: anticlockwise
        history.Insert(0, ((hand - lastTouchPos).Length() / seconds, turned / seconds));
        if (history.Count > remembered) history.RemoveAt(remembered);
        wheel.TurnBy(turned);
        framesWithoutDragging = 0;
    }

    protected override void OnRelease(bool inside)
    {
        if (IsDragging) Release();
    }

    /// <summary>Spins at the newest speed above the minimum, in the dragged direction.</summary>
    void Release()
    {
        IsDragging = false;
        float speed = history.Find(moment => moment.Hand > minDragSpeedToRegister).Hand;
        if (speed == 0) return;
        int sign = 2 * history.Count(moment => moment.Wheel < 0) >= history.Count ? -1 : 1;
        wheel.SpinWheel(sign * dragSpeedToWheelVelocity * Math.Clamp(speed, minDragSpeed, maxDragSpeed));
    }

    protected override void OnDisabled() => IsDragging = false;
}
